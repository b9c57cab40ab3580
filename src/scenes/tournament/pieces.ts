// The small things that the tournament screen's pages share: labels, pills, buttons, figures and logos.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { tournamentLogoUrl } from '../../net/tournaments.ts';
import type { RegisteredTeam, TournamentStatus } from '../../net/types.ts';
import { sfx } from '../../ui/audio.ts';
import { CLASS_COLORS } from '../../ui/drawing/class-look.ts';
import { splitGlyph } from '../../ui/drawing/glyphs.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { Pen, type Lettering } from '../../ui/drawing/pen.ts';
import { COLORS } from '../../ui/theme.ts';
import { addButtonIcon, makeButton, type Button } from '../../ui/widgets/button.ts';
import { lateOmbrel } from '../../ui/widgets/late-figure.ts';
import { recordLook } from '../shared/record-look.ts';
import { inks } from './layout.ts';
import { glimmer, move } from './motion.ts';

/** A pen whose origin lies at that place of another's. */
export const penAt = (parent: Pen, x: number, y: number): Pen =>
  new Pen(parent.add(parent.scene.add.container(x, y)));

export const leftBold = { from: 'left', bold: true } as const;

/** A label of the game's own, with an icon in the place of its emoji. */
export function iconText(
  pen: Pen,
  x: number,
  y: number,
  label: string,
  size: number,
  lettering: Lettering = {},
): GameObjects.Text {
  // Without a glyph the text stays just where the pen put it.
  const { icon, words } = splitGlyph(label);
  const text = pen.text(x, y, words, size, lettering);
  if (icon === undefined) return text;
  // At size 15 the icon is 22.5 wide and 5 is left before the words, 27.5 in all.
  const room = 1.5 * size + 5;
  // Makes room according to the anchor: a left-anchored text moves by all of it, a centred one by
  // half, a right-anchored one not at all. Icon and words together thus keep the place that was
  // asked for.
  text.x += room * (1 - text.originX);
  pen.icon(icon, text.x - text.originX * text.width - room + 0.75 * size, y, 1.5 * size);
  return text;
}

/** Words that can be pressed, ending at x. */
export function textLink(pen: Pen, x: number, y: number, label: string, press: () => void): void {
  // The pressed area starts 34 left of the words, which takes in an icon's 27.5, and ends 8 beyond
  // x. Its height of 40 gives a finger more to hit than the 15 high letters.
  const { width, text } = iconText(pen, x, y, label, 15, { from: 'right', bold: true, color: inks.soft });
  pen.press({ x: x - width - 34, y: y - 20, w: width + 42, h: 40 }, text, press);
}

/** A stranger wrote the address: the page that opens learns nothing of this one. */
export function openAddress({ href }: URL): void {
  sfx.tick();
  window.open(href, '_blank', 'noopener,noreferrer');
}

/**
 * `icon` is used only when the label brings no glyph of its own.
 */
export interface ButtonLook {
  w: number;
  h: number;
  color: number;
  icon?: string;
}

export function button(
  pen: Pen,
  x: number,
  y: number,
  label: string,
  look: ButtonLook,
  press: () => void,
): Button {
  const { w, h, color } = look;
  const { icon = look.icon, words } = splitGlyph(label);
  const textColor = color === COLORS.cream ? COLORS.ink : '#ffffff';
  // Letters follow the height but never fall below 16: a height of 46 gives 18, and 40 gives 16.
  const made = makeButton(pen.scene, x, y, w, h, words, press, {
    color,
    textColor,
    size: Math.max(16, Math.round(0.4 * h)),
  });
  if (icon !== undefined) addButtonIcon(pen.scene, made, iconKey(icon), w, 0.62 * h);
  return pen.add(made);
}

// Pills

const pillHeight = 24;

/** It stands by its middle, and knows its width. */
export function pill(pen: Pen, x: number, y: number, label: string, color: number): GameObjects.Container {
  const own = penAt(pen, x, y);
  const lettering = color === COLORS.creamDark ? { bold: true } : { rim: true };
  const text = iconText(own, 0, 0, label, 14, lettering);
  // For a centred label text.x is half the icon's room, so doubling it adds the whole: 26 at size
  // 14, and 0 without an icon. The remaining 18 is the margin at both ends.
  const w = text.width + 2 * text.x + 18;
  const shape = [-w / 2, -pillHeight / 2, w, pillHeight, pillHeight / 2] as const;
  own.g.fillStyle(color).fillRoundedRect(...shape);
  own.g.lineStyle(2, COLORS.outline, lettering.rim ? 1 : 0.25).strokeRoundedRect(...shape);
  // A container has no size of its own; chips and the tournament cards read this width to place
  // the pill.
  return own.view.setSize(w, pillHeight);
}

/** Pills in rows of that width; answers how high they are. */
export function chips(pen: Pen, x: number, y: number, width: number, labels: readonly string[]): number {
  const at = { x: 0, y: 0 };
  for (const label of labels) {
    const chip = pill(pen, 0, 0, label, COLORS.creamDark);
    // The chip is measured first and then wrapped. One that is wider than the whole row stays at
    // its start, as moving it down would only leave an empty row.
    if (at.x > 0 && at.x + chip.width > width) Object.assign(at, { x: 0, y: at.y + pillHeight + 4 });
    chip.setPosition(x + at.x + chip.width / 2, y + at.y + pillHeight / 2);
    at.x += chip.width + 6;
  }
  // No labels at all still answer one row, 24.
  return at.y + pillHeight;
}

const TOURNEY_STATUS: Readonly<Record<TournamentStatus, [label: string, color: number]>> = {
  open: [translate('OPEN'), COLORS.green],
  running: [translate('LIVE'), COLORS.red],
  finished: [translate('FINISHED'), COLORS.purple],
  paid: [translate('PAID OUT'), COLORS.blue],
  cancelled: [translate('CANCELLED'), COLORS.slate],
};

export function statusPill(pen: Pen, x: number, y: number, status: TournamentStatus): GameObjects.Container {
  // A status that the table does not know is shown as open, so the drawing does not break on it.
  const made = pill(pen, x, y, ...(TOURNEY_STATUS[status] ?? TOURNEY_STATUS.open));
  return status === 'running' ? glimmer(made) : made;
}

// Creatures

export const creatureColor = ({ bodyClass = 'beast' }: Partial<RegisteredTeam>): number =>
  (CLASS_COLORS as Readonly<Record<string, number>>)[bodyClass] ?? COLORS.slate;

export function standCreature(pen: Pen, creature: RegisteredTeam, x: number, y: number, scale: number): void {
  // The shadow scales with the creature: at 0.1 it is 90 wide and 20 high.
  pen.g.fillStyle(COLORS.outline, 0.14).fillEllipse(x, y, 900 * scale, 200 * scale);
  pen.add(lateOmbrel(pen.scene, recordLook(creature), { x, y, scale, facing: 1 }).view);
}

// Logos

const logoPixels = 256;
/**
 * One promise for each texture key, so that several cards and later redraws share a single
 * download. The picture itself is kept by the texture manager.
 */
const logos = new Map<string, Promise<void>>();

/** A stranger's picture may be of any size: what is kept of it is not. */
async function fetchLogo({ textures }: Scene, key: string, address: string): Promise<void> {
  // crossOrigin has to be set before src, which starts the loading. Without it a picture from
  // another origin would taint the canvas, and WebGL refuses a tainted canvas as a texture.
  const image = Object.assign(new Image(), { crossOrigin: 'anonymous', src: address });
  await image.decode();
  // The longer side becomes 256, up or down: 1000 by 500 turns into 256 by 128. Rounding up keeps
  // a very thin picture at least one pixel wide.
  const scale = logoPixels / Math.max(image.width, image.height);
  const [w, h] = [Math.ceil(image.width * scale), Math.ceil(image.height * scale)];
  const texture = textures.createCanvas(key, w, h);
  texture?.context.drawImage(image, 0, 0, w, h);
  // Under WebGL what is drawn on the canvas shows only after this hands it to the texture.
  texture?.refresh();
}

/** In a well; a trophy stands there until it has come. */
export function drawLogo(pen: Pen, path: string | undefined, x: number, y: number, size: number): void {
  pen.g
    .fillStyle(COLORS.creamDark)
    .fillRoundedRect(x - size / 2 - 6, y - size / 2 - 6, size + 12, size + 12, 16);
  const [key, address] = [`tlogo_${path}`, tournamentLogoUrl(path)];
  // Once the texture exists the logo is drawn at once, so a redraw shows no trophy first.
  if (pen.picture(key, x, y, size)) return;
  const trophy = pen.icon('trophy-3', x, y, 0.92 * size);
  if (address === undefined) return;
  // A failed download is taken out of the map, so the next drawing tries again. The caught promise
  // still resolves, and the step below then finds no picture and leaves the trophy standing.
  if (!logos.has(key))
    logos.set(
      key,
      fetchLogo(pen.scene, key, address).catch(() => void logos.delete(key)),
    );
  void logos.get(key)?.then(() => {
    // The page may have been thrown away while the logo was loading; a destroyed container is no
    // longer active, and nothing may be added to it.
    const logo = pen.view.active ? pen.picture(key, x, y, size) : undefined;
    if (!logo) return;
    trophy?.destroy();
    move(logo.setAlpha(0), { alpha: 1, duration: 260 });
  });
}

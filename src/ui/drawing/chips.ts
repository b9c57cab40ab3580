// The chip of a weekly omen: its picture, an arrow for better or worse, a coin or a pill to carry both.
import type { GameObjects, Scene } from 'phaser';
import type { Omen, OmenStat, WorldKnob } from '../../td/content/omens.ts';
import { afflictionColor } from './class-look.ts';
import { crispTexture } from './crisp.ts';
import { keyStop } from '../screen/key-stops.ts';
import { drawIcon, type IconName } from './icons.ts';
import { addIcon } from './pictures.ts';
import { textStyle } from '../text.ts';
import { CLICKABLE, COLORS } from '../theme.ts';
import { onClick as whenClicked } from '../widgets/press.ts';

type Effect = Pick<Omen, 'effect'>;
type Sign = Pick<Omen, 'effect' | 'boon' | 'name'>;
type Image = GameObjects.Image;

/**
 * Each pair holds the icon that `drawIcon` can draw as a fallback and the name of the picture that
 * is tried first. The `Record` type demands an entry for each stat known when this was compiled.
 */
const statLook: Readonly<Record<OmenStat, readonly [icon: IconName, art: string]>> = {
  damage: ['damage', 'claw-strike'],
  rate: ['rate', 'swift-paw'],
  range: ['range', 'longbow'],
  crit: ['crit', 'crit-burst'],
  poison: ['poison', 'poison-flask'],
  slow: ['slow', 'frost-snail'],
  mend: ['heal', 'heart-mend'],
};

const knobLook: Readonly<Record<WorldKnob, readonly [icon: IconName, art: string]>> = {
  shards: ['shards', 'moonshards'],
  waveClock: ['rapid', 'hourglass-fast'],
  crystalRate: ['town', 'crystal-beam'],
  hordeSpeed: ['slow', 'slime-stampede'],
  bossArmor: ['shield', 'boss-helm'],
  bossChance: ['hero', 'boss-skull'],
};

/** The tables may grow; what this client does not know yet has no icon and a cloud for a picture. */
function lookOf({ effect }: Effect): readonly [IconName, string] | undefined {
  return effect.on === 'ombrel' ? statLook[effect.stat] : knobLook[effect.knob];
}

export const boonIconName = (omen: Effect): IconName | undefined => lookOf(omen)?.[0];

export function boonArtName(omen: Effect): string {
  const { effect } = omen;
  // Omens for one body shape show that body, whatever stat they change, so this has to come before
  // the lookup. Their fallback icon still comes from the stat.
  if (effect.on === 'ombrel' && effect.who.kind === 'body')
    return effect.who.shape === 'curly' ? 'body-curly' : 'body-sumo';
  return lookOf(omen)?.[1] ?? 'curse-cloud';
}

/** The omen's picture and, over its upper right corner, the arrow. Nothing while the picture is missing. */
export function boonArt(
  scene: Scene,
  omen: Sign,
  x: number,
  y: number,
  size: number,
  withArrow = true,
  arrowScale = 0.42,
): Image[] {
  const art = addIcon(scene, boonArtName(omen), x, y, size);
  if (!art) return [];
  // The inner edges of the arrow's box stay at 0.15 and 0.11 of the size from the centre, and a
  // larger scale grows it outwards. At 0.42 its centre lies 0.36 to the right and 0.32 up.
  const arrow = withArrow
    ? addIcon(
        scene,
        omen.boon ? 'boon-arrow' : 'ill-arrow',
        x + size * (0.15 + arrowScale / 2),
        y - size * (0.11 + arrowScale / 2),
        size * arrowScale,
      )
    : undefined;
  // The order counts: `boonChip` takes the second image for the arrow.
  return arrow ? [art, arrow] : [art];
}

/** The key of a dark coin with a ring of this colour, made when it is first asked for. */
export function afflictionCoin(scene: Scene, color: number): string {
  // The colour is the whole key, so all chips of one colour share a single texture.
  const key = `aff_coin_${color.toString(16)}`;
  if (scene.textures.exists(key)) return key;
  const size = 160;
  const ring = size / 25;
  const coin = scene.textures.createCanvas(key, size, size);
  if (!coin) return key;
  const { context } = coin;
  // CSS needs all six digits: 0x00ff00 would otherwise come out as "#ff00".
  const css = (rgb: number): string => `#${rgb.toString(16).padStart(6, '0')}`;
  context.globalAlpha = 0.9;
  context.beginPath();
  // A stroke lies half on each side of its path. With a ring of 6.4 the radius is 76.8, and the
  // outer edge just touches the canvas at 80.
  context.arc(size / 2, size / 2, (size - ring) / 2, 0, 2 * Math.PI);
  context.fillStyle = css(COLORS.outline);
  context.fill();
  context.lineWidth = ring;
  context.strokeStyle = css(color);
  context.stroke();
  // Under WebGL the drawn canvas reaches the screen only after this upload.
  coin.refresh();
  return key;
}

export interface ChipOptions {
  w?: number;
  /** A pill with the omen's name instead of a round chip. */
  label?: boolean;
  /** Lays the picture on a coin. */
  coin?: boolean;
  /**
   * Size of the arrow as a share of the picture; left out, the default of `boonArt` holds.
   */
  arrowK?: number;
  onClick?(): void;
}

export function boonChip(
  scene: Scene,
  x: number,
  y: number,
  omen: Sign,
  { w = 180, label = false, coin = false, arrowK, onClick }: ChipOptions = {},
): GameObjects.Container {
  // A pill of 180 is 34 high, with its icon centred at about -69; a round chip is as high as it is
  // wide.
  const h = label ? Math.round(0.19 * w) : w;
  const color = afflictionColor(omen);
  const iconX = label ? -w / 2 + 0.62 * h : 0;
  const artSize = label ? 0.86 * h : coin ? 0.86 * w : 0.92 * w;

  const art = boonArt(scene, omen, iconX, 0, artSize, !label, arrowK);
  const hasCoin = coin && !label && art.length > 0;
  const ground = hasCoin
    ? scene.add.image(0, 0, crispTexture(scene, afflictionCoin(scene, color), w)).setDisplaySize(w, w)
    : undefined;
  const g = scene.add.graphics();
  // A round chip that has its picture but no coin stands bare, without any ground.
  if (!ground && (label || art.length === 0)) drawChipShape(g, w, h, color, { label, shadow: !coin });
  if (label) g.fillStyle(color, 0.24).fillCircle(iconX, 0, 0.36 * h);
  const icon = boonIconName(omen);
  if (art.length === 0 && icon) {
    if (label) drawIcon(g, icon, iconX, -0.03 * h, 0.24 * h, color);
    else drawIcon(g, icon, 0, 0, 0.24 * w, 0xffe9a8);
  }

  // Later children lie on top: shapes, coin, picture, arrow. A container does not measure its
  // children, so its size is set by hand.
  const chip = scene.add.container(x, y, [g, ...(ground ? [ground] : []), ...art]).setSize(w, h);
  if (label) chip.add(makeLabel(scene, omen.name, iconX + 0.55 * h, w / 2 - 8, h));
  const arrow = art[1];
  // Y grows downwards, so a boon's arrow rises and an ill one sinks, by 7.2 at a width of 180.
  if (arrow) bob(scene, arrow, Math.max(1.5, 0.04 * w) * (omen.boon ? -1 : 1));

  if (onClick) {
    // Only the coin dims under the pointer if there is one, else the pictures, else the drawn
    // shapes.
    const lit: GameObjects.Components.AlphaSingle[] = ground ? [ground] : art.length > 0 ? art : [g];
    chip.setInteractive(CLICKABLE);
    chip.on('pointerover', () => lit.forEach((part) => part.setAlpha(0.82)));
    chip.on('pointerout', () => lit.forEach((part) => part.setAlpha(1)));
    whenClicked(scene, keyStop(chip, { press: onClick }), onClick);
  }
  return chip;
}

function drawChipShape(
  g: GameObjects.Graphics,
  w: number,
  h: number,
  color: number,
  { label, shadow }: { label: boolean; shadow: boolean },
): void {
  // Half the width as corner radius turns the square into a circle.
  const r = label ? Math.max(6, Math.round(0.34 * h)) : w / 2;
  const [left, top] = [-w / 2, -h / 2];
  if (shadow) g.fillStyle(0x000000, 0.34).fillRoundedRect(left + 2, top + 3, w, h, r);
  g.fillStyle(COLORS.outline, 0.9).fillRoundedRect(left, top, w, h, r);
  g.lineStyle(Math.max(2, label ? 0.07 * h : 0.09 * w), color, 0.95).strokeRoundedRect(left, top, w, h, r);
}

/** A name that is too long is squeezed: it stays whole. */
function makeLabel(scene: Scene, name: string, left: number, right: number, h: number): GameObjects.Text {
  const size = Math.max(9, Math.round(0.42 * h));
  const text = scene.add
    .text(left, 0, name.toUpperCase(), textStyle(size, '#ffffff', '700'))
    .setOrigin(0, 0.5);
  // Only the width shrinks, and short names are never stretched: 200 of text in 132 of room gets
  // 0.66.
  return text.setScale(Math.min(1, (right - left) / text.width), 1);
}

function bob(scene: Scene, arrow: Image, dy: number): void {
  // The random delay keeps neighbouring arrows out of step.
  const tween = scene.tweens.add({
    targets: arrow,
    y: arrow.y + dy,
    duration: 1100,
    delay: Math.random() * 1100,
    ease: 'Sine.easeInOut',
    yoyo: true,
    repeat: -1,
  });
  // The tween repeats forever, so it has to be removed along with its arrow.
  arrow.once('destroy', () => tween.remove());
}

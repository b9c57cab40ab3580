// One place to go to: its picture with a strip of figures, a few words, and the button.
import type { GameObjects } from 'phaser';
import { addCutout } from '../../ui/drawing/cutout.ts';
import { addIcon } from '../../ui/drawing/pictures.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { fitText, legible, textStyle } from '../../ui/text.ts';
import { COLORS, THEME } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import type { Band, BandHalf } from './bands.ts';

type Container = GameObjects.Container;

/** On a small screen the picture gives way to larger words. */
const small = isSmallScreen();
/**
 * Both boxes end at 570 (108 + 462 and 150 + 420), so what is placed under the cards keeps its
 * height on either screen.
 */
export const cardBox = small ? { top: 108, h: 462 } : { top: 150, h: 420 };
const picture = { inset: 18, h: small ? 176 : 220, radius: 12, bandH: small ? 74 : 66 } as const;

export interface CardContent {
  title: string;
  /** Key of the picture. */
  art: string;
  /** The name of the skin that the picture shows. */
  tag?: string | undefined;
  blurb: string;
  color: number;
  button: string;
  /**
   * A function and not a value, so that each drawing of the strip reads the figures as they are
   * then.
   */
  band(): Band;
  choose(): void;
}

export interface Card {
  /** Its origin is the middle of the upper edge. */
  view: Container;
  /**
   * Throws away both halves of the strip and builds them again; call it whenever the figures
   * behind `band` have changed.
   */
  drawBand(): void;
  /** Settles when the picture has come, or will not. */
  pictured: Promise<unknown>;
}

/**
 * Everything is laid out from the middle of the upper edge: x runs from -w / 2 to w / 2, and y
 * grows downwards from 0. The card comes back at once with its strip drawn, while the picture
 * follows later through `pictured`.
 */
export function makeCard(screen: MenuScreen, w: number, content: CardContent): Card {
  const { scene } = screen;
  const { inset, h, radius, bandH } = picture;
  // A card 384 wide leaves 348 for the picture, and so 174 for each half of the strip.
  const inner = w - 2 * inset;
  const bottom = inset + h;
  const panel = scene.add.graphics();
  const frame = framePanel(panel, -w / 2, 0, w, cardBox.h);
  // The dark ground seen until the picture arrives, and for good if none does.
  const blank = scene.add
    .graphics()
    .fillStyle(0x1b1712)
    .fillRoundedRect(-inner / 2, inset, inner, h, radius);
  // Empty at first, it holds the picture's place in the pile. A picture that comes late thus still
  // lands over the blank and under the strip, the outline and the figures.
  const window = scene.add.container(0, inset + h / 2);
  const over = scene.add.graphics().fillStyle(0x14100c, 0.74);
  // Only the lower corners are rounded, to follow those of the picture; the upper edge runs
  // straight across it.
  over.fillRoundedRect(-inner / 2, bottom - bandH, inner, bandH, { tl: 0, tr: 0, bl: radius, br: radius });
  over.lineStyle(1.5, 0xffffff, 0.18).lineBetween(0, bottom - bandH + 10, 0, bottom - 10);
  over.lineStyle(4, COLORS.outline).strokeRoundedRect(-inner / 2, inset, inner, h, radius);
  const band = scene.add.container(0, bottom - bandH / 2);
  const title = scene.add
    .text(0, bottom + 24, content.title, textStyle(24, COLORS.ink, '700'))
    .setOrigin(0.5);
  const style = { ...textStyle(16, COLORS.inkSoft), align: 'center', wordWrap: { width: w - 48 } };
  const blurb = scene.add.text(0, bottom + 72, content.blurb, style).setOrigin(0.5);
  // The size is set before the height is read, since larger letters wrap into more lines. Adding
  // half the height to a text anchored at its middle keeps its top at bottom + 44, however many
  // lines there are.
  if (small) blurb.setFontSize(legible(16, 'sentence')).setY(bottom + 44 + blurb.height / 2);
  else if (blurb.height > 62) blurb.setFontSize(14);
  const button = makeButton(scene, 0, cardBox.h - 46, 240, 50, content.button, content.choose, {
    color: content.color,
  });
  const view = scene.add.container(0, cardBox.top, [
    panel,
    ...frame,
    blank,
    window,
    over,
    band,
    title,
    blurb,
    button,
  ]);
  if (content.tag) view.add(makeTag(view, content.tag).setPosition(10 - inner / 2, inset + 24));

  const drawBand = (): void => {
    const [left, right] = content.band();
    // With `true` the old halves are destroyed; without it they would only leave the container and
    // pile up with every redraw.
    band
      .removeAll(true)
      .add([
        makeHalf(band, left, inner / 2, COLORS.gold).setX(-inner / 2),
        makeHalf(band, right, inner / 2, content.color),
      ]);
  };
  drawBand();
  const cutout = screen.whileHere(addCutout(scene, content.art, { w: inner, h, radius }));
  return { view, drawBand, pictured: cutout.then((image) => image && window.add(image)) };
}

/**
 * Built with x = 0 at its left edge, so the left half is shifted by -inner / 2 and the right one
 * stays at the middle. An icon that cannot be had becomes an empty list, which `flat` drops.
 */
function makeHalf(
  { scene }: Container,
  { label, icon, value, line }: BandHalf,
  w: number,
  ring: number,
): Container {
  // The room given to `fitText` is what remains right of x, less 4. In a half 174 wide that is 112
  // beside the icon, and 160 for the last line on a small screen, which starts at 10.
  const row = (y: number, text: string, size: number, color: string, least: number, x = 58) =>
    fitText(scene.add.text(x, y, text, textStyle(size, color, '700')).setOrigin(0, 0.5), w - x - 4, least);
  // The last line is the longest, and on a small screen it runs under the icon.
  const [iconY, last] = small ? [-11, 10] : [0, 58];
  return scene.add.container(
    0,
    0,
    [
      scene.add.circle(30, iconY, 21, 0x2b2119).setStrokeStyle(2.5, ring),
      addIcon(scene, icon, 30, iconY, 32) ?? [],
      row(small ? -23 : -20, label, 12, THEME.accentText, 10),
      row(small ? -2 : -1, value, 21, '#ffffff', 13),
      row(small ? 23 : 19, line, 13, '#e6dcc8', 9, last),
    ].flat(),
  );
}

function makeTag({ scene }: Container, name: string): Container {
  const words = scene.add.text(34, 0, name, textStyle(14, COLORS.ink, '700')).setOrigin(0, 0.5);
  // Measured from the finished words, which start at 34 and leave 12 free behind them, hence 46.
  // The plate is made after the words but put before them in the container, so it lies underneath.
  const shape = [0, -14, words.width + 46, 28, 14] as const;
  const g = scene.add
    .graphics()
    .fillStyle(COLORS.cream)
    .fillRoundedRect(...shape);
  g.lineStyle(2, COLORS.outline).strokeRoundedRect(...shape);
  return scene.add.container(0, 0, [g, addIcon(scene, 'shop', 18, 0, 22) ?? [], words].flat());
}

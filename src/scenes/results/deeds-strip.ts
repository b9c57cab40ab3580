// The deeds that a fight has won, as a strip of chips and, when there are more, as a list over everything.
import type Phaser from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { deedById } from '../../td/content/deeds.ts';
import { sfx } from '../../ui/audio.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import { deedIcon } from '../../ui/drawing/deed-icons.ts';
import { drawIcon } from '../../ui/drawing/icons.ts';
import { addIcon } from '../../ui/drawing/pictures.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { CLICKABLE, COLORS, THEME } from '../../ui/theme.ts';
import { onClick } from '../../ui/widgets/press.ts';

type Container = Phaser.GameObjects.Container;
type Scene = Phaser.Scene;
type Picture = Phaser.GameObjects.Image | Phaser.GameObjects.Graphics;

const strip = { w: 980, gap: 10, rowH: 46, rows: 2, label: 260 } as const;

interface Chip {
  c: Container;
  w: number;
}

/** Places chips in order into at most two rows; the first that finds no room ends it. */
export function placeChips(widths: readonly number[]): number[][] {
  const rows: number[][] = [[]];
  let used = 0;
  for (const [n, w] of widths.entries()) {
    // No gap goes before the first chip of a row. Widths 300, 300, 300 use 300, then 610, then 920
    // of the 980.
    const needed = used === 0 ? w : used + strip.gap + w;
    if (needed <= strip.w) {
      rows.at(-1)!.push(n);
      used = needed;
    } else if (rows.length < strip.rows) {
      rows.push([n]);
      used = w;
    } else break;
  }
  return rows;
}

/**
 * Every chip is made first, because its width is known only once its text exists. Then the strip
 * finds how many fit together with a "more" chip, destroys the rest, and fades the others in row
 * by row.
 */
export function deedsStrip(scene: Scene, root: Container, earned: readonly string[], top: number): void {
  const heading = earned.length === 1 ? translate('NEW DEED') : translate('NEW DEEDS');
  const title = scene.add.text(FRAME.w / 2, top + 8, heading, textStyle(15, THEME.accentText, '700'));
  root.add(title.setOrigin(0.5));
  const chips = earned.map((id) => deedChip(scene, id));

  let shown = chips.length;
  let more: Chip | undefined;
  let rows = placeChips(chips.map(({ w }) => w));
  // The first pass cuts `shown` to what fitted without a "more" chip, and each later pass gives up
  // one more deed until that chip has room too. Ten chips of 300 place six. With a "+4" chip of
  // 100 the second row would need 1030, so `shown` falls to five and "+5" ends that row at 720.
  while (rows.flat().length < shown + (more ? 1 : 0) && shown > 0) {
    // The old chip carries an outdated count, so it is replaced, not reused.
    more?.c.destroy();
    shown = more ? shown - 1 : rows.flat().length;
    more = moreChip(scene, earned, earned.length - shown);
    rows = placeChips([...chips.slice(0, shown), more].map(({ w }) => w));
  }
  for (const { c } of chips.slice(shown)) c.destroy();

  // The "more" chip comes last here as it did when the widths were measured, since the numbers in
  // `rows` are indexes into this same order.
  const placed = [...chips.slice(0, shown), ...(more ? [more] : [])];
  rows.forEach((row, at) => {
    // Starting from minus one gap cancels the gap counted after the last chip.
    const total = row.reduce((sum, n) => sum + placed[n]!.w + strip.gap, -strip.gap);
    let x = FRAME.w / 2 - Math.min(strip.w, total) / 2;
    row.forEach((n, place) => {
      const { c, w } = placed[n]!;
      root.add(c.setPosition(x + w / 2, top + 44 + at * strip.rowH).setAlpha(0));
      // The second row counts on from place four, so its second chip waits (4 + 1) * 90 = 450 ms.
      scene.tweens.add({ targets: c, alpha: 1, duration: 220, delay: (at * 4 + place) * 90 });
      x += w + strip.gap;
    });
  });
  sfx.select();
}

/**
 * A deed that brings a title is labelled with the name of the title, not its own. An unknown id
 * becomes '?', so it still gets a chip and a place in the list.
 */
function deedLabel(id: string): { text: string; title: boolean } {
  const deed = deedById(id);
  if (!deed) return { text: '?', title: false };
  const title = deed.title?.name;
  return title
    ? { text: translate('{deed}  ·  title', { deed: title }), title: true }
    : { text: deed.name, title: false };
}

function deedChip(scene: Scene, id: string): Chip {
  const { text, title } = deedLabel(id);
  return makeChip(scene, text, title ? THEME.accentText : '#fff4dc', deedPicture(scene, id, 30));
}

/** Its own picture, or else its glyph on a dark disc. */
function deedPicture(scene: Scene, id: string, size: number): Picture | undefined {
  const picture = addIcon(scene, deedIcon(id) ?? '', 0, 0, size);
  const glyph = deedById(id)?.icon;
  if (picture || glyph === undefined) return picture;
  const g = scene.add.graphics().fillStyle(0x11131c).fillCircle(0, 0, 14);
  drawIcon(g, glyph, 0, 0, 9, THEME.accent);
  return g;
}

/**
 * Builds the chip around its own middle, so whoever places it must add half of `w`. The width
 * follows the fitted label: 14 on either side, and 32 more for a picture. A label of 100 with a
 * picture gives 160, with the label moved 16 to the right and the picture 22 in from the left
 * edge.
 */
function makeChip(scene: Scene, text: string, color: string, picture?: Picture): Chip {
  const label = fitText(scene.add.text(0, 0, text, textStyle(15, color, '700')), strip.label, 11);
  const room = picture ? 32 : 0;
  const w = label.width + 28 + room;
  const g = scene.add
    .graphics()
    .fillStyle(THEME.fill, 0.92)
    .fillRoundedRect(-w / 2, -18, w, 36, 18);
  g.lineStyle(2, THEME.border).strokeRoundedRect(-w / 2, -18, w, 36, 18);
  label.setOrigin(0.5).setX(room / 2);
  const c = scene.add.container(0, 0, [g, label]).setSize(w, 36);
  if (picture) c.add(picture.setX(22 - w / 2));
  return { c, w };
}

/**
 * The pointer and the keyboard stop share one `press`, which lists all the earned deeds and not
 * just the `n` that had no room.
 */
function moreChip(scene: Scene, earned: readonly string[], n: number): Chip {
  const chip = makeChip(scene, translate('+{n} more', { n }), THEME.accentText);
  const press = (): void => showDeeds(scene, earned);
  onClick(scene, keyStop(chip.c.setInteractive(CLICKABLE), { press }), press);
  return chip;
}

function showDeeds(scene: Scene, earned: readonly string[]): void {
  sfx.tick();
  const w = 640;
  // Two deeds share a row of 34, so five deeds take three rows and a height of 212. The dialog
  // stops growing at 560.
  const h = Math.min(560, 110 + 34 * Math.ceil(earned.length / 2));
  const { body } = openDialog(scene, { w, h, title: translate('NEW DEEDS') });
  earned.forEach((id, n) => {
    // Even places go left and odd ones right: the fourth deed (n = 3) stands in the right column
    // of the second row.
    const x = -w / 2 + 30 + 300 * (n % 2);
    const y = -h / 2 + 84 + 34 * Math.floor(n / 2);
    const label = scene.add.text(x + 36, y, deedLabel(id).text, textStyle(15, COLORS.ink, '700'));
    body.add(fitText(label.setOrigin(0, 0.5), 250, 11));
    const picture = deedPicture(scene, id, 28);
    if (picture) body.add(picture.setPosition(x + 14, y));
  });
}

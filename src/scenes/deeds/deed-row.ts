// A group's heading and a deed's card.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { deedIcon } from '../../ui/drawing/deed-icons.ts';
import { drawIcon } from '../../ui/drawing/icons.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { Pen } from '../../ui/drawing/pen.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { COLORS, NO_HAND_CURSOR, PANEL } from '../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { drawCard, drawGroove } from '../../ui/widgets/cards.ts';
import { pulsingRing } from '../shared/reward-card.ts';
import { buffValues, type DeedRow, type GroupRows } from './deed-list.ts';
import { DEEDS_ROW } from './layout.ts';

const { w, h } = DEEDS_ROW;
const green = '#2f7d2a';
const brown = '#6b5c49';
const wordsX = 92;
/**
 * Slightly above the true middle of the card, which is 4 shorter than the row: 43 for a row of 92,
 * 57 for one of 120.
 */
const rowMiddle = (h - 6) / 2;
const isTight = isSmallScreen();
/**
 * `x` is the button's middle. Both sizes end at 1134, which leaves 14 to the card's right edge.
 */
const button = isTight ? { x: w - 102, w: 176, h: 56 } : { x: w - 90, w: 152, h: 48 };
/**
 * Goes together with `besideTitle`: if one grows without the other, the title runs into the deed's
 * words.
 */
const titleRoom = isTight ? 236 : 196;
/** What a title and its button leave of a row. */
const besideTitle = isTight ? 460 : 390;

/**
 * Laid out from left to right by measured widths, because the translated label and the count
 * differ in length. The groove takes what is left up to the cards' right edge. `rows` must not be
 * empty, or the share held is not a number; `deedList` leaves such groups out.
 */
export function drawGroupHead(pen: Pen, { label, art, y, held, rows }: GroupRows): void {
  const middle = y + 18;
  const complete = held === rows.length;
  pen.icon(art, DEEDS_ROW.x + 20, middle, 34);
  const name = pen.text(DEEDS_ROW.x + 44, middle, label, 19, { bold: true, from: 'left' });
  const look = { bold: true, from: 'left', color: complete ? green : brown } as const;
  const count = pen.text(name.x + name.width + 12, middle, `${held} / ${rows.length}`, 17, look);
  const x = count.x + count.width + 16;
  const track = { x, y: middle - 6, w: DEEDS_ROW.x + w - x, h: 12 };
  drawGroove(pen.g, track, held / rows.length, complete ? COLORS.green : COLORS.orange);
}

/** `pressTitle` is for the button of a deed that gives a title. */
export function makeDeedRow(scene: Scene, row: DeedRow, pressTitle: () => void): GameObjects.Container {
  const { deed, held, worn } = row;
  const pen = new Pen(scene.add.container(DEEDS_ROW.x, row.y));
  const card = { x: 0, y: 0, w, h: h - 4 };
  // When `worn` is false the spread adds nothing, so the card gets no ring.
  drawCard(pen.g, card, { dull: !held, ...(worn && { ring: COLORS.gold }) });
  if (worn) pen.add(pulsingRing(scene, { x: 4, y: 4, w: w - 8, h: h - 14 }, COLORS.gold));
  const light = pen.layer().setVisible(false);
  light.fillStyle(0xffffff, 0.35).fillRoundedRect(0, 0, card.w, card.h, 16);
  const picture = addDeedPicture(pen, row);
  // Only the picture's own container moves, 4 up and back. The check or lock on its corner stays
  // where it is.
  const hover = (over: boolean): void => {
    light.setVisible(over);
    scene.tweens.add({ targets: picture, y: over ? -4 : 0, duration: 150 });
  };
  // Covers the row for hovering alone. It is added before the title's button, so that the button
  // lies over it and can take its own presses.
  const zone = pen.add(scene.add.zone(w / 2, h / 2, w, h).setInteractive(NO_HAND_CURSOR));
  zone.on('pointerover', () => hover(true)).on('pointerout', () => hover(false));

  const left = { from: 'left', bold: true } as const;
  const name = pen.text(wordsX, 23, deed.name.toUpperCase(), 19, {
    ...left,
    color: held ? PANEL.ink : brown,
  });
  // The points follow the measured end of the name, so a longer translation pushes them along.
  const pointsX = name.x + name.width + 12;
  const coin = pen.icon('star-coin', pointsX + 12, 23, 24);
  // Without the coin picture the number would stand bare, so it is then written out with its unit
  // and moves left into the coin's place.
  const points = coin ? String(deed.points) : translate('{n} pts', { n: deed.points });
  pen.text(pointsX + (coin ? 28 : 0), 23, points, 16, { ...left, color: held ? green : brown });
  // On a large screen this gives 1148 - 92 - 390 = 666 beside a title, so the words end at 758,
  // and the title's room begins at 770. Without a title only the HELD mark needs space, and the
  // words get 866.
  const wrap = w - wordsX - (deed.title ? besideTitle : 190);
  // Centred between 26, just under the name's middle, and the row's bottom: 59 in a row of 92.
  pen.text(wordsX, (h + 26) / 2, deed.blurb, 16, { from: 'left', color: PANEL.soft, wrap }).setOrigin(0, 0.5);

  if (deed.title) drawTitle(pen, row, deed.title, pressTitle);
  else if (held) {
    const word = pen.text(w - 26, rowMiddle + 1, translate('HELD'), 17, {
      from: 'right',
      bold: true,
      color: green,
    });
    // Placed from the measured width of the word, which changes with the language.
    pen.icon('check', word.x - word.width - 20, rowMiddle + 1, 30);
  }
  return pen.view;
}

/**
 * Puts the picture in a container of its own and answers that, so the caller can lift it without
 * the rest of the card. If the deed has no picture, a disc with its drawn icon stands in.
 */
function addDeedPicture(pen: Pen, { deed, held, index }: DeedRow): GameObjects.Container {
  const { scene } = pen;
  const own = new Pen(pen.add(scene.add.container()));
  const [x, y] = [46, rowMiddle];
  const picture = own.icon(deedIcon(deed.id) ?? '', x, y, 62);
  if (!picture) {
    own.g.fillStyle(COLORS.outline).fillCircle(x, y, 24);
    drawIcon(own.g, deed.icon, x, y, 13, held ? COLORS.gold : COLORS.slate);
  } else if (held) {
    // Spreads the breathing over five lengths, 1300 to 1980 ms, so that neighbours don't pulse in
    // step. Row 7 gets 1300 + 2 * 170 = 1640.
    const duration = 1300 + (index % 5) * 170;
    // Relative to the scale that the icon already has from being sized; a plain 1.06 would blow it
    // up to nearly its texture's size.
    const scale = 1.06 * picture.scale;
    const breath = scene.tweens.add({
      targets: picture,
      scale,
      duration,
      ease: 'Sine.easeInOut',
      yoyo: true,
      repeat: -1,
    });
    // The tween repeats without end and Phaser does not stop it when its target is destroyed, so
    // each redraw of the list would leave one running on a dead picture.
    picture.once('destroy', () => breath.remove());
  } else picture.setTint(0x9a948a).setAlpha(0.55);
  pen.icon(held ? 'check' : 'lock', x + 22, y + 20, 26)?.setAlpha(held ? 1 : 0.85);
  return own.view;
}

function drawTitle(
  pen: Pen,
  { held, worn }: DeedRow,
  title: NonNullable<DeedRow['deed']['title']>,
  press: () => void,
): void {
  const { scene } = pen;
  // The right edge of both lines of text, 16 left of the button: 1058 - 76 - 16 = 966 on a large
  // screen.
  const x = button.x - button.w / 2 - 16;
  const right = { from: 'right', fit: titleRoom } as const;
  pen.text(x, rowMiddle - 12, title.name, 18, { ...right, bold: true, color: held ? PANEL.ink : brown });
  const buff = translate('+{pct}% {stat}', buffValues(title.buff));
  pen.text(x, rowMiddle + 13, buff, 16, { ...right, color: held ? green : brown });

  // `worn` is asked first, since a worn title would otherwise show as one to put on. A locked one
  // still gets a button that can be pressed; the page answers that press with a refusal.
  const { label, ...look } = worn
    ? { label: translate('Worn'), color: COLORS.gold, textColor: COLORS.ink }
    : held
      ? { label: translate('Wear'), color: COLORS.green }
      : { label: translate('Locked'), color: COLORS.slate };
  const wear = pen.add(makeButton(scene, button.x, rowMiddle - 1, button.w, button.h, label, press, look));
  addButtonIcon(scene, wear, iconKey(held ? 'title-ribbon' : 'lock'), button.w, 28);
}

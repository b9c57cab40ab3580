// Who the player is: name, title and account.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { currentSession } from '../../net/identity/session.ts';
import { playerStore } from '../../net/player-store.ts';
import { deedById } from '../../td/content/deeds.ts';
import { deedIcon } from '../../ui/drawing/deed-icons.ts';
import { putIcon, putText } from '../../ui/drawing/pen.ts';
import { titleStatName } from '../../ui/player/titles.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import type { Area } from '../../ui/screen/fit.ts';
import { CLICKABLE, COLORS, PANEL } from '../../ui/theme.ts';
import { onClick } from '../../ui/widgets/press.ts';
import { putCoin } from '../shared/coins.ts';
import { leavingButton } from '../shared/leaving-button.ts';
import { copyRow, identityPlaces, leaving, tones, who } from './layout.ts';
import { addBox, addButton, addSection, labelLook, leadTo } from './parts.ts';
import { accountOf, type AccountRow } from './records.ts';

type Container = GameObjects.Container;

/**
 * The panel only reports these presses. `what` is the row's label, so the caller can say what was
 * copied.
 */
export interface WhoActions {
  askName(): void;
  copy(value: string, what: string): void;
}

const { x, w } = who;

/** The name gives way to the field in which another is `typing`. */
export function drawWho(body: Container, typing: boolean, { askName, copy }: WhoActions): void {
  const { online, displayName } = playerStore;
  const rows = accountOf(currentSession(body.scene));
  // The places depend on how many rows can be copied, so the rows are worked out before anything
  // is drawn.
  const { name, nameSize, title, account } = identityPlaces(copyableOf(rows).length);
  addSection(body, x, 140, 'paw-badge', translate('WHO YOU ARE'));
  const label = translate('Change my name');
  const change = { x: x + w - 110, y: 142, w: 228, h: 44, label, icon: 'banner' };
  addButton(body, { ...change, color: COLORS.green, press: askName });
  // While a new name is typed, both the label and the old name are left out; the rest of the panel
  // is drawn as usual.
  if (!typing) {
    putText(body, x, 168, translate('NAME'), 13, labelLook);
    // Offline the stored name is not shown, and the word for a guest stands in its place.
    const shown = online ? displayName : translate('Guest');
    putText(body, x, name, shown, nameSize, { bold: true, fit: w, from: 'left' });
  }

  drawTitle(body, title);
  addSection(body, x, account, 'sealed-scroll', translate('ACCOUNT'));
  drawAccount(body, rows, account + 24, copy);
  body.add(leavingButton(body.scene, leaving));
}

/** A flat card has its button beside the title, a tall one below it. */
function drawTitle(body: Container, area: Area): void {
  const { wornTitle = '' } = playerStore;
  // Undefined both when nothing is worn and when the id matches no deed; either way the card is
  // drawn as 'none worn'.
  const title = deedById(wornTitle)?.title;
  const isTall = area.h > 130;
  const middle = area.y + area.h / 2;
  // A tall card's picture grows with it up to 185: a height of 150 gives 122. A flat one has a
  // fixed 66.
  const size = isTall ? Math.min(185, area.h - 28) : 66;
  // The picture is inset by 20 or 11, and this adds the same gap again on its right before the
  // words begin.
  const words = area.x + size + (isTall ? 40 : 22);
  // On a flat card the text must stop before the button. It ends 218 from the card's right edge,
  // and the button, 200 wide and centred 110 from that edge, begins at 210. On a tall card the
  // button lies below, so only a margin of 16 is kept.
  const room = isTall ? area.x + area.w - words - 16 : area.w - size - 240;
  const line = { fit: room, from: 'left' } as const;
  // The lines are 25 apart. On a flat card this centres the three of them; on a tall one they sit
  // higher to leave room for the button.
  const top = isTall ? middle - 52 : middle - 25;

  addBox(body, area);
  const picture = putIcon(
    body,
    (title && deedIcon(wornTitle)) ?? 'title-ribbon',
    area.x + size / 2 + (isTall ? 20 : 11),
    middle,
    size,
  );
  putText(body, words, top, translate('TITLE'), 13, labelLook);
  if (title) {
    const buff = translate('+{pct}% {stat}', { pct: title.buff.pct, stat: titleStatName(title.buff.stat) });
    putText(body, words, top + 25, title.name, isTall ? 24 : 20, { ...line, bold: true });
    putText(body, words, top + 50, buff, 15, { ...line, color: tones.good });
    // `putIcon` may give no picture, so both branches check before they touch it.
    if (picture) pulse(picture);
  } else {
    picture?.setAlpha(0.35);
    putText(body, words, top + 30, translate('none worn'), 20, { ...line, color: PANEL.soft });
  }
  const button = { w: 200, h: isTall ? 46 : 50, label: translate('Deeds & titles') };
  // On a tall card the centre lies half the button's width to the right of `words`, so its left
  // edge lines up with the text.
  const place = isTall ? { x: words + 100, y: top + 90 } : { x: area.x + area.w - 110, y: middle };
  addButton(body, { ...button, ...place, press: () => leadTo(body, 'Deeds') });
}

/**
 * The swelling is relative to the scale that the picture already has, so it works for either size
 * of card.
 */
function pulse(picture: GameObjects.Image): void {
  const beat = {
    scale: 1.06 * picture.scale,
    duration: 1400,
    ease: 'Sine.easeInOut',
    yoyo: true,
    repeat: -1,
  };
  const tween = picture.scene.tweens.add({ targets: picture, ...beat });
  // The tween repeats without end, so it has to be removed with its picture; otherwise redraws
  // would leave tweens running on destroyed images.
  picture.once('destroy', () => tween.remove());
}

/**
 * `what` is the mark of a copyable row. Counting and drawing both go through here, so the space
 * reserved agrees with the bars drawn.
 */
const copyableOf = (rows: readonly AccountRow[]): AccountRow[] => rows.filter(({ what }) => what);

/** How they came in stands in one line; below it is what can be copied, each in a bar of its own. */
function drawAccount(
  body: Container,
  rows: readonly AccountRow[],
  top: number,
  copy: WhoActions['copy'],
): void {
  const { scene } = body;
  // Relies on the order in `accountOf`: the way in is first, and the account name follows only if
  // there is one.
  const [entry, name] = rows.filter(({ what }) => !what);
  // With a name beside it the way in gets 44% of the width, without one the whole line.
  const half = name ? 0.44 * w : w;
  if (entry) {
    putText(body, x, top, entry.label, 13, { color: PANEL.soft, from: 'left' });
    putText(body, x + 26, top + 18, entry.value, 16, { bold: true, fit: half - 30, from: 'left' });
    if (currentSession(scene).mode === 'wallet') putCoin(body, 'zek', x + 10, top + 18, 19);
    else putIcon(body, 'ombrel', x + 10, top + 18, 22);
  }
  if (name) {
    putText(body, x + half, top, name.label, 13, { color: PANEL.soft, fit: w - half, from: 'left' });
    putText(body, x + half, top + 18, name.value, 16, { bold: true, fit: w - half, from: 'left' });
  }

  const copyable = copyableOf(rows);
  const { pitch, bottom } = copyRow;
  for (const [i, { label, value, what = '' }] of copyable.entries()) {
    // The bars are stacked up from a fixed bottom, so the last one ends there whatever their
    // number. With three, the first starts three pitches above it.
    const y = bottom - pitch * (copyable.length - i);
    const bar = scene.add.graphics().fillStyle(PANEL.well, 0.7);
    body.add(bar.fillRoundedRect(x - 8, y + 4, w + 16, pitch - 7, 12));
    putText(body, x + 4, y + 20, label, 13, { color: PANEL.soft, from: 'left' });
    putText(body, x + w - 4, y + 20, translate('tap to copy'), 13, { color: PANEL.soft, from: 'right' });
    const text = putText(body, x + 4, y + 43, value, 16, { bold: true, fit: w - 8, from: 'left' });
    const press = (): void => copy(value, what);
    // The zone covers the full pitch while the bar drawn is 7 shorter, so neighbouring zones touch
    // and a tap in the gap still counts.
    const zone = scene.add.zone(x + w / 2, y + pitch / 2, w + 16, pitch).setInteractive(CLICKABLE);
    zone.on('pointerover', () => text.setColor(PANEL.gold)).on('pointerout', () => text.setColor(PANEL.ink));
    onClick(scene, zone, press);
    // The keyboard stop gets the same `press` as the pointer, so both ways copy the same value.
    body.add(keyStop(zone.setName(what), { press }));
  }
}

/** Where the name stands, and the line about it. */
export const placesOfName = (scene: Scene): { name: number; about: number } =>
  identityPlaces(copyableOf(accountOf(currentSession(scene))).length);

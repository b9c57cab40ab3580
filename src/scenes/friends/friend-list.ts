// The right panel: who the player's friends are and where, with a duel, a letter and a farewell for each.
import type { GameObjects, Scene } from 'phaser';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import type { Friend } from '../../net/types.ts';
import { deedById } from '../../td/content/deeds.ts';
import { deedIcon } from '../../ui/drawing/deed-icons.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { Pen } from '../../ui/drawing/pen.ts';
import { putIcon, putText } from '../../ui/drawing/pen.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { drawCard } from '../../ui/widgets/cards.ts';
import { makeScrollList, type ScrollList } from '../../ui/widgets/scroll.ts';
import { FRIENDS_LIST_BAND, FRIENDS_RIGHT, FRIENDS_ROW_PITCH, tones } from './layout.ts';
import { presenceOf, presenceWord } from './presence.ts';

/**
 * What one row needs. Whether a duel is possible is decided by whoever fills the list; the row
 * only enables or disables its button by it.
 */
export interface FriendRow {
  friend: Friend;
  canFight: boolean;
}

export interface RowActions {
  challenge(friend: Friend): void;
  write(friend: Friend): void;
  remove(friend: Friend): void;
}

/**
 * The width leaves 22 free on either side of the panel. The card starts 2 below the top of the
 * row, so its middle is 2 + 62 / 2 = 33.
 */
const row = { w: FRIENDS_RIGHT.w - 44, h: 62, middle: 33 } as const;
/**
 * The keys have to match the answers of `presenceOf`, which picks the entry directly.
 */
const presenceLooks = {
  around: { dot: COLORS.green, color: tones.good },
  busy: { dot: COLORS.orange, color: tones.busy },
  away: { dot: COLORS.slate, color: PANEL.soft },
} as const;

export function makeFriendList(scene: Scene, actions: RowActions): ScrollList<FriendRow> {
  const { top, bottom } = FRIENDS_LIST_BAND;
  const area = { x: FRIENDS_RIGHT.x + 22, y: top, w: row.w, h: bottom - top };
  // Builds one row in a container of its own, with coordinates counted from the row's top left
  // corner. The presses get the friend of the entry that the row was built from.
  return makeScrollList(scene, area, FRIENDS_ROW_PITCH, (entry: FriendRow) => {
    const pen = new Pen(scene.add.container().setName(entry.friend.id));
    drawFriend(pen, entry.friend);
    addButtons(pen, entry, actions);
    return [pen.view];
  });
}

/** What stands over the list, and in its place while it is empty. `asked`: a request of the player's is open. */
export function drawListHead(pen: Pen, friends: readonly Friend[], asked: boolean): void {
  const { x, y, w, h } = FRIENDS_RIGHT;
  pen.icon('friends', x + 46, y + 36, 40);
  pen.text(x + 76, y + 36, translate('YOUR FRIENDS'), 20, { bold: true, from: 'left' });
  pen.g.fillStyle(COLORS.outline, 0.18).fillRect(x + 20, y + 61, w - 40, 2);
  // With friends there is only the count at the right of the heading. The picture and the advice
  // further down are for an empty list.
  if (friends.length > 0) {
    // `m` counts those online: of 5 friends with 2 online, the line tells of 5 friends and 2
    // around. A single friend has a sentence of its own.
    const counts = { n: friends.length, m: friends.filter(({ online }) => online).length };
    const words =
      counts.n === 1
        ? translate('1 friend  ·  {m} around', counts)
        : translate('{n} friends  ·  {m} around', counts);
    pen.text(x + w - 28, y + 36, words, 17, { color: PANEL.soft, from: 'right' });
    return;
  }

  const [centreX, centreY] = [x + w / 2, y + h / 2 + 30];
  const picture = pen.icon('friends', centreX, centreY - 110, 120);
  if (picture) bob(picture);
  const none = asked
    ? translate('Nobody has said yes yet.')
    : translate('No friends yet. Swap codes with somebody.');
  pen.text(centreX, centreY - 20, none, 22, { bold: true, fit: w - 80 });
  const why = translate('Friends can fight each other for fun: no rating moves.');
  pen.text(centreX, centreY + 16, why, 17, { color: PANEL.soft, fit: w - 80 });
}

function bob(picture: GameObjects.Image): void {
  const tween = picture.scene.tweens.add({
    targets: picture,
    y: picture.y - 8,
    duration: 1500,
    ease: 'Sine.easeInOut',
    yoyo: true,
    repeat: -1,
  });
  // The tween repeats without end, and destroying the picture does not end it. Without this it
  // would go on moving a dead object after each redraw.
  picture.once('destroy', () => tween.stop());
}

function drawFriend({ g, view }: Pen, friend: Friend): void {
  const { w, h, middle } = row;
  const { dot, color } = presenceLooks[presenceOf(friend)];
  drawCard(g, { x: 0, y: 2, w, h }, { dull: !friend.online });
  g.fillStyle(COLORS.outline).fillCircle(28, middle + 1, 11);
  g.fillStyle(dot).fillCircle(28, middle, 8.5);

  // A title whose deed is not found counts as none. The name then stands in the middle of the row
  // instead of moving up to make space.
  const title = friend.title ? deedById(friend.title)?.title : undefined;
  const nameColor = friend.online ? PANEL.ink : PANEL.soft;
  // The columns are held apart by `fit`: the name ends at 50 + 244 = 294, the presence runs from
  // 304 to 438, and the first button starts at 446. Widening one means moving the next.
  putText(view, 50, title ? middle - 11 : middle, friend.display_name, 21, {
    bold: true,
    color: nameColor,
    from: 'left',
    fit: 244,
  });
  if (title) {
    putIcon(view, deedIcon(friend.title) ?? '', 60, middle + 14, 20);
    putText(view, 74, middle + 14, title.name, 15, { color: PANEL.gold, fit: 220, from: 'left' });
  }

  putText(view, 304, middle - 11, presenceWord(friend), 17, { bold: true, color, fit: 134, from: 'left' });
  putIcon(view, 'star-badge', 313, middle + 13, 18);
  const points = localizeNumber(friend.rating);
  // A small screen gets the bare number, as the column is just 112 wide.
  const rating = isSmallScreen() ? points : translate('rating {n}', { n: points });
  putText(view, 326, middle + 13, rating, 15, { color: PANEL.soft, fit: 112, from: 'left' });
}

function addButtons(pen: Pen, { friend, canFight }: FriendRow, actions: RowActions): void {
  const { scene } = pen;
  // Places a button by its right edge: one that ends at 502 and is 56 wide has its centre at 474
  // and starts at 446. The next, ending at 642 and 130 wide, starts at 512, which leaves a gap of
  // 10.
  const button = (right: number, w: number, label: string, color: number, press: (friend: Friend) => void) =>
    pen.add(
      makeButton(scene, right - w / 2, row.middle - 2, w, 42, label, () => press(friend), {
        color,
        size: 17,
      }),
    );

  const letter = button(502, 56, '', COLORS.blue, actions.write).setName('write');
  putIcon(letter, 'letter', 0, 0, 32);

  const battle = button(642, 130, translate('Battle'), COLORS.purple, actions.challenge);
  addButtonIcon(scene, battle, iconKey('swords'), 130, 26);
  // The button stays in its place when no duel is possible, so the rows keep the same shape.
  battle.setEnabled(canFight);
  const cross = scene.add.graphics().lineStyle(4, COLORS.outline);
  // Drawn around zero, because the cross becomes a child of the button and a button's origin is
  // its centre.
  cross.lineBetween(-7, -7, 7, 7).lineBetween(-7, 7, 7, -7);
  button(row.w - 12, 44, '', COLORS.slate, actions.remove)
    .setName('remove')
    .add(cross);
}

// How the player plays: the records of both grounds, the Watch and the deeds.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { currentSession } from '../../net/identity/session.ts';
import { playerStore } from '../../net/player-store.ts';
import { storedTeamIds, type TeamGround } from '../../net/team/teams.ts';
import { holdsDeed } from '../../net/village/deeds.ts';
import { deedPoints, deeds, deedTotal } from '../../td/content/deeds.ts';
import { putIcon, putText } from '../../ui/drawing/pen.ts';
import { fitText, keepWithin, rimmedStyle } from '../../ui/text.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import type { OpenKey } from '../routes.ts';
import { play } from './layout.ts';
import { addBox, addDoor, addSection, labelLook } from './parts.ts';
import { groundStats, type Stat } from './records.ts';

type Container = GameObjects.Container;

const cardW = 304;
/**
 * The left edges of the two columns; the right one ends flush with the panel.
 */
const [left, right] = [play.x, play.x + play.w - cardW];

/**
 * Fills an empty container from top to bottom: the two ground cards, the Watch and deeds tiles,
 * then two links. It keeps nothing between calls, so the page empties `body` before calling it
 * again.
 */
export function drawPlay(body: Container): void {
  addSection(body, left, 222, 'swords', translate('HOW YOU PLAY'));
  drawGround(body, left, 'clearing', {
    title: translate('THE CLEARING'),
    color: COLORS.green,
    icon: 'shield',
  });
  drawGround(body, right, 'coliseum', {
    title: translate('THE COLISEUM'),
    color: COLORS.purple,
    icon: 'swords',
  });

  const n = storedTeamIds(currentSession(body.scene)).length;
  drawTile(body, left, 'Team', {
    icon: 'friends',
    label: translate('THE WATCH'),
    value: n > 0 ? translate('{n} in the Watch', { n }) : translate('no Watch yet'),
    blurb: translate('the Ombrels who stand for this village'),
  });
  drawTile(body, right, 'Deeds', { icon: 'trophy', label: translate('DEEDS'), ...deedWords() });
  drawLink(body, left, 'Replays', 'inspect', translate('Watch your replays'));
  drawLink(body, right, 'Leaderboard', 'medal-gold', translate('See the leaderboard'));
}

/**
 * Offline it returns before any deed is counted, so a missing connection does not read as no deeds
 * held.
 */
function deedWords(): { value: string; blurb: string } {
  if (!playerStore.online) return { value: translate('offline'), blurb: translate('needs a connection') };
  const held = deeds.map(({ id }) => id).filter(holdsDeed);
  const values = {
    points: deedPoints(held),
    max: deedTotal,
  };
  return {
    value: translate('{held} of {total} held', { held: held.length, total: deeds.length }),
    blurb: translate('{points} of {max} points', values),
  };
}

function drawGround(
  body: Container,
  x: number,
  ground: TeamGround,
  head: { title: string; color: number; icon: string },
): void {
  const [top, middle] = [242, x + cardW / 2];
  const g = addBox(body, { x, y: top, w: cardW, h: 222 });
  // The band lies 1.5 inside the card's edge and is rounded only at the top, where it meets the
  // card's corners.
  g.fillStyle(head.color).fillRoundedRect(x + 1.5, top + 1.5, cardW - 3, 43, {
    tl: 14,
    tr: 14,
    bl: 0,
    br: 0,
  });
  g.fillStyle(COLORS.outline, 0.12).fillRect(x + 20, top + 133, cardW - 40, 2);
  const title = body.scene.add.text(middle + 20, top + 22, head.title, rimmedStyle(18)).setOrigin(0.5);
  // The title is fitted before the icon is placed, because the icon hangs on its final width. At
  // the full 234 the title begins 55 from the card's left edge, and the icon's middle lies at 33.
  body.add(fitText(title, cardW - 70, 12));
  putIcon(body, head.icon, title.x - title.width / 2 - 22, top + 22, 34);

  // Offline no player is passed on, even if the store still has one.
  const [hold, rating] = groundStats(playerStore.online ? playerStore.me : undefined, ground);
  drawStat(body, middle, top + 61, 'medal-gold', translate('BEST HOLD'), hold);
  drawStat(body, middle, top + 150, 'star-badge', translate('RATING'), rating);
}

function drawStat(
  body: Container,
  x: number,
  y: number,
  icon: string,
  label: string,
  { value, sub }: Stat,
): void {
  // An empty `sub` means there is no record to show: the icon fades and the value becomes one
  // small, soft line. Otherwise the value is large with `sub` beneath it.
  const fit = cardW - 30;
  const head = putText(body, x + 14, y, label, 13, { bold: true, color: PANEL.soft, fit });
  // Placed from the label's measured width, so it stays beside it in every language.
  putIcon(body, icon, head.x - head.width / 2 - 16, y, 24)?.setAlpha(sub ? 1 : 0.45);
  if (!sub) return void putText(body, x, y + 36, value, 22, { color: PANEL.soft, fit });
  putText(body, x, y + 28, value, 32, { bold: true, fit });
  putText(body, x, y + 55, sub, 15, { color: PANEL.soft, fit });
}

interface Tile {
  icon: string;
  label: string;
  value: string;
  blurb: string;
}

function drawTile(body: Container, x: number, to: OpenKey, { icon, label, value, blurb }: Tile): void {
  const top = 476;
  // The door comes first, since what is added later lies on top; its card would otherwise cover
  // the icon and words.
  addDoor(body, { x, y: top, w: cardW, h: 112 }, 32, to);
  putIcon(body, icon, x + 36, top + 54, 52);
  const words = x + 72;
  putText(body, words, top + 20, label, 13, labelLook);
  // The value stops short of the arrow: it starts at 72 and may be 304 - 126 = 178 wide, so it
  // ends at 250, while the arrow's disc begins at 258.
  putText(body, words, top + 43, value, 20, { bold: true, fit: cardW - 126, from: 'left' });
  // The blurb lies below the arrow and may run wider, to 72 + 222 = 294 of the card's 304.
  const about = { color: PANEL.soft, wrap: cardW - 82, from: 'left' } as const;
  keepWithin(putText(body, words, top + 58, blurb, 14, about), 14, 48);
}

function drawLink(body: Container, x: number, to: OpenKey, icon: string, label: string): void {
  // Arrow, icon and label all stand at 39, half of the height of 78.
  const top = 600;
  addDoor(body, { x, y: top, w: cardW, h: 78 }, 39, to);
  putIcon(body, icon, x + 36, top + 39, 46);
  putText(body, x + 72, top + 39, label, 18, { bold: true, fit: cardW - 126, from: 'left' });
}

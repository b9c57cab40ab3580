// How the player plays: the records of both grounds, the Watch and the deeds.
import type { GameObjects } from 'phaser';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import { currentSession } from '../../net/identity/session.ts';
import { playerStore } from '../../net/player-store.ts';
import { storedTeamIds, type TeamGround } from '../../net/team/teams.ts';
import { holdsDeed } from '../../net/village/deeds.ts';
import { deedPoints, deeds, deedTotal } from '../../td/content/deeds.ts';
import { putIcon, putText } from '../../ui/drawing/pen.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { fitText, rimmedStyle } from '../../ui/text.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { bottomRow, play } from './layout.ts';
import { addBox, addButton, addSection, labelLook, type ProfileButton } from './parts.ts';
import { groundStats, type Stat } from './records.ts';

type Container = GameObjects.Container;

const cardW = 304;
const [left, right] = [play.x, play.x + play.w - cardW];

export function drawPlay(body: Container): void {
  addSection(body, left, 234, 'swords', translate('HOW YOU PLAY'));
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
  drawTile(body, left, {
    icon: 'friends',
    label: translate('THE WATCH'),
    value: n > 0 ? translate('{n} in the Watch', { n }) : translate('no Watch yet'),
    blurb: translate('the Ombrels who stand for this village'),
    button: { label: translate('Team'), press: 'Team' },
  });
  drawTile(body, right, {
    icon: 'trophy',
    label: translate('DEEDS'),
    ...deedWords(),
    button: { label: translate('Deeds'), press: 'Deeds' },
  });

  const wide = { y: bottomRow, w: 280, h: 50 };
  addButton(body, {
    ...wide,
    x: left + cardW / 2,
    label: translate('Watch your replays'),
    icon: 'inspect',
    press: 'Replays',
  });
  const label = translate('See the leaderboard');
  addButton(body, {
    ...wide,
    x: right + cardW / 2,
    label,
    icon: 'trophy',
    color: COLORS.orange,
    press: 'Leaderboard',
  });
}

function deedWords(): { value: string; blurb: string } {
  if (!playerStore.online) return { value: translate('offline'), blurb: translate('needs a connection') };
  const held = deeds.map(({ id }) => id).filter(holdsDeed);
  const points = localizeNumber(deedPoints(held));
  const max = localizeNumber(deedTotal);
  return {
    value: translate('{held} of {total} held', { held: held.length, total: deeds.length }),
    // A phone has room for one short line.
    blurb: isSmallScreen() ? `${points} / ${max}` : translate('{points} of {max} points', { points, max }),
  };
}

function drawGround(
  body: Container,
  x: number,
  ground: TeamGround,
  head: { title: string; color: number; icon: string },
): void {
  const [top, middle] = [256, x + cardW / 2];
  const g = addBox(body, { x, y: top, w: cardW, h: 242 });
  g.fillStyle(head.color).fillRoundedRect(x + 1.5, top + 1.5, cardW - 3, 43, {
    tl: 14,
    tr: 14,
    bl: 0,
    br: 0,
  });
  g.fillStyle(COLORS.outline, 0.12).fillRect(x + 20, top + 142, cardW - 40, 2);
  const title = body.scene.add.text(middle + 20, top + 22, head.title, rimmedStyle(18)).setOrigin(0.5);
  body.add(fitText(title, cardW - 70, 12));
  putIcon(body, head.icon, title.x - title.width / 2 - 22, top + 22, 34);

  const [hold, rating] = groundStats(playerStore.online ? playerStore.me : undefined, ground);
  drawStat(body, middle, top + 64, 'medal-gold', translate('BEST HOLD'), hold);
  drawStat(body, middle, top + 162, 'star-badge', translate('RATING'), rating);
}

function drawStat(
  body: Container,
  x: number,
  y: number,
  icon: string,
  label: string,
  { value, sub }: Stat,
): void {
  const fit = cardW - 30;
  const head = putText(body, x + 14, y, label, 13, { bold: true, color: PANEL.soft, fit });
  putIcon(body, icon, head.x - head.width / 2 - 16, y, 24)?.setAlpha(sub ? 1 : 0.45);
  if (!sub) return void putText(body, x, y + 38, value, 22, { color: PANEL.soft, fit });
  putText(body, x, y + 30, value, 32, { bold: true, fit });
  putText(body, x, y + 59, sub, 15, { color: PANEL.soft, fit });
}

interface Tile {
  icon: string;
  label: string;
  value: string;
  blurb: string;
  button: Pick<ProfileButton, 'label' | 'press'>;
}

function drawTile(body: Container, x: number, { icon, label, value, blurb, button }: Tile): void {
  const top = 510;
  addBox(body, { x, y: top, w: cardW, h: 102 });
  putIcon(body, icon, x + 34, top + 51, 46);
  putText(body, x + 64, top + 19, label, 13, labelLook);
  putText(body, x + 64, top + 42, value, 20, { bold: true, fit: cardW - 76, from: 'left' });
  const about = putText(body, x + 64, top + 76, blurb, 13, { color: PANEL.soft, wrap: 136, from: 'left' });
  // In a phone's larger letters it may need a third line, for which there is no room.
  about.setOrigin(0, 0.5).setVisible(about.height < 50);
  addButton(body, {
    ...button,
    ...(isSmallScreen() ? { x: x + cardW - 60, w: 104, h: 42 } : { x: x + cardW - 56, w: 92, h: 34 }),
    y: top + 73,
  });
}

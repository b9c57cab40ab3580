// Who the player is: name, title and account.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { currentSession } from '../../net/identity/session.ts';
import { playerStore } from '../../net/player-store.ts';
import { deedById } from '../../td/content/deeds.ts';
import { deedIcon } from '../../ui/drawing/deed-icons.ts';
import { putIcon, putText } from '../../ui/drawing/pen.ts';
import { titleStatName } from '../../ui/player/titles.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { CLICKABLE, COLORS, PANEL } from '../../ui/theme.ts';
import { onClick } from '../../ui/widgets/press.ts';
import { putCoin } from '../shared/coins.ts';
import { leavingButton } from '../shared/leaving-button.ts';
import { accountRows, bottomRow, tones, who } from './layout.ts';
import { addBox, addButton, addSection, labelLook } from './parts.ts';
import { accountOf } from './records.ts';

type Container = GameObjects.Container;

export interface WhoActions {
  askName(): void;
  copy(value: string, what: string): void;
}

const { x, w } = who;
const titleRoom = isSmallScreen() ? 152 : 180;

export function drawWho(body: Container, { askName, copy }: WhoActions): void {
  const { online, displayName } = playerStore;
  addSection(body, x, 138, 'paw-badge', translate('WHO YOU ARE'));
  putText(body, x, 168, translate('NAME'), 13, labelLook);
  putText(body, x, 194, online ? displayName : translate('Guest'), 30, { bold: true, fit: w, from: 'left' });
  const about = online
    ? translate('Everyone sees this name: the leaderboard, and the village over the fence.')
    : translate('A name needs a connection to the server.');
  putText(body, x, 244, about, 14, { color: PANEL.soft, wrap: 236, from: 'left' }).setOrigin(0, 0.5);
  const label = translate('Change my name');
  addButton(body, {
    x: x + w - 96,
    y: 242,
    w: 200,
    h: 44,
    label,
    icon: 'banner',
    color: COLORS.green,
    press: askName,
  });

  drawTitle(body, 286);
  addSection(body, x, 406, 'sealed-scroll', translate('ACCOUNT'));
  drawAccount(body, copy);
  body.add(leavingButton(body.scene, { x: x + w / 2, y: bottomRow, w: 300, h: 50 }));
}

function drawTitle(body: Container, top: number): void {
  const { wornTitle = '' } = playerStore;
  const title = deedById(wornTitle)?.title;
  const middle = top + 48;
  addBox(body, { x: x - 8, y: top, w: w + 16, h: 96 });
  const picture = putIcon(body, (title && deedIcon(wornTitle)) ?? 'title-ribbon', x + 36, middle, 66);
  putText(body, x + 80, top + 22, translate('TITLE'), 13, labelLook);
  if (title) {
    const buff = translate('+{pct}% {stat}', { pct: title.buff.pct, stat: titleStatName(title.buff.stat) });
    putText(body, x + 80, middle - 2, title.name, 20, { bold: true, fit: titleRoom, from: 'left' });
    putText(body, x + 80, middle + 23, buff, 15, { color: tones.good, fit: titleRoom, from: 'left' });
    if (picture) pulse(picture);
  } else {
    picture?.setAlpha(0.35);
    putText(body, x + 80, middle + 2, translate('none worn'), 20, {
      color: PANEL.soft,
      fit: titleRoom,
      from: 'left',
    });
  }
  const label = translate('Deeds & titles');
  const deeds = { y: middle - 2, label, press: 'Deeds' } as const;
  if (isSmallScreen()) addButton(body, { ...deeds, x: x + w - 100, w: 200, h: 50 });
  else addButton(body, { ...deeds, x: x + w - 92, w: 176, h: 44, icon: 'medal-gold' });
}

function pulse(picture: GameObjects.Image): void {
  const beat = {
    scale: 1.06 * picture.scale,
    duration: 1400,
    ease: 'Sine.easeInOut',
    yoyo: true,
    repeat: -1,
  };
  const tween = picture.scene.tweens.add({ targets: picture, ...beat });
  picture.once('destroy', () => tween.remove());
}

function drawAccount(body: Container, copy: WhoActions['copy']): void {
  const { scene } = body;
  const session = currentSession(scene);
  const rows = accountOf(session);
  const pitch = Math.min(accountRows.pitch, (accountRows.bottom - accountRows.top) / rows.length);
  for (const [i, { label, value, what }] of rows.entries()) {
    const y = accountRows.top + i * pitch + 6;
    const line = y + Math.min(19, pitch / 2);
    const indent = i === 0 ? 26 : 0;
    putText(body, x, y, label, 13, { color: PANEL.soft, from: 'left' });
    const text = putText(body, x + indent, line, value, 16, { bold: true, fit: w - indent, from: 'left' });
    if (i === 0 && session.mode === 'wallet') putCoin(body, 'zek', x + 10, line, 19);
    else if (i === 0) putIcon(body, 'ombrel', x + 10, line, 22);
    if (!what) continue;
    putText(body, x + w, y, translate('tap to copy'), 13, { color: PANEL.soft, from: 'right' });
    const press = (): void => copy(value, what);
    const zone = scene.add.zone(x + w / 2, (y + line) / 2, w + 16, pitch).setInteractive(CLICKABLE);
    zone.on('pointerover', () => text.setColor(PANEL.gold)).on('pointerout', () => text.setColor(PANEL.ink));
    onClick(scene, zone, press);
    body.add(keyStop(zone.setName(what), { press }));
  }
}

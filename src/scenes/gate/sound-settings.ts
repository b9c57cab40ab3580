// The gear of the gate, and the panel with the two volumes behind it.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { setVolume, sfx, volume, type Channel } from '../../ui/audio.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import { centeredIconLabel, iconLabel } from '../../ui/drawing/headings.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { addIcon } from '../../ui/drawing/pictures.ts';
import { textStyle } from '../../ui/text.ts';
import { CLICKABLE, COLORS, NO_HAND_CURSOR } from '../../ui/theme.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { closeButton } from '../../ui/widgets/round-buttons.ts';
import { volumeSlider } from '../../ui/widgets/volume-slider.ts';
import type { KeyStop } from '../../ui/screen/key-stops.ts';

type Container = GameObjects.Container;

export function makeGear(scene: Scene, x: number, y: number, action: () => void): Container {
  const disc = scene.add.graphics();
  disc.fillStyle(COLORS.outline, 1).fillCircle(0, 4, 24);
  disc.fillStyle(COLORS.cream, 1).fillCircle(0, 0, 24);
  disc.lineStyle(3, COLORS.outline, 1).strokeCircle(0, 0, 24);
  const picture = addIcon(scene, 'gear', 0, 0, 44);
  if (!picture) drawGear(disc);
  const gear = scene.add.container(x, y, picture ? [disc, picture] : [disc]);
  gear.setSize(56, 56).setInteractive(CLICKABLE);
  gear.on('pointerover', () => scene.tweens.add({ targets: gear, angle: 30, duration: 180 }));
  gear.on('pointerout', () => scene.tweens.add({ targets: gear, angle: 0, duration: 180 }));
  return gear.on('pointerup', () => {
    sfx.tick();
    action();
  });
}

function drawGear(g: GameObjects.Graphics): void {
  g.lineStyle(5, COLORS.outline, 1);
  for (let n = 0; n < 8; n++) {
    const [dx, dy] = [Math.cos((n * Math.PI) / 4), Math.sin((n * Math.PI) / 4)];
    g.lineBetween(8 * dx, 8 * dy, 13 * dx, 13 * dy);
  }
  g.lineStyle(4, COLORS.outline, 1).strokeCircle(0, 0, 8);
  g.fillStyle(COLORS.cream, 1).fillCircle(0, 0, 3.5);
}

const PANEL = { w: 420, h: 230 } as const;
const KEY_STEP = 0.05;

/** In the middle of the frame, over everything. Answers what keys can reach in it. */
export function openSoundSettings(
  scene: Scene,
  root: Container,
  close: () => void,
): { panel: Container; stops: KeyStop[] } {
  const [cx, cy] = [FRAME.w / 2, FRAME.h / 2];
  const night = scene.add.rectangle(0, 0, 3 * FRAME.w, 3 * FRAME.h, 0x0b0b12, 0.6);
  closeOnClick(night.setInteractive(NO_HAND_CURSOR), close);
  const guard = scene.add.zone(0, 0, PANEL.w + 8, PANEL.h + 8).setInteractive(NO_HAND_CURSOR);
  const g = scene.add.graphics();
  const frame = framePanel(g, -PANEL.w / 2, -PANEL.h / 2, PANEL.w, PANEL.h);
  const label = textStyle(16, COLORS.ink, '700');
  const parts = [
    ...centeredIconLabel(
      scene,
      0,
      -85,
      translate('SETTINGS'),
      iconKey('gear'),
      textStyle(20, COLORS.ink, '700'),
    ),
    ...iconLabel(scene, -182, -43, translate('Music'), iconKey('horn'), label),
    ...iconLabel(scene, -182, 31, translate('Effects'), iconKey('bell'), label),
    ...volumeSlider(scene, 'music', -30, -9, 260).items,
    ...volumeSlider(scene, 'fx', -30, 65, 260).items,
  ];
  const cross = closeButton(scene, 186, -91);
  closeOnClick(cross, close);
  const panel = scene.add.container(cx, cy, [night, guard, g, ...frame, ...parts, cross]);
  root.add(panel);

  const slider = (channel: Channel, y: number): KeyStop => ({
    x: cx,
    y: cy + y,
    w: 380,
    h: 30,
    turn: (by) => {
      setVolume(channel, Math.round((volume(channel) + by * KEY_STEP) * 100) / 100);
      if (channel === 'fx') sfx.tick();
    },
  });
  const stops = [
    slider('music', -9),
    slider('fx', 65),
    { x: cx + 186, y: cy - 95, w: 34, h: 34, press: close },
  ];
  return { panel, stops };
}

/** On a press and a release of the same finger: the release of the click that opened the panel must not close it. */
function closeOnClick(button: GameObjects.GameObject, close: () => void): void {
  let pressed = false;
  button.on('pointerdown', () => {
    pressed = true;
  });
  button.on('pointerout', () => {
    pressed = false;
  });
  button.on('pointerup', () => {
    if (!pressed) return;
    sfx.tick();
    close();
  });
}

// The gear of the gate, and the panel with the two volumes behind it.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { sfx } from '../../ui/audio.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import { centeredIconLabel, iconLabel } from '../../ui/drawing/headings.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { addIcon } from '../../ui/drawing/pictures.ts';
import { textStyle } from '../../ui/text.ts';
import { CLICKABLE, COLORS } from '../../ui/theme.ts';
import { onClick } from '../../ui/widgets/press.ts';
import { volumeSlider } from '../../ui/widgets/volume-slider.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';

type Container = GameObjects.Container;

/**
 * The point `x, y` is the middle of the disc, as everything is drawn round 0, 0 of the container.
 * One `press` serves both `onClick` and `keyStop`, so either way in plays the tick and then runs
 * `action`.
 */
export function makeGear(scene: Scene, x: number, y: number, action: () => void): Container {
  const disc = scene.add.graphics();
  // This disc lies 4 lower than the cream one and is drawn first, so only a rim of it shows below.
  disc.fillStyle(COLORS.outline, 1).fillCircle(0, 4, 24);
  disc.fillStyle(COLORS.cream, 1).fillCircle(0, 0, 24);
  disc.lineStyle(3, COLORS.outline, 1).strokeCircle(0, 0, 24);
  const picture = addIcon(scene, 'gear', 0, 0, 44);
  // Without a picture the teeth go onto the same graphics, after the disc and therefore over it.
  if (!picture) drawGear(disc);
  const gear = scene.add.container(x, y, picture ? [disc, picture] : [disc]);
  // A container has no size of its own, so one is set before it takes input: 56 across, a little
  // more than the disc's 48.
  gear.setSize(56, 56).setInteractive(CLICKABLE);
  // Both tweens aim at a fixed angle, so a pointer that leaves halfway still brings the gear back
  // to 0.
  gear.on('pointerover', () => scene.tweens.add({ targets: gear, angle: 30, duration: 180 }));
  gear.on('pointerout', () => scene.tweens.add({ targets: gear, angle: 0, duration: 180 }));
  const press = (): void => {
    sfx.tick();
    action();
  };
  onClick(scene, gear, press);
  return keyStop(gear.setName('settings'), { press });
}

function drawGear(g: GameObjects.Graphics): void {
  g.lineStyle(5, COLORS.outline, 1);
  // Eight teeth stand 45 degrees apart. For n = 2 the direction is (0, 1), and the stroke runs
  // from (0, 8) to (0, 13).
  for (let n = 0; n < 8; n++) {
    const [dx, dy] = [Math.cos((n * Math.PI) / 4), Math.sin((n * Math.PI) / 4)];
    g.lineBetween(8 * dx, 8 * dy, 13 * dx, 13 * dy);
  }
  g.lineStyle(4, COLORS.outline, 1).strokeCircle(0, 0, 8);
  g.fillStyle(COLORS.cream, 1).fillCircle(0, 0, 3.5);
}

export function openSoundSettings(scene: Scene): void {
  const label = textStyle(16, COLORS.ink, '700');
  // Each slider sits 34 below its label: -43 and -9 for the music, 31 and 65 for the effects. Move
  // the two together.
  openDialog(scene, { w: 420, h: 230 }).body.add([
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
  ]);
}

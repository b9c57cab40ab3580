// Taking a reward: the ring round one that waits, and the card that shows what was handed over.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { Reward } from '../../tables/reward.ts';
import { sfx } from '../../ui/audio.ts';
import { Pen } from '../../ui/drawing/pen.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import type { Area } from '../../ui/screen/fit.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { addReward, rewardLabel } from './reward-look.ts';

/** It pulses just outside the area for as long as it exists. */
export function pulsingRing(scene: Scene, { x, y, w, h }: Area, color: number): GameObjects.Graphics {
  const ring = scene.add.graphics().setAlpha(0.9);
  ring.lineStyle(5, color).strokeRoundedRect(x - 7, y - 7, w + 14, h + 17, 22);
  const pulse = scene.tweens.add({ targets: ring, alpha: 0.15, duration: 900, yoyo: true, repeat: -1 });
  return ring.once('destroy', () => pulse.remove());
}

/** Only its button closes it, so that the second half of a double press does not. */
export function showRewardCard(scene: Scene, reward: Reward, title: string, blurb: string): void {
  const dialog = openDialog(scene, { w: 480, h: 440, title, dismissable: false });
  const pen = new Pen(dialog.body);
  const rays = pen.layer().setY(-68).fillStyle(COLORS.gold, 0.45);
  for (let n = 0; n < 12; n++) rays.slice(0, 0, 92, (n * Math.PI) / 6, ((n + 0.5) * Math.PI) / 6).fillPath();
  const turning = scene.tweens.add({ targets: rays, angle: 360, duration: 24_000, repeat: -1 });
  dialog.onLeave(() => turning.remove());

  const picture = pen.add(addReward(scene, reward, 0, -68, 130).setScale(0.4));
  scene.tweens.add({ targets: picture, scale: 1, duration: 420, ease: 'Back.easeOut' });
  pen.text(0, 42, rewardLabel(reward), 24, { bold: true, fit: 420 });
  pen.text(0, 96, blurb, 16, { color: PANEL.soft, wrap: 420 }).setOrigin(0.5);
  const close = (): void => {
    sfx.tick();
    dialog.close();
  };
  pen.add(makeButton(scene, 0, 168, 190, 54, translate('Good'), close));
}

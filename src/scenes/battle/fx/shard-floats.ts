// Moonshards that were won or lost, shown where it happened, or coming in from over the fence.
import type Phaser from 'phaser';
import { LetterText } from '../../../ui/drawing/letter-text.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { fieldWords } from '../geometry.ts';
import { addGroup, addToHud, hudDepths, moonshardIcon } from '../hud/gauges.ts';
import type { WorldPoint } from '../points.ts';

/**
 * Shows won or lost moonshards as a small icon with a signed amount, in one of two ways. On the
 * field a float rises from the given point and is kept in a set, which limits their number and
 * lets clear() remove them. From over the fence it slides in from the right edge of the HUD, in
 * staggered rows, and leaves again by itself.
 */
const most = 40;
const fenceRows = 4;

export class ShardFloats {
  private readonly rising = new Set<Phaser.GameObjects.Container>();
  private fromFence = 0;

  constructor(private readonly battle: BattleScene) {}

  floatShardsAt({ x, y }: WorldPoint, amount: number, { lost = false, scale = 1 } = {}): void {
    const { battle, rising } = this;
    if (rising.size >= most) return;
    const float = this.make(amount, 14, lost).setScale(scale * fieldWords());
    battle.layers.front.add(float.setPosition(x + 20 * (Math.random() - 0.5), y));
    // The float takes itself out of the set however it is destroyed, by its tween or by clear().
    rising.add(float.once('destroy', () => rising.delete(float)));
    const onComplete = (): void => float.destroy();
    battle.tweens.add({
      targets: float,
      y: y - 34,
      alpha: 0,
      duration: 800,
      ease: 'Cubic.easeIn',
      onComplete,
    });
  }

  shardsFromOverTheFence(amount: number): void {
    const { battle } = this;
    const x = hudFrame.w - 64;
    // The count of those still showing picks the row, 30 apart: the first four stand at 0, 30, 60
    // and 90 below the top row and the fifth starts there again. The top row is never higher than
    // 290.
    const y = Math.max(290, hudFrame.h / 2 - 40) + 30 * (this.fromFence++ % fenceRows);
    const float = addToHud(battle, this.make(amount, 16, false).setPosition(x + 60, y), hudDepths.hint);
    const onComplete = (): void => {
      this.fromFence -= 1;
      float.destroy();
    };
    battle.tweens.add({ targets: float, x, duration: 220, ease: 'Cubic.easeOut' });
    // It starts to leave after 1280 ms and is gone at 1600.
    battle.tweens.add({
      targets: float,
      x: { from: x, to: x + 40 },
      alpha: 0,
      delay: 1280,
      duration: 320,
      onComplete,
    });
  }

  clear(): void {
    // Each one leaves the set while the loop runs, which a Set allows.
    for (const float of this.rising) float.destroy();
  }

  private make(amount: number, size: number, lost: boolean): Phaser.GameObjects.Container {
    const { battle } = this;
    const number = new LetterText(battle, { size, color: lost ? '#ff6b6b' : '#8fd8f5', rim: 4 }, 0);
    const g = battle.add.graphics();
    const shard = moonshardIcon(battle, g, -18, 0, 6.5)?.setTint(lost ? 0xff8a8a : 0xffffff);
    return addGroup(battle, 0, 0, [
      g,
      ...(shard ? [shard] : []),
      number.setText(`${lost ? '-' : '+'}${amount}`).setX(-8),
    ]);
  }
}

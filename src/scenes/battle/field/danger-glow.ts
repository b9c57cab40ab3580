// The edges of the screen turn red when the crystal is bitten: the weaker it is, the more.
import type Phaser from 'phaser';
import type { BattleScene } from '../battle-scene.ts';

const red = 0xd8242f;
/** Over the field, below the interface. */
const depth = 57;
const reach = 0.11;

export class DangerGlow {
  private readonly g: Phaser.GameObjects.Graphics;

  constructor(private readonly battle: BattleScene) {
    this.g = battle.add.graphics().setDepth(depth).setVisible(false);
  }

  /** Both from 0 to 1: how fresh the last blow is, and what the crystal has left. */
  show(fresh: number, health: number): void {
    this.g.setVisible(fresh > 0).setAlpha(fresh * (0.15 + 0.4 * (1 - health)));
  }

  layout(): void {
    const { width, height } = this.battle.scale;
    const edge = reach * height;
    const g = this.g.clear();
    g.fillGradientStyle(red, red, red, red, 1, 1, 0, 0).fillRect(0, 0, width, edge);
    g.fillGradientStyle(red, red, red, red, 0, 0, 1, 1).fillRect(0, height - edge, width, edge);
    g.fillGradientStyle(red, red, red, red, 1, 0, 1, 0).fillRect(0, 0, edge, height);
    g.fillGradientStyle(red, red, red, red, 0, 1, 0, 1).fillRect(width - edge, 0, edge, height);
  }

  destroy(): void {
    this.g.destroy();
  }
}

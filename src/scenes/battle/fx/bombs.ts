// Bombs that fallen bombers leave on the road.
import type Phaser from 'phaser';
import { bombFrame } from '../../../fx/bomb.ts';
import { BOMB_SHEET, hasPicture } from '../../../fx/tables.ts';
import { bomberRules } from '../../../td/content/monsters.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { WorldPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';

/**
 * Shows bombs on the road as sprites that fall, blink faster as they burn down, and are used
 * again. dropGroundBomb() starts the fall with a tween; once that ends, frame() places the sprite
 * and removes it when the board no longer lists the bomb. Every removal goes through
 * takeGroundBomb(), which stops the tween and keeps the sprite for the next drop.
 */
const size = 44;
const fallMs = 260;

interface GroundBomb extends WorldPoint {
  img: Phaser.GameObjects.Sprite;
  /** Grows with every blink, faster and faster. */
  fuse: number;
  fallen: boolean;
}

export class Bombs implements BattleUnit {
  private readonly bombs = new Map<number, GroundBomb>();
  /** Pictures of bombs that are gone. */
  private readonly idle: Phaser.GameObjects.Sprite[] = [];

  constructor(private readonly battle: BattleScene) {}

  frame(time: number, delta: number): void {
    const { bombs } = this.battle.viewing;
    for (const [id, bomb] of this.bombs) {
      // A bomb still in the air stays even when the board doesn't list it.
      const lying = bombs?.find((one) => one.id === id);
      if (lying) {
        const burnt = 1 - lying.ticks / bomberRules.drop.fuseTicks;
        // From 3 blinks a second when fresh to 17 when burnt down. The phase is summed up, so a
        // rising rate doesn't make it jump.
        bomb.fuse += (delta / 1000) * (3 + 14 * burnt);
        const blink = Math.max(0, Math.sin(2 * Math.PI * bomb.fuse));
        bomb.img.setFrame(bombFrame(time, blink * (0.4 + 0.6 * burnt)));
        // Not during the fall, when the tween moves it.
        if (bomb.fallen) this.place(bomb, 2);
      } else if (bomb.fallen) this.takeGroundBomb(id);
    }
  }

  layout(): void {
    for (const bomb of this.bombs.values()) this.place(bomb, 2);
  }

  viewChanged(): void {
    for (const id of this.bombs.keys()) this.takeGroundBomb(id);
  }

  destroy(): void {}

  dropGroundBomb(id: number, x: number, y: number): void {
    const { battle } = this;
    if (!hasPicture(battle, BOMB_SHEET)) return;
    // A second drop with the same id replaces the first and can reuse its sprite straight away.
    this.takeGroundBomb(id);
    const img = this.idle.pop() ?? battle.add.sprite(0, 0, BOMB_SHEET).setOrigin(0.5, 0.9);
    img
      .addToDisplayList()
      .setFrame(0)
      .setAngle(0)
      .setDepth(battle.monsterDepth(y, 0) + 0.01);
    const bomb: GroundBomb = { x, y, img, fuse: 0, fallen: false };
    this.bombs.set(id, bomb);
    const above = 8 * battle.depthScale(y);
    this.place(bomb, -above);
    const { s, oy } = battle.worldFit();
    battle.tweens.add({
      targets: img,
      y: oy + (y + 2) * s,
      angle: 75,
      duration: fallMs,
      ease: 'Bounce.easeOut',
      onComplete: () => (bomb.fallen = true),
    });
  }

  /** The bomb goes off: its picture is gone, and this is where it lay. */
  takeGroundBomb(id: number): WorldPoint | undefined {
    const bomb = this.bombs.get(id);
    if (!bomb) return undefined;
    this.bombs.delete(id);
    this.battle.tweens.killTweensOf(bomb.img);
    // Off the display list but not destroyed, so dropGroundBomb() has to add it again.
    this.idle.push(bomb.img.removeFromDisplayList());
    return { x: bomb.x, y: bomb.y };
  }

  private place({ img, x, y }: GroundBomb, below: number): void {
    const { s, ox, oy } = this.battle.worldFit();
    const side = size * this.battle.depthScale(y) * s;
    img.setPosition(ox + x * s, oy + (y + below) * s).setDisplaySize(side, side);
  }
}

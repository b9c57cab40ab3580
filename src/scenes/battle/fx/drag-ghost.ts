// The picture that hangs on the pointer during a drag.
import type Phaser from 'phaser';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';

/**
 * Holds at most one container of picture parts and moves it along with the pointer, scaled like
 * the interface.
 */
const depth = 90;

export class DragGhost {
  private picture: Phaser.GameObjects.Container | undefined;

  constructor(private readonly battle: BattleScene) {}

  get carries(): boolean {
    return this.picture !== undefined;
  }

  take(parts: Phaser.GameObjects.GameObject[], pointer: Phaser.Input.Pointer): void {
    // The older picture has to go first, or it would stay on screen with nothing left to remove
    // it.
    this.drop();
    this.picture = this.battle.add.container(0, 0, parts).setDepth(depth).setScale(hudFrame.s);
    this.follow(pointer);
  }

  follow({ x, y }: Phaser.Input.Pointer): void {
    this.picture?.setPosition(x, y);
  }

  drop(): void {
    this.picture?.destroy();
    this.picture = undefined;
  }
}

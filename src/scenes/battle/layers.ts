// The display layers of a fight. What lies in the world follows the battle camera; the interface has its own scale.
import type Phaser from 'phaser';
import { addPictureGroup } from '../../render/picture-group.ts';
import { Rounds } from '../../render/rounds.ts';
import { hudFrame } from './camera.ts';
import type { WorldFit } from './points.ts';

type Followable = Phaser.GameObjects.GameObject & Phaser.GameObjects.Components.Transform;

export const layerDepths = { board: 5.9, front: 20, hud: 60, panels: 80, toast: 90, curtain: 10000 } as const;

export class BattleLayers {
  /** Trees, marks and rings in front of everything on the field; world units. */
  readonly front: Phaser.GameObjects.Container;
  readonly hud: Phaser.GameObjects.Container;
  readonly panels: Phaser.GameObjects.Container;
  readonly toast: Phaser.GameObjects.Container;
  private readonly followers = new Set<Followable>();
  private world: WorldFit = { s: 1, ox: 0, oy: 0 };

  constructor(private readonly scene: Phaser.Scene) {
    this.front = this.inWorld(addPictureGroup(scene).setDepth(layerDepths.front));
    this.hud = addPictureGroup(scene).setDepth(layerDepths.hud);
    this.panels = scene.add.container().setDepth(layerDepths.panels);
    this.toast = scene.add.container().setDepth(layerDepths.toast);
  }

  /** Lets an object keep to the world: it draws or holds things in world units. */
  inWorld<T extends Followable>(object: T): T {
    this.followers.add(object);
    object.once('destroy', () => this.followers.delete(object));
    object.setPosition(this.world.ox, this.world.oy).setScale(this.world.s);
    return object;
  }

  /** A vector layer in world units. */
  graphics(depth: number): Phaser.GameObjects.Graphics {
    return this.inWorld(this.scene.add.graphics().setDepth(depth));
  }

  /** The same for circles and ellipses that move. */
  rounds(depth: number): Rounds {
    return this.inWorld(this.scene.add.existing(new Rounds(this.scene)).setDepth(depth));
  }

  layout(world: WorldFit): void {
    this.world = world;
    for (const object of this.followers) object.setPosition(world.ox, world.oy).setScale(world.s);
    for (const layer of [this.hud, this.panels, this.toast]) layer.setScale(hudFrame.s).setX(hudFrame.x);
  }
}

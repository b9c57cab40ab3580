// On a phone the buttons along the lower edge lie on the road. An open tray does everywhere, and so does the wave's corner
// on the Coliseum. Each lets whoever walks behind it be seen.
import type Phaser from 'phaser';
import type { BattleScene } from '../battle-scene.ts';
import { worldToScreen } from '../geometry.ts';
import type { HudPoint } from '../points.ts';

/** By its edges. */
export interface HudRect {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

const heroRadius = 30;
const seeThrough = 0.5;

export class Passers {
  /** Everybody on the road as a circle, in interface units. */
  private bodies: (HudPoint & { r: number })[] = [];

  constructor(private readonly battle: BattleScene) {}

  /** Sees where everybody has come to; once a tick will do. */
  look(): void {
    const { battle } = this;
    if (!battle.touch && !this.cornerOnRoad && !battle.items.openTray) {
      this.bodies = [];
      return;
    }
    this.bodies = [...battle.monsters.views.values()].map(({ worldX, worldY, headHeight }) => ({
      ...worldToScreen(worldX, worldY - headHeight / 2),
      r: headHeight / 2,
    }));
    const { figure, heroScreen } = battle.viewedHero;
    if (figure) this.bodies.push({ ...worldToScreen(heroScreen.x, heroScreen.y), r: heroRadius });
  }

  get cornerOnRoad(): boolean {
    return this.battle.viewing.layout === 'coliseum';
  }

  /** Whether anybody is in the upper left corner, as far as this point. */
  areInCorner({ x, y }: HudPoint): boolean {
    return this.areWithin({ x0: -Infinity, y0: -Infinity, x1: x, y1: y });
  }

  areWithin({ x0, y0, x1, y1 }: HudRect): boolean {
    return this.bodies.some(({ x, y, r }) => x - r < x1 && x + r > x0 && y - r < y1 && y + r > y0);
  }

  areBehind(at: HudPoint, radius: number): boolean {
    return this.bodies.some(({ x, y, r }) => Math.hypot(x - at.x, y - at.y) < r + radius);
  }

  /** Lets an open tray be seen through while somebody is behind it. */
  fadeTray(tray: Phaser.GameObjects.Container, boxes: readonly HudRect[]): void {
    fadeTo(tray, boxes.some((box) => this.areWithin(box)) ? seeThrough : 1);
  }

  /** Fades a tab while somebody is behind it; `rest` is its alpha otherwise. Call it after each tick. */
  fade(tab: Phaser.GameObjects.Container, rest = 1): void {
    fadeTo(tab, this.areBehind(tab, tab.width / 2) ? seeThrough * rest : rest);
  }
}

/** A step nearer, one each tick. */
export function fadeTo(object: Phaser.GameObjects.Components.AlphaSingle, aim: number): void {
  if (object.alpha !== aim)
    object.setAlpha(Math.abs(object.alpha - aim) < 0.05 ? aim : (object.alpha + aim) / 2);
}

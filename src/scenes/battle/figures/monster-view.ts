// One monster on screen.
import type { FrostEntry } from '../../../fx/frost.ts';
import type { StatusEntry } from '../../../fx/status.ts';
import type { Bounds } from '../../../ombrel/skeleton/armature.ts';
import type { GaitCurve } from '../../../ombrel/skeleton/gait.ts';
import type { EliteBuff, Monster } from '../../../td/state/records.ts';
import type { WorldPoint } from '../points.ts';
import type { MonsterFigure } from './monster-figures.ts';
import { MonsterWalk } from './monster-walk.ts';

export type MonsterMode = 'walk' | 'stand' | 'bite' | 'sleep';

const calmMs = 340;

export class MonsterView {
  readonly id: number;
  readonly slug: string;
  readonly boss: boolean;
  readonly elite: EliteBuff | undefined;
  readonly walk: MonsterWalk;
  /** Where it was first seen. */
  readonly startX: number;
  /** Absent until its figure has been loaded. */
  obj: MonsterFigure | undefined;
  baseScale = 1;
  /** The scale that its figure has. */
  drawnW = 0;
  drawnH = 0;
  /** And the depth. */
  drawnDepth = NaN;
  /** Beside an ordinary one of its kind: a boss takes fewer and longer steps. */
  size = 1;
  gait: GaitCurve | null = null;
  /** Of its figure, in skeleton space. */
  bounds: Bounds | undefined;
  /** How that which holds it was last shown. */
  held: (StatusEntry & FrostEntry) | undefined;
  mode: MonsterMode = 'walk';
  /** World units: where its feet are drawn. */
  worldX: number;
  worldY: number;
  lane: number;
  /** When it last flashed under a blow, by the clock of the scene. */
  hitAt = -Infinity;
  /** A bite pushes it aside for a moment. */
  pushedAt = -Infinity;
  push = 0;

  constructor(
    public monster: Monster,
    at: WorldPoint,
    tick: number,
    time: number,
  ) {
    this.id = monster.id;
    this.slug = monster.def.slug;
    this.boss = monster.boss;
    this.elite = monster.elite;
    this.lane = monster.lane;
    this.startX = monster.x;
    this.walk = new MonsterWalk(monster.x, tick, time);
    this.worldX = at.x;
    this.worldY = at.y;
  }

  /** How tall its figure is in the middle of the road, in world units; 0 until it has been loaded. */
  get headHeight(): number {
    return this.bounds ? this.bounds.y1 * this.baseScale : 0;
  }

  get bodyWidth(): number {
    return this.bounds ? this.bounds.w * this.baseScale : 0;
  }

  /** It has been hit. A boss fills so much of the screen that it must not flicker. */
  flash(time: number): void {
    if (!this.boss || time - this.hitAt > calmMs) this.hitAt = time;
  }
}

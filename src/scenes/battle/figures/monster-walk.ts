// How a monster gets from one tick to the next on screen. Its walk is driven by the way it has come, so that its
// feet stay where they were put.
import { gaitAt, type GaitCurve } from '../../../ombrel/skeleton/gait.ts';

/** After so long without a step it stands. */
const standsAfterMs = 200;
const leastPace = 0.2;
const easeMs = { walking: 40, standing: 160 } as const;

export class MonsterWalk {
  /** Field x at the previous and at the last tick that was looked at. */
  private prevX: number;
  private curX: number;
  /** What is shown now. */
  shownX: number;
  /** How far through its stride it is, from 0 to 1. */
  phase = 0;
  /** Its speed as a share of the usual one. */
  private pace = 1;
  /** How far the body is ahead of an even walk. */
  private lead = 0;

  constructor(
    x: number,
    private atTick: number,
    private movedAt: number,
  ) {
    this.prevX = x;
    this.curX = x;
    this.shownX = x;
  }

  /** The x where the body is drawn. */
  get bodyX(): number {
    return this.shownX - this.lead;
  }

  /** How long its steps are beside its usual ones: who is slowed takes shorter steps, and more of them. */
  get reach(): number {
    return Math.sqrt(Math.max(leastPace, this.pace));
  }

  /** Takes the new position once a tick has passed. `speed` is what it usually walks in one. */
  sample(x: number, tick: number, speed: number): void {
    if (tick === this.atTick) return;
    const ticks = tick - this.atTick;
    if (ticks > 0 && speed > 0) {
      const pace = Math.abs(x - this.curX) / (ticks * speed);
      if (pace > 0) this.pace += (Math.min(2, pace) - this.pace) * 0.25;
    }
    this.prevX = this.curX;
    this.curX = x;
    this.atTick = tick;
  }

  /** Moves on to a share of the tick under way and answers how far that was. */
  advance(share: number, time: number): number {
    const x = this.prevX + (this.curX - this.prevX) * share;
    const way = Math.abs(x - this.shownX);
    if (way > 0.05) this.movedAt = time;
    this.shownX = x;
    return way;
  }

  isStanding(time: number): boolean {
    return time - this.movedAt > standsAfterMs;
  }

  /** Turns the way into strides as long as its speed; without a gait the body settles where the monster is. */
  stride(way: number, speed: number, gait: GaitCurve | null, delta: number): void {
    let lead = 0;
    const length = gait ? speed * 10 * gait.duration * this.reach : 0;
    if (gait && length > 0) {
      this.phase = (this.phase + way / length) % 1;
      lead = (gaitAt(gait, this.phase) - this.phase) * length;
    }
    this.lead += (lead - this.lead) * Math.min(1, delta / (gait ? easeMs.walking : easeMs.standing));
  }
}

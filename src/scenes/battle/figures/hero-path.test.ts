import { beforeEach, describe, expect, it } from 'vitest';
import { creature, match } from '../../../td/fixtures.ts';
import { setWalkArea, torchBlockers } from '../../../td/rules/ground/field.ts';
import { step } from '../../../td/rules/step.ts';
import { enqueue } from '../../../td/state/command-queue.ts';
import { HeroPath, type Steering } from './hero-path.ts';

const still: Steering = { dx: 0, dy: 0 };
const rates = [30, 60, 144];

/** A hero on the grove's road, steered as a player steers it, and where it was drawn in every frame. */
class Walker {
  readonly path = new HeroPath();
  readonly drawn: { x: number; y: number }[] = [];
  private readonly match = match({ layout: 'grove', heroes: [creature()] });
  private held = still;
  private owed = 0;
  private time = 0;
  private holdUntil = 0;
  /** Neither the hero nor anybody else moves. */
  standsStill = false;

  constructor(private readonly fps: number) {
    this.hero.x = this.hero.tx = 100;
    this.hero.y = this.hero.ty = 270;
    this.walk(still, 500);
  }

  get hero() {
    return this.match.board.hero!;
  }

  walk(direction: Steering, ms: number): void {
    this.drawn.length = 0;
    this.steer(direction);
    const delta = 1000 / this.fps;
    for (const end = this.time + ms; this.time < end; this.time += delta) this.frame(delta);
  }

  private steer(direction: Steering): void {
    if (direction.dx === this.held.dx && direction.dy === this.held.dy) return;
    this.held = direction;
    const { state } = this.match;
    const stamp = { tick: state.tick + 1, board: 0 };
    const { x, y } = this.path.ghost;
    if (direction === still) {
      this.holdUntil = this.time + 400;
      enqueue(state, { ...stamp, kind: 'hero', x: Math.round(x), y: Math.round(y) });
    } else {
      this.holdUntil = 0;
      enqueue(state, { ...stamp, kind: 'heroDir', ...direction });
    }
  }

  private frame(delta: number): void {
    const { hero, path } = this;
    this.owed = this.standsStill ? 0 : this.owed + delta;
    while (this.owed >= 100) {
      path.beforeTick(hero);
      step(this.match.state);
      this.owed -= 100;
    }
    path.move({
      hero,
      held: this.held,
      swings: false,
      stopped: this.time < this.holdUntil,
      share: this.owed / 100,
      delta,
      blockers: torchBlockers(this.match.board),
    });
    this.drawn.push({ x: path.ghost.x, y: path.ghost.y });
  }
}

/** The ways between neighbouring frames along one axis, in field units a second. */
const speeds = (points: readonly { x: number; y: number }[], axis: 'x' | 'y', fps: number): number[] =>
  points.slice(1).map((point, at) => (point[axis] - points[at]![axis]) * fps);

describe.each(rates)('the drawn hero at %i frames a second', (fps) => {
  beforeEach(() => setWalkArea('grove'));

  it('answers in the first frame and keeps an even pace', () => {
    const walker = new Walker(fps);
    const from = walker.path.ghost.x;
    walker.walk({ dx: 1, dy: 0 }, 1500);
    expect(walker.drawn[0]!.x).toBeGreaterThan(from);
    for (const speed of speeds(walker.drawn, 'x', fps)) {
      expect(speed).toBeGreaterThan(110);
      expect(speed).toBeLessThan(290);
    }
  });

  it.each([
    { dx: 1, dy: 0 },
    { dx: -1, dy: 0 },
    { dx: 1, dy: -1 },
  ])('stops where it is when $dx, $dy is let go', (direction) => {
    const walker = new Walker(fps);
    walker.walk(direction, 1030);
    const { x, y } = walker.path.ghost;
    walker.walk(still, 1500);
    for (const point of walker.drawn) expect(Math.hypot(point.x - x, point.y - y)).toBeLessThan(2);
    expect(walker.hero.x).toBe(Math.round(x));
  });

  it('turns round without jumping', () => {
    const walker = new Walker(fps);
    walker.walk({ dx: 1, dy: 0 }, 730);
    const before = walker.path.ghost.x;
    walker.walk({ dx: -1, dy: 0 }, 600);
    expect(walker.drawn[0]!.x).toBeLessThan(before + 1);
    for (const speed of speeds(walker.drawn, 'x', fps)) expect(Math.abs(speed)).toBeLessThan(330);
  });

  it('stands while the fight stands still, though it is steered, and walks on at once', () => {
    const walker = new Walker(fps);
    const { path, hero } = walker;
    walker.walk({ dx: 1, dy: 0 }, 730);
    walker.standsStill = true;
    walker.walk({ dx: 1, dy: 0 }, 1000);
    expect(path.way).toEqual({ x: 0, y: 0 });
    expect(path.ghost.x).toBeCloseTo(hero.x, 0);

    walker.standsStill = false;
    const from = path.ghost.x;
    walker.walk({ dx: 1, dy: 0 }, 120);
    expect(path.way.x).toBeGreaterThan(0);
    expect(path.ghost.x).toBeGreaterThan(from);
  });

  it('slides along the crystal like the one that the rules move', () => {
    const walker = new Walker(fps);
    walker.walk({ dx: -1, dy: 0 }, 1300);
    walker.walk({ dx: -1, dy: -1 }, 2500);
    const { ghost } = walker.path;
    expect(Math.hypot(ghost.x - walker.hero.x, ghost.y - walker.hero.y)).toBeLessThan(25);
    for (const axis of ['x', 'y'] as const) {
      for (const speed of speeds(walker.drawn, axis, fps)) expect(Math.abs(speed)).toBeLessThan(330);
    }
  });
});

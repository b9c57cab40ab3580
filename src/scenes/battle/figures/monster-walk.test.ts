import { expect, it } from 'vitest';
import { buildGait } from '../../../ombrel/skeleton/gait.ts';
import { MonsterWalk } from './monster-walk.ts';

const speed = 10;
/** The body rests in the first half of its stride and moves in the second. */
const gait = buildGait(0.8, [0, 1]);

/** Walks for some seconds and answers, for each stride, how far the body moved while it should have rested. */
function slips(pace: number, fps: number): number[] {
  const walk = new MonsterWalk(2000, 0, 0);
  const delta = 1000 / fps;
  const found: number[] = [];
  let [owed, tick, x] = [0, 0, 2000];
  let restFrom: number | undefined;
  for (let time = 0; time < 12000; time += delta) {
    owed += delta;
    while (owed >= 100) {
      owed -= 100;
      tick += 1;
      x -= speed * pace;
    }
    walk.sample(x, tick, speed);
    walk.stride(walk.advance(owed / 100, time), speed, gait, delta);
    const rests = walk.phase > 0.2 && walk.phase < 0.5;
    if (rests) restFrom ??= walk.bodyX;
    else if (restFrom !== undefined) {
      found.push(Math.abs(walk.bodyX - restFrom));
      restFrom = undefined;
    }
  }
  // The pace is only known after a few steps.
  return found.slice(4);
}

it.each([
  { pace: 1, fps: 60 },
  { pace: 1, fps: 30 },
  { pace: 0.4, fps: 60 },
  { pace: 1.8, fps: 144 },
])('the body rests while its feet are planted, at $pace of its pace and $fps frames', ({ pace, fps }) => {
  const found = slips(pace, fps);
  expect(found.length).toBeGreaterThan(2);
  const stride = speed * 8 * Math.sqrt(pace);
  for (const slip of found) expect(slip).toBeLessThan(0.12 * stride);
});

it('stands after a moment without a step and takes shorter steps when it is slowed', () => {
  const walk = new MonsterWalk(500, 0, 0);
  for (let tick = 1; tick <= 30; tick++) {
    walk.sample(500 - 4 * tick, tick, speed);
    walk.advance(1, 100 * tick);
  }
  expect(walk.isStanding(3100)).toBe(false);
  expect(walk.isStanding(3250)).toBe(true);
  expect(walk.reach).toBeCloseTo(Math.sqrt(0.4), 1);
});

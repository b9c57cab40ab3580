/*
 * Checks gait curves baked from a posed skeleton and built from bare frame weights, reading both
 * through gaitAt.
 */
import { describe, expect, it } from 'vitest';
import { walkerJson } from './fixture.ts';
import { bakeBonePath, buildGait, gaitAt, GAIT_STEPS } from './gait.ts';
import { readSkeletonJson } from './skeleton-json.ts';

const walker = readSkeletonJson(walkerJson);

describe('gaits', () => {
  it('advance with the body and end where the next cycle begins', () => {
    const gait = bakeBonePath(walker, 'walk')!;
    expect(gait.duration).toBe(1);
    expect([gaitAt(gait, 0), gaitAt(gait, 1)]).toEqual([0, 1]);
    // With the first entry sliced off, the same index points at the entry before, which gives the
    // share of each single step.
    const steps = [...gait.curve].slice(1).map((share, at) => share - gait.curve[at]!);
    expect(Math.min(...steps)).toBeGreaterThan(0);
    // An even gait would give every step 1/48; one above twice that shows that the curve follows
    // the motion.
    expect(Math.max(...steps)).toBeGreaterThan(2 / GAIT_STEPS);
  });

  it('are even when nothing moves, and missing when there is nothing to measure', () => {
    const still = readSkeletonJson({
      bones: [{ name: 'Shadow' }, { name: 'leg' }],
      animations: { rest: { bones: { leg: { rotate: [{}, { time: 2 }] } } }, none: {} },
    });
    expect(gaitAt(bakeBonePath(still, 'rest')!, 0.3)).toBeCloseTo(0.3);
    expect(bakeBonePath(still, 'none')).toBeNull();
    // Only the Shadow bone remains, and the skip pattern matches it in either case.
    still.bones.pop();
    expect(bakeBonePath(still, 'rest')).toBeNull();
  });

  it('spread the weight of each frame over its time', () => {
    const gait = buildGait(1, [0, 1]);
    const ease = 0.12;
    // The empty first half gains only the ease, 0.12 / 2 = 0.06, out of a total of 1.12, which is
    // about 0.054.
    expect(gaitAt(gait, 0.5)).toBeCloseTo(ease / 2 / (1 + ease));
    expect(gaitAt(buildGait(1, []), 0.7)).toBeCloseTo(0.7);
  });
});

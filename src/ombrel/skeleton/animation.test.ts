/*
 * Checks playback by posing a small skeleton and comparing numbers that can be worked out by hand.
 * Each test gets a fresh skeleton and state, sets animations, moves the time on and then poses.
 * The expected values cover fading, queueing, looping and stepped keys, and a separate walker
 * fixture covers mesh offsets and draw order. The easing curve is tested by itself at the end.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { AnimationState, bezierAt } from './animation.ts';
import { walkerJson } from './fixture.ts';
import type { AnimationJson } from './json-layout.ts';
import { readSkeletonJson } from './skeleton-json.ts';
import { Skeleton } from './skeleton.ts';

/**
 * Both keys have the same angle, so the arm stands still at any time and a test sees the fade
 * alone. The second key serves to set the duration.
 */
const turnTo = (angle: number, seconds = 1): AnimationJson => ({
  bones: { arm: { rotate: [{ angle }, { time: seconds, angle }] } },
});

const data = readSkeletonJson({
  bones: [
    { name: 'root' },
    { name: 'arm', parent: 'root', rotation: 10 },
    { name: 'leg', parent: 'root', x: 5 },
  ],
  slots: [{ name: 'hand', bone: 'arm', attachment: 'open' }],
  animations: {
    low: turnTo(20),
    high: {
      ...turnTo(100, 2),
      slots: { hand: { attachment: [{ name: 'fist' }] } },
    },
    step: { bones: { leg: { translate: [{ x: 10 }, { time: 1, x: 10 }] } } },
    late: {
      bones: {
        arm: {
          rotate: [
            { time: 0.5, angle: 90, curve: 'stepped' },
            { time: 1, angle: 0 },
          ],
        },
      },
    },
  },
});

let skeleton: Skeleton;
let state: AnimationState;

/**
 * Resets before applying, as a frame would, so that nothing from an earlier pose leaks into the
 * result.
 */
function pose(): { arm: number; leg: number; hand: string | null } {
  skeleton.resetToRest();
  state.apply(skeleton);
  const [, arm, leg] = skeleton.bones;
  return { arm: arm!.rotation, leg: leg!.x, hand: skeleton.slots[0]!.attachmentName };
}

beforeEach(() => {
  skeleton = new Skeleton(data);
  state = new AnimationState(data);
});

describe('AnimationState', () => {
  it('fades from one animation to the next and lets go of the old one', () => {
    state.setMix('low', 'high', 0.1);
    state.setAnimation(0, 'low', true);
    state.update(0.3);
    const high = state.setAnimation(0, 'high', true)!;
    // The fade has just begun at 0, so the arm still has its 10 degrees of rest plus the 20 of
    // `low`.
    expect(pose()).toMatchObject({ arm: 30, hand: 'open' });
    state.update(0.04);
    // After 0.04 of 0.1 s the fade is at 0.4, which gives 30 + (110 - 30) * 0.4 = 62. The hand
    // changes at a half, so it is still open.
    expect(pose().arm).toBeCloseTo(30 + 80 * 0.4);
    expect(pose().hand).toBe('open');
    state.update(0.02);
    expect(pose().hand).toBe('fist');
    state.update(0.05);
    expect(pose().arm).toBeCloseTo(110);
    // The old animation stays for the update that completes the fade and is dropped by the one
    // after.
    state.update(0.01);
    expect(high.blendFrom).toBeNull();
  });

  it('brings bones back that only the old animation moved', () => {
    state.defaultBlend = 0.1;
    state.setAnimation(0, 'step', true);
    state.setAnimation(0, 'low', true);
    state.update(0.05);
    // The leg rests at 5 and `step` adds 10. `low` does not key it, so half the fade brings it
    // from 15 to 10.
    expect(pose().leg).toBeCloseTo(10);
    state.update(0.05);
    expect(pose().leg).toBeCloseTo(5);
  });

  it.each([
    [0, 0.25],
    [0.5, 0],
  ])('hands over to a queued animation with a delay of %d s', (delay, time) => {
    state.setAnimation(0, 'low', false);
    const next = state.addAnimation(0, 'high', true, delay);
    // `low` lasts 1 s, so 0.25 s carry over. A delay of 0.5 s would make that negative, and the
    // time starts at 0 instead.
    state.update(1.25);
    expect(state.getCurrent(0)).toBe(next);
    expect(next?.trackTime).toBe(time);
  });

  it('never leaves a loop by itself, and holds the end of a single animation', () => {
    const loop = state.setAnimation(0, 'high', true)!;
    state.addAnimation(0, 'low', true);
    state.update(5);
    expect(state.getCurrent(0)).toBe(loop);
    // 5 s in a loop of 2 s is 1 s into the third round.
    expect(loop.animationTime).toBe(1);
    const once = state.setAnimation(0, 'low', false)!;
    state.update(5);
    expect([once.isComplete, once.animationTime]).toEqual([true, 1]);
  });

  it('keeps playing when asked for an animation that does not exist', () => {
    const low = state.setAnimation(0, 'low', true);
    expect(state.setAnimation(0, 'nothing', true)).toBeNull();
    expect(state.getCurrent(0)).toBe(low);
  });

  it('shows the setup pose before the first key and holds a stepped one', () => {
    const late = state.setAnimation(0, 'late', true)!;
    // The first key is at 0.5 s. Until then the arm has its 10 degrees of rest, afterwards 10 +
    // 90, without easing towards the key at 1 s.
    for (const [time, angle] of [
      [0.4, 10],
      [0.5, 100],
      [0.99, 100],
    ] as const) {
      late.trackTime = time;
      expect(pose().arm).toBe(angle);
    }
  });

  it('deforms a mesh as far as its list goes', () => {
    const walker = readSkeletonJson(walkerJson);
    const figure = new Skeleton(walker);
    const walk = new AnimationState(walker);
    walk.setAnimation(0, 'walk', true)!.trackTime = 0.5;
    figure.resetToRest();
    walk.apply(figure);
    const offsets = [...figure.findSlot('tail')!.vertexOffsets!];
    expect(offsets).toHaveLength(16);
    // The values of the key land at its offset, and the places on either side remain 0.
    expect(offsets.slice(3, 7)).toEqual([0, 5, -5, 0]);
    expect(figure.renderOrder.map((slot) => slot.data.name)).toEqual([
      'shadow',
      'tail',
      'body',
      'head',
      'leg',
      'hat',
    ]);
  });
});

describe('bezierAt', () => {
  // The first curve is the straight line. The last one has control points below 0 and above 1, so
  // its height may leave that range while x does not.
  it.each([
    [[0, 0, 1, 1], 0.3, 0.3],
    [[0.25, 0.1, 0.25, 1], 0.5, 0.8024],
    [[0.42, 0, 0.58, 1], 0.5, 0.5],
    [[1, 0, 0, 1], 0.5, 0.5],
    [[0.5, -0.5, 0.5, 1.5], 0.1, -0.0708],
  ])('%o at %d', ([cx1, cy1, cx2, cy2], x, y) => {
    expect(bezierAt(cx1!, cy1!, cx2!, cy2!, x)).toBeCloseTo(y, 3);
  });
});

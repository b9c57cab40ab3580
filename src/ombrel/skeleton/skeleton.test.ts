/*
 * Builds skeletons from JSON literals or the walker figure, solves them and compares the resulting
 * bones with values worked out by hand. Draw order and fixed slot values are tested without
 * looking at bone positions. The expected numbers assume y growing upwards and angles in degrees.
 */
import { describe, expect, it } from 'vitest';
import { walkerJson } from './fixture.ts';
import type { BoneJson, SkeletonJson } from './json-layout.ts';
import { readSkeletonJson } from './skeleton-json.ts';
import { applyDrawOrder, Skeleton } from './skeleton.ts';

function solved(json: SkeletonJson): Skeleton {
  const skeleton = new Skeleton(readSkeletonJson(json));
  skeleton.solve();
  return skeleton;
}

function direction(skeleton: Skeleton, name: string): number {
  const bone = skeleton.findBone(name)!;
  // a and c are where the bone's own x axis points in the world, with scale and mirroring
  // included, so this can differ from its rotation.
  return (Math.atan2(bone.c, bone.a) * 180) / Math.PI;
}

describe('bones', () => {
  // The numbers are a, b, c, d. With the parent turned by 90 and scaled by 3 and 2, the child's x
  // axis becomes (0, 3) and its y axis (-2, 0) in normal mode.
  it.each([
    ['normal', [0, -2, 3, 0]],
    ['onlyTranslation', [1, 0, 0, 1]],
    ['noRotationOrReflection', [3, 0, 0, 2]],
    ['noScale', [0, -1, 1, 0]],
  ])('take their parent as %s says', (transform, matrix) => {
    const skeleton = solved({
      bones: [
        { name: 'parent', rotation: 90, scaleX: 3, scaleY: 2 },
        { name: 'child', parent: 'parent', x: 10, transform },
      ],
    });
    const child = skeleton.findBone('child')!;
    [child.a, child.b, child.c, child.d].forEach((value, at) => expect(value).toBeCloseTo(matrix[at]!));
    // The mode changes only the axes. The place goes through the whole parent each time: 10 along
    // x, times 3, turned by 90, is (0, 30).
    expect(child.worldX).toBeCloseTo(0);
    expect(child.worldY).toBeCloseTo(30);
  });
});

describe('constraints', () => {
  // The goal lies about 67 from the root. The limb's parts are 50 and 40 long and reach from 10 to
  // 90, so the tip can meet it.
  const limb = (child: Partial<BoneJson>, parent: Partial<BoneJson> = {}): SkeletonJson => ({
    bones: [
      { name: 'root' },
      { name: 'upper', parent: 'root', ...parent },
      { name: 'lower', parent: 'upper', x: 50, length: 40, ...child },
      { name: 'goal', parent: 'root', x: 30, y: 60 },
    ],
    ik: [{ name: 'reach', bones: ['upper', 'lower'], target: 'goal' }],
  });

  it.each([true, false])(
    'bends a limb so that its tip meets the goal (bend positive: %s)',
    (bendPositive) => {
      const json = limb({});
      json.ik![0]!.bendPositive = bendPositive;
      const skeleton = solved(json);
      const lower = skeleton.findBone('lower')!;
      expect(lower.localToWorld(40, 0).x).toBeCloseTo(30);
      expect(lower.localToWorld(40, 0).y).toBeCloseTo(60);
      expect(Math.sign(lower.rotation)).toBe(bendPositive ? 1 : -1);
    },
  );

  it('points the upper bone alone when the lower has no length', () => {
    const skeleton = solved(limb({ length: 0 }));
    expect(direction(skeleton, 'upper')).toBeCloseTo((Math.atan2(60, 30) * 180) / Math.PI);
    expect(skeleton.findBone('lower')!.rotation).toBe(0);
  });

  it('turns the back of a mirrored bone to the goal', () => {
    const json = limb({}, { scaleX: -1 });
    json.ik![0]!.bones = ['upper'];
    // The mirrored x axis itself has to point at the goal, which is why the matrix is measured and
    // not the rotation.
    expect(direction(solved(json), 'upper')).toBeCloseTo((Math.atan2(60, 30) * 180) / Math.PI);
  });

  it('follows another bone after what comes earlier in order', () => {
    const skeleton = solved(walkerJson);
    // The hat is placed from the head, so the IK constraint has to be solved before the transform
    // constraint.
    expect(skeleton.constraints.map((state) => state.kind)).toEqual(['ik', 'transform']);
    const [head, hat] = [skeleton.findBone('head')!, skeleton.findBone('hat')!];
    expect(hat.worldX).toBeCloseTo(head.localToWorld(0, 40).x);
    expect(hat.worldY).toBeCloseTo(head.localToWorld(0, 40).y);
  });
});

describe('draw order', () => {
  const skeleton = new Skeleton(
    readSkeletonJson({
      bones: [{ name: 'root' }],
      slots: ['0', '1', '2', '3'].map((name) => ({ name, bone: 'root' })),
    }),
  );

  // Each pair is a slot and how far it moves; slots not named fill the free places in their old
  // order. Moving 0 and 2 by one puts them at 1 and 3, which leaves 1 and 3 the places 0 and 2. A
  // place beyond the end, slots out of rising order or two slots for one place give the rest
  // order.
  it.each([
    [[[2, -2]], '2013'],
    [[[0, 3]], '1230'],
    [
      [
        [0, 1],
        [2, 1],
      ],
      '1032',
    ],
    [[[2, 2]], '0123'],
    [
      [
        [2, -1],
        [1, 1],
      ],
      '0123',
    ],
    [
      [
        [0, 1],
        [1, 0],
      ],
      '0123',
    ],
    [[], '0123'],
  ])('moves slots by %o', (moves, expected) => {
    const offsets = (moves as [number, number][]).map(([slot, offset]) => ({ slot, offset }));
    // The cases share one skeleton, so each also shows that moves start from the rest order and
    // not from the last result.
    applyDrawOrder(skeleton, { t: 0, offsets });
    expect(skeleton.renderOrder.map((slot) => slot.data.name).join('')).toBe(expected);
  });
});

describe('slots', () => {
  it('keep what the figure has fixed', () => {
    const skeleton = solved(walkerJson);
    const shadow = skeleton.findSlot('shadow')!;
    shadow.color.a = 0;
    skeleton.setAttachment('hat', null);
    skeleton.resetToRest();
    // The reset alone brings the slot's own alpha back; the fixed value returns only with
    // applyOverrides, which therefore has to come after it.
    expect(shadow.a).toBeGreaterThan(0);
    skeleton.applyOverrides();
    expect(shadow.a).toBe(0);
    expect(skeleton.findSlot('hat')!.attachmentName).toBeNull();
  });
});

// How trees move: the roots are in a hurry, the rest of him would rather not.
import { keys, step, sum, wave, type Clip, type Pose, type Rig } from '../../skeleton/motion.ts';

/**
 * x, then y. The order matters, because the rig spreads a pair straight into the two slots behind
 * a bone's parent.
 */
type P = readonly [number, number];
export interface TreantBuild {
  /** Height of the brow and of the crown's foot. */
  face: number;
  /**
   * Sets the pivot height of top and crown-front; crown-back pivots 10 higher.
   */
  crown: number;
  /**
   * Height of the swinging tips of both crown halves, so it should lie above crown: the distance
   * between them is the length that swings.
   */
  top: number;
  /**
   * Just the x of each root. The heights are the same for all four: 170 at the upper bone and 24
   * at the lower.
   */
  roots: Record<'root-back' | 'root-far' | 'root-front' | 'root-near', number>;
  /** Shoulder, elbow, wrist. */
  far: readonly [P, P, P];
  near: readonly [P, P, P];
  mouth: P;
  speed: number;
  cycle: number;
  /** How the striking arm is held back and how far it comes down. */
  strike?: { up: number; down: number };
  bones?: Rig['bones'];
  loose?: Rig['loose'];
  /**
   * Spread last into the felled pose. It replaces a bone's entry whole, so an override for far
   * must repeat its rot if that should stay.
   */
  fallen?: Pose;
}

/**
 * The rig and the walk both go through this list. A new name also needs an x in roots and a
 * landing time in lands; as const lets the compiler check both.
 */
const ROOTS = ['root-back', 'root-far', 'root-front', 'root-near'] as const;

/**
 * Trunk, face, crown and arms form one chain under whole, and the roots hang directly on whole. So
 * bending the trunk leaves the roots planted, while turning whole topples everything but the
 * shadow. Its pivot lies at x -170, in front of the middle, so the tree tips over its front edge.
 * Both bones of a root are siblings: moving the lower one doesn't pull the upper one along.
 */
export function treantRig(b: TreantBuild): Rig {
  return {
    bones: {
      shadow: ['root', 0, 0],
      whole: ['root', -170, 8],
      trunk: ['whole', 0, 100],
      mid: ['trunk', 0, b.face],
      top: ['mid', 0, b.crown],
      'crown-back': ['top', 20, b.crown + 10],
      'crown-front': ['top', 0, b.crown],
      jaw: ['mid', ...b.mouth],
      eyes: ['mid', -60, b.face],
      brow: ['mid', -50, b.face + 50],
      far: ['mid', ...b.far[0]],
      far1: ['far', ...b.far[1]],
      far2: ['far1', ...b.far[2]],
      near: ['mid', ...b.near[0]],
      near1: ['near', ...b.near[1]],
      near2: ['near1', ...b.near[2]],
      ...Object.fromEntries(
        ROOTS.flatMap((name) => [
          [`${name}-top`, ['whole', b.roots[name], 170]],
          [name, ['whole', b.roots[name], 24]],
        ]),
      ),
      ...b.bones,
    },
    loose: {
      'crown-front': { tip: [0, b.top], beat: 2.4, calm: 0.24, limit: 9 },
      'crown-back': { tip: [20, b.top], beat: 2, calm: 0.22, limit: 11 },
      far2: { tip: [b.far[2][0] - 90, b.far[2][1] + 60], beat: 3.4, calm: 0.4, limit: 20 },
      near2: { tip: [b.near[2][0] - 20, b.near[2][1] - 80], beat: 3.2, calm: 0.4, limit: 20 },
      ...b.loose,
    },
  };
}

export function treantClips(b: TreantBuild): Record<string, Clip> {
  // Distance the road passes in one cycle. The clip and each step call share it, which keeps a
  // standing root fixed to the road.
  const T = b.cycle,
    stride = b.speed * T;
  // Degrees at the shoulder: negative lifts the striking arm back, positive brings it down. The
  // forearm takes a share of the same angle, with the defaults -48 * 0.4 = -19.2 at the top and 74
  // * 0.3 = 22.2 at the blow.
  const { up, down } = b.strike ?? { up: -48, down: 74 };
  const lids = (...list: [number, string][]) => ({
    eyes: list.map(([t, mood]) => [t, `eyes${mood}`] as [number, string]),
  });
  // Front and far are half a cycle apart, and so are back and near. Read as shares of the cycle,
  // with stands at 0.56, at least two roots are down at each moment: at 0.3 front and back, at 0.8
  // far and near.
  const lands = { 'root-front': 0, 'root-back': 0.22, 'root-far': 0.5, 'root-near': 0.72 };
  const walk: Clip = {
    length: T,
    loop: true,
    stride,
    pose: (t, gone) => {
      // Filled root by root in the loop and then spread into the result, where the body bones have
      // names of their own and overwrite none of it.
      const pose: Pose = {};
      for (const name of ROOTS) {
        const foot = step(t, { length: T, stride }, gone, {
          lands: lands[name],
          stands: 0.56,
          lift: 44,
          toe: 16,
        });
        pose[name] = foot;
        // The upper bone takes half the way, so the root bends instead of sliding as a block: a
        // foot at x -40, y 44 puts its top at -20, 22. The turn of the toe is not passed on.
        pose[`${name}-top`] = { x: (foot.x ?? 0) * 0.5, y: (foot.y ?? 0) * 0.5 };
      }
      // Jolt runs at twice the rate of roll: the trunk bobs twice while it rocks once to each
      // side.
      const jolt = wave(t, T, 0.1, 2),
        roll = wave(t, T, 0.05);
      // With roll between -1 and 1 the trunk turns from -8.4 to -1.6, so it keeps leaning the same
      // way. The arms swing against each other: at roll 1 far stands at 22 and near at 1.
      return {
        ...pose,
        trunk: { y: jolt * 9 + 4, rot: -5 + roll * 3.4 },
        mid: { rot: -1 + roll * 1.5 },
        brow: { y: -6, rot: roll * 2 },
        jaw: { sy: 0.82 + jolt * 0.06 },
        far: { rot: 14 + roll * 8 },
        near: { rot: 10 - roll * 9 },
        near1: { rot: 6 },
      };
    },
  };
  // Must stay longer than the last timed event below, the drumming that ends at 3.1.
  const L = 4;
  const idle: Clip = {
    length: L,
    loop: true,
    pose: (t) => {
      const breath = wave(t, L, 0, 2),
        creak = wave(t, L, 0.1);
      // Fingers tapping. The 0.8 seconds hold 19.2 radians, about three turns, and the cut at zero
      // keeps just the upward halves: three taps of up to 12 degrees. Subtracting 2.3 makes the
      // first one start from 0.
      const drum = t > 2.3 && t < 3.1 ? Math.max(0, Math.sin((t - 2.3) * 24)) * 12 : 0;
      // The trunk thins a little as it grows taller. Drumming turns near2 alone, so the upper arm
      // lies still meanwhile.
      return {
        trunk: { rot: creak * 1.4, sx: 1 - breath * 0.006, sy: 1 + breath * 0.01 },
        mid: { rot: creak * 1.2 },
        jaw: { sy: 0.94 + breath * 0.06, y: -breath * 2 },
        brow: { y: breath * 3, rot: creak * 1.5 },
        far: { rot: creak * 5 + breath * 2 },
        near: { rot: -creak * 3 },
        near2: { rot: -drum },
        'crown-front': { sy: 1 + breath * 0.014 },
      };
    },
    swaps: lids([0, ''], [1.7, '-shut'], [1.9, '']),
  };
  // The front root lifts by 24 while he leans back, then stands at x -44 in both keys around the
  // blow; equal values there keep it from sliding under his weight. The eyes shut at 0.33, on the
  // very key where the arm arrives. First and last pose are empty, so the clip joins idle.
  const slam: Clip = {
    length: 0.95,
    pose: keys(
      [0, {}],
      // leans back, takes his time
      [
        0.22,
        {
          trunk: { rot: -9, y: -6 },
          mid: { rot: -5 },
          far: { rot: up, sx: 1.05, sy: 1.05 },
          far1: { rot: up * 0.4 },
          near: { rot: 22 },
          brow: { y: 12, rot: -4 },
          jaw: { sy: 0.7 },
          'root-front': { x: -20, y: 24, rot: -10 },
        },
        'out',
      ],
      // and then it all comes down
      [
        0.33,
        {
          trunk: { rot: 11, x: -34 },
          mid: { rot: 9 },
          far: { rot: down, sx: 1.16, sy: 1.16 },
          far1: { rot: down * 0.3 },
          near: { rot: 46 },
          near1: { rot: 14 },
          brow: { y: -14 },
          jaw: { sy: 1.24 },
          'root-front': { x: -44 },
          'root-far': { x: -24 },
        },
        'in',
      ],
      [
        0.41,
        {
          trunk: { rot: 8, x: -34, y: -8, sy: 0.96 },
          mid: { rot: 6 },
          far: { rot: down * 0.86, sx: 1.1, sy: 1.1 },
          far1: { rot: down * 0.1 },
          near: { rot: 26 },
          brow: { y: -12 },
          jaw: { sy: 1.1 },
          'root-front': { x: -44 },
          'root-far': { x: -24 },
        },
        'out',
      ],
      [
        0.58,
        {
          trunk: { rot: 6, x: -26 },
          mid: { rot: 3 },
          far: { rot: down * 0.8 },
          near: { rot: 10 },
          'root-front': { x: -40 },
          'root-far': { x: -20 },
        },
      ],
      [0.8, { trunk: { rot: -2 }, mid: { rot: -1 }, far: { rot: -8 }, 'root-front': { x: -10, y: 10 } }],
      [0.95, {}],
    ),
    swaps: lids([0, ''], [0.33, '-shut'], [0.46, '']),
  };
  // Shared by the buff and the high cast, which differ in timing alone. Key times must rise, so
  // hold has to be above 0.36 and below length. The release lies halfway between them: for 1.15
  // and 0.78 at 0.965.
  const roar = (length: number, hold: number): Clip => ({
    length,
    pose: (t) => {
      // Roughly 11 shakes a second, from just before the arms are up until hold ends; otherwise 0,
      // so wind-up and release stay smooth.
      const shake = t > 0.34 && t < hold ? Math.sin(t * 70) : 0;
      // The shake is laid over the keyed pose. Both crown halves turn opposite ways and further
      // than the trunk, which makes the leaves rustle rather than the whole tree tilt.
      return sum(
        keys(
          [0, {}],
          [
            0.18,
            {
              trunk: { sy: 0.93, sx: 1.04, rot: 3 },
              brow: { y: -14 },
              jaw: { sy: 0.6 },
              far: { rot: 26 },
              near: { rot: -12 },
            },
            'out',
          ],
          [
            0.36,
            {
              trunk: { sy: 1.06, sx: 0.97, rot: -5 },
              mid: { rot: -4 },
              brow: { y: 18 },
              jaw: { sy: 1.34, sx: 1.05 },
              far: { rot: -34 },
              near: { rot: 96 },
              near1: { rot: 46 },
            },
            'over',
          ],
          [
            hold,
            {
              trunk: { sy: 1.05, sx: 0.98, rot: -5 },
              mid: { rot: -5 },
              brow: { y: 16 },
              jaw: { sy: 1.3, sx: 1.05 },
              far: { rot: -38 },
              near: { rot: 102 },
              near1: { rot: 50 },
            },
          ],
          [(hold + length) / 2, { trunk: { sy: 0.97, rot: 2 }, far: { rot: 6 }, near: { rot: 6 } }],
          [length, {}],
        )(t),
        {
          trunk: { rot: shake * 0.7 },
          'crown-front': { rot: shake * 2.4 },
          'crown-back': { rot: -shake * 2 },
        },
      );
    },
    swaps: lids([0, '-shut'], [0.26, '']),
  });
  // timber
  const felled = (rot: number): Pose => ({
    whole: { rot, y: 34, x: 150 },
    trunk: { rot: -2 },
    far: { rot: -64 },
    far1: { rot: -20 },
    near: { rot: 44 },
    near1: { rot: 30 },
    brow: { y: 10, rot: 5 },
    jaw: { sy: 0.6 },
    'root-front': { y: 20, rot: -20 },
    'root-far': { y: -10, rot: 24 },
    'root-near': { rot: -14, y: 14 },
    shadow: { x: -170, sx: 1.3 },
    ...b.fallen,
  });
  // In hit-die the tree falls to 85 degrees, springs back to 79 and settles at 86. The last two
  // keys are the same pose, so it lies still from 0.52 to the end and does not return to rest as
  // the other clips do.
  return {
    'action/idle/normal': idle,
    'action/move-forward': walk,
    'attack/melee/normal-attack': slam,
    'defense/hit-by-normal': {
      length: 0.44,
      pose: keys(
        [0, {}],
        [
          0.07,
          {
            trunk: { rot: -7 },
            mid: { rot: -5 },
            brow: { y: -12 },
            jaw: { sy: 1.15 },
            far: { rot: 18 },
            near: { rot: 14 },
          },
          'out',
        ],
        [0.2, { trunk: { rot: 4 }, mid: { rot: 2 }, far: { rot: -6 } }],
        [0.32, { trunk: { rot: -1.5 } }],
        [0.44, {}],
      ),
      swaps: lids([0, '-shut'], [0.26, '']),
    },
    'defense/hit-die': {
      length: 0.95,
      pose: keys(
        [0, {}],
        [
          0.07,
          {
            whole: { rot: -5, y: 18 },
            far: { rot: -30 },
            near: { rot: 30 },
            brow: { y: 18 },
            jaw: { sy: 1.2 },
          },
          'out',
        ],
        [0.34, felled(85), 'in'],
        [0.43, felled(79), 'out'],
        [0.52, felled(86), 'in'],
        [0.95, felled(86)],
      ),
      swaps: lids([0, ''], [0.33, '-shut']),
    },
    'battle/get-buff': roar(1.15, 0.78),
    'attack/ranged/cast-high': roar(1, 0.62),
  };
}

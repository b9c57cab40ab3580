// How monsters on two legs move: weight first, then the arms, and the head last.
import { keys, step, sum, wave, type Clip, type Key, type Pose, type Rig } from '../../skeleton/motion.ts';

/**
 * x, then y, spread in that order into the bones of the rig.
 */
type P = readonly [number, number];
/**
 * Give the same build to uprightRig and uprightClips. The optional numbers have their fallbacks in
 * the clips, not here, and a 0 counts as given.
 */
export interface UprightBuild {
  hips: P;
  chest: P;
  head: P;
  jaw: P;
  /** Shoulder, elbow, hand and the hand's end. */
  near: readonly [P, P, P, P];
  /**
   * The third point serves twice: as the place of the hand bone and as the tip on which the
   * forearm swings.
   */
  far: readonly [P, P, P, P];
  /** Hip, knee and ankle. */
  legs: readonly [near: readonly [P, P, P], far: readonly [P, P, P]];
  speed: number;
  cycle: number;
  /**
   * Share of the cycle a foot stays down, 0.52 when left out. Above 0.5 the two feet overlap for a
   * moment at each change; below it the figure leaves the ground, as in a run.
   */
  stands?: number;
  lift?: number;
  /** Leaning forward at a walk, rolling from side to side, swinging the arms: in degrees. */
  lean?: number;
  roll?: number;
  swing?: number;
  bounce?: number;
  /** How far the elbows bend in a step and before a blow, in degrees. */
  elbow?: number;
  /** How the near arm is held while nothing happens. */
  carry?: Pose;
  /** The striking arm drawn back and struck through, in degrees at the shoulder; how much it reaches. */
  strike: { arm?: 'near' | 'far'; back: number; through: number; reach?: number; x?: number; y?: number };
  /**
   * Name of the swap slot and also the stem of its pictures: for 'eyes' and '-shut' the track asks
   * for 'eyes-shut'.
   */
  eyes: string;
  /** From the hips to the back: how high it lies when it has fallen on it. */
  thick?: number;
  bones?: Rig['bones'];
  loose?: Rig['loose'];
  /**
   * Laid over the lying pose bone by bone. An entry replaces the whole bone, so one for hips must
   * bring its own x, y and rot.
   */
  fallen?: Pose;
  /** How the arms go up when it roars, in degrees. */
  shout?: { near: number; far: number };
  /** It lies still soon after the fall and stays so. */
  stays?: boolean;
}

/**
 * Arms are chains of bones under chest, while the legs go into a separate list with hip, knee and
 * foot on hips. The clips therefore pose 'leg-near' and 'leg-far' as single units. The leg tops
 * are ordinary bones at the same hip points and move with the hips.
 */
export function uprightRig(b: UprightBuild): Rig {
  // Builds shoulder, elbow and hand so that each hangs on the one before: near, near1, near2. The
  // results are cast on use, so the compiler won't notice a wrong order of parent, x and y here.
  const arm = (name: 'near' | 'far') => ({
    [name]: ['chest', ...b[name][0]],
    [`${name}1`]: [name, ...b[name][1]],
    [`${name}2`]: [`${name}1`, ...b[name][2]],
  });
  return {
    bones: {
      shadow: ['root', 0, 0],
      hips: ['root', ...b.hips],
      chest: ['hips', ...b.chest],
      head: ['chest', ...b.head],
      jaw: ['head', ...b.jaw],
      ...(arm('near') as unknown as Rig['bones']),
      ...(arm('far') as unknown as Rig['bones']),
      'leg-near-top': ['hips', ...b.legs[0][0]],
      'leg-far-top': ['hips', ...b.legs[1][0]],
      ...b.bones,
    },
    loose: {
      near1: { tip: b.near[2], beat: 4, calm: 0.5, limit: 18 },
      far1: { tip: b.far[2], beat: 4, calm: 0.5, limit: 18 },
      ...b.loose,
    },
    legs: {
      'leg-near': { on: 'hips', hip: b.legs[0][0], knee: b.legs[0][1], foot: b.legs[0][2] },
      'leg-far': { on: 'hips', hip: b.legs[1][0], knee: b.legs[1][1], foot: b.legs[1][2] },
    },
  };
}

export function uprightClips(b: UprightBuild): Record<string, Clip> {
  // A speed of 300 and a cycle of 0.8 give a stride of 240. Speed and cycle must fit the legs,
  // since a longer cycle means a wider step.
  const T = b.cycle,
    stride = b.speed * T,
    stands = b.stands ?? 0.52;
  // The opposite signs throw the arms apart. A build that sets shout must give both angles, as the
  // pair is replaced as one.
  const shout = b.shout ?? { near: 100, far: -88 };
  const { lean = 4, roll = 5, swing = 22, bounce = 12, lift = 54, elbow = 0, carry = {} } = b;
  // Reach scales the striking arm in both directions at the moment of the blow, and x and y shift
  // it there. Back and through have no fallback, because their signs depend on how the arm is
  // drawn.
  const { back, through, arm = 'near', reach = 1.16, x = 0, y = 0 } = b.strike;
  // The free arm. Since it differs from arm, the computed bone names in the blow can't overwrite
  // each other.
  const other = arm === 'near' ? 'far' : 'near';
  const lids = (...list: [number, string][]) => ({
    [b.eyes]: list.map(([t, mood]) => [t, `${b.eyes}${mood}`] as [number, string]),
  });
  // Lays the carried arm under a pose that depends on time alone. An empty key in these clips thus
  // means the carried stance, not the bare rig, and clips can follow one another without the arm
  // dropping. The walk needs gone as well and adds carry itself.
  const held = (pose: (t: number) => Pose) => (t: number) => sum(carry, pose(t));
  const walk: Clip = {
    length: T,
    loop: true,
    stride,
    pose: (t, gone) => {
      // Arm swing and sideways roll run once per cycle, the beat twice, once for each foot.
      const a = wave(t, T, 0.25),
        side = wave(t, T, 0.03),
        beat = wave(t, T, 0.14, 2);
      // Both feet share everything but their landing time, half a cycle apart, so they alternate
      // evenly.
      const foot = (lands: number) => step(t, { length: T, stride }, gone, { lands, stands, lift, toe: 28 });
      // Hips and chest add up to the full lean, 1.6 + 2.4 = 4 degrees, and the head takes 2.8 back
      // to keep looking ahead. The roll cancels in the same way: 0.6 - 0.9 + 0.5 leaves 0.2 of it
      // at the head. Subtracting 1 at the elbows keeps them bending one way: with elbow 30, from 0
      // to -24.
      return sum(carry, {
        'leg-near': foot(0),
        'leg-far': foot(0.5),
        hips: { y: -beat * bounce - bounce * 0.6, rot: lean * 0.4 + side * roll * 0.6 },
        chest: { rot: lean * 0.6 - side * roll * 0.9, y: -beat * 3 },
        head: { rot: -lean * 0.7 + side * roll * 0.5, y: beat * 4 },
        near: { rot: a * swing },
        far: { rot: -a * swing },
        near1: { rot: (wave(t, T, 0.15) - 1) * elbow * 0.4 },
        far1: { rot: (-wave(t, T, 0.15) - 1) * elbow * 0.4 },
        jaw: { rot: 2 + beat * 2 },
      });
    },
  };
  // The blink ends at 1.82 seconds, so a shorter loop must still reach past that.
  const L = 2.8;
  const idle: Clip = {
    length: L,
    loop: true,
    pose: held((t) => {
      // Late follows breath with a small shift, so head and arms move after the chest.
      const breath = wave(t, L, 0, 2),
        late = wave(t, L, -0.1, 2),
        side = wave(t, L, 0.1);
      // With breath between -1 and 1 the hips stay 1 to 7 below rest, so he never stands fully
      // stretched. The jaw opens in one half of the breath and stays closed in the other.
      return {
        hips: { y: breath * 3 - 4, x: side * 6, rot: side * 1.2 },
        chest: { rot: -side * 1.6, sx: 1 + breath * 0.01, sy: 1 + breath * 0.014 },
        head: { rot: side * 3 - late * 1.4, y: late * 3 },
        near: { rot: late * 3 },
        far: { rot: -late * 3 },
        jaw: { rot: Math.max(0, breath) * 3 },
      };
    }),
    swaps: lids([0, ''], [1.7, '-shut'], [1.82, '']),
  };
  // The arm and its elbow are named by the build, so one clip serves left and right strikers. With
  // through 60 the shoulder is at 60 on the blow, 56.4 just after and 18 on the way back. The far
  // leg keeps x -120 in both keys around the blow, so the foot stays planted while the weight
  // lands on it.
  const hit: Clip = {
    length: 0.9,
    pose: held(
      keys(
        [0, {}],
        [
          0.2,
          {
            hips: { x: 34, y: -16, rot: -5 },
            chest: { rot: -9 },
            head: { rot: 6 },
            [arm]: { rot: back, sx: 1.04, sy: 1.04 },
            [`${arm}1`]: { rot: back * 0.16 - elbow * 0.6 },
            [other]: { rot: arm === 'near' ? -34 : 26 },
            'leg-far': { x: -30, y: 30, rot: -14 },
          },
          'out',
        ],
        [
          0.31,
          {
            hips: { x: -70, y: -22, rot: 9 },
            chest: { rot: 17 },
            head: { rot: -8 },
            jaw: { rot: 16 },
            [arm]: { rot: through, sx: reach, sy: reach, x, y },
            [`${arm}1`]: { rot: through * 0.1 + elbow * 0.5 },
            [`${other}1`]: { rot: -elbow },
            [other]: { rot: arm === 'near' ? 40 : 60 },
            'leg-far': { x: -120 },
            'leg-near': { rot: 16 },
          },
          'in',
        ],
        [
          0.4,
          {
            hips: { x: -66, y: -34, rot: 8 },
            chest: { rot: 20 },
            head: { rot: -12 },
            jaw: { rot: 10 },
            [arm]: { rot: through * 0.94, sx: reach * 0.95, sy: reach * 0.95, x, y },
            [other]: { rot: arm === 'near' ? 34 : 44 },
            'leg-far': { x: -120 },
            'leg-near': { rot: 16 },
          },
          'out',
        ],
        [
          0.6,
          {
            hips: { x: -40, y: -14, rot: 3 },
            chest: { rot: 6 },
            [arm]: { rot: through * 0.3 },
            'leg-far': { x: -100 },
          },
        ],
        [0.76, { hips: { x: -8, y: 2 }, chest: { rot: -3 }, 'leg-far': { x: -30, y: 24 } }],
        [0.9, {}],
      ),
    ),
    swaps: lids([0, ''], [0.3, '-shut'], [0.42, '']),
  };
  // Used for the buff and the high cast. Hold must lie between 0.36 and length, or the keys are
  // out of order; with 1.1 and 0.76 the release key falls at 0.93.
  const roar = (length: number, hold: number): Clip => ({
    length,
    pose: held((t) => {
      // Zero outside the roar itself, so crouch and release don't tremble. It begins shortly
      // before the arms are fully up.
      const shake = t > 0.34 && t < hold ? Math.sin(t * 70) : 0;
      // The shake goes on top of the keyed angles, double for the arms and half for the chest,
      // with the arms trembling in opposite directions.
      return sum(
        keys(
          [0, {}],
          [
            0.2,
            {
              hips: { y: -44, rot: 5 },
              chest: { rot: 14 },
              head: { rot: 12 },
              near: { rot: 24 },
              far: { rot: 24 },
            },
            'out',
          ],
          [
            0.36,
            {
              hips: { y: 8, rot: -5, x: 10 },
              chest: { rot: -12, sy: 1.04 },
              head: { rot: -16 },
              jaw: { rot: 26 },
              near: { rot: shout.near },
              near1: { rot: shout.near * 0.2 },
              far: { rot: shout.far },
              far1: { rot: shout.far * 0.2 },
            },
            'over',
          ],
          [
            hold,
            {
              hips: { y: 6, rot: -5, x: 12 },
              chest: { rot: -14, sy: 1.05 },
              head: { rot: -19 },
              jaw: { rot: 23 },
              near: { rot: shout.near * 1.06 },
              near1: { rot: shout.near * 0.24 },
              far: { rot: shout.far * 1.06 },
              far1: { rot: shout.far * 0.24 },
            },
          ],
          [
            hold + (length - hold) * 0.5,
            { hips: { y: -18 }, chest: { rot: 5 }, near: { rot: -8 }, far: { rot: 8 } },
          ],
          [length, {}],
        )(t),
        {
          head: { rot: shake },
          chest: { rot: shake * 0.5 },
          near: { rot: shake * 2 },
          far: { rot: -shake * 2 },
        },
      );
    }),
    swaps: lids([0, '-shut'], [0.34, '']),
  });
  // flat on its back, both feet in the air
  const down = (lean: number): Pose => ({
    hips: { x: -30, y: (b.thick ?? 190) - b.hips[1], rot: -62 + lean },
    chest: { rot: -22 },
    head: { rot: -8 },
    jaw: { rot: 12 },
    near: { rot: -24 },
    far: { rot: -50 },
    'leg-near': { x: -220, y: 200, rot: -64 },
    'leg-far': { x: -130, y: 250, rot: -84 },
    shadow: { x: 70, sx: 1.5 },
    ...b.fallen,
  });
  // In hit-die the hips drop by their own height less thick: at 300 and the default 190 they move
  // by -110. The body rebounds by 12 degrees and 16 units at 0.4, then lies down again. With stays
  // the same pose is held to 1.3; otherwise the legs sink until 0.95. The last key must match the
  // length chosen by the same flag, so change both together.
  return {
    'action/idle/normal': idle,
    'action/move-forward': walk,
    'attack/melee/normal-attack': hit,
    'defense/hit-by-normal': {
      length: 0.44,
      pose: held(
        keys(
          [0, {}],
          [
            0.07,
            {
              hips: { x: 36, rot: -6 },
              chest: { rot: -10 },
              head: { rot: -14 },
              jaw: { rot: 16 },
              near: { rot: 30 },
              far: { rot: -36 },
              'leg-far': { y: 34, x: 6, rot: -16 },
            },
            'out',
          ],
          [0.22, { hips: { x: 10, y: -22, rot: 3 }, chest: { rot: 6 }, head: { rot: 6 }, near: { rot: -8 } }],
          [0.44, {}],
        ),
      ),
      swaps: lids([0, '-shut'], [0.26, '']),
    },
    'defense/hit-die': {
      length: b.stays ? 1.3 : 0.95,
      pose: held(
        keys(
          [0, {}],
          [
            0.08,
            {
              hips: { y: 20, x: 20, rot: -8 },
              chest: { rot: -12 },
              head: { rot: -16 },
              jaw: { rot: 20 },
              near: { rot: 70 },
              far: { rot: -80 },
              'leg-far': { x: -60, y: 50, rot: -30 },
            },
            'out',
          ],
          [0.31, down(0), 'in'],
          [0.4, sum(down(12), { hips: { y: 16 } }), 'out'],
          [0.5, down(0), 'in'],
          ...(b.stays
            ? ([[1.3, down(0)]] as Key[])
            : ([
                [0.64, sum(down(0), { 'leg-near': { y: -30 }, 'leg-far': { y: -20 } })],
                [
                  0.95,
                  sum(down(0), {
                    'leg-near': { x: -20, y: -70, rot: 16 },
                    'leg-far': { x: -40, y: -110, rot: 20 },
                  }),
                ],
              ] as Key[])),
        ),
      ),
      swaps: lids([0, '-wide'], [0.3, '-shut']),
    },
    'battle/get-buff': roar(1.1, 0.76),
    'attack/ranged/cast-high': roar(0.95, 0.6),
  };
}

// How four-legged monsters move. The wolf stalks: low, level, nothing wasted. The bear has all the time in the world
// until it has not.
import { keys, step, sum, wave, type Clip, type Pose, type Rig } from '../../skeleton/motion.ts';

/**
 * x first, then y, with y growing upwards: ear tips lie 100 above their roots, and a fallen body
 * has a negative y.
 */
type P = readonly [number, number];
/**
 * One build feeds both beastRig and beastClips. The clips pose bones by the names the rig gives
 * them, so a bone or leg renamed in one has to be renamed in the other.
 */
export interface BeastBuild {
  chest: P;
  rump: P;
  neck: P;
  head: P;
  jaw: P;
  /**
   * The first entry becomes 'ear-left' and the second 'ear-right'. The legs follow the same order,
   * near before far.
   */
  ears: readonly [near: P, far: P];
  /** Joints of the tail from its foot; the last is its tip. */
  tail: readonly P[];
  /** x of the near and the far leg. */
  front: readonly [number, number];
  /**
   * The hind hip and foot sit 6 to the right of this x and the knee 24, while a front knee sits 12
   * to the left of its own x. That makes the two pairs fold in opposite directions.
   */
  back: readonly [number, number];
  /**
   * Height of all four hips, 245 if left out. Knees stay at 128 in front and 116 behind and feet
   * at 38 whatever is given here, so a lower hip shortens only the upper leg.
   */
  hip?: number;
  /**
   * Distance per unit of clip time. Multiplied by the cycle it gives the stride.
   */
  speed: number;
  /**
   * Length of one full walk loop, in which each leg lands once. Lengthening it at the same speed
   * lengthens the stride as well.
   */
  cycle: number;
  stands?: number;
  /** Of a step's length: how much the body rises and falls, and how much the back bends. */
  bounce?: number;
  /**
   * Multiplies the rot of torso, chest, rump, neck and head, so 0 leaves the back stiff while the
   * body still rises and falls.
   */
  flex?: number;
  /** Legs cross over (trot) or work in pairs (bound). */
  gait?: 'trot' | 'bound';
  /** Which slots blink, and what hangs loose on them. */
  eyes: string;
  bones?: Rig['bones'];
  /**
   * Spread after the ears and tail, so an entry of the same name replaces the default whole: tip,
   * beat, calm and limit must all be given again.
   */
  loose?: Rig['loose'];
  /** What else lies about when it has fallen. */
  fallen?: Pose;
}

export function beastRig(b: BeastBuild): Rig {
  // Uses ?? and not ||, so a hip of 0 would be kept.
  const hip = b.hip ?? 245;
  // Each joint but the last becomes a bone whose tip is the next joint. Four joints give tail,
  // tail1 and tail2: the first has no number because the clips pose it as plain 'tail'. A list of
  // one joint or none gives no tail bones.
  const tail = b.tail.slice(0, -1).map((at, i) => [`tail${i || ''}`, at, b.tail[i + 1]] as const);
  // The torso is set midway between chest and rump, so turning it swings both ends: chest x 100
  // and rump x 300 put it at 200. The first tail bone hangs from the rump and each later one from
  // the bone before it, with a beat 0.5 lower each time: 3.4, 2.9, 2.4.
  return {
    bones: {
      shadow: ['root', 0, 0],
      torso: ['root', (b.chest[0] + b.rump[0]) / 2, (b.chest[1] + b.rump[1]) / 2],
      chest: ['torso', ...b.chest],
      rump: ['torso', ...b.rump],
      neck: ['chest', ...b.neck],
      head: ['neck', ...b.head],
      jaw: ['head', ...b.jaw],
      'ear-left': ['head', ...b.ears[0]],
      'ear-right': ['head', ...b.ears[1]],
      ...Object.fromEntries(
        tail.map(([name, at], i) => [name, [i ? tail[i - 1][0] : 'rump', ...at] as const]),
      ),
      ...b.bones,
    },
    loose: {
      'ear-left': { tip: [b.ears[0][0], b.ears[0][1] + 100], beat: 4.5, calm: 0.28, limit: 30 },
      'ear-right': { tip: [b.ears[1][0], b.ears[1][1] + 100], beat: 5, calm: 0.28, limit: 30 },
      ...Object.fromEntries(
        tail.map(([name, , tip], i) => [name, { tip, beat: 3.4 - i * 0.5, calm: 0.3, limit: 34 }]),
      ),
      ...b.loose,
    },
    legs: {
      'leg-front-left': {
        on: 'chest',
        hip: [b.front[0], hip],
        knee: [b.front[0] - 12, 128],
        foot: [b.front[0] - 4, 38],
      },
      'leg-front-right': {
        on: 'chest',
        hip: [b.front[1], hip],
        knee: [b.front[1] - 12, 128],
        foot: [b.front[1] - 4, 38],
      },
      'leg-back-left': {
        on: 'rump',
        hip: [b.back[0] + 6, hip],
        knee: [b.back[0] + 24, 116],
        foot: [b.back[0] + 6, 38],
      },
      'leg-back-right': {
        on: 'rump',
        hip: [b.back[1] + 6, hip],
        knee: [b.back[1] + 24, 116],
        foot: [b.back[1] + 6, 38],
      },
    },
  };
}

/** All four feet moved alike. */
const feet = (front: Pose[string], back: Pose[string]): Pose => ({
  'leg-front-left': front,
  'leg-front-right': front,
  'leg-back-left': back,
  'leg-back-right': back,
});

export function beastClips(b: BeastBuild): Record<string, Clip> {
  // Speed 300 and cycle 0.8 make a stride of 240. bounce is added to y as a plain distance and
  // flex is multiplied into rot, so neither grows with the stride.
  const T = b.cycle,
    stride = b.speed * T,
    stands = b.stands ?? 0.42,
    bounce = b.bounce ?? 14,
    flex = b.flex ?? 3;
  // Builds the swap track for the eye slot by gluing the mood to its name. With eyes 'eyes', the
  // mood '-shut' gives 'eyes-shut' and an empty mood gives the plain open picture. The clips below
  // need '-shut' and '-wide' drawn for every beast.
  const lids = (...list: [number, string][]) => ({
    [b.eyes]: list.map(([t, mood]) => [t, `${b.eyes}${mood}`] as [number, string]),
  });
  const bound = b.gait === 'bound';
  // When each foot lands. In the trot the diagonal pairs land together, 0 with 0.04 and 0.5 with
  // 0.54. In the bound both front feet come down, then both hind feet. The small gaps keep a pair
  // from landing as one.
  const land = bound
    ? { 'leg-front-left': 0, 'leg-front-right': 0.1, 'leg-back-left': 0.52, 'leg-back-right': 0.62 }
    : { 'leg-front-left': 0, 'leg-back-right': 0.04, 'leg-front-right': 0.5, 'leg-back-left': 0.54 };
  const walk: Clip = {
    length: T,
    loop: true,
    stride,
    pose: (t, gone) => {
      // Runs from 0 to 1 over a cycle, so the body waves below can use a period of 1 whatever T
      // is.
      const u = t / T;
      // Filled from the names in land. Whether a name contains 'front' picks the lift and shift,
      // so the leg names carry meaning here.
      const legs: Pose = {};
      for (const [name, lands] of Object.entries(land))
        legs[name] = step(t, { length: T, stride }, gone, {
          lands,
          stands,
          lift: name.includes('front') ? 74 : 60,
          shift: name.includes('front') ? -12 : 10,
          toe: 34,
        });
      // Returns its own pose, so what follows this block serves only the trot, which is also the
      // gait when none is given.
      if (bound) {
        // gathers and stretches
        const s = wave(u, 1, 0.1),
          c = wave(u, 1, 0.36);
        // Chest and rump turn against each other, which bends the back. Down the chain from torso
        // to head the flex factors are 1.2, 1.6, -1.6 and -1.2. They add up to 0, so the head
        // keeps its angle while the body rocks. Change one and another must make up for it. The
        // shadow shrinks as the body rises.
        return {
          ...legs,
          torso: { y: c * bounce - 46, rot: s * flex * 1.2 },
          chest: { rot: s * flex * 1.6 },
          rump: { rot: -s * flex * 2 },
          neck: { rot: -s * flex * 1.6 + 4 },
          head: { rot: -s * flex * 1.2, x: -c * 6 },
          jaw: { rot: 6 + c * 4 },
          tail: { rot: 14 + c * 10 },
          shadow: { sx: 1 - c * 0.05 },
        };
      }
      // Asks for two beats a cycle because a diagonal pair lands twice, at 0 and at 0.5. The sway
      // goes round once, lifting the chest while the rump sinks.
      const beat = wave(u, 1, 0.12, 2),
        sway = wave(u, 1, 0.05);
      // With bounce 14 and beat at 1 the torso drops to -28, and at -1 it is back at 0, so the
      // stalk stays at or below standing height. Neck and head give back 0.4 and 0.5 of the
      // bounce, 12.6 of the 14.
      return {
        ...legs,
        torso: { y: -beat * bounce - 14, rot: 1.5 },
        chest: { y: sway * 5, rot: beat * flex * 0.5 },
        rump: { y: -sway * 5, rot: -beat * flex * 0.6 },
        // the head hardly moves: it has something in view
        neck: { rot: 7 - beat * flex * 0.4, y: beat * bounce * 0.4 },
        head: { y: beat * bounce * 0.5, rot: -3, x: sway * 6 - 6 },
        jaw: { rot: 3 + beat * 2 },
        tail: { rot: sway * 8 + 6 },
        'ear-left': { rot: -10 },
        'ear-right': { rot: -8 },
      };
    },
  };
  // The blink at 1.2 and the ear flick ending at 2.15 are fixed times, so a shorter loop than that
  // would cut them off.
  const L = 3.2;
  const idle: Clip = {
    length: L,
    loop: true,
    pose: (t) => {
      // The late wave is the breath shifted by -0.1, so rump and neck do not move in step with the
      // chest.
      const breath = wave(t, L, 0, 2),
        late = wave(t, L, -0.1, 2),
        scan = wave(t, L, 0);
      // One full sine squeezed into 0.25: 18 at 1.9625, -18 at 2.0875, and 0 at both ends, so the
      // ear neither jumps into the flick nor out of it.
      const flick = t > 1.9 && t < 2.15 ? Math.sin(((t - 1.9) / 0.25) * Math.PI * 2) * 18 : 0;
      return {
        torso: { y: breath * 4 - 3 },
        chest: { y: breath * 3, sx: 1 + breath * 0.006, sy: 1 + breath * 0.014 },
        rump: { y: -late * 2 },
        neck: { rot: late * 2 + scan * 2 },
        head: { rot: scan * 4 - late, x: scan * 8, y: late * 3 },
        jaw: { rot: breath * 2 + 1 },
        'ear-left': { rot: flick },
        tail: { rot: wave(t, L, 0.3) * 9 },
      };
    },
    swaps: lids([0, ''], [1.2, '-shut'], [1.32, '']),
  };
  // The beast faces towards negative x: it draws back to 62, then lunges to -142. The jaw is
  // widest at 0.29 and closed by 0.35, and the eyes are shut from 0.3 to 0.44, around the snap.
  // First and last key are empty so it starts and ends standing, and the last key has to match the
  // length.
  const bite: Clip = {
    length: 0.86,
    pose: keys(
      [0, {}],
      // sinks back on its haunches
      [
        0.17,
        {
          torso: { x: 62, y: -44, rot: 6 },
          chest: { rot: 4, y: -12 },
          rump: { y: 8 },
          neck: { rot: 8 },
          head: { rot: -8 },
          'ear-left': { rot: -30 },
          'ear-right': { rot: -26 },
          tail: { rot: -10 },
        },
        'out',
      ],
      // the whole length of it, teeth first
      [
        0.29,
        {
          torso: { x: -120, y: 34, rot: -8 },
          chest: { rot: -5 },
          rump: { rot: 3 },
          neck: { rot: -12, x: -18 },
          head: { rot: -8, x: -20 },
          jaw: { rot: 34 },
          'ear-left': { rot: -26 },
          'ear-right': { rot: -22 },
          tail: { rot: 22 },
          'leg-front-left': { x: -150, y: 70, rot: -30 },
          'leg-front-right': { x: -180, y: 96, rot: -40 },
          'leg-back-left': { rot: 18 },
          'leg-back-right': { rot: 18 },
        },
        'in',
      ],
      [
        0.35,
        {
          torso: { x: -142, y: -14, rot: 5 },
          chest: { rot: 6 },
          neck: { rot: 14, x: -14 },
          head: { rot: 10, x: -16 },
          jaw: { rot: -3 },
          'ear-left': { rot: -18 },
          tail: { rot: 26 },
          'leg-front-left': { x: -140 },
          'leg-front-right': { x: -168 },
          'leg-back-left': { rot: 22 },
          'leg-back-right': { rot: 22 },
        },
        'in',
      ],
      // worries it
      [
        0.43,
        {
          torso: { x: -118, y: -22, rot: 3 },
          neck: { rot: 4 },
          head: { rot: -12, x: 10 },
          tail: { rot: 6 },
          ...feet({ x: -130 }, {}),
        },
      ],
      [
        0.5,
        {
          torso: { x: -112, y: -22, rot: 3 },
          neck: { rot: 10 },
          head: { rot: 12, x: -12 },
          tail: { rot: 10 },
          ...feet({ x: -130 }, {}),
        },
      ],
      [
        0.57,
        {
          torso: { x: -96, y: -16, rot: 2 },
          neck: { rot: 2 },
          head: { rot: -7, x: 4 },
          ...feet({ x: -118, y: 0 }, {}),
        },
      ],
      [
        0.7,
        {
          torso: { x: -30, y: 6 },
          'leg-front-left': { x: -30, y: 26, rot: -10 },
          'leg-front-right': { x: -60, y: 6 },
        },
      ],
      [0.86, {}],
    ),
    swaps: lids([0, ''], [0.3, '-shut'], [0.44, '']),
  };
  // Needs 0 < up < hold < length, or the keys fall out of order. For 1.15, 0.36 and 0.84 they
  // stand at 0, 0.198, 0.36, 0.84, about 1.01 and 1.15, and the eyes close at 0.324, just before
  // the head is fully back.
  const howl = (length: number, up: number, hold: number): Clip => ({
    length,
    pose: (t) => {
      // A tremble of about nine and a half shakes per unit of time, only while the head is held
      // up. It adds at most 2 to the jaw's rot, so cutting it off at hold hardly shows.
      const cry = t > up && t < hold ? Math.sin(t * 60) : 0;
      return sum(
        keys(
          [0, {}],
          [
            up * 0.55,
            {
              torso: { y: -34, rot: 5 },
              neck: { rot: 16 },
              head: { rot: 10 },
              'ear-left': { rot: -16 },
              'ear-right': { rot: -16 },
            },
            'out',
          ],
          [
            up,
            {
              torso: { x: 22, y: -10, rot: -11 },
              chest: { rot: -6, y: 10 },
              neck: { rot: -24, x: 14 },
              head: { rot: -34, x: 10, y: 10 },
              jaw: { rot: 26 },
              'ear-left': { rot: -34 },
              'ear-right': { rot: -30 },
              tail: { rot: -16 },
            },
            'over',
          ],
          [
            hold,
            {
              torso: { x: 24, y: -14, rot: -12 },
              chest: { rot: -6, y: 12 },
              neck: { rot: -27, x: 14 },
              head: { rot: -37, x: 10, y: 12 },
              jaw: { rot: 22 },
              'ear-left': { rot: -36 },
              'ear-right': { rot: -32 },
              tail: { rot: -20 },
            },
          ],
          [hold + (length - hold) * 0.55, { torso: { y: -16, rot: 3 }, neck: { rot: 6 }, head: { rot: 4 } }],
          [length, {}],
        )(t),
        { jaw: { rot: cry * 2 }, head: { rot: cry * 0.8 }, neck: { rot: cry * 0.5 } },
      );
    },
    swaps: lids([0, ''], [up * 0.9, '-shut'], [hold, '']),
  });
  // flat as a rug, with a paw in every corner
  const down: Pose = {
    torso: { x: -20, y: -176, rot: 0 },
    chest: { rot: 3, y: -8 },
    rump: { rot: -6, y: 6 },
    neck: { rot: 8, y: -10 },
    head: { rot: -9, y: -26, x: -34 },
    jaw: { rot: 2 },
    'ear-left': { rot: -58 },
    'ear-right': { rot: 30 },
    tail: { rot: -8 },
    'leg-front-left': { x: -170, y: -14, rot: 0 },
    'leg-front-right': { x: -120, y: 0, rot: 0 },
    'leg-back-left': { x: 150, y: -10, rot: 130 },
    'leg-back-right': { x: 180, y: 4, rot: 130 },
    ...b.fallen,
  };
  // Only idle and walk loop. The hit ends on an empty pose and stands again, while the death ends
  // lying down. It reaches the down pose at 0.31, rebounds from -176 to -158, drops back, then
  // sinks to -182. A bone named in b.fallen replaces its whole entry in that pose, so giving only
  // y loses the x and rot. The two howls differ in timing alone.
  return {
    'action/idle/normal': idle,
    'action/move-forward': walk,
    'attack/melee/normal-attack': bite,
    'defense/hit-by-normal': {
      length: 0.42,
      pose: keys(
        [0, {}],
        [
          0.07,
          {
            torso: { x: 46, y: 8, rot: -5 },
            neck: { rot: -12 },
            head: { rot: -16, x: 14 },
            jaw: { rot: 14 },
            'ear-left': { rot: -34 },
            'ear-right': { rot: -30 },
            'leg-front-left': { x: 10, y: 44, rot: -24 },
            tail: { rot: -18 },
          },
          'out',
        ],
        [
          0.2,
          { torso: { x: 24, y: -24, rot: 3 }, neck: { rot: 7 }, head: { rot: 6 }, 'ear-left': { rot: -14 } },
        ],
        [0.42, {}],
      ),
      swaps: lids([0, '-shut'], [0.24, '']),
    },
    // the front goes first, the hind end has not heard yet
    'defense/hit-die': {
      length: 0.9,
      pose: keys(
        [0, {}],
        [
          0.07,
          {
            torso: { x: 34, y: 26, rot: -8 },
            neck: { rot: -14 },
            head: { rot: -24 },
            jaw: { rot: 22 },
            'leg-front-left': { y: 40, x: -10, rot: -20 },
            'leg-front-right': { y: 30, x: -20 },
          },
          'out',
        ],
        [
          0.2,
          {
            torso: { x: -24, y: -80, rot: 17 },
            chest: { rot: 4 },
            neck: { rot: 6 },
            head: { rot: -6 },
            jaw: { rot: 10 },
            'ear-left': { rot: 20 },
            tail: { rot: 30 },
            'leg-front-left': { x: -90 },
            'leg-front-right': { x: -130 },
            'leg-back-left': { x: 20, rot: 16 },
            'leg-back-right': { x: 30, rot: 16 },
          },
          'in',
        ],
        [0.31, down, 'in'],
        [0.4, sum(down, { torso: { y: 18, rot: -2 }, head: { y: 10, rot: -5 } }), 'out'],
        [0.5, down, 'in'],
        [0.9, sum(down, { torso: { y: -6 }, jaw: { rot: 3 } })],
      ),
      swaps: lids([0, '-wide'], [0.26, '-shut']),
    },
    'battle/get-buff': howl(1.15, 0.36, 0.84),
    'attack/ranged/cast-high': howl(0.95, 0.34, 0.62),
  };
}

// How slimes move: they pour. The front reaches out and holds on, the rest arrives later and all at once.
import { keys, step, sum, wave, type Clip, type Pose, type Rig } from '../../skeleton/motion.ts';

/**
 * Offsets in the rig and the clips are shares of wide and high, so one set of poses serves a small
 * slime and a big one. Give the same build to slimeRig and slimeClips: worn picks the parent of
 * inner in the first and decides in the second whether the walk moves it.
 */
export interface SlimeBuild {
  /** Half width of the foot, height of the crown. */
  wide: number;
  high: number;
  /** Units a second that the road passes at full pace, and length of one step. */
  speed: number;
  /**
   * In seconds, 0.6 when left out. A longer cycle also lengthens the stride, because the stride is
   * worked out as speed times cycle.
   */
  cycle?: number;
  /** Where things hang that the slime has swallowed. */
  inner?: readonly [number, number];
  /** It sits on top and goes where the crown goes. */
  worn?: boolean;
  /** How much lower it lies at full stretch, as a share of its height. */
  flat?: number;
  /** Extra bones, and things that swing on them. */
  bones?: Rig['bones'];
  /**
   * Spread last into the rig, as bones are, so an entry with a built-in name replaces that entry
   * whole and must bring its own tip, beat, calm and limit.
   */
  loose?: Rig['loose'];
}

/**
 * Each bone is a parent followed by x and y. The front lies at negative x, so forward is negative
 * throughout. Lip hangs on front and tail on back and they follow those by themselves, while jaw
 * hangs on belly and has to be moved by each clip. A worn inner hangs on crown instead of belly;
 * its swing tip takes the same x as its bone, so the 0.6 fallback must stay equal in both places.
 */
export function slimeRig(b: SlimeBuild): Rig {
  const { wide: w, high: h } = b;
  return {
    bones: {
      shadow: ['root', 0, 0],
      belly: ['root', 0, 0],
      '@body': ['belly', w * 0.06, h * 0.34],
      front: ['belly', -w * 0.82, h * 0.13],
      back: ['belly', w * 0.82, h * 0.12],
      sway: ['belly', 0, h * 0.24],
      crown: ['sway', -w * 0.05, h * 0.72],
      tail: ['back', w * 0.98, h * 0.03],
      jaw: ['belly', -w * 0.3, h * 0.12],
      lip: ['front', -w * 0.3, h * 0.42],
      'eye-left': ['crown', w * 0.16, h * 0.78],
      'eye-right': ['crown', -w * 0.4, h * 0.76],
      inner: [b.worn ? 'crown' : 'belly', ...(b.inner ?? [w * 0.6, h * 0.42])],
      ...b.bones,
    },
    loose: {
      sway: { tip: [0, h * 0.9], beat: 2.6, calm: 0.22, limit: 16 },
      'eye-left': { tip: [w * 0.16, h * 1.1], beat: 4.2, calm: 0.24, limit: 22 },
      'eye-right': { tip: [-w * 0.4, h * 1.06], beat: 4.8, calm: 0.22, limit: 22 },
      inner: { tip: [(b.inner ?? [w * 0.6])[0], 0], beat: 1.9, calm: 0.2, limit: 30 },
      ...b.loose,
    },
  };
}

/** Flat or tall without losing any goo. */
export const squash = (tall: number): { sx: number; sy: number } => ({ sy: tall, sx: 1 / Math.sqrt(tall) });

/**
 * Walk, idle and bite are built first, the shorter clips directly in the returned record. Poses
 * are offsets from the rig's rest, so an empty pose means standing as built.
 */
export function slimeClips(b: SlimeBuild): Record<string, Clip> {
  const { wide: w, high: h } = b;
  // Turns one list of times and moods into two equal tracks, so both eyes change together: [1.5,
  // '-shut'] becomes 'eye-left-shut' and 'eye-right-shut' at 1.5.
  const lids = (...times: [number, string][]) => ({
    'eye-left': times.map(([t, mood]) => [t, `eye-left${mood}`] as [number, string]),
    'eye-right': times.map(([t, mood]) => [t, `eye-right${mood}`] as [number, string]),
  });
  // A flat of 0 is kept, since the fallback applies just when it is left out. At a stretch of one
  // full w the crown sinks by 0.17 of the height.
  const flat = b.flat ?? 0.17;
  // The stride is the road that passes in one cycle: a speed of 200 over 0.6 seconds gives 120.
  // The clip and both step calls must get the same T and stride, or the foot slides over the road.
  const T = b.cycle ?? 0.6,
    stride = b.speed * T;
  const walk: Clip = {
    length: T,
    loop: true,
    stride,
    pose: (t, gone) => {
      // Read as shares of the cycle, the front stands from 0 to 0.6 and the back from 0.4 to 1, so
      // one end holds the ground while the other travels. Lowering stands below 0.5 would open
      // gaps with neither end down.
      const front = step(t, { length: T, stride }, gone, { lands: 0, stands: 0.6, lift: h * 0.09 });
      const back = step(t, { length: T, stride }, gone, { lands: 0.4, stands: 0.6, lift: h * 0.03 });
      // drawn together it stands tall, stretched out it lies flat
      const long = ((back.x ?? 0) - (front.x ?? 0)) / w;
      // The middle between both ends, which carries sway and shadow along, since the belly itself
      // gets no offset in the walk.
      const mid = ((front.x ?? 0) + (back.x ?? 0)) / 2;
      // With w 100, front.x -30 and back.x 30, long is 0.6: the crown sinks by 0.6 * 0.17 = 0.102
      // of the height and widens to 1.048. A negative long raises and narrows it instead. A worn
      // inner gets no entry here, because it already rides on the crown and would otherwise move
      // twice.
      return {
        front: { x: front.x, y: front.y },
        back: { x: back.x, y: back.y },
        sway: { x: mid * 0.7 },
        crown: { y: -long * h * flat, sx: 1 + long * 0.08, sy: 1 - long * 0.1 },
        jaw: { x: front.x, y: (front.y ?? 0) * 0.4, rot: -(front.y ?? 0) * 0.1 },
        ...(!b.worn && { inner: { x: mid * 0.6 + long * w * 0.34, y: -long * h * 0.06 } }),
        tail: { x: -long * w * 0.06, sx: 1 + long * 0.3 },
        shadow: { x: mid, sx: 1 + long * 0.18 },
      };
    },
  };
  // The blink below uses plain seconds, 1.5 to 1.62, so L must stay longer than that for the eyes
  // to open again within the loop.
  const L = 2.6;
  const idle: Clip = {
    length: L,
    loop: true,
    pose: (t) => {
      // Late is the same wave as breath, shifted in phase, so that crown, back and eyes trail the
      // belly instead of moving in step with it.
      const breath = wave(t, L, 0, 2),
        late = wave(t, L, -0.09, 2),
        lean = wave(t, L, 0.2);
      // Belly width and height go opposite ways: at breath 1 they are 1.014 and 0.98. The lip is
      // cut off at zero, so it lifts in one half of the breath and rests in the other.
      return {
        belly: { sx: 1 + breath * 0.014, sy: 1 - breath * 0.02 },
        crown: { y: -late * h * 0.022, x: lean * w * 0.035 },
        front: { x: -breath * w * 0.018 },
        back: { x: late * w * 0.022 },
        'eye-left': { y: late * h * 0.012, rot: lean * 3 },
        'eye-right': { y: -late * h * 0.012, rot: lean * 5 },
        lip: { y: Math.max(0, breath) * h * 0.03 },
        inner: { rot: lean * 6, y: late * h * 0.02 },
      };
    },
    swaps: lids([0, ''], [1.5, '-shut'], [1.62, '']),
  };
  // Starts and ends on an empty pose, so it joins idle without a jump; the last key must equal the
  // length. Squash adds just sx and sy and leaves the x beside it alone: 0.86 tall gives about
  // 1.08 wide. The eyes shut at 0.33, right before the body flattens on its prey at 0.34.
  const bite: Clip = {
    length: 0.8,
    pose: keys(
      [0, {}],
      // draws back into a heap
      [
        0.15,
        {
          belly: { x: w * 0.14, ...squash(0.86) },
          crown: { x: w * 0.2, y: -h * 0.04 },
          front: { x: w * 0.14 },
          jaw: { x: w * 0.12 },
        },
        'out',
      ],
      // and pours over its prey, mouth first
      [
        0.27,
        {
          belly: { x: -w * 0.26, ...squash(1.04) },
          crown: { x: -w * 0.34, y: h * 0.2 },
          front: { x: -w * 0.34, y: h * 0.3 },
          jaw: { x: -w * 0.42, rot: 3 },
          back: { x: w * 0.16 },
          tail: { sx: 1.3 },
        },
        'in',
      ],
      [
        0.34,
        {
          belly: { x: -w * 0.3, ...squash(0.88) },
          crown: { x: -w * 0.4, y: -h * 0.08 },
          front: { x: -w * 0.3, y: -h * 0.04 },
          jaw: { x: -w * 0.34 },
          back: { x: w * 0.12 },
        },
        'in',
      ],
      [
        0.46,
        {
          belly: { x: -w * 0.22, ...squash(0.95) },
          crown: { x: -w * 0.16, y: -h * 0.02 },
          front: { x: -w * 0.16, y: h * 0.04 },
          jaw: { x: -w * 0.18, y: 0 },
        },
      ],
      [0.62, { belly: { x: -w * 0.04, ...squash(1.05) }, crown: { y: h * 0.02 } }],
      [0.8, {}],
    ),
    swaps: lids([0, ''], [0.2, '-wide'], [0.33, '-shut'], [0.5, '']),
  };
  /** A puddle with eyes; what is inside keeps its own size and stands on it. */
  const fallen = (sx: number, sy: number, hop: number): Pose => ({
    belly: { sx, sy },
    crown: { y: -h * 0.22 },
    front: { x: -w * 0.1 },
    back: { x: w * 0.14 },
    jaw: { x: -w * 0.1, sy: 1.3 },
    'eye-left': { x: w * 0.1, y: -h * 0.1, sx: 1 / sx, sy: 0.92 / sy },
    'eye-right': { x: -w * 0.2, y: -h * 0.1, sx: 1 / sx, sy: 0.92 / sy },
    inner: b.worn
      ? { y: h * (0.04 + hop), sx: 1 / sx, sy: 1 / sy }
      : { x: w * 0.06, y: h * (0.1 + hop), sx: 1 / sx, sy: 1 / sy },
    tail: { x: w * 0.1 },
    shadow: { sx: 1.3 },
  });
  // Of these clips just hit-die ends away from rest, in the puddle made by fallen. There inner is
  // scaled by 1 / sx and 1 / sy to cancel the belly it sits under: at 1.2 by 0.52 it gets 0.83 by
  // 1.92 and keeps its size. The hop of 0.16 at 0.42 tosses it once before it settles.
  return {
    'action/idle/normal': idle,
    'action/move-forward': walk,
    'attack/melee/normal-attack': bite,
    'defense/hit-by-normal': {
      length: 0.42,
      pose: keys(
        [0, {}],
        [
          0.06,
          {
            belly: { x: w * 0.1, ...squash(0.86) },
            crown: { x: w * 0.22, y: -h * 0.05 },
            front: { x: w * 0.1, y: h * 0.12 },
            jaw: { x: w * 0.05, rot: 2 },
          },
          'out',
        ],
        [0.17, { belly: { x: w * 0.05, ...squash(1.07) }, crown: { x: -w * 0.08 }, jaw: { rot: -2 } }],
        [0.29, { belly: { ...squash(0.97) }, crown: { x: w * 0.03 } }],
        [0.42, {}],
      ),
      swaps: lids([0, '-shut'], [0.26, '']),
    },
    // it stops holding itself up; what it had swallowed stays standing
    'defense/hit-die': {
      length: 0.9,
      pose: keys(
        [0, {}],
        [
          0.08,
          {
            belly: { ...squash(1.16) },
            crown: { y: h * 0.06 },
            'eye-left': { y: h * 0.05 },
            'eye-right': { y: h * 0.05 },
          },
          'out',
        ],
        [0.3, fallen(1.15, 0.55, 0), 'in'],
        [0.42, fallen(1.1, 0.66, 0.16)],
        [0.56, fallen(1.16, 0.55, 0)],
        [0.9, fallen(1.2, 0.52, 0), 'out'],
      ),
      swaps: lids([0, '-wide'], [0.26, '-shut']),
    },
    'battle/get-buff': {
      length: 1,
      pose: (t) => {
        // About 15 trembles a second, 1.2 percent of w to each side, kept to the time the slime is
        // rising or standing tall. Outside that window it is 0, so the clip still begins and ends
        // at rest.
        const shiver = t > 0.2 && t < 0.62 ? Math.sin(t * 95) * w * 0.012 : 0;
        // The keys move crown and front in y and the shiver moves them in x, so the two don't
        // disturb each other. The opposite signs make top and front tremble against one another.
        return sum(
          keys(
            [0, {}],
            [0.16, { belly: squash(0.82), crown: { y: -h * 0.04 } }, 'out'],
            [0.36, { belly: squash(1.2), crown: { y: h * 0.09 }, front: { y: h * 0.16 } }, 'over'],
            [0.62, { belly: squash(1.17), crown: { y: h * 0.08 }, front: { y: h * 0.16 } }],
            [0.76, { belly: squash(0.9), crown: { y: -h * 0.04 } }, 'in'],
            [1, {}],
          )(t),
          { crown: { x: shiver }, front: { x: -shiver } },
        );
      },
      swaps: lids([0, '-shut'], [0.3, '-wide'], [0.74, '']),
    },
    'attack/ranged/cast-high': {
      length: 1,
      pose: keys(
        [0, {}],
        [0.26, { belly: { ...squash(0.8), x: w * 0.06 }, crown: { x: w * 0.14, y: -h * 0.03 } }, 'out'],
        [
          0.4,
          {
            belly: { ...squash(1.2), x: -w * 0.08 },
            crown: { x: -w * 0.12, y: h * 0.12 },
            front: { x: -w * 0.06, y: h * 0.34 },
            jaw: { rot: 2 },
          },
          'over',
        ],
        [
          0.62,
          {
            belly: { ...squash(1.12), x: -w * 0.06 },
            crown: { x: -w * 0.08, y: h * 0.07 },
            front: { y: h * 0.26 },
            jaw: { rot: 2 },
          },
        ],
        [0.78, { belly: squash(0.95), jaw: { rot: -1 } }],
        [1, {}],
      ),
      swaps: lids([0, '-shut'], [0.32, '-wide'], [0.7, '']),
    },
  };
}

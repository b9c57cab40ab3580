// A small kit for acting: poses at moments, feet that stay where they are put, loose things that trail behind.
// A clip is written as a function of time; it is then sampled and thinned to as few keys as show the same motion.
import type { BoneRow, ClipRow, SlotTrack, Track } from './model.ts';

const RAD = Math.PI / 180;
type Place = readonly [x: number, y: number];

/** How far a bone stands off its rest. For a leg's name it moves the foot: `x`, `y` over the ground, `rot` turns the sole. */
export interface Turn {
  x?: number;
  y?: number;
  rot?: number;
  sx?: number;
  sy?: number;
}
export type Pose = Record<string, Turn>;

/** Hip, knee and ankle at rest. The foot stays on its place whatever the body does, until a pose moves it. */
export interface Leg {
  on: string;
  hip: Place;
  knee: Place;
  foot: Place;
}
/** A hanging or springy thing: where its loose end is, how fast it swings (beats a second) and how soon it rests. */
export interface Loose {
  tip: Place;
  beat?: number;
  calm?: number;
  limit?: number;
}
export interface Rig {
  /** Parent and place at rest, parents first. A first bone "root" is added and never moves. */
  bones: Record<string, readonly [on: string, x: number, y: number]>;
  legs?: Record<string, Leg>;
  loose?: Record<string, Loose>;
}

export interface Clip {
  length: number;
  loop?: boolean;
  /** For a walk: the road passed in one cycle, in units. */
  stride?: number;
  /** `gone` tells how much of the stride (0 to 1, rising beyond over a loop's end) lies behind at a time. */
  pose(t: number, gone: (t: number) => number): Pose;
  /** Which picture a slot shows from a moment on. */
  swaps?: Record<string, [t: number, name: string | null][]>;
  fades?: Record<string, [t: number, alpha: number][]>;
}

// ---------------------------------------------------------------- poses over time

const EASES = {
  line: (u: number) => u,
  soft: (u: number) => u * u * (3 - 2 * u),
  in: (u: number) => u * u * u,
  out: (u: number) => 1 - (1 - u) ** 3,
  /** Runs past its goal and comes back. */
  over: (u: number) => 1 + 2.7 * (u - 1) ** 3 + 1.7 * (u - 1) ** 2,
  hold: (u: number) => (u < 1 ? 0 : 1),
};
export type Ease = keyof typeof EASES;
export type Key = [t: number, pose: Pose, ease?: Ease];

const rest = (channel: keyof Turn): number => (channel === 'sx' || channel === 'sy' ? 1 : 0);
const CHANNELS = ['x', 'y', 'rot', 'sx', 'sy'] as const;

/** From pose to pose; what a pose does not name is at rest in it. The ease of a key is the way into it. */
export function keys(...list: Key[]): (t: number) => Pose {
  const names = [...new Set(list.flatMap(([, pose]) => Object.keys(pose)))];
  return (t) => {
    let i = list.findIndex((key) => key[0] > t);
    if (i < 0) i = list.length;
    const from = list[Math.max(0, i - 1)],
      to = list[Math.min(list.length - 1, i)];
    const u =
      to[0] > from[0]
        ? EASES[to[2] ?? 'soft'](Math.min(1, Math.max(0, (t - from[0]) / (to[0] - from[0]))))
        : 1;
    const pose: Pose = {};
    for (const name of names) {
      const turn: Turn = {};
      for (const channel of CHANNELS) {
        const a = from[1][name]?.[channel] ?? rest(channel),
          b = to[1][name]?.[channel] ?? rest(channel);
        turn[channel] = a + (b - a) * u;
      }
      pose[name] = turn;
    }
    return pose;
  };
}
/** Poses on top of each other. */
export function sum(...poses: Pose[]): Pose {
  const all: Pose = {};
  for (const pose of poses)
    for (const [name, turn] of Object.entries(pose)) {
      const to = (all[name] ??= {});
      for (const channel of CHANNELS) {
        if (turn[channel] === undefined) continue;
        to[channel] =
          rest(channel) === 1 ? (to[channel] ?? 1) * turn[channel] : (to[channel] ?? 0) + turn[channel];
      }
    }
  return all;
}
/** A smooth wave of one or more rounds in a clip, from -1 to 1. */
export const wave = (t: number, length: number, shift = 0, rounds = 1): number =>
  Math.sin(((t / length) * rounds + shift) * 2 * Math.PI);

/**
 * One foot of a walk. It lands at `lands` (share of the cycle), stays on the road for `stands` of it and swings
 * forward for the rest, `lift` high. Figures look left, so the road moves to the right.
 */
export function step(
  t: number,
  clip: { length: number; stride: number },
  gone: (t: number) => number,
  {
    lands,
    stands,
    lift,
    shift = 0,
    toe = 24,
  }: { lands: number; stands: number; lift: number; shift?: number; toe?: number },
): Turn {
  const down = lands * clip.length,
    time = stands * clip.length;
  const since = (((t - down) % clip.length) + clip.length) % clip.length;
  const begin = t - since;
  const reach = (gone(begin + time) - gone(begin)) * clip.stride;
  if (since <= time) return { x: shift - reach / 2 + (gone(t) - gone(begin)) * clip.stride, y: 0, rot: 0 };
  const u = (since - time) / (clip.length - time);
  const next = (gone(begin + clip.length + time) - gone(begin + clip.length)) * clip.stride;
  const s = EASES.soft(u);
  return {
    x: shift + reach / 2 + (-next / 2 - reach / 2) * s,
    y: Math.sin(u ** 0.8 * Math.PI) * lift,
    rot: toe * Math.sin(u * Math.PI * 2) * (u < 0.5 ? 1 : 0.5),
  };
}

// ---------------------------------------------------------------- from acting to keys

interface World {
  x: number;
  y: number;
  a: number;
  b: number;
  c: number;
  d: number;
  rot: number;
}
const through = (m: World, x: number, y: number): [number, number] => [
  m.a * x + m.b * y + m.x,
  m.c * x + m.d * y + m.y,
];

export function bonesOf(rig: Rig): BoneRow[] {
  const rows: BoneRow[] = [{ name: 'root', parent: -1, x: 0, y: 0 }];
  const place = new Map<string, Place>([['root', [0, 0]]]);
  const add = (name: string, on: string, x: number, y: number) => {
    const parent = rows.findIndex((row) => row.name === on);
    const at = place.get(on);
    if (!at) throw new Error(`bone ${name} hangs on the unknown bone ${on}`);
    rows.push({ name, parent, x: x - at[0], y: y - at[1] });
    place.set(name, [x, y]);
  };
  for (const [name, [on, x, y]] of Object.entries(rig.bones)) add(name, on, x, y);
  for (const [name, leg] of Object.entries(rig.legs ?? {})) {
    add(name, 'root', ...leg.hip);
    add(`${name}-shin`, name, ...leg.knee);
    add(`${name}-paw`, `${name}-shin`, ...leg.foot);
  }
  return rows;
}
/** Where every bone stands at rest. */
export function placesOf(bones: BoneRow[]): [number, number][] {
  const places: [number, number][] = [];
  for (const bone of bones) {
    const on = places[bone.parent] ?? [0, 0];
    places.push([on[0] + bone.x, on[1] + bone.y]);
  }
  return places;
}

type Frame = Required<Turn>[];
const still = (): Required<Turn> => ({ x: 0, y: 0, rot: 0, sx: 1, sy: 1 });

/** Plays a clip through and notes each bone at every frame. */
function act(
  rig: Rig,
  bones: BoneRow[],
  clip: Clip,
  frames: number,
  gone: (t: number) => number,
): { frames: Frame[]; worlds: World[][] } {
  const places = placesOf(bones);
  const index = new Map(bones.map((bone, i) => [bone.name, i]));
  const legs = Object.entries(rig.legs ?? {}).map(([name, leg]) => ({ name, leg, hip: index.get(name)! }));
  const inLeg = new Set(legs.flatMap(({ hip }) => [hip, hip + 1, hip + 2]));
  const swing = new Map<number, { x: number; y: number; vx: number; vy: number }>();
  const SUB = 6;
  const dt = clip.length / frames / SUB;
  const rounds = clip.loop ? 4 : 1;
  const done: Frame[] = [],
    worlds: World[][] = [];
  for (let n = 0; n <= frames * SUB * rounds; n++) {
    const t = n * dt;
    const pose = clip.pose(clip.loop ? t % clip.length : Math.min(t, clip.length), gone);
    const frame: Frame = [],
      world: World[] = [];
    const put = (i: number, turn: Required<Turn>) => {
      const on = world[bones[i].parent] ?? { x: 0, y: 0, a: 1, b: 0, c: 0, d: 1, rot: 0 };
      const [x, y] = through(on, bones[i].x + turn.x, bones[i].y + turn.y);
      const cos = Math.cos(turn.rot * RAD),
        sin = Math.sin(turn.rot * RAD);
      world[i] = {
        x,
        y,
        a: (on.a * cos + on.b * sin) * turn.sx,
        b: (-on.a * sin + on.b * cos) * turn.sy,
        c: (on.c * cos + on.d * sin) * turn.sx,
        d: (-on.c * sin + on.d * cos) * turn.sy,
        rot: on.rot + turn.rot,
      };
      frame[i] = turn;
    };
    bones.forEach((bone, i) => {
      if (inLeg.has(i)) return;
      const turn = { ...still(), ...pose[bone.name] };
      const loose = rig.loose?.[bone.name];
      if (loose) {
        put(i, turn);
        const at = world[i];
        const arm = [loose.tip[0] - places[i][0], loose.tip[1] - places[i][1]] as const;
        const [gx, gy] = through(at, ...arm);
        let s = swing.get(i);
        if (!s) swing.set(i, (s = { x: gx, y: gy, vx: 0, vy: 0 }));
        const pull = ((loose.beat ?? 3) * 2 * Math.PI) ** 2,
          drag = 2 * (loose.calm ?? 0.3) * Math.sqrt(pull);
        if (n > 0) {
          s.vx += (pull * (gx - s.x) - drag * s.vx) * dt;
          s.vy += (pull * (gy - s.y) - drag * s.vy) * dt;
          s.x += s.vx * dt;
          s.y += s.vy * dt;
        }
        let off = (Math.atan2(s.y - at.y, s.x - at.x) - Math.atan2(gy - at.y, gx - at.x)) / RAD;
        off = ((off + 540) % 360) - 180;
        const limit = loose.limit ?? 40;
        turn.rot += limit * Math.tanh(off / limit);
      }
      put(i, turn);
    });
    for (const { name, leg, hip } of legs) {
      const on = index.get(leg.on)!;
      const base = world[on];
      const [hx, hy] = through(base, leg.hip[0] - places[on][0], leg.hip[1] - places[on][1]);
      const foot = pose[name] ?? {};
      const bend =
        (leg.knee[0] - leg.hip[0]) * (leg.foot[1] - leg.hip[1]) -
        (leg.knee[1] - leg.hip[1]) * (leg.foot[0] - leg.hip[0]);
      const thigh = Math.hypot(leg.knee[0] - leg.hip[0], leg.knee[1] - leg.hip[1]),
        shin = Math.hypot(leg.foot[0] - leg.knee[0], leg.foot[1] - leg.knee[1]);
      const fx = leg.foot[0] + (foot.x ?? 0) - hx,
        fy = leg.foot[1] + (foot.y ?? 0) - hy;
      const far = Math.hypot(fx, fy);
      // a leg gives a little before the foot leaves its place
      const stretch = Math.min(1.16, Math.max(1, far / (thigh + shin - 1)));
      const l1 = thigh * stretch,
        l2 = shin * stretch;
      const d = Math.min(l1 + l2 - 0.5, Math.max(Math.abs(l1 - l2) + 0.5, far));
      const corner = Math.acos(Math.max(-1, Math.min(1, (l1 * l1 + d * d - l2 * l2) / (2 * l1 * d))));
      const a1 = Math.atan2(fy, fx) - Math.sign(bend || 1) * corner;
      const kx = Math.cos(a1) * l1,
        ky = Math.sin(a1) * l1;
      const ax = (fx / (far || 1)) * d,
        ay = (fy / (far || 1)) * d;
      const a2 = Math.atan2(ay - ky, ax - kx);
      const turn1 = a1 / RAD - Math.atan2(leg.knee[1] - leg.hip[1], leg.knee[0] - leg.hip[0]) / RAD,
        turn2 = a2 / RAD - Math.atan2(leg.foot[1] - leg.knee[1], leg.foot[0] - leg.knee[0]) / RAD;
      const near = (v: number) => ((((v + 180) % 360) + 360) % 360) - 180;
      put(hip, {
        ...still(),
        x: hx - places[hip][0],
        y: hy - places[hip][1],
        rot: near(turn1),
        sx: stretch,
        sy: stretch,
      });
      put(hip + 1, { ...still(), rot: near(turn2 - turn1) });
      put(hip + 2, {
        ...still(),
        rot: near((foot.rot ?? 0) - turn2),
        sx: (foot.sx ?? 1) / stretch,
        sy: (foot.sy ?? 1) / stretch,
      });
    }
    if (n % SUB === 0 && n >= frames * SUB * (rounds - 1)) {
      done.push(frame);
      worlds.push(world);
    }
  }
  if (clip.loop) done[frames] = done[0];
  return { frames: done, worlds };
}

/** The share of the stride done at each of 48 steps, measured as the fight measures it. */
const SKIP = /shadow|fx|slash|smoke|tear|hp-bar|light/i;
function rhythm(bones: BoneRow[], worlds: World[][]): number[] {
  const last = worlds.length - 1;
  const steps = Array.from({ length: last }, (_, k) =>
    bones.reduce((way, bone, i) => {
      const a = worlds[k][i],
        b = worlds[k + 1 === last ? 0 : k + 1][i];
      return SKIP.test(bone.name) ? way : way + Math.hypot(b.x - a.x, b.y - a.y);
    }, 0),
  );
  const mean = steps.reduce((a, b) => a + b, 0) / last;
  const curve = [0];
  for (const way of steps) curve.push(curve.at(-1)! + way + 0.12 * mean);
  return curve.map((v) => v / curve.at(-1)!);
}

/** Keeps the fewest keys between which straight lines stay within the tolerances. */
function thin(rows: number[][], tolerance: number[]): number[][] {
  const keep = new Set([0, rows.length - 1]);
  const split = (from: number, to: number) => {
    let worst = 1,
      at = -1;
    for (let i = from + 1; i < to; i++) {
      const u = (rows[i][0] - rows[from][0]) / (rows[to][0] - rows[from][0]);
      for (let k = 1; k < rows[i].length; k++) {
        const off =
          Math.abs(rows[i][k] - (rows[from][k] + (rows[to][k] - rows[from][k]) * u)) / tolerance[k - 1];
        if (off > worst) {
          worst = off;
          at = i;
        }
      }
    }
    if (at < 0) return;
    keep.add(at);
    split(from, at);
    split(at, to);
  };
  split(0, rows.length - 1);
  return [...keep].sort((a, b) => a - b).map((i) => rows[i]);
}

/** Turns a clip into keys. `unit` is the smallest move that a player can see. */
export function bake(
  rig: Rig,
  bones: BoneRow[],
  slots: string[],
  name: string,
  clip: Clip,
  unit: number,
): ClipRow {
  const count = Math.max(4, Math.ceil(clip.length * 32));
  let curve = Array.from({ length: 49 }, (_, k) => k / 48);
  const gone = (t: number): number => {
    const turns = t / clip.length,
      whole = Math.floor(turns + 1e-9),
      at = Math.max(0, turns - whole) * 48,
      k = Math.min(47, Math.floor(at));
    return whole + curve[k] + (curve[k + 1] - curve[k]) * (at - k);
  };
  // the figure advances in the rhythm of its own limbs, so the feet are laid out again until both agree
  if (clip.stride)
    for (let round = 0; round < 6; round++) {
      const next = rhythm(bones, act(rig, bones, clip, 48, gone).worlds);
      curve = curve.map((v, k) => (v + next[k]) / 2);
    }
  const { frames } = act(rig, bones, clip, count, gone);
  const times = frames.map((_, i) => (i / count) * clip.length);
  const tracks: Track[] = [];
  bones.forEach((_, bone) => {
    const of = (i: number) => frames[i][bone];
    const rows = (pick: (turn: Required<Turn>) => number[]) => times.map((t, i) => [t, ...pick(of(i))]);
    const moves = (list: number[][], at: number, tolerance: number) =>
      list.some((row) => row.slice(1).some((v) => Math.abs(v - at) > tolerance));
    const turns = rows((turn) => [turn.rot]);
    for (let i = 1; i < turns.length; i++) {
      while (turns[i][1] - turns[i - 1][1] > 180) turns[i][1] -= 360;
      while (turns[i][1] - turns[i - 1][1] < -180) turns[i][1] += 360;
    }
    if (moves(turns, 0, 0.2))
      tracks.push({ bone, kind: 'rotate', keys: thin(turns, [0.5]) as [number, number][] });
    const shifts = rows((turn) => [turn.x, turn.y]);
    if (moves(shifts, 0, unit * 0.3))
      tracks.push({
        bone,
        kind: 'translate',
        keys: thin(shifts, [unit, unit]) as [number, number, number][],
      });
    const sizes = rows((turn) => [turn.sx, turn.sy]);
    if (moves(sizes, 1, 0.003))
      tracks.push({ bone, kind: 'scale', keys: thin(sizes, [0.006, 0.006]) as [number, number, number][] });
  });
  if (tracks.length === 0)
    tracks.push({
      bone: 0,
      kind: 'rotate',
      keys: [
        [0, 0],
        [clip.length, 0],
      ],
    });
  const slotTracks: SlotTrack[] = [];
  const slotOf = (slot: string): number => {
    const at = slots.indexOf(slot);
    if (at < 0) throw new Error(`clip ${name} names the unknown slot ${slot}`);
    return at;
  };
  for (const [slot, list] of Object.entries(clip.swaps ?? {}))
    slotTracks.push({ slot: slotOf(slot), kind: 'attachment', keys: list });
  for (const [slot, list] of Object.entries(clip.fades ?? {}))
    slotTracks.push({ slot: slotOf(slot), kind: 'alpha', keys: list });
  return { name, slots: slotTracks, bones: tracks };
}

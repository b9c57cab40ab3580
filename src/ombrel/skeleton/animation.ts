// Plays animations on numbered tracks and poses a skeleton from them.
import type {
  Animation,
  BoneTimeline,
  CurvedKey,
  Key,
  RotateKey,
  SkeletonData,
  Timeline,
  VectorKey,
  VertexOffsetsKey,
} from './skeleton-data.ts';
import { applyDrawOrder, wrapDegrees, type Bone, type Skeleton, type Slot } from './skeleton.ts';

/** One playing or queued animation. Callers may set its time and speed. */
export class AnimationTrack {
  /**
   * Seconds played, without wrapping or stopping at the end. The surplus of a finished animation
   * is what the next one starts with.
   */
  trackTime = 0;
  /** 0 freezes it. */
  timeScale = 1;
  /**
   * Weight over what lower tracks have posed. During a fade it is multiplied by the share of the
   * fade.
   */
  alpha = 1;
  /** What this one fades over from. */
  blendFrom: AnimationTrack | null = null;
  /**
   * Counts real seconds, so the speed of the animation does not change how long a fade takes.
   */
  blendTime = 0;
  blendDuration = 0;
  /**
   * Set when the fade is full. The old animation then stays until the next update, so a pose made
   * in between still brings its leftover bones entirely back to rest.
   */
  blendDone = false;
  next: AnimationTrack | null = null;
  /** Taken off the time that carries over from the animation before. */
  delay = 0;
  onComplete: ((entry: AnimationTrack) => void) | null = null;

  constructor(
    readonly animation: Animation,
    public loop: boolean,
  ) {}

  /**
   * A loop wraps round, a single animation stops on its last moment: at 5 s, a 2 s loop is at 1
   * and a single one at 2. Without a duration the answer is 0, since the remainder of a division
   * by 0 is not a number.
   */
  get animationTime(): number {
    const { duration } = this.animation;
    if (duration <= 0) return 0;
    return this.loop ? this.trackTime % duration : Math.min(this.trackTime, duration);
  }

  /**
   * A loop never completes, so whatever is queued behind it waits until the track is set anew.
   */
  get isComplete(): boolean {
    return !this.loop && this.trackTime >= this.animation.duration;
  }
}

export interface AnimationEvent {
  type: 'complete';
  entry: AnimationTrack;
}

/**
 * `update` moves the time on and `apply` turns it into a pose, leaving the tracks untouched.
 * Tracks are applied from 0 upwards, each over the result of those below. Values are moved from
 * where the skeleton stands, so it should be reset to rest before each `apply`.
 */
export class AnimationState {
  readonly tracks: (AnimationTrack | null)[] = [];
  /** Cross-fade times in seconds by "<from>-><to>". */
  readonly blendTable = new Map<string, number>();
  defaultBlend = 0;
  readonly listeners: ((event: AnimationEvent) => void)[] = [];

  constructor(readonly data: SkeletonData) {}

  /**
   * Holds for one direction; the way back needs an entry of its own.
   */
  setMix(from: string, to: string, seconds: number): void {
    this.blendTable.set(`${from}->${to}`, seconds);
  }

  blendDurationFor(from: Animation | null | undefined, to: Animation): number {
    if (!from) return 0;
    // A listed time of 0 counts and cuts hard even if the default is longer.
    return this.blendTable.get(`${from.name}->${to.name}`) ?? this.defaultBlend;
  }

  findAnimation(name: string): Animation | null {
    return this.data.findAnimation(name);
  }

  /** null, with the track left as it was, when there is no such animation. */
  setAnimation(track: number, name: string, loop: boolean): AnimationTrack | null {
    const animation = this.findAnimation(name);
    if (!animation) return null;
    const entry = new AnimationTrack(animation, loop);
    // Must come before the new entry goes on the track, while the old one can still be found
    // there. The queue hangs on the old entry and so goes with it.
    this.fadeFrom(this.getCurrent(track), entry);
    this.putOn(track, entry);
    return entry;
  }

  /** Queues an animation behind what the track plays. */
  addAnimation(track: number, name: string, loop: boolean, delay = 0): AnimationTrack | null {
    const animation = this.findAnimation(name);
    if (!animation) return null;
    const entry = new AnimationTrack(animation, loop);
    entry.delay = delay;
    let last = this.getCurrent(track);
    if (!last) {
      // With nothing to wait for it starts at once, and its delay plays no part, as that is read
      // only at a handover.
      this.putOn(track, entry);
      return entry;
    }
    while (last.next) last = last.next;
    last.next = entry;
    return entry;
  }

  getCurrent(track: number): AnimationTrack | null {
    return this.tracks[track] ?? null;
  }

  clearTrack(track: number): void {
    // Writing null beyond the end would lengthen the list for nothing.
    if (track < this.tracks.length) this.tracks[track] = null;
  }

  clearTracks(): void {
    this.tracks.length = 0;
  }

  update(seconds: number): void {
    // The length is read anew on each round, so a track that a listener adds further up is
    // advanced in this same update.
    for (let track = 0; track < this.tracks.length; track++) {
      const entry = this.tracks[track];
      if (entry) this.advance(track, entry, seconds);
    }
  }

  apply(skeleton: Skeleton): void {
    for (const entry of this.tracks) {
      if (!entry) continue;
      const from = entry.blendFrom;
      if (!from) {
        applyAnimation(entry.animation, skeleton, entry.animationTime, entry.alpha);
        continue;
      }
      // The old animation is posed in full, the new one laid over it by the share of the fade.
      // From 0 to 90 degrees, a quarter of the way gives 22.5. Bones that the new one does not key
      // would stay in the old pose, so they are mixed out last.
      const fade = entry.blendDuration > 0 ? Math.min(1, entry.blendTime / entry.blendDuration) : 1;
      applyAnimation(from.animation, skeleton, from.animationTime, 1);
      applyAnimation(entry.animation, skeleton, entry.animationTime, fade * entry.alpha);
      mixOutBones(from.animation, entry.animation, skeleton, fade);
    }
  }

  private putOn(track: number, entry: AnimationTrack): void {
    // Fills the gap below with null: track 2 on an empty state gives null, null and the entry.
    while (this.tracks.length < track) this.tracks.push(null);
    this.tracks[track] = entry;
  }

  private fadeFrom(from: AnimationTrack | null, to: AnimationTrack): void {
    const duration = this.blendDurationFor(from?.animation, to.animation);
    // With nothing to fade from, or no fade time, the new animation shows at once.
    if (!from || duration <= 0) return;
    // Only the direct predecessor ever shows, so a chain of quick changes is not kept alive.
    from.blendFrom = null;
    to.blendFrom = from;
    to.blendDuration = duration;
    to.blendTime = 0;
  }

  private advance(track: number, entry: AnimationTrack, seconds: number): void {
    // During a fade the old animation runs at the speed of the new one. A new one with speed 0
    // freezes both, yet the fade itself goes on.
    const step = seconds * entry.timeScale;
    entry.trackTime += step;
    if (entry.blendFrom) {
      entry.blendFrom.trackTime += step;
      entry.blendTime += seconds;
      if (entry.blendDone) entry.blendFrom = null;
      else if (entry.blendTime >= entry.blendDuration) {
        entry.blendTime = entry.blendDuration;
        entry.blendDone = true;
      }
    }
    if (!entry.isComplete) return;
    entry.onComplete?.(entry);
    for (const listener of this.listeners) listener({ type: 'complete', entry });
    // Read after the callbacks, so an animation that they queue can still take over in this
    // update.
    const { next } = entry;
    // What was told may have put something else on the track.
    if (!next || this.tracks[track] !== entry) return;
    this.fadeFrom(entry, next);
    // Keeps the rhythm when a frame runs past the end: 1 s played to 1.25 with a delay of 0.1
    // starts the next one at 0.15. A longer delay cannot push the start below 0.
    next.trackTime = Math.max(0, entry.trackTime - entry.animation.duration - next.delay);
    this.tracks[track] = next;
  }
}

export function applyAnimation(animation: Animation, skeleton: Skeleton, time: number, alpha: number): void {
  for (const timeline of animation.timelines) applyTimeline(timeline, skeleton, time, alpha);
}

/**
 * Values move from what the skeleton shows towards the key's value by alpha, so 1 sets them and 0
 * leaves them. Before the first key nothing is touched, which lets the rest pose or a lower track
 * show.
 */
export function applyTimeline(timeline: Timeline, skeleton: Skeleton, time: number, alpha: number): void {
  if ('bone' in timeline) {
    const bone = skeleton.bones[timeline.bone];
    if (bone) moveBone(timeline, bone, time, alpha);
    return;
  }
  const at = findFrame(timeline.keys, time);
  if (at < 0) return;
  switch (timeline.kind) {
    case 'attachment': {
      const slot = skeleton.slots[timeline.slot];
      // There is no halfway between two attachments, so the change comes at half the weight. The
      // draw order does the same.
      if (slot && alpha >= 0.5) slot.show(timeline.keys[at]!.name);
      return;
    }
    case 'color': {
      const slot = skeleton.slots[timeline.slot];
      if (!slot) return;
      const key = timeline.keys[at]!;
      // Behind the last key the key stands in for its own successor, and its value is held.
      const next = timeline.keys[at + 1] ?? key;
      const percent = next === key ? 0 : curvePercent(key, next, time);
      // First the value between the two keys, then the move towards it. Halfway from 0 to 1 is
      // 0.5; a slot at 1 with alpha 0.5 ends at 0.75.
      slot.r += (key.r + (next.r - key.r) * percent - slot.r) * alpha;
      slot.g += (key.g + (next.g - key.g) * percent - slot.g) * alpha;
      slot.b += (key.b + (next.b - key.b) * percent - slot.b) * alpha;
      slot.a += (key.a + (next.a - key.a) * percent - slot.a) * alpha;
      return;
    }
    case 'renderOrder':
      if (alpha >= 0.5) applyDrawOrder(skeleton, timeline.keys[at]!);
      return;
    case 'ik': {
      const state = skeleton.ikConstraints[timeline.index];
      if (!state) return;
      const key = timeline.keys[at]!;
      const next = timeline.keys[at + 1] ?? key;
      const percent = next === key ? 0 : curvePercent(key, next, time);
      state.mix += (key.mix + (next.mix - key.mix) * percent - state.mix) * alpha;
      state.softness += (key.softness + (next.softness - key.softness) * percent - state.softness) * alpha;
      // A direction cannot be eased, so it is taken from the current key whatever the weight.
      state.bendSign = key.bendSign;
      return;
    }
    case 'transform': {
      const state = skeleton.transformConstraints[timeline.index];
      if (!state) return;
      const key = timeline.keys[at]!;
      const next = timeline.keys[at + 1] ?? key;
      const percent = next === key ? 0 : curvePercent(key, next, time);
      for (const mix of TRANSFORM_MIXES) {
        state[mix] += (key[mix] + (next[mix] - key[mix]) * percent - state[mix]) * alpha;
      }
      return;
    }
    case 'vertexOffsets': {
      const slot = skeleton.slots[timeline.slot];
      // Offsets fit the vertices of one attachment. If the slot shows another, or there is nothing
      // to deform, they are left out.
      if (!slot || timeline.length === 0 || slot.attachmentName !== timeline.attachmentName) return;
      const key = timeline.keys[at]!;
      const next = timeline.keys[at + 1];
      deform(slot, timeline.length, key, next, next ? curvePercent(key, next, time) : 0, alpha);
      return;
    }
    // Events do not change the pose.
    case 'event':
  }
}

// --- Bones -----------------------------------------------------------------------------------------------

/** Each key takes so many numbers: its time, x, y, how it goes on to the next, and that curve's two control points. */
const rowStep = 8;
/**
 * Numbers, so that the kind of curve fits into the same array as the other values.
 */
const goesOn = { evenly: 0, inSteps: 1, curved: 2 } as const;

/**
 * Rotation puts its angle where x goes and leaves y at 0. A key at 0.5 s with 90 degrees, stepped,
 * becomes 0.5, 90, 0, 1 and four zeros, since only a Bézier curve fills the last four places.
 */
function rowOf(timeline: BoneTimeline): Float64Array {
  const { keys } = timeline;
  const row = new Float64Array(keys.length * rowStep);
  keys.forEach((key: RotateKey | VectorKey, n) => {
    const { curve } = key;
    const [x, y] = 'angle' in key ? [key.angle, 0] : [key.x, key.y];
    const way = curve === null ? goesOn.evenly : curve === 'stepped' ? goesOn.inSteps : goesOn.curved;
    row.set([key.t, x, y, way, ...(typeof curve === 'object' && curve ? curve : [])], n * rowStep);
  });
  return row;
}

/** Most of what an animation does, for dozens of figures in every frame: it reads and makes nothing but numbers. */
function moveBone(timeline: BoneTimeline, bone: Bone, time: number, alpha: number): void {
  // Built on first use and kept with the timeline, so keys that are changed afterwards have no
  // effect on the pose.
  const row = (timeline.row ??= rowOf(timeline));
  if (row.length === 0 || time < row[0]!) return;
  // Halves the range until the last key at or before the time is left. The middle is rounded up,
  // or two neighbours would never close in. With keys at 0, 0.5 and 1 and a time of 0.7, it tries
  // 0.5, then 1, and settles on 0.5.
  let low = 0;
  let high = row.length / rowStep - 1;
  while (low < high) {
    const middle = (low + high + 1) >> 1;
    if (row[middle * rowStep]! <= time) low = middle;
    else high = middle - 1;
  }
  const at = low * rowStep;
  const next = at + rowStep;
  let x = row[at + 1]!;
  let y = row[at + 2]!;
  const way = row[at + 3]!;
  // Behind the last key, or with a stepped curve, x and y stay as the key has them.
  if (next < row.length && way !== goesOn.inSteps) {
    // The search leaves the next key later than the time, so the divisor is above 0.
    let share = (time - row[at]!) / (row[next]! - row[at]!);
    if (way === goesOn.curved) {
      share = bezierAt(row[at + 4]!, row[at + 5]!, row[at + 6]!, row[at + 7]!, share);
    }
    x += (row[next + 1]! - x) * share;
    y += (row[next + 2]! - y) * share;
  }
  // Keys are relative to the rest pose. Rotation, position and shear add to it, while scale
  // multiplies it, so a key of 1 keeps a bone at its own size.
  const { data } = bone;
  switch (timeline.kind) {
    case 'rotate':
      bone.rotation += wrapDegrees(data.rotation + x - bone.rotation) * alpha;
      return;
    case 'translate':
      bone.x += (data.x + x - bone.x) * alpha;
      bone.y += (data.y + y - bone.y) * alpha;
      return;
    case 'scale':
      bone.scaleX += (data.scaleX * x - bone.scaleX) * alpha;
      bone.scaleY += (data.scaleY * y - bone.scaleY) * alpha;
      return;
    case 'shear':
      bone.shearX += (data.shearX + x - bone.shearX) * alpha;
      bone.shearY += (data.shearY + y - bone.shearY) * alpha;
  }
}

// --- Everything else -------------------------------------------------------------------------------------

const TRANSFORM_MIXES = ['rotateMix', 'translateMix', 'scaleMix', 'shearMix'] as const;

/**
 * Working space shared by all meshes and filled afresh by each call of `deform`. Nothing may hold
 * on to it between calls.
 */
let blended = new Float32Array(256);

function deform(
  slot: Slot,
  length: number,
  key: VertexOffsetsKey,
  next: VertexOffsetsKey | undefined,
  percent: number,
  alpha: number,
): void {
  // Grows to twice what is needed, so slightly larger meshes do not each make a new array.
  if (blended.length < length) blended = new Float32Array(length * 2);
  // The offsets are added up in here, so what the previous mesh left has to go first.
  blended.fill(0, 0, length);
  addOffsets(key, length, 1 - percent);
  if (next) addOffsets(next, length, percent);

  const before = slot.vertexOffsets;
  // Mixing needs offsets of the same length to start from. Without them the new ones are taken
  // over whole, even at a low alpha.
  if (alpha >= 1 || before?.length !== length) {
    const offsets = slot.offsetsOfLength(length);
    for (let index = 0; index < length; index++) offsets[index] = blended[index]!;
    slot.vertexOffsets = offsets;
    return;
  }
  for (let index = 0; index < length; index++) before[index]! += (blended[index]! - before[index]!) * alpha;
}

function addOffsets({ values, offset }: VertexOffsetsKey, length: number, weight: number): void {
  if (!values || weight === 0) return;
  // A key may hold part of the mesh, and whatever would run past the end is cut. With a length of
  // 16, an offset of 12 and 8 values, just 4 are added.
  const count = Math.min(values.length, length - offset);
  for (let index = 0; index < count; index++) blended[offset + index]! += values[index]! * weight;
}

/** The last key that is not after the time, or -1 before the first. */
export function findFrame(keys: readonly Key[], time: number): number {
  const first = keys[0];
  if (!first || time < first.t) return -1;
  // The same search as in `moveBone`, over key objects. It needs keys sorted by time, and of
  // several at one time it finds the last.
  let low = 0;
  let high = keys.length - 1;
  while (low < high) {
    const middle = (low + high + 1) >> 1;
    if (keys[middle]!.t <= time) low = middle;
    else high = middle - 1;
  }
  return low;
}

/** How much of the way from one key to the next is done, eased. */
function curvePercent(key: CurvedKey, next: CurvedKey, time: number): number {
  const span = next.t - key.t;
  // Keys at the same time leave nothing to divide by, so the way counts as done.
  if (span <= 0) return 1;
  const { curve } = key;
  const x = (time - key.t) / span;
  if (curve === null) return x;
  if (curve === 'stepped') return 0;
  return bezierAt(curve[0], curve[1], curve[2], curve[3], x);
}

/** Height at x of the curve from (0, 0) to (1, 1) with these two control points. */
export function bezierAt(cx1: number, cy1: number, cx2: number, cy2: number, x: number): number {
  // The curve gives x and height by a third number that runs along it. That number is found for x
  // first, then put into the formula for the height. The end points 0 and 1 make the first term
  // vanish and leave the last as a plain cube.
  const along = curveParameter(cx1, cx2, x);
  const back = 1 - along;
  return 3 * back * along * (back * cy1 + along * cy2) + along * along * along;
}

function curveParameter(cx1: number, cx2: number, x: number): number {
  // x as a polynomial of the parameter
  const cubic = 1 + 3 * (cx1 - cx2);
  const square = 3 * (cx2 - 2 * cx1);
  const linear = 3 * cx1;

  // Newton's method, starting from x itself, which is already the answer when the control points
  // lie at a third and two thirds. Five steps at most.
  let at = x;
  for (let step = 0; step < 5; step++) {
    const error = ((cubic * at + square) * at + linear) * at - x;
    if (Math.abs(error) < 1e-6) return at;
    const slope = (3 * cubic * at + 2 * square) * at + linear;
    // A nearly flat curve would send the next step far away, so the slower search takes over. The
    // same goes for a step that leaves 0 to 1.
    if (slope < 1e-3) break;
    at -= error / slope;
    if (at < 0 || at > 1) break;
  }

  // Too steep or too flat for that: close in from both sides.
  let low = 0;
  let high = 1;
  at = x;
  // Starts over from x and halves the range each time. After 18 rounds it is about 0.000004 wide.
  // This relies on x growing along the curve, as it does with control points between 0 and 1
  // across.
  for (let step = 0; step < 18; step++) {
    const error = ((cubic * at + square) * at + linear) * at - x;
    if (Math.abs(error) < 1e-5) break;
    if (error < 0) low = at;
    else high = at;
    at = (low + high) / 2;
  }
  return at;
}

/** Brings the bones that only the fading animation moved back towards the setup pose. */
export function mixOutBones(from: Animation, to: Animation, skeleton: Skeleton, fraction: number): void {
  // Bones that the new animation keys have already been moved by it, and pulling them to rest as
  // well would spoil that pose.
  const kept = keyedBonesOf(to);
  for (const index of keyedBonesOf(from)) {
    const bone = kept.has(index) ? undefined : skeleton.bones[index];
    if (!bone) continue;
    const { data } = bone;
    // A share of 1 brings the bone fully back to rest. An x of 15 with a rest of 5 becomes 12.5
    // after a quarter of the fade.
    bone.rotation += wrapDegrees(data.rotation - bone.rotation) * fraction;
    bone.x += (data.x - bone.x) * fraction;
    bone.y += (data.y - bone.y) * fraction;
    bone.scaleX += (data.scaleX - bone.scaleX) * fraction;
    bone.scaleY += (data.scaleY - bone.scaleY) * fraction;
    bone.shearX += (data.shearX - bone.shearX) * fraction;
    bone.shearY += (data.shearY - bone.shearY) * fraction;
  }
}

/** The bones that the animation moves. */
export function keyedBonesOf(animation: Animation): ReadonlySet<number> {
  // Collected once and stored on the animation, as fades ask for it in each pose. For an animation
  // that is read late, this opens it.
  animation.keyedBones ??= new Set(
    animation.timelines.flatMap((timeline) => ('bone' in timeline ? [timeline.bone] : [])),
  );
  return animation.keyedBones;
}

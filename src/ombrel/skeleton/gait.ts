// How far through its stride a walking figure has come at each moment of its walk, so that planted feet stay put.
import { AnimationState } from './animation.ts';
import type { SkeletonData } from './skeleton-data.ts';
import { Skeleton, type Bone } from './skeleton.ts';

export const GAIT_STEPS = 48;
/** Share of the mean step that every step moves at least. */
export const GAIT_EASE = 0.12;
/** Bones that tell nothing of the walk. */
export const GAIT_SKIP_BONES = /shadow|fx|slash|smoke|tear|hp-bar|light/i;

export interface GaitCurve {
  /** Seconds of one cycle. */
  duration: number;
  /** Share of the cycle's way done after each of its 48 steps, from 0 to 1. */
  curve: Float32Array;
}

/** Measures how much a body moves over one loop of an animation. */
export function bakeBonePath(data: SkeletonData, animationName: string): GaitCurve | null {
  const skeleton = new Skeleton(data);
  const state = new AnimationState(data);
  const entry = state.setAnimation(0, animationName, true);
  const duration = entry?.animation.duration ?? 0;
  const bones = skeleton.bones.filter((bone) => !GAIT_SKIP_BONES.test(bone.data.name));
  if (!entry || duration <= 0 || bones.length === 0) return null;

  const placesAt = (time: number): number[] => {
    entry.trackTime = time;
    skeleton.resetToRest();
    state.apply(skeleton);
    skeleton.applyOverrides();
    skeleton.solve();
    return bones.flatMap((bone: Bone) => [bone.worldX, bone.worldY]);
  };
  const first = placesAt(0);
  let before = first;
  const distances: number[] = [];
  for (let step = 1; step <= GAIT_STEPS; step++) {
    const places = step === GAIT_STEPS ? first : placesAt((duration * step) / GAIT_STEPS);
    distances.push(distanceBetween(before, places));
    before = places;
  }
  return { duration, curve: curveOf(distances) };
}

function distanceBetween(from: readonly number[], to: readonly number[]): number {
  let sum = 0;
  for (let at = 0; at < from.length; at += 2) {
    sum += Math.hypot(to[at]! - from[at]!, to[at + 1]! - from[at + 1]!);
  }
  return sum;
}

/** A gait from how much happens in each frame of a walk. */
export function buildGait(duration: number, weights: readonly number[]): GaitCurve {
  const frames = weights.length;
  const steps = Array.from({ length: frames > 0 ? GAIT_STEPS : 0 }, (_, step) => {
    const frame = Math.min(frames - 1, Math.floor((step * frames) / GAIT_STEPS));
    return (weights[frame]! * frames) / GAIT_STEPS;
  });
  return {
    duration,
    curve: curveOf(
      steps,
      weights.reduce((sum, weight) => sum + weight, 0),
    ),
  };
}

function curveOf(steps: readonly number[], total = steps.reduce((sum, step) => sum + step, 0)): Float32Array {
  if (!(total > 0)) return Float32Array.from({ length: GAIT_STEPS + 1 }, (_, step) => step / GAIT_STEPS);
  const least = (GAIT_EASE * total) / GAIT_STEPS;
  const sums = [0];
  for (const step of steps) sums.push(sums.at(-1)! + step + least);
  const end = sums.at(-1)!;
  return Float32Array.from(sums, (sum) => sum / end);
}

const gaitCache = new WeakMap<SkeletonData, Map<string, GaitCurve | null>>();

export function gaitCurve(data: SkeletonData, animationName: string): GaitCurve | null {
  const known = gaitCache.get(data) ?? new Map<string, GaitCurve | null>();
  gaitCache.set(data, known);
  let gait = known.get(animationName);
  if (gait === undefined) {
    gait = bakeBonePath(data, animationName);
    known.set(animationName, gait);
  }
  return gait;
}

/** Share of the way done at a share of the cycle's time. */
export function gaitAt({ curve }: GaitCurve, phase: number): number {
  const at = phase * GAIT_STEPS;
  const step = Math.max(0, Math.min(GAIT_STEPS - 1, Math.floor(at)));
  const from = curve[step]!;
  return from + (curve[step + 1]! - from) * (at - step);
}

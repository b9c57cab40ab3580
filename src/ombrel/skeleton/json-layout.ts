// The text layout of skeletons (version 3.8): its shape, and how its single values are read.
import type { Colour, Curve } from './skeleton-data.ts';

export interface BoneJson {
  name: string;
  parent?: string;
  rotation?: number;
  x?: number;
  y?: number;
  scaleX?: number;
  scaleY?: number;
  shearX?: number;
  shearY?: number;
  length?: number;
  transform?: string;
  color?: string;
}

export interface SlotJson {
  name: string;
  bone: string;
  color?: string;
  /**
   * parseHexColour answers white for absent text, so a reader that must tell "no dark colour" from
   * white has to check for absence first.
   */
  dark?: string;
  attachment?: string | null;
  blend?: string;
}

export interface IkJson {
  name: string;
  order?: number;
  bones: string[];
  target: string;
  mix?: number;
  softness?: number;
  bendPositive?: boolean;
  compress?: boolean;
  stretch?: boolean;
  uniform?: boolean;
}

export interface TransformJson {
  name: string;
  order?: number;
  bones: string[];
  target: string;
  local?: boolean;
  relative?: boolean;
  rotation?: number;
  x?: number;
  y?: number;
  scaleX?: number;
  scaleY?: number;
  shearY?: number;
  /**
   * An absent mix counts as 1 in readMixes, so a mix of 0 has to be written out.
   */
  rotateMix?: number;
  translateMix?: number;
  scaleMix?: number;
  shearMix?: number;
}

export interface PathJson {
  name: string;
  order?: number;
  bones: string[];
  target: string;
  positionMode?: string;
  spacingMode?: string;
  rotateMode?: string;
  rotation?: number;
  position?: number;
  spacing?: number;
  rotateMix?: number;
  translateMix?: number;
}

export interface AttachmentJson {
  /** "region" when absent. */
  type?: string;
  name?: string;
  path?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  width?: number;
  height?: number;
  color?: string;
  /**
   * u, v pairs, so the length is twice the number of vertices.
   */
  uvs?: number[];
  triangles?: number[];
  /** x, y for each of the `uvs`, or for each vertex a count and that many groups of bone index, x, y, weight. */
  vertices?: number[];
  hull?: number;
}

export interface SkinJson {
  name: string;
  /** By slot name, then by attachment name. */
  attachments?: Record<string, Record<string, AttachmentJson>>;
}

export interface EventJson {
  int?: number;
  float?: number;
  string?: string;
  audio?: string;
}

/** `curve` is "stepped", or the first of four numbers whose others are c2, c3 and c4, or all four in a list. */
export interface CurveJson {
  time?: number;
  curve?: number | string | number[] | null;
  c2?: number;
  c3?: number;
  c4?: number;
}

export interface BoneTimelinesJson {
  rotate?: (CurveJson & { angle?: number })[];
  translate?: (CurveJson & { x?: number; y?: number })[];
  scale?: (CurveJson & { x?: number; y?: number })[];
  shear?: (CurveJson & { x?: number; y?: number })[];
}

export interface SlotTimelinesJson {
  /**
   * These keys have no curve, because a name cannot be blended: it is swapped at the key's time.
   */
  attachment?: { time?: number; name: string | null }[];
  color?: (CurveJson & { color?: string })[];
  twoColor?: (CurveJson & { light?: string; dark?: string })[];
}

export interface DrawOrderKeyJson {
  time?: number;
  offsets?: { slot: string; offset: number }[];
}

export interface AnimationJson {
  slots?: Record<string, SlotTimelinesJson>;
  bones?: Record<string, BoneTimelinesJson>;
  /**
   * Keys carry just the fields that may change over time; `bones`, `target` and `uniform` have no
   * place in them.
   */
  ik?: Record<
    string,
    (CurveJson & Pick<IkJson, 'mix' | 'softness' | 'bendPositive' | 'compress' | 'stretch'>)[]
  >;
  transform?: Record<
    string,
    (CurveJson & Pick<TransformJson, 'rotateMix' | 'translateMix' | 'scaleMix' | 'shearMix'>)[]
  >;
  /** By skin, slot and attachment name. */
  deform?: Record<
    string,
    Record<string, Record<string, (CurveJson & { offset?: number; vertices?: number[] })[]>>
  >;
  /**
   * The same list under two spellings. A reader that looks for one of them alone would miss the
   * order keys of files that use the other.
   */
  drawOrder?: DrawOrderKeyJson[];
  draworder?: DrawOrderKeyJson[];
  events?: { time?: number; name: string; int?: number; float?: number; string?: string }[];
}

export interface SkeletonJson {
  skeleton?: {
    hash?: string;
    version?: string;
    x?: number;
    y?: number;
    width?: number;
    height?: number;
    fps?: number;
    images?: string;
    audio?: string;
  };
  bones?: BoneJson[];
  slots?: SlotJson[];
  ik?: IkJson[];
  transform?: TransformJson[];
  path?: PathJson[];
  skins?: SkinJson[];
  events?: Record<string, EventJson>;
  animations?: Record<string, AnimationJson>;
}

/**
 * Takes "rrggbb" or "rrggbbaa" without a leading sign, as the digits are cut out by position.
 * "ff000080" gives r 1, g 0, b 0 and a 128 / 255, about 0.5; six digits give alpha 1. Null, absent
 * or empty text gives opaque white. Digits that are not hexadecimal come out as NaN and are not
 * reported.
 */
export function parseHexColour(text: string | null | undefined): Colour {
  if (!text) return { r: 1, g: 1, b: 1, a: 1 };
  const channel = (from: number): number => Number.parseInt(text.slice(from, from + 2), 16) / 255;
  return { r: channel(0), g: channel(2), b: channel(4), a: text.length >= 8 ? channel(6) : 1 };
}

/**
 * Brings the three spellings of a curve to one form: null, "stepped" or exactly four numbers. A
 * key with curve 0.25 and c3 0.75 becomes [0.25, 0, 0.75, 1].
 */
export function parseCurve(key: CurveJson): Curve {
  const { curve } = key;
  // Compared with undefined and null instead of tested for truth, because 0 is a valid first
  // number and must not be taken for an absent curve.
  if (curve === undefined || curve === null) return null;
  // A short list is filled up from 0, 0, 1, 1, so [0.25] becomes [0.25, 0, 1, 1]; numbers past the
  // fourth are dropped.
  if (Array.isArray(curve)) return [curve[0] ?? 0, curve[1] ?? 0, curve[2] ?? 1, curve[3] ?? 1];
  if (typeof curve === 'number') return [curve, key.c2 ?? 0, key.c3 ?? 1, key.c4 ?? 1];
  // Any other string counts as no curve and raises no error.
  return curve === 'stepped' ? 'stepped' : null;
}

/**
 * Only an explicit false gives -1. An absent value means a positive bend, so a plain truth test
 * would turn such constraints the wrong way.
 */
export function bendSign(bendPositive: boolean | undefined): number {
  return bendPositive === false ? -1 : 1;
}

/**
 * Serves both a transform constraint and a key of its timeline, since the parameter asks for
 * nothing but the four mixes. `??` keeps a written 0: { rotateMix: 0 } gives 0 for the rotation
 * and 1 for the other three.
 */
export function readMixes(
  mixes: Pick<TransformJson, 'rotateMix' | 'translateMix' | 'scaleMix' | 'shearMix'>,
) {
  return {
    rotateMix: mixes.rotateMix ?? 1,
    translateMix: mixes.translateMix ?? 1,
    scaleMix: mixes.scaleMix ?? 1,
    shearMix: mixes.shearMix ?? 1,
  };
}

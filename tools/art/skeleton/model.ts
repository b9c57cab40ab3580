// What a skeleton file holds, as far as our figures use it: plain bones, pictures and bent pictures, keyed clips.

export interface BoneRow {
  name: string;
  /** Index of an earlier bone, -1 for a root. */
  parent: number;
  x: number;
  y: number;
  /** 1 when absent. */
  scale?: number;
}
export interface SlotRow {
  name: string;
  bone: number;
  attachment: string | null;
}
export interface RegionRow {
  slot: number;
  key: string;
  path: string;
  x: number;
  y: number;
  width: number;
  height: number;
}
/** A picture on a grid of points, each carried by a few bones: [bone, x, y, weight] per link. */
export interface MeshRow {
  slot: number;
  key: string;
  path: string;
  uvs: number[];
  triangles: number[];
  vertices: [number, number, number, number][][];
}
export type AttachmentRow = RegionRow | MeshRow;

export type Track =
  | { bone: number; kind: 'rotate'; keys: [t: number, angle: number][] }
  | { bone: number; kind: 'translate' | 'scale'; keys: [t: number, x: number, y: number][] };
export type SlotTrack =
  | { slot: number; kind: 'attachment'; keys: [t: number, name: string | null][] }
  | { slot: number; kind: 'alpha'; keys: [t: number, alpha: number][] };
export interface ClipRow {
  name: string;
  slots: SlotTrack[];
  bones: Track[];
}

export interface SkeletonFile {
  width: number;
  height: number;
  bones: BoneRow[];
  slots: SlotRow[];
  attachments: AttachmentRow[];
  clips: ClipRow[];
}

export const lengthOf = (clip: ClipRow): number =>
  Math.max(0, ...[...clip.slots, ...clip.bones].flatMap((track) => track.keys.map((key) => key[0])));

// The skeletons that figures can be made of, by figure key.
import type Phaser from 'phaser';
import type { AttachmentImage, ResolveImage } from './geometry.ts';
import type { SkeletonData } from './skeleton-data.ts';

export type FigureImage = AttachmentImage<Phaser.Textures.Texture>;

export interface SkeletonEntry {
  /** Shared by every figure made from the entry. */
  data: SkeletonData;
  resolve: ResolveImage<Phaser.Textures.Texture>;
}

/** Entries live as long as the page. */
export const skeletonRegistry = new Map<string, SkeletonEntry>();

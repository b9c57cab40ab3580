// Living creatures: from a look to the figure on screen.
import type Phaser from 'phaser';
import type { Armature } from '../skeleton/armature.ts';
import { IDLE_ANIMATION, RUN_ANIMATION } from '../clips.ts';
import animationsTable from '../mixer/data/animations.json';
import genesTable from '../mixer/data/genes.json';
import samplesTable from '../mixer/data/samples.json';
import variantsTable from '../mixer/data/variants.json';
import {
  genesStuff,
  getOmbrelColorPartShift,
  getOmbrelSkeletonFromCombo,
  getOmbrelSkeletonFromGenes,
  getVariantAttachmentPath,
  initOmbrelMixer,
  mixerStuff,
  type OmbrelBuilderResult,
} from '../mixer/index.ts';
import type { AnimationsTable, GenesTable, SamplesTable, VariantsTable } from '../mixer/types.ts';
import { loadPartPictures, partPicture, partTexture, type PartAddresses } from './part-pictures.ts';
import { skeletonRegistry } from '../skeleton/registry.ts';
import { readSkeletonJson } from '../skeleton/skeleton-json.ts';
import type { WatchMember } from '../../td/content/watch.ts';

/** How a creature is mixed: from its 512-bit genes, or from a list of its parts. */
export type LookSource = (
  | { kind: 'genes'; genes: string }
  | {
      kind: 'combo';
      combo: ReadonlyMap<string, string>;
      /** A row of the mixer's colour table. */
      colorVariant: number;
    }
) & {
  /** Worn in the air beside the creature: "air2a". */
  accessory?: string;
};

export const FIGURE_SCALE = 0.18;
const RUN_TO_IDLE_SECONDS = 0.1;
const IDLE_TO_RUN_SECONDS = 0.2;
/** All accessories share this path; a figure shows the one it wears. */
const AIR_DUMMY_PATH = 'body-accessory.air-dummy';

const LOCAL_PART_FOLDER = '/assets/ombrel/';
/** Where creature pictures are that the game does not bring along. */
export const PART_IMAGE_BASE: string = import.meta.env?.VITE_PART_IMAGE_BASE ?? LOCAL_PART_FOLDER;

export function ensureMixer(): void {
  if (mixerStuff.initilized) return;
  initOmbrelMixer(
    genesTable as GenesTable,
    samplesTable as unknown as SamplesTable,
    variantsTable as VariantsTable,
    animationsTable as unknown as AnimationsTable,
  );
}

/** The colour variant of a class, capitalised, for one of its colour values. */
export function colorVariantFor(className: string, colorValue: number): number {
  ensureMixer();
  const rows = genesStuff.ombrelSkinColors;
  const exact = rows.findIndex(
    (row) => row.class === className && row.skin === 0 && row.colorValue === colorValue,
  );
  if (exact >= 0) return exact;
  return Math.max(
    0,
    rows.findIndex((row) => row.class === className),
  );
}

export function watchSource(member: Pick<WatchMember, 'combo' | 'ombrelClass' | 'color'>): LookSource {
  return {
    kind: 'combo',
    combo: new Map(Object.entries(member.combo)),
    colorVariant: colorVariantFor(member.ombrelClass, member.color),
  };
}

/** The key under which a look's skeleton and pictures are kept; `evolved` names the slots whose parts have grown. */
export function figureKeyOf(source: LookSource, evolved: readonly string[] = []): string {
  const worn = source.accessory ? `|acc:${source.accessory}` : '';
  if (source.kind === 'genes') {
    const grown = evolved.length > 0 ? `|evolved:${evolved.toSorted().join(',')}` : '';
    return hashFigureKey(source.genes + grown + worn);
  }
  const entries = [...mergedCombo(source.combo, evolved)].map(([key, value]) => `${key}=${value}`).sort();
  return hashFigureKey(`${entries.join('&')}#${source.colorVariant}${worn}`);
}

export function hashFigureKey(text: string): string {
  let hash = 0;
  for (let at = 0; at < text.length; at++) hash = (Math.imul(hash, 31) + text.charCodeAt(at)) >>> 0;
  return `ombrel:${hash.toString(16)}`;
}

function mergedCombo(combo: ReadonlyMap<string, string>, evolved: readonly string[]): Map<string, string> {
  return new Map([...combo, ...stageEntries(evolved)]);
}

function stageEntries(evolved: readonly string[]): [string, string][] {
  return evolved.map((slot) => [`${slot}.stage`, '1']);
}

export function mixOmbrelSkeleton(
  source: LookSource,
  evolved: readonly string[] = [],
): { mixer: OmbrelBuilderResult; key: string } {
  ensureMixer();
  const key = figureKeyOf(source, evolved);
  if (source.kind === 'genes') {
    const overrides = new Map([['accessory-air', 'accessory-air1a'], ...stageEntries(evolved)]);
    return { mixer: getOmbrelSkeletonFromGenes(source.genes, overrides), key };
  }
  return { mixer: getOmbrelSkeletonFromCombo(mergedCombo(source.combo, evolved), source.colorVariant), key };
}

export interface PartImageEntry extends PartAddresses {
  /** The attachment path that shows the picture: "beast-04.back". */
  path: string;
}

export function partImageAddresses(imagePath: string): PartAddresses {
  return { cdn: PART_IMAGE_BASE + imagePath, url: LOCAL_PART_FOLDER + imagePath };
}

/** The pictures that a mixed skeleton needs, each path once. */
export function figureImageList(result: OmbrelBuilderResult, accessory?: string): PartImageEntry[] {
  const colorKey = result.variant ?? '';
  const shift = getOmbrelColorPartShift(colorKey);
  const entries = new Map<string, PartImageEntry>();
  for (const [slot, attachments] of Object.entries(result.skeletonDataAsset?.skins[0]?.attachments ?? {})) {
    for (const { path } of Object.values(attachments)) {
      if (!path || entries.has(path)) continue;
      const imagePath =
        accessory && path === AIR_DUMMY_PATH
          ? `body-accessory/body-${accessory}.png`
          : getVariantAttachmentPath(slot, path, colorKey, shift);
      entries.set(path, { path, ...partImageAddresses(imagePath) });
    }
  }
  return [...entries.values()];
}

/** The addresses of a look's pictures, without making it ready. */
export const figureFiles = (source: LookSource, evolved: readonly string[]): string[] =>
  figureImageList(mixOmbrelSkeleton(source, evolved).mixer, source.accessory).map(({ url }) => url);

/** The pictures of every figure mixed so far, by figure key. */
const imagesOf = new Map<string, PartImageEntry[]>();

/** Mixes a look once and fetches its pictures; answers the paths whose pictures never arrived. */
async function prepareFigure(
  scene: Phaser.Scene,
  source: LookSource,
  evolved: readonly string[],
): Promise<{ key: string; failedImages: string[] }> {
  const key = figureKeyOf(source, evolved);
  if (!skeletonRegistry.has(key)) {
    const { mixer } = mixOmbrelSkeleton(source, evolved);
    if (!mixer.skeletonDataAsset) throw new Error(`Mixer failed: ${mixer.error ?? 'no skeleton data'}`);
    const images = figureImageList(mixer, source.accessory);
    const addresses = new Map(images.map(({ path, cdn }) => [path, cdn]));
    imagesOf.set(key, images);
    skeletonRegistry.set(key, {
      data: readSkeletonJson(mixer.skeletonDataAsset),
      resolve: (path) => partPicture(addresses.get(path) ?? ''),
    });
  }
  const missing = await loadPartPictures(scene.textures, imagesOf.get(key) ?? []);
  const failedImages = missing.map(({ path }) => `${key}:${path}`);
  if (failedImages.length > 0) console.warn(`[ombrel] parts never arrived: ${failedImages.join(', ')}`);
  return { key, failedImages };
}

export interface SpawnedFigure {
  obj: Armature;
  key: string;
  /** Attachments without a picture are not drawn. */
  failedImages: string[];
}

/**
 * A living creature at a place of the scene. The scene may have stopped by the time its pictures are there: the
 * caller then destroys the figure.
 */
export async function spawnOmbrelFigure(
  scene: Phaser.Scene,
  source: LookSource,
  x: number,
  y: number,
  evolved: readonly string[] = [],
): Promise<SpawnedFigure> {
  const { key, failedImages } = await prepareFigure(scene, source, evolved);
  const obj = scene.add.armature(x, y, key, IDLE_ANIMATION);
  if (source.accessory) obj.skeleton.setAttachment('body-air', `body-${source.accessory}`);
  obj.setScale(FIGURE_SCALE);
  obj.setMix(RUN_ANIMATION, IDLE_ANIMATION, RUN_TO_IDLE_SECONDS);
  obj.setMix(IDLE_ANIMATION, RUN_ANIMATION, IDLE_TO_RUN_SECONDS);
  return { obj, key, failedImages };
}

/** The same, but fails when a part is missing: for figures that are better absent than in pieces. */
export async function spawnWholeOmbrel(scene: Phaser.Scene, source: LookSource): Promise<SpawnedFigure> {
  const figure = await spawnOmbrelFigure(scene, source, 0, 0);
  if (figure.failedImages.length === 0) return figure;
  figure.obj.destroy();
  throw new Error('some of its parts did not arrive');
}

export function spawnOmbrelFromGenes(
  scene: Phaser.Scene,
  genes: string,
  x: number,
  y: number,
): Promise<SpawnedFigure> {
  return spawnOmbrelFigure(scene, { kind: 'genes', genes }, x, y);
}

/** Makes a look ready, so that spawning it later does not wait. Never fails. */
export async function preloadOmbrel(
  scene: Phaser.Scene,
  source: LookSource,
  evolved: readonly string[] = [],
): Promise<void> {
  await prepareFigure(scene, source, evolved).catch(() => {});
}

/** The texture of one of the figure's parts: "mouth", "horn", "tail". */
export function findPartTexture(scene: Phaser.Scene, figureKey: string, name: string): string | undefined {
  const entry = imagesOf.get(figureKey)?.find(({ path }) => path.endsWith(`.${name}`));
  return entry && partTexture(scene.textures, `${figureKey}:${entry.path}`, entry.cdn);
}

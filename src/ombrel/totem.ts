// Totems: three carved parts on one shared skeleton, which stretches for the taller legendary ones.
import type Phaser from 'phaser';
import {
  totemPartById,
  totemParts,
  totemRarities,
  totemSlots,
  type TotemRarity,
  type TotemSlot,
} from '../td/content/totems.ts';
import type { Armature } from './skeleton/armature.ts';
import { IDLE_ANIMATION } from './clips.ts';
import { packPictures, partPicture, partTexture } from './creatures/part-pictures.ts';
import { skeletonRegistry } from './skeleton/registry.ts';
import type { SkeletonJson } from './skeleton/json-layout.ts';
import { readSkeletonJson } from './skeleton/skeleton-json.ts';

export const TOTEM_SKELETON_PATH = '/assets/props/totem.json';
export const TOTEM_PARTS_DIR = '/assets/props/totem-parts';
export const TOTEM_ART_DIR = '/assets/props/totem-parts-art';
const TOTEM_SKELETON_KEY = 'totem-skeleton';
const TOTEM_ART_PREFIX = 'totem-art-';

export const TOTEM_SCALE = 0.42;
export const TOTEM_CALM_IDLES: readonly string[] = [IDLE_ANIMATION, 'action/idle/stretch'];
export const TOTEM_IDLES: readonly string[] = [
  ...TOTEM_CALM_IDLES,
  'action/idle/restack-left',
  'action/idle/restack-right',
  'action/idle/hop-left',
  'action/idle/hop-right',
];
export const TOTEM_LEVEL_ANIM = 'action/level';
const PLANT_ANIMATION = 'action/plant';
export const TOTEM_DEATH_ANIMS: readonly string[] = ['action/die/topple', 'action/die/crumble'];

/** How far a legendary part raises what stands on it. */
export const TOTEM_PART_LIFT: Readonly<Record<string, number>> = {
  'mid-beast-legendary': 53,
  'mid-aquatic-legendary': 39,
  'mid-plant-legendary': 40,
  'mid-bird-legendary': 46,
  'mid-bug-legendary': 33,
  'mid-reptile-legendary': 35,
  'base-beast-legendary': 59,
  'base-aquatic-legendary': 61,
  'base-plant-legendary': 73,
  'base-bird-legendary': 69,
  'base-bug-legendary': 65,
  'base-reptile-legendary': 67,
};
/** How far a legendary head's own picture is raised. */
export const TOTEM_HEAD_LIFT: Readonly<Record<string, number>> = {
  'head-beast-legendary': 44,
  'head-aquatic-legendary': 58,
  'head-plant-legendary': 61,
  'head-bird-legendary': 72,
  'head-bug-legendary': 46,
  'head-reptile-legendary': 57,
};

export interface TotemPartRecord {
  /** "head-beast", "mid-beast", "base-beast" */
  part: string;
  /** "common" when absent. */
  rarity?: TotemRarity;
}

type PartsBySlot = Partial<Record<TotemSlot, TotemPartRecord>>;

function artName({ part, rarity = 'common' }: TotemPartRecord): string {
  return `${part}-${rarity}`;
}

export function totemPartLift(record?: TotemPartRecord): number {
  return record ? (TOTEM_PART_LIFT[artName(record)] ?? 0) : 0;
}

function totemHeadLift(record?: TotemPartRecord): number {
  return record ? (TOTEM_HEAD_LIFT[artName(record)] ?? 0) : 0;
}

export function totemPartKey(id: string): string {
  return `totem-part-${id}`;
}

export function totemArtKey(id: string, rarity: TotemRarity = 'common'): string {
  return `${TOTEM_ART_PREFIX}${id}-${rarity}`;
}

export function totemFigureKey(parts: readonly TotemPartRecord[]): string {
  return `totem:${parts.map(({ part, rarity = 'common' }) => `${part}.${rarity}`).join('+')}`;
}

export function totemArtFile(record: TotemPartRecord): string {
  return `${TOTEM_ART_DIR}/${artName(record)}.png`;
}

/** Queues the skeleton and the pictures of these parts. The caller starts the loader. */
export function loadTotem({ load }: Phaser.Scene, parts: readonly TotemPartRecord[]): void {
  load.json(TOTEM_SKELETON_KEY, TOTEM_SKELETON_PATH);
  for (const record of parts) load.image(totemArtKey(record.part, record.rarity), totemArtFile(record));
}

/** Queues all that any totem is made of. The caller starts the loader. */
export function loadTotemArt(scene: Phaser.Scene): void {
  const { load } = scene;
  for (const { id } of totemParts) {
    load.svg(totemPartKey(id), `${TOTEM_PARTS_DIR}/${id}.svg`, { scale: 1 });
    loadTotem(
      scene,
      totemRarities.map((rarity) => ({ part: id, rarity })),
    );
  }
  // Another rarity's art or the outline stands in for missing art, so it counts as loaded.
  load.on('loaderror', ({ key, type }: Phaser.Loader.File) => {
    if (key.startsWith(TOTEM_ART_PREFIX)) load.emit('filecomplete', key, type);
  });
}

/** The texture that shows a part: the asked rarity's art, else any other, else the outline. */
export function totemArtFor(scene: Phaser.Scene, id: string, rarity: TotemRarity = 'common'): string {
  const keys = [rarity, ...totemRarities].map((candidate) => totemArtKey(id, candidate));
  return keys.find((key) => scene.textures.exists(key)) ?? totemPartKey(id);
}

/** Files each part under its place; a later one of the same place counts. */
function bySlot(parts: readonly TotemPartRecord[]): PartsBySlot {
  const filed: PartsBySlot = {};
  for (const record of parts) {
    const kind = totemPartById(record.part);
    if (kind) filed[kind.slot] = record;
  }
  return filed;
}

/** The skeleton with room for tall parts; the same object when nothing moves. */
export function liftTotemSkeleton(skeleton: SkeletonJson, { base, middle, head }: PartsBySlot): SkeletonJson {
  const [baseLift, middleLift, headLift] = [totemPartLift(base), totemPartLift(middle), totemHeadLift(head)];
  if (baseLift === 0 && middleLift === 0 && headLift === 0) return skeleton;
  const lifted = structuredClone(skeleton);
  for (const bone of lifted.bones ?? []) {
    if (bone.name === 'mid') bone.y = (bone.y ?? 0) + baseLift;
    if (bone.name === 'head') bone.y = (bone.y ?? 0) + middleLift;
  }
  for (const skin of lifted.skins ?? []) {
    const picture = skin.attachments?.head?.head;
    if (picture) picture.y = (picture.y ?? 0) + headLift;
  }
  return lifted;
}

/** Registers a totem's skeleton and answers its figure key; nothing while a part or the skeleton is missing. */
export function buildTotemSkeleton(
  scene: Phaser.Scene,
  parts: readonly TotemPartRecord[],
): string | undefined {
  const key = totemFigureKey(parts);
  if (skeletonRegistry.has(key)) return key;
  const skeleton: SkeletonJson | undefined = scene.cache.json.get(TOTEM_SKELETON_KEY);
  const filed = bySlot(parts);
  if (!skeleton || totemSlots.some((slot) => !filed[slot])) return undefined;
  const artOf = ({ part, rarity }: TotemPartRecord): string => totemArtFor(scene, part, rarity);
  packArt(scene, Object.values(filed).map(artOf));
  skeletonRegistry.set(key, {
    data: readSkeletonJson(liftTotemSkeleton(skeleton, filed)),
    // Asked again until there is a picture: one that did not load may come with a later scene.
    resolve: (path) => {
      const record = filed[path as TotemSlot];
      if (!record) return null;
      const art = artOf(record);
      packArt(scene, [art]);
      return partPicture(art);
    },
  });
  return key;
}

/** Brings loaded art into the textures that figures share, where it also stays clean at small sizes. */
function packArt(scene: Phaser.Scene, keys: readonly string[]): void {
  const loaded = keys.filter((key) => scene.textures.exists(key));
  packPictures(
    scene.textures,
    loaded.map((name) => ({ name, image: scene.textures.get(name).getSourceImage() as HTMLImageElement })),
  );
}

export function spawnTotemFigure(
  scene: Phaser.Scene,
  parts: readonly TotemPartRecord[],
  x: number,
  y: number,
  animation = IDLE_ANIMATION,
): Armature | undefined {
  const key = buildTotemSkeleton(scene, parts);
  return key === undefined ? undefined : scene.add.armature(x, y, key, animation).setScale(TOTEM_SCALE);
}

/** A flat picture of a totem, standing on its place. */
export function totemImageStack(
  scene: Phaser.Scene,
  parts: readonly TotemPartRecord[],
  x: number,
  y: number,
  scale: number,
): Phaser.GameObjects.Container {
  const { base, middle, head } = bySlot(parts);
  const onBase = totemPartLift(base);
  const onMiddle = onBase + totemPartLift(middle);
  const standing = [
    { record: base, lift: 0 },
    { record: middle, lift: onBase },
    { record: head, lift: onMiddle + totemHeadLift(head) },
  ].flatMap(({ record, lift }) =>
    record ? [{ art: totemArtFor(scene, record.part, record.rarity), lift }] : [],
  );
  packArt(
    scene,
    standing.map(({ art }) => art),
  );
  const stack = scene.add.container(x, y);
  for (const { art, lift } of standing) {
    const key = partTexture(scene.textures, `${art}:packed`, art);
    if (key) stack.add(scene.make.image({ key, y: -lift * scale, scale, origin: { x: 0.5, y: 1 } }, false));
  }
  return stack;
}

interface TotemMood {
  /** Scene time until which a single animation plays. */
  busyUntil: number;
  fallen: boolean;
}

const moods = new WeakMap<Armature, TotemMood>();

function moodOf(figure: Armature): TotemMood {
  const mood = moods.get(figure) ?? { busyUntil: 0, fallen: false };
  moods.set(figure, mood);
  return mood;
}

function isStanding(figure: Armature): boolean {
  return !figure.isDestroyed && !moodOf(figure).fallen;
}

function lengthOf(figure: Armature, animation: string, missing: number): number {
  const seconds = figure.findAnimation(animation)?.duration;
  return seconds === undefined ? missing : Math.ceil(seconds * 1000);
}

const pickAny = (list: readonly string[]): string =>
  list[Math.floor(Math.random() * list.length)] ?? IDLE_ANIMATION;

/** Plays one animation and goes back to standing. */
export function playTotemOnce(scene: Phaser.Scene, figure: Armature, animation: string): void {
  if (!isStanding(figure)) return;
  moodOf(figure).busyUntil = scene.time.now + lengthOf(figure, animation, 1000);
  figure.setAnimation(0, animation, false);
  figure.addAnimation(0, IDLE_ANIMATION, true);
}

/** Keeps the figure playing one idle animation after another, as long as it stands. */
export function cycleTotemIdles(
  scene: Phaser.Scene,
  figure: Armature,
  idles: readonly string[] = TOTEM_IDLES,
): void {
  const step = (): void => {
    if (!isStanding(figure)) return;
    const wait = moodOf(figure).busyUntil - scene.time.now;
    if (wait > 0) {
      scene.time.delayedCall(wait, step);
      return;
    }
    const idle = pickAny(idles);
    figure.setAnimation(0, idle, false);
    scene.time.delayedCall(Math.max(400, lengthOf(figure, idle, 2500)), step);
  };
  step();
}

/** Drops a new totem onto its place, part by part, where it then stands idling. */
export function plantTotem(
  scene: Phaser.Scene,
  parts: readonly TotemPartRecord[],
  x: number,
  y: number,
): Armature | undefined {
  const figure = spawnTotemFigure(scene, parts, x, y, PLANT_ANIMATION);
  if (!figure) return undefined;
  playTotemOnce(scene, figure, PLANT_ANIMATION);
  cycleTotemIdles(scene, figure);
  return figure;
}

/** Lets the totem fall for good and answers how many milliseconds that takes. */
export function toppleTotem(figure: Armature): number {
  moodOf(figure).fallen = true;
  const death = pickAny(TOTEM_DEATH_ANIMS);
  figure.setAnimation(0, death, false);
  return lengthOf(figure, death, 2000);
}

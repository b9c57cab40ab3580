// The pictures of talents. Those about creatures show the very part that they make stronger.
import type { Scene } from 'phaser';
import { ensureMixer } from '../../ombrel/creatures/figures.ts';
import { defaultColorVariant, partAddresses } from '../../ombrel/creatures/part-images.ts';
import { partImageAddresses } from '../../ombrel/creatures/figures.ts';
import { getOmbrelColorPartShift, getVariantAttachmentPath, mixerStuff } from '../../ombrel/mixer/index.ts';
import { bodyShapeKey, type BodyShape, type CreatureClass } from '../../td/content/creature.ts';
import type { TalentNode } from '../../td/content/talent-nodes.ts';

/**
 * Finds the address of each talent's picture and loads it as a texture named after the talent's
 * id. The class decides first, then the kind of subject; bodies take a detour through the mixer's
 * skeleton data. A talent without an address is left out of the loading and is not reported as
 * failed.
 */
type Talent = Pick<TalentNode, 'id' | 'cls' | 'subject'>;

export const talentTextureKey = ({ id }: Pick<TalentNode, 'id'>): string => `talent:${id}`;
export const RAID_TAB_KEY = 'raid_tab';

const raidPicture = (name: string): string => `/assets/talents/raid/${name}.png`;

export function talentIconUrl({ id, cls, subject }: Talent): string | undefined {
  // Each path in here returns, so below it cls can only be a creature's class, as bodyUrl demands.
  if (cls === 'mob') {
    // Goes by id and comes before the checks of the subject, so it wins over them.
    if (id === 'mob-party') return raidPicture('party');
    if (subject.kind === 'ability') return raidPicture(subject.icon);
    if (subject.kind === 'monster') return raidPicture(`monster-${subject.slug}`);
    return subject.kind === 'capstone' ? raidPicture('relentless') : undefined;
  }
  if (subject.kind === 'part') return partAddresses({ cls, ...subject })?.url;
  return subject.kind === 'body' ? bodyUrl(cls, subject.shape) : undefined;
}

function bodyUrl(cls: CreatureClass, shape: BodyShape): string | undefined {
  // Has to stay ahead of the reading of mixerStuff.
  ensureMixer();
  const attachments = mixerStuff.sampleSkeletonMap[bodyShapeKey(shape)]?.skins[0]?.attachments.body ?? {};
  // Prefers the attachment called body, else takes the first in the slot. An unknown shape leaves
  // an empty record and ends in undefined.
  const path = (attachments.body ?? Object.values(attachments)[0])?.path;
  if (!path) return undefined;
  const variant = defaultColorVariant(cls);
  const shift = getOmbrelColorPartShift(variant);
  return partImageAddresses(getVariantAttachmentPath('body', path, variant, shift)).url;
}

/** Fetches what is missing and answers the keys that did not come; the caller draws a stand-in for those. */
export function loadTalentIcons(scene: Scene, talents: readonly Talent[]): Promise<string[]> {
  const wanted = talents
    .map((talent) => ({ key: talentTextureKey(talent), url: talentIconUrl(talent) }))
    .filter(({ key, url }) => url !== undefined && !scene.textures.exists(key));
  // With nothing to fetch, the scene's loader is not touched.
  if (wanted.length === 0) return Promise.resolve([]);
  return new Promise((resolve) => {
    const failed: string[] = [];
    const fail = ({ key }: { key: string }): void => {
      // The loader belongs to the whole scene, so errors of other files can arrive here and must
      // not be counted.
      if (wanted.some((picture) => picture.key === key)) failed.push(key);
    };
    scene.load.on('loaderror', fail);
    // Comes after failed files too, so the promise resolves with their keys instead of rejecting.
    scene.load.once('complete', () => {
      // Otherwise each call would leave a listener on the scene's loader.
      scene.load.off('loaderror', fail);
      resolve(failed);
    });
    for (const { key, url } of wanted) scene.load.image(key, url);
    scene.load.start();
  });
}

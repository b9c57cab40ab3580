// The monsters of the horde and the friends that can be called: which files show them, and their figures.
import type Phaser from 'phaser';
import { fetchAsset } from '../../files/asset-files.ts';
import type { Armature } from '../skeleton/armature.ts';
import { IDLE_ANIMATION } from '../clips.ts';
import { loadFigureFiles, type FigureFiles } from '../skeleton/skeleton-files.ts';
import { skeletonRegistry } from '../skeleton/registry.ts';
import type { SkeletonData } from '../skeleton/skeleton-data.ts';

export const CHIMERAS_DIR = '/assets/chimeras';
export const SUMMONERS_DIR = '/assets/summoners';
const OVERRIDES_DIR = '/assets/monsters';

/** Times 0.12; 1 for a figure that is not listed. */
export const CHIMERA_SIZES: Readonly<Record<string, number>> = {
  'flowering-treant': 1.2,
  'treant-fighter': 1.1,
  'dryad-fighter': 0.9,
  'forest-slime-flower': 1.2,
  'aqua-slime-atk': 1.2,
  'aqua-slime-def': 1.2,
  'aqua-slime-sup': 1.2,
  werewolf: 0.9,
  'aqua-slime-boss': 1.4,
};
const CHIMERA_SCALE = 0.12;

/** Monsters that wear another one's figure. */
export const CHIMERA_ALIASES: Readonly<Record<string, string>> = {
  'bomber-slime': 'slime',
  'runner-wolf': 'gray-wolf',
  'zek-wolf': 'gray-wolf',
  'zek-bear': 'mommy-bear',
};

/** Monsters that wear one theme whatever the night is like. */
export const FIXED_CHIMERA_THEMES: Readonly<Record<string, string>> = {
  'zek-wolf': 'zek',
  'zek-bear': 'zek',
};

/** Figures kept in the text layout, by the name of their folder. */
const PATH_OVERRIDES: Readonly<Record<string, string>> = {};

let currentTheme: string | undefined;

/** The colours that all monsters made ready from now on wear; nothing for their own. */
export function setChimeraTheme(theme?: string): void {
  currentTheme = theme;
}

function themeOf(slug: string): string | undefined {
  return FIXED_CHIMERA_THEMES[slug] ?? currentTheme;
}

export function chimeraFigureName(slug: string): string {
  return CHIMERA_ALIASES[slug] ?? slug;
}

export function chimeraKey(slug: string): string {
  const theme = themeOf(slug);
  return `chimera-${theme ? `${theme}-` : ''}${chimeraFigureName(slug)}`;
}

export function chimeraPathOverride(figureName: string): string | undefined {
  return PATH_OVERRIDES[figureName];
}

let themes: Promise<Record<string, string[]>> | undefined;

/** The figures that have files of their own in each theme. */
export function chimeraThemes(): Promise<Record<string, string[]>> {
  themes ??= fetchAsset(`${CHIMERAS_DIR}/themes.json`)
    .then((reply) => reply.json())
    .catch(() => ({}));
  return themes;
}

/** Makes a monster's figure ready; fails when its files do not load. */
export async function loadChimera(scene: Phaser.Scene, slug: string, folder = CHIMERAS_DIR): Promise<void> {
  // Asked for now, wearing today's colours, even if the night ends meanwhile.
  const key = chimeraKey(slug);
  if (skeletonRegistry.has(key)) return;
  await loadChimeraFiles(scene, slug, folder, await themedNameOf(slug, folder), key);
}

/** The addresses of its skeleton, atlas and picture. */
export async function chimeraFiles(slug: string, folder = CHIMERAS_DIR): Promise<string[]> {
  const { stem, skeleton } = filesOf(slug, folder, await themedNameOf(slug, folder));
  return [skeleton, '.atlas', '.png'].map((ending) => stem + ending);
}

async function themedNameOf(slug: string, folder: string): Promise<string | undefined> {
  const theme = themeOf(slug);
  const figureName = chimeraFigureName(slug);
  const isThemed = theme && folder === CHIMERAS_DIR && (await chimeraThemes())[theme]?.includes(figureName);
  return isThemed ? `${theme}-${figureName}` : undefined;
}

export function loadChimeraFiles(
  scene: Phaser.Scene,
  slug: string,
  folder: string,
  themedName?: string,
  key = chimeraKey(slug),
): Promise<void> {
  const figureName = chimeraFigureName(slug);
  return loadFigureFiles(scene.textures, {
    ...filesOf(slug, folder, themedName),
    key,
    name: `chimera ${figureName}`,
    textureKey: `${key}:${figureName}.png`,
  });
}

function filesOf(slug: string, folder: string, themedName?: string): Pick<FigureFiles, 'stem' | 'skeleton'> {
  const figureName = chimeraFigureName(slug);
  const override = chimeraPathOverride(figureName);
  const fileName = themedName ?? figureName;
  if (override) return { stem: `${OVERRIDES_DIR}/${override}/${override}`, skeleton: '.json' };
  return { stem: `${folder}/${fileName}/${fileName}`, skeleton: '.skel' };
}

const scaleOf = (slug: string): number => CHIMERA_SCALE * (CHIMERA_SIZES[chimeraFigureName(slug)] ?? 1);

/** Adds the figure of a monster that has been made ready. */
export function spawnChimera(
  scene: Phaser.Scene,
  slug: string,
  x: number,
  y: number,
  animation = IDLE_ANIMATION,
): Armature {
  return scene.add.armature(x, y, chimeraKey(slug), animation).setScale(scaleOf(slug));
}

/** Figures of monsters that are gone wait here for others that look the same, hidden and at rest. */
export class ChimeraPool {
  private readonly idle = new Map<SkeletonData, Armature[]>();

  constructor(private readonly scene: Phaser.Scene) {}

  /** A figure that is as good as a new one. */
  take(slug: string, animation = IDLE_ANIMATION): Armature {
    const known = skeletonRegistry.get(chimeraKey(slug));
    const figure = known && this.idle.get(known.data)?.pop();
    if (!figure) return spawnChimera(this.scene, slug, 0, 0, animation);
    figure.setPosition(0, 0).setScale(scaleOf(slug)).setRotation(0).setAlpha(1).setDepth(0);
    figure.timeScale = figure.shade = 1;
    figure.flash = 0;
    const { animationState } = figure;
    animationState.clearTracks();
    animationState.defaultBlend = 0;
    figure.setAnimation(0, animation, true);
    figure.updatePose(0);
    // In front of those that were there before.
    return figure.setActive(true).addToDisplayList();
  }

  giveBack(figure: Armature): void {
    const { skeletonData } = figure;
    const idle = this.idle.get(skeletonData) ?? [];
    idle.push(figure.setActive(false).removeFromDisplayList());
    this.idle.set(skeletonData, idle);
  }

  destroy(): void {
    for (const figures of this.idle.values()) for (const figure of figures) figure.destroy();
    this.idle.clear();
  }
}

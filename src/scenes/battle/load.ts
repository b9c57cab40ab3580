import type Phaser from 'phaser';
import { loadGhostFlame } from '../../ombrel/creatures/ghost-flame.ts';
import { dropPicture } from '../../render/pictures.ts';
import { assetsOf, manifest, type Asset } from '../../ui/assets/index.ts';
import { loadBehind, queueAssets, queueFight } from '../../ui/assets/load.ts';
import { setSceneSkins, wornSkin, type WornSkins } from '../../ui/player/cosmetics.ts';
import type { BattleScene } from './battle-scene.ts';

/** The large pictures that were fetched for the last ground. Each takes up to 15 MB, in memory and again on the GPU. */
let largePictures: readonly string[] = [];

const isLarge = ({ width = 0, height = 0 }: Asset): boolean => width * height >= 720 * 592;

/** What shows when the fight opens: the ground's own pictures, the worn skins and what all fights share. Never fails. */
export function loadMissing(scene: Phaser.Scene, groundPictures: readonly string[]): Promise<void> {
  const isWanted = wantedBy(scene, groundPictures);
  const own = manifest.filter(({ key }) => isWanted(key));
  for (const key of largePictures) if (!isWanted(key)) dropPicture(scene, key);
  largePictures = own.filter((asset) => asset.stage === 'on demand' && isLarge(asset)).map(({ key }) => key);
  queueFight(scene);
  queueAssets(scene.load, own);
  return new Promise((resolve) => void scene.load.once('complete', () => resolve()).start());
}

/** What shows in its further course, and then what other scenes will show. Never fails. */
export async function loadFurther(scene: Phaser.Scene): Promise<void> {
  loadGhostFlame(scene).catch((error: unknown) => console.warn('[art] missing', 'ghost', error));
  queueAssets(scene.load, assetsOf('effects'));
  await new Promise((resolve) => scene.load.once('complete', resolve).start());
  loadBehind(scene);
}

/** Whether a key is one of these pictures, or belongs to a skin that the village wears. */
export function wantedBy(scene: Phaser.Scene, groundPictures: readonly string[]): (key: string) => boolean {
  const houses = wornSkin(scene, 'houses')?.art;
  const keys = new Set(groundPictures.flatMap((key) => (houses ? [key, `${key}_${houses}`] : key)));
  const skins = (['crystal', 'trunks'] as const).flatMap((slot) => wornSkin(scene, slot)?.art ?? []);
  return (key) => keys.has(key) || skins.some((art) => key === art || key.startsWith(`${art}_`));
}

/** The skins of a village that has come on screen in the middle of a fight. False when nothing was missing. */
export async function loadWornSkins(
  scene: Phaser.Scene,
  groundPictures: readonly string[],
): Promise<boolean> {
  const { load, textures } = scene;
  const isWanted = wantedBy(scene, groundPictures);
  const missing = manifest.filter(({ key }) => isWanted(key) && !textures.exists(key));
  if (missing.length === 0) return false;
  largePictures = [...largePictures, ...missing.filter(isLarge).map(({ key }) => key)];
  queueAssets(load, missing);
  await new Promise((resolve) => load.once('complete', resolve).start());
  return true;
}

/** The village on screen wears these, or the player's own, as soon as their pictures are there. */
export function wearSkins(battle: BattleScene, worn: WornSkins | undefined): void {
  const { viewGen } = battle;
  setSceneSkins(battle, worn);
  void loadWornSkins(battle, battle.groundPictures()).then(
    (fetched) => fetched && battle.isCurrent(viewGen) && battle.dressBoard(),
  );
}

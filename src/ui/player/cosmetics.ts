// What this village wears, and which picture a scene has to draw for it. A scene that shows another village (a replay,
// the far side of a duel) hands in that village's choice.
import type { Scene } from 'phaser';
import { isRecord, readRecord, writeJson } from '../../net/device/storage.ts';
import { identityWho, ownedSkins } from './belongings.ts';
import { crystalGemKey, DEFAULT_CRYSTAL_SET } from '../drawing/crystal-art.ts';
import { hasTexture } from '../drawing/pictures.ts';
import {
  SKIN_SLOTS,
  skinById,
  standByKey,
  STANDS,
  type Skin,
  type SkinSlot,
  type StandLook,
} from './skins.ts';

export { ownedSkins } from './belongings.ts';
export * from './skins.ts';

/** Skin ids by slot. */
export type WornSkins = Partial<Record<SkinSlot, string>>;

export const SKIN_SLOT_DEFAULTS: Readonly<Record<SkinSlot, string>> = {
  crystal: crystalGemKey(),
  trunks: 'stand_stump',
  houses: 'grove_bg',
};

// The player's own choice, kept on the device for each identity

const storedAs = (): string => `cd.skins.${identityWho()}`;

function readWorn(): WornSkins {
  const { worn } = readRecord(storedAs());
  return isRecord(worn) ? worn : {};
}

/** Puts a skin on, or takes off what the slot wears. Only what is owned and made for the slot fits. */
export function wearSkin(_scene: Scene, slot: SkinSlot, id?: string): void {
  if (id !== undefined && (skinById(id)?.slot !== slot || !ownedSkins().includes(id))) return;
  const worn = readWorn();
  if (id === undefined) delete worn[slot];
  else worn[slot] = id;
  writeJson(storedAs(), { worn });
}

/** The houses that the player wears, before any scene is there to ask for. */
export const wornHouses = (): string | undefined => readWorn().houses;

// What a scene shows

const overrides = new WeakMap<Scene, WornSkins>();

/** Another village's choice, an empty one included; nothing gives the scene back to the player. */
export function setSceneSkins(scene: Scene, worn?: WornSkins): void {
  if (worn) overrides.set(scene, worn);
  else overrides.delete(scene);
}

const skinIn = (slot: SkinSlot, id: string | undefined): Skin | undefined => {
  const skin = id === undefined ? undefined : skinById(id);
  return skin?.slot === slot ? skin : undefined;
};

/** A skin that has left the inventory stays chosen, but is not shown. */
function ownWornSkin(slot: SkinSlot): Skin | undefined {
  const id = readWorn()[slot];
  return id !== undefined && ownedSkins().includes(id) ? skinIn(slot, id) : undefined;
}

export function wornSkin(scene: Scene, slot: SkinSlot): Skin | undefined {
  const worn = overrides.get(scene);
  return worn ? skinIn(slot, worn[slot]) : ownWornSkin(slot);
}

/** The player's own ids, whatever the scene shows: what travels to the other side of a duel. */
export function wornSkinIds(_scene: Scene): WornSkins {
  const worn: WornSkins = {};
  for (const slot of SKIN_SLOTS) {
    const skin = ownWornSkin(slot);
    if (skin) worn[slot] = skin.id;
  }
  return worn;
}

// Pictures

export const crystalArtName = (scene: Scene): string =>
  wornSkin(scene, 'crystal')?.art ?? DEFAULT_CRYSTAL_SET;

/** The key of a skin's own picture, if it has one and the picture is there. */
export function skinArtKey(scene: Scene, { slot, art }: Skin): string | undefined {
  if (art === undefined) return undefined;
  const key = slot === 'crystal' ? crystalGemKey(art) : slot === 'houses' ? `grove_bg_${art}` : art;
  return hasTexture(scene, key) ? key : undefined;
}

/** How to show a skin in a cell or a list: its own picture, or the usual one in its colour. */
export function skinTexture(
  scene: Scene,
  slot: SkinSlot,
  skin?: Skin,
): { key: string; tint?: number } | undefined {
  const own = skin && skinArtKey(scene, skin);
  if (own !== undefined) return { key: own };
  const key = SKIN_SLOT_DEFAULTS[slot];
  if (!hasTexture(scene, key)) return undefined;
  return skin?.tint === undefined ? { key } : { key, tint: skin.tint };
}

/** The pictures of the village that a houses skin paints anew. */
export const HOUSE_SKIN_KEYS: ReadonlySet<string> = new Set([
  'splash_a',
  'grove_bg',
  'grove_fore',
  'hollow_stump',
  'stand_stump',
  'stand_stone',
  'stand_ice',
  'stand_bone',
  'stand_moss',
  'grove_dais',
  'grove_berry_c',
  'grove_leaf_a',
  'cottage_5',
  'cottage_6',
  'cottage_7',
  'arena_bg',
  'sign_road',
  'sign_board',
  'bush_a',
  'fountain',
  'stumps_few',
]);

/** The key to draw in place of a picture of the village. */
export function skinnedKey(scene: Scene, key: string): string {
  const art = HOUSE_SKIN_KEYS.has(key) ? wornSkin(scene, 'houses')?.art : undefined;
  const skinned = `${key}_${art}`;
  return art !== undefined && hasTexture(scene, skinned) ? skinned : key;
}

function skinSlotOfKey(key: string): SkinSlot | undefined {
  if (/^(house|cottage)/.test(key)) return 'houses';
  return key.startsWith('stand_') ? 'trunks' : undefined;
}

export function skinTint(scene: Scene, key: string): number | undefined {
  const slot = skinSlotOfKey(key);
  return slot && wornSkin(scene, slot)?.tint;
}

export function multiplyTints(a?: number, b?: number): number | undefined {
  if (a === undefined || b === undefined) return a ?? b;
  const channel = (shift: number): number =>
    Math.round((((a >> shift) & 0xff) * ((b >> shift) & 0xff)) / 255) << shift;
  return channel(16) | channel(8) | channel(0);
}

/** Keeps a measure of the usual picture true for one of another height. */
export function scaleByHeight(scene: Scene, shown: string, usual: string, value: number): number {
  const heightOf = (key: string): number =>
    hasTexture(scene, key) ? scene.textures.getFrame(key).height : 0;
  const [height, usualHeight] = [heightOf(shown), heightOf(usual)];
  return height && usualHeight ? (value * usualHeight) / height : value;
}

/** The stand to draw where a ground asks for `key`. */
export function standFor(scene: Scene, key: string): StandLook {
  const stand =
    standByKey(wornSkin(scene, 'trunks')?.art ?? key) ?? standByKey(key) ?? (STANDS[0] as StandLook);
  if (hasTexture(scene, stand.key)) return stand;
  return standByKey('stand_stump') ?? stand;
}

// The moonlit village is large and worn by few, so its pictures wait until they are needed

const moonlitProps = [
  'sign_board_moonlit',
  'sign_road_moonlit',
  'stand_stump_moonlit',
  'stand_stone_moonlit',
  'stand_moss_moonlit',
  'stand_ice_moonlit',
  'stand_bone_moonlit',
  'hollow_stump_moonlit',
  'grove_dais_moonlit',
  'hollow_bush',
];

export const MOONLIT_ART: Readonly<Record<string, string>> = {
  splash_a_moonlit: 'assets/village_halloween.webp',
  grove_bg_moonlit: 'assets/village_halloween.webp',
  grove_fore_moonlit: 'assets/props/hollow_fore.png',
  ...Object.fromEntries(moonlitProps.map((key) => [key, `assets/props/${key}.png`])),
  home_dais_moonlit: 'assets/ui/home/dais_moonlit.png',
  home_dais_glow_moonlit: 'assets/ui/home/dais_glow_moonlit.png',
};

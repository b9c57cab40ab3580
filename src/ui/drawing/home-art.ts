// The painted pieces of the home square: the play bar, the wooden signs and the medals.
import type { GameObjects, Scene } from 'phaser';
import { addPicture, hasTexture } from './pictures.ts';
import { fitText, rimmedStyle } from '../text.ts';

type Container = GameObjects.Container;
type Text = GameObjects.Text;

export const homeKey = (name: string): string => `home_${name}`;

export function homeArtKey(scene: Scene, name: string): string | undefined {
  const key = homeKey(name);
  return hasTexture(scene, key) ? key : undefined;
}

/** Places on the profile's plate, as shares of its width and height; the ring's radius goes by the height. */
export const PROFILE_PLATE = {
  w: 440,
  h: 126,
  scale: 0.8,
  ring: { x: 0.175, y: 0.5, r: 0.355 },
  text: 0.33,
  tab: { x: 0.864, y: 0.715 },
} as const;

// The play bar

export const PLAY_BAR = {
  w: 1212,
  h: 212,
  /** Left, top, right and bottom of each slot in the picture. */
  slots: [
    [69, 56, 429, 174],
    [460, 56, 780, 174],
    [813, 56, 1143, 174],
  ],
} as const;

/** Puts neighbouring slots 204 units apart. */
export const PLAY_BAR_SCALE = 204 / 371;

export interface PlaySlot {
  label: string;
  sub: string;
  artKey?: string;
}

export interface PlayBar {
  c: Container;
  w: number;
  h: number;
}

export function playBar(scene: Scene, slots: readonly PlaySlot[], chosen: number): PlayBar | undefined {
  const key = homeArtKey(scene, 'bar_play');
  if (!key) return undefined;
  const dimmers: GameObjects.Graphics[] = [];
  const c = scene.add.container(0, 0, [scene.add.image(0, 0, key).setScale(PLAY_BAR_SCALE)]);
  slots.forEach(({ label, sub, artKey }, at) => {
    const place = PLAY_BAR.slots[at];
    if (!place) return;
    const [left, top, right, bottom] = place;
    const w = (right - left) * PLAY_BAR_SCALE;
    const h = (bottom - top) * PLAY_BAR_SCALE;
    const x = ((left + right - PLAY_BAR.w) / 2) * PLAY_BAR_SCALE;
    const y = ((top + bottom - PLAY_BAR.h) / 2) * PLAY_BAR_SCALE;
    const art = artKey === undefined ? undefined : addPicture(scene, artKey, x - w / 2 + 30, y, 46);
    const middle = art ? x + 20 : x;
    const room = w - (art ? 70 : 20);
    const texts = [
      fitText(scene.add.text(middle, y - 9, label, rimmedStyle(21, '#ffffff', 5)).setOrigin(0.5), room, 14),
      fitText(scene.add.text(middle, y + 14, sub, rimmedStyle(12, '#ffffff', 3)).setOrigin(0.5), room, 9),
    ];
    const parts = art ? [art, ...texts] : texts;
    c.add(parts);
    if (at === chosen) return;
    const dimmer = scene.add.graphics().fillStyle(0x2b2119, 0.62);
    dimmers.push(dimmer.fillRoundedRect(x - w / 2 + 2, y - h / 2 + 2, w - 4, h - 4, 12));
    for (const part of parts) part.setAlpha(0.55);
  });
  c.add(dimmers);
  return { c, w: PLAY_BAR.w * PLAY_BAR_SCALE, h: PLAY_BAR.h * PLAY_BAR_SCALE };
}

// Signs under the doors

interface SignSlices {
  /** The rows of the board in the picture, and the widths of its ends. */
  top: number;
  bottom: number;
  l: number;
  r: number;
}

export const SIGN_SLICES = {
  sign_leafy: { top: 38, bottom: 153, l: 32, r: 32 },
  sign_mid: { top: 26, bottom: 143, l: 32, r: 32 },
  sign_posts: { top: 24, bottom: 160, l: 58, r: 58 },
  sign_small: { top: 23, bottom: 122, l: 30, r: 30 },
  sign_arch: { top: 56, bottom: 191, l: 42, r: 42 },
  sign_long: { top: 49, bottom: 171, l: 38, r: 38 },
  panel_wide: { top: 34, bottom: 170, l: 38, r: 38 },
  sign_arrow: { top: 40, bottom: 202, l: 30, r: 70 },
} as const satisfies Record<string, SignSlices>;

export type SignName = keyof typeof SIGN_SLICES;

/** How high a board and an icon on it are shown. */
export const SIGN_BODY = 60;
export const SIGN_ICON = 84;

export interface Sign {
  /** From back to front, around the board's middle. */
  parts: GameObjects.GameObject[];
  w: number;
  h: number;
}

/** A board as long as its text. `icon` names a piece of home art or gives a key. */
export function leafySign(
  scene: Scene,
  text: Text,
  icon?: string | { key: string },
  name: SignName = 'sign_leafy',
): Sign | undefined {
  const key = homeArtKey(scene, name);
  if (!key) return undefined;
  const { top, bottom, l, r } = SIGN_SLICES[name];
  const scale = SIGN_BODY / (bottom - top);
  const ends = l * scale + 4;
  const left = icon ? Math.max(48, ends) : ends;
  const right = r * scale + 10;
  const w = Math.max(120, text.width + left + right);

  const sign = scene.add.image(0, 0, key);
  const h = sign.height * scale;
  sign.setDisplaySize(w, h).setY(h / 2 - ((top + bottom) / 2) * scale);
  text.setOrigin(0.5).setPosition((left - right) / 2, -1);
  const iconKey = typeof icon === 'string' ? homeKey(icon) : icon?.key;
  const picture = iconKey === undefined ? undefined : addPicture(scene, iconKey, -w / 2 + 6, -2, SIGN_ICON);
  return { parts: picture ? [sign, picture, text] : [sign, text], w, h: SIGN_ICON };
}

// Medals behind the door badges

/** In the picture: the height of the ring, and the row of the label's middle. */
export const MEDAL_SPECS: Readonly<Record<string, { top: number; mid: number }>> = {
  medal_a: { top: 128, mid: 157 },
  medal_b: { top: 128, mid: 156 },
  medal_c: { top: 128, mid: 156 },
  medal_gear: { top: 126, mid: 154 },
};

export const MEDAL_RING = 60;

/** Lays a medal behind everything in the container and moves its label onto the medal's ribbon. */
export function addMedal(
  scene: Scene,
  container: Container,
  standIn: GameObjects.Graphics | undefined,
  name: string,
): boolean {
  const key = homeArtKey(scene, name);
  if (!key) return false;
  const image = scene.add.image(0, 0, key);
  const { top, mid } = MEDAL_SPECS[name] ?? { top: 0.65 * image.height, mid: 0.8 * image.height };
  const scale = MEDAL_RING / top;
  const middle = 0.52 * top;
  image.setOrigin(0.5, middle / image.height).setScale(scale);
  const labelY = (mid - middle) * scale;
  for (const part of container.list)
    if (part.type === 'Text' && (part as Text).y >= 30) (part as Text).setY(labelY);
  container.addAt(image, 0).setData({ medal: true, labelY });
  standIn?.clear();
  return true;
}

// Keys and sizes that several screens share

export const ZEK_COIN_KEY = 'zek_coin';
export const QUD_COIN_KEY = 'qud_coin';

/** Vector icons of what can be wrong with a monster. */
export const STATUS_ICONS = {
  poison: 'poison',
  slow: 'slow',
  stun: 'stun',
  root: 'root',
  chill: 'slow',
} as const;

export function totemTextureKey(scene: Scene, id: string): string {
  return hasTexture(scene, `totem_${id}`) ? `totem_${id}` : 'totem_a';
}

import type { Scene } from 'phaser';
import { beforeEach, expect, it, vi } from 'vitest';
import { useBelongings } from './belongings.ts';
import {
  multiplyTints,
  setSceneSkins,
  skinnedKey,
  skinTexture,
  skinTint,
  standFor,
  wearSkin,
  wornSkin,
  wornSkinIds,
} from './cosmetics.ts';
import { ownedEmotes } from './emotes.ts';

const player = { who: 'guest', skins: [] as string[], emotes: [] as string[] };
let changed = (): void => {};
let stored: Map<string, string>;

/**
 * Supplies nothing of a scene but the lookup of textures. Each call makes a new object, so a
 * choice set for one scene cannot leak into another test.
 */
function sceneWith(...textures: string[]): Scene {
  return { textures: { exists: (key: string) => textures.includes(key) } } as unknown as Scene;
}

beforeEach(() => {
  stored = new Map();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
  });
  // Must come before `useBelongings`, which reads the emotes at once. The object is filled rather
  // than replaced, as the functions below hold on to it.
  Object.assign(player, {
    who: 'guest',
    skins: ['trunks-ice', 'trunks-ash', 'houses-winter', 'houses-slate'],
    emotes: [],
  });
  useBelongings({
    who: () => player.who,
    skins: () => player.skins,
    emotes: () => player.emotes,
    onChange: (listener) => (changed = listener),
  });
});

// `crystal-tide` fits the slot but is not owned, and `trunks-ice` is owned but belongs to another
// slot. Both are turned away before anything is written.
it('wears only what is owned and fits the slot', () => {
  const scene = sceneWith();
  wearSkin(scene, 'crystal', 'crystal-tide');
  wearSkin(scene, 'crystal', 'trunks-ice');
  wearSkin(scene, 'trunks', 'trunks-ice');
  expect(wornSkinIds(scene)).toEqual({ trunks: 'trunks-ice' });
  // Losing the skin only hides it. The stored choice stays, so it shows again once owned, without
  // a second `wearSkin`.
  player.skins = [];
  expect(wornSkin(scene, 'trunks')).toBeUndefined();
  player.skins = ['trunks-ice'];
  expect(wornSkin(scene, 'trunks')?.id).toBe('trunks-ice');
  wearSkin(scene, 'trunks');
  expect(wornSkinIds(scene)).toEqual({});
});

it('keeps the choices of two players on one device apart', () => {
  const scene = sceneWith();
  wearSkin(scene, 'trunks', 'trunks-ice');
  // The name is part of the storage key, so this player reads `cd.skins.0xabc`, which holds
  // nothing.
  player.who = '0xabc';
  expect(wornSkinIds(scene)).toEqual({});
  player.who = 'guest';
  expect(wornSkinIds(scene)).toEqual({ trunks: 'trunks-ice' });
});

it('shows another village as it is dressed, also when it wears nothing', () => {
  const scene = sceneWith();
  wearSkin(scene, 'trunks', 'trunks-ice');
  // Another village's choice is not held against this player's inventory: `crystal-core` shows
  // although it is not owned. The slot still counts, so a houses skin on the trunks gives nothing.
  setSceneSkins(scene, { crystal: 'crystal-core', trunks: 'houses-winter' });
  expect([wornSkin(scene, 'crystal')?.id, wornSkin(scene, 'trunks')]).toEqual(['crystal-core', undefined]);
  setSceneSkins(scene, {});
  expect(wornSkin(scene, 'trunks')).toBeUndefined();
  expect(wornSkinIds(scene)).toEqual({ trunks: 'trunks-ice' });
  setSceneSkins(scene);
  expect(wornSkin(scene, 'trunks')?.id).toBe('trunks-ice');
});

it('draws a skin with the pictures that are there', () => {
  const scene = sceneWith('grove_bg', 'grove_bg_winter', 'stand_stump', 'stand_ice', 'cottage_6');
  wearSkin(scene, 'houses', 'houses-winter');
  expect(['grove_bg', 'stand_stump', 'tomb'].map((key) => skinnedKey(scene, key))).toEqual([
    'grove_bg_winter',
    'stand_stump',
    'tomb',
  ]);
  // Neither of these skins has art of its own, so the usual pictures are tinted. `hollow_stump`
  // begins with none of the prefixes that lead to a slot and gets no tint.
  wearSkin(scene, 'houses', 'houses-slate');
  wearSkin(scene, 'trunks', 'trunks-ash');
  expect(['cottage_6', 'stand_stump', 'hollow_stump'].map((key) => skinTint(scene, key))).toEqual([
    0xa9b6c9,
    0x8c8790,
    undefined,
  ]);
  expect(skinTexture(scene, 'houses', wornSkin(scene, 'houses'))).toEqual({
    key: 'grove_bg',
    tint: 0xa9b6c9,
  });
  expect(standFor(scene, 'stand_wood').key).toBe('stand_stump');
  wearSkin(scene, 'trunks', 'trunks-ice');
  expect(standFor(scene, 'stand_stump').key).toBe('stand_ice');
});

it('lays one tint over another', () => {
  expect(multiplyTints(0xffffff, 0x8c8790)).toBe(0x8c8790);
  // Per channel 128 * 128 / 255 is about 64.25, rounded to 64, or 0x40.
  expect(multiplyTints(0x808080, 0x808080)).toBe(0x404040);
  expect(multiplyTints(undefined, 0x123456)).toBe(0x123456);
});

it('survives a broken record', () => {
  for (const broken of ['{', '[]', 'null', '{"worn":["x"]}', '{"worn":null}']) {
    stored.set('cd.skins.guest', broken);
    expect(wornSkinIds(sceneWith())).toEqual({});
  }
});

it('offers the free emotes and what the present player owns', () => {
  const ids = () => ownedEmotes().map(({ id }) => id);
  const free = ['hi', 'nice', 'wow', 'haha', 'oops', 'gg'];
  expect(ids()).toEqual(free);
  player.emotes = ['rage', 'crown', 'hi'];
  changed();
  // The order is the catalogue's, not the player's, and the `hi` that is both free and owned
  // appears once.
  expect(ids()).toEqual([...free, 'crown', 'rage']);
  player.emotes = [];
  changed();
  expect(ids()).toEqual(free);
});

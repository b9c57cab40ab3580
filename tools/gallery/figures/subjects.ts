// Everything the gallery can show, by name, and how each is brought onto the stage.
import type Phaser from 'phaser';
import type { Armature } from '../../../src/ombrel/skeleton/armature.ts';
import {
  loadChimera,
  setChimeraTheme,
  spawnChimera,
  SUMMONERS_DIR,
} from '../../../src/ombrel/monsters/chimera-loader.ts';
import { spawnOmbrelFigure, type LookSource } from '../../../src/ombrel/creatures/figures.ts';
import {
  dressGhost,
  GHOST_FLAME_KEY,
  loadGhostFlame,
  spawnGhostFlame,
} from '../../../src/ombrel/creatures/ghost-flame.ts';
import { EVOLVE_ORDER } from '../../../src/ombrel/creatures/looks.ts';
import { findSpeaker } from '../../../src/ombrel/creatures/speakers.ts';
import { loadTotemArt, spawnTotemFigure } from '../../../src/ombrel/totem.ts';
import {
  FIGURE_CLASSES,
  FIGURE_PART_NUMBERS,
  FIGURE_PART_SLOTS,
  WATCH_ROSTER,
} from '../../../src/td/content/watch.ts';
import { classes, shapeNames } from '../../../src/td/content/creature.ts';
import { monsters } from '../../../src/td/content/monsters.ts';
import { totemRarities, type TotemRarity } from '../../../src/td/content/totems.ts';

/** What the page's address and the form say, by name; "" for what is not set. */
export type Choices = Readonly<Record<string, string>>;

const BODIES = [...Object.keys(shapeNames), 'tessel', 'mystic-normal', 'mystic-fuzzy'];
/** Bodies that bring colours of their own, by the number of their skin. */
const SKINS: Readonly<Record<string, string>> = { frosty: '1', summer: '2', nightmare: '3' };

/**
 * The keys are the families that the form offers and `spawn` switches on; the values are the names
 * it accepts for them. "flame" among the ghosts is no member of the watch and so stays without a
 * face.
 */
export const FAMILIES: Readonly<Record<string, readonly string[]>> = {
  watch: [...WATCH_ROSTER.map((member) => member.id), 'shaman', 'wrench', 'puddle'],
  mixed: ['mixed'],
  bodies: [...BODIES, ...Object.keys(SKINS)],
  monsters: monsters.map(({ slug }) => slug),
  friends: ['clover', 'littlerobin', 'orlen', 'mushroom', 'trunk'],
  ghosts: ['flame', ...WATCH_ROSTER.slice(0, 4).map((member) => member.id)],
  totems: [...classes],
};

/** Parts, body, colour and growth of a creature mixed by hand. */
export const MIXER_CHOICES: Readonly<Record<string, readonly string[]>> = {
  body: FAMILIES.bodies!,
  ...Object.fromEntries(
    FIGURE_PART_SLOTS.map((slot) => [
      slot,
      FIGURE_CLASSES.flatMap((name) => FIGURE_PART_NUMBERS[slot].map((number) => `${name}-${number}`)),
    ]),
  ),
  colour: Array.from({ length: 67 }, (_, index) => String(index)),
};

/**
 * Brings one figure to 0, 0 and leaves place, scale and clip to the caller. A failure rejects the
 * promise, which the gallery turns into a warning. `grown` takes that many entries from the front
 * of EVOLVE_ORDER: "2" gives the first two, a missing choice none.
 */
export async function spawn(scene: Phaser.Scene, choices: Choices, name: string): Promise<Armature> {
  const grown = EVOLVE_ORDER.slice(0, Number(choices.grown ?? 0));
  switch (choices.family) {
    case 'monsters':
      // The theme is not an argument of the loader but set by a call of its own, so it has to come
      // first. "" is passed on as undefined.
      setChimeraTheme(choices.theme || undefined);
      await loadChimera(scene, name);
      return spawnChimera(scene, name, 0, 0);
    case 'friends':
      await loadChimera(scene, name, SUMMONERS_DIR);
      return spawnChimera(scene, name, 0, 0);
    case 'ghosts':
      return spawnGhost(scene, name);
    case 'totems':
      // The cast checks nothing at run time: a rarity from the address goes through as it is, and
      // only a missing or empty one becomes common.
      return spawnTotem(scene, name, (choices.rarity as TotemRarity) || 'common');
    case 'mixed':
    case 'bodies': {
      const body = choices.family === 'bodies' ? name : choices.body;
      // In the family of bodies the name is the body, and it replaces the one in the copied
      // choices; the other parts still come from the choices.
      return (await spawnOmbrelFigure(scene, mixedLook({ ...choices, body: body || 'normal' }), 0, 0, grown))
        .obj;
    }
    default:
      // The watch ends up here, and so does a family that the switch does not know. The name needs
      // a speaker with a source, as the ! is no check.
      return (await spawnOmbrelFigure(scene, findSpeaker(name).source!, 0, 0, grown)).obj;
  }
}

function mixedLook(choices: Choices): LookSource {
  const combo = new Map([
    ['body', `body-${choices.body}`],
    ['body-class', 'beast'],
    ['accessory-air', 'accessory-air1a'],
    ['body.skin', SKINS[choices.body!] ?? '0'],
  ]);
  // A slot without a choice takes the second entry of its list, so a body can be shown before any
  // part was picked.
  for (const slot of FIGURE_PART_SLOTS) combo.set(slot, choices[slot] || MIXER_CHOICES[slot]![1]!);
  // Has to follow the loop, which fills in "ears": "ear" repeats that same value.
  combo.set('ear', combo.get('ears')!);
  return { kind: 'combo', combo, colorVariant: Number(choices.colour || 0) };
}

async function spawnGhost(scene: Phaser.Scene, name: string): Promise<Armature> {
  await loadGhostFlame(scene);
  const member = WATCH_ROSTER.find(({ id }) => id === name);
  const key = `ghost:${name}`;
  // Splits a part such as "plant-10" into the class "plant" and the number 10. It relies on a
  // member being there, so it is called only in the branch below that has checked for one.
  const face = (slot: 'eyes' | 'mouth') => {
    const [cls, value] = member!.combo[slot]!.split('-');
    return { slot, cls: cls as (typeof classes)[number], value: Number(value) };
  };
  const dressed = member ? await dressGhost(scene, key, face('eyes'), face('mouth')) : false;
  // An undressed ghost, whether it is the plain flame or dressing answered false, uses the common
  // key; a dressed one uses the key made from its name.
  return spawnGhostFlame(scene, 0, 0, 'idle', undefined, dressed ? key : GHOST_FLAME_KEY);
}

async function spawnTotem(scene: Phaser.Scene, cls: string, rarity: TotemRarity): Promise<Armature> {
  // The cached skeleton tells that the art has been loaded, so later totems skip the wait.
  if (!scene.cache.json.exists('totem-skeleton')) {
    await new Promise((resolve) => {
      loadTotemArt(scene);
      // Listening begins before the loader starts, so its completion cannot be missed.
      scene.load.once('complete', resolve);
      scene.load.start();
    });
  }
  // All three parts share class and rarity: for "plant" they are head-plant, mid-plant and
  // base-plant.
  const parts = ['head', 'mid', 'base'].map((place) => ({ part: `${place}-${cls}`, rarity }));
  const figure = spawnTotemFigure(scene, parts, 0, 0);
  if (!figure) throw new Error('The totem skeleton is missing.');
  return figure;
}

/**
 * The empty first entry means no theme; the form shows it as "none" and `spawn` turns it into
 * undefined.
 */
export const THEMES = ['', 'ember', 'zek'];
export const RARITIES = totemRarities;

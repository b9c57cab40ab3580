/*
 * Checks how looks, figure keys, part pictures, speakers, monster themes and totems are derived,
 * without a scene or a canvas. Most cases compare exact strings, since these serve as registry
 * keys or picture addresses and a changed one would miss its figure or file. The Watch's roster
 * supplies real looks, which go through the mixer and its tables as they do in the game. The
 * monsters' theme is state kept by its module, so the test that sets it also clears it again; the
 * others build what they need.
 */
import { describe, expect, it } from 'vitest';
import { chimeraKey, setChimeraTheme } from '../monsters/chimera-loader.ts';
import { figureImageList, figureKeyOf, hashFigureKey, mixOmbrelSkeleton, watchSource } from './figures.ts';
import { evolvedSlots, heroEvolvedSlots, ombrelSource } from './looks.ts';
import { partImageUrl } from './part-images.ts';
import { findSpeaker } from './speakers.ts';
import { liftTotemSkeleton, totemFigureKey } from '../totem.ts';
import { WATCH_ROSTER } from '../../td/content/watch.ts';

const genes = (accessory?: string) => ({ kind: 'genes' as const, genes: '0xabc', accessory });

describe('figure keys', () => {
  // The hash multiplies by 31 and adds each character code: 97, then 97 * 31 + 98 = 3105, then
  // 3105 * 31 + 99 = 96354, which is 17862 in hexadecimal. An empty text leaves it at 0.
  it.each([
    ['abc', 'ombrel:17862'],
    ['', 'ombrel:0'],
  ])('hash "%s"', (text, key) => expect(hashFigureKey(text)).toBe(key));

  it('tell looks apart by what is grown and worn, in any order', () => {
    // With nothing grown or worn, no suffix is added and the genes alone are hashed.
    expect(figureKeyOf(genes())).toBe(hashFigureKey('0xabc'));
    expect(figureKeyOf(genes(), ['tail', 'horn'])).toBe(figureKeyOf(genes(), ['horn', 'tail']));
    const brisket = watchSource(WATCH_ROSTER[0]!);
    const keys = [
      figureKeyOf(brisket),
      figureKeyOf(brisket, ['horn']),
      figureKeyOf({ ...brisket, accessory: 'air2a' }),
    ];
    // Five looks must give five keys; two that shared one would also share a skeleton and its
    // pictures.
    expect(new Set([...keys, figureKeyOf(genes()), figureKeyOf(genes('air2a'))]).size).toBe(5);
  });
});

describe('the Watch', () => {
  const partsOf = (id: string) => {
    // An id that is not in the roster makes this destructuring throw, so a renamed member fails
    // here too.
    const { body, eyes, ears, ear, horn, mouth, back, tail } = WATCH_ROSTER.find(
      (member) => member.id === id,
    )!.combo;
    return [body, eyes, ears, ear, horn, mouth, back, tail].join(' ');
  };

  it.each([
    ['brisket', 'body-sumo bird-02 beast-04 beast-04 bird-06 beast-08 aquatic-06 beast-12'],
    ['fernanda', 'body-curly plant-04 plant-06 plant-06 beast-06 plant-10 beast-12 bug-08'],
    ['basker', 'body-sumo reptile-02 reptile-12 reptile-12 reptile-08 aquatic-10 bug-12 plant-06'],
  ])('%s always has the same parts', (id, parts) => expect(partsOf(id)).toBe(parts));

  it('asks for each of its pictures once', () => {
    const { mixer } = mixOmbrelSkeleton(watchSource(WATCH_ROSTER[0]!), ['horn']);
    const images = figureImageList(mixer);
    const urls = images.map(({ url }) => url);
    // The list is already unique by attachment path. This asks for more: no two paths may lead to
    // the same picture.
    expect(new Set(urls).size).toBe(urls.length);
    expect(urls).toContain('/assets/ombrel/body-sumo/body/beast-02.png');
    expect(urls).toContain('/assets/ombrel/bird-06-lv2/horn.png');
    // The attachment path stays the same whatever is worn; only the picture behind it follows the
    // accessory.
    const worn = figureImageList(mixer, 'air2a').find(({ path }) => path === 'body-accessory.air-dummy');
    expect(worn?.url).toBe('/assets/ombrel/body-accessory/body-air2a.png');
  });
});

describe('looks', () => {
  // In these rows a creature grows one part for each level from 2 on, so level 7 has all six, and
  // slots named in the second argument come first. A hero still has none at level 2 and gets the
  // horn at 3.
  it.each([
    [evolvedSlots(1), ''],
    [evolvedSlots(2, ['eyes']), 'eyes'],
    [evolvedSlots(3, ['eyes']), 'eyes horn'],
    [evolvedSlots(7), 'horn tail back mouth ears eyes'],
    [heroEvolvedSlots(2), ''],
    [heroEvolvedSlots(3), 'horn'],
    [heroEvolvedSlots(20), 'horn tail back mouth ears eyes'],
  ])('grow in order: %o', (slots, expected) => expect(slots.join(' ')).toBe(expected));

  it('come from the genes or else from the parts', () => {
    const look = {
      bodyClass: 'dusk' as const,
      parts: [{ slot: 'ears' as const, cls: 'bug' as const, value: 4 }],
    };
    expect(ombrelSource({ ...look, genes: '0x1' })).toEqual({ kind: 'genes', genes: '0x1' });
    const source = ombrelSource(look);
    // Comparing the kind first narrows the type, and a source of the wrong kind yields false and
    // fails. The values come in the map's insertion order; the one pair of ears fills two entries,
    // its 4 padded to "04".
    expect(source.kind === 'combo' && [...source.combo.values()]).toEqual([
      'body-normal',
      'dusk',
      'accessory-air1a',
      'bug-04',
      'bug-04',
    ]);
    expect(source).toMatchObject({ colorVariant: 7 });
  });

  it('of speakers are villagers, members of the Watch, monsters or none', () => {
    expect(findSpeaker('shaman').source).toMatchObject({ accessory: 'air2a' });
    expect(findSpeaker('gale')).toMatchObject({ name: 'Gale', color: 0xf28bb1 });
    // Every plain object inherits a toString, so this name shows that the lookup does not mistake
    // an inherited member for a speaker. Unknown names get the fallback colour and no source.
    expect(findSpeaker('toString')).toEqual({ name: 'toString', color: 0x9aa2b5 });
  });

  it('of single parts have a picture', () => {
    expect(partImageUrl({ slot: 'ears', cls: 'bird', value: 12 })).toBe(
      '/assets/ombrel/bird-12/ear-right.png',
    );
    expect(partImageUrl({ slot: 'eyes', cls: 'bird', value: 12 })).toBeUndefined();
  });
});

it('monsters wear the theme of the night or their own', () => {
  setChimeraTheme('ember');
  // The bear keeps its own look under any theme, while the bomber slime shares the picture set of
  // the ordinary slime.
  expect(['gray-wolf', 'zek-bear', 'bomber-slime'].map(chimeraKey)).toEqual([
    'chimera-ember-gray-wolf',
    'chimera-zek-mommy-bear',
    'chimera-ember-slime',
  ]);
  // Clears the theme, which would otherwise outlast this test; keys then carry no theme at all.
  setChimeraTheme();
  expect(chimeraKey('runner-wolf')).toBe('chimera-gray-wolf');
});

describe('totems', () => {
  const skeleton = {
    bones: [
      { name: 'mid', y: 95 },
      { name: 'head', y: 75 },
    ],
    skins: [{ name: 'default', attachments: { head: { head: { y: -20 } } } }],
  };

  it('stretch for legendary parts and for nothing else', () => {
    const plain = {
      base: { part: 'base-bug' },
      middle: { part: 'mid-bird', rarity: 'epic' as const },
      head: { part: 'head-bird' },
    };
    // Epic is not enough, and toBe demands the very same object: nothing is copied when nothing is
    // lifted.
    expect(liftTotemSkeleton(skeleton, plain)).toBe(skeleton);
    const legendary = (part: string) => ({ part, rarity: 'legendary' as const });
    const lifted = liftTotemSkeleton(skeleton, {
      base: legendary('base-bug'),
      middle: legendary('mid-bird'),
      head: legendary('head-bird'),
    });
    // The middle bone rises by 65, from 95 to 160, and the head bone by 46, from 75 to 121. The
    // head's picture moves by 72, from -20 to 52.
    expect(lifted.bones?.map((bone) => bone.y)).toEqual([160, 121]);
    expect(lifted.skins?.[0]?.attachments?.head?.head?.y).toBe(52);
    // The lift has to work on a copy, as one skeleton serves totems of every rarity.
    expect(skeleton.bones[0]?.y).toBe(95);
  });

  it('are known by their parts and rarities', () => {
    // A part without a rarity counts as common, and the parts keep the order in which they are
    // given.
    expect(totemFigureKey([{ part: 'head-bird', rarity: 'epic' }, { part: 'mid-bug' }])).toBe(
      'totem:head-bird.epic+mid-bug.common',
    );
  });
});

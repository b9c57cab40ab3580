/*
 * Checks the rules for the Watch, its remarks, the plots and the pockets as plain values in and
 * out, and the layout's hit tests at the end. Apart from the village itself, cards are copies of
 * one member under a new id and class. `watchOf` seats them through `addToTeam`, so a ground's
 * limit applies while a Watch is being built, and `spelled` turns the result back into letters
 * with the hero behind them.
 */
import { expect, it } from 'vitest';
import { useCreatureMixer, watchMemberCards, type TeamCard } from '../../net/team/team-cards.ts';
import type { TeamGround } from '../../net/team/teams.ts';
import { slots, type BodyClass, type CreatureClass } from '../../td/content/creature.ts';
import type { Stat } from '../../td/content/stand-stats.ts';
import { inTeamPanel, itemPocketAt, slotAt, totemPlotAt } from './layout.ts';
import {
  addToTeam,
  autofill,
  classTally,
  makeHero,
  moveInTeam,
  packItem,
  placeStone,
  putAt,
  remarkOn,
  removeFromTeam,
  unpackOne,
  watchTrouble,
  type Watch,
} from './model.ts';

useCreatureMixer({ colorVariantFor: () => 0, readGenes: () => ({ class: 'Beast', parts: {} }) });

const village = watchMemberCards();
/**
 * The parts stay those of the copied member whatever the `bodyClass`, so a test about parts must
 * set its own.
 */
const card = (id: string, bodyClass: BodyClass = 'beast'): TeamCard => ({ ...village[0]!, id, bodyClass });

/** A member for each letter. */
const watchOf = (letters: string, ground: TeamGround = 'clearing'): Watch =>
  [...letters].reduce<Watch>((watch, id) => addToTeam(watch, card(id)), { ground, cards: [] });

const spelled = ({ cards, heroId = 'nobody' }: Watch): string =>
  `${cards.map(({ id }) => id).join('')} ${heroId}`;

// `toSpliced` clamps a slot past the end: with a taken out, slot 12 of bc is the end, which gives
// bca. The Clearing then takes its hero from the first card.
it.each<[string, Watch, string]>([
  ['dropped on the head box it leads', addToTeam(watchOf('abc'), card('x'), 0), 'xabc x'],
  ['dropped on a member it goes in front', addToTeam(watchOf('abc'), card('x'), 2), 'abxc a'],
  ['dropped on a far slot it closes up', addToTeam(watchOf('abc'), card('x'), 9), 'abcx a'],
  ['nobody joins twice', addToTeam(watchOf('abc'), card('c'), 0), 'abc a'],
  ['the Clearing takes thirteen', watchOf('abcdefghijklmn'), 'abcdefghijklm a'],
  ['the Coliseum twelve, and no hero', watchOf('abcdefghijklmn', 'coliseum'), 'abcdefghijkl nobody'],
  ['the hero moves to the end', moveInTeam(watchOf('abc'), 0, 12), 'bca b'],
  ['the hero leaves', removeFromTeam(watchOf('abc'), 'a'), 'bc b'],
  ['the last one leaves', removeFromTeam(watchOf('a'), 'a'), ' nobody'],
  ['a star moves it to the head box', makeHero(watchOf('abcd'), 'c'), 'cabd c'],
  ['on the Coliseum a star only remembers', makeHero(watchOf('abcd', 'coliseum'), 'c'), 'abcd c'],
])('%s', (_what, watch, expected) => {
  expect(spelled(watch)).toBe(expected);
});

it('fills up with one of each missing class first, as far as there is room', () => {
  const candidates = [card('a'), card('x'), card('y', 'bug'), card('z', 'bug'), card('m', 'mech')];
  // a is a beast, so y and m go first as the missing bug and mech. Then the whole list runs again
  // and adds x and z, the others being members already.
  expect(spelled(autofill(watchOf('a'), candidates))).toBe('aymxz a');
  expect(spelled(autofill(watchOf('abcdefghijk', 'coliseum'), candidates))).toBe('abcdefghijky nobody');
  expect(autofill(watchOf(''), village)).toMatchObject({ cards: { length: 12 }, heroId: 'watch:brisket' });
});

it('counts a body of two classes for both', () => {
  expect(classTally({ ground: 'coliseum', cards: [card('a'), card('m', 'mech')] })).toEqual([
    { cls: 'beast', count: 2 },
    { cls: 'bug', count: 1 },
  ]);
});

it('finds a Watch short only of creatures that there are, and none fit to go without a hero', () => {
  // The smaller of ground and pool counts: twelve are enough with a pool of 12, but one short of
  // thirteen with 25.
  expect(watchTrouble(watchOf('abcdefghijkl'), 12)).toBeUndefined();
  expect(watchTrouble(watchOf('abcdefghijkl'), 25)?.fatal).toBe(false);
  expect(watchTrouble(watchOf('abcdefghij', 'coliseum'), 25)?.line).toContain(
    'COLISEUM takes 12 and you have 10',
  );
  expect(watchTrouble({ ...watchOf('ab'), heroId: 'x' }, 12)?.fatal).toBe(true);
});

// Three beast parts are a build even when attack has been explained. Two bug and two plant parts
// tie, and poison wins by its place in `statByClass`, since the sort keeps the order of equals.
it.each<[string, Stat[], ReturnType<typeof remarkOn>]>([
  ['bug beast bird beast bug beast', ['attack'], { stat: 'attack', build: true }],
  ['beast bug bug plant plant bird', [], { stat: 'poison', build: false }],
  ['beast bug bug plant plant bird', ['poison', 'heal'], { stat: 'attack', build: false }],
  ['beast beast bug bug bird bird', ['attack', 'poison', 'speed'], undefined],
])('remarks on %s when %j have been explained', (kinds, explained, remark) => {
  const parts = kinds
    .split(' ')
    .map((cls, at) => ({ slot: slots[at]!, cls: cls as CreatureClass, value: 2 }));
  expect(remarkOn({ ...card('a'), parts }, new Set(explained))).toEqual(remark);
});

it('keeps a stone in one plot only, and an item in as many pockets as are held', () => {
  // a and c swap, as a comes from plot 0. In the next case x comes from the shelf, so b is put
  // out.
  expect(placeStone(['a', 'b', null, 'c'], 3, 'a')).toEqual(['c', 'b', null, 'a']);
  expect(placeStone(['a', 'b', null, 'c'], 1, 'x')).toEqual(['a', 'x', null, 'c']);
  expect(placeStone(['a', 'b', null, 'c'], 0, 'a')).toEqual(['a', 'b', null, 'c']);
  expect(putAt(['a', null, 'a'], 1, 'a', 2)).toEqual(['a', 'a', null]);
  expect(packItem(['a', null, null], 'a', 2)).toEqual(['a', 'a', null]);
  // The number held is checked before the room, so the empty pocket makes no difference.
  expect(packItem(['a', null, 'a'], 'a', 2)).toBe('all packed');
  expect(packItem(['a', 'b', 'b'], 'a', 2)).toBe('full');
  expect(unpackOne(['a', 'b', 'a'], 'a')).toEqual(['a', 'b', null]);
});

it('knows what a drop has hit', () => {
  const [head, last, between] = [
    { x: 1000, y: 160 },
    { x: 1250, y: 620 },
    { x: 1087, y: 240 },
  ];
  // Without a head box the Coliseum's slots are numbered one lower, so the same last place is 11
  // there.
  expect([head, last, between].map((at) => slotAt('clearing', at))).toEqual([0, 12, undefined]);
  expect([head, last].map((at) => slotAt('coliseum', at))).toEqual([undefined, 11]);
  // A drop between slots hits none of them, yet is still inside the panel.
  expect([between, { x: 900, y: 240 }].map(inTeamPanel)).toEqual([true, false]);
  // Between two plots there is no gap; between two pockets there is.
  expect([216, 222, 500].map((y) => totemPlotAt({ x: 1000, y }))).toEqual([0, 1, undefined]);
  expect([190, 200, 210].map((y) => itemPocketAt({ x: 1000, y }))).toEqual([0, undefined, 1]);
});

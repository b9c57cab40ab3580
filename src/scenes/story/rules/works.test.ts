/*
 * Drives the refusal functions of the works against days from `testDay`, and checks both the
 * wording and the order in which refusals come. A test reads a refusal, changes the board by hand
 * or through `give` and `pass`, and asks again; `undefined` means nothing stands in the way. The
 * long test over the stops closes the loop: it matches each refusal to an action, carries it out
 * and asks again until the work is allowed. The remaining tests cover the rally flag and an item
 * thrown at the highest lane.
 */
import { expect, test } from 'vitest';
import { recipeById, stockOf } from '../../../td/content/village.ts';
import { stopIds } from '../../../tables/story/stops.ts';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { towerAt } from '../../../td/state/records.ts';
import { GROUNDS, roadHouseStand } from '../floors.ts';
import type { Day } from './day.ts';
import { give, pass, placing, testDay } from './fixtures.ts';
import {
  feastBlock,
  mealsOf,
  rallyNearest,
  rallyNow,
  rallyPoint,
  recipeBlock,
  rockfallBlock,
  rubbleBlock,
} from './works.ts';

test('walkers are offered fish only where it can be caught', () => {
  const meals = [GROUNDS.earth, GROUNDS.pond].map(({ floor }) => mealsOf(floor, floor.houses!.at(-1)!));
  expect(meals).toEqual([['food'], ['food', 'fish']]);
});

test('the forge says what keeps a recipe back, and a full bag does not stop a totem', () => {
  const day = testDay('village-2');
  const { board } = day;
  // A totem recipe and an item recipe side by side, because they run out of room separately: one
  // counts `board.forged`, the other the bag.
  const blocks = () => ['stone', 'whetstone'].map((id) => recipeBlock(board, recipeById(id)!));
  expect(blocks()).toEqual(['Not enough', 'Not enough']);
  // The stock has to outlast all nine crafts, since cost is checked before room and would
  // otherwise answer 'Not enough' again.
  board.stock = stockOf({ wood: 500, stone: 500 });
  for (let item = 0; item < 5; item++) give(day, { kind: 'craft', recipe: 'whetstone' });
  expect(blocks()).toEqual([undefined, 'Bag is full']);
  for (let plot = 0; plot < 4; plot++) give(day, { kind: 'craft', recipe: 'stone' });
  expect(blocks()[0]).toBe('Every plot has a totem');
});

test('a feast wants its food first, and then a hurt crystal', () => {
  const { board } = testDay('village-3');
  // One point of damage rules out the whole-crystal refusal, so the food alone decides: 39 is one
  // short of the cost, 40 is just enough.
  board.crystalHp -= 1;
  board.stock.food = 39;
  expect(feastBlock(board, undefined)).toMatch(/^A feast takes 40 food/);
  board.stock.food = 40;
  expect(feastBlock(board, undefined)).toBeUndefined();
});

/**
 * The index is taken before the road house is dropped, because `houseMakes` and the `make` command
 * count through all houses of the floor.
 */
const workHouses = ({ config }: Day) =>
  config.floor.houses!.flatMap(({ kind, stand }, house) => (kind === 'work' ? { house, stand } : []));

function putSomebodyOn(day: Day, { col, row }: StandPlace): void {
  // The number of towers picks the name, so placings in a row bring different creatures, up to
  // five. A stand that is taken is left as it is.
  const who = ['rumble', 'crumb', 'brisket', 'fernanda', 'squelch'][day.board.towers.length]!;
  if (!towerAt(day.board, col, row)) give(day, placing(who, col, row));
}

const setHouses = (day: Day, resource: string): void =>
  workHouses(day).forEach(({ house }) => give(day, { kind: 'make', house, resource }));

test('while no house makes food, a feast asks for that and not for fewer walkers', () => {
  const day = testDay('village-3', 5000);
  for (const { stand } of [{ stand: roadHouseStand(day.config) }, ...workHouses(day)])
    putSomebodyOn(day, stand);
  setHouses(day, 'wood');
  // The road house is manned and counts as fed on food, yet with every work house on wood
  // `farmsFor` gives 0, so the advice to empty its stump is passed over.
  expect(feastBlock(day.board, day)).toMatch(/Tap the badge beside one/);
});

/** What somebody does who takes a refusal at its word. */
const answers: readonly [says: RegExp, answer: (day: Day, goods: 'food' | 'stone') => void][] = [
  [/needs longer/, (day) => pass(day, 100)],
  [/Tap the badge beside one/, setHouses],
  [
    /on the stump of a house that makes it/,
    (day, goods) =>
      putSomebodyOn(day, workHouses(day).find(({ house }) => day.board.houseMakes[house] === goods)!.stand),
  ],
  [/stump by the forge empty/, (day) => give(day, { kind: 'sell', ...roadHouseStand(day.config) })],
  [/on the rune stone/, (day) => putSomebodyOn(day, day.config.floor.rubble!.roads[0]!.stand)],
  [/beside the rocks/, (day) => putSomebodyOn(day, day.config.floor.rockfall!.stand)],
];

// The openings leave out a sender, or workers, so that the refusals about empty stumps and about
// hungry walkers both get their chance to come up.
test.each(stopIds)('on %s whoever does what the refusals say gets what was refused', (id) => {
  const openings = [
    { worked: true, sent: true },
    { worked: true, sent: false },
    { worked: false, sent: true },
  ];
  for (const { worked, sent } of openings) {
    const day = testDay(id, 5000);
    const { state, board, config } = day;
    const { floor } = config;
    // The far-off wave timer leaves time to gather goods, and the scratched crystal avoids a
    // refusal for which `answers` has no entry.
    Object.assign(board, { waveTimer: 1e6, crystalHp: board.crystalHp - 1 });
    if (sent) putSomebodyOn(day, roadHouseStand(config));
    if (worked) for (const { stand } of workHouses(day)) putSomebodyOn(day, stand);
    const insist = (goods: 'food' | 'stone', ask: () => string | undefined): void => {
      // Starting on wood means neither food nor stone is being made, so the advice has to lead all
      // the way from choosing the goods to waiting for them.
      setHouses(day, 'wood');
      for (let told = 0, why = ask(); why !== undefined; told++, why = ask()) {
        const answer = answers.find(([says]) => says.test(why!))?.[1];
        // A refusal without an answer fails the test with its own text, and so does advice that
        // goes in circles: after 41 answers the next refusal throws.
        if (!answer || told > 40) throw new Error(why);
        answer(day, goods);
      }
    };
    insist('food', () => feastBlock(board, day));
    if (floor.rubble) insist('stone', () => rubbleBlock(board, floor, floor.rubble!.roads[0]!.road));
    if (floor.rockfall) {
      insist('stone', () => {
        const why = rockfallBlock(state, board, floor);
        // This refusal comes after the checks for keeper and stone, so reaching it proves that
        // both were obtained. The boss himself is not waited for here.
        return why?.includes('last boss') ? undefined : why;
      });
    }
  }
});

test('a lock asks for a keeper, then for stone, and a shut road can always be opened', () => {
  const day = testDay('north-4');
  const block = () => rubbleBlock(day.board, day.config.floor, 0);
  expect(block()).toMatch(/rune stone/);
  give(day, placing('rumble', 1, 3));
  // No `make` command was given: the floor already has a house set to stone, and only its worker
  // is missing.
  expect(block()).toBe('Rubble takes 30 stone. Put somebody on the stump of a house that makes it.');
  give(day, placing('crumb', 0, 3));
  expect(block()).toBe('Rubble takes 30 stone. The house that makes it needs longer.');
  day.board.stock.stone = 30;
  give(day, { kind: 'rubble', road: 0 });
  expect([day.board.shut, block()]).toEqual([[0], undefined]);
});

test('the rocks ask for a keeper, for stone and for the last boss, and fall once', () => {
  const day = testDay('north-1');
  const { state, board, config } = day;
  const block = () => rockfallBlock(state, board, config.floor);
  expect(block()).toMatch(/beside the rocks/);
  give(day, placing('rumble', 2, 2));
  expect(block()).toMatch(/^The rockfall takes 80 stone/);
  board.stock.stone = 80;
  expect(block()).toMatch(/last boss/);
  // Brings the last boss on within the 50 passed below, the one condition still open.
  Object.assign(board, { wave: 19, waveTimer: 1 });
  pass(day, 50);
  expect(block()).toBeUndefined();
  give(day, { kind: 'rockfall' });
  // The fallen rocks are checked before keeper, stone and boss, so this answer comes whatever else
  // has changed.
  expect([day.tally.rocks, block()]).toEqual([1, 'The rocks have fallen already.']);
});

test('the flag begins at the crossing and goes to the nearest point of the way', () => {
  const { board, config } = testDay('village-1');
  // With no rally set on the board, `rallyNow` takes the length of the sortie, capped at the last
  // index of the way.
  expect(rallyNow(board, config.floor)).toBe(510);
  const { x, y } = rallyPoint(config.floor, 300);
  // The search tries every second distance and the point is moved off the way by 3 each way, so a
  // result from 296 to 304 will do.
  expect(Math.abs(rallyNearest(config.floor, { x: x + 3, y: y - 3 }) - 300)).toBeLessThanOrEqual(4);
});

test('an egg thrown at the last of the six roads of the ruins lands there', () => {
  const day = testDay('north-2');
  const { board } = day;
  while (board.monsters.length === 0) pass(day);
  // Lanes count from 0, so 5 is the sixth road. The monster on the board is changed in place, and
  // the egg is aimed at its new position.
  const monster = Object.assign(board.monsters[0]!, { lane: 5, x: 500 });
  board.items['thunder-egg'] = 1;
  give(day, { kind: 'use', item: 'thunder-egg', x: monster.x, lane: monster.lane });
  expect(monster.hp).toBeLessThan(monster.maxHp);
});

/*
 * Holds the texts on the cards against what the simulation really does. The tests read the numbers
 * back out of a card's text, let the same rules run, and compare the outcome with what was said.
 * Most of them start from a siege, a board kept quiet enough that one thing at a time can be
 * counted or measured, and then change just the fields their case needs. Positions and amounts on
 * a board are in hundredths of what the cards print, hence the factors of 100.
 */
import { expect, it, test } from 'vitest';
import { monsters } from '../../../td/content/monsters.ts';
import { omenById } from '../../../td/content/omens.ts';
import { addMonster, addTower, creature, match } from '../../../td/fixtures.ts';
import { applyCommand } from '../../../td/rules/apply.ts';
import { sentPreview } from '../../../td/rules/exchange/sending.ts';
import { stepHero } from '../../../td/rules/hero/hero.ts';
import { heroTarget } from '../../../td/rules/hero/hero-swing.ts';
import { placeSummon, plantWard, type PlantKind } from '../../../td/rules/hero/wards.ts';
import { addSlow, monsterFigures, slowPct } from '../../../td/rules/horde/monsters.ts';
import { step } from '../../../td/rules/step.ts';
import { crystalDamage, crystalMaxHp } from '../../../td/rules/village/crystal.ts';
import { towerStats } from '../../../td/rules/watch/tower-stats.ts';
import type { EventKind, SimEvent } from '../../../td/state/events.ts';
import type { Board } from '../../../td/state/records.ts';
import {
  crystalGainText,
  crystalRateText,
  friendRows,
  heroReachText,
  plantRows,
  towerRows,
} from './card-rows.ts';
import { monsterRowTexts } from './monster-rows.ts';

/** One monster that nothing brings down stands at a crystal that never falls, far from the hero. */
function siege() {
  // The endless wave timer keeps further waves away, the huge cooldown keeps the crystal from
  // shooting, and the hero's target equals his position so that he has nowhere to walk. Cases that
  // need one of these switch it back on themselves.
  const { state, board } = match({ heroes: [creature('beast', 2)] });
  Object.assign(board, { waveTimer: Infinity, crystalHp: 1e12, crystalCooldown: 1e9 });
  const monster = addMonster(board, 'slime', { x: 0, lane: 1, hp: 1e12, maxHp: 1e12 });
  const hero = board.hero!;
  Object.assign(hero, { x: 900, tx: 900 });
  return { state, board, monster, hero };
}

type Siege = ReturnType<typeof siege>;

/**
 * Reads numbers in the order they are printed, so the callers depend on the wording: "1.2  crit
 * 5%" gives [1.2, 5].
 */
const numbersIn = (text: string): number[] => (text.match(/\d+(\.\d+)?/g) ?? []).map(Number);

const tower =
  (cls: 'bird' | 'beast' | 'bug') =>
  ({ board }: Siege): number => {
    const placed = addTower(board, 0, 0, { bodyClass: cls, parts: creature(cls, 12).parts });
    // The second row is the rate, so the order of the first rows in towerRows matters here.
    return numbersIn(towerRows(board, towerStats(board, placed))[1]!.text)[0]!;
  };

const crystal =
  (rapidTicks: number) =>
  ({ board }: Siege): number => {
    // Lifts the cooldown that the siege has set, or the crystal would not fire during the count.
    Object.assign(board, { crystalCooldown: 0, rapidTicks });
    return numbersIn(crystalRateText(board))[0]!;
  };

/** Its card tells the seconds between two touches. */
const plant =
  (kind: PlantKind) =>
  ({ state, board, hero, monster }: Siege): number => {
    // Planted from a copy of the hero moved to the monster's x, so the ward has something in reach
    // while the real hero stays far away.
    plantWard(
      state,
      board,
      { ...hero, x: monster.x },
      { kind, ticks: 1e9, cls: 'plant', heroHit: 0, lane: 1 },
    );
    return 1 / numbersIn(plantRows(board.wards[0]!)[0]!.text)[1]!;
  };

test.each<[string, (match: Siege) => number, EventKind]>([
  ["a bird's shots", tower('bird'), 'fired'],
  ["a beast's shots", tower('beast'), 'fired'],
  ["a bug's shots", tower('bug'), 'fired'],
  ["the crystal's shots", crystal(0), 'crystalFired'],
  ["the crystal's shots in rapid fire", crystal(1e9), 'crystalFired'],
  ['the hits of a cactus', plant('cactus'), 'wardHit'],
  [
    'the swings of a friend',
    ({ state, board }) => {
      placeSummon(state, board, 'bird', 'orlen', 1e9);
      return numbersIn(friendRows(board.wards[0]!)[2]!.text)[0]!;
    },
    'wardSwing',
  ],
  [
    'the bites of a monster',
    ({ monster: { def } }) => {
      // The figures may be zero because only the pace is read from this row: its second number is
      // the seconds between bites, turned into bites a second.
      const figures = { speed: 0, bite: 0, poison: 0, slow: 0, stun: 0, root: 0 };
      return 1 / numbersIn(monsterRowTexts(def, figures, {})[1]![1])[1]!;
    },
    'crystalHit',
  ],
])('a card tells how often a second it sees %s', (_, prepare, kind) => {
  const fight = siege();
  const said = prepare(fight);
  const seconds = 120;
  let seen = 0;
  for (let tick = 0; tick < seconds * 10; tick++) {
    // Emptied before each step so that an event is counted once and not again on later ticks.
    fight.state.events = [];
    step(fight.state);
    const isOne = (event: SimEvent): boolean =>
      // A plant also reports its reach, without doing harm.
      event.kind === kind && !(event.kind === 'wardHit' && event.damage === 0);
    seen += fight.state.events.filter(isOne).length;
  }
  // Over 120 seconds one event more or less shifts the result by less than 0.01, well within the
  // 0.05 that one digit of closeness allows.
  expect(seen / seconds).toBeCloseTo(said, 1);
});

it('tells how far the hero bites and picks things up', () => {
  const { state, board, hero, monster } = siege();
  // The text is rounded to tenths of a tile, yet the edge is tested to a single unit, so this
  // holds only while both reaches are whole tenths.
  const [bites, picks] = numbersIn(heroReachText()).map((tiles) => tiles * 100) as [number, number];
  Object.assign(hero, { x: 300, y: 198, tx: 300, ty: 198 });
  const reaches = (distance: number): boolean => {
    monster.x = hero.x + distance;
    return heroTarget(board, hero) === monster;
  };
  expect([reaches(bites), reaches(bites + 1)]).toEqual([true, false]);

  const drop = { kind: 'dew', y: hero.y, amount: 1, ticks: 9, life: 9 } as const;
  // The ids are the indexes: drop 0 lies exactly on the edge and is picked up, drop 1 lies one
  // unit beyond and stays.
  board.drops = [picks, picks + 1].map((distance, id) => ({ ...drop, id, x: hero.x + distance }));
  stepHero(state, board, hero);
  expect(board.drops.map(({ id }) => id)).toEqual([1]);
});

it('tells what a shot of a healer and a level more give the crystal', () => {
  const { state, board, monster } = siege();
  monster.stunTicks = 1e9;
  // Set before the rows are made, because the healing on the card is worked out from the board as
  // well as from the tower.
  board.crystalLevel = 3;
  const healer = addTower(board, 0, 0, { bodyClass: 'plant', parts: creature('plant', 12).parts });
  const heals = towerRows(board, towerStats(board, healer)).find(({ icon }) => icon === 'heal')!;
  Object.assign(board, { crystalHp: 1000, mendBank: 1e6 });
  // Stops at the first shot, so that the gain in health is that of one shot. The stunned monster
  // takes nothing away meanwhile.
  while (!state.events.some(({ kind }) => kind === 'fired')) step(state);
  expect((board.crystalHp - 1000) / 100).toBeCloseTo(numbersIn(heals.text)[0]!, 1);

  const worth = (): number[] => [crystalMaxHp(board) / 100, crystalDamage(board.crystalLevel) / 100];
  const [hp, damage] = worth();
  const [moreHp, moreDamage] = numbersIn(crystalGainText(board));
  board.moonshards = 1e6;
  applyCommand(state, { kind: 'crystal', what: 'upgrade', board: 0, tick: state.tick });
  expect(worth()).toEqual([hp! + moreHp!, expect.closeTo(damage! + moreDamage!, 1)]);
});

it('tells how fast a monster walks where omens hurry it', () => {
  const { state, board, monster } = siege();
  board.afflictions = [omenById('ill-the-hurrying')!];
  monster.x = 800;
  const [, pace] = monsterRowTexts(monster.def, monsterFigures(board, monster), {})[0]!;
  for (let tick = 0; tick < 50; tick++) step(state);
  // Fifty ticks are five seconds: a walk from 800 to 550 would be 2.5 tiles, or 0.5 tiles a
  // second.
  expect((800 - monster.x) / 100 / 5).toBeCloseTo(numbersIn(pace)[0]!, 1);
});

it('tells that roots do not hold what flies', () => {
  const { board, monster } = siege();
  monster.def = monsters.find(({ flies }) => flies)!;
  const rows = monsterRowTexts(monster.def, monsterFigures(board, monster), {});
  expect(rows.at(-1)).toEqual(['root', 'Root resist  100%']);
});

test.each(['grove', 'coliseum'])('on the %s a monster arrives as the card of its sender tells', (layout) => {
  const { state } = match({ boards: 2, layout });
  const [sender, target] = state.boards as [Board, Board];
  // The sender's upgrades get values that differ from one another, so a figure that used the wrong
  // one would show.
  Object.assign(sender, { moonshards: 1e6, mobUp: { ...sender.mobUp, hp: 2, bite: 1, slow: 3 } });
  const def = monsters[0]!;
  const order = { kind: 'send', board: 1, from: 0, monster: def.slug, count: 1, elite: true } as const;
  applyCommand(state, { ...order, tick: state.tick });
  const told = sentPreview(sender, target, def, true);
  while (target.monsters.length === 0) step(state);
  const [arrived] = target.monsters;
  expect({ hp: arrived!.hp, ...monsterFigures(target, arrived!) }).toEqual(told);
});

it("a creature's card promises no more slow than a monster can bear", () => {
  const { board, monster } = siege();
  // The slow lies above what a monster can bear, and the same number goes into the card and onto
  // the monster. It is the last row only as long as this tower neither stuns nor roots.
  const stats = { ...towerStats(board, addTower(board, 0, 0)), slow: 131 };
  addSlow(monster, stats.slow, 'reptile');
  expect(towerRows(board, stats).at(-1)!.text).toBe(`slow ${slowPct(monster)}%`);
});

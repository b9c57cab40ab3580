import { expect, it, test } from 'vitest';
import { partPerk, perkText } from '../../../td/content/hero-perks.ts';
import { addMonster, addTower, creature, match } from '../../../td/fixtures.ts';
import { stepHero } from '../../../td/rules/hero/hero.ts';
import { heroSwing, heroTarget } from '../../../td/rules/hero/hero-swing.ts';
import { placeSummon, plantWard, type PlantKind } from '../../../td/rules/hero/wards.ts';
import { step } from '../../../td/rules/step.ts';
import { crystalMaxHp } from '../../../td/rules/village/crystal.ts';
import { towerStats } from '../../../td/rules/watch/tower-stats.ts';
import type { EventKind, SimEvent } from '../../../td/state/events.ts';
import { crystalRateText, friendRows, heroReachText, plantRows, towerRows } from './card-rows.ts';
import { monsterRowTexts } from './monster-rows.ts';

/** One monster that nothing brings down stands at a crystal that never falls, far from the hero. */
function siege() {
  const { state, board } = match({ heroes: [creature('beast', 2)] });
  Object.assign(board, { waveTimer: Infinity, crystalHp: 1e12, crystalCooldown: 1e9 });
  const monster = addMonster(board, 'slime', { x: 0, lane: 1, hp: 1e12, maxHp: 1e12 });
  const hero = board.hero!;
  Object.assign(hero, { x: 900, tx: 900 });
  return { state, board, monster, hero };
}

type Siege = ReturnType<typeof siege>;

const numbersIn = (text: string): number[] => (text.match(/\d+(\.\d+)?/g) ?? []).map(Number);

const tower =
  (cls: 'bird' | 'beast' | 'bug') =>
  ({ board }: Siege): number => {
    const placed = addTower(board, 0, 0, { bodyClass: cls, parts: creature(cls, 12).parts });
    return numbersIn(towerRows(towerStats(board, placed))[1]!.text)[0]!;
  };

const crystal =
  (rapidTicks: number) =>
  ({ board }: Siege): number => {
    Object.assign(board, { crystalCooldown: 0, rapidTicks });
    return numbersIn(crystalRateText(board))[0]!;
  };

/** Its card tells the seconds between two touches. */
const plant =
  (kind: PlantKind) =>
  ({ state, board, hero, monster }: Siege): number => {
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
    fight.state.events = [];
    step(fight.state);
    const isOne = (event: SimEvent): boolean =>
      // A plant also reports its reach, without doing harm.
      event.kind === kind && !(event.kind === 'wardHit' && event.damage === 0);
    seen += fight.state.events.filter(isOne).length;
  }
  expect(seen / seconds).toBeCloseTo(said, 1);
});

it('tells how far the hero bites and picks things up', () => {
  const { state, board, hero, monster } = siege();
  const [bites, picks] = numbersIn(heroReachText()).map((tiles) => tiles * 100) as [number, number];
  Object.assign(hero, { x: 300, y: 198, tx: 300, ty: 198 });
  const reaches = (distance: number): boolean => {
    monster.x = hero.x + distance;
    return heroTarget(board, hero) === monster;
  };
  expect([reaches(bites), reaches(bites + 1)]).toEqual([true, false]);

  const drop = { kind: 'dew', y: hero.y, amount: 1, ticks: 9, life: 9 } as const;
  board.drops = [picks, picks + 1].map((distance, id) => ({ ...drop, id, x: hero.x + distance }));
  stepHero(state, board, hero);
  expect(board.drops.map(({ id }) => id)).toEqual([1]);
});

it('tells how much of the crystal a kill mends', () => {
  const { state, board, hero, monster } = siege();
  const eyes = creature('plant', 2).parts.find(({ slot }) => slot === 'eyes')!;
  Object.assign(hero, { level: 5, parts: [eyes], x: monster.x, y: 198 });
  board.crystalHp = 0.1 * crystalMaxHp(board);
  monster.hp = 1;
  heroSwing(state, board, hero);
  const [pct] = numbersIn(perkText(partPerk(eyes)!));
  expect(board.crystalHp / crystalMaxHp(board)).toBeCloseTo(0.1 + pct! / 100);
});

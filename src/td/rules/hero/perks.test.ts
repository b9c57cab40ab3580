// What a perk's text promises, held against what the perk does.
import { expect, test } from 'vitest';
import type { CreatureClass, Slot } from '../../content/creature.ts';
import { partPerk, perkText } from '../../content/hero-perks.ts';
import { addMonster, creature, match } from '../../fixtures.ts';
import { slowPct } from '../horde/monsters.ts';
import { step } from '../step.ts';
import { crystalMaxHp } from '../village/crystal.ts';
import { applyPerks, heroStats } from './hero-stats.ts';
import { heroSwing } from './hero-swing.ts';
import { renewHeroWard } from './perk-effects.ts';
import { heroTail } from './tail.ts';

/**
 * A fraction stays with its number, so "12.5%" gives 12.5 and not 12 and 5. A text without digits
 * gives an empty list.
 */
const numbersIn = (text: string): number[] => (text.match(/\d+(\.\d+)?/g) ?? []).map(Number);

/** A hero with this part alone, and a monster without any resistance between its teeth. */
function fightWith(cls: CreatureClass, slot: Slot, value: number) {
  const part = { cls, slot, value };
  const { state, board } = match({ heroes: [creature('reptile', 2)] });
  // The plant's eyes case subtracts this same 1000 to find what was mended.
  Object.assign(board, { waveTimer: Infinity, crystalHp: 1000, crystalCooldown: 1e9 });
  const hero = board.hero!;
  Object.assign(hero, { parts: [part], level: 30, x: 400, tx: 400, y: 198, ty: 198, hp: 1e9, maxHp: 1e9 });
  const monster = addMonster(board, 'slime', { x: 400, lane: 1, hp: 1e9, maxHp: 1e9 });
  // A fresh def is put in, since writing to the old one would change it for whoever else holds
  // that object.
  monster.def = { ...monster.def, resists: {} };
  const perk = partPerk(part)!;
  /** What it loses, in hundredths of a point. */
  const hit = (strike: () => void): number => {
    const before = monster.hp;
    strike();
    return before - monster.hp;
  };
  const bite = (): number => hit(() => heroSwing(state, board, hero));
  // Only for tail parts: heroTail takes the perk as an active one without checking.
  const cast = (): number => hit(() => heroTail(state, board, hero, perk));
  return { state, board, hero, monster, perk, hit, bite, cast };
}

type Fight = ReturnType<typeof fightWith>;

/** Of a hundred rolls, those that leave the monster held. */
function heldOf({ board, monster, bite }: Fight): number {
  const rolls = Array.from({ length: 100 }, (_, roll) => roll);
  return rolls.filter((roll) => {
    // Without this reset the first success would stay on the monster and make every later roll
    // count as held.
    Object.assign(monster, { stunTicks: 0, paralyzeTicks: 0 });
    // Answers with the roll whatever bound is asked for. At a chance of 12 the rolls 0 to 11 pass,
    // so the count out of a hundred is the chance itself.
    board.rng.int = () => roll;
    bite();
    return monster.stunTicks + monster.paralyzeTicks > 0;
  }).length;
}

const morePct = (value: number, than: number): number => 100 * (value / than - 1);

// Each measure answers in the unit of the perk's text, hence the division by 100 for amounts kept
// in hundredths.
test.each<[CreatureClass, Slot, number, (fight: Fight) => number]>([
  [
    'beast',
    'eyes',
    2,
    ({ hero, perk }) => {
      // With damage this large, a point lost to rounding shifts the percent by only 0.01.
      const stats = { ...heroStats(hero), damage: 10_000 };
      return morePct(applyPerks(stats, [perk]).damage, stats.damage);
    },
  ],
  [
    'bird',
    'eyes',
    8,
    ({ hero, perk }) => {
      const stats = { ...heroStats(hero), cooldown: 10_000 };
      // Old over new, because a shorter cooldown means more speed: 10000 against 8000 is 25
      // percent faster.
      return morePct(stats.cooldown, applyPerks(stats, [perk]).cooldown);
    },
  ],
  ['bug', 'eyes', 2, ({ bite, monster }) => (bite(), monster.poison.at(-1)!.amount / 100)],
  ['reptile', 'eyes', 10, ({ bite, monster }) => (bite(), monster.slow.at(-1)!.amount)],
  ['aquatic', 'eyes', 10, heldOf],
  ['bird', 'back', 2, heldOf],
  [
    'plant',
    'eyes',
    2,
    ({ bite, board, monster }) => {
      // With so little health left the bite kills, and the crystal's gain is then read as a
      // percent of its full health.
      monster.hp = 1;
      bite();
      return (100 * (board.crystalHp - 1000)) / crystalMaxHp(board);
    },
  ],
  [
    'beast',
    'mouth',
    8,
    ({ bite, monster }) => {
      const healthy = bite();
      // At a fifth of its health, and with no slow left over from the first bite to colour the
      // second.
      Object.assign(monster, { hp: monster.maxHp / 5, slow: [] });
      return morePct(bite(), healthy);
    },
  ],
  ['reptile', 'ears', 2, ({ hit, state }) => hit(() => step(state)) / 100],
  [
    'aquatic',
    'ears',
    6,
    ({ state, hero, monster }) => {
      // One step lets the monster bite back. A loss of 90 from a damage of 100 gives 10 percent
      // held off.
      step(state);
      return 100 * (1 - (1e9 - hero.hp) / monster.def.damage);
    },
  ],
  ['bug', 'ears', 4, ({ board }) => (renewHeroWard(board), board.absorb / 100)],
  ['beast', 'tail', 8, ({ bite, cast }) => (100 * cast()) / bite()],
  ['bird', 'tail', 8, ({ bite, cast }) => (100 * cast()) / bite()],
  ['aquatic', 'tail', 12, ({ cast, monster }) => (cast(), monster.stunTicks / 10)],
  ['plant', 'tail', 8, ({ cast, monster }) => (cast(), monster.poison[2]!.amount / 100)],
  ['bug', 'tail', 2, ({ cast, board }) => (cast(), board.absorb / 100)],
  ['reptile', 'tail', 4, ({ cast, monster }) => (cast(), slowPct(monster))],
])('%s %s %i does what its text says', (cls, slot, value, measure) => {
  const fight = fightWith(cls, slot, value);
  const [said] = numbersIn(perkText(fight.perk));
  // Within 0.005 for small numbers, but only within 0.5 from 20 on.
  expect(measure(fight)).toBeCloseTo(said!, said! < 20 ? 2 : 0);
});

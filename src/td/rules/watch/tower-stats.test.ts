/*
 * Pins down the numbers that towers, totems and the hero come to. Tower cases start from a lone
 * beast whose plain stats are the measure, so damage is stated as a factor of it while cooldowns
 * are written out. Totem cases build their stones by hand, to control level, class and neighbours
 * exactly. The last ones watch the board's random state around a critical hit and compare a
 * forecast for an empty stand with the tower then placed there.
 */
import { describe, expect, it } from 'vitest';
import type { StandStats } from '../../content/stand-stats.ts';
import { omenById } from '../../content/omens.ts';
import type { TotemDef, TotemEffect } from '../../content/totems.ts';
import { addTower, creature, match } from '../../fixtures.ts';
import type { Board, StandingTotem, Tower } from '../../state/records.ts';
import { heroMaxHp, heroStats } from '../hero/hero-stats.ts';
import { rollCrit } from '../hits/strike.ts';
import { totemBonus, totemEffectPct, totemEffectShare } from './totem-bonus.ts';
import { classSource, statsOnStand, towerSource, towerStats } from './tower-stats.ts';

/** A beast alone on the village square. */
function lone(fields: Partial<Tower> = {}): [Board, Tower] {
  const { board } = match();
  return [board, addTower(board, 0, 0, fields)];
}

describe('what changes a tower', () => {
  // Worked out once, while the tests are being collected, and shared by all rows below; the
  // functions in the rows may read this record but not change it.
  const plain = towerStats(...lone());

  // Each row gives fields for the tower, fields for the board and the stats expected from the
  // plain ones. The plain cooldown is 12. Whetstone and drum add up before they raise damage, 100
  // + 50 giving 2.5 times, but only the whetstone's 100 percent halves the cooldown to 6. Roots
  // double it to 24, and a weakness of 20 percent stretches that to 24 / 0.8 = 30.
  it.each<[string, Partial<Tower>, Partial<Board>, (stats: StandStats) => Partial<StandStats>]>([
    [
      'a surge doubles it',
      { surgeTicks: 5 },
      {},
      ({ damage, range, critPct }) => ({
        damage: 2 * damage,
        cooldown: 6,
        range: 2 * range,
        critPct: 2 * critPct,
      }),
    ],
    [
      'a whetstone makes it faster, a drum does not',
      { braceTicks: 5, bracePct: 100 },
      { drumTicks: 5, drumPct: 50 },
      ({ damage }) => ({ damage: Math.floor(damage * 2.5), cooldown: 6 }),
    ],
    ['roots halve its pace', { rootTicks: 5 }, {}, ({ damage }) => ({ damage, cooldown: 24, range: 136 })],
    [
      'weakness on top',
      { rootTicks: 5, weakTicks: 5, weakPct: 20 },
      {},
      ({ damage }) => ({ damage: Math.floor(damage * 0.8), cooldown: 30 }),
    ],
    [
      'a rampage outlives its totem',
      {},
      { rampageTicks: 5, rampagePct: 50, totems: [] },
      ({ damage }) => ({ damage: Math.floor(damage * 1.5), cooldown: 12 }),
    ],
    ['a rampage that is over leaves nothing', {}, { rampageTicks: 0, rampagePct: 50 }, (stats) => stats],
    [
      'gear',
      { worn: { rune: 'rune-beast-rare*2', charms: { eyes: 'charm-neutral-rare' } } },
      {},
      ({ damage, critPct }) => ({ damage: Math.floor(damage * 1.12), critPct: critPct + 1 }),
    ],
  ])('%s', (_, towerFields, boardFields, expected) => {
    const [board, tower] = lone(towerFields);
    Object.assign(board, boardFields);
    // Only the fields a row names are compared, so a row says nothing about the others.
    expect(towerStats(board, tower)).toMatchObject(expected(plain));
  });

  it('a road of its own, and a house that suits it', () => {
    const { bodyClass, parts } = creature('aquatic');
    const onStand = (layout: string, col: number, row: number) => {
      const { board } = match({ layout });
      return towerStats(board, addTower(board, col, row, { bodyClass, parts })).damage;
    };
    const damage = onStand('village', 0, 0);
    expect(onStand('pond', 0, 0)).toBe(Math.floor(damage * 1.5));
    // The two raises are floored one after the other, and a single factor of 1.875 would not
    // always agree: 101 becomes 151 and then 188, not 189.
    expect(onStand('pond', 0, 3)).toBe(Math.floor(Math.floor(damage * 1.5) * 1.25));
  });
});

describe('totems', () => {
  const effect = (kind: TotemEffect['kind'], pct: number, cls: TotemEffect['cls']): TotemEffect => ({
    kind,
    pct,
    cls,
  });
  // The empty `parts` list matters: it is still truthy, so effects of one class on the same stone
  // strengthen each other. Without a list they would not.
  const standing = (level: number, ...effects: TotemEffect[]): StandingTotem => ({
    slot: 0,
    level,
    spent: 0,
    castCd: undefined,
    def: {
      id: 'stone',
      name: '',
      affinity: 'beast',
      effects,
      cost: 100,
      blurb: '',
      color: 0,
      parts: [],
    } satisfies TotemDef,
  });

  // Rounding comes once, after doubling and pairing. The last row has no target, so nothing
  // doubles, but its two bug effects still pair up, and an exact half such as 28.5 becomes 29.
  it.each([
    ['grows with its level', 2, [effect('damage', 7, 'beast')], undefined, 10],
    ['counts double for its own class', 2, [effect('damage', 7, 'beast')], 'beast', 20],
    [
      'and half as much again beside its like',
      2,
      [effect('damage', 7, 'beast'), effect('mend', 1, 'beast')],
      'beast',
      30,
    ],
    ['rounds halves up', 3, [effect('mend', 10, 'bug'), effect('rate', 5, 'bug')], undefined, 29],
  ] as const)('an effect %s', (_, level, effects, target, expected) => {
    const { board } = match();
    const totem = standing(level, ...effects);
    board.totems = [totem];
    // The effect must be the very object held by the stone, because it is looked up by identity;
    // an equal copy would give 0.
    expect(totemEffectPct(board, totem, effects[0], target && [target])).toBe(expected);
  });

  it('bends the sum, not each effect', () => {
    const { board } = match();
    // Different classes keep the two stones from strengthening each other. They give equally much,
    // so each one's share is half of the capped 28, which is 14.
    board.totems = [standing(1, effect('weaken', 15, 'bird')), standing(1, effect('weaken', 15, 'plant'))];
    expect(totemBonus(board, 'weaken')).toBe(28);
    const shares = board.totems.map((one) => totemEffectShare(board, one, one.def.effects[0]!));
    expect(shares).toEqual([14, 14]);
  });
});

describe('the hero', () => {
  const heroAt = (level: number) => {
    const { board } = match({ heroes: [creature('plant', 2)] });
    board.hero!.level = level;
    return board.hero!;
  };

  it('grows with its level', () => {
    const base = heroStats(heroAt(1)).damage;
    const growth = [1, 2, 3, 4].map((level) => heroStats(heroAt(level)).damage);
    // Each percentage is the one before times 1.15, floored: 115, then 132, then 151. It is
    // applied to the damage of level 1, so the flooring of damage does not pile up from level to
    // level.
    expect(growth).toEqual([100, 115, 132, 151].map((pct) => Math.floor((base * pct) / 100)));
    expect([1, 2, 3, 4, 30].map((level) => heroMaxHp(heroAt(level)))).toEqual([
      8000, 8640, 9280, 10000, 70880,
    ]);
  });
});

describe('critical hits', () => {
  it('draw a number only when there is a chance', () => {
    const [board, tower] = lone();
    const stats = towerStats(board, tower);
    const source = towerSource(board, tower);
    // Read only after the stats and the source are ready, so that nothing but `rollCrit` can
    // account for a change.
    const before = board.rng.state;
    expect(rollCrit({ ...stats, critPct: 0 }, source)).toEqual({ damage: stats.damage, crit: false });
    expect(board.rng.state).toBe(before);
    // Whether this one hits is left open; what counts is that even a chance of 1 percent moves the
    // random state.
    rollCrit({ ...stats, critPct: 1 }, source);
    expect(board.rng.state).not.toBe(before);
  });

  it('deal more for every point above a sure one', () => {
    const [board, tower] = lone();
    // With 130 percent the hit is certain, so the expected damage does not hang on the random
    // state; 1000 comes to 2.6 times as much.
    const stats = { ...towerStats(board, tower), damage: 1000, critPct: 130 };
    expect(rollCrit(stats, classSource(board, 'beast'))).toEqual({ damage: 2600, crit: true });
  });
});

it('tells before somebody stands what they will fight with there', () => {
  const { board } = match({ layout: 'grove' });
  addTower(board, 1, 0, { bodyClass: 'plant', parts: creature('plant').parts });
  board.afflictions = [omenById('ill-slot-horn')!];
  // Asked before the second plant is added. The forecast puts a makeshift tower into a copy of the
  // board, so the real list of towers stays as it was.
  const told = statsOnStand(board, creature('plant'), { col: 2, row: 0 });
  const stood = addTower(board, 2, 0, { bodyClass: 'plant', parts: creature('plant').parts });
  expect(told).toEqual(towerStats(board, stood));
  // With the neighbour gone the same question must get another answer, which proves that the
  // forecast took the plant next to it into account.
  board.towers = [];
  expect(told).not.toEqual(statsOnStand(board, creature('plant'), { col: 2, row: 0 }));
});

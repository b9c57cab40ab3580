/*
 * Uses each horn skill once on a fixed field and compares what changed with a row of short texts.
 * One function sets up the match, casts, and gathers the changes to the board, the hero and a
 * tower; another writes down what happened to a single monster. An empty text means that nothing
 * changed, so a row also pins whom a skill leaves alone. Two further tests cover what the table
 * cannot show: the skewer's run of kills, and the random draw behind fear.
 */
import { expect, it } from 'vitest';
import { monsters } from '../../content/monsters.ts';
import { addMonster, addTower, creature, match } from '../../fixtures.ts';
import type { Monster } from '../../state/records.ts';
import { heroStats } from './hero-stats.ts';
import { useHornAbility } from './horn-skills.ts';

/**
 * Without resistances, the multiples in the table come from the skill and the states it puts on a
 * monster.
 */
const def = { ...monsters[0]!, resists: {} };

/**
 * What a skill does to a monster near the crystal, to the one nearest the hero, to one out of its reach, and to
 * everything else. Damage is counted in the hero's own hits.
 */
function play(ability: string): string[] {
  // Every row is played by the same plant hero, whatever class the skill belongs to, so one hit is
  // worth the same throughout.
  const { state, board } = match({ heroes: [creature('plant')] });
  const hero = board.hero!;
  Object.assign(hero, { ability, x: 250, y: 175, tx: 250, ty: 175 });
  // Low enough that even the largest mend, 15000 for half of the maximum, shows in full and is not
  // cut off at the top.
  board.crystalHp = 1000;
  // Asleep from the start, so that a skill that wakes towers can be seen: `plant-8` is the one
  // that does.
  const tower = addTower(board, 0, 0, { sleepTicks: 100 });
  // So much health that no skill here kills: the heaviest blow is 26 hits. All three stand in one
  // lane unless told otherwise.
  const at = (x: number, lane = 0) => addMonster(board, 'slime', { def, x, lane, hp: 1e7 });
  // The hero stands at x 250 and its horn reaches 170 units, the root of `castReach`. The first is
  // 70 away along the lane and foremost, the second 20 away and nearest, the third 250 away and
  // out of reach.
  const field = [at(180), at(270), at(500)];
  // Kept before the cast, because pushes, pulls and throws change `x` in place.
  const before = field.map((m) => m.x);
  useHornAbility(state, board, hero);
  const { damage } = heroStats(hero, board);
  // A part that does not apply is `false` and is filtered out below, so only changes reach the
  // text.
  const others = [
    board.crystalHp > 1000 && `crystal +${board.crystalHp - 1000}`,
    board.absorb > 0 && `shield ${board.absorb}`,
    board.wards.length > 0 && `${board.wards.map((w) => w.kind + w.ticks + '@' + w.y)}`,
    tower.sleepTicks === 0 && 'awake',
    hero.hp < 8000 && `hero ${hero.hp}`,
    hero.x !== 250 && `hero at ${hero.x},${hero.y}`,
    hero.freeSwings > 0 && `free ${hero.freeSwings}`,
    hero.guardTicks > 0 && `guard ${hero.guardTicks}`,
    hero.thornTicks > 0 && `thorns ${hero.thornTicks}`,
  ];
  // In the order of the table's columns: near the crystal, nearest the hero, out of reach,
  // everything else.
  return [...field.map((m, i) => seen(m, before[i]!, damage)), others.filter(Boolean).join(', ')];
}

/**
 * The health lost is divided by one hit of the hero and rounded to two decimals. A blow of 1.5 on
 * a monster marked with 35 percent is 2.025 hits and reads `2.03x`.
 */
function seen(m: Monster, x: number, damage: number): string {
  return [
    m.hp < 1e7 && `${Math.round((100 * (1e7 - m.hp)) / damage) / 100}x`,
    m.x !== x && `to ${m.x}`,
    ...m.slow.map((s) => `slow ${s.amount}/${s.ticks}`),
    m.poison.length > 0 && `poison ${m.poison.length}`,
    m.stunTicks > 0 && `stun ${m.stunTicks}`,
    m.paralyzeTicks > 0 && `root ${m.paralyzeTicks}`,
    m.sleepTicks > 0 && `sleep ${m.sleepTicks}`,
    m.fearTicks > 0 && `fear ${m.fearTicks}`,
    m.markTicks > 0 && `mark ${m.markPct}/${m.markTicks}`,
    m.stripTicks > 0 && `strip ${m.stripPct}/${m.stripTicks}`,
  ]
    .filter(Boolean)
    .join(', ');
}

// oxfmt-ignore
it.each([
  ['beast-2',    '',                                          '4x',                                        '',        ''],
  ['beast-4',    '',                                          '5x',                                        '',        ''],
  ['beast-6',    '3x',                                        '3x',                                        '',        'free 3'],
  ['beast-8',    '',                                          '9x',                                        '',        ''],
  ['beast-10',   '5x, mark 20/40',                            '5x, mark 20/40',                            '',        ''],
  ['beast-12',   '',                                          '26x',                                       '',        'hero 7334'],
  ['bird-2',     '1x, to 240',                                '1x, to 330',                                '',        ''],
  ['bird-4',     '2.5x, to 340',                              '2.5x, to 430',                              '',        ''],
  ['bird-6',     '2.5x, to 380, slow 50/20',                  '2.5x, to 470, slow 50/20',                  '',        ''],
  ['bird-8',     '4x',                                        '',                                          '',        'hero at 180,175'],
  ['bird-10',    '3x, to 270',                                '3x, to 360',                                'to 550',  ''],
  ['bird-12',    '6x',                                        '6x',                                        '6x',      ''],
  ['aquatic-2',  '1.18x, slow 75/60',                         '1.18x, slow 75/60',                         '',        ''],
  ['aquatic-4',  '2.1x, slow 40/40, stun 12',                 '2.1x, slow 40/40, stun 12',                 '',        'shield 5000'],
  ['aquatic-6',  '1.95x, stun 45',                            '1.95x, stun 45',                            '',        ''],
  ['aquatic-8',  '',                                          '',                                          '',        'anemone180@175'],
  ['aquatic-10', '2.6x, stun 40',                             '2.6x, stun 40',                             '',        'shield 6000'],
  ['aquatic-12', '2.6x, stun 40',                             '2.6x, stun 40',                             'stun 40', ''],
  ['bug-2',      '1x, poison 6',                              '1x, poison 6',                              '',        ''],
  ['bug-4',      '2.03x, poison 5, mark 35/70',               '2.03x, poison 5, mark 35/70',               '',        ''],
  ['bug-6',      'fear 60',                                   'fear 60',                                   '',        ''],
  ['bug-8',      '2x, strip 100/60',                          '2x, strip 100/60',                          '',        ''],
  ['bug-10',     '1.5x, poison 4',                            '1.5x, poison 4',                            '',        'crystal +3000'],
  ['bug-12',     '',                                          '',                                          '',        'leafbug180@175,leafbug180@198,leafbug180@221'],
  ['plant-2',    '1.5x, root 45',                             '1.5x, root 45',                             '',        ''],
  ['plant-4',    '1.5x, root 50',                             '1.5x, root 50',                             '',        ''],
  ['plant-6',    '1.5x, root 50',                             '1.5x, root 50',                             '',        'crystal +5000'],
  ['plant-8',    '2x, root 50',                               '2x, root 50',                               '',        'crystal +10000, awake'],
  ['plant-10',   '',                                          '',                                          '',        'cactus160@175'],
  ['plant-12',   'sleep 100, mark 70/100',                    'sleep 100, mark 70/100',                    '',        'crystal +15000'],
  ['reptile-2',  '1.17x, slow 70/60',                         '1.17x, slow 70/60',                         '',        ''],
  ['reptile-4',  '',                                          '6x',                                        '',        ''],
  ['reptile-6',  '2.45x, slow 50/60, slow 50/60, mark 45/70', '2.45x, slow 50/60, slow 50/60, mark 45/70', '',        ''],
  ['reptile-8',  '3x, to 250',                                '',                                          '',        'guard 140'],
  ['reptile-10', '3x, strip 100/60',                          '3x, strip 100/60',                          '',        ''],
  ['reptile-12', '2.3x, slow 60/100',                         '2.3x, slow 60/100',                         '',        'guard 200, thorns 200'],
])('%s', (ability, ...expected) => expect(play(ability)).toEqual(expected));

it('skewers on while it kills, three at most', () => {
  const { state, board } = match({ heroes: [creature('beast')] });
  Object.assign(board.hero!, { ability: 'beast-8', x: 250, y: 175 });
  // One health each, so every blow kills. The fourth in the lane lives because the skill ends
  // after three.
  const line = [260, 300, 340, 380].map((x) => addMonster(board, 'slime', { x, hp: 1 }));
  // Closer to the hero along x than the second of the line, but in another lane, so the horn
  // passes it by.
  const aside = addMonster(board, 'slime', { x: 270, lane: 3, hp: 1 });
  useHornAbility(state, board, board.hero!);
  expect([...line, aside].map((m) => m.hp > 0)).toEqual([false, false, false, true, true]);
});

it('draws a stagger also for a monster that fears nothing', () => {
  const { state, board } = match({ heroes: [creature('bug')] });
  Object.assign(board.hero!, { ability: 'bug-6', x: 250, y: 175 });
  // A relentless monster takes no fear, yet the cast must still move the random state on. If the
  // draw were skipped for such monsters, everything random after it in the match would come out
  // differently.
  const bold = addMonster(board, 'slime', { x: 260, pow: { relentless: 1 } });
  // Taken before the cast, to compare with the state after it.
  const { state: before } = board.rng;
  useHornAbility(state, board, board.hero!);
  expect(bold.fearTicks).toBe(0);
  expect(board.rng.state).not.toBe(before);
});

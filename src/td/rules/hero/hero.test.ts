/*
 * Steps a hero on a small board and checks where it walks, when it bites, how it recovers, gathers
 * and levels, and what its tail and its summoned friend do. The tests share one helper that places
 * the hero and hands back the match with a function for one tick of the hero. Results are read
 * from the changed records and from the events pushed to the state, so the number of ticks run
 * matters in each case.
 */
import { describe, expect, it } from 'vitest';
import { activePerk } from '../../content/hero-perks.ts';
import { addMonster, creature, match } from '../../fixtures.ts';
import type { Hero } from '../../state/records.ts';
import { crystalMaxHp } from '../village/crystal.ts';
import { gainHeroXp } from './hero-growth.ts';
import { stepHero } from './hero.ts';
import { renewSummons } from './perk-effects.ts';
import { heroTail } from './tail.ts';
import { stepWards } from './wards.ts';

/**
 * The target is the hero's own spot, so it stands still unless `fields` says otherwise. A tick
 * moves the hero alone: monsters stay where they were put.
 */
function road(fields: Partial<Hero> = {}) {
  const { state, board } = match({ heroes: [creature('bird', 2)] });
  const hero = board.hero!;
  Object.assign(hero, { x: 250, y: 150, tx: 250, ty: 150, ...fields });
  return { state, board, hero, tick: () => stepHero(state, board, hero) };
}

describe('walking', () => {
  // A straight step is 20 units and a diagonal one 14 on each axis. The near target is 5 and 10
  // away, less than one step, so it is met exactly.
  it.each<[string, Partial<Hero>, [x: number, y: number]]>([
    ['straight', { dx: 1 }, [270, 150]],
    ['across', { dx: 1, dy: 1 }, [264, 164]],
    ['toward its target', { tx: 350, ty: 150 }, [270, 150]],
    ['onto its target when it is near', { tx: 255, ty: 160 }, [255, 160]],
    ['nowhere while it swings', { dx: 1, swingTicks: 2 }, [250, 150]],
    ['not into the crystal', { x: -30, y: 215, dx: -1 }, [-30, 215]],
  ])('%s', (_, fields, expected) => {
    const { hero, tick } = road(fields);
    tick();
    expect([hero.x, hero.y]).toEqual(expected);
  });
});

it('goes after the monster it aims at and bites it as soon as it can', () => {
  // The bite reaches 110 units, the root of `swingReach`. The prey starts 170 away, so four ticks
  // go to walking and the fifth bites. The nearer slime is passed by because the hero aims at the
  // other.
  const { state, board, hero, tick } = road();
  const prey = addMonster(board, 'slime', { x: 420 });
  addMonster(board, 'slime', { x: 330 });
  hero.aim = prey.id;
  for (let n = 0; n < 4; n++) tick();
  expect(state.events).toEqual([]);
  tick();
  expect(state.events).toMatchObject([{ kind: 'heroHit', monster: prey.id }]);
});

it('recovers while it lies fallen, and gets up where it fell', () => {
  // Energy and cooldowns go on while it lies there, one a tick, and a cooldown stops at 0.
  const { state, hero, tick } = road({ deadTicks: 2, hp: 0, energy: 10, tailCd: 5, hornCd: 1 });
  tick();
  tick();
  expect(hero).toMatchObject({ deadTicks: 0, hp: 8000, energy: 12, tailCd: 3, hornCd: 0 });
  expect(state.events).toMatchObject([{ kind: 'heroRespawn' }]);
});

it('gathers a ripe berry in twenty ticks', () => {
  // The first tick only starts the gathering; the twenty after it count down.
  const { state, board, tick } = road({ x: 214, y: -42, tx: 214, ty: -42 });
  for (let n = 0; n < 21; n++) tick();
  expect(state.events.map((event) => event.kind)).toEqual(['gatherStart', 'berry']);
  expect(board).toMatchObject({ berries: 1, gather: null });
});

it('levels up to thirty and no further', () => {
  const { state, board, hero } = road();
  // Level 1 asks 52 and level 2 asks 88, which leaves 10. Health at level 3 is 116 percent of
  // 8000, as 116.64 is floored.
  gainHeroXp(state, board, hero, 52 + 88 + 10);
  expect(hero).toMatchObject({ level: 3, xp: 10, maxHp: 9280, hp: 9280 });
  gainHeroXp(state, board, hero, 1e9);
  expect(hero).toMatchObject({ level: 30, xp: 0 });
  gainHeroXp(state, board, hero, 100);
  expect(hero.xp).toBe(0);
});

it('fills the crystal with the mending tail', () => {
  const { state, board, hero } = road({ level: 25, parts: creature('plant', 2).parts });
  board.crystalHp = 1;
  heroTail(state, board, hero, activePerk(hero.parts, hero.level)!);
  expect(board.crystalHp).toBe(crystalMaxHp(board));
});

it('calls a friend, and calls it again once it has rested', () => {
  const { state, board } = road({ level: 5 });
  renewSummons(state, board);
  const [orlen] = board.wards;
  expect(orlen).toMatchObject({ kind: 'summon', summon: 'orlen', hp: 570, maxHp: 570 });

  // The friend rests for 300 rounds and stands again in the next one, with full health.
  orlen!.hp = 0;
  for (let tick = 0; tick < 300; tick++) {
    stepWards(state, board);
    renewSummons(state, board);
    expect(board.wards).toEqual([]);
  }
  stepWards(state, board);
  renewSummons(state, board);
  expect(board.wards).toMatchObject([{ summon: 'orlen', hp: 570 }]);
});

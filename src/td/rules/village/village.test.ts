/*
 * Checks house ticks and village orders on boards built by `match`. Orders go through
 * `applyCommand` by way of `order`, which answers the event kinds; an empty list means that the
 * order caused no event. Houses are run by calling `stepHouses` in a loop, and the rubble rules
 * are also asked directly. Steps within a test build on each other, so their order matters.
 */
import { describe, expect, it } from 'vitest';
import { roadMapById } from '../../content/road-maps.ts';
import { rubbleStopIndex } from '../../content/roads.ts';
import { addMonster, addTower, creature, match } from '../../fixtures.ts';
import type { Command } from '../../state/commands.ts';
import type { Board, SimState } from '../../state/records.ts';
import { applyCommand } from '../apply.ts';
import { clearLeftRubble, openRoadPick, rubbleRefusal, smashRubble } from '../ground/rubble.ts';
import { stepHouses } from './village.ts';

/**
 * Empties the events first, so the answer holds only what this one command caused. The cast lets a
 * test send values that the command types need not allow, such as the treat `constructor`.
 */
function order(state: SimState, fields: object): string[] {
  state.events = [];
  applyCommand(state, { tick: 1, board: 0, ...fields } as unknown as Command);
  return state.events.map((event) => event.kind);
}

describe('houses', () => {
  /** On the earth road (0,3) works, and (2,3) sends out walkers. */
  function village(col: number, level: number) {
    const { state, board } = match({ layout: 'earth' });
    const tower = addTower(board, col, 3, { level });
    const run = (ticks: number) => {
      for (let tick = 0; tick < ticks; tick++) stepHouses(state, board);
    };
    return { state, board, tower, run };
  }

  it.each([
    [1, 100],
    [7, 52],
  ])('yield with a creature of level %i every %i ticks', (level, ticks) => {
    const { board, run } = village(0, level);
    run(ticks - 1);
    expect(board.stock.food).toBe(0);
    run(1);
    expect(board.stock.food).toBe(5);
  });

  it('teach whoever stays, but start again with somebody new', () => {
    const { board, tower, run } = village(0, 1);
    run(600);
    expect(tower.level).toBe(2);
    // At level 2 a round takes 92 ticks, so this puts five more rounds on the old creature's
    // count. The newcomer's single round of 100 has to leave 1, not add to that.
    run(5 * 92);
    board.towers = [];
    const next = addTower(board, 0, 3);
    run(100);
    expect(next.level).toBe(1);
    expect(board.houseTrain[0]).toBe(1);
  });

  it('send walkers for food, five at most, who fight whom they meet', () => {
    const { state, board, run } = village(2, 1);
    // Without food the timer stays at 0, so the wait starts in full once the stock is filled.
    run(200);
    expect(board.walkers).toEqual([]);
    board.stock.food = 130;
    run(150);
    expect(board).toMatchObject({ stock: { food: 110 }, walkers: [{ hp: 6000 }] });
    // Time enough for six more walkers, yet the cap stops them at five: 130 food less 5 times 20
    // leaves 30.
    run(150 * 6);
    expect([board.walkers.length, board.stock.food]).toEqual([5, 30]);

    const foe = addMonster(board, 'slime', { lane: 0, x: 0 });
    // A rally at 0 pulls the walkers back to the start of their path, near the slime at x 0.
    order(state, { kind: 'rally', d: 0 });
    run(200);
    expect(foe.hp).toBeLessThan(foe.maxHp);
    for (const walker of board.walkers) walker.hp = 0;
    run(1);
    expect(board.walkers).toEqual([]);
  });
});

describe('rubble', () => {
  const ruins = roadMapById('ruins')!;

  /** On the ruins (0,1) holds the rubble of road 0 and (1,1) that of road 1. */
  function road() {
    const { state, board } = match({ layout: 'ruins' });
    board.stock.stone = 100;
    addTower(board, 0, 1);
    return { state, board };
  }

  // Each row departs in at most one point from a board where road 0 may be closed. Stone 29 is one
  // short of the price of 30, and shutting 1 to 5 leaves road 0 as the only one open.
  it.each<[string, number, (board: Board) => void, string | undefined]>([
    ['with somebody beside it', 0, () => {}, undefined],
    ['with nobody', 1, () => {}, 'nobody'],
    ['where there is none', 5, () => {}, 'nobody'],
    ['already closed', 0, (board) => (board.shut = [0]), 'shut'],
    ['the last one open', 0, (board) => (board.shut = [1, 2, 3, 4, 5]), 'last'],
    ['without stone', 0, (board) => (board.stock.stone = 29), 'stone'],
    ['with somebody on it', 0, (board) => addMonster(board, 'slime', { x: 540 }), 'walking'],
    ['with somebody past it', 0, (board) => addMonster(board, 'slime', { x: 1 }), undefined],
  ])('a road %s', (_, index, change, expected) => {
    const { board } = road();
    change(board);
    expect(rubbleRefusal(board, ruins, index)).toBe(expected);
  });

  it('gives way to bosses, and when nobody holds it', () => {
    const { state, board } = road();
    expect(order(state, { kind: 'rubble', road: 0 })).toEqual(['rubble']);
    expect([board.shut, board.stock.stone]).toEqual([[0], 70]);
    for (let n = 0; n < 50; n++) expect(openRoadPick(board, ruins, false)).not.toBe(0);

    // Monsters walk towards smaller x, so this boss stands one step short of the rubble and must
    // not smash it yet.
    const boss = addMonster(board, 'slime', { boss: true, x: rubbleStopIndex(ruins, 0) + 1 });
    smashRubble(state, board);
    expect(board.shut).toEqual([0]);
    boss.x -= 1;
    smashRubble(state, board);
    expect(board.shut).toEqual([]);

    board.monsters = [];
    order(state, { kind: 'rubble', road: 0 });
    board.towers = [];
    clearLeftRubble(state, board);
    expect(board.shut).toEqual([]);
  });
});

it('drops the rocks once, and never kills with them', () => {
  const { state, board } = match({ layout: 'pond', lastWave: 5 });
  addTower(board, 2, 2);
  board.stock.stone = 200;
  expect(order(state, { kind: 'rockfall' })).toEqual([]);
  // With 10 of 1000 hp left and a ward of 10, the rocks have to take the ward and still stop at 1
  // hp.
  const boss = addMonster(board, 'slime', { boss: true, wave: 5, hp: 10, maxHp: 1000, wardHp: 10 });
  expect(order(state, { kind: 'rockfall' })).toEqual(['rockfall']);
  expect(boss).toMatchObject({ hp: 1, stunTicks: 40, wardHp: undefined });
  expect(order(state, { kind: 'rockfall' })).toEqual([]);
});

it('forges totems that suit the town, and things while the bag has room', () => {
  const { state, board } = match({ layout: 'earth', items: [{ poultice: 4 }] });
  board.stock = { food: 500, wood: 500, stone: 500, fish: 0 };
  const { bodyClass, parts } = creature('bug');
  addTower(board, 0, 0, { bodyClass, parts });
  // Five totems would cost 200 of the 500 wood and stone, so the fifth is not refused for want of
  // stock.
  const forged = [1, 2, 3, 4, 5].map(() => order(state, { kind: 'craft', recipe: 'stone' }));
  expect(forged).toEqual([['crafted'], ['crafted'], ['crafted'], ['crafted'], []]);
  for (const totem of board.forged) expect(totem.effects.map((effect) => effect.cls)).toContain('bug');
  expect(order(state, { kind: 'totem', totem: board.forged[1]!.id, slot: 0 })).toEqual(['totemPlaced']);

  expect(order(state, { kind: 'craft', recipe: 'bog-net' })).toEqual(['crafted']);
  // Four poultices and one net already fill the bag.
  expect(order(state, { kind: 'craft', recipe: 'bog-net' })).toEqual([]);
  expect(board.items).toEqual({ poultice: 4, 'bog-net': 1 });
  expect(board.stock).toMatchObject({ wood: 500 - 5 * 40, stone: 500 - 4 * 40 - 30 });
});

it('sells treats for candy on the night event', () => {
  const { state, board } = match({ layout: 'grove', event: 'hollow', night: true });
  board.candy = 20;
  // The crystal is still whole, so there is nothing to mend, however much candy there is.
  expect(order(state, { kind: 'treat', what: 'mend' })).toEqual([]);
  expect(order(state, { kind: 'treat', what: 'oil' })).toEqual(['treat']);
  expect(board).toMatchObject({ flameLife: [450, 450, 450], torchR: [230, 230, 230] });
  expect(order(state, { kind: 'treat', what: 'lantern' })).toEqual(['treat']);
  // Plain objects inherit a `constructor`, so a lookup by name alone would find something here;
  // the order must still do nothing.
  expect(order(state, { kind: 'treat', what: 'constructor' })).toEqual([]);
  expect([board.candy, board.lantern]).toEqual([4, true]);
});

/*
 * Plays duel commands through the whole simulation and checks what they leave on both boards.
 * Orders enter the command queue for the next tick, and stepping the match carries them out; the
 * drained events and the board records are then compared. The earlier cases keep both sides in one
 * state. The network cases run two states, each owning one board, and hand the outbound messages
 * of one to the other as parsed JSON.
 */
import { describe, expect, it } from 'vitest';
import { monsters } from '../../content/monsters.ts';
import { parseInbound } from '../../duel/inbound.ts';
import { addTower, match, totem } from '../../fixtures.ts';
import { enqueue } from '../../state/command-queue.ts';
import type { Command } from '../../state/commands.ts';
import { drainEvents, type SimEvent } from '../../state/events.ts';
import type { SimOptions, SimState } from '../../state/records.ts';
import { step } from '../step.ts';
import { makeHexCode } from './hex-code.ts';
import { hornPay } from './horn.ts';
import { sendPrice } from './sending.ts';

/**
 * Kept loose on purpose of the refusal cases, which pass values that a typed Command would not
 * allow.
 */
type Order = Record<string, unknown> & { kind: string };

function duel(options: Partial<SimOptions> = {}): SimState {
  return match({ boards: 2, shards: 5000, ...options }).state;
}

/**
 * The given fields are spread last, so they can replace the default sender 0 and target 1. The
 * queue has to accept even a senseless order here: refusing it is left to the tick that carries it
 * out.
 */
function order(state: SimState, fields: Order): void {
  expect(enqueue(state, { tick: state.tick + 1, board: 1, from: 0, ...fields } as unknown as Command)).toBe(
    true,
  );
}

/** Steps up to a tick and answers what happened, without the everyday events. */
function until(state: SimState, tick: number): SimEvent[] {
  // Draining empties the event list, so each call answers only with what happened since the last
  // one.
  while (state.tick < tick) step(state);
  return drainEvents(state).filter((event) => event.kind !== 'wave' && event.kind !== 'giftReady');
}

describe('sending monsters', () => {
  it('puts them on the other board for their price', () => {
    const state = duel();
    const [sender, target] = state.boards;
    order(state, { kind: 'send', monster: 'slime', count: 2, elite: true, lane: 9 });
    until(state, 1);
    const slime = monsters.find((monster) => monster.slug === 'slime')!;
    expect(sender!.moonshards).toBe(5000 - sendPrice(sender!, slime, 2, true));
    // Two elite slimes cost eight times the single price, four for each. Lane 9 does not exist and
    // ends up as lane 3.
    expect(sendPrice(sender!, slime, 2, true)).toBe(8 * slime.sendCost!);
    expect(target!.monsters).toMatchObject([1, 2].map(() => ({ sent: true, lane: 3, elite: 'mend' })));
  });

  // The names 'length' and 'constructor' exist on every array and plain object, so a bare property
  // lookup would find something under them.
  it.each<[string, object]>([
    ['to oneself', { from: 1 }],
    ['from nowhere', { from: 'length' }],
    ['a number of them that is none', { count: 'many' }],
    ['what cannot be sent', { monster: 'werewolf' }],
    ['what there is not', { monster: 'constructor' }],
  ])('refuses %s', (_, fields) => {
    const state = duel();
    order(state, { kind: 'send', monster: 'slime', count: 1, ...fields });
    until(state, 1);
    expect(state.boards.map((board) => [board.moonshards, board.monsters.length])).toEqual([
      [5000, 0],
      [5000, 0],
    ]);
  });

  it('never sends a monster for nothing', () => {
    const state = duel();
    // Half a monster counts as one: it arrives, and it has to cost something.
    order(state, { kind: 'send', monster: 'slime', count: 0.5 });
    until(state, 1);
    expect(state.boards[0]!.moonshards).toBeLessThan(5000);
    expect(state.boards[1]!.monsters).toHaveLength(1);
  });
});

describe('sleep', () => {
  it('holds two creatures at most, and is paid for while it lasts', () => {
    const state = duel();
    const [sender, target] = state.boards;
    // Nine berries would pay for all three sleeps at 3 each, so it is the limit of two that stops
    // the last. The refused order costs nothing, which leaves 9 - 6 = 3.
    sender!.berries = 9;
    for (const col of [0, 1, 2]) {
      addTower(target!, col, 0);
      order(state, { kind: 'sleep', col, row: 0 });
    }
    until(state, 1);
    expect(target!.towers.map((tower) => tower.sleepTicks)).toEqual([149, 149, 0]);
    expect(sender!.berries).toBe(3);
    // Debts are settled on ticks divisible by five, so running to 155 takes in a settlement after
    // the sleep has run out.
    const paid = until(state, 155).flatMap((event) => (event.kind === 'shardsWon' ? event.amount : []));
    expect(paid).toEqual([12, 12, 12, 12, 12]);
  });
});

describe('the hex', () => {
  it('bars the hexer for longer with every miss, and pays for a hit', () => {
    const state = duel();
    const [hexer, target] = state.boards;
    const def = totem(1);
    target!.totems = [{ slot: 0, def, level: 1, spent: 0, castCd: undefined }];
    // Copied before the hit, because the hit gives the board a new code.
    const code = [...target!.hexCode];
    const waits: number[] = [];
    for (let n = 0; n < 3; n++) {
      // Digits run from 0 to 5, so four nines are a sure miss.
      order(state, { kind: 'hex', slot: 0, code: [9, 9, 9, 9] });
      until(state, state.tick + 1);
      waits.push(hexer!.hexTryAt - state.tick);
      // Stops one tick short, so that the next order falls on hexTryAt itself, the first tick on
      // which the hexer may try again.
      until(state, hexer!.hexTryAt - 1);
    }
    expect(waits).toEqual([80, 110, 140]);

    order(state, { kind: 'hex', slot: 0, code });
    until(state, state.tick + 1);
    expect(target).toMatchObject({ totems: [], hexGen: 1, totemRest: { [def.id]: state.tick + 150 } });
    expect(target!.hexCode).toEqual(makeHexCode(state.seed, 1, 1));
    expect(hexer).toMatchObject({ hexCd: 449, hexMisses: 0 });
    // Five ticks are enough to meet one settling tick, whatever tick the hit fell on.
    const paid = until(state, state.tick + 5).filter((event) => event.kind === 'shardsWon');
    expect(paid).toMatchObject([{ board: 0, why: 'hex', amount: 40 }]);
  });

  it('hides behind digits that differ from their neighbours', () => {
    for (let seed = 0; seed < 200; seed++) {
      const code = makeHexCode(seed, 0, 0);
      expect(code).toHaveLength(4);
      // For the first digit code[-1] is undefined, so it is compared with no neighbour.
      expect(code.some((digit, i) => digit === code[i - 1] || digit < 0 || digit > 5)).toBe(false);
    }
  });
});

it('calls the next wave once both sides have asked for it, and pays both as the horn tells', () => {
  const state = duel({ clockPct: 300 });
  until(state, 99);
  order(state, { kind: 'rush', board: 0 });
  until(state, 129);
  // The expected purses are worked out before the second side asks, with the pay the horn promises
  // at that moment.
  const purses = state.boards.map((board) => board.moonshards + hornPay(state, board));
  // This order runs at tick 130, and 20 ticks of notice put the wave at 150: still 0 at 149, then
  // 1.
  order(state, { kind: 'rush', board: 1 });
  const kinds = until(state, 149).map((event) => event.kind);
  expect(kinds).toEqual(['hornAsk', 'hornHeard', 'hornAgreed', 'hornAgreed']);
  expect(state.boards.map((board) => board.wave)).toEqual([0, 0]);
  until(state, 150);
  expect(state.boards.map((board) => board.wave)).toEqual([1, 1]);
  expect(state.boards.map((board) => board.moonshards)).toEqual(purses);
});

describe('across the network', () => {
  /** Two clients of one duel, each with its own side; what one sends reaches the other before the next tick. */
  function clients() {
    const sides = [0, 1].map((only) => duel({ only, clockPct: 300 }));
    const play = (ticks: number): SimEvent[] => {
      const seen: SimEvent[] = [];
      for (let n = 0; n < ticks; n++) {
        // Side 0 steps first, so its message reaches side 1 in time for the same tick number. An
        // answer from side 1 reaches side 0 one tick later.
        for (const side of sides) {
          step(side);
          for (const event of drainEvents(side)) {
            // The round trip through JSON drops undefined fields and shared references, as a real
            // connection would.
            if (event.kind !== 'outbound') seen.push(event);
            else deliver(sides[1 - side.only!]!, JSON.parse(JSON.stringify(event.cmd)));
          }
        }
      }
      return seen.filter((event) => event.kind !== 'wave' && event.kind !== 'giftReady');
    };
    return { sides, own: sides.map((side) => side.boards[side.only!]!), play };
  }

  function deliver(side: SimState, message: unknown): void {
    const command = parseInbound(message, side.only!);
    expect(command).toBeDefined();
    // The command is dated by the receiver's own clock.
    enqueue(side, { ...command!, tick: side.tick + 1 });
  }

  it('gives the berries back for a sleep that found nobody', () => {
    const { sides, own, play } = clients();
    own[0]!.berries = 3;
    // The cell is empty, but only the receiving side can tell, so the berries are spent first and
    // come back by message.
    order(sides[0]!, { kind: 'sleep', col: 0, row: 0 });
    expect(play(3)).toMatchObject([{ kind: 'refunded', board: 0 }]);
    expect(own[0]!.berries).toBe(3);
  });

  it('sends monsters with the upgrades of their sender', () => {
    const { sides, own, play } = clients();
    own[0]!.mobUp.speed = 3;
    order(sides[0]!, { kind: 'send', monster: 'slime', count: 2 });
    play(3);
    expect(own[0]!.moonshards).toBeLessThan(5000);
    // The upgrades travel twice: with each monster sent, and in the aura that the board is told
    // about.
    expect(own[1]!.monsters).toMatchObject([{ up: { speed: 3 } }, { up: { speed: 3 } }]);
    expect(own[1]!.aura.den.speed).toBe(3);
  });

  it('hexes, reaps and is paid as on one machine', () => {
    const { sides, own, play } = clients();
    // The tower and the totem stand only in the state of side 1; side 0 names the places without
    // holding them.
    const tower = addTower(own[1]!, 0, 0);
    own[1]!.totems = [{ slot: 2, def: totem(1), level: 1, spent: 0, castCd: undefined }];
    own[0]!.souls = 12;
    order(sides[0]!, { kind: 'hex', slot: 2, code: own[1]!.hexCode });
    order(sides[0]!, { kind: 'reap', col: 0, row: 0 });
    // Side 1 settles the hex at tick 5 and side 0 books the 40 shards at tick 6, so eight ticks
    // suffice.
    const kinds = play(8).map((event) => event.kind);
    // Sorted, so the order in which the two clients report does not matter. Both report the hex.
    expect(kinds.sort()).toEqual(['hexed', 'hexed', 'shardsWon', 'towerDied']);
    expect(own[0]).toMatchObject({ souls: 0, hexPending: false, moonshards: 5040 });
    expect([own[1]!.totems, tower.deadTicks > 0]).toEqual([[], true]);
  });

  it('agrees on an early wave at one tick', () => {
    const { sides, own, play } = clients();
    order(sides[0]!, { kind: 'rush', board: 0 });
    play(10);
    order(sides[1]!, { kind: 'rush', board: 1 });
    play(5);
    expect(own[0]!.hornAt).toBeGreaterThan(0);
    // Side 1 asks at tick 11 and fixes tick 31. Side 0 hears of it at tick 12 and has to take over
    // the 31 rather than count 20 ticks from its own clock, or the waves would start apart.
    expect(own[0]!.hornAt).toBe(own[1]!.hornAt);
    play(20);
    expect(own.map((board) => board.wave)).toEqual([1, 1]);
  });
});

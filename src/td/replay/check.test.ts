/*
 * Feeds good and bad logs to the steps that replay a run or one side of a duel, and looks at the
 * verdict that `runToEnd` returns. A refused log gives `ok: false` and a reason; an accepted one
 * gives the hash and state that the replay reached by itself. The last two tests need no replay:
 * they check how match rules are cleaned and how grounds are named.
 */
import { describe, expect, test } from 'vitest';
import { creature } from '../fixtures.ts';
import { recordingOf, replayBoardSteps, replayRunSteps, runToEnd, type Checkpoint } from './check.ts';
import { groundKeyOf, matchSimOptions, sanitizeMatchRules, setupLayout, type RunSetup } from './setup.ts';
import { startShards } from '../state/create.ts';

const run: RunSetup = { seed: 'check', ground: 'clearing', hero: creature() };
/**
 * A valid order for the first tick; the cases below spread it and spoil one field at a time.
 */
const rush = { kind: 'rush', tick: 1, board: 0 };

describe('a recorded run', () => {
  // Ticks 0 and 11 lie just outside a run of 10, whose first order can come at tick 1 and whose
  // last at tick 10. `{ length: 0 }` has a length but is no array.
  test.each<[string, unknown, number, string]>([
    ['that is too long', [], 36_001, 'an impossible length'],
    ['of half a tick', [], 2.5, 'an impossible length'],
    ['without a log', { length: 0 }, 10, 'no command log'],
    ['with too long a log', Array(60_001).fill(rush), 10, 'no command log'],
    ['with an order for somebody else', [{ ...rush, board: 1 }], 10, 'a command for another board'],
    ['with an entry that is none', [null], 10, 'a command for another board'],
    ['with an order after its end', [{ ...rush, tick: 11 }], 10, 'a command outside the run'],
    ['with an order before its beginning', [{ ...rush, tick: 0 }], 10, 'a command outside the run'],
  ])('%s is refused', (_, log, ticks, why) => {
    expect(runToEnd(replayRunSteps(run, log, ticks))).toEqual({ ok: false, why });
  });

  // A setup that cannot be played must not throw out of `runToEnd`; it comes back as an ordinary
  // refusal with the reason after the colon.
  test.each<[string, object]>([
    ['a hero without parts', { hero: {} }],
    ['a week at the end of time', { week: 1e9 }],
    ['stones that are none', { stones: [null] }],
  ])('with %s breaks the rules and nothing else', (_, fields) => {
    const check = runToEnd(replayRunSteps({ ...run, ...fields }, [], 10));
    expect(check).toEqual({ ok: false, why: expect.stringMatching(/^the log broke the rules: ./) });
  });

  test('cannot bring its own verdict', () => {
    // The extra fields bear the names of those in a verdict. The result must still show the
    // replay's own hash and tick 10, not 999.
    const forged = { ...rush, ok: true, hash: 'forged', state: { tick: 999 } };
    const check = runToEnd(replayRunSteps(run, [forged], 10));
    expect(check).toMatchObject({
      ok: true,
      hash: expect.not.stringContaining('forged'),
      state: { tick: 10 },
    });
  });

  test('pauses every 200 ticks and names the first point that differs', () => {
    const pauses: number[] = [];
    for (const tick of replayRunSteps(run, [rush], 650)) pauses.push(tick);
    // The end at 650 is no multiple of 200 and brings no pause of its own.
    expect(pauses).toEqual([200, 400, 600]);

    const wrong = (tick: number): Checkpoint => ({ tick, hash: 'else' }) as Checkpoint;
    // Both checkpoints are wrong and the later one is given first, yet tick 400 is named. A
    // difference is only reported: the verdict stays `ok`.
    const check = runToEnd(replayRunSteps(run, [rush], 650, [wrong(600), wrong(400)]));
    expect(check).toMatchObject({
      ok: true,
      diverged: { client: { tick: 400 }, server: { tick: 400, wave: 3 } },
    });
  });

  test('counts up to the hour when it has lasted longer', () => {
    const played = runToEnd(replayRunSteps(run, [rush, { ...rush, tick: 300 }], 300));
    if (!played.ok) throw new Error(played.why);
    const { state } = played;
    const points = [200, 36_000, 36_200].map((tick) => ({ tick, hash: `at ${tick}` }) as Checkpoint);
    // Below the limit the recording keeps the full 300 ticks and the hash of the final state.
    expect(recordingOf(state, points.slice(0, 1))).toMatchObject({ ticks: 300, hash: played.hash });

    // The tick is set by hand to save playing that long. At 36,250 the recording falls back to the
    // checkpoint at 36,000 and takes its hash. The order of tick 36,100 and the checkpoint at
    // 36,200 lie beyond it and are left out.
    state.tick = 36_250;
    state.log.push({ kind: 'rush', board: 0, tick: 36_100 });
    expect(recordingOf(state, points)).toMatchObject({
      ticks: 36_000,
      hash: 'at 36000',
      commands: [{ tick: 1 }, { tick: 300 }],
      checkpoints: points.slice(0, 2),
    });
  });

  test('counts in whatever order its commands come', () => {
    const log = [
      { kind: 'crystal', what: 'upgrade', tick: 1, board: 0 },
      rush,
      { kind: 'treat', tick: 1, board: 0, count: 1 },
      { kind: 'treat', tick: 1, board: 0, count: 2 },
      { ...rush, tick: 7 },
    ];
    const [upgrade, first, treat, again, last] = log;
    // The same five orders, shuffled, must end up in the log as listed above: by tick first, and
    // in one fixed order within tick 1, where even two treats that differ only in `count` have
    // their places.
    const check = runToEnd(replayRunSteps(run, [last, treat, first, again, upgrade], 10));
    expect(check).toMatchObject({ ok: true, state: { log } });
  });

  // An order in tick 10 of 10 still starts wave 1. A length of 0 is allowed as well and gives the
  // untouched state at tick 0.
  test('acts on its last tick, and may be over before it began', () => {
    const last = runToEnd(replayRunSteps(run, [{ ...rush, tick: 10 }], 10));
    expect(last).toMatchObject({ ok: true, state: { log: [{ tick: 10 }], boards: [{ wave: 1 }] } });
    expect(runToEnd(replayRunSteps(run, [], 0))).toMatchObject({ ok: true, state: { tick: 0 } });
  });
});

describe('one side of a recorded duel', () => {
  const duel = { seed: 'check', ground: 'clearing' } as const;
  // `board` names the receiving side and `from` the one who orders, so this belongs in the log of
  // side 0.
  const send = { kind: 'send', tick: 1, board: 1, from: 0, monster: 'slime', count: 1 };

  test.each<[string, unknown, string]>([
    ['an entry that is none', 7, 'not a command'],
    ['an order after the end', { ...send, tick: 99 }, 'a command outside the match'],
    ['what the other side sent', { ...send, board: 0, from: 1 }, 'a command for another board'],
    ['a message that no peer could send', { kind: 'shardsIn', tick: 1, board: 0, seq: -1 }, 'not a command'],
  ])('with %s is refused', (_, entry, why) => {
    expect(runToEnd(replayBoardSteps(duel, 0, [entry], 10))).toEqual({ ok: false, why });
  });

  test('is refused before a flood of monsters is set on its road', () => {
    // 300 messages of 30 slimes make 9000 monsters, all due in tick 1. Each has its own `seq`, so
    // none is a repeat of another.
    const flood = { kind: 'sendIn', tick: 1, board: 0, monster: 'slime', count: 30, up: {}, elite: true };
    const log = Array.from({ length: 300 }, (_, seq) => ({ ...flood, seq }));
    const check = runToEnd(replayBoardSteps({ seed: 'flood', ground: 'clearing' }, 0, log, 10));
    expect(check).toEqual({ ok: false, why: 'more monsters than a board can hold' });
  });

  test('tells what it sent across, and takes in no more than a peer may send', () => {
    // Asks for 1e9, but only 200 * 25 = 5000 shards are credited. With 40 gone for the slime sent,
    // the board ends 4960 above its start.
    const paid = { kind: 'shardsIn', tick: 2, board: 0, seq: 0, why: 'bite', what: 1, n: 1e9 };
    const check = runToEnd(replayBoardSteps(duel, 0, [send, paid], 10));
    expect(check).toMatchObject({
      ok: true,
      outbound: [{ tick: 1, cmd: { kind: 'sendIn', board: 1, monster: 'slime' } }],
      state: { boards: [{ moonshards: startShards - 40 + 200 * 25 }, {}] },
    });
  });
});

test('rules of a match that are out of range are dropped, never bent', () => {
  // 99.6 is within range and is rounded to 100, while `boards` is no rule of a match and
  // disappears.
  expect(sanitizeMatchRules({ clockPct: 99.6, noHorns: true, bossCasts: false, boards: 1e9 })).toEqual({
    clockPct: 100,
    noHorns: true,
    bossCasts: false,
  });
  // 19.6 is left out altogether, not lifted to the nearest allowed value. The text 'true' and the
  // number 0 do not pass for booleans.
  expect(sanitizeMatchRules({ clockPct: 19.6, noHorns: 'true', bossCasts: 0 })).toEqual({});
  expect(sanitizeMatchRules(null)).toEqual({});
  expect(matchSimOptions([1, null], undefined)).toEqual({});
  // Ten ids are cut to eight, whereas a list without a single usable id, as above, leaves no field
  // at all.
  expect(matchSimOptions(Array(10).fill('ill-beast'), {}).afflictionIds).toHaveLength(8);
});

test('the ground of a setup', () => {
  // The coliseum keeps its own layout whatever else is asked for. The clearing accepts `grove` but
  // not `den`, which yields no layout.
  expect([
    setupLayout('coliseum', 'grove'),
    setupLayout('clearing', 'grove'),
    setupLayout('clearing', 'den'),
  ]).toEqual([{ layout: 'coliseum' }, { layout: 'grove' }, {}]);
  // The third argument gives the key when there is no layout to go by.
  expect([groundKeyOf('coliseum', 'grove'), groundKeyOf('clearing', undefined, 'village')]).toEqual([
    'coliseum',
    'village',
  ]);
});

// Two clients without a screen, over a line that delays, doubles, reorders and drops.
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { makeRoom, type Event, type WiredRoom } from '../../../../net/match/room.ts';
import type { TeamCard } from '../../../../net/team/team-cards.ts';
import type { HeroRecord, MatchRecord } from '../../../../net/types.ts';
import { creatureBody, vouchedTeam } from '../../../../td/content/creature.ts';
import { weekIndex } from '../../../../td/content/omens.ts';
import { totemsFromRecords } from '../../../../td/content/totem-texts.ts';
import { isInbound } from '../../../../td/duel/inbound.ts';
import { replayBoardSteps, runToEnd } from '../../../../td/replay/check.ts';
import { SeededRandom } from '../../../../td/rng.ts';
import { setWalkArea } from '../../../../td/rules/ground/field.ts';
import { createSim } from '../../../../td/state/create.ts';
import { drainEvents } from '../../../../td/state/events.ts';
import { hashState } from '../../../../td/state/hash.ts';
import { botRoster, newBotState } from '../bot/bot-state.ts';
import { runBot } from '../bot/bot-turn.ts';
import { queueIdea } from '../bot/lookahead.ts';
import { matchDuel, matchOptions } from '../duel-state.ts';
import { LiveMatch } from './live-match.ts';

// The fake timers also move `Date.now`, which LiveMatch gets as its clock, so frames, line and
// server share one time.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const [leader, ...team] = botRoster('');
const stones = [1, 2, 3, 4].map((n) => ({ id: `stone-${n}`, seed: String(n * 7919), rerolls: [] }));
/**
 * Vouched and with stones of its own, so `matchOptions` takes both sides from the record, and
 * `verify` can rebuild the same start.
 */
const hero: HeroRecord = { ...leader!, vouched: true, team, stones };
/**
 * Ann is side 0 and bob side 1, so a winner of 0 below means ann.
 */
const record: MatchRecord = {
  id: 'match',
  player_a: 'ann',
  player_b: 'bob',
  seed: '20',
  hero_a: hero,
  hero_b: hero,
  created_at: '2026-03-04T12:00:00Z',
  status: 'open',
};

/**
 * Builds both clients, each with a sim of its own, joined only by the messages that `post`
 * carries. Tests steer them through `play` (what a side does before each frame), `showing`
 * (whether its page gets frames) and `server.record`. The line's luck is seeded, so a failure
 * repeats. A client who is not in `present` never joins and gets no frames.
 */
function duel({ loss = 0.1, present = ['ann', 'bob'] } = {}) {
  setWalkArea('grove');
  const luck = new SeededRandom(5);
  const chance = (share: number): boolean => luck.int(1000) < share * 1000;
  const rooms = new Map<string, WiredRoom>();
  const server = { record: record as MatchRecord | undefined, asked: 0 };

  const client = (id: string) => {
    const state = matchDuel(record, id);
    const own = { hero: leader as unknown as TeamCard, stones: [] };
    const sim = createSim(record.seed, { ...matchOptions(record, state.mine, own), layout: 'grove' });
    const seen = { ended: vi.fn(), emote: vi.fn(), wornChanged: vi.fn(), kinds: new Set<string>() };
    // The record is read after the 400 ms, so a test that changes it while a question is under way
    // changes that answer, too.
    const getMatch = async (): Promise<MatchRecord | undefined> => {
      server.asked += 1;
      await new Promise((resolve) => setTimeout(resolve, 400));
      return server.record;
    };
    const live = new LiveMatch(record, state, sim, { now: Date.now, getMatch }, seen);
    const post = (event: Event, payload: object): void => {
      const text = JSON.stringify(payload);
      // With a loss of 0.1, 10% of the messages vanish, 9% come twice and 81% once. With 0, each
      // comes once.
      for (let copies = chance(loss) ? 0 : chance(loss) ? 2 : 1; copies > 0; copies--) {
        // The room is looked up on delivery: what is still on its way to a closed room is lost,
        // and a `receive` that a test has replaced is the one called. Each copy is parsed anew, so
        // the sides share no objects.
        const deliver = (): void => rooms.get(id === 'ann' ? 'bob' : 'ann')?.receive(event, JSON.parse(text));
        // Delays of different length let messages overtake each other; without loss, the constant
        // 40 ms keeps them in order.
        setTimeout(deliver, loss > 0 ? 40 + luck.int(400) : 40);
      }
    };
    const wired = makeRoom({ myId: id, post, close: async () => void rooms.delete(id), holdsTicks: true });
    if (present.includes(id)) {
      rooms.set(id, wired);
      live.join(wired.room);
    }
    const board = sim.boards[state.mine]!;
    return { state, sim, board, live, wired, seen, showing: present.includes(id), play: (): void => {} };
  };

  const [ann, bob] = [client('ann'), client('bob')];
  // Goes in frames of 100 ms and checks `until` before each. The timers run for hidden sides, too,
  // so these still hear messages but neither play nor step by themselves.
  const pass = async (ms: number, until = (): boolean => false): Promise<void> => {
    for (let left = ms; left > 0 && !until(); left -= 100) {
      await vi.advanceTimersByTimeAsync(100);
      for (const side of [ann, bob].filter(({ showing }) => showing)) {
        if (side.live.ready) side.play();
        side.live.run();
        for (const { kind } of drainEvents(side.sim)) side.seen.kinds.add(kind);
      }
    }
  };
  return { ann, bob, server, pass, outcomes: () => [ann.state.outcome, bob.state.outcome] };
}

type Client = ReturnType<typeof duel>['ann'];

/** Plays the side's log again, from the record alone. */
function verify({ sim, state }: Client) {
  // Written out from the record instead of taken from `matchOptions`, so the replay fails if the
  // two disagree about how a match starts.
  const setup = {
    seed: record.seed,
    ground: 'clearing',
    layout: 'grove',
    heroes: [0, 1].map(() => ({ ...creatureBody(hero), level: 1 })),
    rosters: [vouchedTeam(hero), vouchedTeam(hero)],
    stones: [0, 1].map(() => totemsFromRecords(hero.stones!)),
    week: weekIndex(Date.parse(record.created_at)),
  } as const;
  // The log goes through JSON first: whatever does not survive being sent as text would change the
  // replay and its hash.
  const check = runToEnd(replayBoardSteps(setup, state.mine, JSON.parse(JSON.stringify(sim.log)), sim.tick));
  if (!check.ok) throw new Error(check.why);
  expect(check.hash).toBe(hashState(sim));
  return check.outbound;
}

const both = (winner: number | null, forfeit = false) => [0, 1].map(() => ({ winner, forfeit }));

test('a whole duel ends with one winner and two logs that hold, though a tab is hidden on the way', async () => {
  const { ann, bob, pass, outcomes } = duel();
  for (const side of [ann, bob]) {
    const { sim, state, board } = side;
    const bot = { ...newBotState(''), roster: team, stones: sim.books[state.mine]!, dangerAt: Infinity };
    let readings = 0;
    side.play = () => {
      // The bot gets a counter that answers 10, 20, 30 and so on instead of a real clock, so its
      // turns do not depend on the speed of the machine.
      runBot(sim, state.mine, bot, () => (readings += 10));
      // Sends and rushes are queued only when a frame finds the sim at tick 399, 799 and so on.
      if (sim.tick % 400 !== 399) return;
      queueIdea(sim, 1 - board.id, { kind: 'send', from: board.id, monster: 'slime', count: 1 });
      queueIdea(sim, board.id, { kind: 'rush' });
    };
  }
  await pass(60_000);
  bob.showing = false;
  await pass(10_000);
  bob.showing = true;
  const behind = bob.sim.tick;
  await pass(100);
  // A page that comes back catches up by 40 ticks a frame, not all at once; the next two frames
  // close the rest of the gap.
  expect(bob.sim.tick).toBe(behind + 40);
  await pass(200);
  expect(Math.abs(ann.sim.tick - bob.sim.tick)).toBeLessThan(12);
  await pass(1_800_000, () => outcomes().some(Boolean));
  // The last words are repeated every 500 ms, so this leaves time for several tries on a line that
  // drops some.
  await pass(2400);

  const fallen = [ann, bob].find(({ board }) => board.deadAt !== null)!;
  expect(outcomes()).toEqual(both(1 - fallen.state.mine));
  for (const [from, to] of [
    [ann, bob],
    [bob, ann],
  ] as const) {
    // The last 100 ticks are left out: a command from then may still have been on its way, and
    // nothing is queued once the duel has an outcome.
    const sent = verify(from).filter(({ tick }) => tick < from.sim.tick - 100);
    const heard = to.sim.log.filter(({ kind }) => isInbound(kind)).map(({ seq }) => seq!);
    // Sorted, because commands may arrive out of order, and cut, because later ones may have
    // arrived as well. Heard 0, 2, 1, 3 against sent 0, 1, 2 passes; a doubled 0, 1, 1, 2 does
    // not.
    expect(heard.sort((a, b) => a - b).slice(0, sent.length)).toEqual(sent.map(({ cmd }) => cmd.seq));
    expect(to.sim.boards[from.state.mine]!.towers).toHaveLength(from.board.towers.length);
  }
  // Guards against a duel so dull that the checks above prove little.
  const kinds = [...ann.seen.kinds, ...bob.seen.kinds];
  expect(kinds).toEqual(expect.arrayContaining(['sent', 'slept', 'hexed', 'hornAgreed', 'soulsWon']));
});

test.each([
  ['in one tick are a tie', 0, null],
  ['a tick apart go to the later one', 1, 1],
])('two falls %s', async (_, later, winner) => {
  // Each side first names the other as winner when its own crystal falls. The snapshot from over
  // the fence then corrects that: equal ticks give null, and otherwise the later fall wins on both
  // sides.
  const { ann, bob, pass, outcomes } = duel();
  ann.play = () => ann.sim.tick === 30 && (ann.board.crystalHp = 0);
  bob.play = () => bob.sim.tick === 30 + later && (bob.board.crystalHp = 0);
  // Both hear each other at the same moment.
  for (const { wired } of [ann, bob])
    wired.setPeers(['ann', 'bob'].map((playerId) => ({ playerId, name: '', seenAt: 0 })));
  await pass(5500);
  expect(outcomes()).toEqual(both(winner));
});

test('a concession is a forfeit on both sides', async () => {
  const { ann, bob, pass, outcomes } = duel({ loss: 0 });
  await pass(3000);
  // The goodbye goes out before the "over", so bob already knows that ann left and ends at once
  // with a forfeit. The repeated last words must not end it again.
  ann.live.concede();
  await pass(2400);
  expect(outcomes()).toEqual(both(1, true));
  expect(bob.seen.ended).toHaveBeenCalledOnce();
});

// The limit itself counts: at exactly 20 s the wait is in vain and leaving costs nothing, while at
// 19 s it is a defeat.
test.each([
  [19_000, { winner: 1, forfeit: true }],
  [20_000, { winner: null, forfeit: false }],
])('whoever leaves after waiting for nobody for %i ms ends with %o', async (waited, outcome) => {
  const { ann, pass } = duel({ present: ['ann'] });
  await pass(waited);
  ann.live.concede();
  expect(ann.state.outcome).toEqual(outcome);
});

test('a goodbye that comes after the end still makes it a forfeit', async () => {
  const { bob, pass } = duel({ loss: 0 });
  await pass(3000);
  // Handed straight to the room, in the wrong order. The "over" alone makes bob a plain winner;
  // the goodbye then changes that same outcome.
  bob.wired.receive('over', { from: 'ann', tick: 30 });
  bob.wired.receive('bye', { from: 'ann' });
  expect(bob.state.outcome).toEqual({ winner: 1, forfeit: true });
});

// The second column is the outcome after 8 and 28 s of silence, the third after 32 s. In the
// second row the server names the silent side, and its word beats the claim.
test.each([
  ['open', undefined, { winner: 0, forfeit: true }],
  ['forfeited', { winner: 1, forfeit: false }, { winner: 1, forfeit: false }],
  ['nothing', undefined, { winner: 0, forfeit: true, unheard: true }],
] as const)(
  'in a silence the side that stayed asks the server, and claims the match after 30 s; it says %s',
  async (status, soon, atLast) => {
    const { ann, bob, server, pass } = duel();
    const winner = status === 'open' ? null : 'bob';
    server.record = status === 'nothing' ? undefined : { ...record, status, winner };
    // Long enough to get past the 50 ticks of grace, within which silence costs nobody the match.
    await pass(6000);
    expect(ann.live.isQuiet).toBe(false);
    await bob.live.close()?.leave();
    bob.showing = false;
    // Ann turns quiet after 5 s without a word and asks the server then, so an answer is in well
    // before these 8 s are over.
    await pass(8000);
    expect([ann.live.isQuiet, ann.state.outcome]).toEqual([true, soon]);
    await pass(20_000);
    expect(ann.state.outcome).toEqual(soon);
    await pass(4000);
    expect(ann.state.outcome).toEqual(atLast);
  },
);

test.each([
  ['open', { winner: 1, forfeit: true, unheard: true }],
  ['forfeited', { winner: 0, forfeit: false }],
] as const)(
  'whoever was away for too long leaves it to the server who went first (%s)',
  async (status, told) => {
    const { ann, bob, server, pass } = duel();
    await pass(6000);
    bob.showing = false;
    await pass(35_000, () => ann.state.outcome !== undefined);
    expect(ann.state.outcome).toEqual({ winner: 0, forfeit: true });
    // Changed as soon as ann has claimed: her "over" needs at least 40 ms and the answer to bob
    // another 400, so he is told by this record.
    server.record = { ...record, status, winner: status === 'open' ? null : 'ann' };
    await pass(5000);
    bob.showing = true;
    await pass(2000);
    expect(bob.state.outcome).toEqual(told);
  },
);

// The offsets move the hiding through the second between two snapshots. Ann counts 30 s from the
// last sign she heard, so bob may have stood still for a little less when her claim arrives; his
// own limit of 28 s covers that.
test.each([0, 300, 600, 900])(
  'whoever hears in a hidden tab that the match is claimed, %i ms after a sign of life, has not won it',
  async (ms) => {
    const { ann, bob, pass } = duel({ loss: 0 });
    await pass(6000 + ms);
    bob.showing = false;
    await pass(32_000);
    expect([ann.state.outcome?.winner, bob.state.outcome?.unheard]).toEqual([0, true]);
  },
);

test('whoever was away for too long does not play on, though the other side was still heard meanwhile', async () => {
  const { ann, bob, pass } = duel({ loss: 0 });
  await pass(6000);
  ann.showing = bob.showing = false;
  await pass(35_000);
  // This makes bob look alive, but ann's own 35 s without a frame count as silence, too. As she
  // was away herself, her claim stays unheard.
  ann.wired.receive('tick', { from: 'bob', tick: 100, sent: 0 });
  ann.showing = true;
  await pass(1000);
  expect(ann.state.outcome).toEqual({ winner: 0, forfeit: true, unheard: true });
});

test.each([
  ['keeps no crystal from falling first', 0, ['snap', 'over'], 0],
  ['keeps no crystal from falling first, though only the end is heard', 0, ['over'], 0],
  ['has won if its crystal still stands', 1, ['snap', 'over'], 1],
] as const)('a hidden page %s', async (_, crystalHp, heard, winner) => {
  const { ann, bob, pass } = duel({ loss: 0 });
  await pass(2000);
  bob.showing = false;
  bob.board.crystalHp = crystalHp;
  // The room still hears commands, but of the rest only what the row lists. Without "snap", the
  // tick in "over" has to be enough.
  const { receive } = bob.wired;
  bob.wired.receive = (event, payload) => {
    if (event === 'cmd' || heard.some((kind) => kind === event)) receive(event, payload);
  };
  // Too late to reach any crystal in time, unless they set out when the page was hidden.
  await pass(14_000);
  const wolves = { kind: 'sendIn', seq: 0, monster: 'gray-wolf', count: 9, up: {} };
  bob.wired.receive('cmd', { from: 'ann', seq: 0, cmd: wolves });
  await pass(4000);
  ann.board.crystalHp = 0;
  // Bob has now been hidden for 19 s, too short for a forfeit, so the falls alone decide. His
  // board catches up to the tick of ann's fall, and a crystal without health falls on the way,
  // before hers.
  await pass(1000);
  expect(bob.state.outcome).toEqual({ winner, forfeit: false });
  expect(ann.state.outcome).toEqual({ winner, forfeit: false });
});

test('what comes over the fence acts on a hidden board at most a second after it was sent, and never before', async () => {
  const { ann, bob, pass } = duel({ loss: 0 });
  await pass(2000);
  bob.showing = false;
  await pass(5500);
  const sentAt = ann.sim.tick;
  // Ann stops here, so no later snapshot tells bob how far she got. The command below arrives 5 s
  // late, as if sent at this tick.
  ann.showing = false;
  await pass(5000);
  const cmd = { kind: 'sendIn', seq: 0, monster: 'slime', count: 1, up: {} };
  bob.wired.receive('cmd', { from: 'ann', seq: 0, cmd });
  // Counted from the last snapshot bob heard. Had it been set for the tick due on arrival, it
  // would be about 50 ticks late.
  const late = bob.sim.pending[0]!.tick - sentAt;
  expect(late).toBeGreaterThanOrEqual(0);
  expect(late).toBeLessThanOrEqual(10);
});

test('a side that waits in vain steps nothing, and stops when the server has closed the match', async () => {
  const { ann, server, pass } = duel({ present: ['ann'] });
  await pass(45_000);
  // Asked at the first frame and then every 10 s: at 0.1, 10.1, 20.1, 30.1 and 40.1 s. Waiting
  // beyond the 20 s of patience ends nothing by itself.
  expect([ann.live.ready, ann.sim.tick, ann.state.outcome, server.asked]).toEqual([false, 0, undefined, 5]);
  server.record = { ...record, status: 'finished', winner: 'ann' };
  await pass(10_000);
  expect(ann.state.outcome).toEqual({ winner: 0, forfeit: false });
});

test('only the other player is heard, and only what is sound', async () => {
  const { ann, pass } = duel({ present: ['ann'] });
  const cmd = { kind: 'sendIn', monster: 'slime', count: 1, up: {}, seq: 0 };
  const events = ['cmd', 'tick', 'snap', 'over', 'bye', 'emote'] as const;
  // One payload carries the fields for all six kinds, so it is the sender that keeps them out.
  for (const event of events)
    ann.wired.receive(event, { from: 'eve', cmd, tick: 1, id: 'hi', snap: { deadAt: 1 } });
  ann.wired.setPeers([{ playerId: 'eve', name: 'Eve', seenAt: 0 }]);
  await pass(1000);
  expect([ann.live.ready, ann.state.outcome, ann.sim.pending]).toEqual([false, undefined, []]);
  expect(ann.seen.emote).not.toHaveBeenCalled();

  const worn = { crystal: 'crystal-moss', trunks: '../../x' };
  // The same presence twice tells the watcher once, since the skins are compared after cleaning,
  // which has dropped the path in `trunks`.
  for (const _ of [1, 2]) ann.wired.setPeers([{ playerId: 'bob', name: 'Bob', worn, seenAt: 0 }]);
  // The right sender, but selling is no command that may come over the fence, so nothing is
  // queued.
  ann.wired.receive('cmd', { from: 'bob', cmd: { kind: 'sell', col: 0, row: 0, seq: 0 } });
  expect([ann.state.theirWorn, ann.sim.pending]).toEqual([{ crystal: 'crystal-moss' }, []]);
  expect(ann.seen.wornChanged).toHaveBeenCalledOnce();
});

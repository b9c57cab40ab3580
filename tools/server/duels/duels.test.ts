// Duels through the real channel, told truly and falsely.
import { gunzipSync } from 'node:zlib';
import { afterAll, afterEach, beforeAll, describe, expect, test, vi } from 'vitest';
import type { MatchRoom } from '../../../src/net/match/room.ts';
import type { MatchLog, MatchRecord } from '../../../src/net/types.ts';
import { parseInbound } from '../../../src/td/duel/inbound.ts';
import type { BoardSnapshot } from '../../../src/td/duel/snapshot.ts';
import { currentEngine } from '../../../src/td/engine.ts';
import { runToEnd } from '../../../src/td/replay/check.ts';
import type { Command } from '../../../src/td/state/commands.ts';
import { engineOf } from '../../replay-rules/engines.ts';
import { sampleTalents } from '../../replay-rules/sample-player.ts';
import { playWell } from '../../sim/player.ts';
import { day, durationOf, hour, minute, second } from '../clock.ts';
import {
  befriend,
  newPlayer,
  passTime,
  replayViewer,
  runServer,
  sentHero,
  watchIds,
  withRecord,
  type Running,
  type TestPlayer,
} from '../fixtures.ts';
import { transact } from '../world.ts';
import { matchSetup } from './matches.ts';

// In some duels the better side falls as well.
vi.mock('../seed.ts', () => ({ freshSeed: () => '7919000111' }));

/**
 * The server and its clock are shared by all tests here, and the clock only goes forward. Tests
 * stay independent through new players and through measuring time from where they stand, not from
 * a date.
 */
let running: Running;
/**
 * Rooms opened through enter are collected here and left after each test. The splice empties the
 * list as it hands the rooms over, so the next test does not leave them a second time.
 */
const rooms: MatchRoom[] = [];
beforeAll(async () => {
  running = await runServer();
  // Weeks and seasons are counted by this clock, so a fixed start keeps the counts from depending
  // on the day on which the tests are run.
  running.world.clock.set(Date.UTC(2027, 0, 5));
  vi.spyOn(console, 'warn').mockReturnValue();
});
afterEach(() => Promise.all(rooms.splice(0).map((room) => room.leave())));
afterAll(() => running.stop());

/**
 * Waits in real time for what travels over the sockets. Moving the server's clock does not make a
 * message arrive sooner, so tests wait here first and let time pass afterwards.
 */
const soon = (check: () => unknown) => vi.waitFor(check, { timeout: 20_000, interval: 10 });

async function twoPlayers(): Promise<[TestPlayer, TestPlayer]> {
  const players: [TestPlayer, TestPlayer] = [await newPlayer(running), await newPlayer(running)];
  for (const { server } of players) await server.roster(watchIds, watchIds[0], 'clearing');
  return players;
}

/**
 * Whoever queues first gets null and learns of the match by asking again, while the second one
 * gets it at once. So a is side 0 of the match and b is side 1, on which the sides and the signs
 * of delta_a and delta_b in the tests below rest. Given two players, it pairs the same two once
 * more.
 */
async function paired(players?: [TestPlayer, TestPlayer]) {
  const [a, b] = players ?? (await twoPlayers());
  expect(await a.server.matchQueue(sentHero, 'clearing')).toBeNull();
  const match = (await b.server.matchQueue(sentHero, 'clearing'))!;
  expect(await a.server.matchQueue(sentHero, 'clearing')).toEqual(match);
  return { a, b, match };
}

/**
 * A player together with what their page would hold at the end: the open room, the log of their
 * own board, and the tick at which their crystal fell, or null if it still stands.
 */
interface Side extends TestPlayer {
  room: MatchRoom;
  log: MatchLog;
  dead: number | null;
}

async function enter(player: TestPlayer, { id }: MatchRecord): Promise<MatchRoom> {
  const room = (await player.join(id))!;
  rooms.push(room);
  return room;
}

/** A sign of life that the other side has heard. */
async function sayTick(from: MatchRoom, to: MatchRoom): Promise<void> {
  // The listener is set before the tick is sent, or a quick answer could be missed. Once the other
  // side has heard it, the server has too, since it passes on only what it has taken in.
  const heard = new Promise((resolve) => to.onTick(resolve));
  from.sendTick(1);
  await heard;
}

function playedAgain(steps: ReturnType<typeof currentEngine.replayBoardSteps>) {
  const played = runToEnd(steps);
  // A replay that fails throws with its reason, so that a test breaks where the log went wrong and
  // not later at a result nobody expected.
  if (!played.ok) throw new Error(played.why);
  return played;
}

/** Both boards in step, each told what the other does to it; the first side has no team, and loses if there is time. */
async function play(
  { a, b, match }: Awaited<ReturnType<typeof paired>>,
  { until = Infinity, isDeaf = false, isPeaceful = false, engine = currentEngine } = {},
): Promise<{ loser: Side; winner: Side; match: MatchRecord }> {
  // The index in this list is the side in the match, and the same index is used for states and for
  // sent. The order of a and b must therefore be that of the pairing.
  const channel = [await enter(a, match), await enter(b, match)];
  const { drainEvents, enqueue, hashState, step } = engine;
  // Commands sent over the channel and not yet heard by the other room: each send adds one, each
  // arrival on either side takes one away.
  let underWay = 0;
  for (const room of channel) room.onCommand(() => (underWay -= 1));
  const setup = matchSetup(match);
  // Each side gets a state of its own, as each page has one. A replay of 0 ticks without commands
  // gives the same beginning from which a log is later played again, so the hashes can agree.
  const states = [0, 1].map((side) => playedAgain(engine.replayBoardSteps(setup, side, [], 0)).state);
  // Ends when the crystal of side 0 has fallen or at the tick given. With until = 300, for
  // instance, both may still stand, and then "loser" and "winner" are no more than names for side
  // 0 and side 1.
  while (states[0]!.boards[0]!.deadAt === null && states[0]!.tick < until) {
    const sent = states.map((state, side) => {
      const team = side === 0 ? [] : setup.rosters![1]!;
      for (const command of playWell(state, state.boards[side]!, team)) enqueue(state, command);
      // Every 400 ticks, at 0, 400, 800 and so on, side 1 sends a slime to the other board. It
      // puts the command into its own log for the next tick; what reaches the other side comes out
      // of the step as an outbound event.
      const raid = { kind: 'send', board: 0, from: 1, monster: 'slime', count: 1 } as const;
      if (side === 1 && !isPeaceful && state.tick % 400 === 0)
        enqueue(state, { ...raid, tick: state.tick + 1 });
      step(state);
      // Of all that happened in this tick only the outbound commands matter here: they are what
      // this board does to the other one.
      return drainEvents(state).flatMap((event) => (event.kind === 'outbound' ? event.cmd : []));
    });
    for (const [from, commands] of sent.entries()) {
      const state = states[1 - from]!;
      for (const command of commands) {
        // Each command goes two ways. Over the channel the server sees it and can hold it against
        // the logs; straight into the other state it comes at a fixed tick, which the timing of
        // the sockets could not promise.
        channel[from]!.send(command);
        underWay += 1;
        // A deaf side 0 is still sent everything over the channel, so the server knows of it, but
        // its state and its log go on without it.
        if (isDeaf && from === 1) continue;
        // Both states have made their step by now, so what was sent in one tick takes effect on
        // the other board in its next one, whichever side sent it.
        enqueue(state, { ...parseInbound(command, 1 - from)!, tick: state.tick + 1 });
      }
    }
  }
  // All commands must have passed the server before its clock moves, or some would seem to have
  // been said later than they were.
  await soon(() => expect(underWay).toBe(0));
  // The server looks at every duel each second, and would take a longer silence for what it is.
  for (let left = durationOf(states[0]!.tick); left > 0; left -= 20 * second) {
    // The duel was played without the server's clock, which now catches up in steps of at most 20
    // s, with a sign of life from both sides after each. A duel of 45 s takes steps of 20, 20 and
    // 5, and no silence comes near the 30 s that count as having gone.
    running.world.clock.advance(Math.min(left, 20 * second));
    await Promise.all(channel.map((room, side) => sayTick(room, channel[1 - side]!)));
  }
  const [loser, winner] = [a, b].map((player, side): Side => {
    const state = states[side]!;
    // What an honest page would hand in: the commands its state has really taken, their number of
    // ticks, and the hash of the state they led to.
    const log = { matchId: match.id, ticks: state.tick, hash: hashState(state), commands: [...state.log] };
    return { ...player, room: channel[side]!, log, dead: state.boards[side]!.deadAt };
  });
  return { loser: loser!, winner: winner!, match };
}

/** Says "over", and waits until the other side has heard it. */
async function sayOver(side: Side, other: Side): Promise<void> {
  // As with sayTick, the listener comes first. Waiting for the other side means that the server
  // has already noted the end when the test goes on to reports and logs.
  const heard = new Promise((resolve) => other.room.onOver(resolve));
  side.room.sendOver(side.log.ticks);
  await heard;
}

/** Only the one side is heard meanwhile. */
async function keepTalking(side: Side, other: Side, seconds: number): Promise<void> {
  // Goes in steps of 20 s, so the seconds should be a multiple of that. Each step ends with a
  // tick, which leaves the talking side just heard, while the silence of the other has grown by
  // the whole time.
  for (let gone = 0; gone < seconds; gone += 20) {
    passTime(running, 20 * second);
    await sayTick(side.room, other.room);
  }
}

/**
 * The winner is whom this side names, which may be itself and need not be true. Tick, hash and
 * fall are those of its own log.
 */
const report = ({ server, log, dead }: Side, winner: Side, forfeit = false) =>
  server.matchReport(log.matchId, {
    winner: winner.id,
    tick: log.ticks,
    hash: log.hash,
    forfeit,
    dead,
    pvp: 2,
  });

/** Another log, with the hash that goes with it. */
function rewritten(match: MatchRecord, side: number, ticks: number, commands: readonly Command[]): MatchLog {
  // Commands after the last tick are dropped, and the rest is played to get the hash. The forged
  // log is thus sound in itself, and can be told from a true one only by what the server has seen
  // on the channel or by its clock.
  const within = commands.filter(({ tick }) => tick <= ticks);
  const { hash } = playedAgain(currentEngine.replayBoardSteps(matchSetup(match), side, within, ticks));
  return { matchId: match.id, ticks, hash, commands: within };
}

/**
 * Read from the player's record and not asked of the server, so that the question itself cannot be
 * what pays it.
 */
const passXp = (player: TestPlayer): number => withRecord(running, player, ({ pass }) => pass.xp);

/** As it stands, without the look that a player's question takes at it. */
const stored = ({ id }: MatchRecord): MatchRecord =>
  transact(running.world, ({ world }) => world.matches.get(id)!.record);

/**
 * The terms that make a match a tournament's game. Tests put them on after the pairing, since the
 * queue gives rated duels.
 */
const cup = { rated: false, tournament: 'cup' };

/**
 * Changes the record that the server keeps. A match that a test already holds may not show it, so
 * whoever needs the new terms for playing has to take them from stored.
 */
const changeTerms = ({ id }: MatchRecord, terms: Partial<MatchRecord>): void =>
  transact(running.world, ({ world }) => void Object.assign(world.matches.get(id)!.record, terms));

const upload = ({ log }: Side) => ({ ...log, version: '1.60.2', worn: {}, otherWorn: {} });

describe('a duel that is fought to its end', () => {
  test('is decided by both logs, moves both ratings and pays both once', async () => {
    const { loser, winner, match } = await play(await paired());
    // Makes sure that raids did reach the loser's board. Without them the duel would show nothing
    // about commands that cross from one side to the other.
    expect(loser.log.commands.some(({ kind }) => kind === 'sendIn')).toBe(true);
    await sayOver(loser, winner);
    passTime(running, minute);

    // Both say that they have won, and the winner's replay comes before the result.
    expect(await report(winner, winner)).toMatchObject({ status: 'open', check: true });
    // The winner hands in no log through matchFinish before the result. The replay holds the same
    // log and counts for it, which is why the loser's log below finds nothing left to wait for.
    await winner.server.replaySave(upload(winner));
    await report(loser, loser);
    expect(await loser.server.matchFinish(loser.log)).toEqual({ waiting: false });
    expect(await loser.server.matchGet(match.id)).toMatchObject({
      status: 'finished',
      winner: winner.id,
      verified: true,
      delta_a: -16,
    });
    // Both began at 1500, and 16 points move from one to the other: 1516 here, and -16 as delta_a
    // for side 0.
    expect(await winner.server.meGet()).toMatchObject({ rating: 1516, pvp_wins: 1, pvp_losses: 0 });
    expect((await winner.server.pvpLeaderboardGet(1)).me).toMatchObject({ rating: 1516 });
    expect((await winner.server.replaysOf()).matches).toMatchObject([{ won: true, rated: true }]);
    expect(await loser.replayRows(match.id)).toMatchObject([{ player_id: winner.id }]);

    // Also if the page was closed before it could ask for the experience.
    const paid = passXp(winner);
    const { xp } = await winner.server.talentsGet();
    expect([paid > 0, xp.mob! > 0, xp.mob! < 10_000]).toEqual([true, true, true]);
    const { fights, levels } = withRecord(running, winner, ({ missions }) => missions.week.counts);
    expect([fights, levels! > 0]).toEqual([1, true]);
    // The log once more, and then a claim of a million: neither adds to what was paid with the
    // result, and the claim is answered with the experience that is there already.
    await winner.server.matchFinish(winner.log);
    const { xp: asked } = await winner.server.talentsAwardMatch(match.id, 1_000_000);
    expect([passXp(winner), asked]).toEqual([paid, xp]);
    // The same ticks and hash without the commands do not fit together, so this replay is refused
    // even though a good one was taken before.
    await expect(winner.server.replaySave({ ...upload(winner), commands: [] })).rejects.toThrow('not how');
  });

  test('can be watched afterwards from both sides, by anybody', async () => {
    const { loser, winner, match } = await play(await paired());
    await sayOver(loser, winner);
    passTime(running, minute);
    for (const side of [loser, winner]) await report(side, winner);
    for (const side of [loser, winner]) await side.server.replaySave(upload(side));

    await newPlayer(running);
    const viewer = await replayViewer();
    const { matches } = (await viewer.fetchReplayList(winner.id))!;
    expect(matches.map(({ path }) => viewer.replayPathMatch(path))).toEqual([match.id]);
    expect(await viewer.replayCountsByMatch([match.id])).toEqual(new Map([[match.id, 2]]));
    const opened = await viewer.loadMatchReplays(match.id, winner.id, String, undefined);
    // The opened replays are played through, and each must end in the hash of the log it came
    // from. The side that was asked for comes first.
    expect(viewer.watch(opened)).toEqual([winner.log.hash, loser.log.hash]);
  });

  // Leaves out what came from the other board. A loser who hands in the rest claims that they were
  // never attacked.
  const withoutRaids = (log: MatchLog) => log.commands.filter(({ kind }) => kind !== 'sendIn');

  // Each row turns the loser's true log into a false one. The cut ones and the one without raids
  // are played again, so their hash is right; the other two do not even fit themselves. One tick
  // less than the whole is the last moment at which the crystal still stood.
  test.each<[string, (match: MatchRecord, log: MatchLog) => MatchLog]>([
    ['cut to one tick', (match, log) => rewritten(match, 0, 1, log.commands)],
    ['cut just before the fall', (match, log) => rewritten(match, 0, log.ticks - 1, log.commands)],
    ['with a wrong hash', (_, log) => ({ ...log, hash: 'deadbeef' })],
    ['without what was done to it', (match, log) => rewritten(match, 0, log.ticks, withoutRaids(log))],
    ['that is none', (_, log) => ({ ...log, commands: [7 as never] })],
  ])("is not saved by a loser's log %s", async (_, forge) => {
    const { loser, winner, match } = await play(await paired());
    await sayOver(loser, winner);
    passTime(running, minute);
    // The forged log raises no error here, and the winner's log decides all the same. That the
    // call goes through therefore says nothing about whether the log was believed.
    await loser.server.matchFinish(forge(match, loser.log));
    await winner.server.matchFinish(winner.log);
    expect(stored(match)).toMatchObject({ status: 'finished', winner: winner.id, delta_a: -16 });
  });

  test('is not saved by a short log either when nothing was done to its board', async () => {
    const { loser, winner, match } = await play(await paired(), { isPeaceful: true });
    await sayOver(loser, winner);
    // With no raids there is no command on the channel that the log of one tick could be found to
    // lack. The loser has already said that it is over, though, and that still counts against it.
    await loser.server.matchFinish(rewritten(match, 0, 1, []));
    await winner.server.matchFinish(winner.log);
    expect(stored(match)).toMatchObject({ winner: winner.id, verified: true });
  });

  test('is a draw when both have stood as long, and counts as no defeat', async () => {
    const { a, b, match } = await paired();
    for (const player of [a, b]) await enter(player, match);
    // The server's clock must have come as far as the logs will claim, here 100 ticks: a log that
    // is ahead of it is refused.
    running.world.clock.advance(durationOf(100));
    for (const [side, { server }] of [a, b].entries())
      await server.matchFinish(rewritten(match, side, 100, []));
    // Neither crystal has fallen within 100 ticks and both logs are equally long, so there is no
    // winner. Ratings stay at 1500, and neither a win nor a loss is written down.
    expect(stored(match)).toMatchObject({ status: 'finished', winner: null, delta_a: 0 });
    for (const { server } of [a, b])
      expect(await server.meGet()).toMatchObject({ rating: 1500, pvp_wins: 0, pvp_losses: 0 });
  });

  // Shards that the log says came from the other side at tick 5, though no such command ever went
  // over the channel.
  const gift = { kind: 'shardsIn', tick: 5, board: 1, seq: 9000, why: 'bite', what: 1, n: 200 } as const;

  // Here it is the winner who forges: by adding what nobody sent, by taking one real gift a second
  // time, or by leaving out its own raids, although these did go out over the channel.
  test.each<[string, (log: MatchLog) => Command[]]>([
    ['gifts that nobody sent', ({ commands }) => [...commands, gift]],
    [
      'a gift taken twice',
      ({ commands }) => [...commands, commands.find(({ kind }) => kind === 'shardsIn')!],
    ],
    ['raids that were never paid for', ({ commands }) => commands.filter(({ kind }) => kind !== 'send')],
  ])('is lost, and pays nothing, with %s', async (_, forge) => {
    const { loser, winner, match } = await play(await paired());
    await sayOver(loser, winner);
    await report(loser, winner);
    await loser.server.matchFinish(loser.log);
    // The hash fits the forged commands, so only the comparison with what was really sent can give
    // it away. The side that would have won then loses, and the result is not marked as verified.
    await winner.server.matchFinish(rewritten(match, 1, winner.log.ticks, forge(winner.log)));
    expect(stored(match)).toMatchObject({ winner: loser.id, verified: false });
    expect(passXp(winner)).toBe(0);
    await expect(winner.server.talentsAwardMatch(match.id, 2000)).rejects.toThrow('not how');
  });

  test('is lost by a side that has played on as if nothing had been sent', async () => {
    // By tick 500 raids have gone out at 0 and at 400, and side 0 has taken neither into its log.
    // Both crystals may still stand, so it is the missing commands that decide.
    const { loser, winner, match } = await play(await paired(), { until: 500, isDeaf: true });
    passTime(running, minute);
    await winner.server.matchFinish(winner.log);
    await loser.server.matchFinish(loser.log);
    expect(stored(match)).toMatchObject({ winner: winner.id, verified: false });
  });

  test('is won by nobody until the winner shows a log, however late that comes', async () => {
    const { loser, winner, match } = await play(await paired());
    await sayOver(loser, winner);
    // The loser is honest: it names the winner and hands in its log. Even so the win has to be
    // shown by the winner's own log, and after 6 minutes without one the match is abandoned.
    await report(loser, winner);
    await loser.server.matchFinish(loser.log);
    passTime(running, 6 * minute);
    expect(stored(match)).toMatchObject({ status: 'abandoned', winner: null, delta_a: null });
    // The loser's fight is proven and paid for already. The comparison at the end shows that the
    // late result does not pay it again.
    const paid = passXp(loser);
    expect([paid > 0, passXp(winner)]).toEqual([true, 0]);

    passTime(running, hour);
    // An abandoned match still asks for the log through "check". The log then turns it into a
    // finished one, an hour later.
    expect(await report(winner, winner)).toMatchObject({ status: 'abandoned', check: true });
    // The second time must change nothing: the rating stays at 1516, with one win.
    for (const _twice of [1, 2]) await winner.server.matchFinish(winner.log);
    expect(await winner.server.matchGet(match.id)).toMatchObject({ status: 'finished', delta_b: 16 });
    expect(await winner.server.meGet()).toMatchObject({ rating: 1516, pvp_wins: 1 });
    expect([passXp(loser), passXp(winner) > 0]).toEqual([paid, true]);
  });

  test('is won by a late log, too, when the loser shows none', async () => {
    const { loser, winner, match } = await play(await paired());
    await sayOver(loser, winner);
    passTime(running, 6 * minute);
    expect(stored(match).status).toBe('abandoned');
    // No log of the loser has come, only its "over" on the channel. Together with the winner's log
    // that is enough to reopen an abandoned match and to move the ratings.
    await winner.server.matchFinish(winner.log);
    expect(stored(match)).toMatchObject({ winner: winner.id, delta_b: 16 });
  });

  test('is not decided by a log that runs ahead of it', async () => {
    const { loser, winner, match } = await play(await paired(), { until: 100 });
    // Played honestly to tick 3000, but the server has seen only about 100 ticks of time go by. It
    // is refused with a 409 and not held against the player, whose true log is taken right after.
    const prophecy = rewritten(match, 1, 3000, winner.log.commands);
    await expect(winner.server.matchFinish(prophecy)).rejects.toMatchObject({ status: 409 });
    await loser.server.matchFinish(loser.log);
    await winner.server.matchFinish(winner.log);
    expect(stored(match)).toMatchObject({ status: 'finished', verified: true });
  });

  test('between friends writes nothing down', async () => {
    const [a, b] = await twoPlayers();
    await befriend(a, b);
    await a.server.challengeSend(b.id, sentHero);
    // A challenge takes the place of the queue. The one who sent it takes side 0 below, and the
    // one who accepts gets the match.
    const match = await b.server.challengeAccept(
      (await b.server.friendsPoll()).challenges_in[0]!.id,
      sentHero,
    );
    const { loser, winner } = await play({ a, b, match });
    // Copied before and after, as a comparison of the living record with itself would prove
    // nothing.
    const before = withRecord(running, winner, (player) => structuredClone(player));
    for (const { server, log } of [loser, winner]) await server.matchFinish(log);
    // Asking for experience is no error here, but gives none: the player's whole record has to be
    // the same as before.
    await winner.server.talentsAwardMatch(match.id, 100);
    expect(stored(match)).toMatchObject({ winner: winner.id, verified: true, delta_a: null });
    expect(withRecord(running, winner, (player) => structuredClone(player))).toEqual(before);
  });

  test("under a tournament's afflictions and rules is played again under them", async () => {
    const duel = await paired();
    const terms = { rated: false, tournament: 'cup', afflictions: ['ill-beast'], rules: { clockPct: 60 } };
    changeTerms(duel.match, terms);
    // Taken anew, since the match from the pairing was handed out before the terms changed. Both
    // sides must play under the same afflictions and rules under which the server will play their
    // logs again.
    const match = stored(duel.match);
    expect(matchSetup(match)).toMatchObject({ afflictions: terms.afflictions, rules: terms.rules });
    const { loser, winner } = await play({ ...duel, match });
    for (const { server, log } of [loser, winner]) await server.matchFinish(log);
    expect(stored(match)).toMatchObject({ winner: winner.id, verified: true });
  });
});

test('a duel that began under older rules is decided under them, and its replay says so', async () => {
  const duel = await paired();
  const began = { rules: 21 };
  transact(running.world, ({ world }) => {
    // The number of the rules is kept beside the record and not in it, so a match has to be
    // changed in two places here: the rules on the match itself, the talents in its record.
    const match = Object.assign(world.matches.get(duel.match.id)!, began);
    match.record.talents_b = sampleTalents(1);
  });
  const told = { ...duel, match: stored(duel.match) };
  const { loser, winner, match } = await play(told, { until: 1500, engine: await engineOf(began.rules) });
  const { ticks, commands } = winner.log;
  // The same commands under today's rules lead to another hash. Without this, the test would also
  // pass if the server paid no heed to the older rules.
  expect(rewritten(match, 1, ticks, commands as Command[]).hash).not.toBe(winner.log.hash);
  await report(loser, winner);
  // Again the replay stands for the winner's log, so the loser's is the last thing missing.
  await winner.server.replaySave(upload(winner));
  await loser.server.matchFinish(loser.log);
  expect(stored(match)).toMatchObject({ winner: winner.id, verified: true });
  const [kept] = (await winner.server.replaysOf()).matches;
  const file = gunzipSync(Buffer.from(await (await winner.replay(kept!.path)).arrayBuffer()));
  // The file is packed JSON and carries the number of the rules, without which a viewer could not
  // know under which of them to play it.
  expect(JSON.parse(file.toString())).toMatchObject(began);
});

describe('a forfeit', () => {
  // Both play for the ticks given, and then side 1 says that the other has gone and hands in its
  // log. The answer is that it has to wait, since the other side was heard only a moment ago.
  async function claimed(ticks = 60) {
    const { loser: other, winner: claimant, match } = await play(await paired(), { until: ticks });
    await report(claimant, claimant, true);
    expect(await claimant.server.matchFinish(claimant.log)).toEqual({ waiting: true });
    return { claimant, other, match };
  }

  test('is not won by saying so, nor by a short log when the other side goes at last', async () => {
    // A log of a single tick, though the duel goes on for minutes by the server's clock. For 60 s
    // the other side is there and contradicts the claim; after that it is silent for longer than
    // 30 s, and still so short a log does not win.
    const { claimant, other, match } = await claimed(1);
    await keepTalking(other, claimant, 60);
    expect(stored(match).status).toBe('open');
    passTime(running, minute);
    expect(stored(match).status).toBe('open');
  });

  test('is won, unasked, once the other side has been silent for 30 s', async () => {
    const { claimant, match } = await claimed();
    // 10 s of silence are too few, and with 20 more the 30 s are full. Nobody asks the server in
    // between: it decides by itself as time goes by.
    passTime(running, 10 * second);
    expect(stored(match).status).toBe('open');
    passTime(running, 20 * second);
    expect(stored(match)).toMatchObject({ status: 'forfeited', winner: claimant.id, delta_b: 16 });
  });

  test('is won while the page still waits when the other side has left', async () => {
    const { claimant, other, match } = await claimed();
    await other.room.leave();
    // The server must have taken note of the leaving before time passes. After that 5 s are
    // enough, where a mere silence would need 30.
    await soon(() => expect(claimant.room.peers()).toEqual([]));
    passTime(running, 5 * second);
    expect(stored(match)).toMatchObject({ status: 'forfeited', winner: claimant.id });
  });

  test('is not saved by telling of an ever earlier fall until the winner is heard', async () => {
    const { loser, winner, match } = await play(await paired());
    // Nine times, 5 s apart, the loser names a fall one tick earlier than before, from its true
    // one down to 8 ticks before it. The winner is heard each time, so it cannot be taken for gone
    // during these 45 s.
    for (let earlier = 0; earlier < 9; earlier++) {
      loser.room.sendSnap({ deadAt: loser.dead! - earlier } as BoardSnapshot);
      await sayOver(loser, winner);
      await sayTick(winner.room, loser.room);
      passTime(running, 5 * second);
    }
    await loser.server.matchFinish(rewritten(match, 0, loser.log.ticks - 1, loser.log.commands));
    await winner.server.matchFinish(winner.log);
    expect(stored(match)).toMatchObject({ status: 'finished', winner: winner.id });
  });

  // The numbers are seconds: how long both go on before the false fall is told, and how long from
  // there until the other crystal falls. The rows make 0 + 60 and 30 + 10.
  test.each([
    ['long', 0, 60],
    ['just', 30, 10],
  ])('is not saved by telling of a fall to come %s before the other crystal falls', async (_, told, fell) => {
    const { loser, winner, match } = await play(await paired());
    const goOn = async (seconds: number): Promise<void> => {
      // Steps of 10 s with a tick from both sides, so that silence plays no part in the result.
      for (let gone = 0; gone < seconds; gone += 10) {
        await sayTick(loser.room, winner.room);
        await sayTick(winner.room, loser.room);
        passTime(running, 10 * second);
      }
    };
    // Nobody defends it any more.
    const alone = currentEngine.replayBoardSteps(matchSetup(match), 1, winner.log.commands, 4500);
    const fallen = playedAgain(alone).state;
    await goOn(told);
    // A fall at tick 1,000,000 would lie far behind that of any real board, and whoever told of it
    // would seem to have stood longer.
    loser.room.sendSnap({ deadAt: 1e6 } as BoardSnapshot);
    await goOn(fell);
    // Counts 10 ticks for each second gone by since the loser's fall: 600 ticks later in the first
    // row, 400 in the second.
    winner.room.sendSnap({ deadAt: loser.dead! + 10 * (told + fell) } as BoardSnapshot);
    await sayOver(winner, loser);
    await goOn(120);
    await loser.server.matchFinish(rewritten(match, 0, loser.log.ticks - 1, loser.log.commands));
    await winner.server.matchFinish(rewritten(match, 1, fallen.tick, fallen.log));
    expect(stored(match)).toMatchObject({ status: 'finished', winner: winner.id });
  });

  test('is believed of whoever gives up, and then nothing changes it', async () => {
    const { a, b, match } = await paired();
    // Naming the other side as the winner is giving up. It needs no log, as nobody gains by saying
    // it of themselves.
    const told = { tick: 0, hash: '', forfeit: false, pvp: 2 } as const;
    expect(await a.server.matchReport(match.id, { ...told, winner: b.id })).toMatchObject({
      winner: b.id,
      delta_a: -16,
    });
    // The other one now gives up as well, but the match is already decided and keeps its winner.
    expect(await b.server.matchReport(match.id, { ...told, winner: a.id })).toMatchObject({ winner: b.id });
    await expect(a.server.talentsAwardMatch(match.id, 2000)).rejects.toThrow('not how');
    const stranger = await newPlayer(running);
    await expect(stranger.server.matchGet(match.id)).rejects.toThrow('not your match');
  });
});

describe('a crystal that falls while nobody is on the other side', () => {
  /** One side's crystal falls, and the other was last heard so many seconds before. */
  async function fallen(silence: number, terms: Partial<MatchRecord> = {}) {
    // The roles are turned round here: side 0, whose crystal falls, is the one who stays, and side
    // 1, which still stands, is the one who was not there.
    const duel = await paired();
    const { loser: stayer, winner: leaver, match } = await play(duel);
    transact(running.world, ({ world, now }) => {
      const kept = world.matches.get(match.id)!;
      Object.assign(kept.record, terms);
      // The silence is written straight into the match, since play has kept both sides talking to
      // the end. It is measured back from the moment of the fall.
      kept.sides[1].heardAt = now - silence * second;
    });
    await sayOver(stayer, leaver);
    await report(stayer, leaver);
    // The stayer's own log shows its defeat, yet it has to wait: there may have been nobody left
    // to win.
    expect(await stayer.server.matchFinish(stayer.log)).toEqual({ waiting: true });
    return { stayer, leaver, match };
  }

  test.each([
    ['a rated duel', {}, 16],
    ["a tournament's game", cup, null],
  ])('loses %s to nobody who has left before', async (_, terms, delta_a) => {
    const { stayer, leaver, match } = await fallen(19, terms);
    // 19 s before the fall and 10 after it make 29, one short of the limit. The last second then
    // gives the match to the stayer, although its crystal has fallen.
    passTime(running, 10 * second);
    // On the road again, for the same game.
    await sayTick(stayer.room, leaver.room);
    const told = { tick: 0, hash: '', forfeit: false, pvp: 2 } as const;
    // The same words that elsewhere count as giving up. Here they must not hand the win to a side
    // that may be gone, so the match stays open.
    await stayer.server.matchReport(match.id, { ...told, winner: leaver.id });
    expect(stored(match).status).toBe('open');
    passTime(running, second);
    expect(stored(match)).toMatchObject({ status: 'forfeited', winner: stayer.id, delta_a });
  });

  test('still loses to whoever is back within 30 s', async () => {
    const { stayer, leaver, match } = await fallen(19);
    passTime(running, 9 * second);
    // Heard again after 19 + 9 = 28 s, so the silence starts anew. The 20 s that follow are again
    // too few, and the leaver's log can still win.
    await sayTick(leaver.room, stayer.room);
    passTime(running, 20 * second);
    expect(stored(match).status).toBe('open');
    await leaver.server.matchFinish(leaver.log);
    expect(stored(match)).toMatchObject({ status: 'finished', winner: leaver.id });
  });

  test('does not win while the log of the other side is being played again', async () => {
    const { stayer, leaver, match } = await fallen(19);
    const { checker } = running.world;
    // Kept before the spy takes its place, and bound, so that the real check can be run from
    // inside the false one.
    const check = checker.check.bind(checker);
    vi.spyOn(checker, 'check').mockImplementationOnce((order) => {
      // The silence grows to 19 + 20 = 39 s while the log is being checked. The match must stay
      // open for that time, or the check would come back to a duel that has been decided without
      // it.
      passTime(running, 20 * second);
      expect(stored(match).status).toBe('open');
      return check(order);
    });
    expect(await leaver.server.matchFinish(leaver.log)).toEqual({ waiting: false });
    // The log alone does not save the leaver: unlike in the test before, it was not heard on the
    // channel again within the 30 s.
    expect(stored(match)).toMatchObject({ status: 'finished', winner: stayer.id });
  });

  test('is waited for in vain by whoever is back on the road without their fight, for 5 minutes', async () => {
    const { stayer, leaver, match } = await fallen(19, cup);
    const waitOnTheRoad = async (seconds: number): Promise<void> => {
      for (let gone = 0; gone < seconds; gone += 20) {
        await sayTick(leaver.room, stayer.room);
        passTime(running, 20 * second);
      }
    };
    // 15 rounds of 20 s, each with a sign of life, so the leaver is not taken for gone. But it
    // brings no log, and once the 300 s are exceeded the match is given up without a winner.
    await waitOnTheRoad(300);
    expect(stored(match).status).toBe('open');
    await waitOnTheRoad(20);
    expect(stored(match)).toMatchObject({ status: 'abandoned', winner: null });
  });

  test.each([
    ['first', 50],
    ['last', -50],
  ])('of two the first has lost a tournament, though only the log of the %s one comes', async (_, apart) => {
    const { loser: known, winner: silent, match } = await play(await paired());
    changeTerms(match, cup);
    // Sorted by the later fall first, so falls[0] has to win. With 50 the silent one stood 50
    // ticks longer, and the log that comes is that of the loser; with -50 the silent one fell
    // first, and the log is the winner's.
    const falls = [
      { side: known, other: silent, deadAt: known.dead! },
      { side: silent, other: known, deadAt: known.dead! + apart },
    ].sort((a, b) => b.deadAt - a.deadAt);
    // Whoever fell first tells of it last: their page was out of sight.
    for (const { side, other, deadAt } of falls) {
      // The other one has seen its result, and has left.
      if (side === falls[1]!.side) passTime(running, 20 * second);
      side.room.sendSnap({ deadAt } as BoardSnapshot);
      await sayOver(side, other);
    }
    // Only one log ever comes. For the other side the server has what it told of its fall on the
    // channel, and after 30 s that has to do.
    await known.server.matchFinish(known.log);
    passTime(running, 30 * second);
    expect(stored(match).winner).toBe(falls[0]!.side.id);
  });

  test('loses a tournament to whoever has seen it fall and is gone after that', async () => {
    // No silence before the fall: the leaver was there when the crystal fell. So its leaving costs
    // it nothing, and after 30 s it wins without a log, while 19 s of silence before the fall
    // would have lost it the game.
    const { leaver, match } = await fallen(0, cup);
    passTime(running, 29 * second);
    expect(stored(match).status).toBe('open');
    passTime(running, second);
    expect(stored(match)).toMatchObject({ status: 'finished', winner: leaver.id });
  });
});

describe('after a silence of more than 30 s', () => {
  // Claims a win by forfeit for itself, straight to the server and without a word on the channel.
  const tellTheServer = (side: Side) => report(side, side, true);

  /** The page has ended the duel meanwhile, and says so as soon as it can. */
  async function comeBack(side: Side, other: Side): Promise<void> {
    // The order is that of a page that finds its connection again: first it is heard, then it says
    // that the duel is over, then it reports.
    await sayTick(side.room, other.room);
    await sayOver(side, other);
    await tellTheServer(side);
  }

  // The last number is how many seconds the second log may be late. A rated duel is still open
  // after 120 s; a tournament's game gets only 20 here, because it waits no longer than 30.
  test.each([
    ['a rated duel', {}, comeBack, 120],
    ["a tournament's game", cup, comeBack, 20],
    ['a duel whose channel is gone', {}, tellTheServer, 120],
  ])('of both sides %s is a draw, whoever is back first and has played on longer', async (...row) => {
    const [, terms, back, apart] = row;
    const { loser: first, winner: last, match } = await play(await paired(), { until: 300 });
    changeTerms(match, terms);
    passTime(running, 40 * second);
    await back(first, last);
    // Each page has played on alone until it gave the other up.
    await first.server.matchFinish(rewritten(match, 0, 600, first.log.commands));
    passTime(running, second);
    await back(last, first);
    passTime(running, apart * second);
    expect(stored(match).status).toBe('open');
    await last.server.matchFinish(rewritten(match, 1, 590, last.log.commands));
    expect(stored(match)).toMatchObject({ status: 'finished', winner: null });
  });

  test("of both sides a tournament's game waits 30 s for the second one, and is then for nobody", async () => {
    const { loser: first, winner: last, match } = await play(await paired(), { until: 300 });
    changeTerms(match, cup);
    passTime(running, 40 * second);
    await comeBack(first, last);
    await first.server.matchFinish(first.log);
    // The time counts from the moment the first one is back with its log. At 30 s the game is
    // closed, and even the side that did come back does not win it.
    passTime(running, 29 * second);
    expect(stored(match).status).toBe('open');
    passTime(running, second);
    expect(stored(match)).toMatchObject({ status: 'abandoned', winner: null });
  });

  test('of both sides a crystal that fell meanwhile has still lost', async () => {
    const { loser, winner, match } = await play(await paired());
    // Both are silent for 2 minutes, which alone would make a draw, as above. The fall that the
    // loser tells of on its return outweighs that.
    passTime(running, 2 * minute);
    loser.room.sendSnap({ deadAt: loser.dead } as BoardSnapshot);
    await comeBack(loser, winner);
    for (const { server, log } of [loser, winner]) await server.matchFinish(log);
    expect(stored(match)).toMatchObject({ status: 'finished', winner: winner.id });
  });

  test.each(['first', 'last'])(
    'of both sides the one that went first has lost, though it is back %s',
    async (back) => {
      const { loser: leaver, winner: stayer, match } = await play(await paired(), { until: 300 });
      // The stayer is heard for 20 s more, so when both are silent for another 40 the leaver has
      // been gone for 60 s and the stayer for 40. This difference decides, and not who comes back
      // first or whose log is there first.
      await keepTalking(stayer, leaver, 20);
      passTime(running, 40 * second);
      const pages = [leaver, stayer] as const;
      for (const side of back === 'first' ? pages : pages.toReversed()) {
        await comeBack(side, side === leaver ? stayer : leaver);
        await side.server.matchFinish(side.log);
      }
      expect(stored(match)).toMatchObject({ winner: stayer.id, delta_b: 16 });
    },
  );

  test('of one side the other has won, whatever is claimed by whoever comes back', async () => {
    const { loser: leaver, winner: stayer, match } = await play(await paired(), { until: 300 });
    // Already after 40 s of one-sided silence the leaver has lost. It then claims the win and
    // hands in its log first, and neither helps.
    await keepTalking(stayer, leaver, 40);
    await comeBack(leaver, stayer);
    await leaver.server.matchFinish(leaver.log);
    passTime(running, minute);
    // Ten ticks shorter than the leaver's log of 300, which shows that the length of the logs is
    // not what is compared here.
    await stayer.server.matchFinish(rewritten(match, 1, 290, stayer.log.commands));
    expect(stored(match)).toMatchObject({ status: 'finished', winner: stayer.id, delta_b: 16 });
  });
});

// The last list holds what is expected: the winner's and the loser's rating on the season's board,
// and the winner's wins of the week. Where a value is missing there is no entry at all. The number
// before the terms is how many ticks are played: 60 are too few for a wave to be held, 1500 are
// enough.
test.each([
  ['a duel in which nobody held a wave counts for neither', 60, {}, []],
  ['a duel in which a wave was held counts for both', 1500, {}, [1516, 1484, 1]],
  ["a tournament's game counts for the missions only", 1500, cup, [undefined, undefined, 1]],
])(
  'of the season and the missions, %s when one side gives up',
  async (_, until, terms, [won, lost, wins]) => {
    const { loser, winner, match } = await play(await paired(), { until });
    changeTerms(match, terms);
    const told = { tick: until, hash: '', forfeit: false, pvp: 2 } as const;
    await loser.server.matchReport(match.id, { ...told, winner: winner.id });
    // The winner's log comes when all is decided.
    for (const _twice of [1, 2]) await winner.server.matchFinish(winner.log);
    expect(stored(match).winner).toBe(winner.id);
    const { season } = await winner.server.seasonGet();
    const boards = [winner, loser].map(({ server }) =>
      server.boardWithPlayersGet('clearing-ratings', season, 1),
    );
    const { week } = (await winner.server.missionsGet('', '')).counts;
    expect([...(await Promise.all(boards)).map(({ me }) => me?.a), week.wins]).toEqual([won, lost, wins]);
  },
);

describe('of several duels', () => {
  // Only pairs the two and brings both into the channel, without playing. The duel's time begins
  // here, at whatever the clock shows.
  async function begin(...players: [TestPlayer, TestPlayer]): Promise<MatchRecord> {
    const { match } = await paired(players);
    for (const player of players) await enter(player, match);
    return match;
  }

  const giveUp = ({ server }: TestPlayer, match: MatchRecord, winner: TestPlayer) =>
    server.matchReport(match.id, { winner: winner.id, tick: 0, hash: '', forfeit: false, pvp: 2 });

  // An empty log for the side and length given, with its right hash. The clock must have moved on
  // by at least that many ticks since the match began.
  const handIn = ({ server }: TestPlayer, match: MatchRecord, side: number, ticks: number) =>
    server.matchFinish(rewritten(match, side, ticks, []));

  const countsOf = (player: TestPlayer) =>
    withRecord(running, player, ({ missions }) => missions.week.counts);

  test('that are fought at once one is paid, and counts for the season and the missions', async () => {
    const [loser, winner] = await twoPlayers();
    const matches = [await begin(loser, winner), await begin(loser, winner), await begin(loser, winner)];
    // The three duels began at the same time, and the clock moves once for all of them. Each log
    // is possible by itself, but nobody can have fought all three, so just one brings its 2 waves
    // and its win.
    running.world.clock.advance(durationOf(650));
    for (const [i, match] of matches.entries()) {
      const ticks = [650, 650, 150][i]!;
      await giveUp(loser, match, winner);
      await handIn(loser, match, 0, ticks);
      await handIn(winner, match, 1, ticks);
    }
    expect(countsOf(loser)).toMatchObject({ fights: 1, waves: 2 });
    expect(countsOf(loser)).not.toHaveProperty('wins');
    expect(countsOf(winner)).toMatchObject({ fights: 1, waves: 2, wins: 1 });
    const { season } = await winner.server.seasonGet();
    const { me } = await winner.server.boardWithPlayersGet('clearing-ratings', season, 1);
    expect(me).toMatchObject({ b: 1 });
  });

  test('that are fought at once one is paid, however many others are handed in between', async () => {
    const [loser, winner] = await twoPlayers();
    // These two begin together and so overlap. Of them only the first may be paid, although the
    // last is handed in after 20 others.
    const [first, last] = [await begin(loser, winner), await begin(loser, winner)];
    running.world.clock.advance(durationOf(650));
    const others: MatchRecord[] = [];
    for (let n = 0; n < 20; n++) {
      // A tick apart and a tick long, the 20 duels follow one another without overlapping. Each
      // counts as a fight, but is too short for a wave or a win.
      others.push(await begin(loser, winner));
      running.world.clock.advance(durationOf(1));
    }
    const next = await begin(loser, winner);
    running.world.clock.advance(durationOf(650));
    for (const match of [first, ...others, last]) {
      await giveUp(loser, match, winner);
      await handIn(winner, match, 1, others.includes(match) ? 1 : 650);
    }
    // 21 fights are the first duel and the 20 short ones. Waves and wins come from the first
    // alone, and the last adds nothing.
    expect(countsOf(winner)).toMatchObject({ fights: 21, waves: 2, wins: 1 });

    // Had the clock been far ahead in all of them, and been put right since, the next one would still be paid.
    const later = ({ from, to }: { from: number; to: number }) => ({ from: from + day, to: to + day });
    // Moves the times kept of the duels a day into the future. A rule that only asked for a
    // beginning after the latest known end would then refuse to pay for anything until tomorrow.
    withRecord(running, winner, (player) => (player.duelTimes = player.duelTimes!.map(later)));
    await giveUp(loser, next, winner);
    await handIn(winner, next, 1, 650);
    expect(countsOf(winner)).toMatchObject({ fights: 22, waves: 4, wins: 2 });
  });

  test('that follow one another each is paid, though the last opponent has waited on', async () => {
    const [quitter, waiting] = await twoPlayers();
    const next = await newPlayer(running);
    await next.server.roster(watchIds, watchIds[0], 'clearing');
    const first = await begin(quitter, waiting);
    // The quitter is in the first duel for ticks 0 to 200 and in the last for 200 to 550, so the
    // two touch but do not overlap, and both are paid. The opponent's log of the first runs to
    // 500; if that counted for the quitter, the two would overlap. The later duel is also handed
    // in before the earlier one.
    running.world.clock.advance(durationOf(200));
    const last = await begin(quitter, next);
    running.world.clock.advance(durationOf(350));
    await giveUp(next, last, quitter);
    await handIn(waiting, first, 1, 500);
    await handIn(quitter, last, 0, 350);
    await giveUp(quitter, first, waiting);
    await handIn(quitter, first, 0, 200);
    expect([quitter, waiting].map((player) => countsOf(player).fights)).toEqual([2, 1]);
  });
});

describe('a duel that never begins moves no rating', () => {
  const nobodys = { status: 'abandoned', winner: null, delta_a: null };

  test('when one side has left the queue a moment too late', async () => {
    const { a, b, match } = await paired();
    // The match was made when the other one queued, so there is no place in the queue left to give
    // up. Cancelling ends the match itself.
    await a.server.matchCancel();
    expect(await b.server.matchGet(match.id)).toMatchObject(nobodys);
  });

  test('when one side never comes, whatever the other claims', async () => {
    const { b, match } = await paired();
    await enter(b, match);
    const log = rewritten(match, 1, 1, []);
    // Only b ever enters the channel, and claims a win by forfeit with a log that fits. After 60 s
    // the match is still open, and 30 s later it is nobody's.
    await b.server.matchReport(match.id, { winner: b.id, tick: 1, hash: log.hash, forfeit: true, pvp: 2 });
    await b.server.matchFinish(log);
    passTime(running, minute);
    expect(stored(match).status).toBe('open');
    passTime(running, 30 * second);
    expect(stored(match)).toMatchObject(nobodys);
  });

  test('when one side gives up after 20 s of waiting, and no sooner', async () => {
    // The one who waits names the absent one as the winner. Before 20 s have passed this is giving
    // up like any other and costs 16 points; from 20 s on the duel counts as never begun.
    const gaveUp = async (seconds: number): Promise<MatchRecord> => {
      const { a, b, match } = await paired();
      await enter(b, match);
      passTime(running, seconds * second);
      return b.server.matchReport(match.id, { winner: a.id, tick: 0, hash: '', forfeit: false, pvp: 2 });
    };
    expect(await gaveUp(19)).toMatchObject({ status: 'finished', delta_b: -16 });
    expect(await gaveUp(20)).toMatchObject(nobodys);
  });

  test('when neither comes', async () => {
    const { match } = await paired();
    passTime(running, 5 * minute);
    expect(stored(match)).toMatchObject(nobodys);
  });
});

test('a duel that is under way is not read for others, nor every second, also after a worthless log', async () => {
  const [a, b] = await twoPlayers();
  await befriend(a, b);
  const { a: liar, match } = await paired();
  // A log of a single tick with a hash that does not belong to it, to have something wait in the
  // match that cannot decide it.
  await liar.server.matchFinish({ matchId: match.id, ticks: 1, hash: '', commands: [] });
  // Set only now, so that it notes just the searches made by one passing second and by a friend's
  // question. The two who ask have nothing to do with this duel, so its id must be in none of the
  // results.
  const queries = vi.spyOn(running.world.matches, 'where');
  passTime(running, second);
  await a.server.friendsPoll();
  const read = queries.mock.results.flatMap(({ value }) => value as { id: string }[]);
  queries.mockRestore();
  expect(read.map(({ id }) => id)).not.toContain(match.id);
});

test('the queue pairs villages of a size, and others after a while', async () => {
  const [a, b] = await twoPlayers();
  // 1900 against the 1500 with which a new player begins: too far apart at first, accepted after 8
  // s of waiting. The one who waited becomes player_a.
  withRecord(running, a, ({ duels }) => (duels.clearing = { rating: 1900, wins: 20, losses: 0 }));
  await a.server.matchQueue(sentHero, 'clearing');
  expect(await b.server.matchQueue(sentHero, 'clearing')).toBeNull();
  passTime(running, 8 * second);
  expect(await b.server.matchQueue(sentHero, 'clearing')).toMatchObject({ player_a: a.id });
});

test('a match shows the names, looks and totems that were sent, on the bodies that were vouched for', async () => {
  const [a, b] = await twoPlayers();
  const { minted } = await a.server.totemMint();
  const { roster } = await a.server.roster(watchIds, watchIds[0], 'clearing');
  // Body and parts are those that the server itself gave out with the roster. Name and variant are
  // made up here, and may be, since they are only looks.
  const [hero, ...team] = roster.map(({ bodyClass, parts }, i) => ({
    bodyClass,
    parts,
    name: `No. ${i}`,
    variant: i,
  }));
  // A body that is not in the roster, just as "no stone" is no totem that was minted. Both must be
  // left out without the queue refusing the rest.
  const invented = { bodyClass: 'dawn', parts: [], name: 'Nobody' };
  await a.server.matchQueue(
    { ...hero!, team: [invented, ...team], totems: [minted!, 'no stone'] },
    'clearing',
  );
  const { hero_a } = (await b.server.matchQueue(sentHero, 'clearing'))!;
  // What the opponent gets to see: the team in its order without the invented one, and the one
  // real totem, with its stone beside it.
  expect(hero_a).toMatchObject({ ...hero, team, totems: [minted], stones: [{ id: minted }] });
});

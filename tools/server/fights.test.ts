// Fights as the page plays them, counted by a server that plays them again.
import { gunzipSync } from 'node:zlib';
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import type { MatchLog, MatchRecord, RunKind, RunReport } from '../../src/net/types.ts';
import { roadRunOptions, vouchedCreatures, type RoadRun } from '../../src/scenes/battle/modes/run-options.ts';
import type { Creature } from '../../src/td/content/creature.ts';
import { parseInbound } from '../../src/td/duel/inbound.ts';
import { checkpoint, checkpointEvery, type Checkpoint } from '../../src/td/replay/check.ts';
import { matchSim } from '../../src/td/replay/setup.ts';
import { setWalkArea } from '../../src/td/rules/ground/field.ts';
import { step } from '../../src/td/rules/step.ts';
import { enqueue } from '../../src/td/state/command-queue.ts';
import { createSim } from '../../src/td/state/create.ts';
import { drainEvents } from '../../src/td/state/events.ts';
import { hashState } from '../../src/td/state/hash.ts';
import type { Board, SimState } from '../../src/td/state/records.ts';
import { playWell } from '../sim/player.ts';
import { newPlayer, runServer, sentHero, watchIds, type Running, type TestPlayer } from './fixtures.ts';
import { matchSetup } from './matches.ts';

// Each fight is played tick by tick here and then again by the server, so a test gets a minute
// instead of the few seconds that are the default.
vi.setConfig({ testTimeout: 60_000 });

// In some duels the better side falls as well.
vi.mock('./runs.ts', async (load) => ({ ...(await load<object>()), freshSeed: () => '7919000111' }));

/**
 * One server serves every test below. They stay apart because each makes new players, whose counts
 * and ratings start fresh.
 */
let running: Running;
beforeAll(async () => {
  running = await runServer();
});
afterAll(() => running.stop());

/** Until the crystal falls or the time is up. */
function play(state: SimState, board: Board, team: readonly Creature[], ticks: number): Checkpoint[] {
  const points: Checkpoint[] = [];
  // The board can fall before the time is up, so callers take the real length from `state.tick`
  // and not from `ticks`.
  while (state.tick < ticks && board.deadAt === null) {
    // Commands go in before the step, so that this very step can carry them out.
    for (const command of playWell(state, board, team)) enqueue(state, command);
    step(state);
    // Nobody reads the events of a run, and they would pile up over thousands of ticks. A duel
    // drains them instead, since they carry what goes to the other side.
    state.events.length = 0;
    // This comes after the step, so a checkpoint describes the state at the end of its tick, and
    // tick 0 has none.
    if (state.tick % checkpointEvery === 0) points.push(checkpoint(state));
  }
  return points;
}

describe('a run', () => {
  // `kind` is what the server is told, `walk` names the area for `setWalkArea`, and `ground` goes
  // into the options of the simulation. The first row also serves the tests below that need just
  // some run.
  const grounds: [kind: RunKind, walk: string, ground: RoadRun['ground']][] = [
    ['road', 'grove', { layout: 'grove' }],
    ['road', 'arena', {}],
    ['coliseum', 'coliseum', { layout: 'coliseum' }],
    ['hollow', 'grove', { layout: 'grove', night: true, event: 'hollow' }],
  ];

  /** Begins and plays a run with the page's own code. */
  async function playRun(me: TestPlayer, [kind, walk, ground]: (typeof grounds)[number], ticks: number) {
    // Without a hero here, `hero && start.roster` further down is undefined too, so the coliseum
    // is simulated without one.
    const hero = kind === 'coliseum' ? undefined : watchIds[0];
    const { minted } = await me.server.totemMint();
    const start = await me.store.startRun(kind, {
      ids: watchIds,
      hero,
      totems: [minted!],
      items: ['poultice'],
      layout: ground.layout === 'grove' ? 'grove' : undefined,
    });
    // The roster comes from the server's answer and not from the ids that were sent, so both
    // simulations start from the same creatures.
    const run = { start, ground, hero: hero && start.roster, vouched: true, afflicted: true, talents: {} };
    const whole = { ...run, lastWave: undefined, stones: [], items: [], wornTitle: undefined } as RoadRun;
    // Nothing of this is handed to `createSim`: it works through state outside the simulation.
    // Each run sets it again, because the one before may have walked another ground.
    setWalkArea(walk);
    const state = createSim(start.seed, roadRunOptions(whole));
    const board = state.boards[0]!;
    const checkpoints = play(state, board, vouchedCreatures(whole)!, ticks);
    const { held: wave, kills, classXp: gained, dust } = board;
    // The log is copied, so that what is handed in no longer hangs on the simulation's own array.
    const finished = {
      ticks: state.tick,
      hash: hashState(state),
      commands: [...state.log],
      checkpoints,
      worn: { crystal: 'crystal-ember' },
      report: { wave, kills, gained: gained as Record<string, number>, dust },
    };
    // A tower counts only for the levels above its first: towers of level 1, 3 and 4 give 0 + 2 +
    // 3 = 5.
    const levels = board.towers.reduce((sum, tower) => sum + tower.level - 1, 0);
    return { finished, levels, runId: me.store.run!.id };
  }

  // `test.each` spreads a row over the arguments, and the rest parameter gathers it again into the
  // tuple that `playRun` takes.
  test.each(grounds)('on the %s (%s) comes out the same on the server, and is paid', async (...ground) => {
    const me = await newPlayer(running);
    await me.server.shopClaim('founder');
    await me.store.boot();
    const { finished, levels } = await playRun(me, ground, 3000);
    const { wave, kills } = finished.report;
    const settlement = await me.store.settleRun(finished);
    // A run that held next to nothing would make the comparisons below agree too easily.
    expect(wave).toBeGreaterThan(5);
    expect(settlement).toMatchObject({ kind: ground[0], verified: true, wave, kills, bestBefore: null });
    // The pass earns 22 for each wave, so six waves would take a new player from 0 to 132.
    expect(settlement.pass).toEqual({ before: 0, after: 22 * wave, perLevel: 1000 });

    const talents = await me.server.talentsGet();
    // The day's total can equal this one settlement only because it is the player's first fight.
    expect(talents.day_xp).toBe(settlement.xp!.total);
    expect(talents.xp).toEqual(settlement.xp!.byClass);
    const { counts } = await me.server.missionsGet('', '');
    expect(counts.day).toMatchObject({ fights: 1, kills, waves: wave, levels });
    expect(levels).toBeGreaterThan(0);
  });

  test('is counted once, however often it is handed in', async () => {
    const me = await newPlayer(running);
    await me.store.boot();
    const { finished, runId } = await playRun(me, grounds[0]!, 1000);
    const body: RunReport = { runId, ...finished, version: '1.60.2' };
    // Both are sent before either is answered, so the second may arrive while the first is still
    // being counted. It must get the same answer and add nothing.
    const [first, second] = await Promise.all([me.server.runFinish(body), me.server.runFinish(body)]);
    expect(second).toEqual(first);
    expect(await me.server.runFinish(body)).toEqual(first);
    expect((await me.server.passGet())!.xp).toBe(first.pass!.after);
    expect(await me.server.meGet()).toMatchObject({ runs_played: 1, open_run: null });
  });

  test('cannot be made up, and belongs to whoever began it', async () => {
    const me = await newPlayer(running);
    await me.store.boot();
    const { finished, runId } = await playRun(me, grounds[0]!, 1000);
    const honest: RunReport = { runId, ...finished, version: '1.60.2' };

    const thief = await newPlayer(running);
    // The log itself is honest, so it is turned away only for whose run it is.
    await expect(thief.server.runFinish(honest)).rejects.toMatchObject({ status: 404 });
    // A copy of a real command, moved one tick past the end: in a run of 1000 ticks it is meant
    // for tick 1001.
    const late = { ...finished.commands[0]!, tick: finished.ticks + 1 };
    const forged = { ...honest, commands: [...finished.commands, late] };
    // The refusal must leave the run open, since the same run is settled with the honest log
    // below.
    await expect(me.server.runFinish(forged)).rejects.toMatchObject({ status: 422 });

    // What the page claims counts for nothing.
    const claims = { wave: 50, kills: 5000, gained: { beast: 1e6 }, dust: 1e6 };
    // The log is sound and only the claims differ, so the run is still settled, with the wave and
    // kills of the replay, but not as verified.
    const settlement = await me.server.runFinish({ ...honest, report: claims });
    const { wave, kills } = finished.report;
    expect(settlement).toMatchObject({ verified: false, wave, kills });
    expect((await me.server.talentsGet()).xp.beast ?? 0).toBeLessThan(10_000);
  });

  test('takes along only what the player has, and uses it up', async () => {
    const me = await newPlayer(running);
    await me.server.shopClaim('founder');
    await me.server.roster(watchIds, watchIds[0], 'clearing');
    const { minted: full } = await me.server.totemMint();
    const { minted: empty } = await me.server.totemMint();
    // Ten burns use up all the charges of the second totem. The player still owns it, unlike
    // 'no-stone' below.
    for (let charge = 10; charge > 0; charge--) await me.server.totemBurn([empty!]);
    await me.server.itemBuy('war-drum', 1);

    // One totem of three is fit to go along, and one drum was bought where two are asked for. The
    // rest is left out without an error, as the roster shows.
    const along = { totems: [full!, empty!, 'no-stone'], bring: ['war-drum', 'war-drum', 'thunder-egg'] };
    const { id: runId, roster } = await me.server.pveStart('road', along);
    expect(roster).toMatchObject({ stones: [{ id: full }], items: [{ item: 'war-drum', n: 1 }] });

    const commands = [{ kind: 'use', item: 'war-drum', tick: 1, board: 0 }] as const;
    const report = { wave: 0, kills: 0, gained: {}, dust: 0 };
    const run = { runId, ticks: 10, hash: '', commands, checkpoints: [], worn: {}, report, version: '' };
    // Ten ticks are enough, as the drum is used in the first.
    await me.server.runFinish(run);
    expect(await me.server.itemsGet()).toEqual({ 'war-drum': 0 });
  });

  test('can be watched afterwards', async () => {
    const me = await newPlayer(running);
    await me.store.boot();
    const { finished } = await playRun(me, grounds[0]!, 1000);
    await me.store.settleRun(finished);
    const { runs } = await me.server.replaysOf();
    // The array must match in length too, so exactly one run is listed.
    expect(runs).toMatchObject([{ wave: finished.report.wave, best: 'road' }]);
    const file = Buffer.from(await (await me.replay(runs[0]!.path)).arrayBuffer());
    const replay = JSON.parse(gunzipSync(file).toString());
    const { hash, worn } = finished;
    expect(replay).toMatchObject({ v: 1, kind: 'run', ground: 'clearing', hash, worn });
    await expect(me.replay('../players.json')).rejects.toThrow();
  });
});

describe('a duel', () => {
  async function begin(): Promise<{ a: TestPlayer; b: TestPlayer; match: MatchRecord }> {
    const a = await newPlayer(running);
    const b = await newPlayer(running);
    for (const { server } of [a, b]) await server.roster(watchIds, watchIds[0], 'clearing');
    // The order matters: the first to ask finds nobody and waits, the second is paired at once as
    // both have a fresh rating, and the first learns of it by asking again. Whoever waited becomes
    // `player_a`, so `a` is side 0, which `playDuel` lets lose.
    expect(await a.server.matchQueue(sentHero, 'clearing')).toBeNull();
    const match = (await b.server.matchQueue(sentHero, 'clearing'))!;
    expect(await a.server.matchQueue(sentHero, 'clearing')).toEqual(match);
    return { a, b, match };
  }

  /** Both boards in step, each told what the other does to it; the first side has no team and loses. */
  function playDuel(match: MatchRecord, isDeaf = false) {
    setWalkArea('grove');
    const setup = matchSetup(match);
    const teams = [[], setup.rosters![1]!] as const;
    // Each side simulates the whole duel for itself, as two pages would, and knows of the other
    // only what is passed on below.
    const sides = [0, 1].map((side) => matchSim(setup, side));
    // There is no limit of ticks: the loop ends because side 0 builds nothing and is raided.
    while (sides[0]!.boards[0]!.deadAt === null) {
      const sent = sides.map((state, side) => {
        const board = state.boards[side]!;
        for (const command of playWell(state, board, teams[side]!)) enqueue(state, command);
        const raid = { kind: 'send', board: 0, from: 1, monster: 'slime', count: 1 } as const;
        // Side 1 orders a slime at ticks 0, 400, 800 and so on, each for the tick that the next
        // step plays.
        if (side === 1 && state.tick % 400 === 0) enqueue(state, { ...raid, tick: state.tick + 1 });
        step(state);
        return drainEvents(state).flatMap((event) => (event.kind === 'outbound' ? event.cmd : []));
      });
      // Commands are passed on only after both have stepped. Otherwise side 1 could act on side
      // 0's within the same tick, but not the other way round.
      for (const [from, commands] of sent.entries()) {
        const [state, side] = [sides[1 - from]!, 1 - from];
        // A deaf side 0 plays on without the raids, so its log lacks what side 1's log says was
        // sent.
        if (side === 0 && isDeaf) continue;
        for (const command of commands) {
          enqueue(state, { ...parseInbound(command, side)!, tick: state.tick + 1 });
        }
      }
    }
    return sides.map((state, side) => ({
      log: { matchId: match.id, ticks: state.tick, hash: hashState(state), commands: [...state.log] },
      dead: state.boards[side]!.deadAt,
    })) as unknown as [Side, Side];
  }

  interface Side {
    log: MatchLog;
    dead: number | null;
  }

  test('is decided by both logs, and moves both ratings', async () => {
    const { a, b, match } = await begin();
    const [lost, won] = playDuel(match);
    expect(won.dead).toBeNull();
    // Without a raid in the loser's log the duel would not test the exchange between the two.
    expect(lost.log.commands.some(({ kind }) => kind === 'sendIn')).toBe(true);

    // Both say that they have won.
    for (const [{ server, id }, { log, dead }] of [
      [a, lost],
      [b, won],
    ] as const) {
      const { ticks: tick, hash } = log;
      const told = await server.matchReport(match.id, {
        winner: id,
        tick,
        hash,
        forfeit: false,
        dead,
        pvp: 2,
      });
      // Two claims that contradict each other decide nothing: the duel stays open until the logs
      // are in.
      expect(told).toMatchObject({ status: 'open', check: true });
    }
    expect(await b.server.matchFinish(won.log)).toEqual({ waiting: true });
    expect(await a.server.matchFinish(lost.log)).toEqual({ waiting: false });
    const settled = await a.server.matchGet(match.id);
    // Both began at 1500, so each was expected to score 0.5, and the loser's change is 32 * (0 -
    // 0.5) = -16. The winner gains the same, which makes 1516.
    expect(settled).toMatchObject({ status: 'finished', winner: b.id, verified: true, delta_a: -16 });
    expect(await b.server.meGet()).toMatchObject({ rating: 1516, pvp_wins: 1, pvp_losses: 0 });

    await b.server.replaySave({ ...won.log, version: '1.60.2', worn: {}, otherWorn: {} });
    expect((await b.server.replaysOf()).matches).toMatchObject([{ won: true, rated: true }]);
    // Only the winner has saved a replay, and the loser can see it.
    expect(await a.replayRows(match.id)).toMatchObject([{ player_id: b.id }]);
  });

  test('is decided for nobody when a side leaves out what was done to it', async () => {
    const { a, b, match } = await begin();
    const [deaf, other] = playDuel(match, true);
    await a.server.matchFinish(deaf.log);
    expect(await b.server.matchFinish(other.log)).toEqual({ waiting: false });
    // Nobody wins a disputed duel, so no rating moves and the delta keeps its initial null.
    expect(await a.server.matchGet(match.id)).toMatchObject({ status: 'disputed', delta_a: null });
  });

  test('is over when one side says that it has lost', async () => {
    const { a, b, match } = await begin();
    const [{ log, dead }] = playDuel(match);
    const told = { winner: b.id, tick: log.ticks, hash: log.hash, forfeit: false, dead, pvp: 2 } as const;
    // No log is needed here, as the side speaks against itself.
    expect(await a.server.matchReport(match.id, told)).toMatchObject({ status: 'finished', winner: b.id });
    const stranger = await newPlayer(running);
    await expect(stranger.server.matchGet(match.id)).rejects.toThrow('not your match');
  });
});

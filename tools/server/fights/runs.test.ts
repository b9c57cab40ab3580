// Runs as the page plays them, counted by a server that plays them again.
import { gunzipSync } from 'node:zlib';
import { afterAll, beforeAll, describe, expect, onTestFinished, test, vi } from 'vitest';
import type { RunKind, RunReport } from '../../../src/net/types.ts';
import {
  roadRunOptions,
  vouchedCreatures,
  type RoadRun,
} from '../../../src/scenes/battle/modes/run-options.ts';
import { mostWaitingRuns } from '../../../src/tables/waiting-runs.ts';
import type { Creature } from '../../../src/td/content/creature.ts';
import { rulesVersion } from '../../../src/td/engine.ts';
import { checkpoint, checkpointEvery, type Checkpoint } from '../../../src/td/replay/check.ts';
import { setWalkArea } from '../../../src/td/rules/ground/field.ts';
import { step } from '../../../src/td/rules/step.ts';
import { enqueue } from '../../../src/td/state/command-queue.ts';
import { createSim } from '../../../src/td/state/create.ts';
import { hashState } from '../../../src/td/state/hash.ts';
import type { Board, SimState } from '../../../src/td/state/records.ts';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { sampleRun } from '../../replay-rules/samples.ts';
import { playWell } from '../../sim/player.ts';
import { giveStone } from '../chain/fixtures.ts';
import { nextNumber } from '../chain/ledger.ts';
import { durationOf } from '../clock.ts';
import {
  newWalletPlayer,
  newPlayer,
  replayViewer,
  runServer,
  watchIds,
  withRecord,
  type Running,
  type TestPlayer,
} from '../fixtures.ts';

/**
 * One server and one world clock serve every test here. The tests stay apart because each makes
 * its own player, so whatever a test changes on the server itself must be put back before it ends.
 */
let running: Running;
beforeAll(async () => {
  running = await runServer();
});
afterAll(() => running.stop());

/** Until the crystal falls or the time is up. */
function play(state: SimState, board: Board, team: readonly Creature[], ticks: number): Checkpoint[] {
  // These go to the server with the log. It compares them with its own fight to name the first
  // tick at which the two differ.
  const points: Checkpoint[] = [];
  // A fallen crystal ends the loop early, so `state.tick` afterwards may be less than `ticks`.
  // Callers must report the tick that was reached, not the one that was asked for.
  while (state.tick < ticks && board.deadAt === null) {
    // Commands are queued before the step that is to carry them out. The player decides from the
    // state as the last step left it.
    for (const command of playWell(state, board, team)) enqueue(state, command);
    step(state);
    // Nothing in this loop reads the events, so the list is emptied in place after each step. The
    // server counts levels from such events, while `playRun` works them out from the towers.
    state.events.length = 0;
    if (state.tick % checkpointEvery === 0) points.push(checkpoint(state));
  }
  return points;
}

describe('a run', () => {
  // Each row holds the kind that the server is told, the walk area for the local fight and the
  // ground options for its simulation. The road stands here twice, since it can be played with the
  // grove layout or with none.
  const grounds: [kind: RunKind, walk: string, ground: RoadRun['ground']][] = [
    ['road', 'grove', { layout: 'grove' }],
    ['road', 'arena', {}],
    ['coliseum', 'coliseum', { layout: 'coliseum' }],
    ['hollow', 'grove', { layout: 'grove', night: true, event: 'hollow' }],
  ];

  /** Begins and plays a run with the page's own code. */
  async function playRun(
    me: TestPlayer,
    [kind, walk, ground]: (typeof grounds)[number],
    ticks: number,
    ids = watchIds,
    stones: string[] = [],
  ) {
    // The coliseum is played without a hero. The roster that the server answers is then left out
    // of the local run as well.
    const hero = kind === 'coliseum' ? undefined : ids[0];
    const { minted } = await me.server.totemMint();
    // The server draws up the start, and its seed goes into the local simulation. With another
    // seed the two fights could not end on the same hash.
    const start = await me.store.startRun(kind, {
      ids,
      hero,
      totems: [minted!, ...stones],
      items: ['poultice'],
      layout: ground.layout === 'grove' ? 'grove' : undefined,
    });
    const run = { start, ground, hero: hero && start.roster, vouched: true, afflicted: true, talents: {} };
    const whole = { ...run, lastWave: undefined, stones: [], items: [], wornTitle: undefined } as RoadRun;
    // The walk area is not part of the options given to `createSim`, so it has to be set before
    // each fight. Otherwise the area of the run before would still hold.
    setWalkArea(walk);
    const state = createSim(start.seed, roadRunOptions(whole));
    const board = state.boards[0]!;
    const checkpoints = play(state, board, vouchedCreatures(whole)!, ticks);
    const { held: wave, kills, classXp: gained, dust } = board;
    // All of this is read after the last step. The hash therefore belongs to `state.tick`, and the
    // log is copied as it stood then.
    const finished = {
      ticks: state.tick,
      hash: hashState(state),
      commands: [...state.log],
      checkpoints,
      worn: { crystal: 'crystal-ember' },
      report: { wave, kills, gained: gained as Record<string, number>, dust },
    };
    // The server refuses a run that lasted longer than it is old. The fight was simulated in an
    // instant, so the world's clock has to catch up before the run is handed in.
    running.world.clock.advance(durationOf(state.tick));
    // A tower starts at level 1, so its level less one is how often it was raised. Towers at
    // levels 3, 1 and 2 give 2 + 0 + 1 = 3, which must match the server's count of `levelled`
    // events.
    const levels = board.towers.reduce((sum, tower) => sum + tower.level - 1, 0);
    return { finished, levels, state, runId: me.store.run!.id };
  }

  // The rest parameter gathers the three values of a row into the tuple that `playRun` takes.
  test.each(grounds)('on the %s (%s) comes out the same on the server, and is paid', async (...ground) => {
    const me = await newPlayer(running);
    await me.server.shopClaim('founder');
    await me.store.boot();
    const { finished, levels } = await playRun(me, ground, 3000);
    const { wave, kills } = finished.report;
    const settlement = await me.store.settleRun(finished);
    // A fight lost at once would agree on both sides without proving much, so the run has to get
    // some way first.
    expect(wave).toBeGreaterThan(5);
    expect(settlement).toMatchObject({ kind: ground[0], verified: true, wave, kills, bestBefore: null });
    // `payFight` adds a fixed amount for each wave held. At 22 a wave, 10 waves take a new
    // player's pass from 0 to 220. The number is written out, so a change to `passXpPerWave` shows
    // up here.
    expect(settlement.pass).toEqual({ before: 0, after: 22 * wave, perLevel: 1000 });

    const talents = await me.server.talentsGet();
    expect(talents.day_xp).toBe(settlement.xp!.total);
    expect(talents.xp).toEqual(settlement.xp!.byClass);
    const { counts } = await me.server.missionsGet('', '');
    expect(counts.day).toMatchObject({ fights: 1, kills, waves: wave, levels });
    // Without this, the levels compared above could agree merely because both were zero.
    expect(levels).toBeGreaterThan(0);

    const boards = {
      road: await me.server.leaderboardGet(5, 'road'),
      coliseum: await me.server.leaderboardGet(5, 'coliseum'),
      hollow: await me.server.eventBoardGet(5),
    };
    // Boards without a row for this player drop out. What remains shows both that the run ranks on
    // the board of its kind and that it ranks on no other of the three.
    const ranked = Object.entries(boards).flatMap(([kind, board]) =>
      board.me ? [[kind, board.me.wave]] : [],
    );
    expect(ranked).toEqual([[ground[0], wave]]);

    const { season } = await me.server.seasonGet();
    const holds = ['clearing-holds', 'coliseum-holds'].map((board) =>
      me.server.boardWithPlayersGet(board, season, 5),
    );
    const places = (await Promise.all(holds)).map((board) => board.me?.a);
    // The order follows `holds`: the road's clearing first, then the coliseum. A road run gives
    // its wave and undefined, and a hollow run gives undefined twice, as it counts for neither
    // season board.
    expect(places).toEqual(['road', 'coliseum'].map((kind) => (kind === ground[0] ? wave : undefined)));
  });

  test('that ends on other digits than the server’s is not verified', async () => {
    const me = await newPlayer(running);
    await me.store.boot();
    const { finished } = await playRun(me, grounds[0]!, 1000);
    // Only the hash is changed. The run is still settled rather than refused, but without the mark
    // that both fights agree.
    expect(await me.store.settleRun({ ...finished, hash: '00000000' })).toMatchObject({ verified: false });
  });

  test('with a wallet’s creatures and gems is the same fight on the server', async () => {
    const me = await newWalletPlayer(running);
    const { readOwnedOmbrelIds } = await import('../../../src/net/chain/reads.ts');
    const ids = (await readOwnedOmbrelIds(me.address)).map((id) => `ombrel:${id}`);
    // Both stones get a gem of the same rarity, but only the first comes along. If the one left
    // behind counted too, the board would have the gems 3 and 3 instead of a single 3.
    const [brought, left] = [giveStone(running, me, 'legendary'), giveStone(running, me, 'rare')];
    const { gems } = running.world.ledger;
    for (const stone of [brought, left]) {
      const gem = withRecord(running, me, () =>
        gems.put({ id: nextNumber(gems), owner: me.address, rarity: 3 }),
      );
      await me.server.gemSet(gem.id, stone, 0);
    }
    const { finished, state } = await playRun(me, grounds[0]!, 1500, ids, [brought]);
    expect(state.boards[0]!.towers.length).toBeGreaterThan(0);
    expect(state.boards[0]).toMatchObject({ gems: [3], gemTotems: [brought] });
    expect(state.zekMobs).toBeGreaterThan(1);
    // The setup that the server noted at the start is what it plays again, so it must hold the
    // same gems and `zekMobs` as the page's simulation.
    const { setup } = withRecord(running, me, ({ runs }) => runs[0]!);
    expect(setup).toMatchObject({ zekMobs: state.zekMobs, gems: [3], gemTotems: [brought] });
    expect(await me.store.settleRun(finished)).toMatchObject({ verified: true, zek: '0' });
  });

  test('is counted once, however often it is handed in', async () => {
    const me = await newPlayer(running);
    await me.store.boot();
    const { finished, runId } = await playRun(me, grounds[0]!, 1000);
    const body: RunReport = { runId, ...finished, version: '1.60.2' };
    // Two reports at once test the case in which the second arrives before the first is counted.
    // The one after them tests a run that is already settled. All three must get the same answer.
    const [first, second] = await Promise.all([me.server.runFinish(body), me.server.runFinish(body)]);
    expect(second).toEqual(first);
    expect(await me.server.runFinish(body)).toEqual(first);
    // Equal answers alone would not rule out a second payment, so the pass must stand exactly
    // where the first settlement left it.
    expect((await me.server.passGet())!.xp).toBe(first.pass!.after);
    expect(await me.server.meGet()).toMatchObject({ runs_played: 1, open_run: null });
  });

  test('cannot be made up, and belongs to whoever began it', async () => {
    const me = await newPlayer(running);
    await me.store.boot();
    const { finished, runId } = await playRun(me, grounds[0]!, 1000);
    const honest: RunReport = { runId, ...finished, version: '1.60.2' };

    const thief = await newPlayer(running);
    // The number of a run is good only for the player who began it. For anyone else there is no
    // such run, hence 404 rather than a refusal to count it.
    await expect(thief.server.runFinish(honest)).rejects.toMatchObject({ status: 404 });
    // This command is dated one tick after the end of the fight, so it could never have been
    // carried out in it. Such a log is refused as a whole, and the run stays open for the honest
    // report below.
    const late = { ...finished.commands[0]!, tick: finished.ticks + 1 };
    const forged = { ...honest, commands: [...finished.commands, late] };
    await expect(me.server.runFinish(forged)).rejects.toMatchObject({ status: 422 });

    // What the page claims counts for nothing.
    const claims = { wave: 50, kills: 5000, gained: { beast: 1e6 }, dust: 1e6 };
    // The log and hash are honest here, but the claims do not fit the fight. The run is settled
    // with the server's own wave and kills, and is not verified.
    const settlement = await me.server.runFinish({ ...honest, report: claims });
    const { wave, kills } = finished.report;
    expect(settlement).toMatchObject({ verified: false, wave, kills });
    expect((await me.server.talentsGet()).xp.beast ?? 0).toBeLessThan(10_000);
  });

  /** A run in which nothing was done, or only what is given. */
  async function idleRun(me: TestPlayer, ticks: number, commands: unknown[] = []): Promise<RunReport> {
    // `pveStart` is not told which creatures fight, so the roster has to be sent before it.
    await me.server.roster(watchIds, watchIds[0], 'clearing');
    const { id: runId } = await me.server.pveStart('road', { totems: [], bring: [] }, 'grove');
    const report = { wave: 999, kills: 0, gained: {}, dust: 0 };
    running.world.clock.advance(durationOf(ticks));
    return {
      runId,
      ticks,
      hash: 'x',
      commands: commands as [],
      checkpoints: [],
      worn: {},
      report,
      version: '',
    };
  }

  test('is not paid by a verdict that its log brings along', async () => {
    const me = await newPlayer(running);
    const state = {
      boards: [{ held: 999, kills: 9, dust: 200, classXp: {}, feats: {}, itemsFound: {}, itemsUsed: {} }],
    };
    // Besides its proper fields, this command carries `ok`, `hash` and `state`, the same fields
    // that a finished check answers with. If it were taken for that answer, the run would be paid
    // for 999 waves instead of none.
    const forged = await idleRun(me, 1, [{ kind: 'rush', tick: 1, board: 0, ok: true, hash: 'x', state }]);
    expect(await me.server.runFinish(forged)).toMatchObject({
      verified: false,
      wave: 0,
      dust: 0,
      earned: [],
    });
  });

  test('lasts until its crystal falls, however long its log says', async () => {
    const me = await newPlayer(running);
    // The log claims 36,000 ticks without a single command. The server stops where the crystal
    // falls, and that tick, not the claimed one, decides what is earned.
    const { ticks, earned } = await me.server.runFinish(await idleRun(me, 36_000));
    expect(ticks).toBeLessThan(10_000);
    expect(earned).not.toContain('marathon');
  });

  test('cannot have lasted longer than it is old, and is counted once it can', async () => {
    const me = await newPlayer(running);
    const run = await idleRun(me, 3000);
    // This takes back the time that `idleRun` let pass, so a run of 3000 ticks is handed in at the
    // moment it began.
    running.world.clock.advance(-durationOf(3000));
    // The record is copied because the server goes on changing the original. Comparing the same
    // object with itself would prove nothing.
    const before = withRecord(running, me, (player) => structuredClone(player));
    await expect(me.server.runFinish(run)).rejects.toMatchObject({ status: 409 });
    expect(withRecord(running, me, (player) => structuredClone(player))).toEqual(before);
    running.world.clock.advance(durationOf(3000));
    expect((await me.server.runFinish(run)).wave).toBeGreaterThan(0);
  });

  test('is kept by the page while too many others of its player wait to be counted', async () => {
    fakeStorage();
    onTestFinished(() => void vi.unstubAllGlobals());
    const me = await newPlayer(running);
    await me.store.boot();
    const { finished } = await playRun(me, grounds[0]!, 1000);
    const other = await idleRun(me, 1);
    const { checker } = running.world;
    // The real method is taken before the spy stands in its place, so that the call held up below
    // can still go through to it.
    const check = checker.check.bind(checker);
    let goOn = (): void => {};
    const busy = new Promise<void>((resolve) => (goOn = resolve));
    // Only the first check waits for `goOn`. Later ones go straight to the real checker.
    vi.spyOn(checker, 'check').mockImplementationOnce((order) => busy.then(() => check(order)));
    const others = [1, 2, 3, 4].map(() => me.server.runFinish(other));
    // The fifth report may only be sent once the others are under way, or it could get in before
    // them and not be refused.
    await vi.waitFor(() => expect(checker.check).toHaveBeenCalled());
    await expect(me.store.settleRun(finished)).rejects.toMatchObject({ status: 429 });

    goOn();
    await Promise.all(others);
    // The four reports were all of the same run, so they count as one. The refused run is handed
    // in by the page when it boots again, which makes two.
    expect((await me.server.meGet()).runs_played).toBe(1);
    await me.store.bootNow();
    expect((await me.server.meGet()).runs_played).toBe(2);
  });

  test('is not played while another is, though one can wait for another', async () => {
    const me = await newPlayer(running);
    const pass = () => running.world.clock.advance(durationOf(600));
    const waiting = await idleRun(me, 600);
    const between = await idleRun(me, 600);
    await me.server.runFinish(between);
    // Counted from the first start, `waiting` began at 0 and `between` at 600, and it is now 1200.
    // The 600 ticks of `between` are used up, so only 600 are left for `waiting`: 800 do not fit,
    // but 600 just do.
    await expect(me.server.runFinish({ ...waiting, ticks: 800 })).rejects.toMatchObject({ status: 409 });
    await me.server.runFinish(waiting);

    // Both begin at the same moment, as `idleRun` lets no time pass for 0 ticks. After the first
    // 600 ticks there is room for one of them, and the other needs 600 more.
    const atOnce = [await idleRun(me, 0), await idleRun(me, 0)].map((run) => ({ ...run, ticks: 600 }));
    pass();
    await me.server.runFinish(atOnce[0]!);
    await expect(me.server.runFinish(atOnce[1]!)).rejects.toMatchObject({ status: 409 });
    pass();
    expect(await me.server.runFinish(atOnce[1]!)).toMatchObject({ ticks: 600 });
  });

  test('can wait on one device while others are played elsewhere, but not for ever', async () => {
    const me = await newPlayer(running);
    const runs: RunReport[] = [];
    // The loop includes its limit, so it begins one run more than may wait. If three could wait,
    // there would be four: the first is forgotten, while the second can still be handed in.
    for (let n = 0; n <= mostWaitingRuns; n++) runs.push(await idleRun(me, 100));
    expect(await me.server.runFinish(runs.at(-1)!)).toMatchObject({ ticks: 100 });
    expect(await me.server.runFinish(runs[1]!)).toMatchObject({ ticks: 100 });
    await expect(me.server.runFinish(runs[0]!)).rejects.toMatchObject({ status: 404 });
  });

  test('that began under older rules is counted under them, and its replay says so', async () => {
    const me = await newPlayer(running);
    const [old, now] = [await sampleRun(21), await sampleRun(rulesVersion)];
    const run = await idleRun(me, old.ticks, old.commands as unknown[]);
    // The run was begun under today's rules, so its record is rewritten to look like one from
    // before. Rules, setup and commands must all come from the same sample, or the log would not
    // fit the fight.
    withRecord(running, me, ({ runs }) => Object.assign(runs[0]!, { rules: 21, setup: old.setup }));
    const { hash } = old;
    // If both versions ended on the same hash, the test could not tell which rules were used.
    expect(hash).not.toBe(now.hash);
    const { wave, kills } = await me.server.runFinish({ ...run, hash });
    expect(wave).toBeGreaterThan(0);
    const { runs } = await me.server.replaysOf();
    expect(runs).toMatchObject([{ wave, kills }]);
    const file = gunzipSync(Buffer.from(await (await me.replay(runs[0]!.path)).arrayBuffer()));
    expect(JSON.parse(file.toString())).toMatchObject({ rules: 21, hash });
  });

  test('is not paid while its replay cannot be kept, and once when it can', async () => {
    const me = await newPlayer(running);
    const run = await idleRun(me, 3000);
    const before = withRecord(running, me, (player) => structuredClone(player));
    const logged = vi.spyOn(console, 'error').mockReturnValue();
    // Every insert into `files` now fails, so the replay cannot be stored. In SQLite, `fail` does
    // not roll back what was done before it, so undoing the payment is left to the server.
    running.world.db.run(
      "create trigger broken before insert on files begin select raise(fail, 'full'); end",
    );
    await expect(me.server.runFinish(run)).rejects.toMatchObject({ status: 500 });
    await expect(me.server.runFinish(run)).rejects.toThrow('nothing has changed');
    // The other tests use the same database, so the trigger must not outlive this one.
    running.world.db.run('drop trigger broken');
    logged.mockRestore();
    expect(withRecord(running, me, (player) => structuredClone(player))).toEqual(before);

    const { pass } = await me.server.runFinish(run);
    expect(pass!.after).toBeGreaterThan(0);
    // The refused attempts must leave nothing behind: the pass holds what this one settlement
    // added.
    expect(await me.server.passGet()).toMatchObject({ xp: pass!.after - pass!.before });
  });

  test('takes along only what the player has, and uses it up', async () => {
    const me = await newPlayer(running);
    await me.server.shopClaim('founder');
    await me.server.roster(watchIds, watchIds[0], 'clearing');
    const { minted: full } = await me.server.totemMint();
    const { minted: empty } = await me.server.totemMint();
    // A new stone has 10 energy and each call takes one, so ten calls leave it empty.
    for (let charge = 10; charge > 0; charge--) await me.server.totemBurn([empty!]);
    await me.server.itemBuy('war-drum', 1);

    // Of all this only the full stone and one drum may come along. One stone is empty, one does
    // not exist, there is one drum for two requests, and the egg was never bought.
    const along = { totems: [full!, empty!, 'no-stone'], bring: ['war-drum', 'war-drum', 'thunder-egg'] };
    const { id: runId, roster } = await me.server.pveStart('road', along);
    expect(roster).toMatchObject({ stones: [{ id: full }], items: [{ item: 'war-drum', n: 1 }] });

    const commands = [{ kind: 'use', item: 'war-drum', tick: 1, board: 0 }] as const;
    const report = { wave: 0, kills: 0, gained: {}, dust: 0 };
    const run = { runId, ticks: 10, hash: '', commands, checkpoints: [], worn: {}, report, version: '' };
    await me.server.runFinish(run);
    expect(await me.server.itemsGet()).toEqual({ 'war-drum': 0 });
  });

  test('cannot share the last of anything with another that is under way', async () => {
    const me = await newPlayer(running);
    await me.server.shopClaim('founder');
    await me.server.roster(watchIds, watchIds[0], 'clearing');
    const { minted } = await me.server.totemMint();
    // This stops one call earlier than in the test above, so 1 energy is left for two runs to ask
    // for.
    for (let charge = 10; charge > 1; charge--) await me.server.totemBurn([minted!]);
    await me.server.itemBuy('war-drum', 1);

    const begin = () => me.server.pveStart('road', { totems: [minted!], bring: ['war-drum'] });
    const runs = [await begin(), await begin()];
    // Energy is taken when a run begins, not when it ends. The first run gets the stone and the
    // second gets none.
    expect(runs.map(({ roster }) => roster!.stones!.length)).toEqual([1, 0]);
    await me.server.totemBurn([minted!]);
    expect((await me.server.totemsGet()).stones).toMatchObject([{ energy: 0 }]);

    // Both beat the only drum, so the next one makes up for it.
    const commands = [{ kind: 'use', item: 'war-drum', tick: 1, board: 0 }] as const;
    const report = { wave: 0, kills: 0, gained: {}, dust: 0 };
    const log = { ticks: 10, hash: '', commands, checkpoints: [], worn: {}, report, version: '' };
    for (const { id: runId } of runs) await me.server.runFinish({ runId, ...log });
    // Each run takes off one drum: 1 - 1 - 1 leaves a debt of one, which is shown as 0. The first
    // drum bought pays the debt, and only the second can be used.
    expect(await me.server.itemsGet()).toEqual({ 'war-drum': 0 });
    expect(await me.server.itemBuy('war-drum', 1)).toEqual({ 'war-drum': 0 });
    expect(await me.server.itemBuy('war-drum', 1)).toEqual({ 'war-drum': 1 });
  });

  test.each([
    ['asks for it', true],
    ['never does', false],
  ])('costs its stones one energy, whether the page %s', async (_, asks) => {
    const me = await newPlayer(running);
    const { minted } = await me.server.totemMint();
    await me.server.roster(watchIds, watchIds[0], 'clearing');
    const { id: runId } = await me.server.pveStart('road', { totems: [minted!], bring: [] });
    // The run was charged at its start, from 10 to 9. The page's request is then matched to that
    // charge by `burnStones` and struck off, so it does not cost a second energy.
    if (asks) await me.server.totemBurn([minted!]);
    const report = { wave: 0, kills: 0, gained: {}, dust: 0 };
    const log = { ticks: 10, hash: '', commands: [], checkpoints: [] };
    await me.server.runFinish({ runId, ...log, worn: {}, report, version: '' });
    expect((await me.server.totemsGet()).stones).toMatchObject([{ energy: 9 }]);
  });

  test('can be watched afterwards', async () => {
    const me = await newPlayer(running);
    await me.store.boot();
    const { finished } = await playRun(me, grounds[0]!, 1000);
    await me.store.settleRun(finished);
    const { fetchReplayList, loadRunReplay, watch } = await replayViewer();
    const { runs } = (await fetchReplayList())!;
    expect(runs).toMatchObject([{ wave: finished.report.wave, best: 'road' }]);
    const opened = await loadRunReplay(runs[0]!.path, undefined);
    const { hash, worn } = finished;
    expect(opened).toMatchObject({
      scene: 'Grove',
      start: { replay: { kind: 'run', ground: 'clearing', worn } },
    });
    // The viewer plays the stored file to its end. Reaching the page's own hash shows that the
    // replay holds all that the fight needs.
    expect(watch(opened)).toEqual([hash]);
    await expect(me.replay('../villages.db')).rejects.toThrow();
  });
});

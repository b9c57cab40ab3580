// Every call that the page can make, made through the page's own functions.
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { operations, type OperationName, type ServerCalls } from '../../../src/net/calls/operations.ts';
import type { RunReport } from '../../../src/net/types.ts';
import { forge } from '../../../src/tables/forge.ts';
import { newPlayer, runServer, sentHero, watchIds, type Running, type TestPlayer } from '../fixtures.ts';

// Chance may roll a stone that cannot be raised any further.
vi.mock('../seed.ts', () => ({ freshSeed: () => '7919000111' }));

/**
 * One server and two players serve all the tests here, and what one call changes is still there
 * for the next. `me` makes the calls under test, while `friend` plays the other side: challenger,
 * opponent and reader of mail.
 */
let running: Running;
let me: TestPlayer;
let friend: TestPlayer;

beforeAll(async () => {
  running = await runServer();
  me = await newPlayer(running);
  friend = await newPlayer(running);
  // The asks below set a roster for `me` alone, so the friend's is set here.
  await friend.server.roster(watchIds, watchIds[0], 'clearing');
});
afterAll(() => running.stop());

/**
 * One entry for each operation, so a call added to the catalogue does not compile until it is
 * asked here. An ask gives back the real reply, or `refused` where a refusal is what should come.
 */
type Asks = {
  [Name in OperationName]: (
    call: ServerCalls[Name],
  ) => Promise<Awaited<ReturnType<ServerCalls[Name]>> | 'refused'>;
};

/** What the player reads when a call needs something that is not there. */
const refused = async (call: Promise<unknown>, why: RegExp): Promise<'refused'> => {
  // Fails when the call succeeds as well as when the text differs, so an ask that expects a
  // refusal also notices when the call begins to work.
  await expect(call).rejects.toThrow(why);
  return 'refused';
};
const noWallet = /needs a wallet/;

/**
 * Ids that one ask leaves for later ones: `totemMint` sets `stone`, `pveStart` sets `run` and
 * `matchQueue` sets `match`.
 */
let run = '';
let match = '';
let stone = '';
/**
 * A function and not a constant, because `run` has no id until `pveStart` has been asked.
 */
const emptyRun = (): RunReport => ({
  runId: run,
  ticks: 0,
  hash: '',
  commands: [],
  checkpoints: [],
  worn: {},
  report: { wave: 0, kills: 0, gained: {}, dust: 0 },
  version: '1.60.2',
});

async function challenged(): Promise<string> {
  await friend.server.challengeSend(me.id, sentHero);
  // The id is read from the receiver's side, where the friend's challenge arrives.
  const { challenges_in } = await me.server.friendsPoll();
  return challenges_in[0]!.id;
}

/**
 * The order of the entries matters. They are asked from top to bottom, and many need what an
 * earlier one did: dust before a stone, a stone before a charge, a friend before a challenge.
 * Moving an entry can break those below it.
 */
const asks: Asks = {
  playerEnsure: (call) => call('Bramble'),
  meGet: (call) => call(),
  standingGet: (call) => call(),
  tutorialFinish: (call) => call(false),
  epochClose: (call) => call('an earlier one'),
  roster: (call) => call(watchIds, watchIds[0], 'clearing'),
  shopGet: (call) => call(),
  // Claimed before the forge is used, as its dust is part of the balance that `totemCharge` is
  // expected to show.
  shopClaim: (call) => call('founder'),
  totemMint: async (call) => {
    const reply = await call();
    stone = reply.minted!;
    return reply;
  },
  totemsGet: (call) => call(),
  // A new stone is full, and `totemCharge` refuses a full one. Burning it first makes room for the
  // charge, after which the energy is expected to be 10 again.
  totemBurn: (call) => call([stone]),
  totemCharge: (call) => call(stone, 1),
  totemReroll: (call) => call(stone, 'head'),
  totemBump: (call) => call(stone, 'base'),
  // Two are bought because `itemsGet` is expected to show 2, and `pveStart` then takes one along.
  itemBuy: (call) => call('poultice', 2),
  itemsGet: (call) => call(),
  inventoryGet: (call) => call(),
  pveStart: async (call) => {
    const record = await call('road', { totems: [stone], bring: ['poultice'] }, 'grove');
    // Kept for `emptyRun`, which reports on this run.
    run = record.id;
    return record;
  },
  runFinish: (call) => call(emptyRun()),
  replaysOf: (call) => call(),
  // Comes after the calls that use the stone. From here on its id belongs to nothing, which is why
  // `stoneExport`, `stoneExportCancel` and `gemSet` are refused with `no such stone`.
  totemDismantle: (call) => call(stone),
  stoneExport: (call) => refused(call(stone), /no such stone/),
  stoneExportDone: (call) => refused(call(stone, '1'), /does not know/),
  stoneExportCancel: (call) => refused(call(stone), /no such stone/),
  stoneImport: (call) => refused(call('1'), /not burnt/),
  gemsStateGet: (call) => call(),
  gemMintOrder: (call) => refused(call(), noWallet),
  gemSet: (call) => refused(call('1', stone, 0), /no such stone/),
  gemTakeOut: (call) => refused(call('1'), /not in your wallet/),

  leaderboardGet: (call) => call(10, 'road'),
  pvpLeaderboardGet: (call) => call(1),
  deedsLeaderboardGet: (call) => call(50),
  boardWithPlayersGet: (call) => call('clearing-holds', 1, 50),
  seasonGet: (call) => call(),
  eventBoardGet: (call) => call(5),

  journeyGet: (call) => call(),
  journeyImport: (call) => call(['village-1']),
  // Together with the import above, this gives the two villages expected from `journeyHold`.
  journeyHold: (call) => call('village-2', null),
  passGet: (call) => call(),
  passClaim: (call) => refused(call(1, 'free'), /has not come that far/),
  welcomeGet: (call) => call(),
  welcomeClaim: (call) => call(),
  missionsGet: (call) => call('d:2025-01-06', 'w:2025-01-06'),
  missionClaim: (call) => refused(call('m:weekly:3'), /not done yet/),
  talentsGet: (call) => call(),
  talentSpend: (call) => refused(call('beast-body-normal'), /No beast points left/),
  talentsReset: (call) => call('beast'),
  achievementsGet: (call) => call(),
  titleWear: (call) => refused(call('bare'), /not yours/),

  friendCodeGet: (call) => call(),
  friendAdd: async (call) => call(await friend.server.friendCodeGet()),
  friendAccept: async (call) => {
    // Undoes what `friendAdd` began, so that the request can be made again from the friend's side
    // and `me` has one to accept.
    await friend.server.friendRemove(me.id);
    await friend.server.friendAdd(await me.server.friendCodeGet());
    return call(friend.id);
  },
  friendsPoll: (call) => call(),
  challengeSend: (call) => call(friend.id, sentHero),
  challengeCancel: (call) => call(),
  // Each of these two answers uses up a challenge, so `challenged` sends a new one for each.
  challengeDecline: async (call) => call(await challenged()),
  challengeAccept: async (call) => call(await challenged(), sentHero),
  newsGet: (call) => call(),
  feedbackSend: (call) => call('The bridge squeaks.'),
  feedbackGet: (call) => call(),
  mailSend: (call) => call(friend.id, 'Hello over there'),
  mailThreads: (call) => call(),
  mailPage: (call) => call(friend.id),
  mailSilence: (call) => call(friend.id, true),
  // Stands after the challenges and the mail, since `mailPage` is expected to show the other side
  // as a friend.
  friendRemove: (call) => call(friend.id),

  matchQueue: async (call) => {
    // The friend queues first and gets null, as nobody is waiting. The call under test then finds
    // the friend there and gets the match at once.
    expect(await friend.server.matchQueue(sentHero, 'clearing')).toBeNull();
    const record = await call(sentHero, 'clearing');
    match = record!.id;
    return record;
  },
  matchGet: (call) => call(match),
  matchFinish: (call) => call({ matchId: match, ticks: 0, hash: '', commands: [] }),
  // `me` reports the friend as the winner, and the finished match is expected to say the same.
  matchReport: (call) => call(match, { winner: friend.id, tick: 0, hash: '', forfeit: false, pvp: 2 }),
  matchCancel: (call) => call(),
  talentsAwardMatch: (call) => refused(call(match, 10), /not how the match went/),
  replaySave: (call) => {
    // The match is over by now, but this upload of 0 ticks without commands does not fit it, so
    // the refusal is the expected answer.
    const upload = { matchId: match, ticks: 0, hash: '', commands: [], version: '1.60.2' };
    return refused(call({ ...upload, worn: {}, otherWorn: {} }), /not how the match went/);
  },

  dustOrder: (call) => refused(call(1), noWallet),
  dustOrderStatus: (call) => refused(call('1'), /no such order/),
  dustSettle: (call) => call(),
  seasonClaimSign: (call) => refused(call(1), /no ZEK/),
  seasonClaimStatus: (call) => call(1),
  prizesGet: (call) => call(),
  walletGet: (call) => call(),
  withdrawalRequest: (call) => refused(call('zek'), noWallet),
  withdrawalApproval: (call) => refused(call(1), /no such withdrawal/),
  withdrawalStatus: (call) => refused(call(1, '0x'), /no such withdrawal/),

  listTournaments: (call) => call(),
  myTournamentActions: (call) => call(),
  findTournament: (call) => call('ABCDEF'),
  // The cast gets an empty form past the compiler, so that the server's own check has to turn it
  // down. No tournament comes of it, and the calls below that name `cup` are refused for that
  // reason.
  createTournament: (call) => refused(call({} as never), /did not understand/),
  getTournament: (call) => refused(call('cup', 'ABCDEF'), /no such tournament/),
  uploadTournamentLogo: (call) => refused(call('cup', ''), /no such tournament/),
  joinTournament: (call) => refused(call('cup', { ...sentHero, pvp: 14 }), /no such tournament/),
  leaveTournament: (call) => refused(call('cup'), /no such tournament/),
  checkInTournament: (call) => refused(call('cup'), /no such tournament/),
  cancelTournament: (call) => refused(call('cup'), /no such tournament/),
  checkInSeries: (call) => refused(call('cup', '0:0'), /no such tournament/),
  startSeriesGame: (call) => refused(call('cup', '0:0'), /no such tournament/),
  sendDraftMove: (call) => refused(call('cup', '0:0', 'ban', 'fog'), /no such tournament/),
  openDispute: (call) => refused(call('cup', '0:0', 'other', '', ''), /no such tournament/),
  escalateDispute: (call) => refused(call('cup'), /no such tournament/),
  ruleDispute: (call) => refused(call('cup', 'upheld'), /no such tournament/),
  reportTournament: (call) => refused(call('cup', 'rude'), /no such tournament/),

  loginChallenge: (call) => call(`0x${'ab'.repeat(20)}`),
  login: (call) =>
    refused(
      call({ via: 'selka-wallet', address: `0x${'ab'.repeat(20)}`, nonce: '1', signature: '0x' }),
      /again/,
    ),
  lentOmbrels: (call) => call(`0x${'ab'.repeat(20)}`),
  lands: (call) => call(`0x${'ab'.repeat(20)}`),
};

test('every call of the catalogue is answered, or refused with a text for the player', async () => {
  const answers: Partial<Record<OperationName, unknown>> = {};
  // One after another, in the order written: the asks share ids and a balance, so they cannot run
  // side by side.
  for (const name of Object.keys(asks) as OperationName[]) {
    const ask = asks[name] as (call: unknown) => Promise<unknown>;
    answers[name] = await ask(me.server[name]);
  }
  // Compares with the catalogue as it is at run time, where the `Asks` type no longer checks
  // anything.
  expect(Object.keys(answers).sort()).toEqual(Object.keys(operations).sort());

  // Just the fields named here are compared. A call that is missing from this list has passed if
  // it was answered, or refused with the right text.
  expect(answers).toMatchObject({
    playerEnsure: { id: me.id, display_name: 'Bramble' },
    standingGet: { maintenance: true },
    totemCharge: { dust: 500 + 1000 - forge.stonePrice - forge.chargePrice, stones: [{ energy: 10 }] },
    itemsGet: { poultice: 2 },
    pveStart: { roster: { id: watchIds[0], vouched: true, items: [{ item: 'poultice', n: 1 }] } },
    runFinish: { kind: 'road', verified: false, wave: 0, bestBefore: null },
    replaysOf: { player: me.id, runs: [{ wave: 0 }] },
    leaderboardGet: { top: [], me: null, players: 0 },
    journeyHold: ['village-1', 'village-2'],
    welcomeClaim: { day: 1, welcome: { claimed: 1, ready: false }, inventory: { emotes: ['shrug'] } },
    friendsPoll: { friends: [{ id: friend.id, online: true, busy: false }] },
    challengeAccept: { player_a: friend.id, player_b: me.id, rated: false },
    mailPage: { messages: [{ body: 'Hello over there', mine: true }], with: { friend: true } },
    matchReport: { status: 'finished', winner: friend.id },
  });
});

test('a name is what others can see of it', async () => {
  const named = async (given: string) => (await friend.server.playerEnsure(given)).display_name;
  // The marks that cannot be seen are dropped, the spaces with the tab between them shrink to one,
  // the line break becomes a space, and the ends are trimmed. What is left is `Fen and son`.
  expect(await named(' \u202eFen\u200b  \tand\nson\u3164 ')).toBe('Fen and son');
  // Made of nothing but blank or invisible characters, so no letters remain to count.
  await expect(named('\u200b\u2060\u2800\u3164')).rejects.toThrow('two letters');
});

test('what is sent must make sense, and be of a decent size', async () => {
  const { server } = me;
  // `itemBuy` takes 1 to 99. A negative number would turn the price negative, and `pay` would then
  // add dust.
  await expect(server.itemBuy('poultice', -5)).rejects.toThrow('did not understand');
  await expect(server.pveStart('road', { totems: 'all' } as never)).rejects.toThrow('did not understand');
  // `missionClaim` is not one of the large calls, so 110,000 characters are already too much for
  // it.
  for (const size of [110_000, 20_000_000])
    await expect(server.missionClaim('x'.repeat(size))).rejects.toThrow('too much');
  // `runFinish` may be large, so its cases part ways. 60,001 empty commands are about 180,000
  // characters, which is let in but then fails the check of the contents. 600,000 of them are
  // about 1.8 million and are refused for size. The last case is a single command, but its 150,000
  // names make over 2 million characters.
  for (const [commands, why] of [
    [Array(60_001).fill({}), 'did not understand'],
    [Array(600_000).fill({}), 'too much'],
    [[Object.fromEntries(Array.from({ length: 150_000 }, (_, n) => [`name${n}`, 1]))], 'too much'],
  ] as const)
    await expect(server.runFinish({ ...emptyRun(), commands: commands as never })).rejects.toThrow(why);
  // 500 lists, one inside the other, in just 1000 characters: the size is fine here, and the
  // refusal has to come from the check of the contents.
  const nested: unknown = JSON.parse('['.repeat(500) + ']'.repeat(500));
  const deep = { ...emptyRun(), commands: [{ kind: 'rush', tick: 1, board: 0, nested }] };
  await expect(server.runFinish(deep as never)).rejects.toThrow('did not understand');
  // After all these refusals the server still runs and still knows the player.
  expect(await server.meGet()).toMatchObject({ player: { id: me.id } });
});

// The mock server: canned answers, a working forge and shop, and runs that nobody checks.
import {
  bumpCost,
  bumpRoom,
  dismantleValue,
  rerollCost,
  rollFromRecord,
  type StoneRecord,
} from '../../td/content/totems.ts';
import type { Answers } from '../calls/operations.ts';
import { forge } from '../../tables/forge.ts';
import { shopOffers } from '../../tables/shop.ts';
import { keys, writeJson, writeText } from '../device/storage.ts';
import type { FriendsState, RunKind, RunRecord, StonesReply } from '../types.ts';
import { WELCOME_GIFTS } from '../../tables/welcome-gifts.ts';
import { mockDeedsBoard, mockPvpBoard, mockRunBoard, others, rankMockBoard } from './boards.ts';
import {
  mockForgeState,
  mockId,
  mockNow,
  mockShopState,
  mockState as state,
  mockTutorialDone,
  welcomeAfter,
} from './state.ts';

// The forge

const { chargePrice, maxEnergy: fullEnergy, mostRerolls, mostStones, stonePrice } = forge;

/**
 * Gives the very object held in the state, which `change` and `totemDismantle` need because they
 * find it again by identity. An unknown id throws.
 */
function stoneOf(id: string): StoneRecord {
  const stone = state.stones.find((held) => held.id === String(id));
  if (!stone) throw new Error('no such stone');
  return stone;
}

/**
 * Throws before anything is taken. Callers make their other checks first and change the stones
 * only afterwards, so a refused request costs no dust.
 */
function pay(price: number, tooLittle: string): void {
  if (state.dust < price) throw new Error(tooLittle);
  state.dust -= price;
}

/**
 * The stone is replaced by a changed copy, and the old object is no longer in the list afterwards.
 * A second change therefore needs a fresh `stoneOf`.
 */
function change(stone: StoneRecord, fields: Partial<StoneRecord>): StonesReply {
  state.stones = state.stones.map((held) => (held === stone ? { ...held, ...fields } : held));
  return mockForgeState();
}

// Runs

const openRun = (): RunRecord | undefined => state.runs.find((run) => run.finished_at === null);

/**
 * Asking again for the kind that is already open gives back the same run, so a reload does not
 * start another. A run without a kind counts as `road`.
 */
function startRun(kind: RunKind = 'road'): RunRecord {
  const open = openRun();
  if (open && (open.kind ?? 'road') === kind) return open;
  // An open run of another kind is closed as it stands, without touching the best wave or the
  // board.
  if (open) open.finished_at = mockNow();
  state.seq += 1;
  // The seed is a whole number below 2 ** 52, which a double holds exactly, and is passed on as
  // text.
  const run: RunRecord = {
    id: `run-${state.seq}`,
    player_id: state.player.id,
    seed: String(Math.floor(Math.random() * 2 ** 52)),
    started_at: mockNow(),
    finished_at: null,
    wave: 0,
    ticks: 0,
    hash: null,
    kind,
  };
  state.runs.push(run);
  return run;
}

/**
 * Closes the run, raises the best wave if this one went further, and adds a row to the run board
 * before ranking it again. The row copies the player's name as it is at that moment.
 */
function finishRun(
  run: RunRecord,
  { wave, kills, ticks, hash }: { wave: number; kills: number; ticks: number; hash: string },
): void {
  Object.assign(run, { finished_at: mockNow(), wave, ticks, hash });
  state.bestWave = Math.max(state.bestWave, wave);
  mockRunBoard.push({
    rank: 0,
    display_name: state.player.display_name,
    wave,
    kills,
    ticks,
    finished_at: mockNow(),
  });
  rankMockBoard();
}

function runOf(id: unknown): RunRecord {
  const run = state.runs.find((kept) => kept.id === id);
  if (!run) throw new Error('no such run');
  return run;
}

// Friends

function friendsState(): FriendsState {
  // The counter goes up before the list is built. Puddle is offline until it passes 3 and then
  // comes online, so a page that keeps polling sees a friend arrive.
  state.polls += 1;
  const friend = (id: string, display_name: string, rating: number, online: boolean, busy = false) => ({
    id,
    display_name,
    online,
    busy,
    rating,
    title: null,
  });
  // The nine names from `others` get the ids f4 to f12 and ratings falling by 11 from 1450 to
  // 1362. The first, fourth and seventh of them are online.
  return {
    flags: {},
    code: 'MOCKED',
    friends: [
      friend('f1', 'Mossbeard', 1540, true),
      friend('f2', 'Wrench', 1498, true, true),
      friend('f3', 'Puddle', 1402, state.polls > 3),
      ...others.slice(0, 9).map((name, i) => friend(`f${i + 4}`, name, 1450 - 11 * i, i % 3 === 0)),
    ],
    requests_in: [{ id: 'r1', display_name: 'Thistlewhisker the Unhurried' }],
    requests_out: [{ id: 'r2', display_name: 'Bramble' }],
    challenges_in: [],
    challenge_out: null,
  };
}

/**
 * Makes an answer that fails whenever it is called. Returning `never`, it fits the type of
 * whichever operation it is put under.
 */
const refuse = (why: string) => (): never => {
  throw new Error(why);
};

/**
 * Rows are matched by name alone, so those written before the player was renamed no longer count
 * as the player's own.
 */
const mine = ({ display_name }: { display_name: string }): boolean =>
  display_name === state.player.display_name;

export const mockAnswers: Partial<Answers> = {
  playerEnsure: (name) => {
    // An empty or absent name leaves the present one in place.
    if (name) state.player.display_name = String(name);
    return { ...state.player };
  },
  meGet: () => ({
    player: { ...state.player },
    best_wave: state.bestWave,
    runs_played: state.runs.filter((run) => run.finished_at !== null).length,
    rating: 1512,
    pvp_wins: 12,
    pvp_losses: 7,
    open_run: openRun() ?? null,
    open_match: null,
    tutorial_done: mockTutorialDone(),
    has_watch: true,
    has_totems: state.stones.length > 0,
  }),
  tutorialFinish: () => {
    writeText(keys.mockTutorial, '1');
    return { tutorial_done: true };
  },

  pveStart: (kind) => ({ ...startRun(kind) }),
  // The `hero` key is there only when a hero was passed in, not present with an undefined value.
  roster: (_ids, hero) => ({ roster: [], ...(hero === undefined ? {} : { hero }), refused: [] }),
  runFinish: ({ runId, ticks, hash, report }) => {
    const run = runOf(runId);
    // Read before `finishRun`, which closes this run and may raise the best wave. Null means that
    // no run was finished before, and only then can `held-early` be earned below.
    const bestBefore = state.runs.some((kept) => kept.finished_at !== null) ? state.bestWave : null;
    const { wave, kills } = report;
    finishRun(run, { wave, kills, ticks: Number(ticks), hash: String(hash) });
    // Classes that gained nothing are left out, and the total below is the sum of those that
    // remain.
    const byClass = Object.fromEntries(Object.entries(report.gained ?? {}).filter(([, xp]) => xp > 0));
    const before = state.passXp;
    // Each wave is worth 22 points, so wave 10 moves the pass from 2400 to 2620, for example. The
    // value before is kept above, as the reply shows both.
    state.passXp += 22 * wave;
    // Reported dust is rounded down and kept between 0 and 200: 250.7 gives 200, -3 gives 0, and
    // what is not a number gives 0.
    return {
      kind: run.kind ?? 'road',
      verified: true,
      wave,
      kills,
      ticks: Number(ticks),
      bestBefore,
      xp: { total: Object.values(byClass).reduce((sum, xp) => sum + xp, 0), byClass },
      pass: { before, after: state.passXp, perLevel: 1000 },
      dust: Math.min(200, Math.max(0, Math.floor(report.dust) || 0)),
      earned: wave >= 1 && bestBefore === null ? ['held-early'] : [],
    };
  },

  leaderboardGet: (limit = 10) => {
    const rows = rankMockBoard();
    // The player's row is sought in the whole ranking, not in the part cut to `limit`, so a place
    // far down is still found.
    return { top: rows.slice(0, limit), me: rows.find(mine) ?? null };
  },
  pvpLeaderboardGet: (limit = 10, ground = 'clearing') => ({
    top: mockPvpBoard(ground).slice(0, limit),
    me: null,
  }),
  deedsLeaderboardGet: (limit = 10) => ({
    top: mockDeedsBoard.slice(0, limit),
    me: mockDeedsBoard.find(mine) ?? null,
  }),

  journeyGet: () => [...state.journey],
  journeyImport: (stops = []) => {
    // An import fills only an empty journey; once there are stops, the ones offered are ignored.
    if (state.journey.length === 0) state.journey = [...stops];
    return [...state.journey];
  },
  journeyHold: (stop) => {
    // Holding the same stop twice adds it once.
    if (!state.journey.includes(String(stop))) state.journey.push(String(stop));
    return [...state.journey];
  },
  passGet: () => ({ season: 's1', xp: 2400, level: 2, premium: false, claimed: [] }),
  passClaim: refuse('mock: the season is not kept here'),
  welcomeGet: () => ({ ...state.welcome }),
  welcomeClaim: () => {
    // The number of gifts claimed is also the index of the next one. With 2 claimed, the gift at
    // index 2 is given and the state moves on to `welcomeAfter(3)`. Past the end of the list there
    // is no reward, and the claim throws before anything changes.
    const reward = WELCOME_GIFTS[state.welcome.claimed];
    if (!reward) throw new Error('the welcome gift is all taken');
    state.welcome = welcomeAfter(state.welcome.claimed + 1);
    const { claimed } = state.welcome;
    writeJson(keys.mockWelcome, { claimed });
    return { welcome: { ...state.welcome }, day: claimed, reward, talents: null, inventory: null };
  },
  // The counts are the same whichever day or week is asked for. Claims are kept without a date and
  // are given the day that was asked for.
  missionsGet: (day = '', week = '') => ({
    day: String(day),
    week: String(week),
    counts: { day: { ...state.missionDay }, week: { ...state.missionWeek } },
    claimed: state.missionClaimed.map((mission) => ({ period: String(day), mission })),
  }),
  missionClaim: (mission) => {
    // A repeated claim gets an ordinary reply that says so, not an error.
    if (state.missionClaimed.includes(String(mission))) return { paid: false, already: true };
    state.missionClaimed.push(String(mission));
    return { paid: true, already: false, dust: 40, xp: 300 };
  },
  itemsGet: () => ({ ...state.items }),
  shopGet: mockShopState,
  shopClaim: (id) => {
    const offer = shopOffers.find((one) => one.id === id);
    if (!offer) throw new Error('the shop has no such thing');
    const taken = state.shopTaken[offer.id] ?? 0;
    // Only offers marked `once` are refused the second time; others can be taken again, and their
    // count goes on rising.
    if (offer.once && taken > 0) throw new Error('you have had that one already');
    state.shopTaken[offer.id] = taken + 1;
    state.dust += offer.dust;
    return { ...mockShopState(), got: offer.dust };
  },

  totemsGet: mockForgeState,
  totemMint: () => {
    const { length } = state.stones;
    if (length >= mostStones) throw new Error('your village has nowhere to put another stone');
    pay(stonePrice, 'not enough dust for a stone');
    // The number of stones alone would repeat: with three held, minting gives `mock-3-`, and after
    // one is dismantled the next would begin the same way. The random part tells them apart.
    const id = `mock-${length}-${Math.floor(Math.random() * 1_000_000)}`;
    state.stones.push({ id, seed: mockId(), rerolls: [], bumps: {}, energy: fullEnergy });
    return { ...mockForgeState(), minted: id };
  },
  totemReroll: (id, slot) => {
    const stone = stoneOf(id);
    const { rerolls } = stone;
    if (rerolls.length >= mostRerolls) throw new Error('that stone has been rerolled as far as it goes');
    // The price depends on how many rerolls the stone has had, so it is worked out before the new
    // one is added. Earlier rerolls stay in the list, in order.
    pay(rerollCost(rerolls.length), 'not enough dust for that reroll');
    return change(stone, { rerolls: [...rerolls, { slot, seed: mockId() }] });
  },
  totemCharge: (id) => {
    const stone = stoneOf(id);
    // A record without an energy value counts as full, here and in `totemBurn`.
    if ((stone.energy ?? fullEnergy) >= fullEnergy) throw new Error('that stone is already full');
    pay(chargePrice, 'not enough dust for that charge');
    return change(stone, { energy: fullEnergy });
  },
  totemBurn: (ids = []) => {
    // As a set, an id given twice costs its stone one energy, not two. Unknown ids are passed
    // over, and a stone at 0 stays there.
    const burnt = new Set(ids.map(String));
    state.stones = state.stones.map((stone) => {
      const { energy = fullEnergy } = stone;
      return burnt.has(stone.id) && energy > 0 ? { ...stone, energy: energy - 1 } : stone;
    });
    return mockForgeState();
  },
  totemDismantle: (id) => {
    const stone = stoneOf(id);
    state.dust += dismantleValue(rollFromRecord(stone));
    state.stones = state.stones.filter((held) => held !== stone);
    return mockForgeState();
  },
  totemBump: (id, slot) => {
    const stone = stoneOf(id);
    const roll = rollFromRecord(stone);
    // Room and price both come from the stone as it is before the bump.
    if (bumpRoom(roll, slot) <= 0) throw new Error('that part is already as good as it gets');
    pay(bumpCost(roll, slot), 'not enough dust for that');
    // Bumps are counted for each slot, starting from 0 where the slot has none yet, and the other
    // slots keep theirs.
    return change(stone, { bumps: { ...stone.bumps, [slot]: (stone.bumps?.[slot] ?? 0) + 1 } });
  },

  friendsPoll: friendsState,
  friendCodeGet: () => 'MOCKED',
  friendAdd: refuse('no village has that code'),
  // This and the three answers like it below succeed without changing anything, so the next poll
  // shows the same friends and requests.
  friendAccept: () => undefined,
  friendRemove: () => undefined,
  challengeCancel: () => undefined,
  challengeDecline: () => undefined,
  challengeSend: refuse('you are not friends with that village'),
  challengeAccept: refuse('that challenge is no longer open'),
};

/** Procedures that this version of the game does not call any more. */
export const olderProcedures: Readonly<Record<string, (args: Readonly<Record<string, unknown>>) => unknown>> =
  {
    pve_finish: ({ p_run, p_report }) => {
      const run = runOf(p_run);
      // A run that is already finished keeps its first result, and the reply repeats it. Finishing
      // it again would put a second row on the board.
      if (run.finished_at === null) finishRun(run, p_report as Parameters<typeof finishRun>[1]);
      return { run: { ...run }, best_wave: state.bestWave };
    },
    flags_get: () => ({}),
    village_poll: friendsState,
    totem_dismantle: refuse('taking a totem apart goes through the forge now'),
  };

// Every call to the game server, one row each: how it travels, its name there, its arguments by name, what it takes and
// what it answers. The page's functions (server.ts), the mock server and the local game server are all made from it.
import type { TotemSlot } from '../../td/content/totems.ts';
import type * as t from '../types.ts';

/**
 * The widest function type that still takes part in checking. Parameters are compared in reverse,
 * so a function with any parameter list fits `never[]`, while `unknown[]` would turn away a shape
 * such as `(level: number, track: string) => …`. It serves as a bound and is not meant to be
 * called.
 */
type Call = (...values: never[]) => unknown;

/**
 * At run time a row is plain data; the function type lives in `Shape` alone. Nothing ties `args`
 * to the parameters of `Shape`, so their order and number must be kept in step by hand: with
 * 'p_level' and 'p_track' swapped, `passClaim` would still compile and send the level as the
 * track.
 */
export interface Operation<Shape extends Call = Call> {
  /** A procedure of the hosted backend, or a request to the HTTP API. */
  via: 'procedure' | 'get' | 'post';
  /** Calls of the HTTP API that share an address carry what tells them apart: "tournament?action=join". */
  name: string;
  /** Names of the arguments, in order. A `post` without any takes its whole body as the one argument. */
  args: readonly string[];
  /** Changes nothing when it is asked twice, as when the network has failed. */
  retried: boolean;
  /** Costs or pays something, and is not carried out after the page has given it up: see `epoch.ts`. */
  isOrder: boolean;
  /** Never there: carries the types of the arguments and the answer. */
  shape?: Shape;
}

/**
 * Works in two steps: the first call fixes how a group of operations travels and its two flags,
 * and the function it gives back takes a name, the argument names and the shape of a single row. A
 * flag that is left out is false. `shape` is never filled in, so it exists for the type checker
 * and cannot be read at run time.
 */
const row =
  (via: Operation['via'], { retried = false, isOrder = false } = {}) =>
  <Shape extends Call>(name: string, ...args: string[]): Operation<Shape> => ({
    via,
    name,
    args,
    retried,
    isOrder,
  });

/**
 * Both flags stay false, which suits a procedure that changes something and is neither safe to
 * repeat nor an order bound to the epoch.
 */
const ask = row('procedure');
/**
 * What counts is that a second call does no harm, not that nothing is written: `epochClose`
 * belongs here too, since closing the same epoch again changes nothing further.
 */
const read = row('procedure', { retried: true });
/**
 * No helper sets both flags. An order whose answer was lost may have been carried out, so it is
 * not marked as one that may simply be asked again.
 */
const order = row('procedure', { isOrder: true });
/**
 * `retried` stays false here as well: being a GET does not mark a row as repeatable, that takes
 * the flag.
 */
const get = row('get');
/**
 * With argument names the body is a record built from them; without any, as in `runFinish`, the
 * single argument is the body itself.
 */
const post = row('post');
const postOrder = row('post', { isOrder: true });

type Stones = t.StonesReply;

/**
 * A key is the page's name for a call, `name` the server's, and they may differ:
 * `boardWithPlayersGet` asks for 'season_board_get'. Within one `via` a name must stay unique,
 * because the search by name stops at the first match; 'wallet-login' may stand twice since one
 * row is a GET and the other a POST. The object has no type annotation, as a general record type
 * would lose the keys and the shapes that the types below are made from. A new row whose answer is
 * not `unknown` also needs its mark in `recognised.ts`, or that file no longer compiles.
 */
export const operations = {
  // The player
  playerEnsure: ask<(name: string) => t.PlayerRecord>('player_ensure', 'p_display_name'),
  meGet: read<() => t.PlayerSummary>('me_get'),
  standingGet: ask<() => t.Standing>('standing_get'),
  tutorialFinish: ask<(skipped: boolean) => unknown>('tutorial_finish', 'p_skipped'),
  epochClose: read<(epoch: string) => unknown>('epoch_close', 'p_epoch'),

  // Runs
  roster: post<(ids: readonly string[], hero: string | undefined, ground: string) => t.RosterReply>(
    'roster',
    'ids',
    'hero',
    'ground',
  ),
  pveStart: ask<(kind: t.RunKind, setUp: t.BroughtAlong, layout?: string) => t.RunRecord>(
    'pve_start',
    'p_kind',
    'p_setup',
    'p_layout',
  ),
  runFinish: post<(report: t.RunReport) => t.RunSettlement>('run-finish'),

  // Boards
  leaderboardGet: read<(limit: number, kind: 'road' | 'coliseum') => t.Board<t.RunBoardRow>>(
    'leaderboard_get',
    'p_limit',
    'p_kind',
  ),
  pvpLeaderboardGet: read<(limit: number, ground?: string) => t.Board<t.DuelBoardRow>>(
    'pvp_leaderboard_get',
    'p_limit',
    'p_ground',
  ),
  deedsLeaderboardGet: read<(limit: number) => t.Board<t.DeedBoardRow>>('deeds_leaderboard_get', 'p_limit'),
  boardWithPlayersGet: ask<(board: string, season: number, limit: number) => t.Board<t.SeasonBoardRow>>(
    'season_board_get',
    'p_board',
    'p_season',
    'p_limit',
  ),
  seasonGet: ask<() => t.Season>('season_get'),
  eventBoardGet: ask<(limit: number) => t.Board<t.RunBoardRow>>('event_board_get', 'p_limit'),

  // The story, the season pass, gifts and missions
  journeyGet: ask<() => string[]>('journey_get'),
  journeyImport: ask<(stops: readonly string[]) => string[]>('journey_import', 'p_stops'),
  journeyHold: ask<(stop: string, run: string | null) => string[]>('journey_hold', 'p_stop', 'p_run'),
  passGet: read<() => t.PassRecord | null>('pass_get'),
  passClaim: order<(level: number, track: 'free' | 'premium') => t.PassClaim>(
    'pass_claim',
    'p_level',
    'p_track',
  ),
  welcomeGet: ask<() => t.Welcome>('welcome_get'),
  welcomeClaim: order<() => t.WelcomeClaim>('welcome_claim'),
  missionsGet: ask<(day: string, week: string) => t.MissionProgress>('missions_get', 'p_day', 'p_week'),
  missionClaim: postOrder<(mission: string) => t.MissionPay>('mission-claim', 'mission'),

  // What the village owns
  inventoryGet: read<() => t.Inventory>('inventory_get'),
  itemsGet: ask<() => t.ItemCounts>('items_get'),
  itemBuy: order<(item: string, count: number) => t.ItemCounts>('item_buy', 'p_item', 'p_count'),
  shopGet: read<() => t.Shop>('shop_get'),
  shopClaim: order<(offer: string) => t.ShopClaim>('shop_claim', 'p_item'),

  // The forge
  totemsGet: read<() => Stones>('totems_get'),
  totemMint: order<() => Stones>('totem_mint'),
  totemReroll: order<(stone: string, slot: TotemSlot) => Stones>('totem_reroll', 'p_id', 'p_slot'),
  totemCharge: order<(stone: string, count: number) => Stones>('totem_charge', 'p_id', 'p_count'),
  totemBurn: ask<(stones: readonly string[]) => Stones>('totem_burn', 'p_ids'),
  totemDismantle: postOrder<(stone: string) => Stones>('totem-dismantle', 'stoneId'),
  totemBump: postOrder<(stone: string, slot: TotemSlot) => Stones>('totem-bump', 'stoneId', 'slot'),
  stoneExport: ask<(stone: string) => t.MintTicket>('stone_export', 'p_id'),
  stoneExportDone: ask<(stone: string, token: string) => Stones>('stone_export_done', 'p_id', 'p_token'),
  stoneExportCancel: ask<(stone: string) => Stones>('stone_export_cancel', 'p_id'),
  stoneImport: ask<(token: string) => Stones>('stone_import', 'p_token'),
  gemsStateGet: ask<() => t.GemState>('gems_get'),
  gemMintOrder: ask<() => t.GemMintOrder>('gem_mint_order'),
  gemSet: ask<(token: string, stone: string, socket: number) => { gems: readonly t.Gem[] }>(
    'gem_set',
    'p_token',
    'p_totem',
    'p_slot',
  ),
  gemTakeOut: ask<(token: string) => { gems: readonly t.Gem[] }>('gem_take_out', 'p_token'),

  // Talents and deeds
  talentsGet: read<() => t.Talents>('talents_get'),
  talentSpend: order<(talent: string) => t.Talents>('talent_spend', 'p_id'),
  talentsReset: order<(branch: string) => t.Talents>('talents_reset', 'p_class'),
  talentsAwardMatch: ask<(match: string, xp: number) => t.Talents>('talents_award_match', 'p_match', 'p_xp'),
  achievementsGet: read<() => t.Achievements>('achievements_get'),
  titleWear: ask<(deed: string | null) => t.Achievements>('title_wear', 'p_id'),

  // Duels
  matchQueue: ask<(hero: t.HeroRecord, ground: string) => t.MatchRecord | null>(
    'match_queue',
    'p_hero',
    'p_ground',
  ),
  matchCancel: ask<() => unknown>('match_cancel'),
  matchGet: read<(match: string) => t.MatchRecord>('match_get', 'p_match'),
  matchReport: ask<(match: string, report: t.MatchReport) => t.MatchRecord>(
    'match_report',
    'p_match',
    'p_report',
  ),
  matchFinish: post<(log: t.MatchLog) => t.MatchFinish>('match-finish'),
  replaySave: post<(replay: t.ReplayUpload) => unknown>('replay-save'),
  replaysOf: ask<(player?: string) => t.ReplayList>('replays_of', 'p_player'),

  // Friends and mail
  friendsPoll: read<() => t.FriendsState>('friends_poll'),
  friendCodeGet: read<() => string>('friend_code_get'),
  friendAdd: ask<(code: string) => { status: string; display_name: string }>('friend_add', 'p_code'),
  friendAccept: ask<(player: string) => unknown>('friend_accept', 'p_id'),
  friendRemove: ask<(player: string) => unknown>('friend_remove', 'p_id'),
  challengeSend: ask<(friend: string, hero: t.HeroRecord) => unknown>('challenge_send', 'p_id', 'p_hero'),
  challengeAccept: ask<(challenge: string, hero: t.HeroRecord) => t.MatchRecord>(
    'challenge_accept',
    'p_id',
    'p_hero',
  ),
  challengeCancel: ask<() => unknown>('challenge_cancel'),
  challengeDecline: ask<(challenge: string) => unknown>('challenge_decline', 'p_id'),
  newsGet: ask<() => t.News>('news_get'),
  feedbackGet: ask<() => t.FeedbackNote[]>('feedback_get'),
  // Both take an id of the writer's choice: what is sent again under the same one arrives once.
  feedbackSend: ask<(text: string, id?: string) => t.FeedbackNote>('feedback_send', 'p_body', 'p_id'),
  mailThreads: ask<() => t.MailThread[]>('mail_threads'),
  mailPage: ask<(player: string, before?: string) => t.MailPage>('mail_page', 'p_with', 'p_before'),
  mailSend: ask<(player: string, text: string, id?: string) => t.MailMessage>(
    'mail_send',
    'p_to',
    'p_body',
    'p_id',
  ),
  mailSilence: ask<(player: string, on: boolean) => unknown>('mail_silence', 'p_id', 'p_on'),

  // Tournaments
  listTournaments: get<() => t.TournamentList>('tournament?action=list'),
  myTournamentActions: get<() => t.TournamentActions>('tournament?action=mine'),
  getTournament: get<(id: string, code?: string) => t.TournamentReply>('tournament?action=get', 'id', 'code'),
  findTournament: get<(code: string) => { id?: string | null }>('tournament?action=find', 'code'),
  createTournament:
    postOrder<(draft: t.TournamentDraft) => { id: string; code?: string }>('tournament?action=create'),
  uploadTournamentLogo: post<(id: string, base64: string) => unknown>('tournament?action=logo', 'id', 'data'),
  joinTournament: post<
    (id: string, hero: t.TournamentHero, code?: string, preview?: true) => { breaks?: t.RuleBreak[] }
  >('tournament?action=join', 'id', 'hero', 'code', 'preview'),
  leaveTournament: post<(id: string) => unknown>('tournament?action=leave', 'id'),
  checkInTournament: post<(id: string) => unknown>('tournament?action=checkin', 'id'),
  cancelTournament: post<(id: string) => unknown>('tournament?action=cancel', 'id'),
  checkInSeries: post<(id: string, key: string) => unknown>('tournament?action=series-checkin', 'id', 'key'),
  startSeriesGame: post<(id: string, key: string) => { match: t.MatchRecord }>(
    'tournament?action=game',
    'id',
    'key',
  ),
  sendDraftMove: post<(id: string, key: string, move: 'ban' | 'pick', affliction: string) => unknown>(
    'tournament?action=draft',
    'id',
    'key',
    'move',
    'affliction',
  ),
  openDispute: post<
    (id: string, key: string, reason: t.DisputeReason, note: string, link: string, game?: number) => unknown
  >('tournament?action=dispute', 'id', 'key', 'reason', 'note', 'link', 'game'),
  escalateDispute: post<(dispute: string) => unknown>('tournament?action=escalate', 'dispute'),
  ruleDispute: post<(dispute: string, ruling: t.DisputeRuling, side?: 0 | 1) => unknown>(
    'tournament?action=rule',
    'dispute',
    'ruling',
    'side',
  ),
  reportTournament: post<(id: string, reason: string) => unknown>('tournament?action=report', 'id', 'reason'),

  // Tokens
  dustOrder: ask<(pack: number) => t.DustOrder>('dust_order', 'p_pack'),
  dustOrderStatus: ask<(order: string) => { paid: boolean; added?: number }>('dust_order_status', 'p_order'),
  dustSettle: ask<() => { added: number }>('dust_settle'),
  seasonClaimSign: ask<(season: number) => t.SeasonClaim>('season_claim_sign', 'p_season'),
  seasonClaimStatus: ask<(season: number) => { claimed: boolean }>('season_claim_status', 'p_season'),
  prizesGet: ask<() => t.Prize[]>('prizes_get'),
  walletGet: ask<() => t.WalletInfo>('wallet_get'),
  withdrawalRequest: ask<(token: t.Token) => t.WalletInfo>('withdrawal_request', 'p_token'),
  withdrawalApproval: ask<(request: number) => t.WithdrawalApproval>('withdrawal_approval', 'p_id'),
  withdrawalStatus: ask<(request: number, transaction: string) => { claimed: boolean }>(
    'withdrawal_status',
    'p_id',
    'p_tx',
  ),

  // Signing in, and what a wallet holds
  loginChallenge: get<(address: string, link?: 1) => t.LoginChallenge>('wallet-login', 'address', 'link'),
  login: post<(request: t.LoginRequest) => t.LoginReply>('wallet-login'),
  lentOmbrels: get<(address: string) => { delegated?: readonly number[]; configured?: boolean }>(
    'ombrels',
    'address',
  ),
  lands: get<(address: string) => t.LandsReply>('lands', 'address'),
} as const;

/**
 * Taken from the table itself, so a new or renamed row reaches the types that are mapped over
 * these names without a second list.
 */
export type OperationName = keyof typeof operations;

/**
 * Gets the function type back out of a row: for `passClaim` that is `(level: number, track: 'free'
 * | 'premium') => t.PassClaim`. Anything that is not a row gives `never`.
 */
type ShapeOf<Row> = Row extends Operation<infer Shape> ? Shape : never;

/** What somebody who answers calls offers: the same functions, with an answer at once or later. */
export type Answers = {
  /**
   * Spreading `Parameters` keeps optional arguments optional, so `mailPage` can still be answered
   * by a function that is called without `before`.
   */
  [Name in OperationName]: (
    ...values: Parameters<ShapeOf<(typeof operations)[Name]>>
  ) => Awaitable<ReturnType<ShapeOf<(typeof operations)[Name]>>>;
};
/**
 * Whoever calls such a function has to await the result; awaiting a plain value simply gives that
 * value.
 */
type Awaitable<Answer> = Answer | Promise<Answer>;

/** What the page calls. */
export type ServerCalls = {
  /**
   * Here the answer is always a promise, so an object of this type also fits `Answers`, but not
   * the other way round: an answer given at once is no promise.
   */
  [Name in OperationName]: (
    ...values: Parameters<ShapeOf<(typeof operations)[Name]>>
  ) => Promise<ReturnType<ShapeOf<(typeof operations)[Name]>>>;
};

/**
 * `Object.keys` is typed as plain strings; the cast holds because the table is a literal that
 * nothing here adds to. The names keep the order of the rows.
 */
const names = Object.keys(operations) as OperationName[];

/** The row that answers to a name on the server. */
export function operationNamed(via: Operation['via'], name: string): OperationName | undefined {
  // Both parts have to match: 'wallet-login' is `loginChallenge` for a GET and `login` for a POST.
  // The name includes what follows the question mark, so 'tournament?action=join' finds
  // `joinTournament` while 'tournament' alone finds nothing and gives undefined.
  return names.find((key) => operations[key].via === via && operations[key].name === name);
}

/** Arguments as they travel: one record, by name. */
export function packArguments({ args }: Operation, values: readonly unknown[]): Record<string, unknown> {
  // Without names the first value travels as it is, not copied, and further values are dropped. A
  // call without arguments, such as `meGet()`, becomes an empty record.
  if (args.length === 0) return (values[0] ?? {}) as Record<string, unknown>;
  // Pairs go by position, driven by the names: an argument left out pairs with undefined, and a
  // value beyond the last name is ignored.
  const given = args.map((name, i) => [name, values[i]] as const);
  // Only undefined is left out, so `mailPage('a')` travels as { p_with: 'a' }, without 'p_before'.
  // Null, 0 and false are values and stay: `titleWear(null)` sends { p_id: null }, and side 0 in
  // `ruleDispute` would be lost if this tested for truth.
  return Object.fromEntries(given.filter(([, value]) => value !== undefined));
}

/** The other way round, for whoever answers. */
export function unpackArguments(
  { args, via }: Operation,
  record: Readonly<Record<string, unknown>>,
): unknown[] {
  // A `post` without names gets the whole record back as its one argument, while other rows
  // without names get no arguments at all, though an empty record was packed for them. With names,
  // a missing one comes back as undefined and holds its place: { id, hero, preview } for
  // `joinTournament` gives [id, hero, undefined, preview], so `preview` does not slip into the
  // place of `code`. Fields that the row does not name are dropped, and values are passed on
  // without conversion.
  return args.length === 0 && via === 'post' ? [record] : args.map((name) => record[name]);
}

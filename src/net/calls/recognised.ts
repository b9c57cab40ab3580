// By what an answer is known as the game server's. A proxy on the way, or a host that has one answer for every address,
// says something else, and that counts as no answer: nothing has arrived, and what was known before stands.
import { isRecord } from '../device/storage.ts';
import type { OperationName, ServerCalls } from './operations.ts';

/** A field that is always there. With a "?" there may be no record at all. */
type Mark<Answer> = Answer extends string
  ? 'a text'
  : Answer extends readonly unknown[]
    ? 'a list'
    : 'a record' | Extract<keyof Answer, string>;

/** Some calls have an answer that nobody reads. */
type MarkOf<Answer> = unknown extends Answer
  ? never
  : null extends Answer
    ? `${Mark<NonNullable<Answer>>}?`
    : Mark<Answer>;

type Marks = {
  [Name in OperationName]: MarkOf<Awaited<ReturnType<ServerCalls[Name]>>>;
};

// oxfmt-ignore
const marks: { readonly [Name in OperationName as Marks[Name] extends never ? never : Name]: Marks[Name] } = {
  playerEnsure: 'id', meGet: 'player', standingGet: 'a record',
  roster: 'roster', pveStart: 'seed', runFinish: 'wave',
  leaderboardGet: 'top', pvpLeaderboardGet: 'top', deedsLeaderboardGet: 'top', boardWithPlayersGet: 'top',
  eventBoardGet: 'top', seasonGet: 'season',
  journeyGet: 'a list', journeyImport: 'a list', journeyHold: 'a list',
  passGet: 'claimed?', passClaim: 'pass', welcomeGet: 'claimed', welcomeClaim: 'welcome',
  missionsGet: 'counts', missionClaim: 'paid',
  inventoryGet: 'skins', itemsGet: 'a record', itemBuy: 'a record', shopGet: 'items', shopClaim: 'items',
  totemsGet: 'stones', totemMint: 'stones', totemReroll: 'stones', totemCharge: 'stones', totemBurn: 'stones',
  totemDismantle: 'stones', totemBump: 'stones', stoneExport: 'signature', stoneExportDone: 'stones',
  stoneExportCancel: 'stones', stoneImport: 'stones',
  gemsStateGet: 'gems', gemMintOrder: 'signature', gemSet: 'gems', gemTakeOut: 'gems',
  talentsGet: 'ranks', talentSpend: 'ranks', talentsReset: 'ranks', talentsAwardMatch: 'ranks',
  achievementsGet: 'earned', titleWear: 'earned',
  matchQueue: 'id?', matchGet: 'id', matchReport: 'id', matchFinish: 'waiting', replaysOf: 'runs',
  friendsPoll: 'friends', friendCodeGet: 'a text', friendAdd: 'status', challengeAccept: 'id',
  newsGet: 'items', feedbackGet: 'a list', feedbackSend: 'id', mailThreads: 'a list', mailPage: 'messages', mailSend: 'id',
  listTournaments: 'tournaments', myTournamentActions: 'actions', getTournament: 'tournament',
  findTournament: 'a record', createTournament: 'id', joinTournament: 'a record', startSeriesGame: 'match',
  dustOrder: 'signature', dustOrderStatus: 'paid', dustSettle: 'added',
  seasonClaimSign: 'signature', seasonClaimStatus: 'claimed', prizesGet: 'a list', walletGet: 'requests',
  withdrawalRequest: 'requests', withdrawalApproval: 'signature', withdrawalStatus: 'claimed',
  loginChallenge: 'message', login: 'a record', lentOmbrels: 'a record', lands: 'lands',
};

function isFrom(mark: string, answer: unknown): boolean {
  if (mark.endsWith('?')) return answer === null || isFrom(mark.slice(0, -1), answer);
  if (mark === 'a text') return typeof answer === 'string';
  if (mark === 'a list') return Array.isArray(answer);
  return isRecord(answer) && (mark === 'a record' || answer[mark] !== undefined);
}

/** The answer; fails like a lost connection when it is somebody else's. */
export function recognised(name: OperationName, answer: unknown): unknown {
  const mark = (marks as Partial<Record<OperationName, string>>)[name];
  if (mark === undefined || isFrom(mark, answer)) return answer;
  throw new TypeError(`fetch failed: ${name} was answered by somebody else`);
}

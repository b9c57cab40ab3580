// Runs on the road: what each starts with, and what it has earned once the server has played it again.
import { randomUUID } from 'node:crypto';
import type {
  BroughtAlong,
  HeroRecord,
  RunKind,
  RunRecord,
  RunSettlement,
  WornRecord,
} from '../../../src/net/types.ts';
import { PASS_LEVEL_XP } from '../../../src/tables/season-pass.ts';
import { mostWaitingRuns } from '../../../src/tables/waiting-runs.ts';
import { creatureBody, vouchedTeam, type Creature } from '../../../src/td/content/creature.ts';
import { deeds } from '../../../src/td/content/deeds.ts';
import { weekIndex } from '../../../src/td/content/omens.ts';
import { totemsFromRecords } from '../../../src/td/content/totem-texts.ts';
import { rulesVersion } from '../../../src/td/engine.ts';
import type { Checkpoint } from '../../../src/td/replay/check.ts';
import type { RunSetup } from '../../../src/td/replay/setup.ts';
import type { SlowCall } from '../calls/answer.ts';
import { durationOf, isoTime, second } from '../clock.ts';
import { enterDeeds, enterRun } from '../players/boards.ts';
import type { BestRun, Ground, Player, RankedKind, StartedRun } from '../players/player.ts';
import { giveFightXp } from '../players/rewards.ts';
import { lineUp } from '../players/watch.ts';
import { Refusal } from '../refusal.ts';
import { freshSeed } from '../seed.ts';
import { gemsOf } from '../wealth/gems.ts';
import { credit } from '../wealth/purses.ts';
import { enterSeasonRun } from '../wealth/seasons.ts';
import { drawZekPot, zekWon } from '../wealth/zek-pot.ts';
import type { Call } from '../world.ts';
import type { CheckResult, Outcome } from './check-worker.ts';
import { rulesOf } from './checker.ts';
import { payFight, takeEnergy } from './pay.ts';
import { dropOldRuns, keepRunReplay, looksOf } from './replays.ts';

const keptSettlements = 20;
/** The time that a log tells of may be ahead of the server's clock by this much. */
const aheadMs = 2 * second;

// Starting

export function startRun(call: Call, kind: RunKind, along: BroughtAlong, layout?: string): RunRecord {
  const { me, now } = call;
  const record: RunRecord = {
    id: randomUUID(),
    player_id: me.id,
    seed: freshSeed(),
    started_at: isoTime(now),
    finished_at: null,
    wave: 0,
    ticks: 0,
    hash: null,
    kind,
    title: me.title,
    talents: { ...me.talents.ranks },
  };
  const run: StartedRun = { record, rules: rulesVersion };
  if (kind !== 'stop') {
    const ground = kind === 'coliseum' ? 'coliseum' : 'clearing';
    record.roster = lineUp(me, ground, along);
    if (kind !== 'hollow') {
      run.charged = (record.roster.stones ?? []).map(({ id }) => id);
      takeEnergy(me, run.charged);
    }
    if (kind === 'coliseum' || (kind === 'road' && layout === 'grove')) bringGems(call, run);
    run.setup = runSetup(record, record.roster, ground, kind === 'hollow' ? 'grove' : layout);
  }
  me.runs = [...me.runs, run].slice(-mostWaitingRuns);
  return record;
}

/** Those in the stones that come along, and the ZEK mobs that they draw. */
function bringGems(call: Call, run: StartedRun): void {
  const { record } = run;
  const gems = gemsOf(call).filter(({ totem }) => record.roster?.stones?.some(({ id }) => id === totem));
  run.zekPot = drawZekPot(gems.map(({ rarity }) => rarity));
  record.gems = gems.map(({ rarity, totem }) => ({ r: rarity, s: totem }));
  record.zek_drops = true;
  record.zek_mobs = run.zekPot.length;
}

/** The same fight as the page makes of the record. */
function runSetup(record: RunRecord, roster: HeroRecord, ground: Ground, layout?: string): RunSetup {
  const heroless = ground === 'coliseum';
  const team = vouchedTeam(roster, heroless);
  const { gems = [], zek_mobs: zekMobs = 0 } = record;
  const hero: Creature = { ...creatureBody(roster), level: 1 };
  return {
    seed: record.seed,
    ground,
    ...(layout === 'grove' && !heroless ? { layout } : {}),
    ...(heroless ? {} : { hero }),
    ...(team ? { roster: team } : {}),
    ...(record.title ? { title: record.title } : {}),
    ...(record.kind === 'hollow' ? { event: 'hollow' as const } : {}),
    talents: record.talents ?? {},
    week: weekIndex(Date.parse(record.started_at)),
    stones: totemsFromRecords(roster.stones ?? []),
    items: roster.items ?? [],
    ...(gems.length > 0
      ? { zekMobs, gems: gems.map(({ r }) => r), gemTotems: gems.map(({ s }) => s ?? '') }
      : {}),
  };
}

// Finishing

/** A finished run, as the page hands it in. */
export interface HandedIn {
  runId: string;
  ticks: number;
  hash: string;
  commands: readonly unknown[];
  checkpoints: readonly Pick<Checkpoint, 'tick' | 'hash'>[];
  worn: WornRecord;
  report: { wave: number };
  version: string;
}

type Played = CheckResult & { ok: true };

const settlementOf = (me: Player, runId: string): RunSettlement | undefined =>
  me.settled.find(({ run }) => run === runId)?.settlement;

function openRun(me: Player, runId: string): StartedRun {
  const run = me.runs.find(({ record }) => record.id === runId);
  if (!run) throw new Refusal('no such run', 404);
  return run;
}

const begunAt = ({ record }: StartedRun): number => Date.parse(record.started_at);

/** No fight is played faster than time passes, and no two at once, so a log that tells of more was made up. */
function checkAge({ world, me, now }: Call, run: StartedRun, ticks: number): void {
  const begun = begunAt(run);
  // One from the future was begun before the computer's clock was set back, and nobody can tell how old it is.
  if (world.takesFastRuns || begun > now) return;
  const others = me.settled.flatMap(({ begun: from = Infinity, settlement }) =>
    from <= now ? [{ from, lasted: durationOf(settlement.ticks ?? 0) }] : [],
  );
  // One that waited while another was played has begun before it and ends after it.
  const fits = [begun, ...others.map(({ from }) => from).filter((from) => from < begun)].every((since) => {
    const busy = others.reduce((sum, { from, lasted }) => sum + (from >= since ? lasted : 0), 0);
    return busy + durationOf(ticks) <= now - since + aheadMs;
  });
  // 409 tells the page to keep the run and to hand it in again.
  if (!fits) throw new Refusal('that road cannot have lasted so long yet', 409);
}

/** Asked again, the same run gets the same answer. */
export async function finishRun({ world, step }: SlowCall, told: HandedIn): Promise<RunSettlement> {
  const { runId, commands, ticks } = told;
  const order = step((call) => {
    const { me } = call;
    if (settlementOf(me, runId)) return undefined;
    const run = openRun(me, runId);
    checkAge(call, run, ticks);
    return run.setup && ({ kind: 'run', setup: run.setup, rules: rulesOf(run) } as const);
  });
  const checkpoints = told.checkpoints as Checkpoint[];
  const played = order && (await world.checker.check({ ...order, commands, ticks, checkpoints }));
  if (played && !played.ok) {
    console.warn(`[runs] ${runId} is not counted: ${played.why}`);
    throw new Refusal('that is not how the fight went', 422);
  }
  if (played && (played.diverged !== undefined || played.hash !== told.hash)) {
    console.warn(`[runs] ${runId} went another way here, from tick ${played.diverged ?? ticks} on`);
  }
  return step((call) => settlementOf(call.me, runId) ?? settleRun(call, told, played));
}

/** Pays the run and marks it settled: one transaction does both or neither. */
function settleRun(call: Call, told: HandedIn, played: Played | undefined): RunSettlement {
  const { me } = call;
  const run = openRun(me, told.runId);
  const settlement: RunSettlement = played
    ? countFight(call, run, told, played)
    : { kind: 'stop', verified: false, wave: 0, kills: 0, ticks: 0, bestBefore: null };
  me.runs = me.runs.filter((kept) => kept !== run);
  me.settled = [...me.settled, { run: told.runId, begun: begunAt(run), settlement }].slice(-keptSettlements);
  return settlement;
}

function countFight(call: Call, run: StartedRun, told: HandedIn, played: Played): RunSettlement {
  const { me, now } = call;
  const { outcome, hash } = played;
  const { held: wave, kills } = outcome;
  const kind = run.record.kind as RankedKind;
  const setup = run.setup!;
  const week = setup.week ?? -1;
  // A log can be made to go on after the fall.
  const ticks = outcome.deadAt ?? told.ticks;

  const before = me.pass.xp;
  const dust = payFight(me, outcome, now);
  const zek = zekWon(run.zekPot ?? [], outcome.zekFell);
  credit(call.world, me, 'zek', zek);
  const xp = giveFightXp(me, outcome.classXp, now);
  const earned = kind === 'road' ? earnDeeds(call, outcome, ticks, week) : [];

  const { commands, worn, version } = told;
  const recorded = { ticks: told.ticks, hash, commands, setup, worn, version, rules: rulesOf(run) };
  const replay = keepRunReplay(
    call,
    { v: 1, kind: 'run', ground: setup.ground, ...recorded, looks: looksOf(run.record.roster) },
    { wave, kills },
  );
  const bestBefore = me.best[kind]?.wave ?? null;
  const { title = null } = run.record;
  noteBest(call, kind, { wave, kills, ticks, week, replay, title, finished_at: isoTime(now) });
  dropOldRuns(call);

  const verified = hash === told.hash && told.report.wave === wave;
  const pass = { before, after: me.pass.xp, perLevel: PASS_LEVEL_XP };
  return { kind, verified, wave, kills, ticks, bestBefore, xp, pass, dust, zek: String(zek), earned };
}

/** A run that held no wave counts as played, and is no result. */
function noteBest(call: Call, kind: RankedKind, run: BestRun): void {
  const { me } = call;
  me.played[kind] = (me.played[kind] ?? 0) + 1;
  if (run.wave === 0) return;
  if (kind !== 'hollow') enterSeasonRun(call, me, kind === 'road' ? 'clearing' : kind, run);
  const best = me.best[kind];
  if (best && (run.wave < best.wave || (run.wave === best.wave && run.kills <= best.kills))) return;
  me.best[kind] = run;
  enterRun(call, me, kind, run);
}

function earnDeeds(call: Call, { held: wave, kills, feats }: Outcome, ticks: number, week: number): string[] {
  const { me } = call;
  const run = { wave, kills, ticks, week, feats };
  const earned = deeds.filter((deed) => !me.deeds.includes(deed.id) && deed.won(run)).map(({ id }) => id);
  me.deeds.push(...earned);
  if (earned.length > 0) enterDeeds(call, me);
  return earned;
}

// Runs on the road: what each starts with, and what it has earned once the server has played it again.
import { randomBytes, randomUUID } from 'node:crypto';
import { PASS_LEVEL_XP } from '../../src/tables/season-pass.ts';
import type {
  BroughtAlong,
  HeroRecord,
  RunKind,
  RunRecord,
  RunReport,
  RunSettlement,
} from '../../src/net/types.ts';
import { cleanWorn } from '../../src/net/team/worn.ts';
import { creatureBody, vouchedTeam, type Creature } from '../../src/td/content/creature.ts';
import { deeds } from '../../src/td/content/deeds.ts';
import { itemById } from '../../src/td/content/items.ts';
import { weekIndex } from '../../src/td/content/omens.ts';
import { totemsFromRecords } from '../../src/td/content/totem-texts.ts';
import { rulesVersion } from '../../src/td/engine.ts';
import type { RunSetup } from '../../src/td/replay/setup.ts';
import { isRecord } from '../../src/td/untrusted.ts';
import type { Outcome } from './check-worker.ts';
import type { Ground, Player, RankedKind, StartedRun } from './data.ts';
import { Refusal } from './refusal.ts';
import { dropOldRuns, keepReplay } from './replays.ts';
import { countForMissions, giveFightXp, giveItems } from './rewards.ts';
import type { Call, World } from './world.ts';

const passXpPerWave = 22;
/**
 * The most that one fight pays, however much it found.
 */
const mostDust = 200;
/** Runs that a player may still hand in. */
const keptRuns = 3;
/**
 * A run handed in again after twenty later ones were settled is no longer known and gets a 404.
 */
const keptSettlements = 20;

/** 56 random bits as decimal text. */
export const freshSeed = (): string => BigInt(`0x${randomBytes(7).toString('hex')}`).toString();

// Starting

/** The vouched team of a ground with the stones and items that come along; each has to be the player's own. */
export function lineUp(me: Player, ground: Ground, { totems, bring }: BroughtAlong): HeroRecord {
  const hero = me.watch[ground];
  if (!hero) throw new Refusal('the server could not vouch for these creatures');
  // A stone without a noted energy counts as having 10; one at 0 stays behind. The stones come in
  // the order in which the player holds them, not in that of `totems`, and those after the fourth
  // are left out.
  const stones = me.stones.filter(({ id, energy = 10 }) => totems.includes(id) && energy > 0).slice(0, 4);
  // The set handles each item once, however often it was named. Named three times with two in the
  // bag, it comes along as `n: 2`; with none in the bag it is left out.
  const items = [...new Set(bring)].flatMap((item) => {
    const n = Math.min(bring.filter((id) => id === item).length, me.items[item] ?? 0);
    return n > 0 ? [{ item, n }] : [];
  });
  return { ...hero, stones, items };
}

export function startRun(me: Player, kind: RunKind, along: BroughtAlong, layout?: string): RunRecord {
  const record: RunRecord = {
    id: randomUUID(),
    player_id: me.id,
    seed: freshSeed(),
    started_at: new Date().toISOString(),
    finished_at: null,
    wave: 0,
    ticks: 0,
    hash: null,
    kind,
    title: me.title,
    talents: { ...me.talents.ranks },
  };
  // Holds the same object that is answered, so the roster added below shows in both. A `stop` run
  // gets neither roster nor setup, and `countRun` tells it by the missing setup.
  const run: StartedRun = { record };
  if (kind !== 'stop') {
    const ground = kind === 'coliseum' ? 'coliseum' : 'clearing';
    record.roster = lineUp(me, ground, along);
    // A hollow run is in the grove whatever layout was asked for.
    run.setup = runSetup(record, record.roster, ground, kind === 'hollow' ? 'grove' : layout);
  }
  // The newest stands last, so a fourth start pushes out the oldest, which can then no longer be
  // handed in.
  me.runs = [...me.runs, run].slice(-keptRuns);
  return record;
}

/** The same fight as the page makes of the record. */
function runSetup(record: RunRecord, roster: HeroRecord, ground: Ground, layout?: string): RunSetup {
  const heroless = ground === 'coliseum';
  const team = vouchedTeam(roster, heroless);
  // The level comes after the spread, so it replaces whatever level the body brings.
  const hero: Creature = { ...creatureBody(roster), level: 1 };
  // Everything here comes from the record, so the fight can be set up again from it alone. The
  // week is that of the start: a run handed in after the week has turned keeps the one in which it
  // began.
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
  };
}

// Finishing

const underWay = new Map<string, Promise<RunSettlement>>();

/** Asked again, the same run gets the same answer. */
export function finishRun(call: Call, report: RunReport): Promise<RunSettlement> {
  const { me, world } = call;
  // Has to come before the search in `me.runs`, because a settled run has left that list and would
  // be refused as unknown.
  const settled = me.settled.find(({ run }) => run === report.runId);
  if (settled) return Promise.resolve(settled.settlement);
  const run = me.runs.find(({ record }) => record.id === report.runId);
  if (!run) throw new Refusal('no such run', 404);
  // While the check is still going on, a second call waits for the same promise. Without this the
  // fight would be counted and paid twice.
  const counting = underWay.get(run.record.id);
  if (counting) return counting;
  // Clears the entry after a failure too. A refused run is still in `me.runs`, so it can be handed
  // in again and is then checked anew.
  const mine = countRun(world, me, run, report).finally(() => underWay.delete(run.record.id));
  underWay.set(run.record.id, mine);
  return mine;
}

async function countRun(
  world: World,
  me: Player,
  run: StartedRun,
  report: RunReport,
): Promise<RunSettlement> {
  const { record, setup } = run;
  const settlement = setup
    ? await countFight(world, me, run, setup, report)
    : { kind: 'stop' as const, verified: false, wave: 0, kills: 0, ticks: 0, bestBefore: null };
  // Reached only when the fight was counted; a refusal leaves the run in its place. From here on
  // the settlement answers for it.
  me.runs = me.runs.filter((kept) => kept.record.id !== record.id);
  me.settled = [...me.settled, { run: record.id, settlement }].slice(-keptSettlements);
  return settlement;
}

async function countFight(
  world: World,
  me: Player,
  { record }: StartedRun,
  setup: RunSetup,
  report: RunReport,
): Promise<RunSettlement> {
  const { commands, ticks, hash } = report;
  const checkpoints = Array.isArray(report.checkpoints) ? report.checkpoints : [];
  // The setup is the one stored at the start. The report adds only what the player did and for how
  // long, and the outcome comes from the checker.
  const checked = await world.checker.check({ kind: 'run', setup, commands, ticks, checkpoints });
  // Nothing has been paid or noted yet, so a refusal leaves the player as before.
  if (!checked.ok) {
    console.warn(`[runs] ${record.id} is not counted: ${checked.why}`);
    throw new Refusal('that is not how the fight went', 422);
  }
  const { outcome, levels } = checked;
  // This is only logged: the run still counts, with the outcome reached here. A different hash
  // makes the settlement say `verified: false`.
  if (checked.diverged !== undefined || checked.hash !== hash) {
    console.warn(`[runs] ${record.id} went another way here, from tick ${checked.diverged ?? ticks} on`);
  }

  // A `stop` run has no setup and never gets this far, so the kind is one with a board.
  const kind = record.kind as RankedKind;
  const { held: wave, kills } = outcome;
  // Read before `payFight` raises it, since the settlement tells both values.
  const before = me.pass.xp;
  const dust = payFight(me, outcome, levels);
  const xp = giveFightXp(me, outcome.classXp);
  const earned = kind === 'road' ? newDeeds(me, outcome, ticks, setup.week ?? -1) : [];

  const worn = cleanWorn(report.worn) ?? {};
  const { version } = report;
  const { ground } = setup;
  const recorded = { commands, setup, worn, version, rules: rulesVersion };
  const replay = { v: 1, kind: 'run', ground, ticks, hash: checked.hash, ...recorded };
  // Has to come before `noteBest`, which stores the path with the record.
  const path = keepReplay(world, me, replay, { wave, kills });
  // Taken before `noteBest` can replace it; null when this is the first run of its kind.
  const bestBefore = me.best[kind]?.wave ?? null;
  noteBest(me, kind, { wave, kills, ticks, week: setup.week ?? -1, replay: path });
  // Comes after `noteBest`, so that a run which has just lost its record is no longer held for it.
  dropOldRuns(world, me);
  return {
    kind,
    verified: checked.hash === hash && isRecord(report.report) && report.report.wave === wave,
    wave,
    kills,
    ticks,
    bestBefore,
    xp,
    pass: { before, after: me.pass.xp, perLevel: PASS_LEVEL_XP },
    dust,
    earned,
  };
}

type Result = Omit<NonNullable<Player['best'][RankedKind]>, 'finished_at'>;

function noteBest(me: Player, kind: RankedKind, result: Result): void {
  me.played[kind] = (me.played[kind] ?? 0) + 1;
  const best = me.best[kind];
  // Waves decide first, and kills only between equal waves. After 5 waves and 40 kills, 5 and 41
  // is better, while 4 and 900 is not. A complete tie keeps the earlier run.
  const better = !best || result.wave > best.wave || (result.wave === best.wave && result.kills > best.kills);
  if (better) me.best[kind] = { ...result, finished_at: new Date().toISOString() };
}

/** What every fight pays and costs, on the road or against another village. Answers the dust. */
export function payFight(me: Player, outcome: Outcome, levels = 0): number {
  // A whole number from 0 to 200: 37.9 pays 37, -3 pays 0 and 950 pays 200.
  const dust = Math.min(mostDust, Math.max(0, Math.floor(outcome.dust)));
  me.dust += dust;
  // Ten waves held give 220, with no upper limit here.
  me.pass.xp += passXpPerWave * outcome.held;
  giveItems(me, itemsAfter(outcome));
  countForMissions(me, missionCounts(outcome, levels, dust));
  return dust;
}

/** Found ones less the used ones. */
function itemsAfter({ itemsFound, itemsUsed }: Outcome): Record<string, number> {
  const change = { ...itemsFound };
  // The change may be below zero. One found and three used make -2, and an item that was used
  // without being found starts from 0.
  for (const [item, n] of Object.entries(itemsUsed)) change[item] = (change[item] ?? 0) - n;
  return change;
}

/**
 * Adds up one fight under the names that `countForMissions` receives. `dust` is what was paid
 * after the limit, not what the outcome says.
 */
function missionCounts(outcome: Outcome, levels: number, dust: number): Record<string, number> {
  const { feats, itemsUsed, kills, held } = outcome;
  const used = Object.entries(itemsUsed);
  // Adds the amounts, not the kinds. Two of one item and one of another make 3 for `items`; if
  // only the first is aimed at the ground, `throws` is 2.
  const sum = (entries: typeof used): number => entries.reduce((all, [, n]) => all + n, 0);
  return {
    fights: 1,
    kills,
    waves: held,
    placed: feats.towersPlaced,
    totems: feats.totemsStood,
    abilities: feats.abilitiesCast,
    berries: feats.berriesEaten,
    gifts: feats.presentsTaken,
    bosses: feats.bossesFelled,
    shards: feats.shardsEarned,
    levels,
    dust,
    items: sum(used),
    throws: sum(used.filter(([item]) => itemById(item)?.target === 'ground')),
  };
}

function newDeeds(me: Player, { held: wave, kills, feats }: Outcome, ticks: number, week: number): string[] {
  const run = { wave, kills, ticks, week, feats };
  // Deeds the player already has are left out before the new ones are added, so each is earned
  // once.
  const earned = deeds.filter((deed) => !me.deeds.includes(deed.id) && deed.won(run)).map(({ id }) => id);
  me.deeds.push(...earned);
  return earned;
}

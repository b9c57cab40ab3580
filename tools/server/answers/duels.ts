// Finding another village to fight, and what comes of the fight.
import type { Answers } from '../../../src/net/calls/operations.ts';
import type { HeroRecord, MatchLog, MatchReport } from '../../../src/net/types.ts';
import { cleanWorn } from '../../../src/net/team/worn.ts';
import { rulesVersion } from '../../../src/td/engine.ts';
import type { Ground, Match, Player, SideVerdict } from '../data.ts';
import { readChoice, readCount, readOptionalText, readRecord, readText } from '../inputs.ts';
import { duelLineUp, judge, matchOf, matchSetup, openMatchOf, report, startMatch } from '../matches.ts';
import { Refusal } from '../refusal.ts';
import { keepMatchReplay } from '../replays.ts';
import { giveXp, talentsOf } from '../rewards.ts';
import { payFight } from '../runs.ts';
import type { Call } from '../world.ts';

/** Whoever waits asks again every few seconds. */
const patienceMs = 12_000;

interface Waiting {
  player: Player;
  hero: HeroRecord;
  ground: Ground;
  /** Milliseconds. */
  at: number;
}

const queues = new WeakMap<object, Map<string, Waiting>>();

function queueOf({ world }: Call): Map<string, Waiting> {
  const queue = queues.get(world) ?? new Map<string, Waiting>();
  queues.set(world, queue);
  for (const [id, { at }] of queue) if (Date.now() - at > patienceMs) queue.delete(id);
  return queue;
}

function readReport(value: unknown, { record }: Match): MatchReport {
  const { winner, tick, hash, forfeit, dead } = readRecord(value);
  const named = readOptionalText(winner) ?? null;
  if (named !== null && ![record.player_a, record.player_b].includes(named)) {
    throw new Refusal('nobody of that name was in the match');
  }
  return {
    winner: named,
    tick: readCount(tick, 0, 36_000),
    hash: readText(hash),
    forfeit: forfeit === true,
    dead: typeof dead === 'number' ? dead : null,
    pvp: 2,
  };
}

/** Plays one side's log again; a side is judged and paid once. */
async function hear(call: Call, { matchId, ticks, hash, commands }: MatchLog): Promise<SideVerdict> {
  const { match, side } = matchOf(call, readText(matchId));
  const known = match.verdicts[side];
  if (known) return known;
  const setup = matchSetup(match.record);
  const checked = await call.world.checker.check({ kind: 'side', setup, side, commands, ticks });
  const meanwhile = match.verdicts[side];
  if (meanwhile) return meanwhile;
  const verdict = checked.ok
    ? {
        ok: checked.hash === hash,
        deadAt: checked.outcome.deadAt,
        mobXp: checked.outcome.mobXp,
        ticks,
        exchange: checked.exchange,
      }
    : { ok: false, deadAt: null, mobXp: 0, ticks };
  if (checked.ok) payFight(call.me, checked.outcome);
  match.verdicts[side] = verdict;
  match.at = Date.now();
  return verdict;
}

export const duelAnswers = (call: Call) =>
  ({
    matchQueue: (sent, given) => {
      const { world, me } = call;
      const ground = readChoice(given, ['clearing', 'coliseum'] as const);
      const begun = openMatchOf(world, me.id, patienceMs);
      if (begun?.rated && begun.ground === ground) return begun;
      const queue = queueOf(call);
      const mine = { player: me, hero: duelLineUp(me, ground, sent), ground, at: Date.now() };
      const other = [...queue.values()].find((one) => one.player !== me && one.ground === ground);
      if (!other) {
        queue.set(me.id, mine);
        return null;
      }
      queue.delete(me.id);
      queue.delete(other.player.id);
      return startMatch(world, other, mine, ground, true);
    },
    matchCancel: () => {
      queueOf(call).delete(call.me.id);
    },
    matchGet: (id) => {
      const { match } = matchOf(call, readText(id));
      judge(call.world, match);
      return match.record;
    },
    matchReport: (id, told) => {
      const { match, side } = matchOf(call, readText(id));
      return report(call.world, match, side, readReport(told, match));
    },
    matchFinish: async (log) => {
      await hear(call, log);
      const { match } = matchOf(call, log.matchId);
      judge(call.world, match);
      return { waiting: match.record.status === 'open' };
    },
    replaySave: async (upload) => {
      const { matchId, ticks, hash, commands, version, worn, otherWorn } = upload;
      const { world, me } = call;
      const { match, side } = matchOf(call, readText(matchId));
      const { record, reports } = match;
      if (record.status === 'open' && !reports[side]) throw new Refusal('that match has no end yet', 409);
      const { ok } = await hear(call, upload);
      if (!ok) throw new Refusal('that is not how the match went', 422);
      const setup = matchSetup(record);
      const replay = {
        v: 1,
        kind: 'match',
        ground: setup.ground,
        ticks: readCount(ticks, 0, 36_000),
        hash: readText(hash),
        commands,
        setup,
        board: side,
        version: readText(version),
        rules: rulesVersion,
        worn: cleanWorn(worn) ?? {},
        otherWorn: cleanWorn(otherWorn) ?? {},
      };
      const opponent = (side === 0 ? record.name_b : record.name_a) ?? null;
      const decided = record.status !== 'open' && record.winner != null;
      keepMatchReplay(world, me, record.id, replay, {
        opponent,
        rated: record.rated !== false,
        ...(decided ? { won: record.winner === me.id } : {}),
      });
      return { kept: true };
    },
    /** For the monsters sent over the fence, once a match; the log tells how much when it was heard. */
    talentsAwardMatch: (id, xp) => {
      const { match, side } = matchOf(call, readText(id));
      const claimed = readCount(xp, 0, 1_000_000);
      if (match.record.status === 'open') throw new Refusal('that match has no end yet', 409);
      if (!match.awarded[side]) {
        match.awarded[side] = true;
        giveXp(call.me, 'mob', Math.min(claimed, match.verdicts[side]?.mobXp ?? mostUnheard));
      }
      return talentsOf(call.me);
    },
  }) satisfies Partial<Answers>;

/** For a side whose log nobody asked for. */
const mostUnheard = 2000;

// Tells the server how a duel ended, and hands in the log when the server wants to check it.
import type { LadderPlace } from '../../../net/ladder.ts';
import type { PlayerStore } from '../../../net/player-store.ts';
import type { MatchLog, MatchRecord } from '../../../net/types.ts';
import { pause } from '../../../net/waiting.ts';
import { matchReport, type DuelResult } from '../../battle/duel/duel-result.ts';

const checkTries = 4;
const checkEveryMs = 2500;
const lateCheckMs = 8000;

export interface MatchDesk extends Pick<PlayerStore, 'reportMatch' | 'finishMatch' | 'getMatch'> {
  awardMatchXp(match: string, xp: number): Promise<void>;
  /** Begins to send the replay. */
  sendReplay(): void;
  /** The player's place on that ground's ladder; nothing when it cannot be had. */
  place(ground: string | undefined): Promise<LadderPlace | undefined>;
}

export interface MatchSettlement {
  settled: MatchRecord;
  place: LadderPlace | undefined;
}

/** Nothing when the report got no answer. */
export async function settleMatch(
  desk: MatchDesk,
  match: MatchRecord,
  result: DuelResult,
): Promise<MatchSettlement | undefined> {
  let settled = await desk.reportMatch(match.id, matchReport(match, result));
  if (!settled) return undefined;
  desk.sendReplay();

  const { tick: ticks, hash, log: commands, mobXp } = result;
  const log = commands && { matchId: match.id, ticks, hash, commands };
  const rated = settled.rated !== false;
  if (log && settled.check) settled = (await handInLog(desk, log)) ?? settled;
  else if (log && rated) void handInLogLater(desk, log).catch(() => {});
  if (mobXp > 0 && settled.status === 'finished') await desk.awardMatchXp(match.id, mobXp);
  return { settled, place: rated ? await desk.place(match.ground) : undefined };
}

/** The match once the server has judged it; nothing while it still waits for the other side. */
async function handInLog(desk: MatchDesk, log: MatchLog): Promise<MatchRecord | undefined> {
  for (let tries = 0; tries < checkTries; tries++) {
    const { waiting } = await desk.finishMatch(log).catch(() => ({ waiting: true }));
    if (!waiting) return desk.getMatch(log.matchId);
    await pause(checkEveryMs);
  }
  return undefined;
}

/** The other side's report may make the server ask after all. */
async function handInLogLater(desk: MatchDesk, log: MatchLog): Promise<void> {
  await pause(lateCheckMs);
  const record = await desk.getMatch(log.matchId);
  if (record?.check && record.verified == null) await desk.finishMatch(log);
}

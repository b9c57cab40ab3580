// Runs that the server has not counted yet. They are kept on the device until there is an answer, so that neither a closed
// page nor a lost connection takes them away.
import { mostWaitingRuns } from '../../tables/waiting-runs.ts';
import { ServerError } from '../calls/failures.ts';
import { server } from '../calls/server.ts';
import { isRecord, keys, readRecord, writeJson } from '../device/storage.ts';
import type { RunReport, RunSettlement } from '../types.ts';

const finalStatuses: ReadonlySet<number | undefined> = new Set([400, 403, 404, 410, 422]);

/** The server will never take it, however often it is asked. */
export const isFinalRefusal = (error: unknown): boolean =>
  error instanceof ServerError && finalStatuses.has(error.status);

/** Only this page writes them, so the id tells enough; the server checks the rest. */
const isRunReport = (kept: unknown): kept is RunReport => isRecord(kept) && typeof kept.runId === 'string';

/** Earlier versions kept one run of each player, and no list. */
const runsIn = (kept: unknown): RunReport[] => [kept].flat().filter(isRunReport);

/** The oldest first. */
export const finishedRuns = (who: string): RunReport[] => runsIn(readRecord(keys.finishedRun)[who]);

/** A full device loses the oldest first. One that stores nothing has them all until the page closes. */
export function keepFinishedRun(who: string, body: RunReport): void {
  const others = finishedRuns(who).filter(({ runId }) => runId !== body.runId);
  const all = [...others, body].slice(-mostWaitingRuns);
  const write = (runs: readonly RunReport[]): boolean =>
    writeJson(keys.finishedRun, { ...readRecord(keys.finishedRun), [who]: runs });
  for (let runs = all; runs.length > 0; runs = runs.slice(1)) if (write(runs)) return;
  write(all);
}

export function dropFinishedRun(runId: string): void {
  const left = Object.entries(readRecord(keys.finishedRun)).map(
    ([who, kept]) => [who, runsIn(kept).filter((run) => run.runId !== runId)] as const,
  );
  writeJson(keys.finishedRun, Object.fromEntries(left.filter(([, runs]) => runs.length > 0)));
}

const sending = new Map<string, Promise<RunSettlement>>();

/** Whoever asks for the same run meanwhile gets the same answer. */
export function sendFinishedRun(body: RunReport): Promise<RunSettlement> {
  const { runId } = body;
  const underWay = sending.get(runId);
  if (underWay) return underWay;
  const sent = post(body).finally(() => sending.delete(runId));
  sending.set(runId, sent);
  return sent;
}

async function post(body: RunReport): Promise<RunSettlement> {
  try {
    const settlement = await server.runFinish({ ...body, night: undefined });
    dropFinishedRun(body.runId);
    return settlement;
  } catch (error) {
    if (isFinalRefusal(error)) dropFinishedRun(body.runId);
    throw error;
  }
}

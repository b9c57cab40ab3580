// Runs that the server has not counted yet, the last one of each player. They are kept on the device until there is an
// answer, so that neither a closed page nor a lost connection takes them away.
import { ServerError } from '../calls/failures.ts';
import { server } from '../calls/server.ts';
import { isRecord, keys, readRecord, writeJson } from '../device/storage.ts';
import type { RunReport, RunSettlement } from '../types.ts';

/** The server will never take it, however often it is asked. */
const refusedForGood: ReadonlySet<number | undefined> = new Set([400, 403, 404, 410, 422]);

/** Only this page writes them, so the id tells enough; the server checks the rest. */
const isRunReport = (kept: unknown): kept is RunReport => isRecord(kept) && typeof kept.runId === 'string';

export function finishedRun(who: string): RunReport | undefined {
  const kept = readRecord(keys.finishedRun)[who];
  return isRunReport(kept) ? kept : undefined;
}

export const keepFinishedRun = (who: string, body: RunReport): boolean =>
  writeJson(keys.finishedRun, { ...readRecord(keys.finishedRun), [who]: body });

export function dropFinishedRun(runId: string): void {
  const kept = Object.entries(readRecord(keys.finishedRun));
  const others = kept.filter(([, body]) => isRecord(body) && body.runId !== runId);
  writeJson(keys.finishedRun, Object.fromEntries(others));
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
    const settlement = await server.runFinish(body);
    dropFinishedRun(body.runId);
    return settlement;
  } catch (error) {
    if (error instanceof ServerError && refusedForGood.has(error.status)) dropFinishedRun(body.runId);
    throw error;
  }
}

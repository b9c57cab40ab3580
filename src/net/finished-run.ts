// The run that the server has not counted yet. It is kept on the device until there is an answer, so that neither a
// closed page nor a lost connection takes it away.
import { ServerError } from './failures.ts';
import { server } from './server.ts';
import { isRecord, keys, readJson, remove, writeJson } from './storage.ts';
import type { RunReport, RunSettlement } from './types.ts';

interface FinishedRun {
  /** Whose run it was. */
  who: string;
  body: RunReport;
}

/** The server will never take it, however often it is asked. */
const refusedForGood: ReadonlySet<number | undefined> = new Set([400, 403, 404, 410, 422]);

export function finishedRun(who: string): RunReport | undefined {
  const kept = readJson(keys.finishedRun) as FinishedRun | undefined;
  return isRecord(kept) && kept.who === who && isRecord(kept.body) ? kept.body : undefined;
}

export const keepFinishedRun = (who: string, body: RunReport): boolean =>
  writeJson(keys.finishedRun, { who, body } satisfies FinishedRun);

export const dropFinishedRun = (): void => remove(keys.finishedRun);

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
  const drop = (): void => {
    const kept = readJson(keys.finishedRun) as FinishedRun | undefined;
    if (kept?.body?.runId === body.runId) dropFinishedRun();
  };
  try {
    const settlement = await server.runFinish(body);
    drop();
    return settlement;
  } catch (error) {
    if (error instanceof ServerError && refusedForGood.has(error.status)) drop();
    throw error;
  }
}

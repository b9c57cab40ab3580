// The thread that plays fights again, started with the first one.
import { once } from 'node:events';
import { setTimeout } from 'node:timers/promises';
import { Worker } from 'node:worker_threads';
import type { CheckOrder, CheckResult } from './check-worker.ts';
import { Refusal } from '../refusal.ts';

const longestMs = 50_000;

/** The rules that a fight is played under. Those from before it was noted began under 22. */
export const rulesOf = ({ rules = 22 }: { rules?: number }): number => rules;

export interface Checker {
  check(order: CheckOrder): Promise<CheckResult>;
  close(): Promise<void>;
}

export function makeChecker(): Checker {
  let worker: Worker | undefined;
  let isClosed = false;
  let last: Promise<unknown> = Promise.resolve();

  const stop = async (): Promise<void> => {
    const old = worker;
    worker = undefined;
    await old?.terminate();
  };

  const run = async (order: CheckOrder): Promise<CheckResult> => {
    if (isClosed) throw new Refusal('the server is closing', 503);
    worker ??= new Worker(new URL('check-thread.mjs', import.meta.url), { execArgv: [] });
    const thread = worker;
    const over = new AbortController();
    const { signal } = over;
    thread.ref();
    try {
      thread.postMessage(order);
      const [answer] = (await Promise.race([
        once(thread, 'message', { signal }),
        once(thread, 'exit', { signal }).then(() => {
          throw new Refusal('the server is closing', 503);
        }),
        setTimeout(longestMs, undefined, { signal }).then(() => {
          throw new Refusal('the server could not count that fight in time', 503);
        }),
      ])) as [CheckResult];
      return answer;
    } catch (error) {
      await stop();
      throw error;
    } finally {
      over.abort();
      thread.unref();
    }
  };

  return {
    // One after another: each takes all that a thread has to give.
    check: (order) => {
      const mine = last.then(
        () => run(order),
        () => run(order),
      );
      last = mine;
      return mine;
    },
    close: () => {
      isClosed = true;
      return stop();
    },
  };
}

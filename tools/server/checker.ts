// The thread that plays fights again, started with the first one.
import { Worker } from 'node:worker_threads';
import type { CheckOrder, CheckResult } from './check-worker.ts';
import { Refusal } from './refusal.ts';

/**
 * Hands orders to a single worker thread, one at a time, and promises each result. The thread is
 * kept between orders, but an error or an order that exceeds this limit ends it, and the next
 * order starts a new one.
 */
const longestMs = 50_000;

export interface Checker {
  check(order: CheckOrder): Promise<CheckResult>;
  close(): Promise<void>;
}

export function makeChecker(): Checker {
  let worker: Worker | undefined;
  let last: Promise<unknown> = Promise.resolve();

  const stop = async (): Promise<void> => {
    const old = worker;
    worker = undefined;
    await old?.terminate();
  };

  const run = async (order: CheckOrder): Promise<CheckResult> => {
    worker ??= new Worker(new URL('check-worker.ts', import.meta.url), { execArgv: ['--import', 'tsx'] });
    const thread = worker;
    // The thread holds the process open only while an order is under way; it is released again at
    // the end.
    thread.ref();
    try {
      return await new Promise<CheckResult>((resolve, reject) => {
        const timer = setTimeout(
          () => reject(new Refusal('that fight took too long to count', 422)),
          longestMs,
        );
        // Answers carry no number, so matching them to orders relies on one order running at a
        // time.
        thread.once('message', ({ result }: { result: CheckResult }) => {
          clearTimeout(timer);
          resolve(result);
        });
        thread.once('error', (error) => {
          clearTimeout(timer);
          reject(error);
        });
        thread.postMessage({ order });
      });
    } catch (error) {
      await stop();
      throw error;
    } finally {
      thread.removeAllListeners();
      thread.unref();
    }
  };

  return {
    // One after another: each takes all that a thread has to give.
    check: (order) => {
      // Both outcomes lead to the next order, so one failure does not fail those queued behind it.
      const mine = last.then(
        () => run(order),
        () => run(order),
      );
      last = mine;
      return mine;
    },
    close: stop,
  };
}

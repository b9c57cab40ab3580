// Time, as the calls of this folder need it.
import { answerLimitMs } from './config.ts';

export const pause = (ms: number): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms));

/** The promise's own outcome, or a failure when it takes too long. */
export function within<Answer>(promise: Promise<Answer>, ms = answerLimitMs): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('the request timed out')), ms);
    promise.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

// Orders that cost or pay something. When the answer to one is lost on its way, what is true is read before anything
// else is done: nobody pays twice, and what has happened is told like any answer.
import { isNetworkError } from './calls/failures.ts';
import { perPlayer } from './per-player.ts';

export interface Order<Answer> {
  /** What is done, and to what. */
  name: string;
  ask(): Promise<Answer>;
  /** Reads what is true; answers what the server has said if the order turns out to be done. */
  lookUp(): Promise<Answer | undefined>;
}

/** By name, those whose end nobody knows yet, because nothing could be read either. */
const unknown = perPlayer(() => new Map<string, () => Promise<unknown>>());

/** Rejects as `ask` does. The same order, given again while the end of the last one is unknown, is that one. */
export async function place<Answer>({ name, ask, lookUp }: Order<Answer>): Promise<Answer> {
  const mine = unknown();
  const last = (await mine.get(name)?.()) as Answer | undefined;
  mine.delete(name);
  if (last !== undefined) return last;
  try {
    return await ask();
  } catch (error) {
    if (!isNetworkError(error)) throw error;
    mine.set(name, lookUp);
    const done = await lookUp().catch(() => Promise.reject(error));
    mine.delete(name);
    if (done === undefined) throw error;
    return done;
  }
}

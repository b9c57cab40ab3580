// Orders that cost or pay something. When the answer to one is lost on its way, what is true is read before anything
// else is done: nobody pays twice, and what has happened is told like any answer. Nor does anybody pay a price that they
// have not seen.
import { translate } from '../i18n/translate.ts';
import { endEpoch } from './calls/epoch.ts';
import { isNetworkError } from './calls/failures.ts';
import { server } from './calls/server.ts';
import { perPlayer } from './per-player.ts';

export interface Order<Shown, Read extends Shown, Answer> {
  /** What is done, and to what. */
  name: string;
  /** What the player sees of all that the order changes. */
  shown: Shown;
  ask(): Promise<Answer>;
  /** What is true of it. */
  read(): Promise<Read>;
  /** What the server has said, if the order was carried out between the two. */
  outcome(before: Shown, now: Read): Answer | undefined;
  /**
   * What its price goes by, or what is given away for good. Another device may have changed that since: it is read first,
   * and nothing is done on other terms than those that the player has seen.
   */
  terms?(seen: Shown): unknown;
  /** What the player sees has changed elsewhere, such as on another device, and is to be shown as it is. */
  refused?(): unknown;
}

/** Names of those whose end nobody knows yet, because nothing could be read either. */
const unheard = perPlayer(() => new Set<string>());

/**
 * Rejects as `ask` does. An order whose end is unknown is not given again as long as the player does not see what it has
 * done; once they do, the same press means another one.
 */
export async function place<Shown, Read extends Shown, Answer>({
  name,
  shown,
  ask,
  read,
  outcome,
  terms,
  refused,
}: Order<Shown, Read, Answer>): Promise<Answer> {
  const mine = unheard();
  /** It stays true: an order that is still on its way is not carried out any more. */
  const readForGood = async (): Promise<Read> => {
    await endEpoch(server.epochClose);
    return read();
  };
  let before = shown;
  // The screen may lack what any of them has done, and this order must not be taken for it.
  if (mine.size > 0 || terms) {
    const now = await (mine.size > 0 ? readForGood() : read());
    const last = mine.has(name) ? outcome(before, now) : undefined;
    mine.delete(name);
    if (last !== undefined) return last;
    if (JSON.stringify(terms?.(before)) !== JSON.stringify(terms?.(now))) {
      await refused?.();
      throw new Error(
        translate('That has changed since you last looked, so this press took nothing. Look again.'),
      );
    }
    before = now;
  }
  try {
    return await ask();
  } catch (error) {
    if (!isNetworkError(error)) {
      refused?.();
      throw error;
    }
    mine.add(name);
    const now = await readForGood().catch(() => Promise.reject(error));
    mine.delete(name);
    const done = outcome(before, now);
    if (done === undefined) throw error;
    return done;
  }
}

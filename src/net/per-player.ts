// For whatever the server tells of the player: it must not outlast the player it was told to.

const records = new Set<() => void>();
const listeners = new Set<() => void>();

/** Called when somebody else has signed in, or the player has logged out, and every record has begun afresh. */
export const onPlayerChange = (listener: () => void): void => void listeners.add(listener);

/** The player store's to call. */
export function playerChanged(): void {
  for (const forget of records) forget();
  for (const listener of listeners) listener();
}

/**
 * A record that begins afresh for every player. Take it before asking the server, and a late answer for the player
 * before goes into a record that nobody reads any more:
 *
 *     const mail = perPlayer(() => ({ letters: [] }));
 *     const mine = mail();
 *     mine.letters = await server.mailGet();
 */
export function perPlayer<Kept extends object>(fresh: () => Kept): () => Kept {
  let kept = fresh();
  records.add(() => {
    kept = fresh();
  });
  return () => kept;
}

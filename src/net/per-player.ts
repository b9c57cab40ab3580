// For the stores of single areas, such as friends or mail: what they keep must not outlast the player it was told to.

const listeners = new Set<() => void>();

/** Called when somebody else has signed in, or the player has logged out; answers how to stop. */
export function onPlayerChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The player store's to call. */
export function playerChanged(): void {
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
  onPlayerChange(() => {
    kept = fresh();
  });
  return () => kept;
}

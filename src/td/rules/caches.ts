// Remembering answers between two questions. It only saves work: a match played with it switched off is the
// same match, tick for tick.

let remembering = true;

/** The one switch for everything the rules remember. */
export function setRemembering(on: boolean): void {
  remembering = on;
}

/**
 * Keeps the last answer for each owner for as long as everything it was worked out from stays the same.
 * `from` names all of it that can change; records count by identity. The caller may use the list again.
 */
export function lastAnswerPer<Owner extends object, Answer>(): (
  owner: Owner,
  from: readonly unknown[],
  workOut: () => Answer,
) => Answer {
  const kept = new WeakMap<Owner, { from: readonly unknown[]; answer: Answer }>();
  return (owner, from, workOut) => {
    const last = kept.get(owner);
    if (last && remembering && isSame(last.from, from)) return last.answer;
    const known = [...from];
    const answer = workOut();
    kept.set(owner, { from: known, answer });
    return answer;
  };
}

/** Works something out once for each record that is replaced, never written into, when it changes. */
export function oncePer<Owner extends object, Answer>(
  workOut: (owner: Owner) => Answer,
): (owner: Owner) => Answer {
  const remembered = lastAnswerPer<Owner, Answer>();
  return (owner) => remembered(owner, [], () => workOut(owner));
}

function isSame(a: readonly unknown[], b: readonly unknown[]): boolean {
  if (a.length !== b.length) return false;
  for (let i = 0; i < a.length; i++) if (a[i] !== b[i]) return false;
  return true;
}

// Gives a match of older rules the fields that today's views read, from the same match under today's rules.
import { isRecord } from '../td/untrusted.ts';

/** Fills the match, each of its boards and their heroes. Nothing that is there changes. */
export function fillFromTemplate(state: object, template: object): void {
  fillMissingKeys(state, template);
  const models = boardsOf(template);
  for (const [n, board] of boardsOf(state).entries()) {
    const model = models[n] ?? models[0];
    if (!isRecord(board) || !isRecord(model)) continue;
    fillMissingKeys(board, model);
    if (isRecord(board.hero) && isRecord(model.hero)) fillMissingKeys(board.hero, model.hero);
  }
}

/** A key that is there without a value stays so: that is how older rules say that they lack something. */
export function fillMissingKeys(target: object, template: object): void {
  for (const key of Object.keys(template) as (keyof typeof template)[]) {
    if (!(key in target)) Object.assign(target, { [key]: structuredClone(template[key]) });
  }
}

function boardsOf(state: object): readonly unknown[] {
  return 'boards' in state && Array.isArray(state.boards) ? state.boards : [];
}

// The order in which the commands of a match act. It is part of the rules: every machine has to agree on it.
import { frozen } from '../content/frozen.ts';
import type { Command, CommandKind } from './commands.ts';
import type { SimState } from './records.ts';

/**
 * Of the commands of one tick and board the lower weight acts first. Kinds that came later were fitted in between.
 * A kind that answers the other board of a duel (`sendIn`, `hexIn`, ...) stands right behind the one it answers.
 */
export const commandPriorities: Readonly<Record<CommandKind, number>> = frozen({
  sell: 0,
  aura: 0.5,
  place: 1,
  upgrade: 2,
  move: 3,
  crystal: 4,
  hero: 5,
  heroDir: 6,
  aim: 6.5,
  attack: 7,
  ability: 8,
  tail: 8.5,
  surge: 8.7,
  use: 8.8,
  revive: 9,
  towerRevive: 9.2,
  cleanse: 9.3,
  gift: 10,
  send: 11,
  sendIn: 11.5,
  mobUp: 12,
  totemSell: 12.5,
  totem: 13,
  hex: 14,
  hexIn: 14.5,
  hexResult: 14.6,
  eat: 15,
  sleep: 16,
  sleepIn: 16.5,
  refund: 16.6,
  shardsIn: 16.7,
  reap: 16.8,
  reapIn: 16.9,
  wake: 17,
  totemUp: 18,
  totemCast: 18.2,
  hornIn: 18.5,
  rush: 19,
  boon: 20,
  fetch: 21,
  bank: 22,
  feast: 23,
  rockfall: 23.5,
  rubble: 23.7,
  rally: 23.8,
  make: 24,
  craft: 25,
  equip: 26,
  reforge: 27,
  scrap: 28,
  treat: 29,
});

const weights = new Map<string, number>(Object.entries(commandPriorities));

/** A kind that nobody knows comes last. */
export function commandPriority(kind: string): number {
  return weights.get(kind) ?? Infinity;
}

/** The order in which the commands of a match act: below 0 when `a` comes first. */
export function compareCommands(a: Command, b: Command): number {
  return (
    a.tick - b.tick ||
    a.board - b.board ||
    commandPriority(a.kind) - commandPriority(b.kind) ||
    numberOf(a, 'col') - numberOf(b, 'col') ||
    numberOf(a, 'row') - numberOf(b, 'row') ||
    compareTexts(itemOf(a), itemOf(b)) ||
    numberOf(a, 'x') - numberOf(b, 'x') ||
    numberOf(a, 'lane') - numberOf(b, 'lane') ||
    (a.kind === 'aim' && b.kind === 'aim' ? (a.monster ?? -1) - (b.monster ?? -1) : 0) ||
    (a.seq ?? -1) - (b.seq ?? -1)
  );
}

function numberOf(command: Command, field: 'col' | 'row' | 'x' | 'lane'): number {
  return (command as Partial<Record<typeof field, number>>)[field] ?? -1;
}

function itemOf(command: Command): string {
  const { item } = command as { item?: unknown };
  return item === undefined ? '' : String(item);
}

function compareTexts(a: string, b: string): number {
  if (a === b) return 0;
  return a < b ? -1 : 1;
}

/** Queues a command for a later tick. False when its tick has passed or there is no such board. */
export function enqueue(state: SimState, command: Command): boolean {
  if (!Number.isInteger(command.tick) || command.tick <= state.tick) return false;
  if (state.boards[command.board] === undefined) return false;
  insertInOrder(state.pending, command);
  return true;
}

/**
 * Puts a command into its place in an ordered list: behind the last one that does not come after it, so that
 * equal ones act in the order they were queued. A list in the order in which it once acted stays as it is.
 */
function insertInOrder(queue: Command[], command: Command): void {
  const at = placeInQueue(queue, command);
  if (at === queue.length) queue.push(command);
  else queue.splice(at, 0, command);
}

function placeInQueue(queue: readonly Command[], command: Command): number {
  const follows = (index: number): boolean => compareCommands(queue[index]!, command) > 0;
  let end = queue.length;
  if (end === 0 || !follows(end - 1)) return end;
  let start = 0;
  while (start < end) {
    const middle = (start + end) >> 1;
    if (follows(middle)) end = middle;
    else start = middle + 1;
  }
  return start;
}

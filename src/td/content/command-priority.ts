// The order in which the commands of one tick and board are applied: the lower weight first, on every machine.
// Kinds that came later were fitted in between. A kind that answers the other board of a duel (`sendIn`,
// `hexIn`, ...) stands right behind the one it answers.
import { frozen } from './frozen.ts';

export const commandPriorities = frozen({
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

export type CommandKind = keyof typeof commandPriorities;

const weights = new Map<string, number>(Object.entries(commandPriorities));

/** A kind that nobody knows comes last. */
export function commandPriority(kind: string): number {
  return weights.get(kind) ?? Infinity;
}

const crossBoardKinds: ReadonlySet<string> = new Set<CommandKind>(['send', 'sleep', 'hex', 'reap']);

/** Whether a player aims this command at the other board of a duel. */
export function isCrossBoard(command: { kind: string }): boolean {
  return crossBoardKinds.has(command.kind);
}

/** A whole number within bounds, or nothing: for what a peer's message or a stored log claims to be a number. */
export function clampInt(value: unknown, min: number, max: number): number | undefined {
  if (typeof value !== 'number' || !Number.isFinite(value)) return undefined;
  return Math.min(max, Math.max(min, Math.floor(value)));
}

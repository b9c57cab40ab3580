// What the two sides of a duel settle after each tick.
import { mobUpKinds } from '../../content/den.ts';
import { shapeBonusStats } from '../../content/formations.ts';
import { pvpRules } from '../../content/pvp-rules.ts';
import type { Aura, Board, OwedKind, SimState } from '../../state/records.ts';
import { addSouls } from '../village/souls.ts';
import { auraOf } from './aura.ts';
import { isNetworked, otherBoard, sendOut } from './outbound.ts';

const settlePeriod = 5;
const owedKinds = ['hex', 'bite', 'sleep', 'soul'] as const satisfies readonly OwedKind[];

// --- Owed effects ----------------------------------------------------------------------------------------

/** Moonshards for one effect; a soul is paid as a soul. */
export function owedRate(kind: OwedKind): number {
  if (kind === 'soul') return 0;
  return kind === 'sleep' ? pvpRules.sleepPer : pvpRules[kind];
}

export function settleOwed(state: SimState, board: Board): void {
  if (state.tick % settlePeriod !== 0) return;
  for (const why of owedKinds) {
    const owed = board.owed[why];
    if (owed.n <= 0) continue;
    const { n, what } = owed;
    owed.n = 0;
    const other = otherBoard(state, board);
    if (isNetworked(state)) sendOut(state, board, 'shardsIn', { why, n, what });
    else if (other) receiveOwed(state, other, why, n, what);
  }
}

/** The board is paid for `n` effects that it had on the other side. */
export function receiveOwed(state: SimState, board: Board, why: OwedKind, n: number, what: number): void {
  const where = 1 - board.id;
  if (why === 'soul') {
    const added = addSouls(board, n);
    if (added > 0) state.events.push({ kind: 'soulsWon', board: board.id, where, n: added, what });
    return;
  }
  const amount = owedRate(why) * n;
  if (amount <= 0) return;
  board.moonshards += amount;
  state.events.push({ kind: 'shardsWon', board: board.id, where, why, amount, what });
}

// --- The aura --------------------------------------------------------------------------------------------

/** Tells the other side whenever the aura that its monsters walk under has changed. */
export function sendAura(state: SimState, board: Board): void {
  if (board.deadAt !== null) return;
  const aura = auraOf(board);
  if (isSameAura(aura, board.auraSent)) return;
  board.auraSent = aura;
  sendOut(state, board, 'aura', copyAura(aura));
}

export function copyAura({ ferocity, shroud, armor, den, shapes }: Aura): Aura {
  return { ferocity, shroud, armor, den: { ...den }, shapes: { ...shapes } };
}

function isSameAura(a: Aura, b: Aura): boolean {
  return (
    a.ferocity === b.ferocity &&
    a.shroud === b.shroud &&
    a.armor === b.armor &&
    mobUpKinds.every((kind) => a.den[kind] === b.den[kind]) &&
    shapeBonusStats.every((stat) => a.shapes[stat] === b.shapes[stat])
  );
}

// What the other side of a duel adds to the monsters of a board.
import { mobUpPct, type MobUpLevels } from '../../content/den.ts';
import { theirShapeBonus } from '../../content/formations.ts';
import { raidKinds } from '../../content/monsters.ts';
import { raidBonus } from '../../content/talents.ts';
import { noAura, type Aura, type Board, type RaidPowers, type SimState } from '../../state/records.ts';
import { formationsOf } from '../watch/layout-bonus.ts';
import { totemBonus } from '../watch/totem-bonus.ts';
import { otherBoard } from './outbound.ts';

/** What a board's totems, den and formations add to the monsters that the other side meets. */
export function auraOf(board: Board): Aura {
  return {
    ferocity: totemBonus(board, 'ferocity'),
    shroud: totemBonus(board, 'shroud'),
    armor: totemBonus(board, 'armor'),
    den: { ...board.mobUp },
    shapes: theirShapeBonus(formationsOf(board)),
  };
}

/** What lies on the monsters of this board. Across the network the own board goes by what it was told last. */
export function opponentAura(state: SimState, board: Board): Aura {
  if (state.only === board.id) return board.aura;
  const other = otherBoard(state, board);
  return other ? auraOf(other) : noAura();
}

/** What the talents of the side that sends a monster give it; nothing outside a duel. */
export function raidPowers(state: SimState, board: Board, slug: string): RaidPowers | undefined {
  const sender = otherBoard(state, board);
  return sender && powersOfSent(sender, slug);
}

export function powersOfSent(sender: Board, slug: string): RaidPowers | undefined {
  const powers: RaidPowers = {};
  for (const kind of raidKinds) {
    const bonus = raidBonus(sender.talents, kind, slug);
    if (bonus > 0) powers[kind] = bonus;
  }
  return Object.keys(powers).length > 0 ? powers : undefined;
}

/** A monster's health with everything the other side adds to it; `extra` and `more` are in percent. */
export function sentHp(
  base: number,
  extra: number,
  powers: RaidPowers | undefined,
  up: MobUpLevels | undefined,
  more: number,
): number {
  const upgrade = up === undefined ? 0 : mobUpPct('hp', up.hp);
  return Math.floor((base * (100 + extra + (powers?.hardy ?? 0) + upgrade + more)) / 100);
}

// The device's copies of what the server last told, for screens without a connection. One of the wrong shape reads as
// absent.
import { totemSlots } from '../../td/content/totems.ts';
import type { Inventory, PassRecord, StonesReply } from '../types.ts';
import { isListOf, isRecord, isText, keys, readJson, remove, type Fields } from './storage.ts';

function mirror<Kept>(key: string, fits: (kept: Fields) => boolean): Kept | undefined {
  const kept = readJson(key);
  return isRecord(kept) && fits(kept) ? (kept as Kept) : undefined;
}

const isReroll = (reroll: unknown): boolean =>
  isRecord(reroll) && isText(reroll.seed) && totemSlots.some((slot) => slot === reroll.slot);

const isStone = (stone: unknown): boolean =>
  isRecord(stone) &&
  isText(stone.id) &&
  isText(stone.seed) &&
  isListOf(stone.rerolls, isReroll) &&
  Number.isFinite(stone.energy ?? 0);

export const passMirror = (): PassRecord | undefined =>
  mirror(
    keys.passMirror,
    ({ season, xp, claimed }) => isText(season) && Number.isFinite(xp) && isListOf(claimed, isText),
  );

export const inventoryMirror = (): Inventory | undefined =>
  mirror(keys.inventoryMirror, ({ skins, emotes }) => isListOf(skins, isText) && isListOf(emotes, isText));

export const stonesMirror = (): StonesReply | undefined =>
  mirror(
    keys.stonesMirror,
    ({ dust, cap, maxEnergy, stones, onchain }) =>
      [dust, cap, maxEnergy].every(Number.isFinite) &&
      isListOf(stones, isStone) &&
      isListOf(onchain ?? [], isStone),
  );

/** They tell of one player's village, and must not stand in for the next one's. */
export function dropMirrors(): void {
  for (const key of [keys.passMirror, keys.inventoryMirror, keys.stonesMirror]) remove(key);
}

// The stones as the forge lists them, and what can be done with one at what price.
import type { StoneToken } from '../../net/chain/reads.ts';
import { stoneEnergy } from '../../net/team/stones.ts';
import type { ChainStone } from '../../net/types.ts';
import { forge } from '../../tables/forge.ts';
import { describeTotem } from '../../td/content/totem-texts.ts';
import {
  bumpCost,
  bumpRoom,
  rerollCost,
  rollFromRecord,
  totemParts,
  totemRarities,
  totemRarity,
  totemSlots,
  type StoneRecord,
  type TotemDef,
  type TotemRarity,
  type TotemRoll,
  type TotemSlot,
} from '../../td/content/totems.ts';

/** `until` is when the signature expires, in milliseconds. */
export type Away = { state: 'exporting'; until: number } | { state: 'out'; token: string };

export interface ShelfStone {
  id: string;
  roll: TotemRoll;
  def: TotemDef;
  rarity: TotemRarity;
  energy: number;
  /** Absent while it is at home. */
  away?: Away;
}

function shelfStone(roll: TotemRoll, energy: number, away?: Away): ShelfStone {
  return { id: roll.id, roll, def: describeTotem(roll), rarity: totemRarity(roll), energy, away };
}

/** A token holds three parts, their three rarities and their three numbers. Nothing for one that the game cannot read. */
function rollOfToken({ token, parts: numbers }: StoneToken): TotemRoll | undefined {
  const parts = totemSlots.flatMap((slot, k) => {
    const [kind, rarity] = [totemParts[numbers[k] ?? -1], totemRarities[numbers[k + 3] ?? -1]];
    return kind?.slot === slot && rarity ? [{ part: kind.id, rarity, pct: numbers[k + 6] ?? 0 }] : [];
  });
  return parts.length === totemSlots.length ? { id: `token:${token}`, parts, rerolls: 0 } : undefined;
}

/** Those at home, those on their way out, then the tokens that the wallet holds. */
export function shelfStones(
  home: readonly StoneRecord[],
  onchain: readonly ChainStone[],
  held: readonly StoneToken[],
): ShelfStone[] {
  const leaving = onchain.filter(({ state, seed }) => state === 'exporting' && seed);
  return [
    ...home.map((record) => shelfStone(rollFromRecord(record), stoneEnergy(record))),
    ...leaving.map((record) =>
      shelfStone(rollFromRecord(record), stoneEnergy(record), {
        state: 'exporting',
        until: record.until ?? 0,
      }),
    ),
    ...held.flatMap((one) => {
      const record = onchain.find(({ token, seed }) => String(token) === one.token && seed);
      const roll = record ? rollFromRecord(record) : rollOfToken(one);
      return roll ? [shelfStone(roll, one.energy, { state: 'out', token: one.token })] : [];
    }),
  ];
}

// What can be done

export interface Means {
  dust: number;
  /** Stones at home, and how many there is room for. */
  held: number;
  cap: number;
  locked: boolean;
  inLesson: boolean;
}

export interface Offer {
  price: number;
  /** How often it can still be had. */
  left: number;
  affordable: boolean;
  open: boolean;
}

function offer(price: number, left: number, dust: number, allowed: boolean): Offer {
  const affordable = dust >= price;
  return { price, left, affordable, open: allowed && affordable && left > 0 };
}

export const canChange = (stone: ShelfStone | undefined, { locked, inLesson }: Means): boolean =>
  stone !== undefined && !stone.away && !locked && !inLesson;

export const summonOffer = ({ dust, held, cap, locked }: Means): Offer =>
  offer(forge.stonePrice, cap - held, dust, !locked);

export const fillOffer = ({ energy }: ShelfStone, { dust, locked, inLesson }: Means): Offer =>
  offer(forge.chargePrice, forge.maxEnergy - energy, dust, !locked && !inLesson);

export const bumpOffer = (stone: ShelfStone, slot: TotemSlot, means: Means): Offer =>
  offer(bumpCost(stone.roll, slot), bumpRoom(stone.roll, slot), means.dust, canChange(stone, means));

export function rerollOffer(stone: ShelfStone, means: Means): Offer {
  const { rerolls } = stone.roll;
  return offer(rerollCost(rerolls), forge.mostRerolls - rerolls, means.dust, canChange(stone, means));
}

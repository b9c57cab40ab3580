// The hollow night: when it is open, what each player has gathered there, and its candy shop.
import { currentSession, storedSession, type SceneRegistry } from '../identity/session.ts';
import { readRecord, sessionWho, writeJson } from './storage.ts';
import type { Session } from '../types.ts';

/**
 * Months count from zero in `Date.UTC`, so 9 is October and 10 is November: fourteen days from 31
 * October, at the same moment in every time zone. The id is part of the storage key, so changing
 * it starts everybody with an empty record.
 */
export const HOLLOW_EVENT = {
  id: 'hollow-2026',
  from: Date.UTC(2026, 9, 31),
  /** The first moment after it. */
  to: Date.UTC(2026, 10, 14),
} as const;

/**
 * `readHollow` keeps only skins listed here. Taking one out also takes it from those who bought
 * it, for good once their record is written again.
 */
export const HOLLOW_SHOP: readonly { skin: string; candy: number }[] = [
  { skin: 'crystal-hollow', candy: 400 },
  { skin: 'trunks-hollow', candy: 300 },
  { skin: 'houses-moonlit', candy: 500 },
];

const dayMs = 86_400_000;

export const hollowOpen = (now = Date.now()): boolean => HOLLOW_EVENT.from <= now && now < HOLLOW_EVENT.to;

/**
 * A day that has begun counts as whole: one millisecond before the end gives 1. After the end it
 * stays at 0.
 */
export const hollowDaysLeft = (now = Date.now()): number =>
  Math.max(0, Math.ceil((HOLLOW_EVENT.to - now) / dayMs));

export interface HollowRecord {
  bestWave: number;
  /** Held now, and ever gathered. */
  candy: number;
  banked: number;
  runs: number;
  /** Bought. */
  skins: string[];
}

const keyOf = (session: Session | undefined): string => `cd.event.${HOLLOW_EVENT.id}.${sessionWho(session)}`;

/**
 * Turns anything unusable into 0, so NaN, a negative number or a text cannot spoil a sum; 312.9
 * becomes 312.
 */
const count = (value: unknown): number =>
  typeof value === 'number' && Number.isFinite(value) && value > 0 ? Math.floor(value) : 0;

/**
 * Each field is mended by itself, so one damaged value does not cost the player the others.
 */
function readHollow(key: string): HollowRecord {
  const { bestWave, candy, banked, runs, skins } = readRecord(key);
  const sold = HOLLOW_SHOP.map(({ skin }) => skin);
  return {
    bestWave: count(bestWave),
    candy: count(candy),
    banked: count(banked),
    runs: count(runs),
    skins: Array.isArray(skins) ? sold.filter((skin) => skins.includes(skin)) : [],
  };
}

export const hollowState = (scene: SceneRegistry): HollowRecord => readHollow(keyOf(currentSession(scene)));

/** What the wardrobe adds to the skins that the server knows of. */
export const hollowSkins = (): string[] => readHollow(keyOf(storedSession())).skins;

export const bankHollowRun = (scene: SceneRegistry, wave: number, candy: number): HollowRecord =>
  bank(keyOf(currentSession(scene)), wave, candy);

/** For a run whose page was closed: nobody was there to see it end. */
export const bankKeptNight = ({ wave, candy }: { wave: number; candy: number }): HollowRecord =>
  bank(keyOf(storedSession()), wave, candy);

function bank(key: string, wave: number, candy: number): HollowRecord {
  const old = readHollow(key);
  const gathered = count(candy);
  const record = {
    ...old,
    bestWave: Math.max(old.bestWave, count(wave)),
    candy: old.candy + gathered,
    banked: old.banked + gathered,
    runs: old.runs + 1,
  };
  writeJson(key, record);
  return record;
}

export function buyHollowSkin(scene: SceneRegistry, skin: string): boolean {
  const key = keyOf(currentSession(scene));
  const old = readHollow(key);
  const offer = HOLLOW_SHOP.find((one) => one.skin === skin);
  // Checked against the record just read from the device, so a second press finds the skin owned
  // and pays nothing.
  if (!offer || old.skins.includes(skin) || old.candy < offer.candy) return false;
  // Payment and skin go into one write; neither can be stored without the other.
  writeJson(key, { ...old, candy: old.candy - offer.candy, skins: [...old.skins, skin] });
  return true;
}

// What the mock server remembers: until the page closes, but for the lesson and the welcome gifts.
import { forge } from '../../tables/forge.ts';
import { startDust, type StoneRecord } from '../../td/content/totems.ts';
import { shopOffers } from '../../tables/shop.ts';
import { keys, readRecord, readText } from '../device/storage.ts';
import type { ItemCounts, RunRecord, Shop, StonesReply, Welcome } from '../types.ts';
import { WELCOME_GIFTS } from '../../tables/welcome-gifts.ts';

export const mockNow = (): string => new Date().toISOString();

const below = (limit: number): number => Math.floor(Math.random() * limit);

/** 56 random bits as decimal text. */
export const mockId = (): string => String((BigInt(below(2 ** 28)) << 28n) | BigInt(below(2 ** 28)));

export const mockTutorialDone = (): boolean => readText(keys.mockTutorial) === '1';

/**
 * Readiness depends only on gifts being left; no time has to pass between two claims.
 */
export function welcomeAfter(claimed: number): Welcome {
  return { claimed, ready: claimed < WELCOME_GIFTS.length };
}

/**
 * Whatever was stored becomes a whole number from 0 to the number of gifts. A missing or
 * unreadable count turns into NaN and then 0, 2.9 becomes 2, and -3 becomes 0.
 */
const storedWelcome = (): Welcome => {
  const claimed = Math.floor(Number(readRecord(keys.mockWelcome).claimed)) || 0;
  return welcomeAfter(Math.min(WELCOME_GIFTS.length, Math.max(0, claimed)));
};

/**
 * One object that the mock's answers share and change in place. It is built when the module loads,
 * so the welcome gifts are read from storage only then, and later changes to that storage do not
 * show here.
 */
export const mockState = {
  player: { id: 'mock-me', display_name: 'Defender ZK', created_at: mockNow() },
  runs: [] as RunRecord[],
  bestWave: 0,
  seq: 0,
  passXp: 2400,
  journey: [] as string[],
  polls: 0,
  welcome: storedWelcome(),
  dust: startDust,
  shopTaken: {} as Record<string, number>,
  items: {
    poultice: 3,
    'core-salve': 2,
    whetstone: 2,
    'war-drum': 1,
    lullaby: 4,
    'thunder-egg': 2,
    'bog-net': 2,
  } as ItemCounts,
  missionDay: {
    fights: 2,
    kills: 143,
    placed: 7,
    waves: 18,
    totems: 4,
    abilities: 9,
    berries: 12,
    gifts: 6,
    levels: 3,
    throws: 1,
  } as Record<string, number>,
  missionWeek: { waves: 96, bosses: 5, shards: 21_400, dust: 180, items: 6, wins: 2, gifts: 14 } as Record<
    string,
    number
  >,
  missionClaimed: [] as string[],
  stones: [] as StoneRecord[],
};

/**
 * An offer marked `once` stops being ready after it is taken the first time; the others stay ready
 * however high their count. `at` is in whole seconds, not milliseconds.
 */
export function mockShopState(): Required<Shop> {
  const taken = (id: string): number => mockState.shopTaken[id] ?? 0;
  return {
    dust: mockState.dust,
    at: Math.floor(Date.now() / 1000),
    items: Object.fromEntries(
      shopOffers.map(({ id, once }) => [id, { taken: taken(id), ready: !(once && taken(id) > 0) }]),
    ),
  };
}

/**
 * The stones are cloned, so an answer already given does not change with later orders, and its
 * receiver cannot alter the mock's own stones.
 */
export function mockForgeState(): StonesReply {
  return {
    dust: mockState.dust,
    cap: forge.mostStones,
    maxEnergy: forge.maxEnergy,
    stones: structuredClone(mockState.stones),
  };
}

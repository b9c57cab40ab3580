// What the forge says about gems, in plain functions of the server's record.
import { translate } from '../../../i18n/translate.ts';
import type { FaucetStatus } from '../../../net/chain/gems.ts';
import type { Gem, GemState } from '../../../net/types.ts';
import { TOKEN_UNIT } from '../../../tables/tokens.ts';
import {
  gemDropBonus,
  gemMobChance,
  gemPotShare,
  gemRarityShift,
  perMilleText,
} from '../../../td/rules/village/gems.ts';

/**
 * The four effect fields hold finished texts made by perMilleText, without a percent sign or a
 * unit, so whoever shows them puts them into a sentence of its own.
 */
export interface GemKind {
  rarity: number;
  key: string;
  name: string;
  /** Its name without the word for a gem. */
  grade: string;
  color: number;
  /** For its name on cream. */
  ink: string;
  /** What it adds in a fight, as texts. */
  mob: string;
  pot: { lo: string; hi: string };
  drops: string;
  rarer: string;
}

/**
 * Takes a rarity from 0 to 3 because it indexes the four rule tables directly, with no fallback
 * for a missing entry. The texts are worked out here once, while the module loads.
 */
const kind = (
  rarity: 0 | 1 | 2 | 3,
  key: string,
  [name, grade]: readonly [string, string],
  color: number,
  ink: string,
): GemKind => ({
  rarity,
  key,
  name,
  grade,
  color,
  ink,
  mob: perMilleText(gemMobChance[rarity]),
  pot: { lo: perMilleText(gemPotShare[rarity][0]), hi: perMilleText(gemPotShare[rarity][1]) },
  drops: perMilleText(gemDropBonus[rarity]),
  rarer: perMilleText(gemRarityShift[rarity]),
});

/**
 * The order is a rule: a kind must stand at the index of its own rarity, since gemKind looks it up
 * by position and the reveal counts through the positions.
 */
export const gemKinds = [
  kind(0, 'gem_common', [translate('Common gem'), translate('COMMON|gem')], 0xb8b8c0, '#6b6b74'),
  kind(1, 'gem_rare', [translate('Rare gem'), translate('RARE|gem')], 0x3f7bea, '#2459c4'),
  kind(2, 'gem_epic', [translate('Epic gem'), translate('EPIC|gem')], 0x9a4be0, '#7a2fc0'),
  kind(3, 'gem_legendary', [translate('Legendary gem'), translate('LEGENDARY|gem')], 0xf09a2a, '#c86a00'),
] as const;

/**
 * A rarity outside the table, such as 4 or -1, is shown as the common kind, so callers need no
 * check of their own.
 */
export const gemKind = (rarity: number): GemKind => gemKinds[rarity] ?? gemKinds[0];

// Sockets

export const gemInSocket = (gems: readonly Gem[], stone: string, socket: number): Gem | undefined =>
  gems.find(({ totem, slot }) => totem === stone && (slot ?? 0) === socket);

/** Free before set, then the rarer, then the older. */
export const socketCandidates = (gems: readonly Gem[], inSocket: Gem | undefined): Gem[] =>
  gems
    .filter((gem) => gem !== inSocket)
    .sort(
      (a, b) =>
        Number(Boolean(a.totem)) - Number(Boolean(b.totem)) ||
        b.rarity - a.rarity ||
        Number(a.token) - Number(b.token),
    );

// Minting and the faucet

export interface GemMeans {
  /**
   * While it is undefined, mintOffer stays shut without a hint, but dripOffer goes on to judge by
   * `faucet`.
   */
  state: GemState | undefined;
  /** Base units as decimal text; absent until the chain has said. */
  balance: string | undefined;
  faucet: FaucetStatus | undefined;
  canSign: boolean;
  busy: boolean;
}

/** `hint` says what is missing. */
export function mintOffer({ state, balance, canSign, busy }: GemMeans): { open: boolean; hint?: string } {
  // The checks run from the most basic need to the last, and the first that fails decides the
  // hint. Here there is no hint, as the shelf's own notice tells that the chain is not ready.
  if (!state?.ready) return { open: false };
  if (!state.wallet) return { open: false, hint: translate('Needs a Selka wallet.') };
  if (!canSign)
    return {
      open: false,
      hint: translate('Open the game in a browser with the Selka Wallet extension to mint.'),
    };
  // The price is in whole QUD and the balance in base units, so the price is multiplied up and
  // both are compared as BigInt, which loses no digits. A balance equal to the price is enough,
  // and an unknown one does not shut the mint.
  if (balance !== undefined && BigInt(balance) < BigInt(state.price) * TOKEN_UNIT)
    return { open: false, hint: translate('Not enough QUD. On the testnet, the faucet below has some.') };
  // An absent `open` counts as open; it takes an explicit false to shut the mint.
  return { open: state.open !== false && !busy };
}

/** `now` in seconds. */
export function dripOffer(
  { state, faucet, canSign, busy }: GemMeans,
  now: number,
): { open: boolean; sub?: string } {
  if (state?.faucetOpen === false) return { open: false, sub: translate('shut for now') };
  if (!faucet) return { open: false };
  if (faucet.remaining <= 0) return { open: false, sub: translate('used up for this wallet') };
  // `nextAt` must be in seconds like `now`; a zero or negative wait means that the next drip is
  // due.
  const wait = faucet.nextAt - now;
  if (wait > 0) {
    // Both parts are rounded down: a wait of 5400 gives 1h 30m, and one of 59 gives 0h 0m while
    // the offer is still shut.
    const [h, m] = [Math.floor(wait / 3600), Math.floor((wait % 3600) / 60)];
    return { open: false, sub: translate('next in {h}h {m}m', { h, m }) };
  }
  // What is left is told even when the player cannot sign or a call is running, so a shut button
  // still has its count.
  return { open: canSign && !busy, sub: translate('{n} left for this wallet', { n: faucet.remaining }) };
}

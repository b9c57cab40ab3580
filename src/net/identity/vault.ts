// The way back into every village that this device has played: the last tokens of each identity.
//
// A guest's account has no other key than its tokens: whoever loses them loses the village. So what is replaced is kept
// aside.
import type { SignedIn, Tokens } from '../backend/backend-port.ts';
import { isListOf, isRecord, isText, keys, readRecord, writeJson } from '../device/storage.ts';

interface VaultEntry extends Tokens {
  user?: string;
  /** Earlier versions opened an empty account when a wallet's own was out of reach. It must not pass for the village. */
  standIn?: boolean;
  /** Sessions that this one replaced, the latest first. */
  replaced?: Tokens[];
}

const mostReplaced = 3;

type Vault = Partial<Record<string, VaultEntry>>;

const isTokens = (kept: unknown): boolean =>
  isRecord(kept) && isText(kept.access_token) && isText(kept.refresh_token);

/** An entry without tokens opens nothing, and reads as absent. */
function readVault(): Vault {
  const vault: Vault = {};
  for (const [who, entry] of Object.entries(readRecord(keys.vault))) {
    if (!isRecord(entry) || !isText(entry.refresh_token) || entry.refresh_token === '') continue;
    const { access_token, refresh_token, user, standIn, replaced } = entry;
    vault[who] = {
      // The refresh token is the key to the village; the access token can be had again with it.
      access_token: isText(access_token) ? access_token : '',
      refresh_token,
      ...(isText(user) ? { user } : {}),
      ...(standIn === true ? { standIn } : {}),
      ...(isListOf(replaced, isTokens) ? { replaced: replaced as Tokens[] } : {}),
    };
  }
  return vault;
}

const tokensOf = ({ access_token, refresh_token }: Tokens): Tokens => ({ access_token, refresh_token });

export function keptTokens(who: string): Tokens | undefined {
  const entry = readVault()[who];
  return entry && !entry.standIn ? tokensOf(entry) : undefined;
}

/** Doubt counts as yes: vaults of earlier versions do not name the account. */
export function mayBeAccountOf(who: string, user: string): boolean {
  const entry = readVault()[who];
  return !entry?.standIn && (entry?.user === undefined || entry.user === user);
}

/** The latest first. A server that was away, or that had lost its villages for a time, may know them again. */
export const replacedTokens = (who: string): readonly Tokens[] => readVault()[who]?.replaced ?? [];

/** `traded` has become this session: it works no more, and trying it again would end the session, too. */
export function keepTokens(
  who: string,
  { access_token, refresh_token, user }: SignedIn,
  traded?: Tokens,
): void {
  const vault = readVault();
  const old = vault[who];
  const others = old?.replaced?.filter((tokens) => tokens.refresh_token !== traded?.refresh_token);
  const same = old === undefined || old.user === undefined || old.user === user;
  const replaced = same ? others : [tokensOf(old), ...(others ?? [])].slice(0, mostReplaced);
  vault[who] = { access_token, refresh_token, user, ...(replaced ? { replaced } : {}) };
  writeJson(keys.vault, vault);
}

export function forgetTokens(who: string): void {
  const { [who]: _left, ...others } = readVault();
  writeJson(keys.vault, others);
}

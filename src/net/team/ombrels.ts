// The creatures that a wallet brings into the game: those it owns on the main network, and those lent to it.
import { readOwnedOmbrelIds } from '../chain/reads.ts';
import { messageOf } from '../calls/failures.ts';
import { server } from '../calls/server.ts';
import type { OwnedOmbrel } from '../types.ts';

export interface WalletOmbrels {
  owned: OwnedOmbrel[];
  /** Lent, and not owned as well. */
  delegated: OwnedOmbrel[];
  delegationUnknown: boolean;
  /** The chain could not be read: `owned` says nothing. */
  ownedUnknown: boolean;
}

export async function readDelegatedOmbrels(address: string): Promise<{ ids: number[]; known: boolean }> {
  try {
    const { delegated, configured } = await server.lentOmbrels(address);
    return { ids: Array.isArray(delegated) ? [...delegated] : [], known: configured !== false };
  } catch (error) {
    console.warn('[ombrels] could not read delegations:', messageOf(error));
    return { ids: [], known: false };
  }
}

/** Never fails; what could not be read is marked. */
export async function readOwnedOmbrels(
  address: string,
  progress?: (done: number, total: number) => void,
): Promise<WalletOmbrels> {
  const owned = readOwnedOmbrelIds(address, undefined, progress).catch((error: unknown) => {
    console.warn('[ombrels] could not read owned ombrels:', messageOf(error));
    return undefined;
  });
  const [ids, lent] = await Promise.all([owned, readDelegatedOmbrels(address)]);
  return {
    owned: (ids ?? []).map((id) => ({ id })),
    delegated: lent.ids.filter((id) => !ids?.includes(id)).map((id) => ({ id })),
    delegationUnknown: !lent.known,
    ownedUnknown: ids === undefined,
  };
}

// Every creature that the player may choose: the wallet's own, those lent to it, and the village's twelve. The first
// two kinds are only a number until their genes have been read from the chain.
import { messageOf } from '../../net/calls/failures.ts';
import { readGenes } from '../../net/chain/reads.ts';
import { ownedCard, watchMemberCards, type TeamCard } from '../../net/team/team-cards.ts';
import type { OwnedOmbrel, Session } from '../../net/types.ts';
import { within } from '../../net/waiting.ts';
import { classesOf, type BodyClass } from '../../td/content/creature.ts';

export type Owner = 'own' | 'lent' | 'village';
export type OwnerFilter = 'all' | 'nft' | 'free';

export interface PoolEntry {
  /** That of its card. */
  id: string;
  owner: Owner;
  ombrelId?: number;
  card?: TeamCard;
  /** The last read brought nothing. */
  failed?: boolean;
}

export class Pool {
  readonly entries: readonly PoolEntry[];
  /** The sign-in could not read them all. What it missed is chosen on a later visit, though it may be known by now. */
  readonly incomplete: boolean;
  private readonly reads = new Map<PoolEntry, Promise<void>>();

  constructor(
    { mode, ombrels = [], delegated = [], incomplete = false }: Session,
    private readonly changed: () => void,
    private readonly genesOf = readGenes,
  ) {
    const unread = (owner: Owner, list: readonly OwnedOmbrel[]): PoolEntry[] =>
      mode === 'wallet' ? list.map(({ id }) => ({ id: `ombrel:${id}`, owner, ombrelId: id })) : [];
    this.incomplete = incomplete;
    this.entries = [
      ...unread('own', ombrels),
      ...unread('lent', delegated),
      ...watchMemberCards().map((card): PoolEntry => ({ id: card.id, owner: 'village', card })),
    ];
  }

  byId(id: string): PoolEntry | undefined {
    return this.entries.find((entry) => entry.id === id);
  }

  count(owner: Owner): number {
    return this.entries.filter((entry) => entry.owner === owner).length;
  }

  /** One that has not been read belongs to no class. */
  filtered(owners: OwnerFilter, cls: BodyClass | 'all'): PoolEntry[] {
    return this.entries
      .filter(({ owner }) => owners === 'all' || (owner === 'village') === (owners === 'free'))
      .filter(({ card }) => cls === 'all' || (card && countsAs(card, cls)));
  }

  /** In one batch, sharing the reads that are under way. Never rejects: what did not come is marked. */
  async read(entries: readonly PoolEntry[]): Promise<void> {
    const fresh = entries.filter((entry) => !entry.card && !this.reads.has(entry));
    if (fresh.length > 0) {
      const batch = this.readBatch(fresh);
      for (const entry of fresh) this.reads.set(entry, batch);
    }
    await Promise.all(entries.flatMap((entry) => this.reads.get(entry) ?? []));
  }

  private async readBatch(entries: readonly PoolEntry[]): Promise<void> {
    for (const entry of entries) entry.failed = false;
    const numbers = entries.map(({ ombrelId }) => ombrelId!);
    const genes = await within(this.genesOf(numbers)).catch((error: unknown) => {
      console.warn('team: could not read', numbers.join(', '), messageOf(error));
      return new Map<number, string>();
    });
    for (const entry of entries) {
      entry.card = cardFrom(entry, genes.get(entry.ombrelId!));
      entry.failed = !entry.card;
      this.reads.delete(entry);
    }
    this.changed();
  }
}

const countsAs = ({ bodyClass }: TeamCard, cls: BodyClass): boolean =>
  [bodyClass, ...classesOf(bodyClass)].includes(cls);

function cardFrom({ ombrelId, owner }: PoolEntry, genes: string | undefined): TeamCard | undefined {
  try {
    return genes === undefined ? undefined : ownedCard(ombrelId!, genes, owner === 'lent');
  } catch (error) {
    console.warn('team: could not read', ombrelId, messageOf(error));
    return undefined;
  }
}

// Creatures as teams hold them: the village's own Watch, and what a wallet owns or was lent.
import { translate } from '../../i18n/translate.ts';
import {
  parseBodyClass,
  parseBodyShape,
  parseClass,
  slots,
  type BodyClass,
  type BodyShape,
  type CreaturePart,
  type Slot,
} from '../../td/content/creature.ts';
import { memberBuild, WATCH_ROSTER, type WatchMember } from '../../td/content/watch.ts';

/** How a creature's figure is mixed: from its 512-bit genes, or from a list of its parts. */
export type CreatureLook = (
  | { kind: 'genes'; genes: string }
  | { kind: 'combo'; combo: ReadonlyMap<string, string>; colorVariant: number }
) & { accessory?: string };

export interface TeamCard {
  /** "watch:<member>" or "ombrel:<number>". */
  id: string;
  name: string;
  bodyClass: BodyClass;
  bodyShape: BodyShape;
  parts: readonly CreaturePart[];
  source: CreatureLook;
  bio: string;
  ombrelId?: number;
  /** Slots whose part has grown. */
  evolved?: readonly Slot[];
  delegated?: boolean;
}

/** Genes as the creature mixer reads them. */
export interface GenesReading {
  class: string;
  /** By the slot's capitalised name; the first group is the dominant one. */
  parts: Readonly<
    Record<string, { stage?: number; groups: readonly { class?: string; value?: number }[] } | undefined>
  >;
  /** "body-<shape>". */
  body?: string | undefined;
}

/** What cards need of the creature mixer, which stands above this folder. */
export interface CreatureMixer {
  colorVariantFor(className: string, colorValue: number): number;
  readGenes(genes: string): GenesReading;
}

let mixer: CreatureMixer | undefined;

export function useCreatureMixer(found: CreatureMixer): void {
  mixer = found;
}

function creatureMixer(): CreatureMixer {
  if (!mixer) throw new Error('no creature mixer was handed in');
  return mixer;
}

// The Watch

export const watchSource = ({ combo, ombrelClass, color }: WatchMember): CreatureLook => ({
  kind: 'combo',
  combo: new Map(Object.entries(combo)),
  colorVariant: creatureMixer().colorVariantFor(ombrelClass, color),
});

export function watchMemberCard(member: WatchMember): TeamCard {
  return {
    id: `watch:${member.id}`,
    name: member.name,
    ...memberBuild(member),
    source: watchSource(member),
    bio: member.bio,
  };
}

export const watchMemberCards = (): TeamCard[] => WATCH_ROSTER.map(watchMemberCard);

// Owned and lent creatures

export interface GenesBody {
  bodyClass: BodyClass;
  bodyShape: BodyShape;
  parts: CreaturePart[];
  evolved: Slot[];
}

const capitalised = (slot: Slot): string => slot.charAt(0).toUpperCase() + slot.slice(1);

export const bodyFromGenes = (genes: string): GenesBody => bodyOfReading(creatureMixer().readGenes(genes));

export function bodyOfReading({ class: bodyClass, parts, body = 'body-normal' }: GenesReading): GenesBody {
  const partOf = (slot: Slot) => parts[capitalised(slot)];
  return {
    bodyClass: parseBodyClass(bodyClass),
    bodyShape: parseBodyShape(body),
    parts: slots.map((slot) => {
      const dominant = partOf(slot)?.groups[0];
      return {
        slot,
        cls: parseClass(dominant?.class ?? bodyClass),
        value: Math.min(12, Math.max(2, dominant?.value ?? 2)),
      };
    }),
    evolved: slots.filter((slot) => (partOf(slot)?.stage ?? 0) >= 1),
  };
}

export function ownedCard(ombrelId: number, genes: string, delegated = false): TeamCard {
  const body = bodyFromGenes(genes);
  return {
    id: `ombrel:${ombrelId}`,
    name: `Ombrel #${ombrelId}`,
    ...body,
    source: { kind: 'genes', genes },
    ombrelId,
    bio: ownedBio(body.evolved.length, delegated),
    delegated,
  };
}

function ownedBio(n: number, lent: boolean): string {
  if (lent) {
    if (n === 0) return translate('Lent to you by its owner. Look after it.');
    if (n === 1) return translate('Lent to you by its owner, with 1 part already grown. Look after it.');
    return translate('Lent to you by its owner, with {n} parts already grown. Look after it.', { n });
  }
  if (n === 0) return translate('Straight from your wallet. It did not volunteer either.');
  if (n === 1) {
    return translate('Straight from your wallet, with 1 part already grown. It did not volunteer either.');
  }
  return translate('Straight from your wallet, with {n} parts already grown. It did not volunteer either.', {
    n,
  });
}

/** 1 and one more for every part that has grown. */
export function ombrelLevel({ evolved = [] }: Pick<TeamCard, 'evolved'>): number {
  return Math.min(7, 1 + evolved.length);
}

/** How the other side of a duel is told what a creature looks like. */
export function cardLookFields({
  source,
}: Pick<TeamCard, 'source'>): { genes: string } | { variant: number } {
  return source.kind === 'genes' ? { genes: source.genes } : { variant: source.colorVariant };
}

// How a creature's record becomes a look, and which of its parts have grown.
import {
  bodyShapeKey,
  mainClass,
  parseBodyShape,
  partKey,
  type BodyClass,
  type CreaturePart,
  type Slot,
} from '../../td/content/creature.ts';
import { colorVariantFor, type LookSource } from './figures.ts';

/** The order in which parts grow as a creature rises. */
export const EVOLVE_ORDER: readonly Slot[] = ['horn', 'tail', 'back', 'mouth', 'ears', 'eyes'];

export interface CreatureLook {
  bodyClass: BodyClass;
  bodyShape?: string;
  parts: readonly CreaturePart[];
  genes?: string;
  /** A row of the mixer's colour table. */
  variant?: number;
}

/** The same text for all creatures of one class with the same parts. */
export function lookSignature({ bodyClass, parts }: Pick<CreatureLook, 'bodyClass' | 'parts'>): string {
  const entries = parts.map(({ slot, cls, value }) => `${slot}:${cls}:${value}`).sort();
  return `${bodyClass}|${entries.join(',')}`;
}

export function comboPartMap({ bodyClass, bodyShape, parts }: CreatureLook): Map<string, string> {
  const combo = new Map([
    ['body', bodyShapeKey(parseBodyShape(bodyShape ?? 'normal'))],
    ['body-class', bodyClass],
    ['accessory-air', 'accessory-air1a'],
  ]);
  for (const part of parts) combo.set(part.slot, partKey(part));
  const ears = combo.get('ears');
  if (ears) combo.set('ear', ears);
  return combo;
}

export function ombrelSource(look: CreatureLook): LookSource {
  if (look.genes) return { kind: 'genes', genes: look.genes };
  const className = mainClass(look.bodyClass);
  const colorVariant =
    look.variant ?? colorVariantFor(className.charAt(0).toUpperCase() + className.slice(1), 1);
  return { kind: 'combo', combo: comboPartMap(look), colorVariant };
}

/** The slots whose parts a standing creature shows grown at a level; what had grown before stays so. */
export function evolvedSlots(level: number, evolved: readonly string[] = []): Slot[] {
  return growTo(Math.min(6, Math.max(0, Math.floor(level) - 1)), evolved);
}

/** The same for the hero, who grows a part every third level. */
export function heroEvolvedSlots(level: number, evolved: readonly string[] = []): Slot[] {
  return growTo(Math.min(6, Math.floor(level / 3)), evolved);
}

function growTo(count: number, evolved: readonly string[]): Slot[] {
  const grown = EVOLVE_ORDER.filter((slot) => evolved.includes(slot));
  const next = EVOLVE_ORDER.filter((slot) => !grown.includes(slot));
  return [...grown, ...next.slice(0, Math.max(0, count - grown.length))];
}

// What the six parts of a creature are called.
import { translate } from '../../i18n/translate.ts';
import { slots, type Slot } from '../../td/content/creature.ts';

export const slotNames = Object.fromEntries(slots.map((slot) => [slot, translate(slot)])) as Readonly<
  Record<Slot, string>
>;

// Which figure shows a creature.
import type { LookSource } from '../../../ombrel/creatures/figures.ts';
import { ombrelSource } from '../../../ombrel/creatures/looks.ts';
import type { Tower } from '../../../td/state/records.ts';
import type { BattleUnit } from '../units.ts';

export class Looks implements BattleUnit {
  /** The look that is known of it, or one mixed from its parts. */
  lookSource(creature: Pick<Tower, 'bodyClass' | 'parts'> & Partial<Tower>, known?: LookSource): LookSource {
    return known ?? ombrelSource(creature);
  }

  destroy(): void {}
}

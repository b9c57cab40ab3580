// The field itself: its ground and scenery, who lives there, the stumps' plates, the crystal and the bosses' casts.
import type { EventOf } from '../../../td/state/commands.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { Speaker } from '../control/control-units.ts';
import { standIn } from '../stand-in.ts';
import type { BattleUnit } from '../units.ts';

export interface TerrainUnit extends BattleUnit {
  placeProps(): void;
}

export interface VillagersUnit extends BattleUnit {
  readonly shaman: Speaker | undefined;
  readonly banker: Speaker | undefined;
  readonly giftBearers: readonly Speaker[];
  cheerShamanStone(): void;
}

export interface BoardUnit extends BattleUnit {
  /** Draws plates, marks and reaches again: the selection, a drag, the view or the board has changed. */
  drawBoard(): void;
}

export interface CrystalUnit extends BattleUnit {
  flash(): void;
  hurt(sparks: number): void;
  grow(): void;
}

export interface CastsUnit extends BattleUnit {
  onCastEvent(
    event: EventOf<'bossCast' | 'bossCastHit' | 'bossCastBroken' | 'cleansed'>,
    viewed: boolean,
    own: boolean,
  ): void;
  onEliteCast(event: EventOf<'eliteWind' | 'eliteCast' | 'eliteBroken'>, viewed: boolean, own: boolean): void;
}

export interface FieldUnits {
  terrain: TerrainUnit;
  villagers: VillagersUnit;
  board: BoardUnit;
  crystal: CrystalUnit;
  casts: CastsUnit;
}

export function makeFieldUnits(_battle: BattleScene): FieldUnits {
  return { terrain: standIn(), villagers: standIn(), board: standIn(), crystal: standIn(), casts: standIn() };
}

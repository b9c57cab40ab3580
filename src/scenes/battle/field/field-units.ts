// The field itself: its ground and scenery, who lives there, the stumps' plates, the crystal and the bosses' casts.
import type { EventOf } from '../../../td/state/commands.ts';
import type { BattleScene } from '../battle-scene.ts';
import { Prices } from '../prices.ts';
import type { Scope } from '../reactions/reaction.ts';
import { standIn } from '../stand-in.ts';
import type { BattleUnit } from '../units.ts';
import { BoardView } from './board-view.ts';
import { CrystalView } from './crystal-view.ts';
import { Terrain } from './terrain.ts';
import { Villagers } from './villagers.ts';

export interface CastsUnit extends BattleUnit {
  onCastEvent(event: EventOf<'bossCast' | 'bossCastHit' | 'bossCastBroken' | 'cleansed'>, scope: Scope): void;
  onEliteCast(event: EventOf<'eliteWind' | 'eliteCast' | 'eliteBroken'>, scope: Scope): void;
}

export interface FieldUnits {
  terrain: Terrain;
  villagers: Villagers;
  board: BoardView;
  crystal: CrystalView;
  casts: CastsUnit;
  prices: Prices;
}

export function makeFieldUnits(battle: BattleScene): FieldUnits {
  return {
    terrain: new Terrain(battle),
    villagers: new Villagers(battle),
    board: new BoardView(battle),
    crystal: new CrystalView(battle),
    casts: standIn(),
    prices: new Prices(battle),
  };
}

// The field itself: its ground and scenery, who lives there, the stumps' plates, the crystal and the bosses' casts.
import type { BattleScene } from '../battle-scene.ts';
import { BoardView } from './board-view.ts';
import { Casts } from './casts.ts';
import { CrystalView } from './crystal-view.ts';
import { Terrain } from './terrain.ts';
import { Villagers } from './villagers.ts';

export type FieldUnits = ReturnType<typeof makeFieldUnits>;

export function makeFieldUnits(battle: BattleScene) {
  return {
    terrain: new Terrain(battle),
    villagers: new Villagers(battle),
    board: new BoardView(battle),
    crystal: new CrystalView(battle),
    casts: new Casts(battle),
  };
}

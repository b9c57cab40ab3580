// What can be seen at night. A board without torches is lit everywhere.
import { groundById, standAt } from '../../content/grounds.ts';
import {
  canSee,
  hollowNight,
  inLampLight,
  isLit,
  lanternRadius,
  moonPhase,
  nightLayout,
  torchTarget,
  type NightLayout,
} from '../../content/night-lights.ts';
import type { RoadMap } from '../../content/road-maps.ts';
import { standGroundPoint, type GroundPoint } from '../../content/roads.ts';
import { towerAt, type Board, type Monster, type SimState } from '../../state/records.ts';
import { towerStats } from '../watch/tower-stats.ts';
import { boardRoadMap, monsterGroundPoint } from './board-ground.ts';
import { fieldToScreen, laneY, type FieldPoint } from './field.ts';

export const heroLight = { plain: 92, lantern: 150, lower: 30 } as const;
const flame = { reach: 60, refillBelow: 440, full: 450 } as const;

interface LitCell {
  col: number;
  row: number;
}

export function boardNightLayout(board: Board): NightLayout | undefined {
  return nightLayout(boardRoadMap(board)) ?? (board.event === 'hollow' ? hollowNight : undefined);
}

// --- What is lit -----------------------------------------------------------------------------------------

export function roadPointLit(board: Board, map: RoadMap, point: GroundPoint): boolean {
  if (!board.torchR) return true;
  const layout = nightLayout(map);
  return layout === undefined || isLit(map, layout, board.torchR, point.x, point.y);
}

/** Creatures may only be placed on lit stands. */
export function standLit(board: Board, { col, row }: LitCell): boolean {
  if (!board.torchR) return true;
  const stand = standAt(groundById(board.layout), col, row);
  if (!stand) return true;
  if (board.event === 'hollow') return pointVisible(board, stand.x, stand.y);
  const map = boardRoadMap(board);
  return map === undefined || roadPointLit(board, map, standGroundPoint(map, stand));
}

/** Whether a point of the screen can be seen on the hollow night. */
export function pointVisible(board: Board, x: number, y: number): boolean {
  if (!board.torchR) return true;
  const moon = moonPhase(board.wave);
  return canSee(hollowNight, board.torchR, moon, x, y, heroLanternPoint(board), heroLightRadius(board));
}

export function monsterVisible(board: Board, monster: Monster): boolean {
  if (board.event !== 'hollow' || !board.torchR) return true;
  const { x, y } = fieldToScreen(monster.x, laneY(monster.lane));
  return pointVisible(board, x, y);
}

export function monsterLit(board: Board, monster: Monster): boolean {
  if (board.event === 'hollow') return monsterVisible(board, monster);
  const map = boardRoadMap(board);
  return map === undefined || roadPointLit(board, map, monsterGroundPoint(map, monster));
}

/** A torch's keeper has fallen, or no torch shines that far. */
export type Darkness = 'keeperFell' | 'tooFar';

/** Why nobody can aim at whoever is nearest to the crystal; nothing if they stand in the light, or soon will. */
export function darkAtCrystal(board: Board): Darkness | undefined {
  const [first] = board.monsters.filter(({ hp }) => hp > 0).toSorted((a, b) => a.x - b.x);
  if (!first || monsterLit(board, first)) return undefined;
  const towers = board.towers.map((tower) => ({ ...tower, deadTicks: 0 }));
  const upright = { ...board, towers };
  const torchR = boardNightLayout(board)?.torches.map((torch) =>
    torchTarget(torch, standRange(upright, torch.stand)),
  );
  if (!monsterLit({ ...board, torchR }, first)) return 'tooFar';
  return board.towers.some(({ deadTicks }) => deadTicks > 0) ? 'keeperFell' : undefined;
}

// --- The hero's own light --------------------------------------------------------------------------------

export const heroLightRadius = (board: Board): number =>
  board.lantern ? heroLight.lantern : heroLight.plain;

/** Where the hero's light shines from, on the screen; a fallen hero keeps no flame. */
export function heroLightPoint(board: Board): FieldPoint | undefined {
  const { hero } = board;
  return hero && hero.deadTicks <= 0 && hero.hp > 0 ? heroLanternPoint(board) : undefined;
}

export function heroLanternPoint(board: Board): FieldPoint | undefined {
  if (!board.hero) return undefined;
  const { x, y } = fieldToScreen(board.hero.x, board.hero.y);
  return { x, y: y + heroLight.lower };
}

// --- Torches ---------------------------------------------------------------------------------------------

/** The reach of the creature standing there, which is what feeds a torch. */
export function standRange(board: Board, stand: LitCell): number | undefined {
  const tower = towerAt(board, stand.col, stand.row);
  return tower && tower.deadTicks <= 0 ? towerStats(board, tower).range : undefined;
}

export function torchReady(board: Board, index: number): boolean {
  const torch = boardNightLayout(board)?.torches[index];
  if (!torch || !board.torchR) return false;
  return (board.torchR[index] ?? torch.low) >= torchTarget(torch, standRange(board, torch.stand));
}

/** The hollow night's torches burn down, and burn up again when the hero comes by. */
export function tendFlames(state: SimState, board: Board, layout: NightLayout): void {
  const { torchR, flameLife } = board;
  if (!torchR || !flameLife) return;
  const hero = heroLightPoint(board);
  layout.torches.forEach((torch, index) => {
    let life = flameLife[index] ?? 0;
    if (hero && life < flame.refillBelow && inLampLight(torch.x, torch.y, hero.x, hero.y, flame.reach)) {
      life = flame.full;
      state.events.push({ kind: 'torchLit', board: board.id, torch: index });
    } else if (life > 0) {
      life -= 1;
    }
    flameLife[index] = life;
    torchR[index] = lanternRadius(life);
  });
}

/** Every flame burns as if the hero had just come by. */
export function fillTorches(board: Board): void {
  board.flameLife = board.flameLife?.map(() => flame.full);
  board.torchR = board.torchR?.map(() => lanternRadius(flame.full));
}

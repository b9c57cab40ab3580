// Bosses mark towers, wind up, and then fell, freeze, root or weaken what still stands there.
import {
  standingTowers,
  type Board,
  type Casting,
  type CastMark,
  type Monster,
  type SimState,
  type Tower,
} from '../../state/records.ts';
import { boardRoadMap } from '../ground/board-ground.ts';
import { boardNightLayout } from '../ground/light.ts';
import { clearTowerStatus, fallenTicks, fellTower, towerImpaired } from '../watch/tower-status.ts';
import { bossCastsOf, castEvery, type BossCast } from './boss-cast-table.ts';

/** A boss that finds nobody to cast on tries again after this. */
export const castRetryTicks = 10;
const mostImpaired = 4;

/** One tick of a boss's casts. True while it casts and so does nothing else. */
export function stepBossCasts(state: SimState, board: Board, boss: Monster): boolean {
  const { casting, castCd } = boss;
  if (casting) {
    casting.ticks -= 1;
    if (casting.ticks > 0) return true;
    boss.casting = undefined;
    resolveBossCast(state, board, boss, casting);
    return false;
  }
  if (!castCd) return false;

  for (const [i, cast] of bossCastsOf(boss.def.slug).entries()) {
    const wait = castCd[i] ?? 0;
    if (wait > 0) {
      castCd[i] = wait - 1;
      continue;
    }
    const begun = beginBossCast(board, boss, i);
    castCd[i] = begun ? castEvery(cast, boss.hp, boss.maxHp) : castRetryTicks;
    if (!begun) continue;
    boss.casting = begun;
    state.events.push({
      kind: 'bossCast',
      board: board.id,
      monster: boss.id,
      cast: cast.kind,
      look: cast.look,
      marks: begun.marks.map((mark) => ({ ...mark })),
      torch: begun.torch,
      ticks: cast.windup,
    });
    return true;
  }
  return false;
}

// --- Marking ---------------------------------------------------------------------------------------------

/** The cast with what it marks, or nothing when there is nothing to mark. */
export function beginBossCast(board: Board, boss: Monster, index: number): Casting | undefined {
  const cast = bossCastsOf(boss.def.slug)[index];
  if (!cast) return undefined;
  if (cast.kind === 'snuff') {
    const torch = brightestTorch(board);
    return torch === undefined ? undefined : { i: index, ticks: cast.windup, marks: [], torch };
  }
  const towers = cast.kind === 'kill' ? chooseVictims(board, cast) : chooseImpaired(board, cast);
  if (towers.length === 0) return undefined;
  const marks = towers.map(({ id, col, row }): CastMark => ({ tower: id, col, row }));
  return { i: index, ticks: cast.windup, marks, torch: undefined };
}

function brightestTorch(board: Board): number | undefined {
  const layout = boardNightLayout(board);
  const { torchR } = board;
  if (!layout || !torchR) return undefined;
  let brightest: number | undefined;
  layout.torches.forEach((torch, i) => {
    const radius = torchR[i] ?? torch.low;
    if (radius <= torch.low) return;
    if (brightest === undefined || radius > (torchR[brightest] ?? 0)) brightest = i;
  });
  return brightest;
}

function markable(board: Board): Tower[] {
  const marked = new Set<number>();
  for (const { casting } of board.monsters) for (const mark of casting?.marks ?? []) marked.add(mark.tower);
  return standingTowers(board).filter((tower) => tower.castSafe <= 0 && !marked.has(tower.id));
}

/** The strongest towers, but never the last one, a locked one or one that works in a house. */
function chooseVictims(board: Board, cast: BossCast): Tower[] {
  const living = standingTowers(board).length;
  if (living <= 1) return [];
  const houses = boardRoadMap(board)?.houses ?? [];
  const victims = markable(board).filter(
    (tower) =>
      !tower.locked && !houses.some(({ stand }) => stand.col === tower.col && stand.row === tower.row),
  );
  victims.sort((a, b) => b.level - a.level || b.spent - a.spent || a.id - b.id);
  return victims.slice(0, Math.min(cast.targets, living - 1));
}

/** Towers taken by chance, as long as no more than four are impaired at once. */
function chooseImpaired(board: Board, cast: BossCast): Tower[] {
  const room = mostImpaired - board.towers.filter(towerImpaired).length;
  const candidates = markable(board).filter((tower) => !towerImpaired(tower));
  const chosen: Tower[] = [];
  while (chosen.length < Math.min(cast.targets, room) && candidates.length > 0) {
    chosen.push(...candidates.splice(board.rng.int(candidates.length), 1));
  }
  return chosen;
}

// --- Taking effect ---------------------------------------------------------------------------------------

export function resolveBossCast(state: SimState, board: Board, boss: Monster, casting: Casting): void {
  const cast = bossCastsOf(boss.def.slug)[casting.i];
  if (!cast) return;
  const hit =
    cast.kind === 'snuff'
      ? snuffTorch(board, casting)
      : casting.marks.filter((mark) => strikeMark(board, cast, mark));
  state.events.push({
    kind: 'bossCastHit',
    board: board.id,
    monster: boss.id,
    cast: cast.kind,
    look: cast.look,
    hit,
    torch: casting.torch,
  });
  if (cast.kind !== 'kill') return;
  for (const mark of hit) {
    state.events.push({ kind: 'towerDied', board: board.id, ...mark, ticks: fallenTicks });
  }
}

function snuffTorch(board: Board, { torch }: Casting): CastMark[] {
  const low = torch === undefined ? undefined : boardNightLayout(board)?.torches[torch]?.low;
  if (torch === undefined || low === undefined || !board.torchR) return [];
  board.torchR[torch] = low;
  if (board.flameLife) board.flameLife[torch] = 0;
  return [];
}

/** False when the marked tower has left its stand or fallen meanwhile. */
function strikeMark(board: Board, cast: BossCast, mark: CastMark): boolean {
  const tower = board.towers.find(({ id }) => id === mark.tower);
  if (!tower || tower.col !== mark.col || tower.row !== mark.row || tower.deadTicks > 0) return false;
  if (cast.kind === 'kill' && standingTowers(board).length <= 1) return false;
  layCast(tower, cast);
  return true;
}

/** What the cast does to a tower it hits. */
export function layCast(tower: Tower, cast: BossCast): void {
  if (cast.kind === 'kill') {
    fellTower(tower);
    clearTowerStatus(tower);
  } else if (cast.kind === 'freeze') {
    tower.frozenTicks = Math.max(tower.frozenTicks, cast.lasts);
  } else if (cast.kind === 'root') {
    tower.rootTicks = Math.max(tower.rootTicks, cast.lasts);
  } else if (cast.kind === 'poison') {
    tower.weakTicks = Math.max(tower.weakTicks, cast.lasts);
    tower.weakPct = Math.max(tower.weakPct, cast.pct);
  }
}

/** Sleep, stun and fear break a cast; it may start again after half its period. */
export function breakBossCast(state: SimState, board: Board, boss: Monster): void {
  const { casting } = boss;
  boss.casting = undefined;
  const cast = casting && bossCastsOf(boss.def.slug)[casting.i];
  if (cast && boss.castCd) boss.castCd[casting.i] = Math.floor(castEvery(cast, boss.hp, boss.maxHp) / 2);
  state.events.push({ kind: 'bossCastBroken', board: board.id, monster: boss.id });
}

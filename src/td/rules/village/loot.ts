// Picking up what lies on the field: the hero walks over it, Orlen fetches it.
import { gear } from '../../content/gear.ts';
import { bagCount, bagSize, items } from '../../content/items.ts';
import { orlenHomePoint, roadPoint, type GroundPoint } from '../../content/roads.ts';
import type { Board, Drop, DropKind, Orlen, SimState } from '../../state/records.ts';
import { boardRoadMap } from '../ground/board-ground.ts';
import { mendCrystal } from './crystal.ts';

/** False when the drop has to stay where it is. */
export function pickUpDrop(state: SimState, board: Board, drop: Drop): boolean {
  const taken = takeDrop(state, board, drop);
  if (!taken) return false;
  state.events.push({ kind: 'pickup', board: board.id, id: drop.id, drop: drop.kind, ...taken });
  return true;
}

interface Reward {
  reward: DropKind;
  amount: number;
}

function takeDrop(state: SimState, board: Board, { kind, amount }: Drop): Reward | undefined {
  switch (kind) {
    case 'item': {
      const item = items[amount]?.id;
      if (item === undefined) return undefined;
      if (bagCount(board.items) >= bagSize) {
        state.events.push({ kind: 'bagFull', board: board.id, item });
        return undefined;
      }
      addTo(board.items, item, 1);
      addTo(board.itemsFound, item, 1);
      break;
    }
    case 'gear': {
      const id = gear[amount]?.id;
      if (id === undefined) return undefined;
      addTo(board.gear, id, 1);
      break;
    }
    case 'present':
      return dropPresent(board);
    case 'shards':
      board.moonshards += amount;
      break;
    case 'candy':
      board.candy = (board.candy ?? 0) + amount;
      break;
    case 'rune':
      if (!board.runes.includes(amount)) board.runes = [...board.runes, amount].sort((a, b) => a - b);
      break;
    case 'dew':
      mendCrystal(board, amount);
      break;
  }
  return { reward: kind, amount };
}

/** Mostly moonshards. The amount is drawn first, also when it turns out to be dew. */
function dropPresent(board: Board): Reward {
  board.feats.presentsTaken += 1;
  const shards = 40 + board.rng.int(50);
  if (board.rng.int(100) < 70) {
    board.moonshards += shards;
    return { reward: 'shards', amount: shards };
  }
  mendCrystal(board, 10);
  return { reward: 'dew', amount: 10 };
}

/** Changes how many of something a bag holds; what it no longer holds leaves it. */
export function addTo(bag: Record<string, number>, id: string, count: number): void {
  const held = countIn(bag, id) + count;
  if (held > 0) bag[id] = held;
  else delete bag[id];
}

/** Ids may come from outside, so only the bag's own entries count. */
export function countIn(bag: Readonly<Record<string, number>>, id: string): number {
  return Object.hasOwn(bag, id) ? (bag[id] ?? 0) : 0;
}

// --- Orlen -----------------------------------------------------------------------------------------------

const stride = 38;
const armLength = 40;

export function stepOrlenFetch(state: SimState, board: Board, orlen: Orlen): void {
  const map = boardRoadMap(board);
  let target = board.drops.find((drop) => drop.id === orlen.target);
  if (!target && map?.orlenFetches) target = nextToFetch(board);
  orlen.target = target?.id ?? -1;
  if (!map) return;

  const goal = target ? roadPoint(map, target.y, target.x) : orlenHomePoint(map);
  walkToward(orlen, goal);
  if (!target || squaredDistance(orlen, goal) > armLength * armLength) return;
  if (pickUpDrop(state, board, target)) board.drops = board.drops.filter((drop) => drop !== target);
  orlen.target = -1;
}

/** What lies nearest the crystal; items wait while the bag is full. */
function nextToFetch(board: Board): Drop | undefined {
  const full = bagCount(board.items) >= bagSize;
  const [next] = board.drops
    .filter((drop) => !(full && drop.kind === 'item'))
    .sort((a, b) => a.x - b.x || a.id - b.id);
  return next;
}

function walkToward(orlen: Orlen, goal: GroundPoint): void {
  const squared = squaredDistance(orlen, goal);
  const dx = goal.x - orlen.x;
  const dy = goal.y - orlen.y;
  const arrives = squared <= stride * stride;
  orlen.x = arrives ? goal.x : orlen.x + Math.floor((dx * stride) / Math.sqrt(squared));
  orlen.y = arrives ? goal.y : orlen.y + Math.floor((dy * stride) / Math.sqrt(squared));
}

function squaredDistance(a: GroundPoint, b: GroundPoint): number {
  return (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y);
}

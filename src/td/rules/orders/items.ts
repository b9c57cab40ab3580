// The order that uses a thing from the bag.
import { itemAmount, itemById, itemRadius, takeItem, type ItemDef } from '../../content/items.ts';
import type { CommandOf } from '../../state/commands.ts';
import { towerAt, type Board, type Monster, type SimState, type Tower } from '../../state/records.ts';
import { clampInt, wholeOf } from '../../untrusted.ts';
import { aimableLanes } from '../ground/board-ground.ts';
import { lullMonster, stun } from '../hits/holds.ts';
import { monstersInReach } from '../hits/reach.ts';
import { damageMonster } from '../horde/monsters.ts';
import { crystalMaxHp, mendCrystal } from '../village/crystal.ts';
import { addTo } from '../village/loot.ts';
import type { Orders } from './order.ts';

/**
 * A point on the ground: how far along, and on which lane.
 */
interface Spot {
  x: number;
  lane: number;
}

/** What the item was dropped on. */
interface Target {
  /**
   * At most one of the three is set, depending on the item's target. None is set for an item that
   * needs no target.
   */
  tower?: Tower;
  monster?: Monster;
  spot?: Spot;
}

export const itemOrders: Orders<'use'> = {
  use(state, board, command) {
    const item = itemById(command.item);
    // Held back for now. The board takes this bag over further down, after the item has worked, so
    // a failed use leaves the old one in place.
    const bag = item && takeItem(board.items, item.id);
    const target = item && targetOf(board, item, command);
    // The item acts inside this condition, so useItem has to stay last, behind the checks for
    // item, bag and target.
    if (!item || !bag || !target || !useItem(state, board, item, target)) return;

    board.items = bag;
    addTo(board.itemsUsed, item.id, 1);
    const { tower, monster, spot } = target;
    state.events.push({
      kind: 'used',
      board: board.id,
      item: item.id,
      ...(tower && { col: tower.col, row: tower.row }),
      ...(monster && { monster: monster.id }),
      ...spot,
    });
  },
};

/** Nothing when the item needs something that is not there. */
function targetOf(board: Board, item: ItemDef, command: CommandOf<'use'>): Target | undefined {
  switch (item.target) {
    case 'none':
      // An empty object and not undefined, because undefined would make the order fail.
      return {};
    case 'ombrel': {
      const tower = towerAt(board, wholeOf(command.col) ?? -1, wholeOf(command.row) ?? -1);
      return tower && { tower };
    }
    case 'monster': {
      const id = wholeOf(command.monster);
      // A monster that has died since the order was given is no longer a target.
      const monster = board.monsters.find((candidate) => candidate.id === id && candidate.hp > 0);
      return monster && { monster };
    }
    case 'ground': {
      const x = wholeOf(command.x);
      // A missing lane means lane 0, and the highest depends on the board: with 3 aimable lanes it
      // is 2.
      const lane = clampInt(command.lane ?? 0, 0, aimableLanes(board) - 1);
      // A negative place is moved to 0, while one that is no usable number cancels the order.
      return x === undefined || lane === undefined ? undefined : { spot: { x: Math.max(0, x), lane } };
    }
  }
}

/** False when it would be wasted, and so stays in the bag. */
function useItem(state: SimState, board: Board, item: ItemDef, { tower, monster, spot }: Target): boolean {
  switch (item.kind) {
    case 'mend-hero': {
      const { hero } = board;
      if (!hero || hero.deadTicks > 0 || hero.hp >= hero.maxHp) return false;
      // The amount is a percentage of full health: 30 on a hero with 200 gives 60, cut off at the
      // maximum.
      hero.hp = Math.min(hero.maxHp, hero.hp + Math.floor((hero.maxHp * item.amount) / 100));
      return true;
    }
    case 'mend-crystal':
      // A whole crystal refuses the item.
      if (board.crystalHp >= crystalMaxHp(board)) return false;
      mendCrystal(board, item.amount);
      return true;
    case 'brace-one':
      if (!tower) return false;
      // Sets the time and strength anew, so a second use replaces a running brace and does not add
      // to it.
      tower.braceTicks = item.ticks;
      tower.bracePct = item.amount;
      return true;
    case 'brace-town':
      // Needs no target and always counts as used, even while the last drum still runs.
      board.drumTicks = item.ticks;
      board.drumPct = item.amount;
      return true;
    case 'lull':
      if (!monster) return false;
      lullMonster(monster, item.ticks);
      return true;
    case 'blast':
      // Worked out for each monster from its own full health, so one blast may do different damage
      // to each.
      return burst(state, board, item, spot, (hit) => damageMonster(hit, itemAmount(item, hit.maxHp)));
    case 'hold':
      return burst(state, board, item, spot, (hit) => stun(hit, item.ticks));
  }
}

/**
 * Shared by blast and hold, which differ just in what `act` does to each monster in reach.
 */
function burst(
  state: SimState,
  board: Board,
  item: ItemDef,
  spot: Spot | undefined,
  act: (monster: Monster) => void,
): boolean {
  if (!spot) return false;
  const radius = itemRadius(item);
  // The list is settled before anything acts, so the event names all who were in reach, including
  // those the blast kills.
  const hit = monstersInReach(board, spot, radius);
  hit.forEach(act);
  const ids = hit.map((monster) => monster.id);
  state.events.push({ kind: 'burst', board: board.id, item: item.id, ...spot, radius, hit: ids });
  // True even when nobody was in reach: the item is used up by being thrown on a spot.
  return true;
}

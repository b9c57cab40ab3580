// A player who knows what is good for a village: builds, grows, aims and spends, and never hurries.
import { slots, upgradeCost, type Creature, type Slot } from '../../src/td/content/creature.ts';
import { gearById } from '../../src/td/content/gear.ts';
import { groundById, totemPlots, type Stand } from '../../src/td/content/grounds.ts';
import { hornSkillCost } from '../../src/td/content/horn-skills.ts';
import { inCircle, reachAt, roadPoint, standGroundPoint } from '../../src/td/content/roads.ts';
import { topCrystalLevel, topCreatureLevel } from '../../src/td/content/top-levels.ts';
import { totemLevelCost } from '../../src/td/content/totems.ts';
import { boardRoadMap } from '../../src/td/rules/ground/board-ground.ts';
import { towerTargets } from '../../src/td/rules/hits/reach.ts';
import { fitsIn } from '../../src/td/rules/orders/gear.ts';
import { placeCost, towerReviveCost } from '../../src/td/rules/orders/watch.ts';
import { crystalMaxHp, crystalUpgradeCost } from '../../src/td/rules/village/crystal.ts';
import { totemKinOnBoard } from '../../src/td/rules/watch/totem-bonus.ts';
import { towerStats } from '../../src/td/rules/watch/tower-stats.ts';
import type { Command, CommandFields, CommandKind } from '../../src/td/state/commands.ts';
import { towerAt, type Board, type SimState, type Tower } from '../../src/td/state/records.ts';

/** Ticks between two thoughts. */
const pause = 5;

/**
 * An order still without its tick and board. Mapping over the kinds and then indexing by them
 * gives a union in which each kind carries just its own fields, so the helpers below can't mix
 * them up. playWell adds the two missing fields.
 */
export type Idea = { [K in CommandKind]: { kind: K } & CommandFields[K] }[CommandKind];

/** What the player of this board does next tick. `team` are the creatures it may place. */
export function playWell(state: SimState, board: Board, team: readonly Creature[]): Command[] {
  // Thoughts come on ticks that divide by five: at tick 10 the orders are made for tick 11, and
  // ticks 11 to 14 bring none. A board whose crystal has fallen gets no more orders.
  if (board.deadAt !== null || state.tick % pause !== 0) return [];
  // The helpers all see the board as it is now, before any of these orders is carried out. That is
  // why spendShards gives one purchase at most: a second would count the same moonshards again.
  const ideas = [
    guardCrystal(board),
    spendShards(state, board, team),
    surgeInCrowd(board),
    aimAtDanger(board),
    ...moveHero(board),
    wearGear(board),
  ];
  return ideas.flatMap((idea) =>
    idea ? [{ ...idea, tick: state.tick + 1, board: board.id } as Command] : [],
  );
}

/**
 * Gives one order at most, and the sequence is the priority: the shield goes before the salve, and
 * rapid comes up only when neither was chosen.
 */
export function guardCrystal(board: Board): Idea | undefined {
  // Strictly below half: with 1000 at most, 499 counts as wounded (998 < 1000) and 500 does not.
  const wounded = board.crystalHp * 2 < crystalMaxHp(board);
  if (wounded && board.crystalLevel >= 3 && board.shieldCd === 0) return { kind: 'crystal', what: 'shield' };
  if (wounded && (board.items['core-salve'] ?? 0) > 0) return { kind: 'use', item: 'core-salve' };
  if (board.crystalLevel >= topCrystalLevel && board.rapidCd === 0 && board.monsters.length > 5) {
    return { kind: 'crystal', what: 'rapid' };
  }
  return undefined;
}

// --- Spending --------------------------------------------------------------------------------------------

/** First somebody on every stand, then totems, then whatever is cheapest to raise. */
function spendShards(state: SimState, board: Board, team: readonly Creature[]): Idea | undefined {
  // When the revival can't be paid, the code goes on to the other spending; nothing is put aside
  // for it.
  const fallen = board.towers.find((tower) => tower.deadTicks > 200);
  if (fallen && board.moonshards >= towerReviveCost(fallen.level)) {
    return { kind: 'towerRevive', col: fallen.col, row: fallen.row };
  }
  const stand = bestFreeStand(board);
  // The number of towers serves as the index into the team: with three standing, team[3] comes
  // next. This holds as long as creatures are placed in team order and none leaves the board, and
  // this player never sells.
  const next = team[board.towers.length];
  if (stand && next) {
    // Stopping here saves up. While a stand is free and the team has somebody left, no totem or
    // upgrade may eat the moonshards.
    if (board.moonshards < placeCost(next.parts)) return undefined;
    const { bodyClass, bodyShape, parts, level } = next;
    return { kind: 'place', col: stand.col, row: stand.row, bodyClass, bodyShape, parts, level };
  }
  return standTotem(state, board) ?? raiseCheapest(board);
}

function standTotem(state: SimState, board: Board): Idea | undefined {
  const plots = totemPlots(groundById(board.layout));
  // The lowest plot without a totem: with three plots and totems on 0 and 2 this is 1. Plot 0 is a
  // valid answer, so the check below compares with undefined.
  const slot = Array.from({ length: plots }, (_, i) => i).find(
    (plot) => !board.totems.some((totem) => totem.slot === plot),
  );
  if (slot === undefined) return undefined;
  // A totem with no entry in totemRest counts as rested since tick 0.
  const def = [...(state.books[board.id]?.values() ?? [])].find(
    ({ id, cost }) =>
      cost <= board.moonshards &&
      !board.totems.some((totem) => totem.def.id === id) &&
      (board.totemRest[id] ?? 0) <= state.tick,
  );
  return def && totemKinOnBoard(board, def) ? { kind: 'totem', totem: def.id, slot } : undefined;
}

/**
 * Pairs an order with its price, so that creatures, totems and the crystal can be sorted in one
 * list.
 */
interface Raise {
  cost: number;
  idea: Idea;
}

/** All that can still be raised but the crystal. */
export const creatureAndTotemRaises = ({ towers, totems }: Board): Raise[] => [
  ...towers
    .filter(({ level }) => level < topCreatureLevel)
    .map(({ level, col, row }): Raise => ({ cost: upgradeCost(level), idea: { kind: 'upgrade', col, row } })),
  ...totems.map(({ def, level, slot }): Raise => ({
    cost: totemLevelCost(def, level),
    idea: { kind: 'totemUp', slot },
  })),
];

function raiseCheapest(board: Board): Idea | undefined {
  // The list is built anew on each call, so pushing and sorting leave the board alone.
  const raises = creatureAndTotemRaises(board);
  if (board.crystalLevel < topCrystalLevel) {
    const idea = { kind: 'crystal', what: 'upgrade' } as const;
    raises.push({ cost: crystalUpgradeCost(board.crystalLevel), idea });
  }
  // If the cheapest is too dear, so is everything else, and one comparison is enough. With 50
  // moonshards and costs of 90, 40 and 60, the 40 is bought. Equal costs keep their order:
  // creatures, totems, crystal.
  const cheapest = raises.sort((a, b) => a.cost - b.cost)[0];
  return cheapest && cheapest.cost <= board.moonshards ? cheapest.idea : undefined;
}

/** The one from which most of the way can be reached. */
function bestFreeStand(board: Board): Stand | undefined {
  // filter returns a new array, so the sort below does not reorder the ground's own stands. Stands
  // that score the same stay in the ground's order.
  const free = groundById(board.layout).stands.filter(({ col, row }) => !towerAt(board, col, row));
  return free.sort((a, b) => wayInReach(board, b) - wayInReach(board, a))[0];
}

/**
 * Scores a stand by walking every road in steps of 10 and counting the points in reach. That is 55
 * points a road, from 0 to 540, and a place shared by two roads counts for both. The reach of 250
 * is the same for all creatures, so the score compares stands, not towers.
 */
function wayInReach(board: Board, stand: Stand): number {
  const map = boardRoadMap(board);
  // Without a road map the middle columns win: columns 1 and 2 score -0.5, columns 0 and 3 score
  // -1.5.
  if (!map) return -Math.abs(stand.col - 1.5);
  const from = standGroundPoint(map, stand);
  const reach = reachAt(map, 250);
  let steps = 0;
  for (let road = 0; road < map.roads.length; road++) {
    for (let progress = 0; progress < 550; progress += 10) {
      const point = roadPoint(map, road, progress);
      if (inCircle(from.x, from.y, point.x, point.y, reach)) steps += 1;
    }
  }
  return steps;
}

// --- Fighting --------------------------------------------------------------------------------------------

export function surgeInCrowd(board: Board): Idea | undefined {
  // Takes the first tower in board order that could surge now; the crowd of at least seven is
  // checked afterwards.
  const ready = board.towers.find(
    (tower) =>
      tower.level === topCreatureLevel && tower.surgeCd === 0 && tower.deadTicks === 0 && !isHeld(tower),
  );
  return ready && board.monsters.length > 6 ? { kind: 'surge', tower: ready.id } : undefined;
}

function isHeld(tower: Tower): boolean {
  return tower.frozenTicks > 0 || tower.rootTicks > 0 || tower.sleepTicks > 0;
}

/** Bombers and runners must not get through. */
function aimAtDanger(board: Board): Idea | undefined {
  const danger = board.monsters.find((monster) => (monster.bomber || monster.runner) && monster.hp > 0);
  if (!danger) return undefined;
  // Towers that already have an aim are passed over, so as long as the danger lives, each thought
  // can turn one more tower on it.
  const shooter = board.towers.find(
    (tower) =>
      tower.aim === undefined &&
      tower.deadTicks === 0 &&
      towerTargets(board, tower, towerStats(board, tower).range).includes(danger),
  );
  return shooter && { kind: 'aim', col: shooter.col, row: shooter.row, monster: danger.id };
}

/** The hero stays with whatever is nearest the crystal, and picks things up in between. */
function moveHero(board: Board): (Idea | undefined)[] {
  const { hero } = board;
  if (!hero || hero.deadTicks > 0) return [];
  // Below a third of its health the hero only eats in this thought: 33 of 100 is low enough (99 <
  // 100), 34 is not.
  if (hero.hp * 3 < hero.maxHp && board.berries > 0) return [{ kind: 'eat' }];
  // The crystal lies towards small x, so the lowest x is the most urgent. The filter also makes
  // the copy that keeps board.monsters in its order.
  const [nearest] = board.monsters.filter((monster) => monster.hp > 0).sort((a, b) => a.x - b.x);
  if (!nearest) {
    const [drop] = board.drops;
    // A hero already heading for the drop's x gets no second order.
    return drop && hero.tx !== drop.x ? [{ kind: 'hero', x: drop.x, y: drop.y }] : [];
  }
  const near = board.monsters.filter((monster) => Math.abs(monster.x - hero.x) < 120).length;
  // Aim and ability can go out in the same thought. The ability wants at least three monsters
  // within 120 along x.
  return [
    hero.aim === undefined ? { kind: 'aim', hero: true, monster: nearest.id } : undefined,
    near > 2 && hero.energy >= hornSkillCost(hero.ability) ? { kind: 'ability' } : undefined,
  ];
}

/** Puts on what fits and is stronger than what is worn there. */
export function wearGear(board: Board): Idea | undefined {
  // Returns at the first match, so one piece is put on per thought and the next is judged against
  // what is then worn.
  for (const gear of Object.keys(board.gear)) {
    const def = gearById(gear)!;
    for (const tower of board.towers) {
      // The rune slot is tried first. Only a higher damage bonus counts: over a worn 12, a 15 goes
      // on and another 12 does not.
      const slot = (['rune', ...slots] as const).find(
        (slot) => fitsIn(tower, slot, def) && def.dmgPct > damageWorn(tower, slot),
      );
      if (slot) return { kind: 'equip', col: tower.col, row: tower.row, slot, gear };
    }
  }
  return undefined;
}

/**
 * An empty slot counts as 0, so any fitting piece with a positive bonus beats it, and one without
 * a bonus is never put on.
 */
function damageWorn({ worn }: Tower, slot: 'rune' | Slot): number {
  const gear = slot === 'rune' ? worn?.rune : worn?.charms[slot];
  return gear === undefined ? 0 : gearById(gear)!.dmgPct;
}

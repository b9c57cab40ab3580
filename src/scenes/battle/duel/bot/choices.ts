// What the bot buys and where it stands it: whatever adds most to an estimate of its Watch's strength.
import { rosterKey, upgradeCost, type Build } from '../../../../td/content/creature.ts';
import { groundById, totemPlots, type Stand } from '../../../../td/content/grounds.ts';
import {
  coliseumReach,
  coliseumRoadCount,
  coliseumRoadPoint,
  coliseumStandPoint,
  inCircle,
} from '../../../../td/content/roads.ts';
import { topCreatureLevel, topCrystalLevel } from '../../../../td/content/top-levels.ts';
import { totemLevelCost, type TotemBook } from '../../../../td/content/totems.ts';
import { isColiseum } from '../../../../td/rules/ground/board-ground.ts';
import { fieldEnd } from '../../../../td/rules/ground/field.ts';
import { placeCost } from '../../../../td/rules/orders/watch.ts';
import { crystalDamage, crystalSpells, crystalUpgradeCost } from '../../../../td/rules/village/crystal.ts';
import { formationBonus } from '../../../../td/rules/watch/layout-bonus.ts';
import { totemKinOnBoard } from '../../../../td/rules/watch/totem-bonus.ts';
import { towerStats } from '../../../../td/rules/watch/tower-stats.ts';
import { makeTower, towerAt, type Board, type Tower } from '../../../../td/state/records.ts';
import { leastBy } from './bot-hero.ts';
import type { Idea } from './bot-state.ts';

/** The share of its strength that a move has to add. */
const BOT_MOVE_GAIN = 0.08;

/**
 * `worth` can be compared only within one list: it is plain strength for moves, strength times
 * road for placements, and strength per moonshard for purchases.
 */
interface Choice {
  worth: number;
  idea: Idea;
}

/**
 * The limit itself is not enough, worth must exceed it. An empty list gives undefined.
 */
const worthiest = (choices: readonly Choice[], above: number): Idea | undefined =>
  leastBy(
    choices.filter(({ worth }) => worth > above),
    ({ worth }) => -worth,
  )?.idea;

/**
 * Finds the old item by identity and returns a new array, so the real board is never changed by a
 * trial.
 */
const replaced = <Item>(items: readonly Item[], old: Item, next: Item): Item[] =>
  items.map((item) => (item === old ? next : item));

/**
 * A rough score for comparing boards, not a forecast of damage. Sleeping creatures count for
 * nothing, and the formation is worked out anew for each board, since a move can alter everyone's
 * bonus.
 */
export function towerPower(board: Board): number {
  const formation = formationBonus(board);
  let power = 0;
  for (const tower of board.towers) {
    if (tower.sleepTicks > 0) continue;
    const stats = towerStats(board, tower, formation);
    const splash = stats.attack === 'splash' ? 1.6 : 1;
    // Damage per unit of cooldown. A critical hit counts as half as much again on average: 20%
    // adds a tenth.
    const hit = (stats.damage / Math.max(1, stats.cooldown)) * (1 + stats.critPct / 200) * splash;
    // Slow 30 with a 10% stun gives 1 + (30 + 30) / 100 = 1.6.
    const control = 1 + (stats.slow + 3 * stats.stunPct + 2 * stats.paralyzePct) / 100;
    // Range 350 gives 1.6; from 490 on the factor stays at 2.
    const reach = 0.6 + Math.min(1.4, stats.range / 350);
    // Poison and healing are added flat, so neither reach nor control multiplies them.
    power += hit * control * reach + 1.5 * (stats.poison + stats.heal);
  }
  return power;
}

/** What a change would add to the board's strength. */
function gainOn(board: Board): (change: Partial<Pick<Board, 'towers' | 'totems'>>) => number {
  // The present strength is computed once and shared by all trials. Each trial works on a shallow
  // copy, so the returned function is good only while the board stays as it is.
  const now = towerPower(board);
  return (change) => towerPower({ ...board, ...change }) - now;
}

export function bestPlacement(
  board: Board,
  roster: readonly Required<Build>[],
  budget: number,
): Idea | undefined {
  const standing = new Set(board.towers.map(rosterKey));
  // A card that already stands is left out, whatever it costs.
  const cards = roster.filter((card) => placeCost(card.parts) <= budget && !standing.has(rosterKey(card)));
  if (cards.length === 0) return undefined;
  const free = groundById(board.layout).stands.filter(({ col, row }) => !towerAt(board, col, row));
  const gain = gainOn(board);
  const choices = cards.flatMap((card) =>
    free.map((stand): Choice => {
      const placed = { ...card, col: stand.col, row: stand.row };
      // The id -1 exists only in the trial; the idea carries the card and its stand, not this
      // tower.
      const towers = [...board.towers, makeTower({ ...placed, id: -1 })];
      return { worth: gain({ towers }) * cellWorth(board, stand), idea: { kind: 'place', ...placed } };
    }),
  );
  // No lower limit: if a card is affordable and a stand is free, something is placed, however
  // little it adds.
  return worthiest(choices, -Infinity);
}

const BOT_CELL_CACHE = new Map<Stand, number>();

/** How much road a stand of the Coliseum covers, against the average stand. Elsewhere all are alike. */
function cellWorth(board: Board, stand: Stand): number {
  // Roads are measured only on the Coliseum. Elsewhere the factor 1 leaves the gain as it is.
  if (!isColiseum(board)) return 1;
  // Filled once and kept for later matches. The keys are the stand objects themselves, so an equal
  // copy would not be found and would count as average.
  if (BOT_CELL_CACHE.size === 0) {
    const { stands } = groundById(board.layout);
    const covered = stands.map(coverage);
    // The floor of 1 prevents a division by zero. A stand covering 60 against a mean of 40 is
    // worth 1.5.
    const mean = Math.max(1, covered.reduce((sum, one) => sum + one, 0) / stands.length);
    stands.forEach((one, i) => BOT_CELL_CACHE.set(one, covered[i]! / mean));
  }
  return BOT_CELL_CACHE.get(stand) ?? 1;
}

/** Road near the crystal counts up to three times. */
function coverage(stand: Stand): number {
  const from = coliseumStandPoint(stand);
  const end = fieldEnd();
  let sum = 0;
  for (let road = 0; road < coliseumRoadCount; road++) {
    for (let at = 0; at <= end; at += 10) {
      const { x, y } = coliseumRoadPoint(road, at);
      // `at` counts from the crystal outwards: a point at 0 weighs 3, one halfway 2 and one at the
      // far end 1.
      if (inCircle(from.x, from.y, x, y, coliseumReach(170))) sum += 1 + (2 * (end - at)) / end;
    }
  }
  return sum;
}

export function bestMove(board: Board, tower: Tower): Idea | undefined {
  if (tower.moveRest > 0) return undefined;
  const { col, row } = tower;
  const gain = gainOn(board);
  // An occupied stand means a swap, so the occupant must be free to move as well. The creature's
  // own stand is skipped.
  const choices = groundById(board.layout).stands.flatMap((to): Choice[] => {
    const other = towerAt(board, to.col, to.row);
    if (other === tower || (other && other.moveRest > 0)) return [];
    const moved = replaced(board.towers, tower, { ...tower, col: to.col, row: to.row });
    const towers = other ? replaced(moved, other, { ...other, col, row }) : moved;
    return [{ worth: gain({ towers }), idea: { kind: 'move', col, row, toCol: to.col, toRow: to.row } }];
  });
  // At a strength of 200 a move must add more than 16, which keeps the bot from shuffling
  // creatures for trifles.
  return worthiest(choices, towerPower(board) * BOT_MOVE_GAIN);
}

export function bestTotem(board: Board, budget: number, tick: number, stones: TotemBook): Idea | undefined {
  const plots = Array.from({ length: totemPlots(groundById(board.layout)) }, (_, plot) => plot);
  // Only the first empty plot is considered; the search is over which totem, not where.
  const slot = plots.find((plot) => !board.totems.some((totem) => totem.slot === plot));
  if (slot === undefined) return undefined;
  const gain = gainOn(board);
  const choices = [...stones.values()].flatMap((def): Choice[] => {
    // A totem listed in `totemPaid` costs nothing to stand again.
    const cost = board.totemPaid.includes(def.id) ? 0 : def.cost;
    const waits =
      !board.totems.some((totem) => totem.def.id === def.id) && (board.totemRest[def.id] ?? 0) <= tick;
    if (!waits || cost > budget || !totemKinOnBoard(board, def)) return [];
    const totems = [...board.totems, { slot, def, level: 1, spent: 0, castCd: undefined }];
    // Gain per moonshard, with the price counted as at least 40. Otherwise a free totem would
    // divide by zero and beat everything: a gain of 10 is worth 0.25 when free and 0.1 at a price
    // of 100.
    return [{ worth: gain({ totems }) / Math.max(40, cost), idea: { kind: 'totem', totem: def.id, slot } }];
  });
  return worthiest(choices, 0);
}

export function bestUpgrade(board: Board, budget: number, danger: number): Idea | undefined {
  const gain = gainOn(board);
  const choices: Choice[] = [];
  // The gain is passed as a function because working it out scores the whole board again; what is
  // beyond the budget never gets that far.
  const offer = (idea: Idea, cost: number, adds: () => number): void => {
    if (cost <= budget) choices.push({ idea, worth: adds() / cost });
  };
  for (const tower of board.towers) {
    const { col, row, level } = tower;
    if (level >= topCreatureLevel) continue;
    offer({ kind: 'upgrade', col, row }, upgradeCost(level), () =>
      gain({ towers: replaced(board.towers, tower, { ...tower, level: level + 1 }) }),
    );
  }
  for (const totem of board.totems) {
    const { slot, def, level } = totem;
    offer({ kind: 'totemUp', slot }, totemLevelCost(def, level), () =>
      gain({ totems: replaced(board.totems, totem, { ...totem, level: level + 1 }) }),
    );
  }
  const level = board.crystalLevel;
  if (level < topCrystalLevel) {
    const learnsSpell = Object.values(crystalSpells).some((spell) => spell.level === level + 1);
    const damage = (crystalDamage(level + 1) - crystalDamage(level)) / 14;
    // The crystal is not part of towerPower, so it gets its own estimate. Danger 0.5 multiplies it
    // by 4, and a level that brings a spell by another 1.5.
    const adds = damage * (1 + danger * 6) * (learnsSpell ? 1.5 : 1);
    offer({ kind: 'crystal', what: 'upgrade' }, crystalUpgradeCost(level), () => adds);
  }
  // Upgrades that add nothing are refused, and spend() then remembers that there was nothing to
  // buy.
  return worthiest(choices, 0);
}

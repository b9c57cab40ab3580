// Orders for the village: the shaman, the houses and the forge, the roads, and the night event's treats.
import { classesOf } from '../../content/creature.ts';
import { groundById, totemPlots } from '../../content/grounds.ts';
import { bagCount, bagSize } from '../../content/items.ts';
import { treatCosts } from '../../content/night-lights.ts';
import { sortieLastIndex } from '../../content/roads.ts';
import { describeTotem } from '../../content/totem-texts.ts';
import { rollTotem, totemClasses, type TotemDef } from '../../content/totems.ts';
import { canAfford, forgeCap, houseChoices, recipeById, villageRules } from '../../content/village.ts';
import { towerAt, type Board } from '../../state/records.ts';
import { wholeOf } from '../../untrusted.ts';
import { boardRoadMap } from '../ground/board-ground.ts';
import { fillTorches } from '../ground/light.ts';
import { openRoad, rubbleRefusal, shutRoad } from '../ground/rubble.ts';
import { lastBossMonster } from '../horde/last-boss.ts';
import { damageMonster } from '../horde/monsters.ts';
import { crystalMaxHp, mendCrystal } from '../village/crystal.ts';
import { addTo } from '../village/loot.ts';
import { treatGifts, treatRefusal } from '../village/treats.ts';
import { payStock } from '../village/village.ts';
import type { Orders } from './order.ts';

/**
 * Compared with a roll out of 100: 54 is granted, 55 is refused.
 */
const boonChance = 55;
/** Until the gods may be asked again. */
export const boonRest = { granted: 1200, refused: 120 } as const;

/**
 * Feast, rally, rubble, rockfall, make and craft each look up the part of the road map they need,
 * so on a ground without that part they do nothing.
 */
export const villageOrders: Orders<
  'boon' | 'feast' | 'rally' | 'rubble' | 'rockfall' | 'make' | 'fetch' | 'treat' | 'craft'
> = {
  /** The shaman is asked for a blow against the whole horde, and does not always feel like it. */
  boon(state, board) {
    if (board.boonCd > 0) return;
    // Drawn only once the rest is over. An order that comes too early must not move the board's
    // random numbers, or everything rolled after it would change.
    const roll = board.rng.int(100);
    const granted = roll < boonChance;
    board.boonCd = granted ? boonRest.granted : boonRest.refused;
    // Monsters already at 0 health are left out, so they take no second blow and are not counted
    // in the event.
    const hit = granted ? board.monsters.filter((monster) => monster.hp > 0) : [];
    for (const monster of hit) {
      const pct = monster.boss ? 20 : 45;
      // A share of full health, not of what is left: with maxHp 1000 a boss takes 200 and any
      // other monster 450. The floor of 1 matters for tiny ones, as 45 percent of 2 would round
      // down to 0.
      damageMonster(monster, Math.max(1, Math.floor((monster.maxHp * pct) / 100)));
    }
    const at = hit.map(({ x, lane }) => ({ x: Math.round(x), lane }));
    state.events.push({ kind: 'boon', board: board.id, granted, roll, hit: hit.length, at });
  },

  feast(state, board) {
    const { feastCost, feastPct } = villageRules;
    // A crystal that has fallen cannot be fed back to life, so the feast is refused at 0 health
    // and the food is kept.
    if (!boardRoadMap(board)?.houses || board.stock.food < feastCost || board.crystalHp <= 0) return;
    board.stock.food -= feastCost;
    mendCrystal(board, feastPct);
    state.events.push({ kind: 'feast', board: board.id, hp: board.crystalHp });
  },

  /** Where on their way the walkers take their stand. */
  rally(state, board, command) {
    const map = boardRoadMap(board);
    const asked = wholeOf(command.d);
    if (!map?.sortie || asked === undefined) return;
    // A stand off the road is pulled to the nearest end instead of being refused: -5 becomes 0,
    // and anything past the last index becomes that index.
    const d = Math.max(0, Math.min(sortieLastIndex(map), asked));
    board.rally = d;
    state.events.push({ kind: 'rally', board: board.id, d });
  },

  rubble(state, board, command) {
    const map = boardRoadMap(board);
    const road = wholeOf(command.road);
    if (!map?.rubble || road === undefined || !map.rubble.roads.some((place) => place.road === road)) return;
    // Only a real true clears a road; any other value in the field is taken as a wish to shut it.
    const clear = command.clear === true;
    if (clear) {
      // Opening costs no stone, but the road must be one that is shut.
      if (!board.shut?.includes(road)) return;
      openRoad(board, road);
    } else {
      if (rubbleRefusal(board, map, road) !== undefined) return;
      board.stock.stone -= map.rubble.stone;
      shutRoad(board, road);
    }
    state.events.push({ kind: 'rubble', board: board.id, road, clear });
  },

  /** Rocks come down on the last boss: they break its ward, but never its last bit of health. */
  rockfall(state, board) {
    const rocks = boardRoadMap(board)?.rockfall;
    // An undefined rockfalls means the rocks still hang. The order sets it to 1, which bars a
    // second fall while it stays set.
    if (!rocks || board.rockfalls !== undefined || board.stock.stone < rocks.stone) return;
    const boss = lastBossMonster(state, board);
    // Somebody has to stand at the rocks to loose them, so a tower is needed on that very stand.
    if (!boss || !towerAt(board, rocks.stand.col, rocks.stand.row)) return;
    board.stock.stone -= rocks.stone;
    board.rockfalls = 1;
    boss.wardHp = undefined;
    // With maxHp 1000 and a pct of 30 the rocks are worth 300, but a boss with 200 left loses only
    // 199. The outer maximum keeps the result from going negative when the boss is already at 0.
    const dealt = Math.max(0, Math.min(boss.hp - 1, Math.floor((boss.maxHp * rocks.pct) / 100)));
    boss.hp -= dealt;
    // A longer stun that is already running is kept, not cut short.
    boss.stunTicks = Math.max(boss.stunTicks, rocks.stunTicks);
    state.events.push({ kind: 'rockfall', board: board.id, monster: boss.id, x: boss.x, dealt });
  },

  make(state, board, command) {
    // An index of -1 finds no house, so an unreadable number ends in the same refusal as one out
    // of range.
    const index = wholeOf(command.house) ?? -1;
    const house = boardRoadMap(board)?.houses?.[index];
    const resource = house && houseChoices(house).find((choice) => choice === command.resource);
    // Asking again for what the house already makes changes nothing, so repeating the order cannot
    // reset the timer below.
    if (!resource || board.houseMakes[index] === resource) return;
    board.houseMakes[index] = resource;
    if (house.kind === 'work') board.houseTimers[index] = 0;
    state.events.push({ kind: 'made', board: board.id, house: index, resource });
  },

  fetch(state, board, command) {
    const asked = wholeOf(command.drop);
    // An unreadable id becomes undefined and matches no drop.
    const drop = board.drops.find(({ id }) => id === asked);
    if (!board.orlen || !drop) return;
    board.orlen.target = drop.id;
    state.events.push({ kind: 'fetch', board: board.id, drop: drop.id });
  },

  treat(state, board, { what }) {
    // The own-property test matters because the name comes from outside: a word such as toString
    // would be found on the prototype by a plain lookup and give a price that is no number.
    if (board.event !== 'hollow' || !Object.hasOwn(treatCosts, what)) return;
    if (treatRefusal(board, what)) return;
    const candy = (board.candy ?? 0) - treatCosts[what];
    const max = crystalMaxHp(board);
    board.candy = candy;
    if (what === 'oil') fillTorches(board);
    if (what === 'lantern') board.lantern = true;
    // Mending is a share of the full health and stops at the maximum: with max 1000 and a mendPct
    // of 20, a crystal at 900 ends at 1000, not 1100.
    if (what === 'mend')
      board.crystalHp = Math.min(max, board.crystalHp + Math.floor((max * treatGifts.mendPct) / 100));
    if (what === 'shards') board.moonshards += treatGifts.shards;
    state.events.push({ kind: 'treat', board: board.id, what, candy });
  },

  craft(state, board, command) {
    const recipe = recipeById(command.recipe);
    const hasForge = boardRoadMap(board)?.houses?.some((house) => house.forge);
    if (!recipe || !hasForge || !canAfford(board.stock, recipe.cost)) return;
    const { makes } = recipe;
    if (makes.kind === 'item') {
      // A full bag refuses the order before anything is added or paid.
      if (bagCount(board.items) >= bagSize) return;
      addTo(board.items, makes.item, 1);
      state.events.push({ kind: 'crafted', board: board.id, recipe: recipe.id, item: makes.item });
    } else {
      const totem = forgeTotem(board);
      if (!totem) return;
      board.forged.push(totem);
      state.events.push({ kind: 'crafted', board: board.id, recipe: recipe.id, stone: totem.id });
    }
    // Paid last, because both branches may still return empty-handed. A full bag or a forge that
    // found nothing suitable costs no stock.
    payStock(board.stock, recipe.cost);
  },
};

/** Rolls until a totem suits somebody in town. The rolls that did not stay drawn. */
function forgeTotem(board: Board): TotemDef | undefined {
  // Tested before the first roll, so a full forge draws no random numbers.
  if (board.forged.length >= forgeCap(totemPlots(groundById(board.layout)))) return undefined;
  // One creature may bring several classes, and a totem needs to share just one of them with the
  // town.
  const town = new Set(board.towers.flatMap((tower) => classesOf(tower.bodyClass)));
  // Numbered by how many were forged before: the third totem of board 0 is forged-0-2.
  const id = `forged-${board.id}-${board.forged.length}`;
  // The limit of 50 keeps the order from running on when no roll suits; the caller then gets
  // undefined and takes no payment.
  for (let tries = 0; tries < 50; tries++) {
    const roll = rollTotem(board.rng, id);
    // With no towers there is nobody to suit, so the first roll is taken.
    if (town.size === 0 || totemClasses(roll).some((cls) => town.has(cls))) return describeTotem(roll);
  }
  return undefined;
}

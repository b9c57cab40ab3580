// A player of the story. It has the day's bench and nothing else, and does only what the screen would let it do:
// it follows the walkthrough, keeps to its plan, and works off the missions.
import { isHouseStand, roadHouseStand, sameStand } from '../../../src/scenes/story/floors.ts';
import { braziers, isFieldClear, wavesBeaten, type Day } from '../../../src/scenes/story/rules/day.ts';
import { isTaken, openMissions } from '../../../src/scenes/story/rules/missions.ts';
import { allowedPlacing, waitingStep } from '../../../src/scenes/story/rules/walkthrough.ts';
import { rallyNow, rockfallBlock } from '../../../src/scenes/story/rules/works.ts';
import type { WalkthroughStep } from '../../../src/tables/story/types.ts';
import { rosterKey, upgradeCost } from '../../../src/td/content/creature.ts';
import { bagCount } from '../../../src/td/content/items.ts';
import type { StandPlace } from '../../../src/td/content/road-maps.ts';
import { totemLevelCost } from '../../../src/td/content/totems.ts';
import { topCreatureLevel, topCrystalLevel } from '../../../src/td/content/top-levels.ts';
import { memberBuild, type WatchMember } from '../../../src/td/content/watch.ts';
import { standLit } from '../../../src/td/rules/ground/light.ts';
import { placeCost, towerReviveCost } from '../../../src/td/rules/orders/watch.ts';
import { crystalMaxHp, crystalUpgradeCost } from '../../../src/td/rules/village/crystal.ts';
import { totemKinOnBoard } from '../../../src/td/rules/watch/totem-bonus.ts';
import { towerAt, type Board } from '../../../src/td/state/records.ts';
import { guardCrystal, surgeInCrowd, wearGear, type Idea } from '../player.ts';
import { plans, type Plan, type Post } from './plans.ts';
import { isOpen, workVillage } from './village-work.ts';

/** One thing to do, or nothing: a person has one pair of hands. */
export function playDay(
  day: Day,
  bench: readonly WatchMember[],
  plan = plans[day.stop.id]!,
): Idea | undefined {
  const step = waitingStep(day);
  if (step) return followStep(step, bench);
  // The walkthrough wants its moonshards for itself.
  if (allowedPlacing(day) !== 'free') return undefined;
  const { board } = day;
  return (
    guardCrystal(board) ??
    raiseShield(board) ??
    useBag(day, plan) ??
    workVillage(day, plan) ??
    sendKeeper(day) ??
    spendShards(day, bench, plan) ??
    (plan.lacks?.has('gear') ? undefined : wearGear(board)) ??
    (plan.lacks?.has('surges') ? undefined : surgeInCrowd(board)) ??
    moveFlag(day, plan) ??
    blowHorn(day, plan)
  );
}

function place({ who, col, row }: Post, bench: readonly WatchMember[]): Idea & { kind: 'place' } {
  const member = bench.find(({ id }) => id === who);
  if (!member) throw new Error(`${who} has not joined the Watch yet`);
  return { kind: 'place', col, row, ...memberBuild(member) };
}

export function followStep(step: WalkthroughStep, bench: readonly WatchMember[]): Idea {
  switch (step.kind) {
    case 'place':
      return place({ who: step.who, ...step.at }, bench);
    case 'equip':
      return { kind: 'equip', ...step.at, slot: 'rune', gear: step.gear };
    case 'level':
      return { kind: 'upgrade', ...step.at };
    case 'set':
      return { kind: 'make', house: step.house, resource: step.resource };
  }
}

// --- The fight -------------------------------------------------------------------------------------------

/** A crowd of this size is worth whatever the bag can spare. */
const bigCrowd = 16;

/** The rocks; and the bag, for a boss that has come half of the way, or for a crowd before the crystal. */
function useBag(day: Day, { lacks }: Plan): Idea | undefined {
  const { state, board, config, stop } = day;
  if (!lacks?.has('rocks') && !rockfallBlock(state, board, config.floor)) return { kind: 'rockfall' };
  const isSlackDrum = board.items['war-drum'] && wavesBeaten(stop, board) && isOpen(day, 'use-item');
  if (isSlackDrum) return { kind: 'use', item: 'war-drum' };

  const near = board.monsters.filter(({ x }) => x < 300);
  const boss = near.find(({ boss, hp, maxHp, wardHp = 0 }) => boss && hp - wardHp > maxHp / 8);
  const isOverrun =
    (near.length >= bigCrowd && bagCount(board.items) > 3) ||
    (near.length >= 4 && board.crystalHp * 3 < 2 * crystalMaxHp(board));
  const target = boss ?? (isOverrun ? near[0] : undefined);
  const item = ['thunder-egg', 'bog-net', 'war-drum', 'whetstone', 'lullaby'].find((id) => board.items[id]);
  if (!target || !item) return undefined;
  const { col, row } = board.towers.at(-1)!;
  return { kind: 'use', item, x: target.x, lane: target.lane, monster: target.id, col, row };
}

const raiseShield = (board: Board): Idea | undefined =>
  board.crystalLevel >= 3 && board.shieldCd === 0 && board.monsters.filter(({ x }) => x <= 0).length >= 3
    ? { kind: 'crystal', what: 'shield' }
    : undefined;

const moveFlag = ({ board, config }: Day, { rally }: Plan): Idea | undefined =>
  rally === undefined || rallyNow(board, config.floor) === rally ? undefined : { kind: 'rally', d: rally };

const blowHorn = ({ board }: Day, { hornUntil = 0 }: Plan): Idea | undefined =>
  board.wave < hornUntil && board.hornCd === 0 && isFieldClear(board) ? { kind: 'rush' } : undefined;

/** The stands that the missions still want somebody on, when their time has come. */
function wantedStands(day: Day): StandPlace[] {
  const { board, config, stop } = day;
  const { rockfall, rubble } = config.floor;
  if (!wavesBeaten(stop, board))
    return rockfall && isOpen(day, 'rockfall') && board.wave >= stop.waves - 1 ? [rockfall.stand] : [];
  return [
    ...(isOpen(day, 'light') ? braziers(day).map(({ stand }) => stand) : []),
    ...(isOpen(day, 'rubble') ? [rubble!.roads[0]!.stand] : []),
    ...(openMissions(day).length > 0 ? config.floor.houses!.map(({ stand }) => stand) : []),
  ];
}

/** Moves the weakest of those who are not needed where they are. */
function sendKeeper(day: Day): Idea | undefined {
  const { board, config } = day;
  const wanted = wantedStands(day);
  const to = wanted.find((stand) => !isTaken(day, stand) && standLit(board, stand));
  const [spare] = board.towers
    .filter(
      (tower) =>
        tower.moveRest === 0 &&
        !isHouseStand(config, tower) &&
        !wanted.some((stand) => sameStand(stand, tower)),
    )
    .sort((a, b) => a.level - b.level);
  return to && spare && { kind: 'move', col: spare.col, row: spare.row, toCol: to.col, toRow: to.row };
}

// --- Moonshards ------------------------------------------------------------------------------------------

/** The fallen, a forged totem, the next post of the plan; while it saves for those, only the cheapest levels. */
function spendShards(day: Day, bench: readonly WatchMember[], plan: Plan): Idea | undefined {
  const { board } = day;
  const fallen = board.towers.find(
    (tower) => tower.deadTicks > 100 && board.moonshards >= towerReviveCost(tower.level),
  );
  if (fallen) return { kind: 'towerRevive', col: fallen.col, row: fallen.row };
  const totem = waitingTotem(board);
  if (totem && board.moonshards >= totem.cost)
    return { kind: 'totem', totem: totem.id, slot: board.totems.length };

  const standing = board.towers.map(rosterKey);
  const next = plan.posts
    .map((post) => place(post, bench))
    .find(
      (post) =>
        !standing.includes(rosterKey(post)) && !towerAt(board, post.col, post.row) && standLit(board, post),
    );
  if (next && board.moonshards >= placeCost(next.parts)) return next;
  if (plan.lacks?.has('levels')) return undefined;
  // The last wave's pay is kept for the fallen, and for a totem that a mission still wants.
  if (board.wave >= day.stop.waves && isOpen(day, 'stand-stone')) return undefined;
  return raiseCheapest(day, next || totem ? upgradeCost(1) : Infinity, plan);
}

const waitingTotem = (board: Board) =>
  board.forged.find(
    (def) => totemKinOnBoard(board, def) && !board.totems.some((totem) => totem.def.id === def.id),
  );

/** Those who work a house grow by working, so they are only paid for when nobody else can be. */
const houseWorth = 0.4;

function worthOf({ config }: Day, stand: StandPlace, { senderWorth = houseWorth }: Plan): number {
  if (sameStand(stand, roadHouseStand(config))) return senderWorth;
  return isHouseStand(config, stand) ? houseWorth : 1;
}

function raiseCheapest(day: Day, most: number, plan: Plan): Idea | undefined {
  const { board } = day;
  const raises: { cost: number; worth: number; idea: Idea }[] = board.towers
    .filter((tower) => tower.level < topCreatureLevel)
    .map(({ level, col, row }) => ({
      cost: upgradeCost(level),
      worth: worthOf(day, { col, row }, plan),
      idea: { kind: 'upgrade', col, row },
    }));
  for (const { def, level, slot } of board.totems) {
    raises.push({ cost: totemLevelCost(def, level), worth: 1, idea: { kind: 'totemUp', slot } });
  }
  if (board.crystalLevel < topCrystalLevel && !plan.lacks?.has('crystal')) {
    raises.push({
      cost: crystalUpgradeCost(board.crystalLevel),
      worth: 1.5,
      idea: { kind: 'crystal', what: 'upgrade' },
    });
  }
  const [best] = raises.sort((a, b) => a.cost / a.worth - b.cost / b.worth);
  return best && best.cost <= Math.min(most, board.moonshards) ? best.idea : undefined;
}

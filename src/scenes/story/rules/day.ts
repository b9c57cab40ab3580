// A day of the story, apart from its pictures: how its match begins, and what is kept beside the match while it lasts.
import { watchMember } from '../../../tables/story/progress.ts';
import type { StoryStop, WalkthroughStep } from '../../../tables/story/types.ts';
import type { Build } from '../../../td/content/creature.ts';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import {
  canAfford,
  emptyStock,
  stockKinds,
  villageRules,
  walkerCost,
  type Stock,
  type StockKind,
} from '../../../td/content/village.ts';
import { memberBuild } from '../../../td/content/watch.ts';
import { darkAtCrystal, standRange, torchReady, type Darkness } from '../../../td/rules/ground/light.ts';
import type { SimEvent } from '../../../td/state/events.ts';
import { towerAt, type Board, type SimOptions, type SimState } from '../../../td/state/records.ts';
import { groundConfig, type GroundConfig } from '../floors.ts';

/** The story's monsters walk slower than those of a run. */
const storyPacePct = 70;

/** What has happened during the day that the board does not remember. */
export interface Tally {
  made: Stock;
  /** What a house has been set to at some time. */
  set: Set<string>;
  walkers: number;
  forged: number;
  crafted: number;
  stood: number;
  used: number;
  feasts: number;
  /** The most braziers that were at their fullest at one time. */
  lit: number;
  rocks: number;
  rubble: number;
  surges: number;
  /** How often the crystal's rapid fire was used. */
  rapidFires: number;
  /** Ticks in which the walkers had nothing to eat, and nobody was making any. */
  hungry: number;
}

export interface Day {
  readonly stop: StoryStop;
  readonly config: GroundConfig;
  readonly state: SimState;
  readonly board: Board;
  readonly tally: Tally;
  /** Who can be stood, whether they stand already or not. */
  readonly bench: readonly Build[];
  /** The walkthrough, unless the player knows it by now. */
  readonly steps: readonly WalkthroughStep[];
  /** The walkthrough's current step; past its end once it is over. */
  step: number;
  /** The last step whose lines were spoken. */
  stepSaid: number;
}

/** What a stop changes of a match. Without a stop it is the village green, for as long as it lasts. */
export function daySimGround(stop: StoryStop | undefined): Partial<SimOptions> {
  const { id: layout, starts } = groundConfig(stop?.floor);
  if (!stop) return { layout };
  const guard = starts && watchMember(starts.who);
  return {
    layout,
    night: stop.night,
    planted: guard && [{ col: starts.col, row: starts.row, ...memberBuild(guard), level: 1 }],
    lastWave: stop.waves,
    lastBoss: stop.boss,
    lastBossPct: stop.bossPct,
    lastEscort: stop.escort,
    waveBosses: stop.waveBosses,
    gearGift: stop.gearGift,
    hpLead: stop.hpLead,
    crowdPct: stop.crowdPct,
    mobPacePct: storyPacePct,
  };
}

/** Whoever has been through the walkthrough once gets its day back without it: only the jobs and the advice remain. */
export function openDay(
  stop: StoryStop,
  state: SimState,
  { bench, knowsWay = false }: { bench: readonly Build[]; knowsWay?: boolean },
): Day {
  // oxfmt-ignore
  const tally = { made: emptyStock(), set: new Set<string>(), walkers: 0, forged: 0, crafted: 0, stood: 0, used: 0, feasts: 0, lit: 0, rocks: 0, rubble: 0, hungry: 0, surges: 0, rapidFires: 0 };
  return {
    stop,
    config: groundConfig(stop.floor),
    state,
    board: state.boards[0]!,
    tally,
    bench,
    steps: knowsWay ? [] : (stop.tutorial ?? []),
    step: 0,
    stepSaid: -1,
  };
}

export function countEvent({ tally }: Day, event: SimEvent): void {
  if (event.kind === 'harvest') {
    const kind = stockKinds.find((known) => known === event.resource);
    if (kind) tally.made[kind] += event.amount;
  } else if (event.kind === 'crafted') tally[event.stone === undefined ? 'crafted' : 'forged'] += 1;
  else if (event.kind === 'walkerOut') tally.walkers += 1;
  else if (event.kind === 'totemPlaced') tally.stood += 1;
  else if (event.kind === 'used') tally.used += 1;
  else if (event.kind === 'feast') tally.feasts += 1;
  else if (event.kind === 'surge') tally.surges += 1;
  else if (event.kind === 'crystalRapid') tally.rapidFires += 1;
  else if (event.kind === 'rockfall') tally.rocks += 1;
  else if (event.kind === 'rubble' && !event.clear) tally.rubble += 1;
}

/** The braziers of the day's floor, and whether each burns at its fullest for a keeper beside it. */
export function braziers({ config, board }: Day): { stand: StandPlace; full: boolean }[] {
  return (config.night?.torches ?? []).flatMap(({ kind, stand }, index) =>
    kind === 'brazier'
      ? { stand, full: standRange(board, stand) !== undefined && torchReady(board, index) }
      : [],
  );
}

/** Why nobody can hit what is biting the crystal; nothing while nobody bites it or the light is good. */
export const bittenInDark = ({ board }: Day): Darkness | undefined =>
  board.monsters.some(({ hp, x }) => hp > 0 && x <= 0) ? darkAtCrystal(board) : undefined;

/** What the road house pays its walkers in. */
export function walkersMeal({ board, config }: Day): StockKind {
  const roadHouse = config.floor.houses?.findIndex(({ kind }) => kind === 'road') ?? -1;
  return stockKinds.find((kind) => kind === board.houseMakes[roadHouse]) ?? 'food';
}

/** Another walker would go, but there is nothing to eat, and nobody is making any. */
function areWalkersHungry(day: Day): boolean {
  const { board, config } = day;
  const meal = walkersMeal(day);
  if (board.walkers.length >= villageRules.cap || canAfford(board.stock, walkerCost(meal))) return false;
  const houses = config.floor.houses ?? [];
  return !houses.some(
    ({ kind, stand }, house) =>
      kind === 'work' && board.houseMakes[house] === meal && towerAt(board, stand.col, stand.row),
  );
}

/** What stays done once the board has shown it. Call it after every tick. */
export function countBoard(day: Day): void {
  if (areWalkersHungry(day)) day.tally.hungry += 1;
  for (const resource of day.board.houseMakes) day.tally.set.add(resource);
  if (day.board.torchR)
    day.tally.lit = Math.max(day.tally.lit, braziers(day).filter(({ full }) => full).length);
}

export const isFieldClear = (board: Board): boolean =>
  board.pending.length === 0 && board.monsters.every((monster) => monster.hp <= 0);

export const wavesBeaten = (stop: StoryStop, board: Board): boolean =>
  board.wave >= stop.waves && isFieldClear(board);

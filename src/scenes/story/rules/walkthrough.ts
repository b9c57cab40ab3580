// The walkthrough: which step the player is asked for, when it holds the clock, and who may be placed where.
//
// Only the board moves the walkthrough on. A queued command releases the clock for as long as it needs, and if the
// rules refuse it, the same step waits again.
import { watchMember } from '../../../tables/story/progress.ts';
import type { StoryStop, WalkthroughStep } from '../../../tables/story/types.ts';
import { rosterKey, upgradeCost } from '../../../td/content/creature.ts';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { canAfford, villageRules } from '../../../td/content/village.ts';
import { memberBuild } from '../../../td/content/watch.ts';
import { placeCost } from '../../../td/rules/orders/watch.ts';
import { countIn } from '../../../td/rules/village/loot.ts';
import { wornGear } from '../../../td/rules/watch/tower-stats.ts';
import { towerAt, type Board, type Tower } from '../../../td/state/records.ts';
import { nearCrossing, roadHouseStand, sameStand, standsFor } from '../floors.ts';
import { isFieldClear, wavesBeaten, type Day } from './day.ts';

type PlaceStep = Extract<WalkthroughStep, { kind: 'place' }>;

export const currentStep = (day: Day): WalkthroughStep | undefined => day.steps[day.step];

/** Its walkthrough has been gone through before. */
export const isRematch = ({ stop, steps }: Day): boolean => stop.tutorial !== undefined && steps.length === 0;

const isFree = (board: Board, { col, row }: StandPlace): boolean => !towerAt(board, col, row);

function buildOf(who: string) {
  const member = watchMember(who);
  return member && memberBuild(member);
}

function towerOf(board: Board, who: string): Tower | undefined {
  const build = buildOf(who);
  return build && board.towers.find((tower) => rosterKey(tower) === rosterKey(build));
}

const canPayFor = (board: Board, who: string): boolean =>
  board.moonshards >= placeCost(buildOf(who)?.parts ?? []);

const placedSoFar = (day: Day): PlaceStep[] =>
  day.steps.slice(0, day.step).filter((step) => step.kind === 'place');

/** Whom a step is about: the creature that an earlier step put on that stand, wherever it has been moved since. */
function subjectAt(day: Day, stand: StandPlace): Tower | undefined {
  const placed = placedSoFar(day).find(({ at }) => sameStand(at, stand));
  return (placed && towerOf(day.board, placed.who)) ?? towerAt(day.board, stand.col, stand.row);
}

/** The gift has come, and is neither in the bag nor worn. */
function giftScrapped({ state, board }: Day): boolean {
  const gift = state.gearGift;
  return gift?.given === true && countIn(board.gear, gift.gear) === 0 && !isWorn(board, gift.gear);
}

const isWorn = (board: Board, gear: string): boolean =>
  board.towers.some((tower) => wornGear(tower.worn).includes(gear));

function stepDone(day: Day, step: WalkthroughStep): boolean {
  const { board } = day;
  switch (step.kind) {
    case 'place':
      return !isFree(board, step.at);
    case 'equip':
      return isWorn(board, step.gear) || giftScrapped(day);
    case 'level':
      return (subjectAt(day, step.at)?.level ?? 0) >= step.level;
    case 'set':
      return board.houseMakes[step.house] === step.resource;
  }
}

/** Whether its time has come and the player has what it takes. */
function stepUp(day: Day, step: WalkthroughStep): boolean {
  const { board } = day;
  if (board.wave < step.wave - 1 || (board.wave < step.wave && !isFieldClear(board))) return false;
  if (stepDone(day, step)) return true;
  switch (step.kind) {
    case 'place':
      return canPayFor(board, step.who);
    case 'equip':
      return countIn(board.gear, step.gear) > 0;
    case 'level': {
      const tower = subjectAt(day, step.at);
      return tower !== undefined && board.moonshards >= upgradeCost(tower.level);
    }
    case 'set':
      return true;
  }
}

/** Somebody who was placed has been sold: that step is asked for again, on another stump if theirs is taken. */
function stepToRepeat(day: Day): PlaceStep | undefined {
  const { board, config } = day;
  const step = placedSoFar(day).find(({ who }) => !towerOf(board, who));
  if (!step || isFree(board, step.at)) return step;
  const [at] = nearCrossing(
    config,
    standsFor(config, 'defense').filter((stand) => isFree(board, stand)),
  );
  return at && { ...step, at };
}

/** What the player is being asked to do right now, with the stand at which it is done. */
export function waitingStep(day: Day): WalkthroughStep | undefined {
  const step = currentStep(day);
  if (!step) return undefined;
  const again = stepToRepeat(day);
  if (again) return canPayFor(day.board, again.who) ? again : undefined;
  if (!stepUp(day, step) || stepDone(day, step)) return undefined;
  if (step.kind === 'place' || step.kind === 'set') return step;
  const { col, row } = subjectAt(day, step.at) ?? step.at;
  return { ...step, at: { col, row } };
}

/** The clock stands while a step waits, except to carry out what the player has asked for. */
export const stepWaiting = (day: Day): boolean =>
  day.state.pending.length === 0 && waitingStep(day) !== undefined;

/** Passes the steps that are done. After the last wave nothing more is earned, so the rest is let go. */
export function advanceSteps(day: Day): void {
  if (wavesBeaten(day.stop, day.board)) day.step = day.steps.length;
  for (
    let step = currentStep(day);
    step && stepUp(day, step) && stepDone(day, step);
    step = currentStep(day)
  ) {
    day.step += 1;
  }
}

/** The current step, once: when it has come due and its lines are still to be spoken. */
export function announceStep(day: Day): WalkthroughStep | undefined {
  const step = currentStep(day);
  if (!step || day.stepSaid === day.step || waitingStep(day)?.id !== step.id) return undefined;
  day.stepSaid = day.step;
  return step;
}

/** Whether a step has been announced or passed. One that does not exist is not waited for. */
export function stepReached(day: Day, id: string): boolean {
  const index = day.steps.findIndex((step) => step.id === id);
  return index <= day.stepSaid || index < day.step;
}

/** From so many waves before the last, food comes too late to matter. */
const foodLead = 2;

const workedHouses = ({ board, config }: Day): number[] =>
  (config.floor.houses ?? []).flatMap(({ kind, stand }, house) =>
    kind === 'work' && !isFree(board, stand) ? house : [],
  );

/** Another walker can come: he is paid for, or his food is being made. */
const canFeedWalkers = (day: Day): boolean =>
  canAfford(day.board.stock, villageRules.walkerCost) ||
  workedHouses(day).some((house) => day.board.houseMakes[house] === 'food');

/**
 * The walkthrough leaves the only farm on wood, and without walkers its boss runs through to the crystal. This is the
 * house to put back on food, once it has made what it was told to. It is advice, and holds no clock.
 */
export function houseToFeed(day: Day): number | undefined {
  const { stop, board, tally } = day;
  if (!stop.tutorial || currentStep(day) || board.wave > stop.waves - foodLead) return undefined;
  const owesGoods = stop.missions.some((job) => job.kind === 'set' && tally.made[job.resource] === 0);
  return owesGoods || canFeedWalkers(day) ? undefined : workedHouses(day)[0];
}

/** Enough for the first day's walkers to hold its boss. */
export const goodSenderLevel = 3;

/** Until this wave has come, fighters are the better buy. On the pass all of them stand before anybody gets a level. */
const senderFrom = ({ floor }: StoryStop): number => (floor === 'pass' ? 7 : 4);

/** Walkers are as strong as whoever sends them, and that one stands far from the fight and is easily forgotten. */
export function senderToRaise(day: Day): StandPlace | undefined {
  const { stop, board, config } = day;
  if (!stop.walkersDecide || currentStep(day) || wavesBeaten(stop, board)) return undefined;
  if (board.wave < senderFrom(stop) || !canFeedWalkers(day)) return undefined;
  const { col, row } = roadHouseStand(config);
  const sender = towerAt(board, col, row);
  const isWeak = sender !== undefined && sender.level < goodSenderLevel;
  return isWeak && board.moonshards >= upgradeCost(sender.level) ? { col, row } : undefined;
}

/** `free` outside the walkthrough; in it, only the creature of the waiting step may be placed, on its stand. */
export function allowedPlacing(day: Day): 'free' | 'none' | PlaceStep {
  if (!currentStep(day)) return 'free';
  const step = waitingStep(day);
  return step?.kind === 'place' ? step : 'none';
}

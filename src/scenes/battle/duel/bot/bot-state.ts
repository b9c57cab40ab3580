// What the practice bot has and remembers. It plays the village over the fence with ordinary commands.
import { bodyShapeOf, parseBodyClass, partsFromGenes, type Build } from '../../../../td/content/creature.ts';
import { describeTotem } from '../../../../td/content/totem-texts.ts';
import { rollTotem, totemBook, type TotemBook, type TotemDef } from '../../../../td/content/totems.ts';
import { WATCH_ROSTER } from '../../../../td/content/watch.ts';
import { SeededRandom } from '../../../../td/rng.ts';
import type { CommandFields, CommandKind } from '../../../../td/state/commands.ts';
import type { SimState } from '../../../../td/state/records.ts';

/** A command that still lacks its tick and its board. */
export type Idea = { [Kind in CommandKind]: { kind: Kind } & CommandFields[Kind] }[CommandKind];

export interface BotSend {
  monster: string;
  count: number;
  lane: number;
}

/** A look into the future: a copy of the match in which only the board `focus` plays on, for `left` more ticks. */
export type BotJob = { sim: SimState; focus: number; left: number } & (
  | { kind: 'danger'; startHp: number; max: number }
  | {
      kind: 'send';
      send: BotSend;
      /** The sent monsters have this id or a higher one. */
      before: number;
      /** Ids of those that came as far as the crystal. */
      reached: Set<number>;
      /** The most of them that were on the road at once. */
      seen: number;
      /** The tick of the real match at which the job began. */
      at: number;
    }
);

export interface BotState {
  /** Tick of the next decision. */
  nextAt: number;
  roster: readonly Required<Build>[];
  stones: TotemBook;
  /** Sends that are still to be measured. */
  queue: BotSend[];
  job: BotJob | undefined;
  /** `chance` is the share that got through, `at` the tick at which it was tried. */
  best: (BotSend & { chance: number; at: number }) | undefined;
  /** Of the last best send that grew too old. */
  lastBestChance: number;
  /** The share of its crystal that the bot expects to lose soon. */
  danger: number;
  dangerAt: number;
  lastMoveAt: number;
  /** Which creature is tried on other stands next. */
  moveCursor: number;
  /** Signature of the last situation in which nothing was worth buying. */
  idle: string | undefined;
}

/** The member of the Watch who leads the practice village. */
export const botHeroId = 'squelch';

export function botRoster(excludedId: string): Required<Build>[] {
  return WATCH_ROSTER.filter(({ id }) => id !== excludedId)
    .slice(0, 11)
    .map(({ ombrelClass, combo }) => ({
      bodyClass: parseBodyClass(ombrelClass),
      bodyShape: bodyShapeOf(combo),
      parts: partsFromGenes(combo),
    }));
}

export function botTotems(seed: number, count = 4): TotemDef[] {
  const rng = new SeededRandom(seed >>> 0);
  return Array.from({ length: count }, (_, i) => describeTotem(rollTotem(rng, `bot-${i}`)));
}

export function newBotState(excludedId: string, seed = 1): BotState {
  return {
    nextAt: 0,
    roster: botRoster(excludedId),
    stones: totemBook(botTotems(seed)),
    queue: [],
    job: undefined,
    best: undefined,
    lastBestChance: 0,
    danger: 0,
    dangerAt: -Infinity,
    lastMoveAt: -Infinity,
    moveCursor: 0,
    idle: undefined,
  };
}

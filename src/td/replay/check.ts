// Plays recorded fights again to see whether they come out as claimed. The files may come from anywhere: every
// one ends in an answer. A check pauses every 200 ticks, so that a page stays alive meanwhile.
import { isInbound, parseInbound } from '../duel/inbound.ts';
import { step } from '../rules/step.ts';
import { compareCommands, enqueue } from '../state/command-queue.ts';
import { isCrossBoard, type Command, type OutboundCommand } from '../state/commands.ts';
import { createSim } from '../state/create.ts';
import { drainEvents, type SimEvent } from '../state/events.ts';
import { hashState } from '../state/hash.ts';
import type { SimState } from '../state/records.ts';
import { isRecord } from '../untrusted.ts';
import { enterGround, matchSim, runSimOptions, type MatchSetup, type RunSetup } from './setup.ts';

export const checkpointEvery = 200;
const mostTicks = 36_000;
export const mostCommands = 60_000;
/** Far more than an honest board holds; a single tick with tens of thousands takes seconds. */
const mostMonsters = 2000;

/** What a run notes every 200 ticks, to find where two machines part. */
export interface Checkpoint {
  tick: number;
  hash: string;
  wave: number;
  kills: number;
  shards: number;
  crystal: number;
  hero: [x: number, y: number, hp: number, level: number, deadTicks: number] | null;
  monsters: number;
  towers: string[];
  totems: string[];
}

export type Refused = { ok: false; why: string };

export type RunCheck =
  | {
      ok: true;
      state: SimState;
      hash: string;
      /** The first checkpoint that differs. */
      diverged?: { client: Checkpoint; server: Checkpoint };
    }
  | Refused;

export type BoardCheck =
  | { ok: true; state: SimState; hash: string; outbound: { cmd: OutboundCommand; tick: number }[] }
  | Refused;

export function checkpoint(state: SimState): Checkpoint {
  const board = state.boards[0]!;
  const { hero } = board;
  return {
    tick: state.tick,
    hash: hashState(state),
    wave: board.wave,
    kills: board.kills,
    shards: board.moonshards,
    crystal: board.crystalHp,
    hero: hero ? [hero.x, hero.y, hero.hp, hero.level, hero.deadTicks] : null,
    monsters: board.monsters.filter((monster) => monster.hp > 0).length,
    towers: board.towers.map(({ col, row, bodyClass, level }) => `${col},${row}:${bodyClass}:${level}`),
    totems: board.totems.map(({ slot, def, level }) => `${slot}:${def.id}:${level}`),
  };
}

export interface Recording {
  ticks: number;
  hash: string;
  commands: readonly Command[];
  checkpoints: readonly Checkpoint[];
}

/** A run to be checked. Nobody checks more than an hour, so a longer one counts as far as that. */
export function recordingOf(state: SimState, checkpoints: readonly Checkpoint[]): Recording {
  const end = state.tick > mostTicks ? checkpoints.find(({ tick }) => tick === mostTicks) : undefined;
  const ticks = end?.tick ?? state.tick;
  const within = ({ tick }: { tick: number }): boolean => tick <= ticks;
  return {
    ticks,
    hash: end?.hash ?? hashState(state),
    commands: state.log.filter(within),
    checkpoints: checkpoints.filter(within),
  };
}

// --- The checks ------------------------------------------------------------------------------------------

export function* replayRunSteps(
  setup: RunSetup,
  commands: unknown,
  ticks: number,
  checkpoints: readonly Checkpoint[] = [],
  onTick?: (events: SimEvent[], tick: number) => void,
): Generator<number, RunCheck, void> {
  const refusal = refuseSize(commands, ticks);
  if (refusal) return refusal;
  try {
    enterGround(setup);
    const state = createSim(setup.seed, runSimOptions(setup));
    const log = readLog(commands as unknown[], (entry) => readRunCommand(entry, ticks));
    if (!Array.isArray(log)) return log;

    const recorded = new Map(
      checkpoints.filter((point) => Number.isInteger(point?.tick)).map((point) => [point.tick, point]),
    );
    let diverged: { client: Checkpoint; server: Checkpoint } | undefined;
    const feed = logFeeder(state, log);
    while (state.tick < ticks) {
      if (!feed()) return refuse('a command that could not be queued');
      step(state);
      takeEvents(state, onTick);
      if (state.tick % checkpointEvery !== 0) continue;
      const client = diverged ? undefined : recorded.get(state.tick);
      if (client) {
        const server = checkpoint(state);
        if (server.hash !== client.hash) diverged = { client, server };
      }
      yield state.tick;
    }
    return { ok: true, state, hash: hashState(state), ...(diverged ? { diverged } : {}) };
  } catch (error) {
    return refuseFor(error);
  }
}

export function* replayBoardSteps(
  setup: MatchSetup,
  side: number,
  commands: unknown,
  ticks: number,
  onTick?: (events: SimEvent[], tick: number) => void,
): Generator<number, BoardCheck, void> {
  const refusal = refuseSize(commands, ticks);
  if (refusal) return refusal;
  try {
    enterGround({ ground: setup.ground, layout: setup.layout });
    const state = matchSim(setup, side);
    const log = readLog(commands as unknown[], (entry) => readMatchCommand(entry, ticks, side));
    if (!Array.isArray(log)) return log;

    const outbound: { cmd: OutboundCommand; tick: number }[] = [];
    const feed = logFeeder(state, log);
    while (state.tick < ticks) {
      if (!feed()) return refuse('a command that could not be queued');
      if (crowdOf(state, side) > mostMonsters) return refuse('more monsters than a board can hold');
      step(state);
      takeEvents(state, (events, tick) => {
        for (const event of events) if (event.kind === 'outbound') outbound.push({ cmd: event.cmd, tick });
        onTick?.(events, tick);
      });
      if (state.tick % checkpointEvery === 0) yield state.tick;
    }
    return { ok: true, state, hash: hashState(state), outbound };
  } catch (error) {
    return refuseFor(error);
  }
}

/** Runs a check, or any other such generator, to its end in one go. */
export function runToEnd<T>(steps: Generator<unknown, T, void>): T {
  let next = steps.next();
  while (!next.done) next = steps.next();
  return next.value;
}

// --- The log ---------------------------------------------------------------------------------------------

function refuse(why: string): Refused {
  return { ok: false, why };
}

function refuseFor(error: unknown): Refused {
  return refuse(`the log broke the rules: ${error instanceof Error ? error.message : String(error)}`);
}

function refuseSize(commands: unknown, ticks: number): Refused | undefined {
  if (!Number.isInteger(ticks) || ticks < 0 || ticks > mostTicks) return refuse('an impossible length');
  if (!Array.isArray(commands) || commands.length > mostCommands) return refuse('no command log');
  return undefined;
}

/** Why an entry is refused. A text, because a command is a record from outside and may hold any field. */
type Reason = string;

/** The log's commands in the order in which they act, or the first refusal. */
function readLog(
  entries: readonly unknown[],
  read: (entry: unknown) => Command | Reason,
): Command[] | Refused {
  const log: Command[] = [];
  for (const entry of entries) {
    const command = read(entry);
    if (typeof command === 'string') return refuse(command);
    log.push(command);
  }
  return isInOrder(log) ? log : log.sort(compareCommands);
}

/**
 * Every log is, as a fight leaves it, and is not sorted again: under older rules some kinds tie with all others, and
 * browsers would put those in different places.
 */
function isInOrder(log: readonly Command[]): boolean {
  return !log.some((command, at) => at > 0 && compareCommands(log[at - 1]!, command) > 0);
}

/** Whatever names a kind. What else it holds is tested by the order that carries it out. */
function isCommand(entry: unknown): entry is Command {
  return isRecord(entry) && typeof entry.kind === 'string';
}

function isWithin({ tick }: Command, ticks: number): boolean {
  return Number.isInteger(tick) && tick >= 1 && tick <= ticks;
}

function readRunCommand(entry: unknown, ticks: number): Command | Reason {
  if (!isCommand(entry) || entry.board !== 0) return 'a command for another board';
  return isWithin(entry, ticks) ? entry : 'a command outside the run';
}

function readMatchCommand(entry: unknown, ticks: number, side: number): Command | Reason {
  if (!isCommand(entry)) return 'not a command';
  if (!isWithin(entry, ticks)) return 'a command outside the match';
  const isOwn = isCrossBoard(entry) ? entry.from === side && entry.board === 1 - side : entry.board === side;
  if (!isOwn) return 'a command for another board';
  if (!isInbound(entry.kind)) return entry;
  const bounded = parseInbound(entry, side);
  return bounded ? { ...bounded, tick: entry.tick } : 'not a command';
}

/** The monsters on a board once what is queued for it has come over the fence. */
function crowdOf({ boards, pending }: SimState, side: number): number {
  const coming = pending.reduce((sum, command) => sum + (command.kind === 'sendIn' ? command.count : 0), 0);
  return boards[side]!.monsters.length + coming;
}

/** Queues each tick's commands just before its step, which keeps the queue short. */
function logFeeder(state: SimState, log: readonly Command[]): () => boolean {
  let next = 0;
  return () => {
    while (log[next]?.tick === state.tick + 1) if (!enqueue(state, log[next++]!)) return false;
    return true;
  };
}

function takeEvents(state: SimState, onTick?: (events: SimEvent[], tick: number) => void): void {
  if (onTick) onTick(drainEvents(state), state.tick);
  else state.events.length = 0;
}

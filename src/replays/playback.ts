// Plays a checked file again, tick by tick, for whoever shows it.
import { totemName } from '../td/content/totem-texts.ts';
import type { TotemDef } from '../td/content/totems.ts';
import { isInbound, parseInbound } from '../td/duel/inbound.ts';
import { currentEngine, type RulesEngine } from '../td/engine.ts';
import { runToEnd } from '../td/replay/check.ts';
import type { MatchFile, ReplayFile } from '../td/replay/file.ts';
import type { Command } from '../td/state/commands.ts';
import type { Board, SimState } from '../td/state/records.ts';
import { replaySteps } from './check.ts';
import { fillFromTemplate } from './graft.ts';
import { rulesWorld } from './rules-loader.ts';

export interface Playback {
  file: ReplayFile;
  engine: RulesEngine;
  /** What the views read. Its events are theirs to drain, with the engine's `drainEvents`. */
  state: SimState;
  /** The same beginning under today's rules; only for a file of older ones. */
  template: SimState | undefined;
  /** The other village of a duel, when its own file plays alongside. Its board then shows in `state`. */
  other: OtherSide | undefined;
}

interface OtherSide {
  file: MatchFile;
  state: SimState;
  /** The untouched board that the recorded side had in this one's place. */
  standIn: Board;
}

/** `otherFile` is left out unless it is the other side of the same kind of duel, under the same rules. */
export function startPlayback(recorded: ReplayFile, otherFile?: ReplayFile): Playback {
  const file = nameStones(recorded);
  const engine = rulesWorld(file.rules);
  const state = queuedState(file, engine);
  const template = engine === currentEngine ? undefined : firstState(file, currentEngine);
  const playback: Playback = { file, engine, state, template, other: undefined };
  if (file.kind === 'match' && otherFile?.kind === 'match') {
    const { board, rules } = otherFile;
    if (board !== file.board && rules === file.rules) {
      playback.other = {
        file: otherFile,
        state: queuedState(nameStones(otherFile), engine),
        standIn: state.boards[board]!,
      };
      engine.linkSides(state, playback.other.state, board);
    }
  }
  if (template) fillFromTemplate(state, template);
  return playback;
}

/** A file has its stones' names in the language of whoever wrote it. No digits depend on them. Old stones have no parts. */
function nameStones<File extends ReplayFile>(file: File): File {
  const named = (stones: readonly TotemDef[]): TotemDef[] =>
    stones.map((stone) => ({ ...stone, name: totemName({ parts: stone.parts ?? [] }) || stone.name }));
  const stones = file.kind === 'run' ? named(file.setup.stones ?? []) : (file.setup.stones ?? []).map(named);
  return { ...file, setup: { ...file.setup, stones } };
}

export function isPlayedOut({ state, file }: Playback): boolean {
  return state.tick >= file.ticks;
}

/** One tick of both sides. */
export function stepPlayback({ engine, state, template, other }: Playback): void {
  // The recorded side could not see the other one fall, and went on paying for what it sent there.
  if (other) state.boards[other.file.board] = other.standIn;
  engine.step(state);
  if (other) {
    engine.linkSides(state, other.state, other.file.board);
    engine.stepOtherSide(state, other.state, other.file.board, other.file.ticks);
  }
  if (template) fillFromTemplate(state, template);
}

/** The match at tick 0, as a check makes it: that also settles where the hero may walk. */
export function firstState(file: ReplayFile, engine: RulesEngine): SimState {
  const begun = runToEnd(replaySteps({ ...file, commands: [], ticks: 0 }, engine));
  if (!begun.ok) throw new Error(begun.why);
  return begun.state;
}

function queuedState(file: ReplayFile, engine: RulesEngine): SimState {
  const state = firstState(file, engine);
  for (const command of file.commands) engine.enqueue(state, asChecked(command));
  return state;
}

/** A check bounds what came from the other side. */
function asChecked(command: Command): Command {
  const bounded = isInbound(command.kind) ? parseInbound(command, command.board) : undefined;
  return bounded ? { ...bounded, tick: command.tick } : command;
}

// A replay is only shown when some rules play it to its recorded digits: else it would not be the game that happened.
import { currentEngine, type RulesEngine } from '../td/engine.ts';
import type { BoardCheck, RunCheck } from '../td/replay/check.ts';
import type { ReplayFile } from '../td/replay/file.ts';
import { rulesCandidates } from './candidates.ts';
import { loadRulesWorld } from './rules-loader.ts';

/** How long a check may hold the page before it lets a frame be drawn. */
export const CHECK_SLICE_MS = 10;

/** "rules": the log played to its end, but to other digits. "broken": it could not be played. */
export type Verdict = { ok: true } | { ok: false; why: 'rules' | 'broken' };

/** Yields the tick it has reached, every 200 ticks. */
export type ReplayCheck = Generator<number, Verdict, void>;

export type CheckRunner = (check: ReplayCheck) => Verdict | Promise<Verdict>;

/** Whoever waits for a check. */
export interface Waiting {
  /** False once nobody does any more: the check then ends as "broken", and nothing further is loaded. */
  isAlive?(): boolean;
  /** From 0 to 99, and from 0 again for each rules version tried. */
  onProgress?(pct: number): void;
  /** What to wait for between two slices; without it, the browser's next task. */
  nextFrame?(): Promise<void>;
}

const broken: Verdict = { ok: false, why: 'broken' };

export function replaySteps(
  file: ReplayFile,
  world: RulesEngine,
): Generator<number, RunCheck | BoardCheck, void> {
  return file.kind === 'run'
    ? world.replayRunSteps(file.setup, file.commands, file.ticks)
    : world.replayBoardSteps(file.setup, file.board, file.commands, file.ticks);
}

export function* checkReplay(file: ReplayFile, world: RulesEngine = currentEngine): ReplayCheck {
  const played = yield* replaySteps(file, world);
  if (!played.ok) return broken;
  return played.hash === file.hash ? { ok: true } : { ok: false, why: 'rules' };
}

/** Tries one rules version after the other, and writes the first that fits into the file. Never fails. */
export async function checkAcrossRules(
  file: ReplayFile,
  waiting: Waiting = {},
  run: CheckRunner = (check) => runInSlices(check, file.ticks, waiting),
): Promise<Verdict> {
  let refusal = broken;
  for (const version of rulesCandidates(file)) {
    if (waiting.isAlive?.() === false) return broken;
    const world = await loadRulesWorld(version);
    const verdict = world ? await verdictOf(checkReplay(file, world), run) : broken;
    if (verdict.ok) {
      file.rules = version;
      return verdict;
    }
    if (verdict.why === 'rules') refusal = verdict;
  }
  return refusal;
}

async function verdictOf(check: ReplayCheck, run: CheckRunner): Promise<Verdict> {
  try {
    return await run(check);
  } catch {
    return broken;
  }
}

const nextTask = (): Promise<void> => new Promise((resume) => setTimeout(resume));

/** Waits before its first slice too: many short checks in a row would otherwise hold the page like one long one. */
async function runInSlices(check: ReplayCheck, ticks: number, waiting: Waiting): Promise<Verdict> {
  let reached = 0;
  for (;;) {
    await (waiting.nextFrame?.() ?? nextTask());
    if (waiting.isAlive?.() === false) return broken;
    const until = performance.now() + CHECK_SLICE_MS;
    do {
      const next = check.next();
      if (next.done) return next.value;
      reached = next.value;
    } while (performance.now() < until);
    waiting.onProgress?.(Math.min(99, Math.floor((reached * 100) / Math.max(1, ticks))));
  }
}

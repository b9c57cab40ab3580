// Plays recorded fights again, away from the thread that serves the pages.
import { parentPort } from 'node:worker_threads';
import { isInbound } from '../../../src/td/duel/inbound.ts';
import { currentEngine, rulesVersion, type RulesEngine } from '../../../src/td/engine.ts';
import { runToEnd, type Checkpoint } from '../../../src/td/replay/check.ts';
import type { MatchSetup, RunSetup } from '../../../src/td/replay/setup.ts';
import type { SimEvent } from '../../../src/td/state/events.ts';
import type { Board } from '../../../src/td/state/records.ts';
import { crossingText } from './crossing.ts';

interface Log {
  /** The version of the rules that the fight began under. */
  rules: number;
  commands: readonly unknown[];
  ticks: number;
}

export type CheckOrder =
  | ({ kind: 'run'; setup: RunSetup; checkpoints: readonly Checkpoint[] } & Log)
  | ({ kind: 'side'; setup: MatchSetup; side: number } & Log);

/** What one side of a duel has done to the other and has had done to it, each command as its `crossingText`. */
export interface Exchange {
  sent: string[];
  heard: string[];
}

/** What the fight came to for the player. */
export type Outcome = ReturnType<typeof outcomeOf>;

function outcomeOf(board: Board, levels: number) {
  const { held, kills, dust, classXp, mobXp, feats, itemsFound, itemsUsed, deadAt } = board;
  const zekFell = board.zek?.fell ?? [];
  return { held, kills, dust, classXp, mobXp, feats, itemsFound, itemsUsed, deadAt, zekFell, levels };
}

export type CheckResult =
  | { ok: false; why: string }
  | {
      ok: true;
      hash: string;
      outcome: Outcome;
      exchange?: Exchange;
      /** The first tick noted by the player at which the two fights differ. */
      diverged?: number;
    };

/** Older ones are bundled when they are first asked for, by tools that this thread does without otherwise. */
async function engineOf(rules: number): Promise<RulesEngine> {
  if (rules === rulesVersion) return currentEngine;
  return (await import('../../replay-rules/engines.ts')).engineOf(rules);
}

async function check(order: CheckOrder): Promise<CheckResult> {
  const engine = await engineOf(order.rules);
  return order.kind === 'side' ? checkSide(engine, order) : checkRun(engine, order);
}

/** How many times a creature of this board was taken up a level. */
function countLevels(board: number) {
  let levels = 0;
  return {
    count(events: readonly SimEvent[]) {
      for (const event of events) if (event.kind === 'levelled' && event.board === board) levels += 1;
    },
    sum: () => levels,
  };
}

function checkRun(engine: RulesEngine, order: CheckOrder & { kind: 'run' }): CheckResult {
  const { commands, ticks } = order;
  const levels = countLevels(0);
  const steps = engine.replayRunSteps(order.setup, commands, ticks, order.checkpoints, levels.count);
  const checked = runToEnd(steps);
  if (!checked.ok) return checked;
  const { hash, state, diverged } = checked;
  return {
    ok: true,
    hash,
    outcome: outcomeOf(state.boards[0]!, levels.sum()),
    ...(diverged ? { diverged: diverged.client.tick } : {}),
  };
}

function checkSide(engine: RulesEngine, order: CheckOrder & { kind: 'side' }): CheckResult {
  const { setup, side, commands, ticks } = order;
  const levels = countLevels(side);
  const checked = runToEnd(engine.replayBoardSteps(setup, side, commands, ticks, levels.count));
  if (!checked.ok) return checked;
  const { hash, state, outbound } = checked;
  const exchange = {
    sent: outbound.map(({ cmd }) => crossingText(cmd)),
    heard: state.log.filter(({ kind }) => isInbound(kind)).map(crossingText),
  };
  return { ok: true, hash, outcome: outcomeOf(state.boards[side]!, levels.sum()), exchange };
}

parentPort?.on('message', async (order: CheckOrder) => parentPort?.postMessage(await check(order)));

// Which kind of fight a start record asks for.
import type { MatchRecord } from '../../../net/types.ts';
import type { BattleScene } from '../battle-scene.ts';
import { MatchMode } from './match.ts';
import type { BattleMode } from './mode.ts';
import { PracticeMode } from './practice.ts';
import { ReplayMode, type ReplayViewing } from './replay.ts';
import { RunMode } from './run.ts';

/** What a fight is started with; nothing at all starts a run on this ground's road. */
export interface BattleStart extends Partial<ReplayViewing> {
  /** A duel against another player. */
  match?: MatchRecord;
  practice?: boolean;
  /** A stop of the story, for the grounds that play one. */
  stop?: string;
  /** Which ground "again" leads to. */
  ground?: string;
}

export function chooseMode(battle: BattleScene, start: BattleStart): BattleMode {
  if (start.replay) return new ReplayMode(battle, { ...start, replay: start.replay });
  if (start.match) return new MatchMode(battle, start.match);
  if (start.practice) return new PracticeMode(battle);
  return new RunMode(battle, battle.runPlan());
}

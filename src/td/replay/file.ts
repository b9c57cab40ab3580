// A run, or one side of a duel, as the server keeps it.
import type { Command } from '../state/commands.ts';
import type { MatchSetup, RunSetup } from './setup.ts';

/** Skin ids by what they dress: `crystal`, `trunks`, `houses`. */
type Skins = Readonly<Record<string, string>>;

interface Recording {
  v: 1;
  ground: 'clearing' | 'coliseum';
  ticks: number;
  /** The digits of the match at its last tick. */
  hash: string;
  commands: readonly Command[];
  /** The app version that recorded it. */
  version?: string;
  /** The rules that it comes out under. A check that finds them writes them here. */
  rules?: number;
  worn?: Skins;
  otherWorn?: Skins;
  /** How the creatures looked, the hero first. No check reads them, so an entry may hold anything. */
  looks?: readonly unknown[];
  otherLooks?: readonly unknown[];
}

export interface RunFile extends Recording {
  kind: 'run';
  setup: RunSetup;
}

export interface MatchFile extends Recording {
  kind: 'match';
  setup: MatchSetup;
  /** The side whose log it is. */
  board: 0 | 1;
}

export type ReplayFile = RunFile | MatchFile;

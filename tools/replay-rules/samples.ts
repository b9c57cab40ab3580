// Recorded files of any rules version, for tests: played by that version's own module, and always the same.
// They do not name their `rules`; a check finds them.
import { firstState } from '../../src/replays/playback.ts';
import type { CreatureClass } from '../../src/td/content/creature.ts';
import type { RulesEngine } from '../../src/td/engine.ts';
import type { MatchFile, ReplayFile, RunFile } from '../../src/td/replay/file.ts';
import type { MatchSetup, RunSetup } from '../../src/td/replay/setup.ts';
import { SeededRandom } from '../../src/td/rng.ts';
import type { SimState } from '../../src/td/state/records.ts';
import { engineOf } from './engines.ts';
import { sampleCommand, sampleCreature, sampleStones, sampleTalents } from './sample-player.ts';

export interface SampleRun {
  ground?: 'clearing' | 'coliseum';
  /** At most: the recording ends when the crystal falls. */
  ticks?: number;
  /** Talent ranks in each of the nodes learnt. Beyond 3 nobody could have them; they make for a long watch. */
  ranks?: number;
  /** Whether the player calls waves early, and so gets far in few ticks. */
  hurries?: boolean;
}

export async function sampleRun(version: number, sample: SampleRun = {}): Promise<RunFile> {
  const { ground, ticks = 1500, ranks, hurries } = sample;
  const [file] = record(await engineOf(version), [runFile(version, ground, ranks)], ticks, hurries);
  return file!;
}

/** The longest run that can be recorded. */
export const sampleHour = (version: number): Promise<RunFile> =>
  sampleRun(version, { ticks: 36_000, ranks: 20_000, hurries: false });

/** Both sides, board 0 first. */
export const sampleDuel = async (version: number, ticks = 1500): Promise<MatchFile[]> =>
  record(await engineOf(version), duelFiles(version), ticks);

function record<File extends ReplayFile>(
  engine: RulesEngine,
  files: readonly File[],
  ticks: number,
  hurries?: boolean,
): File[] {
  const states = files.map((file) => firstState(file, engine));
  play(engine, states, ticks, { hurries });
  return states.map((state, side) => {
    const played = { ticks: state.tick, hash: engine.hashState(state), commands: state.log };
    return JSON.parse(JSON.stringify({ ...files[side], ...played })) as File;
  });
}

const unplayed = () => ({ v: 1, ticks: 0, hash: '', commands: [] }) as const;

export function runFile(version: number, ground: 'clearing' | 'coliseum' = 'clearing', ranks = 1): RunFile {
  const setup: RunSetup = {
    seed: 'an old watch',
    ground,
    ...(ground === 'clearing' && version > 4 && { layout: 'grove' }),
    ...(version > 20 ? { gems: [3, 3, 3, 3], zekMobs: 2 } : { zekDrops: true }),
    hero: sampleCreature('plant', 10),
    talents: sampleTalents(ranks),
    stones: sampleStones,
    week: 12,
    shards: 2000,
  };
  return { ...unplayed(), kind: 'run', ground, setup };
}

export function duelFiles(version: number): MatchFile[] {
  const setup: MatchSetup = {
    seed: 'two old villages',
    ground: 'clearing',
    ...(version > 4 && { layout: 'grove' }),
    heroes: [sampleCreature('bird', 4), sampleCreature('aquatic', 8)],
    talents: [sampleTalents(1), sampleTalents(2)],
    stones: [sampleStones, sampleStones],
    week: 12,
  };
  return ([0, 1] as const).map((board) => ({
    ...unplayed(),
    kind: 'match',
    ground: 'clearing',
    setup,
    board,
  }));
}

interface Manner {
  /** Whether the players call waves early. */
  hurries?: boolean | undefined;
  lineUp?: readonly CreatureClass[] | undefined;
  onTick?: (tick: number) => void;
}

/** Each state is one side's own match; what the sides send each other is carried across. */
export function play(
  engine: RulesEngine,
  states: readonly SimState[],
  ticks: number,
  { hurries = true, lineUp, onTick }: Manner,
): void {
  const rng = new SeededRandom(22);
  const stands = (state: SimState, side: number): boolean => state.boards[side]!.deadAt === null;
  for (let tick = 0; tick < ticks && states.every(stands); tick++) {
    for (const [side, state] of states.entries()) {
      const command = rng.int(2) === 0 ? sampleCommand(rng, state, state.boards[side]!, lineUp) : undefined;
      if (command && (hurries || command.kind !== 'rush')) engine.enqueue(state, command);
      engine.step(state);
    }
    for (const event of states.flatMap(engine.drainEvents)) {
      if (event.kind === 'outbound')
        engine.enqueue(states[event.cmd.board]!, { ...event.cmd, tick: tick + 2 });
    }
    onTick?.(tick);
  }
}

// Which of a village's kept runs are listed, and which of them a row of the leaderboard stands for.
import type { ReplayList } from '../../net/types.ts';
import type { StartOf } from '../routes.ts';

type KeptRun = ReplayList['runs'][number];

/** The server keeps so many, and besides them what a board shows. */
const latest = 5;

/** What is kept for this season's board alone is watched from there. */
export const listedRuns = (runs: readonly KeptRun[]): KeptRun[] =>
  runs.filter(({ best }, n) => n < latest || best);

/** The village's record, when the run itself is no longer kept. */
export function runOnBoard(
  runs: readonly KeptRun[],
  { open, held }: Pick<StartOf<'Replays'>, 'open' | 'held'>,
): KeptRun | undefined {
  if (!open) return undefined;
  const record = runs.find(({ best }) => best === open);
  const ground = open === 'coliseum' ? open : 'clearing';
  const isIt = (run: KeptRun): boolean => run.ground === ground && cameTo(run, held);
  return record && isIt(record) ? record : (runs.find(isIt) ?? record);
}

export const cameTo = ({ wave, kills }: KeptRun, held: StartOf<'Replays'>['held']): boolean =>
  wave === held?.wave && kills === held.kills;

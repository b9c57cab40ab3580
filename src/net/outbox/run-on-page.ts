// The run that a page plays. Part of it may be kept already, but nobody must hand that in meanwhile, neither this page
// nor another one of the same browser: the run would end there.

export interface RunOnPage {
  readonly id: string;
  isPlayed: boolean;
  end(): void;
}

const lockOf = (runId: string): string => `cd.run.${runId}`;

/** Browsers have locks for secure addresses only. */
const locks = (): LockManager | undefined => globalThis.navigator?.locks;

/** Other pages see it as played until it ends, or this page closes. */
export function playRun(id: string): RunOnPage {
  let letGo = (): void => {};
  const ended = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  void locks()?.request(lockOf(id), () => ended);
  const run: RunOnPage = {
    id,
    isPlayed: true,
    end: () => {
      run.isPlayed = false;
      letGo();
    },
  };
  return run;
}

/** Nothing happens while another page plays the run or hands it in. */
export async function unlessTaken(runId: string, handIn: () => Promise<void>): Promise<void> {
  const all = locks();
  if (!all) return handIn();
  await all.request(lockOf(runId), { ifAvailable: true }, (lock) => (lock ? handIn() : undefined));
}

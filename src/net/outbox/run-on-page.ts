// The run that a page plays. Part of it may be kept already, but nobody must hand that in meanwhile, neither this page
// nor another one of the same browser: the run would end there.
import { pause } from '../waiting.ts';

export interface RunOnPage {
  readonly id: string;
  isPlayed: boolean;
  end(): void;
}

const nameOf = (runId: string): string => `cd.run.${runId}`;

/** Browsers have locks for secure addresses only. Elsewhere the pages ask one another. */
const locks = (): LockManager | undefined => globalThis.navigator?.locks;
const replyMs = 500;

/** Runs that this page is handing in, where it cannot lock them. */
const onTheirWay = new Set<string>();

/** Other pages see it as played until it ends, or this page closes. */
export function playRun(id: string): RunOnPage {
  const letGo = locks() ? holdLock(id) : answerOthers(id);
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
  if (all) {
    await all.request(nameOf(runId), { ifAvailable: true }, (lock) => (lock ? handIn() : undefined));
  } else if (!onTheirWay.has(runId)) {
    onTheirWay.add(runId);
    try {
      if (!(await isAnswered(runId))) await handIn();
    } finally {
      onTheirWay.delete(runId);
    }
  }
}

function holdLock(runId: string): () => void {
  let letGo = (): void => {};
  const ended = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  void locks()?.request(nameOf(runId), () => ended);
  return letGo;
}

function answerOthers(runId: string): () => void {
  const others = new BroadcastChannel(nameOf(runId));
  others.onmessage = ({ data }) => data === 'who?' && others.postMessage('I');
  return () => others.close();
}

async function isAnswered(runId: string): Promise<boolean> {
  const others = new BroadcastChannel(nameOf(runId));
  const answer = new Promise<boolean>((resolve) => {
    others.onmessage = ({ data }) => data === 'I' && resolve(true);
  });
  others.postMessage('who?');
  const isPlayed = await Promise.race([answer, pause(replyMs).then(() => false)]);
  others.close();
  return isPlayed;
}

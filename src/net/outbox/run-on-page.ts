// The run that a page plays. Part of it may be kept already, but nobody must hand that in meanwhile, neither this page
// nor another one of the same browser: the run would end there.
import { pause } from '../waiting.ts';

export interface RunOnPage {
  readonly id: string;
  isPlayed: boolean;
  end(): void;
}

const nameOf = (runId: string): string => `cd.run.${runId}`;

/**
 * Browsers have locks for secure addresses only. Elsewhere an open database serves as one: nobody can delete it before its
 * page has closed, though a phone may have put that page to sleep.
 */
const locks = (): LockManager | undefined => globalThis.navigator?.locks;
/** One that nobody holds is deleted long before. */
const deletedWithinMs = 2000;

/** Runs that this page is handing in, where it cannot lock them. */
const onTheirWay = new Set<string>();

/** Other pages see it as played until it ends, or this page closes. */
export function playRun(id: string): RunOnPage {
  const letGo = locks() ? holdLock(id) : holdDatabase(id);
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
      if (await canDeleteDatabase(runId)) await handIn();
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

/** Nothing where the browser keeps no databases. */
function database(ask: (all: IDBFactory) => IDBOpenDBRequest): IDBOpenDBRequest | undefined {
  try {
    return ask(indexedDB);
  } catch {
    return undefined;
  }
}

function holdDatabase(runId: string): () => void {
  const name = nameOf(runId);
  const opening = database((all) => all.open(name));
  let hasEnded = false;
  const letGo = (): void => {
    if (!hasEnded || opening?.readyState !== 'done') return;
    opening.result?.close();
    database((all) => all.deleteDatabase(name));
  };
  if (opening) opening.onsuccess = letGo;
  return () => {
    hasEnded = true;
    letGo();
  };
}

async function canDeleteDatabase(runId: string): Promise<boolean> {
  const deletion = database((all) => all.deleteDatabase(nameOf(runId)));
  if (!deletion) return true;
  const isDeleted = new Promise<boolean>((resolve) => {
    deletion.onsuccess = deletion.onerror = () => resolve(true);
    deletion.onblocked = () => resolve(false);
  });
  // A page that sleeps does not even say that it is in the way.
  return Promise.race([isDeleted, pause(deletedWithinMs).then(() => false)]);
}

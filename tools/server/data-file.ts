// The one file that the players live in. It is always whole: what is new is written beside it and then takes its place.
import {
  closeSync,
  fsyncSync,
  mkdirSync,
  openSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { dirname } from 'node:path';
import { freshData, type Data } from './data.ts';

const batchMs = 150;

export interface DataFile {
  data: Data;
  /** Keeps what has changed, together with whatever else changes within the next moment. */
  changed(): void;
  /** Everything that has changed is on the disk afterwards. */
  flush(): void;
  /** The same, and another server may have the file. */
  close(): void;
}

export function openDataFile(path: string): DataFile {
  mkdirSync(dirname(path), { recursive: true });
  const release = claim(path);
  const data = { ...freshData(), ...readData(path) };
  let timer: NodeJS.Timeout | undefined;
  let closed = false;

  const flush = (): void => {
    if (!timer) return;
    clearTimeout(timer);
    timer = undefined;
    writeWhole(path, JSON.stringify(data));
  };
  return {
    data,
    changed: () => {
      // Calls that end after the file was given back leave it alone.
      if (!closed) timer ??= setTimeout(flush, batchMs);
    },
    flush,
    close: () => {
      flush();
      closed = true;
      release();
    },
  };
}

export class PlayersInUse extends Error {}

/** Two servers on one file would write over each other's villages. Answers how to give it back. */
function claim(path: string): () => void {
  const lock = `${path}.lock`;
  const me = String(process.pid);
  try {
    writeFileSync(lock, me, { flag: 'wx' });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error;
    const owner = readFileSync(lock, 'utf8');
    if (owner !== me && isRunning(Number(owner))) {
      throw new PlayersInUse(
        `The game is running already, as process ${owner}. Close it first; if there is none, delete ${lock}.`,
      );
    }
    writeFileSync(lock, me);
  }
  return () => rmSync(lock, { force: true });
}

function isRunning(id: number): boolean {
  if (!(id > 0)) return false;
  try {
    process.kill(id, 0);
    return true;
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}

function readData(path: string): Partial<Data> {
  let text: string;
  try {
    text = readFileSync(path, 'utf8');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return {};
    throw error;
  }
  // A file that cannot be read stays where it is: beginning anew would write over everybody's village.
  return JSON.parse(text) as Data;
}

export function writeWhole(path: string, content: string | Uint8Array): void {
  const beside = `${path}.new`;
  const file = openSync(beside, 'w', 0o600);
  try {
    writeFileSync(file, content);
    fsyncSync(file);
  } finally {
    closeSync(file);
  }
  renameSync(beside, path);
}

// Finished fights, packed, one file each.
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { writeWhole } from './data-file.ts';

export interface ReplayFiles {
  keep(path: string, replay: object): void;
  read(path: string): Buffer | undefined;
  drop(path: string): void;
}

/** Only paths that this server makes itself: no way out of the folder. */
const isOurs = (path: string): boolean => /^(runs|matches)(\/[0-9a-f-]{36}){2}\.json\.gz$/.test(path);

export function openReplayFiles(folder: string): ReplayFiles {
  return {
    keep: (path, replay) => {
      const file = join(folder, path);
      // The file lies two folders deep, under its kind and an id; `recursive` makes whichever of
      // them are missing and accepts those that exist.
      mkdirSync(dirname(file), { recursive: true });
      writeWhole(file, gzipSync(JSON.stringify(replay)));
    },
    read: (path) => {
      // A foreign path gets the same answer as a file that is gone.
      if (!isOurs(path)) return undefined;
      try {
        // The bytes stay packed; whoever reads them has to unpack them.
        return readFileSync(join(folder, path));
      } catch {
        return undefined;
      }
    },
    drop: (path) => {
      // With `force`, dropping a file that is already gone is no error.
      if (isOurs(path)) rmSync(join(folder, path), { force: true });
    },
  };
}

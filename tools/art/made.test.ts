import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { assets, findModules, moduleHash, readMade } from './hashes.ts';

it('every drawn file matches its code (else: npm run art)', () => {
  const made = readMade();
  const outdated = findModules('tools/art', '.art.ts').filter(
    (module) => made[module]?.hash !== moduleHash(module),
  );
  const missing = Object.values(made).flatMap(({ files }) =>
    files.filter((file) => !existsSync(join(assets, file))),
  );
  expect(outdated, 'run "npm run art": code newer than its pictures').toEqual([]);
  expect(missing, 'run "npm run art": pictures that are noted but gone').toEqual([]);
});

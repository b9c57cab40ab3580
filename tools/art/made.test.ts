import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { assets, makers, moduleHash, readMade } from './hashes.ts';

it('every drawn file matches its code (else: npm run art, npm run sound)', () => {
  const made = readMade();
  const outdated = makers().filter((module) => made[module]?.hash !== moduleHash(module));
  const missing = Object.values(made).flatMap(({ files }) =>
    files.filter((file) => !existsSync(join(assets, file))),
  );
  expect(outdated, 'run "npm run art" or "npm run sound": code newer than its files').toEqual([]);
  expect(missing, 'run "npm run art": pictures that are noted but gone').toEqual([]);
});

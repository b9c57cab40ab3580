/*
 * Compares each language's written guide file with chapters loaded afresh, and names the command
 * to run when they differ.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { forTheSite, loadChapters, wordFiles } from './words.ts';

test.each(['en', 'es'] as const)("the site's guide is the game's: %s", async (language) => {
  const written: unknown = JSON.parse(readFileSync(wordFiles[language], 'utf8'));
  expect(written, 'run "npm run guide -- words"').toEqual(forTheSite(await loadChapters(language)));
});

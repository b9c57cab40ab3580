/*
 * Works in a real temporary folder, made afresh for each test, and checks that a kept replay can
 * be read back and dropped, while a path that leads out of the replay folder neither reads nor
 * removes the file beside it.
 */
import { existsSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gunzipSync } from 'node:zlib';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { openReplayFiles } from './replay-files.ts';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'tarnwick-replays-'));
});
afterEach(() => rmSync(folder, { recursive: true }));

test('a path that did not come from here reaches nothing', () => {
  const id = '0e9ad4f6-5a5e-4d6a-9a44-0d1c2b3a4f5e';
  const path = `runs/${id}/${id}.json.gz`;
  // It lies beside the replay folder and not in it, so `../players.json` seen from there names
  // exactly this file.
  const players = join(folder, 'players.json');
  writeFileSync(players, '{}');
  const files = openReplayFiles(join(folder, 'replays'));
  files.keep(path, { ticks: 7 });
  expect(gunzipSync(files.read(path)!).toString()).toBe('{"ticks":7}');

  expect(files.read('../players.json')).toBeUndefined();
  expect(files.read(`runs/${id}/../../../players.json`)).toBeUndefined();
  files.drop('../players.json');
  expect(existsSync(players)).toBe(true);
  files.drop(path);
  expect(files.read(path)).toBeUndefined();
});

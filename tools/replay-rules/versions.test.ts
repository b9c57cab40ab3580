// The older rules as players get them: each test plays a version's bundled module. They all stand in this one file so
// that each is bundled once.
import { beforeAll, expect, test } from 'vitest';
import { checkAcrossRules } from '../../src/replays/check.ts';
import { isPlayedOut, startPlayback, stepPlayback } from '../../src/replays/playback.ts';
import { useRulesImporter } from '../../src/replays/rules-loader.ts';
import { currentEngine, rulesVersion } from '../../src/td/engine.ts';
import { runToEnd } from '../../src/td/replay/check.ts';
import { pastVersions } from './bundle.ts';
import { from15 } from './differences/from-15.ts';
import { firstZekWave } from './differences/probes.ts';
import { to14 } from './differences/to-14.ts';
import { sampleDigits } from './digits.ts';
import { engineOf } from './engines.ts';
import { sampleDuel, sampleRun } from './samples.ts';

beforeAll(async () => {
  useRulesImporter((_address, version) => engineOf(version));
  await Promise.all(pastVersions.map(engineOf));
});

test.each(pastVersions)('rules %i export the twelve entry points, and nothing else', async (version) => {
  expect(Object.keys(await engineOf(version)).sort()).toEqual(Object.keys(currentEngine).sort());
});

test.each([...from15, ...to14])('rules %i: %s', async (version, _what, probe, here, newer) => {
  const found = { here: probe(await engineOf(version)), newer: probe(await engineOf(version + 1)) };
  expect(found).toEqual({ here, newer });
});

// When a row changes, players' recordings of that version no longer play. Do not write the new digits here: give the
// old form of what changed in `src/td` to the newest folder of `src/past-rules`, until the row is back.
// oxfmt-ignore
const digits: readonly [version: number, clearing: string, coliseum: string, hollow: string, duel: string][] = [
  [22, '67a74332', '14026f58', '997a7655', '07e9156e'],
  [21, '5f640fb0', '47eb7baa', 'fb7e738d', '08fcf3e8'],
  [20, '2966bf7c', '00b66e34', '5bad1141', '3f5bdb9a'],
  [19, '00da2b5a', 'a63fc97d', 'd4b87d95', '3f5bdb9a'],
  [18, '114c41fe', 'a63fc97d', '78fcfc71', 'bca034ae'],
  [17, 'db7a77af', 'efcc1442', 'af0f61cc', '954b6595'],
  [16, '5bf636fc', 'efcc1442', '3e9b8fd3', '2f5132e5'],
  [15, '470440de', 'c5848a58', 'eb54fd69', '4296c1b8'],
  [14, '03a0a262', 'a2ed1a75', 'e135abef', '8a871b0f'],
  [13, 'ba568f5e', '1fa5d591', 'fc3e54f3', 'dc5ddd1c'],
  [12, 'ba568f5e', '1fa5d591', 'fc3e54f3', 'dc5ddd1c'],
  [11, 'ba568f5e', '1fa5d591', 'fc3e54f3', 'dc5ddd1c'],
  [10, 'ba568f5e', '1fa5d591', 'fc3e54f3', 'e098b772'],
  [ 9, '302116df', 'e707ca5d', '9ab4ca37', 'eaec1cc3'],
  [ 8, '32624196', 'ddeaf4dc', 'cdc4fd0b', '7d5e7cd2'],
  [ 7, '0b5258b2', '6cc83c07', 'ddbbfd14', 'f21345b2'],
  [ 6, '3ffd97d3', '7ae58c0e', '84e01a27', 'e3e631e8'],
  [ 5, '8ee8b5e4', '39fcd7dd', 'a7a8ef62', 'fcb044c2'],
  [ 4, '95cb3564', '39fcd7dd', '796208ce', '2f8e85ea'],
];

test('every version has its digits', () => {
  expect(digits.map(([version]) => version)).toEqual([rulesVersion, ...pastVersions]);
});

test.each(digits)('rules %i come out as they always have', async (version, ...expected) => {
  expect(await sampleDigits(version)).toEqual(expected);
});

test.each([rulesVersion, ...pastVersions.filter((version) => version > 20)])(
  'rules %i let ZEK mobs come from wave 30 on',
  async (version) => expect(firstZekWave(await engineOf(version))).toBe(30),
);

/** Newer rules that play the recording alike are as good as its own. */
test.each([rulesVersion, ...pastVersions])(
  'a recording of %i that does not name its rules is recognised, and plays to its digits',
  async (version) => {
    const ground = version % 3 === 0 ? 'coliseum' : 'clearing';
    const files =
      version % 2 === 0 ? await sampleDuel(version, 800) : [await sampleRun(version, { ground, ticks: 800 })];
    for (const file of files) expect(await checkAcrossRules(file, {}, runToEnd)).toEqual({ ok: true });
    expect(files[0]!.rules).toBeGreaterThanOrEqual(version);

    const playback = startPlayback(files[0]!, files[1]);
    while (!isPlayedOut(playback)) stepPlayback(playback);
    const states = [playback.state, ...(playback.other ? [playback.other.state] : [])];
    // Of a duel whose sides fit different rules, only the first is played.
    expect(states.map(playback.engine.hashState)).toEqual(
      files.slice(0, states.length).map(({ hash }) => hash),
    );
  },
);

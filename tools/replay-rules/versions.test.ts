// The older rules as players get them: each test plays a version's bundled module. They all stand in this one file so
// that the eighteen are bundled once.
import { beforeAll, expect, test, vi } from 'vitest';
import { checkAcrossRules } from '../../src/replays/check.ts';
import { isPlayedOut, startPlayback, stepPlayback } from '../../src/replays/playback.ts';
import { useRulesImporter } from '../../src/replays/rules-loader.ts';
import { currentEngine, rulesVersion } from '../../src/td/engine.ts';
import { runToEnd } from '../../src/td/replay/check.ts';
import { pastVersions } from './bundle.ts';
import { from15 } from './differences/from-15.ts';
import { to14 } from './differences/to-14.ts';
import { sampleDigits } from './digits.ts';
import { engineOf } from './engines.ts';
import { sampleDuel, sampleRun } from './samples.ts';

// A busy machine is no failure.
vi.setConfig({ testTimeout: 120_000, hookTimeout: 240_000 });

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
  [22, '3ea5a908', '080293ce', '4dc75546', '1cccae33'],
  [21, '17b58223', '0b31333c', '21dafd9f', 'cb102e1b'],
  [20, 'e8ddbe51', '5bba0ad5', 'efe775e5', '57e4a8f0'],
  [19, '6ba05287', '78314831', '8793a796', '57e4a8f0'],
  [18, 'a2e85ddb', '78314831', '011c3a1d', 'cc288d95'],
  [17, '5ebe4f49', '1c4dde73', '8f497988', '11d2c10c'],
  [16, '3aebeb13', '1c4dde73', '37af4796', 'b1af07d3'],
  [15, '60516aa7', 'a33afc7d', '37d6f90d', 'd5ce6234'],
  [14, '7c2f724b', '3798b6db', '70bc690e', 'c10b99ba'],
  [13, '2d1b1640', '817c2196', '641227f0', '478b0d6b'],
  [12, '2d1b1640', '817c2196', '641227f0', '478b0d6b'],
  [11, '2d1b1640', '817c2196', '641227f0', '478b0d6b'],
  [10, '2d1b1640', '817c2196', '641227f0', 'd6c56900'],
  [ 9, '3886d814', 'f1db04a9', 'ed68eca0', '7437f4f8'],
  [ 8, '20568add', '3dec8aa2', '2927c270', '91d9c705'],
  [ 7, 'ee4f1867', '55d6e371', '613bf500', '152d75ea'],
  [ 6, 'e3b6aeef', '3ec70f61', '16df4d7f', '88cbdb0d'],
  [ 5, 'e5ec4a4d', '750b59a3', 'f0afefca', '70f81435'],
  [ 4, '45f10492', '750b59a3', '30a24429', '7c538662'],
];

test('every version has its digits', () => {
  expect(digits.map(([version]) => version)).toEqual([rulesVersion, ...pastVersions]);
});

test.each(digits)('rules %i come out as they always have', async (version, ...expected) => {
  expect(await sampleDigits(version)).toEqual(expected);
});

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

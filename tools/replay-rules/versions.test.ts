// The older rules as players get them: each test plays a version's bundled module. They all stand in this one file so
// that the eighteen are bundled once.
import { beforeAll, describe, expect, test, vi } from 'vitest';
import { checkAcrossRules } from '../../src/replays/check.ts';
import { isPlayedOut, startPlayback, stepPlayback } from '../../src/replays/playback.ts';
import { useRulesImporter } from '../../src/replays/rules-loader.ts';
import { currentEngine, rulesVersion } from '../../src/td/engine.ts';
import { runToEnd } from '../../src/td/replay/check.ts';
import type { ReplayFile } from '../../src/td/replay/file.ts';
import { pastVersions } from './bundle.ts';
import { from15 } from './differences/from-15.ts';
import { to14 } from './differences/to-14.ts';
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
const digits: readonly [version: number, clearing: string, coliseum: string, duel: string][] = [
  [22, 'fa88aedd', 'a233256d', 'b2a5f92b a163d7b9'],
  [21, '3fe03413', 'ba39af9f', 'd1390d71 1751454e'],
  [20, '3ce4acc6', 'b0be9574', '7851a0c0 1751454e'],
  [19, '3ce4acc6', 'd80d0451', '7851a0c0 1751454e'],
  [18, '7c74b296', 'd80d0451', 'd8d0ba45 b7039691'],
  [17, '02df9901', '912c7b4b', 'a5ce201a e39f1a5e'],
  [16, '3f167ac8', '912c7b4b', '7897dfc4 446155ff'],
  [15, 'b477faa4', '4928e6a6', '7201c42b ff9a5ed1'],
  [14, '9e7f8303', 'bb806684', '4ca9f7ae bc407938'],
  [13, '51f230e1', 'b2a230d5', 'a613be03 75a5a9d6'],
  [12, '51f230e1', 'b2a230d5', 'a613be03 75a5a9d6'],
  [11, '51f230e1', 'b2a230d5', 'a613be03 75a5a9d6'],
  [10, '51f230e1', 'b2a230d5', '3b90c1a0 b8095819'],
  [ 9, '423604c7', 'c646ec55', '264f08f5 b8095819'],
  [ 8, '43a07f0a', '5d7fe1cd', 'a870352d 2935c8a9'],
  [ 7, '9712275f', 'ce2a960c', 'a66c098d 60392c19'],
  [ 6, '05a579e4', 'a46b8eaf', '54178e2b b884cff3'],
  [ 5, '69eef77a', '9db61e40', '0e1bcb77 05b57a2d'],
  [ 4, 'd19eb234', '9db61e40', '8a608661 bb628161'],
];

test('every version has its digits', () => {
  expect(digits.map(([version]) => version)).toEqual([rulesVersion, ...pastVersions]);
});

test.each(digits)('rules %i come out as they always have', async (version, ...expected) => {
  const long = { ticks: 7000, ranks: 40 };
  const clearing = await sampleRun(version, long);
  const coliseum = await sampleRun(version, { ...long, ground: 'coliseum' });
  const duel = await sampleDuel(version);
  expect([clearing.hash, coliseum.hash, duel.map(({ hash }) => hash).join(' ')]).toEqual(expected);
});

describe('a recording that does not name its rules', () => {
  /** A fight that goes otherwise under the next newer rules. */
  async function telling(version: number): Promise<ReplayFile[]> {
    if (version === 10) return sampleDuel(version);
    if (version === 4) return [await sampleRun(version, { ticks: 3000 })];
    return [await sampleRun(version, { ground: version === 19 || version === 17 ? 'coliseum' : 'clearing' })];
  }

  test.each([rulesVersion, ...pastVersions])(
    'of %i is recognised, and plays to its digits',
    async (version) => {
      const files = await telling(version);
      for (const file of files) expect(await checkAcrossRules(file, {}, runToEnd)).toEqual({ ok: true });
      // Rules 11 to 13 part only on grounds that are never recorded.
      const equal = version === 11 || version === 12 ? 13 : version;
      expect(files.map(({ rules }) => rules)).toEqual(files.map(() => equal));

      const playback = startPlayback(files[0]!, files[1]);
      while (!isPlayedOut(playback)) stepPlayback(playback);
      const states = [playback.state, ...(playback.other ? [playback.other.state] : [])];
      expect(states.map(playback.engine.hashState)).toEqual(files.map(({ hash }) => hash));
    },
  );
});

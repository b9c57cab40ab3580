/*
 * Runs the loaders of runs and duels against a server faked in memory, and compares what a viewer
 * would be started with, or the sentence shown instead. `keep` installs the server for one test,
 * the loaders fetch and check its files, and `outcome` turns a result, a refusal or a failed fetch
 * into one value. The backend is shared by the whole module, so it is taken away after each test.
 * Scenes, counts, paths and ages are tested directly.
 */
import { afterEach, expect, test } from 'vitest';
import { sampleDuel, sampleRun } from '../../tools/replay-rules/samples.ts';
import { BackendFailure, type BackendPort } from '../net/backend/backend-port.ts';
import { useBackend } from '../net/backend/backend.ts';
import { currentEngine, rulesVersion } from '../td/engine.ts';
import { replayCountsByMatch, replayPathMatch } from './kept.ts';
import { loadMatchReplays, loadRunReplay, sceneForReplay, type OpenedReplay } from './open.ts';
import { useRulesImporter } from './rules-loader.ts';
import { formatAge, replayFailText, replayFetchText } from './texts.ts';

const run = { ...(await sampleRun(rulesVersion, { ticks: 200 })), rules: rulesVersion };
const [ana, bo] = (await sampleDuel(rulesVersion, 200)).map((side) => ({ ...side, rules: rulesVersion }));
const gone = new BackendFailure('Object not found');
const offline = new TypeError('Failed to fetch');

// Older versions are played by today's engine here, so a side marked with rules 21 still reaches
// its digits.
useRulesImporter(async () => currentEngine);
afterEach(() => useBackend(undefined));

/** A server that keeps these files of one duel, each under its player's id. */
function keep(files: Record<string, unknown>): void {
  const port: Pick<BackendPort, 'rows' | 'download'> = {
    // The arguments are ignored, and a player's id doubles as the path by which `download` finds
    // the entry. A file that is an Error still has its row.
    rows: async () =>
      Object.keys(files).map((player) => ({ match_id: 'duel', player_id: player, path: player })),
    download: async (_bucket, path) => {
      const file = files[path];
      if (file instanceof Error) throw file;
      // Strings go out raw, so that a case can send damaged JSON. Anything else is serialised,
      // which gives each download an object of its own for the check to write into.
      return new Blob([typeof file === 'string' ? file : JSON.stringify(file)]);
    },
  };
  useBackend(port as BackendPort);
}

/** What is shown, or the sentence in its place. */
function outcome(opening: Promise<OpenedReplay>): Promise<unknown> {
  return opening.then((opened) => (opened.ok ? opened.start : replayFailText(opened.why)), replayFetchText);
}

test.each<[string, unknown, unknown]>([
  ['sound', run, { replay: run, replayWho: 'Ana' }],
  ['changed', { ...run, hash: '00000000' }, expect.stringMatching(/^This game was played under older rules/)],
  ['of unknown rules', { ...run, rules: 99 }, 'That replay could not be played.'],
  ['no replay', { v: 2 }, 'That replay could not be read.'],
  ['damaged', '{"v":', 'The replay could not be fetched: the file is damaged'],
  ['gone', gone, 'The replay could not be fetched: it is no longer kept'],
  ['out of reach', offline, expect.stringMatching(/could not be fetched: The server did not answer/)],
])('a run that is %s', async (_, file, expected) => {
  keep({ ana: file });
  expect(await outcome(loadRunReplay('ana', 'Ana'))).toEqual(expected);
});

// The coliseum wins over the layout, and the event counts only within the grove.
test.each([
  ['coliseum', { layout: 'grove' }, 'Coliseum'],
  ['clearing', { layout: 'grove' }, 'Grove'],
  ['clearing', { layout: 'grove', event: 'hollow' }, 'Hollow'],
  ['clearing', {}, 'Arena'],
] as const)('a run on the %s with %o is shown in the %s', (ground, setup, scene) => {
  expect(sceneForReplay({ ...run, ground, setup: { seed: '', ground, ...setup } })).toBe(scene);
});

const wrong = { ...bo, hash: '00000000' };

// The viewer is `bo`. With rules 21 both sides can be played, but not together, so one is shown
// alone. A verdict of "rules" outweighs a side that did not arrive, and a network failure is
// passed on only when no side could be fetched.
test.each<[string, Record<string, unknown>, unknown]>([
  ['both sides', { ana, bo }, { replay: bo, replayWho: 'BO', replayOther: ana, replayOtherWho: 'ANA' }],
  ['only the own side', { ana: gone, bo }, { replay: bo, replayWho: 'BO', replayThem: 'them' }],
  [
    'sides of two rules',
    { ana: { ...ana, rules: 21 }, bo },
    { replay: bo, replayWho: 'BO', replayThem: 'them' },
  ],
  ['an own side that fails', { ana, bo: wrong }, { replay: ana, replayWho: 'ANA', replayThem: 'BO' }],
  ['no side', {}, 'No replay of this match was kept.'],
  ['one side changed, one damaged', { bo: wrong, ana: '{' }, expect.stringMatching(/older rules/)],
  ['a run for a side', { ana: run, bo: gone }, 'That replay could not be played.'],
  ['a network that went away', { ana: offline, bo: offline }, expect.stringMatching(/server did not answer/)],
])('a duel with %s', async (_, files, expected) => {
  keep(files);
  // Upper case marks a name that came from `nameOf`, "them" the one passed in.
  expect(await outcome(loadMatchReplays('duel', 'bo', (id) => id.toUpperCase(), 'them'))).toEqual(expected);
});

test('the kept sides of each duel are counted', async () => {
  keep({ ana, bo });
  expect(await replayCountsByMatch(['duel'])).toEqual(new Map([['duel', 2]]));
});

test.each([
  ['matches/a/b.json.gz', 'b'],
  ['matches/a/b/c.json.gz', undefined],
  ['runs/a/b.json.gz', undefined],
  ['matches/a/b.json', undefined],
])('%s is a side of the duel %s', (path, match) => {
  expect(replayPathMatch(path)).toBe(match);
});

// 90 minutes, or 1.5 hours, show as 2 h; 47 hours still count in hours, 48 in days. A game that
// seems to lie in the future shows as 1 min.
test.each([
  [-500, '1 min ago'],
  [90 * 60, '2 h ago'],
  [47 * 3600, '47 h ago'],
  [48 * 3600, '2 d ago'],
])('a game of %i seconds ago was %s', (seconds, text) => {
  expect(formatAge(new Date(0).toISOString(), seconds * 1000)).toBe(text);
});

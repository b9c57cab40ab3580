// Today's rules stand in for the older modules here; `tools/replay-rules` tests the real ones.
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { sampleRun } from '../../tools/replay-rules/samples.ts';
import { currentEngine, rulesVersion, type RulesEngine } from '../td/engine.ts';
import type { RunFile } from '../td/replay/file.ts';

const recorded = await sampleRun(rulesVersion, { ticks: 450 });
/**
 * Each check gets its own copy, because one that passes writes `rules` into the file it was given.
 * The copy is shallow: commands and setup are still those of `recorded`.
 */
const file = (fields: Partial<RunFile> = {}): RunFile => ({ ...recorded, ...fields });

/** Rules under which every log ends on these digits. */
const endingOn = (hash: string): RulesEngine => ({
  ...currentEngine,
  // `yield*` hands on the ticks that today's rules yield, so a check is sliced as usual and only
  // the final digits differ. A log that cannot be played stays "broken".
  *replayRunSteps(setup, commands, ticks) {
    const played = yield* currentEngine.replayRunSteps(setup, commands, ticks);
    return played.ok ? { ...played, hash } : played;
  },
});

/** A page just opened, on a host that has these modules. */
async function page(modules: Record<number, unknown> = {}) {
  // The loader keeps what it has loaded in its module, so each page needs a fresh one. `check.ts`
  // is imported after the same reset and so shares the loader that got the importer here.
  vi.resetModules();
  const loader = await import('./rules-loader.ts');
  const asked: string[] = [];
  loader.useRulesImporter(async (address, version) => {
    asked.push(address.replace('http://localhost/replay-rules/', ''));
    if (!modules[version]) throw new TypeError('Failed to fetch dynamically imported module');
    return modules[version];
  });
  return { ...loader, ...(await import('./check.ts')), asked };
}

// `void` matters: Vitest would take a returned function, here the spy, for a cleanup and call it.
beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => {}));
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("a file of today's rules fetches no module", async () => {
  const { checkAcrossRules, asked } = await page();
  const checked = file({ version: '9.0.0' });
  expect(await checkAcrossRules(checked)).toEqual({ ok: true });
  expect([checked.rules, asked]).toEqual([rulesVersion, []]);
});

test('modules are fetched in turn, past those that are missing or fail, and no further than the one that fits', async () => {
  // Throws at the first step of the check, inside `verdictOf`, which turns it into "broken" so
  // that the next version gets its turn.
  const throwing = { ...currentEngine, replayRunSteps: () => JSON.parse('{') };
  const fitting = endingOn('0ld0ld00');
  const { checkAcrossRules, rulesWorld, asked } = await page({
    20: throwing,
    19: {},
    18: fitting,
    17: fitting,
  });
  const checked = file({ hash: '0ld0ld00', version: '1.60.0' });
  expect(await checkAcrossRules(checked)).toEqual({ ok: true });
  // Version 17 would fit as well, so its absence shows that the search ended at 18. Newer versions
  // that this host lacks may come before these three.
  expect(asked.slice(-3)).toEqual(['v20.js', 'v19.js', 'v18.js']);
  expect(rulesWorld(checked.rules)).toBe(fitting);
  expect(rulesWorld(17)).toBe(rulesWorld(undefined));
});

test('a module that never arrives has failed after a while, and is asked for again; from /play/, too', async () => {
  vi.useFakeTimers();
  vi.stubGlobal('location', { href: 'http://localhost/play/?scene=replays' });
  const { loadRulesWorld, useRulesImporter } = await page();
  const asked: string[] = [];
  useRulesImporter((address) => {
    asked.push(address);
    return new Promise(() => {});
  });
  for (let tries = 0; tries < 2; tries++) {
    // Awaiting at once would hang: the import never settles, and the loader's time limit runs on
    // the fake clock.
    const loading = loadRulesWorld(12);
    await vi.runAllTimersAsync();
    expect(await loading).toBeUndefined();
  }
  const address = 'http://localhost/replay-rules/v12.js';
  expect(asked).toEqual([address, `${address}?again=1`]);
});

// "rules" needs a log that plays to its end. The changed command does so, and the older modules
// missing here do not turn that verdict into "broken".
test.each<[string, Partial<RunFile>, string]>([
  [
    'one changed command',
    { commands: recorded.commands.with(0, { kind: 'rush', tick: 1, board: 0 }) },
    'rules',
  ],
  ['a command after its end', { ticks: 100 }, 'broken'],
  ['an impossible length', { ticks: 36_001 }, 'broken'],
  ['a setup of nonsense', { setup: { seed: '', ground: 'clearing', hero: 7 as never } }, 'broken'],
  ['rules that nobody knows', { rules: rulesVersion + 1 }, 'broken'],
  ['rules whose module the host lacks', { rules: 17 }, 'broken'],
])('a file with %s is refused, and stays as it was', async (_, fields, why) => {
  const { checkAcrossRules } = await page();
  const checked = file(fields);
  expect(await checkAcrossRules(checked)).toEqual({ ok: false, why });
  expect(checked).toEqual(file(fields));
});

test('a module is fetched once, also by two checks at a time', async () => {
  const { checkAcrossRules, asked } = await page({ 15: currentEngine });
  const check = () => checkAcrossRules(file({ rules: 15 }));
  // The first two checks meet while the module is still loading; the third comes when it is there.
  expect([...(await Promise.all([check(), check()])), await check()].map(({ ok }) => ok)).toEqual([
    true,
    true,
    true,
  ]);
  expect(asked).toEqual(['v15.js']);
});

test('a module that failed is asked for again, under an address that the browser has not given up', async () => {
  const modules: Record<number, unknown> = {};
  const { loadRulesWorld, asked } = await page(modules);
  expect(await loadRulesWorld(15)).toBeUndefined();
  expect(console.warn).toHaveBeenCalledWith('[replay] world 15 could not be loaded:', expect.any(TypeError));
  modules[15] = currentEngine;
  expect(await loadRulesWorld(15)).toBe(currentEngine);
  expect(asked).toEqual(['v15.js', 'v15.js?again=1']);
});

/** On a machine where 200 ticks take longer than a slice. */
function slowly(): void {
  let now = 0;
  // The clock gains 11 ms per reading, more than CHECK_SLICE_MS. A slice that starts at 11 may run
  // until 21 and reads 22 after its first step, so it ends after 200 ticks.
  vi.spyOn(performance, 'now').mockImplementation(() => (now += 11));
}

test('a check lets a frame pass between its slices, and never says 100 %', async () => {
  const { checkAcrossRules } = await page();
  const whole = await sampleRun(rulesVersion, { ticks: 400 });
  slowly();
  const seen: (number | 'frame')[] = [];
  const nextFrame = async () => void seen.push('frame');
  expect(await checkAcrossRules(whole, { nextFrame, onProgress: (pct) => seen.push(pct) })).toEqual({
    ok: true,
  });
  // 200 of 400 ticks give 50, and 400 give 100, capped at 99. The third slice gets the verdict and
  // reports no progress.
  expect(seen).toEqual(['frame', 50, 'frame', 99, 'frame']);
});

test('a check that nobody waits for any more ends with its slice, and fetches nothing', async () => {
  const { checkAcrossRules, asked } = await page();
  slowly();
  let slices = 0;
  // After the first slice `onProgress` makes `isAlive` false. The runner then stops before its
  // second slice, and the search before its next version.
  const verdict = await checkAcrossRules(file(), { isAlive: () => slices === 0, onProgress: () => slices++ });
  expect([verdict.ok, slices, asked]).toEqual([false, 1, []]);
});

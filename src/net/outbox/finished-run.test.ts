/*
 * Checks what stays in the outbox of finished runs after various answers, and how that outbox
 * fills up. Runs go in through keepFinishedRun and are read back as ids by `kept`, which looks at
 * the guest's list alone. Each test starts on a fake storage, and stubbed globals are put back
 * after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { mostWaitingRuns } from '../../tables/waiting-runs.ts';
import type { RunReport } from '../types.ts';
import { dropFinishedRun, finishedRuns, keepFinishedRun, sendFinishedRun } from './finished-run.ts';

const run = (runId: string): RunReport => ({ runId, ticks: 10, commands: [] }) as unknown as RunReport;
const kept = (): string[] => finishedRuns('guest').map(({ runId }) => runId);

beforeEach(() => void fakeStorage());
afterEach(() => vi.unstubAllGlobals());

const page = '<!doctype html><title>Back soon</title>';

// Two rows share the status 404: the JSON error ends the run, while a mere page at that status
// leaves it waiting.
test.each<[what: string, status: number, body: string, kept: string[]]>([
  ['a settlement', 200, '{"wave":4}', []],
  ['a page that stands at every address', 200, page, ['a']],
  ['nothing', 200, '', ['a']],
  ['something else', 200, '{"ok":true}', ['a']],
  ['a page that is missing', 404, page, ['a']],
  ['that it cannot have lasted so long yet', 409, '{"error":"too soon"}', ['a']],
  ['that nobody is signed in', 401, '{"error":"sign in first"}', ['a']],
  ['that too many wait to be counted', 429, '{"error":"not now"}', ['a']],
  ['that there is no such run', 404, '{"error":"no such run"}', []],
])('answered with %s', async (_what, status, body, left) => {
  vi.stubGlobal('fetch', async () => new Response(body, { status }));
  keepFinishedRun('guest', run('a'));
  // A refusal rejects here, but only what is left in the outbox matters to this test.
  await sendFinishedRun(run('a')).catch(() => {});
  expect(kept()).toEqual(left);
});

test('runs wait side by side, also beside one that an earlier version has kept', () => {
  localStorage.setItem('cd.run-outbox', JSON.stringify({ guest: run('old') }));
  for (const id of ['a', 'b', 'b']) keepFinishedRun('guest', run(id));
  keepFinishedRun('wallet:0x1', run('c'));
  expect(kept()).toEqual(['old', 'a', 'b']);
  // Three runs wait already and this adds mostWaitingRuns - 2 more, one too many, so 'old' falls
  // out and 'a' becomes the oldest.
  for (let n = 2; n < mostWaitingRuns; n++) keepFinishedRun('guest', run(`${n}`));
  expect(kept()).toHaveLength(mostWaitingRuns);
  expect(kept()[0]).toBe('a');
});

test('a device that stores nothing loses none as long as the page is open', () => {
  vi.stubGlobal('localStorage', undefined);
  for (const id of ['a', 'b', 'c']) keepFinishedRun('guest', run(id));
  expect(kept()).toEqual(['a', 'b', 'c']);
  for (const id of kept()) dropFinishedRun(id);
});

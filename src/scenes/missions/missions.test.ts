/*
 * Checks the missions screen without drawing it: the board made from a record, the words and
 * tokens made from a payment, and the course of a claim. The first two are plain functions, tried
 * with tables of input and result. Claims run against a real visit, with the mission calls and the
 * sounds mocked and a listener that notes what it is told. Each of those tests presses, waits for
 * the promises to settle, and then looks at the calls.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { keep } from '../../net/told.ts';
import type { MissionPay, MissionProgress } from '../../net/types.ts';
import { claimMission, loadMissions } from '../../net/village/missions.ts';
import { pickMissions } from '../../tables/missions.ts';
import { beginVisit } from '../../ui/screen/visit.ts';
import { makeClaims } from './claims.ts';
import { missionBoard } from './mission-board.ts';
import { payText, payTokens } from './pay.ts';

// Vitest lifts these above the imports, so `claims.ts` already gets the mocked modules.
vi.mock('../../ui/audio.ts');
vi.mock('../../net/village/missions.ts');

/**
 * A fixed day, so that the records below are built from the ids, measures and targets of the same
 * missions that the board shows.
 */
const today = pickMissions('daily', '2025-01-08');

/** The first so many of the day's missions are done, and more than done. */
function record(done: number, claimed: MissionProgress['claimed'] = []): MissionProgress {
  // Counts are kept by measure, not by mission. Seven above the target shows that progress is
  // capped.
  const day = Object.fromEntries(today.slice(0, done).map(({ measure, target }) => [measure, target + 7]));
  return { day: 'd:2025-01-08', week: 'w:2025-01-06', counts: { day, week: {} }, claimed };
}

// The first milestone is where the track begins, so it adds nothing to the share: one finished
// mission gives 0 of 2, two give 1 of 2, and three give 2 of 2.
it.each([
  [0, 0, ['ahead', 'ahead', 'ahead']],
  [1, 0, ['ready', 'ahead', 'ahead']],
  [2, 0.5, ['ready', 'ready', 'ahead']],
  [3, 1, ['ready', 'ready', 'ready']],
])('%i finished missions fill the track to %f', (done, share, states) => {
  const { trackShare, milestones } = missionBoard(record(done), 'daily');
  expect([trackShare, milestones.map(({ state }) => state)]).toEqual([share, states]);
});

it('counts to the target, each tab by its own counts, and only claims of this period', () => {
  // The first claim is from the day before and must not count; the second is of this day and turns
  // its mission to `claimed`.
  const claimed = [
    { mission: 'm:daily:1', period: 'd:2025-01-07' },
    { mission: today[0]!.id, period: 'd:2025-01-08' },
  ];
  const { missions, milestones } = missionBoard(record(1, claimed), 'daily');
  expect(missions[0]).toMatchObject({ state: 'claimed', progress: today[0]!.target, percent: 100 });
  // A claimed mission still counts as finished, so the first milestone is ready.
  expect(milestones[0]?.state).toBe('ready');
  // All of the day's missions are done here, but the week's counts are empty, so the weekly tab
  // stays at zero.
  expect(missionBoard(record(3), 'weekly').missions.map(({ progress }) => progress)).toEqual([0, 0, 0]);
});

const paid = (what: Partial<MissionPay>): MissionPay => ({ paid: true, already: false, ...what });

// The sums are dust, experience and then items. 100 / 15 rounds up to 7 and 400 / 150 to 3. In the
// large payment the limits hold: 8 for dust, 4 for experience, 3 of the five acorns, and one
// pebble.
it.each([
  [{ dust: 100, xp: 400 }, 'Paid: 100 dust and 400 experience.', 7 + 3],
  [{ dust: 30, items: {} }, 'Paid: 30 dust.', 2],
  [{ items: { acorn: 1 } }, 'Paid: acorn.', 1],
  [
    { dust: 600, xp: 2000, items: { acorn: 5, pebble: 1 } },
    'Paid: 600 dust, 2,000 experience and acorn x5, pebble.',
    8 + 4 + 3 + 1,
  ],
  [{ paid: false, already: true }, 'That one was already paid.', 0],
])('%j is told and flies', (pay, text, tokens) => {
  expect([payText(paid(pay)), payTokens(paid(pay)).length]).toEqual([text, tokens]);
});

/**
 * A new visit and new claims for each test, so no id is still marked as being claimed.
 */
function claiming() {
  const visit = beginVisit();
  const listener = { say: vi.fn(), paid: vi.fn() };
  const claims = makeClaims(visit, listener);
  return { visit, listener, press: (id = 'd-walk') => claims.claim(id, { x: 0, y: 0 }, false) };
}
/**
 * A timer runs only after the waiting promise steps, and those they lead to, are through.
 */
const settled = (): Promise<void> => new Promise((done) => setTimeout(done));

beforeEach(() => {
  vi.restoreAllMocks();
  vi.mocked(loadMissions).mockResolvedValue(undefined);
  // A claim calls `then` on the answer at once, so the mock has to give a promise even where the
  // test does not care what was paid.
  vi.mocked(claimMission).mockResolvedValue(paid({ dust: 40 }));
});

it('sends one claim for two quick presses, and another mission’s beside it', async () => {
  const { press, listener } = claiming();
  // The presses follow each other before any answer can arrive, so the second `d-walk` finds its
  // id still held.
  for (const id of ['d-walk', 'd-walk', 'd-cull']) press(id);
  await settled();
  expect(vi.mocked(claimMission).mock.calls).toEqual([['d-walk'], ['d-cull']]);
  expect(listener.paid).toHaveBeenCalledTimes(2);
});

it('celebrates neither a refusal nor what was paid before, and lets the player try again', async () => {
  const { press, listener } = claiming();
  vi.mocked(claimMission)
    .mockRejectedValueOnce(new Error('that one is not done yet'))
    .mockResolvedValueOnce({ paid: false, already: true });
  // Waiting after each press lets the id go again; without it the second press would be ignored.
  for (let tries = 0; tries < 2; tries++) {
    press();
    await settled();
  }
  // An earlier payment is told as good news, with `false`, but there is nothing to celebrate.
  expect(listener.say.mock.calls).toEqual([
    ['The server would not pay that: that one is not done yet', true],
    ['That one was already paid.', false],
  ]);
  expect(listener.paid).not.toHaveBeenCalled();
});

it('shows nothing to a player who has left, but reads the missions again', async () => {
  const { press, listener, visit } = claiming();
  press();
  // Ends the visit while the answer is still on its way. The new reading hangs on the answer
  // itself and not on the visit, so it happens all the same.
  visit.end();
  await settled();
  expect([listener.say.mock.calls, listener.paid.mock.calls]).toEqual([[], []]);
  expect(loadMissions).toHaveBeenCalled();
});

it('says that the day is over when its missions are claimed after midnight', async () => {
  const { press, listener } = claiming();
  // Kept before the press, because a claim remembers the record as it was when it was asked for.
  keep({ missions: record(3) });
  vi.mocked(claimMission).mockRejectedValueOnce(new Error('that one is not done yet'));
  // Plays the reading that follows a refusal and brings the next day. The claim's period,
  // `d:2025-01-08`, then matches neither the new day nor the week, and so it counts as over.
  vi.mocked(loadMissions).mockImplementationOnce(async () => {
    keep({ missions: { ...record(0), day: 'd:2025-01-09' } });
    return undefined;
  });
  press(today[0]!.id);
  await settled();
  expect(listener.say.mock.calls).toEqual([[expect.stringContaining('Midnight UTC'), true]]);
});

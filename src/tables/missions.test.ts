/*
 * Checks the mission tables and the sums made from them with fixed dates, so the picks expected
 * here depend on the order and number of rows in the tables. A new or moved row can change them
 * without anything being broken. The badge test goes through picking, counting, milestones and
 * claims together.
 */
import { expect, it } from 'vitest';
import {
  doneMissionCount,
  missionBadgeCount,
  missionDone,
  missionPercent,
  MISSIONS,
  pickMissions,
  type MissionsRecord,
} from './missions.ts';
import { utcWeekStart } from './periods.ts';

const ids = (scope: 'daily' | 'weekly', date: string): string[] =>
  pickMissions(scope, date).map(({ id }) => id);
const mission = (id: string) => MISSIONS.find((candidate) => candidate.id === id)!;

it('gives every village the same three, wrapping at the end of the table', () => {
  expect(ids('daily', '2025-01-06')).toEqual(['d-cull', 'd-stand', 'd-deep']);
  expect(ids('weekly', '2025-01-06')).toEqual(['w-bosses', 'w-hoard', 'w-dust']);
  // This date starts at the last of the ten daily rows, so the pick goes on with the first two.
  expect(ids('daily', '2025-01-04')).toEqual(['d-throw', 'd-walk', 'd-cull']);
  expect(ids('weekly', '2025-01-27')).toEqual(['w-wins', 'w-long', 'w-bosses']);
});

// The first two rows lie on either side of Monday midnight UTC; the third is a Sunday whose week
// began in the month before.
it.each([
  ['2025-01-12T23:30:00Z', '2025-01-06'],
  ['2025-01-13T00:00:00Z', '2025-01-13'],
  ['2025-03-02T12:00:00Z', '2025-02-24'],
])('the week of %s began on %s', (now, monday) => {
  expect(utcWeekStart(new Date(now))).toBe(monday);
});

it('counts whole things only', () => {
  expect(missionDone(mission('w-hoard'), 39_999.9)).toBe(false);
  expect(missionDone(mission('w-hoard'), 40_000)).toBe(true);
  // 95 * 100 / 120 is 79.17, rounded down.
  expect(missionPercent(mission('d-cull'), 95)).toBe(79);
  expect(missionPercent(mission('d-cull'), 900)).toBe(100);
  expect(missionPercent(mission('d-cull'), -5)).toBe(0);
  expect(doneMissionCount([mission('d-cull')], {})).toBe(0);
});

it('shows what waits to be claimed in this period', () => {
  const record = (claimed: MissionsRecord['claimed']): MissionsRecord => ({
    day: 'd:2025-01-06',
    week: 'w:2025-01-06',
    counts: { day: { kills: 200, placed: 12, waves: 30 }, week: {} },
    claimed,
  });
  const today = { mission: 'd-cull', period: 'd:2025-01-06' };
  expect(missionBadgeCount()).toBe(0);
  // All three daily missions are done, which opens all three milestones: six rewards, less the one
  // claimed.
  expect(missionBadgeCount(record([today]))).toBe(5);
  // A claim from another day does not count, so all six are ready.
  expect(missionBadgeCount(record([{ ...today, period: 'd:2025-01-05' }]))).toBe(6);
  expect(missionBadgeCount(record([today, { mission: 'm:daily:3', period: 'd:2025-01-06' }]))).toBe(4);
});

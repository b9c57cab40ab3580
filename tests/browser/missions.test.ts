// The missions screen on a phone, from a lost connection to a paid reward.
import { expect, it } from 'vitest';
import type { MissionProgress } from '../../src/net/types.ts';
import { pickMissions } from '../../src/tables/missions.ts';
import { buttonSpot, press, textsOn, waitForText } from '../../tools/look/reading.ts';
import { open, useBrowser } from './game.ts';

useBrowser();

it('says when the server is away, then pays a mission and a chest once each', async () => {
  const { page } = await open('/play?scene=missions', { width: 667, height: 375, touch: true }, 'Missions');
  await waitForText(page, '0 of 3 finished');

  // The abort fails the request itself, so neither a status nor a body arrives. The reload makes
  // the screen ask again with this route in place.
  await page.route('**/missions_get', (route) => route.abort());
  await page.reload();
  await waitForText(page, 'The server did not answer');

  const first = pickMissions('daily', '2025-01-08')[0]!;
  const [day, week] = ['d:2025-01-08', 'w:2025-01-06'];
  const claimed: MissionProgress['claimed'][number][] = [];
  // Counts are kept by measure, and this one stands exactly at the target of the first daily
  // mission. Nothing is counted for the week.
  const counts = { day: { [first.measure]: first.target }, week: {} };
  // Playwright tries the newest matching route first, so this answer takes over from the abort.
  // The body is built at each request and carries whatever has been claimed by then.
  await page.route('**/missions_get', (route) => route.fulfill({ json: { day, week, counts, claimed } }));
  await page.route('**/mission-claim', (route) => {
    claimed.push({ ...route.request().postDataJSON(), period: day });
    return route.fulfill({ json: { paid: true, already: false, dust: 40, xp: 300, items: {} } });
  });
  await press(page, 'Try again');

  const { x, y } = await buttonSpot(page, 'Claim');
  // The second tap does not wait for an answer to the first. A repeated claim would put another
  // entry in claimed, and the exact list checked below would not match.
  await Promise.all([page.touchscreen.tap(x, y), page.touchscreen.tap(x, y)]);
  await waitForText(page, 'CLAIMED');
  expect(await textsOn(page)).toContain('Paid: 40 dust and 300 experience.');
  await press(page, 'm:daily:1');
  await expect.poll(() => textsOn(page)).not.toContain('TAP TO OPEN');
  expect(claimed.map(({ mission }) => mission)).toEqual([first.id, 'm:daily:1']);

  await press(page, 'THIS WEEK');
  await waitForText(page, pickMissions('weekly', '2025-01-06')[0]!.name);
});

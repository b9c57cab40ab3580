// The screens between fights.
import { press } from '../look/reading.ts';
import type { Studio } from './studio.ts';

export async function screens({ page, open, take }: Studio): Promise<void> {
  await open('Missions', {});
  await take('missions');
  await open('Grounds', { purpose: 'defend' });
  await take('grounds');
  await open('Map', {});
  await take('story-map');
  await open('Afflictions', {});
  await take('week');
  await open('Deeds', {});
  await take('deeds');
  await open('Replays', {});
  await take('replays');

  await open('Talents', {});
  await take('talents');
  // Acts on the Talents scene opened above, so no other `open` may come between.
  await press(page, 'branch mob');
  await take('raid-tree');

  // Passed as a string so that the page, not this process, resolves the import. `evaluate` waits
  // for its promise, so the items are saved before the Team scene opens and shows them.
  await page.evaluate(`import('/src/net/team/teams.ts').then(({ saveBringItems }) =>
    saveBringItems(__game, ['poultice', 'whetstone', 'war-drum', 'thunder-egg', null]))`);
  await open('Team', { tab: 'items' });
  await take('items-tab');
}

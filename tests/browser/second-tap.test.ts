// Between fights: whoever taps a place once more, a second later, loses nothing to what the first tap has put there.
import { expect, it, onTestFinished } from 'vitest';
import { drawAfflictionPool } from '../../src/tables/tournament-draft.ts';
import { openGame, walkTo } from '../../tools/look/browser.ts';
import { buttonSpot, press, pressAt } from '../../tools/look/reading.ts';
import { startPages } from '../../tools/run/serve.ts';
import { isoTime, minute } from '../../tools/server/clock.ts';
import { addPlayer, playerById } from '../../tools/server/players/player.ts';
import { befriend } from '../../tools/server/social/friends.ts';
import { found } from '../../tools/server/tournaments/tournament.ts';
import { transact } from '../../tools/server/world.ts';
import { profileAfterLesson, useBrowser } from './game.ts';

// Called at the top level of the test file, outside any test.
useBrowser();

/**
 * The name does double duty: it goes on the cup that the friend founds and is typed into the form
 * for a second one. Later it is pressed in the list to open the cup for joining.
 */
const cup = {
  name: 'The Turnip Cup',
  about: '',
  pool: drawAfflictionPool(1),
  max_players: 4,
  checkin_minutes: 10,
  match_checkin_minutes: 5,
  draft_seconds: 30,
  prize_dust: 500,
  split: 'winner',
  links: [],
  private: false,
} as const;

it('a second tap on the same place costs no friend, points, totem, prize or place in a cup', async () => {
  const pages = await startPages({ port: 5960, built: true });
  // A server of its own, on another port than the shared one on 5800, because the test writes
  // straight into the world behind it.
  onTestFinished(() => pages.close());
  const { world } = pages;
  const profile = await profileAfterLesson({ width: 667, height: 375, touch: true });
  // Set up before the page opens, since the answer arrives during loading and a later listener
  // would miss it.
  const me = profile.waitForEvent('response', {
    predicate: (reply) => reply.url().endsWith('/me_get') && reply.ok(),
    timeout: 120_000,
  });
  const { page } = await openGame(profile, `${pages.address}/play?scene=home`, 'Home');
  const { id } = (await (await me).json()).player;

  // Gives the player something to lose on each scene that is tapped: a friend, a rank, a stone and
  // dust.
  transact(world, (moment) => {
    const mine = playerById(world, id);
    const friend = Object.assign(addPlayer(moment), { dust: 500 });
    befriend(mine, friend);
    // Founded in the friend's name, so the player starts outside the cup and can join it. It
    // begins an hour ahead, well before which the taps are done.
    found({ ...moment, me: friend }, { ...cup, starts_at: isoTime(moment.now + 60 * minute) });
    Object.assign(mine, {
      dust: 5000,
      stones: [{ id: 'stone', seed: '7', rerolls: [] }],
      talents: { ranks: { 'beast-body-normal': 1 }, xp: { beast: 9000 }, day: '', dayXp: 0 },
    });
  });
  const village = () =>
    transact(world, () => {
      // Players without a list of tournaments count as being in 0 cups.
      const { friends, talents, stones, dust, tournaments = [] } = playerById(world, id);
      // The copy matters: live objects would change along with the world, and `before` would then
      // equal any later state.
      return structuredClone({ friends, ranks: talents.ranks, stones, dust, cups: tournaments.length });
    });
  const before = village();

  // The spot is a fixed point, found once. The second tap therefore hits whatever lies there 1.2
  // seconds later, even if the button has gone.
  const tapTwice = async (spot: { x: number; y: number }): Promise<void> => {
    await pressAt(page, spot);
    await page.waitForTimeout(1200);
    await pressAt(page, spot);
  };
  for (const [scene, label] of [
    ['friends', 'remove'],
    ['talents', 'Forget branch'],
    ['mint', 'TAKE APART'],
  ] as const) {
    await walkTo(page, `/play?scene=${scene}`);
    await tapTwice(await buttonSpot(page, label));
  }

  await walkTo(page, '/play?scene=tournaments');
  await press(page, '+ CREATE');
  await page.getByLabel('Name', { exact: true }).fill(cup.name);
  for (let step = 0; step < 4; step++) await page.getByRole('button', { name: 'Next ▶' }).tap();
  const { x, y, width, height } = (await page.getByRole('button', { name: 'Review ▶' }).boundingBox())!;
  // The centre comes from the box measured before the first tap.
  await tapTwice({ x: x + width / 2, y: y + height / 2 });
  await page.getByRole('button', { name: 'Close' }).tap();
  // One comparison covers the three scenes and the form.
  expect(village()).toEqual(before);

  await press(page, cup.name);
  await tapTwice(await buttonSpot(page, 'JOIN'));
  await walkTo(page, '/play?scene=home');
  // Joining adds one cup, and the second tap must neither take it back nor cost anything else.
  expect(village()).toEqual({ ...before, cups: 1 });
});

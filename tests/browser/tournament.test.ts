// Tournaments, from the wizard to the payout. They have a server of their own, because its clock is moved.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import type { TournamentDraft } from '../../src/net/types.ts';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import { draftChoices, draftTurn, drawAfflictionPool } from '../../src/tables/tournament-draft.ts';
import { openGame, waitForScene, type View } from '../../tools/look/browser.ts';
import { press, textsOn, waitForText } from '../../tools/look/reading.ts';
import { startPages } from '../../tools/run/serve.ts';
import { openSession } from '../../tools/server/accounts/sessions.ts';
import { tournamentAnswers } from '../../tools/server/answers/tournaments.ts';
import { isoTime, minute } from '../../tools/server/clock.ts';
import { passTime, sentHero, watchIds, withRecord } from '../../tools/server/fixtures.ts';
import { addPlayer } from '../../tools/server/players/player.ts';
import { vouch } from '../../tools/server/players/watch.ts';
import { transact } from '../../tools/server/world.ts';
import { profileAfterLesson, useBrowser } from './game.ts';

declare const __game: Game;
declare const __dev: { untranslated: Set<string> };

useBrowser();

const phone: View = { width: 667, height: 375, touch: true };
/**
 * The dust each player starts with. It covers the 1,000 that a cup costs its founder here, but not
 * the prize of 2,500 that the last test tries first.
 */
const purse = 2000;

type Action = keyof typeof tournamentAnswers;

async function ownServer() {
  // The port is fixed, so each test closes its server when it finishes, and the next one can have
  // it.
  const pages = await startPages({ port: 5850, built: true });
  onTestFinished(() => pages.close());
  const { world } = pages;

  /** Gives the player a name, a purse and a team, and a way to call the server behind their screen's back. */
  const known = (id: string, name: string) => {
    // The purse is set, not added to, so that `gained` can later be told from the dust alone.
    withRecord(pages, { id }, (player) => Object.assign(player, { name, dust: purse }));
    const token = transact(world, (moment) => {
      vouch({ ...moment, me: world.players.get(id)! }, watchIds, watchIds[0], 'clearing');
      // A session of its own for the calls made here, whether or not the player also has a page
      // open.
      return openSession(world, id).access_token;
    });
    // The action's name decides the type of the answer, but the values are not checked by the
    // compiler. The answer is taken as already there, so callers read its fields without awaiting
    // it.
    const ask = <Name extends Action>(action: Name, ...values: unknown[]) =>
      tournamentAnswers[action](world, token, values) as Awaited<
        ReturnType<(typeof tournamentAnswers)[Name]>
      >;
    return { id, ask, gained: () => withRecord(pages, { id }, ({ dust }) => dust - purse) };
  };
  return {
    pass: (minutes: number) => passTime(pages, minutes * minute),
    // A player without a page: they are added to the world, and do everything through `ask`.
    offScreen: (name: string) =>
      known(
        transact(world, (moment) => addPlayer(moment).id),
        name,
      ),
    onScreen: async (name: string, view: View = {}, scene = 'tournaments') => {
      const profile = await profileAfterLesson(view);
      // The wait begins before the page is opened, or the reply could pass unnoticed. The reply
      // tells the id of the player behind this profile, which `known` needs.
      const me = profile.waitForEvent('response', {
        predicate: (reply) => reply.url().endsWith('/me_get'),
        timeout: 120_000,
      });
      const opened = await openGame(profile, `${pages.address}/play?scene=${scene}`);
      const { player } = (await (await me).json()) as { player: { id: string } };
      return { ...opened, ...known(player.id, name) };
    },
  };
}

/**
 * This is for buttons of the HTML dialogs, while `press` finds what the scene draws. The name has
 * to match exactly, so that a short one such as 8 does not hit a longer one that contains it.
 */
const click = (page: Page, name: string): Promise<void> =>
  page.getByRole('button', { name, exact: true }).click();

/** As when the player comes back to the tab: whatever polls asks at once. */
const comeBack = (page: Page): Promise<void> =>
  page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')));

/**
 * What other players did is on the server, not yet on this page. Making it ask first saves waiting
 * for its next poll.
 */
async function see(page: Page, words: string): Promise<void> {
  await comeBack(page);
  await waitForText(page, words);
}

it('a private cup of three: a code, a team that is cut, a bye, a draft, a game, a dispute, the crown and the dust', async () => {
  const { pass, onScreen, offScreen } = await ownServer();
  const [founder, ann, bob] = await Promise.all([onScreen('Orla'), onScreen('Ann'), onScreen('Bob', phone)]);
  const cid = offScreen('Cid');

  const wizard = founder.page;
  await press(wizard, '+ CREATE');
  await wizard.getByLabel('Name', { exact: true }).fill('The <b>Turnip</b> Cup');
  await click(wizard, 'Private');
  await click(wizard, 'Next ▶');
  // The number is looked for inside its group, as a bare 4 may stand elsewhere on the page too.
  await wizard.getByRole('group', { name: 'Most players' }).getByText('4', { exact: true }).click();
  await click(wizard, '90s');
  await click(wizard, 'Next ▶');
  await click(wizard, '8');
  await click(wizard, 'Next ▶');
  await click(wizard, 'Next ▶');
  await wizard.locator('[type=file]').setInputFiles('public/assets/icons/sprout.png');
  await wizard.locator('[type=url]').first().fill('javascript:alert(1)');
  await click(wizard, 'Review ▶');
  // A link that does not begin with http stops the wizard at this step. The same field is then
  // filled anew, and the review opens.
  expect(await wizard.getByRole('alert').textContent()).toContain('has to begin with http');
  await wizard.locator('[type=url]').first().fill('https://turnips.example/rules');
  await click(wizard, 'Review ▶');
  // The name is found with its angle brackets, so the page shows them as text and does not make an
  // element of them.
  await wizard.getByText('The <b>Turnip</b> Cup').waitFor();
  await click(wizard, 'Create — put up 1,000 dust');
  // The code is shown in groups, and the spaces between them are not part of it.
  const code = (await wizard.locator('p.code').textContent())!.replaceAll(' ', '');
  await click(wizard, 'Copy code');
  const id = cid.ask('findTournament', code).id!;
  // Each call asks the server anew, so a value kept from an earlier call does not follow what has
  // happened since.
  const read = () => founder.ask('getTournament', id).tournament;
  expect(read().logo_path).toMatch(/\.png$/);

  // Of equal ratings, the first to join has the bye.
  cid.ask('joinTournament', id, sentHero, code);
  await press(ann.page, 'CODE');
  await ann.page.getByLabel('Invite code').fill('nope');
  await click(ann.page, 'Open');
  await ann.page.getByText("That is not this tournament's code.").waitFor();
  // The code is accepted in small letters too, and Enter does the same as the button.
  await ann.page.getByLabel('Invite code').fill(code.toLowerCase());
  await ann.page.keyboard.press('Enter');
  await press(ann.page, 'JOIN');
  await ann.page.getByText('only the first 8 will play').waitFor();
  // The warning alone registers nobody: Cid is still the only entry until Ann confirms. Her team
  // is then cut to the 8 that the wizard was set to.
  expect(read().entries).toHaveLength(1);
  await click(ann.page, 'Register anyway');
  await waitForText(ann.page, 'YOUR REGISTERED TEAM');
  await press(ann.page, 'View team');
  await waitForText(ann.page, 'THE WATCH · 8');
  await press(ann.page, 'Back');
  // It lies where JOIN was.
  await press(ann.page, 'Leave');
  await ann.page.getByText('Your place is then free').waitFor();
  // Escape answers the question with no, so Ann keeps her place and the entries remain two.
  await ann.page.keyboard.press('Escape');
  expect(read().entries).toHaveLength(2);
  bob.ask('joinTournament', id, sentHero, code);

  // The check-in opens by the clock alone. Bob hears of it on the square.
  await waitForText(ann.page, '3 / 4');
  await press(bob.page, 'Village');
  await waitForScene(bob.page, 'Home');
  // The server's clock is moved by 45 minutes, which opens the check-in, while the browsers' own
  // clocks stay as they are.
  pass(45);
  cid.ask('checkInTournament', id);
  await press(ann.page, 'CHECK IN');
  await comeBack(bob.page);
  await expect.poll(async () => (await textsOn(bob.page)).join(' ')).toContain('TOURNEYS 1');
  await bob.page.getByText('Tap to go').tap();
  await press(bob.page, 'CHECK IN');
  await Promise.all([ann, bob].map(({ page }) => waitForText(page, 'Checked in')));
  // The time left is counted from the server's `now`, since its clock no longer agrees with this
  // process. Both values are in milliseconds, and dividing by `minute` gives what `pass` expects.
  pass((Date.parse(read().starts_at) - founder.ask('myTournamentActions').now) / minute);

  await press(ann.page, 'BRACKET');
  await see(ann.page, '— bye —');
  await press(ann.page, 'my series');
  await press(bob.page, 'MY MATCH ▶');
  await Promise.all([ann, bob].map(({ page }) => press(page, 'CHECK IN')));
  // The series Ann and Bob play. It is read anew each time, because the loop below has to see each
  // ban and pick as soon as the server has it.
  const series = () => read().state!.series['0:1']!;
  await expect.poll(() => series().phase).toBe('draft');
  for (let turn = draftTurn(series().draft); turn.phase !== 'done'; turn = draftTurn(series().draft)) {
    // Side 0 is Ann and side 1 is Bob, in the order of this list.
    const { page } = [ann, bob][turn.side]!;
    const open = draftChoices(read().pool, series().draft);
    await see(page, turn.phase === 'ban' ? 'BAN one' : 'PICK one');
    await press(page, open[0]!);
    if (page === bob.page) {
      // A finger's first tap only reads.
      await waitForText(page, 'Tap again to');
      // Bob is on the phone, and his first tap must leave the choice open on the server. Only the
      // second one takes it.
      expect(draftChoices(read().pool, series().draft)).toContain(open[0]);
      await press(page, open[0]!);
    }
    // The server has to have the choice before the loop works out the next turn. From an older
    // draft it would find the same side still to move.
    await expect.poll(() => draftChoices(read().pool, series().draft)).not.toContain(open[0]);
  }
  // The first open affliction is taken on every turn, so the pool goes in order: indexes 0 and 1
  // are banned, and 2 to 5 are picked.
  expect(series().draft.picks.map((pick) => pick.id)).toEqual(read().pool.slice(2, 6));

  // Until the other has come, whoever loads the page anew finds the game as it was.
  for (const scene of ['Versus', 'Grove']) {
    // On the first round the road leads to `Versus`. After the page was loaded anew the same
    // button leads straight to `Grove`.
    await press(ann.page, 'TO THE ROAD');
    await waitForScene(ann.page, scene);
    // The page is loaded at home, away from the tournament, and the toast there leads back. On the
    // second round the address already says home, so this just loads it again.
    await ann.page.goto(ann.page.url().replace('tournaments', 'home'));
    await ann.page.getByText('Tap to go').click();
  }
  await Promise.all([ann, bob].map(({ page }) => press(page, 'TO THE ROAD')));
  for (const { page } of [ann, bob]) {
    await waitForScene(page, 'Grove');
    // The null stands in the place of the function's argument; without it the timeout would be
    // taken for that argument. A tick above 2 shows that the game is running for this player, not
    // only drawn.
    await page.waitForFunction(() => __game.scene.getScene<BattleScene>('Grove').sim.tick > 2, null, {
      timeout: 90_000,
    });
    // No toast may lie over a game that is being played.
    expect(await page.locator('.tourney-toast').count()).toBe(0);
  }
  // Bob gives up, which ends the series at once: Ann goes through to meet Cid, and Bob is out.
  await bob.page.keyboard.press('Escape');
  await press(bob.page, 'Concede');
  await waitForText(ann.page, 'Semifinals won! You are through');
  await waitForText(bob.page, 'Knocked out in the Semifinals.');
  await Promise.all([ann, bob].map(({ page }) => press(page, 'Back to the tourney')));
  await waitForText(bob.page, 'You are out of the tournament.');
  await waitForText(bob.page, 'Report a problem');

  await press(ann.page, 'NEXT MATCH ▶');
  await press(ann.page, 'CHECK IN');
  // Cid has no page and does not check in to this match, so Ann is left waiting and reports it.
  await waitForText(ann.page, 'You are in.');
  await press(ann.page, 'Report a problem');
  await ann.page.getByLabel('Details').fill('Cid is asleep.');
  await ann.page.getByLabel('Video').fill('at the well');
  await click(ann.page, 'Send to the organiser');
  // The report's link is held to the same rule as those of the wizard, and nothing is sent until
  // it is changed.
  await ann.page.getByText('a link has to begin with http').waitFor();
  await ann.page.getByLabel('Video').fill('https://clips.example/cid');
  await click(ann.page, 'Send to the organiser');
  await see(founder.page, 'Cid is asleep.');
  await waitForText(founder.page, 'clips.example');
  await founder.page.mouse.move(640, 500);
  // The wheel turns whatever is under the mouse, so the mouse is first moved over the page's
  // content. The award is then pressed further down.
  await founder.page.mouse.wheel(0, 5000);
  await press(founder.page, 'Award Ann');
  await waitForText(ann.page, 'You won the tournament!');

  // The prizes are paid only some time after the last result, so the clock is moved once more.
  pass(10);
  await press(ann.page, 'Bracket');
  // The page is drawn anew with the news, and a press at that moment would be lost.
  await see(ann.page, 'PAID OUT');
  await press(ann.page, 'BRACKET');
  // The name under the crown, then those beside the medals.
  await expect.poll(async () => (await textsOn(ann.page)).join()).toContain('Ann,Ann,Cid,Bob');
  // The founder is down by the 1,000 put up, and 600, 300 and 100 add up to the same sum. Joining
  // costs nothing, or the three would have gained less.
  expect([founder, ann, cid, bob].map(({ gained }) => gained())).toEqual([-1000, 600, 300, 100]);
  // The browser itself logs the link that was refused.
  expect([founder, ann, bob].flatMap(({ errors }) => errors)).toEqual([expect.stringContaining('400')]);
});

it('a toast takes nobody out of the night', async () => {
  const { onScreen, offScreen } = await ownServer();
  // Ann is in a fight of `Hollow` when the tournament calls, not on the tournament's own page.
  const { page, ask } = await onScreen('Ann', {}, 'hollow');
  const draft: TournamentDraft = {
    name: 'The Turnip Cup',
    about: '',
    rules: {},
    pool: drawAfflictionPool(1),
    max_players: 4,
    starts_at: isoTime(Date.now() + 9 * minute),
    checkin_minutes: 10,
    match_checkin_minutes: 5,
    draft_seconds: 30,
    prize_dust: 1000,
    split: 'winner',
    links: [],
    private: false,
  };
  // Orla makes the tournament and Ann joins it, both straight on the server. Ann's page learns of
  // it only when it asks again.
  ask('joinTournament', offScreen('Orla').ask('createTournament', draft).id, sentHero);
  await comeBack(page);
  await page.getByText('Open Tournaments when this fight is over').click();
  await page.locator('.tourney-toast').waitFor({ state: 'detached' });
  // The click takes the toast away and nothing more: the fight is still the one scene that is
  // open.
  expect(await page.evaluate(() => __game.scene.getScenes(true).map(({ scene }) => scene.key))).toEqual([
    'Hollow',
  ]);
});

it('the wizard is filled in by keyboard alone, in Spanish, on a phone held sideways', async () => {
  const { onScreen } = await ownServer();
  const { page, errors, ask, gained } = await onScreen('Orla', { ...phone, language: 'es' });
  const { keyboard } = page;
  // A locator is looked up each time it is used, so this one reads whichever message is shown at
  // that moment.
  const message = page.getByRole('alert');
  /** Tabs to a button, which has to be wholly on the screen then, and presses it. */
  const choose = async (name: string, key = 'Tab'): Promise<void> => {
    const wanted = page.locator('dialog[open] button', { hasText: name }).first();
    // Nothing is pressed if the button already has the focus. The count ends the walk if the key
    // never gets there.
    for (let n = 0; n < 60 && !(await wanted.evaluate((one) => one.matches(':focus'))); n++)
      await keyboard.press(key);
    // A button that still slides or grows would be measured in the wrong place. Animations bound
    // to something other than time, such as scrolling, do not count, as they need not end by
    // themselves.
    await page.waitForFunction(() =>
      document.getAnimations().every(({ timeline }) => timeline !== document.timeline),
    );
    const { x, y, width, height } = (await wanted.boundingBox())!;
    // The edges are checked against the phone's 667 by 375, and the button's name is printed if
    // one of them fails.
    expect([x >= 0, y >= 0, x + width <= 667, y + height <= 375], name).not.toContain(false);
    await keyboard.press('Enter');
  };

  await keyboard.press('Shift+Tab');
  await keyboard.press('Enter');
  await page.getByLabel('Nombre').waitFor();
  await keyboard.type('La');
  // Two letters are refused, and the focus has to stay in the field: the rest is typed right
  // after, which makes the name La Copa del Nabo.
  await keyboard.press('Enter');
  expect(await message.textContent()).toBe('Ponle un nombre de al menos tres letras.');
  await keyboard.type(' Copa del Nabo');
  await keyboard.press('Enter');
  await keyboard.press('Escape');
  await page.locator('dialog').waitFor({ state: 'detached' });
  // Enter opens the wizard again without any Tab, so closing it has to give the focus back to the
  // button that opened it. What was typed before is still there.
  await keyboard.press('Enter');
  expect(await message.textContent()).toBe('Sigues donde lo dejaste.');

  await choose('64');
  await choose('Siguiente');
  await choose('Al mejor de 5');
  await choose('Cuernos');
  await choose('Siguiente');
  // With the pool emptied the wizard does not go on. The button for a random pool lies before this
  // one, so it is reached by going backwards.
  await choose('Borrar');
  await choose('Siguiente');
  expect(await message.textContent()).toContain('Elige diez aflicciones');
  await choose('Al azar', 'Shift+Tab');
  await choose('Siguiente');
  // 2,500 is more than the purse of 2,000, so the review is refused. With 1,000 it opens.
  await choose('2.500');
  await choose('Repasar');
  expect(await message.textContent()).toBe('No tienes tanto polvo.');
  await choose('1.000', 'Shift+Tab');
  await choose('Repasar');
  await choose('Crear y poner');
  await waitForText(page, 'LA COPA DEL NABO');

  // The choices are checked on the server, not on the screen. The smallest number of players, 32,
  // and the final's best of 5 were not chosen by themselves: they come with the 64 and the best of
  // 5.
  expect(ask('listTournaments').tournaments).toMatchObject([
    { max_players: 64, rules: { minPlayers: 32, bestOf: 5, finalBestOf: 5, horns: false } },
  ]);
  await press(page, 'Denunciar');
  await page.getByLabel('Motivo').waitFor();
  // The text is typed without a click, so the field has to have the focus as soon as the dialog
  // opens.
  await keyboard.type('Demasiados nabos.');
  await choose('Denunciar');
  await waitForText(page, 'Gracias.');
  await press(page, 'Cancelar y recuperar');
  // The first press only brings up the question, and the button in the dialog confirms it.
  await choose('Cancelar y recuperar');
  await waitForText(page, 'CANCELADO');
  // The 1,000 put up has come back in full, so the purse is at 2,000 again.
  expect(gained()).toBe(0);
  // The set is spread into a list inside the page, and has to be empty like the errors: no text
  // was shown that lacks a translation.
  expect([...errors, ...(await page.evaluate(() => [...__dev.untranslated]))]).toEqual([]);
});

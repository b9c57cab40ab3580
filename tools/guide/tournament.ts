// Creating a tournament, and the draft of one that another village has created.
import type { TournamentDraft } from '../../src/net/types.ts';
import { draftChoices, draftTurn, drawAfflictionPool } from '../../src/tables/tournament-draft.ts';
import { WATCH_ROSTER } from '../../src/td/content/watch.ts';
import { press } from '../look/reading.ts';
import { openSession } from '../server/accounts/sessions.ts';
import { tournamentAnswers } from '../server/answers/tournaments.ts';
import { doChores } from '../server/chores.ts';
import { isoTime, minute } from '../server/clock.ts';
import { addPlayer, playerById } from '../server/players/player.ts';
import { vouch } from '../server/players/watch.ts';
import { transact, type World } from '../server/world.ts';
import { settle, type Studio } from './studio.ts';

type Answers = typeof tournamentAnswers;

/** Calls the server as that village, with the house Watch as its team. */
function actAs(world: World, id: string) {
  // The ids carry the prefix `watch:` before the roster's own.
  const watch = WATCH_ROSTER.map((member) => `watch:${member.id}`);
  const token = transact(world, (moment) => {
    vouch({ ...moment, me: playerById(world, id) }, watch, watch[0], 'clearing');
    return openSession(world, id).access_token;
  });
  // Calls the answers directly, without a request. The cast drops the promise from the type but
  // does not wait for one, so callers can use a result at once only if the action answers
  // synchronously, as with `{ id }` from `createTournament` below.
  return <Name extends keyof Answers>(action: Name, ...values: unknown[]) =>
    tournamentAnswers[action](world, token, values) as Awaited<ReturnType<Answers[Name]>>;
}

export async function tournament({ page, world, player, open, take, says }: Studio): Promise<void> {
  await open('Tournament', {});
  await press(page, await says('+ CREATE'));
  // Without `exact`, any label that merely contains the word would match too.
  await page.getByLabel(await says('Name'), { exact: true }).fill('The Turnip Cup');
  const next = page.getByRole('button', { name: await says('Next ▶') });
  for (let step = 0; step < 2; step++) await next.click();
  await take('tournament-rules');
  // The form served only for the picture; the cup for the draft is created by a server call below.
  await page.keyboard.press('Escape');

  const village = (name: string) =>
    transact(world, (moment) => Object.assign(addPlayer(moment), { name, dust: 5000 }).id);
  const me = actAs(world, player);
  const them = actAs(world, village('Dunmarrow'));
  // The start is 9 minutes away and check-in covers the last 10, so check-in is already open when
  // the cup is created. A start further off than `checkin_minutes` would be too early for the
  // check-ins below.
  const cup: TournamentDraft = {
    name: 'The Turnip Cup',
    about: '',
    rules: {},
    pool: drawAfflictionPool(1),
    max_players: 4,
    starts_at: isoTime(Date.now() + 9 * minute),
    checkin_minutes: 10,
    match_checkin_minutes: 5,
    draft_seconds: 90,
    prize_dust: 1000,
    split: 'winner',
    links: [],
    private: false,
  };
  const { id } = actAs(world, village('Orla'))('createTournament', cup);
  // `me` joins first and so becomes side 0, which the `[me, them][side]` lookup below relies on.
  for (const ask of [me, them]) {
    ask('joinTournament', id, { bodyClass: 'beast', parts: [], name: 'Brisket', totems: [], bring: [] });
    ask('checkInTournament', id);
  }
  // Brings the clock to the start, then has the chores act on it. Only after that does the code
  // count on `state` and its series.
  world.clock.advance(9 * minute);
  doChores(world);

  const read = () => me('getTournament', id).tournament;
  const [key] = Object.entries(read().state!.series).find(([, { phase }]) => phase === 'checkin')!;
  for (const ask of [me, them]) ask('checkInSeries', id, key);
  // Both bans and the first pick. Of two equal villages, the first to join is the first side.
  for (let move = 0; move < 3; move++) {
    // Read anew for each move, because the last one changed both the turn and the choices. The
    // moves take entries 0, 2 and 4 of the choices open at that moment.
    const { draft } = read().state!.series[key]!;
    const { phase, side = 0 } = draftTurn(draft);
    [me, them][side]!('sendDraftMove', id, key, phase, draftChoices(cup.pool, draft)[2 * move]);
  }
  // Opened only now, so the scene starts with the three moves already made.
  await open('Tournament', { id, key });
  await settle(page, 1500);
  await take('tournament-draft');
}

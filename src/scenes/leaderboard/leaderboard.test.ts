/*
 * Checks how rows, the first board, the time left and won seasons are worked out, and then how
 * `Standings` behaves over a visit. The first tests call plain functions with small inputs. Those
 * under 'a visit' run against a fake game server whose season boards list one village and whose
 * all-time boards are empty, so the rows alone tell which scope is shown. Storage is made new for
 * each test, and kept player data is dropped before each visit test, as both would otherwise reach
 * from one test into the next.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { fakeGameServer, Refusal, type FakeGameServer } from '../../../tests/fakes/game-server.ts';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { playerChanged } from '../../net/per-player.ts';
import { playerStore } from '../../net/player-store.ts';
import { keep } from '../../net/told.ts';
import { claimSeason } from '../../net/village/payments.ts';
import type { Prize } from '../../net/types.ts';
import { TOKEN_UNIT } from '../../tables/tokens.ts';
import { beginVisit } from '../../ui/screen/visit.ts';
import { boardRows, firstBoard, LAST_BOARD_KEY, ratingsRows } from './boards.ts';
import { untilEnd, wonSeasons } from './prizes.ts';
import { Standings } from './standings.ts';

// Replaces each export with a mock, so `claimSeason` reaches no wallet and the last test can set
// its answer.
vi.mock('../../net/village/payments.ts');

const won = (season: number, more: Partial<Prize>): Prize => ({
  season,
  rank: 1,
  board: 'clearing-holds',
  dust: 1,
  ...more,
});

// `void` keeps the fake from being returned, as vitest would run a returned function as a cleanup.
beforeEach(() => void fakeStorage());
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test('of two villages with one rank only the player’s is marked', () => {
  const row = { rank: 2, display_name: 'Pip', rating: 1500 };
  const top = [
    { ...row, player: 'other', wins: 0, losses: 0 },
    { ...row, player: 'me', wins: 1, losses: 7 },
  ];
  // One win in eight is 12.5%, shown as 13%; no duels at all show a dash and not 0%.
  expect(boardRows({ top, me: top[1]! }, ratingsRows).rows).toMatchObject([
    { mine: false, c: '—' },
    { mine: true, b: '1W 7L', c: '13%' },
  ]);
  expect(boardRows({ top, me: null }, ratingsRows).rows.some(({ mine }) => mine)).toBe(false);
});

// In turn: the wanted board wins, an unknown wanted one gives way to the last pick, and an unknown
// last pick gives way to the clearing's holds.
test.each([
  ['deeds', 'coliseum-holds', 'deeds'],
  ['gone', 'coliseum-holds', 'coliseum-holds'],
  [undefined, 'gone', 'clearing-holds'],
])('asked for %s after %s, it opens on %s', (wanted, last, opened) => {
  localStorage.setItem(LAST_BOARD_KEY, last);
  expect(firstBoard(wanted).id).toBe(opened);
});

test('the time left is cut to two units, and ends at nothing', () => {
  // 27 hours and 59 minutes keep days and hours and drop the minutes. Half a minute counts as a
  // whole one, so nothing is shown only once the end has come.
  expect([27 * 60 + 59, 59, 0.5, -5].map((minutes) => untilEnd(minutes * 60_000, 0))).toEqual([
    '1d 3h',
    '0h 59m',
    '0h 1m',
    '0h 0m',
  ]);
});

test('ZEK that waits comes first, also beside QUD', () => {
  const prizes = [won(3, { zek: '5', claimed: true }), won(2, { qud: '9' }), won(2, { zek: '7' })];
  // Season 3 is the later one but is claimed, so season 2 goes before it. Its two prizes are
  // joined into one entry, with the amounts turned from text into bigint.
  expect(wonSeasons(prizes)).toMatchObject([
    { season: 2, qud: 9n, unclaimed: 7n },
    { season: 3, zek: 5n, unclaimed: 0n },
  ]);
});

describe('a visit', () => {
  let game: FakeGameServer;
  const visit = (): Standings => new Standings(beginVisit(), { changed: () => {}, seasonFailed: () => {} });
  // Names the board anew at each call but gets the same object, as `firstBoard` picks from a fixed
  // list.
  const ratings = firstBoard.bind(null, 'clearing-ratings');
  // Returns `never`, so it fits in place of any answer of the server.
  const refuse = (): never => {
    throw new Refusal(400, 'not today');
  };

  beforeEach(() => {
    // Drops what an earlier test kept for its player, prizes among them.
    playerChanged();
    keep({ online: true });
    const nobody = () => ({ top: [], me: null });
    game = fakeGameServer({
      seasonGet: () => ({ season: 4, end: Date.now() + 60_000, pool: String(40n * TOKEN_UNIT) }),
      prizesGet: () => [won(3, { zek: '5' })],
      // One village plays the clearing's ratings and three play each other board, which is what
      // the pool is divided by.
      boardWithPlayersGet: (board) => ({
        top: [{ rank: 1, display_name: 'Pip', a: 1516, b: 1, c: 0 }],
        me: null,
        players: board === 'clearing-ratings' ? 1 : 3,
      }),
      deedsLeaderboardGet: nobody,
      leaderboardGet: nobody,
      pvpLeaderboardGet: nobody,
    });
  });

  test('prices a ratings board by its share of all who duel', async () => {
    const standings = visit();
    await standings.askAll();
    // The two ratings boards have 1 + 3 = 4 players, so this one gets a quarter of the 40 in the
    // pool: 10, all for its only village.
    expect(standings.standingOf(ratings())).toMatchObject({
      answer: { rows: [{ prize: { dust: '50k', qud: '+10' } }] },
    });
  });

  test('shows all time only while the season cannot be had, and asks again what has failed', async () => {
    // A copy, since the next line overwrites entries in the answers object itself.
    const working = { ...game.answers };
    Object.assign(game.answers, { seasonGet: refuse, pvpLeaderboardGet: refuse });
    const standings = visit();
    await standings.askAll();
    // Nobody chose all time here. Once the season answers again, its row of Pip is back without a
    // press.
    expect(standings.scope).toBe('all');
    expect(standings.standingOf(ratings())).toEqual({ is: 'failed', text: 'The server says: not today' });
    game.answers = working;
    await standings.askAll();
    expect(standings.standingOf(ratings())).toMatchObject({ answer: { rows: [{ name: 'Pip' }] } });
    await standings.setScope('all');
    expect(standings.standingOf(ratings())).toMatchObject({ answer: { rows: [] } });
  });

  test('stays with all time for whoever has chosen it, also in the next one', async () => {
    // This visit only chooses and never loads, so the next one can know of the choice only from
    // what was stored.
    await visit().setScope('all');
    const standings = visit();
    await standings.askAll(true);
    expect(standings.standingOf(ratings())).toMatchObject({ answer: { rows: [] } });
  });

  test('does not wait until the runs that were kept without a connection are counted', async () => {
    keep({ online: false });
    vi.spyOn(playerStore, 'boot').mockImplementation(async () => keep({ online: true }));
    // A promise that never settles: if `askAll` waited for it, the test would run out of time.
    vi.spyOn(playerStore, 'bootNow').mockReturnValue(new Promise(() => {}));
    const standings = visit();
    await standings.askAll();
    expect(standings.standingOf(ratings())).toMatchObject({ answer: { rows: [{ name: 'Pip' }] } });
  });

  test('leaves its prizes to the next visit, and not to the next player', async () => {
    await visit().askAll();
    // The second visit has asked for nothing yet, so its prize can only be what the first one
    // kept.
    expect(visit().kept.prizes).toHaveLength(1);
    playerChanged();
    expect(visit().kept.prizes).toBeUndefined();
  });

  test('asks the wallet once for two presses of Claim', async () => {
    const claim = vi.mocked(claimSeason).mockResolvedValue({ ok: true });
    const standings = visit();
    // The second press comes while the first is under way and gets undefined, neither a yes nor a
    // failure.
    expect(await Promise.all([standings.claim(3), standings.claim(3)])).toEqual([true, undefined]);
    expect(claim).toHaveBeenCalledOnce();
  });
});

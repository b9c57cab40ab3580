/*
 * Drives a TournamentFlow by hand and checks when it paints, what it says and how often it asks
 * the server. The backend, the store, the sounds and the poller are mocked, so a turn happens when
 * a test calls for it and not by a timer. Each test opens a flow through opened, which clears the
 * count of paintings afterwards, then changes what the mocked server answers and takes a turn or
 * makes a move. The answers come from reply, where the version and the server's time decide
 * whether there is anything new.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { TournamentReply } from '../../net/types.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { beginVisit } from '../../ui/screen/visit.ts';
import { TournamentFlow } from './flow.ts';
import { minute } from './times.ts';

/**
 * vitest lifts vi.mock above the imports, so what its factories use has to be lifted too; an
 * ordinary constant would not be set yet.
 */
const server = vi.hoisted(() => ({ getTournament: vi.fn(), listTournaments: vi.fn() }));
vi.mock('../../net/backend/backend.ts', () => ({ hasGameServer: () => true }));
vi.mock('../../net/calls/server.ts', () => ({ server }));
vi.mock('../../net/player-store.ts', () => ({ playerStore: { boot: async () => {}, myId: 'me' } }));
vi.mock('../../ui/audio.ts', () => ({ sfx: { tick() {}, select() {}, nope() {} } }));
// The empty poll keeps the flow from taking turns of its own, which would upset the counts.
vi.mock('./tournament-poller.ts', () => ({ tournamentPoller: { poll() {} } }));

const start = Date.parse('2030-01-01T12:00:00Z');

/**
 * The start stays fixed and the server's time moves instead. Check-in opens 30 minutes before the
 * start, so the default of 60 lies before it and 29 just after. The cast allows a record with no
 * more fields than these tests need.
 */
function reply(version: number, minutesToStart = 60): TournamentReply {
  const tournament = {
    id: 'cup',
    version,
    status: 'open',
    starts_at: new Date(start).toISOString(),
    checkin_minutes: 30,
  };
  return { now: start - minutesToStart * minute, tournament, disputes: [] } as unknown as TournamentReply;
}

/**
 * Without an id the flow opens the list, with one a tournament, and with a key as well the room of
 * that series.
 */
async function opened(id?: string, key?: string) {
  const [paint, say] = [vi.fn(), vi.fn()];
  const where = { ...(id && { id }), ...(key && { key }) };
  const flow = new TournamentFlow({ ...beginVisit(), say } as unknown as MenuScreen, where, paint);
  await flow.open();
  // Opening may paint too, so the count starts from zero here and covers what the test itself
  // brings about.
  paint.mockClear();
  return { flow, paint, say };
}

beforeEach(() => {
  // The reset also removes calls and answers left by the test before, so that none of them leak
  // into the next count.
  server.getTournament.mockReset().mockResolvedValue(reply(2));
  server.listTournaments.mockReset().mockResolvedValue({ tournaments: [], actions: [] });
});

it.each([
  ['nothing new', reply(2, 59), 0],
  ['a new version', reply(3), 1],
  ['an answer that was overtaken', reply(1), 0],
  ["the check-in opening on the server's clock", reply(2, 29), 1],
])('%s: the page is drawn as often as it has to be', async (_, next, times) => {
  // Every case starts from version 2 at 60 minutes. A higher version paints, an equal or lower one
  // does not, and 29 minutes paint at an equal version because check-in has opened.
  const { flow, paint } = await opened('cup');
  server.getTournament.mockResolvedValue(next);
  await flow.turn();
  expect(paint).toHaveBeenCalledTimes(times);
});

it('keeps the page when a timed reading fails, and comes back by itself from one that was asked for', async () => {
  const { flow, paint } = await opened('cup');
  server.getTournament.mockRejectedValue(new TypeError('fetch failed'));
  // A turn that fails is passed over silently, as the page on show is still good.
  await flow.turn();
  expect([flow.failure, paint.mock.calls.length]).toEqual([undefined, 0]);
  await flow.refresh();
  expect(flow.failure).toContain('did not answer');
  server.getTournament.mockResolvedValue(reply(2));
  await flow.turn();
  // The two paintings are the failure that refresh shows and the recovery from it. The second
  // comes although the version is still 2, since the failure has to leave the screen.
  expect([flow.failure, paint.mock.calls.length]).toEqual([undefined, 2]);
});

it('makes a move that is pressed twice once, and says why it was refused', async () => {
  const { flow, say } = await opened('cup');
  const move = vi.fn().mockRejectedValue(new Error('it is not your move'));
  // Both calls are made before either is awaited, so the second meets the first still under way
  // and must not start the move.
  await Promise.all([flow.act(move, 'Done.'), flow.act(move, 'Done.')]);
  expect(move).toHaveBeenCalledOnce();
  expect(say.mock.calls).toEqual([['The server says: it is not your move', true]]);
  // A refusal has to release the flow as well, or no later move could be made.
  expect(flow.busy).toBe(false);
});

it('reads the list at every third turn, and at once when the player is back', async () => {
  const { flow } = await opened();
  for (let turn = 0; turn < 5; turn++) await flow.turn();
  await flow.turn(true);
  // One reading on opening, two in the five turns and one for the turn with true, which does not
  // wait for its third: four in all.
  expect(server.listTournaments).toHaveBeenCalledTimes(1 + 2 + 1);
});

it('tells what the lot has chosen for whoever took too long, and nothing from before the room was opened', async () => {
  const drafted = (version: number, ...lots: string[]): TournamentReply => {
    const { tournament, ...rest } = reply(version);
    const state = { bracket: [], series: { '0:0': { round: 0, slot: 0, draft: { lots } } } };
    return { ...rest, tournament: { ...tournament, state } } as unknown as TournamentReply;
  };
  // The first lot is already there when the room opens, so it must not be announced.
  server.getTournament.mockResolvedValue(drafted(2, 'one'));
  const { flow, say } = await opened('cup', '0:0');
  server.getTournament.mockResolvedValue(drafted(3, 'one', 'two', 'three'));
  await flow.turn();
  // The second turn gets the same answer again and must not repeat the message.
  await flow.turn();
  expect(say.mock.calls).toEqual([['Time was up, so lots were drawn: two, three.']]);
});

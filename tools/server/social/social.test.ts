// Friends, their challenges and their letters.
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { day, minute } from '../clock.ts';
import { addPlayer } from '../players/player.ts';
import { askFriend } from './friends.ts';
import {
  befriend,
  newPlayer,
  passTime,
  runServer,
  sentHero,
  watchIds,
  withRecord,
  type Running,
  type TestPlayer,
} from '../fixtures.ts';

let running: Running;
let a: TestPlayer;
let b: TestPlayer;
beforeAll(async () => {
  running = await runServer();
});
beforeEach(async () => {
  a = await newPlayer(running);
  b = await newPlayer(running);
  await befriend(a, b);
  for (const { server } of [a, b]) await server.roster(watchIds, watchIds[0], 'clearing');
});
afterAll(() => running.stop());

const bodies = async (reader: TestPlayer, other: string, before?: string): Promise<string[]> =>
  (await reader.server.mailPage(other, before)).messages.map(({ body }) => body);

test('of many who ask to be friends, the latest are kept', async () => {
  const code = await a.server.friendCodeGet();
  const last = await newPlayer(running);
  // Sixty players ask straight in the world, then `last` asks through the server. Of these 61
  // requests 50 are kept, and `last` stands at the end because the list runs from the oldest to
  // the latest.
  withRecord(running, a, (asked) => {
    for (let n = 0; n < 60; n++) askFriend(running.world, addPlayer({ world: running.world, now: n }), asked);
  });
  await last.server.friendAdd(code);
  const { requests_in } = await a.server.friendsPoll();
  expect([requests_in.length, requests_in.at(-1)?.id]).toEqual([50, last.id]);
});

describe('mail', () => {
  test('is between two friends, and nobody else reads or writes along', async () => {
    const { id } = await a.server.mailSend(b.id, ' The bridge squeaks. ');
    const third = await newPlayer(running);
    expect([await bodies(third, a.id), await bodies(third, b.id, id)]).toEqual([[], []]);
    expect(await third.server.mailThreads()).toEqual([]);
    // The third has asked, but `a` has not agreed, and asking alone opens no mail. Nor can the
    // asker accept in the place of `a`, who never asked.
    await third.server.friendAdd(await a.server.friendCodeGet());
    await expect(third.server.mailSend(a.id, 'Hello')).rejects.toThrow('not friends');
    await expect(third.server.friendAccept(a.id)).rejects.toThrow('has not asked');

    // The order matters here: listing the threads leaves the letter unread, while opening the page
    // with `bodies` brings the count down to 0.
    expect(await b.server.mailThreads()).toMatchObject([{ id: a.id, unread: 1, last_mine: false }]);
    expect(await bodies(b, a.id)).toEqual(['The bridge squeaks.']);
    expect((await b.server.friendsPoll()).mail?.unread).toBe(0);
    await b.server.friendRemove(a.id);
    await expect(a.server.mailSend(b.id, 'Why?')).rejects.toThrow('not friends');
  });

  test('that is sent again under its id arrives once, and takes nobody else’s place', async () => {
    for (let time = 0; time < 2; time++) await a.server.mailSend(b.id, 'Wolves!', 'letter-1');
    // The id already belongs to a letter from `a`, so `b` is refused, and that letter is neither
    // replaced nor doubled.
    await expect(b.server.mailSend(a.id, 'Where?', 'letter-1')).rejects.toThrow('did not understand');
    expect([await bodies(a, b.id), await bodies(b, a.id)]).toEqual([['Wolves!'], ['Wolves!']]);
  });

  test('of somebody silenced is seen by its writer alone, also afterwards', async () => {
    await b.server.mailSilence(a.id, true);
    // The sending succeeds, so the writer gets no hint of the silence. Whether `b` may see a
    // letter is settled when it is sent: ending the silence does not bring this one back.
    await a.server.mailSend(b.id, 'Unheard');
    expect(await b.server.mailThreads()).toEqual([]);
    await b.server.mailSilence(a.id, false);
    await a.server.mailSend(b.id, 'Heard');
    expect(await bodies(a, b.id)).toEqual(['Unheard', 'Heard']);
    expect(await bodies(b, a.id)).toEqual(['Heard']);
  });

  test('is read page by page, from the latest back', async () => {
    for (let n = 0; n < 32; n++) await a.server.mailSend(b.id, String(n));
    // A page holds 30 letters: of 0 to 31, the first has 2 to 31. The id of its oldest letter then
    // asks for what came before, which leaves 0 and 1 and nothing `more`.
    const { messages, more } = await b.server.mailPage(a.id);
    expect([messages[0]!.body, messages.at(-1)!.body, more]).toEqual(['2', '31', true]);
    expect(await b.server.mailPage(a.id, messages[0]!.id)).toMatchObject({
      messages: [{ body: '0' }, { body: '1' }],
      more: false,
    });
  });

  test('from the Gods answers a first note, and cannot be answered', async () => {
    vi.spyOn(console, 'log').mockReturnValueOnce();
    await a.server.feedbackSend('More berries.');
    const [thread] = await a.server.mailThreads();
    expect(await a.server.mailPage(thread!.id)).toMatchObject({
      messages: [{ from_admin: true }],
      with: { admin: true },
    });
    await expect(a.server.mailSend(thread!.id, 'Thanks')).rejects.toThrow('not friends');
    expect(await a.server.feedbackGet()).toMatchObject([{ done: false }]);
    // No call marks the note as done; a minute going by is enough.
    passTime(running, minute);
    expect(await a.server.feedbackGet()).toMatchObject([{ done: true }]);
  });
});

test('news is new until it is read, and again when the week has turned', async () => {
  const unseen = async () => (await a.server.friendsPoll()).mail?.news;
  expect(await unseen()).toBe(1);
  await a.server.newsGet();
  expect(await unseen()).toBe(0);
  // Seven days cross one turn of the week, whatever day the test began on. `newsFor` then lists
  // two items, but the welcome is older than the last reading, so only the omens count.
  passTime(running, 7 * day);
  expect(await unseen()).toBe(1);
});

test('a friend is busy on a road, and away once nothing is heard', async () => {
  const seen = async () => (await a.server.friendsPoll()).friends[0];
  await b.server.pveStart('road', { totems: [], bring: [] });
  // Two minutes are more than the one for which a call counts as online, and less than the hour a
  // road may last. The poll by `b` then ends the road and counts as a call.
  passTime(running, 2 * minute);
  expect(await seen()).toMatchObject({ busy: true, online: false });
  await b.server.friendsPoll();
  expect(await seen()).toMatchObject({ busy: false, online: true });
});

describe('a challenge', () => {
  async function challenge(): Promise<string> {
    await a.server.challengeSend(b.id, sentHero);
    return (await b.server.friendsPoll()).challenges_in[0]!.id;
  }
  const out = async () => (await a.server.friendsPoll()).challenge_out;

  test('is for the challenged alone, and for a minute', async () => {
    const id = await challenge();
    // The challenger cannot accept for the other. Once a full minute has gone by the challenged
    // cannot either, and the challenger's poll says so instead of answering null.
    await expect(a.server.challengeAccept(id, sentHero)).rejects.toThrow('no longer open');
    passTime(running, minute);
    await expect(b.server.challengeAccept(id, sentHero)).rejects.toThrow('no longer open');
    expect(await out()).toMatchObject({ status: 'expired' });
  });

  test('that was accepted is told until the challenger has come', async () => {
    const match = await b.server.challengeAccept(await challenge(), sentHero);
    expect(await out()).toMatchObject({ status: 'accepted', match_id: match.id });
    const room = await a.join(match.id);
    expect(await out()).toBeNull();
    await room!.leave();
  });

  test("that crosses the friend's own makes one duel for both", async () => {
    await challenge();
    // The first challenge is still open, so this one counts as accepting it. Each side then sees
    // its own challenge as accepted, under one match id, and `b` has none left to answer.
    await b.server.challengeSend(a.id, sentHero);
    const { challenge_out, challenges_in } = await b.server.friendsPoll();
    expect([challenge_out?.status, challenges_in]).toEqual(['accepted', []]);
    expect(await out()).toMatchObject({ status: 'accepted', match_id: challenge_out!.match_id });
  });

  test('that is withdrawn too late leaves nobody waiting', async () => {
    const match = await b.server.challengeAccept(await challenge(), sentHero);
    // The match exists by now, so withdrawing has to end it too, or `b` would be left in a duel to
    // which nobody comes.
    await a.server.challengeCancel();
    expect(await b.server.matchGet(match.id)).toMatchObject({ status: 'abandoned', winner: null });
  });
});

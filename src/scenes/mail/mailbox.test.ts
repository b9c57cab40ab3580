/*
 * Sends letters and notes through a real `Mailbox` and `Drafts` to a server that lives in memory,
 * and checks that trouble on the way neither loses nor doubles them. `letters` is all that this
 * server holds, and `way` decides what happens to the next send; both are set back before each
 * case, and the stored drafts are removed. A case opens the mail with `visit`, picks a `way`,
 * writes and sends, then compares the server's letters with what is left in the draft. A `way`
 * serves for one send only, so the attempt after a failure goes through unless the failure has set
 * up another. The last case leaves sending aside and reads a conversation page by page.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { ServerError } from '../../net/calls/failures.ts';
import { keys, remove } from '../../net/device/storage.ts';
import type { MailMessage } from '../../net/types.ts';
import { Drafts } from './drafts.ts';
import { Mailbox, type MailServer } from './mailbox.ts';

const ana = { id: 'ana', display_name: 'Ana' };
const bo = { id: 'bo', display_name: 'Bo' };
/**
 * Small enough that seven letters fill more than two pages.
 */
const pageSize = 3;

/**
 * In order of arrival, for all receivers together; notes to the Gods are kept here too, under
 * `gods`.
 */
let letters: (MailMessage & { to: string })[];
/** What becomes of the next send on its way there and back. */
let way: (deliver: () => MailMessage) => Promise<MailMessage>;

const works: typeof way = async (deliver) => deliver();
/**
 * `deliver` is never called, so the server files nothing.
 */
const lostOnTheWay: typeof way = () => Promise.reject(new TypeError('Failed to fetch'));
/**
 * The letter is filed first and then the call fails, so the sender cannot tell this from
 * `lostOnTheWay`.
 */
const answerLost: typeof way = (deliver) => (deliver(), lostOnTheWay(deliver));
/** It arrives, but only when the player has long sent it again. */
const slow: typeof way = (deliver) => {
  // The second attempt is filed first and the delayed first one after it. Only a shared id lets
  // `file` see that they are the same letter.
  way = (deliverAgain) => {
    const again = deliverAgain();
    deliver();
    return Promise.resolve(again);
  };
  return lostOnTheWay(deliver);
};
const refused: typeof way = () => Promise.reject(new ServerError('not now'));

/**
 * A known id gives back the letter already filed, which is what makes sending again harmless.
 * Without an id the number of letters so far is taken: the first gets 0, the next 1.
 */
function file(to: string, body: string, mine = true, id = `${letters.length}`): MailMessage {
  const known = letters.find((letter) => letter.id === id);
  if (known) return known;
  letters.push({ id, to, body, mine, created_at: `${letters.length}` });
  return letters.at(-1)!;
}

const post = (to: string, body: string, id?: string): Promise<MailMessage> => {
  const taken = way;
  // The way is set back before the taken one runs, not after it. Otherwise this would wipe out the
  // way that `slow` puts in place for the second attempt.
  way = works;
  return taken(() => file(to, body, true, id));
};

const server: MailServer = {
  mailThreads: async () => [],
  mailPage: async (other, before) => {
    // `before` must name a filed letter, and the page ends just ahead of it. For a to g without
    // `before`, the page is e, f, g, and `more` is true because 7 exceeds 3.
    const end = before === undefined ? letters.length : letters.findIndex(({ id }) => id === before);
    const all = letters.slice(0, end).filter(({ to }) => to === other);
    const friend = { id: other, display_name: other, admin: false, friend: true, silenced: false };
    return { messages: all.slice(-pageSize), more: all.length > pageSize, with: friend };
  },
  mailSend: post,
  mailSilence: async () => {},
  newsGet: async () => ({ items: [], seen_at: null }),
  // Reversed, because the mailbox expects the latest note first.
  feedbackGet: async () => letters.map((letter) => ({ ...letter, done: false })).reverse(),
  feedbackSend: async (text, id) => ({ ...(await post('gods', text, id)), done: false }),
};

/** As on a page that has just been loaded. */
async function visit(writer = 'me') {
  // New drafts know only what was stored on the device, so a second visit in one case stands for a
  // reload.
  const drafts = new Drafts(writer);
  const box = new Mailbox(server, drafts, { changed: () => {}, hasRead: () => {} });
  await box.show('messages', ana);
  const talk = box.open!;
  // `send` stays bound to the talk with Ana, even after the box has opened another.
  return { box, drafts, talk, draft: box.draftIn(talk), send: () => box.sendLetter(talk) };
}

/** Delivers the next send at once and holds its answer back until the function is called. */
function holdAnswer(): () => void {
  let release!: () => void;
  const released = new Promise<void>((done) => (release = done));
  // `release` is already set here, since a promise runs its function at once.
  way = (deliver) => {
    const message = deliver();
    return released.then(() => message);
  };
  return release;
}

const bodies = (messages: readonly MailMessage[]): string[] => messages.map(({ body }) => body);

beforeEach(() => {
  letters = [];
  way = works;
  remove(keys.mailDrafts);
});

describe('a letter arrives once', () => {
  it.each([
    ['the call is lost', lostOnTheWay, 'The server did not answer'],
    ['the answer is lost', answerLost, 'The server did not answer'],
    ['it is still on its way', slow, 'The server did not answer'],
    ['the server refuses', refused, 'not now'],
  ])('when %s and the player sends again', async (_, trouble, said) => {
    // An older letter with the same words is there from the start. If drafts were matched by text,
    // the new one would pass for arrived and never be sent; hence two are expected at the end.
    file('ana', 'hello');
    const { draft, send } = await visit();
    way = trouble;
    draft.write('hello');
    expect(await send()).toBe(false);
    expect(draft).toMatchObject({ text: 'hello', error: expect.stringContaining(said) });
    expect(await send()).toBe(true);
    expect(bodies(letters)).toEqual(['hello', 'hello']);
    expect(draft).toMatchObject({ text: '', error: '' });
  });

  it.each([
    ['had not arrived', lostOnTheWay, 'hello'],
    ['had arrived', answerLost, ''],
  ])('when the page is reloaded and it %s', async (_, trouble, left) => {
    const before = await visit();
    way = trouble;
    before.draft.write('hello');
    await before.send();
    expect((await visit('somebody else')).draft.text).toBe('');
    const after = await visit();
    // If the letter had arrived, reading the conversation finds it there and empties the draft, so
    // the send that follows adds nothing.
    expect(after.draft.text).toBe(left);
    await after.send();
    expect(bodies(letters)).toEqual(['hello']);
  });

  it('when the mail refreshes, and the player sends again and types on, while it is under way', async () => {
    const { box, talk, draft, send } = await visit();
    const release = holdAnswer();
    draft.write(' hello ');
    const sent = send();
    // The refresh brings in the filed letter before its answer comes. The late answer must then
    // not put it into the talk a second time.
    await box.refresh();
    // This has to settle while the first answer is still held back, or `release` would never be
    // reached.
    await send();
    draft.write(' hello again');
    release();
    await sent;
    expect(bodies(letters)).toEqual(['hello']);
    expect(bodies(talk.messages)).toEqual(['hello']);
    // Only what was sent is taken off the front, with the blanks around it: of ' hello again' just
    // 'again' stays.
    expect(draft.text).toBe('again');
  });

  it('and leaves alone what was written to somebody else meanwhile', async () => {
    const { box, draft, send } = await visit();
    const release = holdAnswer();
    draft.write('hello');
    const sent = send();
    await box.show('messages', bo);
    box.draftIn(box.open!).write('hello Bo');
    release();
    await sent;
    expect(box.draftIn(box.open!).text).toBe('hello Bo');
    expect(box.open!.messages).toEqual([]);
  });

  it('and so does a note to the Gods', async () => {
    const { box } = await visit();
    way = answerLost;
    box.feedback.write('more wolves');
    // The first call files the note and loses the answer. The second sends the same id, so one
    // note remains.
    await box.sendFeedback();
    expect(await box.sendFeedback()).toBe(true);
    expect(bodies(letters)).toEqual(['more wolves']);
  });
});

it('leaving drops what was only typed, and keeps what could not be sent', async () => {
  const { box, drafts, draft, send } = await visit();
  box.feedback.write('half a thought');
  draft.write('hello');
  way = lostOnTheWay;
  // The failed send is what makes this draft worth keeping; the feedback was never sent and goes.
  await send();
  drafts.leave();
  const next = await visit();
  expect([next.draft.text, next.box.feedback.text]).toEqual(['hello', '']);
});

it('new letters leave no gap between the older pages and the newest', async () => {
  for (const body of 'abcdefg') file('ana', body, false);
  const { box, talk } = await visit();
  // Two reads at once must bring one page. The visit shows e to g and this adds b to d; a second
  // page would have brought a as well.
  await Promise.all([box.readOlder(talk), box.readOlder(talk)]);
  file('ana', 'h', false);
  await box.refresh();
  // The refreshed page is f to h and overlaps what is held, so the two join without a gap. `more`
  // stays true because a is still unread.
  expect([bodies(talk.messages).join(''), talk.more]).toEqual(['bcdefgh', true]);
  await box.readOlder(talk);
  expect([bodies(talk.messages).join(''), talk.more]).toEqual(['abcdefgh', false]);
});

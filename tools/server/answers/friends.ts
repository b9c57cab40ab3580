// Friends, friendly duels between them, and mail.
import { randomUUID } from 'node:crypto';
import type { Answers } from '../../../src/net/calls/operations.ts';
import type { FeedbackNote, MailMessage } from '../../../src/net/types.ts';
import type { Challenge, Letter, Player } from '../data.ts';
import { readOptionalText, readText } from '../inputs.ts';
import { duelLineUp, openMatchOf, startMatch } from '../matches.ts';
import { Refusal } from '../refusal.ts';
import { scoreOf } from '../scores.ts';
import { playerById, type Call } from '../world.ts';

const aroundMs = 60_000;
const challengeMs = 60_000;
const pageSize = 30;

const news = [
  {
    title: 'The village is awake',
    body: 'Everything you do here is kept on this computer. Hold the line.',
    created_at: '2025-01-01T00:00:00.000Z',
  },
];

const named = ({ id, name }: Player) => ({ id, display_name: name });

const without = (ids: readonly string[], gone: string): string[] => ids.filter((id) => id !== gone);

function befriend(a: Player, b: Player): void {
  a.friends = [...without(a.friends, b.id), b.id];
  b.friends = [...without(b.friends, a.id), a.id];
  a.asked = without(a.asked, b.id);
  b.asked = without(b.asked, a.id);
}

const isOpen = ({ status, at }: Challenge): boolean => status === 'open' && Date.now() - at < challengeMs;

function challengeOut({ world, me }: Call) {
  const mine = world.data.challenges.findLast(({ from }) => from === me.id);
  if (!mine) return null;
  const status = mine.status === 'open' && !isOpen(mine) ? 'expired' : mine.status;
  const { name } = playerById(world, mine.to);
  return { status, match_id: mine.match ?? null, display_name: name };
}

function challengeTo({ world, me }: Call, id: unknown): Challenge {
  const wanted = readText(id);
  const found = world.data.challenges.find((one) => one.id === wanted && one.to === me.id);
  if (!found || !isOpen(found)) throw new Refusal('that challenge is no longer open');
  return found;
}

// Mail

const messageFor = (reader: string, letter: Letter): MailMessage => {
  const { id, body, created_at, from } = letter;
  return { id, body, created_at, mine: from === reader, from_admin: false };
};

const between = ({ world, me }: Call, other: string): Letter[] =>
  world.data.letters.filter(
    ({ from, to }) => (from === me.id && to === other) || (from === other && to === me.id),
  );

function readBody(value: unknown, most: number): string {
  const body = readText(value, most).trim();
  if (body === '') throw new Refusal('there is nothing written there');
  return body;
}

export const friendAnswers = (call: Call) => {
  const { world, me } = call;
  const { data } = world;
  const unreadFrom = (from?: string): number =>
    data.letters.filter(
      (letter) => letter.to === me.id && !letter.read && (from === undefined || letter.from === from),
    ).length;
  return {
    friendsPoll: () => ({
      flags: {},
      code: me.friendCode,
      friends: me.friends.map((id) => {
        const friend = playerById(world, id);
        return {
          ...named(friend),
          online: Date.now() - friend.seenAt < aroundMs,
          busy: openMatchOf(world, id) !== undefined,
          rating: scoreOf(friend, 'clearing').rating,
          title: friend.title,
        };
      }),
      requests_in: me.asked.map((id) => named(playerById(world, id))),
      requests_out: Object.values(data.players)
        .filter(({ asked }) => asked.includes(me.id))
        .map(named),
      challenges_in: data.challenges
        .filter((one) => one.to === me.id && isOpen(one))
        .map(({ id, from }) => ({ id, display_name: playerById(world, from).name })),
      challenge_out: challengeOut(call),
      mail: { unread: unreadFrom(), news: me.newsSeenAt === null ? news.length : 0 },
    }),
    friendCodeGet: () => me.friendCode,
    friendAdd: (given) => {
      const code = readText(given).trim().toUpperCase();
      const friend = Object.values(data.players).find(({ friendCode }) => friendCode === code);
      if (!friend) throw new Refusal('no village has that code');
      if (friend === me) throw new Refusal('that is your own code');
      const { name: display_name } = friend;
      if (me.friends.includes(friend.id)) throw new Refusal('you are friends already');
      if (me.asked.includes(friend.id)) {
        befriend(me, friend);
        return { status: 'accepted', display_name };
      }
      friend.asked = [...without(friend.asked, me.id), me.id];
      return { status: 'requested', display_name };
    },
    friendAccept: (id) => {
      const friend = playerById(world, readText(id));
      if (!me.asked.includes(friend.id)) throw new Refusal('that village has not asked');
      befriend(me, friend);
    },
    friendRemove: (id) => {
      const friend = playerById(world, readText(id));
      for (const [one, other] of [
        [me, friend.id],
        [friend, me.id],
      ] as const) {
        one.friends = without(one.friends, other);
        one.asked = without(one.asked, other);
      }
    },

    challengeSend: (id, hero) => {
      const friend = playerById(world, readText(id));
      if (!me.friends.includes(friend.id)) throw new Refusal('you are not friends with that village');
      const challenge: Challenge = {
        id: randomUUID(),
        from: me.id,
        to: friend.id,
        hero: duelLineUp(me, 'clearing', hero),
        status: 'open',
        at: Date.now(),
      };
      data.challenges = [...data.challenges.filter(({ from }) => from !== me.id), challenge];
      return { id: challenge.id, status: 'open' };
    },
    challengeAccept: (id, hero) => {
      const challenge = challengeTo(call, id);
      const from = { player: playerById(world, challenge.from), hero: challenge.hero };
      const mine = { player: me, hero: duelLineUp(me, 'clearing', hero) };
      const match = startMatch(world, from, mine, 'clearing', false);
      Object.assign(challenge, { status: 'accepted', match: match.id });
      return match;
    },
    challengeCancel: () => {
      data.challenges = data.challenges.filter(({ from }) => from !== me.id);
    },
    challengeDecline: (id) => {
      challengeTo(call, id).status = 'declined';
    },

    newsGet: () => {
      const seen_at = me.newsSeenAt;
      me.newsSeenAt = new Date().toISOString();
      return { items: news, seen_at };
    },
    feedbackGet: () => me.feedback,
    feedbackSend: (text) => {
      const created_at = new Date().toISOString();
      const note: FeedbackNote = { body: readBody(text, 1000), created_at, done: false };
      me.feedback = [note, ...me.feedback].slice(0, 50);
      return note;
    },
    mailThreads: () => {
      const last = new Map<string, Letter>();
      for (const letter of data.letters) {
        if (letter.from === me.id) last.set(letter.to, letter);
        else if (letter.to === me.id) last.set(letter.from, letter);
      }
      const threads = [...last].map(([other, letter]) => ({
        ...named(playerById(world, other)),
        admin: false,
        silenced: me.silenced.includes(other),
        unread: unreadFrom(other),
        last: letter.body,
        last_mine: letter.from === me.id,
        last_at: letter.created_at,
      }));
      return threads.sort((a, b) => b.last_at.localeCompare(a.last_at));
    },
    mailPage: (id, before) => {
      const other = playerById(world, readText(id));
      const letters = between(call, other.id);
      const until = readOptionalText(before);
      const end = until === undefined ? letters.length : letters.findIndex((letter) => letter.id === until);
      const from = Math.max(0, end - pageSize);
      for (const letter of letters) if (letter.to === me.id) letter.read = true;
      return {
        messages: letters.slice(from, Math.max(0, end)).map((letter) => messageFor(me.id, letter)),
        more: from > 0,
        with: {
          ...named(other),
          admin: false,
          friend: me.friends.includes(other.id),
          silenced: me.silenced.includes(other.id),
        },
      };
    },
    mailSend: (id, text) => {
      const other = playerById(world, readText(id));
      if (!me.friends.includes(other.id)) throw new Refusal('you are not friends with that village');
      const letter: Letter = {
        id: randomUUID(),
        from: me.id,
        to: other.id,
        body: readBody(text, 500),
        created_at: new Date().toISOString(),
        read: other.silenced.includes(me.id),
      };
      data.letters.push(letter);
      return messageFor(me.id, letter);
    },
    mailSilence: (id, on) => {
      const other = playerById(world, readText(id));
      me.silenced = [...without(me.silenced, other.id), ...(on === true ? [other.id] : [])];
    },
  } satisfies Partial<Answers>;
};

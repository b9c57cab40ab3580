// The channels through which two players of a match talk to each other: what one says the other hears, and each sees
// whether the other is there.
import { randomUUID } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { isRecord, type Fields } from '../../src/td/untrusted.ts';
import { readAccess } from './accounts.ts';
import { openWebSocket, type WebSocketLink } from './websocket.ts';
import type { World } from './world.ts';

/**
 * Carries what players say over web sockets, by topic. What arrives on a link is read into a
 * message and handled by its event: it is answered on the same link, passed on to the other
 * members of the topic, or both. The members of each topic are shared state, changed by joining,
 * leaving and showing oneself. A link must have joined a topic before it can broadcast, show
 * itself or leave there; only heartbeats and joins go without. When a link closes, it is taken out
 * of its topics.
 */
interface Member {
  link: WebSocketLink;
  player: string;
  /** What it shows of itself, once it does. */
  shown?: Fields;
}

interface Message {
  joinRef: string | null;
  ref: string | null;
  topic: string;
  event: string;
  payload: Fields;
}

export interface Channels {
  connect(request: IncomingMessage, socket: Duplex): void;
  close(): void;
}

/** Broadcasts come packed: seven sizes, five texts, and what is said as JSON. */
function readPacked(data: Buffer): Message | undefined {
  // Byte 0 is the kind, bytes 1 to 5 are lengths and byte 6 tells whether the content is JSON. A
  // length is a single byte, so none of the texts can be longer than 255 bytes.
  const [kind, ...sizes] = data.subarray(0, 6);
  const isJson = data[6] === 1;
  if (kind !== 3 || !isJson) return undefined;
  let at = 7;
  // The start is read before the size is added, so each text begins where the last one ended.
  // Sizes 1, 1, 5, 4 and 2 put the texts at 7, 8, 9, 14 and 18, and the JSON at 20. The fifth text
  // gets no name, but its size still has to be counted.
  const [joinRef = '', ref = '', topic = '', event = ''] = sizes.map((size) =>
    data.subarray(at, (at += size)).toString(),
  );
  const said: unknown = JSON.parse(data.subarray(at).toString());
  return { joinRef, ref, topic, event: 'broadcast', payload: { type: 'broadcast', event, payload: said } };
}

/**
 * Whatever cannot be parsed, packed or plain, comes out as undefined, and the caller then drops it
 * without an answer and keeps the link open.
 */
function readMessage(data: string | Buffer): Message | undefined {
  try {
    if (typeof data !== 'string') return readPacked(data);
    const [joinRef, ref, topic, event, payload] = JSON.parse(data) as unknown[];
    if (typeof topic !== 'string' || typeof event !== 'string') return undefined;
    const text = (value: unknown): string | null => (typeof value === 'string' ? value : null);
    return {
      joinRef: text(joinRef),
      ref: text(ref),
      topic,
      event,
      payload: isRecord(payload) ? payload : {},
    };
  } catch {
    return undefined;
  }
}

export function makeChannels({ data }: World): Channels {
  const topics = new Map<string, Member[]>();
  const links = new Set<WebSocketLink>();

  const tell = (members: readonly Member[], topic: string, event: string, payload: object): void => {
    // The first two places are null because this is no reply to a request of the receiver.
    const text = JSON.stringify([null, null, topic, event, payload]);
    for (const { link } of members) link.send(text);
  };

  const presence = ({ player, shown }: Member) => ({ [player]: { metas: [shown] } });

  /** Only the two players of a match are let in. */
  function playerFor(topic: string, token: unknown): string | undefined {
    const id = topic.replace(/^realtime:match:/, '');
    // Looking only at own keys keeps a topic such as "constructor" from finding something that
    // every object inherits.
    const match = Object.hasOwn(data.matches, id) ? data.matches[id]?.record : undefined;
    if (!match || typeof token !== 'string') return undefined;
    try {
      const { sub } = readAccess(data, token);
      return [match.player_a, match.player_b].includes(sub) ? sub : undefined;
    } catch {
      return undefined;
    }
  }

  // Does nothing for a link that is not in the topic, so it can be called for every topic when a
  // link closes. A topic goes with its last member.
  function leave(topic: string, link: WebSocketLink): void {
    const members = topics.get(topic) ?? [];
    const left = members.find((member) => member.link === link);
    if (!left) return;
    const others = members.filter((member) => member !== left);
    if (others.length > 0) topics.set(topic, others);
    else topics.delete(topic);
    if (left.shown) tell(others, topic, 'presence_diff', { joins: {}, leaves: presence(left) });
  }

  function join(topic: string, link: WebSocketLink, token: unknown): string | undefined {
    const player = playerFor(topic, token);
    if (player === undefined) return 'You do not have permissions to read from this Channel topic';
    // A link that joins twice replaces its earlier membership; otherwise it would hear everything
    // double.
    leave(topic, link);
    topics.set(topic, [...(topics.get(topic) ?? []), { link, player }]);
    return undefined;
  }

  function show(topic: string, member: Member, { event, payload }: Fields): void {
    // The old state is kept for the diff: tracking again announces the new one under joins and the
    // old one, with its old phx_ref, under leaves. Any event but track withdraws what was shown.
    const before = member.shown;
    if (event === 'track' && isRecord(payload)) member.shown = { ...payload, phx_ref: randomUUID() };
    else delete member.shown;
    const joins = member.shown ? presence(member) : {};
    const leaves = before ? presence({ ...member, shown: before }) : {};
    tell(topics.get(topic) ?? [], topic, 'presence_diff', { joins, leaves });
  }

  function hear(link: WebSocketLink, { joinRef, ref, topic, event, payload }: Message): void {
    const answer = (status: 'ok' | 'error', response: object = {}): void => {
      link.send(JSON.stringify([joinRef, ref, topic, 'phx_reply', { status, response }]));
    };
    if (event === 'heartbeat') return answer('ok');
    if (event === 'phx_join') {
      const reason = join(topic, link, payload.access_token);
      if (reason !== undefined) return answer('error', { reason });
      answer('ok');
      // Somebody who has just joined shows nothing yet and so is missing from this list. A player
      // shown on two links appears once, as the later one.
      const shown = (topics.get(topic) ?? []).filter((member) => member.shown);
      const everybody = Object.assign({}, ...shown.map(presence)) as object;
      link.send(JSON.stringify([joinRef, null, topic, 'presence_state', everybody]));
      return undefined;
    }
    const member = topics.get(topic)?.find((one) => one.link === link);
    if (!member) return answer('error', { reason: 'unmatched topic' });
    if (event === 'broadcast') {
      // The speaker is left out, and gets no reply to a broadcast either.
      const others = topics.get(topic)!.filter((one) => one !== member);
      tell(others, topic, event, payload);
    } else if (event === 'presence') {
      show(topic, member, payload);
      answer('ok');
    } else if (event === 'phx_leave') {
      leave(topic, link);
      answer('ok');
    }
    return undefined;
  }

  return {
    connect: (request, socket) => {
      const opened = openWebSocket(request, socket, (link) => ({
        message: (sent) => {
          const message = readMessage(sent);
          if (message) hear(link, message);
        },
        closed: () => {
          links.delete(link);
          // The loop may remove the topic it stands on, which a Map allows.
          for (const topic of topics.keys()) leave(topic, link);
        },
      }));
      if (opened) links.add(opened);
    },
    close: () => {
      for (const link of links) link.close();
    },
  };
}

// The channels through which two players of a match talk to each other over WebSockets: what one says the other hears,
// and each sees whether the other is there.
import { randomUUID } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer, type WebSocket } from 'ws';
import { isRecord, type Fields } from '../../../src/td/untrusted.ts';
import { readAccess } from '../accounts/sessions.ts';
import { turnToRead } from '../http/body.ts';
import { Refusal } from '../refusal.ts';
import { forKeeper } from '../store/database.ts';
import { transact, type Moment, type World } from '../world.ts';
import { readMessage, writeMessage, type Message } from './channel-messages.ts';
import { seatIn, type Seat } from './matches.ts';
import { sawJoin, sawLeave, sawMessage } from './witness.ts';

/** Twice what it takes to tell of the most monsters that a board can hold. */
const mostBytes = 400_000;
/** More than it takes to join. */
const mostOfStrangers = 10_000;
/** Whoever lets more than this wait for them has stopped reading. */
const mostWaiting = 4_000_000;
/** All connections together; when there are very many, each may let less wait. */
const mostWaitingInAll = 200_000_000;

interface Member {
  socket: WebSocket;
  joinRef: string | null;
  topic: string;
  player: string;
  /** What it shows of itself, once it does. */
  shown?: Fields;
}

export interface Channels {
  connect(request: IncomingMessage, socket: Duplex, head: Buffer): void;
  close(): void;
}

const presence = ({ player, shown }: Member) => ({ [player]: { metas: [shown] } });

/** Whatever goes wrong with one connection ends that connection, and nothing else. */
function guarded(socket: WebSocket, work: () => void): void {
  try {
    work();
  } catch (error) {
    if (!(error instanceof Refusal)) console.error('[server] a channel failed:', forKeeper(error));
    socket.terminate();
  }
}

export function makeChannels(world: World): Channels {
  // Whoever says very much is heard one message at a time, and everybody else is answered in between.
  const oneByOne = { allowSynchronousEvents: false };
  const server = new WebSocketServer({ noServer: true, maxPayload: mostBytes, ...oneByOne });
  const topics = new Map<string, Member[]>();
  const membersOf = (topic: string): Member[] => topics.get(topic) ?? [];

  function send(socket: WebSocket, message: Message): void {
    const most = Math.min(mostWaiting, mostWaitingInAll / server.clients.size);
    if (socket.bufferedAmount > most) socket.terminate();
    else socket.send(writeMessage(message));
  }

  function tell(members: readonly Member[], event: string, payload: Fields): void {
    for (const { socket, topic } of members) {
      send(socket, { joinRef: null, ref: null, topic, event, payload });
    }
  }

  /** Nothing for anybody but the two players of the topic's match. */
  function inSeat<Result>(topic: string, player: string, work: (moment: Moment, seat: Seat) => Result) {
    return transact(world, (moment) => {
      const match = world.matches.get(topic.replace(/^realtime:match:/, ''));
      const seat = match && topic.startsWith('realtime:match:') ? seatIn(match, player) : undefined;
      return seat && work(moment, seat);
    });
  }

  function playerOf(token: unknown): string | undefined {
    try {
      return typeof token === 'string' ? transact(world, () => readAccess(world, token).sub) : undefined;
    } catch (error) {
      if (error instanceof Refusal) return undefined;
      throw error;
    }
  }

  function join(socket: WebSocket, { topic, joinRef, payload }: Message): boolean {
    leave(socket, topic, 'left');
    const player = playerOf(payload.access_token);
    if (player === undefined) return false;
    // One connection for each player: the newest, since an older one that broke may not know it yet.
    for (const old of membersOf(topic).filter((member) => member.player === player)) {
      leave(old.socket, topic, 'cut off');
      send(old.socket, { joinRef: old.joinRef, ref: null, topic, event: 'phx_close', payload: {} });
    }
    const isSeated = inSeat(topic, player, (moment, seat) => {
      sawJoin(moment, seat);
      return true;
    });
    if (isSeated) topics.set(topic, [...membersOf(topic), { socket, joinRef, topic, player }]);
    return isSeated === true;
  }

  function leave(socket: WebSocket, topic: string, how: 'left' | 'cut off'): void {
    const left = membersOf(topic).find((member) => member.socket === socket);
    if (!left) return;
    const others = membersOf(topic).filter((member) => member !== left);
    if (others.length > 0) topics.set(topic, others);
    else topics.delete(topic);
    if (left.shown) tell(others, 'presence_diff', { joins: {}, leaves: presence(left) });
    inSeat(topic, left.player, (_, seat) => sawLeave(seat, how));
  }

  function show(member: Member, { event, payload }: Fields): void {
    const leaves = member.shown ? presence(member) : {};
    if (event === 'track' && isRecord(payload)) member.shown = { ...payload, phx_ref: randomUUID() };
    else delete member.shown;
    tell(membersOf(member.topic), 'presence_diff', { joins: member.shown ? presence(member) : {}, leaves });
  }

  function broadcast({ topic, player }: Member, message: Fields): void {
    const { event, payload: said } = message;
    if (typeof event !== 'string' || !isRecord(said)) return;
    const others = membersOf(topic).filter((member) => member.player !== player);
    const passes = inSeat(topic, player, (moment, seat) =>
      sawMessage(moment, seat, event, said, others.length > 0),
    );
    if (passes) tell(others, 'broadcast', message);
  }

  function hear(socket: WebSocket, message: Message): void {
    const { topic, event, payload } = message;
    const reply = (status: 'ok' | 'error', response: object = {}): void =>
      send(socket, { ...message, event: 'phx_reply', payload: { status, response } });

    if (event === 'heartbeat') return reply('ok');
    if (event === 'phx_join') {
      const reason = 'You do not have permissions to read from this Channel topic';
      if (!join(socket, message)) return reply('error', { reason });
      reply('ok');
      const shown = membersOf(topic).filter((member) => member.shown);
      const everybody = Object.assign({}, ...shown.map(presence)) as Fields;
      return send(socket, { ...message, ref: null, event: 'presence_state', payload: everybody });
    }
    const member = membersOf(topic).find((one) => one.socket === socket);
    if (!member) return reply('error', { reason: 'unmatched topic' });
    if (event === 'broadcast') return broadcast(member, payload);
    if (event === 'presence') show(member, payload);
    if (event === 'phx_leave') leave(socket, topic, 'left');
    return reply('ok');
  }

  const isMember = (socket: WebSocket): boolean =>
    [...topics.values()].flat().some((member) => member.socket === socket);

  function listen(socket: WebSocket): void {
    // A long message waits for its turn, and whatever comes after it on the same connection waits behind it.
    let last: Promise<unknown> = Promise.resolve();
    const afterLast = (work: () => void): void => {
      last = last.then(() => guarded(socket, work));
    };
    socket.on('error', () => socket.terminate());
    socket.on('message', (data: Buffer, isBinary) => {
      const isLong = data.length > mostOfStrangers;
      if (isLong && !isMember(socket)) return socket.terminate();
      if (isLong) {
        socket.pause();
        last = last.then(turnToRead);
      }
      afterLast(() => {
        hear(socket, readMessage(data, isBinary));
        if (isLong) socket.resume();
      });
    });
    socket.on('close', () => {
      afterLast(() => {
        for (const topic of topics.keys()) guarded(socket, () => leave(socket, topic, 'cut off'));
      });
    });
  }

  return {
    connect: (request, socket, head) => server.handleUpgrade(request, socket, head, listen),
    close: () => {
      // It is the server that goes: nobody has left a duel by it.
      topics.clear();
      for (const socket of server.clients) socket.terminate();
      server.close();
    },
  };
}

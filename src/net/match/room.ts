// What the two sides of a duel say to each other, over any wire that may drop, double or reorder it.
import type { BoardSnapshot } from '../../td/duel/snapshot.ts';
import type { OutboundCommand } from '../../td/state/commands.ts';
import type { Fields } from '../device/storage.ts';
import type { Traffic, WornRecord } from '../types.ts';
import { isCount, Ordering } from './ordering.ts';

/** Whoever is silent for longer than this has lost. */
export const silenceMs = 30_000;

export interface Peer {
  playerId: string;
  name: string;
  worn?: WornRecord | undefined;
  /** Milliseconds. */
  seenAt: number;
}

/** Commands and snapshots arrive as the other side wrote them: whoever uses them checks them first. */
interface Heard {
  command: [command: unknown, from: string];
  tick: [tick: number, from: string];
  snap: [snapshot: unknown, from: string];
  hash: [tick: number, hash: string, from: string];
  over: [tick: number, from: string];
  bye: [from: string];
  emote: [id: string, from: string];
  peers: [peers: readonly Peer[]];
}

type Handler<Kind extends keyof Heard> = (...values: Heard[Kind]) => void;

export interface MatchRoom {
  readonly myId: string;
  send(command: OutboundCommand): void;
  sendHash(tick: number, hash: string): void;
  sendTick(tick: number): void;
  sendSnap(snapshot: BoardSnapshot): void;
  sendOver(tick: number): void;
  sendBye(): void;
  sendEmote(id: string): void;
  /** In the order in which they were sent. */
  onCommand(handler: Handler<'command'>): void;
  onTick(handler: Handler<'tick'>): void;
  onSnap(handler: Handler<'snap'>): void;
  onHash(handler: Handler<'hash'>): void;
  onOver(handler: Handler<'over'>): void;
  onBye(handler: Handler<'bye'>): void;
  onEmote(handler: Handler<'emote'>): void;
  onPeers(handler: Handler<'peers'>): void;
  peers(): Peer[];
  traffic(): Traffic;
  leave(): Promise<void>;
}

export type Event = 'cmd' | 'tick' | 'snap' | 'hash' | 'over' | 'bye' | 'emote' | 'nack';

/**
 * Wires subscribe by this list. The type does not notice an event left out here, so a new one must
 * be added by hand, while `reactions` fails to compile without it.
 */
export const heardEvents: readonly Event[] = ['cmd', 'tick', 'snap', 'hash', 'over', 'bye', 'emote', 'nack'];

export interface Wire {
  myId: string;
  /** `again` marks a command that is sent a second time. */
  post(event: Event, payload: Fields, again: boolean): void;
  close(): Promise<void>;
  /** A tick waits until all commands before it have come. */
  holdsTicks: boolean;
}

/** The room, and what the wire calls. */
export interface WiredRoom {
  room: MatchRoom;
  receive(event: Event, payload: Fields): void;
  setPeers(peers: readonly Peer[]): void;
  count(kind: string, way: 'sent' | 'recv'): void;
}

const resendLot = 20;
const resendEveryMs = 250;

/**
 * Builds both halves around one wire: `room` for the game, and `receive` and `setPeers` for
 * whoever owns the wire. Outgoing commands are numbered and logged, incoming ones pass through an
 * `Ordering`, and the `sent` count on ticks and snapshots reveals gaps, which a `nack` asks the
 * other side to fill.
 */
export function makeRoom(wire: Wire): WiredRoom {
  const { myId } = wire;
  const openedAt = Date.now();
  const counts = { sent: 0, recv: 0, by: {} as Record<string, number> };
  const handlers: { [Kind in keyof Heard]: Handler<Kind>[] } = {
    command: [],
    tick: [],
    snap: [],
    hash: [],
    over: [],
    bye: [],
    emote: [],
    peers: [],
  };
  // Each sender numbers its commands from 0, so each needs an ordering of its own.
  const senders = new Map<string, Ordering>();
  /** Everything this side has sent, to be sent again when it is missed. */
  const log: OutboundCommand[] = [];
  let peers: Peer[] = [];
  let resending: ReturnType<typeof setTimeout> | undefined;
  let resentAt = -Infinity;

  const on =
    <Kind extends keyof Heard>(kind: Kind) =>
    (handler: Handler<Kind>): void => {
      handlers[kind].push(handler);
    };
  const tell = <Kind extends keyof Heard>(kind: Kind, ...values: Heard[Kind]): void => {
    for (const handler of handlers[kind]) handler(...values);
  };
  const count = (kind: string, way: 'sent' | 'recv'): void => {
    counts[way] += 1;
    // Sent and received messages of one kind add up to a single number here.
    counts.by[kind] = (counts.by[kind] ?? 0) + 1;
  };
  const post = (event: Event, payload: Fields = {}, again = false): void => {
    count(event, 'sent');
    // `from` comes last, so no payload can replace it.
    wire.post(event, { ...payload, from: myId }, again);
  };

  const orderingOf = (from: string): Ordering => {
    const known = senders.get(from) ?? new Ordering();
    senders.set(from, known);
    return known;
  };

  /** Whether commands of this sender are missing; then they are asked for. */
  const misses = (from: string, sent: unknown): boolean => {
    const ordering = orderingOf(from);
    // With commands 0 and 2 here and `sent` at 3, `next` is 1: the request names 1, and the answer
    // starts there. While requests are held back by `mayAsk`, the gap is still reported.
    if (!ordering.isBehind(sent)) return false;
    if (ordering.mayAsk(Date.now())) post('nack', { to: from, need: ordering.next });
    return true;
  };

  /** In small lots, the oldest first: the wire takes only so many messages a second. */
  const resendFrom = (need: number): void => {
    // A new request replaces a resend still under way, so that two never run side by side. With 50
    // commands logged and 5 needed, 5 to 24 go at once, 25 to 44 after 250 ms and 45 to 49 after
    // another 250 ms.
    clearTimeout(resending);
    for (const [i, cmd] of log.slice(need, need + resendLot).entries()) {
      post('cmd', { cmd, seq: need + i }, true);
    }
    const rest = need + resendLot;
    if (rest < log.length) resending = setTimeout(() => resendFrom(rest), resendEveryMs);
  };

  const reactions: Record<Event, (payload: Fields, from: string) => void> = {
    cmd: ({ cmd, seq }, from) => {
      // A command without a number skips the ordering and is handed on at once. A numbered one may
      // release nothing, or several that were waiting for it.
      const ready = seq === undefined ? [cmd] : orderingOf(from).take(seq, cmd);
      for (const command of ready) tell('command', command, from);
    },
    tick: ({ tick, sent }, from) => {
      // `misses` stands first because it also sends the request, which is needed even where ticks
      // are not held. A held tick is dropped, not queued; a later one passes once the gap is
      // closed.
      const held = misses(from, sent) && wire.holdsTicks;
      if (!held && isCount(tick)) tell('tick', tick, from);
    },
    snap: ({ snap, sent }, from) => {
      // A snapshot is handed on even when commands are missing, but it still sets off the request
      // for them.
      misses(from, sent);
      tell('snap', snap, from);
    },
    hash: ({ tick, hash }, from) => {
      if (isCount(tick) && typeof hash === 'string') tell('hash', tick, hash, from);
    },
    over: ({ tick }, from) => {
      if (isCount(tick)) tell('over', tick, from);
    },
    bye: (_payload, from) => tell('bye', from),
    emote: ({ id }, from) => {
      if (from !== myId && typeof id === 'string') tell('emote', id, from);
    },
    nack: ({ to, need }) => {
      const now = Date.now();
      // Every side may hear a request, but only the one it names answers, and at most once in 250
      // ms, since several requests may ask for the same gap.
      if (to !== myId || !Number.isSafeInteger(need) || now - resentAt < resendEveryMs) return;
      resentAt = now;
      // A negative start would make `slice` count from the end of the log.
      resendFrom(Math.max(0, Number(need)));
    },
  };

  const room: MatchRoom = {
    myId,
    send: (cmd) => {
      // The command is logged first, so its number is its index in the log. `resendFrom` relies on
      // that to give a repeated command its old number.
      log.push(cmd);
      post('cmd', { cmd, seq: log.length - 1 });
    },
    sendHash: (tick, hash) => post('hash', { tick, hash }),
    // The log's length is also the number of the next command, so the receiver can compare it
    // directly with the `next` of its ordering.
    sendTick: (tick) => post('tick', { tick, sent: log.length }),
    sendSnap: (snap) => post('snap', { snap, sent: log.length }),
    sendOver: (tick) => post('over', { tick }),
    sendBye: () => post('bye'),
    sendEmote: (id) => post('emote', { id }),
    onCommand: on('command'),
    onTick: on('tick'),
    onSnap: on('snap'),
    onHash: on('hash'),
    onOver: on('over'),
    onBye: on('bye'),
    onEmote: on('emote'),
    onPeers: on('peers'),
    // The list is a copy, but the peers in it are the live objects whose `seenAt` goes on
    // changing.
    peers: () => [...peers],
    traffic: () => ({
      ...counts,
      by: { ...counts.by },
      secs: Math.round((Date.now() - openedAt) / 1000),
    }),
    leave: async () => {
      clearTimeout(resending);
      // The lists are emptied in place, so a message that still arrives while the wire closes
      // finds no handler.
      for (const list of Object.values(handlers)) list.length = 0;
      await wire.close();
    },
  };

  return {
    room,
    count,
    receive: (event, payload) => {
      const { from } = payload;
      if (typeof from !== 'string') return;
      count(event, 'recv');
      const peer = peers.find(({ playerId }) => playerId === from);
      // A goodbye is no sign of life, so it leaves `seenAt` alone.
      if (peer && event !== 'bye') peer.seenAt = Date.now();
      reactions[event](payload, from);
    },
    setPeers: (found) => {
      peers = [...found];
      tell('peers', peers);
    },
  };
}

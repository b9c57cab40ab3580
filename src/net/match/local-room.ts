// A duel's room between two tabs of one browser, as slow and as leaky as a bad line.
import type { Fields } from '../device/storage.ts';
import { pause } from '../waiting.ts';
import { heardEvents, makeRoom, type Event, type MatchRoom } from './room.ts';

/** Shares of what never arrives; what is sent again always does. */
const lost: Partial<Record<Event, number>> = { cmd: 0.15, snap: 0.1 };

export const ME = 'mock-me';
export const PEER = 'peer';

export function localRoom(code: string): MatchRoom {
  const channel = new BroadcastChannel(`local-match:${code}`);
  let open = true;
  const post = async (event: string, payload: Fields): Promise<void> => {
    await pause(40 + Math.random() * 160);
    if (open) channel.postMessage({ event, payload: { ...payload, from: PEER } });
  };
  const { room, receive, setPeers } = makeRoom({
    myId: ME,
    post: (event, payload, again) => {
      if (event === 'hash' || (!again && Math.random() < (lost[event] ?? 0))) return;
      void post(event, payload);
    },
    close: async () => {
      open = false;
      channel.close();
    },
    holdsTicks: false,
  });

  const isHeard = (event: unknown): event is Event => heardEvents.includes(event as Event);
  channel.addEventListener('message', ({ data }: MessageEvent<{ event: string; payload: Fields }>) => {
    const { event, payload } = data;
    if (event === 'hello') {
      if (room.peers().length === 0) setPeers([{ playerId: PEER, name: 'Local', seenAt: Date.now() }]);
      if (payload.ask === true) void post('hello', { ask: false });
    } else if (isHeard(event)) {
      // Each tab is "peer" to the other.
      receive(event, event === 'nack' ? { ...payload, to: ME } : payload);
    }
  });
  void post('hello', { ask: true });
  return {
    ...room,
    onPeers: (handler) => {
      room.onPeers(handler);
      if (room.peers().length > 0) handler(room.peers());
    },
  };
}

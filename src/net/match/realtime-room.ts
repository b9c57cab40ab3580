// A duel's room on the hosted backend: one private channel a match.
import { backendClient, backendReachable } from '../backend/backend.ts';
import { localMatches, mockMode } from '../config.ts';
import { messageOf } from '../calls/failures.ts';
import { ensureSession } from '../identity/identity.ts';
import type { WornRecord } from '../types.ts';
import { within } from '../waiting.ts';
import { cleanWorn } from '../team/worn.ts';
import { heardEvents, makeRoom, type MatchRoom } from './room.ts';

export interface MatchMember {
  name: string;
  worn: WornRecord;
}

/** Nothing when there is no way to the other side. */
export async function joinMatchChannel(matchId: string, self: MatchMember): Promise<MatchRoom | null> {
  // The import runs only with mock mode and local matches both on, so the tab-to-tab room is not
  // loaded for a match on the backend.
  if (mockMode) return localMatches ? (await import('./local-room.ts')).localRoom(matchId) : null;
  if (!backendReachable()) return null;
  const myId = await ensureSession();
  if (myId === null) return null;

  const channel = backendClient().channel(`match:${matchId}`, myId);
  const { room, receive, setPeers, count } = makeRoom({
    myId,
    post: (event, payload) => channel.send(event, payload),
    close: () => channel.leave(),
    holdsTicks: true,
  });
  // Listeners are attached before the join below, so that messages arriving as soon as the channel
  // opens already have somewhere to go.
  for (const event of heardEvents) channel.hear(event, (payload) => receive(event, payload));
  channel.hearPresence((members) => {
    count('presence', 'recv');
    // A peer who is already known keeps the same object. `receive` writes `seenAt` into that
    // object, so a new one at each presence change would make a silent peer look freshly heard.
    // The price is that name and worn stay as they were first seen.
    const known = room.peers();
    const others = Object.entries(members).filter(([id]) => id !== myId);
    setPeers(
      others.map(
        ([playerId, { name, worn }]) =>
          known.find((peer) => peer.playerId === playerId) ?? {
            playerId,
            name: typeof name === 'string' ? name : '',
            worn: cleanWorn(worn),
            seenAt: Date.now(),
          },
      ),
    );
  });
  // The room is handed out even when joining fails or takes too long, and the `sent` count on
  // ticks and snapshots later shows the other side which commands it lacks.
  try {
    await within(channel.join({ ...self }));
    count('track', 'sent');
  } catch (error) {
    // The channel goes on trying; what is lost until then is asked for later.
    console.warn('[match] join failed', messageOf(error));
  }
  return room;
}

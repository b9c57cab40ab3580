// Duels without a server, for development: two tabs opened with ?mock=1&localmatch=1 find each other in the queue.
// Each is "mock-me" to itself and "peer" to the other, so their records of the match mirror each other.
import type { Answers } from '../calls/operations.ts';
import { ME, PEER } from '../match/local-room.ts';
import type { HeroRecord, MatchRecord } from '../types.ts';

interface Seeker {
  /** Of two tabs, the one with the lower lot makes the match. */
  lot: number;
  hero: HeroRecord;
  ground: string;
}

type Word = { seeks: Seeker } | { lot: number; match: MatchRecord };

export function localMatchAnswers(): Partial<Answers> {
  const channel = new BroadcastChannel('local-match-queue');
  const tell = (word: Word): void => channel.postMessage(word);
  const lot = Math.random();
  let seeking: Seeker | undefined;
  /** Until the tab asks again and is told. */
  let found: MatchRecord | undefined;
  const matches = new Map<string, MatchRecord>();

  channel.addEventListener('message', ({ data: word }: MessageEvent<Word>) => {
    if (!seeking || found) return;
    if ('match' in word) found = word.lot === lot ? word.match : undefined;
    else if (word.seeks.ground !== seeking.ground) return;
    else if (word.seeks.lot < lot) tell({ seeks: seeking });
    else {
      found = matchOf(seeking, word.seeks);
      tell({ lot: word.seeks.lot, match: { ...found, player_a: PEER, player_b: ME } });
    }
  });

  const known = (id: string): MatchRecord => {
    const match = matches.get(id);
    if (!match) throw new Error('mock: no such match');
    return match;
  };
  return {
    matchQueue: (hero, ground) => {
      const match = found;
      found = undefined;
      seeking = match ? undefined : { lot, hero, ground };
      if (seeking) tell({ seeks: seeking });
      if (match) matches.set(match.id, match);
      return match ?? null;
    },
    matchCancel: () => (seeking = found = undefined),
    matchGet: (id) => ({ ...known(id) }),
    matchReport: (id, { winner }) => ({
      ...Object.assign(known(id), { status: 'finished', winner } as const),
    }),
    replaySave: () => ({ kept: false }),
  };
}

function matchOf(a: Seeker, b: Seeker): MatchRecord {
  const seed = String(Date.now());
  return {
    id: `local-${seed}`,
    seed,
    player_a: ME,
    player_b: PEER,
    name_a: 'Tab A',
    name_b: 'Tab B',
    hero_a: a.hero,
    hero_b: b.hero,
    rating_a: 1500,
    rating_b: 1500,
    ground: a.ground,
    layout: a.ground === 'clearing' ? 'grove' : null,
    created_at: new Date().toISOString(),
    status: 'open',
  };
}

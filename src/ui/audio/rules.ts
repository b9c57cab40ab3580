// How the game is mixed: what may sound, how loud, how fast, and what becomes of the sum. Plain functions that
// need no page, so that a fight can also be mixed and measured without one.

/** Shares of full scale, before the player's own volumes. */
export const VOLUMES = { sample: 0.7, attack: 0.13, castHit: 0.12, place: 0.6, voice: 0.8 } as const;

/** What a scene asks for; `pve` stands for three pieces that take turns. */
export const TRACK_VOLUMES = { home: 0.4, pve: 0.32, boss: 0.38 } as const;
export type Track = keyof typeof TRACK_VOLUMES;

/** Sounds that may start within one window; the rest would only be noise. */
const flood = { windowMs: 100, most: 4 } as const;

/** Asked once for every sound that would start now; the answer is true when it is one too many. */
export function floodGate(): (now: number) => boolean {
  let windowFrom = Number.NEGATIVE_INFINITY;
  let started = 0;
  return (now) => {
    if (now - windowFrom > flood.windowMs) {
      windowFrom = now;
      started = 0;
    }
    return ++started > flood.most;
  };
}

/** Creatures speak slower and lower than they were recorded, never twice quite alike. `chance` goes from 0 to 1. */
export const voiceRate = (chance: number): number => 0.8 * (0.94 + chance * 0.12);

/**
 * Blows come by the thousand, and no two are quite alike. Those of plants are in tune with the music and stay close to
 * it; what does not strike sounds as it was recorded. `chance` goes from 0 to 1.
 */
export function sampleRate(name: string, chance: number): number {
  if (!/_(attack|cast_hit)$/.test(name)) return 1;
  return name.startsWith('plant') ? 0.985 + 0.03 * chance : 0.95 + 0.11 * chance;
}

/** A burning fuse, by how near it is, from 0 to 1. */
export const fuseHiss = (nearness: number): { volume: number; rate: number } => ({
  volume: 0.025 + 0.05 * nearness,
  rate: 0.85 + 0.6 * nearness,
});

/** From `calm` sounds a second on, all that is heard steps back by some decibels for each sound more, music and all. */
const crowd = { calm: 3, step: 0.4, most: 2, memory: 2 } as const;

/** Seconds in which the mix steps back or comes forward, and after which it comes forward when nothing more starts. */
export const CROWD_PACE = { slide: 1, hold: 1 } as const;

/** Told of every sound that starts, with the time in seconds; answers how loud the whole may be then, from 0 to 1. */
export function crowdLevel(): (now: number) => number {
  let last = 0;
  let rate = 0;
  return (now) => {
    rate = rate * Math.exp((last - now) / crowd.memory) + 1 / crowd.memory;
    last = now;
    const back = Math.min(crowd.most, Math.max(0, rate - crowd.calm) * crowd.step);
    return 10 ** (-back / 20);
  };
}

/** A change of the whole that nobody hears, about a quarter of a decibel. */
const unheard = 0.03;
/** By so many seconds the mix may come forward too early. */
const early = 0.25;

/** Told of every sound that starts, with the time in seconds and how loud the whole may be; true when the mix must know. */
export function roomNews(): (now: number, level: number) => boolean {
  let told = 1;
  let until = 0;
  return (now, level) => {
    const present = now < until ? told : 1;
    const lasts = present === 1 || until - now > CROWD_PACE.hold - early;
    if (lasts && Math.abs(level - present) < unheard) return false;
    told = level;
    until = now + CROWD_PACE.hold;
    return true;
  };
}

/** What all sound is lifted by on its way out, music and effects alike: their volumes leave room for a crowd. */
export const mixGain = 3.2;

/** Up to `knee` sound passes as it is; what a busy fight piles up above it is bent towards `top`. Shares of full scale. */
const limit = { knee: 0.4, top: 0.88 } as const;

export function softLimit(sample: number): number {
  const { knee, top } = limit;
  const loud = Math.abs(sample);
  if (loud <= knee) return sample;
  return Math.sign(sample) * (knee + (top - knee) * Math.tanh((loud - knee) / (top - knee)));
}

/** What the exchange between two villages pays, in moonshards, and how often. */
export const pvpRules = {
  /** To the sender, for each hex that lands. */
  hex: 40,
  /** To the sender, for each bite a sent monster takes out of the crystal. */
  bite: 25,
  /** Bites that one sent monster is paid for. */
  biteMax: 3,
  /** To the sender, for every `sleepEvery` ticks that a creature stays asleep. */
  sleepPer: 6,
  sleepEvery: 30,
} as const;

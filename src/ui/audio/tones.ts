// The interface's own sounds as the village's instruments would play them, written down but not yet played.

/** The plain shape of a tone; each is played by an instrument of the village. */
export type Wave = 'square' | 'triangle' | 'sawtooth' | 'sine';

export interface Tone {
  frequency: number;
  seconds: number;
  wave: Wave;
  gain: number;
  /** Where it glides to. */
  to?: number | undefined;
}

/** Seconds from the start and values; between two points it bends as the ear hears evenly. */
export type Slope = readonly (readonly [at: number, value: number])[];

/** One sounding part of a tone. */
export interface Part {
  shape: 'sine' | 'sawtooth';
  frequency: Slope;
  level: Slope;
  /** A low pass that colours it. */
  mouth?: { resonance: number; frequency: Slope };
}

/** What sounds when something is struck: its tone, how loud it is, and how much of the note it lasts. */
type Mode = readonly [frequency: number, gain: number, length: number];

/** Steel tongues on a box for bright sounds, a wooden bar for soft ones. */
const struck: Readonly<Partial<Record<Wave, (frequency: number) => readonly Mode[]>>> = {
  square: () => [
    [1, 2.2, 1],
    [2.02, 0.2, 0.5],
    [5.95, 0.3, 0.3],
  ],
  triangle: (frequency) => {
    const wood = woodOf(frequency);
    return [
      [1, 1.1, 1],
      [3.98, 0.3 + 0.9 * wood, 0.4 + 0.6 * wood],
      [9.6, 0.1, 0.15],
    ];
  },
  sine: () => [[1, 1, 1]],
};

/** A phone has nothing of a low bar but its overtone, which would make a high one shrill. From 1 below 600 Hz to 0. */
const woodOf = (frequency: number): number => Math.min(1, Math.max(0, 2 * Math.log2(850 / frequency)));

/** Silence, as far as slopes of this kind can go. */
const nearlyNothing = 0.0001;
/** What keeps the start of a tone from clicking. */
const attack = 0.003;
/** Above this only dogs would hear it. */
const highest = 12_000;

const audible = (gain: number): number => Math.max(nearlyNothing, gain);

export function toneParts(tone: Tone): Part[] {
  const modes = struck[tone.wave];
  if (!modes) return [blownReed(tone)];
  return modes(tone.frequency)
    .filter(([partial]) => tone.frequency * partial <= highest)
    .map((mode) => strike(tone, mode));
}

/** The ear needs an eighth of a second to hear how loud a tone is, so a shorter one is struck harder. */
const forceFor = (seconds: number): number => Math.max(1, Math.sqrt(0.125 / seconds));

function strike({ frequency, seconds, gain, to }: Tone, [partial, loud, length]: Mode): Part {
  const end = seconds * length;
  return {
    shape: 'sine',
    frequency: [[0, frequency * partial], ...(to ? ([[end, to * partial]] as const) : [])],
    level: [
      [0, nearlyNothing],
      [attack, audible(gain * loud * forceFor(seconds))],
      [end, nearlyNothing],
    ],
  };
}

/** The village's reed: always a little late, never quite clean. */
function blownReed({ frequency, seconds, gain, to }: Tone): Part {
  const loud = gain * 2.4 * Math.min(1, frequency / 200);
  return {
    shape: 'sawtooth',
    frequency: [[0, frequency], ...(to ? ([[seconds, to]] as const) : [])],
    level: [
      [0, nearlyNothing],
      [0.015, audible(loud)],
      [Math.min(0.12, 0.6 * seconds), audible(0.85 * loud)],
      [seconds, nearlyNothing],
    ],
    mouth: {
      resonance: 1.2,
      frequency: [
        [0, Math.max(1800, frequency * 6)],
        [seconds, Math.max(1400, (to ?? frequency) * 5)],
      ],
    },
  };
}

/** The wave horn's breath: two reeds that do not quite agree, and so blow at half their strength. */
export function padParts(frequency: number, seconds: number, peak: number): Part[] {
  const loud = audible(peak / 2);
  return [-7, 7].map((cents) => {
    const own = frequency * 2 ** (cents / 1200);
    return {
      shape: 'sawtooth',
      frequency: [
        [0, 0.94 * own],
        [0.07, own],
      ],
      level: [
        [0, nearlyNothing],
        [0.09, loud],
        [Math.max(0.09, seconds - 0.18), loud],
        [seconds, nearlyNothing],
      ],
      mouth: {
        resonance: 2,
        frequency: [
          [0, 1.5 * frequency],
          [0.12, 5 * frequency],
          [seconds, 3 * frequency],
        ],
      },
    };
  });
}

// --- What the interface plays ----------------------------------------------------------------------------

export type Note = readonly [
  atMs: number,
  frequency: number,
  seconds: number,
  wave: Wave,
  gain: number,
  to?: number,
];

const crumbs = [0, 140, 260, 360, 440, 500, 550, 590];
const minted: readonly Note[] = [
  [0, 320, 0.14, 'sawtooth', 0.07, 90],
  [130, 784, 0.1, 'triangle', 0.08],
  [200, 1175, 0.16, 'triangle', 0.09],
];

export const NOTES = {
  /** A creature takes its place. */
  place: [
    [0, 660, 0.08, 'square', 0.08],
    [70, 990, 0.12, 'square', 0.08],
  ],
  /** No. */
  nope: [[0, 220, 0.15, 'sawtooth', 0.06, 160]],
  wave: [
    [0, 880, 0.12, 'square', 0.07],
    [140, 660, 0.12, 'square', 0.07],
    [280, 880, 0.12, 'square', 0.07],
  ],
  hit: [[0, 180, 0.06, 'triangle', 0.1, 90]],
  /** A button. */
  tick: [[0, 520, 0.04, 'triangle', 0.05]],
  select: [
    [0, 440, 0.08, 'triangle', 0.07],
    [80, 660, 0.1, 'triangle', 0.07],
  ],
  lose: [[0, 330, 0.3, 'sawtooth', 0.07, 110]],
  win: [
    [0, 523, 0.25, 'triangle', 0.08],
    [120, 659, 0.25, 'triangle', 0.08],
    [240, 784, 0.25, 'triangle', 0.08],
    [360, 1047, 0.25, 'triangle', 0.08],
  ],
  /** The gods have listened. */
  boon: [
    [0, 1568, 0.09, 'triangle', 0.09],
    [60, 1047, 0.14, 'triangle', 0.08],
    [90, 110, 0.55, 'sawtooth', 0.09, 40],
    [200, 82, 0.7, 'sawtooth', 0.07, 30],
  ],
  coin: [
    [0, 1319, 0.05, 'triangle', 0.06],
    [55, 1760, 0.07, 'triangle', 0.05],
  ],
  boonDenied: [
    [0, 330, 0.12, 'triangle', 0.05],
    [130, 247, 0.2, 'triangle', 0.05],
  ],
  crumble: [
    [0, 90, 0.65, 'sawtooth', 0.035, 180],
    ...crumbs.map((atMs, at): Note => [atMs, 140 + 12 * at, 0.05, 'triangle', 0.06]),
  ],
  shatter: [
    [0, 420, 0.45, 'sawtooth', 0.06, 60],
    [0, 2100, 0.12, 'triangle', 0.035, 1400],
    [90, 2637, 0.14, 'triangle', 0.03],
    [170, 3136, 0.18, 'triangle', 0.025],
  ],
  /** A totem or a gem is made; a big one rings on. */
  mint: minted,
  mintBig: [
    ...minted,
    [380, 1568, 0.18, 'triangle', 0.05],
    [490, 1976, 0.18, 'triangle', 0.05],
    [600, 2349, 0.18, 'triangle', 0.05],
  ],
} as const satisfies Record<string, readonly Note[]>;

/** The wave horn. */
export const HORN = { frequency: 165, seconds: 1.25, peak: 0.11 } as const;

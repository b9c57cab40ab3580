// Which tones make which sound of the interface.
import { readyContext } from './output.ts';
import { blip, padChord, type Wave } from './synth.ts';

type Note = readonly [
  atMs: number,
  frequency: number,
  seconds: number,
  wave: Wave,
  gain: number,
  to?: number,
];

/** Each note asks for itself whether it may still sound when its time comes. */
function play(...notes: readonly Note[]): void {
  for (const [atMs, ...note] of notes) {
    const sound = (): void => blip(...note);
    if (atMs === 0) sound();
    else setTimeout(sound, atMs);
  }
}

const crumbs = [0, 140, 260, 360, 440, 500, 550, 590];

export const sfx = {
  /** A creature takes its place. */
  place: () => play([0, 660, 0.08, 'square', 0.08], [70, 990, 0.12, 'square', 0.08]),
  /** No. */
  nope: () => play([0, 220, 0.15, 'sawtooth', 0.06, 160]),
  wave: () =>
    play([0, 880, 0.12, 'square', 0.07], [140, 660, 0.12, 'square', 0.07], [280, 880, 0.12, 'square', 0.07]),
  horn: () => {
    if (readyContext()) padChord(0, 165, 1.25, 0.11);
  },
  hit: () => play([0, 180, 0.06, 'triangle', 0.1, 90]),
  /** A button. */
  tick: () => play([0, 520, 0.04, 'triangle', 0.05]),
  select: () => play([0, 440, 0.08, 'triangle', 0.07], [80, 660, 0.1, 'triangle', 0.07]),
  lose: () => play([0, 330, 0.3, 'sawtooth', 0.07, 110]),
  win: () =>
    play(
      [0, 523, 0.25, 'triangle', 0.08],
      [120, 659, 0.25, 'triangle', 0.08],
      [240, 784, 0.25, 'triangle', 0.08],
      [360, 1047, 0.25, 'triangle', 0.08],
    ),
  /** The gods have listened. */
  boon: () =>
    play(
      [0, 1568, 0.09, 'triangle', 0.09],
      [60, 1047, 0.14, 'triangle', 0.08],
      [90, 110, 0.55, 'sawtooth', 0.09, 40],
      [200, 82, 0.7, 'sawtooth', 0.07, 30],
    ),
  coin: () => play([0, 1319, 0.05, 'triangle', 0.06], [55, 1760, 0.07, 'triangle', 0.05]),
  boonDenied: () => play([0, 330, 0.12, 'triangle', 0.05], [130, 247, 0.2, 'triangle', 0.05]),
  crumble: () =>
    play(
      [0, 90, 0.65, 'sawtooth', 0.035, 180],
      ...crumbs.map((atMs, at): Note => [atMs, 140 + 12 * at, 0.05, 'triangle', 0.06]),
    ),
  shatter: () =>
    play(
      [0, 420, 0.45, 'sawtooth', 0.06, 60],
      [0, 2100, 0.12, 'triangle', 0.035, 1400],
      [90, 2637, 0.14, 'triangle', 0.03],
      [170, 3136, 0.18, 'triangle', 0.025],
    ),
  /** A totem or a gem is made; a big one rings on. */
  mint: (big = false) =>
    play(
      [0, 320, 0.14, 'sawtooth', 0.07, 90],
      [130, 784, 0.1, 'triangle', 0.08],
      [200, 1175, 0.16, 'triangle', 0.09],
      ...(big
        ? ([
            [380, 1568, 0.18, 'triangle', 0.05],
            [490, 1976, 0.18, 'triangle', 0.05],
            [600, 2349, 0.18, 'triangle', 0.05],
          ] as const)
        : []),
    ),
} as const;

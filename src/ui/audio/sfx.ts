// The sounds of the interface, one function each.
import { readyContext } from './output.ts';
import { blip, padChord } from './synth.ts';
import { HORN, NOTES, type Note } from './tones.ts';

/** Each note asks for itself whether it may still sound when its time comes. */
function play(notes: readonly Note[]): void {
  for (const [atMs, ...note] of notes) {
    const sound = (): void => blip(...note);
    if (atMs === 0) sound();
    else setTimeout(sound, atMs);
  }
}

export const sfx = {
  place: () => play(NOTES.place),
  nope: () => play(NOTES.nope),
  wave: () => play(NOTES.wave),
  horn: () => {
    if (readyContext()) padChord(0, HORN.frequency, HORN.seconds, HORN.peak);
  },
  hit: () => play(NOTES.hit),
  tick: () => play(NOTES.tick),
  select: () => play(NOTES.select),
  lose: () => play(NOTES.lose),
  win: () => play(NOTES.win),
  boon: () => play(NOTES.boon),
  coin: () => play(NOTES.coin),
  boonDenied: () => play(NOTES.boonDenied),
  crumble: () => play(NOTES.crumble),
  shatter: () => play(NOTES.shatter),
  mint: (big = false) => play(big ? NOTES.mintBig : NOTES.mint),
} as const;

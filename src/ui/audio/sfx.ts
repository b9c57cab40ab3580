// The sounds of the interface, one function each.
import { readyContext } from './output.ts';
import { padChord, playNote } from './synth.ts';
import { HORN, NOTES, type Note } from './tones.ts';

/** Each note asks for itself whether it may still sound when its time comes. */
function play(notes: readonly Note[]): void {
  for (const note of notes) {
    const [atMs] = note;
    if (atMs === 0) playNote(note);
    else setTimeout(playNote, atMs, note);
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

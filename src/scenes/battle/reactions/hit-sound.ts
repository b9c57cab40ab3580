// How a blow sounds where it lands.
import { castHitSound } from '../../../ui/audio.ts';
import { timings } from '../constants.ts';

let lastAt = -Infinity;

/** Blows come often: only now and then one is heard. */
export function hitSound(cls: string, time: number): void {
  if (Math.abs(time - lastAt) < timings.hitSoundGap) return;
  lastAt = time;
  castHitSound(cls);
}

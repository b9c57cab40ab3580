// How a blow sounds where it lands.
import { castHitSound } from '../../../ui/audio.ts';
import { timings } from '../constants.ts';

/** When each kind was last heard: bites at the hero must not drown those at the crystal. */
const heardAt = new Map<string, number>();

/** Blows come often: only now and then one is heard. */
export function hitSound(cls: 'beast' | 'plant', time: number): void {
  if (Math.abs(time - (heardAt.get(cls) ?? -Infinity)) < timings.hitSoundGap) return;
  heardAt.set(cls, time);
  castHitSound(cls);
}

// How a boss's cast sounds when it begins and when it lands.
import { CAST_LOOK_CLASSES } from '../../../fx/tables.ts';
import type { CastKind, CastLook } from '../../../td/rules/horde/boss-cast-table.ts';
import { attackSound, placeSound, playSample } from '../../../ui/audio.ts';

/**
 * Picks the sounds of a boss's cast by its look. If the starting sample can't be played, a general
 * sound stands in; on landing, two looks use attack sounds, and killing or poisoning casts add a
 * second sound.
 */
export function castStartSound(look: CastLook): void {
  if (!playSample(`${CAST_LOOK_CLASSES[look]}_cast_attack`, 0.3)) placeSound('debuff');
}

export function castLandSound(look: CastLook, kind: CastKind): void {
  if (look === 'claw') attackSound('beast', 'slash');
  else if (look === 'rocks') attackSound('beast', 'smash');
  else playSample(`${CAST_LOOK_CLASSES[look]}_cast_hit`, 0.3);
  if (kind === 'kill') placeSound('death_mark');
  else if (kind === 'poison') placeSound('debuff');
}

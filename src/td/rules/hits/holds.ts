// When a monster can be held, and the pause it gets afterwards.
import type { Monster } from '../../state/records.ts';

const respiteTicks = 20;

export function canStun(monster: Monster): boolean {
  return monster.stunTicks <= 0 && monster.paralyzeTicks <= 0 && monster.respite <= 0;
}

export function canRoot(monster: Monster): boolean {
  return !monster.def.flies;
}

/** Whether it can be put to sleep or frightened at all. */
export function lullable(monster: Monster): boolean {
  return (monster.pow?.relentless ?? 0) === 0;
}

/** Called when a stun or a root runs out: once neither holds it, nothing can for a while. */
export function giveRespite(monster: Monster): void {
  if (monster.stunTicks <= 0 && monster.paralyzeTicks <= 0) monster.respite = respiteTicks;
}

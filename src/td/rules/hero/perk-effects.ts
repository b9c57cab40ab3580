// What the hero's perks do by themselves: on each of its hits, at each wave, and in each tick.
import { classesOf, type CreatureClass } from '../../content/creature.ts';
import { perkTotal, type PartPerk } from '../../content/hero-perks.ts';
import type { Board, Monster, SimState } from '../../state/records.ts';
import { rollRoot, rollStun } from '../hits/holds.ts';
import { addPoison, poisonTicks } from '../hits/poison.ts';
import { addSlow, resisted } from '../horde/monsters.ts';
import { perksOf } from './hero-stats.ts';
import { placeSummon } from './wards.ts';

/** The chances are drawn whenever there is such a perk, whether or not the hold can land. */
export function heroPerksOnHit(
  board: Board,
  monster: Monster,
  perks: readonly PartPerk[],
  cls: CreatureClass,
): void {
  const bleed = perkTotal(perks, 'bleed');
  const chill = perkTotal(perks, 'chill');
  const numb = perkTotal(perks, 'numb');
  const snare = perkTotal(perks, 'snare');
  if (bleed > 0) addPoison(monster, resisted(monster, bleed, 'poison'), poisonTicks(board, [cls]), cls);
  if (chill > 0) addSlow(monster, chill, cls);
  if (numb > 0) rollStun(board.rng, monster, numb);
  if (snare > 0) rollRoot(board.rng, monster, snare);
}

/** At a new wave a living hero puts its ward around the crystal again. */
export function renewHeroWard(board: Board): void {
  const { hero } = board;
  if (!hero || hero.deadTicks > 0) return;
  board.absorb = Math.max(board.absorb, perkTotal(perksOf(hero), 'ward'));
}

/** A living hero calls its summons back as soon as they have rested. */
export function renewSummons(state: SimState, board: Board): void {
  const { hero } = board;
  if (!hero || hero.deadTicks > 0) return;
  for (const { kind, summon, amount } of perksOf(hero)) {
    if (kind !== 'summon' || summon === undefined) continue;
    const isOut = board.wards.some((ward) => ward.summon === summon && (ward.hp ?? 0) > 0);
    const isResting = board.summonCd.some((entry) => entry.summon === summon);
    if (!isOut && !isResting) placeSummon(state, board, classesOf(hero.bodyClass)[0]!, summon, amount);
  }
}

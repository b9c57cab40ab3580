// Whom and what the player brings into a fight.
import type { TotemDef } from '../../../td/content/totems.ts';
import { battleServices, type TeamCard } from '../services.ts';
import type { PartyPlan } from './run-plan.ts';

export interface Party {
  hero: TeamCard | undefined;
  /** The chosen creatures without the hero. */
  bench: readonly TeamCard[];
  /** Ids of the chosen stones, and all stones that these may name. */
  totems: readonly string[];
  stones: readonly TotemDef[];
  items: readonly string[];
}

export async function loadParty(heroless: boolean, plan: PartyPlan = {}): Promise<Party> {
  const ground = heroless ? 'coliseum' : 'clearing';
  const team = await battleServices.loadTeam(ground);
  const captain = team.find((card) => card.id === battleServices.chosenHero()) ?? team[0];
  const hero = heroless ? undefined : (plan.runHero ?? captain);
  return {
    hero,
    bench: (plan.bench?.(team) ?? team).filter((card) => card.id !== hero?.id),
    totems: plan.benchTotems ?? battleServices.chosenTotems(ground),
    stones: plan.benchStones ?? (await battleServices.loadStones()),
    items: plan.benchItems ?? battleServices.chosenItems(),
  };
}

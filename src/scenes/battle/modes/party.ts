// Whom and what the player brings into a fight.
import type { TotemDef } from '../../../td/content/totems.ts';
import { ownedCard, watchMemberCards } from '../../../net/team/team-cards.ts';
import type { HeroRecord } from '../../../net/types.ts';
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

/** The team with which the player's side of a match was registered; the one that is chosen now may be another. */
export function registeredParty(record: HeroRecord, heroless: boolean): Pick<Party, 'hero' | 'bench'> {
  const [captain, ...team] = [record, ...((record.team ?? []) as readonly HeroRecord[])].flatMap(
    (member) => cardOf(member) ?? [],
  );
  if (!heroless) return { hero: captain, bench: team };
  return { hero: undefined, bench: captain ? [captain, ...team] : team };
}

function cardOf({ id = '', genes, name }: HeroRecord): TeamCard | undefined {
  const member = watchMemberCards().find((card) => card.id === id);
  const number = Number(/^ombrel:(\d+)$/.exec(id)?.[1]);
  if (member || !number || !genes) return member;
  return { ...ownedCard(number, genes), ...(name && { name }) };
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

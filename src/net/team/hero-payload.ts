// The player's side of a duel, as the server is told of it.
import { playerStore } from '../player-store.ts';
import type { SceneRegistry } from '../identity/session.ts';
import type { HeroRecord } from '../types.ts';
import { cardLookFields, type TeamCard } from './team-cards.ts';
import { bringItems, captainCard, teamOrWatch, teamTotems, type TeamGround } from './teams.ts';

/** A card as the server writes a creature. */
export function cardRecord(card: TeamCard): HeroRecord {
  const { bodyClass, bodyShape, parts, name } = card;
  return { bodyClass, bodyShape, parts, name, ...cardLookFields(card) };
}

/** The ground's team has to be loaded. */
function captainFirst(scene: SceneRegistry): [TeamCard, ...TeamCard[]] {
  const captain = captainCard(scene)!;
  return [captain, ...teamOrWatch(scene).filter(({ id }) => id !== captain.id)];
}

export function heroPayload(scene: SceneRegistry, ground: TeamGround = 'clearing'): HeroRecord {
  const [captain, ...team] = captainFirst(scene);
  return {
    ...cardRecord(captain),
    team: team.map(cardRecord),
    totems: teamTotems(scene, ground).filter((id) => id !== null),
    bring: bringItems(scene).filter((id) => id !== null),
  };
}

/** Has the server vouch for the team; rejects when it will not, or cannot be reached. */
export async function vouchWatch(scene: SceneRegistry, ground: TeamGround = 'clearing'): Promise<void> {
  const ids = captainFirst(scene).map(({ id }) => id);
  await playerStore.vouch(ids, ids[0], ground);
}

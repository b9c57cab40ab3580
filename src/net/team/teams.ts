// The creatures, totems and items that the player takes along, for each ground: kept on the device for every wallet
// and for the guest, and shared by the scenes of a page.
import { readGenes } from '../chain/reads.ts';
import { messageOf } from '../calls/failures.ts';
import { CHOICES, completeSession, currentSession, type SceneRegistry } from '../identity/session.ts';
import { fitBringItems } from './item-bag.ts';
import { isStoneUsable, stoneIds, usableStones } from './stones.ts';
import { keys, readJson, readText, readTexts, sessionWho, writeJson, writeText } from '../device/storage.ts';
import { ownedCard, watchMemberCards, type TeamCard } from './team-cards.ts';
import type { Session } from '../types.ts';

export type TeamGround = 'clearing' | 'coliseum';

/** `play` counts the creatures without the hero. */
export const GROUND_TEAMS: Readonly<Record<TeamGround, { play: number; hero: boolean }>> = {
  clearing: { play: 12, hero: true },
  coliseum: { play: 12, hero: false },
};

export const MAX_TEAM_SIZE = 13;

export const groundHasHero = (ground: TeamGround): boolean => GROUND_TEAMS[ground].hero;

export const groundTeamSize = (ground: TeamGround): number =>
  GROUND_TEAMS[ground].play + (groundHasHero(ground) ? 1 : 0);

export const watchGround = (): TeamGround =>
  readText(keys.watchGround) === 'coliseum' ? 'coliseum' : 'clearing';

export const setWatchGround = (ground: TeamGround): void => void writeText(keys.watchGround, ground);

export const teamKey = (session: Session, ground: TeamGround = 'clearing'): string =>
  `cd.team.${sessionWho(session)}${ground === 'clearing' ? '' : `.${ground}`}`;

// The team

export function saveTeam(
  scene: SceneRegistry,
  cards: readonly TeamCard[],
  hero: string | null,
  ground: TeamGround = 'clearing',
): void {
  scene.registry.set(CHOICES.team, cards);
  scene.registry.set(CHOICES.hero, hero);
  scene.registry.set(CHOICES.teamGround, ground);
  const ids = cards.map(({ id }) => id);
  storeTeam(currentSession(scene), ground, ids, hero);
}

/** Only what the device keeps for the next visit. */
export function storeTeam(
  session: Session,
  ground: TeamGround,
  ids: readonly string[],
  hero: string | null,
): void {
  const key = teamKey(session, ground);
  writeJson(key, ids);
  writeText(`${key}.hero`, hero ?? '');
}

export const registryTeam = (scene: SceneRegistry): readonly TeamCard[] | undefined =>
  scene.registry.get(CHOICES.team) as readonly TeamCard[] | undefined;

export const registryHero = (scene: SceneRegistry): string | undefined =>
  (scene.registry.get(CHOICES.hero) as string | null | undefined) ?? undefined;

export const storedHero = (session: Session, ground: TeamGround = 'clearing'): string | undefined =>
  readText(`${teamKey(session, ground)}.hero`) || undefined;

export const storedTeamIds = (session: Session, ground: TeamGround = 'clearing'): string[] =>
  readTexts(teamKey(session, ground));

export function teamOrWatch(scene: SceneRegistry): readonly TeamCard[] {
  const team = registryTeam(scene);
  return team?.length ? team : watchMemberCards().slice(0, MAX_TEAM_SIZE);
}

export function captainCard(scene: SceneRegistry): TeamCard | undefined {
  const team = teamOrWatch(scene);
  const hero = registryHero(scene);
  return team.find(({ id }) => id === hero) ?? team[0];
}

/** The ground's team. Everybody who asks while it is being restored waits for the same one. */
export function loadTeam(
  scene: SceneRegistry,
  ground: TeamGround = 'clearing',
): Promise<readonly TeamCard[]> {
  const { registry } = scene;
  const team = registryTeam(scene);
  if (team?.length && registry.get(CHOICES.teamGround) === ground) return Promise.resolve(team);
  type Restoring = { ground: TeamGround; job: Promise<readonly TeamCard[]> };
  const underWay = registry.get(CHOICES.restoring) as Restoring | undefined;
  if (underWay?.ground === ground) return underWay.job;

  const who = sessionWho(currentSession(scene));
  const job = restoreTeam(scene, ground)
    .then((restored) => {
      if (sessionWho(currentSession(scene)) !== who) return loadTeam(scene, ground);
      // Without a stored team this may be the other ground's, which can be larger.
      const fitting = restored.slice(0, groundTeamSize(ground));
      registry.set(CHOICES.team, fitting);
      registry.set(CHOICES.teamGround, ground);
      return fitting;
    })
    .finally(() => registry.remove(CHOICES.restoring));
  registry.set(CHOICES.restoring, { ground, job } satisfies Restoring);
  return job;
}

export async function restoreTeam(
  scene: SceneRegistry,
  ground: TeamGround = 'clearing',
): Promise<readonly TeamCard[]> {
  const ids = storedTeamIds(currentSession(scene), ground).slice(0, groundTeamSize(ground));
  if (ids.length === 0) return teamOrWatch(scene);
  if (ids.some((id) => id.startsWith('ombrel:'))) await completeSession(scene);
  const session = currentSession(scene);

  const lent = new Set((session.delegated ?? []).map(({ id }) => id));
  const held = new Set([...(session.ombrels ?? []).map(({ id }) => id), ...lent]);
  const numberOf = (id: string): number => (id.startsWith('ombrel:') ? Number(id.slice(7)) : NaN);
  const wanted = ids.map(numberOf).filter((id) => held.has(id));
  const genes = await readGenes(wanted).catch((error: unknown) => {
    console.warn('[team] genes for the remembered team failed', messageOf(error));
    return new Map<number, string>();
  });

  const watch = new Map(watchMemberCards().map((card) => [card.id, card]));
  const cards = ids.flatMap((id) => {
    const member = watch.get(id);
    if (member) return [member];
    const number = numberOf(id);
    const known = genes.get(number);
    return known ? [ownedCard(number, known, lent.has(number))] : [];
  });
  const [first] = cards;
  if (!first) return teamOrWatch(scene);
  if (sessionWho(currentSession(scene)) !== sessionWho(session)) return cards;
  const hero = storedHero(session, ground);
  scene.registry.set(CHOICES.team, cards);
  scene.registry.set(CHOICES.hero, cards.some(({ id }) => id === hero) ? hero : first.id);
  return cards;
}

// Totems

const mostTotems = 4;

/** Ids of stones by slot; an empty slot holds nothing. */
export type StoneSlots = (string | null)[];

export const ownedStoneIds = (): string[] => stoneIds();

export const usableStoneIds = (): string[] => usableStones().map(({ id }) => id);

/** Keeps each usable stone once, in its slot. */
export function stoneSlots(list: readonly unknown[]): StoneSlots {
  return Array.from({ length: mostTotems }, (_, slot) => {
    const id = list[slot];
    const fits = typeof id === 'string' && isStoneUsable(id) && list.indexOf(id) === slot;
    return fits ? id : null;
  });
}

/** The same, or the first usable stones when none of the list is left. */
export function fillStoneSlots(list: readonly unknown[]): StoneSlots {
  const kept = stoneSlots(list);
  return kept.some(Boolean) ? kept : stoneSlots(usableStoneIds());
}

/** What the device keeps for a player who has taken the last totem off. Empty slots alone may mean that none was left. */
const leftAtHome = 'none';

export function storedTotems(session: Session, ground: TeamGround = 'clearing'): StoneSlots {
  const stored = readJson(`${teamKey(session, ground)}.totems`);
  if (stored === leftAtHome) return stoneSlots([]);
  return fillStoneSlots(Array.isArray(stored) ? stored : []);
}

export function teamTotems(scene: SceneRegistry, ground: TeamGround = 'clearing'): StoneSlots {
  const chosen = scene.registry.get(CHOICES.totems) as StoneSlots | undefined;
  if (chosen && scene.registry.get(CHOICES.totemsGround) === ground) return stoneSlots(chosen);
  return storedTotems(currentSession(scene), ground);
}

/** `byPlayer` when nobody else has emptied the slots that are empty. */
export function saveTotems(
  scene: SceneRegistry,
  slots: Readonly<StoneSlots>,
  ground: TeamGround = 'clearing',
  byPlayer = true,
): void {
  scene.registry.set(CHOICES.totems, slots);
  scene.registry.set(CHOICES.totemsGround, ground);
  writeJson(
    `${teamKey(currentSession(scene), ground)}.totems`,
    byPlayer && !slots.some(Boolean) ? leftAtHome : slots,
  );
}

export interface TotemShortfall {
  going: number;
  of: number;
  /** What would help: choosing another stone, or the forge. */
  fix: 'choose' | 'forge';
  /** Stones without energy. */
  spent: number;
}

/** Nothing when every slot is filled, or when there is no stone to fill one with. */
export function totemShortfall(
  scene: SceneRegistry,
  ground: TeamGround = 'clearing',
  list?: readonly (string | null)[],
): TotemShortfall | undefined {
  const owned = ownedStoneIds().length;
  const chosen = (list ? stoneSlots(list) : teamTotems(scene, ground)).filter(Boolean);
  if (owned === 0 || chosen.length >= mostTotems) return undefined;
  const usable = usableStoneIds();
  return {
    going: chosen.length,
    of: mostTotems,
    fix: usable.length > chosen.length ? 'choose' : 'forge',
    spent: owned - usable.length,
  };
}

// Items

const bringKey = (session: Session): string => `${teamKey(session)}.items`;

export function saveBringItems(scene: SceneRegistry, list: readonly (string | null)[]): void {
  scene.registry.set(CHOICES.items, [...list]);
  writeJson(bringKey(currentSession(scene)), list);
}

export function storedBringItems(session: Session): (string | null)[] {
  const stored = readJson(bringKey(session));
  return fitBringItems(Array.isArray(stored) ? stored : []);
}

export function bringItems(scene: SceneRegistry): (string | null)[] {
  const chosen = scene.registry.get(CHOICES.items) as (string | null)[] | undefined;
  return chosen ? fitBringItems(chosen) : storedBringItems(currentSession(scene));
}

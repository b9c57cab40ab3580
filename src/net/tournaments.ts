// The tournament calls that need more than their row in the catalogue; the others are used from `server` as they are.
import { isNetworkError } from './calls/failures.ts';
import { server } from './calls/server.ts';
import { backendAddress } from './config.ts';
import { readTexts, writeJson } from './device/storage.ts';
import { currentWho } from './identity/identity.ts';
import type { SceneRegistry } from './identity/session.ts';
import { heroPayload, vouchWatch } from './team/hero-payload.ts';
import { loadTeam, type TeamGround } from './team/teams.ts';
import type { HeroRecord, RuleBreak } from './types.ts';

/** The server expects this number in every entry. */
const entryFormat = 14;

/** The id of the tournament with that invite code, if there is one. Fails when nobody answers. */
export async function findTournament(code: string): Promise<string | undefined> {
  try {
    return (await server.findTournament(code.trim().toUpperCase())).id || undefined;
  } catch (error) {
    if (isNetworkError(error)) throw error;
    return undefined;
  }
}

/** Enters the team, or only asks how it would break the rules. */
export async function joinTournament(
  id: string,
  hero: HeroRecord,
  code?: string,
  preview = false,
): Promise<RuleBreak[]> {
  const reply = await server.joinTournament(
    id,
    { ...hero, pvp: entryFormat },
    code || undefined,
    preview || undefined,
  );
  if (!preview) writeJson(entriesKey(), [...new Set([...enteredHere(), id])]);
  return reply.breaks ?? [];
}

const entriesKey = (): string => `cd.tourneys.${currentWho()}`;

/** The tournaments that the player has entered on this device, as far as they may still hold news. */
export const enteredHere = (): string[] => readTexts(entriesKey());

export const forgetEntry = (id: string): boolean =>
  writeJson(
    entriesKey(),
    enteredHere().filter((one) => one !== id),
  );

/** The player's team for the ground, once the server has vouched for it. */
export async function tournamentHero(
  scene: SceneRegistry,
  ground: TeamGround = 'clearing',
): Promise<HeroRecord> {
  await loadTeam(scene, ground);
  await vouchWatch(scene, ground);
  return heroPayload(scene, ground);
}

export const tournamentLogoUrl = (path: string | undefined): string | undefined =>
  path ? `${backendAddress.replace(/\/$/, '')}/storage/v1/object/public/tournament-logos/${path}` : undefined;

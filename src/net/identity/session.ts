// What the player is signed in as, kept for all scenes of the page and for the next visit.
import { readOwnedOmbrels } from '../team/ombrels.ts';
import { playerStore } from '../player-store.ts';
import {
  isListOf,
  isRecord,
  isText,
  keys,
  readJson,
  remove,
  sessionWho,
  writeJson,
} from '../device/storage.ts';
import type { AccountProfile, OwnedOmbrel, Session, SignInRoute } from '../types.ts';

/** A scene, as far as this folder knows one: the values that all scenes of a page share. */
export interface SceneRegistry {
  registry: {
    get(key: string): unknown;
    set(key: string, value: unknown): unknown;
    remove(key: string): unknown;
  };
}

/** One that no scene shares yet. */
export function newRegistry(): SceneRegistry {
  const values = new Map<string, unknown>();
  return {
    registry: {
      get: (key) => values.get(key),
      set: (key, value) => values.set(key, value),
      remove: (key) => values.delete(key),
    },
  };
}

const sessionKey = 'session';

/** What the scenes of a page share of the player's choices. */
export const CHOICES = {
  team: 'team',
  hero: 'hero',
  teamGround: 'teamGround',
  restoring: 'team.restoring',
  totems: 'totems',
  totemsGround: 'totemsGround',
  items: 'bring-items',
} as const;

/** The next player has choices of their own, which the device keeps. */
function dropOthersChoices({ registry }: SceneRegistry, before: Session, next: Session | undefined): void {
  if (sessionWho(before) === sessionWho(next)) return;
  for (const key of Object.values(CHOICES)) registry.remove(key);
}

const isOmbrel = (value: unknown): boolean => isRecord(value) && Number.isSafeInteger(value.id);

const isProfile = (value: unknown): boolean =>
  isRecord(value) && [value.sub, value.name, value.email].every((field) => isText(field ?? ''));

function isSession(stored: unknown): stored is Session {
  if (!isRecord(stored)) return false;
  const { mode, address, ombrels = [], delegated = [], profile = {} } = stored;
  const isSomebody = mode === 'guest' || (mode === 'wallet' && isText(address) && address !== '');
  return isSomebody && isListOf(ombrels, isOmbrel) && isListOf(delegated, isOmbrel) && isProfile(profile);
}

export function storedSession(): Session | undefined {
  const stored = readJson(keys.session);
  if (!isSession(stored)) return undefined;
  // Earlier versions had another name for the account service.
  const isRenamed = typeof stored.via === 'string' && stored.via !== 'selka-wallet';
  return isRenamed ? { ...stored, via: 'selka-account' } : stored;
}

export function rememberSession(scene: SceneRegistry, session: Session): void {
  dropOthersChoices(scene, currentSession(scene), session);
  scene.registry.set(sessionKey, session);
  writeJson(keys.session, session);
}

/** The next visit starts at the gate, and the site's pages show nobody. */
export function forgetSession(): void {
  remove(keys.session);
  remove(keys.siteProfile);
}

export function currentSession(scene: SceneRegistry): Session {
  const known = scene.registry.get(sessionKey) as Session | undefined;
  if (known) return known;
  const stored = storedSession();
  if (stored) scene.registry.set(sessionKey, stored);
  return stored ?? { mode: 'guest' };
}

/** An account without a wallet plays with a guest's creatures, and is signed in all the same. */
export const isSignedIn = ({ mode, via }: Session): boolean => mode === 'wallet' || via !== undefined;

/** Signs out for good: the device keeps no way back into a wallet's or an account's village. */
export async function logOut(scene?: SceneRegistry): Promise<void> {
  if (scene) {
    dropOthersChoices(scene, currentSession(scene), undefined);
    scene.registry.remove(sessionKey);
  }
  forgetSession();
  await playerStore.logOut();
}

// A wallet's creatures

/** The record of a sign-in. What the chain will not tell now is taken from the last visit of the same wallet. */
export async function walletSession(
  address: string,
  via: SignInRoute,
  profile?: AccountProfile,
  progress?: (done: number, total: number) => void,
): Promise<Session> {
  const read = await readOwnedOmbrels(address, progress);
  const before = storedSession();
  const last = before?.address === address ? before : undefined;
  const kept = (list: readonly OwnedOmbrel[], unknown: boolean, old: readonly OwnedOmbrel[] | undefined) =>
    unknown ? (old ?? []) : list;
  return {
    mode: 'wallet',
    address,
    via,
    ombrels: kept(read.owned, read.ownedUnknown, last?.ombrels),
    delegated: kept(read.delegated, read.delegationUnknown, last?.delegated),
    ...(profile ? { profile } : {}),
    ...(read.ownedUnknown || read.delegationUnknown ? { incomplete: true } : {}),
  };
}

/** What is read again, by the session that lacks it. */
const completions = new WeakMap<Session, Promise<void>>();

/** Reads the creatures again when the last sign-in could not. Everybody who asks meanwhile waits for the same answer. */
export function completeSession(scene: SceneRegistry): Promise<void> {
  const session = currentSession(scene);
  const completion = completions.get(session) ?? readAgain(scene, session);
  completions.set(session, completion);
  return completion;
}

async function readAgain(scene: SceneRegistry, session: Session): Promise<void> {
  if (!session.incomplete || !session.address) return;
  const complete = await walletSession(session.address, session.via ?? 'selka-wallet', session.profile);
  if (currentSession(scene) === session) rememberSession(scene, complete);
}

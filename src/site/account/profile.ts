// Whom the site's pages greet: a note on the device, so that the front page need not ask the server.
import { isRecord, keys, readJson, writeJson } from '../../net/device/storage.ts';

export const PROFILE_KEY = keys.siteProfile;

export interface SiteProfile {
  name: string;
  wallet: string | null;
}

export function storedProfile(): SiteProfile | undefined {
  const stored = readJson(PROFILE_KEY);
  if (!isRecord(stored) || typeof stored.name !== 'string') return undefined;
  return { name: stored.name, wallet: typeof stored.wallet === 'string' ? stored.wallet : null };
}

export const storeProfile = (profile: SiteProfile): void => void writeJson(PROFILE_KEY, profile);

// The skins that another village says it wears.
import { isRecord } from '../device/storage.ts';
import type { WornRecord } from '../types.ts';

/** Only what can be the name of a skin; nothing when it is no record at all. */
export function cleanWorn(value: unknown): WornRecord | undefined {
  if (!isRecord(value)) return undefined;
  const sound = ['crystal', 'trunks', 'houses'].flatMap((slot) => {
    const skin = value[slot];
    return typeof skin === 'string' && /^[a-z0-9-]{1,40}$/.test(skin) ? [[slot, skin] as const] : [];
  });
  return Object.fromEntries(sound);
}

// A tournament's logo is served to everybody, so its kind is read from its bytes and never taken on trust.
import { tournamentLimits } from '../../../src/tables/tournament-rules.ts';
import { Refusal } from '../refusal.ts';
import type { World } from '../world.ts';
import type { Tournament } from './tournament.ts';

const bucket = 'tournament-logos';

/** How each kind begins, in hexadecimal. */
const signatures = { png: /^89504e470d0a1a0a/, jpeg: /^ffd8ff/, webp: /^52494646.{8}57454250/ };

export function keepLogo(world: World, { record }: Tournament, base64: string): void {
  const bytes = Buffer.from(base64, 'base64');
  const [kind] =
    Object.entries(signatures).find(([, start]) => start.test(bytes.toString('hex', 0, 12))) ?? [];
  if (!kind || bytes.length > tournamentLimits.logo)
    throw new Refusal('a logo is a PNG, JPEG or WebP of at most 1 MB');
  if (record.logo_path) world.files.drop(bucket, record.logo_path);
  record.logo_path = `${record.id}/${record.version}.${kind}`;
  world.files.keep(bucket, record.logo_path, { type: `image/${kind}`, bytes });
}

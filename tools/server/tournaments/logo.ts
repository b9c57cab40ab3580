// A tournament's logo is served to everybody, so its kind and size are read from its bytes and never taken on trust.
import { tournamentLimits } from '../../../src/tables/tournament-rules.ts';
import { Refusal } from '../refusal.ts';
import type { World } from '../world.ts';
import { jpegSize, pngSize, webpSize } from './picture-size.ts';
import type { Tournament } from './tournament.ts';

const bucket = 'tournament-logos';

/** How each kind begins, in hexadecimal. */
const kinds = [
  { kind: 'png', start: /^89504e470d0a1a0a/, sizeOf: pngSize },
  { kind: 'jpeg', start: /^ffd8ff/, sizeOf: jpegSize },
  { kind: 'webp', start: /^52494646.{8}57454250/, sizeOf: webpSize },
] as const;

export function keepLogo(world: World, { record }: Tournament, base64: string): void {
  const bytes = Buffer.from(base64, 'base64');
  const kind = logoKind(bytes);
  if (record.logo_path) world.files.drop(bucket, record.logo_path);
  record.logo_path = `${record.id}/${record.version}.${kind}`;
  world.files.keep(bucket, record.logo_path, { type: `image/${kind}`, bytes });
}

/** Small in bytes can be huge on screen, and would stop the page of everybody who sees the list. */
export function logoKind(bytes: Buffer): (typeof kinds)[number]['kind'] {
  const found = kinds.find(({ start }) => start.test(bytes.toString('hex', 0, 12)));
  if (!found || bytes.length > tournamentLimits.logo)
    throw new Refusal('a logo is a PNG, JPEG or WebP of at most 1 MB');
  if (sideOf(found.sizeOf, bytes) > tournamentLimits.logoSide)
    throw new Refusal('a logo is at most 2048 pixels wide and high');
  return found.kind;
}

/** The longer one; endless for a picture that breaks off before it tells. */
function sideOf(sizeOf: typeof pngSize, bytes: Buffer): number {
  try {
    const { width, height } = sizeOf(bytes);
    return Math.max(width, height);
  } catch {
    return Infinity;
  }
}

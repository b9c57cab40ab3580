// The kinds of land, what they are called, and how they look as a badge.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { server } from '../../net/calls/server.ts';
import { lighter } from '../drawing/colours.ts';
import { drawLock } from '../drawing/icons.ts';
import { hasTexture } from '../drawing/pictures.ts';
import { COLORS } from '../theme.ts';

type Graphics = GameObjects.Graphics;

/** Lands are shown with the highest rank first. */
export const LAND_TYPES = {
  homestead: {
    name: translate('The Tarnwick Clearing'),
    rank: -1,
    color: 0x8fc46b,
    blurb: translate(
      'The stumps, the fountain and the road out. Not a plot anybody owns — it is the village, and it is where the line is held.',
    ),
  },
  savannah: {
    name: 'Savannah',
    rank: 0,
    color: 0xe0b45a,
    blurb: translate(
      'Open grass and long light. Most of Veldra is this, which is exactly why the road runs through it.',
    ),
  },
  forest: {
    name: 'Forest',
    rank: 1,
    color: 0x4e9d52,
    blurb: translate(
      'Close canopy, and something moving in it. The trees are older than the map that names them.',
    ),
  },
  arctic: {
    name: 'Arctic',
    rank: 2,
    color: 0x7fc9e8,
    blurb: translate('The cold edge of the map, where the ground keeps what falls on it.'),
  },
  mystic: {
    name: 'Mystic',
    rank: 3,
    color: 0xb27be0,
    blurb: translate('Ground the crystal hums near. Three thousand plots in all of Veldra carry it.'),
  },
  genesis: {
    name: 'Genesis',
    rank: 4,
    color: 0xffd166,
    blurb: translate(
      'The strip at the centre. Two hundred and twenty of them exist and no more will be made.',
    ),
  },
} as const;

export type LandType = keyof typeof LAND_TYPES;

export interface Land {
  tokenId: string;
  col: number;
  row: number;
  type: LandType;
}

export interface LandHoldings {
  lands: readonly Land[];
  /** How many the address holds, also where the list was cut short. */
  held: number;
  truncated: boolean;
  /** They could not be read. */
  unknown: boolean;
}

export const EMPTY_LANDS: LandHoldings = { lands: [], held: 0, truncated: false, unknown: false };

const isLandType = (type: string): type is LandType => Object.hasOwn(LAND_TYPES, type);

export const homesteadLand = (): Land => ({ tokenId: 'home', col: 0, row: 0, type: 'homestead' });

export function landName({ type, col, row }: Land): string {
  if (type === 'homestead') return LAND_TYPES.homestead.name;
  return translate('{kind} plot ({col}, {row})', { kind: LAND_TYPES[type].name, col, row });
}

export function sortLands<Plot extends Land>(lands: readonly Plot[]): Plot[] {
  return [...lands].sort(
    (a, b) => LAND_TYPES[b.type].rank - LAND_TYPES[a.type].rank || a.col - b.col || a.row - b.row,
  );
}

async function fetchLands(address: string): Promise<LandHoldings> {
  const { lands: listed, held, truncated } = await server.lands(address);
  const plots = (Array.isArray(listed) ? listed : [])
    .map(({ tokenId, col, row, type }) => ({
      tokenId: String(tokenId ?? ''),
      col: Number(col),
      row: Number(row),
      type: String(type),
    }))
    .filter(
      ({ tokenId, col, row }) =>
        tokenId !== '' && tokenId !== '0' && Number.isInteger(col) && Number.isInteger(row),
    );
  // A kind that this client does not know cannot be shown, but is still held.
  const lands = plots.flatMap(({ type, ...plot }) => (isLandType(type) ? [{ ...plot, type }] : []));
  const counted = Number(held ?? plots.length);
  return {
    lands: sortLands(lands),
    held: Number.isFinite(counted) ? counted : plots.length,
    truncated: truncated === true,
    unknown: false,
  };
}

/** Asks once for each address. Only a failure is forgotten, and the next question asks anew. */
export function landReader(
  fetchLands: (address: string) => Promise<LandHoldings>,
): (address: string) => Promise<LandHoldings> {
  const asked = new Map<string, Promise<LandHoldings>>();
  return (address) => {
    const who = address.toLowerCase();
    const known = asked.get(who);
    if (known) return known;
    const answer = fetchLands(who).catch((error: unknown) => {
      console.warn('[lands] could not read lands:', error instanceof Error ? error.message : error);
      asked.delete(who);
      return { ...EMPTY_LANDS, unknown: true };
    });
    asked.set(who, answer);
    return answer;
  };
}

/** What an address holds on the chain. */
export const landsOf = landReader(fetchLands);

// Badges

export const landArtKey = (type: string): string => `land_${type}`;

/** The land's picture, which is returned, or a small drawing in `g`. */
export function drawLandBadge(
  scene: Scene,
  g: Graphics,
  type: LandType,
  x: number,
  y: number,
  r: number,
): GameObjects.Image | undefined {
  g.fillStyle(COLORS.outline, 1).fillCircle(x, y + 0.09 * r, r);
  g.fillStyle(LAND_TYPES[type].color, 1).fillCircle(x, y, r);
  const key = landArtKey(type);
  if (type !== 'homestead' && hasTexture(scene, key))
    return scene.add.image(x, y + 0.04 * r, key).setDisplaySize(2.16 * r, 2.16 * r);
  drawLandGlyph(g, type, x, y, r);
  return undefined;
}

/** A house for the village, a tile of ground for the rest. */
export function drawLandGlyph(g: Graphics, type: LandType, x: number, y: number, r: number): void {
  const u = r / 10;
  const { color } = LAND_TYPES[type];
  g.fillStyle(COLORS.outline, 1);
  if (type === 'homestead') {
    g.fillTriangle(x - 5.5 * u, y + 0.5 * u, x, y - 5 * u, x + 5.5 * u, y + 0.5 * u);
    g.fillRect(x - 4 * u, y + 0.5 * u, 8 * u, 5 * u);
    g.fillStyle(color, 1).fillRoundedRect(x - 1.6 * u, y + 1.6 * u, 3.2 * u, 3.9 * u, u);
    return;
  }
  // The dark tile rises above its top, or the top would be lost on a badge of the same colour.
  g.fillRoundedRect(x - 5.5 * u, y - 4.5 * u, 11 * u, 9 * u, 1.5 * u);
  g.fillStyle(lighter(color, 0.35), 1).fillRoundedRect(x - 4.5 * u, y - 3.5 * u, 9 * u, 4.5 * u, u);
}

/** A land that cannot be used. */
export function drawLandLock(g: Graphics, x: number, y: number, r: number): void {
  g.fillStyle(0x2b2119, 1).fillCircle(x, y, r);
  drawLock(g, x, y + 0.04 * r, 0.62 * r, COLORS.creamDark);
}

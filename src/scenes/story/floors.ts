// The six floors on which a day of the story is fought. Points are those of the floor's picture, 1280 by 720.
import type { StandGroup, StoryFloor } from '../../tables/story/types.ts';
import {
  denGround,
  earthGround,
  passGround,
  peakGround,
  pondGround,
  ruinsGround,
  standAt,
  type Ground,
} from '../../td/content/grounds.ts';
import { denMap, denWatcherExit, denWatcherSpot } from '../../td/content/maps/den.ts';
import { earthMap } from '../../td/content/maps/earth.ts';
import { passMap } from '../../td/content/maps/pass.ts';
import { peakMap, peakWatcherExit, peakWatcherSpot } from '../../td/content/maps/peak.ts';
import { pondMap } from '../../td/content/maps/pond.ts';
import { ruinsMap } from '../../td/content/maps/ruins.ts';
import type { MonsterSlug } from '../../td/content/monsters.ts';
import { denNight, earthNight, type Lamp, type NightLayout } from '../../td/content/night-lights.ts';
import type { RoadMap, Rockfall, ScreenPoint, StandPlace } from '../../td/content/road-maps.ts';
import { roadPointAt, sortieLength, sortiePoint, standGroundPoint } from '../../td/content/roads.ts';
import { fieldEndX } from '../../td/rules/ground/field.ts';

/** A monster that looks on from beside the field. */
export interface WatcherPost {
  readonly slug: MonsterSlug;
  readonly at: ScreenPoint;
  readonly exit: ScreenPoint;
  readonly facing: 1 | -1;
  /** The way to the exit, when it goes in to fight. */
  readonly path?: readonly ScreenPoint[];
}

export interface GroundConfig {
  readonly id: StoryFloor;
  readonly floor: RoadMap;
  readonly layout: Ground;
  readonly picture: string;
  /** The village's own crystal, or the piece of it that was carried north. */
  readonly crystal: 'core' | 'shard';
  readonly totemSpots: readonly ScreenPoint[];
  /** Figures have their full size at the height `near`, and `min` of it at `far`. */
  readonly depth: { readonly near: number; readonly far: number; readonly min: number };
  /** Stands that are part of the painting and get no stump. */
  readonly bare?: readonly StandPlace[];
  readonly runeStands?: readonly StandPlace[];
  readonly woodStands?: readonly StandPlace[];
  /** The Watch member who stands there when the day begins. */
  readonly starts?: StandPlace & { readonly who: string };
  readonly watcher?: WatcherPost;
  /** The watcher is the last boss. */
  readonly watcherFights?: boolean;
  /** The stretch of their way on which the walkers' flag does the most good; all of it when absent. */
  readonly flagStretch?: readonly [nearest: number, farthest: number];
  /** Of what does not fit the screen, this share is cut at the top; a half when absent. */
  readonly topShare?: number;
  /** Where the badge of a house lies, when something else is pressed at its usual place. */
  readonly badgesAside?: Readonly<Record<number, ScreenPoint>>;
  /** The shard and its house stand in the lower right corner, from this x on. */
  readonly cornerFrom?: number;
  readonly night?: NightLayout;
  /** The stands beside the two torches that should light the most road. */
  readonly mainTorches?: readonly StandPlace[];
  /** Long reaches on these light whatever bites the crystal, where no lamp does. */
  readonly crystalWatch?: readonly StandPlace[];
  /** Shows the rockfall's rocks in the dark for as long as they hang. It reaches no road. */
  readonly rockLight?: Lamp;
}

const points = (...pairs: [x: number, y: number][]): ScreenPoint[] => pairs.map(([x, y]) => ({ x, y }));

const denTorches: readonly StandPlace[] = [
  { col: 2, row: 1 },
  { col: 2, row: 2 },
];

export const GROUNDS: Readonly<Record<StoryFloor, GroundConfig>> = {
  earth: {
    id: 'earth',
    floor: earthMap,
    layout: earthGround,
    picture: 'earth_road',
    crystal: 'core',
    totemSpots: points([327, 408], [808, 210], [736, 576], [1061, 364]),
    depth: { near: 720, far: 87, min: 0.9 },
    night: earthNight,
    mainTorches: [
      { col: 2, row: 2 },
      { col: 1, row: 0 },
    ],
    crystalWatch: [
      { col: 2, row: 2 },
      { col: 0, row: 2 },
    ],
    flagStretch: [250, 600],
  },
  pond: {
    id: 'pond',
    floor: pondMap,
    layout: pondGround,
    picture: 'pond_road',
    // A wide phone has the horn right of that stand.
    badgesAside: { 1: { x: 1048, y: 149 } },
    crystal: 'shard',
    totemSpots: points([944, 384], [800, 570], [330, 520], [1080, 350]),
    depth: { near: 720, far: 0, min: 0.9 },
    bare: [{ col: 0, row: 3 }],
    starts: { col: 3, row: 3, who: 'brisket' },
  },
  ruins: {
    id: 'ruins',
    floor: ruinsMap,
    layout: ruinsGround,
    picture: 'ruins_road',
    crystal: 'shard',
    totemSpots: points([397, 134], [768, 211], [826, 333], [736, 634]),
    depth: { near: 720, far: 58, min: 0.85 },
    runeStands: ruinsMap.rubble?.roads.map(({ stand }) => stand),
    starts: { col: 3, row: 3, who: 'brisket' },
  },
  pass: {
    id: 'pass',
    floor: passMap,
    layout: passGround,
    picture: 'pass_road',
    crystal: 'shard',
    totemSpots: points([410, 358], [896, 397], [563, 506], [768, 512]),
    depth: { near: 720, far: 80, min: 0.85 },
    woodStands: passMap.houses?.map(({ stand }) => stand),
    starts: { col: 2, row: 3, who: 'brisket' },
    flagStretch: [270, 345],
    cornerFrom: 950,
  },
  peak: {
    id: 'peak',
    floor: peakMap,
    layout: peakGround,
    picture: 'peak_road',
    crystal: 'shard',
    totemSpots: points([410, 262], [330, 445], [640, 485], [1010, 448]),
    depth: { near: 720, far: 60, min: 0.85 },
    starts: { col: 2, row: 3, who: 'brisket' },
    watcher: { slug: 'werewolf', at: peakWatcherSpot, exit: peakWatcherExit, facing: 1 },
    topShare: 0.3,
    flagStretch: [0, 160],
    cornerFrom: 870,
  },
  den: {
    id: 'den',
    floor: denMap,
    layout: denGround,
    picture: 'den_road',
    // Above the anvil it would lie on the next stump.
    badgesAside: { 2: { x: 819, y: 584 } },
    crystal: 'shard',
    totemSpots: points([230, 410], [330, 610], [960, 600], [1000, 430]),
    depth: { near: 720, far: 80, min: 0.85 },
    starts: { col: 2, row: 3, who: 'brisket' },
    watcher: {
      slug: 'werewolf',
      at: denWatcherSpot,
      exit: denWatcherExit,
      facing: 1,
      path: points([470, 268], [345, 270], [290, 258], [255, 228], [222, 196]),
    },
    watcherFights: true,
    topShare: 0.3,
    night: denNight,
    mainTorches: denTorches,
    rockLight: { x: 338, y: 104, r: 92 },
  },
};

export const groundConfig = (id: StoryFloor = 'earth'): GroundConfig => GROUNDS[id];

// --- Stands ----------------------------------------------------------------------------------------------

export const sameStand = (a: StandPlace, b: StandPlace): boolean => a.col === b.col && a.row === b.row;

const isAmong = (stand: StandPlace, list: readonly StandPlace[] = []): boolean =>
  list.some((other) => sameStand(stand, other));

export const isBareStand = (config: GroundConfig, stand: StandPlace): boolean => isAmong(stand, config.bare);
export const isRuneStand = (config: GroundConfig, stand: StandPlace): boolean =>
  isAmong(stand, config.runeStands);
export const isWoodStand = (config: GroundConfig, stand: StandPlace): boolean =>
  isAmong(stand, config.woodStands);

export const isHouseStand = ({ floor }: GroundConfig, stand: StandPlace): boolean =>
  isAmong(
    stand,
    floor.houses?.map((house) => house.stand),
  );

const standPoint = (config: GroundConfig, { col, row }: StandPlace): ScreenPoint =>
  standAt(config.layout, col, row) ?? { x: 0, y: 0 };

export function standsFor(config: GroundConfig, group: StandGroup): StandPlace[] {
  if (group === 'defense') {
    return config.layout.stands.filter(
      (stand) => !isHouseStand(config, stand) && !isBareStand(config, stand),
    );
  }
  const { houses = [] } = config.floor;
  return houses
    .filter((house) => (group === 'work' ? house.kind === 'work' : house.forge))
    .map(({ stand }) => stand);
}

/** Every floor has one house that sends out the walkers. */
export const roadHouseStand = ({ floor }: GroundConfig): StandPlace =>
  floor.houses!.find(({ kind }) => kind === 'road')!.stand;

/** The three that are nearest to where the walkers take their stand, nearest first. */
export function nearCrossing(config: GroundConfig, stands: readonly StandPlace[]): StandPlace[] {
  const { floor } = config;
  const crossing = sortiePoint(floor, sortieLength(floor));
  const distance = (stand: StandPlace): number => {
    const { x, y } = standGroundPoint(floor, standPoint(config, stand));
    return Math.hypot(x - crossing.x, y - crossing.y);
  };
  return [...stands].sort((a, b) => distance(a) - distance(b)).slice(0, 3);
}

// --- Where the badges of the village's works lie ---------------------------------------------------------

/** How far beside its stand a badge lies. */
const badgeGap = 52;

function beside(config: GroundConfig, stand: StandPlace, side: 1 | -1, dy: number): ScreenPoint {
  const { x, y } = standPoint(config, stand);
  return { x: x + side * badgeGap, y: y + dy };
}

/** One for each house. The forge's house moves its badge up, to make room for the anvil. */
export const houseBadgeSpots = (config: GroundConfig): ScreenPoint[] =>
  (config.floor.houses ?? []).map(
    (house, n) => config.badgesAside?.[n] ?? beside(config, house.stand, 1, house.forge ? -48 : -4),
  );

export const forgeBadgeSpot = (config: GroundConfig): ScreenPoint =>
  beside(config, standsFor(config, 'forge')[0]!, 1, 18);

/** On the side of the rune stone that no house's badge takes. */
export const lockSpot = (config: GroundConfig, runeStone: StandPlace): ScreenPoint =>
  beside(config, runeStone, isHouseStand(config, runeStone) ? -1 : 1, -6);

export const rockSpot = (config: GroundConfig, { stand }: Rockfall): ScreenPoint =>
  beside(config, stand, 1, -10);

/** Beside the road house's stand, clear of the crystal, which is given by its middle and its height. */
export function rallySpot(config: GroundConfig, crystal: ScreenPoint & { h: number }): ScreenPoint {
  const { x, y } = standPoint(config, roadHouseStand(config));
  const spots = points([x - badgeGap, y - 4], [x - badgeGap * 0.8, y + 36], [x, y + 44]);
  const half = crystal.h / 2;
  const overCrystal = (spot: ScreenPoint): boolean =>
    Math.abs(spot.x - crystal.x) < 20 + Math.max(22, half) &&
    spot.y + 20 > crystal.y - half - 6 &&
    spot.y - 20 < crystal.y + half + 20;
  return spots.find((spot) => !overCrystal(spot)) ?? spots[0]!;
}

/** Every stump, totem plot and badge of the floor: what nothing may lie over for long. */
export function tappableSpots(config: GroundConfig): ScreenPoint[] {
  const { rubble, rockfall } = config.floor;
  return [
    ...config.layout.stands,
    ...config.totemSpots,
    ...houseBadgeSpots(config),
    forgeBadgeSpot(config),
    ...(rubble?.roads.map(({ stand }) => lockSpot(config, stand)) ?? []),
    ...(rockfall ? [rockSpot(config, rockfall)] : []),
  ];
}

/** Points along all roads, from the crystal outward. */
export const roadSpots = ({ floor }: GroundConfig): ScreenPoint[] =>
  floor.roads.flatMap((_, lane) =>
    Array.from({ length: 22 }, (_, n) => roadPointAt(floor, lane, (n * fieldEndX) / 21)),
  );

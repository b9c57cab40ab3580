// The seven doors of the square: what each is called, where it stands and where it leads.
import type { Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { heldStops, storySeen } from '../../net/device/journey.ts';
import { playerStore } from '../../net/player-store.ts';
import { STORY_STOPS } from '../../tables/story/stops.ts';
import type { Area } from '../../ui/screen/fit.ts';
import type { OpenKey } from '../routes.ts';
import type { SignWords } from './signs.ts';
import {
  keeperSpots,
  speakerSpots,
  type FigureSpot,
  type KeptDoor,
  type Point,
  type Speaker,
} from './spots.ts';

export type DoorId = KeptDoor | 'road' | 'board' | 'watch' | 'guide';

/** `w` and `h` are of the box over its foot that takes presses. */
interface DoorPlace extends Point {
  w: number;
  h: number;
  /** How far over the foot its sign floats. */
  lift: number;
}

export interface DoorSpot extends SignWords, DoorPlace {
  id: DoorId;
  leadsTo: OpenKey;
  /** How far it keeps from the canvas's sides, if further than its neighbour at the rim. */
  margin?: number;
  /** The door is a figure, */
  who?: Speaker | KeptDoor;
  /** at a house or a stump of the painting that takes presses as well, */
  house?: Area;
  /** or a picture of this height. */
  art?: { key: 'sign_road' | 'sign_board'; h: number };
}

/** The box is that of a figure of the scale `usual`. */
function overFigure({ x, y, scale }: FigureSpot, w: number, h: number, usual = 0.11): DoorPlace {
  const shrink = scale / usual;
  return { x, y, w: w * shrink, h: h * shrink, lift: 128 * shrink };
}

/** The lift of a talker's sign: it stands below the figure, clear of the bubble. */
const atFeet = -34;

const keptBy = (who: KeptDoor, house: Area) => ({
  id: who,
  who,
  house,
  ...overFigure(keeperSpots[who], 130, 160),
});

export function doorSpots(scene: Scene): DoorSpot[] {
  const held = { held: heldStops(scene).length, total: STORY_STOPS.length };
  return [
    {
      ...keptBy('mint', { x: 65, y: 170, w: 300, h: 300 }),
      label: translate('FORGE'),
      sub: translate('dust into totems'),
      leadsTo: 'Mint',
      board: 'sign_long',
      badge: 'icon_forge',
    },
    {
      id: 'board',
      label: translate('RANKS'),
      sub: playerStore.online ? translate('holds and ratings') : translate('needs a connection'),
      leadsTo: 'Leaderboard',
      board: 'panel_wide',
      badge: 'icon_leaderboard',
      x: 370,
      y: 612,
      w: 84,
      h: 136,
      lift: 150,
      art: { key: 'sign_board', h: 130 },
    },
    {
      id: 'watch',
      who: 'captain',
      house: { x: 500, y: 436, w: 104, h: 64 },
      ...overFigure(speakerSpots.captain, 140, 170),
      lift: atFeet,
      label: translate('WATCH'),
      sub: translate('who stands guard'),
      leadsTo: 'Team',
      board: 'sign_posts',
      badge: 'icon_watch',
    },
    {
      id: 'guide',
      who: 'shaman',
      ...overFigure(speakerSpots.shaman, 130, 170, 0.104),
      lift: atFeet,
      label: translate('GUIDE'),
      sub: translate('how it all works'),
      leadsTo: 'Guide',
      board: 'sign_arch',
      badge: 'icon_guide',
    },
    {
      ...keptBy('wardrobe', { x: 1085, y: 295, w: 150, h: 140 }),
      label: translate('INVENTORY'),
      sub: translate('everything the village owns'),
      leadsTo: 'Wardrobe',
      margin: 240,
      board: 'panel_wide',
      badge: 'icon_inventory',
    },
    {
      ...keptBy('shop', { x: 1285, y: 190, w: 200, h: 280 }),
      label: translate('SHOP'),
      sub: translate('dust, and things to spend it on'),
      leadsTo: 'Shop',
      board: 'panel_wide',
      badge: 'icon_shop',
    },
    {
      id: 'road',
      label: translate('ROAD NORTH'),
      sub: storySeen()
        ? translate('{held} of {total} stops held', held)
        : translate('why any of this is happening'),
      leadsTo: storySeen() ? 'Map' : 'Intro',
      board: 'sign_small',
      badge: 'icon_road',
      x: 1200,
      y: 690,
      w: 120,
      h: 145,
      lift: 162,
      margin: 200,
      art: { key: 'sign_road', h: 140 },
    },
  ];
}

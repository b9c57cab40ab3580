// When the player has done what a line of the lesson asks for.
import { upgradeCost } from '../../../td/content/creature.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { crystalUpgradeCost } from '../../../td/rules/village/crystal.ts';
import type { Board, SimState } from '../../../td/state/records.ts';
import type { LessonAnchor } from '../../../ui/lessons/lesson-lines.ts';

export const lessonOptions = {
  layout: 'lesson',
  crystalHp: 3000,
  shards: 5000,
  gearGift: { wave: 0, gear: 'rune-neutral-rare' },
} as const;

export const lessonLastWave = 2;

const stroll = 40;

/** What the board does not tell by itself. */
export interface Seen {
  /** Where the hero stood when it was asked to walk. */
  heroFrom: { x: number; y: number } | undefined;
  /** It has bitten somebody, not only the air. */
  heroBit: boolean;
  heroCast: boolean;
  /** A stone in the tray that has kin on a stump and is rested. */
  readyStone: Pick<TotemDef, 'cost'> | undefined;
  /** There is none, but somebody can still be stood who is kin. */
  lacksKin: boolean;
}

export const isRoadEmpty = ({ monsters, pending }: Board): boolean =>
  monsters.length === 0 && pending.length === 0;

export function isErrandDone(
  anchor: LessonAnchor,
  sim: SimState,
  { heroFrom, heroBit, heroCast, readyStone, lacksKin }: Seen,
): boolean {
  const board = sim.boards[0]!;
  const { towers, hero } = board;
  // On an empty road nothing more is earned: whoever has spent it all would wait for ever.
  const neverAffords = (cost: number): boolean =>
    board.moonshards < cost && board.wave > 0 && isRoadEmpty(board);
  switch (anchor) {
    case 'stump':
      return towers.length > 0;
    case 'hero':
      return !hero || (!!heroFrom && Math.hypot(hero.x - heroFrom.x, hero.y - heroFrom.y) > stroll);
    case 'attack':
      return heroBit || !hero;
    case 'horn':
      return heroCast;
    case 'totem':
      return board.totems.length > 0 || (readyStone ? neverAffords(readyStone.cost) : !lacksKin);
    case 'ombrel':
      return (
        towers.some(({ level, surgeTicks, surgeCd }) => level > 1 || surgeTicks > 0 || surgeCd > 0) ||
        neverAffords(upgradeCost(1))
      );
    case 'rune':
      return (
        [hero, ...towers].some((one) => one?.worn?.rune) || (sim.gearGift?.given === true && !hasRune(board))
      );
    case 'crystal':
      return board.crystalLevel > 1 || neverAffords(crystalUpgradeCost(1));
    case 'last-wave':
      return board.wave >= lessonLastWave && isRoadEmpty(board);
    default:
      return true;
  }
}

const hasRune = ({ gear }: Board): boolean =>
  Object.entries(gear).some(([id, count]) => count > 0 && id.startsWith('rune-'));

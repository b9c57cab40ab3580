// The road of the lesson waits for its pupil: what is talked about is there to be tried, and nobody loses a first fight.
import { hornSkillCost } from '../../../td/content/horn-skills.ts';
import type { Board, SimState } from '../../../td/state/records.ts';
import type { LessonLine } from '../../../ui/lessons/lesson-lines.ts';
import { isRoadEmpty, lessonOptions } from './errands.ts';

/** What the captain is teaching. */
export type Chapter = 'standing' | 'hero' | 'village' | 'help' | 'last-wave';

/** Of the line that is shown; nothing is shown after the last. */
export function chapterOf(lines: readonly LessonLine[], shown: LessonLine | undefined): Chapter {
  const at = shown ? lines.indexOf(shown) : lines.length;
  if (at < lines.findIndex((line) => line.at === 'hero')) return 'standing';
  if (at <= lines.findLastIndex((line) => line.at === 'horn')) return 'hero';
  if (at <= lines.findLastIndex((line) => line.at === 'crystal')) return 'village';
  return at < lines.findIndex((line) => line.at === 'last-wave') ? 'help' : 'last-wave';
}

/** A wave that waits is so many ticks away. */
const heldWaveTicks = 90;
/** So soon the first wave comes once the hero is talked about, and again when nobody is left to practise on. */
const soonTicks = 20;
/** The crystal, and until he has announced the last wave the hero, never fall below this share of what they began with. */
const spared = 1 / 3;

/** Until the pupil has got further, no other wave comes. */
export const holdsWave = ({ wave }: Pick<Board, 'wave'>, chapter: Chapter): boolean =>
  chapter === 'standing' || chapter === 'village' || (chapter === 'hero' && wave > 0);

/** Call it before each tick. */
export function waitForPupil({ boards }: SimState, chapter: Chapter): void {
  const board = boards[0]!;
  const { hero } = board;
  const leastCrystal = Math.floor(spared * lessonOptions.crystalHp);
  if (board.crystalHp <= leastCrystal) {
    board.crystalHp = leastCrystal;
    // Whoever has come so far would stand there for ever: the crystal's next shots are enough for them.
    for (const monster of board.monsters) monster.hp = Math.min(monster.hp, 1);
  }
  if (hero && chapter !== 'last-wave') hero.hp = Math.max(hero.hp, Math.floor(spared * hero.maxHp));

  // Whoever was learned on has been met, whether or not more of them were on their way.
  if (chapter === 'village') board.wave = Math.max(board.wave, 1);
  const practises = chapter === 'hero' && board.wave > 0;
  if (practises && isRoadEmpty(board)) Object.assign(board, { wave: 0, waveTimer: soonTicks });
  else if (holdsWave(board, chapter)) board.waveTimer = chapter === 'standing' ? soonTicks : heldWaveTicks;
  if (hero && practises) hero.energy = Math.max(hero.energy, hornSkillCost(hero.ability));
}

// What `npm run sim -- --stop` prints: how the scripted player's days went.
import { openMissions } from '../../../src/scenes/story/rules/missions.ts';
import { STORY_STOPS } from '../../../src/tables/story/stops.ts';
import type { StoryStop } from '../../../src/tables/story/types.ts';
import { crystalMaxHp } from '../../../src/td/rules/village/crystal.ts';
import { listener } from './listener.ts';
import { playStop, type DayPlayer } from './play-stop.ts';
import { spoken } from './spoken.ts';

/** `id` names a stop, or is "all". False when there is no such stop. */
export const tellStops = (id: string, seed: string, tries: number): boolean =>
  tellDays(id, seed, tries, STORY_STOPS);

/** The same for somebody who does only what the lines say. */
export const tellListener = (id: string, seed: string, tries: number): boolean =>
  tellDays(
    id,
    seed,
    tries,
    STORY_STOPS.filter((stop) => Object.hasOwn(spoken, stop.id)),
    listener,
  );

function tellDays(
  id: string,
  seed: string,
  tries: number,
  known: readonly StoryStop[],
  playerFor?: (seed: string) => DayPlayer,
): boolean {
  const stops = known.filter((stop) => id === 'all' || stop.id === id);
  for (const stop of stops) {
    const days = Array.from({ length: tries }, (_, n) => {
      let lowest = 100;
      const played = playStop(stop, `${seed}-${n}`, playerFor?.(`${seed}-${n}`), (_events, { board }) => {
        lowest = Math.min(lowest, Math.floor((100 * board.crystalHp) / crystalMaxHp(board)));
      });
      return { ...played, lowest };
    });
    console.log(
      `Day ${stop.n}, ${stop.name}: held ${days.filter(({ end }) => end === 'held').length} of ${tries}`,
    );
    if (id === 'all') continue;
    for (const { day, end, lowest } of days) {
      const open = openMissions(day)
        .map(({ kind }) => kind)
        .join(', ');
      const how = end === 'held' ? `the crystal never below ${lowest} %` : `open: ${open || 'nothing'}`;
      console.log(`  ${end} in wave ${day.board.wave} after ${day.state.tick} ticks, ${how}`);
    }
  }
  return stops.length > 0;
}

// What the results advise after a lost day: it names what most likely lost it.
import { translate } from '../../../i18n/translate.ts';
import type { StoryStop } from '../../../tables/story/types.ts';
import { recipeById } from '../../../td/content/village.ts';
import { darkAtCrystal, type Darkness } from '../../../td/rules/ground/light.ts';
import { towerAt } from '../../../td/state/records.ts';
import { groundConfig, roadHouseStand } from '../floors.ts';
import type { Day } from './day.ts';
import { goodSenderLevel } from './walkthrough.ts';
import { farmsForWalkers } from './works.ts';

export interface Loss {
  /** The wave that the fight had come to. */
  readonly reached: number;
  /** A boss was still standing. */
  readonly toBoss: boolean;
  /** Why nobody could see to hit whoever had come nearest to the crystal; nothing if they stood in the light. */
  readonly inDark?: Darkness;
  /** Moonshards that were not spent. */
  readonly purse: number;
  /** Thunder Eggs that were thrown. */
  readonly eggs: number;
  /** The level of whoever sends the walkers; 0 when nobody does. */
  readonly sender: number;
  /** How many houses were making what the walkers eat. */
  readonly farms: number;
}

/** Two of them break most bosses. */
const eggsForBoss = 2;
/** More than is left to somebody who spends as they earn. */
const fatPurse = 800;

export function lossOf(day: Day): Loss {
  const { board, config } = day;
  const { col, row } = roadHouseStand(config);
  return {
    reached: board.wave,
    toBoss: board.monsters.some(({ boss, hp }) => boss && hp > 0),
    inDark: darkAtCrystal(board),
    purse: board.moonshards,
    eggs: board.itemsUsed['thunder-egg'] ?? 0,
    sender: towerAt(board, col, row)?.level ?? 0,
    farms: farmsForWalkers(day),
  };
}

/** The sentences, the most useful one last. */
export function lossAdvice(stop: StoryStop, loss: Loss): string[] {
  const { purse, toBoss } = loss;
  const leftOver = translate('There were {n} moonshards left over, and they bite nobody in the purse.', {
    n: purse,
  });
  return [...(toBoss && purse >= fatPurse ? [leftOver] : []), mainAdvice(stop, loss)];
}

function mainAdvice(stop: StoryStop, loss: Loss): string {
  const { reached, toBoss, inDark } = loss;
  const { rockfall, rubble } = groundConfig(stop.floor).floor;
  if (rockfall && toBoss && reached >= stop.waves) {
    return translate(
      'Until the rocks land on it, the last boss keeps half its health. They want {n} stone, and somebody on the stump beside them.',
      { n: rockfall.stone },
    );
  }
  if (inDark === 'tooFar') {
    return translate(
      'Nobody hits what stands in the dark, and the crystal was in it. Squelch at a torch near it, with Trickle on the next stump, lights that far.',
    );
  }
  if (inDark === 'keeperFell') {
    return translate(
      'Nobody hits what stands in the dark. A torch shrinks when its keeper falls: get them up again, or send somebody else.',
    );
  }
  if (rubble?.surge && reached > rubble.surge.from) {
    return translate(
      'Every open road brings a crowd of its own. Shut what can be shut, and pile it up again after a boss.',
    );
  }
  return (
    (toBoss && bossAdvice(stop, loss)) ||
    translate(
      'Moonshards bite nobody while they are in the purse. First another Ombrel by the crossing, then levels.',
    )
  );
}

/** What matters most against the day's boss, or else the other thing; nothing to whoever has done both. */
function bossAdvice(
  { walkersDecide, tutorial }: StoryStop,
  { eggs, sender, farms }: Loss,
): string | undefined {
  // Before the others have joined there is nobody for a second farm.
  const isFed = farms >= (tutorial ? 1 : 2);
  const walkers =
    (sender < goodSenderLevel || !isFed) &&
    translate(
      'Only walkers make a boss stand still. Keep the farms on food until it falls, and give levels to whoever sends them.',
    );
  const throwing =
    eggs < eggsForBoss &&
    translate('Keep two Thunder Eggs for a boss. They want {n} stone, so put the houses to it early.', {
      n: eggsForBoss * recipeById('thunder-egg')!.cost.stone,
    });
  return (walkersDecide ? walkers || throwing : throwing || walkers) || undefined;
}

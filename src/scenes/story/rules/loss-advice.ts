// What the results advise after a lost day: it names what most likely lost it.
import { translate } from '../../../i18n/translate.ts';
import type { StoryStop } from '../../../tables/story/types.ts';
import type { RunSummary } from '../../battle/run-end.ts';
import { groundConfig } from '../floors.ts';

export type Loss = Pick<RunSummary, 'reached' | 'toBoss' | 'inDark'>;

export function lossAdvice(stop: StoryStop, { reached, toBoss, inDark }: Loss): string {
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
  if (!toBoss) {
    return translate(
      'Moonshards bite nobody while they are in the purse. First another Ombrel by the crossing, then levels.',
    );
  }
  return stop.tutorial
    ? translate('Only walkers make a boss stand still. Keep them fed, and give levels to whoever sends them.')
    : translate('Keep two Thunder Eggs for a boss. Walkers hold it while you throw.');
}

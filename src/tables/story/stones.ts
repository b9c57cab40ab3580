// The totem stones that a stop lends: the same ones on every device, and each of use to somebody who has joined by then.
import { describeTotem } from '../../td/content/totem-texts.ts';
import { rollTotem, totemClasses, type TotemDef } from '../../td/content/totems.ts';
import { hashSeed, SeededRandom } from '../../td/rng.ts';
import { rosterAfter } from './progress.ts';
import { stopIds } from './stops.ts';
import type { StoryStop } from './types.ts';

const mostTries = 200;

export function storyStones({ id, n, stones: wanted = 0 }: StoryStop): TotemDef[] {
  const watch = rosterAfter(stopIds.slice(0, n)).map((member) => member.ombrelClass.toLowerCase());
  const rng = new SeededRandom(hashSeed(id));
  const stones: TotemDef[] = [];
  for (let tries = 0; tries < mostTries && stones.length < wanted; tries++) {
    const roll = rollTotem(rng, `${id}-stone-${stones.length}`);
    if (totemClasses(roll).some((cls) => watch.includes(cls))) stones.push(describeTotem(roll));
  }
  return stones;
}

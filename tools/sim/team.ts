// Creatures and stones for matches that nobody plays.
import {
  classes,
  hiddenClasses,
  partValues,
  shapeNames,
  slots,
  type BodyShape,
  type Creature,
} from '../../src/td/content/creature.ts';
import { describeTotem } from '../../src/td/content/totem-texts.ts';
import { rollTotem, type TotemDef } from '../../src/td/content/totems.ts';
import { SeededRandom } from '../../src/td/rng.ts';

/** Creatures of all classes in turn. `strong` ones have the best parts of their own class and are fully grown. */
export function makeTeam(seed: number, count: number, strong = false): Creature[] {
  const rng = new SeededRandom(seed);
  const bodies = [...classes, ...hiddenClasses];
  return Array.from({ length: count }, (_, i) => {
    const bodyClass = bodies[i % bodies.length]!;
    const own = classes.find((cls) => cls === bodyClass) ?? rng.pick(classes)!;
    return {
      id: `team-${i}`,
      bodyClass,
      bodyShape: rng.pick(Object.keys(shapeNames) as BodyShape[])!,
      parts: slots.map((slot) => ({
        slot,
        cls: strong || rng.int(2) === 0 ? own : rng.pick(classes)!,
        value: strong ? partValues[slot].at(-1)! : rng.pick<number>(partValues[slot])!,
      })),
      level: strong ? 7 : 1,
    };
  });
}

export function makeStones(seed: number, count: number): TotemDef[] {
  const rng = new SeededRandom(seed);
  return Array.from({ length: count }, (_, i) => describeTotem(rollTotem(rng, `stone-${seed}-${i}`)));
}

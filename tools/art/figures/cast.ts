// The Watch and its neighbours as the game mixes them, for looking at them together.
import { rng } from '../kit/chance.ts';
import { COLOURS } from './mixer/colours.ts';
import { CLASSES, PART_VALUES, type PartType } from './mixer/genes.ts';

export interface Look {
  body: string;
  colour: string;
  eyes: string;
  ears: string;
  horn: string;
  mouth: string;
  back: string;
  tail: string;
}
const look = (body: string, colour: string, parts: string): Look => {
  const [eyes, ears, horn, mouth, back, tail] = parts.split(' ');
  return { body: `body-${body}`, colour, eyes, ears, horn, mouth, back, tail };
};

export const CAST: Record<string, Look> = {
  brisket: look('sumo', 'beast-02', 'bird-02 beast-04 bird-06 beast-08 aquatic-06 beast-12'),
  fernanda: look('curly', 'plant-01', 'plant-04 plant-06 beast-06 plant-10 beast-12 bug-08'),
  squelch: look('wetdog', 'aquatic-03', 'bird-02 aquatic-08 aquatic-10 beast-08 bug-02 aquatic-04'),
  crumb: look('normal', 'bug-01', 'bug-08 beast-04 bug-06 plant-02 beast-04 bug-06'),
  gale: look('spiky', 'bird-02', 'bug-08 bird-12 reptile-10 bird-04 bug-02 bird-08'),
  sizzle: look('fuzzy', 'reptile-01', 'aquatic-10 reptile-02 reptile-04 aquatic-10 reptile-08 aquatic-06'),
  rumble: look('bigyak', 'beast-04', 'bird-02 bug-02 beast-12 beast-04 plant-02 beast-08'),
  bramble: look('spiky', 'plant-03', 'plant-08 bug-10 plant-12 plant-02 reptile-12 aquatic-04'),
  trickle: look('fuzzy', 'aquatic-00', 'bug-10 aquatic-04 reptile-06 bird-02 aquatic-10 aquatic-08'),
  nibble: look('curly', 'bug-04', 'bug-04 plant-12 beast-10 bug-10 bird-06 bug-04'),
  whistle: look('wetdog', 'bird-00', 'bird-02 reptile-06 bug-10 bird-08 bird-02 reptile-02'),
  basker: look('sumo', 'reptile-04', 'reptile-02 reptile-12 reptile-08 aquatic-10 bug-12 plant-06'),
  shaman: look(
    'nightmare',
    'plant-nightmare',
    'plant-mystic-02 plant-mystic-02 plant-mystic-02 plant-mystic-02 plant-mystic-02 plant-mystic-02',
  ),
};

export const grownLook = (l: Look): Look => {
  const up = (name: string) => `${name}-lv2`;
  return {
    ...l,
    eyes: up(l.eyes),
    ears: up(l.ears),
    horn: up(l.horn),
    mouth: up(l.mouth),
    back: up(l.back),
    tail: up(l.tail),
  };
};

const SHAPES = ['normal', 'sumo', 'curly', 'fuzzy', 'spiky', 'wetdog', 'bigyak'];

/** Creatures as chance would breed them, on the seven bodies in turn; one part in five has grown. */
export function randomLooks(count: number, seed: number): Look[] {
  const random = rng(seed);
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)];
  const coats = COLOURS.filter((row) => row.skin === 0 && CLASSES.some((cls) => cls === row.class));
  const part = (slot: PartType) =>
    `${pick(CLASSES)}-${String(pick(PART_VALUES[slot])).padStart(2, '0')}${random() < 0.2 ? '-lv2' : ''}`;
  return Array.from({ length: count }, (_, i) =>
    look(
      SHAPES[i % SHAPES.length],
      pick(coats).key,
      (Object.keys(PART_VALUES) as PartType[]).map(part).join(' '),
    ),
  );
}

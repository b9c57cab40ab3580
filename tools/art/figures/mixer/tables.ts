// The four tables that the creature mixer reads, made from the drawings and clips.
import { CLIPS } from './clips.ts';
import { GENES } from './genes.ts';
import { timelines } from './motion.ts';
import { samples, SORTING_RULES } from './samples.ts';
import { VARIANTS } from './variants.ts';

export function tables(): Record<'genes' | 'samples' | 'variants' | 'animations', object> {
  const names = Object.keys(CLIPS);
  return {
    genes: { version: 3, items: GENES },
    samples: {
      version: 1,
      items: {
        buildTime: '2025.12.22.13.15.01',
        accessoryAnims: {},
        sortingRules: SORTING_RULES,
        items: samples(),
      },
    },
    variants: { version: 1, items: VARIANTS.join(',') },
    animations: {
      version: 1,
      items: {
        header: names.map((name, index) => ({
          name,
          crcKeys: [String(index + 1)],
          defaultKey: String(index + 1),
        })),
        animations: Object.fromEntries(
          names.map((name, index) => [String(index + 1), timelines(CLIPS[name])]),
        ),
      },
    },
  };
}

// Nine horn skills have other numbers.
import type * as Newer from '../../../../td/rules/hero/horn-skills.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  // The spread comes first, so the entries below replace the newer ones and the other skills pass
  // through.
  hornEffects: (newer) => ({
    ...newer,
    'bird-4': ({ inReach, nearest, hit, push }) => {
      // The two to push are picked before any hit lands, so the damage has no say in who they are.
      const thrown = nearest(2);
      for (const m of inReach) hit(m, 1.5);
      for (const m of thrown) push(m, 160);
    },
    'bird-6': ({ inReach, push, slow }) => {
      for (const m of inReach) {
        push(m, 200);
        slow(m, 30);
      }
    },
    'aquatic-4': ({ inReach, slow, shield }) => {
      shield(4);
      for (const m of inReach) slow(m, 40, 40);
    },
    'aquatic-8': ({ ward }) => ward('anemone', 120),
    'bug-4': ({ inReach, hit, poison, mark }) => {
      for (const m of inReach) {
        poison(m, 5);
        mark(m, 55, 70);
        hit(m, 1.5);
      }
    },
    'bug-6': ({ nearest, fear }) => nearest(4).forEach((m) => fear(m, 60)),
    'bug-12': (cast) => {
      // The newer cast runs first, so the slice sees the wards as it leaves them: the last three,
      // or all when there are fewer.
      newer['bug-12'](cast);
      for (const leafbug of cast.board.wards.slice(-3)) leafbug.walk = 12;
    },
    'plant-6': ({ inReach, hit, root, mend }) => {
      for (const m of inReach) {
        root(m, 50);
        hit(m, 2);
      }
      mend(6);
    },
    'plant-8': ({ board, inReach, hit, root, mend }) => {
      mend(3);
      // Every tower on the board wakes, not only those near the hero.
      for (const tower of board.towers) tower.sleepTicks = 0;
      for (const m of inReach) {
        root(m, 30);
        hit(m, 1.5);
      }
    },
  }),
} satisfies Earlier<typeof Newer>;

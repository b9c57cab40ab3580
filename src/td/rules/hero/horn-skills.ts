// The 36 horn skills, written in the words of `horn-cast.ts`. Names and costs stand in `content/horn-skills.ts`.
import type { HornSkillId } from '../../content/horn-skills.ts';
import type { Board, Hero, Monster, SimState } from '../../state/records.ts';
import { clampWalkX, clampWalkY, laneY } from '../ground/field.ts';
import { beginHornCast, type HornCast } from './horn-cast.ts';

/** What each horn does. The orders of a skill's steps count: the first may wake, stun or kill for the next. */
export const hornEffects: Readonly<Record<HornSkillId, (cast: HornCast) => void>> = {
  'beast-2': ({ nearest, hit }) => nearest(1).forEach((m) => hit(m, 4)),
  'beast-4': ({ nearest, front, hit }) => nearest(1).forEach((m) => hit(m, m === front(1)[0] ? 7.5 : 5)),
  'beast-6': ({ hero, inReach, hit }) => {
    for (const m of inReach) hit(m, 3);
    // Set, not added: a second use brings it back to 3 and does not pile up.
    hero.freeSwings = 3;
  },
  'beast-8': skewer,
  'beast-10': ({ nearest, hit, mark }) => {
    // The mark comes after the blow, so it raises later hits but not this one, which stays at 5.
    for (const m of nearest(2)) {
      hit(m, 5);
      mark(m, 20, 40);
    }
  },
  'beast-12': ({ hero, nearest, hit }) => {
    // With nobody in reach the loop does not run, and the hero keeps its health. Otherwise it pays
    // a twelfth of its maximum, 666 of 8000, and is left with at least 1.
    for (const m of nearest(1)) {
      hit(m, 26);
      hero.hp = Math.max(1, hero.hp - Math.floor(hero.maxHp / 12));
    }
  },

  'bird-2': ({ inReach, hit, push }) => {
    for (const m of inReach) {
      hit(m, 1);
      push(m, 60);
    }
  },
  'bird-4': ({ inReach, nearest, hit, push }) => {
    // The three are chosen before any blow falls; all in reach are hit, but only these are thrown.
    const thrown = nearest(3);
    for (const m of inReach) hit(m, 2.5);
    for (const m of thrown) push(m, 160);
  },
  'bird-6': ({ inReach, hit, push, slow }) => {
    // The slow comes last, so it does not raise this blow. No ticks are given, which leaves the
    // length to `addSlow`.
    for (const m of inReach) {
      hit(m, 2.5);
      push(m, 200);
      slow(m, 50);
    }
  },
  'bird-8': stoop,
  'bird-10': ({ all, inReach, hit, push }) => {
    // Everyone on the board is pushed, but `inReach` was fixed when the cast began, so a monster
    // pushed out of reach is still hit.
    for (const m of all) push(m, 90);
    for (const m of inReach) hit(m, 3);
  },
  'bird-12': ({ front, pierce }) => front(3).forEach((m) => pierce(m, 6)),

  'aquatic-2': ({ inReach, hit, slow }) => {
    // Slowed first, because a slowed monster takes more: this blow of 1 lands as 1.18.
    for (const m of inReach) {
      slow(m, 75, 60);
      hit(m, 1);
    }
  },
  'aquatic-4': ({ inReach, hit, slow, stun, shield }) => {
    // A sixth of the crystal's maximum, 5000 of 30000. It replaces a smaller shield and does not
    // add to a larger one.
    shield(6);
    for (const m of inReach) {
      slow(m, 40, 40);
      stun(m, 12);
      hit(m, 1.5);
    }
  },
  'aquatic-6': ({ inReach, hit, stun }) => {
    // A stunned monster takes more, so the blow of 1.5 lands as 1.95. Hitting first would lose
    // that.
    for (const m of inReach) {
      stun(m, 45);
      hit(m, 1.5);
    }
  },
  'aquatic-8': ({ ward }) => ward('anemone', 180),
  'aquatic-10': ({ inReach, hit, stun, shield }) => {
    for (const m of inReach) {
      stun(m, 40);
      hit(m, 2);
    }
    shield(5);
  },
  'aquatic-12': ({ all, inReach, hit, stun }) => {
    // The stun takes in the whole board, the blow only those in reach.
    for (const m of all) stun(m, 40);
    for (const m of inReach) hit(m, 2);
  },

  'bug-2': ({ inReach, hit, poison }) => {
    for (const m of inReach) {
      poison(m, 6);
      hit(m, 1);
    }
  },
  'bug-4': ({ inReach, hit, poison, mark }) => {
    // The mark goes before the blow and raises it by 35 percent, from 1.5 to 2.025.
    for (const m of inReach) {
      poison(m, 5);
      mark(m, 35, 70);
      hit(m, 1.5);
    }
  },
  'bug-6': ({ inReach, fear }) => inReach.forEach((m) => fear(m, 60)),
  'bug-8': ({ inReach, hit, strip }) => {
    for (const m of inReach) {
      strip(m, 100, 60);
      hit(m, 2);
    }
  },
  'bug-10': ({ inReach, hit, poison, mend }) => {
    for (const m of inReach) {
      poison(m, 4);
      hit(m, 1.5);
    }
    // Outside the loop: the crystal gains its tenth even when no monster is in reach.
    mend(10);
  },
  'bug-12': ({ ward }) => [0, 1, 2].forEach((lane) => ward('leafbug', 180, lane)),

  'plant-2': ({ nearest, hit, root }) => {
    for (const m of nearest(2)) {
      root(m, 45);
      hit(m, 1.5);
    }
  },
  'plant-4': ({ inReach, hit, root }) => {
    for (const m of inReach) {
      root(m, 50);
      hit(m, 1.5);
    }
  },
  'plant-6': ({ inReach, hit, root, mend }) => {
    for (const m of inReach) {
      root(m, 50);
      hit(m, 1.5);
    }
    mend(6);
  },
  'plant-8': ({ board, inReach, hit, root, mend }) => {
    mend(3);
    // Every tower on the board, however far from the hero.
    for (const tower of board.towers) tower.sleepTicks = 0;
    for (const m of inReach) {
      root(m, 50);
      hit(m, 2);
    }
  },
  'plant-10': ({ ward }) => ward('cactus', 160),
  'plant-12': ({ inReach, nearest, hit, sleep, mark, mend }) => {
    // The up to four that fall asleep are left out of the blows below, which could wake them.
    const lulled = nearest(4);
    for (const m of lulled) {
      sleep(m, 100);
      mark(m, 70, 100);
    }
    for (const m of inReach) if (!lulled.includes(m)) hit(m, 2);
    mend(2);
  },

  'reptile-2': ({ inReach, hit, slow }) => {
    for (const m of inReach) {
      slow(m, 70, 60);
      hit(m, 1);
    }
  },
  'reptile-4': ({ nearest, pierce }) => nearest(1).forEach((m) => pierce(m, 6)),
  'reptile-6': ({ inReach, hit, slow, mark }) => {
    for (const m of inReach) {
      // Both slows are kept side by side, and both are on the monster before the blow.
      slow(m, 50, 60);
      slow(m, 50, 60);
      mark(m, 45, 70);
      hit(m, 1.5);
    }
  },
  'reptile-8': ({ hero, all, nearest, hit }) => {
    // A longer guard that is already running is not cut short, and the two are not added up.
    hero.guardTicks = Math.max(hero.guardTicks, 140);
    // Picked from the whole board, not just from reach. One that stands at or beyond the hero's x
    // is skipped but still takes up one of the three places.
    for (const m of nearest(3, all)) {
      if (m.x >= hero.x) continue;
      // Pulled back from the crystal, but not past the hero: from 180 it would come to 300, and
      // stops at 250.
      m.x = Math.min(hero.x, m.x + 120);
      hit(m, 3);
    }
  },
  'reptile-10': ({ inReach, hit, strip }) => {
    for (const m of inReach) {
      strip(m, 100, 60);
      hit(m, 3);
    }
  },
  'reptile-12': ({ hero, inReach, hit, slow }) => {
    hero.guardTicks = Math.max(hero.guardTicks, 200);
    hero.thornTicks = Math.max(hero.thornTicks, 200);
    for (const m of inReach) {
      slow(m, 60, 100);
      hit(m, 2);
    }
  },
};

/** While it kills, the horn goes on into the next monster of the lane: three at most. */
function skewer({ all, nearest, front, hit }: HornCast): void {
  // Only the first has to be in reach. The later ones are looked for in the whole lane, at any
  // distance.
  let [target] = nearest(1);
  for (let hits = 0; target && hits < 3; hits++) {
    hit(target, 9);
    if (target.hp > 0) return;
    const { lane, x }: Monster = target;
    // The next one behind, away from the crystal. `all` was gathered when the cast began and still
    // holds those killed since, hence the check of their health.
    [target] = front(
      1,
      all.filter((m) => m.hp > 0 && m.lane === lane && m.x > x),
    );
  }
}

/** The hero comes down on the foremost monster, or as near to it as a dive takes it. */
function stoop({ hero, all, front, hit }: HornCast): void {
  const [target] = front(1);
  if (!target) return;
  // At most 260 along the road: from 500 toward a monster at 180 it lands at 240. The target is
  // hit all the same.
  const x = Math.min(hero.x + 260, Math.max(hero.x - 260, target.x));
  hero.x = clampWalkX(x);
  hero.y = clampWalkY(laneY(target.lane));
  // Its target moves along, or it would walk back to where it was sent before.
  hero.tx = hero.x;
  hero.ty = hero.y;
  // Measured from the landing point along x alone, so the lane does not matter. The target is left
  // out here and takes its own blow of 4 below.
  for (const m of all) if (m !== target && Math.abs(m.x - x) <= 70) hit(m, 2);
  hit(target, 4);
}

const effectById = new Map<string, (cast: HornCast) => void>(Object.entries(hornEffects));

/** The skill of the hero's horn, once its energy is paid. */
export function useHornAbility(state: SimState, board: Board, hero: Hero): void {
  // For an ability without an entry no cast is begun and nothing happens to the field, but the use
  // is still counted and reported.
  effectById.get(hero.ability)?.(beginHornCast(state, board, hero));
  board.feats.abilitiesCast += 1;
  // Read after the effect, so for `bird-8` the event carries the place where the hero landed.
  const { ability, x, y } = hero;
  state.events.push({ kind: 'heroAbility', board: board.id, ability, x, y });
}

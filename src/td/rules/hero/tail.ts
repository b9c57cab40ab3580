// What the hero's tail does when it is used.
import { activePerkBase, type ActivePerkKind, type PartPerk } from '../../content/hero-perks.ts';
import type { Board, Hero, SimState } from '../../state/records.ts';
import { stun } from '../hits/holds.ts';
import { addPoison, poisonTicks } from '../hits/poison.ts';
import { strike } from '../hits/strike.ts';
import { addSlow, resisted } from '../horde/monsters.ts';
import { crystalMaxHp, mendCrystal } from '../village/crystal.ts';
import { heroSource, heroStats } from './hero-stats.ts';
import { heroTarget } from './hero-swing.ts';
import { monstersInCastReach } from './horn-cast.ts';

/** The cast of the hero's tail; `perk` is its active one. */
export function heroTail(state: SimState, board: Board, hero: Hero, perk: PartPerk): void {
  // Nothing is checked here: the caller must hand over an active perk.
  const kind = perk.kind as ActivePerkKind;
  // The unit depends on the kind: a percent of the hero's damage, ticks of stun, a dose, a percent
  // of the crystal's health, absorption or a slow.
  const amount = activePerkBase[kind] + perk.amount;
  const inReach = monstersInCastReach(board, hero);
  const source = heroSource(board, hero);
  const [cls] = source.classes;
  // At 5000 damage an amount of 150 gives 7500. Only strike and volley use it.
  const damage = Math.floor((heroStats(hero, board).damage * amount) / 100);

  switch (kind) {
    case 'strike': {
      // Whoever the hero is fighting comes first, then the first monster in cast reach; with
      // neither, nothing is struck.
      const target = heroTarget(board, hero) ?? inReach[0];
      if (target) strike(target, damage, source);
      break;
    }
    case 'volley':
      for (const monster of inReach) strike(monster, damage, source);
      break;
    case 'hold':
      for (const monster of inReach) stun(monster, amount);
      break;
    case 'rot':
      for (const monster of inReach) {
        const dose = resisted(monster, amount, 'poison');
        // Three separate stacks of the same dose, each counted against the limit in addPoison.
        for (let n = 0; n < 3; n++) addPoison(monster, dose, poisonTicks(board, source.classes), cls);
      }
      break;
    case 'mendburst':
      // Health points where a percent is asked for: the crystal is filled. Recorded fights count on it.
      mendCrystal(board, Math.floor((crystalMaxHp(board) * amount) / 100));
      break;
    case 'bulwark':
      // The larger one stands and they never add up: 500 cast onto 800 leaves 800.
      board.absorb = Math.max(board.absorb, amount);
      break;
    case 'chillburst':
      for (const monster of inReach) addSlow(monster, amount, cls, 40);
      break;
  }
  // Sent even when the cast reached nobody.
  state.events.push({ kind: 'tailCast', board: board.id, tail: kind, x: hero.x, y: hero.y });
}

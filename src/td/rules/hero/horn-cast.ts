// The words that horn skills are written in.
import type { CreatureClass } from '../../content/creature.ts';
import { hornSkillById } from '../../content/horn-skills.ts';
import type { Board, Hero, Monster, SimState } from '../../state/records.ts';
import { fieldEnd } from '../ground/field.ts';
import { canRoot, frightenMonster, lullMonster, root, stun } from '../hits/holds.ts';
import { addPoison } from '../hits/poison.ts';
import { fieldDistance } from '../hits/reach.ts';
import { markMonster, strike, stripMonster } from '../hits/strike.ts';
import { addSlow, creditDamage, damageMonster, resisted, vulnerabilityPct } from '../horde/monsters.ts';
import { crystalMaxHp } from '../village/crystal.ts';
import { heroSource, heroStats } from './hero-stats.ts';
import { plantWard, type PlantKind } from './wards.ts';

/** Squared: how far the hero's horn and tail reach. */
const castReach = 28900;

export function monstersInCastReach(board: Board, hero: Hero): Monster[] {
  return board.monsters.filter((monster) => monster.hp > 0 && fieldDistance(monster, hero) <= castReach);
}

/** The first `count` of them as `rank` orders them, of equals the oldest. */
function lowest(monsters: readonly Monster[], count: number, rank: (monster: Monster) => number): Monster[] {
  return [...monsters].sort((a, b) => rank(a) - rank(b) || a.id - b.id).slice(0, count);
}

export type HornCast = ReturnType<typeof beginHornCast>;

/** One use of a horn: whom it can reach when it begins, and the words its skills are written in. */
export function beginHornCast(state: SimState, board: Board, hero: Hero) {
  const source = heroSource(board, hero);
  const { damage, poison: ownPoison } = heroStats(hero, board);
  const cls: CreatureClass = hornSkillById(hero.ability)?.cls ?? source.classes[0]!;
  const inReach = monstersInCastReach(board, hero);
  const all = board.monsters.filter((monster) => monster.hp > 0);

  return {
    state,
    board,
    hero,
    /** Living monsters within reach, and on the whole board, when the skill was used. */
    inReach,
    all,
    nearest: (count: number, among = inReach): Monster[] =>
      lowest(among, count, (monster) => fieldDistance(monster, hero)),
    /** Those nearest the crystal. */
    front: (count: number, among = all): Monster[] => lowest(among, count, (monster) => monster.x),

    hit: (monster: Monster, times: number): void => void strike(monster, damage * times, source),
    /** Past its armour. */
    pierce: (monster: Monster, times: number): void => {
      const dealt = Math.floor((damage * times * (100 + vulnerabilityPct(monster, board))) / 100);
      damageMonster(monster, dealt);
      creditDamage(monster, source.classes, dealt);
    },
    push: (monster: Monster, distance: number): void => {
      monster.x = Math.min(fieldEnd(), monster.x + distance);
    },

    stun,
    sleep: lullMonster,
    mark: markMonster,
    strip: stripMonster,
    fear: (monster: Monster, ticks: number): void => frightenMonster(board.rng, monster, ticks),
    root: (monster: Monster, ticks: number): void => {
      if (canRoot(monster)) root(monster, ticks);
    },
    slow: (monster: Monster, pct: number, ticks?: number): void => addSlow(monster, pct, cls, ticks),
    poison: (monster: Monster, doses: number): void => {
      const dose = Math.max(150, Math.floor((ownPoison * 150) / 100));
      for (let k = 0; k < doses; k++) addPoison(monster, resisted(monster, dose, 'poison'), 30 + k, cls);
    },

    /** The crystal gains its maximum divided by `part`, whatever withers it. */
    mend: (part: number): void => {
      const max = crystalMaxHp(board);
      board.crystalHp = Math.min(max, board.crystalHp + Math.floor(max / part));
    },
    shield: (part: number): void => {
      board.absorb = Math.max(board.absorb, Math.floor(crystalMaxHp(board) / part));
    },
    ward: (kind: PlantKind, ticks: number, lane?: number): void =>
      plantWard(state, board, hero, { kind, ticks, cls, heroHit: damage, lane }),
  };
}

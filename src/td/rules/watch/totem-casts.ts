// What a totem does when its head is used.
import type { StandStats } from '../../content/stand-stats.ts';
import type { HeadCast } from '../../content/totems.ts';
import { standingTowers, type Board, type SimState, type StandingTotem } from '../../state/records.ts';
import { addPoison } from '../hits/poison.ts';
import { damageMonster, hitDamage, resisted } from '../horde/monsters.ts';
import { mendCrystal } from '../village/crystal.ts';
import { towerStats } from './tower-stats.ts';

/** The cast of a totem's head, once it is paid. `value` is what the head's rarity gives. */
export function castTotem(
  state: SimState,
  board: Board,
  totem: StandingTotem,
  ability: HeadCast,
  value: number,
): void {
  totem.castCd = ability.cooldown;
  const { ticks } = ability;
  // Gathered before any harm is done, so monsters that this very cast kills still count in the
  // event below, while those already at 0 hp get neither a hit nor a place in it.
  const living = board.monsters.filter((monster) => monster.hp > 0);

  switch (ability.id) {
    case 'rampage':
      // A strength may linger after its ticks have run out, so the old one counts only while some
      // are left. Strengths don't add up: with 50 percent running for 20 more ticks, a cast of 30
      // percent for 100 ticks leaves 50 percent for 100 ticks.
      board.rampagePct = Math.max(board.rampageTicks > 0 ? board.rampagePct : 0, value);
      board.rampageTicks = Math.max(board.rampageTicks, ticks);
      break;
    case 'riptide':
      board.riptidePct = Math.max(board.riptideTicks > 0 ? board.riptidePct : 0, value);
      board.riptideTicks = Math.max(board.riptideTicks, ticks);
      break;
    case 'savage':
      board.savagePts = Math.max(board.savageTicks > 0 ? board.savagePts : 0, value);
      board.savageTicks = Math.max(board.savageTicks, ticks);
      break;
    case 'bloom':
      // A crystal already at 0 is not raised again, yet the cooldown and the event come all the
      // same.
      if (board.crystalHp > 0) mendCrystal(board, value);
      break;
    case 'skyfall': {
      // Weak or missing towers count as an average of 800: with a value of 50, each monster is
      // then struck with 400 before `hitDamage` adjusts it.
      const damage = Math.floor((Math.max(800, averageDamage(standingStats(board))) * value) / 100);
      for (const monster of living) damageMonster(monster, hitDamage(monster, damage));
      break;
    }
    case 'plague': {
      const strongest = Math.max(200, ...standingStats(board).map((stats) => stats.poison));
      const dose = Math.floor((strongest * value) / 100);
      for (const monster of living) addPoison(monster, resisted(monster, dose, 'poison'), 60, 'bug');
      break;
    }
  }

  state.events.push({
    kind: 'stoneCast',
    board: board.id,
    slot: totem.slot,
    ability: ability.id,
    value,
    hit: living.length,
    at: living.map(({ x, lane }) => ({ x: Math.round(x), lane })),
  });
}

function standingStats(board: Board): StandStats[] {
  return standingTowers(board).map((tower) => towerStats(board, tower));
}

function averageDamage(town: readonly StandStats[]): number {
  const sum = town.reduce((total, stats) => total + stats.damage, 0);
  // Without towers the division would give NaN, which would pass through the caller's Math.max as
  // well.
  return town.length === 0 ? 0 : Math.floor(sum / town.length);
}

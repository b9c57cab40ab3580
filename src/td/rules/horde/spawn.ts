// A monster comes onto the field.
import { bossRules, zekBearRules, type MonsterDef } from '../../content/monsters.ts';
import { worldKnob } from '../../content/omens.ts';
import { roadIndex } from '../../content/roads.ts';
import { makeMonster, type Board, type Monster, type SimState, type Spawn } from '../../state/records.ts';
import { opponentAura, raidPowers, sentHp } from '../exchange/aura.ts';
import { boardRoadMap } from '../ground/board-ground.ts';
import { fieldEnd } from '../ground/field.ts';
import { openRoadPick } from '../ground/rubble.ts';
import { totemBonus } from '../watch/totem-bonus.ts';
import { bossCastsOf } from './boss-cast-table.ts';
import { eliteRules, eliteTiming } from './elite-buffs.ts';
import { lastBossWard } from './last-boss.ts';

/**
 * Used only on boards without a road map; with one, the map decides which roads there are.
 */
const laneCount = 4;
const mostArmor = 60;
/** Monsters on road maps are a little tougher. */
export const roadHpPct = 120;

/**
 * Rounded down: 10 health become 12 on a road map, and stay 10 without one.
 */
export const hpOnRoad = (board: Board, hp: number): number =>
  boardRoadMap(board) ? Math.floor((hp * roadHpPct) / 100) : hp;

/** Puts a waiting monster onto the field, with all that the other side and the omens add to it. */
export function spawnMonster(state: SimState, board: Board, spawn: Spawn): void {
  // A surge monster whose lane is shut is dropped before it takes an id or a draw from the
  // generator, so it leaves no trace on the board.
  if (spawn.surge && spawn.lane !== undefined && board.shut?.includes(spawn.lane)) return;

  const aura = opponentAura(state, board);
  const powers = spawn.sent ? raidPowers(state, board, spawn.def.slug) : undefined;
  // Upgrades of its own come first, even in a duel. Otherwise the monster gets a copy of the den,
  // so later changes to that object's fields do not alter monsters already on the field.
  const up = spawn.up ?? (state.boards.length > 1 ? { ...aura.den } : undefined);
  const hp = sentHp(spawn.hp, aura.ferocity, powers, up, aura.shapes.hp);
  const weaken = totemBonus(board, 'weaken');
  const expose = totemBonus(board, 'expose');

  // Resistance cannot start below 0, while armour may go down to -60, where blows do more than at
  // a bare monster.
  const monster = makeMonster({
    id: board.nextId++,
    def: pacedDef(spawn.def, state.mobPacePct),
    wave: spawn.wave ?? board.wave,
    lane: pickLane(board, spawn),
    x: fieldEnd(),
    hp: hpOnRoad(board, hp),
    boss: spawn.boss,
    sent: spawn.sent,
    elite: spawn.elite,
    bomber: spawn.bomber,
    runner: spawn.runner,
    zek: spawn.zek,
    zekIdx: spawn.zekIdx,
    zekTicks: spawn.zek && !spawn.runner ? zekBearRules.seconds * 10 : undefined,
    up,
    pow: powers,
    bitePct: aura.ferocity + aura.shapes.bite,
    resist: Math.max(0, baseResist(board, spawn) + aura.shroud - expose),
    armorPct: Math.min(mostArmor, Math.max(-mostArmor, Math.floor(aura.armor - weaken))),
    eliteCd: spawn.elite === undefined ? 0 : eliteTiming.first,
  });
  // The ward is a share of maxHp and depends on wave, kind and boss flag, so it can be set only
  // once the monster is made.
  monster.wardHp = lastBossWard(state, board, monster);
  if (state.bossCasts) monster.castCd = firstCasts(monster);
  board.monsters.push(monster);
}

/** Roads are drawn for those without one; every such draw advances the board's generator. */
function pickLane(board: Board, spawn: Spawn): number {
  // A lane given in the spawn costs no draw on either kind of board.
  const map = boardRoadMap(board);
  if (!map) return spawn.lane ?? board.rng.int(laneCount);
  return spawn.lane === undefined
    ? openRoadPick(board, map, spawn.boss === true)
    : roadIndex(map, spawn.lane);
}

/**
 * The boss is checked first, so one that is also elite gets the boss figure alone.
 */
function baseResist(board: Board, { boss, elite }: Spawn): number {
  if (boss) return bossRules.resistPct + worldKnob(board.afflictions, 'bossArmor');
  return elite === undefined ? 0 : eliteRules.resistPct;
}

function firstCasts(monster: Monster): number[] | undefined {
  const casts = monster.boss ? bossCastsOf(monster.def.slug) : [];
  return casts.length > 0 ? casts.map((cast) => cast.first) : undefined;
}

/** The same kind at another pace; a story stop lets its monsters dawdle. */
export function pacedDef(def: MonsterDef, pct: number | undefined): MonsterDef {
  // An unchanged pace hands back the shared definition itself; any other makes a copy, so the
  // original keeps its speed. At 50 % a speed of 7 becomes 4, and no pace falls below 1.
  if (pct === undefined || pct === 100) return def;
  return { ...def, speed: Math.max(1, Math.round((def.speed * pct) / 100)) };
}

// The horde comes in waves: this file plans one and lines it up.
import { ticksPerSecond } from '../../content/display.ts';
import {
  bossRules,
  monsters,
  runnerRules,
  runnerWolf,
  zekBear,
  zekWolf,
  type MonsterDef,
} from '../../content/monsters.ts';
import { moonPhase } from '../../content/night-lights.ts';
import { bossOmenFrom, worldKnob } from '../../content/omens.ts';
import { roadCount, rubbleSurge } from '../../content/roads.ts';
import {
  bomberClearings,
  bomberCount,
  coliseumBossBonus,
  coliseumHpPct,
  isBossWave,
  isRunnerWave,
  monsterHp,
  sharedMonsterHp,
  unlockedMonsters,
  waveCount,
  waveSize,
} from '../../content/waves.ts';
import type { Board, EliteBuff, SimState, Spawn } from '../../state/records.ts';
import { boardRoadMap, isColiseum, isGrove } from '../ground/board-ground.ts';
import { renewHeroWard } from '../hero/perk-effects.ts';
import { wavePlanStream } from '../streams.ts';
import { bomberOf } from './bombs.ts';
import { eliteBuffOf, eliteRules } from './elite-buffs.ts';
import { eliteCount } from './elites.ts';
import { isLastWave, waveClock } from './wave-clock.ts';
import { countZekMob, rollZekMob } from './zek.ts';

/**
 * Pure data: planWave fills it without touching the board, and lineUpWave turns it into waiting
 * spawns.
 */
export interface WavePlan {
  line: MonsterDef[];
  /** Places in the line, and what these elites give the others. */
  elites: { at: number; kind: EliteBuff }[];
  /**
   * Stays undefined on a wave without a boss, and queueBoss is then skipped.
   */
  boss: MonsterDef | undefined;
}

// --- Planning --------------------------------------------------------------------------------------------

/** The same for every board of a match: nothing here draws from a board's own generator. */
export function planWave(state: SimState, board: Board, wave: number): WavePlan {
  // The picks for the line come out of this stream first and the omen roll after them, so a draw
  // put in between or ahead would change the waves that follow from the same stream.
  const rng = wavePlanStream(state, board, wave);
  const pool = unlockedMonsters(wave);
  const length = isColiseum(board) ? waveCount(wave) : waveSize(wave);
  const line = Array.from({ length }, () => rng.pick(pool)!);

  // The Coliseum and hollow boards ask for the denser rhythm of boss waves.
  const frequent = isColiseum(board) || board.event === 'hollow';
  let hasBoss = isBossWave(wave, frequent);
  const omen = worldKnob(board.afflictions, 'bossChance');
  // An omen can add a boss but never takes one away. With an omen of 25, a roll of 24 brings the
  // boss and a roll of 25 does not. No roll is drawn while the omen is 0.
  if (wave > bossOmenFrom && omen > 0 && rng.int(100) < omen) hasBoss = true;

  // A story boss comes even on a wave that has no boss by its number, and it takes the place of
  // the ordinary one, which is the last of the unlocked pool.
  const storyBoss = storyBossOf(state, wave);
  return {
    line,
    elites: planElites(line, eliteCount(wave)),
    boss: storyBoss ?? (hasBoss ? pool.at(-1) : undefined),
  };
}

/** Evenly spread over the line. */
function planElites(line: readonly MonsterDef[], wanted: number): WavePlan['elites'] {
  // More elites than monsters would put two on one place, hence the cap.
  const count = Math.min(wanted, line.length);
  return Array.from({ length: count }, (_, e) => {
    // Ten monsters and three elites give floor(10/4), floor(20/4) and floor(30/4), so places 2, 5
    // and 7. As the count never exceeds the length, the places differ and stay inside the line.
    const at = Math.floor(((e + 1) * line.length) / (count + 1));
    return { at, kind: eliteBuffOf(line[at]!.slug) };
  });
}

/**
 * A boss named for this very wave goes before the last boss of the run. If its slug matches no
 * monster the result is undefined, and planWave falls back to the ordinary boss, if the wave has
 * one.
 */
function storyBossOf(state: SimState, wave: number): MonsterDef | undefined {
  const named = state.waveBosses?.find((entry) => entry.wave === wave);
  if (named) return monsterBySlug(named.slug);
  return isLastWave(state, wave) ? monsterBySlug(state.lastBoss) : undefined;
}

/**
 * Takes undefined too and then finds nothing, so callers can hand over optional slugs as they are.
 */
function monsterBySlug(slug: string | undefined): MonsterDef | undefined {
  return monsters.find((monster) => monster.slug === slug);
}

// --- Starting --------------------------------------------------------------------------------------------

export function startWave(state: SimState, board: Board): void {
  // The number goes up first, because planning, the clock and the events below all read the new
  // wave.
  board.wave += 1;
  payInterest(state, board);
  renewHeroWard(board);

  const { wave } = board;
  lineUpWave(state, board);
  board.waveTimer = waveClock(state, board, wave);
  // An ask for this wave or an earlier one is settled by its start: when wave 8 begins, an ask for
  // 8 is cleared and one for 9 stays.
  if (board.hornAsk <= wave) board.hornAsk = 0;
  if (board.hornHeard <= wave) board.hornHeard = 0;
  // The agreed tick belongs to an ask, so it goes when no ask is left and is kept while a later
  // one stands.
  if (board.hornAsk === 0) board.hornAt = 0;
  state.events.push({ kind: 'wave', board: board.id, wave });
}

/** Adds the board's wave to those who wait to spawn. */
function lineUpWave(state: SimState, board: Board): void {
  const { wave } = board;
  const plan = planWave(state, board, wave);
  // With a lead of 3 and a floor of 10, wave 4 has the health of wave 10 and wave 9 that of wave
  // 12. Only health follows this number; which monsters come still follows the wave itself.
  const strength = Math.max(wave + (state.hpLead ?? 0), state.hpFloor ?? 0);
  // The start is measured before anything is added, since insertAt counts its places from there.
  const lineUp: LineUp = { state, board, wave, strength, line: plan.line, start: board.pending.length };
  // The order matters. The plain line must be in before special monsters are put between its
  // members, the crowd and the surge go behind it without moving those places, and the boss comes
  // last because its place is counted from the front of the whole list.
  queueLine(lineUp, plan);
  queueRunner(lineUp);
  queueZekMob(lineUp);
  queueWerewolf(lineUp);
  queueBombers(lineUp);
  queueCrowd(lineUp);
  queueSurge(lineUp);
  if (plan.boss) queueBoss(lineUp, plan.boss);
}

/** Who comes with the next wave, for showing it. Whether a ZEK mob is among them, nobody knows before. */
export function nextWave(state: SimState, board: Board): readonly Spawn[] {
  // Runs the real line-up on a shallow copy. The fresh `pending` and `events` keep the spawns and
  // the boss event out of the running game, and a limit of 0 makes rollZekMob refuse before
  // countZekMob could write to the `zek` record, which the copy shares with the real board.
  const next = { ...board, wave: board.wave + 1, pending: [] };
  lineUpWave({ ...state, events: [], zekMobs: 0 }, next);
  return next.pending;
}

/**
 * In percent, paid at the start of each wave.
 */
export const interestPct = 5;

/**
 * Counts from `bankLow` instead of the present balance, and rounds down: 250 gives 12, and
 * anything under 20 gives nothing.
 */
export function bankInterest(board: Board): number {
  return Math.floor((board.bankLow * interestPct) / 100);
}

function payInterest(state: SimState, board: Board): void {
  // An empty bank earns nothing, whatever `bankLow` still says.
  const amount = board.bank > 0 ? bankInterest(board) : 0;
  if (amount > 0) {
    board.bank += amount;
    board.bankPaid += amount;
    state.events.push({ kind: 'interest', board: board.id, amount, bank: board.bank });
  }
  // Set after the payment, so the new mark includes the interest just added. It is renewed even
  // when nothing was paid.
  board.bankLow = board.bank;
}

/** A wave on its way into the list of monsters that wait to spawn. */
interface LineUp {
  state: SimState;
  board: Board;
  wave: number;
  /** The wave whose health the monsters have. */
  strength: number;
  /**
   * Just the planned monsters, without the special ones. The queue functions take its length to
   * work out places and its members to repeat them.
   */
  line: readonly MonsterDef[];
  /** How many were already waiting. */
  start: number;
}

/** Puts a special monster in after a share of the new line. */
function insertAt({ board, start, wave }: LineUp, place: number, spawn: Spawn): void {
  // The wave is filled in here, so callers leave it out; a spawn that names its own would win,
  // because it is spread later. Whatever stood at that place moves one back.
  board.pending.splice(start + place, 0, { wave, ...spawn });
}

/**
 * Extra health for the Coliseum, rounded down: 50 health with 30 percent more becomes 65. On other
 * boards the health passes through unchanged.
 */
function hardened(board: Board, wave: number, hp: number): number {
  return isColiseum(board) ? Math.floor((hp * (100 + coliseumHpPct(wave))) / 100) : hp;
}

function queueLine({ board, wave, strength, line }: LineUp, plan: WavePlan): void {
  // Keyed by place in the line, so the loop can look up whether the monster it is adding is an
  // elite.
  const elites = new Map(plan.elites.map(({ at, kind }) => [at, kind]));
  for (const [at, def] of line.entries()) {
    const hp = hardened(board, wave, sharedMonsterHp(def, strength, wave));
    const elite = elites.get(at);
    // The elite factor is applied to the health already hardened and rounded.
    board.pending.push(elite ? { def, hp: hp * eliteRules.hpMult, wave, elite } : { def, hp, wave });
  }
}

function queueRunner(lineUp: LineUp): void {
  const { state, board, wave, strength, line } = lineUp;
  // Runners need the Coliseum, a board that is alone in the match, and a line to run among.
  if (!isColiseum(board) || state.boards.length !== 1 || line.length === 0 || !isRunnerWave(wave)) return;
  const hp = monsterHp(runnerWolf, strength);
  // Halfway through the new line: with 12 monsters it goes in at place 6, behind the first six.
  insertAt(lineUp, Math.floor(line.length / 2), {
    def: runnerWolf,
    hp,
    runner: true,
    lane: runnerRules.road,
  });
}

function queueZekMob(lineUp: LineUp): void {
  const { state, board, wave, strength, line } = lineUp;
  if (line.length === 0 || !(isColiseum(board) || isGrove(board))) return;
  // This check has to come before countZekMob, which already books the mob as spawned and so uses
  // up part of the limit.
  if (!rollZekMob(state, board, wave)) return;
  const zek = countZekMob(board, 'spawned');
  zek.waves.push(wave);
  // countZekMob has just raised the number, so the first mob gets index 0.
  const zekIdx = zek.spawned - 1;
  // A third of the way in. With 12 monsters that is place 4, so a runner put at place 6 before
  // moves to 7.
  const place = Math.floor(line.length / 3);
  if (isColiseum(board)) {
    const hp = monsterHp(zekWolf, strength);
    insertAt(lineUp, place, {
      def: zekWolf,
      hp,
      runner: true,
      zek: true,
      zekIdx,
      lane: runnerRules.road,
    });
  } else {
    // On the grove the mob is a bear that gets neither a lane nor the runner mark.
    insertAt(lineUp, place, { def: zekBear, hp: monsterHp(zekBear, strength), zek: true, zekIdx });
  }
}

function queueWerewolf(lineUp: LineUp): void {
  const { board, wave, strength, line } = lineUp;
  // Hollow boards meet the werewolf on waves whose moon is full.
  if (board.event !== 'hollow' || line.length === 0 || moonPhase(wave) !== 'full') return;
  // Relies on the monster list holding this slug; renaming it there must be followed here.
  const werewolf = monsterBySlug('werewolf')!;
  insertAt(lineUp, Math.floor(line.length / 2), { def: werewolf, hp: monsterHp(werewolf, strength) });
}

function queueBombers(lineUp: LineUp): void {
  const { board, wave, strength, line } = lineUp;
  if (line.length === 0) return;
  const def = bomberOf(board);
  // Stays 0 on a board that is neither grove nor Coliseum, so no bomber is added there.
  let count = 0;
  if (isGrove(board)) count = bomberClearings(wave);
  if (isColiseum(board)) count = bomberCount(wave);
  for (let e = 0; e < count; e++) {
    // The `+ e` makes up for the bombers already put in, which have pushed the rest back. Two
    // bombers among 12 monsters go to 4 and to 8 + 1 = 9, so four line monsters stand before the
    // first and four more before the second.
    const place = Math.floor(((e + 1) * line.length) / (count + 1)) + e;
    insertAt(lineUp, place, { def, hp: monsterHp(def, strength), bomber: true });
  }
}

/** Story stops may bring more of the same. */
function queueCrowd({ state, board, wave, strength, line }: LineUp): void {
  // Rounded down: 10 monsters with 25 percent more bring 2. An empty line gives 0, so the modulo
  // below never divides by zero.
  const extra = Math.floor((line.length * (state.crowdPct ?? 0)) / 100);
  for (let e = 0; e < extra; e++) {
    // Repeats the line from its front and starts over when more than the whole line is wanted.
    const def = line[e % line.length]!;
    board.pending.push({ def, hp: sharedMonsterHp(def, strength, wave), wave });
  }
}

/** Roads closed by rubble send their share down those that are open. */
function queueSurge({ board, wave, strength, line }: LineUp): void {
  const map = boardRoadMap(board);
  if (!map || line.length === 0) return;
  const perRoad = rubbleSurge(map, wave);
  // Runs on across the roads, so each open road continues where the one before it stopped. With 5
  // monsters and 3 per road, the first open road gets members 0, 1, 2 and the next gets 3, 4, 0.
  let taken = 0;
  for (let road = 0; road < roadCount(map); road++) {
    // A closed road uses up no members of the line.
    if (board.shut?.includes(road)) continue;
    for (let n = 0; n < perRoad; n++) {
      const def = line[taken++ % line.length]!;
      board.pending.push({ def, hp: sharedMonsterHp(def, strength, wave), wave, lane: road, surge: true });
    }
  }
}

/** The boss comes third from now, whoever else is waiting. */
function queueBoss({ state, board, wave, strength }: LineUp, boss: MonsterDef): void {
  const isStoryBoss = boss.slug === state.lastBoss;
  const named = state.waveBosses?.find((entry) => entry.wave === wave && entry.slug === boss.slug);
  // The share named for this wave goes before the one for the last boss. Without either it stays
  // undefined, and health and damage are left whole.
  const pct = named?.pct ?? (isStoryBoss ? state.lastBossPct : undefined);
  const bonus = isColiseum(board) ? coliseumBossBonus(wave) : 0;
  const full = hardened(board, wave, monsterHp(boss, strength) * bossRules.hpMult);
  // The bonus comes before the story share, each rounded down: 800 health with a bonus of 25 is
  // 1000, and a share of 50 leaves 500.
  const hp = scaled(Math.floor((full * (100 + bonus)) / 100), pct);

  const map = boardRoadMap(board);
  const last = isLastWave(state, wave);
  // The map's boss road counts on the last wave alone; on other waves the boss is given no lane.
  const bossRoad = last ? map?.bossRoad : undefined;
  // Index 2 of the whole list, which may still hold monsters of earlier waves. With fewer than two
  // waiting, the boss goes to the end.
  const at = Math.min(board.pending.length, 2);
  board.pending.splice(at, 0, { def: weakened(boss, pct), hp, wave, boss: true, ...laneOf(bossRoad) });
  state.events.push({ kind: 'boss', board: board.id, wave, slug: boss.slug });

  // An escort comes when the last wave is led by the story's last boss and the escort's slug is
  // known.
  const escort = last && isStoryBoss ? monsterBySlug(state.lastEscort?.slug) : undefined;
  if (!escort) return;
  const escortPct = state.lastEscort?.pct;
  // Keeps the two apart where it can: a boss on road 0 sends the escort down road 1 if there is
  // one, and any other boss road gives it road 0. Without a map it gets no lane.
  const escortRoad = map && (map.bossRoad === 0 && roadCount(map) > 1 ? 1 : 0);
  // With the boss at 2 the escort lands at 6, leaving three others between them. A shorter list
  // puts it at the end.
  board.pending.splice(Math.min(board.pending.length, at + 4), 0, {
    def: weakened(escort, escortPct),
    hp: scaled(monsterHp(escort, strength) * bossRules.hpMult, escortPct),
    wave,
    boss: true,
    ...laneOf(escortRoad),
  });
  state.events.push({ kind: 'boss', board: board.id, wave, slug: escort.slug });
}

/**
 * Leaves the key out altogether instead of setting it to undefined, so spreading the result adds
 * nothing when there is no lane.
 */
function laneOf(lane: number | undefined): { lane?: number } {
  return lane === undefined ? {} : { lane };
}

/**
 * Never falls below 1 once a share is given: 5 at 10 percent would round to 0 and becomes 1. No
 * share means no change.
 */
function scaled(amount: number, pct: number | undefined): number {
  return pct === undefined ? amount : Math.max(1, Math.floor((amount * pct) / 100));
}

/**
 * Makes a copy, because the definition is the shared one from the monster list and changing it
 * would weaken that monster everywhere.
 */
function weakened(def: MonsterDef, pct: number | undefined): MonsterDef {
  return pct === undefined ? def : { ...def, damage: scaled(def.damage, pct) };
}

// --- Calling one early -----------------------------------------------------------------------------------

export const rushShardsASecond = 4;

/** Moonshards paid for calling the next wave now. */
export function rushShards({ waveTimer }: Pick<Board, 'waveTimer'>): number {
  // The timer is in ticks, so ten seconds left are worth 40. Part shards are dropped.
  return Math.floor((waveTimer * rushShardsASecond) / ticksPerSecond);
}

export const hornRest = 50;

export function rushWave(state: SimState, board: Board): void {
  // Must be worked out before the timer is cleared, or the reward would be 0.
  const shards = rushShards(board);
  board.moonshards += shards;
  // Starts nothing itself. The wave number is still the old one here, which is why the event below
  // names the one after it.
  board.waveTimer = 0;
  board.hornCd = hornRest;
  board.feats.rushed += 1;
  state.events.push({ kind: 'rushed', board: board.id, wave: board.wave + 1, shards });
}

/** Both sides of a duel have asked for the next wave: it comes at the later of the two ticks named. */
export function agreeHorn(state: SimState, board: Board, wave: number, at: number): void {
  // Agreeing again can put the horn off but never bring it forward.
  board.hornAt = Math.max(board.hornAt, at);
  state.events.push({ kind: 'hornAgreed', board: board.id, wave, at: board.hornAt });
}

/** The highest wave of which nobody is left. */
export function heldWave(board: Board): number {
  // Begins one past the current wave and sinks to the oldest wave still present. With wave 7
  // running and a living monster from wave 5, it ends at 5 and the result is 4. With nobody left
  // the result is the current wave.
  let first = board.wave + 1;
  // A spawn that carries no wave counts as part of the current one.
  for (const spawn of board.pending) first = Math.min(first, spawn.wave ?? board.wave);
  for (const { hp, wave } of board.monsters) {
    // Monsters at 0 health may still be in the list and no longer hold their wave back.
    if (hp > 0) first = Math.min(first, wave ?? board.wave);
  }
  return first - 1;
}

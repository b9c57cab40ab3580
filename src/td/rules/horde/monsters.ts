// What a monster is worth at this moment: its resistance, its pace, its bite, and what a hit does to it.
import type { BodyShape, CreatureClass, CreaturePart } from '../../content/creature.ts';
import { mobUpPct } from '../../content/den.ts';
import { bossRules, type MonsterDef, type RaidKind } from '../../content/monsters.ts';
import { worldKnob } from '../../content/omens.ts';
import { executeFrom } from '../../content/talent-trees.ts';
import { branchGeneralBonus, talentBonus } from '../../content/talents.ts';
import type { Board, Monster } from '../../state/records.ts';
import { fieldEnd, fieldStartX } from '../ground/field.ts';
import { addStack, weightedSum } from '../hits/stacks.ts';
import { totemBonus } from '../watch/totem-bonus.ts';
import { buffPct, eliteRules } from './elite-buffs.ts';

export type Status = keyof MonsterDef['resists'];

export const mostResist = 90;
export const mostSlow = 75;
const mostSlowStacks = 5;
export const slowTicks = 20;
export const stunTicks = 20;
export const rootTicks = 30;
const fearCycle = 20;

export function isAwake(monster: Monster): boolean {
  return monster.hp > 0 && monster.sleepTicks <= 0;
}

// --- Its own numbers -------------------------------------------------------------------------------------

/** What the talents of the side that sent it add to a monster. */
export function monsterPower(monster: Monster, kind: RaidKind): number {
  return monster.pow?.[kind] ?? 0;
}

export function monsterResist(monster: Monster, status: Status): number {
  const ofKind = monster.def.resists[status] ?? 0;
  const upgrade = monster.up === undefined ? 0 : mobUpPct(status, monster.up[status]);
  const ward = monsterPower(monster, 'ward') + buffPct(monster.buffs, 'ward');
  return Math.min(mostResist, monster.resist + ofKind + upgrade + ward);
}

/** What is left of a status once the monster has shrugged off its share. */
export function resisted(monster: Monster, amount: number, status: Status): number {
  return Math.floor((amount * (100 - monsterResist(monster, status))) / 100);
}

/** Hundredths of a field unit a tick, before any slow. */
export function monsterSpeed(monster: Monster): number {
  const upgrade = monster.up === undefined ? 0 : mobUpPct('speed', monster.up.speed);
  const faster = upgrade + monsterPower(monster, 'swift') + buffPct(monster.buffs, 'haste');
  return monster.def.speed * (100 + faster);
}

export function slowPct(monster: Monster): number {
  return Math.min(mostSlow, weightedSum(monster.slow));
}

export function monsterBite(monster: Monster, board?: Board): number {
  const { damage } = monster.def;
  let base = damage;
  if (monster.boss) base = damage * bossRules.damageMult;
  else if (monster.elite !== undefined) base = Math.floor((damage * eliteRules.bitePct) / 100);

  let numb = board && slowPct(monster) > 0 ? branchGeneralBonus(board.talents, 'reptile', 'numb') : 0;
  const sunder = monsterPower(monster, 'sunder');
  if (sunder > 0) numb = Math.floor((numb * (100 - sunder)) / 100);

  const upgrade = monster.up === undefined ? 0 : mobUpPct('bite', monster.up.bite);
  const harder = monster.bitePct + upgrade + monsterPower(monster, 'brawn') + buffPct(monster.buffs, 'fury');
  return Math.floor((base * (100 + harder) * (100 - Math.min(90, numb))) / 10000);
}

// --- Hitting it ------------------------------------------------------------------------------------------

/** Who strikes: its talents count against the monster. */
export interface Source {
  board: Board;
  classes: readonly CreatureClass[];
  parts: readonly CreaturePart[];
  shape: BodyShape;
}

/** How much more it takes while slowed, stunned or marked. */
export function vulnerabilityPct(monster: Monster, board?: Board): number {
  let pct = Math.floor(slowPct(monster) / 4);
  if (monster.stunTicks > 0) {
    pct += 30;
    if (board) pct += branchGeneralBonus(board.talents, 'aquatic', 'shatter');
  }
  if (monster.markTicks > 0) pct += monster.markPct;
  return pct;
}

/** What is left of a blow after the monster's armour and everything that lies on it. */
export function hitDamage(monster: Monster, amount: number, source?: Source): number {
  let armor = monster.armorPct;
  if (monster.stripTicks > 0) armor = cutArmor(armor, monster.stripPct);

  if (source) {
    const { board, classes, parts, shape } = source;
    armor = cutArmor(armor, talentBonus(board.talents, classes, parts, shape, 'pierce'));
    if (board.riptideTicks > 0) armor = cutArmor(armor, board.riptidePct);
    const execute = talentBonus(board.talents, classes, parts, shape, 'execute');
    if (execute > 0 && monster.hp * 100 <= monster.maxHp * executeFrom) {
      amount = Math.floor((amount * (100 + execute)) / 100);
    }
  }

  const damage = Math.floor(
    (amount * (100 + vulnerabilityPct(monster, source?.board)) * (100 - armor)) / 10000,
  );
  const bulwark = buffPct(monster.buffs, 'bulwark');
  return bulwark > 0 ? Math.floor((damage * (100 - bulwark)) / 100) : damage;
}

function cutArmor(armor: number, pct: number): number {
  return armor > 0 && pct > 0 ? Math.floor((armor * (100 - Math.min(100, pct))) / 100) : armor;
}

/** A guarded boss cannot be brought below its ward. */
export function wardFloor(monster: Monster): void {
  if (monster.wardHp !== undefined && monster.hp < monster.wardHp) monster.hp = monster.wardHp;
}

export function damageMonster(monster: Monster, damage: number): void {
  monster.hp -= damage;
  wardFloor(monster);
  if (damage > 0) monster.sleepTicks = 0;
}

/** Remembers whose damage it was, for the classes' experience. */
export function creditDamage(
  monster: Monster,
  classes: readonly CreatureClass[] | undefined,
  damage: number,
): void {
  if (damage <= 0 || !classes || classes.length === 0) return;
  const share = Math.max(1, Math.floor(damage / classes.length));
  const credited = (monster.dmgBy ??= {});
  for (const cls of classes) credited[cls] = (credited[cls] ?? 0) + share;
}

/** Amount and length are what the monster resists a share of. */
export function addSlow(
  monster: Monster,
  amount: number,
  cls: CreatureClass | undefined,
  ticks = slowTicks,
): void {
  const lasts = resisted(monster, ticks, 'slow');
  addStack(monster.slow, resisted(monster, amount, 'slow'), lasts, cls, mostSlowStacks);
}

// --- Walking ---------------------------------------------------------------------------------------------

/** What the whole road adds to every monster's slow; negative where the horde hurries. */
export function roadChill(board: Board): number {
  return totemBonus(board, 'chill') - worldKnob(board.afflictions, 'hordeSpeed');
}

/** Moves toward the crystal. `chill` is that of the road. */
export function walkMonster(monster: Monster, chill: number): void {
  monster.x = Math.max(fieldStartX(), monster.x - takeStep(monster, slowedSpeed(monster, chill)));
}

/** The same step for one that walks on past the crystal. */
export function stepOnward(monster: Monster, chill: number): void {
  monster.x -= takeStep(monster, slowedSpeed(monster, chill));
}

/** A frightened monster staggers back toward the forest. */
export function fearWalk(monster: Monster, chill: number): void {
  const away = slowed(Math.floor((monsterSpeed(monster) * 70) / 100), monster, chill);
  const drift = monster.fearTicks % fearCycle < 10 ? monster.fearDrift : -monster.fearDrift;
  monster.x = Math.min(fieldEnd(), monster.x + takeStep(monster, Math.max(0, away + drift)));
}

function slowedSpeed(monster: Monster, chill: number): number {
  return slowed(monsterSpeed(monster), monster, chill);
}

function slowed(speed: number, monster: Monster, chill: number): number {
  return Math.floor((speed * (100 - Math.min(mostSlow, slowPct(monster) + chill))) / 100);
}

/** Whole units to move now; the hundredths left over wait for the next tick. */
function takeStep(monster: Monster, hundredths: number): number {
  const way = hundredths + monster.subX;
  monster.subX = way % 100;
  return Math.floor(way / 100);
}

/** What the panels tell of a monster. */
export interface MonsterFigures {
  speed: number;
  bite: number;
  poison: number;
  slow: number;
  stun: number;
  root: number;
}

/** What lies on the monster itself is told beside its pace. */
export const monsterFigures = (board: Board, monster: Monster): MonsterFigures => ({
  speed: Math.floor((monsterSpeed(monster) * (100 - Math.min(mostSlow, roadChill(board)))) / 100),
  bite: monsterBite(monster),
  poison: monsterResist(monster, 'poison'),
  slow: monsterResist(monster, 'slow'),
  stun: monsterResist(monster, 'stun'),
  root: monster.def.flies ? 100 : monsterResist(monster, 'root'),
});

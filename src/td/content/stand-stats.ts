// The numbers a creature fights with on its stump, before the simulation adds links, totems, gear and the rest.
// Recorded fights are played again from these formulas: the place and the order of every rounding count.
import { mainClass, partStrength, type Build, type CreatureClass, type CreaturePart } from './creature.ts';
import { frozen } from './frozen.ts';

export type Stat = 'attack' | 'speed' | 'range' | 'poison' | 'heal' | 'slow';
export type Special = 'stun' | 'paralyze' | 'crit';
export type AttackKind = 'single' | 'splash';

export interface StandStats {
  /** Amounts (damage, poison, heal) are in hundredths of a point. */
  damage: number;
  attack: AttackKind;
  mouth: CreatureClass;
  /** Ticks between two attacks, from 3 to 30. */
  cooldown: number;
  range: number;
  poison: number;
  heal: number;
  /** Chances and shares are in percent. */
  slow: number;
  stunPct: number;
  paralyzePct: number;
  critPct: number;
  /** Attacks in one cooldown, in thousandths, once an attack has been hastened past the 3 ticks. */
  over?: number;
}

type Cadence = Pick<StandStats, 'cooldown' | 'over'>;

export const statByClass = frozen({
  beast: 'attack',
  bird: 'speed',
  aquatic: 'range',
  bug: 'poison',
  plant: 'heal',
  reptile: 'slow',
}) satisfies Record<CreatureClass, Stat>;

/** Percent of a part's strength that becomes points of its stat. */
export const statScale: Readonly<Record<Stat, number>> = frozen({
  attack: 100,
  speed: 30,
  range: 5,
  poison: 8,
  heal: 6,
  slow: 150,
});

export const specialByClass: Readonly<Partial<Record<CreatureClass, Special>>> = frozen({
  aquatic: 'stun',
  plant: 'paralyze',
  beast: 'crit',
});

export const attackByMouth: Readonly<Record<CreatureClass, AttackKind>> = frozen({
  beast: 'single',
  bird: 'single',
  aquatic: 'single',
  bug: 'splash',
  plant: 'single',
  reptile: 'splash',
});

export const standBase: Readonly<StandStats> = frozen({
  damage: 800,
  attack: 'single',
  mouth: 'beast',
  cooldown: 12,
  range: 170,
  poison: 0,
  heal: 0,
  slow: 0,
  stunPct: 0,
  paralyzePct: 0,
  critPct: 0,
});

/** What the body's main class adds to the base. */
export const bodyClassBonus = frozen({
  beast: { damage: -200 },
  bird: { cooldown: -2 },
  aquatic: { damage: 250 },
  bug: { poison: 40 },
  plant: { damage: 200, heal: 40 },
  reptile: { damage: 150, slow: 5 },
}) satisfies Record<CreatureClass, Partial<StandStats>>;

/** No attack comes faster than this many ticks; what is faster still becomes damage. */
export const shortestCooldown = 3;
const longestCooldown = 30;
export const farthestRange = 350;

// What the parts add up to

export function partsPerStat(parts: readonly CreaturePart[]): Record<Stat, number> {
  const counts = noStats();
  for (const part of parts) counts[statByClass[part.cls]] += 1;
  return counts;
}

export function partStatPoints(parts: readonly CreaturePart[]): Record<Stat, number> {
  const points = noStats();
  for (const part of parts) {
    const stat = statByClass[part.cls];
    points[stat] += pctOf(partStrength(part), statScale[stat]);
  }
  return points;
}

export function partSpecials(parts: readonly CreaturePart[]): Record<Special, number> {
  const specials = { stun: 0, paralyze: 0, crit: 0 };
  for (const part of parts) {
    const special = specialByClass[part.cls];
    if (special) specials[special] += partStrength(part);
  }
  return specials;
}

/** Percent that each stat gains from three or more parts of its class. */
export function classCountBonus(parts: readonly CreaturePart[]): Record<Stat, number> {
  const bonus = partsPerStat(parts);
  for (const stat of Object.values(statByClass)) bonus[stat] = Math.max(0, bonus[stat] - 2) * 5;
  return bonus;
}

export function levelPowerPct(level: number): number {
  return 100 + (clamp(level, 1, 7) - 1) * 25;
}

export function levelSpecialPct(level: number): number {
  return 100 + (clamp(level, 1, 7) - 1) * 10;
}

/**
 * `countedParts` are those that count for the bonus of many parts of one class: in a fight the creature's own and
 * its living neighbours'. `singleTarget` keeps a splashing mouth to one target, as the hero's is.
 */
export function baseTowerStats(
  creature: Build & { level: number },
  countedParts: readonly CreaturePart[] = creature.parts,
  singleTarget = false,
): StandStats {
  const { parts, level } = creature;
  const bodyClass = mainClass(creature.bodyClass);
  const mouth = parts.find((part) => part.slot === 'mouth')?.cls ?? bodyClass;
  const attack = singleTarget ? 'single' : attackByMouth[mouth];

  const body: Partial<StandStats> = bodyClassBonus[bodyClass];
  const points = partStatPoints(parts);
  const specials = partSpecials(parts);
  const bonus = classCountBonus(countedParts);
  const power = levelPowerPct(level);
  const chance = levelSpecialPct(level);

  const hastened = Math.floor(pctOf(points.speed, 100 + bonus.speed) / 100);
  const rawCooldown = standBase.cooldown + (body.cooldown ?? 0) - hastened;
  const tooFast = Math.max(0, shortestCooldown - rawCooldown);

  const baseDamage = standBase.damage + (body.damage ?? 0) + points.attack + tooFast * 120;
  const damage = pctOf(pctOf(baseDamage, power), 100 + bonus.attack);
  const poison = standBase.poison + (body.poison ?? 0) + points.poison;
  const heal = standBase.heal + (body.heal ?? 0) + points.heal;
  const slow = standBase.slow + (body.slow ?? 0) + Math.floor(points.slow / 100);

  const stun = pctOf(Math.floor(specials.stun / 100), chance);
  const paralyze = pctOf(Math.floor((specials.paralyze * 13) / 1000), chance);
  const crit = pctOf(Math.floor(specials.crit / 100), chance);

  return {
    damage: attack === 'splash' ? pctOf(damage, 60) : damage,
    attack,
    mouth,
    cooldown: clamp(rawCooldown, shortestCooldown, longestCooldown),
    range: pctOf(standBase.range + points.range, 100 + bonus.range),
    poison: pctOf(pctOf(poison, power), 100 + bonus.poison),
    heal: pctOf(pctOf(heal, power), 100 + bonus.heal),
    slow: slow > 0 ? Math.min(60, pctOf(10 + slow, 100 + bonus.slow)) : 0,
    stunPct: Math.min(30, pctOf(stun, 100 + bonus.range)),
    paralyzePct: Math.min(40, pctOf(paralyze, 100 + bonus.heal)),
    critPct: pctOf(crit, 100 + bonus.attack),
  };
}

// Critical hits and the pace of attacks

/** Damage percent of a critical hit: a chance above 100 counts as more damage. */
export function critDamagePct(critPct: number): number {
  return 200 + 2 * Math.max(0, critPct - 100);
}

/** Time between two attacks, in thousandths of a tick. */
export function attackPeriod({ cooldown, over = 1000 }: Cadence): number {
  return Math.floor((cooldown * 1_000_000) / over);
}

/** `over` is always named, so that merging the answer into stats clears an old one. */
export function cadenceFromPeriod(period: number): Cadence {
  if (period >= shortestCooldown * 1000) return { cooldown: Math.floor(period / 1000), over: undefined };
  return {
    cooldown: shortestCooldown,
    over: Math.floor((shortestCooldown * 1_000_000) / Math.max(1, period)),
  };
}

/** The cadence at a rate of attack `pct` percent higher. */
export function hastenAttack(cadence: Cadence, pct: number): Cadence {
  return cadenceFromPeriod(Math.floor((attackPeriod(cadence) * 100) / (100 + pct)));
}

export function shortenAttack(cadence: Cadence, ticks: number): Cadence {
  return cadenceFromPeriod(attackPeriod(cadence) - ticks * 1000);
}

/** Turns attacks faster than the floor, and reach past the limit, into damage. */
export function foldCadence(stats: StandStats): StandStats {
  const over = stats.over ?? 1000;
  const excess = Math.max(0, Math.floor(((stats.range - farthestRange) * 100) / farthestRange));
  if (over === 1000 && excess === 0) return { ...stats, over: undefined };
  const hit = Math.floor((stats.damage * over) / 1000);
  return {
    ...stats,
    damage: Math.floor((hit * (10_000 + excess * 50)) / 10_000),
    range: Math.min(stats.range, farthestRange),
    over: undefined,
  };
}

function noStats(): Record<Stat, number> {
  return { attack: 0, speed: 0, range: 0, poison: 0, heal: 0, slow: 0 };
}

function pctOf(amount: number, pct: number): number {
  return Math.floor((amount * pct) / 100);
}

function clamp(value: number, min: number, max: number): number {
  return Math.min(max, Math.max(min, value));
}

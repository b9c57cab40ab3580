// What makes a monster an elite, and what it gives those around it.
import type { Buffs, EliteBuff } from '../../state/records.ts';

export const eliteRules = {
  hpMult: 3,
  bitePct: 150,
  shardsMult: 3,
  resistPct: 15,
  scale: 1.35,
  sendMult: 4,
} as const;

/** Percent, but for mend: thousandths of full health a tick. */
export const eliteBuffPct: Readonly<Record<EliteBuff, number>> = {
  haste: 25,
  fury: 30,
  bulwark: 25,
  mend: 2,
  vigor: 20,
  ward: 25,
};

export const eliteTiming = { first: 25, every: 90, retry: 10, windup: 8, reach: 300, lasts: 60 } as const;

/** What an elite of each kind gives the monsters around it; a kind not named here gives fury. */
const eliteBuffTable: ReadonlyMap<string, EliteBuff> = new Map([
  ['slime', 'mend'],
  ['forest-slime-fighter', 'ward'],
  ['gray-wolf', 'haste'],
  ['forest-slime-flower', 'vigor'],
  ['treant', 'bulwark'],
  ['aqua-wolf', 'haste'],
  ['dryad-mage', 'ward'],
  ['aqua-alpha-wolf', 'haste'],
  ['aqua-slime-atk', 'bulwark'],
  ['flowering-treant', 'vigor'],
  ['mommy-bear', 'bulwark'],
  ['aqua-slime-boss', 'mend'],
]);

export function eliteBuffOf(slug: string): EliteBuff {
  return eliteBuffTable.get(slug) ?? 'fury';
}

export function hasBuff(buffs: Buffs | undefined, kind: EliteBuff): boolean {
  return (buffs?.[kind] ?? 0) > 0;
}

export function buffPct(buffs: Buffs | undefined, kind: EliteBuff): number {
  return hasBuff(buffs, kind) ? eliteBuffPct[kind] : 0;
}

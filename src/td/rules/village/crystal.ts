// The crystal: its strength, its mending, what burns on it, and its own shot.
import { classesOf } from '../../content/creature.ts';
import { worldKnob } from '../../content/omens.ts';
import { branchGeneralBonus } from '../../content/talents.ts';
import { topCrystalLevel } from '../../content/top-levels.ts';
import type { Board, SimState } from '../../state/records.ts';
import { crystalTarget, monstersNear } from '../hits/reach.ts';
import { ageStacks, weightedSum } from '../hits/stacks.ts';
import { damageMonster, hitDamage, monsterPower } from '../horde/monsters.ts';
import { wornStats } from '../watch/tower-stats.ts';

const burnTicks = 30;
export const healBankPct = 8;
export const mostGearHpPct = 25;
/** The part of the health that the town's gear gives which reaches the crystal. */
export const gearHpPart = 4;
const plainCooldown = 1400;

/** From which level it casts them, how long they last, and how long after their beginning they can be cast again. */
export const crystalSpells = {
  shield: { level: 3, ticks: 60, rest: 300 },
  rapid: { level: topCrystalLevel, ticks: 100, rest: 300, damagePct: 400 },
} as const;

/** What each level above the first adds to its health and its damage. */
const crystalGrowth = { hpPct: 30, damagePct: 55 } as const;

export function crystalBaseHp(level: number): number {
  return Math.floor((30000 * (100 + crystalGrowth.hpPct * (level - 1))) / 100);
}

/** Gear worn by the town's creatures makes the crystal a little harder; the hero's does not. */
export function crystalMaxHp(board: Board): number {
  const base = crystalBaseHp(board.crystalLevel);
  let worn = 0;
  for (const tower of board.towers) if (tower.worn) worn += wornStats(tower.worn).hpPct;
  return worn === 0
    ? base
    : Math.floor((base * (100 + Math.min(mostGearHpPct, Math.floor(worn / gearHpPart)))) / 100);
}

/** What is left of it in whole percent; never 0 while it stands. */
export function crystalPct(board: Board): number {
  return Math.min(100, Math.max(0, Math.ceil((100 * board.crystalHp) / crystalMaxHp(board))));
}

/** Called when the maximum may have changed: a standing crystal gains what the new one has more. */
export function refitCrystal(board: Board, oldMax: number): void {
  const max = crystalMaxHp(board);
  if (max > oldMax && board.crystalHp > 0) board.crystalHp += max - oldMax;
  board.crystalHp = Math.min(board.crystalHp, max);
}

export function crystalDamage(level: number): number {
  return Math.floor((1400 * (100 + crystalGrowth.damagePct * (level - 1))) / 100);
}

export function crystalUpgradeCost(level: number): number {
  return 120 * level + 60;
}

// --- Mending ---------------------------------------------------------------------------------------------

/** What withering monsters leave of a heal. */
export function witherCut(board: Board, gain: number): number {
  let wither = 0;
  for (const monster of board.monsters) {
    if (monster.pow && monster.hp > 0) wither = Math.max(wither, monsterPower(monster, 'wither'));
  }
  return wither > 0 ? Math.floor((gain * (100 - wither)) / 100) : gain;
}

export function mendCrystal(board: Board, pct: number): void {
  const max = crystalMaxHp(board);
  const gain = witherCut(board, Math.floor((max * pct) / 100));
  board.crystalHp = Math.min(max, board.crystalHp + gain);
}

/** Plants that know how keep a standing crystal mending by itself. */
export function mendFromWellspring(board: Board): void {
  const bonus = branchGeneralBonus(board.talents, 'plant', 'wellspring');
  if (bonus <= 0 || board.crystalHp <= 0) return;
  if (!board.towers.some((tower) => classesOf(tower.bodyClass).includes('plant'))) return;
  const max = crystalMaxHp(board);
  board.crystalHp = Math.min(max, board.crystalHp + Math.floor((bonus * max) / 30000));
}

/** Healing by creatures comes out of a bank that refills a tenth a tick, so that many healers do not add up. */
export function healBank(board: Board, heals: readonly number[]): void {
  const max = crystalMaxHp(board);
  const cap = Math.floor((max * healBankPct) / 100);
  board.mendBank = Math.min(cap, board.mendBank + Math.floor((cap * 100) / 1000));
  if (heals.length === 0 || board.crystalHp <= 0) return;
  const sum = weightedSum(heals.map((amount) => ({ amount })));
  const gain = witherCut(board, Math.min(sum, board.mendBank));
  board.mendBank -= gain;
  board.crystalHp = Math.min(max, board.crystalHp + gain);
}

/** What one heal gives this crystal: a creature's stats name what the smallest one gets. */
export function healFor(board: Board, heal: number): number {
  return Math.floor((heal * crystalMaxHp(board)) / crystalBaseHp(1));
}

// --- Burns -----------------------------------------------------------------------------------------------

export function addBurn(board: Board, amount: number): void {
  board.burns.push({ amount, ticks: burnTicks });
}

/** Venom goes on after the bite, but never takes the crystal's last point. */
export function burnCrystal(board: Board): void {
  if (board.burns.length === 0) return;
  if (board.crystalHp > 0) {
    const burning = weightedSum(
      board.burns.map(({ amount }) => ({ amount: Math.floor(amount / burnTicks) })),
    );
    board.crystalHp = Math.max(1, board.crystalHp - burning);
  }
  ageStacks(board.burns);
}

// --- Its shot --------------------------------------------------------------------------------------------

/** Its cooldown after a shot. */
export function crystalPause({ afflictions, rapidTicks }: Board): number {
  const pause = Math.max(1, Math.floor(plainCooldown / (100 + worldKnob(afflictions, 'crystalRate'))));
  return rapidTicks > 0 ? Math.max(1, Math.floor(pause / 3)) : pause;
}

/** What a shot takes now from a target without any defence. */
export function crystalShot({ crystalLevel, rapidTicks }: Board): number {
  const plain = crystalDamage(crystalLevel);
  return rapidTicks > 0 ? Math.floor((plain * crystalSpells.rapid.damagePct) / 100) : plain;
}

export function fireCrystal(state: SimState, board: Board): void {
  if (board.crystalCooldown > 0) {
    board.crystalCooldown -= 1;
    return;
  }
  const target = crystalTarget(board);
  if (!target) return;

  const full = crystalShot(board);
  const hit = board.rapidTicks > 0 ? monstersNear(board, target) : [target];
  let damage = 0;
  const splash: number[] = [];
  const dealt: number[] = [];
  for (const monster of hit) {
    const taken = hitDamage(monster, monster === target ? full : Math.floor((full * 60) / 100));
    damageMonster(monster, taken);
    if (monster === target) damage = taken;
    else {
      splash.push(monster.id);
      dealt.push(taken);
    }
  }

  board.crystalCooldown = crystalPause(board);
  state.events.push({
    kind: 'crystalFired',
    board: board.id,
    monster: target.id,
    x: target.x,
    damage,
    splash,
    dealt,
  });
}

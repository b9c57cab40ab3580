// What the standing totems give, and to whom they are kin.
import { classesOf, type CreatureClass } from '../../content/creature.ts';
import {
  softCap,
  totemLevelMultiplier,
  towerEffectKinds,
  type TotemDef,
  type TotemEffect,
  type TotemEffectKind,
} from '../../content/totems.ts';
import type { Board, StandingTotem } from '../../state/records.ts';

/** How many times over a creature feels a part of its own class. */
export const totemKinMult = 2;
/** What parts of one class add to each other. */
export const totemPairPct = 50;

/** What all totems of the board together give of one kind; `target` are the classes of whoever receives it. */
export function totemBonus(board: Board, kind: TotemEffectKind, target?: readonly CreatureClass[]): number {
  return softCap(kind, totemSum(board, kind, target));
}

function totemSum(board: Board, kind: TotemEffectKind, target?: readonly CreatureClass[]): number {
  let sum = 0;
  for (const totem of board.totems) {
    for (const effect of totem.def.effects) {
      if (effect.kind === kind) sum += totemEffectPct(board, totem, effect, target);
    }
  }
  return sum;
}

/** What one effect of a standing totem comes to: its share of what all of them give of that kind. */
export function totemEffectShare(
  board: Board,
  totem: StandingTotem,
  effect: TotemEffect,
  target?: readonly CreatureClass[],
): number {
  const sum = totemSum(board, effect.kind, target);
  const own = totemEffectPct(board, totem, effect, target);
  return sum === 0 ? 0 : Math.round((own * softCap(effect.kind, sum)) / sum);
}

/** One effect at the totem's level: twice as much for its own class, half as much again beside its like. */
export function totemEffectPct(
  board: Board,
  totem: StandingTotem,
  effect: TotemEffect,
  target?: readonly CreatureClass[],
): number {
  const { def, level } = totem;
  if (!def.effects.includes(effect)) return 0;
  const cls = effectClass(def, effect);
  let pct = effect.pct * totemLevelMultiplier(level);
  if (isForTowers(effect.kind) && target?.includes(cls)) pct *= totemKinMult;
  if (hasLikeEffect(def, effect, cls) || hasLikeTotem(board, totem, cls))
    pct = (pct * (100 + totemPairPct)) / 100;
  return Math.round(pct);
}

function isForTowers(kind: TotemEffectKind): boolean {
  return (towerEffectKinds as readonly string[]).includes(kind);
}

/** Old stones name no class for an effect; it then has the totem's own. */
function effectClass(def: TotemDef, effect: TotemEffect): CreatureClass {
  return effect.cls ?? def.affinity;
}

function hasLikeEffect(def: TotemDef, effect: TotemEffect, cls: CreatureClass): boolean {
  if (!def.parts) return false;
  return def.effects.some((other) => other !== effect && effectClass(def, other) === cls);
}

function hasLikeTotem(board: Board, totem: StandingTotem, cls: CreatureClass): boolean {
  return board.totems.some((other) => other !== totem && totemKin(other.def).includes(cls));
}

/** The classes a totem favours. */
export function totemKin(def: TotemDef): CreatureClass[] {
  if (def.effects.length === 0) return [def.affinity];
  return [...new Set(def.effects.map((effect) => effectClass(def, effect)))];
}

/** How many of the town's creatures, fallen ones and the hero included, are kin of a totem. */
export function totemKinCount(board: Board, totem: StandingTotem): number {
  const kin = totemKin(totem.def);
  const bodies = board.hero ? [...board.towers, board.hero] : board.towers;
  return bodies.filter((body) => classesOf(body.bodyClass).some((cls) => kin.includes(cls))).length;
}

/** A totem only stands where some creature of the town is its kin. */
export function totemKinOnBoard(board: Board, def: TotemDef): boolean {
  const kin = totemKin(def);
  return board.towers.some((tower) => classesOf(tower.bodyClass).some((cls) => kin.includes(cls)));
}

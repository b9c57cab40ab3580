// What players and fights ask of the talent trees. The experience and the ranks learned belong to the player's
// record; here they are only read.
import { translate } from '../../i18n/translate.ts';
import { perkKey, shapeNames, type BodyShape, type CreatureClass, type CreaturePart } from './creature.ts';
import { familyName, monsterFamilyOf, monsters, raidCaps, type RaidKind } from './monsters.ts';
import { pvpRules } from './pvp-rules.ts';
import {
  branchNodes,
  talentBranches,
  talentNodes,
  type TalentBranch,
  type TalentEffect,
  type TalentNode,
  type TalentSubject,
} from './talent-nodes.ts';
import { executeFrom, slotTalentStat, talentEffectTexts, type TalentKind } from './talent-trees.ts';

/** Ranks learned, by node id. */
export type TalentRanks = Readonly<Record<string, number>>;

/** The most points that a branch holds. */
export function branchCap(branch: TalentBranch): number {
  return branch === 'mob' ? 20 : 40;
}

/** The node of exactly this part, in the tree of the part's own class. */
export function partTalentKey({ cls, slot, value }: CreaturePart): string {
  return perkKey(cls, slot, value);
}

export function bodyTalentKey(cls: CreatureClass, shape: BodyShape): string {
  return `${cls}-body-${shape}`;
}

// Experience and points

const topTalentLevel = 100;

/** What a player can earn in a day, over all classes. */
export const dailyClassXp = 8000;

export function xpForLevel(level: number): number {
  return 250 + 90 * Math.max(0, level);
}

export interface TalentLevel {
  level: number;
  /** Experience gathered on the way to the next level. */
  into: number;
  need: number;
}

export function talentLevel(xp: number): TalentLevel {
  let into = Math.max(0, Math.floor(xp));
  for (let level = 0; level < topTalentLevel; level++) {
    const need = xpForLevel(level);
    if (into < need) return { level, into, need };
    into -= need;
  }
  return { level: topTalentLevel, into: 0, need: xpForLevel(topTalentLevel) };
}

export function branchSpent(ranks: TalentRanks, branch: TalentBranch): number {
  return branchNodes(branch).reduce((sum, node) => sum + (ranks[node.id] ?? 0), 0);
}

export function pointsLeft(ranks: TalentRanks, branch: TalentBranch, xp: number): number {
  const earned = Math.min(talentLevel(xp).level, branchCap(branch));
  return Math.max(0, earned - branchSpent(ranks, branch));
}

export function needsMet(ranks: TalentRanks, node: TalentNode): boolean {
  return node.needs.every((need) => (ranks[need] ?? 0) > 0);
}

/** Why the node cannot take a rank now, or nothing when it can. */
export function talentRefusal(ranks: TalentRanks, xp: number, node: TalentNode): string | undefined {
  const { cls } = node;
  const spent = branchSpent(ranks, cls);
  if ((ranks[node.id] ?? 0) >= node.ranks) return translate('Already at its last rank.');
  if (!needsMet(ranks, node)) return translate('What it grows from is not learned yet.');
  if (spent >= branchCap(cls)) {
    return translate('This branch holds {n} points and it is full. Forget it to build it differently.', {
      n: branchCap(cls),
    });
  }
  if (spent < talentLevel(xp).level) return undefined;
  return cls === 'mob'
    ? translate('No raid points left. Send monsters over the fence to earn more.')
    : translate('No {cls} points left. Field {cls} Ombrels to earn more.', { cls: translate(cls) });
}

/** What it costs to forget a branch, in the branch's own experience. */
export function talentResetCost(spent: number): number {
  return Math.max(0, spent) * 200;
}

/** For one kill, shared among the classes that took part. */
export function classXpPerKill(wave: number, boss: boolean): number {
  return Math.max(1, wave) * (boss ? 5 : 1);
}

/** For sending `count` of a monster over the fence. */
export function raidXp(slug: string, count: number): number {
  const shards = monsters.find((monster) => monster.slug === slug)?.shards ?? 0;
  return Math.floor(shards * Math.max(0, count));
}

// Bonuses. Fights ask for them many times a tick, so the nodes that give a kind are looked up once.

interface Giver {
  id: string;
  per: number;
}

const generalGivers = new Map(
  talentBranches.map((branch) => [branch, giversByKind(branchNodes(branch))] as const),
);

function giversByKind(nodes: readonly TalentNode[]): ReadonlyMap<TalentKind, readonly Giver[]> {
  const givers = new Map<TalentKind, Giver[]>();
  for (const { id, general } of nodes) {
    for (const { kind, per } of general) givers.set(kind, [...(givers.get(kind) ?? []), { id, per }]);
  }
  return givers;
}

export function nodeBonus(
  ranks: TalentRanks,
  nodeId: string,
  list: 'general' | 'specific',
  kind: TalentKind,
): number {
  const rank = ranks[nodeId];
  const node = rank ? talentNodes.get(nodeId) : undefined;
  return rank && node ? sumOf(node[list], kind) * rank : 0;
}

export function branchGeneralBonus(ranks: TalentRanks, branch: TalentBranch, kind: TalentKind): number {
  let sum = 0;
  for (const { id, per } of generalGivers.get(branch)?.get(kind) ?? []) sum += per * (ranks[id] ?? 0);
  return sum;
}

/** A creature of two classes has the better of its two trees, not both. */
export function bestGeneralBonus(
  ranks: TalentRanks,
  creatureClasses: readonly CreatureClass[],
  kind: TalentKind,
): number {
  return Math.max(0, ...creatureClasses.map((cls) => branchGeneralBonus(ranks, cls, kind)));
}

/** All that a creature has of one kind. A part counts in the tree of its own class, whatever the body. */
export function talentBonus(
  ranks: TalentRanks,
  creatureClasses: readonly CreatureClass[],
  parts: readonly CreaturePart[],
  shape: BodyShape | undefined,
  kind: TalentKind,
): number {
  let sum = bestGeneralBonus(ranks, creatureClasses, kind);
  for (const part of parts) {
    if (slotTalentStat[part.slot] === kind) sum += nodeBonus(ranks, partTalentKey(part), 'specific', kind);
  }
  if (!shape) return sum;
  const body = creatureClasses.map((cls) => nodeBonus(ranks, bodyTalentKey(cls, shape), 'specific', kind));
  return sum + Math.max(0, ...body);
}

/** What a sent monster has of one kind; without a slug, what everything sent has. */
export function raidBonus(ranks: TalentRanks, kind: RaidKind, slug?: string): number {
  let sum = branchGeneralBonus(ranks, 'mob', kind);
  if (slug !== undefined) {
    for (const node of branchNodes('mob')) {
      if (favours(node.subject, slug)) sum += nodeBonus(ranks, node.id, 'specific', kind);
    }
  }
  return Math.min(raidCaps[kind], sum);
}

function favours(subject: TalentSubject, slug: string): boolean {
  if (subject.kind === 'monster') return subject.slug === slug;
  return (
    subject.kind === 'ability' && subject.family !== undefined && subject.family === monsterFamilyOf(slug)
  );
}

function sumOf(effects: readonly TalentEffect[], kind: TalentKind): number {
  return effects.reduce((sum, effect) => (effect.kind === kind ? sum + effect.per : sum), 0);
}

// Texts

export function talentEffectText({ kind, per }: TalentEffect, rank = 1): string {
  const terms = { n: per * Math.max(1, rank), low: executeFrom, bites: pvpRules.biteMax };
  return translate(talentEffectTexts[kind], terms);
}

export function effectsText(effects: readonly TalentEffect[], rank = 1): string {
  return effects.map((effect) => talentEffectText(effect, rank)).join(', ');
}

/** Whom the node's specific bonus is for. */
export function talentSubjectText({ cls, name, subject }: TalentNode): string {
  switch (subject.kind) {
    case 'body':
      return translate('{cls} Ombrels with a {shape} body', {
        cls: translate(cls),
        shape: translate(shapeNames[subject.shape]),
      });
    case 'part':
      return translate('Ombrels wearing a {name}', { name });
    case 'monster':
      return translate('a {name} you send', { name });
    case 'ability':
      return subject.family
        ? translate('anything you send from the {family}', { family: familyName(subject.family) })
        : '';
    case 'capstone':
      return '';
  }
}

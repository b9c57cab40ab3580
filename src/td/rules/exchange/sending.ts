// Monsters sent over the fence: their price, and what arrives on the other side.
import { mobUpPct, type MobUpKind, type MobUpLevels } from '../../content/den.ts';
import type { MonsterDef } from '../../content/monsters.ts';
import { raidBonus } from '../../content/talents.ts';
import { monsterHp } from '../../content/waves.ts';
import { makeMonster, type Board, type SimState, type Spawn } from '../../state/records.ts';
import { eliteBuffOf, eliteRules } from '../horde/elite-buffs.ts';
import { monsterFigures, type MonsterFigures } from '../horde/monsters.ts';
import { hpOnRoad } from '../horde/spawn.ts';
import { totemBonus } from '../watch/totem-bonus.ts';
import { opponentAura, powersOfSent, sentHp } from './aura.ts';
import { otherBoard } from './outbound.ts';

/** In moonshards; a monster that cannot be sent has no price. */
export function sendPrice(board: Board, monster: MonsterDef, count: number, elite = false): number {
  const thrift = raidBonus(board.talents, 'thrift', monster.slug);
  const each = Math.max(1, Math.floor(((monster.sendCost ?? 0) * (100 - thrift)) / 100));
  return each * (elite ? eliteRules.sendMult : 1) * Math.max(0, Math.floor(count));
}

/** A sent monster on its way; its health goes by the wave of the board that receives it. */
export function sentPending(
  def: MonsterDef,
  receiver: Board,
  lane: number | undefined,
  up: MobUpLevels,
  elite = false,
): Spawn {
  const hp = monsterHp(def, Math.max(1, receiver.wave));
  const spawn: Spawn = { def, hp: elite ? hp * eliteRules.hpMult : hp, sent: true, up };
  if (lane !== undefined) spawn.lane = lane;
  if (elite) spawn.elite = eliteBuffOf(def.slug);
  return spawn;
}

// --- What the panels show --------------------------------------------------------------------------------

export interface SentPreview extends MonsterFigures {
  hp: number;
}

/** A monster as it would arrive on the other side, before totems and formations. */
export function sentPreview(sender: Board, target: Board, def: MonsterDef, elite = false): SentPreview {
  const pow = powersOfSent(sender, def.slug);
  const up = { ...sender.mobUp };
  const plain = monsterHp(def, Math.max(1, target.wave));
  const hp = hpOnRoad(target, sentHp(elite ? plain * eliteRules.hpMult : plain, 0, pow, up, 0));
  const monster = makeMonster({ id: 0, def, lane: 0, x: 0, hp, pow, up });
  if (elite) Object.assign(monster, { elite: eliteBuffOf(def.slug), resist: eliteRules.resistPct });
  return { hp, ...monsterFigures(target, monster) };
}

export const mobUpStats = ['hp', 'bite', 'speed', 'poison', 'slow', 'stun', 'root', 'armour'] as const;

export type IncomingMods = Record<(typeof mobUpStats)[number], number> & {
  /** What the other side's talents add to the monsters it sends. */
  sent: SentTalents;
};

/** What the monsters at a board carry, in percent. */
export function incomingMods(state: SimState, board: Board): IncomingMods {
  const { ferocity, shroud, armor, den, shapes } = opponentAura(state, board);
  const expose = totemBonus(board, 'expose');
  const upgrade = (kind: MobUpKind): number => mobUpPct(kind, den[kind]);
  const resist = (kind: MobUpKind): number => upgrade(kind) + Math.max(0, shroud - expose);
  return {
    hp: ferocity + upgrade('hp') + shapes.hp,
    bite: ferocity + shapes.bite + upgrade('bite'),
    speed: upgrade('speed'),
    poison: resist('poison'),
    slow: resist('slow'),
    stun: resist('stun'),
    root: resist('root'),
    armour: Math.min(60, Math.max(-60, Math.floor(armor - totemBonus(board, 'weaken')))),
    sent: sentTalents(state, board),
  };
}

export interface SentTalents {
  hp: number;
  bite: number;
  speed: number;
  resist: number;
}

export function sentTalents(state: SimState, board: Board): SentTalents {
  const sender = otherBoard(state, board);
  if (!sender) return { hp: 0, bite: 0, speed: 0, resist: 0 };
  return {
    hp: raidBonus(sender.talents, 'hardy'),
    bite: raidBonus(sender.talents, 'brawn'),
    speed: raidBonus(sender.talents, 'swift'),
    resist: raidBonus(sender.talents, 'ward'),
  };
}

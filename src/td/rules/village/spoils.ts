// The end of a tick: the dead leave the field, and what they leave behind.
import { classes } from '../../content/creature.ts';
import { gear } from '../../content/gear.ts';
import { bagCount, bagSize, items, type ItemDef } from '../../content/items.ts';
import { bossRules, runnerRules } from '../../content/monsters.ts';
import { worldKnob } from '../../content/omens.ts';
import { classXpPerKill } from '../../content/talents.ts';
import type { Board, Drop, DropKind, Monster, SimState } from '../../state/records.ts';
import { monsterVisible } from '../ground/light.ts';
import { gainHeroXp, heroXpForKill } from '../hero/hero-growth.ts';
import { dropX, dropY } from '../hits/reach.ts';
import { eliteRules } from '../horde/elite-buffs.ts';
import { monsterPower, wardFloor } from '../horde/monsters.ts';
import { countZekMob } from '../horde/zek.ts';
import { dropStream } from '../streams.ts';
import { plantClusterShards } from '../watch/layout-bonus.ts';
import { totemBonus } from '../watch/totem-bonus.ts';
import { dustRoll, gearDropRoll, itemDropRoll, mostDust } from './drop-rolls.ts';
import { activeGems, gemLootBonus } from './gems.ts';
import { addTo } from './loot.ts';
import { takeSoul } from './souls.ts';

export const dustFrom = 20;
/**
 * How many ticks a drop lies on the road. There is no entry for a present, which is why `leave`
 * does not accept that kind.
 */
const lives = { rune: 400, gear: 1200, item: 1200, candy: 200, shards: 200, dew: 200 } as const;

/**
 * Packs the living to the front of the same array while reading it. `kept` never runs ahead of the
 * read position, so no unread monster is overwritten: with hp 5, 0 and 3 the first stays in place
 * and the third moves to index 1.
 */
export function sweepDead(state: SimState, board: Board): void {
  const { monsters } = board;
  let kept = 0;
  for (const monster of monsters) {
    wardFloor(monster);
    // A dead monster marked `gone` leaves the list as well, but pays nothing.
    if (monster.hp > 0) board.monsters[kept++] = monster;
    else if (!monster.gone) rewardKill(state, board, monster);
  }
  // Without this cut the tail would still hold the dead, and the living that were moved forward a
  // second time.
  board.monsters.length = kept;
}

/**
 * Pays for one kill. The dust roll, the soul and the drops draw from `board.rng` in turn, so
 * swapping these steps gives other results from the same random stream.
 */
function rewardKill(state: SimState, board: Board, monster: Monster): void {
  const wave = Math.max(1, board.wave);
  const shards = killShards(board, monster);
  board.moonshards += shards;
  board.kills += 1;
  shareClassXp(board, monster, classXpPerKill(wave, monster.boss));
  const dust = gatherDust(board, monster);
  takeSoul(state, board, monster);

  const { id, x, boss, sent, def } = monster;
  state.events.push({
    kind: 'killed',
    board: board.id,
    monster: id,
    slug: def.slug,
    x,
    shards,
    boss,
    dust,
    sent,
  });
  board.feats.shardsEarned += shards;
  if (boss) board.feats.bossesFelled += 1;
  if (board.hero) gainHeroXp(state, board, board.hero, heroXpForKill(board.wave, boss));
  leaveDrops(state, board, monster, shards);
}

/**
 * Each percentage is applied to the rounded result of the one before. A base of 10 with a bonus of
 * 15, a `deny` of 20 and a knob of 50 makes 11, then 8, then 12.
 */
export function killShards(board: Board, monster: Monster): number {
  let base = monster.def.shards;
  if (monster.boss) base *= bossRules.shardsMult;
  else if (monster.elite !== undefined) base *= eliteRules.shardsMult;
  const more = plantClusterShards(board) + totemBonus(board, 'shards');
  const raised = Math.floor((base * (100 + more)) / 100);
  const paid = Math.floor((raised * (100 - monsterPower(monster, 'deny'))) / 100);
  // A `deny` above 100 would turn the result negative; the floor of 0 keeps a kill from costing
  // shards.
  return Math.max(0, Math.floor((paid * (100 + worldKnob(board.afflictions, 'shards'))) / 100));
}

/** Each class learns by the share of the damage it dealt. */
function shareClassXp(board: Board, { dmgBy }: Monster, xp: number): void {
  if (!dmgBy) return;
  const total = classes.reduce((sum, cls) => sum + (dmgBy[cls] ?? 0), 0);
  if (total <= 0) return;
  for (const cls of classes) {
    // Rounded down for each class, so a remainder is lost: 10 xp over damage of 2 and 1 gives 6
    // and 3.
    const share = Math.floor((xp * (dmgBy[cls] ?? 0)) / total);
    if (share > 0) board.classXp[cls] = (board.classXp[cls] ?? 0) + share;
  }
}

function gatherDust(board: Board, monster: Monster): number {
  let dust = 0;
  if (board.wave >= dustFrom && board.dust < mostDust) {
    dust = dustRoll(board.rng.int(1000), monster.boss, board.dust);
  }
  if (monster.runner && !monster.zek) {
    // The roll above counts against the same limit: 3 short of `mostDust` with 2 just rolled
    // leaves a runner at most 1.
    dust += Math.max(0, Math.min(runnerRules.dust, mostDust - board.dust - dust));
  }
  if (monster.zek) {
    const zek = countZekMob(board, 'killed');
    if (monster.zekIdx !== undefined) zek.fell.push(monster.zekIdx);
  }
  board.dust += dust;
  return dust;
}

// --- What lies on the road afterwards --------------------------------------------------------------------

/** The order of these is the order of draws; a rune or an item ends it. */
function leaveDrops(state: SimState, board: Board, monster: Monster, shards: number): void {
  if (leaveRune(state, board, monster)) return;
  giveGear(state, board);
  leaveGear(state, board, monster);
  leaveCandy(state, board, monster);
  if (leaveItem(state, board, monster)) return;
  leaveShardsOrDew(state, board, monster, shards);
}

/**
 * `named` goes into the event alone. The drop keeps only `amount`, which for gear and items is the
 * index that `takeDrop` looks up later.
 */
function leave(
  state: SimState,
  board: Board,
  monster: Monster,
  kind: Exclude<DropKind, 'present'>,
  amount: number,
  named: { gear?: string; item?: string } = {},
): void {
  const drop: Drop = {
    id: board.nextId++,
    kind,
    x: dropX(board, monster),
    y: dropY(board, monster),
    amount,
    ticks: lives[kind],
    life: lives[kind],
  };
  board.drops.push(drop);
  state.events.push({
    kind: 'drop',
    board: board.id,
    id: drop.id,
    drop: kind,
    x: drop.x,
    y: drop.y,
    ...named,
  });
}

/** In duels a rune shows one digit of the other side's hex code. */
function leaveRune(state: SimState, board: Board, monster: Monster): boolean {
  if (state.boards.length < 2) return false;
  // A rune still lying on the road counts as missing, so the same one may drop twice; `takeDrop`
  // adds it only once.
  const missing = [0, 1, 2, 3].filter((rune) => !board.runes.includes(rune));
  if (missing.length === 0 || !(monster.boss || board.rng.int(100) < 10)) return false;
  leave(state, board, monster, 'rune', missing[board.rng.int(missing.length)]!);
  return true;
}

/** A story stop may hand out one piece of gear. */
function giveGear(state: SimState, board: Board): void {
  // The gift goes straight into the gear without lying on the road, so its pickup event needs a
  // fresh id. `given` makes it happen once, and an unknown gear id returns before that mark is
  // set.
  const gift = state.gearGift;
  if (!gift || gift.given || board.wave < gift.wave) return;
  const amount = gear.findIndex((def) => def.id === gift.gear);
  if (amount < 0) return;
  gift.given = true;
  addTo(board.gear, gift.gear, 1);
  const id = board.nextId++;
  state.events.push({ kind: 'pickup', board: board.id, id, drop: 'gear', reward: 'gear', amount });
}

function leaveGear(state: SimState, board: Board, monster: Monster): void {
  const rng = dropStream(state, board, 'gear', monster);
  // The order of the rolls matters, and a board with gems draws a fourth one after these.
  const rolls = [rng.int(1000), rng.int(100), rng.int(1000000)] as const;
  const index = board.gems
    ? gearDropRoll(...rolls, monster.boss, gemLootBonus(activeGems(board)), rng.int(10))
    : gearDropRoll(...rolls, monster.boss);
  if (index !== undefined) leave(state, board, monster, 'gear', index, { gear: gear[index]!.id });
}

function leaveCandy(state: SimState, board: Board, monster: Monster): void {
  if (board.event !== 'hollow' || monster.sent) return;
  const rng = dropStream(state, board, 'candy', monster);
  // Bosses skip this roll and leave 10 candy. Others leave some in 45 of 100 cases: 1 when
  // visible, 2 when not.
  if (!monster.boss && rng.int(100) >= 45) return;
  const small = monsterVisible(board, monster) ? 1 : 2;
  leave(state, board, monster, 'candy', monster.boss ? 10 : small);
}

function leaveItem(state: SimState, board: Board, monster: Monster): boolean {
  // A full bag ends this before any roll, and answering false lets shards or dew have their turn.
  if (bagCount(board.items) >= bagSize) return false;
  const rng = dropStream(state, board, 'item', monster);
  const index = itemDropRoll(rng.int(1000), rng.int(1000000), board.wave, monster.boss);
  if (index === undefined || isForNobody(state, board, items[index]!)) return false;
  leave(state, board, monster, 'item', index, { item: items[index]!.id });
  return true;
}

/** A day of the story has no hero to mend, and what cannot be used would keep its place in the bag for good. */
const isForNobody = ({ lastWave }: SimState, { hero }: Board, { kind }: ItemDef): boolean =>
  kind === 'mend-hero' && lastWave !== undefined && !hero;

function leaveShardsOrDew(state: SimState, board: Board, monster: Monster, shards: number): void {
  // For an ordinary monster, 12 in 100 and then 70 in 100 come to about 8.4 shard drops and 3.6
  // dew drops per 100 kills that get this far. Such shards come on top of those already paid for
  // the kill.
  if (!monster.boss && board.rng.int(100) >= 12) return;
  if (board.rng.int(100) < 70) leave(state, board, monster, 'shards', Math.max(20, shards));
  else leave(state, board, monster, 'dew', 8);
}

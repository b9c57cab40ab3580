// A monster as one list of a snapshot: how it is written, and how the other side reads it.
import { noMobUp, type MobUpLevels } from '../content/den.ts';
import { monsters, type MonsterDef } from '../content/monsters.ts';
import { bomberOf } from '../rules/horde/bombs.ts';
import { monsterPower, slowPct } from '../rules/horde/monsters.ts';
import { makeMonster, type Board, type Monster } from '../state/records.ts';
import { finiteOr } from '../untrusted.ts';

/** Where the fields begin that not every version of the game sends. */
const tailStart = 15;
/**
 * The two flags share one number as bits: a sent boss travels as 3.
 */
const bossFlag = 1;
const sentFlag = 2;
/** More than any honest monster carries. */
const most = { poison: 8, slows: 8 } as const;

/**
 * The order is a contract with readMonster, which takes the places apart by position. There must
 * be exactly tailStart places before the tail, and of the poison only the number of doses is sent.
 */
export function packMonster(monster: Monster): (number | string)[] {
  // oxfmt-ignore
  return [
    monster.id, monster.def.slug, monster.lane, monster.x, monster.hp, monster.maxHp,
    (monster.boss ? bossFlag : 0) + (monster.sent ? sentFlag : 0),
    monster.poison.length, slowPct(monster), monster.stunTicks, monster.paralyzeTicks,
    monster.up?.speed ?? 0, monster.sleepTicks, monster.fearTicks, monsterPower(monster, 'swift'),
    ...packMonsterTail(monster),
  ];
}

/** Each slow takes two places. */
export function packMonsterTail(monster: Monster): number[] {
  // Four fixed places, then the pairs: two slows make a tail of eight.
  return [
    monster.resist,
    monster.up?.slow ?? 0,
    monsterPower(monster, 'ward'),
    monster.slow.length,
    ...monster.slow.flatMap(({ amount, ticks }) => [amount, ticks]),
  ];
}

const defBySlug = new Map<unknown, MonsterDef>(monsters.map((def) => [def.slug, def]));

/** Nothing for a kind that is not known. `before` is the monster as the last snapshot left it. */
export function readMonster(
  board: Board,
  entry: readonly unknown[],
  before: Monster | undefined,
): Monster | undefined {
  const bomber = bomberOf(board);
  // The bomber's definition depends on the board, so it is compared before the shared table is
  // asked.
  const def = entry[1] === bomber.slug ? bomber : defBySlug.get(entry[1]);
  if (!def) return undefined;
  // oxfmt-ignore
  const [
    id = 0, , lane = 0, x = 0, hp = 0, maxHp = 0,
    flags = 0,
    doses = 0, slow = 0, stunTicks = 0, paralyzeTicks = 0,
    speedUp = 0, sleepTicks = 0, fearTicks = 0, swift,
  ] = entry.map((value) => finiteOr(value));

  // An existing monster is changed in place, and fields that the entry does not carry survive.
  const monster = before ?? makeMonster({ id, def, lane: 0, x: 0, hp: 0, maxHp: 1 });
  const poisonCount = Math.min(most.poison, Math.max(0, Math.floor(doses)));
  Object.assign(monster, {
    def,
    lane,
    x,
    hp,
    maxHp: Math.max(1, maxHp),
    boss: (flags & bossFlag) !== 0,
    sent: (flags & sentFlag) !== 0,
    bomber: def === bomber,
    poison: Array.from({ length: poisonCount }, () => ({ amount: 0, ticks: 1, cls: undefined })),
    slow: slow > 0 ? [{ amount: slow, ticks: 1, cls: undefined }] : [],
    stunTicks,
    paralyzeTicks,
    sleepTicks,
    fearTicks,
  } satisfies Partial<Monster>);
  // A list that ends earlier leaves swift undefined, and the monster keeps the power it had.
  if (swift !== undefined) monster.pow = { ...monster.pow, swift };
  const up = { ...noMobUp(), speed: speedUp };
  // Without a tail the single slow from above remains.
  if (entry.length > tailStart) readMonsterTail(monster, up, entry);
  monster.up = up;
  return monster;
}

export function readMonsterTail(monster: Monster, up: MobUpLevels, entry: readonly unknown[]): void {
  const [resist, slowUp, ward, count, ...slows] = entry.slice(tailStart);
  monster.resist = finiteOr(resist);
  up.slow = finiteOr(slowUp);
  monster.pow = { ...monster.pow, ward: finiteOr(ward) };
  // Empties the combined slow first, which would otherwise count on top of the single ones.
  monster.slow = [];
  // Slow i sits at places 2i and 2i + 1 after the count, and no more than eight are read.
  for (let i = 0; i < Math.min(most.slows, finiteOr(count)); i++) {
    const amount = finiteOr(slows[2 * i]);
    const ticks = Math.max(1, finiteOr(slows[2 * i + 1], 1));
    monster.slow.push({ amount, ticks, cls: undefined });
  }
}

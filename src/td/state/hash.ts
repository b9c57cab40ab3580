// The digits by which two machines tell whether they saw the same fight.
import { classes, rosterKey } from '../content/creature.ts';
import { mobUpKinds, type MobUpLevels } from '../content/den.ts';
import { raidKinds } from '../content/monsters.ts';
import { stockKinds } from '../content/village.ts';
import { StateHasher } from '../rng.ts';
import { oncePer } from '../rules/caches.ts';
import { poisonPerTick } from '../rules/hits/poison.ts';
import { slowPct } from '../rules/horde/monsters.ts';
import { wornGear } from '../rules/watch/tower-stats.ts';
import {
  eliteBuffKinds,
  type Board,
  type Hero,
  type Monster,
  type SimState,
  type Tower,
  type Ward,
} from './records.ts';

/**
 * A match condensed into eight digits: equal digits, equal fights. Recorded runs and the other side of a duel
 * compare them, so the order of everything written here, and the labels, are part of the rules.
 * Which fields are written stands in `hashed-fields.ts`.
 */
export function hashState(state: SimState): string {
  const hash = new StateHasher();
  hash.number(state.seed).number(state.tick);
  for (const board of state.boards) {
    // With `only` set, the other boards are left out, as their details may differ between the
    // machines. The comparison with undefined lets board 0 be chosen.
    if (state.only !== undefined && state.only !== board.id) continue;
    for (const feed of boardSections) feed(hash, board, state);
  }
  // Of the log only the length counts; two logs of equal length with different entries do not
  // differ here.
  return hash.number(state.log.length).hex();
}

type Section = (hash: StateHasher, board: Board, state: SimState) => void;

/**
 * The order is part of the digits: moving a section changes them for the same fight. A section
 * that applies only to some matches writes nothing in the others, so their digits do not depend on
 * it.
 */
const boardSections: readonly Section[] = [
  feedAura,
  feedHead,
  feedGems,
  feedDuel,
  feedOrlen,
  feedRest,
  feedRules,
  feedFeats,
  feedEarnings,
  feedNight,
  feedVillage,
  feedGear,
  feedItems,
  feedTotems,
  feedHexing,
  feedField,
  feedZek,
  feedSouls,
  feedTowers,
  feedHero,
  feedWards,
  feedMonsters,
];

/**
 * Values that matter only between two boards are written behind this test.
 */
const isDuel = (state: SimState): boolean => state.boards.length > 1;

/**
 * Writes the bare values without their count. Where the size of a list must count, the caller
 * writes it separately, as `feedTowers` does.
 */
function numbers(hash: StateHasher, values: readonly (number | undefined)[]): void {
  for (const value of values) hash.number(value);
}

/**
 * False and undefined both become 0, so a flag that was not set hashes like one switched off.
 */
function flag(value: boolean | undefined): number {
  return value ? 1 : 0;
}

/** By code units, whatever the language of the machine. */
function sortedKeys(record: object): string[] {
  // Sorting takes away the order in which keys were added: { b: 1, a: 2 } and { a: 2, b: 1 } both
  // give a, b.
  return Object.keys(record).sort();
}

function feedCounts(hash: StateHasher, counts: Readonly<Record<string, number>>): void {
  // A key is written even if its count is 0, so { a: 0 } is not the same input as an empty record.
  for (const key of sortedKeys(counts)) hash.text(key).number(counts[key]);
}

function feedUpgrades(hash: StateHasher, levels: MobUpLevels): void {
  // Goes by the fixed list of kinds, so position alone tells which level is meant and no labels
  // are needed.
  for (const kind of mobUpKinds) hash.number(levels[kind]);
}

// --- The board -------------------------------------------------------------------------------------------

function feedAura(hash: StateHasher, { aura, hexPending, outSeq }: Board, state: SimState): void {
  numbers(hash, [aura.ferocity, aura.shroud, aura.armor, flag(hexPending), outSeq]);
  feedUpgrades(hash, aura.den);
  if (isDuel(state)) numbers(hash, [aura.shapes.hp, aura.shapes.bite]);
}

function feedHead(hash: StateHasher, board: Board): void {
  // The generator's state goes in, so one extra random draw shows at once, before it has changed
  // anything visible.
  numbers(hash, [board.id, board.rng.state, board.crystalHp, board.crystalLevel]);
  numbers(hash, [board.shieldTicks, board.shieldCd, board.rapidTicks, board.rapidCd]);
  numbers(hash, [board.moonshards, board.wave, board.held, board.hornCd, board.kills]);
}

function feedGems(hash: StateHasher, { gems }: Board): void {
  // Without gems not even the label is written, which keeps such matches independent of this
  // section.
  if (!gems) return;
  hash.text('gems');
  numbers(hash, gems);
}

function feedDuel(hash: StateHasher, board: Board, state: SimState): void {
  if (!isDuel(state)) return;
  // The number of burns comes before the burns themselves, so the end of the list is marked.
  numbers(hash, [board.hornAsk, board.hornHeard, board.hornAt, board.mobXp, board.burns.length]);
  for (const { amount, ticks } of board.burns) hash.number(amount).number(ticks);
}

function feedOrlen(hash: StateHasher, { orlen }: Board): void {
  if (orlen) numbers(hash, [orlen.x, orlen.y, orlen.target]);
}

function feedRest(hash: StateHasher, board: Board): void {
  feedUpgrades(hash, board.mobUp);
  // `kills` goes in here as well as in `feedHead`, and the digits rest on both. A `deadAt` of null
  // becomes -1, which no tick can equal.
  numbers(hash, [board.kills, board.deadAt ?? -1, board.gifts, board.giftTimer, board.hexCd, board.boonCd]);
}

/** A board keeps its talents for the whole match. */
const talentIds = oncePer(sortedKeys);

function feedRules(hash: StateHasher, board: Board, state: SimState): void {
  for (const id of talentIds(board.talents)) hash.text(id).number(board.talents[id]);
  // No roster is written as -1, an empty one as 0, so the two stay apart.
  hash
    .number(board.week)
    .text(board.layout)
    .number(board.roster?.length ?? -1);
  for (const creature of board.roster ?? []) hash.text(rosterKey(creature)).number(creature.level);
  for (const omen of board.afflictions) hash.text(omen.id);
  // Compared with undefined, so a clock set to 0 is still written.
  if (state.clockPct !== undefined) hash.text('clock').number(state.clockPct);
  if (state.noHorns) hash.text('nohorns');
  hash.text(board.title ?? '');
}

function feedFeats(hash: StateHasher, { feats }: Board): void {
  numbers(hash, [feats.maxTowerLevel, feats.towersPlaced, feats.classes, feats.totemsStood]);
  numbers(hash, [feats.heroDeaths, feats.heroLevel, feats.abilitiesCast, feats.berriesEaten]);
  numbers(hash, [feats.bossesFelled, feats.sold, feats.rushed, feats.crystalHits]);
  numbers(hash, [feats.crystalLevel, feats.shardsEarned, feats.shardsPeak, feats.presentsTaken]);
}

function feedEarnings(hash: StateHasher, board: Board): void {
  // `classXp` starts empty and fills as classes earn. Going through all classes keeps one number
  // per class, in fixed order, with undefined for those still missing.
  for (const cls of classes) hash.number(board.classXp[cls]);
  hash.number(board.dust);
  const { bank, bankLow, bankPaid } = board;
  // The bank is left out while all three values are 0; one that differs brings in all three under
  // the label.
  if (bank !== 0 || bankLow !== 0 || bankPaid !== 0)
    hash.text('bank').number(bank).number(bankLow).number(bankPaid);
}

function feedNight(hash: StateHasher, board: Board): void {
  if (board.torchR) {
    hash.text('night');
    numbers(hash, board.torchR);
  }
  if (board.event === undefined) return;
  // The event's own name serves as the label. Of the lantern only its presence counts, not what it
  // holds.
  hash.text(board.event).number(board.candy).number(flag(board.lantern));
  numbers(hash, board.flameLife ?? []);
}

function feedVillage(hash: StateHasher, board: Board): void {
  const { stock, houseTimers, houseWorker, houseTrain, houseMakes, walkers } = board;
  const isAbove0 = (value: number): boolean => value > 0;
  // A board with houses passes through `houseMakes` from its first tick, since it has one entry
  // per house. The other tests catch a board without houses that still has walkers or stock.
  const lives =
    houseMakes.length > 0 ||
    walkers.length > 0 ||
    houseTimers.some(isAbove0) ||
    houseWorker.some(isAbove0) ||
    stockKinds.some((kind) => stock[kind] > 0);
  if (!lives) return;
  hash.text('village');
  for (const kind of stockKinds) hash.number(stock[kind]);
  numbers(hash, [...houseTimers, ...houseWorker, ...houseTrain]);
  for (const resource of houseMakes) hash.text(resource);
  for (const totem of board.forged) hash.text(totem.id);
  for (const walker of walkers) {
    hash.number(walker.id).text(walker.kind);
    numbers(hash, [walker.d, walker.hp, walker.maxHp, walker.cooldown, walker.ox, walker.oy]);
    hash.text(walker.cls);
    numbers(hash, [walker.dmg, walker.poison, walker.slow, walker.stunPct, walker.rootPct]);
  }
}

function feedGear(hash: StateHasher, board: Board): void {
  // The hero joins the list of bodies under id -1, which no tower has, as ids on a board start at
  // 1. The order that `wornGear` gives is kept, so it counts.
  const worn = [...board.towers, ...(board.hero ? [{ ...board.hero, id: -1 }] : [])].flatMap((body) =>
    wornGear(body.worn).map((gear) => ({ body: body.id, gear })),
  );
  // Gear that is owned but not worn is enough to write the section, and so is the reverse.
  if (worn.length === 0 && Object.keys(board.gear).length === 0) return;
  hash.text('gear');
  feedCounts(hash, board.gear);
  for (const { body, gear } of worn) hash.number(body).text(gear);
}

function feedItems(hash: StateHasher, board: Board): void {
  feedCounts(hash, board.items);
  feedCounts(hash, board.itemsUsed);
  feedCounts(hash, board.itemsFound);
}

function feedTotems(hash: StateHasher, board: Board): void {
  hash.number(board.drumTicks).number(board.drumPct);
  feedHeadCasts(hash, board);
  hash.number(board.totems.length);
  for (const { slot, def, level, spent, castCd } of board.totems) {
    hash.number(slot).text(def.id).number(level).number(spent);
    feedCastRest(hash, castCd);
    for (const { part, pct } of def.parts ?? []) hash.text(part).number(pct);
  }
  // Copied first, because `sort` works in place and hashing must not reorder the board's own list.
  // Sorted, the order of payment does not count.
  for (const id of [...board.totemPaid].sort()) hash.text(id);
  feedCounts(hash, board.totemRest);
}

export function feedHeadCasts(hash: StateHasher, board: Board): void {
  numbers(hash, [board.rampageTicks, board.rampagePct, board.riptideTicks, board.riptidePct]);
  numbers(hash, [board.savageTicks, board.savagePts]);
}

export function feedCastRest(hash: StateHasher, castCd: number | undefined): void {
  hash.number(castCd);
}

function feedHexing(hash: StateHasher, board: Board): void {
  numbers(hash, [board.hexGen, board.hexTryAt, board.hexMisses, board.runes.length, board.berries]);
  // When nobody gathers, the tree is -1, which keeps it apart from tree 0.
  numbers(hash, [board.gather?.tree ?? -1, board.gather?.left, board.mendBank]);
  for (const { ripe, timer } of board.trees) hash.number(ripe).number(timer);
  numbers(hash, board.hexCode);
  numbers(hash, board.runes);
}

function feedField(hash: StateHasher, { drops, bombs }: Board): void {
  hash.number(drops.length);
  for (const { id, x, y, amount, ticks, kind } of drops) {
    numbers(hash, [id, x, y, amount, ticks]);
    hash.text(kind);
  }
  // A missing list and an empty one are treated alike, so a board whose last bomb is gone hashes
  // like one that had none.
  if (!bombs || bombs.length === 0) return;
  hash.text('bombs');
  for (const { id, x, lane, ticks } of bombs) numbers(hash, [id, x, lane, ticks]);
}

export function feedZek(hash: StateHasher, { zek }: Board): void {
  if (zek) hash.text('zek').number(zek.spawned).number(zek.killed).number(zek.escaped);
}

function feedSouls(hash: StateHasher, { souls }: Board, state: SimState): void {
  // Written without a label, which is enough because a duel has this number on each board, 0
  // included.
  if (isDuel(state)) hash.number(souls);
}

// --- Who stands on it ------------------------------------------------------------------------------------

function feedTowers(hash: StateHasher, { towers }: Board, state: SimState): void {
  hash.number(towers.length);
  for (const tower of towers) feedTower(hash, tower, state);
}

function feedTower(hash: StateHasher, tower: Tower, state: SimState): void {
  // The tower's id is not written here; its stand tells which one it is. The order of the tower
  // list still counts.
  numbers(hash, [tower.col, tower.row, tower.level, tower.cooldown]);
  numbers(hash, [tower.sleepTicks, tower.moveRest, tower.surgeTicks, tower.surgeCd]);
  hash.text(tower.bodyClass).text(tower.bodyShape);
  if (isDuel(state)) hash.number(tower.deadTicks);
  // `deadTicks` is wanted in duels and in matches with boss casts. Either can occur without the
  // other, so a duel with boss casts writes it twice.
  if (state.bossCasts) {
    hash.text('cast');
    numbers(hash, [tower.deadTicks, tower.frozenTicks, tower.rootTicks]);
    numbers(hash, [tower.weakTicks, tower.weakPct, tower.castSafe]);
  }
  hash.number(tower.braceTicks).number(tower.bracePct);
  for (const { cls, slot, value } of tower.parts) hash.text(cls).text(slot).number(value);
  // The test is for undefined, as an aim of 0 is a value too.
  if (tower.aim !== undefined) hash.text('aim').number(tower.aim);
}

function feedHero(hash: StateHasher, { hero }: Board): void {
  if (hero) feedHeroRecord(hash, hero);
}

function feedHeroRecord(hash: StateHasher, hero: Hero): void {
  numbers(hash, [hero.x, hero.y, hero.tx, hero.ty, hero.dx, hero.dy, hero.hp, hero.energy]);
  numbers(hash, [hero.cooldown, hero.deadTicks, hero.level, hero.xp, hero.swingTicks]);
  hash.text(hero.ability);
  numbers(hash, [hero.guardTicks, hero.thornTicks, hero.freeSwings]);
  // Written without a label and only while it is not 0, unlike the labelled values that follow.
  if (hero.tailCd !== 0) hash.number(hero.tailCd);
  // 0 and undefined count as the same here, so a cooldown that has run out hashes like one never
  // started.
  if (hero.hornCd) hash.text('hornCd').number(hero.hornCd);
  if (hero.revives) hash.text('revives').number(hero.revives);
  if (hero.aim !== undefined) hash.text('heroAim').number(hero.aim);
}

function feedWards(hash: StateHasher, board: Board): void {
  hash.number(board.absorb).number(board.summonCd.length);
  for (const { summon, ticks } of board.summonCd) hash.text(summon).number(ticks);
  hash.number(board.wards.length);
  for (const ward of board.wards) {
    hash.number(ward.id).text(ward.kind);
    // Missing hp, cooldown or lane becomes -1, so a ward without hp differs from one whose hp is
    // 0.
    numbers(hash, [ward.x, ward.y, ward.ticks, ward.walk, ward.hp ?? -1, ward.cd ?? -1, ward.lane ?? -1]);
    hash.text(ward.summon ?? '');
    feedWardDamage(hash, ward);
  }
}

export function feedWardDamage(hash: StateHasher, { damage }: Ward): void {
  hash.number(damage ?? -1);
}

function feedMonsters(hash: StateHasher, { monsters }: Board, state: SimState): void {
  hash.number(monsters.length);
  for (const monster of monsters) feedMonster(hash, monster, state);
}

function feedMonster(hash: StateHasher, monster: Monster, state: SimState): void {
  numbers(hash, [monster.x, monster.subX, monster.hp, monster.cooldown, monster.lane]);
  // The slug stands for the whole definition; changed numbers in a definition show only through
  // their effect on the fight.
  hash.number(flag(monster.boss)).number(flag(monster.sent)).text(monster.def.slug);
  hash.number(monster.bitePct).number(monster.armorPct);
  if (isDuel(state)) {
    hash.number(monster.paidBites);
    // Without `pow` each raid kind still writes its place, as undefined, so what follows keeps its
    // position.
    for (const kind of raidKinds) hash.number(monster.pow?.[kind]);
  }
  // Poisons and slows go in as a count and their joint effect, not one by one. Two slows that
  // differ only in the ticks left hash alike until that changes the count or the effect.
  numbers(hash, [monster.poison.length, poisonPerTick(monster), monster.slow.length, slowPct(monster)]);
  numbers(hash, [monster.stunTicks, monster.paralyzeTicks, monster.sleepTicks]);
  feedRespite(hash, monster);
  numbers(hash, [monster.fearTicks, monster.fearDrift]);
  numbers(hash, [monster.markPct, monster.markTicks, monster.stripPct, monster.stripTicks]);
  feedCasting(hash, monster);
  feedElite(hash, monster);
  if (monster.zekTicks !== undefined) hash.text('zekTicks').number(monster.zekTicks);
}

export function feedRespite(hash: StateHasher, { respite }: Monster): void {
  hash.number(respite);
}

function feedCasting(hash: StateHasher, { castCd, casting }: Monster): void {
  // A monster without `castCd` writes nothing here, even if `casting` were set.
  if (!castCd) return;
  hash.text('cast');
  numbers(hash, castCd);
  if (!casting) return;
  // No torch becomes -1, apart from torch 0. The marks follow in their own order, so that order
  // counts.
  numbers(hash, [casting.i, casting.ticks, casting.torch ?? -1]);
  for (const { tower, col, row } of casting.marks) hash.number(tower).number(col).number(row);
}

function feedElite(hash: StateHasher, monster: Monster): void {
  if (monster.elite !== undefined) {
    hash.text('elite').text(monster.elite).number(monster.eliteCd).number(monster.eliteWind);
  }
  if (monster.buffs) {
    hash.text('buffs');
    // Every buff kind is written once any buffs record exists, even an empty one.
    for (const kind of eliteBuffKinds) hash.number(monster.buffs[kind]);
  }
  // `maxHp` enters the hash only for a vigored monster; for others it is left out.
  if (monster.vigored) hash.text('vigored').number(monster.maxHp);
}

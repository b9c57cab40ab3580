// Writes what the other side sends over the copy of its board. Nothing in it is taken on trust.
import { classes, hiddenClasses, parseBodyShape, slots, type BodyClass } from '../content/creature.ts';
import { mobUpKinds } from '../content/den.ts';
import { groundById, standAt } from '../content/grounds.ts';
import { SUMMON_IDS, summons } from '../content/hero-perks.ts';
import { bookEntry, type TotemBook } from '../content/totems.ts';
import { makeHexCode } from '../rules/exchange/hex-code.ts';
import { laneY } from '../rules/ground/field.ts';
import { summonLanes } from '../rules/hero/wards.ts';
import { bossCastsOf } from '../rules/horde/boss-cast-table.ts';
import {
  eliteBuffKinds,
  makeTower,
  makeWard,
  wardKinds,
  type Board,
  type Monster,
  type StandingTotem,
  type Tower,
  type Ward,
} from '../state/records.ts';
import { finiteOr, isRecord } from '../untrusted.ts';
import { readMonster } from './monster-entry.ts';
import { crystalFields, liveHeroFields, liveTowerFields, type BoardSnapshot } from './snapshot.ts';

/** More than any honest board holds; what a peer lists beyond is left out. */
const most = { wave: 10_000, monsters: 400, wards: 60, casts: 4, marks: 8 } as const;

/**
 * A list from the message whose places are still unchecked; what each place means depends on the
 * reader that takes it.
 */
type Entry = readonly unknown[];

/** False, and nothing changed, when the message is no snapshot. */
export function applySnapshot(
  board: Board,
  snapshot: unknown,
  seed: number,
  peer: number,
  book: TotemBook | undefined,
): boolean {
  // This is the only test that refuses a message. After it, a top-level field that is missing or
  // of the wrong kind leaves what the board already has, so a partial snapshot updates only what
  // it lists.
  if (!isRecord(snapshot)) return false;
  // Undefined means that the list was not sent and the old one stays, while an empty list clears
  // it. Entries that are not lists themselves are dropped here, so the readers can take them apart
  // by position.
  const listed = (name: keyof BoardSnapshot): Entry[] | undefined => {
    const list = snapshot[name];
    return Array.isArray(list) ? list.filter((entry) => Array.isArray(entry)) : undefined;
  };

  if (Array.isArray(snapshot.crystal)) readCrystal(board, snapshot.crystal);
  // Kept whole and between 0 and 10,000: 12.7 becomes 12, -3 becomes 0 and 50,000 becomes 10,000.
  board.wave = Math.min(most.wave, Math.max(0, Math.floor(finiteOr(snapshot.wave, board.wave))));
  board.waveTimer = finiteOr(snapshot.waveTimer, board.waveTimer);
  board.held = finiteOr(snapshot.held, board.held);
  board.kills = finiteOr(snapshot.kills, board.kills);
  board.moonshards = finiteOr(snapshot.shards, board.moonshards);
  board.berries = finiteOr(snapshot.berries, board.berries);
  readHexGen(board, snapshot.hexGen, seed, peer);
  if (isRecord(snapshot.mobUp)) {
    for (const kind of mobUpKinds) board.mobUp[kind] = finiteOr(snapshot.mobUp[kind], board.mobUp[kind]);
  }
  if (Array.isArray(snapshot.hero)) readHero(board, snapshot.hero);
  if (Array.isArray(snapshot.towers)) board.towers = readTowers(board, snapshot.towers);
  // Has to follow the full tower list, which replaces the tower objects that these entries look up
  // by id. When no full list was sent, they update the towers already standing.
  for (const entry of listed('towerLive') ?? []) readLiveTower(board, entry);
  board.totems = listed('totems')?.flatMap((entry) => readTotem(entry, book)) ?? board.totems;
  const monsterList = listed('monsters');
  // Casts and elite states are handed out over board.monsters further down, so the new monsters
  // must be in place first.
  if (monsterList) board.monsters = readMonsters(board, monsterList);
  // Cut before reading, so unknown kinds among the first 60 also use up places.
  board.wards = listed('wards')?.slice(0, most.wards).flatMap(readWard) ?? board.wards;
  const casts = listed('casting');
  // An empty list still reaches each monster and ends its cast; only a missing list leaves the
  // casts alone.
  if (casts) readEach(board, casts, readCasting);
  const elites = listed('elites');
  if (elites) readEach(board, elites, readElite);
  if (Array.isArray(snapshot.trees)) {
    const ripe: Entry = snapshot.trees;
    // Trees are matched by position alone. Surplus values are ignored, and a tree without one
    // keeps its state.
    board.trees.forEach((tree, i) => (tree.ripe = finiteOr(ripe[i], tree.ripe)));
  }
  return true;
}

/**
 * Values come by position, in the order of crystalFields, so the writer must use the same order. A
 * missing place takes the default of finiteOr, not the old value, and the level never ends below
 * 1.
 */
function readCrystal(board: Board, entry: Entry): void {
  for (const [i, field] of crystalFields.entries()) board[field] = finiteOr(entry[i]);
  board.crystalLevel = Math.max(1, board.crystalLevel);
}

/** The other side has a new code after each hex that hit it, and both sides can work it out. */
function readHexGen(board: Board, value: unknown, seed: number, peer: number): void {
  // A generation that was not sent counts as the current one, so the code below stays as it is.
  const generation = Math.max(0, Math.floor(finiteOr(value, board.hexGen)));
  if (generation === board.hexGen) return;
  board.hexGen = generation;
  // Only the generation travels. The code follows from it with the seed and the peer, so the two
  // must change together.
  board.hexCode = makeHexCode(seed, peer, generation);
}

/**
 * A board without a hero ignores the entry. The live fields come first by position, and the place
 * right after them holds the count of cast abilities, which keeps its old value when it is
 * missing.
 */
function readHero(board: Board, entry: Entry): void {
  const { hero } = board;
  if (!hero) return;
  for (const [i, field] of liveHeroFields.entries()) hero[field] = finiteOr(entry[i]);
  hero.level = Math.max(1, hero.level);
  board.feats.abilitiesCast = finiteOr(entry[liveHeroFields.length], board.feats.abilitiesCast);
}

// --- Towers and totems -----------------------------------------------------------------------------------

/** One tower a stand, and only bodies that the rules know. */
function readTowers(board: Board, entries: Entry): Tower[] {
  const ground = groundById(board.layout);
  const towers: Tower[] = [];
  for (const entry of entries) {
    const tower = isRecord(entry) ? readTower(entry) : undefined;
    // A position where this ground has no stand drops the tower, as does an entry that could not
    // be read.
    if (!tower || !standAt(ground, tower.col, tower.row)) continue;
    // The first tower listed for a stand keeps it; later ones with the same column and row are
    // left out.
    if (!towers.some(({ col, row }) => col === tower.col && row === tower.row)) towers.push(tower);
  }
  return towers;
}

/**
 * A body may be of a hidden class, but a part may not: readTower looks parts up in the plain
 * classes only.
 */
const bodyClasses: readonly BodyClass[] = [...classes, ...hiddenClasses];

function readTower(entry: Readonly<Record<string, unknown>>): Tower | undefined {
  // Finding the value in the known list yields one of the game's own classes, whatever type the
  // message held.
  const bodyClass = bodyClasses.find((known) => known === entry.bodyClass);
  if (!bodyClass || !Array.isArray(entry.parts) || entry.parts.length > slots.length) return undefined;
  const parts = entry.parts.filter(isRecord).flatMap((part) => {
    const slot = slots.find((known) => known === part.slot);
    const cls = classes.find((known) => known === part.cls);
    // A part without a usable value counts as 2; one with an unknown slot or class drops out and
    // is noticed below.
    return slot && cls ? [{ slot, cls, value: finiteOr(part.value, 2) }] : [];
  });
  // One bad part refuses the whole tower: of three parts listed with one unknown class, two
  // remain, and the lengths differ.
  if (parts.length !== entry.parts.length) return undefined;
  return makeTower({
    id: finiteOr(entry.id),
    col: finiteOr(entry.col),
    row: finiteOr(entry.row),
    bodyClass,
    bodyShape: parseBodyShape(typeof entry.bodyShape === 'string' ? entry.bodyShape : ''),
    parts,
    level: Math.max(1, finiteOr(entry.level, 1)),
    cooldown: finiteOr(entry.cooldown),
    spent: finiteOr(entry.spent),
    sleepTicks: finiteOr(entry.sleepTicks),
    deadTicks: finiteOr(entry.deadTicks),
    braceTicks: finiteOr(entry.braceTicks),
    bracePct: finiteOr(entry.bracePct),
    moveRest: finiteOr(entry.moveRest),
    surgeTicks: finiteOr(entry.surgeTicks),
    surgeCd: finiteOr(entry.surgeCd),
  });
}

/**
 * The id is split off first, so that values[0] belongs to the first of liveTowerFields. An entry
 * for a tower that is not on the board does nothing.
 */
function readLiveTower(board: Board, [id, ...values]: Entry): void {
  const tower = board.towers.find((known) => known.id === id);
  if (!tower) return;
  for (const [i, field] of liveTowerFields.entries()) tower[field] = finiteOr(values[i]);
}

/** A totem forged during the match is in no book and stays unseen. */
function readTotem([slot, id, level, spent, castCd]: Entry, book: TotemBook | undefined): StandingTotem[] {
  // The message only names the totem; its definition is taken from the book.
  const def = typeof id === 'string' ? bookEntry(book, id) : undefined;
  if (!def) return [];
  return [
    {
      slot: finiteOr(slot),
      def,
      level: Math.max(1, finiteOr(level, 1)),
      spent: finiteOr(spent),
      castCd: finiteOr(castCd),
    },
  ];
}

// --- Monsters and wards ----------------------------------------------------------------------------------

function readMonsters(board: Board, entries: readonly Entry[]): Monster[] {
  // Monsters are matched by id, so that readMonster can go on with the same object and keep what
  // an entry does not carry. A monster that is no longer listed disappears.
  const known = new Map<unknown, Monster>(board.monsters.map((monster) => [monster.id, monster]));
  return entries
    .slice(0, most.monsters)
    .flatMap((entry) => readMonster(board, entry, known.get(entry[0])) ?? []);
}

/** Older pages do not tell how hard a plant hits, and none how long it still has. */
function readWard([id, name, x, y, summonId, hp, maxHp, hit]: Entry): Ward[] {
  const kind = wardKinds.find((known) => known === name);
  if (!kind) return [];
  const place = { id: finiteOr(id), kind, x: finiteOr(x), y: finiteOr(y), ticks: 0, cls: 'beast' } as const;
  const summon = kind === 'summon' ? SUMMON_IDS.find((known) => known === summonId) : undefined;
  // A hit of 0 is stored as no damage at all. A summon whose id is unknown also ends here, as a
  // ward without summon values.
  if (!summon) return [makeWard({ ...place, damage: finiteOr(hit) || undefined })];
  // How a summon fights comes from the own table; only its place and health are read from the
  // entry.
  const { damage, cooldown, range } = summons[summon];
  // The lane is not sent but found from the height, which must match exactly; otherwise it stays
  // undefined.
  const lane = summonLanes.find((one) => laneY(one) === place.y);
  const health = { hp: finiteOr(hp), maxHp: Math.max(1, finiteOr(maxHp, 1)) };
  return [makeWard({ ...place, summon, lane, damage, cooldown, range, ...health })];
}

/** Hands every monster its entry, or none, so that what the entry no longer says is cleared. */
function readEach(
  board: Board,
  entries: readonly Entry[],
  read: (monster: Monster, entry: Entry | undefined) => void,
): void {
  // If an id is listed twice, the last entry counts.
  const byId = new Map(entries.map((entry) => [entry[0], entry]));
  for (const monster of board.monsters) read(monster, byId.get(monster.id));
}

/**
 * An entry holds the id, the number of cooldowns, the cooldowns, then cast, ticks, torch and the
 * marks. With two cooldowns they sit at places 2 and 3, the cast at 4 and the marks from 7 on.
 */
function readCasting(monster: Monster, entry: Entry | undefined): void {
  monster.casting = undefined;
  monster.castCd = undefined;
  if (!entry) return;
  const count = Math.min(most.casts, Math.max(0, Math.floor(finiteOr(entry[1]))));
  monster.castCd = Array.from({ length: count }, (_, i) => finiteOr(entry[2 + i]));

  const [cast, ticks, torchIndex, ...marked] = entry.slice(2 + count);
  const i = finiteOr(cast, -1);
  // The -1 for a missing cast finds nothing in the table, so the monster keeps its cooldowns and
  // casts nothing.
  if (!bossCastsOf(monster.def.slug)[i]) return;
  const marks = [];
  // Only whole groups of three become marks: seven numbers give two, and the seventh is ignored.
  for (let at = 0; at + 2 < marked.length && marks.length < most.marks; at += 3) {
    const [tower, col, row] = marked.slice(at, at + 3);
    marks.push({ tower: finiteOr(tower), col: finiteOr(col), row: finiteOr(row) });
  }
  const torch = finiteOr(torchIndex, -1);
  monster.casting = {
    i,
    ticks: Math.max(1, finiteOr(ticks, 1)),
    marks,
    torch: torch >= 0 ? torch : undefined,
  };
}

/**
 * After id, kind and cooldown comes one place for each buff kind, and then the wind-up.
 */
function readElite(monster: Monster, entry: Entry | undefined): void {
  monster.elite = undefined;
  monster.eliteCd = 0;
  monster.eliteWind = undefined;
  monster.buffs = undefined;
  if (!entry) return;
  const [, kind, cooldown, ...rest] = entry;
  const elite = eliteBuffKinds[finiteOr(kind, -1)];
  const wind = finiteOr(rest[eliteBuffKinds.length]);
  if (elite) {
    monster.elite = elite;
    monster.eliteCd = finiteOr(cooldown);
    monster.eliteWind = wind > 0 ? wind : undefined;
  }
  // Read outside the elite branch, because an ordinary monster can carry buffs that an elite laid
  // on it.
  const ticks = eliteBuffKinds.map((_, i) => Math.max(0, finiteOr(rest[i])));
  if (ticks.some((left) => left > 0)) {
    monster.buffs = Object.fromEntries(eliteBuffKinds.map((buff, i) => [buff, ticks[i]]));
  }
}

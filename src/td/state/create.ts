// The fresh match of a seed and its options. The walk area in force becomes the match's own.
import { classesOf, mainClass, type Creature } from '../content/creature.ts';
import { classBit } from '../content/deeds.ts';
import { noMobUp } from '../content/den.ts';
import { groundById, standAt } from '../content/grounds.ts';
import { hornSkillId } from '../content/horn-skills.ts';
import { hollowNight, nightLayout, type NightLayout } from '../content/night-lights.ts';
import { omenById, weekOmens, type Omen } from '../content/omens.ts';
import { roadMapById } from '../content/road-maps.ts';
import { orlenHomePoint } from '../content/roads.ts';
import { topCreatureLevel } from '../content/top-levels.ts';
import { totemBook } from '../content/totems.ts';
import { emptyStock } from '../content/village.ts';
import { hashSeed } from '../rng.ts';
import { makeHexCode } from '../rules/exchange/hex-code.ts';
import { currentWalkArea, type WalkArea } from '../rules/ground/field.ts';
import { firstWaveTimer } from '../rules/horde/wave-clock.ts';
import { boardStream } from '../rules/streams.ts';
import { normalizeGems } from '../rules/village/gems.ts';
import {
  makeFeats,
  makeTower,
  noAura,
  towerAt,
  type Board,
  type Hero,
  type SimOptions,
  type SimState,
} from './records.ts';

const startHp = 30000;
export const startShards = 520;

/**
 * A text seed is hashed to a number, while a number is forced into an unsigned 32-bit whole by
 * `>>> 0`, so 1.9 becomes 1 and -1 becomes 4294967295. The stored `seed` is that word, not what
 * the caller passed.
 */
export function createSim(seed: string | number, options: SimOptions): SimState {
  const word = typeof seed === 'string' ? hashSeed(seed) : seed >>> 0;
  const area = currentWalkArea();
  const boards = Array.from({ length: options.boards }, (_, id) => createBoard(word, id, options, area));
  // Planting waits until the boards are built, because it reads each board's layout, looks through
  // its towers and takes ids from its `nextId`.
  for (const board of boards) plantCreatures(board, options);
  // Without `stones` both books are made from empty lists. A list after the second is ignored.
  const [first = [], second = []] = options.stones ?? [];
  const { lastEscort, waveBosses, gearGift, zekMobs = 0 } = options;
  // Objects from the options are copied, so changing the options later does not reach the match.
  // For `hpLead`, `crowdPct` and `zekMobs` a 0 is stored as undefined, so "off" has one form;
  // `zekMobs` of 2.7 becomes 2 and -3 becomes undefined. `hpFloor`, `mobPacePct` and `clockPct`
  // pass through as given, 0 included. Boss casts are on unless the option is exactly false.
  return {
    seed: word,
    tick: 0,
    boards,
    books: [totemBook(first), totemBook(second)],
    pending: [],
    log: [],
    events: [],
    area,
    only: options.only,
    lastWave: options.lastWave,
    lastBoss: options.lastBoss,
    lastBossPct: options.lastBossPct,
    lastEscort: lastEscort && { ...lastEscort },
    waveBosses: waveBosses && waveBosses.length > 0 ? waveBosses.map((boss) => ({ ...boss })) : undefined,
    hpFloor: options.hpFloor,
    hpLead: options.hpLead || undefined,
    crowdPct: options.crowdPct || undefined,
    zekMobs: Math.max(0, Math.floor(zekMobs)) || undefined,
    mobPacePct: options.mobPacePct,
    clockPct: options.clockPct,
    gearGift: gearGift && { ...gearGift },
    bossCasts: options.bossCasts === false ? undefined : true,
    noHorns: options.noHorns ? true : undefined,
  };
}

/**
 * Random stream and first hex code both derive from the match seed and the board's id, so the same
 * seed and options give the same board again.
 */
function createBoard(seed: number, id: number, options: SimOptions, area: WalkArea): Board {
  const layout = options.layout ?? 'village';
  const map = roadMapById(layout);
  // A layout without a road map has no houses. The four house lists below are built from this one
  // list, so index i means the same house in each of them.
  const houses = map?.houses ?? [];
  const lights = nightLightsOf(options, layout);
  const hero = options.heroes?.[id];
  const hollow = options.event === 'hollow';
  // Gems need a match of exactly one board and a first list that is not empty; with two boards the
  // option is ignored.
  const gems = options.boards === 1 && options.gems?.[0]?.length ? options.gems[0] : undefined;
  // Kept on the board only together with gems, so by itself this option changes nothing.
  const gemTotems = options.gemTotems?.[0];

  // Orlen stands only where the layout has a road map and the board has no hero. `torchR` starts
  // at each torch's low value, and `flameLife` needs both the hollow event and night lights.
  return {
    id,
    rng: boardStream(seed, id),
    layout,
    roster: options.rosters?.[id]?.map((creature) => ({ ...creature })),
    talents: { ...options.talents?.[id] },
    week: options.week ?? -1,
    afflictions: afflictionsOf(options),
    title: options.titles?.[id] ?? undefined,
    feats: makeFeats(),
    nextId: 1,

    crystalHp: options.crystalHp ?? startHp,
    crystalLevel: 1,
    crystalCooldown: 0,
    shieldTicks: 0,
    shieldCd: 0,
    rapidTicks: 0,
    rapidCd: 0,
    absorb: 0,
    mendBank: 0,
    burns: [],
    deadAt: null,

    moonshards: options.shards ?? startShards,
    dust: 0,
    bank: 0,
    bankLow: 0,
    bankPaid: 0,
    kills: 0,
    classXp: {},
    mobXp: 0,
    gear: {},
    items: { ...options.items?.[id] },
    itemsUsed: {},
    itemsFound: {},
    gems: gems && normalizeGems(gems),
    gemTotems: gems && gemTotems?.some((totem) => totem !== '') ? [...gemTotems] : undefined,

    wave: 0,
    pending: [],
    held: 0,
    timer: 0,
    waveTimer: firstWaveTimer(options.boards, options.clockPct),
    hornCd: 0,
    hornAsk: 0,
    hornHeard: 0,
    hornAt: 0,
    mobUp: noMobUp(),
    monsters: [],
    bombs: undefined,
    zek: undefined,

    towers: [],
    wards: [],
    summonCd: [],
    hero: hero ? createHero(hero, area) : undefined,
    orlen: map && !hero ? { ...orlenHomePoint(map), target: -1 } : undefined,

    drops: [],
    trees: area.treeSpots.map(() => ({ ripe: 1, timer: 600 })),
    berries: 0,
    gather: null,
    gifts: 0,
    giftTimer: 450,
    shut: undefined,
    rally: undefined,
    rockfalls: undefined,

    stock: emptyStock(),
    houseTimers: houses.map(() => 0),
    houseWorker: houses.map(() => 0),
    houseTrain: houses.map(() => 0),
    houseMakes: houses.map((house) => house.makes ?? 'food'),
    walkers: [],
    forged: [],

    torchR: lights?.torches.map((torch) => torch.low),
    event: hollow ? 'hollow' : undefined,
    candy: hollow ? 0 : undefined,
    flameLife: hollow ? lights?.torches.map(() => 0) : undefined,
    lantern: undefined,

    totems: [],
    totemPaid: [],
    totemRest: {},

    drumTicks: 0,
    drumPct: 0,
    rampageTicks: 0,
    rampagePct: 0,
    riptideTicks: 0,
    riptidePct: 0,
    savageTicks: 0,
    savagePts: 0,
    hexCd: 0,
    boonCd: 0,

    hexCode: makeHexCode(seed, id, 0),
    hexGen: 0,
    runes: [],
    hexTryAt: 0,
    hexMisses: 0,
    hexPending: false,
    outSeq: 0,
    aura: noAura(),
    auraSent: noAura(),
    owed: {
      hex: { n: 0, what: -1 },
      bite: { n: 0, what: -1 },
      sleep: { n: 0, what: -1 },
      soul: { n: 0, what: -1 },
    },
    souls: 0,
  };
}

function nightLightsOf({ night, event }: SimOptions, layout: string): NightLayout | undefined {
  if (!night) return undefined;
  const lights = nightLayout(roadMapById(layout));
  // Lights laid out for the road map win. The hollow set is a fallback for the grove during the
  // hollow event; elsewhere the night stays without lights.
  return lights ?? (event === 'hollow' && layout === 'grove' ? hollowNight : undefined);
}

function afflictionsOf({ afflictionIds, week }: SimOptions): Omen[] {
  // Explicit ids win over the week, even an empty list, which then means no afflictions at all. An
  // id that finds no omen adds nothing, as flatMap drops the empty array.
  if (afflictionIds) return afflictionIds.flatMap((id) => omenById(id) ?? []);
  // The test is against undefined so that week 0 still counts as a week. The spread gives the
  // board a list of its own.
  return week === undefined ? [] : [...weekOmens(week)];
}

function createHero({ bodyClass, parts }: Creature, area: WalkArea): Hero {
  // The first horn counts if there are several. Without one, the ability is looked up with
  // undefined class and value and the main class of the body.
  const horn = parts.find((part) => part.slot === 'horn');
  const { x, y } = area.heroStart;
  // The target `tx`, `ty` equals the starting point, so the hero begins with no way to go.
  return {
    bodyClass,
    parts: parts.map((part) => ({ ...part })),
    ability: hornSkillId(horn?.cls, horn?.value, mainClass(bodyClass)),
    x,
    y,
    tx: x,
    ty: y,
    dx: 0,
    dy: 0,
    hp: 8000,
    maxHp: 8000,
    cooldown: 0,
    energy: 100,
    deadTicks: 0,
    level: 1,
    xp: 0,
    swingTicks: 0,
    guardTicks: 0,
    thornTicks: 0,
    freeSwings: 0,
    tailCd: 0,
    hornCd: undefined,
    revives: undefined,
    aim: undefined,
    worn: undefined,
  };
}

/** Creatures that stand from the start. One without a free stand is left out. */
function plantCreatures(board: Board, { planted = [] }: SimOptions): void {
  const ground = groundById(board.layout);
  for (const { col, row, bodyClass, bodyShape = 'normal', parts, level = 1, locked } of planted) {
    // Checked one by one as towers are added, so of two creatures on the same stand the first
    // stays. A skipped one uses up no id and does not count in the feats.
    if (!standAt(ground, col, row) || towerAt(board, col, row)) continue;
    // The level is floored and then held between 1 and the top level: 3.9 becomes 3, and 0 becomes
    // 1.
    board.towers.push(
      makeTower({
        id: board.nextId++,
        col,
        row,
        bodyClass,
        bodyShape,
        parts: parts.map((part) => ({ ...part })),
        level: Math.min(topCreatureLevel, Math.max(1, Math.floor(level))),
        locked,
      }),
    );
    board.feats.towersPlaced += 1;
    // Classes are bits joined with OR, so a second creature of the same class leaves the mask as
    // it is.
    for (const cls of classesOf(bodyClass)) board.feats.classes |= classBit(cls);
  }
}

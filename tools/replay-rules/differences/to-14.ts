// What parts each of rules 4 to 14 from the next newer ones. Rules 11 and 12 play alike.
import { noMobUp } from '../../../src/td/content/den.ts';
import { omenById } from '../../../src/td/content/omens.ts';
import type { RulesEngine } from '../../../src/td/engine.ts';
import { addMonster, addTower } from '../../../src/td/fixtures.ts';
import { runToEnd } from '../../../src/td/replay/check.ts';
import type { RunSetup } from '../../../src/td/replay/setup.ts';
import { sampleStones } from '../sample-player.ts';
import {
  addDummy,
  begin,
  bird,
  buildOf,
  eventOf,
  has,
  horn,
  isHashed,
  shot,
  type Difference,
} from './probes.ts';

/**
 * Goes through the replay's own reading of a setup, with no commands and an end at tick 0, so the
 * board is as the setup leaves it. `setup` is spread last and wins over the defaults. A check that
 * fails gives undefined.
 */
function firstBoard(e: RulesEngine, setup: Partial<RunSetup>) {
  const check = runToEnd(e.replayRunSteps({ seed: '', ground: 'clearing', hero: bird, ...setup }, [], 0));
  return check.ok ? check.state.boards[0] : undefined;
}

/**
 * Asks matchSim and not begin(), which overwrites every waveTimer with 9999.
 */
const firstDuelWave = (e: RulesEngine, clockPct?: number): number =>
  e.matchSim({ seed: '', ground: 'clearing', rules: { clockPct } }, 0).boards[0]!.waveTimer;

/**
 * A boss put on the road with no health left is dead within the one tick that follows, so the
 * board then holds just what it dropped. Layout and terrain are separate settings, hence grove
 * twice.
 */
function bossDrops(e: RulesEngine) {
  const { board, run } = begin(e, { layout: 'grove' }, 'grove');
  addMonster(board, 'slime', { boss: true, hp: 0, x: 700 });
  run();
  return board.drops;
}

/** What the last of these birds hits for. */
function lastBirdsDamage(e: RulesEngine, layout: string, stands: readonly (readonly [number, number])[]) {
  const { board, run } = begin(e, { layout });
  for (const [col, row] of stands) addTower(board, col, row, bird);
  addDummy(board, 170);
  // eventOf() finds the first match, so the events are turned round to get the last shot of the
  // tick.
  return eventOf(run().reverse(), 'fired')?.damage;
}

/**
 * Puts a totem straight on the board, without an order or a price. The returned `totem` is the
 * very object that the board holds, so a probe can change its level or castCd afterwards. The
 * stone's def is copied, which leaves the shared sample as it was.
 */
function withTotem(e: RulesEngine, chill: number) {
  const fight = begin(e);
  const def = { ...sampleStones[0]!, effects: [{ kind: 'chill', pct: chill, cls: 'beast' } as const] };
  const totem = { slot: 0, def, level: 1, spent: 0, castCd: undefined as number | undefined };
  fight.board.totems.push(totem);
  return { ...fight, totem };
}

/**
 * Spread into a new object for each walker, so no fight changes this one.
 */
const villager = {
  id: 90,
  kind: 'villager',
  hp: 9999,
  maxHp: 9999,
  cooldown: 0,
  cls: 'bird',
  dmg: 1,
  poison: 0,
  slow: 0,
  stunPct: 0,
  rootPct: 0,
} as const;

// oxfmt-ignore
export const to14: readonly Difference[] = [
  [14, 'no elites in a wave', (e) => begin(e).wave(3).filter(({ elite }) => elite).length, 0, 1],
  [14, 'none are paid for', (e) => {
    const { board, order } = begin(e, { boards: 2 });
    order('send', { board: 1, from: 0, monster: 'slime', count: 1, elite: true });
    // The same order leaves 480 under these rules and 360 under newer ones, so an elite slime
    // costs 120 more there.
    return board.moonshards;
  }, 480, 360],
  [14, 'none arrive', (e) => {
    const { board, order } = begin(e, { boards: 2, only: 0 });
    order('sendIn', { monster: 'slime', count: 1, up: noMobUp(), elite: true });
    return board.monsters[0]?.elite;
  }, undefined, 'mend'],
  [14, 'a rooted tower keeps its pace', (e) =>
    shot(e, {}, { rootTicks: 9, weakTicks: 9, weakPct: 20 }, 100).cooldown, 12, 23],

  [13, 'bosses cast nothing', (e) => {
    const { board, run, wave } = begin(e);
    addTower(board, 0, 0, bird);
    addTower(board, 0, 1, bird);
    // wave(10) is evaluated first and leaves the timer at 99. Setting it to 0 afterwards lets the
    // boss out at once, and the filter keeps its companions from coming along.
    Object.assign(board, { pending: wave(10).filter(({ boss }) => boss), timer: 0 });
    return has(run(65), 'bossCast');
  }, false, true],
  [13, "a duel's own rules are not read", (e) => firstDuelWave(e, 50), 72, 45],
  [13, 'no crowds', (e) => begin(e, { crowdPct: 50 }).wave(1).length, 6, 9],
  [13, 'no den', (e) => begin(e, { layout: 'den' }).board.houseMakes.length, 0, 3],
  [13, 'no rally', (e) => has(begin(e, { layout: 'earth' }).order('rally', { d: 9 }), 'rally'), false, true],
  [13, 'nobody flies', (e) => begin(e).wave(7).some(({ def }) => def.flies), false, true],
  [13, 'walkers fan out only over the last 60 of a short way', (e) => [147, 510].map((d) => {
    const { board, run } = begin(e, { layout: 'earth' });
    // The offset of 900 carries a walker that has fanned out far from all the dummies, which stand
    // no further than 550. A hit therefore means that the offset was not applied yet: here at 147,
    // but not at 510.
    board.walkers.push({ ...villager, d, ox: 900, oy: 0 });
    for (let x = 0; x <= 550; x += 10) addDummy(board, x);
    return has(run(), 'walkerHit');
  }), [true, false], [false, false]],

  [12, 'no pond', (e) => begin(e, { layout: 'pond' }).board.houseMakes.length, 0, 4],
  [12, 'a road house takes no orders', (e) =>
    has(begin(e, { layout: 'earth' }).order('make', { house: 2, resource: 'fish' }), 'made'), false, true],
  [12, 'no fish is hashed', (e) => {
    const fight = begin(e, { layout: 'earth' });
    return isHashed(e, fight, () => (fight.board.stock.fish = 5));
  }, false, true],

  [10, "a duel has a run's clock", (e) => {
    const { board, wave } = begin(e, { boards: 2 });
    wave(1);
    // The first number is the wait for wave 1, the second the wait that begins once it has come.
    // Newer rules take four fifths of both: 90 becomes 72, and 160 becomes 128.
    return [firstDuelWave(e), board.waveTimer];
  }, [90, 160], [72, 128]],
  [10, 'a plain kill leaves no soul', (e) => {
    const { board, run } = begin(e, { boards: 2 });
    // All 200 fall in a single tick. The newer result of 12 shows that not every kill adds a soul.
    for (let n = 0; n < 200; n++) addMonster(board, 'slime', { hp: 0 });
    run();
    return board.souls;
  }, 0, 12],

  [9, 'no scrapping', (e) => {
    const { board, order } = begin(e);
    // Given directly, so that the probe needs no drop. Scrapping it pays 20, from 520 to 540.
    board.gear['rune-bird-rare'] = 1;
    order('scrap', { gear: 'rune-bird-rare' });
    return board.moonshards;
  }, 520, 540],
  [9, 'a drop may lie out of reach', (e) => bossDrops(e)[0]?.x, 700, 600],
  [9, 'no night', (e) => begin(e, { layout: 'earth', night: true }).board.torchR?.length, undefined, 5],
  [9, 'no bosses of single waves', (e) =>
    begin(e, { waveBosses: [{ wave: 1, slug: 'treant' }] }).wave(1).length, 6, 7],

  [8, 'a smaller, healthier, slower first wave', (e) => {
    const { board, wave } = begin(e);
    // The order matters: wave(1) has to run first, because it fills `pending` and resets the
    // waveTimer that the other two entries read. Both versions bring 9000 health in all, as 3
    // times 3000 or 6 times 1500.
    return [wave(1).length, board.pending[0]?.hp, board.waveTimer];
  }, [3, 3000, 228], [6, 1500, 160]],
  [8, 'health grows faster', (e) => {
    const { def, hp } = begin(e).wave(30).find(({ boss }) => boss)!;
    // A percentage of six times the health in the boss's def, so that the def's own number cancels
    // out. 1980 stands for 19.8 times as much, 1540 for 15.4 times.
    return (hp * 100) / (def.hp * 6);
  }, 1980, 1540],
  [8, 'no gear drops', (e) => bossDrops(e).some(({ kind }) => kind === 'gear'), false, true],
  [8, 'no earth road', (e) => begin(e, { layout: 'earth' }).board.orlen !== undefined, false, true],
  [8, 'no slower monsters', (e) => begin(e, { mobPacePct: 50 }).state.mobPacePct, undefined, 50],
  [8, 'no horn needs a rest', (e) => horn(e, 'bird-10').hero.hornCd, undefined, 99],
  [8, 'a surge lifts the crit chance to 100 at most', (e) =>
    shot(e, { 'bird-eyes-02': 40 }, { surgeTicks: 9 }).damage, 3200, 5120],
  [8, 'so do links of beasts', (e) => {
    // Plays the same seven beasts with a given number of savagePts. Comparing two such fights as a
    // ratio keeps the towers' own damage out of the result.
    const damageWith = (savagePts: number) => {
      const { board, run } = begin(e, { layout: 'lesson' });
      Object.assign(board, { savagePts, savageTicks: 9 });
      const ring = [[1, 1], [0, 0], [1, 0], [0, 1], [2, 1], [0, 2], [1, 2]] as const;
      for (const [col, row] of ring) addTower(board, col, row, { ...buildOf('beast', 12), level: 7 });
      addDummy(board, 170);
      return eventOf(run(), 'fired')!.damage;
    };
    // From 100 on, a hundred points more double a critical hit.
    return damageWith(100) / damageWith(0) === 2;
  }, true, false],

  [7, 'no respite after a stun', (e) => {
    const { board, run } = begin(e);
    // One tick of stun runs out within the single run() below, which is when newer rules grant the
    // 20 ticks of respite.
    const monster = addMonster(board, 'slime', { stunTicks: 1 });
    run();
    return monster.respite;
  }, 0, 20],
  [7, 'thorns stun a rooted monster', (e) => {
    const { board, run } = begin(e, { heroes: [bird] });
    // The target equals the position, so the hero stays where he is put.
    Object.assign(board.hero!, { x: 300, tx: 300, y: 175, ty: 175, thornTicks: 9 });
    const monster = addMonster(board, 'slime', { paralyzeTicks: 9 });
    run();
    return monster.stunTicks;
  }, 20, 0],
  [7, 'no respite is hashed', (e) => {
    const fight = begin(e);
    const monster = addMonster(fight.board);
    return isHashed(e, fight, () => (monster.respite = 1));
  }, false, true],

  [6, 'poison takes no share of health', (e) => {
    const { board, run } = begin(e);
    const monster = Object.assign(addDummy(board, 300), { poison: [{ amount: 100, ticks: 9, cls: undefined }] });
    run();
    // No tower stands here, so the whole loss is poison: the plain 100, and under newer rules 180
    // more as a share of the dummy's 1,000,000 health.
    return monster.maxHp - monster.hp;
  }, 100, 280],
  [6, 'and does not flare', (e) => {
    const { board, run } = begin(e);
    addTower(board, 0, 0, buildOf('bug', 2));
    const monster = Object.assign(addDummy(board, 165), { poison: [{ amount: 10_000, ticks: 9, cls: undefined }] });
    run();
    // Counts whole portions of 10,000. Rounding down drops the tower's own hit and other small
    // amounts, which leaves 1 without a flare and 13 with one.
    return Math.floor((monster.maxHp - monster.hp) / 10_000);
  }, 1, 13],
  [6, 'a critical hit is always double', (e) => shot(e, { 'bird-eyes-02': 60 }).damage, 1600, 1920],
  [6, 'talents and totems lift the crit chance to 100 at most', (e) => [[200, 0], [0, 400]].map(([ranks, pct]) => {
    // Each pair tests one source alone: first 200 ranks of the talent with an empty totem effect,
    // then no ranks and a totem of 400.
    const { board, run } = begin(e, { talents: [{ 'bird-eyes-02': ranks! }] });
    const def = { ...sampleStones[0]!, effects: [{ kind: 'crit', pct: pct!, cls: 'beast' } as const] };
    board.totems.push({ slot: 0, def, level: 1, spent: 0, castCd: undefined });
    // Only an omen that takes a third of the chance away shows what was above 100.
    board.afflictions = [omenById('ill-slot-eyes')!];
    addTower(board, 0, 0, bird);
    // The usual cooldown of 99 would run out during these 200 ticks, so this dummy gets a longer
    // one.
    addDummy(board, 165).cooldown = 999;
    // A bird firing every 9 ticks gets some 22 shots. A chance cut to 100 and then reduced by a
    // third lets some of them miss being critical, while one of 150 or more would still reach 100.
    return run(200).every((event) => event.kind !== 'fired' || event.crit);
  }), [false, false], [true, true]],
  [6, 'a surge lowers a slow above 75', (e) =>
    shot(e, { 'reptile-horn-02': 300 }, { ...buildOf('reptile', 2), surgeTicks: 9 })
      .monster.slow[0]!.amount === 75, true, false],
  [6, 'totems add up without a limit', (e) => {
    const { board, run } = withTotem(e, 70);
    const monster = addMonster(board, 'slime', { x: 500 });
    run(10);
    // Monsters walk towards smaller x, so this is the way covered in 10 ticks: about 2.1 a tick
    // under a chill of 70 here, and 3.6 where totems are limited.
    return 500 - monster.x;
  }, 21, 36],
  [6, 'no head casts', (e) => {
    const { totem, order } = withTotem(e, 0);
    totem.level = 10;
    return has(order('totemCast', { slot: 0 }), 'stoneCast');
  }, false, true],
  [6, 'none are hashed', (e) => {
    const fight = withTotem(e, 0);
    // Both changes are made to one fight. That is fine because isHashed() takes a fresh hash
    // before each, so the first change cannot show up in the second answer.
    return [isHashed(e, fight, () => (fight.board.savagePts = 1)), isHashed(e, fight, () => (fight.totem.castCd = 1))];
  }, [false, false], [true, true]],
  [6, 'interest is 50 at most', (e) => {
    const { board, wave } = begin(e);
    // The bank is filled directly, without a deposit. Newer rules pay 60, a twentieth of 1200,
    // which is enough to run into the older limit of 50.
    Object.assign(board, { bank: 1200, bankLow: 1200 });
    wave(1);
    return board.bankPaid;
  }, 50, 60],
  [6, "a wave is drawn from the board's generator", (e) => {
    const { board, wave } = begin(e);
    // Kept before the wave is called, since any draw from the generator during that tick moves its
    // state.
    const before = board.rng.state;
    wave(1);
    return board.rng.state !== before;
  }, true, false],

  [5, 'no bank', (e) => has(begin(e).order('bank', { what: 'deposit' }), 'banked'), false, true],

  [4, 'a smaller group is a cluster too', (e) =>
    lastBirdsDamage(e, 'village', [[0, 0], [1, 0], [3, 0], [3, 1]]), 816, 800],
  [4, 'no rank is a formation in the lesson', (e) => {
    const { board, run } = begin(e, { layout: 'lesson' });
    // Three birds with a plant's parts fill columns 0 to 2 of one row. `first` is the live tower,
    // so its cooldown can be read after the shot: 9 without a formation, 8 with one.
    const [first] = [0, 1, 2].map((col) => addTower(board, col, 0, { ...bird, parts: buildOf('plant', 2).parts }));
    addDummy(board, 165);
    run();
    return first!.cooldown;
  }, 9, 8],
  [4, 'the lesson has two rows', (e) =>
    has(begin(e, { layout: 'lesson' }).order('place', { col: 0, row: 2, ...bird }), 'placed'), false, true],
  [4, 'no grove', (e) => firstBoard(e, { layout: 'grove' })?.layout, 'village', 'grove'],
  [4, "a terrain of its name is the village's", (e) => firstBoard(e, { terrain: 'grove' })?.hero?.x, 150, -60],
  [4, 'a null terrain is the arena', (e) => firstBoard(e, { terrain: null! })?.hero?.x, -60, 150],
];

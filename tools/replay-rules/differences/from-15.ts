// What parts rules 15 and each later version from the next newer one.
import type { RulesEngine } from '../../../src/td/engine.ts';
import { addMonster, addTower } from '../../../src/td/fixtures.ts';
import type { Command } from '../../../src/td/state/commands.ts';
import type { Spawn } from '../../../src/td/state/records.ts';
import {
  addDummy,
  begin,
  bird,
  eventOf,
  has,
  horn,
  isHashed,
  shot,
  zekMobs,
  type Difference,
} from './probes.ts';

/**
 * One list of twelve equal gems. The entry about absent totems maps over the inner list, so that
 * each gem gets its own `absent`.
 */
const gems = [Array.from({ length: 12 }, () => 3)];
/**
 * With every option given, a ZEK mob that still does not come is kept away by the rules and not by
 * a missing option, as with the bear under rules 18.
 */
const everyZekOption = { gems, zekMobs: 1, zekDrops: true };

/**
 * Tick and board are the same in both commands, so the kind alone decides. The sign makes results
 * comparable whatever number the engine answers: 1 puts the treat after the rush, 0 is a tie.
 */
function treatAgainstRush(e: RulesEngine): number {
  const [treat, rush] = ['treat', 'rush'].map((kind) => ({ kind, tick: 1, board: 0 }) as Command);
  return Math.sign(e.compareCommands(treat!, rush!));
}

/**
 * Needs rules that bring the wolf, as it reads the first mob unasked. Its two entries form a
 * chain, since each gives the value under its own rules and then under the next: health 18000 in
 * 19, 26000 in 20, 39000 after that.
 */
function zekWolf(e: RulesEngine): number[] {
  const { def } = zekMobs(e, { layout: 'coliseum', ...everyZekOption })[0]!;
  return [def.hp, def.speed];
}

/**
 * Places count from 0 in the order of the wave. In the Coliseum's seventh wave after rules 17, the
 * bombers at 4 and 9 are the fifth and the tenth to come.
 */
const placesOf = (line: readonly Spawn[], kind: 'runner' | 'bomber'): number[] =>
  [...line.keys()].filter((place) => line[place]![kind]);

/**
 * Puts one piece of gear into the stock and orders it onto a fresh tower. The crystal starts at
 * 50,000, above the 30,000 that newer rules leave it with, so that a cut shows. Board and tower
 * are handed out after the order, for the entries to read what it changed.
 */
function equipped(e: RulesEngine, gear: string) {
  const { board, order } = begin(e, { crystalHp: 50_000 });
  const tower = addTower(board, 0, 0, bird);
  board.gear[gear] = 1;
  order('equip', { col: 0, row: 0, slot: 'rune', gear });
  return { board, tower };
}

// oxfmt-ignore
export const from15: readonly Difference[] = [
  [21, 'part nodes teach more', (e) => shot(e, { 'bird-horn-02': 3 }).damage, 896, 848],
  [21, 'a gem counts though its totem does not stand', (e) =>
    zekMobs(e, { layout: 'grove', gems, gemTotems: [gems[0]!.map(() => 'absent')], zekMobs: 2 }).length, 2, 0],
  [21, 'a treat ties with other commands', treatAgainstRush, 0, 1],

  [20, 'a treat comes last', treatAgainstRush, 1, 0],
  [20, 'gems are not read', (e) => begin(e, { gems: [[3]] }).board.gems, undefined, [3]],
  [20, 'one ZEK mob comes, from wave 41 to 50', (e) =>
    zekMobs(e, { layout: 'grove', zekDrops: true }).map(({ wave }) => wave! > 40 && wave! <= 50), [true], []],
  [20, 'the ZEK wolf is frailer and faster', zekWolf, [26000, 16], [39000, 11]],
  [20, 'a ZEK mob is hashed only by its end', (e) => {
    // Both changes are made to one fight, one after the other. The first only adds the record of a
    // mob still under way; the second then differs from it by the escape alone.
    const fight = begin(e);
    const zek = { spawned: 1, killed: 0, escaped: 0, waves: [], fell: [] };
    return [{}, { escaped: 1 }].map((end) => isHashed(e, fight, () => (fight.board.zek = { ...zek, ...end })));
  }, [false, true], [true, true]],
  [20, 'a second revive costs the same', (e) => {
    const { board, order } = begin(e, { heroes: [bird] });
    return [1, 2].map(() => {
      // The hero is felled by hand before each order, so that the second revive has somebody to
      // raise and its price can be compared with the first.
      board.hero!.deadTicks = 50;
      return eventOf(order('revive', {}), 'heroRevived')?.paid;
    });
  }, [100, 100], [100, 150]],
  [20, 'a fallen hero recovers nothing, and gets up rested', (e) => {
    const { board, run } = begin(e, { heroes: [bird] });
    // `Object.assign` answers the board's own hero, so the readings below follow the fight. Four
    // ticks are read in two halves: once while he lies there, and once when the time is up. Newer
    // rules give a point of energy and take one from `tailCd` with each tick: 10 and 30 become 12
    // and 28, then 14 and 26.
    const hero = Object.assign(board.hero!, { deadTicks: 4, energy: 10, tailCd: 30 });
    return [2, 2].map((ticks) => {
      run(ticks);
      return [hero.energy, hero.tailCd];
    });
  }, [[10, 30], [100, 0]], [[12, 28], [14, 26]]],

  [19, 'no hollow night', (e) =>
    e.runSimOptions({ seed: '', ground: 'clearing', event: 'hollow' }).night ??
    begin(e, { event: 'hollow' }).board.event,
  undefined, true],
  [19, "the Coliseum's first boss has plain health", (e) =>
    begin(e, { layout: 'coliseum' }).wave(10).find(({ boss }) => boss)?.hp, 167_760, 346_256],
  [19, 'frailer runners', (e) =>
    begin(e, { layout: 'coliseum' }).wave(7).find(({ runner }) => runner)?.def.hp, 14000, 20000],
  [19, 'a frailer ZEK wolf', zekWolf, [18000, 16], [26000, 16]],
  [19, 'a frailer ZEK bear', (e) =>
    zekMobs(e, { layout: 'grove', ...everyZekOption })[0]?.def.hp, 150_000, 210_000],

  [18, 'the ZEK wolf needs no option', (e) => zekMobs(e, { layout: 'coliseum' }).length, 1, 0],
  [18, 'no ZEK bear', (e) => zekMobs(e, { layout: 'grove', ...everyZekOption }).length, 0, 1],
  [18, 'no bombers on the grove', (e) =>
    placesOf(begin(e, { layout: 'grove' }).wave(5), 'bomber').length, 0, 1],
  [18, 'a blast spares the hero', (e) => {
    const { board, run } = begin(e, { heroes: [bird] });
    // A bomb with one tick left is laid by hand, so the blast needs no bomber. This entry and the
    // next belong together: rules 18 let the bite reach the hero and not the blast, the next ones
    // the reverse.
    board.bombs = [{ id: 1, x: 150, lane: 0, ticks: 1 }];
    return has(run(), 'heroBlasted');
  }, false, true],
  [18, 'a bomber bites the hero', (e) => {
    const { board, run } = begin(e, { heroes: [bird] });
    Object.assign(board.hero!, { x: 300, tx: 300, y: 175, ty: 175 });
    addMonster(board, 'slime', { bomber: true });
    return has(run(), 'heroBitten');
  }, true, false],

  [17, 'no ZEK wolf', (e) => zekMobs(e, { layout: 'coliseum' }).length, 0, 1],
  [17, "the Coliseum's seventh wave is an ordinary one", (e) => {
    const line = begin(e, { layout: 'coliseum' }).wave(7);
    return [line.length, placesOf(line, 'runner'), placesOf(line, 'bomber')];
  }, [9, [], []], [16, [7], [4, 9]]],
  [17, 'no boss in its fifteenth', (e) =>
    begin(e, { layout: 'coliseum' }).wave(15).some(({ boss }) => boss), false, true],
  [17, 'its first wave does not hurry', (e) => {
    const { board, run, wave } = begin(e, { layout: 'coliseum' });
    // The timer is put to 0 so that the run sets it anew; what it holds afterwards is the pause
    // before the next monster, 13 or 6.
    Object.assign(board, { pending: wave(1).slice(0, 6), timer: 0 });
    run();
    return board.timer;
  }, 13, 6],
  [17, 'nobody goes on past the crystal', (e) => {
    const { board, run } = begin(e, { layout: 'coliseum' });
    addTower(board, 1, 0, bird);
    addMonster(board, 'slime', { runner: true, lane: 1, x: -300, hp: 1_000_000 });
    return has(run(), 'fired');
  }, false, true],
  [17, 'no aiming', (e) => {
    const { board, order } = begin(e);
    addTower(board, 0, 0, bird);
    // The first dummy is skipped, as only the second is aimed at. They stand at different places,
    // so the x of the shot tells whether the order was heeded.
    const [, second] = [162, 168].map((x) => addDummy(board, x));
    return eventOf(order('aim', { col: 0, row: 0, monster: second!.id }), 'fired')?.x;
  }, 162, 168],

  [16, 'no escort', (e) =>
    begin(e, { lastWave: 1, lastBoss: 'treant', lastEscort: { slug: 'slime' } })
      .wave(1).filter(({ boss }) => boss).length, 1, 2],
  [16, 'any boss of the last wave is warded', (e) => {
    const waveBosses = [{ wave: 1, slug: 'slime' }];
    const { board, run, wave } = begin(e, { layout: 'pond', lastWave: 1, lastBoss: 'treant', waveBosses });
    // Only the bosses of the wave are left to come, so the first monster on the board is surely
    // one of them.
    Object.assign(board, { pending: wave(1).filter(({ boss }) => boss), timer: 0 });
    run();
    return board.monsters[0]!.wardHp !== undefined;
  }, true, false],
  [16, 'the rocks hit the first of them', (e) => {
    const { board, order } = begin(e, { layout: 'pond', lastWave: 1, lastBoss: 'treant' });
    board.stock.stone = 80;
    addTower(board, 2, 2, bird);
    // The two bosses stand apart, so the x of the rockfall names the one it hit: 500 is the slime,
    // 400 the treant, which is the fight's last boss.
    for (const [slug, x] of [['slime', 500], ['treant', 400]] as const) {
      addMonster(board, slug, { boss: true, wave: 1, x });
    }
    return eventOf(order('rockfall', {}), 'rockfall')?.x;
  }, 500, 400],
  [16, 'bird-4', (e) => {
    const { lost, monsters } = horn(e, 'bird-4');
    return [lost, monsters.filter(({ x }) => x > 300).length];
  }, [1200, 2], [2000, 3]],
  [16, 'bird-6', (e) => {
    const { lost, first } = horn(e, 'bird-6');
    // Only the first slow is read, and a monster without one gives undefined instead of an error.
    return [lost, first.slow[0]?.amount];
  }, [0, 30], [2000, 50]],
  [16, 'aquatic-4', (e) => {
    const { lost, board } = horn(e, 'aquatic-4');
    return [lost, board.absorb];
  }, [0, 7500], [1680, 5000]],
  [16, 'aquatic-8', (e) => {
    const { ward, first } = horn(e, 'aquatic-8');
    return [ward?.ticks, first.markPct];
  }, [119, 0], [179, 40]],
  [16, 'bug-4', (e) => horn(e, 'bug-4').first.markPct, 55, 35],
  [16, 'bug-6', (e) => horn(e, 'bug-6').monsters.filter(({ fearTicks }) => fearTicks > 0).length, 4, 6],
  [16, 'bug-12', (e) =>
    horn(e, 'bug-12').board.wards.map(({ x, damage }) => `${x}:${damage}`).join(),
  '162:280,162:280,162:280', '150:420,150:420,150:420'],
  [16, 'plant-6', (e) => horn(e, 'plant-6').lost, 1600, 1200],
  [16, 'plant-8', (e) => {
    const { lost, first } = horn(e, 'plant-8');
    return [lost, first.paralyzeTicks];
  }, [1200, 29], [1600, 49]],
  [16, 'plant-10', (e) => horn(e, 'plant-10').ward?.damage, 2600, 3900],
  [16, "a ward's damage is not hashed", (e) => {
    const fight = begin(e);
    // The ward is borrowed from a second fight and laid before the comparison starts, so that its
    // damage is all that changes. Under these rules that damage is 2600, so 1 is a real change.
    fight.board.wards = horn(e, 'plant-10').board.wards;
    return isHashed(e, fight, () => (fight.board.wards[0]!.damage = 1));
  }, false, true],

  [15, 'speed beyond three ticks is lost', (e) => shot(e, { 'bird-mouth-02': 100 }).damage, 800, 1867],
  [15, 'range goes beyond 350', (e) => shot(e, { 'bird-back-02': 50 }, {}, 450).damage, 800, undefined],
  [15, 'body nodes teach more', (e) => shot(e, { 'bird-body-normal': 2 }).damage, 864, 832],
  [15, 'no neutral gear', (e) =>
    equipped(e, 'rune-neutral-rare').tower.worn?.rune, undefined, 'rune-neutral-rare'],
  [15, 'gear adds no speed', (e) =>
    shot(e, {}, { worn: { rune: 'rune-bird-mystic', charms: {} } }).cooldown, 9, 8],
  [15, 'gear leaves an overfull crystal alone', (e) =>
    equipped(e, 'rune-bird-rare').board.crystalHp, 50_000, 30_000],
  [15, 'bird-4 is cheaper, and needs a rest', (e) => {
    const { hero } = horn(e, 'bird-4');
    // Cheaper by 35: the hero keeps 61 energy instead of 26. The rest is the 59 left on `hornCd`,
    // which the next rules do not set here.
    return [hero.energy, hero.hornCd];
  }, [61, 59], [26, undefined]],
];

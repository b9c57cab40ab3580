// The digits of each rules version: stretches of fights that nobody could begin with, and in which much happens that
// no player could do. So a few ticks hold nearly all that a fight can bring, and hardly a change goes unnoticed.
//
// Like the sample player it reads no table of today's.
import { createHash } from 'node:crypto';
import { firstState } from '../../src/replays/playback.ts';
import type { CreatureClass } from '../../src/td/content/creature.ts';
import type { RulesEngine } from '../../src/td/engine.ts';
import type { ReplayFile } from '../../src/td/replay/file.ts';
import { SeededRandom } from '../../src/td/rng.ts';
import type { Board, SimState } from '../../src/td/state/records.ts';
import { engineOf } from './engines.ts';
import { classes, mixedCreature, slots } from './sample-player.ts';
import { duelFiles, play, runFile } from './samples.ts';

/** Eight digits for each ground. */
export async function sampleDigits(version: number): Promise<string[]> {
  const engine = await engineOf(version);
  return sampleStretches(version).map((stretches) => {
    const digits = stretches.map((stretch) => playStretch(engine, stretch));
    return createHash('sha256').update(digits.join()).digest('hex').slice(0, 8);
  });
}

interface Stretch {
  files: readonly ReplayFile[];
  /** The wave before which the villages are put. */
  wave: number;
  /** Whom they stand there, one after the other. */
  lineUp: readonly CreatureClass[] | undefined;
}

/** On the Clearing, in the Coliseum, on the hollow night, and between two villages. */
function sampleStretches(version: number): Stretch[][] {
  const run = runFile(version);
  const grounds = [
    [run],
    [runFile(version, 'coliseum')],
    [{ ...run, setup: { ...run.setup, event: 'hollow' as const } }],
    duelFiles(version),
  ];
  return grounds.map((files, ground) =>
    [0, 9, 28, 44].map((first, n) => {
      const wave = first + 4 * ground;
      const talents = everyTalent(n);
      const week = 7 * (4 * ground + n);
      const gems = Array.from({ length: 4 * n + 1 }, (_, gem) => (n === 3 ? 3 : gem % 4));
      const dressed = files.map((file) => {
        const own =
          file.kind === 'run' ? { talents, ...(version > 20 && { gems }) } : { talents: [talents, talents] };
        return { ...file, setup: { ...file.setup, week, ...own } };
      });
      const cls = classes[(ground + n) % classes.length]!;
      const lineUp = n % 2 === 0 ? undefined : Array.from({ length: 8 }, () => cls);
      return { files: dressed as ReplayFile[], wave, lineUp };
    }),
  );
}

/** The digits of the states on the way. */
function playStretch(engine: RulesEngine, { files, wave, lineUp }: Stretch): string {
  const states = files.map((file) => firstState(file, engine));
  const rng = new SeededRandom(wave);
  const digits: string[] = [];
  const stir = (state: SimState, side: number, turn: number): void => {
    const board = state.boards[side]!;
    enrich(rng, board);
    disguiseHero(rng, board, wave + turn);
    if (turn % 2 === 0) crownMonster(rng, board);
    const kinds = turn % 6 === 0 ? (['ability', 'tail', 'rush'] as const) : (['ability', 'tail'] as const);
    for (const kind of kinds) engine.enqueue(state, { kind, tick: state.tick + 1, board: side });
  };
  for (const [side, state] of states.entries()) {
    Object.assign(state.boards[side]!, { wave, crystalHp: 40_000, crystalLevel: lineUp ? 6 : 2 });
  }
  play(engine, states, 700, {
    lineUp,
    onTick: (tick) => {
      if (tick % 20 !== 0) return;
      digits.push(...states.map(engine.hashState));
      for (const [side, state] of states.entries()) stir(state, side, tick / 20);
    },
  });
  return digits.join();
}

/** Whatever there is to learn about creatures and about the horde. */
function everyTalent(ranks: number): Record<string, number> {
  const shapes = ['curly', 'fuzzy', 'sumo', 'spiky', 'wetdog', 'bigyak'].map((shape) => `body-${shape}`);
  const values = ['02', '04', '06', '08', '10', '12'];
  const nodes = [
    'capstone',
    ...shapes,
    ...slots.flatMap((slot) => values.map((value) => `${slot}-${value}`)),
  ];
  const raids = 'venom raid swift wither siege corrode spite sunder bulwark capstone slime'.split(' ');
  const ids = [
    ...classes.flatMap((cls) => nodes.map((node) => `${cls}-${node}`)),
    ...raids.map((id) => `mob-${id}`),
  ];
  return Object.fromEntries(ids.map((id) => [id, ranks]));
}

// --- Stirring a fight up ---------------------------------------------------------------------------------

/** So much of everything that the village's player can do whatever comes to mind. */
function enrich(rng: SeededRandom, board: Board): void {
  const runes = ['hunter-rare', 'neutral-epic', 'beast-epic', 'bird-mystic'].map((name) => `rune-${name}`);
  const charms = ['neutral-rare', 'beast-mystic', 'plant-rare', 'bug-epic'].map((name) => `charm-${name}`);
  const items = ['poultice', 'core-salve', 'whetstone', 'war-drum', 'lullaby', 'thunder-egg', 'bog-net'];
  const some = (ids: readonly string[], count: number) => Object.fromEntries(ids.map((id) => [id, count]));
  Object.assign(board, {
    crystalHp: 40_000,
    moonshards: 60_000,
    berries: 5,
    souls: 12,
    gifts: 2,
    runes: [0, 1],
    gear: some([...runes, ...charms], 4),
    // A fuller bag would take nothing in.
    items: some([rng.pick(items)!, rng.pick(items)!], 1),
    ...(board.event && { candy: 90 }),
  });
  for (const totem of board.totems) totem.level = Math.max(10, totem.level);
}

/** Makes another hero of the one that there is, ready to blow the horn with this number. */
function disguiseHero(rng: SeededRandom, { hero, monsters }: Board, horn: number): void {
  if (!hero) return;
  const cls = classes[horn % 6]!;
  const value = 2 + 2 * (Math.floor(horn / 6) % 6);
  const { bodyClass, parts } = mixedCreature(rng, cls);
  const x = Math.min(400, rng.pick(monsters)?.x ?? hero.x);
  Object.assign(hero, { bodyClass, parts, ability: `${cls}-${value}`, level: 29, energy: 100, x, tx: x });
  Object.assign(hero, { hornCd: 0, tailCd: 0, swingTicks: 0, deadTicks: 0 });
}

/** Makes a boss of somebody on the road, of any kind that is about, and lets it cast whatever it knows. */
function crownMonster(rng: SeededRandom, { monsters, pending }: Board): void {
  const boss = monsters.find((monster) => monster.boss) ?? rng.pick(monsters);
  if (!boss) return;
  const def = rng.pick([...new Set([...monsters, ...pending].map((one) => one.def))])!;
  const hp = 20 * def.hp;
  Object.assign(boss, { boss: true, def, hp, maxHp: hp, casting: undefined, castCd: [1, 2, 3, 4, 5, 6] });
}

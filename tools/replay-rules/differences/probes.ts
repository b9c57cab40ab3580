// Small experiments that can be made under any rules, through nothing but an engine's entry points.
import type { ZekDrops } from '../../../src/past-rules/zek-drops.ts';
import type { CreatureClass } from '../../../src/td/content/creature.ts';
import type { HornSkillId } from '../../../src/td/content/horn-skills.ts';
import type { RulesEngine } from '../../../src/td/engine.ts';
import { addMonster, addTower, creature } from '../../../src/td/fixtures.ts';
import { runToEnd } from '../../../src/td/replay/check.ts';
import type { Command, CommandFields, CommandKind } from '../../../src/td/state/commands.ts';
import type { EventKind, EventOf, SimEvent } from '../../../src/td/state/events.ts';
import type { Board, SimOptions, Spawn, Tower } from '../../../src/td/state/records.ts';

/** What a probe finds under these rules, and what under the next newer ones. */
export type Difference = [
  version: number,
  what: string,
  probe: (engine: RulesEngine) => unknown,
  here: unknown,
  newer: unknown,
];

export type Options = Partial<SimOptions> & ZekDrops;

/** What both a creature and a tower are made of. */
export function buildOf(cls: CreatureClass, value: number) {
  const { bodyClass, parts, level } = creature(cls, value);
  return { bodyClass, parts, level };
}

/** Hits for 800 every 9 ticks within 170, and leaves nothing else on a monster. */
export const bird = buildOf('bird', 2);

export type Fight = ReturnType<typeof begin>;

/** No wave comes unless it is called for. */
export function begin(engine: RulesEngine, options: Options = {}, terrain = 'village') {
  runToEnd(engine.replayRunSteps({ seed: '', ground: 'clearing', terrain }, [], 0));
  const state = engine.createSim(7, { boards: 1, ...options });
  const board = state.boards[0]!;
  for (const side of state.boards) side.waveTimer = 9999;

  const run = (ticks = 1): SimEvent[] => {
    for (let n = 0; n < ticks; n++) engine.step(state);
    return engine.drainEvents(state);
  };
  const order = <Kind extends CommandKind>(kind: Kind, fields: CommandFields[Kind] & { board?: number }) => {
    engine.enqueue(state, { kind, tick: state.tick + 1, board: 0, ...fields } as Command);
    return run();
  };
  /** Everybody who is lined up for it. */
  const wave = (number: number): Spawn[] => {
    Object.assign(board, { wave: number - 1, waveTimer: 1, timer: 99, pending: [] });
    run();
    return board.pending;
  };
  return { state, board, run, order, wave };
}

export function eventOf<Kind extends EventKind>(
  events: readonly SimEvent[],
  kind: Kind,
): EventOf<Kind> | undefined {
  return events.find((event) => event.kind === kind) as EventOf<Kind> | undefined;
}

export const has = (events: readonly SimEvent[], kind: EventKind): boolean =>
  eventOf(events, kind) !== undefined;

/** A monster that stays where it is and outlasts everything. */
export const addDummy = (board: Board, x: number) =>
  addMonster(board, 'slime', { x, hp: 1_000_000, cooldown: 99 });

/** The first shot of a lone bird. */
export function shot(
  engine: RulesEngine,
  talents: Record<string, number>,
  fields: Partial<Tower> = {},
  x = 165,
) {
  const { board, run } = begin(engine, { talents: [talents] });
  const tower = addTower(board, 0, 0, { ...bird, ...fields });
  const monster = addDummy(board, x);
  return { damage: eventOf(run(), 'fired')?.damage, cooldown: tower.cooldown, monster };
}

/** A hero who hits for 800 blows its horn at six monsters. `lost` is what it took from the nearest. */
export function horn(engine: RulesEngine, ability: HornSkillId) {
  const { board, order } = begin(engine, { heroes: [bird] });
  const hero = Object.assign(board.hero!, { ability });
  const monsters = [200, 201, 202, 203, 204, 205].map((x) => addDummy(board, x));
  order('ability', {});
  const first = monsters[0]!;
  return { board, hero, monsters, first, lost: first.maxHp - first.hp, ward: board.wards[0] };
}

/** The ZEK mobs of waves 30 to 55. */
export function zekMobs(engine: RulesEngine, options: Options): Spawn[] {
  const { wave } = begin(engine, options);
  return Array.from({ length: 26 }, (_, n) => wave(30 + n).filter((spawn) => spawn.zek)).flat();
}

/** The first wave that they come to, whatever the seed. */
export function firstZekWave(engine: RulesEngine): number | undefined {
  const gems = [Array.from({ length: 12 }, () => 3)];
  const { state, wave } = begin(engine, { layout: 'grove', gems, zekMobs: 99 });
  return [28, 29, 30, 31].find((number) =>
    Array.from({ length: 99 }).some((_, seed) => {
      Object.assign(state, { seed });
      return wave(number).some(({ zek }) => zek);
    }),
  );
}

/** Whether the digits notice the change. */
export function isHashed(engine: RulesEngine, { state }: Fight, change: () => unknown): boolean {
  const before = engine.hashState(state);
  change();
  return engine.hashState(state) !== before;
}

// Short stretches of matches that begin late, so that rules of the hundredth wave, of a story's last night or of an
// omen show in a few seconds. Nobody could play them like this.
import { classes } from '../../src/td/content/creature.ts';
import { roadMapById } from '../../src/td/content/road-maps.ts';
import { talentNodes } from '../../src/td/content/talent-nodes.ts';
import { SeededRandom, StateHasher } from '../../src/td/rng.ts';
import { setWalkArea } from '../../src/td/rules/ground/field.ts';
import { step } from '../../src/td/rules/step.ts';
import { enqueue } from '../../src/td/state/command-queue.ts';
import { createSim } from '../../src/td/state/create.ts';
import { hashState } from '../../src/td/state/hash.ts';
import type { Board, PlantedCreature, SimOptions, SimState } from '../../src/td/state/records.ts';
import { playWell } from './player.ts';
import { randomCommand } from './random-commands.ts';
import { makeStones, makeTeam } from './team.ts';

/** Who looks after the villages: somebody good, somebody who does anything at any time, or nobody. */
type Keeper = 'good' | 'wild' | 'nobody';

export interface LateFight {
  layout: string;
  /** The wave that has just been held. */
  wave: number;
  keeper: Keeper;
  options?: Partial<SimOptions>;
}

/** The last three nights of a story stop. */
const story = (wave: number): Partial<SimOptions> => ({
  hpLead: 4,
  crowdPct: 40,
  mobPacePct: 85,
  gearGift: { wave: wave + 2, gear: 'rune-neutral-rare' },
  waveBosses: [{ wave: wave + 1, slug: 'treant', pct: 70 }],
  lastWave: wave + 3,
  lastBoss: 'werewolf',
  lastBossPct: 30,
  lastEscort: { slug: 'gray-wolf', pct: 60 },
});

const storyGrounds = ['earth', 'mine', 'pond', 'ruins', 'pass', 'peak', 'den'];

export const lateFights: readonly LateFight[] = [
  ...[3, 9, 18, 28, 40, 60].flatMap((wave, n): LateFight[] => [
    { layout: 'grove', wave, keeper: n % 2 === 0 ? 'good' : 'nobody' },
    { layout: 'coliseum', wave, keeper: n % 2 === 0 ? 'nobody' : 'good' },
  ]),
  { layout: 'grove', wave: 28, keeper: 'good', options: { event: 'hollow', night: true } },
  { layout: 'grove', wave: 5, keeper: 'wild', options: { event: 'hollow', night: true } },
  ...storyGrounds.map((layout, n): LateFight => ({
    layout,
    wave: 4 * n,
    keeper: n % 3 === 2 ? 'good' : 'wild',
    options: { ...story(4 * n), night: n % 2 === 1 },
  })),
  ...['grove', 'coliseum'].flatMap((layout) =>
    [4, 18, 40].map((wave): LateFight => ({ layout, wave, keeper: 'wild', options: { boards: 2 } })),
  ),
];

/** Nobody's villages are quickly played, and need the time for what runs through them. */
const ticksOf = ({ keeper }: LateFight): number => (keeper === 'nobody' ? 1800 : 900);
const talents = Object.fromEntries([...talentNodes.values()].map(({ id, ranks }) => [id, ranks]));
const team = makeTeam(7, 17, true);

/** Eight digits of everything that happened, also of what the digits of a recording leave out. */
export function playLate(fight: LateFight): string {
  const place = lateFights.indexOf(fight);
  const state = beginLate(fight, place);
  const rng = new SeededRandom(place);
  const digits = new StateHasher();
  while (state.tick < ticksOf(fight) && state.boards.some(({ deadAt }) => deadAt === null)) {
    for (const board of state.boards) {
      if (fight.keeper === 'good')
        for (const command of playWell(state, board, team)) enqueue(state, command);
      if (fight.keeper === 'wild' && rng.int(3) === 0) enqueue(state, randomCommand(rng, state, board));
    }
    step(state);
    if (state.tick % 4 === 0) digits.text(hashState(state));
  }
  const unhashed = [state.gearGift, ...state.boards.map(({ zek, nextId }) => [zek, nextId])];
  return digits.text(JSON.stringify(unhashed)).hex();
}

function beginLate({ layout, wave, keeper, options }: LateFight, place: number): SimState {
  const hero = { ...team[place % classes.length]!, level: 1 };
  setWalkArea(layout === 'grove' ? 'grove' : 'coliseum');
  const state = createSim(place, {
    boards: 1,
    layout,
    heroes: layout === 'grove' ? [hero, hero] : [],
    talents: keeper === 'nobody' ? [] : [talents, talents],
    stones: [makeStones(place, 4), makeStones(place + 1, 4)],
    week: 7 * place,
    crystalHp: 100_000_000,
    gems: [Array.from({ length: 12 }, () => 3)],
    zekMobs: 3,
    planted: helpersOf(layout),
    ...options,
  });
  for (const board of state.boards) enrich(board, wave, keeper);
  return state;
}

/** Somebody in every house and beside all rubble, so that there is work done and roads are closed. */
function helpersOf(layout: string): PlantedCreature[] {
  const { houses = [], rubble } = roadMapById(layout) ?? {};
  const stands = [...houses, ...(rubble?.roads ?? [])].map(({ stand }) => stand);
  return stands.map(({ col, row }, n) => ({ ...team[n]!, col, row, level: 4 }));
}

function enrich(board: Board, wave: number, keeper: Keeper): void {
  board.wave = wave;
  const closed = roadMapById(board.layout)
    ?.rubble?.roads.slice(1)
    .map(({ road }) => road);
  if (closed) board.shut = closed;
  if (keeper === 'nobody') return;
  board.moonshards = 60_000;
  board.stock = { food: 900, wood: 900, stone: 900, fish: 900 };
  board.gear = { 'rune-hunter-rare': 3, 'rune-neutral-epic': 4, 'charm-neutral-rare': 4 };
  Object.assign(board, { berries: 5, souls: 12, gifts: 2 });
  if (board.hero) Object.assign(board.hero, { level: 29, hp: 60_000, maxHp: 60_000 });
}

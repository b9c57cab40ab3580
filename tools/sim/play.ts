// npm run sim -- --seed 7 --ground clearing --bot: plays a run without a screen and tells how it went.
//   --bot          a script plays; without it nobody gives orders
//   --ticks N      how long at most (an hour is 36000)
//   --strong       the best team, every talent, gems
//   --events       also every event as it happens
//   --record FILE  keeps the run as a replay file
//   --stop ID      a day of the story in place of a run (village-1 to north-5, or all), --tries N times
//   --listener     one of the last three days (story/spoken.ts), for somebody who does only what its lines say
//   --careless     that day for players who lack some habits, and what the advice after a loss does for them
import { writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { stopIds } from '../../src/tables/story/stops.ts';
import { showHundredths } from '../../src/td/content/display.ts';
import type { SimEvent } from '../../src/td/state/events.ts';
import type { SimState } from '../../src/td/state/records.ts';
import { playRun, runGrounds, runSetup } from './runs.ts';
import { spoken } from './story/spoken.ts';
import { tellCareless } from './story/tell-careless.ts';
import { tellListener, tellStops } from './story/tell.ts';

const { values } = parseArgs({
  options: {
    seed: { type: 'string', default: '7' },
    ground: { type: 'string', default: 'clearing' },
    ticks: { type: 'string', default: '36000' },
    bot: { type: 'boolean', default: false },
    strong: { type: 'boolean', default: false },
    events: { type: 'boolean', default: false },
    record: { type: 'string' },
    stop: { type: 'string' },
    careless: { type: 'boolean', default: false },
    listener: { type: 'boolean', default: false },
    tries: { type: 'string', default: '10' },
  },
});

if (values.stop !== undefined) {
  const tell = values.careless ? tellCareless : values.listener ? tellListener : tellStops;
  const known = tell(values.stop, values.seed, Number(values.tries));
  if (!known) {
    const [option, stops] = tell === tellListener ? ['--listener', Object.keys(spoken)] : ['--stop', stopIds];
    console.error(`${option} knows no "${values.stop}", only ${stops.join(', ')} and all.`);
  }
  process.exit(known ? 0 : 1);
}

const ground = runGrounds.find((known) => known === values.ground);
if (!ground) {
  console.error(`There is no ground "${values.ground}". Grounds: ${runGrounds.join(', ')}.`);
  process.exit(1);
}

const setup = runSetup(ground, values.seed, values.strong);

function report(events: SimEvent[], { tick, boards }: SimState): void {
  const board = boards[0]!;
  for (const event of events) {
    counts.set(event.kind, (counts.get(event.kind) ?? 0) + 1);
    if (values.events) console.log(String(tick).padStart(6), JSON.stringify(event));
    if (event.kind !== 'wave') continue;
    console.log(
      `${String(tick).padStart(6)}  wave ${String(event.wave).padStart(2)}`,
      `  kills ${String(board.kills).padStart(4)}`,
      `  on the road ${String(board.monsters.length).padStart(3)}`,
      `  crystal ${showHundredths(board.crystalHp).padStart(7)}`,
      `  moonshards ${String(board.moonshards).padStart(6)}`,
      `  towers ${board.towers.map((tower) => tower.level).join('')}`,
    );
  }
}

const counts = new Map<string, number>();
const began = performance.now();
const { state, recorded } = playRun(setup, Number(values.ticks), report, values.bot ? undefined : () => []);

const board = state.boards[0]!;
const took = performance.now() - began;
const sorted = [...counts].sort((a, b) => b[1] - a[1]);
console.log(`\n${sorted.map(([kind, count]) => `${kind} ${count}`).join('  ')}`);
console.log(
  `\n${board.deadAt === null ? 'The crystal stands' : 'The crystal fell'} after ${state.tick} ticks.`,
);
console.log(`Wave ${board.wave}, ${board.held} held, ${board.kills} kills, ${state.log.length} commands.`);
console.log(`Hash ${recorded.hash}. ${Math.round((state.tick / took) * 1000)} ticks a second.`);

if (values.record) {
  writeFileSync(values.record, JSON.stringify(recorded));
  console.log(`Recorded in ${values.record}.`);
}

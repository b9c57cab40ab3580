// The village in the pictures: some weeks old, with something to show on every screen.
import type { BrowserContext } from 'playwright-core';
import { pickMissions } from '../../src/tables/missions.ts';
import { utcDate } from '../../src/tables/periods.ts';
import { stopIds } from '../../src/tables/story/stops.ts';
import { classes } from '../../src/td/content/creature.ts';
import type { DeedId } from '../../src/td/content/deeds.ts';
import { items } from '../../src/td/content/items.ts';
import { weekIndex } from '../../src/td/content/omens.ts';
import { branchNodes } from '../../src/td/content/talent-nodes.ts';
import { talentRefusal } from '../../src/td/content/talents.ts';
import type { StoneRecord } from '../../src/td/content/totems.ts';
import { isoTime, minute } from '../server/clock.ts';
import { enterRun } from '../server/players/boards.ts';
import { playerById, type Player } from '../server/players/player.ts';
import { countForMissions } from '../server/players/rewards.ts';
import { transact, type World } from '../server/world.ts';

export const stones: StoneRecord[] = ['11', '23', '37', '58'].map((seed) => ({
  id: `stone-${seed}`,
  seed,
  rerolls: [],
}));

/**
 * The title given in `furnishVillage` is one of these.
 */
const deeds: DeedId[] = ['held-early', 'held-mid', 'topped', 'swarm', 'stoneless', 'unfallen', 'gatherer'];

/** Furnishes a new village before the page that it belongs to first hears of it. `tell` gets its id. */
export async function furnishOnArrival(
  profile: BrowserContext,
  world: World,
  tell: (id: string) => void = () => {},
): Promise<void> {
  const furnished = new Set<string>();
  // Asks the server once to learn the id, furnishes that village, then lets the request go on to
  // the server again, so the page's answer already holds the furnishings. The set keeps later
  // requests from furnishing the same village twice, while `tell` is called each time.
  await profile.route('**/me_get', async (route) => {
    const { id } = (await (await route.fetch()).json()).player as { id: string };
    if (!furnished.has(id)) furnishVillage(world, id);
    furnished.add(id);
    tell(id);
    await route.continue();
  });
}

/**
 * Everything happens in one transaction with one `now`, so the runs, missions and past games agree
 * on the time.
 */
export function furnishVillage(world: World, id: string): void {
  transact(world, (moment) => {
    const { now } = moment;
    const me = playerById(world, id);
    Object.assign(me, {
      name: 'Tarnwick',
      tutorialDone: true,
      dust: 3200,
      stones,
      deeds,
      title: 'stoneless',
      items: Object.fromEntries(items.map((item, n) => [item.id, 3 - (n % 3)])),
      journey: stopIds.slice(0, 3),
      replays: pastGames(now),
    } satisfies Partial<Player>);
    growTree(me);

    const today = pickMissions('daily', utcDate(new Date(now)));
    // The first mission is full, the second half done, the third a third: targets of 10 would give
    // 10, 5 and 3. Should two share a measure, `fromEntries` keeps only the later count.
    const counts = today.map(({ measure, target }, n) => [measure, Math.floor(target / (n + 1))]);
    countForMissions(me, Object.fromEntries(counts), now);

    for (const [kind, wave] of [
      ['road', 27],
      ['coliseum', 19],
    ] as const) {
      // Kills and ticks grow with the wave: wave 27 gives 378 kills and 7020 ticks.
      const run = {
        wave,
        kills: 14 * wave,
        ticks: 260 * wave,
        finished_at: isoTime(now),
        week: weekIndex(now),
        replay: '',
      };
      me.played[kind] = 6;
      me.best[kind] = run;
      enterRun(moment, me, kind, run);
    }
  });
}

/** Every branch is begun, and has a point or two left. */
function growTree({ talents }: Player): void {
  // Nodes are tried against 9000 of the 12,000 points of experience, so 3000 stay unspent. Ranks
  // are written as the loop goes, so a node taken early counts when a later one is checked, and
  // the order of `branchNodes` matters.
  for (const branch of [...classes, 'mob'] as const) {
    talents.xp[branch] = 12_000;
    for (const node of branchNodes(branch)) {
      if (!talentRefusal(talents.ranks, 9000, node)) talents.ranks[node.id] = 1;
    }
  }
}

/** Only the list: there are no files behind it. */
function pastGames(now: number): Player['replays'] {
  // Game `n` is 20 + 700n minutes old: 20, 720, 1420 and so on, newest first. The path comes from
  // the ticks, so no two games may have the same number of them.
  const game = (n: number, ticks: number) => ({
    path: `game-${ticks}`,
    ground: n % 3 === 1 ? 'coliseum' : 'clearing',
    ticks,
    at: isoTime(now - (20 + 700 * n) * minute),
  });
  // The first two runs reach waves 27 and 19 on the clearing and the coliseum, in keeping with the
  // best runs set above.
  return {
    runs: [27, 19, 22, 14].map((wave, n) => ({ ...game(n, 263 * wave), wave, kills: 14 * wave })),
    matches: ['Nether Wallop', 'Dunmarrow', 'Little Sodding'].map((opponent, n) => ({
      ...game(n, 3100 + 417 * n),
      opponent,
      won: n !== 1,
      rated: true,
    })),
  };
}

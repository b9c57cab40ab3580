// A run on the Clearing, with everything that can be tapped in it.
import { classes } from '../../src/td/content/creature.ts';
import { memberBuild, WATCH_ROSTER } from '../../src/td/content/watch.ts';
import { buttonSpot, press, waitForText } from '../look/reading.ts';
import { stageFight, tidy, type StagedFight } from './staged-fight.ts';
import { ratio, settle, type Studio } from './studio.ts';
import { stones } from './village.ts';

/**
 * Lives in the browser page only. A function given to page.evaluate runs there from its source
 * text, so it may use fight but no variable of this module; other values have to go in as
 * arguments.
 */
declare const fight: StagedFight;

const corner = { x: 0, y: 0, w: 480 };
const overRoad = { x: 680, y: 390, w: 1040 };
const overStumps = { x: 700, y: 440 };

/**
 * Takes its pictures in five parts from a single staged fight. The parts share one board, so their
 * order matters: a wave or an upgrade from an earlier part can still be there in a later one.
 */
export async function clearing(studio: Studio): Promise<void> {
  const { page } = studio;
  // Sent as text so that the import is resolved by the page and not by this process. The ids are
  // written into it as JSON.
  await page.evaluate(`import('/src/net/team/teams.ts').then(({ saveTotems }) =>
    saveTotems(__game, ${JSON.stringify(stones.map(({ id }) => id))}))`);
  await stageFight(studio, 'Grove');
  for (const take of [watch, totems, horde, crystal, hero]) {
    await take(studio);
    await tidy(studio);
  }
}

/**
 * Works the stump through the game's own click handler instead of the mouse, and returns where it
 * is for a close-up. The game's spot is divided by ratio to get page units: at a ratio of 2, 1360
 * becomes 680.
 */
async function tapStump({ page }: Studio, col: number, row: number): Promise<{ x: number; y: number }> {
  const { x, y } = await page.evaluate((at) => fight.stumpSpot(at.col, at.row), { col, row });
  await page.evaluate((at) => fight.placing.onSlotClick(at), { col, row });
  return { x: x / ratio, y: y / ratio };
}

async function watch(studio: Studio): Promise<void> {
  const { page, take } = studio;
  await page.evaluate(() => {
    fight.myBoard.wave = 4;
    fight.stand(fight.plotCells().slice(0, 4), 2);
  });
  await tapStump(studio, 2, 1);
  await take('bench-tray');
  await tidy(studio);

  await page.evaluate(() => fight.stand(fight.plotCells().slice(4), 3));
  const raised = await tapStump(studio, 3, 1);
  await take('levels', { closeUp: { ...raised, y: raised.y - 30, w: 640 } });
  await tidy(studio);

  await page.evaluate(() => {
    const { towers, gear } = fight.myBoard;
    const { id, bodyClass, parts, col, row } = towers[0]!;
    // Charms go to the first four parts, rare for indexes 0 and 2, epic for 1 and 3. A beast part
    // at index 1 gets charm-beast-epic.
    const charms = parts
      .slice(0, 4)
      .map(({ slot, cls }, n) => [slot, `charm-${cls}-${n % 2 ? 'epic' : 'rare'}`] as const);
    // A piece is added to the stock before the order to equip it is issued, and ?? 0 covers one
    // that was not owned yet.
    for (const [slot, piece] of [['rune', `rune-${bodyClass}-rare`] as const, ...charms]) {
      gear[piece] = (gear[piece] ?? 0) + 1;
      fight.issue.issue({ kind: 'equip', col, row, slot, gear: piece });
    }
    // Sets these counts outright, whatever they were, so that there are further runes in stock
    // when the view opens on the rune slot.
    Object.assign(gear, { [`rune-${bodyClass}-mystic`]: 1, 'rune-neutral-epic': 1, 'rune-hunter-rare': 2 });
    fight.run(1);
    fight.equipment.openEquipView({ id }, 'rune');
  });
  await take('equip-view');
}

async function totems(studio: Studio): Promise<void> {
  const { page, take } = studio;
  await press(page, 'plot 1');
  await take('stones', { closeUp: { ...overStumps, y: 380, w: 880 } });
  await tidy(studio);

  await page.evaluate(() => {
    // The purse is filled for the orders, and the game steps once before the sum drops to 640, so
    // the orders meet the full purse. The second step runs the game with the sum meant for the
    // picture.
    fight.myBoard.moonshards = 1e6;
    fight.totems.waitingStones.slice(0, 3).forEach(({ id }, slot) => {
      fight.issue.issue({ kind: 'totem', slot, totem: id });
      fight.issue.issue({ kind: 'totemUp', slot });
    });
    fight.run(1);
    fight.myBoard.moonshards = 640;
    fight.run(1);
  });
  await press(page, 'plot 1');
  await press(page, 'info');
  await take('totem-card', { closeUp: { ...overStumps, x: 760, w: 880 } });
}

/** Opens the card of the monster that the page's function likes best. */
async function tapMonster(
  { page }: Studio,
  score: (monster: StagedFight['myBoard']['monsters'][number]) => number,
): Promise<void> {
  await settle(page, 1500);
  // The score function is pasted in as source, so it must stand by itself and use nothing from
  // around it. Monsters are sorted by falling score and the first one's id is taken, so at least
  // one has to be on the board.
  await page.evaluate(`import('/src/scenes/battle/panels/monster-card.ts').then(({ toggleMonsterPanel }) => {
    const score = ${score};
    toggleMonsterPanel(fight, fight.myBoard.monsters.toSorted((a, b) => score(b) - score(a))[0].id);
  })`);
  await press(page, 'info');
}

async function horde(studio: Studio): Promise<void> {
  const { page, take } = studio;
  // The condition names the moment wanted: some elite has come to the left of x 560.
  await page.evaluate(() =>
    fight.bringWave(12, () => fight.myBoard.monsters.some(({ elite, x }) => elite && x < 560)),
  );
  await settle(page, 2000);
  await page.evaluate(() => fight.run(1));
  await take('road');
  await take('hud-wave', { closeUp: corner, mark: { x: 16, y: 10, w: 212, h: 55 } });
  await take('hud-shards', { closeUp: corner, mark: { x: 16, y: 64, w: 212, h: 40 } });
  const horn = await buttonSpot(page, 'horn');
  await page.mouse.move(horn.x, horn.y);
  await take('horn', { closeUp: { ...horn, w: 480 } });
  await tidy(studio);

  // Turns having an elite value into 1 and lacking it into 0, so an elite sorts ahead of ordinary
  // monsters.
  await tapMonster(studio, ({ elite }) => Number(elite !== undefined));
  await take('elite', { closeUp: overRoad });
  await tidy(studio);

  // Looks for one monster that carries at least three poisons and two slows at once; stacks spread
  // over several monsters do not count.
  await page.evaluate(() =>
    fight.run(80, () =>
      fight.myBoard.monsters.some(({ poison, slow }) => poison.length > 2 && slow.length > 1),
    ),
  );
  await tapMonster(studio, ({ poison, slow }) => poison.length + slow.length);
  await take('stacking', { closeUp: overRoad });
  await tidy(studio);

  await page.evaluate(() => {
    fight.myBoard.items = { poultice: 1, whetstone: 2, 'war-drum': 1, 'thunder-egg': 1 };
    fight.run(1);
  });
  await page.evaluate(() => fight.items.showTray('items'));
  await settle(page);
  const egg = await buttonSpot(page, 'thunder-egg');
  await page.mouse.move(egg.x, egg.y);
  await take('item-tray', { closeUp: { ...egg, w: 800 } });
  await page.evaluate(() => fight.items.showTray('none'));
  await tidy(studio);

  await page.evaluate(() =>
    fight.bringWave(10, () => {
      // This condition also steers the boss. While no cast is under way, each check rewrites all
      // its cooldowns: 5 as long as x is above 520, 0 from there on.
      const boss = fight.myBoard.monsters.find((monster) => monster.boss);
      // It keeps its cast until it is near the stumps.
      if (boss?.castCd && !boss.casting) boss.castCd.fill(boss.x > 520 ? 5 : 0);
      // Holds once fewer than 6 ticks of the cast are left. Without a boss or a cast it is
      // undefined, which counts as not yet.
      return boss?.casting && boss.casting.ticks < 6;
    }),
  );
  await settle(page, 1500);
  await take('boss-cast', { closeUp: { ...overStumps, w: 800 } });
  // Leaves a later wave with at least five monsters on the board for the parts that follow.
  await page.evaluate(() => fight.bringWave(11, () => fight.myBoard.monsters.length >= 5));
}

async function crystal(studio: Studio): Promise<void> {
  const { page, take } = studio;
  // The count is handed over as an argument, because the page cannot see levels. Calls add up:
  // raise(2) and later raise(3) order five upgrades in all.
  const raise = (levels: number) =>
    page.evaluate((n) => {
      fight.myBoard.moonshards = 1e6;
      for (let raised = 0; raised < n; raised++) fight.issue.issue({ kind: 'crystal', what: 'upgrade' });
      fight.run(1);
      fight.myBoard.moonshards = 640;
      fight.run(1);
    }, levels);

  await raise(2);
  await press(page, 'crystal');
  await press(page, 'info');
  await take('crystal', { closeUp: { x: 440, y: 400, w: 880 } });
  await tidy(studio);
  await raise(3);
  await press(page, 'crystal');
  await take('crystal-ring', { closeUp: { x: 240, y: 450, w: 720 } });
}

async function hero(studio: Studio): Promise<void> {
  const { page, take } = studio;
  await page.evaluate(() => {
    const board = fight.myBoard;
    // The condition is true from the first check, so this brings the wave without waiting for
    // anything in it. Emptying pending comes afterwards, since it clears what the wave has put
    // there.
    fight.bringWave(11, () => true);
    board.pending = [];
    Object.assign(board.hero!, { level: 12, deadTicks: 0, hp: board.hero!.maxHp });
    for (const tree of board.trees) tree.ripe = 2;
    board.berries = 3;
    fight.run(1);
  });
  await press(page, 'hero');
  await press(page, 'info');
  await take('hero');
  await tidy(studio);

  const pouch = await buttonSpot(page, 'action B');
  const bite = await buttonSpot(page, 'action F');
  // An endless time keeps the key caps up through the next two pictures, until hideKeyCaps is
  // called. The void keeps the assigned value from being returned to this process.
  await page.evaluate(() => void (fight.actionRow['keyCaps'].until = Infinity));
  await take('action-row', { closeUp: { x: (pouch.x + bite.x) / 2, y: bite.y, w: 720 } });
  // The mark is a box of 64 by 68 centred on the button: it starts 32 to the left and 34 above.
  await take('pouch', {
    closeUp: { ...pouch, w: 560 },
    mark: { x: pouch.x - 32, y: pouch.y - 34, w: 64, h: 68 },
  });

  await page.evaluate(() => {
    fight.actionRow.hideKeyCaps();
    // Sends the hero to a point 68 to the right of the first bush. The condition fails while there
    // is no gather at all, and holds once less than 8 of it is left.
    const [bush] = fight.sim.area.treeSpotsField;
    fight.issue.issue({ kind: 'hero', x: bush!.x + 68, y: bush!.y });
    fight.run(100, () => fight.myBoard.gather && fight.myBoard.gather.left < 8);
  });
  await settle(page, 1500);
  await take('berries', { closeUp: { x: 400, y: 370, w: 480 } });
}

/** Three of each class in turn. The village's own Watch has two of each, so the third takes after both. */
export async function groups(studio: Studio): Promise<void> {
  const { page, take, says } = studio;
  await stageFight(studio, 'Grove');
  for (const cls of classes) {
    // Relies on the roster having two builds of each class; the ! marks below would hide a missing
    // one from the type checker.
    const [one, other] = WATCH_ROSTER.map(memberBuild).filter(({ bodyClass }) => bodyClass === cls);
    // The first three parts come from the other build and the rest from the first. With six parts
    // that is half and half.
    const third = { ...one!, parts: [...other!.parts.slice(0, 3), ...one!.parts.slice(3)] };
    await page.evaluate(
      (three) => {
        const board = fight.myBoard;
        Object.assign(board, { moonshards: 1e6, wave: 2, waveTimer: 120 });
        // Sales are issued ahead of the placings, so the old towers are not left standing where
        // the three new ones go, in columns 0 to 2 of row 0.
        for (const { col, row } of board.towers) fight.issue.issue({ kind: 'sell', col, row });
        three.forEach((build, col) => fight.issue.issue({ kind: 'place', col, row: 0, ...build, level: 1 }));
        fight.run(1);
        board.moonshards = 180;
        fight.run(1);
      },
      [one!, third, other!],
    );
    await settle(page, 1500);
    await page.mouse.click(42, 132);
    // Waits for the class name in the studio's language, in capitals and followed by x, so the
    // picture is not taken before the text is up.
    await waitForText(page, `${(await says(cls)).toUpperCase()} x`);
    await take(`synergy-${cls}`, { closeUp: { x: 0, y: 0, w: 960 } });
    await tidy(studio);
  }
}

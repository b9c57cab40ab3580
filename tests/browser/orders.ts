// How a player gives each order of a road run.
import type { CommandKind } from '../../src/td/state/commands.ts';
import type { SimEvent } from '../../src/td/state/events.ts';
import type { Tower } from '../../src/td/state/records.ts';
import type { Hand, HeldFight } from './held-fight.ts';

/**
 * The value is a global of the page, so whatever reads it has to run there, through `evaluate` or
 * `waitForFunction`, and not in the test's own process.
 */
declare const fight: HeldFight;

interface Order {
  kind: CommandKind;
  /** Asked in the page: it can be given now. */
  when: () => unknown;
  /**
   * Runs outside the page and works it through the hand; `when` is asked inside the page. The two
   * share no variables, so a choice made in `when` has to be made again here.
   */
  give(hand: Hand): Promise<void>;
  /** What the rules report when they have carried it out. */
  shows?: SimEvent['kind'];
}

/**
 * Serves twice: as a `when` that puts no condition, and as the test of `onCreature`, where it
 * picks the first creature of the board.
 */
const now = (): boolean => true;
const totemStands = (): boolean => fight.myBoard.totems.some(({ slot }) => slot === 1);
const pressing =
  (...labels: string[]) =>
  (hand: Hand) =>
    hand.press(...labels);

/**
 * The cell is handed over as an argument, because a function sent to the page does not take its
 * surrounding variables along.
 */
const stump = ({ page }: Hand, col: number, row: number) =>
  page.evaluate(
    (at) => {
      const { x, y, s } = fight.stumpSpot(at.col, at.row);
      return { x, y: y - 8 * s };
    },
    { col, row },
  );

/** Taps the first creature of that kind, and then a button of its ring. */
const onCreature =
  (is: (tower: Tower) => unknown, ...labels: string[]) =>
  async (hand: Hand) => {
    // The test goes into the expression as its source text, so it may use nothing but its own
    // parameter. If no creature passes it, taking `col` and `row` from the result throws; `when`
    // therefore has to ask for the same thing.
    const { col, row } = await hand.page.evaluate<Tower>(`fight.myBoard.towers.find(${is})`);
    await hand.tap(await stump(hand, col, row));
    await hand.press(...labels);
  };

/**
 * With a finger the spell is reached through the crystal's ring, otherwise by its action button;
 * `spell('shield', 'E')` presses either 'crystal' and 'shield', or 'action E'.
 */
const spell = (name: string, key: string) => (hand: Hand) =>
  hand.touch ? hand.press('crystal', name) : hand.press(`action ${key}`);

const raiseCrystal: Order = {
  kind: 'crystal',
  when: now,
  give: pressing('crystal', 'up'),
  shows: 'crystalLevel',
};
const raiseTotem: Order = {
  kind: 'totemUp',
  when: totemStands,
  give: pressing('plot 1', 'totemUp'),
  shows: 'totemLevel',
};

/** Turns the pages of a list until the button is there. */
async function pressOnSomePage(hand: Hand, name: string): Promise<void> {
  const isThere = () =>
    hand.page.evaluate(
      (wanted) =>
        fight.layers.panels.list.some(
          (card) => 'getByName' in card && (card as typeof fight.layers.panels).getByName(wanted),
        ),
      name,
    );
  // It looks before it turns, so a button on the page in view costs no turn. Only finding the
  // button ends the loop: the name has to be on one of the pages.
  while (!(await isThere())) await hand.press('next page');
  await hand.press(name);
}

/** Of those that can be given, the first is. */
export const orders: readonly Order[] = [
  {
    kind: 'place',
    when: now,
    give: async (hand) => {
      await hand.tap(await stump(hand, 1, 0));
      await hand.press('offer');
    },
    shows: 'placed',
  },
  {
    kind: 'move',
    when: now,
    // Starts from the stump at 1, 0, the same one that 'place' fills.
    give: async (hand) => hand.drag(await stump(hand, 1, 0), await stump(hand, 2, 0)),
    shows: 'moved',
  },
  { kind: 'upgrade', when: now, give: onCreature(now, 'up'), shows: 'levelled' },
  { kind: 'sell', when: now, give: onCreature(now, 'sell'), shows: 'sold' },
  { kind: 'bank', when: now, give: pressing('banker', 'deposit 250', 'close'), shows: 'banked' },
  { kind: 'bank', when: now, give: pressing('banker', 'withdraw all', 'close'), shows: 'banked' },
  ...Array<Order>(5).fill(raiseCrystal),
  { kind: 'crystal', when: now, give: spell('shield', 'E'), shows: 'crystalShield' },
  { kind: 'crystal', when: now, give: spell('rapid', 'R'), shows: 'crystalRapid' },
  { kind: 'rush', when: now, give: pressing('horn'), shows: 'rushed' },
  { kind: 'attack', when: now, give: pressing('action F') },
  { kind: 'ability', when: now, give: pressing('action SPACE'), shows: 'heroAbility' },
  {
    kind: 'heroDir',
    when: now,
    give: async ({ page, touch, drag }) => {
      // The pull is 8 hundredths of the width, straight to the right: about 53 on a canvas 667
      // wide.
      const { w, h } = await page.evaluate(() => ({ w: fight.scale.width, h: fight.scale.height }));
      if (touch) await drag({ x: 0.4 * w, y: 0.75 * h }, { x: 0.48 * w, y: 0.75 * h });
      else {
        await page.keyboard.down('d');
        // The key stays down until the fight has taken up the direction; let go earlier, it might
        // never be seen as held.
        await page.waitForFunction(() => fight.heroControl.heldDir.dx === 1);
        await page.keyboard.up('d');
      }
      // Either way the order is over only when the hero is no longer steered, so that no direction
      // is carried into the next one.
      await page.waitForFunction(() => fight.heroControl.heldDir.dx === 0);
    },
  },
  {
    kind: 'boon',
    when: () => fight.myBoard.monsters.length > 1,
    give: pressing('shaman stone', 'boon'),
    shows: 'boon',
  },
  {
    kind: 'totem',
    when: () => fight.myBoard.towers.length > 3,
    give: pressing('plot 1', 'stone-1'),
    shows: 'totemPlaced',
  },
  ...Array<Order>(9).fill(raiseTotem),
  { kind: 'totemCast', when: totemStands, give: pressing('plot 1', 'totemCast'), shows: 'stoneCast' },
  { kind: 'totemSell', when: totemStands, give: pressing('plot 1', 'totemSell'), shows: 'totemSold' },
  {
    kind: 'surge',
    // Asks about the first creature only, which is also the one that `onCreature(now, …)` taps.
    when: () => fight.myBoard.towers[0]?.level === 7,
    give: onCreature(now, 'surge'),
    shows: 'surge',
  },
  {
    kind: 'aim',
    when: () =>
      fight.myBoard.hero!.deadTicks === 0 &&
      fight.myBoard.hero!.x < 300 &&
      fight.myBoard.monsters.some(({ hp, x }) => hp > 0 && x < 450),
    give: async (hand) => {
      await hand.press('hero', 'aim');
      await hand.tapMonster();
    },
  },
  {
    kind: 'use',
    when: () => ['war-drum', 'whetstone'].some((id) => fight.myBoard.items[id]),
    give: async (hand) => {
      // Both are read in one call, so that they belong to the same moment; what arrives here are
      // copies.
      const { items, towers } = await hand.page.evaluate(() => ({
        items: fight.myBoard.items,
        towers: fight.myBoard.towers,
      }));
      await hand.press('items tab');
      // The drum needs a press and no target, and goes first if both are held. The whetstone has
      // to be dragged onto a creature, here the first, so one must be standing.
      if (items['war-drum']) await hand.press('war-drum');
      else await hand.drag(await hand.spotOf('whetstone'), await stump(hand, towers[0]!.col, towers[0]!.row));
      await hand.press('items tab');
    },
  },
  {
    kind: 'eat',
    when: () => {
      const { berries, hero } = fight.myBoard;
      return berries > 0 && hero!.deadTicks === 0 && hero!.hp < hero!.maxHp;
    },
    give: pressing('action B'),
    shows: 'ate',
  },
  {
    kind: 'reforge',
    when: () => Object.values(fight.myBoard.gear).some((n) => n >= 3),
    give: async (hand) => {
      // Picks by the same rule as `when`: with two of one piece and three of another, the second
      // is found, and its id completes the button's name.
      const id = await hand.page.evaluate(
        () => Object.entries(fight.myBoard.gear).find(([, n]) => n >= 3)![0],
      );
      await hand.press('smith');
      await pressOnSomePage(hand, `reforge ${id}`);
      await hand.press('close');
    },
    shows: 'reforged',
  },
  {
    kind: 'equip',
    when: () => fight.myBoard.towers[0] && fight.equipment.equipAction(fight.myBoard.towers[0]).badge,
    give: onCreature(now, 'gear', 'wear', 'close'),
    shows: 'equipped',
  },
  {
    kind: 'scrap',
    when: () => Object.keys(fight.myBoard.gear).length > 1,
    give: async (hand) => {
      await hand.press('gear tab');
      // The first piece in the bag goes, whichever it is; `when` asks for at least two different
      // ones.
      await pressOnSomePage(hand, await hand.page.evaluate(() => Object.keys(fight.myBoard.gear)[0]!));
      await hand.press('Scrap', 'Sure? Scrap it', 'close');
    },
    shows: 'scrapped',
  },
  {
    kind: 'cleanse',
    // The three kinds of ticks are added up: one frozen and one rooted make 2, which is not
    // enough, while 3 are. `give` repeats the condition word for word, and the two have to change
    // together.
    when: () =>
      fight.myBoard.towers.some(
        (one) => one.deadTicks === 0 && one.frozenTicks + one.rootTicks + one.weakTicks > 2,
      ),
    give: onCreature(
      (one) => one.deadTicks === 0 && one.frozenTicks + one.rootTicks + one.weakTicks > 2,
      'cleanse',
    ),
    shows: 'cleansed',
  },
  {
    kind: 'towerRevive',
    when: () => fight.myBoard.towers.some(({ deadTicks }) => deadTicks > 2),
    give: onCreature(({ deadTicks }) => deadTicks > 2, 'revive'),
    shows: 'towerRevived',
  },
  {
    kind: 'revive',
    when: () => fight.myBoard.hero!.deadTicks > 2 && fight.myBoard.hero!.x < 450,
    give: pressing('hero', 'revive'),
    shows: 'heroRevived',
  },
  {
    kind: 'tail',
    when: () => fight.myBoard.hero!.level >= 25 && fight.myBoard.hero!.deadTicks === 0,
    give: pressing('action C'),
  },
];

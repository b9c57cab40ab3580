/*
 * Gives single orders to a small prepared board and checks what they change and which events they
 * cause. Most tests build a board with `town`, bend the fields that matter, and send orders
 * through `order`, whose empty answer stands for a refusal. Refusals are often checked against the
 * purse or the bag as well, since an order must not charge for what it did not do. Many orders are
 * malformed on purpose, because commands may come from recorded files.
 */
import { describe, expect, it } from 'vitest';
import { addMonster, addTower, creature, match, totem } from '../fixtures.ts';
import type { Command } from '../state/commands.ts';
import type { Board, SimOptions, SimState, Tower } from '../state/records.ts';
import { applyCommand } from './apply.ts';
import { placeCost } from './orders/watch.ts';

type Order = Record<string, unknown> & { kind: string };

/** Gives an order and answers the kinds of events it caused; none when it was refused. */
function order(state: SimState, fields: Order): string[] {
  // Starts from an empty list, so that the answer holds nothing from the fixtures or from an
  // earlier order on the same state.
  state.events = [];
  // The fields come last and may replace the tick or the board. The cast lets through orders that
  // the type would forbid, such as a text for a column.
  applyCommand(state, { tick: 1, board: 0, ...fields } as unknown as Command);
  return state.events.map((event) => event.kind);
}

/** A rich board with a hero and one beast on its first stand. */
function town(options: Partial<SimOptions> = {}, fields: Partial<Tower> = {}) {
  // The options come last, so a test may replace the purse or the hero too.
  const { state, board } = match({ shards: 5000, heroes: [creature('beast')], ...options });
  const tower = addTower(board, 0, 0, { spent: 204, ...fields });
  return { state, board, tower, hero: board.hero! };
}

describe('placing', () => {
  const beast = creature('beast', 6);
  const place = { kind: 'place', col: 1, row: 0, ...beast };

  // The order claims level 9 and the creature stands at 7, the level beyond which no upgrade is
  // sold. The beast that `town` has put up itself does not count among the placed ones, hence one
  // tower in the feats and not two.
  it('stands a creature and takes its price', () => {
    const { state, board } = town();
    expect(order(state, { ...place, level: 9 })).toEqual(['placed']);
    expect(board.moonshards).toBe(5000 - placeCost(beast.parts));
    expect(board.towers[1]).toMatchObject({ col: 1, row: 0, level: 7, spent: 204 });
    expect(board.feats).toMatchObject({ towersPlaced: 1, classes: 1, maxTowerLevel: 7 });
  });

  // Swaps the first part and keeps the others, so that the number of parts stays right and only
  // the swapped part can be the cause of a refusal.
  const withPart = (part: object) => ({ parts: [part, ...beast.parts.slice(1)] });
  // Each row spoils one thing in an order that is otherwise accepted. `constructor` is a name that
  // plain objects inherit, so a bare lookup in a table would find something under it.
  it.each<[string, object]>([
    ['a taken stand', { col: 0 }],
    ['no stand at all', { col: 0.5 }],
    ['five parts', { parts: beast.parts.slice(1) }],
    ['no parts', { parts: undefined }],
    ['a class that nobody knows', { bodyClass: 'constructor' }],
    ['a shape that nobody knows', { bodyShape: 'square' }],
    ['a part that would pay instead of cost', withPart({ slot: 'eyes', cls: 'beast', value: -1000 })],
    ['a part of no class', withPart({ slot: 'eyes', cls: 'stone', value: 4 })],
    ['a part in no slot', withPart({ slot: 'wing', cls: 'beast', value: 4 })],
    ['an empty part', withPart(null as unknown as object)],
    ['a level that is no number', { level: 'high' }],
  ])('refuses %s', (_, fields) => {
    const { state, board } = town();
    expect(order(state, { ...place, ...fields })).toEqual([]);
    // The one tower left is the beast from `town`, and the purse is still whole.
    expect([board.towers.length, board.moonshards]).toEqual([1, 5000]);
  });

  // The two entries differ only in level and are used up in the order of the roster. The third
  // order names a free stand and a sound creature, but no entry is left for it.
  it('lets each creature of a roster stand once, at its own level', () => {
    const { state, board } = town({
      rosters: [
        [
          { ...beast, level: 2 },
          { ...beast, level: 5 },
        ],
      ],
    });
    const answers = [1, 2, 3].map((col) => order(state, { ...place, col }));
    expect(answers).toEqual([['placed'], ['placed'], []]);
    expect(board.towers.slice(1).map((tower) => tower.level)).toEqual([2, 5]);
  });
});

describe('creatures on their stands', () => {
  it('change places, and then have to rest', () => {
    const { state, board, tower } = town();
    const other = addTower(board, 1, 0);
    expect(order(state, { kind: 'move', col: 0, row: 0, toCol: 1, toRow: 0 })).toEqual(['moved']);
    expect([tower.col, other.col]).toEqual([1, 0]);
    expect(tower).toMatchObject({ moveRest: 100, cooldown: 12 });
    // The same order now names the other creature, with the first one as its target, and is
    // refused as well.
    expect(order(state, { kind: 'move', col: 0, row: 0, toCol: 1, toRow: 0 })).toEqual([]);
  });

  it.each<[string, Partial<Tower>]>([
    ['locked', { locked: true }],
    ['rooted', { rootTicks: 5 }],
  ])('neither move nor leave while %s', (_, fields) => {
    const { state } = town({}, fields);
    expect(order(state, { kind: 'move', col: 0, row: 0, toCol: 1, toRow: 0 })).toEqual([]);
    expect(order(state, { kind: 'sell', col: 0, row: 0 })).toEqual([]);
  });

  // Three fifths of the 204 spent are 122.4, of which 122 are paid: 5000 becomes 5122. The rune
  // goes back into the gear bag instead of being lost with its wearer, and the crystal drops from
  // 30900 to 30000.
  it('are sold for three fifths, without their gear', () => {
    const gear = 'rune-neutral-mystic';
    const { state, board } = town({}, { worn: { rune: gear, charms: {} } });
    board.crystalHp = 30900;
    expect(order(state, { kind: 'sell', col: 0, row: 0 })).toEqual(['sold']);
    expect(board).toMatchObject({ towers: [], moonshards: 5122, gear: { [gear]: 1 }, crystalHp: 30000 });
  });

  // The last number is what leaves the purse; 0 means that nothing was charged. A revival costs
  // more at a higher level: 80 here without a level given, 350 at level 7.
  it.each<[string, Order, Partial<Tower>, number]>([
    ['an upgrade to the top', { kind: 'upgrade' }, { level: 6 }, 740],
    ['no upgrade beyond it', { kind: 'upgrade' }, { level: 7 }, 0],
    ['a cleanse', { kind: 'cleanse' }, { weakTicks: 5, weakPct: 30 }, 30],
    ['nothing to cleanse', { kind: 'cleanse' }, {}, 0],
    ['a revival', { kind: 'towerRevive' }, { deadTicks: 5 }, 80],
    ['a revival at the top', { kind: 'towerRevive' }, { deadTicks: 5, level: 7 }, 350],
  ])('cost their price: %s', (_, command, fields, price) => {
    const { state, board } = town({}, fields);
    order(state, { ...command, col: 0, row: 0 });
    expect(5000 - board.moonshards).toBe(price);
  });
});

describe('the purse', () => {
  // `bankLow` follows the balance down but not up: a deposit leaves it at 100, while taking out 40
  // brings both to 60. A deposit without an amount moves the whole purse, and 50.9 counts as 50.
  // Zero, a text or a negative amount moves nothing, so a withdrawal of -40 cannot serve as a
  // deposit.
  it.each<[object, [purse: number, bank: number, low: number]]>([
    [{ what: 'deposit' }, [0, 5100, 100]],
    [{ what: 'deposit', amount: 50.9 }, [4950, 150, 100]],
    [{ what: 'withdraw', amount: 40 }, [5040, 60, 60]],
    [{ what: 'withdraw', amount: 0 }, [5000, 100, 100]],
    [{ what: 'withdraw', amount: 'all' }, [5000, 100, 100]],
    [{ what: 'withdraw', amount: -40 }, [5000, 100, 100]],
    [{ what: 'steal' }, [5000, 100, 100]],
  ])('bank %j', (fields, expected) => {
    const { state, board } = town();
    board.bank = 100;
    board.bankLow = 100;
    order(state, { kind: 'bank', ...fields });
    expect([board.moonshards, board.bank, board.bankLow]).toEqual(expected);
  });

  it('is paid for calling the next wave, but not twice in a row', () => {
    const { state, board } = town();
    board.waveTimer = 95;
    expect(order(state, { kind: 'rush' })).toEqual(['rushed']);
    expect([board.moonshards, board.waveTimer]).toEqual([5038, 0]);
    // The first call left the timer at 0. Winding it back to 95 gives the second call the same
    // start as the first, so it is refused for following another call and not for want of time.
    board.waveTimer = 95;
    expect(order(state, { kind: 'rush' })).toEqual([]);
  });

  it('buys den upgrades as far as the wave allows', () => {
    const { state, board } = town();
    board.wave = 6;
    // Wave 6 allows two steps, at 80 and 150. The third is refused although the purse could bear
    // far more.
    const bought = [1, 2, 3].map(() => order(state, { kind: 'mobUp', stat: 'hp' }));
    expect(bought).toEqual([['mobUp'], ['mobUp'], []]);
    expect(board.moonshards).toBe(5000 - 80 - 150);
    expect(order(state, { kind: 'mobUp', stat: '__proto__' })).toEqual([]);
  });
});

describe('the hero', () => {
  // The bag holds a thunder egg and there is a present to put down, so those orders fail for their
  // place or lane alone. Only the bog net fails because it is missing.
  it.each<[string, Order]>([
    ['a place that is no number', { kind: 'hero', x: 'left', y: 0 }],
    ['half a place', { kind: 'hero', x: 5 }],
    ['a present put nowhere', { kind: 'gift', y: 5 }],
    ['a thing thrown nowhere', { kind: 'use', item: 'thunder-egg', x: null }],
    ['a thing thrown on no lane', { kind: 'use', item: 'thunder-egg', x: 5, lane: 'left' }],
    ['a thing that is not in the bag', { kind: 'use', item: 'bog-net', x: 5 }],
  ])('ignores %s', (_, command) => {
    const { state, board, hero } = town({ items: [{ 'thunder-egg': 1 }] });
    board.gifts = 1;
    // A deep copy, because orders change the hero and the bag in place; a plain reference would be
    // compared with itself and the test could not fail.
    const before = structuredClone({ hero, gifts: board.gifts, items: board.items });
    expect(order(state, command)).toEqual([]);
    expect({ hero, gifts: board.gifts, items: board.items }).toEqual(before);
  });

  // Only the sign counts, so 5 and -0.2 walk at 1 and -1, and a recorded order cannot make the
  // hero faster. Setting off drops the aim, while standing still or a text for a direction leaves
  // it at 9.
  it.each([
    [{ dx: 5, dy: -0.2 }, [1, -1, undefined]],
    [{ dx: 0, dy: 0 }, [0, 0, 9]],
    [{ dx: 'x' }, [0, 0, 9]],
  ])('walks by the signs of %j', (fields, expected) => {
    const { state, hero } = town();
    hero.aim = 9;
    order(state, { kind: 'heroDir', ...fields });
    expect([hero.dx, hero.dy, hero.aim]).toEqual(expected);
  });

  it('gets up for half as much again each time', () => {
    const { state, board, hero } = town();
    const paid = [1, 2, 3, 4, 5].map(() => {
      hero.deadTicks = 100;
      const before = board.moonshards;
      expect(order(state, { kind: 'revive' })).toEqual(['heroRevived', 'heroRespawn']);
      return before - board.moonshards;
    });
    // Each price builds on the one before and is brought up to a full ten: 150 leads to 225,
    // charged as 230, and 230 to 345, charged as 350. Rounding only at the end would make the
    // fourth price 340.
    expect(paid).toEqual([100, 150, 230, 350, 530]);
  });

  it('swings again at once only with a free swing', () => {
    const { state, hero } = town();
    hero.cooldown = 3;
    // The cooldown of 3 would forbid the first swing. It uses up the free one, so the next is
    // refused.
    hero.freeSwings = 1;
    expect(order(state, { kind: 'attack' })).toEqual(['heroSwing']);
    expect(order(state, { kind: 'attack' })).toEqual([]);
  });
});

describe('totems', () => {
  it('are paid for once, until they are sold', () => {
    const stone = totem(1);
    const { state, board } = town({ stones: [[stone], []] });
    const stand = { kind: 'totem', totem: stone.id, slot: 0 };
    const cls = stone.effects[0]!.cls;
    Object.assign(board.towers[0]!, { bodyClass: cls });

    expect(order(state, stand)).toEqual(['totemPlaced']);
    expect(board.moonshards).toBe(5000 - stone.cost);
    expect(order(state, { ...stand, slot: 1 })).toEqual([]);

    // Clears the stand without a sale, so the stone still counts as paid. Its rest lasts until the
    // tick reaches the noted one: refused one tick before, accepted on it, and the purse does not
    // change.
    board.totems = [];
    board.totemRest[stone.id] = state.tick + 1;
    expect(order(state, stand)).toEqual([]);
    state.tick += 1;
    expect(order(state, stand)).toEqual(['totemPlaced']);
    expect(board.moonshards).toBe(5000 - stone.cost);

    // After a sale the stone must be paid for again. The purse ends exactly one more price lower,
    // so the sale itself brought nothing in.
    order(state, { kind: 'totemSell', slot: 0 });
    order(state, stand);
    expect(board.moonshards).toBe(5000 - 2 * stone.cost);
  });

  it('cast from level ten on', () => {
    const stone = totem(1);
    const { state, board } = town();
    board.totems = [{ slot: 0, def: stone, level: 9, spent: 0, castCd: undefined }];
    // Plenty of shards, so that the refusal at level 9 cannot come from the price. The last order
    // fails right after a cast at the same level.
    board.moonshards = 100000;
    expect(order(state, { kind: 'totemCast', slot: 0 })).toEqual([]);
    board.totems[0]!.level = 10;
    expect(order(state, { kind: 'totemCast', slot: 0 })).toEqual(['stoneCast']);
    expect(order(state, { kind: 'totemCast', slot: 0 })).toEqual([]);
  });
});

describe('gear', () => {
  const bag = { 'rune-beast-rare': 1, 'rune-bird-rare': 1, 'charm-neutral-rare': 3 };
  const equip = { kind: 'equip', col: 0, row: 0 };

  it('goes on where it fits and comes off again', () => {
    const { state, board, tower } = town();
    // A copy, because equipping changes the counts, and `bag` is compared at the end and shared
    // with the next test.
    board.gear = { ...bag };
    expect(order(state, { ...equip, slot: 'rune', gear: 'rune-bird-rare' })).toEqual([]);
    expect(order(state, { ...equip, slot: 'eyes', gear: 'rune-beast-rare' })).toEqual([]);
    // Without `gear` the order takes off what the slot holds; here it is still empty, so there is
    // nothing to do.
    expect(order(state, { ...equip, slot: 'rune' })).toEqual([]);
    expect(order(state, { ...equip, slot: 'rune', gear: 'rune-beast-rare' })).toEqual(['equipped']);
    expect(order(state, { ...equip, slot: 'tail', gear: 'charm-neutral-rare' })).toEqual(['equipped']);
    expect(tower.worn).toEqual({ rune: 'rune-beast-rare', charms: { tail: 'charm-neutral-rare' } });
    // The only beast rune is now worn, and its entry is gone rather than left at 0. In the same
    // way `worn` disappears once the last piece is off.
    expect(board.gear).toEqual({ 'rune-bird-rare': 1, 'charm-neutral-rare': 2 });

    order(state, { ...equip, slot: 'rune' });
    order(state, { ...equip, slot: 'tail' });
    expect(tower.worn).toBeUndefined();
    expect(board.gear).toEqual(bag);
  });

  // The town away from the grove owns three charms too, so only the place can be at fault. On the
  // grove three charms and 40 shards make one with a star, while a charm with five stars goes no
  // further.
  it('gains a star from three of a kind, on the grove', () => {
    const reforge = { kind: 'reforge', gear: 'charm-neutral-rare' };
    const away = town();
    away.board.gear = { ...bag };
    expect(order(away.state, reforge)).toEqual([]);

    const { state, board } = town({ layout: 'grove' });
    board.gear = { 'charm-neutral-rare': 3, 'charm-neutral-rare*5': 3 };
    expect(order(state, reforge)).toEqual(['reforged']);
    expect(order(state, { ...reforge, gear: 'charm-neutral-rare*5' })).toEqual([]);
    expect(board.gear).toEqual({ 'charm-neutral-rare*1': 1, 'charm-neutral-rare*5': 3 });
    expect(board.moonshards).toBe(4960);
  });
});

describe('things from the bag', () => {
  // The lullaby names monster 2, yet the one at index 0 falls asleep, so the number is not a place
  // in the list.
  it.each<[string, object, (board: Board) => unknown, unknown]>([
    ['poultice', {}, (board) => board.hero!.hp, 3300],
    ['war-drum', {}, (board) => [board.drumTicks, board.drumPct], [80, 50]],
    ['whetstone', { col: 0, row: 0 }, (board) => board.towers[0]!.bracePct, 120],
    ['lullaby', { monster: 2 }, (board) => board.monsters[0]!.sleepTicks, 80],
    ['thunder-egg', { x: 300, lane: 7 }, (board) => board.monsters[0]!.hp, 6000],
    ['bog-net', { x: 300 }, (board) => board.monsters[0]!.stunTicks, 60],
  ])('%s', (item, fields, read, expected) => {
    const { state, board, hero } = town({ items: [{ [item]: 1 }] });
    hero.hp = 100;
    addMonster(board, 'slime', { hp: 10000 });
    // Other events may come along with `used`, so the list is not compared as a whole.
    expect(order(state, { ...fields, kind: 'use', item })).toContain('used');
    expect(read(board)).toEqual(expected);
    expect([board.items, board.itemsUsed]).toEqual([{}, { [item]: 1 }]);
  });
});

// `constructor` is found on plain objects and `length` on arrays, so a lookup that only asks
// whether something is there would accept both. The last sale names a beast that still stands, and
// fails only because the board has fallen.
it('does nothing for a fallen board, an unknown board or an unknown kind', () => {
  const { state, board } = town();
  expect(order(state, { kind: 'constructor' })).toEqual([]);
  expect(order(state, { kind: 'sell', col: 0, row: 0, board: 'length' })).toEqual([]);
  board.deadAt = 1;
  expect(order(state, { kind: 'sell', col: 0, row: 0 })).toEqual([]);
});

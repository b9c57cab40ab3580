// What the village is given and buys: the season pass, gifts, what is in the wardrobe, items, the shop.
import { claimId, SEASON, type PassLine } from '../../tables/season-pass.ts';
import { shopOffers } from '../../tables/shop.ts';
import { WELCOME_GIFTS } from '../../tables/welcome-gifts.ts';
import { server } from '../calls/server.ts';
import { inventoryMirror, passMirror } from '../device/mirrors.ts';
import { keys, writeJson } from '../device/storage.ts';
import { loadStones } from './forge.ts';
import { place } from '../orders.ts';
import { change, keep, load, told, type Failure, type Outcome } from '../told.ts';
import type {
  Inventory,
  ItemCounts,
  Paid,
  PassClaim,
  PassRecord,
  Reward,
  Shop,
  ShopClaim,
  WelcomeClaim,
} from '../types.ts';

// The season pass and gifts

/** Before the server has said, what the device remembers of it. */
export const knownPass = (): PassRecord | undefined => told().pass ?? passMirror();

/**
 * The device's copy is what `knownPass` falls back on before the server has answered.
 */
function keepPass(pass: PassRecord): void {
  writeJson(keys.passMirror, pass);
  keep({ pass });
}

/**
 * The server may answer without a pass. Then the device's copy is not written.
 */
export const loadPass = (): Promise<Failure> =>
  load('pass_get', server.passGet, (pass) => (pass ? keepPass(pass) : keep({ pass: undefined })));

export function claimPass(level: number, track: PassLine): Promise<Outcome<{ reward: Reward }>> {
  const claim = claimId(level, track);
  // Levels count from 1 and the tiers from 0, so level 3 reads `tiers[2]`. A level or track
  // without a reward gives undefined, and then `outcome` cannot confirm the claim.
  const reward = SEASON.tiers[level - 1]?.[track];
  const order = (): Promise<PassClaim> =>
    place({
      name: `pass ${claim}`,
      shown: {},
      ask: () => server.passClaim(level, track),
      // The belongings are asked for only after the pass has come, so they are no older than the
      // claim that it shows. Running these side by side would lose that order.
      read: async () => ({ pass: await server.passGet(), ...(await belongings()) }),
      // A pass that is read again lists the claim but not what it paid, so the reward comes from
      // the season's own table.
      outcome: (_, { pass, ...owned }) =>
        pass?.claimed.includes(claim) && reward ? { pass, reward, ...owned } : undefined,
    });
  return change('The season needs a connection to the server.', order, (claimed) => {
    keepPass(claimed.pass);
    return { reward: takePay(claimed) };
  });
}

export const loadWelcome = (): Promise<Failure> =>
  load('welcome_get', server.welcomeGet, (welcome) => keep({ welcome }));

export function claimWelcome(): Promise<Outcome<{ day: number; reward: Reward }>> {
  // The gifts are taken in order: with 2 claimed this is day 3, found at index 2. With no welcome
  // record held it counts as day 1.
  const day = (told().welcome?.claimed ?? 0) + 1;
  const reward = WELCOME_GIFTS[day - 1];
  const order = (): Promise<WelcomeClaim> =>
    place({
      name: `gift ${day}`,
      shown: {},
      ask: server.welcomeClaim,
      read: async () => ({ welcome: await server.welcomeGet(), ...(await belongings()) }),
      // The count of claimed gifts has to reach this day. For day 3, a count of 2 proves nothing
      // and 3 proves it taken.
      outcome: (_, { welcome, ...owned }) =>
        welcome.claimed >= day && reward ? { welcome, day, reward, ...owned } : undefined,
    });
  return change('The welcome gift needs a connection to the server.', order, (claim) => {
    keep({ welcome: claim.welcome });
    return { day: claim.day, reward: takePay(claim) };
  });
}

/**
 * Both are read side by side. If either fails, the whole reading fails, so a claim is never
 * confirmed with half of what it changed.
 */
async function belongings(): Promise<Pick<Paid, 'talents' | 'inventory'>> {
  const [talents, inventory] = await Promise.all([server.talentsGet(), server.inventoryGet()]);
  return { talents, inventory };
}

/**
 * Talents and inventory are optional in a payment; a part that is absent leaves what is held as it
 * was.
 */
function takePay({ talents, inventory, reward }: Paid): Reward {
  if (talents) keep({ talents });
  if (inventory) keepInventory(inventory);
  return reward;
}

// The wardrobe

/** Before the server has said, what the device remembers of it. */
export const knownInventory = (): Inventory | undefined => told().inventory ?? inventoryMirror();

function keepInventory(inventory: Inventory): void {
  writeJson(keys.inventoryMirror, inventory);
  keep({ inventory });
}

export const loadInventory = (): Promise<Failure> =>
  load('inventory_get', server.inventoryGet, keepInventory);

// Items and the shop

const shopOfflineText = 'The shop needs a connection.';

export const loadItems = (): Promise<Failure> =>
  load('items_get', server.itemsGet, (items) => keep({ items }));

export function buyItem(id: string, count = 1): Promise<Outcome> {
  const order = (): Promise<ItemCounts> =>
    place({
      name: `buy ${id}`,
      shown: told().items ?? {},
      ask: () => server.itemBuy(id, count),
      read: server.itemsGet,
      // Proved by a higher count than the one shown: 2 to 3 counts as bought, 2 to 2 does not. An
      // item without an entry counts as 0.
      outcome: (before, now) => ((now[id] ?? 0) > (before[id] ?? 0) ? now : undefined),
      refused: () => Promise.all([loadItems(), loadStones()]),
    });
  return change('The forge needs a connection.', order, async (items) => {
    keep({ items });
    // The answer holds only item counts. The dust left after the purchase comes with the stones,
    // so they are read again.
    await loadStones();
    return {};
  });
}

/**
 * Dust is split off and held on its own, because the forge's replies update the same balance.
 */
export const loadShop = (): Promise<Failure> =>
  load('shop_get', server.shopGet, ({ dust, ...shop }) => keep({ dust, shop }), shopOfflineText);

export function claimShop(offer: string): Promise<Outcome<{ got: number }>> {
  // Looked up here because a shop that is read again does not say what this claim gave. An offer
  // missing from the table gives 0.
  const got = shopOffers.find(({ id }) => id === offer)?.dust ?? 0;
  const taken = ({ items }: Pick<Shop, 'items'>): number => items[offer]?.taken ?? 0;
  const order = (): Promise<ShopClaim> =>
    place({
      name: `take ${offer}`,
      shown: told().shop ?? { items: {} },
      ask: () => server.shopClaim(offer),
      read: server.shopGet,
      // The times taken must have risen, say from 0 to 1. An offer without an entry counts as 0.
      outcome: (before, now) => (taken(now) > taken(before) ? { ...now, got } : undefined),
      refused: loadShop,
    });
  return change(shopOfflineText, order, (claim) => {
    // Only `items` goes into the shop record, so `got` and the dust stay out of it.
    keep({ dust: claim.dust, shop: { items: claim.items } });
    return { got: claim.got };
  });
}

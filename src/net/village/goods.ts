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
  ShopClaim,
  WelcomeClaim,
} from '../types.ts';

// The season pass and gifts

/** Before the server has said, what the device remembers of it. */
export const knownPass = (): PassRecord | undefined => told().pass ?? passMirror();

function keepPass(pass: PassRecord): void {
  writeJson(keys.passMirror, pass);
  keep({ pass });
}

export const loadPass = (): Promise<Failure> =>
  load('pass_get', server.passGet, (pass) => (pass ? keepPass(pass) : keep({ pass: undefined })));

export function claimPass(level: number, track: PassLine): Promise<Outcome<{ reward: Reward }>> {
  const claim = claimId(level, track);
  const reward = SEASON.tiers[level - 1]?.[track];
  const lookUp = async (): Promise<PassClaim | undefined> => {
    const [pass, owned] = await Promise.all([server.passGet(), belongings()]);
    return pass?.claimed.includes(claim) && reward ? { pass, reward, ...owned } : undefined;
  };
  return change(
    'The season needs a connection to the server.',
    () => place({ name: `pass ${claim}`, ask: () => server.passClaim(level, track), lookUp }),
    (claimed) => {
      keepPass(claimed.pass);
      return { reward: takePay(claimed) };
    },
  );
}

export const loadWelcome = (): Promise<Failure> =>
  load('welcome_get', server.welcomeGet, (welcome) => keep({ welcome }));

export function claimWelcome(): Promise<Outcome<{ day: number; reward: Reward }>> {
  const day = (told().welcome?.claimed ?? 0) + 1;
  const reward = WELCOME_GIFTS[day - 1];
  const lookUp = async (): Promise<WelcomeClaim | undefined> => {
    const [welcome, owned] = await Promise.all([server.welcomeGet(), belongings()]);
    return welcome.claimed >= day && reward ? { welcome, day, reward, ...owned } : undefined;
  };
  return change(
    'The welcome gift needs a connection to the server.',
    () => place({ name: `gift ${day}`, ask: server.welcomeClaim, lookUp }),
    (claim) => {
      keep({ welcome: claim.welcome });
      return { day: claim.day, reward: takePay(claim) };
    },
  );
}

async function belongings(): Promise<Pick<Paid, 'talents' | 'inventory'>> {
  const [talents, inventory] = await Promise.all([server.talentsGet(), server.inventoryGet()]);
  return { talents, inventory };
}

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

/** Asks only for the first time, unless it has to be fresh. */
export async function loadItems(fresh = false): Promise<Failure> {
  if (told().items && !fresh) return undefined;
  return load('items_get', server.itemsGet, (items) => keep({ items }));
}

export function buyItem(id: string, count = 1): Promise<Outcome> {
  const held = told().items?.[id] ?? 0;
  const lookUp = async (): Promise<ItemCounts | undefined> => {
    const items = await server.itemsGet();
    return (items[id] ?? 0) > held ? items : undefined;
  };
  return change(
    'The forge needs a connection.',
    () => place({ name: `buy ${id}`, ask: () => server.itemBuy(id, count), lookUp }),
    async (items) => {
      keep({ items });
      await loadStones();
      return {};
    },
  );
}

export const loadShop = (): Promise<Failure> =>
  load('shop_get', server.shopGet, ({ dust, ...shop }) => keep({ dust, shop }), shopOfflineText);

export function claimShop(offer: string): Promise<Outcome<{ got: number }>> {
  const taken = told().shop?.items[offer]?.taken ?? 0;
  const got = shopOffers.find(({ id }) => id === offer)?.dust ?? 0;
  const lookUp = async (): Promise<ShopClaim | undefined> => {
    const shop = await server.shopGet();
    return (shop.items[offer]?.taken ?? 0) > taken ? { ...shop, got } : undefined;
  };
  return change(
    shopOfflineText,
    () => place({ name: `take ${offer}`, ask: () => server.shopClaim(offer), lookUp }),
    (claim) => {
      keep({ dust: claim.dust, shop: { items: claim.items } });
      return { got: claim.got };
    },
  );
}

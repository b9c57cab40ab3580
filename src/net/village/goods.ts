// What the village is given and buys: the season pass, gifts, what is in the wardrobe, items, the shop.
import { server } from '../calls/server.ts';
import { loadTalents } from './deeds.ts';
import { inventoryMirror, passMirror } from '../device/mirrors.ts';
import { keys, writeJson } from '../device/storage.ts';
import { loadStones } from './forge.ts';
import { change, keep, load, told, type Failure, type Outcome } from '../told.ts';
import type { Inventory, Paid, PassRecord, Reward } from '../types.ts';

// The season pass and gifts

/** Before the server has said, what the device remembers of it. */
export const knownPass = (): PassRecord | undefined => told().pass ?? passMirror();

function keepPass(pass: PassRecord): void {
  writeJson(keys.passMirror, pass);
  keep({ pass });
}

export const loadPass = (): Promise<Failure> =>
  load('pass_get', server.passGet, (pass) => (pass ? keepPass(pass) : keep({ pass: undefined })));

export function claimPass(level: number, track: 'free' | 'premium'): Promise<Outcome<{ reward: Reward }>> {
  const claimed = change(
    'The season needs a connection to the server.',
    () => server.passClaim(level, track),
    (claim) => {
      keepPass(claim.pass);
      return { reward: takePay(claim) };
    },
  );
  return orReadAgain(claimed);
}

export const loadWelcome = (): Promise<Failure> =>
  load('welcome_get', server.welcomeGet, (welcome) => keep({ welcome }));

export function claimWelcome(): Promise<Outcome<{ day: number; reward: Reward }>> {
  const claimed = change(
    'The welcome gift needs a connection to the server.',
    server.welcomeClaim,
    (claim) => {
      keep({ welcome: claim.welcome });
      return { day: claim.day, reward: takePay(claim) };
    },
  );
  return orReadAgain(claimed);
}

/** A reward that failed may have been given with its answer lost: then it is among what the player has. */
async function orReadAgain<Claim extends object>(claimed: Promise<Outcome<Claim>>): Promise<Outcome<Claim>> {
  const outcome = await claimed;
  if (!outcome.ok) void Promise.all([loadInventory(), loadTalents()]);
  return outcome;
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

export const buyItem = (id: string, count = 1): Promise<Outcome> =>
  change(
    'The forge needs a connection.',
    () => server.itemBuy(id, count),
    async (items) => {
      keep({ items });
      await loadStones();
      return {};
    },
  );

export const loadShop = (): Promise<Failure> =>
  load('shop_get', server.shopGet, ({ dust, ...shop }) => keep({ dust, shop }), shopOfflineText);

export const claimShop = (offer: string): Promise<Outcome<{ got: number }>> =>
  change(
    shopOfflineText,
    () => server.shopClaim(offer),
    ({ dust, items, got }) => {
      keep({ dust, shop: { items } });
      return { got };
    },
  );

// What the village owns: stones and the forge, items, the shop, and what it wears.
import { randomUUID } from 'node:crypto';
import type { Answers } from '../../../src/net/calls/operations.ts';
import { forge } from '../../../src/tables/forge.ts';
import { shopOffers } from '../../../src/tables/shop.ts';
import type { Shop, StonesReply } from '../../../src/net/types.ts';
import { itemById, itemPrice } from '../../../src/td/content/items.ts';
import {
  bumpCost,
  bumpRoom,
  dismantleValue,
  rerollCost,
  rollFromRecord,
  totemSlots,
  type StoneRecord,
} from '../../../src/td/content/totems.ts';
import type { Player } from '../data.ts';
import { readChoice, readCount, readText, readTexts } from '../inputs.ts';
import { Refusal, type RefusalText } from '../refusal.ts';
import { inventoryOf, today } from '../rewards.ts';
import { freshSeed } from '../runs.ts';
import type { Call } from '../world.ts';

const { chargePrice, maxEnergy, mostRerolls, mostStones: cap, stonePrice } = forge;

const forgeOf = ({ dust, stones }: Player): StonesReply => ({ dust, cap, maxEnergy, stones, onchain: [] });

function stoneOf(me: Player, id: unknown): StoneRecord {
  const wanted = readText(id);
  const stone = me.stones.find((held) => held.id === wanted);
  if (!stone) throw new Refusal('no such stone', 404);
  return stone;
}

function pay(me: Player, price: number, tooLittle: RefusalText): void {
  if (me.dust < price) throw new Refusal(tooLittle);
  me.dust -= price;
}

function change(me: Player, stone: StoneRecord, fields: Partial<StoneRecord>): StonesReply {
  me.stones = me.stones.map((held) => (held === stone ? { ...held, ...fields } : held));
  return forgeOf(me);
}

function shopOf({ shop, dust }: Player): Shop {
  const states = shopOffers.map(({ id, once }) => {
    const { taken, day } = shop[id] ?? { taken: 0, day: '' };
    return [id, { taken, ready: once ? taken === 0 : day !== today() }] as const;
  });
  return { dust, at: Math.floor(Date.now() / 1000), items: Object.fromEntries(states) };
}

export const villageAnswers = ({ me }: Call) =>
  ({
    inventoryGet: () => inventoryOf(me),
    itemsGet: () => me.items,
    itemBuy: (id, given = 1) => {
      const item = itemById(readText(id));
      if (!item) throw new Refusal('the shop has no such thing', 404);
      const count = readCount(given, 1, item.cap);
      const held = me.items[item.id] ?? 0;
      if (held + count > item.cap) throw new Refusal('your bag holds no more of those');
      pay(me, itemPrice(item) * count, 'not enough dust for that');
      me.items[item.id] = held + count;
      return me.items;
    },
    shopGet: () => shopOf(me),
    shopClaim: (id) => {
      const offer = shopOffers.find((one) => one.id === id);
      if (!offer) throw new Refusal('the shop has no such thing', 404);
      if (!shopOf(me).items[offer.id]?.ready) {
        throw new Refusal(offer.once ? 'you have had that one already' : 'come back for that one tomorrow');
      }
      me.shop[offer.id] = { taken: (me.shop[offer.id]?.taken ?? 0) + 1, day: today() };
      me.dust += offer.dust;
      return { ...shopOf(me), got: offer.dust };
    },

    totemsGet: () => forgeOf(me),
    totemMint: () => {
      if (me.stones.length >= cap) throw new Refusal('your village has nowhere to put another stone');
      pay(me, stonePrice, 'not enough dust for a stone');
      const id = randomUUID();
      me.stones = [...me.stones, { id, seed: freshSeed(), rerolls: [], bumps: {}, energy: maxEnergy }];
      return { ...forgeOf(me), minted: id };
    },
    totemReroll: (id, where) => {
      const stone = stoneOf(me, id);
      const slot = readChoice(where, totemSlots);
      const { rerolls } = stone;
      if (rerolls.length >= mostRerolls) {
        throw new Refusal('that stone has been rerolled as far as it goes');
      }
      pay(me, rerollCost(rerolls.length), 'not enough dust for that reroll');
      return change(me, stone, { rerolls: [...rerolls, { slot, seed: freshSeed() }] });
    },
    totemCharge: (id) => {
      const stone = stoneOf(me, id);
      if ((stone.energy ?? maxEnergy) >= maxEnergy) throw new Refusal('that stone is already full');
      pay(me, chargePrice, 'not enough dust for that charge');
      return change(me, stone, { energy: maxEnergy });
    },
    totemBurn: (given) => {
      const burnt = readTexts(given);
      me.stones = me.stones.map((stone) => {
        const { energy = maxEnergy } = stone;
        return burnt.includes(stone.id) ? { ...stone, energy: Math.max(0, energy - 1) } : stone;
      });
      return forgeOf(me);
    },
    totemDismantle: (id) => {
      const stone = stoneOf(me, id);
      me.dust += dismantleValue(rollFromRecord(stone));
      me.stones = me.stones.filter((held) => held !== stone);
      return forgeOf(me);
    },
    totemBump: (id, where) => {
      const stone = stoneOf(me, id);
      const slot = readChoice(where, totemSlots);
      const roll = rollFromRecord(stone);
      if (bumpRoom(roll, slot) <= 0) throw new Refusal('that part is already as good as it gets');
      pay(me, bumpCost(roll, slot), 'not enough dust for that');
      return change(me, stone, { bumps: { ...stone.bumps, [slot]: (stone.bumps?.[slot] ?? 0) + 1 } });
    },
  }) satisfies Partial<Answers>;

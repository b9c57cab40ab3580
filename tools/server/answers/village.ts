// What the village owns: stones and the forge, items, the shop, and what it wears.
import { randomUUID } from 'node:crypto';
import * as v from 'valibot';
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
import { answer, type ServerAnswers } from '../calls/answer.ts';
import { count, id, ids } from '../calls/schemas.ts';
import { burnStones } from '../fights/pay.ts';
import type { Player } from '../players/player.ts';
import { Refusal, type RefusalText } from '../refusal.ts';
import { bagOf, dateOf, inventoryOf } from '../players/rewards.ts';
import { freshSeed } from '../seed.ts';
import { forgeOf, homeStone } from '../wealth/stones-out.ts';
import type { Call } from '../world.ts';

/**
 * Prices and limits of the forge, all from one shared table. The prices are in dust, which `pay`
 * takes. The answers below check what the call asks for before they pay, and hand over the goods
 * or change the stone after that.
 */
const { chargePrice, maxEnergy, mostRerolls, mostStones: cap, stonePrice } = forge;

function pay(me: Player, price: number, tooLittle: RefusalText): void {
  // The check comes before the subtraction, so the balance cannot go below zero. A price equal to
  // the balance passes: 500 dust pays a price of 500 and leaves 0.
  if (me.dust < price) throw new Refusal(tooLittle);
  me.dust -= price;
}

function change(call: Call, stone: StoneRecord, fields: Partial<StoneRecord>): StonesReply {
  const { me } = call;
  // The stone is found by identity, not by its id. `stone` must be the very object in `me.stones`:
  // a copy would match nothing, and the change would be lost after the price was paid.
  me.stones = me.stones.map((held) => (held === stone ? { ...held, ...fields } : held));
  return forgeOf(call);
}

function shopOf({ shop, dust }: Player, now: number): Shop {
  const states = shopOffers.map(({ id, once }) => {
    const { taken, day } = shop[id] ?? { taken: 0, day: '' };
    // A one-time offer is ready while it has not been taken. Another is ready again as soon as
    // `dateOf(now)` differs from the day of the last claim, however few hours lie between.
    return [id, { taken, ready: once ? taken === 0 : day !== dateOf(now) }] as const;
  });
  // Whole seconds, rounded down: a `now` of 1999 gives 1.
  return { dust, at: Math.floor(now / 1000), items: Object.fromEntries(states) };
}

export const villageAnswers = {
  inventoryGet: answer([], ({ me }) => inventoryOf(me)),
  itemsGet: answer([], ({ me }) => bagOf(me)),
  itemBuy: answer([id, v.nullish(count(1, 99), 1)], ({ me }, wanted, n) => {
    const item = itemById(wanted);
    if (!item) throw new Refusal('the shop has no such thing', 404);
    const held = me.items[item.id] ?? 0;
    // All or nothing: with a cap of 5 and 4 held, one more fits, but asking for two is refused and
    // buys none. `n` is 1 when the call leaves it out.
    if (held + n > item.cap) throw new Refusal('your bag holds no more of those');
    pay(me, itemPrice(item) * n, 'not enough dust for that');
    me.items[item.id] = held + n;
    return bagOf(me);
  }),
  shopGet: answer([], ({ me, now }) => shopOf(me, now)),
  shopClaim: answer([id], ({ me, now }, wanted) => {
    const offer = shopOffers.find((one) => one.id === wanted);
    if (!offer) throw new Refusal('the shop has no such thing', 404);
    // Readiness comes from the same function that `shopGet` answers with, so what is shown as
    // ready and what can be claimed follow one rule.
    if (!shopOf(me, now).items[offer.id]?.ready) {
      throw new Refusal(offer.once ? 'you have had that one already' : 'come back for that one tomorrow');
    }
    // Written before the reply is built, so that `shopOf` there already shows the offer as taken.
    me.shop[offer.id] = { taken: (me.shop[offer.id]?.taken ?? 0) + 1, day: dateOf(now) };
    me.dust += offer.dust;
    return { ...shopOf(me, now), got: offer.dust };
  }),

  totemsGet: answer([], forgeOf),
  totemMint: answer([], (call) => {
    const { me } = call;
    // A village that holds exactly `cap` stones is full.
    if (me.stones.length >= cap) throw new Refusal('your village has nowhere to put another stone');
    pay(me, stonePrice, 'not enough dust for a stone');
    const minted = randomUUID();
    // A new stone starts with full energy and no rerolls or bumps. Its id goes back as `minted`,
    // so the caller can tell it from the others.
    me.stones = [...me.stones, { id: minted, seed: freshSeed(), rerolls: [], bumps: {}, energy: maxEnergy }];
    return { ...forgeOf(call), minted };
  }),
  totemReroll: answer([id, v.picklist(totemSlots)], (call, stoneId, slot) => {
    const { me } = call;
    const stone = homeStone(call, stoneId);
    const { rerolls } = stone;
    if (rerolls.length >= mostRerolls) {
      throw new Refusal('that stone has been rerolled as far as it goes');
    }
    // The price depends on the rerolls already made: the first costs `rerollCost(0)`, the third
    // `rerollCost(2)`.
    pay(me, rerollCost(rerolls.length), 'not enough dust for that reroll');
    return change(call, stone, { rerolls: [...rerolls, { slot, seed: freshSeed() }] });
  }),
  totemCharge: answer([id], (call, stoneId) => {
    const { me } = call;
    const stone = homeStone(call, stoneId);
    // A stone without recorded energy counts as full. The price is the same however much is
    // missing.
    if ((stone.energy ?? maxEnergy) >= maxEnergy) throw new Refusal('that stone is already full');
    pay(me, chargePrice, 'not enough dust for that charge');
    return change(call, stone, { energy: maxEnergy });
  }),
  totemBurn: answer([ids], (call, spent) => {
    burnStones(call.me, spent);
    return forgeOf(call);
  }),
  totemDismantle: answer([id], (call, stoneId) => {
    const { me } = call;
    const stone = homeStone(call, stoneId);
    // The value is worked out from the stone's record, which is then dropped from the list by
    // identity.
    me.dust += dismantleValue(rollFromRecord(stone));
    me.stones = me.stones.filter((held) => held !== stone);
    return forgeOf(call);
  }),
  totemBump: answer([id, v.picklist(totemSlots)], (call, stoneId, slot) => {
    const { me } = call;
    const stone = homeStone(call, stoneId);
    const roll = rollFromRecord(stone);
    if (bumpRoom(roll, slot) <= 0) throw new Refusal('that part is already as good as it gets');
    pay(me, bumpCost(roll, slot), 'not enough dust for that');
    // Other parts keep their bumps. A part without a count starts at 0 and becomes 1.
    return change(call, stone, { bumps: { ...stone.bumps, [slot]: (stone.bumps?.[slot] ?? 0) + 1 } });
  }),
} satisfies Partial<ServerAnswers>;

// What the village owns, as the game server last told it: the forge, items, the shop, the season pass, gifts, missions
// and payments. `PlayerStore` adds the player and the games.
import { translate } from '../i18n/translate.ts';
import type { TotemSlot } from '../td/content/totems.ts';
import { buyDustOnChain } from './chain/payments.ts';
import { claimSeason, claimWithdrawal } from './chain/claims.ts';
import { shopConfigured } from './config.ts';
import { failureText, messageOf } from './calls/failures.ts';
import { payOnChain, type PaymentStep } from './chain/payment.ts';
import { dayKey, weekKey } from '../tables/periods.ts';
import { server } from './calls/server.ts';
import { setStoneRecords } from './team/stones.ts';
import { inventoryMirror, passMirror, stonesMirror } from './device/mirrors.ts';
import { keys, writeJson } from './device/storage.ts';
import type {
  Inventory,
  ItemCounts,
  MintTicket,
  MissionProgress,
  Paid,
  PassRecord,
  Reward,
  Shop,
  StonesReply,
  Talents,
  Welcome,
} from './types.ts';

/** `why` is for the player to read. */
export type Outcome<More extends object = object> = ({ ok: true } & More) | { ok: false; why: string };

/** `sent`: the wallet has sent the claim, and nobody knows yet whether it arrived. */
type Claimed = { ok: true } | { ok: false; why: string; sent?: boolean };

/** What else on this device has to hear of the player's account. */
export interface DeviceSide {
  setItemBag(items?: ItemCounts): void;
  /** Fills the slots for items as far as the bag goes. */
  fitBringItems(wanted: readonly (string | null | undefined)[]): (string | null)[];
  syncTutorialDone(done: boolean): void;
  finishTutorialHere(): void;
  forgetTutorialProgress(): void;
}

const nothingElse: DeviceSide = {
  setItemBag: () => {},
  fitBringItems: () => [],
  syncTutorialDone: () => {},
  finishTutorialHere: () => {},
  forgetTutorialProgress: () => {},
};

export abstract class VillageStore {
  static readonly PASS_MIRROR = keys.passMirror;
  static readonly INVENTORY_MIRROR = keys.inventoryMirror;
  static readonly STONES_MIRROR = keys.stonesMirror;

  /** The game server has answered for this player. */
  online = false;

  pass: PassRecord | undefined;
  welcome: Welcome | undefined;
  inventory: Inventory | undefined;
  talents: Talents | undefined;
  stones: StonesReply | undefined;
  items: ItemCounts | undefined;
  shop: Shop | undefined;
  /** Why the shop could not be read. */
  shopWhy: string | undefined;
  missions: MissionProgress | undefined;

  device = nothingElse;
  /** Rises when somebody else signs in: what was asked for the one before is dropped. */
  protected signIns = 0;
  private readonly listeners = new Set<() => void>();

  abstract boot(): Promise<void>;
  abstract loadTalents(): Promise<Talents | undefined>;

  useDevice(device: DeviceSide): void {
    this.device = device;
  }

  // Listening

  /** Called after every change; answers how to stop. */
  onChange(listener: () => void): () => void {
    const mine = (): void => listener();
    this.listeners.add(mine);
    return () => void this.listeners.delete(mine);
  }

  protected emit(): void {
    for (const listener of this.listeners) listener();
  }

  // The shapes of most calls

  /** Keeps the answer, or logs why there is none and leaves everything as it was. */
  protected async load<Answer>(
    procedure: string,
    ask: () => Promise<Answer>,
    keep: (answer: Answer) => void,
  ): Promise<void> {
    const { signIns } = this;
    try {
      const answer = await ask();
      if (signIns !== this.signIns) return;
      keep(answer);
      this.emit();
    } catch (error) {
      console.warn(`[player] ${procedure} failed:`, messageOf(error));
    }
  }

  /** A change that the player asked for. `offline` is what they read without a connection. */
  protected async change<Answer, More extends object>(
    offline: string,
    ask: () => Promise<Answer>,
    keep: (answer: Answer) => More | Promise<More>,
  ): Promise<Outcome<More>> {
    if (!this.online) return { ok: false, why: translate(offline) };
    const { signIns } = this;
    try {
      const answer = await ask();
      if (signIns !== this.signIns) return { ok: false, why: translate('Somebody else has signed in.') };
      const more = await keep(answer);
      this.emit();
      return { ok: true, ...more };
    } catch (error) {
      return { ok: false, why: failureText(error) };
    }
  }

  // The season pass, gifts and cosmetics

  async loadPass(): Promise<PassRecord | undefined> {
    if (this.online) await this.load('pass_get', server.passGet, (pass) => this.usePass(pass ?? undefined));
    return this.pass;
  }

  private usePass(pass: PassRecord | undefined): void {
    this.pass = pass;
    if (pass) writeJson(keys.passMirror, pass);
  }

  claimPass(level: number, track: 'free' | 'premium'): Promise<Outcome<{ reward: Reward }>> {
    const claimed = this.change(
      'The season needs a connection to the server.',
      () => server.passClaim(level, track),
      (claim) => {
        this.usePass(claim.pass);
        return { reward: this.takePay(claim) };
      },
    );
    return this.orReadAgain(claimed);
  }

  async loadWelcome(): Promise<Welcome | undefined> {
    if (this.online) {
      await this.load('welcome_get', server.welcomeGet, (welcome) => {
        this.welcome = welcome;
      });
    }
    return this.welcome;
  }

  claimWelcome(): Promise<Outcome<{ day: number; reward: Reward }>> {
    const claimed = this.change(
      'The welcome gift needs a connection to the server.',
      server.welcomeClaim,
      (claim) => {
        this.welcome = claim.welcome;
        return { day: claim.day, reward: this.takePay(claim) };
      },
    );
    return this.orReadAgain(claimed);
  }

  /** A reward that failed may have been given with its answer lost: then it is among what the player has. */
  private async orReadAgain<Claim extends object>(claimed: Promise<Outcome<Claim>>): Promise<Outcome<Claim>> {
    const outcome = await claimed;
    if (!outcome.ok) void Promise.all([this.loadInventory(), this.loadTalents()]);
    return outcome;
  }

  private takePay({ talents, inventory, reward }: Paid): Reward {
    if (talents) this.talents = talents;
    if (inventory) this.keepInventory(inventory);
    return reward;
  }

  async loadInventory(): Promise<Inventory | undefined> {
    if (this.online)
      await this.load('inventory_get', server.inventoryGet, (owned) => this.keepInventory(owned));
    return this.inventory;
  }

  keepInventory(inventory: Inventory): void {
    this.inventory = inventory;
    writeJson(keys.inventoryMirror, inventory);
  }

  readonly passMirror = passMirror;
  readonly inventoryMirror = inventoryMirror;
  readonly stonesMirror = stonesMirror;

  // The forge

  async loadStones(): Promise<StonesReply | undefined> {
    const { signIns } = this;
    if (this.online) await this.load('totems_get', server.totemsGet, (reply) => this.takeStones(reply));
    // The mirror only stands in for a village that has not been read yet.
    if (signIns === this.signIns && !this.stones) this.useStones(this.stonesMirror());
    return this.stones;
  }

  useStones(reply: StonesReply | null | undefined): void {
    if (!reply) return;
    this.takeStones(reply);
    this.emit();
  }

  private takeStones(reply: StonesReply): void {
    this.stones = reply;
    if (this.shop && this.shop.dust !== reply.dust) this.shop = { ...this.shop, dust: reply.dust };
    setStoneRecords(reply.stones);
    writeJson(keys.stonesMirror, reply);
  }

  private forge(ask: () => Promise<StonesReply>): Promise<Outcome<{ minted?: string }>> {
    return this.change('The forge needs a connection.', ask, (reply) => {
      this.takeStones(reply);
      return reply.minted === undefined ? {} : { minted: reply.minted };
    });
  }

  mintStone = () => this.forge(server.totemMint);
  chargeStone = (id: string, count = 1) => this.forge(() => server.totemCharge(id, count));
  bumpStone = (id: string, slot: TotemSlot) => this.forge(() => server.totemBump(id, slot));
  rerollStone = (id: string, slot: TotemSlot) => this.forge(() => server.totemReroll(id, slot));
  dismantleStone = (id: string) => this.forge(() => server.totemDismantle(id));
  stoneExported = (id: string, token: string) => this.forge(() => server.stoneExportDone(id, token));
  cancelExport = (id: string) => this.forge(() => server.stoneExportCancel(id));
  importStone = (token: string) => this.forge(() => server.stoneImport(token));

  /** The wallet's part follows: the ticket goes to the chain, then `stoneExported` or `cancelExport`. */
  exportStone(id: string): Promise<Outcome<{ ticket: MintTicket }>> {
    return this.change(
      'The forge needs a connection.',
      () => server.stoneExport(id),
      async (ticket) => {
        await this.loadStones();
        return { ticket };
      },
    );
  }

  /** Takes the energy that a run costs the stones brought along. */
  async burnStones(ids: readonly string[]): Promise<void> {
    if (!this.online || ids.length === 0) return;
    await this.load(
      'totem_burn',
      () => server.totemBurn(ids),
      (reply) => this.takeStones(reply),
    );
  }

  // Items and the shop

  async loadItems(force = false): Promise<ItemCounts | undefined> {
    if (this.online && (force || !this.items)) {
      await this.load('items_get', server.itemsGet, (items) => this.useItems(items));
    }
    return this.items;
  }

  private useItems(items: ItemCounts): void {
    this.items = items;
    this.device.setItemBag(items);
  }

  buyItem(id: string, count = 1): Promise<Outcome> {
    return this.change(
      'The forge needs a connection.',
      () => server.itemBuy(id, count),
      async (items) => {
        this.useItems(items);
        await this.loadStones();
        return {};
      },
    );
  }

  async loadShop(): Promise<Shop | undefined> {
    if (!this.online) {
      this.shopWhy = translate('The shop needs a connection.');
      this.emit();
      return undefined;
    }
    const { signIns } = this;
    try {
      const shop = await server.shopGet();
      if (signIns !== this.signIns) return this.shop;
      this.shop = shop;
      this.shopWhy = undefined;
    } catch (error) {
      this.shopWhy = failureText(error);
      console.warn('[player] shop_get failed:', messageOf(error));
    }
    this.emit();
    return this.shop;
  }

  claimShop(offer: string): Promise<Outcome<{ got: number }>> {
    return this.change(
      'The shop needs a connection.',
      () => server.shopClaim(offer),
      ({ dust, items, got }) => {
        this.shop = { dust, items };
        if (this.stones) this.takeStones({ ...this.stones, dust });
        return { got };
      },
    );
  }

  // Missions

  async loadMissions(force = false): Promise<MissionProgress | undefined> {
    await this.boot();
    if (!this.online) return this.missions;
    const now = new Date();
    const [day, week] = [dayKey(now), weekKey(now)];
    const held = this.missions;
    if (held && !force && held.day === day && held.week === week) return held;
    await this.load(
      'missions_get',
      () => server.missionsGet(day, week),
      (missions) => {
        this.missions = missions;
      },
    );
    return this.missions;
  }

  /** The next `loadMissions` asks again. */
  forgetMissions(): void {
    this.missions = undefined;
  }

  // Payments on the chain

  async buyDust(pack: number, step: (at: PaymentStep) => void): Promise<Outcome<{ added: number }>> {
    if (!this.online) return { ok: false, why: translate('The shop needs a connection.') };
    const paid = await payOnChain({
      step,
      first: 'quote',
      sign: () => server.dustOrder(pack),
      send: buyDustOnChain,
      status: ({ order }) => server.dustOrderStatus(order),
      arrived: ({ paid }) => paid,
      refused: 'You closed the wallet. Nothing was spent.',
      slow: 'Paid, but the chain is slow to say so. Your dust will arrive the next time the shop opens.',
    });
    if (!paid.ok) return { ok: false, why: paid.why };
    await this.loadStones();
    this.emit();
    return { ok: true, added: paid.answer.added ?? 0 };
  }

  claimSeason(season: number, step: (at: PaymentStep) => void): Promise<Outcome> {
    return this.claim(() => claimSeason(season, step));
  }

  claimWithdrawal(request: number, step: (at: PaymentStep) => void): Promise<Claimed> {
    return this.claim(() => claimWithdrawal(request, step));
  }

  private async claim(pay: () => ReturnType<typeof claimSeason>): Promise<Claimed> {
    if (!this.online) return { ok: false, why: translate('Claiming needs a connection.') };
    const paid = await pay();
    return paid.ok ? { ok: true } : paid;
  }

  /** Dust that was paid for while nobody was looking. */
  async settleDust(): Promise<number> {
    if (!this.online || !shopConfigured) return 0;
    try {
      const { added } = await server.dustSettle();
      if (added > 0) {
        await this.loadStones();
        this.emit();
      }
      return added;
    } catch {
      return 0;
    }
  }
}

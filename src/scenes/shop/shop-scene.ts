// The shop: dust for nothing or for ZEK, and items for dust.
import type { GameObjects } from 'phaser';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import type { PaymentStep } from '../../net/chain/payment.ts';
import { paysOnTestNetwork, shopConfigured } from '../../net/config.ts';
import { failureText } from '../../net/calls/failures.ts';
import { playerStore } from '../../net/player-store.ts';
import { told, type Outcome } from '../../net/told.ts';
import { buyItem, claimShop, loadItems, loadShop } from '../../net/village/goods.ts';
import { buyDust, settleDust } from '../../net/village/payments.ts';
import { offersOnShelf, secondsToReset, shopShelves, type ShopOffer } from '../../tables/shop.ts';
import { dustPacks, type DustPack } from '../../td/content/dust-packs.ts';
import { itemPrices, type ItemDef } from '../../td/content/items.ts';
import { sfx } from '../../ui/audio.ts';
import { centeredIconLabel } from '../../ui/drawing/headings.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { Pen, redrawn } from '../../ui/drawing/pen.ts';
import { aboutLine, type MenuScreen } from '../../ui/screen/menu-screen.ts';
import { rimmedStyle } from '../../ui/text.ts';
import { THEME } from '../../ui/theme.ts';
import { doublePress } from '../../render/double-presses.ts';
import { makeTabs } from '../../ui/widgets/tabs.ts';
import type { Point } from '../missions/claims.ts';
import { celebrate } from '../missions/celebration.ts';
import { ScreenScene } from '../screen-scene.ts';
import { connectAgain } from '../shared/connect-again.ts';
import { drawItemCard, drawOfferCard, drawPackCard, itemCardSize } from './cards.ts';
import { itemDeal, offerDeal, offerTerms } from './wares.ts';

/**
 * Runs a visit to the shop, with one shelf of dust offers and packs and another of items, drawn
 * from what `told()` holds. Reading the shop and making a deal both mark the page busy and turn
 * back if it already is, so the two never overlap. Store changes, the tick of each second and the
 * page's own steps all lead to `render`, which passes on the state to draw and then refreshes the
 * countdowns. The server's time from the last reading feeds those countdowns and sets when the
 * shop is read again.
 */
export class ShopScene extends ScreenScene<'Shop'> {
  constructor() {
    super('Shop');
  }

  create(): void {
    const note = { x: 640, y: 694, w: 1200 };
    void new ShopPage(this.openScreen({ title: translate('THE SHOP'), titleSize: 36, note })).open();
  }
}

type Shelf = (typeof shopShelves)[number]['id'];

const cardsTop = 214;
/** What the village has, in dust. */
const purse = { x: 640, y: 94 } as const;

/**
 * Zero until the village's dust is known, so until then an item with a price reads as too dear.
 */
const dust = (): number => told().dust ?? 0;

/** One visit. */
class ShopPage {
  private shelf: Shelf = 'dust';
  /** What is under way: the id of an offer or an item, the key of a pack, or reading the shop. */
  private busy: string | undefined;
  /** The server's clock minus the device's, in seconds; not known between the end of its day and the next answer. */
  private skew: number | undefined;
  /** When the shop is asked for its next day, by the device's clock. */
  private askAt = Infinity;
  /** Brings the offers' terms up to date. */
  private countdowns: (() => void)[] = [];
  private readonly show: (state: unknown) => void;
  /**
   * Kept apart from what `draw` fills, because a claim's celebration starts just before the render
   * that follows it.
   */
  private readonly effects: GameObjects.Container;

  constructor(private readonly screen: MenuScreen) {
    const { scene, root } = screen;
    const icons = { dust: 'dust-sack', items: 'loot-bag' };
    const tabs = makeTabs<Shelf>(scene, {
      x: 640,
      y: 148,
      w: 190,
      h: 50,
      gap: 14,
      tabs: shopShelves.map(({ id, name }) => ({ id, label: name, icon: icons[id] })),
      open: this.shelf,
      // Shelves can be switched during a call. `busy` stays set, so the buttons of the other shelf
      // are closed as well.
      onOpen: (shelf) => {
        this.shelf = shelf;
        screen.say('');
        this.render();
      },
    });
    root.add(tabs.view);
    this.show = redrawn(root, (pen) => this.draw(pen));
    this.effects = scene.add.container();
    root.add(this.effects);
    screen.onLeave(playerStore.onChange(() => this.render()));
    scene.time.addEvent({ delay: 1000, loop: true, callback: () => this.tickDown() });
  }

  /**
   * The screen counts as ready once the first reading is over, even if it failed. The settling of
   * earlier purchases is not waited for.
   */
  async open(): Promise<void> {
    await this.reload();
    this.screen.ready();
  }

  /** Dust that was paid for when the shop was not looking. */
  private async settle(): Promise<void> {
    const added = await this.screen.whileHere(settleDust());
    if (added <= 0) return;
    sfx.coin();
    this.screen.say(translate('{n} dust from an earlier purchase is in the village.', { n: added }));
  }

  // Drawing

  private render(): void {
    // Lists the changing values that `draw` reads; a new one has to be added here too. Time is
    // left out, since the countdowns below write it into texts that are already drawn.
    this.show([this.shelf, this.busy, dust(), told().shop?.items, told().items]);
    for (const count of this.countdowns) count();
  }

  private draw(pen: Pen): void {
    // The old countdowns hold texts of the drawing being replaced, so they go before the new cards
    // add theirs.
    this.countdowns = [];
    const amount = translate('{n} dust', { n: dust() });
    pen.add(
      centeredIconLabel(
        pen.scene,
        purse.x,
        purse.y,
        amount,
        iconKey('dust-heap'),
        rimmedStyle(23, THEME.accentText),
        36,
      ),
    );
    const blurb = shopShelves.find(({ id }) => id === this.shelf)?.blurb ?? '';
    pen.text(640, 194, blurb, aboutLine.size, { color: aboutLine.color });
    const cardAt = (x: number, y: number): Pen => new Pen(pen.add(pen.scene.add.container(x, y)));
    if (this.shelf === 'items') this.drawItems(cardAt);
    else this.drawDust(cardAt);
  }

  private drawDust(cardAt: (x: number, y: number) => Pen): void {
    const [offers, packs] = [offersOnShelf('dust'), shopConfigured ? dustPacks : []];
    const [w, gap] = packs.length > 0 ? [224, 22] : [290, 34];
    // Centres the whole row on 640. Five cards 224 wide and 22 apart have their middles from 640 -
    // 2 * 246 = 148 to 1132.
    const middle = (n: number): number => 640 + (n - (offers.length + packs.length - 1) / 2) * (w + gap);
    const card = (n: number): Pen => cardAt(middle(n), cardsTop + 4);
    const busy = this.busy !== undefined;
    offers.forEach((offer, n) => {
      const deal = offerDeal(offer, told().shop, busy);
      // An offer the shop has not told of yet: its button reads the shop again instead of
      // claiming. It spins during any call, because a reading is marked as 'shop' and not by the
      // offer's id.
      const unknown = deal.state === 'unknown';
      const terms = drawOfferCard(card(n), w, offer, deal, {
        waiting: this.busy === offer.id || (unknown && busy),
        press: () => void (unknown ? this.reload() : this.claim(offer, { x: middle(n), y: cardsTop + 104 })),
      });
      // The deal is fixed until the next drawing, but the clock is read on each run.
      this.countdowns.push(() => terms.setText(offerTerms(offer, deal, this.serverNow())));
    });
    packs.forEach((pack, n) => {
      const till = { waiting: this.busy === pack.key, press: () => this.buyPack(pack) };
      drawPackCard(card(offers.length + n), w, pack, busy, till);
    });
  }

  private drawItems(cardAt: (x: number, y: number) => Pen): void {
    const { w, h } = itemCardSize;
    itemPrices().forEach(({ def, price }, n) => {
      // Four to a row, with column middles at 190, 490, 790 and 1090 and rows 226 apart.
      const card = cardAt(640 + ((n % 4) - 1.5) * (w + 20), cardsTop + 10 + Math.floor(n / 4) * (h + 22));
      const deal = itemDeal(def, price, told().items?.[def.id] ?? 0, dust(), this.busy !== undefined);
      drawItemCard(card, def, deal, { waiting: this.busy === def.id, press: () => this.buyItem(def, price) });
    });
  }

  // The shop's day

  private serverNow(): number | undefined {
    return this.skew === undefined ? undefined : Date.now() / 1000 + this.skew;
  }

  private tickDown(): void {
    const now = Date.now() / 1000;
    // If a call is under way when the day ends, this waits for a later tick; `reload` would turn
    // back and the minute's delay would be spent for nothing. After a failed reading the next try
    // comes 60 seconds later. Before the first answer `askAt` is Infinity, so only the player's
    // press asks again.
    if (now >= this.askAt && !this.busy) {
      this.skew = undefined;
      // In case there is no answer, which would tell when this day ends.
      this.askAt = now + 60;
      void this.reload();
    }
    this.render();
  }

  private async reload(): Promise<void> {
    if (this.busy) return;
    const [failure] = await this.during('shop', async () => {
      await connectAgain();
      return Promise.all([loadShop(), loadItems()]);
    });
    const { shop } = told();
    // A failed reading is reported only while there is no shop to show; otherwise the cards stay
    // as last told.
    if (failure && !shop) {
      const why = failureText(failure);
      this.screen.say(translate('The shop is not answering: {why}', { why }), true);
    } else if (!failure && shop?.at !== undefined) {
      const now = Date.now() / 1000;
      // If the server says 1000 when the device says 940, the skew is 60, and `serverNow` adds it
      // back. `askAt` adds the seconds left by the server's clock to the device's time, so a wrong
      // device clock does not shift it.
      this.skew = shop.at - now;
      this.askAt = now + secondsToReset(shop.at);
    }
    this.render();
    void this.settle();
  }

  // Taking and buying

  private async during<Answer>(what: string, work: () => Promise<Answer>): Promise<Answer> {
    // Set before the work starts, so a second press in the meantime finds the page busy. Clearing
    // it below does not redraw: the callers render once they have dealt with the answer.
    this.busy = what;
    this.render();
    const answer = await this.screen.whileHere(work());
    this.busy = undefined;
    return answer;
  }

  private async deal<More extends object>(
    what: string,
    ask: () => Promise<Outcome<More>>,
    said: (outcome: More) => string,
    cheer: (outcome: More) => void = () => sfx.mint(),
  ): Promise<void> {
    if (this.busy) return;
    sfx.select();
    // Keeps the page busy for at least the span of a double press. Without it, a quick answer
    // could reopen the button in time for the second press to buy again.
    const moment = new Promise((done) => this.screen.scene.time.delayedCall(doublePress.withinMs, done));
    const [outcome] = await this.during(what, () => Promise.all([ask(), moment]));
    if (outcome.ok) cheer(outcome);
    else sfx.nope();
    this.screen.say(outcome.ok ? said(outcome) : outcome.why, !outcome.ok);
    this.render();
  }

  /** `at` is the middle of its picture. */
  private claim({ id, once }: ShopOffer, at: Point): void {
    void this.deal(
      id,
      () => claimShop(id),
      ({ got }) => translate('{n} dust into the purse.', { n: got }),
      ({ got }) => celebrate(this.effects, at, { dust: got }, once, purse),
    );
  }

  /**
   * `price` serves the message alone; the call sends the id and a count of one.
   */
  private buyItem({ id, name }: ItemDef, price: number): void {
    void this.deal(
      id,
      () => buyItem(id, 1),
      () =>
        translate('{name}, for {n} dust. Pack it under WATCH, ITEMS before you set out.', { name, n: price }),
    );
  }

  /**
   * Busy goes by the pack's key, which its card compares, while the purchase goes by its id. The
   * messages of the steps give way to the outcome's.
   */
  private buyPack(pack: DustPack): void {
    void this.deal(
      pack.key,
      () => buyDust(pack.id, (step) => this.screen.say(stepText(step, pack))),
      ({ added }) => translate('{n} dust is in the village.', { n: added }),
    );
  }
}

function stepText(step: PaymentStep, pack: DustPack): string {
  if (step === 'confirm') return translate('Paid. Waiting for the chain to confirm...');
  if (step !== 'wallet') return translate('Writing up the order...');
  const zek = localizeNumber(pack.zek);
  return paysOnTestNetwork
    ? translate('Check your Selka Wallet to pay {zek} ZEK (testnet).', { zek })
    : translate('Check your Selka Wallet to pay {zek} ZEK.', { zek });
}

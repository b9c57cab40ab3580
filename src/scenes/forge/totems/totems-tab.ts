// The tab of the stones: its pieces, and what happens when the player spends dust on one.
import type { GameObjects } from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import type { Outcome } from '../../../net/told.ts';
import {
  mintStone,
  chargeStone,
  bumpStone,
  rerollStone,
  dismantleStone,
} from '../../../net/village/forge.ts';
import { bumpRoom, dismantleValue, totemSlots, type TotemSlot } from '../../../td/content/totems.ts';
import { sfx } from '../../../ui/audio.ts';
import { Pen, redrawn } from '../../../ui/drawing/pen.ts';
import { doublePress } from '../../../render/double-presses.ts';
import { askToConfirm } from '../../../ui/screen/dialog.ts';
import type { Forge } from '../forge.ts';
import { socketStrip, type Sockets } from '../gems/sockets.ts';
import { sheet } from '../layout.ts';
import { addPanel } from '../pieces.ts';
import type { Means, ShelfStone } from '../stones.ts';
import { drawActionBar, type Bar } from './action-bar.ts';
import * as effects from './effects.ts';
import { drawPartButtons, drawPartSheet } from './part-sheet.ts';
import { makePurse, type Purse } from './purse.ts';
import { makeShelf } from './shelf.ts';
import { Stage } from './stage.ts';

/**
 * Each render reads the means, the stones and the chosen stone from the forge afresh; the tab
 * itself remembers only how far a dismantling has come and how much dust is still flying.
 * Summoning, filling, bumping and rerolling go through `spend`. Taking apart has its own path:
 * `dismantle` asks, `takeApart` tells the server, `payOut` brings the dust home.
 */
export class TotemsTab {
  private readonly purse: Purse;
  private readonly showShelf: ReturnType<typeof makeShelf>;
  private readonly stage: Stage;
  private readonly showSheet: (stone: ShelfStone | undefined) => void;
  private readonly showButtons: (shown: { stone: ShelfStone; means: Means } | undefined) => void;
  private readonly showSockets: (sockets: Sockets | undefined) => void;
  private readonly showBar: (bar: Bar) => void;

  /** A stone is being taken apart: the screen is held as it was, and then its stage stays clear for a while. */
  private dismantling: 'hold' | 'clear' | undefined;
  /** Dust that the village has, but that has not reached the purse yet. */
  private dustInFlight = 0;

  constructor(
    private readonly forge: Forge,
    view: GameObjects.Container,
    retry: () => void,
  ) {
    this.purse = makePurse(forge, view);
    this.showShelf = makeShelf(forge, view, retry);
    this.stage = new Stage(view, (id) => this.fill(id));
    // The panel goes in ahead of the sheet, the buttons and the sockets, because a container draws
    // its children in the order they were added.
    addPanel(new Pen(view), sheet);
    this.showSheet = redrawn(view, drawPartSheet);
    this.showButtons = redrawn(
      view,
      (pen, shown) => shown && drawPartButtons(pen, shown, this, forge.speech),
    );
    this.showSockets = redrawn(view, (pen, sockets) => sockets && socketStrip(pen, sockets, forge));
    this.showBar = redrawn(view, (pen, bar) => drawActionBar(pen, bar, this));
  }

  render(): void {
    // Other code may call for a render while a stone crumbles. Drawing then would disturb the
    // figure that the effects are moving.
    if (this.dismantling === 'hold') return;
    const { forge } = this;
    const [means, stone] = [forge.means(), forge.chosen()];
    // With 500 dust in the village and 120 of it in flight, the purse shows 380 and climbs as the
    // grains land.
    this.purse.show(means.dust - this.dustInFlight, means.held, means.cap);
    this.showShelf(forge.stones(), stone);
    // While the stage is kept clear, the shelf and the sheet may already show the next chosen
    // stone.
    this.stage.show(this.dismantling ? undefined : stone, means);
    this.showSheet(stone);
    // A stone that is away gets neither buttons nor sockets; they are drawn again once it is back.
    this.showButtons(stone && !stone.away ? { stone, means } : undefined);
    const gems = forge.gems.gems.filter(({ totem }) => totem === stone?.id);
    this.showSockets(stone && !stone.away ? { stone: stone.id, rarity: stone.rarity, gems } : undefined);
    const until = stone?.away?.state === 'exporting' ? stone.away.until : 0;
    // Only a stone in the state 'exporting' counts down. For the others `until` is 0, the
    // difference is far below zero and the result is 0. With 2300 ms to go it is 3, as a started
    // second counts whole.
    const secondsLeft = Math.max(0, Math.ceil((until - Date.now()) / 1000));
    this.showBar({ stone, means, canSend: forge.chain.canSend, secondsLeft });
  }

  async summon(): Promise<void> {
    const outcome = await this.spend(mintStone, sfx.tick);
    // Undefined means that the forge was locked and nothing was asked. A refusal has already been
    // spoken by `spend`.
    if (!outcome) return;
    if (!outcome.ok) {
      this.forge.forgeRefused = true;
      return;
    }
    // Picked before the welcome, which asks the forge for the chosen stone.
    this.forge.picked = outcome.minted;
    this.welcome(false);
  }

  fill(id: string): void {
    const said = translate('The totem drinks the dust and fills to the brim.');
    void this.spend(() => chargeStone(id), sfx.select, said);
  }

  bump(id: string, slot: TotemSlot): void {
    const stone = this.forge.chosen();
    // The room is read before the point is bought. With room for 2, one more can follow; with room
    // for 1, this point is the last. `spend` says the sentence only if the server agrees.
    const said =
      stone && bumpRoom(stone.roll, slot) > 1
        ? translate('A point better, and the next one costs more.')
        : translate('A point better, and that is as high as it goes.');
    void this.spend(() => bumpStone(id, slot), sfx.select, said);
  }

  async reroll(id: string, slot: TotemSlot): Promise<void> {
    const outcome = await this.spend(() => rerollStone(id, slot), sfx.select);
    this.recountGems(id);
    // Read after the answer, so that it is the rarity of the new part. The parts lie in the order
    // of `totemSlots`, hence the lookup by index.
    const rarity = this.forge.chosen()?.roll.parts[totemSlots.indexOf(slot)]?.rarity;
    if (outcome?.ok && rarity === 'legendary') effects.celebrate(this.forge.effects, rarity);
  }

  sendOut(id: string): void {
    this.forge.picked = id;
    void this.forge.chain.sendOut(id).then(() => this.recountGems(id));
  }

  bringHome(token: string): void {
    void this.forge.chain.bringHome(token);
  }

  /** A stone that has lost sockets, or is gone, has let go of gems. */
  private recountGems(id: string): void {
    const { gems: desk } = this.forge;
    // Loaded again only if the desk still counts a gem in this stone; otherwise there is nothing
    // to correct.
    if (desk.gems.some(({ totem }) => totem === id)) void desk.load();
  }

  /** Nothing while the forge is locked. */
  private async spend<Answer extends Outcome>(
    ask: () => Promise<Answer>,
    sound: () => void,
    said?: string,
  ): Promise<Answer | undefined> {
    const { forge } = this;
    if (forge.locked) return undefined;
    sound();
    forge.busy = 'server';
    // This lock runs on its own clock, apart from `busy`: even if the answer comes at once, the
    // second press of a double press finds the forge locked.
    forge.lockFor(doublePress.withinMs);
    forge.render();
    const outcome = await forge.screen.whileHere(ask());
    forge.busy = undefined;
    // A refusal is spoken here and still returned, so callers must look at `ok` themselves.
    if (!outcome.ok) this.refuse(outcome.why);
    else if (said) forge.speech.say(said);
    forge.render();
    return outcome;
  }

  private refuse(why: string): void {
    sfx.nope();
    this.forge.speech.say(why, 'bad');
  }

  /** The selected stone arrives on the stage. */
  private welcome(quiet: boolean): void {
    const { forge } = this;
    const stone = forge.chosen();
    if (stone) forge.lockFor(effects.arrivalMs);
    // Rendered first, so that the stage holds the new stone when the effect takes hold of its
    // figure.
    forge.render();
    if (stone) effects.arrive(forge.effects, this.stage.figure, stone.rarity, quiet);
  }

  async dismantle(stone: ShelfStone): Promise<void> {
    const { forge } = this;
    if (forge.locked) return;
    sfx.tick();
    const { name } = stone.def;
    const isSure = await askToConfirm(forge.screen.scene, {
      title: translate('Take it apart?'),
      text: translate('{name} will be gone for good, with all that it rolled.', { name }),
      yes: translate('TAKE APART'),
      danger: true,
    });
    // Asked a second time, because the forge may have been locked while the dialog stood open.
    if (isSure && !forge.locked) void this.takeApart(stone);
  }

  private async takeApart({ id, roll }: ShelfStone): Promise<void> {
    const { forge } = this;
    forge.speech.say('');
    forge.busy = 'server';
    // The last render before the hold. It shows the forge as busy; from the next line on, `render`
    // returns at once.
    forge.render();
    this.dismantling = 'hold';
    const { figure } = this.stage;
    sfx.crumble();
    const stopShaking = effects.shake(figure);
    // The answer is taken up after the shaking at the earliest: a quick server does not cut the
    // effect short, and a slow one makes the stone shake for longer.
    const asked = Promise.all([dismantleStone(id), forge.wait(effects.shakeMs)]);
    const [outcome] = await forge.screen.whileHere(asked);
    if (outcome.ok) {
      this.recountGems(id);
      sfx.shatter();
      effects.burst(forge.effects);
      effects.collapse(figure);
      await forge.wait(effects.collapseMs);
    }
    stopShaking();
    forge.busy = undefined;
    if (outcome.ok) forge.picked = undefined;
    if (outcome.ok) return this.payOut(dismantleValue(roll));
    // The hold has to go before the render below, or the screen would stay frozen after a refusal.
    this.dismantling = undefined;
    this.refuse(outcome.why);
    forge.render();
  }

  private async payOut(refund: number): Promise<void> {
    const { forge } = this;
    this.dismantling = 'clear';
    this.dustInFlight = refund;
    forge.lockFor(effects.rewardMs);
    forge.render();
    effects.reward(forge.effects, refund, (landed) => {
      // `landed` is the sum so far: of 120, with 50 landed, 70 are still in flight. The minimum
      // keeps the number from rising again, so a grain that lands after the reset to 0 below
      // changes nothing.
      this.dustInFlight = Math.min(this.dustInFlight, refund - landed);
      this.purse.pulse();
      forge.render();
    });
    await forge.wait(effects.rewardMs);
    this.dismantling = undefined;
    // When frames are rare the grains fall behind the clock; the purse does not wait for them.
    this.dustInFlight = 0;
    this.welcome(true);
  }
}

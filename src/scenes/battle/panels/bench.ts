// Who may still be stood, and where.
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { standLit } from '../../../td/rules/ground/light.ts';
import { placeCost } from '../../../td/rules/orders/watch.ts';
import { sfx } from '../../../ui/audio.ts';
import type { BattleScene } from '../battle-scene.ts';
import { FIELD_LINES } from '../speech/lines.ts';
import { pickOne } from '../../shared/pick-one.ts';
import type { BattleUnit } from '../units.ts';
import type { BenchOffer } from './bench-offer.ts';
import { BenchPicker } from './bench-picker.ts';

export class Bench implements BattleUnit {
  /** Everybody on the bench, with their prices. */
  shop: readonly BenchOffer[] = [];
  private picker: BenchPicker | undefined;
  /**
   * One digit per offer, in shop order: with 50 moonshards and prices of 30, 60 and 50 it reads
   * "101". A changed string tells ticked that a price has come into reach or gone out of it, or
   * that the shop itself has changed length.
   */
  private payable = '';

  constructor(private readonly battle: BattleScene) {}

  /** The stand for which the picker is open. */
  get pickerAt(): StandPlace | undefined {
    return this.picker && { col: this.picker.col, row: this.picker.row };
  }

  started(): void {
    this.refreshShop();
    // These callbacks look at the picker afresh on each call, so one registration serves for every
    // picker that is opened later.
    this.battle.panels.register({
      isOpen: () => this.picker !== undefined,
      box: () => this.picker && { centre: this.picker.centre, w: this.picker.size.w, h: this.picker.size.h },
      close: () => this.closeBenchPicker(),
    });
  }

  layout(): void {
    this.picker?.place();
  }

  /** The open picker takes notice when a price comes into reach or out of it. */
  ticked(): void {
    const { moonshards } = this.battle.myBoard;
    const payable = this.shop.map(({ cost }) => Number(moonshards >= cost)).join('');
    // Asking for the place that is already open ends in a mere refresh while the picker shows the
    // same offers, and in a new picker otherwise.
    if (payable !== this.payable && this.picker) this.openBenchPicker(this.picker.col, this.picker.row);
    this.payable = payable;
  }

  destroy(): void {}

  refreshShop(): void {
    const { battle } = this;
    // A card whose order is still pending counts as taken, just like one that stands, so it is not
    // offered a second time in between.
    const taken = new Set([...battle.towers.placedIds.values(), ...battle.placing.pendingPlace.cards]);
    this.shop = battle.benchCards
      .filter(({ id }) => !taken.has(id))
      .map((ombrel) => {
        const { id, name, bodyClass, bodyShape, parts } = ombrel;
        return { teamId: id, name, bodyClass, bodyShape, parts, cost: placeCost(parts), ombrel };
      });
  }

  /** Whether a stump may take a creature now; a refusal says why. */
  placeAllowed(col: number, row: number, offer?: BenchOffer): boolean {
    const { battle } = this;
    if (!standLit(battle.viewing, { col, row })) {
      battle.placing.darkRefused();
      return false;
    }
    const forced = battle.storyDay?.forcedPlace();
    if (forced === undefined) return true;
    // A forced place that is undefined has already passed as a free choice; null matches no column
    // and is refused here. Without an offer only the place is compared, not the creature.
    const fits = forced?.col === col && forced.row === row && (!offer || forced.ombrel === offer.teamId);
    if (!fits) battle.storyDay?.placeRefused();
    return fits;
  }

  openBenchPicker(col: number, row: number): void {
    const { battle } = this;
    if (!battle.canActHere || battle.gestures.dragging) {
      this.closeBenchPicker();
      return;
    }
    const forced = battle.storyDay?.forcedPlace();
    const offers = forced ? this.shop.filter(({ teamId }) => teamId === forced.ombrel) : this.shop;
    if (this.picker?.col === col && this.picker.row === row && this.picker.shows(offers)) {
      this.picker.refresh();
      return;
    }
    this.closeBenchPicker();
    if (this.shop.length === 0) battle.speech.refuse(pickOne(FIELD_LINES.benchEmpty));
    if (offers.length === 0) return;
    // The panels hold this bench's own close callback, so they are closed before the new picker is
    // stored. The other way round, the picker could be taken down as soon as it was made.
    battle.panels.closeAll();
    this.picker = new BenchPicker(battle, { col, row }, offers, {
      close: () => this.closeBenchPicker(),
      choose: (offer) => {
        this.closeBenchPicker();
        battle.placing.standOmbrel(offer, col, row);
      },
    });
    sfx.tick();
  }

  closeBenchPicker(): void {
    this.picker?.destroy();
    this.picker = undefined;
  }
}

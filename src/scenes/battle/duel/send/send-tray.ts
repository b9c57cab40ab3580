// The monsters that can be sent, while the other village is on screen; beside them the den and the switch for elites.
import type Phaser from 'phaser';
import { translate } from '../../../../i18n/translate.ts';
import { mobUpTotal } from '../../../../td/content/den.ts';
import type { MonsterDef } from '../../../../td/content/monsters.ts';
import { sendableMonsters } from '../../../../td/content/waves.ts';
import { sendPrice } from '../../../../td/rules/exchange/sending.ts';
import { eliteRules } from '../../../../td/rules/horde/elite-buffs.ts';
import { waitUntilNoticed } from '../../../../render/noticed.ts';
import { sfx } from '../../../../ui/audio.ts';
import { NO_HAND_CURSOR } from '../../../../ui/theme.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { keepPlaces } from '../../control/places.ts';
import { addToHud, hudDepths } from '../../hud/gauges.ts';
import { foldMark } from '../../hud/tray.ts';
import type { BattleUnit } from '../../units.ts';
import { fence } from '../views/corner.ts';
import type { DenPanel } from './den-panel.ts';
import { monsterPortrait } from './monster-portrait.ts';
import type { SendHand, SendOffer } from './send-hand.ts';
import {
  besideFold,
  cardsShown,
  foldRadius,
  foldSpot,
  sendCardX,
  sendTrayBox,
  type SendTrayBox,
} from './tray-layout.ts';
import {
  makeArrow,
  makeDenButton,
  makeEliteSwitch,
  makeOfferCard,
  makeSendTip,
  trayDisc,
  type OfferCard,
} from './tray-pieces.ts';

type Container = Phaser.GameObjects.Container;

/** A thumb needs room: on a phone the arrows lie over the cards. */
const arrowAside = 12;

/**
 * sync tears the tray down and builds it again as a whole when its key changes; between builds,
 * frame only switches visibility and alpha on what stands. A press therefore just changes state
 * here, in the hand or in the den, and the next sync puts it on screen. The player's choices
 * (folded, elite, offset) outlive destroy, while view, cards, denOpen and left belong to a single
 * build.
 */
export class SendTray implements BattleUnit {
  /** Where it ends on the left, with all that belongs to it; the row of buttons keeps clear of that. */
  left: number | undefined;
  private view: Container | undefined;
  /**
   * Filled by buildOpen alone, so frame has nothing to dim or light while the tray is folded.
   */
  private cards: OfferCard[] = [];
  private denOpen: Phaser.GameObjects.Graphics | undefined;
  private tip: Container | undefined;
  /** The first monster that shows. Without one, the newest do. */
  private offset: number | undefined;
  /** Who lies where while the tray is open: a new wave moves no card under a finger. */
  private places: readonly MonsterDef['slug'][] = [];
  private folded = false;
  private elite = false;
  private builtFor = '';

  constructor(
    private readonly battle: BattleScene,
    private readonly hand: SendHand,
    private readonly den: DenPanel,
  ) {}

  /** A phone has no room for both the cards and the lanes, so the open tray makes way for a monster in hand. */
  private get makesWay(): boolean {
    return this.battle.touch && this.hand.armed !== undefined;
  }

  sync(): void {
    const { viewsOwn, viewing, myBoard, actionRow } = this.battle;
    const { w, h } = actionRow.row;
    // The slug goes into the key because the folded disc shows the monster in hand: taking up
    // another one has to redraw the portrait, and emptying the hand has to bring the cards back.
    const small = this.folded ? 'folded' : this.makesWay && this.hand.armed?.def.slug;
    // Moonshards are left out on purpose of cost: frame handles what can be paid without a
    // rebuild.
    const key = viewsOwn
      ? ''
      : [w, h, viewing.wave, mobUpTotal(myBoard.mobUp), this.offset, small, this.elite].join();
    if (key === this.builtFor) return;
    this.builtFor = key;
    this.destroy();
    // The places are forgotten while the own village shows, so the return deals the cards anew;
    // the offset is kept.
    if (viewsOwn) this.places = [];
    else this.build();
  }

  frame(time: number): void {
    const { hand, battle } = this;
    this.view?.setVisible(!hand.dragging);
    this.denOpen?.setVisible(this.den.isOpen);
    for (const { offer, face, glow, held } of this.cards) {
      const affordable = battle.myBoard.moonshards >= offer.cost;
      // Compares the monsters, not the offers, because build makes new offer objects each time it
      // runs.
      const inHand = hand.armed?.def === offer.def;
      face.setAlpha(affordable ? 1 : 0.5);
      held.setVisible(inHand);
      // The pulse swings between 0.4 and 1 and takes about 1.9 seconds (2π × 300 ms). A card in
      // hand has the white outline instead, so the two don't overlap.
      glow.setVisible(affordable && !inHand).setAlpha(0.7 + 0.3 * Math.sin(time / 300));
    }
  }

  destroy(): void {
    // The tip hangs on the HUD by itself, not in the view, so destroying the view would leave it
    // behind.
    this.hideTip();
    this.view?.destroy();
    this.view = this.left = this.denOpen = undefined;
    this.cards = [];
  }

  private build(): void {
    const { battle, elite } = this;
    // A wave count of 0 is read as 1, so the offers of the first wave show before it has come.
    const offers = sendableMonsters(Math.max(1, battle.viewing.wave)).map((def): SendOffer => ({
      def,
      elite,
      cost: sendPrice(battle.myBoard, def, 1, elite),
    }));
    // The hand gets the fresh offers first, since makesWay and the folded portrait below read
    // hand.armed.
    this.hand.follow(offers);
    const newest = offers.at(-1);
    if (!newest) return;
    // The view has to exist before its parts are built: add reaches it through an optional chain
    // and would silently attach nothing.
    this.view = addToHud(battle, battle.add.container(), hudDepths.text + 1);
    if (this.folded || this.makesWay) this.buildFolded(this.hand.armed ?? newest);
    else this.buildOpen(offers);
    battle.pointer.armPanelInput(this.view);
  }

  private add(button: Container, x: number, y: number, press: (pointer: Phaser.Input.Pointer) => void): void {
    this.view?.add(button.setPosition(x, y).on('pointerdown', press));
  }

  private buildFolded({ def }: SendOffer): void {
    this.places = [];
    const picture = monsterPortrait(this.battle, def, 0, 17, 34);
    this.addFold('unfold', picture, this.hand.armed ? 0xffffff : fence.rim);
    this.left = foldSpot(this.battle.actionRow.row).x - foldRadius;
  }

  /** On one place, open or folded: a second tap there takes back the first. */
  private addFold(name: 'fold' | 'unfold', picture: Phaser.GameObjects.GameObject, rim?: number): void {
    const { button } = trayDisc(this.battle, foldRadius, fence.face, rim);
    const { x, y } = foldSpot(this.battle.actionRow.row);
    this.add(button.add(picture).setName(name), x, y, () => this.fold(name === 'fold'));
  }

  private buildOpen(offers: readonly SendOffer[]): void {
    const { battle } = this;
    const { row } = battle.actionRow;
    // The furthest start that still fills the tray. With 8 offers and 3 cards it is 5, so without
    // an offset offers 5 to 7 are wanted, and with offset 2 it is 2 to 4. An offset beyond the end
    // is pulled back to it.
    const last = Math.max(0, offers.length - cardsShown);
    const from = Math.min(this.offset ?? last, last);
    const slugs = offers.map(({ def }) => def.slug);
    // Counted before the places are replaced, to tell a card that joins an open tray from one
    // dealt with a fresh tray, where the count is 0.
    const known = this.places.length;
    this.places = keepPlaces(this.places, slugs.slice(from, from + cardsShown)).slice(0, cardsShown);

    const box = sendTrayBox(row, this.places.length);
    const { left, right, top, bottom, y } = box;
    const [w, h] = [right - left, bottom - top];
    const back = battle.add.graphics().fillStyle(fence.fill, 0.92).fillRoundedRect(left, top, w, h, 16);
    back.lineStyle(2.5, fence.rim).strokeRoundedRect(left, top, w, h, 16);
    // The zone lies under the cards and catches presses in the gaps between them.
    this.view?.add([back, battle.add.zone(left + w / 2, y, w, h).setInteractive(NO_HAND_CURSOR)]);
    this.places.forEach((slug, place) => {
      // A held slug that is no longer on offer gives index -1 and so no offer; its place then
      // stays empty.
      const offer = offers[slugs.indexOf(slug)];
      const card = offer && this.addCard(offer, sendCardX(box, place), box);
      // A press there may still mean the field.
      if (card && known > 0 && place >= known) waitUntilNoticed(card);
    });
    if (last > 0) {
      // Read from the cards that really lie there, not from the offset, because held places can
      // lag behind it after a new wave.
      const first = slugs.findIndex((slug) => this.places.includes(slug));
      const aside = battle.touch ? arrowAside : 0;
      this.addArrow(-1, left + aside, y - 22, { first, last });
      this.addArrow(1, right - aside, y - 22, { first, last });
    }
    this.addFold('fold', foldMark(battle));

    const fold = foldSpot(row);
    const den = makeDenButton(battle);
    this.denOpen = den.open;
    this.add(den.view, fold.x - besideFold.den, fold.y, () => {
      sfx.tick();
      this.den.toggle();
    });
    this.add(makeEliteSwitch(battle, this.elite), fold.x - besideFold.elite, fold.y, () =>
      this.switchElite(),
    );
    // The buttons make room for a full tray at once, so that another card never pushes them away.
    this.left = sendTrayBox(row, cardsShown).left;
  }

  private addArrow(
    way: -1 | 1,
    x: number,
    y: number,
    { first, last }: { first: number; last: number },
  ): void {
    const next = first + way;
    const isLive = next >= 0 && next <= last;
    // In quarter turns: way 1 gives 0, pointing right, and way -1 gives 2, pointing left.
    const arrow = makeArrow(this.battle, 1 - way, isLive).setName(way < 0 ? 'smaller ones' : 'larger ones');
    this.add(arrow, x, y, () => {
      if (!isLive) return;
      sfx.tick();
      // Reaching the end stores no number, so the tray follows the newest monsters again; any
      // other position stays pinned as waves come.
      this.offset = next === last ? undefined : next;
      // Held places would keep the old cards where they are, so they are dropped before the next
      // build.
      this.places = [];
      // Forces the rebuild. The offset may be undefined both before and after the press, and then
      // the key alone would not change.
      this.builtFor = '';
    });
  }

  private addCard(offer: SendOffer, x: number, { y, top }: SendTrayBox): Container {
    const { battle, hand } = this;
    const card = makeOfferCard(battle, offer);
    this.cards.push(card);
    this.add(card.view, x, y, (pointer) => {
      this.hideTip();
      hand.press(offer, pointer);
    });
    card.dice.on('pointerdown', (pointer: Phaser.Input.Pointer) => hand.press(offer, pointer, true));
    card.view.on('pointerout', () => this.hideTip());
    // A finger gets no tip, nor does a mouse that is dragging. The tip stands above the tray's
    // upper edge, centred on the card.
    card.view.on('pointerover', ({ wasTouch }: Phaser.Input.Pointer) => {
      this.hideTip();
      if (!wasTouch && !battle.gestures.dragging)
        this.tip = makeSendTip(battle, offer.def, { x, y: top - 12 });
    });
    return card.view;
  }

  private hideTip(): void {
    this.tip?.destroy();
    this.tip = undefined;
  }

  /**
   * While the tray makes way on a phone, folded is already false, so setting it changes nothing
   * there; the cards come back only once hand.armed is undefined, hence the call to disarm.
   */
  private fold(folded: boolean): void {
    sfx.tick();
    this.folded = folded;
    this.hand.disarm();
    this.hand.closeCard();
    this.den.close();
  }

  private switchElite(): void {
    sfx.tick();
    // The flag is part of sync's key, so the next sync prices the offers and draws the cards anew.
    this.elite = !this.elite;
    this.battle.speech.say(
      translate(
        this.elite
          ? "Sending elites: each costs {n} times as much, walks in three times as tough, and throws its kind's buff over the others."
          : 'Sending ordinary monsters.',
        { n: eliteRules.sendMult },
      ),
    );
  }
}

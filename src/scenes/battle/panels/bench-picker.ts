// "Who stands here?": the bench, laid out beside an empty stump.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { spawnOmbrelFigure } from '../../../ombrel/creatures/figures.ts';
import { evolvedSlots } from '../../../ombrel/creatures/looks.ts';
import { mainClass } from '../../../td/content/creature.ts';
import { healFor } from '../../../td/rules/village/crystal.ts';
import { statsOnStand } from '../../../td/rules/watch/tower-stats.ts';
import { addClassIcon, CLASS_COLORS } from '../../../ui/drawing/class-look.ts';
import { fitText } from '../../../ui/text.ts';
import { CLICKABLE, PANEL } from '../../../ui/theme.ts';
import { spinner } from '../../../ui/widgets/spinner.ts';
import { closeOnTap, explain, onClick } from '../../../ui/widgets/press.ts';
import { attackLine, factRows } from '../../team/watch/creature-facts.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { worldToScreen } from '../geometry.ts';
import { idleFidgets } from '../../../ombrel/clips.ts';
import { moonshardIcon } from '../hud/gauges.ts';
import { openTip, tipWidth, type TipLine } from '../hud/tip.ts';
import { ombrelLevel } from '../services.ts';
import { FIELD_LINES } from '../speech/lines.ts';
import { pickOne } from '../../shared/pick-one.ts';
import { isTap, lastFinger, openedBy } from '../taps.ts';
import { benchCard, cardSpot, pickerSize, pickerSpot } from './bench-layout.ts';
import type { BenchOffer } from './bench-offer.ts';
import { addClose, addWords, makePanel, showPanel, type PanelBox } from './panel-box.ts';
import { drawPartRing } from './part-ring.ts';

type Container = Phaser.GameObjects.Container;

/**
 * Measured from the card's middle: half of 186 is 93, so the ring's centre lies at -56.
 */
const ring = { r: 27, x: -benchCard.w / 2 + 37 } as const;
const figureRoom = { w: 66, h: 60, mostScale: 0.062 } as const;

/**
 * What `refresh`, `choose` and `addFigure` need to change a card after it has been built.
 */
interface Card {
  offer: BenchOffer;
  c: Container;
  face: Phaser.GameObjects.Graphics;
  price: Phaser.GameObjects.Text;
  /**
   * Undefined while the figure loads, and for good if loading fails.
   */
  figure: Phaser.GameObjects.Components.AlphaSingle | undefined;
  /**
   * Undefined until the first `refresh`; it equals neither true nor false, so that call draws the
   * face whatever the purse holds.
   */
  affordable: boolean | undefined;
}

/**
 * A panel of cards for one empty stump. The constructor builds it and sets its place; afterwards
 * the owner calls `refresh` when the purse changes, `place` when the view does, and `destroy` at
 * the end. A choice is passed out through `on`, and the picker neither spends moonshards nor
 * closes itself.
 */
export class BenchPicker {
  readonly col: number;
  readonly row: number;
  readonly size: ReturnType<typeof pickerSize>;
  private readonly box: PanelBox;
  private readonly cards: Card[];
  private tip: Container | undefined;
  /** Whether a tap on a card may be meant for the stump, over which it lies where there is no room beside. */
  private readonly mayClose: (pointer: Phaser.Input.Pointer) => boolean;

  constructor(
    private readonly battle: BattleScene,
    stand: { col: number; row: number },
    offers: readonly BenchOffer[],
    private readonly on: { close: () => void; choose: (offer: BenchOffer) => void },
  ) {
    // Must come before the cards are built, because `addCard` hands it to `explain`.
    this.mayClose = openedBy(lastFinger(battle.input));
    this.col = stand.col;
    this.row = stand.row;
    // The panel, the cards and `place` all measure from this, so it is settled first.
    this.size = pickerSize(offers.length);
    this.box = makePanel(battle, this.size.w, this.size.h);
    const title = addWords(battle, this.box, 0, -this.size.h / 2 + 25, translate('Who stands here?'), {
      size: 18,
      color: PANEL.gold,
      weight: '700',
    });
    fitText(title, this.size.w - 70, 12);
    this.cards = offers.map((offer, n) => this.addCard(offer, n));
    addClose(battle, this.box, on.close);
    // Needs `cards` to be assigned: `addCard` leaves the faces blank, and they are drawn here.
    this.refresh();
    this.place();
    showPanel(battle, this.box);
  }

  get centre(): { x: number; y: number } {
    return { x: this.box.c.x, y: this.box.c.y };
  }

  /**
   * Compares ids in order, so the same creatures in another order count as a different bench. A
   * changed cost or level goes unnoticed, for the cards keep the offers they were built with.
   */
  shows(offers: readonly BenchOffer[]): boolean {
    return (
      offers.length === this.cards.length &&
      offers.every(({ teamId }, n) => this.cards[n]?.offer.teamId === teamId)
    );
  }

  /**
   * Works from the stump's present position on screen, so calling it again after the camera has
   * moved brings the panel along.
   */
  place(): void {
    const { battle } = this;
    const plot = battle.plotAt(this.col, this.row);
    const stump = worldToScreen(plot.x, plot.y);
    const { purse } = battle.hud;
    const { x, y } = pickerSpot(stump, this.size, hudFrame, battle.touch, battle.keepClear(), purse);
    this.box.c.setPosition(x, y);
  }

  /** Lights the cards that the purse now reaches. */
  refresh(): void {
    const { moonshards } = this.battle.myBoard;
    for (const card of this.cards) {
      const affordable = moonshards >= card.offer.cost;
      // Redraws a card only when it crosses its price, which keeps frequent calls cheap.
      if (affordable === card.affordable) continue;
      card.affordable = affordable;
      this.drawFace(card, affordable);
    }
  }

  /**
   * The tip lies in the panels layer and not in the box, so destroying the box would leave it
   * standing.
   */
  destroy(): void {
    this.hideTip();
    this.box.c.destroy();
  }

  private addCard(offer: BenchOffer, n: number): Card {
    const { battle } = this;
    const at = cardSpot(n, this.size);
    const face = battle.add.graphics();
    const c = battle.add.container(at.x, at.y, [face]);
    this.box.c.add(c);

    const left = ring.x + 42;
    const marks = battle.add.graphics();
    c.add(marks);
    const icon = addClassIcon(battle, marks, offer.bodyClass, left + 7, -12, 8);
    if (icon) c.add(icon);
    const name = addWords(battle, { c }, left + 20, -12, offer.name, {
      size: 14,
      weight: '700',
      origin: [0, 0.5],
    });
    const level = ombrelLevel(offer.ombrel);
    // The name gets what is left of the card: 93 + 14 - 26 = 81, or 55 when a level stands in the
    // corner.
    fitText(name, benchCard.w / 2 - left - 26 - (level > 1 ? 26 : 0), 10);
    if (level > 1) {
      const style = { size: 11, color: PANEL.gold, weight: '700', origin: [1, 0] as [number, number] };
      addWords(
        battle,
        { c },
        benchCard.w / 2 - 8,
        -benchCard.h / 2 + 6,
        translate('Lv {n}', { n: level }),
        style,
      );
    }
    const shard = moonshardIcon(battle, marks, left + 8, 13, 7.5);
    if (shard) c.add(shard);
    const price = addWords(battle, { c }, left + 22, 13, String(offer.cost), {
      size: 16,
      weight: '700',
      origin: [0, 0.5],
    });

    const card: Card = { offer, c, face, price, figure: undefined, affordable: undefined };
    // Covers the whole card, so that icon, words and figure all answer to one press.
    const zone = battle.add.zone(0, 0, benchCard.w, benchCard.h).setInteractive(CLICKABLE);
    c.add(zone);
    zone.on('pointerover', () => c.setScale(1.03));
    zone.on('pointerout', () => c.setScale(1));
    onClick(battle, zone.setName('offer'), (pointer) => isTap(pointer) && this.choose(card));
    // `close` appears inside its own initialiser. That works because the inner arrow reads it only
    // when the tip is tapped, by which time it has been assigned.
    const close = explain(battle, zone, {
      show: () => this.showTip(offer, () => close()),
      hide: () => this.hideTip(),
      readFirst: this.mayClose,
    });
    // Not awaited: the card can be used at once, and the figure joins it later.
    void this.addFigure(card);
    return card;
  }

  /** What the creature would do on this stump, on the side of the panel that has more room. */
  private showTip({ name, ombrel }: BenchOffer, close: () => void): void {
    this.hideTip();
    const { myBoard } = this.battle;
    // The picker itself serves as the stand, since it carries `col` and `row`. The level is put in
    // afresh, as the card's own record may not hold the one that `ombrelLevel` works out.
    const stats = statsOnStand(myBoard, { ...ombrel, level: ombrelLevel(ombrel) }, this);
    const { x, y } = this.centre;
    const half = this.size.w / 2 + 8;
    // With three offers the panel is 598 wide, so `half` is 307 and the tip keeps 8 pixels from
    // its edge.
    const left = x > hudFrame.w / 2 ? x - half - tipWidth : x + half;
    const facts = factRows({ ...stats, heal: healFor(myBoard, stats.heal) }).map(({ segments }): TipLine => ({
      text: segments.map(({ text }) => text).join(''),
      kind: 'body',
    }));
    const lines: TipLine[] = [
      { text: name, kind: 'head' },
      { text: attackLine(ombrel), kind: 'foot' },
      ...facts,
    ];
    this.tip = openTip(this.battle, { x: left, y: y - this.size.h / 2 }, lines);
    // A small screen has no room beside the panel: it then lies over it.
    this.battle.layers.panels.add(this.tip);
    closeOnTap(this.tip, { w: this.tip.width, h: this.tip.height }, close);
  }

  /**
   * Clearing the field makes a second call harmless; `showTip` and `destroy` call this without
   * asking whether a tip is open.
   */
  private hideTip(): void {
    this.tip?.destroy();
    this.tip = undefined;
  }

  private drawFace({ c, face, price, offer, figure }: Card, affordable: boolean): void {
    const { w, h } = benchCard;
    const color = CLASS_COLORS[offer.bodyClass];
    face.clear();
    face.fillStyle(0x000000, 0.14).fillRoundedRect(-w / 2 + 1, -h / 2 + 3, w, h, 12);
    face.fillStyle(affordable ? 0xfffaf0 : 0xdcd3c0, 1).fillRoundedRect(-w / 2, -h / 2, w, h, 12);
    face.lineStyle(2.5, affordable ? color : 0xa99c86, 1).strokeRoundedRect(-w / 2, -h / 2, w, h, 12);
    // Drawn into the face, which is cleared above, so the ring has to be drawn again with it.
    drawPartRing(face, ring.x, 0, ring.r, offer.parts, { well: color, wellAlpha: 0.22, thickness: 4 });
    price.setColor(affordable ? '#2f7fa8' : '#a14b3c');
    // Face and price show the state by their colours and are left out. The `in` check passes over
    // children that have no alpha.
    c.each((part: Phaser.GameObjects.GameObject) => {
      if (part !== face && part !== price && 'setAlpha' in part) {
        (part as Phaser.GameObjects.Image).setAlpha(affordable ? 1 : 0.55);
      }
    });
    // Comes after the loop, which has already given the figure 0.55 as a child of the card.
    figure?.setAlpha(affordable ? 1 : 0.45);
  }

  private choose(card: Card): void {
    const { battle } = this;
    const { offer } = card;
    // Asks the purse itself and not `card.affordable`, which is only as fresh as the last
    // `refresh`.
    if (battle.myBoard.moonshards >= offer.cost) {
      this.on.choose(offer);
      return;
    }
    this.shakeHead(card);
    battle.speech.refuse(pickOne(FIELD_LINES.cannotAfford));
  }

  private shakeHead({ c, price }: Card): void {
    const { tweens } = this.battle;
    // The resting place comes from the layout, because `c.x` is off centre when a second press
    // interrupts a shake.
    const { x } = cardSpot(
      this.cards.findIndex((card) => card.c === c),
      this.size,
    );
    // Otherwise two shakes would pull at the same card.
    tweens.killTweensOf([c, price]);
    tweens.add({
      targets: c,
      x: { from: x - 6, to: x + 6 },
      duration: 50,
      yoyo: true,
      repeat: 2,
      // Each of the three swings returns to its start at x - 6, so the card must be put back at
      // the end.
      onComplete: () => (c.x = x),
    });
    tweens.add({ targets: price, scale: { from: 1.35, to: 1 }, duration: 320, ease: 'Quad.easeOut' });
  }

  /**
   * Runs up to its first `await` while the card is being built. The rest follows after the
   * constructor has finished, when `affordable` is known.
   */
  private async addFigure(card: Card): Promise<void> {
    const { battle } = this;
    const { source } = card.offer.ombrel;
    const wait = spinner(battle, ring.x, 0, 10, CLASS_COLORS[mainClass(card.offer.bodyClass)]);
    card.c.add(wait);
    try {
      const grown = evolvedSlots(ombrelLevel(card.offer.ombrel));
      const { obj } = await spawnOmbrelFigure(battle, source, 0, 0, grown);
      // The panel may have been closed during loading. The figure then belongs to no card and has
      // to be destroyed here.
      if (!card.c.active) {
        obj.destroy();
        return;
      }
      const { x0, y0, w, h } = obj.drawnBounds();
      // The tightest limit wins: a figure of 1000 by 1200 gets the smallest of 0.062, 0.066 and
      // 0.05, so 0.05. The cap keeps small creatures from being blown up to fill the ring.
      const scale = Math.min(figureRoom.mostScale, figureRoom.w / w, figureRoom.h / h);
      // Facing right, toward its name.
      obj.setPosition(ring.x + (x0 + w / 2) * scale, (y0 + h / 2) * scale).setScale(-scale, scale);
      obj.setAlpha(card.affordable ? 1 : 0.45);
      card.figure = obj;
      // Index 1 is just above the face, so the figure covers the ring but stays beneath the words
      // and the press zone.
      card.c.addAt(obj, 1);
      idleFidgets(battle, obj);
    } catch {
      // The card does without.
    } finally {
      // Also reached by the early return, where the spinner has already gone with its card.
      if (wait.active) wait.destroy();
    }
  }
}

// Totem stones: the tray of those that wait, and standing them on their plots.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { showSeconds } from '../../../td/content/display.ts';
import { totemImageStack } from '../../../ombrel/totem.ts';
import { totemPlots } from '../../../td/content/grounds.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { addIcon, addPicture } from '../../../ui/drawing/pictures.ts';
import { fitText, rimmedStyle } from '../../../ui/text.ts';
import { CLICKABLE, COLORS, THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { TotemViews } from '../figures/totem-views.ts';
import { canvasToWorld } from '../geometry.ts';
import { trayDims } from '../hud/bottom-row.ts';
import { tintText } from '../hud/gauges.ts';
import { addCardName, Tray } from '../hud/tray.ts';
import type { CanvasPoint, HudPoint } from '../points.ts';
import { isDrag } from '../taps.ts';
import { showStoneCard } from '../totems/stone-card.ts';
import { drawKinBands, standStone, stoneRefusal, stoneState } from '../totems/stones.ts';
import type { BattleUnit } from '../units.ts';

type Pointer = Phaser.Input.Pointer;

/**
 * The parts of a tray card that frame() restyles without building the card again.
 */
interface Card {
  stone: TotemDef;
  c: Phaser.GameObjects.Container;
  note: Phaser.GameObjects.Text;
  cost: Phaser.GameObjects.Text;
  picture: Phaser.GameObjects.Container;
  glow: Phaser.GameObjects.Graphics;
}

/**
 * A stone's way from tray to plot. sync() rebuilds the tray when its contents change, and frame()
 * restyles the cards and draws the plots. A press on a card is kept in `pressed`; the claimed
 * pointer moves then turn it into a drag by setting `dragTotem`, or its release counts as a tap
 * and shows the stone's card.
 */
export class Totems implements BattleUnit {
  /** The stone being dragged, and the plot under it. */
  dragTotem: string | undefined;
  /**
   * Undefined while the pointer is over no plot, and again once the drag ends.
   */
  hoverTotemPlot: number | undefined;
  private readonly tray: Tray;
  private readonly views: TotemViews;
  private cards: Card[] = [];
  /**
   * The key of the last build, which sync() compares to see whether the tray is out of date.
   */
  private builtFor = '';
  /**
   * Set on pointerdown. Moves and releases of other pointers are turned away by comparing with
   * this one.
   */
  private pressed: { stone: TotemDef; pointer: Pointer } | undefined;

  constructor(private readonly battle: BattleScene) {
    this.tray = new Tray(battle, 'totems', () => battle.items.toggleTray('totems'));
    this.views = new TotemViews(battle);
  }

  /** The stones brought along, and those forged in this fight, that do not stand yet. */
  get waitingStones(): readonly TotemDef[] {
    const { sim, mine, myBoard, totemBench } = this.battle;
    // An id that the player's book does not know is left out.
    const brought = totemBench.flatMap((id) => sim.books[mine]?.get(id) ?? []);
    return [...brought, ...myBoard.forged].filter(
      ({ id }) => !myBoard.totems.some(({ def }) => def.id === id),
    );
  }

  get tabShown(): boolean {
    const { battle } = this;
    // Standing totems count too, so the tab stays when the last waiting stone has been placed.
    const any = this.waitingStones.length > 0 || battle.myBoard.totems.length > 0;
    const plays = battle.viewsOwn && battle.mode.canAct;
    return battle.hasTotemPlots() && plays && any;
  }

  /** Where a stone's card lies while the tray is open. */
  cardSpot(stone: string): HudPoint | undefined {
    return this.cards.find((card) => card.stone.id === stone)?.c;
  }

  started(): void {
    const { claims } = this.battle;
    // Both handlers return false for a pointer that did not press a card here.
    claims.onMove('totem', (pointer) => this.movePressed(pointer));
    claims.onEnd('totem', (pointer) => this.releasePressed(pointer));
  }

  sync(): void {
    const { battle } = this;
    // The ids are joined in order, so a stone that is added, placed or moved within the list
    // changes the key.
    const ids = this.waitingStones.map(({ id }) => id).join();
    const key = `${battle.viewsOwn}${battle.actionRow.rowKey}${ids}`;
    if (key !== this.builtFor) this.buildTotemTray(key);
  }

  ticked(): void {
    this.tray.ticked();
  }

  frame(time: number): void {
    const { battle } = this;
    const asks = battle.canActHere && this.waitingStones.length > 0;
    this.views.draw(time, asks, this.dragTotem !== undefined, this.hoverTotemPlot);
    for (const card of this.cards) this.refreshCard(card, time);
  }

  viewChanged(): void {
    this.views.clear();
  }

  /**
   * Without an argument it ends whatever is pressed. With a pointer it acts only if that pointer
   * holds the stone, so another finger cannot break off the drag.
   */
  endDrags(taken = this.pressed?.pointer): void {
    if (taken !== this.pressed?.pointer) return;
    this.endDrag();
    this.pressed = undefined;
  }

  destroy(): void {}

  clearTotemViews(): void {
    this.views.clear();
  }

  knockTotem(slot: number): void {
    this.views.knock(slot);
  }

  levelTotemFx(slot: number): void {
    this.views.level(slot);
  }

  // --- The tray ------------------------------------------------------------------------------------------

  buildTotemTray(key = ''): void {
    // Stored before the early return below, otherwise a hidden tray would be built again on every
    // sync.
    this.builtFor = key;
    const { battle } = this;
    // Emptied even if no tray follows, so that frame() does not go on styling cards of the old
    // one.
    this.cards = [];
    this.tray.clear();
    if (!this.tabShown) return;
    const stones = this.waitingStones;
    const { kind, places = [] } = battle.items.openTray ?? {};
    this.tray.build(battle.actionRow.row, {
      open: kind === 'totems',
      count: stones.length,
      picture: () => this.stonePicture(),
      cards: places.map((id) => {
        // A place may name a stone that no longer waits. It then yields undefined instead of a
        // card maker.
        const stone = stones.find((one) => one.id === id);
        return stone && ((at) => this.makeCard(stone, at));
      }),
    });
  }

  private stonePicture(): Phaser.GameObjects.GameObject[] {
    const { battle } = this;
    // Falls back from the icon to the picture and at last to a drawn shape, so the tab has
    // something to show whichever textures are there.
    const picture = addIcon(battle, 'totem', 0, -1, 48) ?? addPicture(battle, 'icon_totems', 0, 0, 46);
    if (picture) return [picture];
    const g = battle.add.graphics();
    drawIcon(g, 'tomb', 0, 0, 15, COLORS.cream);
    return [g];
  }

  private makeCard(stone: TotemDef, { x, y }: HudPoint): Phaser.GameObjects.Container {
    const { battle } = this;
    const dims = trayDims(battle.actionRow.row);
    const { cardW, cardH } = dims;
    // The measures are meant for a card 92 high. At a height of 46, k is 0.5 and the totem picture
    // shrinks to half, while the font sizes here stay as they are.
    const k = cardH / 92;
    const [left, top] = [-cardW / 2, -cardH / 2];
    const g = battle.add.graphics();
    drawKinBands(g, stone, { x: left, y: top, w: cardW, h: cardH });
    g.fillStyle(0xffffff, 0.16).fillRoundedRect(left + 4, top + 4, cardW - 8, 0.3 * cardH, 7);
    g.lineStyle(2.5, COLORS.outline, 1).strokeRoundedRect(left, top, cardW, cardH, 10);
    const glow = battle.add.graphics();
    glow.lineStyle(4, THEME.accent, 1).strokeRoundedRect(left - 1, top - 1, cardW + 2, cardH + 2, 11);
    const picture = totemImageStack(battle, stone.parts, 0, cardH / 2 - 16 * k, 0.19 * k);
    const text = (at: number, size: number, words = '') =>
      battle.add.text(0, at, words, rimmedStyle(size, '#ffffff', 3)).setOrigin(0.5);
    const name = addCardName(battle, stone.name, dims);
    name.y -= 1;
    const note = text(4 * k, 14);
    const cost = text(cardH / 2 - 11, 12, String(stone.cost));
    // The order is the drawing order: the glow lies over the card's ground but under the picture
    // and the texts.
    const c = battle.add.container(x, y, [g, glow, picture, name, note, cost]).setSize(cardW, cardH);
    c.setInteractive(CLICKABLE);
    c.on('pointerdown', (pointer: Pointer) => {
      // A press counts only while the player can act, the battle runs and no other drag is going
      // on. Whether it is a tap or a drag is decided later.
      const free = battle.canAct && !battle.paused && !battle.gestures.dragging;
      if (free) this.pressed = { stone, pointer };
    });
    this.cards.push({ stone, c, note, cost, picture, glow });
    return c;
  }

  private refreshCard({ stone, c, note, cost, picture, glow }: Card, time: number): void {
    const { rest, hasKin, paid, poor } = stoneState(this.battle, stone);
    // Rest is named before missing kin, so a stone with both shows its remaining time.
    const why = rest > 0 ? showSeconds(rest) : hasKin ? '' : translate('no kin');
    // Only a changed note is fitted again. The size returns to 14 first, so a short note does not
    // inherit the size to which a longer one was shrunk.
    if (why !== note.text) fitText(note.setText(why).setFontSize(14), c.width - 4, 9);
    tintText(cost.setVisible(!paid), poor ? '#ff8f8f' : '#ffffff');
    picture.setAlpha(rest > 0 || !hasKin ? 0.4 : 1);
    // A resting stone dims only its picture, which keeps the countdown readable. One that is too
    // dear or lacks kin dims the whole card; without kin the two multiply, leaving the picture at
    // 0.4 × 0.55 = 0.22.
    c.setAlpha(rest === 0 && (poor || !hasKin) ? 0.55 : 1);
    const ready = rest === 0 && hasKin && !poor;
    // The glow swings between 0.4 and 1, about once in 1.9 seconds.
    glow.setVisible(ready).setAlpha(0.7 + 0.3 * Math.sin(time / 300));
  }

  // --- Standing one --------------------------------------------------------------------------------------

  private movePressed(pointer: Pointer): boolean {
    if (this.pressed?.pointer !== pointer) return false;
    const { battle } = this;
    if (this.dragTotem === undefined) {
      // Still undecided, but the pointer stays claimed, so that a release from here shows the
      // stone's card.
      if (!isDrag(pointer)) return true;
      // The stick is asked first: a thumb that lifted and came down again on a card goes on
      // steering. Forgetting the press keeps its release from counting as a tap.
      if (battle.heroControl.stick.takeBack(pointer)) {
        this.pressed = undefined;
        return true;
      }
      const { stone } = this.pressed;
      // Asked once, as the drag begins. Clearing `pressed` on a refusal keeps the next moves from
      // repeating it.
      const refusal = stoneRefusal(battle, stone);
      if (refusal !== undefined) {
        this.pressed = undefined;
        battle.speech.refuse(refusal);
        return true;
      }
      this.beginDrag(stone, pointer);
    }
    battle.gestures.ghost.follow(pointer);
    this.hoverTotemPlot = this.plotAt(pointer);
    return true;
  }

  private beginDrag(stone: TotemDef, pointer: Pointer): void {
    const { battle } = this;
    battle.selection.clear();
    this.dragTotem = stone.id;
    const g = battle.add.graphics();
    g.fillStyle(stone.color, 0.35).fillCircle(0, 8, 30).fillStyle(0x000000, 0.25).fillEllipse(0, 32, 36, 10);
    const picture = totemImageStack(battle, stone.parts, 0, 32, 0.27).setAngle(-4);
    battle.tweens.add({
      targets: picture,
      angle: 4,
      duration: 500,
      ease: 'Sine.easeInOut',
      yoyo: true,
      repeat: -1,
    });
    const name = battle.add.text(0, 44, stone.name.toUpperCase(), rimmedStyle(11)).setOrigin(0.5);
    battle.gestures.ghost.take([g, picture, fitText(name, 96, 8)], pointer);
  }

  private releasePressed(pointer: Pointer): boolean {
    if (this.pressed?.pointer !== pointer) return false;
    const { stone } = this.pressed;
    // `dragTotem` is left alone here, because the next check needs it to tell a tap from a drag.
    this.pressed = undefined;
    if (this.dragTotem === undefined) {
      showStoneCard(this.battle, stone);
      return true;
    }
    this.endDrag();
    // The plot is worked out afresh from the release point, since endDrag() has just cleared the
    // hovered one.
    const slot = this.plotAt(pointer);
    // Let go outside every plot, the stone simply stays in the tray.
    if (slot !== undefined) standStone(this.battle, stone, slot);
    return true;
  }

  private plotAt(point: CanvasPoint): number | undefined {
    const { battle } = this;
    const { x, y } = canvasToWorld(point);
    // Where two plots overlap, the lower number wins.
    for (let plot = 0; plot < totemPlots(battle.ground()); plot++) {
      const at = battle.totemPos(plot);
      // The box reaches further up than down. A plot at (200, 300) takes x from 166 to 234 and y
      // from 238 to 324.
      if (Math.abs(x - at.x) <= 34 && y >= at.y - 62 && y <= at.y + 24) return plot;
    }
    return undefined;
  }

  private endDrag(): void {
    // The ghost is shared through the battle's gestures, so it is dropped only if a totem drag was
    // really going on.
    if (this.dragTotem === undefined) return;
    this.dragTotem = undefined;
    this.hoverTotemPlot = undefined;
    this.battle.gestures.ghost.drop();
  }
}

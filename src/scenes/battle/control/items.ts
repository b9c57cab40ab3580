// The bag: its tray, and using what is in it with a tap or by dropping it where it is meant to go.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { itemById, itemEffectText, itemUseHint, type ItemDef } from '../../../td/content/items.ts';
import { aimableLanes } from '../../../td/rules/ground/board-ground.ts';
import { fieldEnd } from '../../../td/rules/ground/field.ts';
import { towerAt, type Monster } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { itemIconKey } from '../../../ui/drawing/keys.ts';
import { addIcon, addPicture, hasTexture } from '../../../ui/drawing/pictures.ts';
import { rimmedStyle, textStyle } from '../../../ui/text.ts';
import { CLICKABLE, COLORS, ITEM_KIND_COLORS, ITEM_KIND_ICONS, THEME } from '../../../ui/theme.ts';
import { drawDarkPanel } from '../../../ui/widgets/panels.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { timings } from '../constants.ts';
import { ReachMarks } from '../fx/reach-marks.ts';
import { canvasToHud } from '../geometry.ts';
import { trayDims, type TrayKind } from '../hud/bottom-row.ts';
import { addToHud, hudDepths } from '../hud/gauges.ts';
import { addCardName, Tray } from '../hud/tray.ts';
import type { HudPoint, RoadPoint } from '../points.ts';
import { isDrag } from '../taps.ts';
import type { BattleUnit } from '../units.ts';
import { bagIds, itemRefusal } from './bag.ts';
import { keepPlaces } from './places.ts';
import { nearestRoadPoint } from './road-aim.ts';

type Pointer = Phaser.Input.Pointer;

/**
 * Keyed by the item targets other than 'none', so a target has to be checked against 'none' before
 * it is looked up here.
 */
const howTo = {
  ombrel: translate('Drag it onto an Ombrel.'),
  ground: translate('Drag it out onto the road.'),
  monster: translate('Drag it onto a monster.'),
} as const;

/** An item that is dropped so near to its place or to the bag's tab stays in the bag. */
const backSlack = 14;

/**
 * A press on a card is remembered in `pressed`, and the move and release handlers registered in
 * `started` carry it on: a small movement stays a tap, a larger one becomes a drag that ends in
 * `dropItem`. Both ways can lead to `use`, which issues the command. The cards are rebuilt from
 * the board by `sync`, while the press lives here and not on the card, so a drag outlasts the
 * rebuilding of the card it began on.
 */
export class Items implements BattleUnit {
  /** The item being dragged. */
  dragItem: string | undefined;
  /** The tray that the player has opened, this one or the totems', and what lies where in it. */
  private opened: { kind: TrayKind; places: readonly string[] } | undefined;
  private readonly tray: Tray;
  private readonly marks: ReachMarks;
  private marked = false;
  /**
   * Set when a replay has opened the bag by itself, so that a viewer who folds it again is not
   * overruled at the next `sync`.
   */
  private replayBagShown = false;
  /**
   * The key of what the tray was last built from. A real key starts with 'true' or 'false', so
   * this empty start value fails the first comparison and the tray gets built.
   */
  private builtFor = '';
  private pressed: { id: string; pointer: Pointer; reads: boolean } | undefined;
  /** Where the dragged item points, unless it is back over the tray. */
  private aimed: { pointer: Pointer; at: RoadPoint | undefined } | undefined;
  private tip: Phaser.GameObjects.Container | undefined;

  constructor(private readonly battle: BattleScene) {
    this.tray = new Tray(
      battle,
      'items',
      () => this.toggleTray('items'),
      () => this.tellEmpty(),
    );
    this.marks = new ReachMarks(battle);
  }

  /** An empty one has folded itself. */
  get openTray(): { kind: TrayKind; places: readonly string[]; cards: number } | undefined {
    // `cards` counts places, gaps included: with two places of which one item is used up it is
    // still 2, so the number does not drop while the tray stays open.
    const { opened, battle } = this;
    return opened && battle.viewsOwn ? { ...opened, cards: opened.places.length } : undefined;
  }

  /** The middle of the cards, or of the folded tab. */
  get spot(): HudPoint | undefined {
    const box = this.tray.boxes.at(-1);
    return box && { x: (box.x0 + box.x1) / 2, y: (box.y0 + box.y1) / 2 };
  }

  started(): void {
    const { claims } = this.battle;
    // Both handlers answer false for a pointer that has not pressed a card, and true for the one
    // that has, even when it has not moved far enough to drag.
    claims.onMove('item', (pointer) => this.movePressed(pointer));
    claims.onEnd('item', (pointer) => this.releasePressed(pointer));
  }

  sync(): void {
    const { battle } = this;
    // A tray that has run empty stays folded when something comes into it again.
    if (battle.viewsOwn && this.opened) this.refill(this.opened);
    const { items } = battle.myBoard;
    // Ids with their counts, such as 'a2,b1' once joined: using one of the first gives 'a1,b1',
    // which is another key, and the tray is rebuilt with the new number.
    const bag = bagIds(battle.myBoard).map((id) => `${id}${items[id]}`);
    if (battle.mode.kind === 'replay' && !this.replayBagShown && battle.viewsOwn && bag.length > 0) {
      // The row makes room for it in the next frame.
      this.replayBagShown = true;
      return this.showTray('items');
    }
    const key = `${battle.viewsOwn}${battle.actionRow.rowKey}${bag.join()}|${this.dragItem}`;
    if (key === this.builtFor) return;
    this.builtFor = key;
    this.buildItemTray();
  }

  ticked(): void {
    this.tray.ticked();
  }

  frame(): void {
    const item = this.dragItem === undefined ? undefined : itemById(this.dragItem);
    // Marks are wanted for a dragged item unless it is meant for an Ombrel, and for a selection
    // even with nothing dragged; in that last case `drawLockOn` gets undefined instead of a list.
    const shows = (item && item.target !== 'ombrel') || this.battle.selection.current !== undefined;
    if (shows) this.marks.drawLockOn(item && this.caught(item));
    else if (this.marked) this.marks.clear();
    this.marked = shows;
  }

  /**
   * Without an argument it ends whatever press there is; given a pointer, it does nothing unless
   * that pointer made the press. The item stays in the bag, since no command is issued here.
   */
  endDrags(taken = this.pressed?.pointer): void {
    if (taken !== this.pressed?.pointer) return;
    this.endDrag();
    this.pressed = undefined;
    this.hideTip();
  }

  destroy(): void {}

  showTray(kind: TrayKind | 'none'): void {
    // Starting from no places drops the gaps left by used items, so a newly opened tray is closed
    // up again. With nothing held `filled` gives undefined and the tray stays folded.
    this.opened = kind === 'none' ? undefined : this.filled(kind, []);
    this.hideTip();
  }

  toggleTray(kind: TrayKind): void {
    this.showTray(this.opened?.kind === kind ? 'none' : kind);
  }

  /** The row of buttons follows the tray's edge, but never under the mouse. */
  private refill({ kind, places }: NonNullable<typeof this.opened>): void {
    const { touch, input, actionRow } = this.battle;
    // The places can grow, stay or fold here, but not shrink, since `keepPlaces` never removes
    // one: [a] with a and b held becomes [a, b], and with nothing held it becomes undefined.
    const next = this.filled(kind, places);
    const mouse = canvasToHud(input.activePointer);
    // Growing moves the row, folding takes the cards away. When the mouse rests on what would go,
    // the old places stay and a later `sync` tries again. On touch the change is taken at once.
    const isOnWhatMoves = next
      ? next.places.length > places.length && actionRow.holds(mouse)
      : this.tray.holds(mouse);
    if (touch || !isOnWhatMoves) this.opened = next;
  }

  private filled(kind: TrayKind, places: readonly string[]): typeof this.opened {
    const { myBoard, totems } = this.battle;
    const held = kind === 'items' ? bagIds(myBoard) : totems.waitingStones.map(({ id }) => id);
    // A place whose item is gone is kept as long as anything at all is held: [a, b] with just b
    // held stays [a, b], and the build leaves a gap for a.
    return held.length === 0 ? undefined : { kind, places: keepPlaces(places, held) };
  }

  sayToast(text: string, ms = 1600): void {
    this.battle.speech.showToast(text, ms);
  }

  private tellEmpty(): void {
    const { battle } = this;
    if (!battle.canActHere) return;
    battle.speech.refuse(
      translate('No items with you. Those you own are packed in the village, under WATCH, ITEMS.'),
    );
  }

  // --- The tray ------------------------------------------------------------------------------------------

  private buildItemTray(): void {
    const { battle } = this;
    this.hideTip();
    if (!battle.viewsOwn) {
      this.tray.clear();
      return;
    }
    const { items } = battle.myBoard;
    const held = bagIds(battle.myBoard);
    const { kind, places = [] } = this.openTray ?? {};
    this.tray.build(battle.actionRow.row, {
      open: kind === 'items',
      count: held.reduce((sum, id) => sum + (items[id] ?? 0), 0),
      picture: () => this.bagPicture(),
      cards: places.map((id) => (held.includes(id) ? (at) => this.makeCard(itemById(id)!, at) : undefined)),
      lifted: this.dragItem === undefined ? undefined : places.indexOf(this.dragItem),
    });
  }

  private bagPicture(): Phaser.GameObjects.GameObject[] {
    const { battle } = this;
    const picture = addIcon(battle, 'loot-bag', 0, 0, 46) ?? addPicture(battle, 'icon_items', 0, 0, 46);
    if (picture) return [picture];
    const g = battle.add.graphics();
    drawIcon(g, 'pouch', 0, 0, 15, COLORS.cream);
    return [g];
  }

  private makeCard(item: ItemDef, { x, y }: HudPoint): Phaser.GameObjects.Container {
    const { battle } = this;
    const dims = trayDims(battle.actionRow.row);
    const { cardW, cardH } = dims;
    const [left, top] = [-cardW / 2, -cardH / 2];
    const g = battle.add.graphics();
    g.fillStyle(ITEM_KIND_COLORS[item.kind], 1).fillRoundedRect(left, top, cardW, cardH, 10);
    g.fillStyle(0xffffff, 0.18).fillRoundedRect(left + 4, top + 4, cardW - 8, 0.34 * cardH, 7);
    const lifted = this.dragItem === item.id;
    g.lineStyle(lifted ? 4 : 2.5, lifted ? THEME.accent : COLORS.outline, 1);
    g.strokeRoundedRect(left, top, cardW, cardH, 10);
    const name = addCardName(battle, item.name, dims);
    const picture = this.pictureOf(item, 0, 7, 42);
    const spot = { x: cardW / 2 - 11, y: cardH / 2 - 11 };
    const badge = battle.add.graphics().fillStyle(0x14100c, 0.95).fillCircle(spot.x, spot.y, 9.5);
    const held = String(battle.myBoard.items[item.id] ?? 0);
    const count = battle.add.text(spot.x, spot.y, held, rimmedStyle(12, '#ffffff', 2)).setOrigin(0.5);
    const card = battle.add.container(x, y, [g, picture, name, badge, count]).setSize(cardW, cardH);
    card.setName(item.id).setInteractive(CLICKABLE);
    const tell = (): void => {
      if (this.dragItem === undefined) this.showTip(item, x, y - cardH / 2);
    };
    card.on('pointerdown', (pointer: Pointer) => {
      if (!battle.canAct || battle.paused) return;
      if (battle.gestures.dragging || battle.gestures.isSlip(pointer, item.id)) return;
      this.hideTip();
      // Each press is a new object, so the timer below can tell by identity whether its own press
      // still lasts. Comparing ids would let a quick second press on the same card open the tip
      // too early.
      const press = { id: item.id, pointer, reads: false };
      this.pressed = press;
      if (!battle.touch) return;
      battle.time.delayedCall(timings.fingerReads, () => {
        if (this.pressed !== press) return;
        // This is reached during a long drag as well: `tell` then shows nothing, and
        // `releasePressed` ignores `reads` once something was dragged.
        press.reads = true;
        tell();
      });
    });
    if (!battle.touch) card.on('pointerover', tell).on('pointerout', () => this.hideTip());
    return card;
  }

  private pictureOf(
    item: ItemDef,
    x: number,
    y: number,
    size: number,
  ): Phaser.GameObjects.Image | Phaser.GameObjects.Graphics {
    const { battle } = this;
    const key = itemIconKey(item.id, (name) => hasTexture(battle, name));
    // No key or no picture ends in the drawn icon of the item's kind, scaled from the asked size:
    // 0.32 * 44 = 14.08 for the ghost.
    const picture = key && addPicture(battle, key, x, y, size);
    if (picture) return picture;
    const g = battle.add.graphics();
    drawIcon(g, ITEM_KIND_ICONS[item.kind], x, y, 0.32 * size, COLORS.cream);
    return g;
  }

  private showTip(item: ItemDef, x: number, bottom: number): void {
    const { battle } = this;
    this.hideTip();
    const line = (y: number, text: string, size: number, color: string, weight: string) =>
      battle.add.text(11, y, text, { ...textStyle(size, color, weight), wordWrap: { width: 178 } });
    const name = line(9, item.name.toUpperCase(), 12, THEME.accentText, '700');
    const effect = line(name.y + name.height + 3, itemEffectText(item), 12, THEME.text, '600');
    const hint = line(effect.y + effect.height + 3, itemUseHint(item), 11, THEME.muted, '500');
    const h = hint.y + hint.height + 9;
    // The panel is made after the texts, because its height follows from how they wrapped, yet it
    // comes first in the container so that it lies behind them.
    const g = battle.add.graphics();
    drawDarkPanel(g, 0, 0, 200, h, { radius: 9 });
    // Centred over the card but kept 8 from either edge of the frame: for x = 50 the centred left
    // edge would be -50, and 8 is taken.
    const left = Math.max(8, Math.min(hudFrame.w - 208, x - 100));
    const tip = battle.add.container(left, bottom - 10 - h, [g, name, effect, hint]);
    this.tip = addToHud(battle, tip, hudDepths.tip);
  }

  private hideTip(): void {
    this.tip?.destroy();
    this.tip = undefined;
  }

  // --- Using things --------------------------------------------------------------------------------------

  private movePressed(pointer: Pointer): boolean {
    if (this.pressed?.pointer !== pointer) return false;
    const item = itemById(this.pressed.id);
    if (!item) return true;
    if (this.dragItem === undefined) {
      if (!isDrag(pointer)) return true;
      // The stick may claim the movement. Forgetting the press then makes the later moves and the
      // release of this pointer pass by the bag.
      if (this.battle.heroControl.stick.takeBack(pointer)) {
        this.pressed = undefined;
        return true;
      }
      this.beginDrag(item, pointer);
    }
    this.drag(item, pointer);
    return true;
  }

  private releasePressed(pointer: Pointer): boolean {
    if (this.pressed?.pointer !== pointer) return false;
    const { id, reads } = this.pressed;
    const item = itemById(id);
    this.pressed = undefined;
    // Read before `endDrag`, which clears `dragItem`; afterwards a drop could not be told from a
    // tap.
    const dragged = this.dragItem !== undefined;
    this.endDrag();
    // The finger rested there to read, even if news in the bag have closed the tip.
    if (reads && !dragged) this.hideTip();
    else if (!item || !this.battle.running) sfx.nope();
    else if (dragged) this.dropItem(item, pointer);
    else this.tapItem(item);
    return true;
  }

  private tapItem(item: ItemDef): void {
    // Checked before the target, so that an item that cannot be used now says why instead of how.
    // Dropped items with target 'none' come through here too.
    const refusal = itemRefusal(item, this.battle.myBoard);
    if (refusal !== undefined) {
      sfx.nope();
      this.sayToast(refusal);
    } else if (item.target !== 'none') {
      sfx.tick();
      this.sayToast(howTo[item.target]);
    } else {
      this.use({ item: item.id });
    }
  }

  private beginDrag(item: ItemDef, pointer: Pointer): void {
    const { battle } = this;
    this.dragItem = item.id;
    const g = battle.add.graphics();
    g.fillStyle(ITEM_KIND_COLORS[item.kind], 0.35).fillCircle(0, 0, 30);
    g.fillStyle(0x000000, 0.25).fillEllipse(0, 24, 36, 10);
    const name = battle.add.text(0, 36, item.name.toUpperCase(), rimmedStyle(11)).setOrigin(0.5);
    battle.gestures.ghost.take([g, this.pictureOf(item, 0, 0, 44), name], pointer);
    if (item.target !== 'none') this.sayToast(howTo[item.target], 600);
  }

  private drag(item: ItemDef, pointer: Pointer): void {
    const { battle } = this;
    const { ghost } = battle.gestures;
    ghost.follow(pointer);
    // The same slack as in `dropItem`, so what is aimed at here agrees with what a release would
    // do.
    const back = this.tray.holds(canvasToHud(pointer), backSlack);
    const at = !back && item.target === 'ground' ? this.placeAt(pointer) : undefined;
    this.marks.drawThrow(at, item);
    // The pointer itself is kept and not its position, so `caught` can look up what is under it
    // anew in each frame.
    this.aimed = back ? undefined : { pointer, at };
    const onCreature = !back && item.target === 'ombrel';
    battle.gestures.hoverOver(onCreature ? battle.pointer.cellAt(pointer) : undefined);
  }

  /** Asked in every frame: the monsters walk on under a resting pointer. */
  private caught({ target, radius }: ItemDef): readonly Monster[] {
    const { battle, aimed } = this;
    if (aimed?.at) return this.marks.caught(aimed.at, radius);
    const id = aimed && target === 'monster' ? battle.pointer.monsterAt(aimed.pointer) : undefined;
    // With no monster aimed at, `id` is undefined and matches nothing, so the list is empty.
    return battle.viewing.monsters.filter((monster) => monster.id === id);
  }

  private endDrag(): void {
    // Makes the call harmless after a plain tap, when `releasePressed` comes through here as well.
    if (this.dragItem === undefined) return;
    this.dragItem = undefined;
    this.aimed = undefined;
    this.marks.clear();
    this.battle.gestures.ghost.drop();
    this.battle.gestures.hoverOver(undefined);
  }

  private dropItem(item: ItemDef, pointer: Pointer): void {
    const { battle } = this;
    if (this.tray.holds(canvasToHud(pointer), backSlack)) {
      sfx.tick();
    } else if (item.target === 'none') {
      // It serves the whole village, wherever it is put down.
      this.tapItem(item);
    } else if (item.target === 'ground') {
      // There is no miss on the ground: `placeAt` answers with the nearest road point, wherever
      // the pointer is.
      this.use({ item: item.id, ...this.placeAt(pointer) });
    } else if (item.target === 'monster') {
      const monster = battle.pointer.monsterAt(pointer);
      if (monster === undefined) this.missed(item.target);
      else this.use({ item: item.id, monster });
    } else {
      const cell = battle.pointer.cellAt(pointer);
      if (cell && towerAt(battle.myBoard, cell.col, cell.row)) this.use({ item: item.id, ...cell });
      else this.missed('ombrel');
    }
  }

  private missed(target: keyof typeof howTo): void {
    sfx.nope();
    this.sayToast(howTo[target]);
  }

  private use(what: {
    item: string;
    monster?: number;
    col?: number;
    row?: number;
    x?: number;
    lane?: number;
  }): void {
    if (!this.battle.issue.issue({ kind: 'use', ...what })) return;
    if (what.lane === undefined) sfx.select();
    else sfx.place();
  }

  private placeAt(pointer: Pointer): RoadPoint {
    const { battle } = this;
    // Road points are turned into canvas positions to be compared with the pointer: with ox = 100
    // and s = 0.5 a point at x = 300 lies at 250.
    const { s, ox, oy } = battle.worldFit();
    // The rules let no throw land any nearer to the crystal, though some roads go on from there.
    return nearestRoadPoint(pointer, [0, fieldEnd()], aimableLanes(battle.myBoard), (x, lane) => {
      const point = battle.roadPoint(x, lane);
      return { x: ox + point.x * s, y: oy + point.y * s };
    });
  }
}

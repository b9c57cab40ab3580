// The ring of buttons around what is selected. It follows the purse and the clocks while it is open.
import type Phaser from 'phaser';
import { totemPlots } from '../../../td/content/grounds.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { figureDrop, timings } from '../constants.ts';
import { biteInCorner, openTrayTop, tabSpot, thumbGroup, trayTabs } from '../hud/bottom-row.ts';
import { addToHud, hudDepths } from '../hud/gauges.ts';
import { canvasToHud, worldToScreen } from '../geometry.ts';
import type { HudPoint, WorldPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import { LastingButton } from './lasting-button.ts';
import type { RingAction } from './ring-action.ts';
import { lookOf, makeRingButton, nameOf } from './ring-button.ts';
import {
  apartSpots,
  buttonRoom,
  fanSpots,
  ringRadius,
  ringReach,
  roomBeside,
  type RingSpot,
} from './ring-layout.ts';

/** What a price takes below its button, beyond the room that the button has. */
const priceRoom = 12;
/**
 * In world units: from a creature's face up to its hat, from its feet down to its level, from there to the green arrow,
 * and from a totem's foot to its middle.
 */
const hatHeight = 18;
const levelDrop = 10;
const besideLevel = 40;
const totemMiddle = 21;
/** In interface units: from the middle of a button along the screen's edge to its rim. */
const buttonRim = 26;

interface OpenRing {
  c: Phaser.GameObjects.Container;
  where: () => HudPoint | undefined;
  actions: () => readonly RingAction[];
  radius: number;
  /** The radius at which its buttons lie, and how far below its centre the lowest does. */
  spread: number;
  lowest: number;
  /** How its buttons looked when it was built. */
  sig: string;
}

interface Layout extends Pick<OpenRing, 'spread' | 'lowest'> {
  spots: readonly RingSpot[];
}

export class ActionRing implements BattleUnit {
  private open: OpenRing | undefined;
  /** It is to be built anew. */
  private stale = false;
  private checkAt = 0;
  /** A button under a finger stays until the finger has left. */
  private finger: Phaser.Input.Pointer | undefined;
  private readonly lasting: LastingButton;

  constructor(private readonly battle: BattleScene) {
    this.lasting = new LastingButton(battle, () => this.pressedPlaces());
  }

  get isOpen(): boolean {
    return this.open !== undefined;
  }

  started(): void {
    this.lasting.started();
  }

  frame(time: number): void {
    this.lasting.frame(time);
    const { open } = this;
    if (!open) return;
    if (time >= this.checkAt) {
      this.checkAt = time + timings.panelRefresh;
      this.stale ||= this.signature(open.actions()) !== open.sig;
    }
    if (!this.finger?.isDown) this.finger = undefined;
    if (this.stale && !this.finger) this.build(open, false);
    this.placeActionRing();
  }

  destroy(): void {}

  /**
   * Select its target first. `where` is asked in every frame; when it answers nothing, the target is gone, and so is
   * the selection. `actions` is asked several times a second, and the ring is built anew when they look different.
   */
  openActionRing(where: OpenRing['where'], actions: OpenRing['actions'], radius = 70): void {
    this.battle.card.close();
    this.battle.fieldMarks.closeTips();
    this.build({ where, actions, radius }, true);
  }

  /** The selection stays. */
  closeActionRing(): void {
    this.lasting.close();
    const { battle, open } = this;
    if (!open) return;
    this.open = undefined;
    battle.tweens.killTweensOf(open.c.list);
    open.c.destroy();
  }

  /** Whether a press has hit one of its buttons. */
  holds(hits: readonly Phaser.GameObjects.GameObject[]): boolean {
    return hits.some(({ parentContainer }) => parentContainer === this.open?.c);
  }

  /** Where the button of this name is, if the ring has one. */
  buttonSpot(name: string): HudPoint | undefined {
    const c = this.open?.c;
    const button = c?.getByName<Phaser.GameObjects.Container>(name);
    return c && button ? { x: c.x + button.x, y: c.y + button.y } : undefined;
  }

  private build(
    { where, actions, radius }: Pick<OpenRing, 'where' | 'actions' | 'radius'>,
    flies: boolean,
  ): void {
    const { battle } = this;
    this.closeActionRing();
    this.stale = false;
    const own = actions();
    if (own.length === 0) {
      battle.selection.clear();
      return;
    }
    const c = battle.add.container(0, 0);
    const { spots, spread, lowest } = this.layOut(own, where, radius);
    const reach = ringReach(spots);
    own.forEach((action, n) => {
      const now = (): RingAction => {
        const current = actions()[n];
        const same = current?.icon === action.icon ? current : action;
        return same.repeats ? this.lastingly(same, actions) : same;
      };
      const button = makeRingButton(battle, action, reach, now);
      button.on('pointerdown', (pointer: Phaser.Input.Pointer) => (this.finger = pointer));
      const { x, y } = spots[n]!;
      // What sells grows in its place: on its way there it would pass over neighbours.
      if (!flies || action.bottom) button.setPosition(x, y);
      if (flies) this.flyOut(button, x, y, n);
      c.add(button);
    });
    this.open = { c, where, actions, radius, spread, lowest, sig: this.signature(own) };
    addToHud(battle, c, hudDepths.ring);
    battle.pointer.armPanelInput(c);
    this.placeActionRing();
  }

  /** A tap on a neighbour must not meet the button that is kept apart: it lies where it is clear of them all. */
  private layOut(own: readonly RingAction[], where: OpenRing['where'], radius: number): Layout {
    const { battle } = this;
    const centre = where() ?? { x: 0, y: hudFrame.h };
    const taken = battle.keepClear();
    const roomAbove = centre.y - (taken ? taken.y + taken.h : 0);
    const others = own.filter(({ bottom }) => !bottom);
    const fanRadius = ringRadius(others.length, radius, battle.touch);
    const fan = fanSpots(others.length, fanRadius, roomAbove);
    const places = others.length < own.length ? this.pressedPlaces() : [];
    const layouts = apartSpots(fanRadius, roomAbove).map((apart) => {
      const spots = own.map((action) => (action.bottom ? apart : fan[others.indexOf(action)]!));
      const spread = Math.max(fanRadius, ...spots.map(({ x }) => Math.abs(x)));
      const lowest = Math.max(0, ...spots.map(({ y }) => y));
      const { x, y } = this.centreOf(centre, { spread, lowest });
      const room = roomBeside({ x: x + apart.x, y: y + apart.y }, ringReach(spots), places);
      return { spots, spread, lowest, room };
    });
    return layouts.reduce((best, next) => (next.room > best.room ? next : best));
  }

  /** Around what is selected, as far as there is room for all buttons. */
  private centreOf(at: HudPoint, { spread, lowest }: Pick<OpenRing, 'spread' | 'lowest'>): HudPoint {
    const clamp = (value: number, room: number, full: number) => Math.max(room, Math.min(full - room, value));
    // The price below the lowest button stays on the screen, and off the tray's cards.
    const tray = lowest > 0 ? openTrayTop(this.battle.actionRow.row, at.x) : undefined;
    const foot = tray === undefined ? hudFrame.h - (lowest > 0 ? priceRoom : 0) : tray - buttonRoom;
    const bottom = foot - lowest;
    return { x: clamp(at.x, spread + buttonRoom, hudFrame.w), y: clamp(at.y, buttonRoom, bottom) };
  }

  /** Also on the selected itself: whoever presses it again lets go of it. */
  private pressedPlaces(): HudPoint[] {
    const { row } = this.battle.actionRow;
    const tabs = trayTabs.flatMap((tab) => tabSpot(row, tab) ?? []);
    const { horn, tail, pouch, boon } = thumbGroup(row);
    const atBottom = biteInCorner(row) ? [...tabs, horn, tail, pouch, boon] : tabs;
    const nextWave = this.battle.hudSpot('horn');
    return [
      ...this.placesOnField().map(({ x, y }) => worldToScreen(x, y)),
      ...this.fieldZones(),
      ...[...atBottom, ...(nextWave ? [nextWave] : [])].flatMap(({ x, y }) => [
        { x, y },
        { x, y: y - buttonRim },
        { x, y: y + buttonRim },
      ]),
    ];
  }

  /** Hats, faces, stumps, levels and their arrows, totems and free plots. */
  private placesOnField(): WorldPoint[] {
    const { battle } = this;
    const plots = battle.hasTotemPlots() ? [...Array(totemPlots(battle.ground())).keys()] : [];
    return [
      ...battle.plotCells().flatMap(({ col, row }) => {
        const { x, y } = battle.plotAt(col, row);
        const level = y + figureDrop + levelDrop;
        return [
          battle.plateAt(col, row),
          { x, y: y - hatHeight },
          { x, y },
          { x, y: level },
          { x: x + besideLevel, y: level },
        ];
      }),
      ...plots
        .map((slot) => battle.totemPos(slot))
        .flatMap(({ x, y }) => [
          { x, y },
          { x, y: y - totemMiddle },
          { x, y: y - 2 * totemMiddle },
        ]),
    ];
  }

  /** The middles of the crystal, the villagers and the badges of their works. The hero does not stay where it is. */
  private fieldZones(): HudPoint[] {
    return [...this.battle.gestures.groundZones]
      .filter(({ type, name }) => type === 'Zone' && name !== 'hero')
      .map((zone) => {
        const { centerX: x, centerY: y } = (zone as Phaser.GameObjects.Zone).getBounds();
        return canvasToHud({ x, y });
      });
  }

  private signature(actions: readonly RingAction[]): string {
    return actions.map(lookOf).join() + (this.battle.storyDay?.ringSig() ?? '');
  }

  private placeActionRing(): void {
    if (!this.open) return;
    const at = this.open.where();
    if (!at) {
      this.battle.selection.clear();
      return;
    }
    const { x, y } = this.centreOf(at, this.open);
    this.open.c.setPosition(x, y);
  }

  /** The press closes the ring, but whoever presses on means the same again. */
  private lastingly(action: RingAction, actions: OpenRing['actions']): RingAction {
    const { icon, color } = action;
    const name = nameOf(action);
    const again = (): RingAction =>
      actions().find((one) => nameOf(one) === name) ?? { icon, name, color, ready: false, run: () => {} };
    const run = (): void => {
      const { finger } = this;
      const [at, owner] = [this.buttonSpot(name), this.open?.where()];
      action.run();
      if (at && owner && finger) this.lasting.show(at, owner, again, finger);
    };
    return { ...action, run };
  }

  private flyOut(button: Phaser.GameObjects.Container, x: number, y: number, n: number): void {
    button.setScale(0.35).setAlpha(0);
    this.battle.tweens.add({
      targets: button,
      x,
      y,
      scale: 1,
      alpha: 1,
      duration: 190,
      delay: 30 * n,
      ease: 'Back.easeOut',
    });
  }
}

// The ring of buttons around what is selected. It follows the purse and the clocks while it is open.
import type Phaser from 'phaser';
import { drawNews, type PlacedButton } from '../../../render/noticed.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { timings } from '../constants.ts';
import { canvasToHud } from '../geometry.ts';
import { openTrayTop } from '../hud/bottom-row.ts';
import { addToHud, hudDepths } from '../hud/gauges.ts';
import type { HudPoint } from '../points.ts';
import { lastFinger } from '../taps.ts';
import type { BattleUnit } from '../units.ts';
import { LastingButton } from './lasting-button.ts';
import { pressedPlaces } from './pressed-places.ts';
import type { RingAction } from './ring-action.ts';
import { lookOf, makeRingButton, nameOf } from './ring-button.ts';
import {
  apartSpots,
  buttonRoom,
  clearOfTap,
  fanSpots,
  ringRadius,
  ringReach,
  roomBeside,
  type RingSpot,
} from './ring-layout.ts';

/** What a price takes below its button, beyond the room that the button has. */
const priceRoom = 12;

interface RingPlan {
  /** The middle of its owner. */
  where: () => HudPoint | undefined;
  actions: () => readonly RingAction[];
  radius: number;
  /** Where the finger that has opened it came down, seen from its owner. */
  tap: HudPoint;
}

interface OpenRing extends RingPlan {
  c: Phaser.GameObjects.Container;
  layout: Layout;
  /** How its buttons looked when it was built. */
  sig: string;
}

interface Layout {
  /** Of its buttons, seen from the ring's centre. */
  spots: readonly RingSpot[];
  /** How far the ring lies from its owner. */
  aside: RingSpot;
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
    this.lasting = new LastingButton(battle);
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
    if (this.stale && !this.finger) {
      drawNews(
        () => this.buttons,
        () => this.build(open, false),
      );
    }
    this.placeActionRing();
  }

  destroy(): void {}

  /**
   * Select its target first. `where` is asked in every frame; when it answers nothing, the target is gone, and so is
   * the selection. `actions` is asked several times a second, and the ring is built anew when they look different.
   */
  openActionRing(where: OpenRing['where'], actions: OpenRing['actions'], radius = 70): void {
    const { card, fieldMarks, input } = this.battle;
    card.close();
    fieldMarks.closeTips();
    const owner = where() ?? { x: 0, y: 0 };
    const { downX, downY } = lastFinger(input);
    const { x, y } = canvasToHud({ x: downX, y: downY });
    this.build({ where, actions, radius, tap: { x: x - owner.x, y: y - owner.y } }, true);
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

  /** Also while they still fly to their places. */
  private get buttons(): PlacedButton[] {
    if (!this.open) return [];
    const { c, layout } = this.open;
    return c.list.map((button, n) => {
      const { x, y } = layout.spots[n]!;
      return { button, sign: button.name, x: c.x + x, y: c.y + y };
    });
  }

  /** Where the button of this name is, if the ring has one. */
  buttonSpot(name: string): HudPoint | undefined {
    const c = this.open?.c;
    const button = c?.getByName<Phaser.GameObjects.Container>(name);
    return c && button ? { x: c.x + button.x, y: c.y + button.y } : undefined;
  }

  private build(ring: RingPlan, flies: boolean): void {
    const { battle } = this;
    const { actions } = ring;
    this.closeActionRing();
    this.stale = false;
    const own = actions();
    if (own.length === 0) {
      battle.selection.clear();
      return;
    }
    const c = battle.add.container(0, 0);
    const layout = this.layOut(own, ring);
    const reach = ringReach(layout.spots);
    own.forEach((action, n) => {
      const now = (): RingAction => {
        const current = actions()[n];
        const same = current?.icon === action.icon ? current : action;
        return same.repeats ? this.lastingly(same, actions) : same;
      };
      const button = makeRingButton(battle, action, reach, now);
      button.on('pointerdown', (pointer: Phaser.Input.Pointer) => (this.finger = pointer));
      const { x, y } = layout.spots[n]!;
      // What sells grows in its place: on its way there it would pass over neighbours.
      if (!flies || action.bottom) button.setPosition(x, y);
      if (flies) this.flyOut(button, x, y, n);
      c.add(button);
    });
    this.open = { ...ring, c, layout, sig: this.signature(own) };
    addToHud(battle, c, hudDepths.ring);
    battle.pointer.armPanelInput(c);
    this.placeActionRing();
  }

  /** A tap on a neighbour must not meet the button that is kept apart: it lies where it is clear of them all. */
  private layOut(own: readonly RingAction[], { where, radius, tap }: RingPlan): Layout {
    const { battle } = this;
    const owner = where() ?? { x: 0, y: hudFrame.h };
    const taken = battle.keepClear();
    const roomAbove = owner.y - (taken ? taken.y + taken.h : 0);
    const others = own.filter(({ bottom }) => !bottom);
    const fanRadius = ringRadius(others.length, radius, battle.touch);
    const fan = fanSpots(others.length, fanRadius, roomAbove);
    const aside = clearOfTap(tap, fan);
    if (others.length === own.length) return { spots: fan, aside };
    const tapped = { x: owner.x + tap.x, y: owner.y + tap.y };
    const places = [...pressedPlaces(battle), tapped];
    const layouts = apartSpots(fanRadius, roomAbove).map((apart) => {
      const spots = own.map((action) => (action.bottom ? apart : fan[others.indexOf(action)]!));
      const centre = this.centreOf(owner, { spots, aside });
      const rooms = spots.map((spot) => {
        const at = { x: centre.x + spot.x, y: centre.y + spot.y };
        return roomBeside(at, ringReach(spots), spot === apart ? places : [tapped]);
      });
      return { spots, aside, room: Math.min(...rooms) };
    });
    return layouts.reduce((best, next) => (next.room > best.room ? next : best));
  }

  /** Around its owner, as far as there is room for all buttons. */
  private centreOf(owner: HudPoint, { spots, aside }: Layout): HudPoint {
    const [x, y] = [owner.x + aside.x, owner.y + aside.y];
    const spread = Math.max(...spots.map((spot) => Math.abs(spot.x))) + buttonRoom;
    const lowest = Math.max(0, ...spots.map((spot) => spot.y));
    const clamp = (value: number, room: number, full: number) => Math.max(room, Math.min(full - room, value));
    // The price below the lowest button stays on the screen, and off the tray's cards.
    const tray = lowest > 0 ? openTrayTop(this.battle.actionRow.row, x) : undefined;
    const foot = tray === undefined ? hudFrame.h - (lowest > 0 ? priceRoom : 0) : tray - buttonRoom;
    return { x: clamp(x, spread, hudFrame.w), y: clamp(y, buttonRoom, foot - lowest) };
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
    const { x, y } = this.centreOf(at, this.open.layout);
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

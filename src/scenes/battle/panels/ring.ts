// The ring of buttons around whatever was tapped.
import type Phaser from 'phaser';
import { sfx } from '../../../ui/audio.ts';
import { COLORS } from '../../../ui/theme.ts';
import { roundButton } from '../../../ui/widgets/round-buttons.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { addToHud, hudDepths } from '../hud/gauges.ts';
import type { HudPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import { ringOwners, type RingAction } from './ring-action.ts';
import { ringReach, ringRoom, ringSpots } from './ring-layout.ts';

const buttonRadius = 21;
const plainNumber = /^\d+$/;

interface OpenRing {
  c: Phaser.GameObjects.Container;
  where: () => HudPoint | undefined;
  again: (() => void) | undefined;
  prices: readonly number[];
}

export class ActionRing implements BattleUnit {
  ringSlot: number = ringOwners.creature;
  private open: OpenRing | undefined;
  /** While true, buttons are simply there. */
  private quiet = false;
  /** The prices have changed since it was built. */
  private stale = false;

  constructor(private readonly battle: BattleScene) {}

  get isOpen(): boolean {
    return this.open !== undefined;
  }

  started(): void {
    const { battle } = this;
    battle.panels.register({
      isOpen: () => this.isOpen,
      keepWhenHit: (hits) => hits.some(({ parentContainer }) => parentContainer === this.open?.c),
      close: () => this.dismissSelection(),
    });
  }

  frame(): void {
    if (this.stale && !this.battle.input.manager.pointers.some(({ isDown }) => isDown)) this.rebuild();
    this.placeActionRing();
  }

  destroy(): void {}

  /**
   * `where` is asked again in every frame; when it answers nothing, whoever the ring was around is gone, and so is
   * the ring. `again` builds the same ring anew.
   */
  openActionRing(
    where: () => HudPoint | undefined,
    given: readonly RingAction[],
    slot: number = ringOwners.creature,
    radius = 70,
    again: (() => void) | undefined = this.open?.again,
  ): void {
    if (!this.quiet) this.battle.panels.closeCards();
    this.closeActionRing();
    this.stale = false;
    this.ringSlot = slot;
    if (given.length === 0) return;
    const { battle } = this;
    battle.fieldMarks.closeTips();
    const c = battle.add.container(0, 0);
    const spots = ringSpots(
      given.map(({ bottom = false }) => bottom),
      radius,
      where()?.y ?? hudFrame.h,
    );
    const reach = ringReach(spots);
    given.forEach((action, n) => {
      const button = this.makeButton(action, reach);
      const { x, y } = spots[n]!;
      if (this.quiet) button.setPosition(x, y);
      else this.flyOut(button, x, y, n);
      c.add(button);
    });
    const prices = given.flatMap(({ badge = '' }) => (plainNumber.test(badge) ? [Number(badge)] : []));
    this.open = { c, where, again, prices };
    addToHud(battle, c, hudDepths.ring);
    this.placeActionRing();
    battle.pointer.armPanelInput(c);
    battle.ringChanged(true);
  }

  closeActionRing(): void {
    const { battle, open } = this;
    const wasCrystals = this.ringSlot === ringOwners.crystal;
    this.open = undefined;
    this.ringSlot = ringOwners.creature;
    if (!open) return;
    battle.tweens.killTweensOf(open.c.list);
    open.c.destroy();
    battle.ringChanged(false);
    if (wasCrystals) battle.board.drawBoard();
  }

  /** Closes the ring and forgets who was chosen. */
  dismissSelection(): void {
    const { battle } = this;
    this.closeActionRing();
    if (battle.placing.selected === undefined && battle.wards.selectedWard === undefined) return;
    battle.placing.selected = undefined;
    battle.wards.selectedWard = undefined;
    battle.board.drawBoard();
  }

  /** Prices can be paid now, or no more. A button under a finger stays until the finger has left. */
  reopen(): void {
    this.stale = true;
  }

  /** Without the opening animation. */
  private rebuild(): void {
    this.stale = false;
    this.quiet = true;
    this.open?.again?.();
    this.quiet = false;
  }

  /** Changes whenever a price of the open ring comes into reach or out of it. */
  priceSig(): string {
    const { moonshards, souls, berries } = this.battle.myBoard;
    const reached = (price: number): number =>
      Number(moonshards >= price) + 2 * Number(souls >= price) + 4 * Number(berries >= price);
    return this.open?.prices.map(reached).join('') ?? '';
  }

  private placeActionRing(): void {
    if (!this.open) return;
    const at = this.open.where();
    if (!at) {
      this.dismissSelection();
      return;
    }
    const clamp = (value: number, room: number, full: number) => Math.max(room, Math.min(full - room, value));
    this.open.c.setPosition(clamp(at.x, ringRoom.x, hudFrame.w), clamp(at.y, ringRoom.y, hudFrame.h));
  }

  private makeButton(action: RingAction, reach: number): Phaser.GameObjects.Container {
    const { ready = true, why, run, press, icon, color, art, glyph, badge } = action;
    const click = (): void => {
      if (ready) {
        run();
        return;
      }
      sfx.nope();
      if (why) this.battle.speech.say(why);
    };
    return roundButton(this.battle, 0, 0, buttonRadius, icon, click, {
      ready,
      reach,
      color: ready ? color : COLORS.slate,
      ...(art !== undefined && { art }),
      ...(glyph !== undefined && { glyph }),
      ...(badge !== undefined && { badge }),
      ...(press && ready && { onPress: press }),
    });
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

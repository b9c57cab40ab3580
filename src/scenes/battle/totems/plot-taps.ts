// A tapped totem plot: the picker where it is empty, the ring of its totem where one stands.
import type Phaser from 'phaser';
import { totemPlots } from '../../../td/content/grounds.ts';
import { sfx } from '../../../ui/audio.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { addFieldZone } from '../control/field-zones.ts';
import { canvasToWorld, worldToScreen } from '../geometry.ts';
import type { RingAction } from '../panels/ring-action.ts';
import type { CanvasPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import { openTotemPicker } from './stone-picker.ts';
import { makeTotemCard, totemOnPlot } from './totem-card.ts';
import { totemChoices, type TotemChoice } from './totem-choices.ts';

/** An empty plot leaves the stump behind it free. */
const zoneHeights = { empty: 44, taken: 78 } as const;

/**
 * Lays one tappable zone over each plot. A tap then leads to the action ring, to the picker or to
 * a cleared selection, depending on what stands there and who may act.
 */
export class TotemPlotTaps implements BattleUnit {
  private readonly zones: Phaser.GameObjects.Zone[] = [];

  constructor(private readonly battle: BattleScene) {}

  started(): void {
    const { battle } = this;
    if (!battle.hasTotemPlots()) return;
    // Zones are pushed in plot order, so the index in the list is the plot number that sync relies
    // on.
    for (let plot = 0; plot < totemPlots(battle.ground()); plot++) {
      const { x, y } = battle.totemPos(plot);
      // The origin is the middle of the bottom edge: an empty zone spans from 26 above the plot's
      // point to 18 below it.
      const area = { x, y: y + 18, w: 56, h: zoneHeights.empty };
      const zone = addFieldZone(battle, 'totem', area, (pointer) => this.onTotemClick(plot, pointer));
      this.zones.push(zone.setOrigin(0.5, 1).setName(`plot ${plot}`));
    }
  }

  /**
   * A zone changes only its height, and grows upward from its fixed foot to 60 above the plot's
   * point. Upright marks get the tall zone even on an empty plot.
   */
  sync(): void {
    this.zones.forEach((zone, plot) => {
      const tall = totemOnPlot(this.battle, plot) || this.battle.style.totemMarksUpright;
      const h = zoneHeights[tall ? 'taken' : 'empty'];
      if (zone.height !== h) zone.setSize(zone.width, h);
    });
  }

  destroy(): void {}

  private onTotemClick(slot: number, pointer: CanvasPoint & { wasTouch: boolean }): void {
    const { battle } = this;
    if (totemOnPlot(battle, slot)) {
      // No ring opens unless toggle answers true.
      if (!battle.selection.toggle({ kind: 'totem', slot })) return;
      const { x, y } = battle.totemPos(slot);
      battle.ring.openActionRing(
        () => worldToScreen(x, y - 22),
        () => this.actions(slot),
      );
    } else if (battle.canActHere && (pointer.wasTouch || this.onTotemMark(slot, pointer))) {
      // A fingertip is wider than the mark.
      openTotemPicker(battle, slot);
    } else {
      battle.selection.clear();
    }
  }

  /**
   * Upright marks are hit within a circle of radius 22 centred 12 above the plot; flat ones within
   * an ellipse 20 wide and 14 high to each side. On a flat mark, 15 across and 7 down gives about
   * 0.9, a hit.
   */
  private onTotemMark(plot: number, point: CanvasPoint): boolean {
    const at = this.battle.totemPos(plot);
    const { x, y } = canvasToWorld(point);
    if (this.battle.style.totemMarksUpright) return Math.hypot(x - at.x, y - at.y + 12) <= 22;
    return Math.hypot((x - at.x) / 20, (y - at.y) / 14) <= 1;
  }

  /**
   * Info is offered for every standing totem. Whoever may not act gets nothing more, another
   * side's view adds at most the hex while the battle runs, and one's own view adds the choices.
   */
  private actions(slot: number): RingAction[] {
    const { battle } = this;
    const totem = totemOnPlot(battle, slot);
    if (!totem) return [];
    const info: RingAction = {
      icon: 'info',
      color: COLORS.blue,
      run: () => battle.card.open((close) => makeTotemCard(battle, slot, close)),
    };
    if (!battle.mode.canAct) return [info];
    if (!battle.viewsOwn) {
      const hex = battle.running ? battle.mode.duel?.puzzle.hexAction(slot) : undefined;
      return hex ? [info, hex] : [info];
    }
    const choices = totemChoices(totem, battle.myBoard.moonshards, battle.sim.boards.length === 1);
    // The spread comes first, so that this run is the one the ring calls.
    return [info, ...choices.map((choice) => ({ ...choice, run: () => this.order(choice, slot) }))];
  }

  /**
   * The choice's name doubles as the kind of the order. The sound needs an accepted order, but the
   * selection is cleared either way.
   */
  private order({ name: kind }: TotemChoice, slot: number): void {
    const { issue, selection } = this.battle;
    if (issue.issue({ kind, slot }) && kind !== 'totemCast') sfx.select();
    selection.clear();
  }
}

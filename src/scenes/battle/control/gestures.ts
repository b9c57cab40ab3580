// Every press, move and release of the scene comes through here and goes to whoever is concerned.
import Phaser from 'phaser';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { towerAt } from '../../../td/state/records.ts';
import { canBePressed } from '../../../ui/widgets/press.ts';
import type { BattleScene } from '../battle-scene.ts';
import { DragGhost } from '../fx/drag-ghost.ts';
import { canvasToHud, sameStand } from '../geometry.ts';
import { toggleRoadBody } from '../panels/ground-card.ts';
import { toggleMonsterPanel } from '../panels/monster-card.ts';
import type { CanvasPoint } from '../points.ts';
import { isOn, type PanelArea } from '../registries.ts';
import { isTap } from '../taps.ts';
import type { BattleUnit } from '../units.ts';

type Pointer = Phaser.Input.Pointer;
type GameObject = Phaser.GameObjects.GameObject;

const events = Phaser.Input.Events;

/** After so long nobody presses for what lay there before. */
const slipMs = 1500;
/** And after so long nobody for what the other thumb has closed. */
const unseenMs = 500;

interface Press extends CanvasPoint {
  time: number;
  /** What it came down on. */
  hit: GameObject | undefined;
}

export class Gestures implements BattleUnit {
  /** The creature under a mouse pointer. */
  pointed: StandPlace | undefined;
  /** The stand under a drag. */
  hover: StandPlace | undefined;
  /** Places on the ground: pressing one closes nothing. */
  readonly groundZones = new Set<GameObject>();
  readonly ghost: DragGhost;
  /** The last two, the latest first, without those that steer. */
  private presses: readonly Press[] = [];
  /** Where the panels lay that a thumb has closed by coming down to steer. */
  private shutToSteer: { time: number; areas: readonly PanelArea[] } = { time: -Infinity, areas: [] };

  constructor(private readonly battle: BattleScene) {
    this.ghost = new DragGhost(battle);
  }

  get dragging(): boolean {
    return this.ghost.carries;
  }

  started(): void {
    const { battle } = this;
    const { input, claims } = battle;
    input.on(events.POINTER_DOWN, this.down, this);
    input.on(events.POINTER_MOVE, this.move, this);
    input.on(events.POINTER_UP, this.up, this);
    input.on(events.POINTER_UP_OUTSIDE, (pointer: Pointer) => this.up(pointer, []));
    claims.onEnd('tap', (pointer, hits) => this.tapField(pointer, hits));
  }

  endDrags(): void {
    this.pointed = undefined;
  }

  destroy(): void {}

  /** Marks the stand under a drag. */
  hoverOver(cell: StandPlace | undefined): void {
    if (sameStand(cell, this.hover)) return;
    this.hover = cell;
    this.battle.board.drawBoard();
  }

  /**
   * For what costs something at once and lies where panels open over it: whether the same place was pressed just before,
   * on something else that has closed since, or the other thumb has closed that by coming down to steer.
   */
  isSlip(pointer: Pointer, name: string): boolean {
    if (this.battle.heroControl.stick.held && pointer.downTime - this.shutToSteer.time < unseenMs) {
      const at = canvasToHud({ x: pointer.downX, y: pointer.downY });
      if (this.shutToSteer.areas.some((area) => isOn(area, at))) return true;
    }
    const last = this.presses.find(({ time }) => time < pointer.downTime);
    if (!last?.hit || canBePressed(last.hit) || last.hit.name === name) return false;
    return pointer.downTime - last.time < slipMs && isTap(pointer, last);
  }

  private down(pointer: Pointer, hits: GameObject[]): void {
    const { battle } = this;
    const { downX: x, downY: y, downTime: time } = pointer;
    const earlier = this.presses;
    this.presses = [{ x, y, time, hit: hits[0] }, ...earlier.slice(0, 1)];
    if (!battle.ready) return;
    // A second tap on what is chosen lets go of it, and must still find it chosen.
    const meant = hits.length === 0 ? this.onRoad(pointer) : undefined;
    const again = meant !== undefined && battle.selection.is(meant);
    const closes = !again && !hits.some((hit) => this.groundZones.has(hit));
    const areas = closes ? battle.panels.closeOutside(canvasToHud(pointer), hits) : [];
    // A thumb may come down on a stump or the crystal and pull from there; only creatures are dragged themselves.
    const free = hits.every((hit) => this.groundZones.has(hit)) && !battle.placing.holdsCreature(pointer);
    // Where touch was asked for on a machine without it, the mouse plays the thumb.
    const thumb = battle.touch && (pointer.wasTouch || !battle.sys.game.device.input.touch);
    if (!thumb || !free || battle.heroless || battle.paused) return;
    if (!battle.heroControl.stick.take(pointer)) return;
    this.presses = earlier;
    this.shutToSteer = { time, areas };
  }

  private move(pointer: Pointer, hits: GameObject[]): void {
    const { battle } = this;
    if (!battle.ready) return;
    battle.heroControl.stick.move(pointer);
    battle.claims.move(pointer);
    if (pointer.wasTouch) return;
    battle.pointer.syncCursor(pointer, hits);
    this.syncPointed(pointer, hits);
  }

  private up(pointer: Pointer, hits: GameObject[]): void {
    const { battle } = this;
    if (!battle.ready) return;
    // Lifting the thumb that steered says nothing else.
    const steered = battle.heroControl.stick.steers(pointer);
    battle.heroControl.stick.release(pointer);
    // Nobody lets go of anything when a call or the phone's own gesture takes the finger, or when a dialog lies over the field.
    if (pointer.wasCanceled || battle.paused) battle.units.each('endDrags', pointer);
    else if (!steered) battle.claims.end(pointer, hits);
  }

  /** A tap on whoever stands on the road. */
  private tapField(pointer: Pointer, hits: readonly GameObject[]): boolean {
    const { battle } = this;
    if (hits.length > 0 || !isTap(pointer) || battle.paused) return false;
    const meant = this.onRoad(pointer);
    if (meant?.kind === 'ward') battle.wards.selectWard(meant.id);
    else if (meant?.kind === 'roadBody') toggleRoadBody(battle, meant.id);
    else if (meant) toggleMonsterPanel(battle, meant.id);
    return meant !== undefined;
  }

  /** Who on the road lies under the pointer. */
  private onRoad(pointer: Pointer): { kind: 'ward' | 'roadBody' | 'monster'; id: number } | undefined {
    const { wards, storyDay, pointer: hits } = this.battle;
    const found = {
      ward: wards.wardAt(pointer),
      roadBody: storyDay?.walkerAt(pointer),
      monster: hits.monsterAt(pointer),
    };
    for (const kind of ['ward', 'roadBody', 'monster'] as const) {
      const id = found[kind];
      if (id !== undefined) return { kind, id };
    }
    return undefined;
  }

  private syncPointed(pointer: Pointer, [top]: readonly GameObject[]): void {
    const { battle } = this;
    const cell = this.dragging ? undefined : battle.placing.standUnder(pointer, top);
    const pointed = cell && towerAt(battle.viewing, cell.col, cell.row) ? cell : undefined;
    if (sameStand(pointed, this.pointed)) return;
    this.pointed = pointed;
    battle.board.drawBoard();
  }
}

// Every fight plays here: it steps one simulation and lets its units show what happens. Grounds extend it and
// override its hooks.
import type Phaser from 'phaser';
import { currentEngine, type RulesEngine } from '../../td/engine.ts';
import type { Board, SimState } from '../../td/state/records.ts';
import { makeControlUnits, type ControlUnits } from './control/control-units.ts';
import { makeFieldUnits, type FieldUnits } from './field/field-units.ts';
import { makeFigureUnits, type FigureUnits } from './figures/figure-units.ts';
import { GroundHooks } from './hooks.ts';
import type { BattleLayers } from './layers.ts';
import { PanelList, PointerClaims } from './registries.ts';
import type { TeamCard } from './services.ts';
import { frameOrder, type BattleUnit } from './units.ts';

/** What a fight is started with; nothing at all starts a run on this ground's road. */
export interface BattleStart {
  practice?: boolean;
  /** A stop of the story, for the grounds that play one. */
  stop?: string;
  /** Which ground "again" leads to. */
  ground?: string;
}

/** A duel under way. */
export interface DuelState {
  over: boolean;
}

/** A recording being watched. */
export interface ReplayState {
  speed: number;
  paused: boolean;
  over: boolean;
}

export class BattleScene extends GroundHooks {
  // --- The fight ---
  eng: RulesEngine = currentEngine;
  /** There from `started` on. */
  sim!: SimState;
  /** The player's own board, and the one on screen. */
  mine = 0;
  viewBoard = 0;
  /** Rises with every change of the board on screen: whoever waits for a figure compares it afterwards. */
  viewGen = 0;
  /** Set-up is complete; nothing moves before. */
  ready = false;
  /** False once the run, duel or recording has ended. */
  running = false;
  /** Milliseconds owed to the simulation; `acc / 100` is how far the next tick has come. */
  acc = 0;
  touch = false;
  pvp: DuelState | undefined;
  replay: ReplayState | undefined;
  /** Who may still be stood: the chosen creatures without the hero. */
  benchCards: TeamCard[] = [];
  heroMember: TeamCard | undefined;
  /** Totem stones brought along. */
  totemBench: string[] = [];

  // --- What units share ---
  layers!: BattleLayers;
  claims = new PointerClaims();
  panels = new PanelList();

  // --- Field ---
  terrain!: FieldUnits['terrain'];
  villagers!: FieldUnits['villagers'];
  board!: FieldUnits['board'];
  crystal!: FieldUnits['crystal'];
  casts!: FieldUnits['casts'];

  // --- Figures and effects ---
  monsters!: FigureUnits['monsters'];
  marks!: FigureUnits['marks'];
  towers!: FigureUnits['towers'];
  wards!: FigureUnits['wards'];
  drops!: FigureUnits['drops'];
  hero!: FigureUnits['hero'];
  fallen!: FigureUnits['fallen'];
  shots!: FigureUnits['shots'];
  effects!: FigureUnits['effects'];
  bombs!: FigureUnits['bombs'];

  // --- Control, HUD and panels ---
  heroControl!: ControlUnits['heroControl'];
  gestures!: ControlUnits['gestures'];
  placing!: ControlUnits['placing'];
  ring!: ControlUnits['ring'];
  aim!: ControlUnits['aim'];
  items!: ControlUnits['items'];
  totems!: ControlUnits['totems'];
  speech!: ControlUnits['speech'];
  hud!: ControlUnits['hud'];
  actionRow!: ControlUnits['actionRow'];
  fieldMarks!: ControlUnits['fieldMarks'];
  bench!: ControlUnits['bench'];
  horn!: ControlUnits['horn'];
  dialogs!: ControlUnits['dialogs'];
  issue!: ControlUnits['issue'];
  pointer!: ControlUnits['pointer'];
  looks!: ControlUnits['looks'];
  towerPanel!: ControlUnits['towerPanel'];

  /** The player's own board. */
  get myBoard(): Board {
    return this.sim.boards[this.mine]!;
  }

  /** The board on screen. */
  get viewing(): Board {
    return this.sim.boards[this.viewBoard]!;
  }

  get viewsOwn(): boolean {
    return this.viewBoard === this.mine;
  }

  /** All units, in the order in which a frame draws them. */
  protected units(): BattleUnit[] {
    return frameOrder.map((name) => this[name]).filter((unit) => unit !== undefined);
  }

  protected makeUnits(): void {
    Object.assign(this, makeFieldUnits(this), makeFigureUnits(this), makeControlUnits(this));
  }

  /** The other village, or the own one again: every picture of the old view goes. */
  switchView(board: number): void {
    this.viewBoard = board;
    this.viewGen += 1;
    for (const unit of this.units()) unit.viewChanged?.();
  }

  /** Lays everything out for the canvas as it is now. */
  layout(): void {
    const world = this.fitCamera();
    this.layers.layout(world);
    this.layoutTerrain(world);
    for (const unit of this.units()) unit.layout?.(world);
  }

  /** A figure that arrives late may still be wanted: the scene runs and shows the same board as `viewGen` told. */
  isCurrent(viewGen: number): boolean {
    return this.viewGen === viewGen && this.sys.isActive();
  }

  onResize = (_size: Phaser.Structs.Size): void => this.layout();
}

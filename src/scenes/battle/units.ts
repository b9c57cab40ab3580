// What a fight is made of: units that own their state, their pictures and their clean-up.
import type Phaser from 'phaser';
import type { SimEvent } from '../../td/state/events.ts';
import type { Guard } from './guard.ts';
import type { WorldFit } from './points.ts';
import type { Scope } from './reactions/reaction.ts';

/**
 * One feature of the fight. It is made new for every start of the scene and dropped at its end, so nothing
 * needs to be put back. Constructors find the simulation, the layers and the HUD frame in place, but not yet
 * every other unit: `started` does.
 */
export interface BattleUnit {
  /** All units are there and laid out; the loading curtain is still shut. */
  started?(): void;
  /** Every frame, even while a panel pauses the fight: keeps trays and zones in step with the board. */
  sync?(time: number): void;
  /** Before each tick, of which a frame may hold several: the moment to remember where things stood. */
  beforeTick?(): void;
  /** Every event of either board, before the reactions to it. */
  onEvent?(event: SimEvent, scope: Scope): void;
  /** After the events of the ticks just stepped have been handled. */
  ticked?(time: number): void;
  /** Every frame unless paused, in the order of `frameOrder`. */
  frame?(time: number, delta: number): void;
  /** On every resize and whenever the battle camera moved. */
  layout?(world: WorldFit): void;
  /** The view is about to change: end every press and drag. Or only what one pointer does, which has been taken away. */
  endDrags?(taken?: Phaser.Input.Pointer): void;
  /** Another village is on screen: drop every picture of the old one. */
  viewChanged?(): void;
  destroy(): void;
}

/** The units of a ground or of a mode, by the names under which their errors are reported. */
export type NamedUnits = Readonly<Record<string, BattleUnit>>;

/** The scene's own units in the order in which a frame draws them; layout, view changes and teardown follow it, too. */
export const frameOrder = [
  'heroControl',
  'monsters',
  'marks',
  'villagers',
  'speech',
  'powers',
  'terrain',
  'hero',
  'wards',
  'drops',
  'peerHero',
  'fallen',
  'towers',
  'casts',
  'crystal',
  'shots',
  'bombs',
  'effects',
  'board',
  'totems',
  'ring',
  'fieldMarks',
  'items',
  'horn',
  'hud',
  'actionRow',
  'bench',
  'placing',
  'aim',
  'gestures',
  'pointer',
  'issue',
  'looks',
  'dialogs',
  'towerPanel',
  'crystalPanel',
  'heroPanel',
  'totemPlotTaps',
  'equipment',
  'trades',
  'gems',
  'card',
] as const;

export type UnitName = (typeof frameOrder)[number];

/** The units of one fight, in the order in which they were added. */
export class UnitList {
  private readonly units: { name: string; unit: BattleUnit }[] = [];

  constructor(private readonly guard: Guard) {}

  add(units: NamedUnits = {}): void {
    for (const [name, unit] of Object.entries(units)) this.units.push({ name, unit });
  }

  /** Calls one hook of every unit. A unit that throws is reported once and does not stop the others. */
  each<Hook extends keyof BattleUnit>(
    hook: Hook,
    ...values: Parameters<NonNullable<BattleUnit[Hook]>>
  ): void {
    const [first, second] = values as readonly unknown[];
    for (const { name, unit } of this.units) {
      try {
        (unit as Partial<Record<Hook, (first: unknown, second: unknown) => void>>)[hook]?.(first, second);
      } catch (error) {
        this.guard.report(`${name}.${hook}`, error);
      }
    }
  }
}

// The player's hand in a fight: control, HUD and panels, as the rest of the battle scene uses them.
//
// These units bind their own input: the pointer handlers of the whole scene (`gestures`), the keys and zones of the
// hero (`heroControl`), of the action row (`actionRow`) and of what stands on the field (`pointer`), Escape
// (`dialogs`). Nothing is answered before `battle.ready`. Texts and buttons of the HUD belong to `hud` and `horn`.
import type Phaser from 'phaser';
import type { LookSource } from '../../../ombrel/figures.ts';
import type { CreatureClass } from '../../../td/content/creature.ts';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import type { Command } from '../../../td/state/commands.ts';
import type { Board, DropKind, Hero, Tower } from '../../../td/state/records.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { CanvasPoint, HudPoint, RoadPoint, WorldPoint } from '../points.ts';
import type { TeamCard } from '../services.ts';
import { standIn } from '../stand-in.ts';
import type { BattleUnit } from '../units.ts';

/** Whoever talks in bubbles: the bubble follows `pos`. */
export interface Speaker {
  pos: WorldPoint;
}

export interface HeroControlUnit extends BattleUnit {
  readonly heldDir: { dx: number; dy: number };
  /** Until when the drawn hero holds still after a stop, and counts as swinging after a bite. */
  readonly ghostHoldUntil: number;
  readonly swingPendingUntil: number;
  berryPicked: boolean;
  heroMoved: boolean;
  spawnHero(member: TeamCard, level?: number): Promise<void>;
  heroMouthClass(board: Board): CreatureClass;
  heroAttack(): void;
  /** A bush of the scenery that stands on a berry spot carries berries. */
  hookBerryBush(image: Phaser.GameObjects.Image, prop: { key: string; x: number; y: number }): void;
  bounceBush(index: number): void;
  vanishDrop(id: number, reward: DropKind): void;
}

export interface GesturesUnit extends BattleUnit {
  /** The creature under a mouse pointer. */
  pointed: StandPlace | undefined;
  /** The stand under a drag. */
  hover: StandPlace | undefined;
}

export interface PlacingUnit extends BattleUnit {
  selected: StandPlace | undefined;
  /** "<col>,<row>" to the id of the card whose placement is on its way. */
  readonly pendingPlace: Map<string, string>;
  /** The bench creature or the standing creature being dragged. */
  readonly dragOffer: BenchOffer | undefined;
  readonly dragMove: StandPlace | undefined;
  standOmbrel(offer: BenchOffer, col: number, row: number): void;
  slideMoved(from: StandPlace, to: StandPlace): void;
}

export interface RingAction {
  icon: string;
  color: number;
  run: () => void;
  ready?: boolean;
  why?: string;
  badge?: string;
  glyph?: string;
  art?: string;
  press?: (pointer: Phaser.Input.Pointer) => void;
  bottom?: boolean;
}

/** Who owns the open ring; a totem plot has its index. */
export const ringOwners = {
  creature: -1,
  crystal: -2,
  monster: -3,
  ward: -4,
  stone: -5,
  roadBody: -6,
} as const;

export interface RingUnit extends BattleUnit {
  readonly isOpen: boolean;
  /** One of `ringOwners`, or the index of a totem plot. */
  readonly ringSlot: number;
  openActionRing(
    where: () => HudPoint,
    actions: readonly RingAction[],
    slot?: number,
    radius?: number,
    reopen?: () => void,
  ): void;
  closeActionRing(): void;
  /** Whether the monster is still alive for which the ring was opened. */
  ownerLives(): boolean;
  dismissSelection(): void;
  /** Builds the open ring again without its opening animation: prices can be paid now, or no more. */
  reopen(): void;
  /** Changes whenever a price of the open ring comes into reach or out of it. */
  priceSig(): string;
}

export interface AimUnit extends BattleUnit {
  readonly aiming: boolean;
  drawAim(): void;
  endAim(): void;
}

export interface ItemsUnit extends BattleUnit {
  readonly dragItem: string | undefined;
  showTray(kind: 'items' | 'totems' | 'none'): void;
  sayToast(text: string, ms?: number): void;
}

export interface TotemsUnit extends BattleUnit {
  readonly dragTotem: string | undefined;
  readonly hoverTotemPlot: number | undefined;
  buildTotemTray(): void;
  clearTotemViews(): void;
  knockTotem(slot: number): void;
  levelTotemFx(slot: number): void;
  closeTotemPanelOf(slot: number): void;
  refreshTotemPanelOf(slot: number): void;
}

export interface SpeechUnit extends BattleUnit {
  /** `alone` marks a line that only the shaman says. */
  say(text: string, alone?: boolean): void;
  sayOnly(text: string, alone?: boolean): void;
  askOutLoud(text: string): void;
  speak(speaker: Speaker, text: string, width?: number, ms?: number): void;
  isSpeaking(speaker: Speaker): boolean;
  strikeTheRoad(points: readonly RoadPoint[]): void;
  buyRevive(): void;
}

export interface HudUnit extends BattleUnit {
  readonly hudBottom: number;
  readonly hudRight: number;
  showHeroLevel(x: number, y: number, hero: Hero): void;
  hideHeroLevel(): void;
}

export interface ActionRowUnit extends BattleUnit {
  actionX(slot: number): number;
  actionY(): number;
}

export interface FieldMarksUnit extends BattleUnit {
  showingLinks(): boolean;
}

export interface BenchOffer {
  teamId: string;
  name: string;
  bodyClass: TeamCard['bodyClass'];
  bodyShape: TeamCard['bodyShape'];
  parts: TeamCard['parts'];
  cost: number;
  ombrel: TeamCard;
}

export interface BenchUnit extends BattleUnit {
  readonly shop: readonly BenchOffer[];
  refreshShop(): void;
  openBenchPicker(col: number, row: number): void;
  closeBenchPicker(): void;
  placeAllowed(col: number, row: number, offer?: BenchOffer): boolean;
  /** The stand for which the picker is open. */
  readonly pickerAt: StandPlace | undefined;
}

export interface HornUnit extends BattleUnit {
  /** Scene time of the last blow. */
  readonly hornBlownAt: number;
  hearHorn(): void;
  /** Moonshards rise from the horn button. */
  floatShards(amount: number): void;
}

export interface DialogsUnit extends BattleUnit {
  /** The settings or the leave question lie open; outside duels the fight stands still. */
  readonly asking: boolean;
  onEscape(): void;
}

export interface IssueUnit extends BattleUnit {
  /** Stamps a command for the next tick and queues it; false when nothing was queued. */
  issue(command: Command): boolean;
}

export interface PointerUnit extends BattleUnit {
  cellAt(point: CanvasPoint): StandPlace | undefined;
  monsterAt(point: CanvasPoint): number | undefined;
  drawPointed(): void;
  armPanelInput(panel: Phaser.GameObjects.Container): void;
  blockPanelClicks(panel: Phaser.GameObjects.Container, w: number, h: number): void;
}

export interface LooksUnit extends BattleUnit {
  lookSource(creature: Pick<Tower, 'bodyClass' | 'parts'>, look?: LookSource): LookSource;
}

export interface TowerPanelUnit extends BattleUnit {
  /** The creature whose panel is open. */
  readonly panelTower: number | undefined;
  showTowerPanel(tower: Tower): void;
  showOmbrelPanel(target: { tower: Tower }): void;
  closeOmbrelPanel(): void;
  refreshTowerPanel(id: number): void;
}

export interface ControlUnits {
  heroControl: HeroControlUnit;
  gestures: GesturesUnit;
  placing: PlacingUnit;
  ring: RingUnit;
  aim: AimUnit;
  items: ItemsUnit;
  totems: TotemsUnit;
  speech: SpeechUnit;
  hud: HudUnit;
  actionRow: ActionRowUnit;
  fieldMarks: FieldMarksUnit;
  bench: BenchUnit;
  horn: HornUnit;
  dialogs: DialogsUnit;
  issue: IssueUnit;
  pointer: PointerUnit;
  looks: LooksUnit;
  towerPanel: TowerPanelUnit;
}

export function makeControlUnits(_battle: BattleScene): ControlUnits {
  return {
    heroControl: standIn(),
    gestures: standIn({ hover: undefined, pointed: undefined }),
    placing: standIn({
      selected: undefined,
      dragMove: undefined,
      dragOffer: undefined,
      pendingPlace: new Map(),
    }),
    ring: standIn({ isOpen: false, ringSlot: ringOwners.creature }),
    aim: standIn(),
    items: standIn({ dragItem: undefined }),
    totems: standIn(),
    speech: standIn({ isSpeaking: () => false }),
    hud: standIn(),
    actionRow: standIn(),
    fieldMarks: standIn({ showingLinks: () => false }),
    bench: standIn({ shop: [], pickerAt: undefined }),
    horn: standIn(),
    dialogs: standIn({ asking: false }),
    issue: standIn(),
    pointer: standIn(),
    looks: standIn(),
    towerPanel: standIn({ panelTower: undefined }),
  };
}

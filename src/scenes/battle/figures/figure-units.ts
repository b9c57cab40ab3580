// The figures and effects of a fight, as the rest of the battle scene uses them.
import type Phaser from 'phaser';
import type { Armature } from '../../../ombrel/armature.ts';
import type { LookSource } from '../../../ombrel/figures.ts';
import type { BodyClass, CreatureClass } from '../../../td/content/creature.ts';
import type { MonsterDef } from '../../../td/content/monsters.ts';
import type { EventOf } from '../../../td/state/commands.ts';
import type {
  Board,
  DropKind,
  EliteBuff,
  Hero,
  SummonId,
  Tower,
  Ward,
  WardKind,
} from '../../../td/state/records.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { CanvasPoint, FieldPoint, WorldPoint } from '../points.ts';
import { standIn } from '../stand-in.ts';
import type { BattleUnit } from '../units.ts';

export interface MonsterView {
  readonly id: number;
  readonly slug: string;
  /** Absent until its figure has been loaded. */
  obj: Armature | undefined;
  mode: 'walk' | 'stand' | 'bite' | 'sleep';
  screenX: number;
  screenY: number;
  lane: number;
  hitAt: number;
  boss: boolean;
  elite: EliteBuff | undefined;
}

export interface MonstersUnit extends BattleUnit {
  readonly views: ReadonlyMap<number, MonsterView>;
  monsterSpot(id: number): CanvasPoint | undefined;
  monsterBarTop(id: number): number | undefined;
  monsterDrawnX(id: number): number | undefined;
  monsterThumb(def: MonsterDef, size: number): Promise<string | undefined>;
  /** The monster fell: its marks go, its figure dies and fades. */
  killView(id: number, slug: string): void;
  /** The monster left the field alive. */
  fadeView(id: number, ms: number): void;
  /** Plays its attack, then goes on with what it did. */
  bite(id: number): void;
}

export interface MarksUnit extends BattleUnit {
  /** Destroys the bar, badges and texts over a monster. */
  dropViewMarks(view: MonsterView): void;
  badgeKey(kind: string): string;
}

export interface TowersUnit extends BattleUnit {
  readonly views: ReadonlyMap<number, Armature | undefined>;
  /** Creature id to the id of the card that was stood there. */
  readonly placedIds: Map<number, string>;
  /** Creatures that are about to land on their stump. */
  readonly landing: Set<number>;
  readonly towerFacing: Map<number, 1 | -1>;
  syncTowerViews(towers: readonly Tower[]): void;
  towerLook(board: number, tower: Tower, towers: readonly Tower[]): LookSource | undefined;
  towerFaces(tower: Tower, monster: number, targetX: number): 1 | -1;
  drawTowerOverlay(): void;
  placeCrystalHint(board: Board, x: number, y: number): void;
  /** Puts a creature's figure onto its stump again, after it turned or the camera moved. */
  placeTower(tower: Tower): void;
  dropAura(id: number): void;
}

export interface WardsUnit extends BattleUnit {
  selectedWard: number | undefined;
  showWard(id: number, kind: WardKind, x: number, y: number, summon: SummonId | undefined): void;
  fadeWard(id: number): void;
  hurtSummon(id: number, hp: number, damage: number): void;
  swingSummon(id: number, monster: number): void;
  fellSummon(id: number): void;
  selectWard(id: number): void;
  selectedWardOf(board: Board): Ward | undefined;
  wardAt(point: CanvasPoint): number | undefined;
  closeSummonPanel(): void;
  tellSummonPanel(): void;
}

export interface DropsUnit extends BattleUnit {
  /** Drops the hero was sent to. */
  readonly claimedDrops: Set<number>;
  showDrop(id: number, kind: DropKind, x: number, y: number, art: string | undefined): void;
  takeDrop(id: number, reward: DropKind, amount: number): void;
  fadeDrop(id: number): void;
  bringPresent(): void;
}

export interface HeroUnit extends BattleUnit {
  /** Made by `heroControl.spawnHero`, which replaces it when the hero's looks change. */
  figure: Armature | undefined;
  /** Where the hero is drawn, ahead of the simulation while it is steered. */
  readonly heroGhost: FieldPoint & { ready: boolean };
  readonly heroScreen: WorldPoint;
  readonly heroFacing: 1 | -1;
  /** Forgets which clip the figure runs: it has just been replaced. */
  figureReplaced(): void;
}

export interface FallenUnit extends BattleUnit {
  showGhostPanel(hero: Hero): void;
}

/** What a creature's shot shows where it lands. */
export interface StumpFx {
  fx: string;
  tint: number;
}

export interface ShotsUnit extends BattleUnit {
  shoot(
    x: number,
    y: number,
    monster: number,
    color: number,
    style: string,
    splash?: boolean,
    effect?: StumpFx,
  ): void;
  wantStumpFx(tower: number, mouth: CreatureClass, body: BodyClass): StumpFx | undefined;
}

/** In world units; `t` runs to 1 and may start later than 0. */
export interface Ring {
  x: number;
  y: number;
  t: number;
  color: number;
}

export interface Spark {
  x: number;
  y: number;
  vx: number;
  vy: number;
  t: number;
  size: number;
  color: number;
}

export interface EffectsUnit extends BattleUnit {
  /** Anybody may add to these; each is drawn until its `t` reaches 1. */
  readonly rings: Ring[];
  readonly glows: { x: number; y: number; t: number }[];
  readonly sparks: Spark[];
  readonly thorns: { x: number; y: number; a: number; t: number; color: number }[];
  /** Flash, rings, sparks and smoke at a world point. */
  explode(x: number, y: number, radius: number): void;
  evolveBurst(x: number, y: number, full?: boolean): void;
  landOmbrel(figure: Armature, tower: Tower): void;
  markHit(monster: number, mouth: CreatureClass, crit: boolean): void;
  floatDamage(monster: number, amount: number, crit?: boolean): void;
  floatHeroDamage(damage: number): void;
  floatDust(x: number, dust: number, spot: WorldPoint | undefined): void;
  floatZek(spot: WorldPoint | undefined): void;
  itemUsedFx(board: Board, event: EventOf<'used'>): void;
  /** False when the skill has no effect of its own. */
  castHornFx(ability: string, x: number, y: number): boolean;
  castTailFx(tail: string, x: number, y: number, board: Board): boolean;
  thornBurst(x: number, y: number): void;
  wardPulse(x: number, y: number, kind: WardKind): void;
  /** The pulse around a braced or surging creature, and over what an item may be dropped on. */
  trunkPulse(
    layer: Phaser.GameObjects.Graphics,
    plate: { x: number; y: number; rx: number; ry: number },
    time: number,
    style: { colour: number; beat: number; strength: number; rimWidth: number; waveWidth: number },
  ): void;
}

export interface BombsUnit extends BattleUnit {
  dropGroundBomb(id: number, x: number, y: number): void;
  /** The bomb goes off: its picture is gone, and this is where it lay. */
  takeGroundBomb(id: number): WorldPoint | undefined;
}

export interface FigureUnits {
  monsters: MonstersUnit;
  marks: MarksUnit;
  towers: TowersUnit;
  wards: WardsUnit;
  drops: DropsUnit;
  hero: HeroUnit;
  fallen: FallenUnit;
  shots: ShotsUnit;
  effects: EffectsUnit;
  bombs: BombsUnit;
}

export function makeFigureUnits(_battle: BattleScene): FigureUnits {
  return {
    monsters: standIn({ views: new Map(), monsterSpot: () => undefined }),
    marks: standIn(),
    towers: standIn({ views: new Map(), placedIds: new Map(), landing: new Set(), towerFacing: new Map() }),
    wards: standIn({ selectedWard: undefined, selectedWardOf: () => undefined }),
    drops: standIn(),
    hero: standIn(),
    fallen: standIn(),
    shots: standIn(),
    effects: standIn(),
    bombs: standIn(),
  };
}

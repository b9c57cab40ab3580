// The creatures on the stumps.
import { spawnOmbrelFigure } from '../../../ombrel/creatures/figures.ts';
import { evolvedSlots } from '../../../ombrel/creatures/looks.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { putAtDepth } from '../../../render/pictures.ts';
import { towerX } from '../../../td/rules/hits/reach.ts';
import type { Board, Tower } from '../../../td/state/records.ts';
import type { BattleScene } from '../battle-scene.ts';
import { placeFigure } from '../geometry.ts';
import { clipNames, currentTrack, idleFidgets, playClip, playsClip } from '../../../ombrel/clips.ts';
import { figureDrop, figureScale } from '../constants.ts';
import type { TeamCard } from '../services.ts';
import type { BattleUnit } from '../units.ts';
import { tryAgainLater } from './fetch-ahead.ts';
import type { FigureLook } from './looks.ts';
import { TowerGhosts } from './tower-ghosts.ts';
import { TowerMarks } from './tower-marks.ts';
import { turnTowards, turnWidth } from './turn.ts';

const blendSeconds = 0.14;

export class Towers implements BattleUnit {
  /** Nothing while a creature's first figure is being made. */
  readonly views = new Map<number, Armature | undefined>();
  /** Creature id to the id of the card that was stood there. */
  readonly placedIds = new Map<number, string>();
  /** Creatures that are about to land on their stump. */
  readonly landing = new Set<number>();
  readonly towerFacing = new Map<number, 1 | -1>();
  /** The side they show, on its way to the one they face. */
  private readonly sides = new Map<number, number>();
  /** The level that a figure was made for, and the one it is being made for. */
  private readonly levels = new Map<number, number>();
  private readonly making = new Set<number>();
  private retrying = false;
  private readonly marks: TowerMarks;
  private readonly ghosts: TowerGhosts;

  constructor(private readonly battle: BattleScene) {
    this.marks = new TowerMarks(battle);
    this.ghosts = new TowerGhosts(battle);
  }

  started(): void {
    this.syncTowerViews(this.battle.viewing.towers);
  }

  frame(time: number, delta: number): void {
    const { towers } = this.battle.viewing;
    for (const tower of towers) {
      const figure = this.views.get(tower.id);
      if (!figure?.active) continue;
      const stands = tower.deadTicks <= 0;
      if (figure.visible !== stands) figure.setVisible(stands);
      nodOff(figure, tower.sleepTicks > 0);
      this.turn(tower, delta);
    }
    this.marks.frame(time);
    this.ghosts.frame();
  }

  layout(): void {
    for (const tower of this.battle.viewing.towers) this.placeTower(tower);
  }

  viewChanged(): void {
    this.clear();
    this.syncTowerViews(this.battle.viewing.towers);
  }

  destroy(): void {
    this.clear();
  }

  private clear(): void {
    for (const figure of this.views.values()) figure?.destroy();
    for (const known of [this.views, this.levels, this.making, this.towerFacing, this.sides, this.landing])
      known.clear();
    this.retrying = false;
    this.marks.clear();
    this.ghosts.clear();
  }

  // --- Figures -------------------------------------------------------------------------------------------

  /** Makes the figures that are missing or have grown, and drops those whose creature has left. */
  syncTowerViews(towers: readonly Tower[]): void {
    for (const [id, figure] of this.views) {
      if (towers.some((tower) => tower.id === id)) continue;
      figure?.destroy();
      this.forget(id);
    }
    for (const tower of towers) {
      if (this.making.has(tower.id) || this.levels.get(tower.id) === tower.level) continue;
      void this.makeFigure(tower);
    }
  }

  private forget(id: number): void {
    this.views.delete(id);
    this.levels.delete(id);
    this.towerFacing.delete(id);
    this.sides.delete(id);
  }

  private async makeFigure(tower: Tower): Promise<void> {
    const { battle } = this;
    const { viewGen } = battle;
    const { id, col, row, level } = tower;
    const lands = this.landing.delete(id) && !this.views.get(id);
    this.making.add(id);
    if (!this.views.has(id)) this.views.set(id, undefined);
    const { source, evolved } = this.lookOf(tower);
    let made: Armature | undefined;
    let whole = false;
    try {
      const { obj, failedImages } = await spawnOmbrelFigure(
        battle,
        source,
        0,
        0,
        evolvedSlots(level, evolved),
      );
      whole = failedImages.length === 0;
      // The look that it has is better than one with holes.
      if (whole || !this.views.get(id)) made = obj;
      else obj.destroy();
    } catch (error) {
      const why = error instanceof Error ? error.message : String(error);
      console.warn(`[defend] no body for tower ${id} at ${col},${row} - ${why}`);
    }
    if (!battle.isCurrent(viewGen) || battle.towers !== this) {
      made?.destroy();
      return;
    }
    this.making.delete(id);
    const now = battle.viewing.towers.find((one) => one.id === id);
    if (!now) {
      made?.destroy();
      return;
    }
    if (!whole) this.retryLater();
    if (!made) {
      if (!this.views.get(id)) this.forget(id);
      return;
    }
    if (whole) this.levels.set(id, level);
    this.showFigure(now, made, lands);
    // It has risen again in the meantime.
    if (now.level !== level) this.syncTowerViews(battle.viewing.towers);
  }

  /** One try for all the figures that did not come whole. */
  private retryLater(): void {
    if (this.retrying) return;
    this.retrying = true;
    tryAgainLater(this.battle, () => {
      this.retrying = false;
      this.syncTowerViews(this.battle.viewing.towers);
    });
  }

  /** A grown creature takes the place of the old one without a gap, in the middle of its movement. */
  private showFigure(tower: Tower, figure: Armature, lands: boolean): void {
    const { battle } = this;
    const old = this.views.get(tower.id);
    this.views.set(tower.id, figure);
    figure.animationState.defaultBlend = blendSeconds;
    this.placeTower(tower);
    const rises = old && playsClip(old, clipNames.evolve) ? currentTrack(old)?.trackTime : 0;
    if (old) playClip(figure, clipNames.evolve, false, clipNames.idle, 1, rises);
    else playClip(figure, tower.sleepTicks > 0 ? clipNames.sleep : clipNames.idle, true);
    idleFidgets(battle, figure);
    old?.destroy();
    const plot = battle.plotAt(tower.col, tower.row);
    if (old) battle.effects.evolveBurst(plot.x, plot.y + 20);
    else if (lands) battle.effects.landOmbrel(figure, tower);
  }

  lookOf(tower: Tower): FigureLook {
    const { looks, viewing } = this.battle;
    const { source, evolved = [] } = this.cardOf(tower) ?? looks.towerLook(viewing, tower);
    return { source, evolved };
  }

  /** Whom the player stood there. */
  cardOf({ id }: Tower): TeamCard | undefined {
    const { battle } = this;
    const card = battle.viewsOwn ? this.placedIds.get(id) : undefined;
    return battle.benchCards.find((one) => one.id === card);
  }

  // --- Where it stands and looks -------------------------------------------------------------------------

  /** 1 when the target is to the right of the creature. */
  towerFaces(tower: Tower, monster: number, targetX: number): 1 | -1 {
    const { battle } = this;
    const own = battle.towerFaces(tower, monster, targetX);
    return own ?? (targetX >= towerX(battle.viewing.layout, tower) ? 1 : -1);
  }

  /** Puts a creature's figure onto its stump again, after it turned or the camera moved. */
  placeTower(tower: Tower): void {
    const { battle } = this;
    const figure = this.views.get(tower.id);
    if (!figure?.active) return;
    const { x, y } = battle.plotAt(tower.col, tower.row);
    const scale = figureScale.creature * battle.plotScale(tower.row);
    placeFigure(figure, x, y + figureDrop, scale, 1);
    figure.scaleX *= turnWidth(this.sides.get(tower.id) ?? 1);
    putAtDepth(figure, battle.towerDepth(tower.row, tower.col));
  }

  private turn(tower: Tower, delta: number): void {
    const facing = this.towerFacing.get(tower.id) ?? 1;
    const side = this.sides.get(tower.id) ?? 1;
    if (side === facing) return;
    this.sides.set(tower.id, turnTowards(side, facing, delta));
    this.placeTower(tower);
  }

  // --- Marks ---------------------------------------------------------------------------------------------

  drawTowerOverlay(): void {
    this.marks.drawTowerOverlay();
  }

  placeCrystalHint(board: Board, x: number, y: number): void {
    this.marks.placeCrystalHint(board, x, y);
  }

  dropAura(id: number): void {
    this.marks.dropAura(id);
  }
}

/** Sleep shows whether or not anybody told of it. */
function nodOff(figure: Armature, sleeps: boolean): void {
  if (sleeps && playsClip(figure, clipNames.idle)) playClip(figure, clipNames.sleep, true);
  else if (!sleeps && playsClip(figure, clipNames.sleep)) playClip(figure, clipNames.idle, true);
}

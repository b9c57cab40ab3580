// The horde: a figure for every monster of the board on screen, walking as the simulation says.
import { SheetFigure } from '../../../ombrel/monsters/sheet-figure.ts';
import { field, numbersOf } from '../../../render/canvas-place.ts';
import { putAtDepth } from '../../../render/pictures.ts';
import { bossRules, type MonsterDef } from '../../../td/content/monsters.ts';
import { fieldStartX } from '../../../td/rules/ground/field.ts';
import { eliteRules } from '../../../td/rules/horde/elite-buffs.ts';
import type { Monster } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import type { BattleScene } from '../battle-scene.ts';
import { clipNames, currentTrack, playClip } from '../../../ombrel/clips.ts';
import { monsterDef } from '../monster-defs.ts';
import { tickMs } from '../pace.ts';
import type { CanvasPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import { tryAgainLater } from './fetch-ahead.ts';
import { gaitOf, MonsterFigures, type MonsterFigure } from './monster-figures.ts';
import { MonsterView, type MonsterMode } from './monster-view.ts';
import { monsterThumb } from './thumbs.ts';

const figureScale = 0.7;
/** Movements run into one another for so long. */
const blendSeconds = 0.12;
const sleepSpeed = 0.33;
const hit = { ms: 130, flash: 0.85, squash: 0.1 } as const;
/** There and back. */
const pushMs = 140;
/** A fallen monster lies for a moment before it fades. */
const fallen = { lies: 350, fades: 400 } as const;

const walkClipOf = (def: MonsterDef | undefined): string => def?.walkClip ?? clipNames.walk;

/** The figure of a monster that is gone: it dies or walks away. */
interface Leaving {
  figure: MonsterFigure;
  /** When it begins to fade, by the clock of the scene, and how long that takes. */
  from: number;
  ms: number;
}

export class Monsters implements BattleUnit {
  readonly views = new Map<number, MonsterView>();
  private readonly leaving: Leaving[] = [];
  private readonly figures: MonsterFigures;

  /** Kinds whose figures have been sent for. */
  private readonly awaited = new Set<string>();

  constructor(private readonly battle: BattleScene) {
    this.figures = new MonsterFigures(battle);
  }

  /** Figures go on fading while a panel pauses the fight. */
  sync(time: number): void {
    const { leaving } = this;
    let left = 0;
    for (const one of leaving) {
      const { figure, from, ms } = one;
      if (time < from + ms) {
        if (time > from) figure.setAlpha(1 - (time - from) / ms);
        leaving[left++] = one;
      } else this.figures.giveBack(figure);
    }
    leaving.length = left;
  }

  /** Whoever is about to come has its figure fetched, so that it does not walk in unseen. */
  ticked(): void {
    for (const { def } of this.battle.viewing.pending) {
      if (this.awaited.has(def.slug)) continue;
      this.awaited.add(def.slug);
      this.figures.load(def.slug).catch(() => {});
    }
  }

  frame(time: number, delta: number): void {
    const { battle, views } = this;
    const board = battle.viewing;
    const share = Math.min(1, battle.acc / tickMs);
    const { monsters } = board;
    for (const monster of monsters) {
      const view = views.get(monster.id) ?? this.addView(monster, time);
      view.monster = monster;
      this.drawMonster(view, share, time, delta);
    }
    if (views.size === monsters.length) return;
    const there = new Set(monsters.map(({ id }) => id));
    for (const { id, slug } of views.values()) if (!there.has(id)) this.killView(id, slug);
  }

  viewChanged(): void {
    for (const { figure } of this.leaving) this.figures.giveBack(figure);
    this.leaving.length = 0;
    for (const view of this.views.values()) {
      if (view.obj) this.figures.giveBack(view.obj);
      this.battle.marks.dropViewMarks(view);
    }
    this.views.clear();
  }

  destroy(): void {
    for (const { figure } of this.leaving) figure.destroy();
    for (const { obj } of this.views.values()) obj?.destroy();
    this.figures.destroy();
  }

  // --- One monster ---------------------------------------------------------------------------------------

  private addView(monster: Monster, time: number): MonsterView {
    const { battle } = this;
    const at = battle.roadPoint(monster.x, monster.lane);
    const view = new MonsterView(monster, at, battle.sim.tick, time);
    this.views.set(view.id, view);
    if (monster.runner && battle.viewsOwn) sfx.coin();
    void this.attachChimera(view);
    return view;
  }

  /** Until its figure can be had, a monster is known by its marks alone. */
  private async attachChimera(view: MonsterView): Promise<void> {
    const { battle } = this;
    const { viewGen } = battle;
    const { slug, boss, elite } = view;
    try {
      await this.figures.load(slug);
      if (!battle.isCurrent(viewGen) || this.views.get(view.id) !== view) return;
      const def = monsterDef(slug);
      const figure = this.figures.take(slug, walkClipOf(def));
      view.size = boss ? bossRules.scale : elite ? eliteRules.scale : 1;
      view.baseScale = Math.abs(figure.scaleX) * (def?.scale ?? 1) * figureScale * view.size;
      view.bounds = figure.drawnBounds();
      view.gait = gaitOf(figure, walkClipOf(def));
      figure.animationState.defaultBlend = blendSeconds;
      if (view.mode !== 'walk') playClip(figure, clipNames.idle, true);
      view.obj = figure;
      this.placeFigure(view, figure, battle.time.now);
    } catch {
      if (battle.isCurrent(viewGen))
        tryAgainLater(battle, () => this.views.get(view.id) === view && this.attachChimera(view));
    }
  }

  private drawMonster(view: MonsterView, share: number, time: number, delta: number): void {
    const { battle } = this;
    const { monster, walk, obj } = view;
    const { speed } = monster.def;
    walk.sample(monster.x, battle.sim.tick, speed);
    const way = walk.advance(share, time);
    const mode = modeOf(monster, walk.isStanding(time));
    walk.stride(way, speed * view.size, obj && mode === 'walk' ? view.gait : null, delta);

    const x = monster.runner ? walk.bodyX : Math.max(fieldStartX(), walk.bodyX);
    const at = battle.roadPoint(x, monster.lane);
    view.lane = monster.lane;
    view.worldX = at.x;
    view.worldY = at.y;
    if (!obj?.active) return;
    this.placeFigure(view, obj, time);
    if (mode !== view.mode) changeMode(view, obj, mode);
    if (mode === 'walk') lockFeet(view, obj);
  }

  private placeFigure(view: MonsterView, figure: MonsterFigure, time: number): void {
    const { battle } = this;
    const { monster, worldX, worldY } = view;
    const { lane } = monster;
    const { s, ox, oy } = battle.worldFit();
    const depth = battle.monsterDepth(worldY, lane);
    if (depth !== view.drawnDepth) {
      view.drawnDepth = depth;
      putAtDepth(figure, depth);
    }
    // Under a blow it flashes and is squashed.
    const blow = Math.max(0, 1 - (time - view.hitAt) / hit.ms);
    if (blow > 0 || figure.flash > 0) figure.flash = hit.flash * blow;
    const size = view.baseScale * battle.depthScale(worldY) * s;
    const w = -battle.roadFacing(monster.x, lane) * size * (1 + hit.squash * blow);
    const h = size * (1 - hit.squash * blow);
    view.drawnW = w;
    view.drawnH = h;
    const pushed = (time - view.pushedAt) / pushMs;
    const aside = pushed < 1 ? Math.sin(Math.PI * pushed) * view.push : 0;
    if (figure instanceof SheetFigure) {
      figure.setPosition(ox + worldX * s + aside, oy + worldY * s).setScale(w, h);
      return;
    }
    // Dozens of them move in every frame, so they are written straight into the figures.
    const numbers = numbersOf(figure);
    numbers[field.x] = ox + worldX * s + aside;
    numbers[field.y] = oy + worldY * s;
    numbers[field.scaleX] = w;
    numbers[field.scaleY] = h;
  }

  /** Plays its attack, then goes on with what it did. */
  bite(id: number): void {
    const view = this.views.get(id);
    if (view) playClip(view.obj, view.monster.def.attackClip, false, clipOf(view));
  }

  /** The hero's teeth: it flinches and is pushed away from him, by so many canvas pixels. */
  flinch(view: MonsterView, push: number, speed: number): void {
    playClip(view.obj, view.monster.def.hitClip, false, clipOf(view), speed);
    view.push = push;
    view.pushedAt = this.battle.time.now;
  }

  // --- Leaving -------------------------------------------------------------------------------------------

  /** The monster fell: its marks go, its figure dies and fades. */
  killView(id: number, slug: string): void {
    const figure = this.dropView(id);
    if (!figure) return;
    figure.flash = 0;
    playClip(figure, monsterDef(slug)?.dieClip ?? clipNames.die, false);
    const kept = !(figure instanceof SheetFigure) && this.battle.storyDay?.keepBody(slug, figure);
    if (!kept) this.leave(figure, fallen.lies, fallen.fades);
  }

  /** The monster left the field alive. */
  fadeView(id: number, ms: number): void {
    const figure = this.dropView(id);
    if (figure) this.leave(figure, 0, ms);
  }

  private dropView(id: number): MonsterFigure | undefined {
    const view = this.views.get(id);
    if (!view) return undefined;
    this.views.delete(id);
    this.battle.marks.dropViewMarks(view);
    const { obj } = view;
    view.obj = undefined;
    return obj;
  }

  private leave(figure: MonsterFigure, delay: number, ms: number): void {
    this.leaving.push({ figure, from: this.battle.time.now + delay, ms });
  }

  // --- Questions -----------------------------------------------------------------------------------------

  /** The canvas point of its figure, only while that is alive on screen. */
  monsterSpot(id: number): CanvasPoint | undefined {
    const figure = this.views.get(id)?.obj;
    return figure?.active ? { x: figure.x, y: figure.y } : undefined;
  }

  /** Canvas y of the top of its health bar, under the same condition. */
  monsterBarTop(id: number): number | undefined {
    const view = this.views.get(id);
    return view?.obj?.active ? this.battle.marks.barTop(view) : undefined;
  }

  /** World x. */
  monsterDrawnX(id: number): number | undefined {
    return this.views.get(id)?.worldX;
  }

  monsterThumb(def: MonsterDef, size: number): Promise<string | undefined> {
    return monsterThumb(this.battle, def, size);
  }
}

function modeOf(monster: Monster, stands: boolean): MonsterMode {
  if (monster.sleepTicks > 0) return 'sleep';
  const atWall = !monster.runner && monster.x <= fieldStartX();
  const held = monster.stunTicks > 0 || monster.paralyzeTicks > 0;
  if (atWall || held || monster.casting || monster.eliteWind) return 'bite';
  return stands ? 'stand' : 'walk';
}

const clipOf = (view: MonsterView): string =>
  view.mode === 'walk' ? walkClipOf(view.monster.def) : clipNames.idle;

/** An attack or a flinch under way is played to its end first. */
function changeMode(view: MonsterView, figure: MonsterFigure, mode: MonsterMode): void {
  view.mode = mode;
  const clip = clipOf(view);
  const speed = mode === 'sleep' ? sleepSpeed : 1;
  const track = currentTrack(figure);
  if (!track || track.loop || track.isComplete) {
    playClip(figure, clip, true, undefined, speed);
    return;
  }
  track.next = null;
  const next = figure.addAnimation(0, clip, true);
  if (next) next.timeScale = speed;
}

/** The way drives the walk, not the clock. */
function lockFeet({ walk, gait, monster }: MonsterView, figure: MonsterFigure): void {
  if (!gait) return;
  const clip = walkClipOf(monster.def);
  const current = currentTrack(figure);
  const walksOtherwise = clip !== clipNames.walk && current?.animation.name === clipNames.walk;
  const track = !current || walksOtherwise ? figure.setAnimation(0, clip, true) : current;
  if (track?.animation.name !== clip) return;
  track.timeScale = 0;
  track.trackTime = walk.phase * gait.duration;
  track.alpha = walk.reach;
}

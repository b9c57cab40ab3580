// The hero's figure, and the three small bars over its head.
import type Phaser from 'phaser';
import { RUN_ANIMATION, clipNames, playClip } from '../../../ombrel/clips.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { putAtDepth } from '../../../render/pictures.ts';
import { topHeroLevel } from '../../../td/content/top-levels.ts';
import { torchBlockers } from '../../../td/rules/ground/field.ts';
import { heroXpToLevel } from '../../../td/rules/hero/hero-growth.ts';
import type { Hero } from '../../../td/state/records.ts';
import type { BattleScene } from '../battle-scene.ts';
import { figureScale } from '../constants.ts';
import { fieldX, fieldY, placeFigure, worldToScreen } from '../geometry.ts';
import { tickMs } from '../pace.ts';
import type { HudPoint, WorldPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import { HeroPath } from './hero-path.ts';
import { turnTowards, turnWidth } from './turn.ts';

export const heroSize = figureScale.creature * 1.15;
/** From the hero's middle to its feet, in world units. */
export const feetBelow = 30;
/** Between the top of the figure and its bars. */
const headGap = 4;
/** In skeleton units, until the figure has come. */
const usualHeight = 700;
const barsHeight = 17;
const blendSeconds = 0.1;
/** After the recorded hero stops steering it stands for so many ticks. */
const replayHoldTicks = 4;
const track = { color: 0x0d0f18, alpha: 0.85, w: 52 } as const;

/** World y of the lower edge of the bars over a hero whose middle is at `y`; `height` is in skeleton units. */
export function overHead(battle: BattleScene, y: number, height = usualHeight): number {
  const feet = y + feetBelow;
  return feet - height * heroSize * battle.heroScale(feet) - headGap;
}

export class HeroView implements BattleUnit {
  /** Made by `heroControl.spawnHero`, which replaces it when the hero's looks change. */
  figure: Armature | undefined;
  readonly heroScreen: WorldPoint = { x: 0, y: 0 };
  heroFacing: 1 | -1 = 1;
  private readonly path = new HeroPath();
  private height: number | undefined;
  private side = 1;
  private moving = false;
  private swinging = false;
  private readonly bars: Phaser.GameObjects.Graphics;
  /** What the bars show, in this order: health, its most, energy, level and experience. */
  private readonly barsShown = [-1, -1, -1, -1, -1];
  private replaySteering = false;
  private replayHoldUntil = 0;

  constructor(private readonly battle: BattleScene) {
    this.bars = battle.add.graphics();
    battle.layers.hud.add(this.bars);
  }

  /** Where the hero is drawn, ahead of the simulation while it is steered. */
  get heroGhost(): HeroPath['ghost'] {
    return this.path.ghost;
  }

  /** The top of its bars, in the interface. */
  get barsTop(): HudPoint {
    const { x, y } = worldToScreen(this.heroScreen.x, overHead(this.battle, this.heroScreen.y, this.height));
    return { x, y: y - barsHeight };
  }

  /** Forgets which clip the figure runs: it has just been replaced. */
  figureReplaced(): void {
    this.moving = false;
    this.swinging = false;
    this.height = this.figure?.drawnBounds().y1;
    if (this.figure) this.figure.animationState.defaultBlend = blendSeconds;
  }

  beforeTick(): void {
    const { hero } = this.battle.myBoard;
    if (hero) this.path.beforeTick(hero);
  }

  frame(time: number, delta: number): void {
    const { battle, path, figure } = this;
    const { hero } = battle.myBoard;
    if (!hero) return;
    const shown = battle.viewsOwn && hero.deadTicks <= 0;
    if (figure?.active && figure.visible !== shown) figure.setVisible(shown);
    if (!battle.viewsOwn) {
      this.hideBars();
      return;
    }
    const { heldDir, ghostHoldUntil, swingPendingUntil } = battle.heroControl;
    const swings = hero.swingTicks > 0 || time < swingPendingUntil;
    path.move({
      hero,
      held: heldDir,
      swings,
      stopped: time < ghostHoldUntil,
      share: Math.min(1, battle.acc / tickMs),
      delta,
      blockers: torchBlockers(battle.myBoard),
    });
    let moves = (path.way.x !== 0 || path.way.y !== 0) && hero.deadTicks <= 0 && !swings;
    // Also while it stands: the end of a steering against a wall counts.
    if (battle.mode.kind === 'replay' && this.justStopped(hero)) moves = false;
    const turn = battle.mode.kind === 'replay' && !swings && hero.dx !== 0 ? hero.dx : moves ? path.way.x : 0;
    if (turn !== 0) this.heroFacing = turn > 0 ? 1 : -1;

    this.heroScreen.x = fieldX(path.ghost.x);
    this.heroScreen.y = fieldY(path.ghost.y);
    if (figure?.active) {
      this.side = turnTowards(this.side, this.heroFacing, delta);
      this.placeFigure(figure);
      this.act(figure, moves, swings);
    }
    if (shown) this.drawBars(hero);
    else this.hideBars();
  }

  destroy(): void {
    this.figure?.destroy();
    this.figure = undefined;
  }

  private placeFigure(figure: Armature): void {
    const { battle, path } = this;
    const { x, y } = this.heroScreen;
    const feet = y + feetBelow;
    placeFigure(figure, x, feet, heroSize * battle.heroScale(feet), 1);
    figure.scaleX *= turnWidth(this.side);
    putAtDepth(figure, battle.heroDepth(path.ghost.y, feet));
  }

  /** It runs or stands; a bite is never cut short. */
  private act(figure: Armature, moves: boolean, swings: boolean): void {
    if (swings) {
      this.swinging = true;
      return;
    }
    if (!this.swinging && moves === this.moving) return;
    this.swinging = false;
    this.moving = moves;
    playClip(figure, moves ? RUN_ANIMATION : clipNames.idle, true);
  }

  /** Whether a recorded hero has just been steered no further. */
  private justStopped(hero: Hero): boolean {
    const { tick } = this.battle.sim;
    const steers = hero.dx !== 0 || hero.dy !== 0;
    if (this.replaySteering && !steers) this.replayHoldUntil = tick + replayHoldTicks;
    this.replaySteering = steers;
    return tick < this.replayHoldUntil;
  }

  // --- Bars ----------------------------------------------------------------------------------------------

  private drawBars(hero: Hero): void {
    const { battle, bars } = this;
    const { x, y } = this.barsTop;
    bars.setVisible(true).setPosition(x - track.w / 2, y);
    battle.hud.showHeroLevel(x - 30, y + 8, hero);
    if (!this.barsChange(hero)) return;
    const health = Math.max(0, hero.hp / hero.maxHp);
    const xp = hero.level >= topHeroLevel ? 1 : Math.min(1, hero.xp / heroXpToLevel(hero.level));
    bars.clear();
    drawBar(bars, 0, 5, health, 0x5ee0a2);
    drawBar(bars, 7, 5, hero.energy / 100, 0x8fd8f5);
    drawBar(bars, 14, 3, xp, 0xffd166);
  }

  private barsChange({ hp, maxHp, energy, level, xp }: Hero): boolean {
    const { barsShown: was } = this;
    if (hp === was[0] && maxHp === was[1] && energy === was[2] && level === was[3] && xp === was[4]) {
      return false;
    }
    was[0] = hp;
    was[1] = maxHp;
    was[2] = energy;
    was[3] = level;
    was[4] = xp;
    return true;
  }

  private hideBars(): void {
    this.bars.setVisible(false);
    this.battle.hud.hideHeroLevel();
  }
}

function drawBar(g: Phaser.GameObjects.Graphics, y: number, h: number, share: number, color: number): void {
  g.fillStyle(track.color, track.alpha).fillRoundedRect(0, y, track.w, h, h / 2);
  const width = (track.w - 2) * share;
  if (width > 0) g.fillStyle(color, 1).fillRoundedRect(1, y + 1, width, h - 2, Math.min(width, h - 2) / 2);
}

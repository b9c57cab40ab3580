// The other village's hero, while that village is on screen.
import { RUN_ANIMATION, clipNames, idleFidgets, playClip, playsClip } from '../../../ombrel/clips.ts';
import { spawnOmbrelFigure } from '../../../ombrel/creatures/figures.ts';
import { heroEvolvedSlots } from '../../../ombrel/creatures/looks.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { putAtDepth } from '../../../render/pictures.ts';
import type { Board, Hero } from '../../../td/state/records.ts';
import type { BattleScene } from '../battle-scene.ts';
import { fieldX, fieldY, placeFigure, worldToScreen } from '../geometry.ts';
import type { Sketch } from '../hud/gauges.ts';
import { addSketch } from '../hud/gauges.ts';
import { tickMs } from '../pace.ts';
import type { FieldPoint, WorldPoint } from '../points.ts';
import { showHeroCast } from '../reactions/hero-reactions.ts';
import type { BattleUnit } from '../units.ts';
import { feetBelow, heroSize, overHead } from './hero-view.ts';

/** Farther than this it does not walk, it jumps. */
const farOff = 400;
const bar = { w: 52, h: 5 } as const;

/** The walk from one snapshot to the next; `at` is scene time. */
interface Leg {
  from: FieldPoint;
  to: FieldPoint;
  at: number;
  span: number;
}

export class PeerHero implements BattleUnit {
  figure: Armature | undefined;
  readonly heroScreen: WorldPoint = { x: 0, y: 0 };
  heroFacing: 1 | -1 = 1;
  /** Where it is drawn, and where it stood before the last tick. */
  private at: FieldPoint = { x: 0, y: 0 };
  private prev: FieldPoint = { x: 0, y: 0 };
  /** Only of a board that is played elsewhere. */
  private leg: Leg | undefined;
  /** The level for which a figure was last asked, and how many parts had grown by then. */
  private level = 0;
  private grown = -1;
  private height: number | undefined;
  private readonly health: Sketch;

  constructor(private readonly battle: BattleScene) {
    this.health = addSketch(battle);
    this.beforeTick();
  }

  private get board(): Board | undefined {
    return this.battle.sim.boards[1 - this.battle.mine];
  }

  beforeTick(): void {
    const hero = this.board?.hero;
    if (hero) this.prev = { x: hero.x, y: hero.y };
  }

  /** `horn`: it has used its horn skill since the last one. */
  followSnapshot(horn: boolean): void {
    const { battle, leg, figure } = this;
    const hero = this.board?.hero;
    if (!hero) return;
    const { now } = battle.time;
    const to = { x: hero.x, y: hero.y };
    const from = leg ? pointOn(leg, now) : to;
    const span = 0.8 * Math.min(2000, Math.max(250, leg ? now - leg.at : 1000));
    this.leg = { from: distance(from, to) > farOff ? to : from, to, at: now, span };
    if (battle.viewsOwn) return;
    if (horn) showHeroCast(battle, 'horn', from, battle.effects.castHornFx(hero.ability, from.x, from.y));
    else if (hero.swingTicks > 0 && !isStriking(figure))
      playClip(figure, clipNames.bite, false, clipNames.idle, 1.4);
  }

  frame(time: number): void {
    const { battle, board } = this;
    const hero = battle.viewsOwn ? undefined : board?.hero;
    const shown = hero !== undefined && hero.deadTicks <= 0;
    this.figure?.setVisible(shown);
    this.health.g.setVisible(shown);
    if (!board || !hero) return;
    if (hero.level !== this.level) void this.spawn(board, hero);
    const moves = this.walk(hero, time);
    if (!shown) return;
    if (this.figure) this.show(this.figure, moves);
    this.drawHealth(hero);
  }

  destroy(): void {
    this.figure?.destroy();
  }

  /** Answers whether it is on the move. */
  private walk(hero: Hero, time: number): boolean {
    const { leg, prev, at: was } = this;
    const share = distance(prev, hero) > farOff ? 1 : Math.min(1, this.battle.acc / tickMs);
    this.at = leg ? pointOn(leg, time) : between(prev, hero, share);
    this.heroScreen.x = fieldX(this.at.x);
    this.heroScreen.y = fieldY(this.at.y);
    const sideways =
      leg && Math.abs(leg.to.x - leg.from.x) > 1 ? leg.to.x - leg.from.x : hero.dx || hero.tx - hero.x;
    if (sideways !== 0) this.heroFacing = sideways < 0 ? -1 : 1;
    return distance(was, this.at) > 0.05;
  }

  private show(figure: Armature, moves: boolean): void {
    const { battle, heroScreen } = this;
    const feet = heroScreen.y + feetBelow;
    placeFigure(figure, heroScreen.x, feet, heroSize * battle.heroScale(feet), this.heroFacing);
    putAtDepth(figure, battle.heroDepth(this.at.y, feet));
    if (
      isStriking(figure) ||
      playsClip(figure, clipNames.evolve) ||
      moves === playsClip(figure, RUN_ANIMATION)
    )
      return;
    playClip(figure, moves ? RUN_ANIMATION : clipNames.idle, true);
  }

  private drawHealth(hero: Hero): void {
    const { x, y } = worldToScreen(
      this.heroScreen.x,
      overHead(this.battle, this.heroScreen.y, this.height) - bar.h,
    );
    const width = Math.round((bar.w - 2) * Math.min(1, Math.max(0, hero.hp / Math.max(1, hero.maxHp))));
    this.health.g.setPosition(x - bar.w / 2, y);
    this.health.show(String(width), (g) => {
      g.fillStyle(0x0d0f18, 0.85).fillRoundedRect(0, 0, bar.w, bar.h, bar.h / 2);
      g.fillStyle(0xff6b6b).fillRect(1, 1, width, bar.h - 2);
    });
    this.battle.hud.showHeroLevel(x - 30, y + 2, hero);
  }

  /** Makes its figure, or makes it anew when another part has grown. */
  private async spawn({ id }: Board, hero: Hero): Promise<void> {
    const { battle } = this;
    const { visit } = battle;
    const { source, evolved } = battle.looks.heroLook(id, hero);
    const slots = heroEvolvedSlots(hero.level, evolved);
    this.level = hero.level;
    if (slots.length === this.grown) return;
    this.grown = slots.length;
    try {
      const { obj } = await spawnOmbrelFigure(battle, source, 0, 0, slots);
      if (!battle.isVisit(visit) || slots.length !== this.grown) return obj.destroy();
      this.height = obj.drawnBounds().y1;
      if (this.figure) playClip(obj, clipNames.evolve, false, clipNames.idle);
      this.figure?.destroy();
      this.figure = obj.setVisible(false);
      idleFidgets(battle, obj);
    } catch (error) {
      console.warn('[pvp] peer hero failed', error);
    }
  }
}

const distance = (a: FieldPoint, b: FieldPoint): number => Math.hypot(a.x - b.x, a.y - b.y);

const between = (from: FieldPoint, to: FieldPoint, share: number): FieldPoint => ({
  x: from.x + (to.x - from.x) * share,
  y: from.y + (to.y - from.y) * share,
});

const pointOn = ({ from, to, at, span }: Leg, time: number): FieldPoint =>
  between(from, to, Math.min(1, Math.max(0, time - at) / span));

const isStriking = (figure: Armature | undefined): boolean =>
  playsClip(figure, clipNames.bite) || playsClip(figure, clipNames.gore);

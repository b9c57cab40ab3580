// The villagers that the road house sends up the road. Each looks like whoever sent it.
import type Phaser from 'phaser';
import { watchMemberCard } from '../../../net/team/team-cards.ts';
import { spawnOmbrelFigure, type LookSource } from '../../../ombrel/creatures/figures.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { putAtDepth } from '../../../render/pictures.ts';
import { toScreenY } from '../../../td/content/roads.ts';
import { villageRules, walkerDrawPoint } from '../../../td/content/village.ts';
import { WATCH_ROSTER } from '../../../td/content/watch.ts';
import type { EventOf, SimEvent } from '../../../td/state/events.ts';
import type { Walker } from '../../../td/state/records.ts';
import { attackSound } from '../../../ui/audio.ts';
import { clipNames, playClip } from '../../../ombrel/clips.ts';
import { figureScale } from '../../battle/constants.ts';
import { canvasToWorld, placeFigure } from '../../battle/geometry.ts';
import { hudColors } from '../../battle/hud/gauges.ts';
import { tickMs } from '../../battle/pace.ts';
import type { CardKit } from '../../battle/panels/card-kit.ts';
import { roadBodyGone } from '../../battle/panels/ground-card.ts';
import type { CanvasPoint, WorldPoint } from '../../battle/points.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { roadHouseStand } from '../floors.ts';
import { cardOn, villageDepths, type Village } from './village.ts';
import { fillWalkerCard, walkerHealth } from './walker-card.ts';

const WALKER_TAP_R = 30;
const walkerScale = figureScale.creature * 0.62 * 0.9;
const biteSpeed = 1.4;
const biteSoundGapMs = 90;
/** So far they step back from a boss who has last words. */
const roomForWords = 90;
/** Behind by more than this it hurries, and by more than that it jumps. */
const lag = { hurry: 8, jump: 24 } as const;

/**
 * What is remembered between frames about one walker. The figure is missing until it has loaded,
 * and for good if loading fails, so whatever uses it must cope without.
 */
interface WalkerView {
  walker: Walker;
  readonly name: string;
  figure?: Armature;
  /** Where it is drawn, and how far along the way that is. */
  at: WorldPoint;
  drawnD: number;
  lastD: number;
  movedAt: number;
  /** It was last going back toward the house. */
  back: boolean;
  facing: 1 | -1;
  clip: string;
  /** Until then it bites, and neither turns nor walks. */
  busyUntil: number;
  /** The row of its open card. */
  health?: Phaser.GameObjects.Text;
}

/**
 * The views follow the walkers of the board on view, by id: frame() adds and drops them, and moves
 * each drawn place smoothly after the walker's real one. Events only add bites and deaths on top.
 */
export class Walkers implements BattleUnit {
  private readonly views = new Map<number, WalkerView>();
  private readonly bars: Phaser.GameObjects.Graphics;
  /**
   * Lets the very first bite be heard, whatever the clock says.
   */
  private soundAt = -Infinity;

  constructor(private readonly village: Village) {
    this.bars = village.battle.layers.graphics(villageDepths.bars);
  }

  frame(time: number, delta: number): void {
    const { walkers } = this.village.battle.viewing;
    // Deleting from a Map while going through its keys is allowed. A walker that fell by its event
    // has already left the map, so its fading figure is not destroyed here.
    for (const id of this.views.keys())
      if (!walkers.some((walker) => walker.id === id)) this.forget(id)?.destroy();
    this.bars.clear();
    for (const walker of walkers) {
      const view = this.views.get(walker.id) ?? this.addView(walker);
      // The record is taken anew each frame, because bite(), the card and the bar all read it
      // through the view.
      view.walker = walker;
      this.walk(view, time, delta);
      if (this.village.battle.running) this.drawBar(view);
      // A closed card's text is destroyed and no longer active, and must not be written to.
      if (view.health?.active) view.health.setText(walkerHealth(walker));
    }
  }

  onEvent(event: SimEvent): void {
    if (event.kind === 'walkerHit') this.bite(event);
    else if (event.kind === 'walkerFell') this.fall(event.walker);
  }

  destroy(): void {
    for (const { figure } of this.views.values()) figure?.destroy();
    // A figure that finishes loading after this finds no view of its own and destroys itself.
    this.views.clear();
  }

  // --- Tapping one ---

  walkerUnder(point: CanvasPoint): number | undefined {
    const { x, y } = canvasToWorld(point);
    // The circle's middle lies 0.6 * 30 = 18 above the feet, nearer the body. Where circles
    // overlap, the nearest walker wins.
    const gap = ({ at }: WalkerView): number => Math.hypot(x - at.x, y - (at.y - 0.6 * WALKER_TAP_R));
    const near = [...this.views.values()].filter((view) => view.figure && gap(view) <= WALKER_TAP_R);
    return near.sort((a, b) => gap(a) - gap(b))[0]?.walker.id;
  }

  pointOf(id: number): CanvasPoint | undefined {
    const figure = this.views.get(id)?.figure;
    // The same 18 units up as in walkerUnder, turned into canvas size by the world's scale.
    return figure && { x: figure.x, y: figure.y - 0.6 * WALKER_TAP_R * this.village.battle.worldFit().s };
  }

  fillCard(id: number, card: CardKit): boolean {
    const view = this.views.get(id);
    if (view) view.health = fillWalkerCard(card, view.walker, view.name);
    return view !== undefined;
  }

  // --- One walker ---

  private addView(walker: Walker): WalkerView {
    const { battle, config } = this.village;
    // Stands in when nobody is at the road house. The first of the roster is never picked, and the
    // same id gives the same member: with a roster of 5, id 7 gives 1 + 7 % 4 = 4.
    const anybody = WATCH_ROSTER[1 + (walker.id % (WATCH_ROSTER.length - 1))]!;
    const { name, source } = cardOn(battle, roadHouseStand(config)) ?? watchMemberCard(anybody);
    const { id, d } = walker;
    const view: WalkerView = {
      walker,
      name,
      at: this.pointAt(walker, d),
      drawnD: d,
      lastD: d,
      movedAt: 0,
      back: false,
      facing: -1,
      clip: '',
      busyUntil: 0,
    };
    // Entered before the figure has loaded, so that the next frame finds this view and does not
    // make a second one.
    this.views.set(id, view);
    void this.giveFigure(view, source);
    return view;
  }

  private async giveFigure(view: WalkerView, source: LookSource): Promise<void> {
    try {
      const { obj } = await spawnOmbrelFigure(this.village.battle, source, 0, 0);
      // The walker may have gone, or been given a new view, while the figure was loading. Nobody
      // else would destroy this one then.
      if (this.views.get(view.walker.id) !== view) return obj.destroy();
      view.figure = obj;
      this.place(view, obj);
    } catch {
      // Its bar still tells where it is.
    }
  }

  private pointAt({ ox, oy }: Walker, d: number): WorldPoint {
    const { floor } = this.village.config;
    const { x, y } = walkerDrawPoint(floor, { d, ox, oy });
    return { x, y: toScreenY(floor, y) };
  }

  private walk(view: WalkerView, time: number, delta: number): void {
    const { walker, figure } = view;
    const { battle, config } = this.village;
    // While the fight stands still on the floor where the watcher fights, walkers are drawn up to
    // 90 back along the way, but not behind its start. Only the drawing moves; walker.d is
    // untouched.
    const makesRoom = !battle.running && config.watcherFights;
    const goal = makesRoom ? Math.max(0, walker.d - roomForWords) : walker.d;
    const gap = goal - view.drawnD;
    // A gap of 10 is walked at double speed, and one of 30 is jumped. Making room is exempt from
    // the jump, or the step back of 90 would happen in a single frame.
    const stride = ((Math.abs(gap) > lag.hurry ? 2 : 1) * villageRules.speed * delta) / tickMs;
    const jumps = Math.abs(gap) > lag.jump && !makesRoom;
    // Held between -stride and stride, so the last step lands on the goal and does not overshoot.
    view.drawnD += jumps ? gap : Math.max(-stride, Math.min(stride, gap));
    // The direction changes only when d does, so a walker standing still keeps the one it had.
    if (walker.d !== view.lastD)
      Object.assign(view, { movedAt: time, back: walker.d < view.lastD, lastD: walker.d });
    view.at = this.pointAt(walker, view.drawnD);

    const free = time >= view.busyUntil;
    // Looks 6 further in the direction of travel. Where the way hardly moves sideways, the old
    // facing stays, which keeps the figure from flipping.
    const ahead = this.pointAt(walker, view.drawnD + (view.back ? -6 : 6)).x - view.at.x;
    if (free && Math.abs(ahead) > 0.5) view.facing = ahead > 0 ? 1 : -1;
    if (!figure) return;
    this.place(view, figure);
    // The drawn place can catch up before d changes again. The 250 ms bridge that pause, so the
    // walk does not flicker into idle.
    const moving = Math.abs(goal - view.drawnD) > 0.05 || time - view.movedAt < 250;
    const clip = moving ? clipNames.walk : clipNames.idle;
    // A looping clip is not started again while it already runs, and a bite is left to finish.
    if (!free || clip === view.clip) return;
    view.clip = clip;
    playClip(figure, clip, true);
  }

  private place({ at, facing }: WalkerView, figure: Armature): void {
    const { battle } = this.village;
    placeFigure(figure, at.x, at.y, walkerScale, facing);
    putAtDepth(figure, battle.monsterDepth(at.y, 0));
  }

  private drawBar({ at: { x, y }, walker: { hp, maxHp } }: WalkerView): void {
    const top = y - 48;
    this.bars.fillStyle(hudColors.night, 0.85).fillRect(x - 15, top, 30, 5);
    // The fill is at most 28 wide: 250 of 1000 health gives 7. The floor of 1 under maxHp prevents
    // a division by zero.
    this.bars
      .fillStyle(hudColors.paleBlue)
      .fillRect(x - 14, top + 1, 28 * Math.max(0, hp / Math.max(1, maxHp)), 3);
  }

  private bite({ walker, monster, damage }: EventOf<'walkerHit'>): void {
    const { battle } = this.village;
    const view = this.views.get(walker);
    if (!view) return;
    const { now } = battle.time;
    // A monster that is not drawn gives 0, and the walker keeps its facing.
    const aside = (battle.monsters.monsterDrawnX(monster) ?? view.at.x) - view.at.x;
    if (Math.abs(aside) > 1) view.facing = aside > 0 ? 1 : -1;
    if (view.figure) {
      playClip(view.figure, clipNames.bite, false, undefined, biteSpeed);
      // Noted here so that walk() sees a different clip afterwards and starts walking or idling
      // again.
      view.clip = clipNames.bite;
      // The clip's length is in seconds and shrinks with the speed: 0.6 s at 1.4 keeps it busy for
      // about 429 ms.
      view.busyUntil =
        now + (1000 * (view.figure.findAnimation(clipNames.bite)?.duration ?? 0.6)) / biteSpeed;
    }
    // One clock for all walkers, so a crowd biting together does not pile up its sounds.
    if (now - this.soundAt >= biteSoundGapMs) {
      this.soundAt = now;
      attackSound(view.walker.cls, 'bite');
    }
    battle.effects.markHit(monster, view.walker.cls, false);
    battle.effects.floatDamage(monster, damage);
  }

  private fall(id: number): void {
    // Forgotten first, so that frame() cannot destroy the figure while it is dying. It fades after
    // 500 ms and is gone after a second.
    const figure = this.forget(id);
    if (!figure) return;
    playClip(figure, clipNames.die, false);
    this.village.battle.tweens.add({
      targets: figure,
      alpha: 0,
      delay: 500,
      duration: 500,
      onComplete: () => figure.destroy(),
    });
  }

  /** Its figure is the caller's from here on. */
  private forget(id: number): Armature | undefined {
    // Has to be read before the view is deleted.
    const figure = this.views.get(id)?.figure;
    this.views.delete(id);
    roadBodyGone(this.village.battle, id);
    return figure;
  }
}

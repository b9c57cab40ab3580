// The totems on their plots, and the marks of plots that still wait for one.
import Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { plantTotem, playTotemOnce, TOTEM_LEVEL_ANIM, toppleTotem } from '../../../ombrel/totem.ts';
import { totemPlots } from '../../../td/content/grounds.ts';
import { totemKinCount } from '../../../td/rules/watch/totem-bonus.ts';
import type { StandingTotem } from '../../../td/state/records.ts';
import { totemTextureKey } from '../../../ui/drawing/home-art.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { fitName, legible, rimmedStyle } from '../../../ui/text.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { fadeOutAndDestroy } from '../../shared/fade-out.ts';
import { fieldWords } from '../geometry.ts';
import { tintText } from '../hud/gauges.ts';

/**
 * Keeps one body and one name on screen for each standing totem, in a map keyed by plot number.
 * The frame-by-frame path starts in draw, which compares that map with the totems of the viewed
 * board: views without a totem go, missing ones are raised, and the rest get fresh words and
 * rising motes. Empty plots are painted anew into one shared graphics object whenever a stone
 * waits or is dragged. Levelling and falling are single events outside that path, and they animate
 * a jointed figure and a plain picture differently.
 */
interface TotemView {
  body: Armature | Phaser.GameObjects.Image;
  label: Phaser.GameObjects.Text;
  nextMote: number;
}

const sizes = { figure: 0.27, picture: 0.2 } as const;

/** A phone has no room for names between the plots: they would lie on the road. */
function labelOf({ def, level: n }: StandingTotem): string {
  // Here level 1 is written too, while the long form adds a number only from level 2: a totem
  // named Oak reads OAK, then OAK 2.
  if (isSmallScreen()) return translate('Lv {n}', { n });
  // Its level never stands alone in a line.
  return n > 1 ? `${def.name.toUpperCase()}\u00A0${n}` : def.name.toUpperCase();
}

/**
 * Tells the two kinds of body apart for the type checker as well, since only an Armature can be
 * handed to the totem animations.
 */
const isPicture = (body: TotemView['body']): body is Phaser.GameObjects.Image =>
  body instanceof Phaser.GameObjects.Image;

export class TotemViews {
  private readonly views = new Map<number, TotemView>();
  private readonly marks: Phaser.GameObjects.Graphics;
  /** Bodies and names, in world units. */
  private readonly ground: Phaser.GameObjects.Container;

  constructor(private readonly battle: BattleScene) {
    const depth = battle.totemDepth();
    this.marks = battle.layers.graphics(depth);
    this.ground = battle.layers.inWorld(battle.add.container().setDepth(depth));
  }

  /** `asks`: stones wait for a plot; `dragged`: one of them is on its way, perhaps over a plot. */
  draw(time: number, asks: boolean, dragged: boolean, hovered: number | undefined): void {
    const { battle } = this;
    this.marks.clear();
    if (!battle.hasTotemPlots()) return;
    const { totems } = battle.viewing;
    // Dropping inside the walk is fine, because a Map iterator copes with the removal of the entry
    // it stands on.
    for (const plot of this.views.keys()) if (!totems.some(({ slot }) => slot === plot)) this.drop(plot);
    for (const totem of totems) this.drawTotem(totem, time);
    if (!asks && !dragged) return;
    for (let plot = 0; plot < totemPlots(battle.ground()); plot++) {
      if (!totems.some(({ slot }) => slot === plot)) this.drawMark(plot, time, dragged, plot === hovered);
    }
  }

  /**
   * Removes bodies and names at once, without a fall. The marks are left to the next draw, which
   * wipes them first.
   */
  clear(): void {
    for (const plot of this.views.keys()) this.drop(plot);
  }

  level(plot: number): void {
    const { battle } = this;
    const { x, y } = battle.totemPos(plot);
    battle.effects.evolveBurst(x, y);
    const body = this.views.get(plot)?.body;
    if (!body) return;
    if (!isPicture(body)) {
      playTotemOnce(battle, body, TOTEM_LEVEL_ANIM);
      return;
    }
    // The resting scale is worked out as in raise, not read from the body, so a second level
    // during the stretch cannot make the picture grow for good. The yoyo brings it back to that
    // scale.
    const scale = sizes.picture * battle.style.totems;
    const stretch = (by: number) => ({ from: scale, to: by * scale });
    battle.tweens.add({
      targets: body,
      scaleX: stretch(1.08),
      scaleY: stretch(1.2),
      duration: 140,
      yoyo: true,
    });
  }

  /** A hexed totem falls. */
  knock(plot: number): void {
    const { battle } = this;
    const view = this.views.get(plot);
    if (!view) return;
    // The view leaves the map before the fall begins, so that draw cannot find it and destroy the
    // body halfway. From here on the callbacks below own the body. If the board still lists a
    // totem on this plot, the next draw raises a new one.
    this.views.delete(plot);
    const { x, y } = battle.totemPos(plot);
    battle.effects.rings.push({ x, y: y - 20, t: 0, color: 0xb27be0 });
    fadeOutAndDestroy(battle, view.label, 200);
    const { body } = view;
    // The sway of a picture repeats without end and would fight the fall over the angle.
    battle.tweens.killTweensOf(body);
    if (!isPicture(body)) {
      battle.time.delayedCall(toppleTotem(body), () => body.destroy());
      return;
    }
    // Five rounds of 50 ms out and 50 ms back take 500 ms, then the fall takes another 480.
    const shake = { x: x + 4, duration: 50, yoyo: true, repeat: 4 };
    const fall = { angle: Math.random() < 0.5 ? 80 : -80, y: body.y + 6, alpha: 0, duration: 480 };
    battle.tweens.chain({ targets: body, tweens: [shake, fall], onComplete: () => body.destroy() });
  }

  private drop(plot: number): void {
    const view = this.views.get(plot);
    if (!view) return;
    // Tweens go before their targets, as the endless sway would otherwise keep working on a
    // destroyed picture.
    this.battle.tweens.killTweensOf([view.body, view.label]);
    view.body.destroy();
    view.label.destroy();
    this.views.delete(plot);
  }

  private drawTotem(totem: StandingTotem, time: number): void {
    const { battle } = this;
    const view = this.views.get(totem.slot) ?? this.raise(totem, time);
    const { color } = totem.def;
    const text = labelOf(totem);
    const size = fieldWords();
    // The wanted words are kept as data on the label, so setting and fitting text happens only
    // when they or the word size change. A new label has no such data and therefore passes here at
    // once.
    if (view.label.getData('text') !== text || view.label.scale !== size) {
      view.label.setData('text', text).setText(text).setScale(size);
      // The font goes back to its full size before each fitting, so an earlier, tighter fit does
      // not linger. Room is divided by the scale because fitting happens before scaling: 96 units
      // at scale 1.5 leave 64.
      fitName(view.label.setFontSize(legible(10)), this.nameRoom(totem.slot) / size, 8);
    }
    const hasKin = totemKinCount(battle.viewing, totem) > 0;
    tintText(view.label, hasKin ? THEME.accentText : '#ffffff');
    if (time < view.nextMote) return;
    // The next mote comes after 500 to 1400 ms with kin, and after 900 to 1800 ms without.
    view.nextMote = time + (hasKin ? 500 : 900) + Math.random() * 900;
    this.riseMote(totem.slot, color);
  }

  /** Names in one row of plots do not run into each other. */
  private nameRoom(plot: number): number {
    const { battle } = this;
    const here = battle.totemPos(plot);
    // Empty plots count as well, so the room does not depend on which neighbours stand. A plot 70
    // units away in the same row leaves 64; with no neighbour in the row the limit is 96.
    // Comparing x also leaves out the plot itself.
    const gaps = Array.from({ length: totemPlots(battle.ground()) }, (_, other) => battle.totemPos(other))
      .filter(({ x, y }) => x !== here.x && Math.abs(y - here.y) < 14)
      .map(({ x }) => Math.abs(x - here.x) - 6);
    return Math.min(96, ...gaps);
  }

  private raise({ slot, def }: StandingTotem, time: number): TotemView {
    const { battle } = this;
    const { x, y } = battle.totemPos(slot);
    const label = battle.add
      .text(x, y + 4, '', { ...rimmedStyle(10, '#ffffff', 3), lineSpacing: -4 })
      .setOrigin(0.5, 0)
      .setAlpha(0);
    battle.tweens.add({ targets: label, alpha: 1, delay: 250, duration: 300 });
    const body = this.makeBody(def, x, y + 2);
    const scale = sizes[isPicture(body) ? 'picture' : 'figure'] * battle.style.totems;
    // It starts as a thin, low sliver and grows to full size in the tween below.
    body.setScale(0.02 * scale, 0.3 * scale);
    battle.tweens.add({ targets: body, scaleX: scale, scaleY: scale, duration: 420, ease: 'Back.easeOut' });
    this.ground.add([body, label]);
    battle.effects.rings.push({ x, y, t: 0, color: def.color });
    const view = { body, label, nextMote: time + 400 };
    this.views.set(slot, view);
    return view;
  }

  /** The totems of old recordings have no parts: a picture sways in their place. */
  private makeBody({ id, parts = [] }: StandingTotem['def'], x: number, y: number): TotemView['body'] {
    const { battle } = this;
    const figure = parts.length > 0 && plantTotem(battle, parts, x, y);
    if (figure) return figure;
    const picture = battle.add.image(x, y, totemTextureKey(battle, id)).setOrigin(0.5, 1);
    const sway = { angle: { from: -2.5, to: 2.5 }, ease: 'Sine.easeInOut', yoyo: true, repeat: -1 };
    // The delay equals the 420 ms of growing, so the sway starts on a full-sized picture; the
    // random length keeps neighbours out of step.
    battle.tweens.add({ targets: picture, ...sway, delay: 420, duration: 1500 + Math.random() * 700 });
    return picture;
  }

  private riseMote(plot: number, color: number): void {
    const { battle } = this;
    const spot = battle.totemPos(plot);
    const x = spot.x + (Math.random() * 2 - 1) * 13;
    const y = spot.y - 6 - Math.random() * 30;
    const mote = battle.add.circle(x, y, 1.5 + Math.random() * 1.5, color);
    // Motes are not part of the view: each one destroys itself, and may outlive its totem.
    this.ground.add(mote);
    battle.tweens.add({
      targets: mote,
      x: x + (Math.random() * 2 - 1) * 5,
      y: y - 34 - Math.random() * 20,
      alpha: 0,
      duration: 900 + Math.random() * 500,
      onComplete: () => mote.destroy(),
    });
  }

  private drawMark(plot: number, time: number, dragged: boolean, hovered: boolean): void {
    const { battle, marks: g } = this;
    const at = battle.totemPos(plot);
    const upright = battle.style.totemMarksUpright;
    const y = upright ? at.y - 12 : at.y;
    // Marks lying on the ground are squashed to 0.55 of their width, upright ones stay round.
    const flat = upright ? 1 : 0.55;
    const pulse = 0.5 + 0.5 * Math.sin(time / 420);
    const r = hovered ? 22 : dragged ? 20 : (upright ? 13 : 17) + 1.3 * pulse;
    const color = hovered ? THEME.accent : 0xffffff;
    g.fillStyle(hovered ? 0x5a4410 : 0x1e1f2b, 0.42 + 0.1 * pulse).fillEllipse(at.x, y, 2 * r, 2 * r * flat);
    g.lineStyle(hovered ? 3 : 2, color, 0.9).strokeEllipse(at.x, y, 2 * r, 2 * r * flat);
    if (!dragged) {
      // A ring runs outward every 1600 ms and fades as it goes: at time 2400 the spread is 0.5, so
      // it lies 6 units outside the mark with alpha 0.15.
      const spread = (time % 1600) / 1600;
      const wave = 2 * (r + 12 * spread);
      g.lineStyle(2, color, 0.3 * (1 - spread)).strokeEllipse(at.x, y, wave, wave * flat);
    }
    // With a radius of 20 each arm is 10 long, and the vertical ones shrink with the ellipse.
    const arm = 0.55 * r - 1;
    g.lineStyle(2.5, color, 1).lineBetween(at.x - arm, y, at.x + arm, y);
    g.lineBetween(at.x, y - arm * flat, at.x, y + arm * flat);
  }
}

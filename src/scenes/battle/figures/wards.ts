// What the hero has called onto the road: plants that fight for a while, and friends that stand until they fall.
import type Phaser from 'phaser';
import { drawSummon } from '../../../fx/wards.ts';
import { ChimeraPool, loadChimera, SUMMONERS_DIR } from '../../../ombrel/monsters/chimera-loader.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { summons } from '../../../td/content/hero-perks.ts';
import type { SummonId, WardKind } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import { WARD_TINTS } from '../../../ui/drawing/class-look.ts';
import { LetterText } from '../../../ui/drawing/letter-text.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { clipNames, playClip } from '../../../ombrel/clips.ts';
import { depthForY, fieldWords, laneDepth, worldToScreen } from '../geometry.ts';
import { WardCard } from '../panels/ward-card.ts';
import type { CanvasPoint, HudPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import { tryAgainLater } from './fetch-ahead.ts';

/**
 * Keeps one container on screen for each ward of the viewed board. Every frame compares the
 * board's wards with the map of views: missing ones are built, moved ones are placed again, and
 * those gone from the board fade out. A summoned friend gets a health bar and a skeleton figure
 * that loads later and comes from a pool, while other wards get a still picture. Blows, swings and
 * falls come in by id and do nothing when there is no such view. Each view keeps its field
 * position, so a change of layout only has to place it again.
 */
type Container = Phaser.GameObjects.Container;

/** Shown size; how far the health bar is above the feet, and how tall the body is. */
const summonLooks: Readonly<Record<SummonId, { scale: number; top: number; height: number }>> = {
  clover: { scale: 0.095, top: 42, height: 40 },
  littlerobin: { scale: 0.11, top: 50, height: 46 },
  orlen: { scale: 0.11, top: 50, height: 46 },
  mushroom: { scale: 0.125, top: 40, height: 38 },
  trunk: { scale: 0.114, top: 58, height: 54 },
};

/**
 * In world units: a horn picture is scaled until its longer side is this long.
 */
const plantHeight = 46;
/**
 * How far from the middle of a body a point still counts as on it, in world units.
 */
const reach = 34;
/**
 * At this share of health or below, the bar is orange instead of green.
 */
const lowShare = 0.4;

interface WardView {
  root: Container;
  /** Where it stands on the field. */
  x: number;
  y: number;
  summon: SummonId | undefined;
  bar: Phaser.GameObjects.Graphics | undefined;
  /**
   * Stays undefined until the friend has loaded, so whoever plays a clip has to allow for that.
   */
  figure: Armature | undefined;
  /** Share of its health. */
  hp: number;
  /** Numbers of damage that have faded. */
  numbers: LetterText[];
}

export class Wards implements BattleUnit {
  private readonly views = new Map<number, WardView>();
  private readonly friends: ChimeraPool;

  constructor(private readonly battle: BattleScene) {
    this.friends = new ChimeraPool(battle);
  }

  frame(): void {
    const { wards } = this.battle.viewing;
    for (const id of this.views.keys()) if (!wards.some((ward) => ward.id === id)) this.fadeWard(id);
    for (const ward of wards) {
      const view = this.views.get(ward.id);
      if (!view) {
        this.showWard(ward.id, ward.kind, ward.x, ward.y, ward.summon);
        continue;
      }
      if (view.x !== ward.x || view.y !== ward.y) this.place(view, ward.x, ward.y);
      // A missing `hp` counts as 0: 30 of 120 fills a quarter of the bar, and no value at all
      // empties it.
      if (ward.maxHp !== undefined) this.showHealth(view, (ward.hp ?? 0) / ward.maxHp);
    }
  }

  layout(): void {
    for (const view of this.views.values()) this.place(view, view.x, view.y);
  }

  viewChanged(): void {
    // No fade here: the next frame builds the views of the board now shown. A figure still loading
    // finds its view gone from the map and gives up.
    for (const view of this.views.values()) this.drop(view);
    this.views.clear();
  }

  destroy(): void {
    this.friends.destroy();
  }

  // --- Coming --------------------------------------------------------------------------------------------

  showWard(id: number, kind: WardKind, x: number, y: number, summon: SummonId | undefined): void {
    // A second call for the same id changes nothing, so frame() and an outside caller can both ask
    // for one ward.
    if (this.views.has(id)) return;
    const { battle } = this;
    const root = battle.add.container();
    const view: WardView = { root, x, y, summon, bar: undefined, figure: undefined, hp: 1, numbers: [] };
    this.views.set(id, view);
    if (summon) {
      view.bar = battle.add.graphics();
      root.add(view.bar);
      // The view starts with a share of 1 and showHealth() skips an equal share, so a full bar
      // would not appear without this call.
      drawHealth(view);
      // Not awaited: the bar stands alone until the figure arrives.
      void this.attachFriend(id, view, summon);
    } else {
      root.add(drawSummon(battle, kind, this.plantBody(kind)));
      const at = battle.dropPoint(x, y);
      battle.effects.rings.push({ x: at.x, y: at.y, t: 0, color: WARD_TINTS[kind] });
    }
    this.place(view, x, y);
    root.setAlpha(0);
    battle.tweens.add({ targets: root, alpha: 1, duration: 200 });
  }

  /** It grows around the horn that planted it. */
  private plantBody(kind: WardKind): Phaser.GameObjects.Image | Container {
    const { add, heroControl } = this.battle;
    const horn = heroControl.heroHornKey;
    if (horn) {
      const image = add.image(0, 0, horn).setOrigin(0.5, 0.8);
      // The longer side decides, so the shape is kept: a picture of 92 by 60 gets 46 / 92 = 0.5.
      return image.setScale(plantHeight / Math.max(image.width, image.height));
    }
    const shadow = add.ellipse(0, 4, 34, 16, 0x1e1f2b);
    return add.container(0, 0, [shadow, add.ellipse(0, 0, 28, 26, WARD_TINTS[kind])]);
  }

  /**
   * Loads the friend and puts its figure into the view. When that fails, a ball takes its place
   * and is handed to the next try as `standIn`, so repeated failures share one ball and a success
   * removes it.
   */
  private async attachFriend(
    id: number,
    view: WardView,
    summon: SummonId,
    standIn?: Container,
  ): Promise<void> {
    const { battle } = this;
    const { viewGen } = battle;
    // Asked after each wait, because the board may have changed or the ward may have left.
    // Comparing the view and not just the id also catches an id that has been given a new view
    // meanwhile.
    const isWanted = () => battle.isCurrent(viewGen) && this.views.get(id) === view;
    try {
      await loadChimera(battle, summon, SUMMONERS_DIR);
      if (!isWanted()) return;
      const { scale } = summonLooks[summon];
      const figure = this.friends.take(summon).setScale(-scale, scale);
      standIn?.destroy();
      view.figure = figure;
      // At the bottom of the container, so that the bar and the numbers are drawn over the figure.
      view.root.addAt(figure, 0);
    } catch {
      if (!isWanted()) return;
      const { add } = battle;
      const ball =
        standIn ??
        add.container(0, 0, [add.ellipse(0, 4, 40, 18, 0x1e1f2b), add.circle(0, -12, 16, 0x9ed45c)]);
      if (!standIn) view.root.addAt(ball, 0);
      tryAgainLater(battle, () => isWanted() && this.attachFriend(id, view, summon, ball));
    }
  }

  private place(view: WardView, x: number, y: number): void {
    const { battle } = this;
    view.x = x;
    view.y = y;
    // Field to world through dropPoint(), then world to canvas: with s = 2 and ox = 100, a world x
    // of 50 lands at 200.
    const at = battle.dropPoint(x, y);
    const { s, ox, oy } = battle.worldFit();
    view.root.setPosition(ox + at.x * s, oy + at.y * s).setScale(s);
    view.root.setDepth(this.wardDepth(y, at.y));
  }

  private wardDepth(fieldY: number, worldY: number): number {
    // Without a hero, or up to a field y of 140, world height alone sorts it. Further down it goes
    // 0.005 in front of its lane, and beyond 235 it has a fixed depth; 235 itself still uses the
    // lane.
    if (this.battle.heroless || fieldY <= 140) return depthForY(worldY);
    return fieldY > 235 ? 11.005 : laneDepth(fieldY) + 0.005;
  }

  // --- Fighting ------------------------------------------------------------------------------------------

  private showHealth(view: WardView, share: number): void {
    // A share below 0 would give the bar a negative width.
    const hp = Math.max(0, share);
    if (hp === view.hp) return;
    view.hp = hp;
    drawHealth(view);
  }

  hurtSummon(id: number, hp: number, damage: number): void {
    const { battle } = this;
    const view = this.views.get(id);
    if (!view) return;
    const ward = battle.myBoard.wards.find((one) => one.id === id);
    // A ward that has left the board, or has no maximum, shows an empty bar.
    this.showHealth(view, ward?.maxHp ? hp / ward.maxHp : 0);
    playClip(view.figure, clipNames.hit, false, clipNames.idle);
    // An older tween on the root would pull at the same alpha.
    battle.tweens.killTweensOf(view.root);
    view.root.setAlpha(0.55);
    battle.tweens.add({ targets: view.root, alpha: 1, duration: 160 });
    // Faded numbers come back to this list, so quick blows get a text each and slow ones reuse the
    // same.
    const text = view.numbers.pop() ?? new LetterText(battle, { size: 12, color: '#ff8a9a', rim: 3 });
    // Damage counts in hundredths: 1250 is shown as 13.
    text.setText(String(Math.round(damage / 100))).setPosition((Math.random() - 0.5) * 12, -34);
    view.root.add(text.setAlpha(1).setScale(fieldWords()));
    battle.tweens.add({
      targets: text,
      y: -56,
      alpha: 0,
      duration: 620,
      ease: 'Quad.easeOut',
      onComplete: () => view.numbers.push(text),
    });
  }

  swingSummon(id: number, monster: number): void {
    const { battle } = this;
    const view = this.views.get(id);
    if (!view?.summon) return;
    if (summons[view.summon].ranged) {
      const { x, y } = battle.dropPoint(view.x, view.y);
      battle.shots.shoot(x, y - bodyAbove(view.summon), monster, 0xffd166, 'feather');
    }
    if (view.figure?.findAnimation(clipNames.buff)) {
      playClip(view.figure, clipNames.buff, false, clipNames.idle);
    }
    battle.tweens.killTweensOf(view.root);
    const { s } = battle.worldFit();
    // Back to rest first. The yoyo returns to the scale it started from, so a squash cut short
    // would otherwise leave the friend deformed, and a fade cut short would leave it pale.
    view.root.setScale(s).setAlpha(1);
    battle.tweens.add({
      targets: view.root,
      scaleX: 1.12 * s,
      scaleY: 0.9 * s,
      duration: 90,
      ease: 'Quad.easeOut',
      yoyo: true,
    });
  }

  /** It stays as it fell until it leaves. */
  fellSummon(id: number): void {
    playClip(this.views.get(id)?.figure, clipNames.die, false);
  }

  fadeWard(id: number): void {
    const { battle } = this;
    const view = this.views.get(id);
    if (!view) return;
    // Out of the map at once, so frame() doesn't start the fade again and the id can get a new
    // view while the old one fades.
    this.views.delete(id);
    battle.tweens.killTweensOf(view.root);
    battle.tweens.add({
      targets: view.root,
      alpha: 0,
      scale: 0.7 * battle.worldFit().s,
      duration: 320,
      onComplete: () => this.drop(view),
    });
  }

  /** Its figure waits for the next friend of its kind. */
  private drop({ root, figure }: WardView): void {
    if (figure) {
      // The figure must leave before the root is destroyed, which would destroy it too and hand
      // the pool a dead one.
      root.remove(figure);
      this.friends.giveBack(figure);
    }
    root.destroy();
  }

  // --- Choosing one --------------------------------------------------------------------------------------

  selectWard(id: number): void {
    const { battle } = this;
    const { selection, ring, card } = battle;
    if (!selection.toggle({ kind: 'ward', id })) return;
    sfx.tick();
    const showCard = (): void =>
      card.open((close) => {
        // Looked up anew, so no card is made for a ward that has left.
        const ward = selection.wardOn(battle.viewing);
        return ward && new WardCard(battle, ward, this.ringAt(id), close);
      });
    ring.openActionRing(
      () => this.ringAt(id),
      () => [{ icon: 'info', color: COLORS.blue, run: showCard }],
      78,
    );
  }

  /** The ward under a point of the canvas; of two, the nearer. */
  wardAt(point: CanvasPoint): number | undefined {
    const { s } = this.battle.worldFit();
    // The limit is the first distance to beat: 51 canvas pixels at a scale of 1.5. With nothing
    // inside it, the id stays undefined.
    let nearest: { id?: number; distance: number } = { distance: reach * s };
    for (const [id, { root, summon }] of this.views) {
      // The root stands at the feet, but the distance is taken from the middle of the body.
      const above = summon ? bodyAbove(summon) : plantHeight / 2;
      const distance = Math.hypot(point.x - root.x, point.y - root.y + above * s);
      if (distance <= nearest.distance) nearest = { id, distance };
    }
    return nearest.id;
  }

  /** The middle of its body on the interface. */
  private ringAt(id: number): HudPoint {
    const view = this.views.get(id);
    if (!view) return { x: 0, y: 0 };
    const at = this.battle.dropPoint(view.x, view.y);
    return worldToScreen(at.x, at.y - (view.summon ? bodyAbove(view.summon) : plantHeight / 2));
  }
}

/**
 * From the feet up to the middle of the body: 42 - 40 / 2 = 22 for the clover.
 */
const bodyAbove = (summon: SummonId): number => summonLooks[summon].top - summonLooks[summon].height / 2;

function drawHealth({ bar, summon, hp }: WardView): void {
  if (!bar) return;
  const top = -(summon ? summonLooks[summon].top : 40);
  bar.clear().fillStyle(0x0d0f18, 0.85).fillRoundedRect(-14, top, 28, 6, 3);
  if (hp <= 0) return;
  bar.fillStyle(hp > lowShare ? 0x5ee0a2 : 0xffb347, 1);
  // The corner radius never exceeds half the width: a share of 0.1 is 2.6 wide with a radius of
  // 1.3.
  bar.fillRoundedRect(-13, top + 1, 26 * hp, 4, Math.min(2, 13 * hp));
}

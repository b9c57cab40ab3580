// The werewolf who looks on from beside the field: he fidgets, taunts, and in the end flees or goes in to fight.
// The rules know nothing of him.
import type Phaser from 'phaser';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import type { ScreenPoint } from '../../../td/content/road-maps.ts';
import type { SimEvent } from '../../../td/state/events.ts';
import { drawSpeechBubble } from '../../../ui/drawing/speech-bubble.ts';
import { textStyle } from '../../../ui/text.ts';
import { COLORS } from '../../../ui/theme.ts';
import { lateMonster } from '../../../ui/widgets/late-figure.ts';
import { hudFrame } from '../../battle/camera.ts';
import { clipNames, playClip } from '../../../ombrel/clips.ts';
import { fadeOutAndDestroy } from '../../shared/fade-out.ts';
import { canvasToWorld, depthForY, fieldWords } from '../../battle/geometry.ts';
import { evenLines } from '../../battle/speech/even-lines.ts';
import type { BattleUnit } from '../../battle/units.ts';
import type { WatcherPost } from '../floors.ts';
import { villageDepths, type Village } from './village.ts';

type Container = Phaser.GameObjects.Container;

const WATCHER_FIDGETS = ['action/random-01', 'action/random-02', 'action/random-03', clipNames.buff];
const WATCHER_GESTURES = [
  'attack/ranged/cast-high',
  'attack/melee/bite-attack',
  clipNames.buff,
  clipNames.bite,
  'action/random-02',
];
const WATCHER_SCALE = 0.385 * 1.4;
/** Floor units a second. */
const walkSpeed = 95;
/** How much faster he goes when the last wave has begun without him. */
const haste = 4;
const lastWordsMs = 2600;
const bubbleMs = 3900;
const quietPollMs = 300;
/** In interface units: the fight's own lines are shown above this. */
const toastBottom = 94;
const bubbleRim = 0x5b3f9e;

export class Watcher implements BattleUnit {
  private readonly layer: Container;
  /** At his feet, in floor units. */
  private readonly view: Container;
  private body: Armature | undefined;
  private bubble: Container | undefined;
  private walk: Phaser.Tweens.TweenChain | undefined;
  /** He has left his post. */
  private gone = false;
  private gestures = 0;

  constructor(
    private readonly village: Village,
    private readonly post: WatcherPost,
    private readonly isTalking: () => boolean,
  ) {
    const { battle } = village;
    const { view, arrived } = lateMonster(battle, post.slug, { ...post.at, facing: post.facing });
    this.view = view.setScale(WATCHER_SCALE);
    this.layer = battle.layers.inWorld(battle.add.container(0, 0, [view]).setDepth(depthForY(post.at.y)));
    void arrived.then((body) => (this.body = body));
    this.fidgetLater();
  }

  get isAtPost(): boolean {
    return !this.gone;
  }

  /** At night he carries a light of his own, once he has left his post. */
  get light(): (ScreenPoint & { r: number }) | undefined {
    const { x, y, alpha, active } = this.view;
    return this.gone && active ? { x, y: y - 20, r: 95 * alpha } : undefined;
  }

  onEvent(event: SimEvent): void {
    const { day, config, battle } = this.village;
    if (event.kind !== 'wave' || !day) return;
    const { waves, taunts = [] } = day.stop;
    this.taunt(taunts[(event.wave - 1) % taunts.length]);
    if (!config.watcherFights) return;
    if (event.wave === waves - 1)
      battle.time.delayedCall(lastWordsMs, () => this.takeLeave(taunts[waves - 1]));
    else if (event.wave >= waves) {
      if (!this.gone) this.goIn();
      this.walk?.setTimeScale(haste);
    }
  }

  destroy(): void {}

  /** Leaves by the exit when the day is held; `then` follows once he is gone. */
  flee(then: () => void): void {
    const { exit } = this.post;
    this.setOff();
    this.face(exit.x - this.view.x);
    const tweens = [
      { ...exit, scale: 0.6 * WATCHER_SCALE, duration: 2200, ease: 'Sine.easeIn' },
      { alpha: 0, duration: 400 },
    ];
    const onComplete = (): void => {
      this.layer.destroy();
      then();
    };
    this.village.battle.tweens.chain({ targets: this.view, tweens, onComplete });
  }

  // --- At his post ---

  private act(clip: string): void {
    if (!this.gone && (this.body?.findAnimation(clip)?.duration ?? 0) > 0.05)
      playClip(this.body, clip, false, clipNames.idle);
  }

  private fidgetLater(): void {
    this.village.battle.time.delayedCall(5000 + 4000 * Math.random(), () => {
      if (this.gone) return;
      this.act(WATCHER_FIDGETS[Math.floor(Math.random() * WATCHER_FIDGETS.length)]!);
      this.fidgetLater();
    });
  }

  private taunt(text: string | undefined): void {
    if (this.gone || text === undefined) return;
    this.say(text);
    this.act(WATCHER_GESTURES[this.gestures++ % WATCHER_GESTURES.length]!);
  }

  private say(text: string): void {
    const { battle } = this.village;
    const { x, y } = this.post.at;
    this.bubble?.destroy();
    const words = makeBubble(battle, text).setScale(fieldWords());
    const underToast =
      canvasToWorld({ x: 0, y: toastBottom * hudFrame.s }).y + (words.height * words.scale) / 2;
    words.setPosition(x + 62, Math.max(y - 52, underToast));
    const bubble = battle.layers.inWorld(battle.add.container(0, 0, [words]).setDepth(villageDepths.bubble));
    this.bubble = bubble;
    battle.tweens.add({ targets: bubble.setAlpha(0), alpha: 1, duration: 180 });
    // A beat that opens on the same wave would cover it: its time runs from when that is over.
    const fadeLater = (): void =>
      void battle.time.delayedCall(bubbleMs, () => fadeOutAndDestroy(battle, bubble));
    battle.time.delayedCall(quietPollMs, () => this.whenQuiet(fadeLater));
  }

  private whenQuiet(then: () => void): void {
    if (this.isTalking()) this.village.battle.time.delayedCall(quietPollMs, () => this.whenQuiet(then));
    else then();
  }

  // --- Leaving ---

  /** He is in the cave when the last wave comes, so he says its taunt before he goes. */
  private takeLeave(lastTaunt: string | undefined): void {
    const { time } = this.village.battle;
    this.whenQuiet(() => {
      if (this.gone) return;
      if (lastTaunt) this.say(lastTaunt);
      this.act(clipNames.buff);
      time.delayedCall(lastWordsMs, () => this.gone || this.goIn());
    });
  }

  private goIn(): void {
    const { battle } = this.village;
    const { at, path = [], exit } = this.post;
    this.setOff();
    const way = [at, ...path, exit];
    const tweens = way.slice(1).map((to, leg) => {
      const from = way[leg]!;
      const last = to === exit;
      return {
        ...to,
        scale: ((WATCHER_SCALE * battle.depthScale(to.y)) / battle.depthScale(at.y)) * (last ? 0.75 : 1),
        alpha: last ? 0 : 1,
        duration:
          Math.max(180, (1000 * Math.hypot(to.x - from.x, to.y - from.y)) / walkSpeed) * (last ? 1.4 : 1),
        ease: leg === 0 ? 'Sine.easeIn' : 'Linear',
        onStart: () => this.face(to.x - from.x),
        onUpdate: () => void this.layer.setDepth(depthForY(this.view.y)),
      };
    });
    this.walk = battle.tweens.chain({ targets: this.view, tweens, onComplete: () => this.layer.destroy() });
  }

  private setOff(): void {
    this.gone = true;
    this.bubble?.destroy();
    playClip(this.body, clipNames.walk, true);
  }

  /** Figures are drawn looking to the left. */
  private face(aside: number): void {
    if (this.body && Math.abs(aside) > 2) this.body.scaleX = -Math.sign(aside) * this.body.scaleY;
  }
}

/** Its origin is the tip of its tail. */
function makeBubble(scene: Phaser.Scene, text: string): Container {
  const words = scene.add
    .text(0, 0, '', { ...textStyle(13, '#3d2a6b', '700'), align: 'center' })
    .setOrigin(0.5);
  words.setText(evenLines(text, 230, (word) => words.context.measureText(word).width));
  const [w, h] = [Math.max(90, words.width + 24), words.height + 16];
  const g = scene.add.graphics();
  drawSpeechBubble(g, { x: 12, y: -h / 2, w, h }, { fill: COLORS.cream, rim: bubbleRim });
  return scene.add.container(0, 0, [g, words.setX(12 + w / 2)]).setSize(w, h);
}

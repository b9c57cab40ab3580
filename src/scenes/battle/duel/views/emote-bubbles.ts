// What the other village has said: over its hero while that is on screen, otherwise in the corner.
import type Phaser from 'phaser';
import { addEmoteImage, drawEmote, type Emote } from '../../../../ui/player/emotes.ts';
import { textStyle } from '../../../../ui/text.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { hudFrame } from '../../camera.ts';
import { worldToScreen } from '../../geometry.ts';
import { addToHud, hudDepths } from '../../hud/gauges.ts';
import { keepInside } from '../../panels/panel-box.ts';
import type { HudPoint } from '../../points.ts';
import { emoteSpot } from './corner.ts';

const stayMs = 4200;
const most = 3;
const height = 60;
/**
 * The height of 60 plus a gap of 10 between stacked bubbles.
 */
const apart = 70;
const ink = 0x2b2b36;

/**
 * `until` is on the scene clock. While `sliding` is true the entry tween owns x, and frame sets
 * only y.
 */
interface Bubble {
  c: Phaser.GameObjects.Container;
  w: number;
  until: number;
  sliding: boolean;
}

/**
 * show puts a bubble at the front of the list, and frame places the list anew on each call, so the
 * stack follows the hero or moves to the corner when the view changes.
 */
export class EmoteBubbles {
  /** The newest first. */
  private bubbles: Bubble[] = [];

  constructor(private readonly battle: BattleScene) {}

  show({ id, label, color }: Emote): void {
    const { battle } = this;
    const words = battle.add.text(0, 0, label, textStyle(15, '#2b2b36', '700')).setOrigin(0, 0.5);
    // 64 on the left for the picture, then the words, then a margin of 14: words 80 wide make a
    // bubble of 158.
    const w = 64 + words.width + 14;
    const [left, top] = [-w / 2, -height / 2];
    const g = battle.add.graphics();
    g.fillStyle(0x000000, 0.22).fillRoundedRect(left + 2, top + 4, w, height, 14);
    g.fillStyle(color).fillTriangle(w / 2, -10, w / 2, 10, w / 2 + 13, 0);
    g.fillStyle(0xffffff).fillRoundedRect(left, top, w, height, 14);
    g.lineStyle(3, color).strokeRoundedRect(left, top, w, height, 14);
    const picture = addEmoteImage(battle, id, left + 34, 0, 22);
    if (!picture) drawEmote(g, id, left + 34, 0, 16, ink);
    const c = battle.add.container(hudFrame.w + w, 0, [
      g,
      ...(picture ? [picture] : []),
      words.setX(left + 64),
    ]);
    addToHud(battle, c, hudDepths.hint);

    const bubble = { c, w, until: battle.time.now + stayMs, sliding: true };
    const onComplete = (): void => void (bubble.sliding = false);
    // The goal is worked out once. Should the resting place move meanwhile, frame puts the bubble
    // right as soon as the slide is over.
    battle.tweens.add({ targets: c, x: this.rest(w).x, duration: 260, ease: 'Back.easeOut', onComplete });
    this.bubbles.unshift(bubble);
    // Beyond three, the oldest goes at once, without fading.
    for (const old of this.bubbles.splice(most)) old.c.destroy();
  }

  frame(time: number): void {
    const oldest = this.bubbles.at(-1);
    if (oldest && time >= oldest.until) {
      // Taken off the list before it fades, so that the loop below no longer sets its position
      // against the tween. From then on its own tween destroys it, and clear does not reach it.
      const { c } = this.bubbles.pop()!;
      this.battle.tweens.add({
        targets: c,
        x: c.x + 40,
        alpha: 0,
        duration: 320,
        onComplete: () => c.destroy(),
      });
    }
    this.bubbles.forEach(({ c, w, sliding }, age) => {
      const { x, y, way } = this.rest(w);
      // In the corner the third bubble (age 2) stands at 44 + 140 = 184; over the hero it is 140
      // above the newest.
      c.setPosition(sliding ? c.x : x, y + way * apart * age);
    });
  }

  clear(): void {
    for (const { c } of this.bubbles) c.destroy();
    this.bubbles = [];
  }

  /** Where the newest bubble rests; the older ones follow downwards (`way` 1) or upwards. */
  private rest(w: number): HudPoint & { way: number } {
    const { viewsOwn, viewing, peerHero, touch } = this.battle;
    if (viewsOwn || !viewing.hero || viewing.hero.deadTicks > 0) {
      // The right edge ends 52 left of the emote button's middle, whatever the width.
      return { x: emoteSpot(touch).x - 52 - w / 2, y: 44, way: 1 };
    }
    const { x, y } = worldToScreen(peerHero.heroScreen.x, peerHero.heroScreen.y - 58);
    return { ...keepInside({ x: x - w / 2 - 40, y: y - 20 }, w, height), way: -1 };
  }
}

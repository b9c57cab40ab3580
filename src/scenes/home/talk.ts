// What the captain and the shaman say, to each other and to the player.
import Phaser from 'phaser';
import { drawSpeechBubble } from '../../ui/drawing/speech-bubble.ts';
import { textStyle } from '../../ui/text.ts';
import { fadeOutAndDestroy } from '../shared/fade-out.ts';
import { SQUARE_EXCHANGES } from './square-exchanges.ts';
import { speakerSpots, squareDepth, type Speaker } from './spots.ts';
import type { Stage } from './stage.ts';

type Container = Phaser.GameObjects.Container;

const overHead = 80;
const pauseMs = { first: 5000, busy: 5000, between: 60_000 } as const;

export class Talk {
  private readonly bubbles: Partial<Record<Speaker, Container>> = {};
  private readonly fades: Partial<Record<Speaker, Phaser.Tweens.Tween>> = {};
  private next = Phaser.Math.Between(0, SQUARE_EXCHANGES.length - 1);

  /** A speaker's sign gives way to their bubble. */
  constructor(
    private readonly stage: Stage,
    private readonly signs: Readonly<Record<Speaker, Container>>,
  ) {}

  /** Answers for how many milliseconds it is shown. */
  say(who: Speaker, text: string): number {
    const { scene, put } = this.stage;
    const { x, y } = speakerSpots[who];
    this.bubbles[who]?.destroy();
    const bubble = put(speechBubble(this.stage, text).setPosition(x, y - overHead), squareDepth.bubble);
    this.bubbles[who] = bubble;
    this.fades[who]?.stop();
    this.fades[who] = scene.tweens.add({ targets: this.signs[who], alpha: 0, duration: 150 });

    const duration = 2600 + 55 * text.length;
    scene.time.delayedCall(duration, () => {
      if (this.bubbles[who] !== bubble) return;
      delete this.bubbles[who];
      fadeOutAndDestroy(scene, bubble);
      this.fades[who] = scene.tweens.add({ targets: this.signs[who], alpha: 1, delay: 250, duration: 300 });
    });
    return duration;
  }

  /** From now on they exchange a few words every minute. */
  chat(afterMs: number = pauseMs.first): void {
    const { time } = this.stage.scene;
    time.delayedCall(afterMs, () => {
      if (this.bubbles.captain || this.bubbles.shaman) return this.chat(pauseMs.busy);
      const { c, s } = SQUARE_EXCHANGES[this.next++ % SQUARE_EXCHANGES.length]!;
      time.delayedCall(0.75 * this.say('captain', c), () => this.say('shaman', s));
      this.chat(pauseMs.between);
    });
  }
}

/** Its origin is the tip of its tail. */
function speechBubble({ scene, letters }: Stage, text: string): Container {
  const style = {
    ...textStyle(18, '#2b2b36', '600'),
    fontSize: `${letters(18)}px`,
    align: 'center',
    wordWrap: { width: 300 },
  };
  const words = scene.add.text(0, -20, text, style).setOrigin(0.5, 1);
  const [w, h] = [words.width + 26, words.height + 16];
  const g = scene.add.graphics();
  drawSpeechBubble(g, { x: -w / 2, y: -12 - h, w, h });
  const bubble = scene.add.container(0, 0, [g, words]).setAlpha(0);
  scene.tweens.add({ targets: bubble, alpha: 1, duration: 200 });
  return bubble;
}

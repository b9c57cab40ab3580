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
/** How far to the right of their heads the bubbles may reach: the talents' sign hangs beside the captain. */
const room: Readonly<Record<Speaker, number>> = { captain: 96, shaman: 200 };
const pauseMs = { first: 5000, busy: 5000, between: 60_000 } as const;

export class Talk {
  private readonly bubbles: Partial<Record<Speaker, Container>> = {};
  private next = Phaser.Math.Between(0, SQUARE_EXCHANGES.length - 1);

  constructor(private readonly stage: Stage) {}

  /** Answers for how many milliseconds it is shown. */
  say(who: Speaker, text: string): number {
    const { scene, put } = this.stage;
    const { x, y } = speakerSpots[who];
    this.bubbles[who]?.destroy();
    const bubble = speechBubble(this.stage, text, room[who]).setPosition(x, y - overHead);
    this.bubbles[who] = put(bubble, squareDepth.bubble);

    const duration = 2600 + 55 * text.length;
    scene.time.delayedCall(duration, () => {
      if (this.bubbles[who] !== bubble) return;
      delete this.bubbles[who];
      fadeOutAndDestroy(scene, bubble);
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
function speechBubble({ scene, letters }: Stage, text: string, roomRight: number): Container {
  const style = {
    ...textStyle(18, '#2b2b36', '600'),
    fontSize: `${letters(18)}px`,
    align: 'center',
    wordWrap: { width: 300 },
  };
  const words = scene.add.text(0, -20, text, style).setOrigin(0.5, 1);
  const [w, h] = [words.width + 26, words.height + 16];
  const x = Math.min(-w / 2, roomRight - w);
  words.setX(x + w / 2);
  const g = scene.add.graphics();
  drawSpeechBubble(g, { x, y: -12 - h, w, h });
  const bubble = scene.add.container(0, 0, [g, words]).setAlpha(0);
  scene.tweens.add({ targets: bubble, alpha: 1, duration: 200 });
  return bubble;
}

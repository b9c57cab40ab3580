// Speech bubbles over whoever talks: they follow their speaker and go when they have been read.
import type Phaser from 'phaser';
import { makeCanvas } from '../../../render/smooth-texture.ts';
import { drawSpeechBubble } from '../../../ui/drawing/speech-bubble.ts';
import { legible, textStyle } from '../../../ui/text.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { worldToScreen } from '../geometry.ts';
import { emoteSpot } from '../duel/views/corner.ts';
import { addGroup, addToHud, hudDepths } from '../hud/gauges.ts';
import type { HudPoint, WorldPoint } from '../points.ts';
import { evenLines } from './even-lines.ts';

/** Whoever talks in bubbles: the bubble follows over the head at `pos`, or ends where `tail` says. */
export type Speaker = { pos: WorldPoint } | { tail(): HudPoint };

/** A new text measures its font and takes a canvas, so a bubble that has been read waits hidden for the next line. */
interface Bubble {
  readonly size: number;
  readonly box: Phaser.GameObjects.Container;
  readonly shape: Phaser.GameObjects.Graphics;
  readonly words: Phaser.GameObjects.Text;
  speaker: Speaker | undefined;
  /** By the clock of the scene: when it appeared, and when it begins to fade. */
  since: number;
  until: number;
}

const headRoom = 62;
/** Of a bubble with three lines. */
const tallest = 70;
/** Bubbles stay so far away from the screen's sides. */
const sideRoom = 10;
const weight = '600';
const fadeMs = { in: 200, out: 300 } as const;

export class Bubbles {
  private readonly bubbles: Bubble[] = [];

  constructor(private readonly battle: BattleScene) {}

  has(speaker: Speaker): boolean {
    const { now } = this.battle.time;
    return this.bubbles.some((bubble) => bubble.speaker === speaker && now < bubble.until);
  }

  /** Whether what this speaker says would lie behind a bar along the top edge. */
  isCovered(speaker: Speaker): boolean {
    return this.anchor(speaker).y - tallest < (this.battle.mode.topTaken ?? 0);
  }

  /** Takes the place of what the speaker was saying. */
  show(speaker: Speaker, text: string, width: number, ms: number): void {
    const { battle, bubbles } = this;
    for (const bubble of bubbles) if (bubble.speaker === speaker) putAway(bubble);
    const drawn = width > 200 ? 13 : 12;
    const size = legible(drawn, 'sentence');
    const bubble = bubbles.find((one) => !one.speaker && one.size === size) ?? this.add(size);
    const { box, shape, words } = bubble;
    const at = this.anchor(speaker);
    words.setText(evenLines(text, (width * size) / drawn, (word) => wordWidth(word, size)));
    const w = words.width + 20;
    // In a duel the shaman leaves the corner to the emotes.
    const yields = battle.mode.duel && speaker === battle.villagers.shaman;
    words.x = sideShift(at.x, w, yields ? emoteSpot(battle.touch).x - 264 : hudFrame.w - sideRoom);
    const h = words.height + 12;
    drawSpeechBubble(shape.clear(), { x: words.x - w / 2, y: -8 - h, w, h }, { rimWidth: 2, radius: 9 });
    // In front of those that were there before.
    battle.layers.hud.bringToTop(box).sort('depth');
    box.setPosition(at.x, at.y).setAlpha(0).setVisible(true);
    bubble.speaker = speaker;
    bubble.since = battle.time.now;
    bubble.until = bubble.since + ms;
  }

  follow(): void {
    const { now } = this.battle.time;
    for (const bubble of this.bubbles) {
      const { speaker, box, since, until } = bubble;
      if (!speaker) continue;
      const left = 1 - (now - until) / fadeMs.out;
      const { x, y } = this.anchor(speaker);
      if (left <= 0) putAway(bubble);
      else box.setPosition(x, y).setAlpha(Math.min(1, (now - since) / fadeMs.in, left));
    }
  }

  private add(size: number): Bubble {
    const { battle } = this;
    const style = { ...textStyle(size, '#2b2b36', weight), align: 'center' };
    const words = battle.add.text(0, -14, '', style).setOrigin(0.5, 1);
    const shape = battle.add.graphics();
    const box = addToHud(battle, addGroup(battle, 0, 0, [shape, words]), hudDepths.speech);
    const bubble = { size, box, shape, words, speaker: undefined, since: 0, until: 0 };
    this.bubbles.push(bubble);
    return bubble;
  }

  private anchor(speaker: Speaker): HudPoint {
    return 'tail' in speaker ? speaker.tail() : worldToScreen(speaker.pos.x, speaker.pos.y - headRoom);
  }
}

function putAway(bubble: Bubble): void {
  bubble.speaker = undefined;
  bubble.box.setVisible(false);
}

/** Measures words; made with the first of them. */
let ruler: CanvasRenderingContext2D | undefined;
const measured = new Map<string, number>();

function wordWidth(word: string, size: number): number {
  const name = `${size} ${word}`;
  let width = measured.get(name);
  if (width === undefined) {
    ruler ??= makeCanvas(1, 1).getContext('2d')!;
    ruler.font = `${weight} ${size}px ${THEME.font}`;
    width = ruler.measureText(word).width;
    measured.set(name, width);
  }
  return width;
}

/** How far a box slides sideways to stay on screen; its tail keeps pointing at the speaker. */
function sideShift(x: number, w: number, right: number): number {
  const most = Math.max(0, w / 2 - 20);
  const low = sideRoom - (x - w / 2);
  const high = right - (x + w / 2);
  return Math.min(most, Math.max(-most, Math.max(0, low) + Math.min(0, high)));
}

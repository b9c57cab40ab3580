// Speech bubbles over whoever talks: they follow their speaker and go when they have been read.
import type Phaser from 'phaser';
import { addStillGraphics } from '../../../fx/still-graphics.ts';
import { makeCanvas } from '../../../ombrel/smooth-texture.ts';
import { textStyle } from '../../../ui/text.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { fadeOutAndDestroy } from '../clips.ts';
import { addGroup, addToHud } from '../hud/gauges.ts';
import type { HudPoint } from '../points.ts';
import type { Speaker } from './kinds.ts';

interface Bubble {
  speaker: Speaker;
  box: Phaser.GameObjects.Container;
  until: number;
  /** Its time is up and it fades. */
  fades?: true;
}

const ink = 0x2b2b36;
const depth = 30;
const headRoom = 62;
/** Bubbles stay so far away from the screen's sides. */
const sideRoom = 10;
const weight = '600';

/** Measures words; made with the first of them. */
let ruler: CanvasRenderingContext2D | undefined;

export class Bubbles {
  private bubbles: Bubble[] = [];

  constructor(private readonly battle: BattleScene) {}

  has(speaker: Speaker): boolean {
    return this.bubbles.some((bubble) => bubble.speaker === speaker && !bubble.fades);
  }

  /** Takes the place of what the speaker was saying. */
  show(speaker: Speaker, text: string, width: number, ms: number): void {
    const { battle } = this;
    for (const { box } of this.bubbles.filter((bubble) => bubble.speaker === speaker)) box.destroy();
    const at = this.anchor(speaker);
    const size = width > 200 ? 13 : 12;
    const style = {
      ...textStyle(size, '#2b2b36', weight),
      align: 'center',
      wordWrap: { width: evenWidth(text, size, width) },
    };
    const words = battle.add.text(0, -14, text, style).setOrigin(0.5, 1);
    const w = words.width + 20;
    const h = words.height + 12;
    words.x = sideShift(at.x, w);
    const left = words.x - w / 2;
    const g = addStillGraphics(battle);
    g.fillStyle(0x000000, 0.22).fillRoundedRect(left + 1, -8 - h + 3, w, h, 9);
    g.fillStyle(0xffffff, 0.97).fillRoundedRect(left, -8 - h, w, h, 9);
    g.lineStyle(2, ink, 0.9).strokeRoundedRect(left, -8 - h, w, h, 9);
    g.fillStyle(0xffffff, 1).fillTriangle(-6, -9.5, 6, -9.5, 0, 0);
    g.lineStyle(2, ink, 0.9).lineBetween(-6, -8, 0, 0).lineBetween(6, -8, 0, 0);
    const box = addToHud(battle, addGroup(battle, at.x, at.y, [g, words]).setAlpha(0), depth);
    battle.tweens.add({ targets: box, alpha: 1, duration: 200 });
    this.bubbles = this.bubbles.filter((bubble) => bubble.speaker !== speaker);
    this.bubbles.push({ speaker, box, until: battle.time.now + ms });
  }

  follow(time: number): void {
    if (this.bubbles.length === 0) return;
    for (const bubble of this.bubbles) {
      const { x, y } = this.anchor(bubble.speaker);
      bubble.box.setPosition(x, y);
      if (time < bubble.until || bubble.fades) continue;
      bubble.fades = true;
      fadeOutAndDestroy(this.battle, bubble.box);
    }
    this.bubbles = this.bubbles.filter(({ box }) => box.active);
  }

  private anchor({ pos }: Speaker): HudPoint {
    return this.battle.toHud(pos.x, pos.y - headRoom);
  }
}

/** The narrowest of a few widths that needs no further line, so that no word is left alone on the last one. */
function evenWidth(text: string, size: number, width: number): number {
  ruler ??= makeCanvas(1, 1).getContext('2d')!;
  ruler.font = `${weight} ${size}px ${THEME.font}`;
  const space = ruler.measureText(' ').width;
  const words = text.split(' ').map((word) => ruler!.measureText(word).width);
  const least = countLines(words, space, width);
  const narrower = [0.55, 0.65, 0.75, 0.85].map((share) => share * width);
  return narrower.find((wrap) => countLines(words, space, wrap) === least) ?? width;
}

/** The text's own way to wrap: it counts the space behind a word, too. */
function countLines(words: readonly number[], space: number, width: number): number {
  let lines = 1;
  let left = width;
  words.forEach((word, at) => {
    const room = at < words.length - 1 ? word + space : word;
    if (room > left && at > 0) {
      lines++;
      left = width;
    }
    left -= room;
  });
  return lines;
}

/** How far a box slides sideways to stay on screen; its tail keeps pointing at the speaker. */
function sideShift(x: number, w: number): number {
  const most = Math.max(0, w / 2 - 20);
  const low = sideRoom - (x - w / 2);
  const high = hudFrame.w - sideRoom - (x + w / 2);
  return Math.min(most, Math.max(-most, Math.max(0, low) + Math.min(0, high)));
}

// The forge's one line to the player, and the tip over a button.
import type { GameObjects, Scene } from 'phaser';
import { Pen } from '../../ui/drawing/pen.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import { addFrameLayer, overlayDepth } from '../../ui/screen/frame-layer.ts';
import { THEME } from '../../ui/theme.ts';
import { drawDarkPanel } from '../../ui/widgets/panels.ts';
import { closeOnTap, explain } from '../../ui/widgets/press.ts';
import { tones } from './layout.ts';

export interface Speech {
  /** Takes the place of the last line; an empty one only takes it away. One that is `waiting` stays until the next. */
  say(text: string, kind?: 'news' | 'bad' | 'waiting'): void;
  /**
   * Explains a button without covering what stands beside it. `readFirst` for one that destroys something: a finger's
   * first tap only reads.
   */
  tip(over: GameObjects.Container | GameObjects.Zone, title: string, text: string, readFirst?: boolean): void;
}

const lineColors = { news: '#c8f0b8', bad: tones.paleRed, waiting: tones.cream } as const;
const tipWidth = 250;

export function makeSpeech(scene: Scene, aboveCoach: boolean): Speech {
  const layer = addFrameLayer(scene, overlayDepth.toast);
  const [line, tip] = [scene.add.container(), scene.add.container()];
  layer.add([line, tip]);
  const hideTip = (): void => void (tip.active && tip.removeAll(true));

  return {
    say: (text, kind = 'news') => {
      scene.tweens.killTweensOf(line);
      const pen = new Pen(line.removeAll(true).setAlpha(1));
      if (!text) return;
      const y = FRAME.h - (aboveCoach ? 210 : 20);
      const { width } = pen.text(640, y, text, 17, { color: lineColors[kind], bold: true, fit: 1200 });
      pen.g.fillStyle(0x1b1410, 0.94).fillRoundedRect(640 - width / 2 - 18, y - 16, width + 36, 32, 16);
      if (kind === 'waiting') return;
      scene.tweens.add({ targets: line, alpha: 0, delay: Math.max(2600, 60 * text.length), duration: 300 });
    },
    tip: (over, title, text, readFirst) => {
      const show = (): void => {
        hideTip();
        const pen = new Pen(tip);
        pen.text(14, 20, title, 14, { color: THEME.accentText, bold: true, from: 'left' });
        const words = pen.text(14, 32, text, 14, { color: THEME.text, from: 'left', wrap: tipWidth - 28 });
        const h = words.height + 44;
        drawDarkPanel(pen.g, 0, 0, tipWidth, h, { alpha: 1 });
        closeOnTap(tip, { w: tipWidth, h }, close);
        const { tx, ty } = over.getWorldTransformMatrix();
        const { x, y } = layer.getLocalPoint(tx, ty);
        // Below the button's price, or above the button where there is no room.
        const top = y + 56 + h < FRAME.h ? y + 56 : Math.max(8, y - 32 - h);
        tip.setPosition(Math.min(x - tipWidth / 2, FRAME.w - 8 - tipWidth), top);
      };
      const close = explain(scene, over, { show, hide: hideTip, readFirst });
    },
  };
}

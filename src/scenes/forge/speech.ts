// The forge's one line to the player, and the tip over a button.
import type { GameObjects, Input, Scene, Time } from 'phaser';
import { Pen } from '../../ui/drawing/pen.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import { addFrameLayer, overlayDepth } from '../../ui/screen/frame-layer.ts';
import { THEME } from '../../ui/theme.ts';
import { drawDarkPanel } from '../../ui/widgets/panels.ts';
import { tones } from './layout.ts';

export interface Speech {
  /** Takes the place of the last line. One that is `waiting` stays until the next. */
  say(text: string, kind?: 'news' | 'bad' | 'waiting'): void;
  /** Shows a tip above the object for as long as the mouse is on it. After a finger it stays long enough to read. */
  tip(over: GameObjects.Container | GameObjects.Zone, title: string, text: string): void;
}

const lineColors = { news: '#c8f0b8', bad: tones.paleRed, waiting: tones.cream } as const;
const tipWidth = 250;
const tipStaysMs = 4000;

export function makeSpeech(scene: Scene, aboveCoach: boolean): Speech {
  const layer = addFrameLayer(scene, overlayDepth.toast);
  const [line, tip] = [scene.add.container(), scene.add.container()];
  layer.add([line, tip]);
  let fading: Time.TimerEvent | undefined;
  const hideTip = (): void => {
    fading?.remove();
    if (tip.active) tip.removeAll(true);
  };
  const leaveTip = ({ wasTouch }: Input.Pointer): void => {
    if (wasTouch) fading = scene.time.delayedCall(tipStaysMs, hideTip);
    else hideTip();
  };

  return {
    say: (text, kind = 'news') => {
      scene.tweens.killTweensOf(line);
      const pen = new Pen(line.removeAll(true).setAlpha(1));
      const y = FRAME.h - (aboveCoach ? 210 : 20);
      const { width } = pen.text(640, y, text, 17, { color: lineColors[kind], bold: true, fit: 1200 });
      pen.g.fillStyle(0x1b1410, 0.94).fillRoundedRect(640 - width / 2 - 18, y - 16, width + 36, 32, 16);
      if (kind === 'waiting') return;
      scene.tweens.add({ targets: line, alpha: 0, delay: Math.max(2600, 60 * text.length), duration: 300 });
    },
    tip: (over, title, text) => {
      const show = (): void => {
        hideTip();
        const pen = new Pen(tip);
        pen.text(14, 20, title, 14, { color: THEME.accentText, bold: true, from: 'left' });
        const words = pen.text(14, 32, text, 14, { color: THEME.text, from: 'left', wrap: tipWidth - 28 });
        const h = words.height + 44;
        drawDarkPanel(pen.g, 0, 0, tipWidth, h, { alpha: 1 });
        const { tx, ty } = over.getWorldTransformMatrix();
        const { x, y } = layer.getLocalPoint(tx, ty);
        tip.setPosition(Math.min(x - tipWidth / 2, FRAME.w - 8 - tipWidth), Math.max(8, y - 32 - h));
      };
      over
        .on('pointerover', show)
        .on('pointerdown', show)
        .on('pointerout', leaveTip)
        .once('destroy', hideTip);
    },
  };
}

// A framed card over a veil. Nothing below it can be pressed, scrolled or reached by keys; Escape closes the top one.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { isNoticed, waitUntilNoticed } from '../../render/noticed.ts';
import { sfx } from '../audio.ts';
import { addIcon } from '../drawing/pictures.ts';
import { fitText, textStyle } from '../text.ts';
import { COLORS, NO_HAND_CURSOR } from '../theme.ts';
import { makeButton } from '../widgets/button.ts';
import { framePanel } from '../widgets/panels.ts';
import { onClick } from '../widgets/press.ts';
import { closeButton } from '../widgets/round-buttons.ts';
import { stackDialog, topDialog } from './dialog-stack.ts';
import { FRAME } from './fit.ts';
import { addFrameLayer, overlayDepth } from './frame-layer.ts';
import { keyStop } from './key-stops.ts';
import { beginVisit, type Visit } from './visit.ts';

export interface DialogOptions {
  w: number;
  h: number;
  /** Of its middle; otherwise that of the frame. */
  y?: number;
  title?: string;
  /** Only the veil: the caller draws the card. */
  bare?: boolean;
  /** False for a question that must be answered: no cross, and neither Escape nor the veil closes it. */
  dismissable?: boolean;
  /** False for a card that has a button of its own to close it. */
  cross?: boolean;
  /** The player has not asked for it. */
  uninvited?: boolean;
  /** The player has closed it by the cross, the veil or Escape. */
  onDismiss?(): void;
}

/** It is a visit of its own, which ends when it closes or its scene is left. */
export interface Dialog extends Visit {
  /** What it shows goes in here; the origin is the card's middle. */
  readonly body: GameObjects.Container;
  close(): void;
}

export function openDialog(scene: Scene, options: DialogOptions): Dialog {
  const { w, h, y = FRAME.h / 2, title, bare = false, dismissable = true, uninvited = false } = options;
  const layer = addFrameLayer(scene, overlayDepth.dialog);
  const visit = beginVisit();
  layer.once('destroy', visit.end);
  stackDialog(scene, layer);

  const close = (): void => {
    if (!visit.open) return;
    layer.destroy();
  };
  const dismiss = (): void => {
    if (!dismissable) return;
    sfx.tick();
    close();
    options.onDismiss?.();
  };
  const escape = ({ repeat }: KeyboardEvent): void => {
    if (!repeat && topDialog(scene) === layer && isNoticed(layer)) dismiss();
  };
  const { keyboard } = scene.input;
  keyboard?.on('keydown-ESC', escape);
  visit.onLeave(() => keyboard?.off('keydown-ESC', escape));

  // Large enough for the widest and for the tallest canvas.
  const veil = scene.add.rectangle(FRAME.w / 2, FRAME.h / 2, 2 * FRAME.w, 2 * FRAME.h, 0x0b0b12, 0.62);
  onClick(scene, veil.setInteractive(NO_HAND_CURSOR), dismiss);
  const card = scene.add.container(FRAME.w / 2, y);
  card.add(scene.add.zone(0, 0, w + 8, h + 8).setInteractive(NO_HAND_CURSOR));
  if (!bare) {
    const g = scene.add.graphics();
    card.add([g, ...framePanel(g, -w / 2, -h / 2, w, h)]);
  }
  if (title !== undefined) {
    const heading = scene.add.text(0, -h / 2 + 40, title, textStyle(26, COLORS.ink, '700')).setOrigin(0.5);
    card.add(fitText(heading, w - 110, 16));
  }
  const body = scene.add.container();
  card.add(body);
  if (options.cross ?? dismissable) {
    const cross = closeButton(scene, w / 2 - 24, -h / 2 + 24);
    onClick(scene, cross, dismiss);
    card.add(keyStop(cross, { press: dismiss }));
  }
  layer.add([veil, card]);
  if (uninvited) waitUntilNoticed(layer);
  scene.tweens.add({ targets: veil.setAlpha(0.3), alpha: 1, duration: 140 });
  scene.tweens.add({ targets: card.setScale(0.92), scale: 1, duration: 180, ease: 'Back.easeOut' });

  return {
    body,
    close,
    get open() {
      return visit.open;
    },
    onLeave: visit.onLeave,
    whileHere: visit.whileHere,
  };
}

export interface Question {
  title: string;
  text: string;
  /** The labels of the two buttons. */
  yes: string;
  no?: string;
  /** Name of a picture over the text. */
  icon?: string;
  /** Saying yes cannot be undone: its button is red. */
  danger?: boolean;
}

/** Whether the player said yes; closing it is a no. Never settles when the scene is left first. */
export function askToConfirm(scene: Scene, question: Question): Promise<boolean> {
  const { title, text, yes, no = translate('Not now'), icon, danger = false } = question;
  const w = 560;
  const style = {
    ...textStyle(19, COLORS.inkSoft),
    align: 'center',
    lineSpacing: 4,
    wordWrap: { width: w - 80 },
  };
  const words = scene.add.text(0, 0, text, style).setOrigin(0.5, 0);
  const picture = icon === undefined ? undefined : addIcon(scene, icon, 0, 0, 84);
  const above = picture ? 166 : 76;
  const h = above + words.height + 112;

  return new Promise((resolve) => {
    const dialog = openDialog(scene, { w, h, title, onDismiss: () => resolve(false) });
    const button = (x: number, label: string, color: number, answer: boolean): GameObjects.Container => {
      const press = (): void => {
        if (answer) sfx.select();
        else sfx.tick();
        dialog.close();
        resolve(answer);
      };
      return makeButton(scene, x, h / 2 - 56, 226, 56, label, press, { color, size: 20 });
    };
    if (picture) dialog.body.add(picture.setY(-h / 2 + 112));
    dialog.body.add([
      words.setY(-h / 2 + above),
      button(-123, no, COLORS.slate, false),
      button(123, yes, danger ? COLORS.red : COLORS.green, true),
    ]);
  });
}

// Page elements that lie on a place of the design frame, and the most common of them: a line to type in.
import type { GameObjects } from 'phaser';
import { keepToCode } from './code-input.ts';
import { dialogsChanged, isCovered } from './dialog-stack.ts';
import { translate } from '../../i18n/translate.ts';
import { playsByTouch, type Area } from './fit.ts';
import { makeElement, setStyles, swallowEvents } from './page-kit.ts';

type Container = GameObjects.Container;

/**
 * Lays the element over an area of the container. It follows the canvas, hides under a dialog, and is removed with the
 * container or by the function returned. Its CSS variable `--unit` is the length of one unit of the frame.
 */
export function layOver(parent: Container, area: Area, element: HTMLElement): () => void {
  const { scene } = parent;
  let placed = '';
  const place = (): void => {
    const { left, top, width } = scene.scale.canvasBounds;
    const pixel = width / scene.scale.width;
    const matrix = parent.getWorldTransformMatrix();
    const { x, y } = matrix.transformPoint(area.x, area.y);
    const unit = matrix.scaleX * pixel;
    const box = {
      left: `${left + x * pixel}px`,
      top: `${top + y * pixel}px`,
      width: `${area.w * unit}px`,
      height: `${area.h * unit}px`,
    };
    if (placed === Object.values(box).join()) return;
    placed = Object.values(box).join();
    setStyles(element, box).style.setProperty('--unit', `${unit}px`);
  };
  const cover = (): void => {
    element.style.visibility = isCovered(scene, parent) ? 'hidden' : '';
  };
  const remove = (): void => {
    scene.events.off('postupdate', place).off(dialogsChanged, cover);
    parent.off('destroy', remove);
    element.remove();
  };

  swallowEvents(setStyles(element, { position: 'fixed', boxSizing: 'border-box' }));
  place();
  cover();
  scene.events.on('postupdate', place).on(dialogsChanged, cover);
  parent.once('destroy', remove);
  document.body.append(element);
  return remove;
}

export interface TextFieldOptions {
  /** What a screen reader calls it. */
  label: string;
  maxLength: number;
  value?: string;
  placeholder?: string;
  /** For codes: spaced capitals, and no spell check. */
  code?: boolean;
  /** Takes the focus at once, with its text selected. */
  focus?: boolean;
  /** These two get the text without the spaces at its ends. */
  onEnter(text: string): void;
  onBlur?(text: string): void;
  onEscape?(): void;
}

export interface TextField {
  readonly input: HTMLInputElement;
  /** Nothing is heard from it afterwards. It also goes with its container. */
  remove(): void;
}

/** How high a field is for a finger, and the button beside it: not every phone's keyboard has an Enter key. */
export const fingerFieldHeight = 80;
const tickGap = 10;

/** Keys typed into it never reach the game. Its look stands in play.css. For a finger it is higher than its area. */
export function addTextField(parent: Container, area: Area, options: TextFieldOptions): TextField {
  const { label, maxLength, value = '', placeholder = '', code = false, focus = true } = options;
  const input = Object.assign(makeElement('input'), { maxLength, value, placeholder, spellcheck: false });
  input.className = code ? 'text-field code' : 'text-field';
  input.ariaLabel = label;
  input.autocomplete = 'off';
  input.autocapitalize = code ? 'characters' : 'words';
  input.enterKeyHint = 'done';

  const text = code ? keepToCode(input, maxLength) : (): string => input.value.trim();
  input.addEventListener('keydown', ({ key, isComposing, repeat }) => {
    if (isComposing || repeat) return;
    if (key === 'Enter') options.onEnter(text());
    if (key === 'Escape') (options.onEscape ?? blur)();
  });

  // Phaser prevents what a press on the canvas would do by itself, which is to take the focus.
  const blur = (): void => input.blur();
  const blurred = (): void => options.onBlur?.(text());
  const pointers = parent.scene.input.on('pointerdown', blur);
  input.addEventListener('blur', blurred);
  const remove = (): void => {
    input.removeEventListener('blur', blurred);
    pointers.off('pointerdown', blur);
    takeAway();
    takeTickAway?.();
  };
  // Before `layOver` hears of it: an element that is removed loses the focus.
  parent.once('destroy', remove);
  const { field, tick } = playsByTouch() ? fingerAreas(area) : { field: area };
  const takeAway = layOver(parent, field, input);
  const takeTickAway =
    tick &&
    layOver(
      parent,
      tick,
      makeTick(() => options.onEnter(text())),
    );
  if (focus) {
    input.focus();
    input.select();
  }
  return { input, remove };
}

/** The field, and to its right the button that ends it. */
function fingerAreas({ x, y, w, h }: Area): { field: Area; tick: Area } {
  const size = fingerFieldHeight;
  const top = y + (h - size) / 2;
  return {
    field: { x, y: top, w: w - size - tickGap, h: size },
    tick: { x: x + w - size, y: top, w: size, h: size },
  };
}

function makeTick(press: () => void): HTMLElement {
  const tick = makeElement('button', {}, '✓');
  tick.className = 'text-field-tick';
  tick.ariaLabel = translate('Done');
  // The field keeps the focus, and with it the keyboard.
  tick.addEventListener('mousedown', (event) => event.preventDefault());
  tick.addEventListener('click', press);
  return tick;
}

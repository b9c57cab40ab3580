// What forms over the canvas are built of: buttons, fields, switches and rows of choices. Their look is in sheet.css.
import { translate } from '../../i18n/translate.ts';
import { sfx } from '../audio.ts';
import { splitGlyph } from '../drawing/glyphs.ts';
import { makeElement } from './page-kit.ts';

/** A string among them is text, never markup; `false` is left out. */
export type Content = Node | string | false | undefined;

export function el<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  className: string,
  ...content: Content[]
): HTMLElementTagNameMap[Tag] {
  const element = Object.assign(makeElement(tag), { className });
  element.append(...content.filter((part) => part !== false && part !== undefined));
  return element;
}

export const iconElement = (name: string): HTMLImageElement =>
  Object.assign(el('img', 'icon'), { src: `/assets/icons/${name}.png`, alt: '', draggable: false });

/** A label of the game's own, with an icon in the place of its emoji. */
export function labelled(label: string): Content[] {
  const { icon, words } = splitGlyph(label);
  return [icon !== undefined && iconElement(icon), words];
}

/** Gives the element the wooden frame of the game's dialogs. */
export function frameElement<Card extends HTMLElement>(element: Card): Card {
  element.classList.add('framed');
  return element;
}

// Buttons

export function plainButton(
  className: string,
  onClick: () => void,
  ...content: Content[]
): HTMLButtonElement {
  const button = Object.assign(el('button', className, ...content), { type: 'button' });
  button.addEventListener('click', onClick);
  return button;
}

export type SheetTone = 'beige' | 'green' | 'gold';

export const sheetButton = (label: string, tone: SheetTone, onClick: () => void): HTMLButtonElement =>
  plainButton(`sheet-button ${tone}`, onClick, ...labelled(label));

export const sheetChip = (label: string, tone: SheetTone, onClick: () => void): HTMLButtonElement =>
  plainButton(`sheet-button small ${tone}`, onClick, ...labelled(label));

export const closeButtonElement = (onClick: () => void): HTMLButtonElement =>
  Object.assign(plainButton('sheet-close', onClick), { ariaLabel: translate('Close') });

export function pillButton(
  label: string,
  on: boolean,
  onChange: (on: boolean) => void,
  hint?: string,
): HTMLButtonElement {
  const state = el('small', 'state');
  const show = (): void => {
    pill.ariaChecked = String(on);
    state.textContent = translate(on ? 'ON' : 'OFF');
  };
  const flip = (): void => {
    on = !on;
    sfx.tick();
    show();
    onChange(on);
  };
  const aside = hint !== undefined && el('small', 'hint', hint);
  const pill = plainButton('sheet-switch', flip, el('span', 'track'), label, state, aside);
  pill.role = 'switch';
  show();
  return pill;
}

export interface Choice<Value> {
  value: Value;
  label: string;
}

/** Its buttons stay when another is chosen, and so does the focus. */
export function choiceRow<Value>(
  choices: readonly Choice<Value>[],
  chosen: Value,
  onChange: (value: Value) => void,
): HTMLElement {
  const show = (now: Value): void =>
    buttons.forEach((button, n) => (button.ariaPressed = String(choices[n]!.value === now)));
  const buttons = choices.map(({ value, label }) => {
    const choose = (): void => {
      sfx.tick();
      show(value);
      onChange(value);
    };
    return plainButton('sheet-choice', choose, ...labelled(label));
  });
  show(chosen);
  return el('div', 'sheet-row', ...buttons);
}

// Fields

type Typing = HTMLInputElement | HTMLTextAreaElement;

type Shared =
  | 'value'
  | 'maxLength'
  | 'placeholder'
  | 'ariaLabel'
  | 'autofocus'
  | 'autocapitalize'
  | 'spellcheck'
  | 'inputMode';
type FieldSettings<Field extends Typing, Own extends keyof Field> = Partial<Pick<Field, Shared | Own>>;

function typedInto<Field extends Typing>(field: Field, onInput?: (text: string) => void): Field {
  field.addEventListener('input', () => onInput?.(field.value));
  return field;
}

export const textInput = (
  settings: FieldSettings<HTMLInputElement, 'type' | 'min' | 'step'>,
  onInput?: (text: string) => void,
): HTMLInputElement =>
  typedInto(Object.assign(el('input', 'sheet-input'), { autocomplete: 'off' }, settings), onInput);

export const textArea = (
  settings: FieldSettings<HTMLTextAreaElement, 'rows'>,
  onInput?: (text: string) => void,
): HTMLTextAreaElement => typedInto(Object.assign(el('textarea', 'sheet-input'), settings), onInput);

export function dropDown(choices: readonly Choice<string>[]): HTMLSelectElement {
  return el('select', 'sheet-input', ...choices.map(({ value, label }) => new Option(label, value)));
}

/** Only a single field gets a `label` element: around buttons, a click on the words would press the first of them. */
export function formField(label: string, control: HTMLElement, ...hints: Content[]): HTMLElement {
  const isField = control.matches('input, textarea, select');
  const lines = hints.map((hint) => (typeof hint === 'string' ? el('small', 'hint', hint) : hint));
  const field = el(isField ? 'label' : 'div', 'sheet-field', label, control, ...lines);
  if (isField) control.ariaLabel = label;
  else Object.assign(field, { role: 'group', ariaLabel: label });
  return field;
}

/** Writes a line that is green, red or neither. */
export function setVerdict(line: HTMLElement, text: string, good?: boolean): void {
  line.textContent = text;
  line.classList.toggle('good', good === true);
  line.classList.toggle('bad', good === false);
}

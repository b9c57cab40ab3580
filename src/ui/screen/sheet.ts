// A form on a framed card over the whole page. It is a modal `dialog`, so the browser keeps the keyboard within it.
import { translate } from '../../i18n/translate.ts';
import { sfx } from '../audio.ts';
import { swallowEvents } from './page-kit.ts';
import { el, frameElement, labelled, sheetButton, type Content } from './sheet-kit.ts';
import type { Visit } from './visit.ts';

const fadeMs = 200;

/** Shows the card until the function returned is called, or the visit ends. Escape and a click beside it `dismiss`. */
export function openOverlay(visit: Visit, title: string, card: HTMLElement, dismiss: () => void): () => void {
  const overlay = Object.assign(el('dialog', 'sheet', frameElement(card)), { ariaLabel: title });
  swallowEvents(overlay);
  overlay.addEventListener('cancel', (event) => {
    // A file picker that is closed says the same.
    if (event.target !== overlay) return;
    event.preventDefault();
    dismiss();
  });
  // A selection that is dragged out of a field also ends in a click out here.
  let pressedBeside = false;
  overlay.addEventListener('pointerdown', ({ target }) => (pressedBeside = target === overlay));
  overlay.addEventListener('click', ({ target }) => pressedBeside && target === overlay && dismiss());

  const close = (): void => {
    overlay.close();
    setTimeout(() => overlay.remove(), fadeMs);
  };
  document.body.append(overlay);
  overlay.showModal();
  visit.onLeave(close);
  return close;
}

/** Enter in a line of text, as a way to say "go on". */
export function onEnterInField(within: HTMLElement, action: () => void): void {
  within.addEventListener('keydown', (event) => {
    if (event.key !== 'Enter' || event.isComposing || !(event.target instanceof HTMLInputElement)) return;
    event.preventDefault();
    if (!event.repeat) action();
  });
}

export interface SheetOptions {
  title: string;
  fields: Content[];
  confirm: string;
  /** Answers what is wrong, and the sheet stays with all that was typed; or nothing, and it closes. */
  onConfirm(): Promise<string | void>;
  /** A third button, which closes the sheet first. */
  extra?: { label: string; press(): void };
}

export function openSheet(visit: Visit, { title, fields, confirm, onConfirm, extra }: SheetOptions): void {
  const problem = Object.assign(el('p', 'sheet-message bad'), { role: 'alert' });
  let sending = false;
  const send = async (): Promise<void> => {
    if (sending) return;
    sending = true;
    problem.textContent = '';
    const why = await visit.whileHere(onConfirm());
    sending = false;
    if (!why) return close();
    sfx.nope();
    problem.textContent = why;
  };
  const dismiss = (): void => {
    sfx.tick();
    close();
  };
  const other = (): void => {
    close();
    extra?.press();
  };

  const buttons = [
    sheetButton(translate('Never mind'), 'beige', dismiss),
    extra && sheetButton(extra.label, 'gold', other),
    sheetButton(confirm, 'green', () => void send()),
  ];
  const card = el(
    'div',
    'sheet-card',
    el('h2', '', ...labelled(title)),
    el('div', 'sheet-body', ...fields),
    problem,
    el('footer', '', ...buttons),
  );
  onEnterInField(card, () => void send());
  const close = openOverlay(visit, title, card, dismiss);
}

// Where letters and notes are written. A field is built once, so no refresh takes the caret or a phone's keyboard.
import { translate } from '../../i18n/translate.ts';
import { sfx } from '../../ui/audio.ts';
import { ownedEmotes } from '../../ui/player/emotes.ts';
import { emoteImage, MESSAGE_MAX_LENGTH } from '../../ui/screen/page-kit.ts';
import type { Draft } from './drafts.ts';
import { box, element, mailButton, type TabView } from './elements.ts';

/**
 * Connects a text area to a draft, which holds the real text: typing writes into the draft, and
 * draw copies the draft's state back to the field, button, error and counter. The caller must run
 * draw whenever the draft changes. The composer adds sending by Enter and a tray of emotes on top
 * of these same parts.
 */
interface WritingOptions {
  draft: Draft;
  label: string;
  max: number;
  rows: number;
  /** Answers whether it has arrived. */
  send(): Promise<boolean>;
}

/** A text area for a draft, with its button, its counter and its line for errors; the caller lays them out. */
export function makeWriting({ draft, label, max, rows, send }: WritingOptions) {
  const field = element('textarea', '');
  Object.assign(field, { rows, maxLength: max, placeholder: label, ariaLabel: label });
  field.addEventListener('input', () => draft.write(field.value));

  const submit = async (): Promise<void> => {
    if (!draft.canSend) return;
    if (await send()) sfx.select();
    else sfx.nope();
  };
  const button = mailButton('button green', () => void submit(), translate('Send'));
  const error = box('error');
  error.role = 'alert';
  const counter = box('counter');

  const draw = (): void => {
    // Written only when it differs, since setting the value of a text area can move the caret.
    if (field.value !== draft.text) field.value = draft.text;
    button.disabled = !draft.canSend;
    if (error.textContent !== draft.error) error.textContent = draft.error;
    counter.textContent = translate('{n} / {max}', { n: draft.text.length, max });
  };
  return { field, button, error, counter, draw };
}

export function makeComposer(draft: Draft, sendLetter: () => Promise<boolean>): TabView {
  const send = async (): Promise<boolean> => {
    field.focus();
    const sent = await sendLetter();
    // The tray is declared further down, which works because send cannot run before the composer
    // is built. A failed send leaves the tray as it was.
    if (sent) tray.hidden = true;
    return sent;
  };
  const label = translate('Write a message...');
  const { field, button, error, counter, draw } = makeWriting({
    draft,
    label,
    max: MESSAGE_MAX_LENGTH,
    rows: 2,
    send,
  });
  field.enterKeyHint = 'send';
  field.addEventListener('keydown', (event) => {
    // Shift+Enter still makes a new line, and an Enter that confirms an input method's word does
    // not send.
    if (event.key !== 'Enter' || event.shiftKey || event.isComposing) return;
    event.preventDefault();
    // Goes through the button because a click on a disabled one does nothing, so an empty or
    // already leaving draft stays put.
    button.click();
  });

  const insert = (code: string): void => {
    // The browser holds only typing to maxLength, not setRangeText, so the limit is checked here.
    // That call fires no input event either, which is why the draft is written by hand below.
    if (field.value.length + code.length > MESSAGE_MAX_LENGTH) return sfx.nope();
    field.setRangeText(code, field.selectionStart, field.selectionEnd, 'end');
    draft.write(field.value);
    sfx.tick();
    field.focus();
  };
  const emotes = ownedEmotes();
  const tray = box(
    'tray',
    ...emotes.map(({ id, label: name }) =>
      named(
        mailButton('', () => insert(`:${id}:`), emoteImage(id, 44)),
        name,
      ),
    ),
  );
  tray.hidden = true;
  const toggleTray = (): void => {
    sfx.tick();
    tray.hidden = !tray.hidden;
  };
  const faces = mailButton('button faces', toggleTray, emotes[0] ? emoteImage(emotes[0].id, 34) : '☺');

  const input = box('row', named(faces, translate('Faces')), field, button);
  return { view: box('composer', tray, input, box('row', error, counter)), draw };
}

const named = (button: HTMLButtonElement, name: string): HTMLButtonElement =>
  Object.assign(button, { title: name, ariaLabel: name });

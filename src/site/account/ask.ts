// A question before something is done.
import { translate } from '../../i18n/translate.ts';
import { el } from '../dom.ts';

/** Closing it any other way than by its yes is a no. */
export function ask(question: string): Promise<boolean> {
  const dialog = el(
    'dialog',
    { className: 'card' },
    el('p', {}, question),
    el(
      'form',
      { method: 'dialog', className: 'ways' },
      el('button', { className: 'button', value: 'yes' }, translate('Yes, ask')),
      el('button', { className: 'button second', value: 'no' }, translate('Not now')),
    ),
  );
  document.body.append(dialog);
  dialog.showModal();
  return new Promise((resolve) => {
    dialog.onclose = () => {
      dialog.remove();
      resolve(dialog.returnValue === 'yes');
    };
  });
}

// Translates the texts that stand in a page's own markup.
import { translate } from '../i18n/translate.ts';

export function translatePage(): void {
  for (const element of document.querySelectorAll('[data-text]')) {
    element.textContent = translate((element.textContent ?? '').trim().replace(/\s+/g, ' '));
  }
}

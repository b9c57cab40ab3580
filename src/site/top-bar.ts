// The bar above every page of the site.
import { currentLanguage, setLanguage, translate, type Language } from '../i18n/translate.ts';

/**
 * Element ids with their English texts, which are what `translate` is given.
 */
const links: Readonly<Record<string, string>> = {
  'nav-home': 'Home',
  'nav-guide': 'Guide',
  'nav-play': 'Play now',
};

export function prepareTopBar(): void {
  for (const [id, text] of Object.entries(links)) {
    const link = document.getElementById(id);
    // A page may leave out any of these links; the others are still translated.
    if (link) link.textContent = translate(text);
  }
  for (const button of document.querySelectorAll<HTMLButtonElement>('#lang button')) {
    const language = button.value as Language;
    // Each button's `value` must be a language code, or it is never marked as the current one.
    button.classList.toggle('on', language === currentLanguage());
    button.onclick = () => setLanguage(language);
  }
}

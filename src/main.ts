// The game's page. Tables translate their texts while they load, so a Spanish page takes its dictionary first.
import { isOlderBrowser } from './older-browsers.ts';
import { prefetchPack } from './files/asset-files.ts';
import { currentLanguage, translate } from './i18n/translate.ts';

const trouble = document.getElementById('trouble');

async function wakeVillage(): Promise<void> {
  // What is needed in any case need not wait for that.
  void import('phaser').catch(() => {});
  for (const pack of ['splash', 'runner', 'gate', 'sounds']) void prefetchPack(pack);
  if (currentLanguage() === 'es') {
    await import('./i18n/spanish.ts').catch((error: unknown) => console.warn('[boot] no dictionary', error));
  }
  for (const line of document.querySelectorAll('[data-line]')) {
    line.textContent = translate(line.textContent.trim().replaceAll(/\s+/g, ' '));
  }
  await import('./game.ts');
}

/** Browsers say of a script that did not arrive that it was a module; any other error is one of the script itself. */
const isLost = (error: unknown): boolean => /module/.test(String(error));

/** The game will not start: the page says so at once, and why, if nobody has yet. */
function tellTrouble(error: unknown): void {
  if (!trouble || trouble.classList.contains('known')) return;
  if (!isLost(error) && (isOlderBrowser || error instanceof SyntaxError)) {
    trouble.textContent = translate('This browser is too old for the village. A newer one will do.');
  }
  trouble.classList.add('known');
}

if (isOlderBrowser) {
  window.addEventListener('error', ({ error }) => tellTrouble(error));
  window.addEventListener('unhandledrejection', ({ reason }) => tellTrouble(reason));
}
wakeVillage().catch((error: unknown) => {
  tellTrouble(error);
  throw error;
});

// The game's page. Tables translate their texts while they load, so a Spanish page takes its dictionary first.
import { isOlderBrowser } from './older-browsers.ts';
import { savesData } from './files/asset-files.ts';
import { currentLanguage, translate } from './i18n/translate.ts';
import { fetchGate, fetchSquareAndFight } from './ui/assets/packs.ts';

const trouble = document.getElementById('trouble');

async function wakeVillage(): Promise<void> {
  // What is needed in any case need not wait for that.
  void Promise.all([import('phaser'), fetchGate()]).then(fetchPastGate, () => {});
  if (currentLanguage() === 'es') {
    await import('./i18n/spanish.ts').catch((error: unknown) => console.warn('[boot] no dictionary', error));
  }
  for (const line of document.querySelectorAll('[data-line]')) {
    line.textContent = translate(line.textContent.trim().replaceAll(/\s+/g, ' '));
  }
  await import('./game.ts');
}

/** The line is free while the gate is made ready. Scripts are only fetched: `boot/behind.ts` runs them. */
function fetchPastGate(): void {
  if (savesData()) return;
  for (const link of document.querySelectorAll<HTMLLinkElement>('link[rel="past-gate"]'))
    link.rel = 'prefetch';
  void fetchSquareAndFight();
}

/** Browsers say of a script that did not arrive that it was a module; any other error is one of the script itself. */
const isLost = (error: unknown): boolean => /module/.test(String(error));

/** The game will not start: the page says so at once, and why. */
function tellTrouble(error: unknown): void {
  if (!trouble || trouble.classList.contains('known')) return;
  if (!isLost(error)) trouble.textContent = whatIsWrong(error);
  trouble.classList.add('known');
}

function whatIsWrong(error: unknown): string {
  if (/WebGL/.test(String(error))) {
    return translate(
      'The village is painted with WebGL, and this browser has none to spare. Switch on hardware acceleration, or try another browser.',
    );
  }
  if (isOlderBrowser || error instanceof SyntaxError) {
    return translate('This browser is too old for the village. A newer one will do.');
  }
  return translate('The village got up and fell over something. Loading the page again sometimes helps.');
}

if (isOlderBrowser) {
  window.addEventListener('error', ({ error }) => tellTrouble(error));
  window.addEventListener('unhandledrejection', ({ reason }) => tellTrouble(reason));
}
wakeVillage().catch((error: unknown) => {
  tellTrouble(error);
  throw error;
});

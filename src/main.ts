// The game's page. Tables translate their texts while they load, so a Spanish page takes its dictionary first.
import { currentLanguage } from './i18n/translate.ts';

// Phaser is the largest file, and need not wait for that.
void import('phaser');
if (currentLanguage() === 'es') {
  await import('./i18n/spanish.ts').catch((error: unknown) => console.warn('[boot] no dictionary', error));
}
await import('./game.ts').catch((error: unknown) => {
  document.getElementById('trouble')?.classList.add('known');
  throw error;
});

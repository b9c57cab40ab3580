// Starts the account page. Whatever fails to load, the player reads something that leads on.
import '../older-browsers.ts';

/** Asks nothing of other scripts, because they may be what failed to load. */
function readsSpanish(): boolean {
  try {
    return localStorage.getItem('cd.lang') === 'es';
  } catch {
    return false;
  }
}

function couldNotOpen(): void {
  const [text, again, or, home] = readsSpanish()
    ? ['No se pudo abrir tu cuenta.', 'Vuelve a intentarlo', 'o', 'vuelve al inicio']
    : ['Your account could not be opened.', 'Try again', 'or', 'go back home'];
  const link = (href: string, words: string): HTMLAnchorElement =>
    Object.assign(document.createElement('a'), { href, textContent: words });
  const card = Object.assign(document.createElement('section'), { className: 'card' });
  card.append(`${text} `, link('/account', again), ` ${or} `, link('/', home), '.');
  document.getElementById('acct-root')?.replaceChildren(card);
}

try {
  // Tables translate their texts while they load, so the dictionary comes first.
  await import('../i18n/spanish-site.ts');
  const { prepareTopBar } = await import('./top-bar.ts');
  prepareTopBar();
  const { mount } = await import('./account/index.ts');
  const [root, corner] = ['acct-root', 'corner'].map((id) => document.getElementById(id));
  if (root && corner) await mount(root, corner);
} catch (error) {
  console.error('[account] the page could not be opened:', error);
  couldNotOpen();
}

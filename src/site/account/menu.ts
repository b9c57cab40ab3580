// The corner of the site's pages: a way to sign in, or the player's own menu.
import { shortAddress } from '../../account/address.ts';
import { translate } from '../../i18n/translate.ts';
import { el, icon } from '../dom.ts';
import type { SiteProfile } from './profile.ts';

export const CREATURE_ICON = 'ombrel';

/**
 * Ends the document listeners of the menu drawn last. It lives outside the function because each
 * drawing has to stop the one before.
 */
let closeMenu: AbortController | undefined;

export function drawProfileMenu(
  corner: HTMLElement,
  profile: SiteProfile | undefined,
  signIn: () => void,
): void {
  // Listeners on the document outlive the elements that are replaced, so without this they would
  // pile up with every drawing. It comes before the signed-out branch, which needs them gone as
  // well.
  closeMenu?.abort();
  if (!profile) {
    const button = el('button', { type: 'button', className: 'pill', onclick: signIn });
    button.append(icon(CREATURE_ICON), translate('Sign in'));
    corner.replaceChildren(button);
    return;
  }

  const closing = new AbortController();
  closeMenu = closing;
  const { signal } = closing;
  const menu = el(
    'div',
    { className: 'menu', hidden: true },
    el(
      'div',
      { className: 'menu-head' },
      el('strong', {}, profile.name),
      profile.wallet ? el('small', {}, shortAddress(profile.wallet)) : undefined,
    ),
    el('a', { href: '/account' }, translate('My account')),
    el('a', { href: '/' }, translate('Home')),
    el('a', { href: '/play' }, translate('Play now')),
    el('button', { type: 'button', onclick: () => void leave() }, translate('Sign out')),
  );
  const button = el(
    'button',
    { type: 'button', className: 'pill', ariaExpanded: 'false', ariaHasPopup: 'true' },
    icon(CREATURE_ICON),
    el('span', { className: 'pill-name' }, profile.name || translate('My account')),
    ' ▾',
  );
  const show = (open: boolean): void => {
    menu.hidden = !open;
    button.ariaExpanded = String(open);
  };
  // The sign-in code is fetched only on this click, so drawing the menu does not need it. Signing
  // out comes before the move to the home page, which would otherwise still find the player signed
  // in.
  const leave = async (): Promise<void> => {
    show(false);
    const { signOut } = await import('./sign-in.ts');
    signOut();
    location.assign('/');
  };
  button.onclick = () => show(Boolean(menu.hidden));
  document.addEventListener(
    'click',
    ({ target }) => {
      // The button is inside the corner, so its click is left to its own handler. Without this
      // test the same click would open the menu and then close it on reaching the document.
      if (!corner.contains(target as Node)) show(false);
    },
    { signal },
  );
  document.addEventListener(
    'keydown',
    ({ key }) => {
      if (key === 'Escape') show(false);
    },
    { signal },
  );
  corner.replaceChildren(button, menu);
}

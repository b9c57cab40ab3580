// The village's page beside the game.
import { takeReturnedSignIn } from '../../account/selka-account/returned.ts';
import { translate } from '../../i18n/translate.ts';
import { drawProfileMenu } from './menu.ts';
import { renderAccountPage } from './render.ts';
import { provenHere } from './sign-in.ts';
import { loadAccountPage, onViewChange, runSiteSignIn, show, view } from './state.ts';

export { drawProfileMenu } from './menu.ts';
export { PROFILE_KEY } from './profile.ts';
export { accountSignIn, provenHere, signOut, walletSignIn } from './sign-in.ts';

/**
 * Registers the drawing first, because everything after it reports through the view. The wallet is
 * null in the profile until it has been read or when there is none.
 */
export async function mount(root: HTMLElement, corner: HTMLElement): Promise<void> {
  document.title = translate('Your village · Ombrel Tarnwick');
  onViewChange(() => {
    const { me, wallet } = view;
    const profile = me && { name: me.player.display_name, wallet: wallet?.wallet ?? null };
    drawProfileMenu(corner, profile, () => void runSiteSignIn('wallet'));
    renderAccountPage(root);
  });

  // A visitor coming back from a sign-in finishes it and nothing else is loaded. A failed return
  // is kept as a bad note, which goes along with whichever page follows.
  const returned = takeReturnedSignIn();
  if (returned && !('error' in returned)) return runSiteSignIn('account', returned);
  const note = returned && { text: returned.error, bad: true };
  if (provenHere()) await loadAccountPage(note);
  else show(note ? { note } : {});
}

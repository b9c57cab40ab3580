// The way out: back to the gate, with nothing of this player left for the next.
import type { Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { messageOf } from '../../net/calls/failures.ts';
import { currentSession, isSignedIn, logOut } from '../../net/identity/session.ts';
import type { Session } from '../../net/types.ts';
import { sfx } from '../../ui/audio.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { isSmallScreen, type Area } from '../../ui/screen/fit.ts';
import { COLORS } from '../../ui/theme.ts';
import { addButtonIcon, makeButton, type Button } from '../../ui/widgets/button.ts';
import { goTo } from '../routes.ts';

/**
 * Three cases: not signed in, signed in with a wallet address, and signed in without one. The
 * first must be asked first, since the other two both speak of logging out.
 */
function leavingWords(session: Session): [label: string, sub: string] {
  if (!isSignedIn(session)) return [translate('Back to the gate'), translate('choose another way in')];
  const sub = session.address
    ? translate('forget this wallet on this device')
    : translate('forget this account on this device');
  return [translate('Log out'), sub];
}

/** `x` and `y` are its middle. */
export function leavingButton(scene: Scene, { x, y, w: least, h }: Area): Button {
  // The button grows around its middle, so on a small screen a narrower area is exceeded equally
  // on the left and right.
  const w = isSmallScreen() ? Math.max(396, least) : least;
  // Read once, when the button is made; a later change of session does not reword it.
  const [label, sub] = leavingWords(currentSession(scene));
  // The way to the menu does not wait for `logOut`: a failure is only logged, and the player
  // leaves all the same.
  const leave = (): void => {
    logOut(scene).catch((error: unknown) => console.warn('[player] logging out:', messageOf(error)));
    sfx.tick();
    goTo(scene, 'Menu');
  };
  const button = makeButton(scene, x, y, w, h, label, leave, { color: COLORS.orange, size: 18, sub });
  addButtonIcon(scene, button, iconKey('signpost'), w, h - 14);
  return button;
}

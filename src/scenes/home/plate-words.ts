// What the square says about the player.
import { shortAddress } from '../../account/address.ts';
import { translate } from '../../i18n/translate.ts';
import { isSignedIn } from '../../net/identity/session.ts';
import type { Session } from '../../net/types.ts';
import { deedById } from '../../td/content/deeds.ts';

/**
 * The player store is passed as this directly, so the words can be tested with plain objects.
 */
export interface Known {
  readonly online: boolean;
  readonly displayName: string;
  readonly wornTitle: string | undefined;
}

/**
 * Offline the display name is ignored: a wallet session shows its shortened address, any other the
 * word for a guest.
 */
export function plateName({ online, displayName }: Known, { mode, address }: Session): string {
  if (online) return displayName;
  return mode === 'wallet' && address ? shortAddress(address) : translate('Guest');
}

/** The worn title with the id of its deed, or else how many stand in the Watch. */
export function plateLine({ online, wornTitle }: Known, inWatch: number): { text: string; deed?: string } {
  // An unknown id and a deed without a title both fall through to the line about the Watch.
  const deed = online && wornTitle ? deedById(wornTitle) : undefined;
  if (deed?.title) return { text: deed.title.name, deed: deed.id };
  const watch = inWatch > 0 ? translate('{n} in the Watch', { n: inWatch }) : translate('no Watch yet');
  // The plate splits this text at the dot with its two spaces on either side, so a change here
  // must be made there too.
  return { text: online ? watch : `${translate('offline')}  ·  ${watch}` };
}

export function signInLine(session: Session): string {
  if (!isSignedIn(session)) return translate('playing as a guest with the house Ombrels');
  const routes = { 'selka-account': 'Selka Account', 'selka-wallet': 'Selka Wallet' };
  // A session without `via` counts as signed in with an address.
  return translate('signed in with {via}', {
    via: session.via ? routes[session.via] : translate('a Selka address'),
  });
}

// What the kit has to know of the player's account. The account's side hands it in when the page starts; until then,
// and in pictures of single widgets, everybody is a guest who owns nothing.
import { setOwnedEmotes } from './emotes.ts';

export interface Belongings {
  /** The name under which this player's choices are kept on the device: a wallet's address, or "guest". */
  who(): string;
  /** Ids of what has been bought, won or handed out. */
  skins(): readonly string[];
  emotes(): readonly string[];
  /** Hears of every change, also of the player. */
  onChange(listener: () => void): void;
}

let belongings: Belongings = {
  who: () => 'guest',
  skins: () => [],
  emotes: () => [],
  onChange: () => {},
};

export function useBelongings(source: Belongings): void {
  belongings = source;
  const refresh = (): void => setOwnedEmotes(source.emotes());
  refresh();
  source.onChange(refresh);
}

export const identityWho = (): string => belongings.who();

export const ownedSkins = (): readonly string[] => belongings.skins();

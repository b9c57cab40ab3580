// Ties the kit to the player's account: what they own here, and what the account changes on this device.
import { hollowSkins } from '../net/hollow.ts';
import { playerStore } from '../net/player-store.ts';
import { storedSession } from '../net/session.ts';
import { sessionWho } from '../net/storage.ts';
import { useBelongings } from './belongings.ts';
import { fitBringItems, setItemBag } from './item-bag.ts';
import { finishTutorialHere, syncTutorialDone } from './tutorial.ts';

/** Called once when the page starts, before the store boots. */
export function connectAccount(): void {
  playerStore.useDevice({ setItemBag, fitBringItems, syncTutorialDone, finishTutorialHere });
  const inventory = () => playerStore.inventory ?? playerStore.inventoryMirror();
  useBelongings({
    who: () => sessionWho(storedSession()),
    skins: () => [...(inventory()?.skins ?? []), ...hollowSkins()],
    emotes: () => inventory()?.emotes ?? [],
    onChange: (listener) => void playerStore.onChange(listener),
  });
}

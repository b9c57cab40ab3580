// Ties the kit to the player's account: what they own here, what the account changes on this device, and how their
// creatures' genes are read.
import { bankKeptNight, hollowSkins } from '../../net/device/hollow.ts';
import { playerStore } from '../../net/player-store.ts';
import { storedSession } from '../../net/identity/session.ts';
import { sessionWho } from '../../net/device/storage.ts';
import { useCreatureMixer } from '../../net/team/team-cards.ts';
import { colorVariantFor, ensureMixer } from '../../ombrel/creatures/figures.ts';
import { readGenes } from '../../ombrel/mixer/genes.ts';
import { useBelongings } from './belongings.ts';
import { knownInventory } from '../../net/village/goods.ts';
import { finishTutorialHere, forgetTutorialProgress, syncTutorialDone } from '../lessons/tutorial.ts';

/** Called once when the page starts, before the store boots. */
export function connectAccount(): void {
  playerStore.useDevice({
    syncTutorialDone,
    finishTutorialHere,
    forgetTutorialProgress,
    bankKeptNight,
  });
  const inventory = () => knownInventory();
  useBelongings({
    who: () => sessionWho(storedSession()),
    skins: () => [...(inventory()?.skins ?? []), ...hollowSkins()],
    emotes: () => inventory()?.emotes ?? [],
    onChange: (listener) => void playerStore.onChange(listener),
  });
  useCreatureMixer({
    colorVariantFor,
    readGenes: (genes) => {
      ensureMixer();
      return readGenes(genes);
    },
  });
}

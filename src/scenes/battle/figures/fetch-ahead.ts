// A fight goes on when the network does not. Once it stands, whatever it may come to show is fetched in the
// background, and a figure that still could not be had is tried again.
import { assetFolder, keepAsset } from '../../../files/asset-files.ts';
import { figureFiles } from '../../../ombrel/creatures/figures.ts';
import { chimeraFiles, SUMMONERS_DIR } from '../../../ombrel/monsters/chimera-loader.ts';
import { slots } from '../../../td/content/creature.ts';
import { SUMMON_IDS } from '../../../td/content/hero-perks.ts';
import { bomberSlime, monsters, runnerWolf, zekBear, zekWolf } from '../../../td/content/monsters.ts';
import type { BattleScene } from '../battle-scene.ts';
import { lostPicture } from '../run-end.ts';

const againMs = 4000;

/** One after the other, the soonest needed first, so that the fight's own requests never wait long. */
export async function fetchAhead(battle: BattleScene): Promise<void> {
  const { visit, heroMember, benchCards } = battle;
  const team = heroMember ? [heroMember, ...benchCards] : benchCards;
  const horde = [...monsters, bomberSlime, runnerWolf, zekBear, zekWolf];
  const shown = [
    ...team.map(
      ({ source }) =>
        async () =>
          figureFiles(source, slots),
    ),
    ...SUMMON_IDS.map((id) => () => chimeraFiles(id, SUMMONERS_DIR)),
    ...horde.map(
      ({ slug }) =>
        () =>
          chimeraFiles(slug),
    ),
    async () => lostPicture.map(({ file }) => assetFolder + file),
  ];
  for (const filesOf of shown) {
    if (!battle.isVisit(visit)) return;
    await Promise.all((await filesOf()).map(keepAsset));
  }
}

/** In a few seconds, if the same board of the same fight is still on screen. */
export function tryAgainLater(battle: BattleScene, again: () => unknown): void {
  const { viewGen } = battle;
  battle.time.delayedCall(againMs, () => {
    if (battle.isCurrent(viewGen)) again();
  });
}

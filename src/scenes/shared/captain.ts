// Who leads the village on screen: runs along the loading bar, speaks in the story, stands in the square.
import type { Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { watchSource, type LookSource } from '../../ombrel/creatures/figures.ts';
import { WATCH_ROSTER, type WatchMember } from '../../td/content/watch.ts';

export interface Captain {
  name: string;
  ombrelClass: string;
  source: LookSource;
}

const registryKey = 'captain';

export const captainOf = (member: WatchMember): Captain => ({
  name: member.name,
  ombrelClass: member.ombrelClass,
  source: watchSource(member),
});

export function setCaptain(scene: Scene, captain: Captain): void {
  scene.registry.set(registryKey, captain);
}

/** The chosen one; else whoever the page's address describes, else the first of the Watch. */
export function getCaptain(scene: Scene): Captain {
  const known = scene.registry.get(registryKey) as Captain | undefined;
  if (known) return known;
  const genes = new URLSearchParams(location.search).get('genes');
  const captain: Captain = genes
    ? { name: translate('Stranger'), ombrelClass: 'Beast', source: { kind: 'genes', genes } }
    : captainOf(WATCH_ROSTER[0]!);
  setCaptain(scene, captain);
  return captain;
}

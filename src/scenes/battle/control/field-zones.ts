// Places on the field that answer a tap, though a thumb may still come down on them to steer.
import type Phaser from 'phaser';
import { takeEveryPress } from '../../../render/double-presses.ts';
import type { Size } from '../../../ui/screen/fit.ts';
import { CLICKABLE } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { WorldPoint } from '../points.ts';
import { onTap } from '../taps.ts';

/** Where two overlap, the higher one has the press. */
const zoneDepths = { crystal: 5, villager: 5.2, totem: 5.4, hero: 11.5 } as const;

/** (x, y) is its middle. It is in world units, and follows the camera. */
export function addFieldZone(
  battle: BattleScene,
  of: keyof typeof zoneDepths,
  { x, y, w, h }: WorldPoint & Size,
  tapped: (pointer: Phaser.Input.Pointer) => void,
): Phaser.GameObjects.Zone {
  const zone = battle.add.zone(x, y, w, h).setInteractive(CLICKABLE);
  battle.layers.inWorld(battle.add.container(0, 0, [zone]).setDepth(zoneDepths[of]));
  battle.gestures.groundZones.add(zone);
  takeEveryPress(zone);
  onTap(zone, (pointer) => {
    const busy = battle.paused || battle.aim.aiming || battle.gestures.dragging;
    if (battle.ready && !busy && !battle.heroControl.stick.steers(pointer)) tapped(pointer);
  });
  return zone;
}

// Who stands in the square: the captain, the shaman, and a keeper before each house.
import type { GameObjects } from 'phaser';
import { watchSource, type LookSource } from '../../ombrel/creatures/figures.ts';
import { findSpeaker } from '../../ombrel/creatures/speakers.ts';
import type { Armature } from '../../ombrel/skeleton/armature.ts';
import { WATCH_ROSTER } from '../../td/content/watch.ts';
import { lateOmbrel } from '../../ui/widgets/late-figure.ts';
import { idleFidgets } from '../../ombrel/clips.ts';
import { getCaptain } from '../shared/captain.ts';
import {
  chooseKeepers,
  keeperSpots,
  speakerSpots,
  squareDepth,
  type FigureSpot,
  type KeptDoor,
  type Speaker,
} from './spots.ts';
import { growOnHover, type Stage } from './stage.ts';

/**
 * What a door needs of its figure: something to place and to grow at once, and a promise for the
 * figure itself.
 */
export interface Actor {
  view: GameObjects.Container;
  /** Settles with nothing when the figure could not be had; the square goes on without it. */
  arrived: Promise<Armature | undefined>;
  grow(on: boolean): void;
}

/**
 * Partial, because a figure without a source has no entry. Whoever looks one up must be ready for
 * `undefined`.
 */
export type Cast = Partial<Record<Speaker | KeptDoor, Actor>>;

/**
 * Answers without waiting for any figure. The captain is entered unconditionally, the shaman only
 * if the speaker has a source, and the keepers as `chooseKeepers` pairs them with doors.
 */
export function addCast(stage: Stage): Cast {
  const captain = getCaptain(stage.scene);
  const cast: Cast = { captain: addActor(stage, captain.source, speakerSpots.captain) };
  const shaman = findSpeaker('shaman').source;
  if (shaman) cast.shaman = addActor(stage, shaman, speakerSpots.shaman);
  for (const [door, member] of chooseKeepers(WATCH_ROSTER, captain.name))
    cast[door] = addActor(stage, watchSource(member), keeperSpots[door]);
  return cast;
}

/**
 * The view exists from the start, so the layout can move it while the figure is still on its way.
 */
function addActor({ scene, put }: Stage, source: LookSource, spot: FigureSpot): Actor {
  const { view, arrived } = lateOmbrel(scene, source, spot);
  // Transparent until the figure is there; the tween below then fades it in over a quarter of a
  // second. If none comes, it stays transparent.
  put(view.setAlpha(0), squareDepth.figure);
  void arrived.then((figure) => {
    if (!figure) return;
    idleFidgets(scene, figure);
    scene.tweens.add({ targets: view, alpha: 1, duration: 250 });
  });
  return { view, arrived, grow: growOnHover(view) };
}

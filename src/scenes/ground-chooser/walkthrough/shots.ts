// The fight's shots, with their trails and marks, over a page of the walkthrough.
import { ShotMarks, ShotTrails, type FieldFit, type Trail } from '../../../fx/shots.ts';
import type { CreatureClass } from '../../../td/content/creature.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import { CLASS_SHOTS, SHOT_ART } from '../../battle/constants.ts';
import { flightTime, shotAngle, shotAt } from '../../battle/fx/shot-path.ts';
import { effectDepth, type Diorama } from './diorama.ts';
import type { Point } from './miniature.ts';

export type Shoot = (cls: CreatureClass, from: Point, target: Point, landed: () => void) => void;

/**
 * Sets up one set of trails and one of marks for the whole page, and answers the function that
 * fires a shot into them. Call it once a page, since it also hooks into the frames and the
 * leaving.
 */
export function addShots(diorama: Diorama): Shoot {
  const { scene } = diorama;
  /** Shots keep the measures of a fight: so many units of the picture make one of those. */
  const unit = 1.66 * diorama.m;
  // Heights and arcs shrink with the figures: 1 at a creature scale of 0.15, about 0.89 at 0.1333.
  const k = diorama.miniature.creatureScale / 0.15;
  const fit = (): FieldFit => ({ ...diorama.fit(), s: diorama.fit().s * unit });
  const trails = new ShotTrails(scene, effectDepth);
  const marks = new ShotMarks(scene, effectDepth);
  diorama.eachFrame((_time, delta) => {
    trails.update(fit(), delta / 1000);
    marks.update(fit());
  });
  diorama.shown.onLeave(() => {
    trails.clear();
    marks.clear();
  });

  return (cls, from, target, landed) => {
    const { style } = CLASS_SHOTS[cls];
    const { h, arc, tint = 0xffffff } = SHOT_ART[style];
    // Asked again on each update, because `target` may be a walking figure whose x and y change
    // during the flight.
    const aim = () => ({ tx: target.x / unit, ty: target.y / unit - 24 * k });
    const path = { x: from.x / unit, y: from.y / unit - 44 * k, ...aim(), arc: arc * k };
    // Measured once at the start, so the flight keeps its length in time even if the target moves.
    const distance = Math.hypot(path.tx - path.x, path.ty - path.y);
    const key = `shot_${style}`;
    // Without a texture nothing is seen flying, but the tween still runs and `landed` is still
    // called.
    const image = diorama.add(hasTexture(scene, key) ? scene.add.image(from.x, from.y, key) : undefined);
    image?.setScale((h * k * unit) / image.height).setTint(tint);
    const trail: Trail = { streak: undefined, moteAt: -Infinity };
    // A page left in mid-flight would not reach `onComplete`, so the trail is dropped here too.
    diorama.shown.onLeave(() => trails.drop(trail));

    const flight = { t: 0 };
    const onUpdate = (): void => {
      // The new aim is written into `path` itself, so the angle below and the mark at landing use
      // the same target as the position.
      const { x, y } = shotAt(Object.assign(path, aim()), flight.t, { x: 0, y: 0 });
      const angle = shotAngle(path, flight.t);
      image
        ?.setPosition(x * unit, y * unit)
        .setRotation(angle)
        .setFlipY(Math.cos(angle) < 0);
      if (trails.ready(cls)) trails.fly(cls, trail, x, y, angle, distance * flight.t, fit(), k);
    };
    const onComplete = (): void => {
      image?.destroy();
      trails.drop(trail);
      if (marks.ready(cls)) marks.land(cls, path.tx, path.ty, target.y / unit, fit(), k);
      landed();
    };
    diorama.tween({ targets: flight, t: 1, duration: 1000 * flightTime(distance), onUpdate, onComplete });
  };
}

// A door of the square as it is seen and pressed: a figure or a post, with a sign over it.
import Phaser from 'phaser';
import { addSmoothImage } from '../../render/pictures.ts';
import { addIcon, hasTexture } from '../../ui/drawing/pictures.ts';
import { skinnedKey } from '../../ui/player/cosmetics.ts';
import { COLORS } from '../../ui/theme.ts';
import type { Actor } from './cast.ts';
import type { DoorSpot } from './door-table.ts';
import { makeSign, type Sign } from './signs.ts';
import { clamp, inView, squareDepth, type Point } from './spots.ts';
import { answerPointer, answerPresses, swinging, type Stage } from './stage.ts';

type Graphics = Phaser.GameObjects.Graphics;

export interface Door {
  readonly sign: Sign;
  /** Between its foot and its sign. */
  middle(): Point;
  /** A door that is not shown keeps its figure or its post, but has no sign and does not light up. */
  show(shown: boolean): void;
}

/**
 * A door has up to four things to press: the box over its foot, the anvil, the house and the sign.
 * All get the same handlers and the same name, so it makes no difference which one is hit.
 */
export function addDoor(stage: Stage, spot: DoorSpot, actor: Actor | undefined, press: () => void): Door {
  const { scene, put } = stage;
  const sign = makeSign(scene, spot);
  const post = spot.art && addPost(scene, spot.art);
  // A zone is placed by its middle, so half the height up makes the box end at the foot, which is
  // the container's origin.
  const zone = scene.add.zone(0, -spot.h / 2, spot.w, spot.h).setName(`${spot.id}-door`);
  const base = put(scene.add.container(0, 0, post ? [post.view, zone] : [zone]), squareDepth.prop);
  if (actor) put(base, squareDepth.doorway);
  const anvil = spot.id === 'mint' ? addIcon(scene, 'anvil', 62, 2, 46)?.setOrigin(0.5, 1) : undefined;

  const hover = (on: boolean): void => {
    // Hidden doors still take the pointer, so the sign's visibility decides whether anything
    // lights up.
    const lit = on && sign.view.visible;
    sign.light(lit);
    actor?.grow(lit);
    post?.stir(lit);
  };
  const handlers = { press, hover };
  answerPointer(zone, handlers);
  if (anvil) base.add(answerPointer(anvil.setName(zone.name), handlers));
  if (spot.house) {
    const { x, y, w, h } = spot.house;
    // Set once and left out of the layout below, because a house belongs to the painting and does
    // not move with the door's foot.
    const house = scene.add.zone(x, y, w, h).setOrigin(0).setName(zone.name);
    put(answerPointer(house, handlers), squareDepth.house);
  }
  put(answerPresses(sign.view.setName(zone.name), handlers), squareDepth.sign);

  // Base, figure and sign are separate objects without a common parent here, so all of them have
  // to be placed again on each layout.
  stage.onLayout((visible) => {
    const { x, y } = inView(visible, spot, spot.margin ?? 60);
    // Half the sign as displayed, and 6 to spare. With a half of 106 and the view starting at 0,
    // the sign of a door at x 60 stands at 106: it leaves the door's middle rather than the
    // canvas.
    const half = (sign.view.width * sign.view.scaleX) / 2 + 6;
    const lift = spot.lift - (sign.painted && actor ? 8 : 0);
    base.setPosition(x, y);
    actor?.view.setPosition(x, y);
    sign.view.setPosition(clamp(x, visible.x0 + half, visible.x1 - half), y - lift);
  });
  return {
    sign,
    // Worked out at each call, since a layout may have moved both. A foot at 612 with its sign at
    // 462 gives 537.
    middle: () => ({ x: base.x, y: (base.y + sign.view.y) / 2 }),
    show: (shown) => {
      sign.view.setVisible(shown);
      // Puts out a door that was lit when it was hidden; otherwise its figure would stay grown.
      if (!shown) hover(false);
    },
  };
}

/** It sways in the wind, and more under the pointer. */
function addPost(scene: Phaser.Scene, { key, h }: NonNullable<DoorSpot['art']>) {
  const view = scene.add.container();
  if (hasTexture(scene, key)) {
    const image = addSmoothImage(scene, skinnedKey(scene, key)).setOrigin(0.5, 1);
    view.add(image.setScale(h / image.height));
  } else view.add(drawPost[key](scene.add.graphics().lineStyle(3, COLORS.outline)));

  // In degrees at the ends of the swing. The counter below multiplies by whatever stands here, so
  // `stir` widens the sway without starting it anew: halfway out, 0.2 becomes 0.45.
  let tilt = 0.4;
  scene.tweens.addCounter({
    from: -1,
    to: 1,
    duration: Phaser.Math.Between(1300, 2000),
    ...swinging,
    // The view turns about its origin, where the foot of the post is, so the foot stays put.
    onUpdate: (tween) => view.setAngle((tween.getValue() ?? 0) * tilt),
  });
  return { view, stir: (on: boolean) => void (tilt = on ? 0.9 : 0.4) };
}

/**
 * Sets only the fill. The outline is the line style that `addPost` gave the graphics beforehand.
 */
const plank = (g: Graphics, color: number, x: number, y: number, w: number, h: number): Graphics =>
  g.fillStyle(color).fillRoundedRect(x, y, w, h, 4).strokeRoundedRect(x, y, w, h, 4);

/** While their pictures are missing. */
const drawPost = {
  sign_road: (g: Graphics): Graphics => {
    plank(g, 0x8a5a33, -7, -128, 14, 128);
    plank(g, 0xc9955a, -34, -118, 88, 28);
    return plank(g, 0xb9844c, -52, -82, 82, 26);
  },
  sign_board: (g: Graphics): Graphics => {
    for (const x of [-34, 24]) plank(g, 0x8a5a33, x, -60, 10, 60);
    plank(g, 0xb9844c, -44, -116, 88, 72);
    plank(g, COLORS.cream, -34, -104, 30, 42);
    return plank(g, COLORS.cream, 4, -100, 30, 32);
  },
};

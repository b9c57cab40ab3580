// A window that cuts off what lies behind it, for the eye and for presses.
import type { GameObjects, Scene } from 'phaser';
import type { Area } from '../screen/fit.ts';

type Container = GameObjects.Container;

export interface ClipWindow {
  /** Goes into the screen's root. */
  view: Container;
  /** What is cut off; it starts at the window's upper left corner. */
  content: Container;
  /** In canvas pixels. */
  window(): Area;
  /** Whether a point of the canvas lies in it. */
  shows(x: number, y: number): boolean;
  /** Lets presses reach new content only where it can be seen. Call it after adding what can be pressed. */
  clipPresses(): void;
}

/**
 * `sideRoom` is what outlines and shadows may reach beyond its sides. While `takesPresses` says no, nothing in it can be
 * pressed.
 */
export function makeClipWindow(
  scene: Scene,
  area: Area,
  sideRoom = 6,
  takesPresses: () => boolean = () => true,
): ClipWindow {
  const content = scene.add.container(area.x, area.y);
  // The window in canvas pixels, wherever the screen's root has put it.
  const window = (): Area => {
    const matrix = view.getWorldTransformMatrix();
    const { x, y } = matrix.transformPoint(area.x, area.y);
    return { x, y, w: area.w * matrix.scaleX, h: area.h * matrix.scaleY };
  };
  const shows = (x: number, y: number): boolean => {
    const box = window();
    return x >= box.x && x <= box.x + box.w && y >= box.y && y <= box.y + box.h;
  };
  const view = scene.add.customcontext(0, 0, [content], (context) => {
    const { x, y, w, h } = window();
    const side = sideRoom * view.getWorldTransformMatrix().scaleX;
    context.setScissorBox(Math.round(x - side), Math.round(y), Math.round(w + 2 * side), Math.round(h));
  });

  const clipped = new WeakSet<GameObjects.GameObject>();
  const clip = (part: GameObjects.GameObject): void => {
    const { input } = part;
    if (input && !clipped.has(part)) {
      clipped.add(part);
      const hits = input.hitAreaCallback;
      input.hitAreaCallback = (hitArea: object, x: number, y: number, pressed: GameObjects.GameObject) => {
        if (!takesPresses() || !hits(hitArea, x, y, pressed)) return false;
        const target = pressed as Container;
        const { displayOriginX, displayOriginY } = target;
        const point = target.getWorldTransformMatrix().transformPoint(x - displayOriginX, y - displayOriginY);
        return shows(point.x, point.y);
      };
    }
    if ('list' in part) for (const child of (part as Container).list) clip(child);
  };

  return { view, content, window, shows, clipPresses: () => clip(content) };
}

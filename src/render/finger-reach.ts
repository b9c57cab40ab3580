// A finger that lands beside a small button means it, unless something else lies there.
import type { GameObjects, Geom, Input } from 'phaser';

type GameObject = GameObjects.GameObject;
type Button = GameObjects.Container;

interface HitPlugin {
  _list: GameObject[];
  hitTestPointer(pointer: Input.Pointer): GameObject[];
  sortGameObjects(objects: GameObject[], pointer: Input.Pointer): GameObject[];
}

interface Reach {
  /** How wide and high a button answers to a finger at least, in canvas pixels. */
  least: number;
  /** The cursor that buttons show under a mouse. */
  cursor: string;
}

const exact = new WeakSet<GameObject>();

/** For a button that knows by itself which presses are meant for it. */
export const answerExactly = (button: GameObject): void => void exact.add(button);

export function reachForSmallButtons(
  { prototype }: typeof Input.InputPlugin,
  { least, cursor }: Reach,
): void {
  const plugin = prototype as unknown as HitPlugin;
  const hitTest = plugin.hitTestPointer;
  const isButton = (object: GameObject): boolean => object.input?.cursor === cursor;
  const reaches = (object: GameObject): boolean =>
    isButton(object) && object.input!.enabled && !exact.has(object);

  plugin.hitTestPointer = function (pointer) {
    const hits = [...hitTest.call(this, pointer)];
    if (!pointer.wasTouch) return hits;
    // What lies on top counts: under a dialog's veil there may be other buttons.
    const top = this.sortGameObjects([...hits], pointer)[0];
    if (top && isButton(top)) return hits;
    const near = this._list
      .filter(reaches)
      .map((object) => ({ object, edge: nearestPoint(object as Button, pointer, least) }))
      .filter(({ edge }) => edge !== undefined)
      .sort((a, b) => a.edge!.away - b.edge!.away);
    // Whatever hides the button, cuts it off or lies over it does so for the point of it that is nearest, too.
    const meant = near.find(({ object, edge }) => {
      const there = Object.assign(Object.create(pointer) as Input.Pointer, { position: edge });
      return this.sortGameObjects([...hitTest.call(this, there)], there)[0] === object;
    });
    return meant ? [meant.object] : hits;
  };
}

/** A button that lies to one side of its place says so by the rectangle that it answers in. */
function pressArea({ input, width, height }: Button): {
  x: number;
  y: number;
  width: number;
  height: number;
} {
  const own = input!.hitArea as Partial<Geom.Rectangle>;
  return input!.customHitArea && own.width ? (own as Geom.Rectangle) : { x: 0, y: 0, width, height };
}

/** The point of the button that is nearest to the pointer, if that is within reach. */
function nearestPoint(
  button: Button,
  { x, y }: Input.Pointer,
  least: number,
): { x: number; y: number; away: number } | undefined {
  const matrix = button.getWorldTransformMatrix();
  const area = pressArea(button);
  const [w, h] = [area.width * Math.abs(matrix.scaleX), area.height * Math.abs(matrix.scaleY)];
  const middle = matrix.transformPoint(
    area.x + area.width / 2 - button.displayOriginX,
    area.y + area.height / 2 - button.displayOriginY,
  );
  const beyond = (size: number): number => Math.max(size, least) / 2;
  const [dx, dy] = [x - middle.x, y - middle.y];
  if (Math.abs(dx) > beyond(w) || Math.abs(dy) > beyond(h)) return undefined;
  // A little inside its edge, and inside a round button's as well.
  const inside = (d: number, size: number): number => Math.max(-0.35 * size, Math.min(0.35 * size, d));
  const at = { x: middle.x + inside(dx, w), y: middle.y + inside(dy, h) };
  return { ...at, away: Math.hypot(at.x - x, at.y - y) };
}

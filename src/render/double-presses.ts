// A double press counts once: its second half does not reach what the first has put, or uncovered, under the pointer.
// Only a button is held back like that. Places that open or choose something take every press, and so does the scene,
// for whoever pulls or scrolls from there.
import type { GameObjects, Input } from 'phaser';
import { isNoticed } from './noticed.ts';

type GameObject = GameObjects.GameObject;
type Placed = GameObjects.Container;

interface PressPlugin {
  /** What lies under the pointer, as far as it gets the press. */
  _temp: GameObject[];
  manager: Input.InputManager;
  emit: Input.InputPlugin['emit'];
  hitTestPointer(pointer: Input.Pointer): GameObject[];
  sortGameObjects(objects: GameObject[], pointer: Input.Pointer): GameObject[];
  processDownEvents(pointer: Input.Pointer): number;
}

/** Quick players lose nothing by it, as they move to a new button first. In page pixels; fingers come down less exactly. */
export const doublePress = { withinMs: 500, mouse: 12, finger: 24 } as const;
/** Whoever goes on pressing for so long means what lies there. */
const settledMs = 1000;

/** A button that is drawn anew after each press stays the same thing as long as it keeps its name and place. */
interface Thing {
  object: GameObject;
  name: string;
  x: number;
  y: number;
}

interface Press {
  pointer: Input.Pointer;
  at: number;
  x: number;
  y: number;
  /** What the next press on this place may reach: all that could be pressed there before this one. */
  known: Thing[];
}

/** Presses that came quickly one after the other on one place. */
let burst: Press[] = [];

const places = new WeakSet<GameObject>();

/** For what only opens or chooses something, so that no press on it can cost anything. */
export const takeEveryPress = (place: GameObject): void => void places.add(place);

/** For a press after which the same button means something else, or must not do the same again at once. */
export function swallowSecondPress(): void {
  burst = burst.slice(-1).map((press) => ({ ...press, known: [] }));
}

/** `pixel` is how many canvas pixels a page pixel has. */
export function countDoublePressesOnce({ prototype }: typeof Input.InputPlugin, pixel: number): void {
  const plugin = prototype as unknown as PressPlugin;
  const deliver = plugin.processDownEvents;

  plugin.processDownEvents = function (pointer) {
    const { x, y, downTime: at, wasTouch } = pointer;
    const slack = (wasTouch ? doublePress.finger : doublePress.mouse) * pixel;
    // One press asks each scene, from the top, until one takes it.
    const above = burst.at(-1)?.at === at ? burst.pop()!.known : [];
    const last = burst.at(-1);
    const isNear = (px: number, py: number): boolean =>
      last !== undefined && Math.hypot(px - last.x, py - last.y) < slack;
    // Whoever has dragged something has pressed nothing.
    const dragged = last?.pointer === pointer && !isNear(pointer.upX, pointer.upY);
    if (!last || dragged || at - last.at >= doublePress.withinMs || !isNear(x, y)) burst = [];

    const target = this._temp[0] && thingOf(this._temp[0]);
    const isKnown = burst.some(
      (press, n) =>
        (n === 0 || at - press.at >= settledMs) &&
        press.known.some((thing) => target && isSame(thing, target, slack)),
    );
    const known = [...above, ...thingsAround(this, pointer, slack)];
    const isMeant = !target || burst.length === 0 || isKnown || places.has(target.object);
    const counts = isMeant && (!target || isNoticed(target.object));
    burst.push({ pointer, at, x, y, known });
    if (counts) return deliver.call(this, pointer);
    if (pointer.downElement === this.manager.game.canvas) this.emit('pointerdown', pointer, this._temp);
    return 1;
  };
}

/** What a press could reach at the pointer and around it: whoever has missed a button corrects that at once. */
function thingsAround(plugin: PressPlugin, pointer: Input.Pointer, reach: number): Thing[] {
  const places = [0, 1, 2, 3, 4, 5, 6, 7].map((eighth) => {
    const angle = (eighth * Math.PI) / 4;
    const position = {
      x: pointer.x + 0.9 * reach * Math.cos(angle),
      y: pointer.y + 0.9 * reach * Math.sin(angle),
    };
    return Object.assign(Object.create(pointer) as Input.Pointer, { position });
  });
  // The pointer's own place comes last, as Phaser notes on each object where it was last hit.
  return [...places, pointer].flatMap((at) => {
    const [top] = plugin.sortGameObjects([...plugin.hitTestPointer(at)], at);
    return top ? [thingOf(top)] : [];
  });
}

function thingOf(object: GameObject): Thing {
  const { tx: x, ty: y } = (object as Placed).getWorldTransformMatrix();
  return { object, name: object.name, x, y };
}

const isSame = (one: Thing, other: Thing, slack: number): boolean =>
  one.name === other.name &&
  (one.object === other.object || one.name !== '') &&
  Math.hypot(one.x - other.x, one.y - other.y) < slack;

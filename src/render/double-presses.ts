// A double press counts once: its second half does not reach what the first has put, or uncovered, under the pointer.
import type { GameObjects, Input } from 'phaser';

type GameObject = GameObjects.GameObject;
type Placed = GameObjects.Container;

interface PressPlugin {
  _list: GameObject[];
  /** What lies under the pointer, as far as it gets the press. */
  _temp: GameObject[];
  processDownEvents(pointer: Input.Pointer): number;
}

/** Quick players lose nothing by it, as they move to a new button first. In page pixels; fingers come down less exactly. */
export const doublePress = { withinMs: 500, mouse: 12, finger: 24 } as const;

/** A button that is drawn anew after each press stays the same thing as long as it keeps its name and place. */
interface Thing {
  object: GameObject;
  name: string;
  x: number;
  y: number;
}

interface Press {
  at: number;
  x: number;
  y: number;
  /** What answered it. */
  met: Thing | undefined;
  /** Everything that could be pressed at that moment. */
  things: Thing[];
  before: Press | undefined;
}

let last: Press | undefined;

/** For a press after which the same button means something else, or must not do the same again at once. */
export function swallowSecondPress(): void {
  if (last) last = { ...last, met: undefined, things: [] };
}

/** `pixel` is how many canvas pixels a page pixel has. */
export function countDoublePressesOnce({ prototype }: typeof Input.InputPlugin, pixel: number): void {
  const plugin = prototype as unknown as PressPlugin;
  const deliver = plugin.processDownEvents;

  plugin.processDownEvents = function (pointer) {
    const { x, y, downTime: at, wasTouch } = pointer;
    const slack = (wasTouch ? doublePress.finger : doublePress.mouse) * pixel;
    const target = this._temp[0] && thingOf(this._temp[0]);
    // One press asks each scene that runs, from the top, until one takes it.
    const earlier = last?.at === at ? last.before : last;
    const second =
      earlier && at - earlier.at < doublePress.withinMs && Math.hypot(x - earlier.x, y - earlier.y) < slack
        ? earlier
        : undefined;
    // A third press is held against the first as well: what the second did not reach is still new.
    const { met, things } = second ?? {
      met: target && answers(target.object) ? target : undefined,
      things: this._list.filter(isShown).map(thingOf),
    };
    last = { at, x, y, met, things, before: earlier && { ...earlier, before: undefined } };
    if (second && target && !(met ? [met] : things).some((thing) => isSame(thing, target, slack))) return 1;
    return deliver.call(this, pointer);
  };
}

const answers = (object: GameObject): boolean => object.listenerCount('pointerdown') > 0;

function thingOf(object: GameObject): Thing {
  const { tx: x, ty: y } = (object as Placed).getWorldTransformMatrix();
  return { object, name: object.name, x, y };
}

const isSame = (one: Thing, other: Thing, slack: number): boolean =>
  one.name === other.name &&
  (one.object === other.object || one.name !== '') &&
  Math.hypot(one.x - other.x, one.y - other.y) < slack;

function isShown(object: GameObject): boolean {
  for (let at: Placed | null = object as Placed; at; at = at.parentContainer) if (!at.visible) return false;
  return true;
}

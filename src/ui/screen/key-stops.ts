// Screens without a mouse: arrows and Tab go from one button to the next, Enter and Space press it. The kit's buttons
// are stops by themselves, in the order in which they are drawn; `keyStop` makes one of anything else.
import type { GameObjects, Scene } from 'phaser';
import { isNoticed } from '../../render/noticed.ts';
import { COLORS } from '../theme.ts';
import { topDialog } from './dialog-stack.ts';
import type { Area } from './fit.ts';
import { overlayDepth } from './frame-layer.ts';

type Container = GameObjects.Container;
type Target = Container | GameObjects.Zone | GameObjects.Image;

export interface KeyStop {
  press?(): void;
  /** For things that have a more and a less. */
  turn?(by: 1 | -1): void;
  /** What the ring goes round, from the object's position; otherwise its size, around that. */
  box?: Area;
}

const stops = new WeakMap<GameObjects.GameObject, KeyStop>();
const scrollers = new WeakMap<Container, (place: Area) => void>();

/** Keys reach the object while it is interactive and shown. */
export function keyStop<Thing extends Target>(object: Thing, stop: KeyStop): Thing {
  stops.set(object, stop);
  return object;
}

/** `reveal` is asked to bring a stop within `content` into sight, by its place on the canvas. */
export function scrollToKeyStops(content: Container, reveal: (place: Area) => void): void {
  scrollers.set(content, reveal);
}

function stopsAmong(objects: readonly GameObjects.GameObject[]): Target[] {
  return (objects as Container[]).flatMap((object) => {
    if (!object.visible) return [];
    const inside = stopsAmong(object.list ?? []);
    return stops.has(object) && object.input?.enabled ? [object, ...inside] : inside;
  });
}

function placeOf(target: Target): Area {
  const { width, height } = target;
  const { x, y, w, h } = stops.get(target)?.box ?? { x: -width / 2, y: -height / 2, w: width, h: height };
  const matrix = target.getWorldTransformMatrix();
  return { ...matrix.transformPoint(x, y), w: w * matrix.scaleX, h: h * matrix.scaleY };
}

export interface KeyStops {
  /** Off for a screen that has its own use for these keys. In a dialog they always work. */
  on: boolean;
  /** Off for a screen that has its own use for the arrows alone: Tab and Enter go on working. */
  arrows: boolean;
  /** What Enter does as long as nothing is marked. */
  enter?: () => void;
  /** The same while a dialog is open. */
  enterInDialog?: () => void;
}

const steps: Readonly<Record<string, 1 | -1>> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** Until the scene shuts down. */
export function addKeyStops(scene: Scene): KeyStops {
  const keys: KeyStops = { on: true, arrows: true };
  const ring = scene.add.graphics().setDepth(overlayDepth.keyRing);
  let marked: { target: Target; place: Area } | undefined;

  const reachable = (): Target[] => stopsAmong(topDialog(scene)?.list ?? scene.children.list);
  const mark = (target: Target | undefined): void => {
    marked = target && { target, place: placeOf(target) };
    ring.clear();
    if (marked) drawRing(ring, marked.place, scene.scale.height / 720);
  };
  /** A button that was drawn anew in the same place keeps the mark. */
  const follow = (): void => {
    if (!marked) return;
    const { target, place } = marked;
    const list = reachable();
    if (target.active) mark(list.includes(target) ? target : undefined);
    else mark(list.find((other) => liesAt(placeOf(other), place)));
  };
  const move = (step: 1 | -1): void => {
    const list = reachable();
    const from = marked ? list.indexOf(marked.target) : Math.min(0, -step);
    const next = list.at((from + step) % list.length);
    for (let holder = next?.parentContainer; next && holder; holder = holder.parentContainer) {
      scrollers.get(holder)?.(placeOf(next));
    }
    mark(next);
  };

  scene.input.keyboard?.on('keydown', (event: KeyboardEvent) => {
    const inDialog = topDialog(scene) !== undefined;
    if (!keys.on && !inDialog) return;
    follow();
    // News elsewhere on the screen hold up nobody who has marked something.
    if (!(marked ? [marked.target] : reachable()).every(isNoticed)) return;
    const { key, shiftKey, repeat } = event;
    const stop = marked && stops.get(marked.target);
    const step = key === 'Tab' ? (shiftKey ? -1 : 1) : keys.arrows || inDialog ? steps[key] : undefined;
    if (step !== undefined) {
      event.preventDefault();
      if (stop?.turn && (key === 'ArrowLeft' || key === 'ArrowRight')) stop.turn(step);
      else move(step);
    } else if (!repeat && (key === 'Enter' || key === ' ')) {
      // What opens may take the focus, and must not get this key as well.
      event.preventDefault();
      if (stop) stop.press?.();
      else if (key === 'Enter') (inDialog ? keys.enterInDialog : keys.enter)?.();
    }
  });
  scene.input.on('pointerdown', () => mark(undefined));
  scene.events.on('postupdate', follow);
  ring.once('destroy', () => scene.events.off('postupdate', follow));
  return keys;
}

const liesAt = (a: Area, b: Area): boolean => Math.hypot(a.x - b.x, a.y - b.y, a.w - b.w) < 2;

function drawRing(g: GameObjects.Graphics, place: Area, unit: number): void {
  const [x, y, w, h] = [place.x - 6 * unit, place.y - 3 * unit, place.w + 12 * unit, place.h + 11 * unit];
  const round = Math.min(24 * unit, w / 2, h / 2);
  g.lineStyle(7 * unit, COLORS.outline, 0.9).strokeRoundedRect(x, y, w, h, round);
  g.lineStyle(4 * unit, COLORS.gold, 1).strokeRoundedRect(x, y, w, h, round);
}

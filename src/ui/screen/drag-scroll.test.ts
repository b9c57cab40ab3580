/*
 * Drives dragScroll without a running game: plain event emitters stand in for the scene's input,
 * its events and the objects under the finger, and a Map for its data. The tests emit pointer
 * events to press, move and lift one finger, then emit updates to let frames pass, so distance and
 * the moved flag depend on no real clock.
 */
import { EventEmitter } from 'node:events';
import type { GameObjects, Scene } from 'phaser';
import { expect, it } from 'vitest';
import { dragMoved, dragScroll } from './drag-scroll.ts';

/** A list of so many units under a finger, on a page whose time only the test moves. */
function listUnderFinger(length: number) {
  const [input, events, data] = [new EventEmitter(), new EventEmitter(), new Map<string, unknown>()];
  const scene = { input, events, data, scale: { displayScale: { y: 1 } } } as unknown as Scene;
  // A null parent ends the climb by which the scroller finds out whether the pressed object lies
  // in its view.
  const inside = (parentContainer: object | null) =>
    Object.assign(new EventEmitter(), { parentContainer }) as unknown as GameObjects.GameObject;
  const view = inside(null);
  const places = { row: inside(view), beside: inside(null) };
  let at = 0;
  dragScroll(scene, {
    view,
    get: () => at,
    set: (wanted) => (at = Math.min(length, Math.max(0, wanted))),
    unit: () => 1,
  });
  const finger = { x: 0, y: 300, time: 0, isDown: false };
  return {
    get at() {
      return at;
    },
    get moved() {
      return dragMoved(scene);
    },
    /** Four moves, ten milliseconds apart, and then the finger rests. */
    fling(by: number, rest = 0): void {
      Object.assign(finger, { y: 300, isDown: true });
      input.emit('pointerdown', finger);
      // With 20 a move, the first one passes the threshold of 10 and starts the drag there; the
      // other three scroll 60.
      for (let move = 0; move < 4; move++) {
        finger.y -= by;
        finger.time += 10;
        input.emit('pointermove', finger);
      }
      finger.time += rest;
      finger.isDown = false;
      input.emit('pointerup', finger);
    },
    tap(on: keyof typeof places = 'row'): void {
      finger.isDown = true;
      input.emit('pointerdown', finger, [places[on]]);
      finger.isDown = false;
      input.emit('pointerup', finger);
    },
    pass(ms: number, frame: number): void {
      for (let now = 0; now < ms; now += frame) events.emit('update', now, frame);
    },
  };
}

it('a fling carries equally far on a slow phone, and not at all after a rest', () => {
  const way = (frame: number, rest = 0): number => {
    const list = listUnderFinger(10_000);
    list.fling(20, rest);
    list.pass(4000, frame);
    return list.at;
  };
  expect(way(16)).toBeGreaterThan(800);
  expect(way(500)).toBeCloseTo(way(16), -1);
  // A rest of 200 ms is longer than the 80 that end a fling, so the 60 dragged units are all.
  expect(way(16, 200)).toBe(60);
});

it('a tap that stops a list means nothing else, and every later one does', () => {
  const list = listUnderFinger(10_000);
  list.fling(20);
  list.pass(200, 16);
  // The list still runs at about 1.3 units a millisecond, far above 0.15, so this press counts as
  // a stop.
  list.tap();
  const stopped = list.at;
  expect(list.moved).toBe(true);
  list.pass(200, 16);
  expect(list.at).toBe(stopped);
  list.tap();
  expect(list.moved).toBe(false);

  // What stands beside it stands still.
  list.fling(20);
  list.pass(200, 16);
  list.tap('beside');
  expect(list.moved).toBe(false);

  // It crawls so slowly that a row can be aimed at, or it has come to its end.
  list.fling(20);
  list.pass(2500, 16);
  list.tap();
  expect(list.moved).toBe(false);
  const short = listUnderFinger(100);
  short.fling(20);
  // The first frame reaches about 91, the second the end at 100; the third moves nothing, which
  // sets the speed to zero.
  short.pass(200, 16);
  short.tap();
  expect(short.moved).toBe(false);
});

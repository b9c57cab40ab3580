/*
 * Draws rows anew through `drawNews`, with a bare event emitter for the game's events and a faked
 * `performance` clock, and checks which rows answer as that clock moves on.
 */
import { EventEmitter } from 'node:events';
import type { GameObjects } from 'phaser';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { drawNews, isNoticed, type PlacedButton } from './noticed.ts';

beforeEach(() => void vi.useFakeTimers({ toFake: ['performance'] }));
afterEach(() => void vi.useRealTimers());

it('what news have moved answers after a second, and no later when more news come meanwhile', () => {
  const events = new EventEmitter();
  const makeButton = (): GameObjects.GameObject => {
    const data = new Map<string, unknown>();
    const setData = data.set.bind(data);
    return { active: true, scene: { game: { events } }, data, setData } as never;
  };
  const rows = (...signs: string[]): PlacedButton[] =>
    signs.map((sign, n) => ({ button: makeButton(), sign, x: 0, y: 60 * n }));
  let shown = rows('Ann', 'Bob');
  const hear = (...signs: string[]): void => {
    drawNews(
      () => shown,
      () => (shown = rows(...signs)),
    );
    // The wait is counted from this event: until it comes, a new or moved button waits without
    // end.
    events.emit('postrender');
  };
  const answering = (): string[] => shown.filter(({ button }) => isNoticed(button)).map(({ sign }) => sign);

  hear('Cleo', 'Bob', 'Ann');
  expect(answering()).toEqual(['Bob']);
  vi.advanceTimersByTime(600);
  hear('Cleo', 'Bob', 'Ann', 'Dora');
  expect(answering()).toEqual(['Bob']);
  vi.advanceTimersByTime(400);
  // Cleo and Ann have waited 600 + 400 ms since the first news; Dora, drawn at 600, waits until
  // 1600.
  expect(answering()).toEqual(['Cleo', 'Bob', 'Ann']);
});

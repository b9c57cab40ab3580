import { EventEmitter } from 'node:events';
import type { Scene } from 'phaser';
import { beforeEach, expect, it, vi } from 'vitest';
import { goTo } from './routes.ts';

vi.mock('../ui/screen/toast.ts');

const start = vi.fn();
const scene = { events: new EventEmitter(), scene: { start } } as unknown as Scene;
const comeBack = () => scene.events.emit('start');

beforeEach(() => {
  start.mockClear();
  comeBack();
});

it('always hands data over, so that none of an earlier visit is used again', () => {
  goTo(scene, 'Mint', { pick: 'stone', back: { scene: 'Team', data: { tab: 'totems' }, label: 'Watch' } });
  comeBack();
  goTo(scene, 'Mint');
  comeBack();
  goTo(scene, { scene: 'Replays' });
  expect(start.mock.calls.slice(1)).toEqual([
    ['Mint', {}],
    ['Replays', {}],
  ]);
});

it('takes only the first way out of a visit', () => {
  goTo(scene, 'Shop');
  goTo(scene, 'Team');
  expect(start.mock.calls).toEqual([['Shop', {}]]);
});

/** Checked by the compiler, and never run. */
export function waysThatDoNotCompile(): void {
  // @ts-expect-error There is no such scene.
  goTo(scene, 'Misions');
  // @ts-expect-error The scene needs a match.
  goTo(scene, 'Versus');
  // @ts-expect-error The scene takes nothing.
  goTo(scene, 'Missions', { practice: true });
  // @ts-expect-error There is no such ground.
  goTo(scene, 'Home', { then: { queue: 'grove' } });
  // @ts-expect-error The data is another scene's.
  goTo(scene, { scene: 'Team', data: { board: 'deeds' } });
}

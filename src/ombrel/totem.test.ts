/*
 * Plants a totem in a hand-made scene whose figure key is registered beforehand, so no skeleton is
 * built, then moves the clock by hand to run the first idle.
 */
import type Phaser from 'phaser';
import { expect, it, vi } from 'vitest';
import { skeletonRegistry, type SkeletonEntry } from './skeleton/registry.ts';
import { plantTotem, totemFigureKey } from './totem.ts';

it('a new totem lands before it idles', () => {
  const parts = [{ part: 'head-bug' }, { part: 'mid-bug' }, { part: 'base-bug' }];
  skeletonRegistry.set(totemFigureKey(parts), {} as SkeletonEntry);
  const time = { now: 5000, delayedCall: vi.fn() };
  const played: string[] = [];
  const figure = {
    setScale: () => figure,
    findAnimation: () => ({ duration: 1.1 }),
    setAnimation: (_track: number, name: string) => played.push(name),
    addAnimation: () => {},
  };
  const scene = { time, add: { armature: () => figure } } as unknown as Phaser.Scene;

  plantTotem(scene, parts, 0, 0);
  expect(played).toEqual(['action/plant']);
  const [wait, idle] = time.delayedCall.mock.calls[0] as [number, () => void];
  expect(wait).toBe(1100);
  // Without this the step would find 1100 ms still to wait and schedule itself again instead of
  // playing an idle.
  time.now += wait;
  idle();
  expect(played[1]).toMatch('action/idle/');
});

/*
 * Follows one picture through a loader that went through `loadFromPacks`, and counts how often its
 * address is set again and how often its first `onerror` hears of a failure. Phaser's loader and
 * the image element are bare classes here, and time is faked, so nothing is fetched.
 */
import Phaser from 'phaser';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { loadFromPacks } from './packed-loader.ts';

// Vitest lifts this above the imports, so the module under test gets this same class.
vi.mock('phaser', () => {
  class LoaderPlugin {
    addFile(): void {}
  }
  return { default: { Loader: { LoaderPlugin } } };
});

/** An image element on a line of the test's own. */
class Picture extends EventTarget {
  onload: (() => void) | null = null;
  onerror: (() => void) | null = null;
  setAttribute = vi.fn();
}

// Addresses come back unchanged, which is why the retry below expects the plain one.
loadFromPacks(async (url) => url);

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('HTMLImageElement', Picture);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** A picture that the loader has begun to fetch, and how often it has been told that the picture failed. */
async function fetchPicture() {
  const loader = new Phaser.Loader.LoaderPlugin({} as Phaser.Scene);
  const failed = vi.fn();
  const picture = Object.assign(new Picture(), { onerror: failed });
  const file = {
    url: '/assets/pond.png',
    data: picture,
    load: () => {},
    loader: { inflight: { has: () => true } },
  };
  loader.addFile(file as unknown as Phaser.Loader.File);
  file.load();
  // No time passes, but promises that are already settled get their turn.
  await vi.advanceTimersByTimeAsync(0);
  return { picture, failed };
}

it('a picture that fails is tried once more before the loader hears of it', async () => {
  const { picture, failed } = await fetchPicture();
  // Read from the picture at the time of the call, as the handler may no longer be `failed`.
  picture.onerror?.();
  await vi.advanceTimersByTimeAsync(1000);
  expect([picture.setAttribute.mock.calls, failed.mock.calls.length]).toEqual([
    [['src', '/assets/pond.png']],
    0,
  ]);
  picture.onerror?.();
  expect(failed).toHaveBeenCalledOnce();
});

it('a picture that stalls and fails after all has failed once', async () => {
  const { picture, failed } = await fetchPicture();
  await vi.advanceTimersByTimeAsync(30_000);
  picture.onerror?.();
  await vi.advanceTimersByTimeAsync(1000);
  picture.onerror?.();
  expect(failed).toHaveBeenCalledOnce();
  // A stall of 30 seconds leaves no second try, unlike a quick failure.
  expect(picture.setAttribute).not.toHaveBeenCalled();
});

/*
 * Loads the module anew for each test with a small index and a scripted host, and checks what
 * becomes of a pack that arrives, fails, goes unanswered or stalls. A file out of a pack has a
 * blob address and one fetched by itself a plain address with a hash, so the address tells which
 * way was taken.
 */
import { gzipSync } from 'node:zlib';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { AssetIndex } from './asset-files.ts';

/**
 * The sizes cut the five bytes of `aabbb` into `aa` and `bbb`.
 */
const index: AssetIndex = {
  packs: {
    icons: {
      address: '/packs/icons-1.bin',
      files: [
        ['icons/a.png', 2],
        ['icons/b.svg', 3],
      ],
    },
  },
  hashes: { icons: 'f00', 'pond.jpg': 'ba5' },
};
const realFetch = fetch;
const pack = (): Response => new Response(gzipSync('aabbb'));

const noAnswer = new Response();

/** The module as a built page loads it, from a host that gives these answers for the pack, one after another. */
async function onHost(...answers: Response[]) {
  const host = vi.fn(async ({ signal }: RequestInit) => {
    const answer = answers.shift()!;
    if (answer === noAnswer) await new Promise((_, fail) => signal!.addEventListener('abort', fail));
    return answer;
  });
  // Must come before the import, since the module reads the index while it loads.
  vi.stubGlobal('__ASSET_INDEX__', index);
  vi.stubGlobal('fetch', (address: string, options: RequestInit = {}) =>
    address.startsWith('blob:') ? realFetch(address) : host(options),
  );
  return { ...(await import('./asset-files.ts')), host };
}

beforeEach(() => {
  vi.resetModules();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => vi.unstubAllGlobals());

test('the files of a pack take one request, and the others carry their hash', async () => {
  const { fetchAsset, assetAddress, host } = await onHost(pack());
  const [a, b] = await Promise.all([fetchAsset('/assets/icons/a.png'), fetchAsset('/assets/icons/b.svg')]);
  expect([await a.text(), await b.text(), b.headers.get('content-type')]).toEqual([
    'aa',
    'bbb',
    'image/svg+xml',
  ]);
  expect(host).toHaveBeenCalledOnce();
  expect(await assetAddress('/assets/pond.jpg')).toBe('/assets/pond.jpg?v=ba5');
});

// The 404 fails the request, the page is no gzip, and `aa` has 2 bytes where the index adds up to
// 5.
test.each([
  ['is missing', new Response('', { status: 404 })],
  ['is some other page', new Response('<!doctype html>')],
  ['has other files in it', new Response(gzipSync('aa'))],
])('when a pack %s its file is fetched by itself, and the pack is tried again', async (_, answer) => {
  const { assetAddress } = await onHost(answer, pack());
  expect(await assetAddress('/assets/icons/a.png')).toBe('/assets/icons/a.png?v=f00');
  expect(await assetAddress('/assets/icons/a.png')).toMatch(/^blob:/);
});

test('a request that is not answered in eight seconds is made again, and then has time to wait its turn', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const { assetAddress, host } = await onHost(noAnswer, noAnswer, pack());
  const address = assetAddress('/assets/icons/a.png');
  // After 8 s the first request is aborted and made again with 25 s to be answered; 24 s later its
  // timer still runs.
  await vi.advanceTimersByTimeAsync(8000);
  expect(host).toHaveBeenCalledTimes(2);
  await vi.advanceTimersByTimeAsync(24_000);
  expect(vi.getTimerCount()).toBe(1);
  // The second request reaches its 25 s and is not repeated, so the third answer is left for the
  // next call.
  await vi.advanceTimersByTimeAsync(1000);
  // Without its pack the file is fetched by itself.
  expect(await address).toBe('/assets/icons/a.png?v=f00');
  expect(await assetAddress('/assets/icons/a.png')).toMatch(/^blob:/);
  vi.useRealTimers();
});

test('a pack that stops arriving is given up, and a slow one is not', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const host = new TransformStream<Uint8Array, Uint8Array>();
  const line = host.writable.getWriter();
  const { assetAddress } = await onHost(new Response(host.readable), pack());
  const address = assetAddress('/assets/icons/a.png');
  // Each byte restarts the 8 s clock after 7 s. The final one is held back, so the pack stays
  // incomplete.
  for (const piece of gzipSync('aabbb').subarray(0, -1)) {
    await line.write(Uint8Array.of(piece));
    await vi.advanceTimersByTimeAsync(7000);
  }
  expect(vi.getTimerCount()).toBe(1);
  // Now 14 s have passed since the last byte. The answer had begun, so no second request is made.
  await vi.advanceTimersByTimeAsync(7000);
  expect(await address).toBe('/assets/icons/a.png?v=f00');
  vi.useRealTimers();
});

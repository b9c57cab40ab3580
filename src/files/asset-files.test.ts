import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { AssetIndex } from './asset-files.ts';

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

/** The module as a built page loads it, from a host that gives these answers for the pack, one after another. */
async function onHost(...answers: Response[]) {
  const host = vi.fn(async () => answers.shift()!);
  vi.stubGlobal('__ASSET_INDEX__', index);
  vi.stubGlobal('fetch', (address: string) => (address.startsWith('blob:') ? realFetch(address) : host()));
  return { ...(await import('./asset-files.ts')), host };
}

beforeEach(() => {
  vi.resetModules();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => vi.unstubAllGlobals());

test('the files of a pack take one request, and the others carry their hash', async () => {
  const { fetchAsset, assetAddress, host } = await onHost(new Response('aabbb'));
  const [a, b] = await Promise.all([fetchAsset('/assets/icons/a.png'), fetchAsset('/assets/icons/b.svg')]);
  expect([await a.text(), await b.text(), b.headers.get('content-type')]).toEqual([
    'aa',
    'bbb',
    'image/svg+xml',
  ]);
  expect(host).toHaveBeenCalledOnce();
  expect(await assetAddress('/assets/pond.jpg')).toBe('/assets/pond.jpg?v=ba5');
});

test.each([
  ['is missing', new Response('', { status: 404 })],
  ['is some other page', new Response('<!doctype html>')],
])('when a pack %s its file is fetched by itself, and the pack is tried again', async (_, answer) => {
  const { assetAddress } = await onHost(answer, new Response('aabbb'));
  expect(await assetAddress('/assets/icons/a.png')).toBe('/assets/icons/a.png?v=f00');
  expect(await assetAddress('/assets/icons/a.png')).toMatch(/^blob:/);
});

/*
 * Loads one small figure through a stubbed fetch, first with one of its files missing or spoilt
 * and then with all of them whole. The picture counts as loaded already, so only skeleton and
 * atlas are fetched.
 */
import type Phaser from 'phaser';
import { afterEach, expect, it, vi } from 'vitest';
import { skeletonRegistry } from './registry.ts';
import { loadFigureFiles, type FigureFiles } from './skeleton-files.ts';

const files: FigureFiles = {
  key: 'chimera-imp',
  name: 'chimera imp',
  stem: '/imp',
  skeleton: '.json',
  textureKey: 'chimera-imp:imp.png',
};
const whole: Record<string, string> = {
  '/imp.json': '{"bones": [{"name": "root"}]}',
  '/imp.atlas': 'imp.png\nsize: 8,8\nhead\n  xy: 0,0\n  size: 4,4\n',
};

/** Their picture is there already. */
const textures = {
  exists: () => true,
  get: () => ({ source: [{ width: 16, height: 8 }] }),
} as unknown as Phaser.Textures.TextureManager;

function serve(served: Record<string, string | undefined>): void {
  // An address without content answers 404, like a file that is not there.
  vi.stubGlobal('fetch', (address: string) =>
    Promise.resolve(new Response(served[address], { status: served[address] === undefined ? 404 : 200 })),
  );
}

afterEach(() => {
  vi.unstubAllGlobals();
});

it('a figure with a bad file is refused, and comes once its files are whole', async () => {
  const refusals: [address: string, content: string | undefined, why: string][] = [
    ['/imp.json', undefined, 'chimera imp: chimera-imp!json failed to load'],
    ['/imp.json', '{"bones": [{"na', 'JSON'],
    ['/imp.atlas', undefined, 'chimera imp: chimera-imp!atlas failed to load'],
    ['/imp.atlas', '', 'chimera imp: files missing after load'],
  ];
  // The rounds share one figure key, so each also shows that the refusal before it does not block
  // a new try.
  for (const [address, content, why] of refusals) {
    serve({ ...whole, [address]: content });
    await expect(loadFigureFiles(textures, files)).rejects.toThrow(why);
    expect(skeletonRegistry.has(files.key)).toBe(false);
  }

  serve(whole);
  await loadFigureFiles(textures, files);
  const { data, resolve } = skeletonRegistry.get(files.key)!;
  expect(data.bones).toHaveLength(1);
  // The atlas gives its page a width of 8, but the texture is 16 wide, and the texture's size
  // wins.
  expect(resolve('head')?.region).toMatchObject({ width: 4, page: { width: 16 } });
  expect(resolve('tail')).toBeNull();
});

// Writes the packs of a build and tells the game what lies in them (`src/files/asset-files.ts` reads them). A pack is
// its files one after another, each PNG as a WebP of the same pixels, which is a seventh smaller, and all of it zipped:
// hosts compress scripts on their way, but no packs.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import sharp from 'sharp';
import { runnerImport, type Plugin } from 'vite';
import type { AssetIndex } from '../../src/files/asset-files.ts';
import type * as Packs from './packs.ts';

const assets = join(import.meta.dirname, '../../public/assets');

const read = (path: string): Buffer => readFileSync(join(assets, path));
const readPacked = async (path: string): Promise<Buffer> =>
  path.endsWith('.png') ? sharp(read(path)).webp({ lossless: true }).toBuffer() : read(path);
const hashOf = (bytes: Buffer): string => createHash('sha256').update(bytes).digest('hex').slice(0, 10);

export function packsPlugin(): Plugin {
  const written = new Map<string, Buffer>();
  const index: AssetIndex = { packs: {}, hashes: {} };
  /** Pages and style sheets name a picture as the game does, or it would be fetched twice. */
  const withHashes = (text: string): string =>
    text.replace(
      /\/assets\/([\w.-]+)[\w./-]*/g,
      (address, name: string) => `${address}?v=${index.hashes[name]}`,
    );
  return {
    name: 'packs',
    apply: 'build',
    enforce: 'pre',
    async config() {
      // Loaded only for a build: the lists come from the game's own code.
      const { listPacks, filesBelow } = (
        await runnerImport<typeof Packs>(join(import.meta.dirname, 'packs.ts'))
      ).module;
      for (const [name, paths] of Object.entries(listPacks(assets))) {
        const contents = await Promise.all(paths.map(readPacked));
        const whole = Buffer.concat(contents);
        const fileName = `packs/${name}-${hashOf(whole)}.bin`;
        written.set(fileName, gzipSync(whole, { level: 9 }));
        index.packs[name] = {
          address: `/${fileName}`,
          files: paths.map((path, n) => [path, contents[n]!.length]),
        };
      }
      for (const name of readdirSync(assets)) {
        index.hashes[name] = hashOf(Buffer.concat(filesBelow(assets, name).map(read)));
      }
      return { define: { __ASSET_INDEX__: JSON.stringify(index) } };
    },
    transform: { filter: { id: /\.css$/ }, handler: withHashes },
    transformIndexHtml: withHashes,
    generateBundle() {
      for (const [fileName, source] of written) this.emitFile({ type: 'asset', fileName, source });
    },
  };
}

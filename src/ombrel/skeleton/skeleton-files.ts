// Figures that come as ready files: a skeleton, its atlas and one picture.
import type Phaser from 'phaser';
import { fetchAsset, fetchPicture } from '../../files/asset-files.ts';
import { readAtlas } from './atlas.ts';
import { skeletonRegistry } from './registry.ts';
import { readSkeletonBinary } from './skeleton-binary.ts';
import { readSkeletonJson } from './skeleton-json.ts';
import { addSmoothTexture } from '../../render/smooth-texture.ts';

export interface FigureFiles {
  /** The figure key to register. */
  key: string;
  /** How failures name the figure. */
  name: string;
  /** Address without ending; beside each other lie the skeleton, ".atlas" and ".png". */
  stem: string;
  /** ".json" for the text layout. */
  skeleton: '.skel' | '.json';
  textureKey: string;
}

const loading = new Map<string, Promise<void>>();

/** Settles when the figure is registered; whoever asks meanwhile waits for the same files. */
export function loadFigureFiles(textures: Phaser.Textures.TextureManager, files: FigureFiles): Promise<void> {
  if (skeletonRegistry.has(files.key)) return Promise.resolve();
  const known = loading.get(files.key);
  if (known) return known;
  const load = registerFromFiles(textures, files).finally(() => loading.delete(files.key));
  loading.set(files.key, load);
  return load;
}

async function registerFromFiles(
  textures: Phaser.Textures.TextureManager,
  files: FigureFiles,
): Promise<void> {
  const { key, stem, skeleton, textureKey } = files;
  const fail = (failedKey: string) => (): never => {
    throw new Error(`${files.name}: ${failedKey} failed to load`);
  };
  const [body, atlasText, picture] = await Promise.all([
    fetchFile(stem + skeleton).catch(fail(skeleton === '.json' ? `${key}!json` : key)),
    fetchFile(`${stem}.atlas`).then(readText, fail(`${key}!atlas`)),
    loadTexture(textures, textureKey, `${stem}.png`).catch(fail(textureKey)),
  ]);
  const data =
    skeleton === '.json'
      ? readSkeletonJson(JSON.parse(readText(body)))
      : readSkeletonBinary(new Uint8Array(body));
  const atlas = readAtlas(atlasText);
  if (atlas.regions.size === 0) throw new Error(`${files.name}: files missing after load`);
  for (const page of atlas.pages) Object.assign(page, sizeOf(picture));
  const images = new Map([...atlas.regions].map(([name, region]) => [name, { texture: picture, region }]));
  skeletonRegistry.set(key, { data, resolve: (path) => images.get(path) ?? null });
}

/** The texture may be larger than the page that the atlas speaks of. */
function sizeOf(texture: Phaser.Textures.Texture): { width: number; height: number } {
  const { width, height } = texture.source[0]!;
  return { width, height };
}

async function fetchFile(address: string): Promise<ArrayBuffer> {
  return (await fetchAsset(address)).arrayBuffer();
}

function readText(bytes: ArrayBuffer): string {
  return new TextDecoder().decode(bytes);
}

async function loadTexture(
  textures: Phaser.Textures.TextureManager,
  key: string,
  address: string,
): Promise<Phaser.Textures.Texture> {
  if (textures.exists(key)) return textures.get(key);
  return addSmoothTexture(textures, key, await fetchPicture(address));
}

// The pictures of creature and totem parts. Each is loaded once, whoever wears it, and packed with others into a few shared
// textures: a whole Watch is drawn without changing textures, and a grown part costs one new picture.
import type Phaser from 'phaser';
import { fetchPicture } from '../../files/asset-files.ts';
import type { AtlasPage, AtlasRegion } from '../skeleton/atlas.ts';
import type { FigureImage } from '../skeleton/registry.ts';
import { addSmoothTexture, makeCanvas, powerOfTwo, uploadSmooth } from '../../render/smooth-texture.ts';

const PAGE_SIZE = 1024;
/** Free pixels around each picture, so that small sizes mix in nothing of its neighbours. */
const GAP = 4;
const PART_RETRY_DELAY_MS = 400;

export interface PartAddresses {
  /** Asked first. */
  url: string;
  /** The content network, asked when the first has failed; also the name under which the picture is kept. */
  cdn: string;
}

const pictures = new Map<string, FigureImage>();
const loading = new Map<string, Promise<void>>();

export function partPicture(name: string): FigureImage | null {
  return pictures.get(name) ?? null;
}

/** Answers the pictures that never arrived. */
export async function loadPartPictures<Entry extends PartAddresses>(
  textures: Phaser.Textures.TextureManager,
  entries: readonly Entry[],
): Promise<Entry[]> {
  const fresh = entries.filter(({ cdn }) => !pictures.has(cdn) && !loading.has(cdn));
  if (fresh.length > 0) {
    const batch = loadBatch(textures, fresh).finally(() => fresh.forEach(({ cdn }) => loading.delete(cdn)));
    for (const { cdn } of fresh) loading.set(cdn, batch);
  }
  await Promise.all(new Set(entries.map(({ cdn }) => loading.get(cdn))));
  return entries.filter(({ cdn }) => !pictures.has(cdn));
}

async function loadBatch(
  textures: Phaser.Textures.TextureManager,
  entries: readonly PartAddresses[],
): Promise<void> {
  const loaded = await Promise.all(
    entries.map(async (entry) => ({ name: entry.cdn, image: await loadTwice(entry) })),
  );
  packPictures(
    textures,
    loaded.filter((picture): picture is NamedPicture => picture.image !== null),
  );
}

export interface NamedPicture {
  name: string;
  image: HTMLImageElement;
}

/** Gives loaded pictures their places in the shared textures. */
export function packPictures(textures: Phaser.Textures.TextureManager, named: readonly NamedPicture[]): void {
  const touched = new Set<Page>();
  // Tall pictures first, so that rows fill up evenly.
  for (const { name, image } of named.toSorted((one, other) => other.image.height - one.image.height)) {
    if (!pictures.has(name)) touched.add(place(textures, name, image));
  }
  for (const page of touched) uploadSmooth(page.texture);
}

async function loadTwice({ url, cdn }: PartAddresses): Promise<HTMLImageElement | null> {
  const first = await fetchPicture(url).catch(() => null);
  if (first) return first;
  await new Promise((resolve) => setTimeout(resolve, PART_RETRY_DELAY_MS));
  return fetchPicture(cdn).catch(() => null);
}

interface Page {
  texture: Phaser.Textures.Texture;
  context: CanvasRenderingContext2D;
  atlas: AtlasPage;
  rows: Row[];
}

interface Row {
  top: number;
  height: number;
  /** Where the next picture goes. */
  left: number;
}

const pages: Page[] = [];

/** Draws the picture into the first page with room for it. */
function place(textures: Phaser.Textures.TextureManager, name: string, image: HTMLImageElement): Page {
  const { width, height } = image;
  let page = pages.find((candidate) => hasRoom(candidate, width, height));
  if (!page) {
    page = addPage(textures, Math.max(PAGE_SIZE, powerOfTwo(Math.max(width, height) + 2 * GAP)));
    pages.push(page);
  }
  const row = fittingRow(page, width, height) ?? addRow(page, height);
  const x = row.left;
  row.left += width + GAP;
  page.context.drawImage(image, x, row.top);
  pictures.set(name, {
    texture: page.texture,
    region: wholeRegion(name, page.atlas, x, row.top, width, height),
  });
  return page;
}

function hasRoom(page: Page, width: number, height: number): boolean {
  const size = page.atlas.width;
  const fitsBelow = topOfNextRow(page) + height + GAP <= size && width + 2 * GAP <= size;
  return fitsBelow || fittingRow(page, width, height) !== undefined;
}

/** A row that the picture fills well. */
function fittingRow(page: Page, width: number, height: number): Row | undefined {
  return page.rows.find(
    (row) => height <= row.height && height > row.height * 0.7 && row.left + width + GAP <= page.atlas.width,
  );
}

function addRow(page: Page, height: number): Row {
  const row = { top: topOfNextRow(page), height, left: GAP };
  page.rows.push(row);
  return row;
}

function topOfNextRow({ rows }: Page): number {
  const last = rows.at(-1);
  return last ? last.top + last.height + GAP : GAP;
}

function addPage(textures: Phaser.Textures.TextureManager, size: number): Page {
  const canvas = makeCanvas(size, size);
  const name = `ombrel-parts-${pages.length}`;
  const texture = addSmoothTexture(textures, name, canvas);
  return { texture, context: canvas.getContext('2d')!, atlas: { name, width: size, height: size }, rows: [] };
}

function wholeRegion(
  name: string,
  page: AtlasPage,
  x: number,
  y: number,
  width: number,
  height: number,
): AtlasRegion {
  return {
    name,
    page,
    rotate: false,
    x,
    y,
    width,
    height,
    packedWidth: width,
    packedHeight: height,
    originalWidth: width,
    originalHeight: height,
    offsetX: 0,
    offsetY: 0,
  };
}

/** Makes a picture usable by its own texture key; it goes on sharing the page. */
export function partTexture(
  textures: Phaser.Textures.TextureManager,
  key: string,
  name: string,
): string | undefined {
  if (textures.exists(key)) return key;
  const image = pictures.get(name);
  if (!image?.region) return undefined;
  const { x, y, width, height, page } = image.region;
  const { glTexture } = image.texture.source[0]!;
  const texture = textures.create(key, glTexture as unknown as HTMLImageElement, page.width, page.height)!;
  texture.add('__BASE', 0, x, y, width, height);
  return key;
}

// Text atlases: which part of one packed picture shows which region.

export interface AtlasPage {
  /** The picture's file name. */
  name: string;
  width: number;
  height: number;
  format?: string;
  filter?: string;
}

export interface AtlasRegion {
  name: string;
  page: AtlasPage;
  /** The region lies on the page turned a quarter turn counter-clockwise. */
  rotate: boolean;
  x: number;
  y: number;
  /** Size of the region as drawn, unturned. */
  width: number;
  height: number;
  /** Size of its rectangle on the page. */
  packedWidth: number;
  packedHeight: number;
  /** Size before blank margins were cut away, and where the rest lies in it, from the bottom left. */
  originalWidth: number;
  originalHeight: number;
  offsetX: number;
  offsetY: number;
}

export interface TextureAtlas {
  pages: AtlasPage[];
  regions: Map<string, AtlasRegion>;
}

export function readAtlas(text: string): TextureAtlas {
  const lines = text.split(/\r\n|\r|\n/);
  const pages: AtlasPage[] = [];
  const regions = new Map<string, AtlasRegion>();
  let at = 0;
  const line = (): string => lines[at]?.trim() ?? '';

  const readKeys = (): Map<string, string> => {
    const keys = new Map<string, string>();
    for (; line().includes(':'); at++) {
      const colon = line().indexOf(':');
      keys.set(
        line().slice(0, colon).trim(),
        line()
          .slice(colon + 1)
          .trim(),
      );
    }
    return keys;
  };

  while (at < lines.length) {
    if (!line()) {
      at++;
      continue;
    }
    const name = line();
    at++;
    const keys = readKeys();
    const [width = 0, height = 0] = parseAtlasNumbers(keys.get('size') ?? '0,0');
    const page: AtlasPage = { name, width, height, format: keys.get('format'), filter: keys.get('filter') };
    pages.push(page);
    while (line() && !line().includes(':')) {
      const regionName = line();
      at++;
      regions.set(regionName, readRegion(regionName, page, readKeys()));
    }
  }
  return { pages, regions };
}

function readRegion(name: string, page: AtlasPage, keys: Map<string, string>): AtlasRegion {
  const pair = (key: string): [number, number] | null => {
    const value = keys.get(key);
    if (value === undefined) return null;
    const [first = NaN, second = NaN] = parseAtlasNumbers(value);
    return [first, second];
  };
  const place = pair('xy');
  const size = pair('size');
  if (!place || !size) throw new Error(`atlas region "${name}" has no ${place ? 'size' : 'place'}`);
  const [width, height] = size;
  const rotate = keys.get('rotate') === 'true';
  const [originalWidth, originalHeight] = pair('orig') ?? size;
  const [offsetX, offsetY] = pair('offset') ?? [0, 0];
  return {
    name,
    page,
    rotate,
    x: place[0],
    y: place[1],
    width,
    height,
    packedWidth: rotate ? height : width,
    packedHeight: rotate ? width : height,
    originalWidth,
    originalHeight,
    offsetX,
    offsetY,
  };
}

export function parseAtlasNumbers(value: string): number[] {
  return value.split(',').map((part) => Number.parseInt(part.trim(), 10));
}

/** Where on the page a point of the region lies; u and v run from 0 to 1, v downwards. */
export function regionUv(region: AtlasRegion | null | undefined, u: number, v: number): [number, number] {
  if (!region) return [u, v];
  const pageWidth = region.page.width || 1;
  const pageHeight = region.page.height || 1;
  const left = region.x / pageWidth;
  const top = region.y / pageHeight;
  const right = (region.x + region.packedWidth) / pageWidth;
  const bottom = (region.y + region.packedHeight) / pageHeight;
  if (region.rotate) return [left + v * (right - left), bottom - u * (bottom - top)];
  return [left + u * (right - left), top + v * (bottom - top)];
}

/** u, v of the four corners in the order in which a region's quad is built: bottom left, top left, top right, bottom right. */
export function regionCornerUvs(region: AtlasRegion): number[] {
  return [
    ...regionUv(region, 0, 1),
    ...regionUv(region, 0, 0),
    ...regionUv(region, 1, 0),
    ...regionUv(region, 1, 1),
  ];
}

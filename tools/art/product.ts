// What a drawing module exports: a list of products, each of which makes one file or a few that belong together.

export interface Picture {
  /** Path below public/assets; its ending (.png, .jpg, .webp) decides how it is saved. */
  file: string;
  width: number;
  height: number;
  /** An SVG of that size, or a picture that is already drawn. */
  draw(): string | Uint8Array | Promise<string | Uint8Array>;
  /** `sharp` for many clips, `resvg` for filters, masks and many shapes; each is several times slower on the other's work. */
  raster?: 'sharp' | 'resvg';
  /** Saved with this many colours (256 when absent); `false` keeps them all. */
  colours?: number | false;
  /** Of a WebP, from 1 to 100; 80 when absent. */
  quality?: number;
}

/** Files that come out of one piece of work, such as a skeleton with its atlas and picture. */
export interface Bundle {
  files: readonly string[];
  make(): Promise<Record<string, string | Uint8Array>>;
}

export type Product = Picture | Bundle;

export const filesOf = (product: Product): readonly string[] =>
  'files' in product ? product.files : [product.file];

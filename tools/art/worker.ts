// Draws what it is told, one product after the other; the runner starts one of these a core.
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { assets, root } from './hashes.ts';
import type { Product } from './product.ts';
import { makeProduct } from './render.ts';

export interface Order {
  module: string;
  index: number;
}

process.on('message', async ({ module, index }: Order) => {
  try {
    const { products } = (await import(pathToFileURL(join(root, module)).href)) as { products: Product[] };
    const files = await makeProduct(products[index]!);
    for (const [file, content] of Object.entries(files)) {
      mkdirSync(dirname(join(assets, file)), { recursive: true });
      writeFileSync(join(assets, file), content);
    }
    process.send?.({ done: true });
  } catch (error) {
    process.send?.({ done: false, why: (error as Error).stack });
  }
});

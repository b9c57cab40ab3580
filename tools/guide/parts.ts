// The picture of every creature part, as the game's own mixer finds it.
import sharp from 'sharp';
import { partArt } from '../../src/scenes/guide/chapters/records.ts';
import { allParts } from '../../src/td/content/creature.ts';
import type { Studio } from './studio.ts';

const side = 128;

export async function parts({ page }: Studio): Promise<void> {
  // The page itself imports the module, so the addresses come out as its server resolves them,
  // made absolute for `fetch` here. They keep the order of `allParts`, which is what lets the loop
  // pair them by index.
  const addresses = await page.evaluate<string[]>(`import('/src/ombrel/creatures/part-images.ts').then(
    ({ partAddresses }) => ${JSON.stringify(allParts)}.map((part) => new URL(partAddresses(part).url, location).href))`);
  for (const [n, part] of allParts.entries()) {
    // Trimming comes before resizing, so the part and not its empty border fills the square.
    await sharp(await (await fetch(addresses[n]!)).arrayBuffer())
      .trim()
      .resize(side, side, { fit: 'contain', background: '#0000' })
      .png({ palette: true })
      .toFile(`public/${partArt(part)}`);
  }
  console.log(`public/brand/guide/parts  ${allParts.length} pictures`);
}

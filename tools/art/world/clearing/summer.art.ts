// The Clearing as everybody has it: the wood stands in cool shade, and the sun falls on the stumps and the road.
import sharp from 'sharp';
import { glow, png, sheet } from '../../kit/shapes.ts';
import type { Picture } from '../../product.ts';
import { DAY, type Mood } from '../ground.ts';
import { nearPlants, summer } from '../grove.ts';
import { clearing, foreground } from './files.ts';

const NOON: Mood = {
  ...DAY,
  air: '#8dbbb0',
  sky: ['#64989c', '#84b3a6', '#a9cca6'],
  sun: '#cfe0ac',
};

/** A warm pool over stumps and road; around it the ground sinks toward violet. */
function sunlight(): Buffer {
  const [warm, pool] = glow(0, 0, 1, [0, '#fff2b4', 0.95], [0.5, '#ffeaa0', 0.7], [1, '#ffeaa0', 0]),
    [cool, rim] = glow(0, 0, 1, [0.6, '#5a4a8a', 0], [1, '#5a4a8a', 0.45]),
    laid = (paint: string, width: number, height: number) =>
      `<g transform="translate(1300 960) scale(${width} ${height})"><rect x="-3" y="-4" width="6" height="8" fill="${paint}"/></g>`;
  return png(sheet(2560, 1440, warm + cool + laid(pool, 1120, 465) + laid(rim, 1560, 900)));
}

const ground = clearing('grove_bg', () => ({ ...summer, mood: NOON }));

export const products: Picture[] = [
  {
    ...ground,
    draw: async () =>
      sharp((await ground.draw()) as Buffer)
        .composite([{ input: sunlight(), blend: 'soft-light' }])
        .removeAlpha()
        .png({ compressionLevel: 1 })
        .toBuffer(),
  },
  foreground('grove_fore', () => nearPlants(DAY)),
];

// A view stands behind menus and story texts. It is drawn 2560 x 1440 and saved smaller. The story's box hides the
// lowest two fifths, so whatever matters has its feet above row 860.
import sharp from 'sharp';
import { png, sheet } from '../../kit/shapes.ts';
import type { Picture } from '../../product.ts';
import { repaint } from '../brush.ts';
import { finish, type Mood } from '../ground.ts';
import { H, W } from '../scene.ts';

export interface View {
  mood: Mood;
  /** Goes under the brush. */
  paint: string;
  /** Lies on the brushed ground. */
  crisp: string;
  /** The figures, which keep their own colours. */
  cast?: string;
}

export async function develop({ mood, paint, crisp, cast = '' }: View, width: number): Promise<Buffer> {
  const layer = (drawing: string) => png(sheet(W, H, drawing), width),
    brushed = await repaint(layer(paint), { len: 9.5, wid: 2.9, n: 80000 });
  return sharp(await finish(brushed, layer(crisp), mood))
    .composite([{ input: layer(cast) }])
    .removeAlpha()
    .png({ compressionLevel: 1 })
    .toBuffer();
}

export const backdrop = (name: string, view: () => View | Promise<View>): Picture => ({
  file: `${name}.webp`,
  width: 1920,
  height: 1080,
  draw: async () => develop(await view(), 1920),
});

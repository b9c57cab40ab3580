// The picture files of one class's parts.
import type { Picture } from '../product.ts';
import { COLOURS } from './mixer/colours.ts';
import { PART_SAMPLES } from './mixer/genes.ts';
import { attachmentsOf, sizeOf } from './mixer/samples.ts';
import { VARIANTS } from './mixer/variants.ts';
import { partPicture } from './parts.ts';
import { picture } from './picture.ts';

export const partFiles = (cls: string): Picture[] =>
  PART_SAMPLES.filter((name) => name.startsWith(`${cls}-`)).flatMap((name) =>
    attachmentsOf(name).flatMap((attachment) => {
      const place = `ombrel/${name}/${attachment}`;
      const files = VARIANTS.includes(`${name}.${attachment}`)
        ? COLOURS.map(({ key }) => `${place}/${key}.png`)
        : [`${place}.png`];
      return files.map((file) => picture(file, () => partPicture(name, attachment), sizeOf(attachment)));
    }),
  );

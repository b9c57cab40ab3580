// A bare Ombrel that acts with its whole body. Faces, paws and things are drawn about the point between its eyes,
// y down; the ground is some 280 below that point and the top of the brim 320 above.
import sharp from 'sharp';
import { LEGS, type Leg } from '../../figures/bodies/kit.ts';
import { COLOURS } from '../../figures/mixer/colours.ts';
import { BODY_ART, bodyPicture, legPicture } from '../../figures/ombrel-body.ts';
import { UI, cel, clip, fill, grow, join, shadeOf, turn, type Loop, type Shape } from '../../kit/shapes.ts';
import type { Picture } from '../../product.ts';
import { round, soft, stick, white } from '../icons/kit.ts';

export interface Act {
  coat: string;
  body?: string;
  face: string;
  /** Degrees, about the feet; to the right is positive. */
  lean?: number;
  /** Taller and thinner above 1. */
  stretch?: number;
  /** Forepaws that have left the ground, each as a line from shoulder to toes. The near one comes first. */
  paws?: string[];
  /** Held, worn or hanging in the air: it leans with the body. */
  behind?: string;
  before?: string;
}

export const thing = (shape: Shape | Loop, colour: string): string =>
  fill(grow(shape, 17), UI.ink) + cel(shape, colour, { shadeBy: [14, 18], lightBy: [7, 9] });
export const line = (points: string, width = 26): string => fill(stick(points, width, 0.65, 0.65), UI.ink);

/** Drawn for the right eye and mirrored for the left, where `side` is -1. */
export const eyes = (draw: (side: number) => string): string =>
  [-1, 1].map((side) => `<g transform="translate(${side * 84} 0)">${draw(side)}</g>`).join('');

export const EYE = {
  open: () =>
    fill(round(0, 0, 42, 52), UI.ink) + fill(round(-13, -18, 17, 20), white) + fill(round(14, 22, 8), white),
  glad: () => line('-44 18, 0 -26, 44 18'),
  shut: () => line('-44 0, 0 26, 44 0'),
  squeezed: (side: number) => line(`${side * 40} -34, ${side * -32} 2 0, ${side * 40} 32`),
  wide: () =>
    fill(round(0, -4, 62, 68), UI.ink) + fill(round(0, -4, 48, 54), white) + fill(round(0, -2, 20), UI.ink),
  lidded: () =>
    fill(soft('-42 -6 0, 42 -6 0, 32 32, 0 46, -32 32'), UI.ink) +
    line('-54 -8, 54 -8', 22) +
    fill(round(14, 14, 10), white),
};
/** Down toward the nose is cross, up is worried. */
export const brows = (slant: number, y = -70): string =>
  eyes((side) => line(`${side * 54} ${y - slant}, ${side * -44} ${y + slant}`, 28));

export function gape(outline: string, tongueAt: number): string {
  const mouth = soft(outline);
  return (
    fill(grow(mouth, 13), UI.ink) +
    fill(mouth, '#7a2438') +
    clip(mouth, fill(round(6, tongueAt, 46, 36), '#f5858f'))
  );
}
export const MOUTH = {
  smile: line('-52 84, -4 116, 48 80'),
  laugh: gape('-68 72 0, 0 80, 64 70 0, 44 136, -2 160, -48 136', 156),
  frown: line('-46 122, -2 94, 42 122'),
  flat: line('-40 104, 40 104'),
  wobbly: line('-66 112, -34 92, -2 114, 30 92, 62 112', 22),
};

function raised(points: string, coat: string): string {
  const [[fromX, fromY], [x, y]] = points.split(',').map((point) => point.trim().split(' ').map(Number)),
    degrees = (Math.atan2(y - fromY, x - fromX) * 180) / Math.PI,
    toe = (aside: number) =>
      fill(
        turn(stick(`${x + 24} ${y + aside}, ${x + 66} ${y + aside * 1.2}`, 13, 0.5, 1), degrees, x, y),
        UI.ink,
      );
  return thing(join(stick(points, 104, 0.85, 1), round(x, y, 64)), shadeOf(coat, 0.4)) + toe(-19) + toe(19);
}

/** With its feet at the origin. */
export function mime({
  coat,
  body = 'normal',
  face,
  lean = 0,
  stretch = 1,
  paws = [],
  behind = '',
  before = '',
}: Act): string {
  const { legs, at } = BODY_ART[`body-${body}`],
    colour = `#${COLOURS.find(({ key }) => key === coat)!.primary1}`,
    lifted: Leg[] = paws.length > 1 ? ['leg-front-right'] : [],
    standing = LEGS.filter((leg) => !lifted.includes(leg)).map(
      (leg) =>
        `<g transform="translate(${legs[leg][0]} 0) scale(${legs[leg][1]})">${legPicture(coat, leg).svg}</g>`,
    ),
    onFace = (drawing: string) => `<g transform="translate(${at.eyes.x} ${-at.eyes.y})">${drawing}</g>`;
  return `<g transform="rotate(${lean}) scale(${1 / Math.sqrt(stretch)} ${stretch})">${
    onFace(behind) +
    standing.join('') +
    bodyPicture(`body-${body}`, coat).svg +
    onFace(face + paws.map((paw) => raised(paw, colour)).join('') + before)
  }</g>`;
}

/** A drawing in the figures' units, wherever it lies within 900 of (0, -300), cut out to fill a square. */
export const portrait = (file: string, draw: () => string, side = 256): Picture => ({
  file,
  width: side,
  height: side,
  colours: 128,
  async draw() {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="900" viewBox="-900 -1200 1800 1800">${draw()}</svg>`,
      clear = { r: 0, g: 0, b: 0, alpha: 0 },
      cutOut = await sharp(await sharp(Buffer.from(svg), { unlimited: true }).png().toBuffer())
        .trim({ background: clear })
        .toBuffer();
    return sharp(cutOut)
      .resize(side - 6, side - 6, { fit: 'contain', background: clear })
      .extend({ top: 3, bottom: 3, left: 3, right: 3, background: clear })
      .png()
      .toBuffer();
  },
});

// The mystic form of a part: the same part made of night sky, with a rim of moonlight and a few stars.
import { lab, ramp } from '../kit/colour.ts';
import { Art, INK, mix } from '../kit/ink.ts';
import { small, star } from './part-kit.ts';

const night = ramp('#1D1650', '#3B2FB4', '#5F6CFF', '#63D2FF', '#FFFFFF');
const RIM = 13;

/** Dark tones go to indigo and light ones to ice; a little of the old hue stays, so that the class still shows. */
const byMoonlight = (colour: string): string =>
  colour.toUpperCase() === INK ? '#241A4A' : mix(night((lab(colour)[0] - 0.2) / 0.78), colour, 0.16);

/** What lies on the face gets no rim and one star only. */
export function moonstruck(art: Art, onFace: boolean): Art {
  const out = new Art();
  const { x0, x1, y0, y1 } = art.box;
  const pad = onFace ? 0 : RIM * 2;
  out.box = { x0: x0 - pad, x1: x1 + pad, y0: y0 - pad, y1: y1 + pad };
  const shapes = art.svg.replace(/<ellipse[^>]*>/g, '');
  const rim = (width: number, colour: string, opacity: number) =>
    `<g opacity="${opacity}" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round">${shapes}</g>`;
  if (!onFace) out.svg += rim(RIM * 3, '#8FDCFF', 0.45) + rim(RIM * 1.5, '#EFFBFF', 1);
  out.svg += art.svg.replace(/#[0-9a-f]{6}/gi, byMoonlight);
  const stars = onFace
    ? [[0.98, 0.8, 20]]
    : [
        [0.2, 0.82, 34],
        [0.86, 0.62, 24],
        [0.52, 0.46, 18],
      ];
  for (const [across, up, r] of stars)
    small(out, star(x0 + (x1 - x0) * across, y0 + (y1 - y0) * up, r, r * 0.4), '#FFF3A6', { w: 5, core: 0 });
  return out;
}

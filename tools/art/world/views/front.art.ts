// The site's front door: the Watch waits on its stumps, and the horde comes up the road. The name of the game and a button
// cover the middle; on a phone held upright they cover the upper half.
import sharp from 'sharp';
import { PLAIN } from '../../figures/monsters/kit.ts';
import { slime } from '../../figures/monsters/slimes.ts';
import { werewolf } from '../../figures/monsters/werewolf.ts';
import { grayWolf } from '../../figures/monsters/wolves.ts';
import { blob, blur, curve, fill, minus, pts, sheet, stroke } from '../../kit/shapes.ts';
import type { Picture } from '../../product.ts';
import { monster, ombrel } from '../actors.ts';
import { thatched, tiled } from '../cottages.ts';
import { DAY, blades, hazed, meadow, shafts, type Mood } from '../ground.ts';
import { at, away, backWood, foliageTop, H, motes, set, sunnyPool, vignette, W } from '../scene.ts';
import { stump } from '../stands.ts';
import { backdrop, develop, type View } from './view.ts';
import { crystal } from './village.ts';

/** Deep woods, so that the name stands out before them. */
const mood: Mood = {
  ...DAY,
  air: '#9cc8b4',
  sky: ['#5f9f9c', '#86bea2', '#c4d8a4'],
  sun: '#e4e2a8',
  shade: '#263f60',
};

const shadow = (x: number, y: number, width: number) =>
  blur(8, fill(blob(x + width * 0.1, y, width / 2, width * 0.09, 0), mood.shade, 0.45));

/** Somebody of the Watch, on a stump. */
const posted = (name: string, x: number, y: number, scale: number) =>
  shadow(x, y + 300 * scale, 900 * scale) +
  set(stump(), x, y, 830 * scale, 0.35) +
  ombrel(name, x, y, scale, { facing: 'right' });

const brisket = (x: number, y: number, scale: number) =>
  shadow(x, y, 720 * scale) + ombrel('brisket', x, y, scale, { facing: 'right' });

const coming = (figure: typeof slime, x: number, y: number, height: number) =>
  shadow(x, y, height * 1.1) + monster(figure(PLAIN), x, y, height);

/** A clearing with a road along its lower edge. */
function clearing(cast: string): View {
  const horizon = 700,
    lum = sunnyPool(1280, 1040, 7),
    road: [number, number, number][] = [
      [-80, 1270, 330],
      [500, 1280, 340],
      [1280, 1270, 330],
      [2000, 1250, 320],
      [2640, 1200, 300],
    ],
    [soil, rim] = away(mood, road, lum, 9),
    top = (x: number) => horizon + 20 + 20 * Math.sin(x / 400 + 1) + 6 * Math.sin(x / 150);
  return {
    mood,
    paint:
      backWood(mood, horizon, 1280, 330, 31) +
      meadow(mood, { horizon, y0: horizon - 20, y1: H, w: W, top, lum, seed: 4 }) +
      hazed(set(thatched(), 330, 830, 760, 0.95) + set(tiled(), 2200, 790, 560, 0.95), mood.air, 0.2) +
      soil +
      foliageTop(mood, 21),
    crisp:
      rim +
      blades(mood, 3000, { horizon, y0: 1390, y1: H, w: W, lum, seed: 15, free: () => true }) +
      shafts(
        [
          [760, -60, 1200, 110, 0.3],
          [1030, -60, 1260, 80, 0.24],
          [1330, -40, 1000, 120, 0.26],
        ],
        mood.sun,
      ) +
      vignette(mood, 0.5) +
      motes(3, 130, 1280, 800),
    cast,
  };
}

const wide = () =>
  clearing(
    crystal(270, 1100, 0.66) +
      posted('gale', 570, 940, 0.28) +
      posted('fernanda', 840, 1070, 0.32) +
      posted('squelch', 1800, 980, 0.31) +
      coming(werewolf, 2290, 1290, 500) +
      coming(grayWolf, 1960, 1310, 240) +
      coming(slime, 1640, 1360, 180) +
      brisket(640, 1380, 0.42),
  );

/** Its middle is all that a phone shows. */
const narrow = () =>
  clearing(
    crystal(1000, 1130, 0.42) +
      posted('gale', 1240, 1040, 0.25) +
      posted('squelch', 1500, 1030, 0.25) +
      coming(grayWolf, 1590, 1260, 200) +
      coming(slime, 1440, 1390, 140) +
      brisket(1070, 1390, 0.34),
  );

/** The paper below the picture: leaves in threes with one blossom, tone in tone. */
function leaves(): string {
  const tone = '#e9d6a9',
    turned = (angle: number, drawing: string) => `<g transform="rotate(${angle})">${drawing}</g>`,
    lobe = curve(pts('10 0 0, 30 -17, 56 -15, 80 0 0, 54 15, 28 16')),
    leaf = fill(minus(lobe, stroke(pts('16 0, 40 -2, 68 0'), 4, 0.6, 0.2)), tone),
    petal = fill(blob(11, 0, 9, 8, 0.04), tone),
    spray =
      [-154, -90, -26].map((angle) => turned(angle, leaf)).join('') +
      at(0, 26, [0, 72, 144, 216, 288].map((angle) => turned(angle, petal)).join(''));
  return sheet(320, 320, at(84, 96, spray) + at(244, 256, spray));
}

const phone = { width: 780, height: 1300 };

export const products: Picture[] = [
  { file: 'site/leaves.webp', width: 320, height: 320, draw: leaves },
  { ...backdrop('site/front', wide), quality: 74 },
  {
    ...phone,
    file: 'site/front_phone.webp',
    quality: 70,
    async draw() {
      const width = Math.round((W / H) * phone.height),
        left = Math.round((width - phone.width) / 2);
      return sharp(await develop(narrow(), width))
        .extract({ ...phone, left, top: 0 })
        .png()
        .toBuffer();
    },
  },
];

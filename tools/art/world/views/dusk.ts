// The village on the evening after the crystal has gone. What the results show lies over the middle and the foot of the
// picture, so the basin and the neighbours about it stand between rows 990 and 1260.
import { UI, blob, blur, fill, grow, minus, pts, shift } from '../../kit/shapes.ts';
import { lampLit, lightAt, nightfall } from '../clearing/lamps.ts';
import { thatched } from '../cottages.ts';
import { EYE, MOUTH, brows, eyes, line, mime, thing, type Act } from '../emotes/mime.ts';
import { hazed, type Mood } from '../ground.ts';
import { bar, hard, round } from '../icons/kit.ts';
import { W, at, set } from '../scene.ts';
import type { View } from './view.ts';
import { emptyDais, village, type Heart } from './village.ts';

/** The sun has just gone: its last red stands behind the wood. */
const DUSK: Mood = {
  air: '#7f74ac',
  sky: ['#4c4f8e', '#a07cab', '#f6b190'],
  leaf: ['#1f2450', '#2f3b66', '#465a74', '#7a7c88', '#e0a890'],
  bark: ['#251f44', '#3b3158', '#5c4a6e', '#8a6c84', '#d0a09c'],
  grass: ['#26355e', '#335070', '#477478', '#6e9688', '#b4b89c'],
  earth: ['#40365c', '#625072', '#8a708a', '#b4949e', '#e6c4b4'],
  sun: '#f4b49a',
  shade: '#1d1a46',
};

/** Hearth and windows: x, y, reach. */
const lamps = pts(
  '494 900 190, 686 712 60, 830 506 56, 942 604 60, 1054 598 50, 1668 524 50, 2126 538 74, 2130 708 74',
);

/** Where the crystal stood, the moon lies in the water. */
const moonInBasin: Heart = (x, y, k) => {
  const disc = blob(x + 40 * k, y + 4 * k, 74 * k, 30 * k, 0),
    crescent = minus(disc, shift(disc, -30 * k, -10 * k));
  return (
    nightfall(emptyDais(x, y, k)) + blur(14, fill(crescent, '#dfe8ff', 0.7)) + fill(crescent, '#f4f2ff', 0.95)
  );
};

const lantern = (x: number, y: number) =>
  line(`${x} ${y - 170}, ${x} ${y - 100}`, 16) +
  thing(
    hard(`${x - 62} ${y - 84}, ${x + 62} ${y - 84}, ${x + 76} ${y + 76}, ${x - 76} ${y + 76}`, 16),
    '#ffd27a',
  ) +
  fill(round(x, y, 36, 50), '#fff8dc') +
  thing(bar(`${x - 68} ${y - 88}, ${x + 68} ${y - 88}`, 36), '#9a6440') +
  thing(bar(`${x - 80} ${y + 82}, ${x + 80} ${y + 82}`, 36), '#9a6440');

/** It may have sunk, after all. */
const fishingNet = () => {
  const hoop = round(730, 50, 120, 46);
  return (
    fill(minus(grow(hoop, 60), grow(hoop, 46)), '#dfe8ff', 0.5) +
    fill(hoop, '#dfe8ff', 0.35) +
    thing(minus(hoop, grow(hoop, -18)), '#b5794a') +
    thing(bar('110 140, 612 56', 26), '#b5794a')
  );
};

const looking = (x: number, y: number, face: string) => `<g transform="translate(${x} ${y})">${face}</g>`;
const neighbour = (x: number, y: number, act: Act) => at(x, y, mime(act), 0.25);

const neighbours = () =>
  hazed(
    neighbour(926, 1196, {
      coat: 'beast-01',
      body: 'bigyak',
      lean: 6,
      face: looking(54, 12, eyes(EYE.open) + brows(6) + MOUTH.flat),
      paws: ['150 190, 260 130', '-30 210, 170 190'],
      before: fishingNet(),
    }) +
      neighbour(1684, 1204, {
        coat: 'aquatic-03',
        body: 'wetdog',
        lean: -7,
        face: looking(-46, 12, eyes(EYE.open) + brows(-10) + MOUTH.flat),
        paws: ['-150 170, -330 40'],
        before: lantern(-350, 170),
      }) +
      neighbour(700, 1262, {
        coat: 'bug-01',
        lean: 5,
        face: looking(48, 2, eyes(EYE.open) + brows(-12, -84) + fill(round(0, 108, 24, 28), UI.ink)),
      }) +
      neighbour(1880, 1262, {
        coat: 'plant-01',
        body: 'curly',
        lean: -4,
        face: looking(-48, 2, eyes(EYE.open) + brows(-14) + MOUTH.wobbly),
      }),
    '#3a3878',
    0.14,
  ) + lightAt(1598, 1180, 230, 0.6);

export function dusk(): View {
  const lit = lamps.map(([x, y, reach]) => lightAt(x, y, reach * 1.5, 0.6)).join(''),
    view = village(
      {
        mood: DUSK,
        air: (drawing) => lampLit(drawing, lamps),
        weather: (drawing, building) => (building === 'store' ? nightfall(drawing) : drawing),
        crisp: lit + lightAt(520, 1000, 330, 0.7, 0.36),
      },
      moonInBasin,
      nightfall(set(thatched(), 0, 0, 1119, 0.95)),
    ),
    nearer = (drawing: string) => at((W / 2) * (1 - 1.12), 0, drawing, 1.12);
  return {
    ...view,
    paint: nearer(view.paint),
    crisp: nearer(view.crisp) + lightAt(1598, 1190, 420, 0.6, 0.4),
    cast: neighbours(),
  };
}

// The village about its crystal: in the evening behind the menus, and at noon in the story.
import {
  Rand,
  blob,
  blur,
  chunk,
  clip,
  curve,
  fill,
  move,
  pts,
  ramp,
  stroke,
  wob,
} from '../../kit/shapes.ts';
import type { Season } from '../grove.ts';
import { thatched, tiled } from '../cottages.ts';
import { gem, shard, STONES } from '../crystals.ts';
import { DAY, blades, earth, flowers, hazed, meadow, shafts, steps, type Mood } from '../ground.ts';
import { buildings, summer, type Building } from '../grove.ts';
import { M } from '../houses.ts';
import { foliage } from '../paint.ts';
import { H, W, at, backWood, foliageTop, frame, halo, motes, set, sunnyPool, vignette } from '../scene.ts';
import { dais } from '../square/dais.ts';
import { fence, hayCart, roseBush, woodpile } from '../yard.ts';
import type { View } from './view.ts';

/** Late sun: everything that faces it turns to honey. */
const EVENING: Mood = {
  air: '#eccfa4',
  sky: ['#86a9b4', '#f0cf9c', '#ffeab4'],
  leaf: ['#2a454e', '#3d6a50', '#7c964c', '#c4b356', '#f4d988'],
  bark: ['#3d3043', '#5f464b', '#8f654c', '#c48c5c', '#f6c98a'],
  grass: ['#345a5c', '#4c785c', '#7c9c5a', '#b4b864', '#ecd886'],
  earth: ['#6a5060', '#92706a', '#c09672', '#e2bb8a', '#fadfae'],
  sun: '#ffe3a0',
  shade: '#35375f',
};
export const evening: Season = { mood: EVENING, air: (drawing) => hazed(drawing, '#ffd9a0', 0.1) };

const standing = (x: number, y: number, k: number, stand: string) => at(x - 546 * k, y - 147 * k, stand, k);

/** What stands in the middle of the village; the basin of its dais has its middle at (x, y). */
export type Heart = (x: number, y: number, k: number) => string;

/** The crystal over its dais. */
export const crystal = (x: number, y: number, k: number, stand = dais()): string =>
  standing(x, y, k, stand) +
  halo(x, y - 300 * k, 620 * k, '#dfe8ff', 0.6) +
  set(shard(STONES.crystal, 3, 0), x - 250 * k, y - 190 * k, 86 * k) +
  set(shard(STONES.crystal, 1, 0), x + 250 * k, y - 290 * k, 92 * k) +
  set(gem(STONES.crystal, 0), x, y - 14 * k, 370 * k);

/** The dais when the crystal is gone: dark water, and two of its splinters on the steps. */
export const emptyDais: Heart = (x, y, k) => {
  const splinter = (cut: number, u: number, v: number, width: number, turn: number) =>
    blur(5, fill(blob(x + u * k + 8, y + v * k + 6, width * 1.2, width * 0.26, 0), '#2b2848', 0.6)) +
    `<g transform="rotate(${turn} ${x + u * k} ${y + v * k})">${set(shard(STONES.crystal, cut, 0), x + u * k, y + v * k, width, 0.5)}</g>`;
  return (
    standing(x, y, k, dais(['#2c3358', '#3d4a78', '#56689a', '#8698bd'])) +
    splinter(3, -264, 10, 46 * k, 72) +
    splinter(1, 444, 112, 50 * k, -62)
  );
};

function bunting(points: string, m: Mood): string {
  const rope = curve(pts(points), false, 6),
    cloth = ['#e8837a', '#f6cf7a', '#7fb7c4', '#a8c97a', '#d9a0c4'];
  let s = fill(stroke(rope, 4, 1, 1, 0.5, false), '#7a5f58');
  for (let i = 6; i < rope.length - 8; i += 9) {
    const [[x, y], next] = [rope[i], rope[i + 7]],
      flag = chunk([[x, y], next, [x + 22, y + 52]], 3);
    s += fill(flag, cloth[((i / 9) | 0) % 5]) + clip(flag, fill(move(flag, 20, 3), m.shade, 0.22));
  }
  return s;
}

/** From between the trees. */
export function village(
  season: Season,
  heart: Heart = crystal,
  cottage = set(thatched(), 0, 0, 1119, 0.95),
): View {
  const { mood: m, air, ground = meadow, weather = (drawing) => drawing } = season,
    built = (name: Building) => weather(buildings[name](), name),
    horizon = 520,
    lum = sunnyPool(1280, 940, 7),
    road = wob(
      curve(
        pts(
          '1060 1470, 1130 1290, 940 1170, 760 1060, 900 950, 1280 910, 1660 950, 1800 1060, 1620 1170, 1450 1290, 1560 1470',
        ),
        true,
        8,
      ),
      12,
      60,
      2,
    ),
    [soil, rim] = earth(m, road, {
      lum: (x, y) => lum(x, y) * 0.9 + 0.1,
      seed: 9,
      box: [740, 890, 1820, 1460],
    }),
    top = (x: number) => horizon + 26 + 26 * Math.sin(x / 400 + 1) + 6 * Math.sin(x / 150);
  const paint =
    backWood(m, horizon, 1280, 260, 31) +
    ground(m, { horizon, y0: horizon - 20, y1: H, w: W, top, lum, seed: 4 }) +
    soil +
    (season.verge?.(road) ?? '') +
    hazed(at(860, 690, cottage, 0.62) + at(1640, 660, built('store'), 0.92), m.air, 0.24) +
    air(
      steps(pts('560 1000, 680 1040, 790 1050'), 70, 86, 3, lum, () => 1) +
        steps(pts('2080 1020, 1940 1060, 1800 1060'), 70, 86, 5, lum, () => 1) +
        at(1810, 830, built('well'), 1.1) +
        at(500, 980, built('forge'), 1.2) +
        at(2140, 1000, built('shop'), 1.3) +
        at(330, 1110, weather(woodpile(200, 3)), 1.2),
    ) +
    frame(m, 21);
  const free = (x: number, y: number) => y > 1130 && Math.abs(x - 1300) > 380 && x > 230 && x < 2330;
  const crisp =
    (season.ground ? '' : rim + blades(m, 3600, { horizon, y0: 640, y1: H, w: W, lum, seed: 15, free })) +
    heart(1280, 980, 0.86) +
    shafts(
      [
        [760, -60, 1200, 110, 0.4],
        [1030, -60, 1260, 80, 0.34],
        [1330, -40, 1000, 120, 0.36],
      ],
      m.sun,
    ) +
    vignette(m, 0.5) +
    motes(3, 130, 1280, 700) +
    (season.crisp ?? '');
  return { mood: m, paint, crisp };
}

/** Close to the crystal, on the cobbles. */
export function square(): View {
  const m = DAY,
    horizon = 350,
    r = new Rand(8),
    lum = sunnyPool(1280, 800, 3),
    plaza = wob(blob(1280, 900, 1180, 380, 0.04, 5), 16, 70, 4),
    [soil, rim] = earth(m, plaza, {
      lum: (x, y) => lum(x, y) * 0.9 + 0.1,
      seed: 12,
      box: [60, 500, 2500, 1320],
      n: 7000,
    });
  let cobbles = '';
  for (let radius = 540; radius < 1150; radius += 62)
    for (let angle = radius; angle < radius + 6.28; angle += r.range(70, 96) / radius) {
      if (r.chance((radius - 640) / 620)) continue;
      const depth = Math.sin(angle),
        [x, y] = [1280 + Math.cos(angle) * radius, 730 + depth * radius * (0.33 + depth * 0.15)],
        size = 30 + depth * 9,
        stone = blob(x, y, size, size * 0.4, 0.1, angle * 9),
        tone = lum(x, y) + r.bell() * 0.1;
      cobbles +=
        fill(move(stone, 2, 5), M.warmStone(tone - 0.42), 0.7) + fill(stone, M.warmStone(tone + 0.08));
    }
  const hedge = foliage(
    pts('40 1400 260 150, 380 1470 260 110, 2520 1390 260 170, 2200 1470 240 100').map(([x, y, rx, ry]) => ({
      x,
      y,
      rx,
      ry,
    })),
    { ramp: ramp(...m.leaf), leaf: 40, seed: 3, hi: 0.7 },
  );
  const paint =
    backWood(m, horizon, 1280, 220, 71) +
    meadow(m, {
      horizon: 260,
      y0: horizon - 10,
      y1: H,
      w: W,
      top: (x) => horizon + 24 + 14 * Math.sin(x / 380 + 2),
      lum,
      seed: 6,
    }) +
    soil +
    cobbles +
    hazed(set(tiled(), 1700, 480, 620, 0.95) + at(900, 460, buildings.store(), 0.9), m.air, 0.28) +
    blur(12, fill(blob(560, 640, 420, 40, 0.1), m.shade, 0.3)) +
    summer.air(
      set(thatched(), 350, 640, 1000, 0.95) +
        at(2330, 700, buildings.shop(), 1.34) +
        at(2020, 620, hayCart(), 1.1) +
        at(110, 900, roseBush(220, 5)) +
        fence(
          [
            [2280, 1000],
            [2420, 980],
            [2580, 990],
          ],
          110,
          4,
        ),
    ) +
    foliageTop(m, 11) +
    hedge;
  const crisp =
    rim +
    bunting('640 210, 900 290, 1300 250, 1800 290, 2150 330', m) +
    crystal(1280, 640, 1) +
    flowers(220, 1340, 220, 50, 26, 4, ['#fff6df', '#fbe59a', '#f6b9c4'], 3.2) +
    flowers(2380, 1330, 200, 50, 22, 7, ['#fff6df', '#cfc4ee', '#f6b9c4'], 3.2) +
    shafts(
      [
        [620, -60, 1000, 110, 0.26],
        [930, -60, 900, 80, 0.2],
      ],
      m.sun,
    ) +
    vignette(m, 0.34) +
    motes(5, 60, 1280, 460);
  return { mood: m, paint, crisp };
}

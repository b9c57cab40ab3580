// Roads, yards and shores as distances: below zero inside, above zero outside. Several of them make one shape.
import { curve, pts } from '../../../kit/shapes.ts';
import type { RoadMap } from '../../../../../src/td/content/maps/road-map.ts';
import type { Model } from './model.ts';
import { blend, cell, clamp, hash, noise, rgb, rough, smooth, tones, type Paint } from './paints.ts';

export type Distance = (x: number, y: number) => number;
export type Track = readonly [line: number[][], halfWidth: number];

/** A map's roads as they lie on the picture. One that starts at the picture's edge runs on beyond it. */
export function tracksOf({ roads, iso }: RoadMap, halfWidth: number): Track[] {
  return roads.map((road) => {
    const line = road.map(([x, y]) => [x, (y * iso.num) / iso.den]),
      [[x, y], [nextX, nextY]] = line;
    if (x < 70 || x > 1210 || y > 700) line.unshift([x + (x - nextX) * 3, y + (y - nextY) * 3]);
    return [line, halfWidth];
  });
}
export const track = (points: string, halfWidth: number): Track => [pts(points), halfWidth];
export const yard = ({ x, y }: { x: number; y: number }, radius: number): Track => [
  [
    [x - 4, y],
    [x + 4, y],
  ],
  radius,
];

/** The distance from the nearest of some tracks, whose edges wander by `fray`. */
export function distanceFrom(m: Model, tracks: Track[], fray = 5): Distance {
  const [w, h, reach] = [m.width + 2, m.height + 2, 70],
    grid = new Float32Array(w * h).fill(reach);
  for (const [line, half] of tracks) {
    const far = half + reach;
    for (const [x, y] of curve(line, false, 4))
      for (let j = Math.max(0, Math.ceil(y - far * m.flat)); j < Math.min(h, y + far * m.flat); j++)
        for (let i = Math.max(0, Math.ceil(x - far)); i < Math.min(w, x + far); i++)
          grid[j * w + i] = Math.min(
            grid[j * w + i],
            Math.sqrt((i - x) ** 2 + ((j - y) / m.flat) ** 2) - half,
          );
  }
  for (let i = 0; i < grid.length; i++) grid[i] += rough((i % w) / 46, i / w / 26) * fray;
  return (x, y) => {
    const [u, v] = [clamp(x, 0, w - 2), clamp(y, 0, h - 2)],
      [a, b] = [u % 1, v % 1],
      i = Math.floor(v) * w + Math.floor(u);
    return (
      (grid[i] * (1 - a) + grid[i + 1] * a) * (1 - b) + (grid[i + w] * (1 - a) + grid[i + w + 1] * a) * b
    );
  };
}

/** The distance from an outline written as points. */
export function outline(m: Model, points: string, fray = 6): { edge: number[][]; distance: Distance } {
  const edge = curve(pts(points), true, 8),
    fromEdge = distanceFrom(m, [[[...edge, edge[0]], 0]], 0),
    crossings = Array.from({ length: m.height + 1 }, (_, y) =>
      edge.flatMap(([ax, ay], i) => {
        const [bx, by] = edge[(i + 1) % edge.length];
        return ay > y === by > y ? [] : [ax + ((bx - ax) * (y - ay)) / (by - ay)];
      }),
    );
  const distance: Distance = (x, y) => {
    let side = 1;
    for (const at of crossings[Math.round(clamp(y, 0, m.height))]) if (at < x) side = -side;
    return fromEdge(x, y) * side + noise(x / 40, y / 22) * fray;
  };
  return { edge, distance };
}

/** Ground with a trodden way in it: a worn verge, a shaded bank on the side of the light, broken ruts. */
export function trodden(ground: Paint, road: Distance, colours: string, rutAt = -15): Paint {
  const soil = tones(colours);
  return {
    colour: (s) => {
      const { x, y } = s,
        d = road(x, y);
      if (d > 22) return ground.colour(s);
      const edge = d + noise(x / 5, y / 3) * 1.8;
      if (edge > 0)
        return blend(ground.colour(s), soil(0.5), smooth(16, -4, d + noise(x / 13, y / 6) * 9) * 0.5);
      const bank = smooth(-3, 2, road(x - 2, y - 3)),
        broken = smooth(-0.3, 0.3, noise(x / 60, y / 40 + 9)),
        rut =
          smooth(3, 0.5, Math.abs(d - rutAt)) - smooth(2.4, 0.5, Math.abs(road(x, y - 2.6) - rutAt)) * 0.7;
      return soil(
        0.56 + smooth(0, -20, d) * 0.16 - bank * 0.2 - rut * broken * 0.11 + rough(x / 34, y / 13) * 0.09,
      );
    },
  };
}

/** Old flags laid over a paint; the more `missing`, the more of them are gone. */
export function paved(under: Paint, road: Distance, colours: string, size = 17, missing = 0.2): Paint {
  const flag = tones(colours);
  return {
    colour: (s) => {
      const d = road(s.x, s.y);
      if (d > 4) return under.colour(s);
      const { own, joint } = cell(s.x / size, s.y / size / 0.58, 0.33);
      if (own * 0.5 + 0.5 < missing + smooth(-12, 4, d) + noise(s.x / 90, s.y / 50) * 0.25)
        return under.colour(s);
      if (joint < 0.09) return blend(under.colour(s), flag(0.1), 0.5);
      const lip = cell((s.x - 0.6) / size, (s.y - 1.5) / size / 0.58, 0.33).joint < 0.09;
      return flag(0.6 + Math.sin(own * 40) * 0.1 + (lip ? 0.17 : 0));
    },
  };
}

/** Two rings of flags round the place where a map's crystal stands. */
export function ringed(under: Paint, { crystal }: RoadMap, colours: string, radius = 58): Paint {
  const flag = tones(colours);
  return {
    colour: (s) => {
      const [u, v] = [s.x - crystal.x, (s.y - crystal.y) / 0.56],
        out = (Math.sqrt(u * u + v * v) / radius) * 3;
      if (out > 3) return under.colour(s);
      const ring = Math.floor(out),
        round = (Math.atan2(v, u) / 6.283 + 1) * ring * 8 + 0.5;
      if (out % 1 > 0.88 || round % 1 < 0.08) return blend(under.colour(s), flag(0.05), 0.6);
      return flag(0.6 + hash(ring, Math.floor(round)) * 0.14 + noise(s.x / 9, s.y / 5) * 0.04);
    },
  };
}

/** Ground worn bare where a map's stands are. */
export function wornAtStands(m: Model, ground: Paint, { stands }: RoadMap, colour: string): Paint {
  const bare = rgb(colour),
    near = distanceFrom(
      m,
      stands.map(({ x, y }) => yard({ x, y: y + 34 }, 44)),
      10,
    );
  return { colour: (s) => blend(ground.colour(s), bare, smooth(26, -6, near(s.x, s.y)) * 0.42) };
}

/** Whether a point keeps a distance from the roads, stands and crystal of a map. */
export const clearOf =
  (map: RoadMap, road: Distance, room: number) =>
  (x: number, y: number): boolean =>
    road(x, y) > room &&
    [...map.stands, map.crystal].every((at) => Math.hypot(x - at.x, (y - at.y - 20) * 1.3) > 50 + room);

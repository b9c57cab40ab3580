// Shows a made figure as the game will: poses its bones at a moment of a clip and paints the pieces.
import type { Made } from './figure.ts';
import type { ClipRow } from './model.ts';

/**
 * Value of a track at time t, by straight interpolation between the keys around it. Keys are
 * [time, ...values] in rising time. For [0, 0] and [0.25, -200.5], t = 0.125 gives u = 0.5 and so
 * -100.25. Before the first key and after the last, the end value holds.
 */
const at = (keys: readonly (readonly number[])[], t: number): number[] => {
  let i = keys.findIndex((key) => key[0] > t);
  if (i < 0) i = keys.length;
  const a = keys[Math.max(0, i - 1)],
    b = keys[Math.min(keys.length - 1, i)];
  // Outside the keys a and b are the same key, so the zero time span must not become a divisor.
  const u = b[0] > a[0] ? Math.max(0, Math.min(1, (t - a[0]) / (b[0] - a[0]))) : 0;
  return a.slice(1).map((v, k) => v + (b[k + 1] - v) * u);
};

export interface Canvas {
  width: number;
  height: number;
  /** RGBA */
  pixels: Uint8ClampedArray;
}
export const canvas = (width: number, height: number): Canvas => ({
  width,
  height,
  pixels: new Uint8ClampedArray(width * height * 4),
});

/** Paints the figure with its feet at (x, y) of the canvas, `scale` pixels to a unit. */
export function show(
  made: Made,
  clipName: string | null,
  t: number,
  to: Canvas,
  x: number,
  y: number,
  scale: number,
): void {
  const { file, packed } = made;
  // A null or unknown name leaves no clip, and the figure is painted in its resting pose.
  const clip: ClipRow | undefined = file.clips.find((row) => row.name === clipName);
  const cuts = new Map<string, [number, number, number, number]>();
  const lines = packed.list('page').split('\n');
  lines.forEach((line, i) => {
    if (!line.startsWith('  xy:')) return;
    const numbers = (text: string) => text.split(':')[1].split(',').map(Number);
    const [px, py] = numbers(line),
      [w, h] = numbers(lines[i + 1]);
    cuts.set(lines[i - 2], [px, py, w, h]);
  });
  // One matrix per bone, from bone space to figure space: x' = a*x + b*y + px, y' = c*x + d*y +
  // py. It is filled in bone order, so a parent must stand before its children.
  const worlds: [number, number, number, number, number, number][] = [];
  file.bones.forEach((bone, i) => {
    const own = bone.scale ?? 1;
    // Starts from the resting pose. Rotation and shift keys are added to it, while scale keys
    // multiply the bone's own scale.
    let [rot, dx, dy, sx, sy] = [0, 0, 0, own, own];
    for (const track of clip?.bones ?? []) {
      if (track.bone !== i) continue;
      const value = at(track.keys, t);
      if (track.kind === 'rotate') rot = (value[0] * Math.PI) / 180;
      else if (track.kind === 'translate') [dx, dy] = value;
      else [sx, sy] = [value[0] * own, value[1] * own];
    }
    // A root's parent of -1 finds no matrix and gets the identity.
    const [a, b, c, d, px, py] = worlds[bone.parent] ?? [1, 0, 0, 1, 0, 0];
    const cos = Math.cos(rot),
      sin = Math.sin(rot);
    const bx = bone.x + dx,
      by = bone.y + dy;
    // Parent times rotation times scale. Under the identity, a quarter turn with scale 2 gives a =
    // 0, b = -2, c = 2, d = 0, so the point (1, 0) lands on (0, 2). Children inherit the scale
    // too.
    worlds.push([
      (a * cos + b * sin) * sx,
      (b * cos - a * sin) * sy,
      (c * cos + d * sin) * sx,
      (d * cos - c * sin) * sy,
      a * bx + b * by + px,
      c * bx + d * by + py,
    ]);
  });
  const point = (bone: number, px: number, py: number): [number, number] => {
    const [a, b, c, d, ox, oy] = worlds[bone];
    return [a * px + b * py + ox, c * px + d * py + oy];
  };
  // Slot order is paint order: later slots cover earlier ones.
  file.slots.forEach((slot, index) => {
    let name = slot.attachment,
      alpha = 1;
    for (const track of clip?.slots ?? []) {
      if (track.slot !== index) continue;
      // Attachments switch without blending. The last key at or before t wins, and before the
      // first key the slot's own attachment stays.
      if (track.kind === 'alpha') alpha = at(track.keys, t)[0];
      else for (const [time, shown] of track.keys) if (time <= t) name = shown;
    }
    const row = file.attachments.find((one) => one.slot === index && one.key === name);
    if (!row || alpha <= 0) return;
    const cut = cuts.get(row.path)!;
    let points: [number, number][], uvs: number[], triangles: number[];
    if ('uvs' in row) {
      ({ uvs, triangles } = row);
      // Each link holds the vertex in that bone's space. The posed results are mixed by weight, so
      // a vertex's weights should add up to 1 or it drifts towards the origin.
      points = row.vertices.map((links) => {
        let [vx, vy] = [0, 0];
        for (const [bone, lx, ly, weight] of links) {
          const [wx, wy] = point(bone, lx, ly);
          vx += wx * weight;
          vy += wy * weight;
        }
        return [vx, vy];
      });
    } else {
      const w = row.width / 2,
        h = row.height / 2;
      points = [
        [-w, h],
        [w, h],
        [-w, -h],
        [w, -h],
      ].map(([u, v]) => point(slot.bone, row.x + u, row.y + v));
      // Matches the corner order above: top left, top right, bottom left, bottom right. Figure
      // space has y upwards, while the picture's v runs downwards.
      uvs = [0, 0, 1, 0, 0, 1, 1, 1];
      triangles = [0, 1, 2, 1, 3, 2];
    }
    // Gives canvas x, canvas y, page x and page y. The canvas has y downwards, hence the minus.
    const corner = (i: number) => [
      x + points[i][0] * scale,
      y - points[i][1] * scale,
      cut[0] + uvs[i * 2] * cut[2],
      cut[1] + uvs[i * 2 + 1] * cut[3],
    ];
    for (let i = 0; i < triangles.length; i += 3)
      triangle(to, made, corner(triangles[i]), corner(triangles[i + 1]), corner(triangles[i + 2]), alpha);
  });
}

function triangle(to: Canvas, { packed }: Made, a: number[], b: number[], c: number[], alpha: number): void {
  // Twice the signed area. Dividing by it makes the three edge weights add up to 1, and positive
  // inside for either winding, so mirrored pieces are painted as well.
  const area = (b[0] - a[0]) * (c[1] - a[1]) - (b[1] - a[1]) * (c[0] - a[0]);
  if (Math.abs(area) < 1e-6) return;
  const x0 = Math.max(0, Math.floor(Math.min(a[0], b[0], c[0]))),
    x1 = Math.min(to.width - 1, Math.ceil(Math.max(a[0], b[0], c[0]))),
    y0 = Math.max(0, Math.floor(Math.min(a[1], b[1], c[1]))),
    y1 = Math.min(to.height - 1, Math.ceil(Math.max(a[1], b[1], c[1])));
  const { width, height, page } = packed;
  // a pixel on a shared edge belongs to one triangle only
  const inside = (p: number[], q: number[], px: number, py: number): number =>
    ((q[0] - p[0]) * (py - p[1]) - (q[1] - p[1]) * (px - p[0])) / area;
  // Edges are first turned to one winding. Two triangles on either side of an edge then run along
  // it in opposite directions, so the test holds for just one of them. Without it,
  // half-transparent pieces would show a seam painted twice.
  const owns = (p: number[], q: number[]): boolean => {
    const [dx, dy] = area > 0 ? [q[0] - p[0], q[1] - p[1]] : [p[0] - q[0], p[1] - q[1]];
    return dy < 0 || (dy === 0 && dx > 0);
  };
  const [own0, own1, own2] = [owns(b, c), owns(c, a), owns(a, b)];
  for (let py = y0; py <= y1; py++)
    for (let px = x0; px <= x1; px++) {
      const cx = px + 0.5,
        cy = py + 0.5;
      const w0 = inside(b, c, cx, cy),
        w1 = inside(c, a, cx, cy),
        w2 = inside(a, b, cx, cy);
      if (w0 < 0 || w1 < 0 || w2 < 0) continue;
      if ((w0 === 0 && !own0) || (w1 === 0 && !own1) || (w2 === 0 && !own2)) continue;
      // Texel centres lie at halves, so page position 10.5 becomes 10 and reads texel 10 alone.
      const u = a[2] * w0 + b[2] * w1 + c[2] * w2 - 0.5,
        v = a[3] * w0 + b[3] * w1 + c[3] * w2 - 0.5;
      const iu = Math.floor(u),
        iv = Math.floor(v);
      let [r, g, bl, al] = [0, 0, 0, 0];
      // Bit 0 of k picks the right column, bit 1 the lower row. Colours are summed by weight times
      // alpha and divided by the total later, so clear texels don't darken the edges.
      for (let k = 0; k < 4; k++) {
        const sx = Math.min(width - 1, Math.max(0, iu + (k & 1))),
          sy = Math.min(height - 1, Math.max(0, iv + (k >> 1)));
        const weight = (k & 1 ? u - iu : 1 - u + iu) * (k >> 1 ? v - iv : 1 - v + iv);
        const i = (sy * width + sx) * 4,
          wa = page[i + 3] * weight;
        r += page[i] * wa;
        g += page[i + 1] * wa;
        bl += page[i + 2] * wa;
        al += wa;
      }
      if (al <= 0) continue;
      const o = (py * to.width + px) * 4,
        sa = (al / 255) * alpha,
        da = to.pixels[o + 3] / 255,
        out = sa + da * (1 - sa);
      // Source over destination with unmultiplied colours: at sa = 0.5 over an opaque pixel, out
      // is 1 and each colour is the mean of the two.
      for (const [k, value] of [r / al, g / al, bl / al].entries())
        to.pixels[o + k] = (value * sa + to.pixels[o + k] * da * (1 - sa)) / out;
      to.pixels[o + 3] = out * 255;
    }
}

// A creature in a moment of a clip, put together from the same tables that the game reads.
import { LEGS, type Leg } from './bodies/kit.ts';
import type { Look } from './cast.ts';
import { CLIPS } from './mixer/clips.ts';
import { timelines, type Timelines } from './mixer/motion.ts';
import { samples, type Sample } from './mixer/samples.ts';
import { bodyPicture, legPicture } from './ombrel-body.ts';
import { SCALE } from './part-kit.ts';
import { partPicture, type Attachment } from './parts.ts';

type Matrix = [a: number, b: number, c: number, d: number, x: number, y: number];
const times = (m: Matrix, n: Matrix): Matrix => [
  m[0] * n[0] + m[2] * n[1],
  m[1] * n[0] + m[3] * n[1],
  m[0] * n[2] + m[2] * n[3],
  m[1] * n[2] + m[3] * n[3],
  m[0] * n[4] + m[2] * n[5] + m[4],
  m[1] * n[4] + m[3] * n[5] + m[5],
];

let all: Record<string, Sample> | undefined;
const clips = new Map<string, Timelines>();

type Key = { time?: number; curve?: number | 'stepped'; c2?: number; c3?: number; c4?: number };
function valueAt<K extends Key>(
  keys: K[] | undefined,
  t: number,
  pick: (key: K) => number,
  rest: number,
): number {
  if (!keys || t < (keys[0].time ?? 0)) return rest;
  let i = keys.length - 1;
  while (i > 0 && (keys[i].time ?? 0) > t) i--;
  const a = keys[i],
    b = keys[i + 1];
  if (!b || a.curve === 'stepped') return pick(a);
  let u = (t - (a.time ?? 0)) / ((b.time ?? 0) - (a.time ?? 0));
  if (typeof a.curve === 'number') {
    const [x1, y1, x2, y2] = [a.curve, a.c2 ?? 0, a.c3 ?? 1, a.c4 ?? 1];
    let lo = 0,
      hi = 1;
    const at = (p: number, q: number, s: number) =>
      3 * p * s * (1 - s) ** 2 + 3 * q * s * s * (1 - s) + s ** 3;
    for (let k = 0; k < 20; k++) {
      const mid = (lo + hi) / 2;
      if (at(x1, x2, mid) < u) lo = mid;
      else hi = mid;
    }
    u = at(y1, y2, (lo + hi) / 2);
  }
  return pick(a) + (pick(b) - pick(a)) * u;
}

/** The SVG of a creature; skeleton units, y down, feet at 0. */
export function posed(look: Look, clip = 'action/idle/normal', t = 0): string {
  all ??= samples();
  if (!clips.has(clip)) clips.set(clip, timelines(CLIPS[clip]));
  const motion = clips.get(clip)!;
  const body = all[look.body];
  const bones = [...body.bones];
  const own: Record<string, string> = {
    tail: look.tail,
    back: look.back,
    'ear-left': look.ears,
    'ear-right': look.ears,
    horn: look.horn,
    eyes: look.eyes,
    mouth: look.mouth,
  };
  for (const [name, sample] of Object.entries(own))
    bones.push(
      ...all[sample].bones.filter((bone) => !bone.name.startsWith('@') && bone.name.startsWith(name)),
    );
  const world = new Map<string, Matrix>();
  for (const { name, parent, x = 0, y = 0, rotation = 0 } of bones) {
    const lines = motion.bones[name] ?? {};
    const r = ((rotation + valueAt(lines.rotate, t, (k) => k.angle ?? 0, 0)) * Math.PI) / 180;
    const sx = valueAt(lines.scale, t, (k) => k.x ?? 1, 1),
      sy = valueAt(lines.scale, t, (k) => k.y ?? 1, 1);
    const local: Matrix = [
      Math.cos(r) * sx,
      Math.sin(r) * sx,
      -Math.sin(r) * sy,
      Math.cos(r) * sy,
      x + valueAt(lines.translate, t, (k) => k.x ?? 0, 0),
      y + valueAt(lines.translate, t, (k) => k.y ?? 0, 0),
    ];
    world.set(name, parent ? times(world.get(parent)!, local) : local);
  }
  let face = 'eyes';
  for (const key of motion.slots.eyes?.attachment ?? []) if ((key.time ?? 0) <= t) face = key.name ?? face;

  let out = '';
  for (const slot of [
    'shadow',
    'tail',
    'leg-back-left',
    'back',
    'ear-right',
    'leg-front-left',
    'leg-front-right',
    'body',
    'horn',
    'ear-left',
    'eyes',
    'mouth',
  ]) {
    const from = own[slot] ? all[own[slot]] : body;
    const { bone } = from.slots.find(({ name }) => name === slot)!;
    const attachment = slot === 'eyes' ? face : slot;
    const region = from.skins[0].attachments[slot]?.[attachment];
    if (!region) continue;
    const m = world.get(bone)!;
    const matrix = `matrix(${[m[0], -m[1], -m[2], m[3], m[4], -m[5]].map((v) => v.toFixed(4)).join(' ')})`;
    if (slot === 'shadow' && 'width' in region) {
      out += `<g transform="${matrix}"><ellipse cx="${region.x}" cy="${-region.y}" rx="${region.width / 2}" ry="${region.height / 2}" fill="#241a3a" fill-opacity=".26"/></g>`;
      continue;
    }
    const art =
      slot === 'body'
        ? bodyPicture(look.body, look.colour)
        : LEGS.includes(slot as Leg)
          ? legPicture(look.colour, slot as Leg)
          : partPicture(region.path.split('.')[0], attachment as Attachment);
    // the picture fills its region, as it does in the game; a bending tail is shown stiff
    const { x0, x1, y0, y1 } = art.box;
    if (!('width' in region)) {
      out += `<g transform="${matrix} scale(${SCALE})">${art.svg}</g>`;
      continue;
    }
    const k = (region.width - 5) / (x1 - x0);
    out += `<g transform="${matrix} translate(${region.x} ${-region.y}) scale(${k.toFixed(4)}) translate(${-(x0 + x1) / 2} ${(y0 + y1) / 2})">${art.svg}</g>`;
  }
  return out;
}

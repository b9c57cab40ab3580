// From pieces on bones to the three files that the game loads: skeleton, list and picture.
import sharp from 'sharp';
import type { Art } from '../kit/ink.ts';
import type { Bundle } from '../product.ts';
import { bake, bonesOf, placesOf, type Clip, type Rig } from './motion.ts';
import type { AttachmentRow, BoneRow, MeshRow, SkeletonFile } from './model.ts';
import { pack, type Cut, type Packed } from './pack.ts';
import { writeSkeletonBinary, writeSkeletonJson } from './write.ts';

/**
 * A picture that bends. `chain`: along a row of joints, as a limb or tail does. `blob`: softly around several points,
 * as jelly or a crown of leaves does.
 */
export interface Bend {
  /**
   * For a chain the order matters: the bones must follow one another along the limb, because weigh
   * measures distance from joint to joint in this order.
   */
  bones: string[];
  kind?: 'chain' | 'blob';
  /** chain: width of the bend, as a share of the shorter bone; blob: reach of a point, in units. */
  soft?: number;
  /**
   * Cells of the grid laid over the picture, 3 across and 5 down when absent. More of them bend
   * more smoothly but add points.
   */
  columns?: number;
  rows?: number;
}
export interface Part {
  /**
   * The part's place in `parts` is the slot's index, which attachments and clips refer to.
   */
  slot: string;
  /** What the picture is called; as its slot when absent. */
  name?: string;
  /** Keeps exactly this box, blank margins and all: left, bottom, right, top. */
  box?: readonly [number, number, number, number];
  /**
   * Must exist in the rig even for a part that bends, though the points of a bent picture hang on
   * the bones of `bend` instead.
   */
  bone: string;
  art: Art;
  bend?: Bend;
  /** Other pictures of this slot, by name; null starts the slot empty. */
  more?: Record<string, Art>;
  /**
   * Starts the slot empty; its pictures are still drawn and packed, so a clip can swap them in.
   */
  hidden?: boolean;
}
export interface Figure {
  name: string;
  /** Height in the units of the drawing. */
  high: number;
  /** What one unit of the drawing measures in the game's units; 1 when absent. */
  size?: number;
  rig: Rig;
  parts: Part[];
  clips: Record<string, Clip>;
  /** Pixels to a unit on the page; by default the figure is 300 pixels high there. */
  density?: number;
}

/**
 * A cut picture and where it lies in the drawing. Units count upwards, so y1 is the top, while
 * pixel rows count downwards.
 */
interface Shape {
  cut: Cut;
  /** Box in units. */
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

/** Draws one piece and cuts away the blank around it. */
async function drawPiece(name: string, art: Art, density: number, box?: Part['box']): Promise<Shape> {
  // Three pixels of room on each side keep strokes that reach slightly over the box. A fixed box
  // gets none, since it must stay exact.
  const pad = box ? 0 : 3 / density;
  const { x0, y0, x1, y1 } = box ? { x0: box[0], y0: box[1], x1: box[2], y1: box[3] } : art.box;
  const left = x0 - pad,
    top = y1 + pad;
  // Sizes are rounded up to whole pixels, and the view box is widened to match, so a unit stays
  // exactly `density` pixels. At density 2, 13.2 units become 27 pixels showing 13.5 units.
  const width = Math.ceil((x1 - x0 + 2 * pad) * density),
    height = Math.ceil((y1 - y0 + 2 * pad) * density);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${left} ${-top} ${width / density} ${height / density}">${art.svg}</svg>`;
  const { data } = await sharp(Buffer.from(svg), { unlimited: true })
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  if (box) return { cut: { name, width, height, pixels: data }, x0, y0, x1, y1 };
  // The bounds start inside out, so a right edge still at -1 after the scan means that no pixel
  // was found. An alpha of 3 or less counts as blank.
  let [l, t, r, b] = [width, height, -1, -1];
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++)
      if (data[(y * width + x) * 4 + 3] > 3) {
        l = Math.min(l, x);
        r = Math.max(r, x);
        t = Math.min(t, y);
        b = Math.max(b, y);
      }
  if (r < 0) throw new Error(`${name} is blank`);
  // One pixel is kept around the shape where there is room, so that its soft edge is not cut hard.
  l = Math.max(0, l - 1);
  t = Math.max(0, t - 1);
  r = Math.min(width - 1, r + 1);
  b = Math.min(height - 1, b + 1);
  const w = r - l + 1,
    h = b - t + 1;
  const pixels = Buffer.alloc(w * h * 4);
  for (let y = 0; y < h; y++)
    data.copy(pixels, y * w * 4, ((t + y) * width + l) * 4, ((t + y) * width + l + w) * 4);
  // Turns the cut back into units. With density 2, left at -10, l at 4 and w at 20, x0 is -8 and
  // x1 is 2.
  return {
    cut: { name, width: w, height: h, pixels },
    x0: left + l / density,
    y1: top - t / density,
    x1: left + (l + w) / density,
    y0: top - (t + h) / density,
  };
}

const smooth = (u: number): number => {
  const v = Math.min(1, Math.max(0, u));
  return v * v * (3 - 2 * v);
};

/**
 * Gives each joint its share in carrying a point; the shares add up to 1. A chain of a single bone
 * carries everything stiffly.
 */
function weigh(x: number, y: number, joints: [number, number][], bend: Bend): number[] {
  if (bend.kind === 'blob') {
    const reach = bend.soft ?? 160;
    // The pull fades with distance, to about 0.37 at `reach` before sharing out. The tiny addition
    // keeps the total above zero for points far from all joints.
    const raw = joints.map(([jx, jy]) => Math.exp(-(((x - jx) ** 2 + (y - jy) ** 2) / reach ** 2)) + 1e-6);
    const total = raw.reduce((a, b) => a + b, 0);
    return raw.map((w) => w / total);
  }
  // how far along the row of joints the point lies; both ends run on straight
  const starts = [0];
  for (let i = 1; i < joints.length; i++)
    starts.push(starts[i - 1] + Math.hypot(joints[i][0] - joints[i - 1][0], joints[i][1] - joints[i - 1][1]));
  let along = 0,
    nearest = Infinity;
  for (let i = 1; i < joints.length; i++) {
    const [ax, ay] = joints[i - 1],
      dx = joints[i][0] - ax,
      dy = joints[i][1] - ay;
    const raw = ((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy);
    // Inner stretches end at their joints, while the first and last run on up to nine lengths, so
    // points beyond the limb's ends still get a sensible distance.
    const u = Math.max(i === 1 ? -9 : 0, Math.min(i === joints.length - 1 ? 9 : 1, raw));
    const off = Math.hypot(x - ax - dx * u, y - ay - dy * u);
    // On a tie the earlier stretch wins, so rounding errors at a shared joint do not decide the
    // result.
    if (off < nearest - 1e-6) {
      nearest = off;
      along = starts[i - 1] + u * (starts[i] - starts[i - 1]);
    }
  }
  // For each joint, how far the point has passed it, from 0 to 1. With joints at 0, 100 and 200
  // the bend at the middle one runs from 55 to 145. Up to a `soft` of 0.5 neighbouring bends do
  // not overlap, which keeps the differences below from going negative.
  const beyond = joints.map((_, i) => {
    if (i === 0) return 1;
    const before = starts[i] - starts[i - 1],
      after = i + 1 < starts.length ? starts[i + 1] - starts[i] : before;
    const half = Math.min(before, after) * (bend.soft ?? 0.45);
    return smooth((along - starts[i] + half) / (2 * half));
  });
  // Each bone keeps what the next has not taken over. At 100 in that example [1, 0.5, 0] becomes
  // [0.5, 0.5, 0], and the sum is the first entry, 1.
  return beyond.map((w, i) => w - (beyond[i + 1] ?? 0));
}

function mesh(
  shape: Shape,
  slot: number,
  key: string,
  bend: Bend,
  bones: BoneRow[],
  places: [number, number][],
): MeshRow {
  const { cut, x0, x1, y0, y1 } = shape;
  const columns = bend.columns ?? 3,
    rows = bend.rows ?? 5;
  const carriers = bend.bones.map((name) => {
    const at = bones.findIndex((bone) => bone.name === name);
    if (at < 0) throw new Error(`${key} bends with the unknown bone ${name}`);
    return at;
  });
  const joints = carriers.map((at) => places[at]);
  // Tells whether a grid cell shows anything, so that empty cells get no triangles. Rounding
  // outwards makes neighbours share border pixels, and no visible pixel falls between them.
  const filled = (c: number, r: number): boolean => {
    const from = [Math.floor((c / columns) * cut.width), Math.floor((r / rows) * cut.height)];
    const to = [Math.ceil(((c + 1) / columns) * cut.width), Math.ceil(((r + 1) / rows) * cut.height)];
    for (let y = from[1]; y < to[1]; y++)
      for (let x = from[0]; x < to[0]; x++) if (cut.pixels[(y * cut.width + x) * 4 + 3] > 3) return true;
    return false;
  };
  // Maps a grid corner to its point number, so cells that touch share points and the mesh has no
  // seams. Corners of empty cells only are never numbered.
  const number = new Map<number, number>();
  const row: MeshRow = { slot, key, path: key, uvs: [], triangles: [], vertices: [] };
  const corner = (c: number, r: number): number => {
    const id = r * (columns + 1) + c;
    let at = number.get(id);
    if (at === undefined) {
      // The number is the map's size before the entry goes in, which matches the position of the
      // uvs and vertices pushed just after.
      number.set(id, (at = number.size));
      const u = c / columns,
        v = r / rows;
      row.uvs.push(u, v);
      const x = x0 + (x1 - x0) * u,
        y = y1 - (y1 - y0) * v;
      const weights = weigh(x, y, joints, bend);
      // Links of 0.04 or less are dropped and the rest scaled up to 1 again: 0.6, 0.37 and 0.03
      // become about 0.62 and 0.38.
      const strong = weights.map((w, i) => [w, i] as const).filter(([w]) => w > 0.04);
      const total = strong.reduce((a, [w]) => a + w, 0);
      // Plain subtraction gives the offset from a bone because bones have no turn at rest.
      row.vertices.push(strong.map(([w, i]) => [carriers[i], x - joints[i][0], y - joints[i][1], w / total]));
    }
    return at;
  };
  for (let r = 0; r < rows; r++)
    for (let c = 0; c < columns; c++)
      if (filled(c, r)) {
        // Top left, top right, bottom left and bottom right; the two triangles share the diagonal
        // from top right to bottom left.
        const [a, b, d, e] = [corner(c, r), corner(c + 1, r), corner(c, r + 1), corner(c + 1, r + 1)];
        row.triangles.push(a, b, d, b, e, d);
      }
  return row;
}

export interface Made {
  file: SkeletonFile;
  packed: Packed;
}

export async function build(figure: Figure): Promise<Made> {
  const density = figure.density ?? 300 / figure.high;
  const size = figure.size ?? 1;
  const bones = bonesOf(figure.rig);
  // The first row is the root, so the scale on it carries to the whole figure. Places, cuts and
  // offsets all stay in units of the drawing, as placesOf leaves scale out.
  bones[0].scale = size;
  const places = placesOf(bones);
  const attachments: AttachmentRow[] = [];
  const cuts: Cut[] = [];
  // Names must be unique in the whole figure, not just in a slot, because they also name the cuts
  // on the shared page.
  const names = new Set<string>();
  for (const [slot, part] of figure.parts.entries()) {
    const bone = bones.findIndex(({ name }) => name === part.bone);
    if (bone < 0) throw new Error(`${figure.name}: ${part.slot} hangs on the unknown bone ${part.bone}`);
    for (const [key, art] of Object.entries({ [part.name ?? part.slot]: part.art, ...part.more })) {
      if (names.has(key)) throw new Error(`${figure.name}: two pictures are called ${key}`);
      names.add(key);
      const shape = await drawPiece(key, art, density, part.box);
      cuts.push(shape.cut);
      // A stiff picture is stored by its centre, measured from its bone: a box from -10 to 30 on a
      // bone at 5 gives an x of 5.
      if (part.bend) attachments.push(mesh(shape, slot, key, part.bend, bones, places));
      else
        attachments.push({
          slot,
          key,
          path: key,
          x: (shape.x0 + shape.x1) / 2 - places[bone][0],
          y: (shape.y0 + shape.y1) / 2 - places[bone][1],
          width: shape.x1 - shape.x0,
          height: shape.y1 - shape.y0,
        });
    }
  }
  const slots = figure.parts.map((part) => ({
    name: part.slot,
    bone: bones.findIndex(({ name }) => name === part.bone),
    attachment: part.hidden ? null : (part.name ?? part.slot),
  }));
  const slotNames = slots.map((slot) => slot.name);
  // The tolerance grows with the figure: one 600 units high is thinned with a unit of 1.2.
  const clips = Object.entries(figure.clips).map(([name, clip]) =>
    bake(figure.rig, bones, slotNames, name, clip, figure.high / 500),
  );
  const wide =
    Math.max(...figure.parts.map((part) => part.art.box.x1)) -
    Math.min(...figure.parts.map((part) => part.art.box.x0));
  return {
    file: {
      width: Math.round(wide * size),
      height: Math.round(figure.high * size),
      bones,
      slots,
      attachments,
      clips,
    },
    packed: await pack(cuts),
  };
}

const savePage = (page: Buffer, width: number, height: number): Promise<Buffer> =>
  sharp(page, { raw: { width, height, channels: 4 } })
    .png({ palette: true, colours: 256, dither: 0.5, effort: 8, compressionLevel: 9 })
    .toBuffer();

/** The product that makes a figure's files in a folder of its own name. */
export function figureBundle(folder: string, figure: () => Figure, name: string, json = false): Bundle {
  const stem = `${folder}/${name}`;
  const skeleton = `${stem}.${json ? 'json' : 'skel'}`;
  return {
    files: [skeleton, `${stem}.atlas`, `${stem}.png`],
    // The figure is a function, so listing the files costs no drawing. The atlas gets the bare
    // picture name because both lie in the same folder.
    make: async () => {
      const { file, packed } = await build(figure());
      return {
        [skeleton]: json ? writeSkeletonJson(file) : writeSkeletonBinary(file),
        [`${stem}.atlas`]: packed.list(`${name}.png`),
        [`${stem}.png`]: await savePage(packed.page, packed.width, packed.height),
      };
    },
  };
}

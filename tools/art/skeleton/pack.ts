// Packs a figure's pictures onto one page and writes the list that finds them again.
import sharp from 'sharp';

export interface Cut {
  name: string;
  width: number;
  height: number;
  /** RGBA */
  pixels: Buffer;
}
interface Rect {
  x: number;
  y: number;
  w: number;
  h: number;
}
/**
 * Added to the right and the lower side of a picture's room, so that smooth sampling at its edge
 * doesn't pick up a neighbour's pixels: a 30 x 20 picture takes 32 x 22.
 */
const GAP = 2;

/** Places the pictures, largest first, each where the lowest free corner takes it; null when the page is too low. */
function place(cuts: Cut[], width: number, height: number): Map<Cut, Rect> | null {
  // Free rooms may overlap each other. That keeps every room as large as it can be, but a placed
  // picture must then be cut out of all the rooms it touches.
  let free: Rect[] = [{ x: 0, y: 0, w: width, h: height }];
  const placed = new Map<Cut, Rect>();
  for (const cut of cuts) {
    const w = cut.width + GAP,
      h = cut.height + GAP;
    let best: Rect | undefined;
    for (const room of free) {
      if (room.w < w || room.h < h) continue;
      if (!best || room.y + h < best.y + best.h || (room.y === best.y && room.x < best.x))
        best = { x: room.x, y: room.y, w, h };
    }
    if (!best) return null;
    const taken = best;
    placed.set(cut, taken);
    // A room that the picture touches gives way to the strips left, right, above and below it.
    // With 32 x 22 taken at the corner of a 100 x 100 room, the right strip is 68 x 100 and the
    // lower one 100 x 78; the other two are empty and fall to the size filter.
    free = free.flatMap((room) => {
      if (
        taken.x >= room.x + room.w ||
        taken.x + w <= room.x ||
        taken.y >= room.y + room.h ||
        taken.y + h <= room.y
      )
        return [room];
      return [
        { x: room.x, y: room.y, w: taken.x - room.x, h: room.h },
        { x: taken.x + w, y: room.y, w: room.x + room.w - taken.x - w, h: room.h },
        { x: room.x, y: room.y, w: room.w, h: taken.y - room.y },
        { x: room.x, y: taken.y + h, w: room.w, h: room.y + room.h - taken.y - h },
      ].filter((rest) => rest.w > 4 && rest.h > 4);
    });
    // Rooms that lie within another add nothing and would slow the search. Of two equal rooms the
    // earlier stays; without the index test both would go.
    free = free.filter(
      (a, i) =>
        !free.some(
          (b, j) =>
            i !== j &&
            a.x >= b.x &&
            a.y >= b.y &&
            a.x + a.w <= b.x + b.w &&
            a.y + a.h <= b.y + b.h &&
            (j < i || a.w !== b.w || a.h !== b.h),
        ),
    );
  }
  return placed;
}

export interface Packed {
  width: number;
  height: number;
  /** RGBA of the whole page. */
  page: Buffer;
  /** The list, for a page saved under this file name. */
  list(pageName: string): string;
}

export async function pack(cuts: Cut[]): Promise<Packed> {
  // Sorts a copy by the longer side, so the painting and the list below keep the caller's order.
  const sorted = [...cuts].sort((a, b) => Math.max(b.height, b.width) - Math.max(a.height, a.width));
  const area = cuts.reduce((sum, cut) => sum + (cut.width + GAP) * (cut.height + GAP), 0);
  const least = Math.max(...cuts.map((cut) => cut.width)) + GAP;
  let best: { placed: Map<Cut, Rect>; width: number; height: number } | undefined;
  // Tries widths around a square page: an area of 10000 with a least width of 52 gives 80, 96 and
  // so on below 222. With no pictures the loop never runs and the error below is thrown.
  for (
    let width = Math.max(least, Math.floor(Math.sqrt(area) * 0.8));
    width < Math.sqrt(area) * 1.7 + least;
    width += 16
  ) {
    const placed = place(sorted, width, 4096);
    if (!placed) continue;
    const height = Math.max(...[...placed.values()].map((rect) => rect.y + rect.h));
    if (!best || width * height < best.width * best.height) best = { placed, width, height };
  }
  if (!best) throw new Error('the pictures do not fit on one page');
  const { placed, width, height } = best;
  const page = await sharp({
    create: { width, height, channels: 4, background: { r: 0, g: 0, b: 0, alpha: 0 } },
  })
    .composite(
      cuts.map((cut) => ({
        input: cut.pixels,
        raw: { width: cut.width, height: cut.height, channels: 4 as const },
        left: placed.get(cut)!.x,
        top: placed.get(cut)!.y,
      })),
    )
    .raw()
    .toBuffer();
  // show() reads this text back by line position: the name stands two lines above xy, the size one
  // below.
  const list = (pageName: string): string =>
    [
      '',
      pageName,
      `size: ${width},${height}`,
      'format: RGBA8888',
      'filter: Linear,Linear',
      'repeat: none',
      ...cuts.flatMap((cut) => {
        const { x, y } = placed.get(cut)!;
        const size = `${cut.width}, ${cut.height}`;
        return [
          cut.name,
          '  rotate: false',
          `  xy: ${x}, ${y}`,
          `  size: ${size}`,
          `  orig: ${size}`,
          '  offset: 0, 0',
          '  index: -1',
        ];
      }),
      '',
    ].join('\n');
  return { width, height, page, list };
}

// Lighter and darker neighbours of a colour.

const channels = (color: number): [number, number, number] => [
  (color >> 16) & 0xff,
  (color >> 8) & 0xff,
  color & 0xff,
];

/** `share` of the way from one colour to the other. */
export function mixColors(from: number, to: number, share: number): number {
  const other = channels(to);
  return channels(from).reduce(
    (mixed, channel, at) => (mixed << 8) | Math.round(channel + ((other[at] ?? 0) - channel) * share),
    0,
  );
}

export const lighter = (color: number, share: number): number => mixColors(color, 0xffffff, share);

/** Towards the ink of the outlines, so that shades stay warm. */
export const darker = (color: number, share: number): number => mixColors(color, 0x3b2a1a, share);

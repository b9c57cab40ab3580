// Paws, bones and growing things.
import {
  GOLD,
  WOOD,
  bar,
  big,
  both,
  crease,
  flat,
  hard,
  icons,
  mid,
  round,
  soft,
  stick,
  tiny,
  white,
} from './kit.ts';
import { UI, fill, join, shade, turn, type Drawing, type Loop, type Pt, pts } from '../../kit/shapes.ts';

/** Takes points drawn round (128, 128) to another place and size. */
const at =
  (x: number, y: number, k: number, mirrored = false) =>
  (s: Loop): Loop => {
    const out = s.map(([a, b]): Pt => [x + (a - 128) * k * (mirrored ? -1 : 1), y + (b - 128) * k]);
    return mirrored ? (out.reverse() as Loop) : out;
  };

const paw = (d: Drawing, x: number, y: number, k: number, colour: string, pad: string): void => {
  const t = at(x, y, k);
  d.part(t(soft('128 122, 170 148, 188 186, 164 212, 128 202, 92 212, 68 186, 86 148')), colour, tiny);
  for (const [a, b, deg] of [
    [62, 124, -24],
    [102, 82, -8],
    [154, 82, 8],
    [194, 124, 24],
  ])
    d.part(t(round(a, b, 21, 27, deg)), colour, tiny);
  d.mark(fill(t(soft('128 144, 154 164, 160 186, 128 182, 96 186, 102 164')), pad));
};

export const products = icons({
  'frost-snail'(d) {
    d.part(
      soft(
        '10 222 0, 18 176, 34 120, 30 78, 58 66, 78 92, 80 156, 120 184, 236 198 0, 246 228 0, 190 240, 40 240',
      ),
      '#9fd0f0',
      mid,
    );
    for (const row of ['42 78, 32 42', '62 74, 74 38']) d.part(bar(row, 11), '#9fd0f0', tiny);
    for (const [x, y] of pts('31 38, 76 34')) {
      d.part(round(x, y, 13), white, tiny);
      d.mark(fill(round(x - 3, y + 1, 5, 6), UI.ink));
    }
    d.part(round(156, 126, 80), '#5f8fe0', big);
    d.mark(
      fill(
        stick(
          '206 174, 172 190, 118 174, 100 122, 128 78, 176 80, 200 116, 182 150, 148 146, 140 120, 162 112',
          13,
          0.2,
          0.4,
        ),
        '#dff2ff',
      ) + fill(stick('36 108, 44 114, 54 110', 6, 0.6, 0.6), UI.ink),
    );
    for (const [x, y, k] of pts('120 44 30, 160 34 36, 200 52 28'))
      d.part(
        hard(`${x - k * 0.36} ${y + k * 0.5}, ${x} ${y - k * 0.8}, ${x + k * 0.4} ${y + k * 0.5}`, 3),
        '#dff2ff',
        tiny,
      );
  },
  'boss-skull'(d) {
    for (const horn of both(soft('66 100, 24 84, 10 40, 26 10 0, 44 44, 90 62')))
      d.part(horn, '#c9a06a', mid);
    const skull = join(
      soft('128 34, 194 54, 222 116, 196 176, 128 188, 60 176, 34 116, 62 54'),
      hard('78 160, 178 160, 170 236, 86 236', 12),
    );
    d.part(skull, '#fff4dc', big);
    for (const eye of both(soft('54 120, 80 104, 112 124, 106 154, 74 158'))) {
      d.part(eye, '#3b2444', { ...flat, line: 0 });
    }
    d.mark(
      fill(round(86, 136, 9, 10), '#ff6a3d') +
        fill(round(170, 136, 9, 10), '#ff6a3d') +
        fill(hard('120 156, 136 156, 143 176, 113 176', 3), '#3b2444') +
        [104, 128, 152].map((x) => fill(bar(`${x} 202, ${x} 236`, 7), '#3b2444')).join(''),
    );
    d.part(hard('112 60, 144 60, 146 88, 128 100, 110 88', 4), GOLD, tiny);
  },
  'paw-badge'(d) {
    const points = Array.from({ length: 8 }, (_, i) =>
      turn(hard('98 20, 128 4, 158 20', 6), i * 45, 128, 128),
    );
    d.part(join(round(128, 128, 112), ...points), '#5fae52', big);
    d.part(round(128, 128, 90), '#8fd06a', { shadeBy: [-6, -7], lightBy: [0, 0] });
    paw(d, 128, 128, 0.84, '#fff4dc', '#f0b090');
  },
  sprout(d) {
    d.part(soft('18 240 0, 44 202, 92 186, 128 192, 170 184, 214 204, 240 240 0'), '#9a6844', mid);
    d.part(stick('130 214, 122 160, 130 104', 19, 0.9, 0.6), '#5fae4a', tiny);
    d.part(soft('128 124 0, 104 62, 30 36 0, 40 110, 90 142'), '#7fd05a', big);
    d.part(soft('130 106 0, 146 40, 230 14 0, 226 92, 172 126'), '#9ee06a', big);
    d.mark(crease('#7fd05a', '116 120, 84 86, 52 58', 7) + crease('#9ee06a', '142 96, 172 62, 206 36', 7));
    for (const [x, y] of pts('64 220, 186 216')) d.mark(fill(round(x, y, 8, 6), shade('#9a6844', 1.6)));
  },
  fishing(d) {
    d.part(stick('22 240, 90 110, 208 14', 17, 1, 0.3, 0.05), WOOD, tiny);
    d.part(turn(hard('18 186, 42 186, 42 242, 18 242', 7), 26, 30, 214), '#c9455a', tiny);
    d.part(round(80, 160, 19), '#aab5cd', tiny);
    d.mark(fill(bar('206 16, 212 116', 7), UI.ink) + fill(bar('206 16, 212 116', 3), white));
    d.part(
      soft('210 122 0, 238 146, 238 186, 214 212, 236 246 0, 206 240, 178 248 0, 194 212, 172 184, 180 144'),
      '#58b6ea',
      mid,
    );
    d.mark(
      fill(round(196, 154, 7), white) +
        fill(round(196, 155, 4), UI.ink) +
        crease('#58b6ea', '222 164, 214 180, 222 194', 5),
    );
  },
});

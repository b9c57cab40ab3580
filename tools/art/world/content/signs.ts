// One sign a class, drawn round (128, 128) and about 150 across; runes, charms and class badges all carry it.
import { fill, grow, join, minus, shade, turn, type Loop, type Shape } from '../../kit/shapes.ts';
import { bar, hard, round, soft, stick } from '../icons/kit.ts';

export const classes = ['beast', 'bird', 'aquatic', 'bug', 'plant', 'reptile'] as const;
export const everyClass = [...classes, 'mech', 'dawn', 'dusk'] as const;
export type Class = (typeof everyClass)[number];

export const classColours: Record<Class | 'neutral', string> = {
  beast: '#f7a34b',
  bird: '#f28bb1',
  aquatic: '#4fb8e8',
  bug: '#e25b5b',
  plant: '#6ccf5a',
  reptile: '#b27be0',
  mech: '#b4accc',
  dawn: '#9fb6ff',
  dusk: '#1f9a9c',
  neutral: '#f6c25a',
};

const mirror = (s: Loop): Loop[] => [s, s.map(([x, y]) => [256 - x, y] as [number, number]).reverse()];

export const classSigns: Record<Class | 'neutral', () => Shape> = {
  beast: () =>
    join(
      soft('128 118, 166 142, 182 176, 158 198, 128 190, 98 198, 74 176, 90 142'),
      ...mirror(round(70, 122, 19, 25, -24)),
      ...mirror(round(104, 84, 19, 26, -8)),
    ),
  bird: () =>
    minus(
      join(
        soft('196 52 0, 204 96, 184 140, 146 174, 96 186, 84 166, 92 122, 122 84, 158 62'),
        stick('178 76, 130 130, 58 202', 14, 0.4, 1),
      ),
      join(
        hard('206 118, 168 122, 196 134', 1),
        hard('166 182, 134 152, 150 186', 1),
        hard('82 118, 112 118, 94 100', 1),
        stick('172 84, 134 126, 104 156', 7, 0.2, 0.2),
      ),
    ),
  aquatic: () =>
    minus(
      join(
        soft(
          '50 126 0, 82 88, 128 76, 166 98, 186 122, 214 88 0, 208 128, 214 168 0, 186 134, 166 158, 128 178, 82 166',
        ),
        hard('112 84, 150 50, 158 96', 6),
      ),
      join(round(88, 118, 10), stick('118 100, 130 126, 118 154', 9, 0.4, 0.4)),
    ),
  bug: () =>
    minus(
      join(
        soft('128 84, 174 98, 190 142, 170 184, 128 202, 86 184, 66 142, 82 98'),
        round(128, 78, 32, 26),
        ...mirror(stick('112 62, 98 44, 78 42', 11, 0.8, 0.9)),
        ...mirror(bar('74 112, 46 98', 11)),
        ...mirror(bar('68 148, 38 150', 11)),
        ...mirror(bar('80 178, 54 198', 11)),
      ),
      join(
        bar('128 106, 128 206', 9),
        ...mirror(round(100, 134, 11)),
        ...mirror(round(104, 168, 9)),
        stick('88 98, 128 108, 168 98', 8, 0.6, 0.6),
      ),
    ),
  plant: () =>
    minus(
      join(
        soft('196 46 0, 204 112, 176 166, 122 182, 86 164, 78 118, 106 76, 150 54'),
        stick('120 140, 82 182, 58 210', 17, 0.8, 0.9),
      ),
      join(
        stick('176 76, 134 122, 92 172', 9, 0.2, 0.6),
        stick('140 118, 140 94, 146 80', 8, 0.6, 0.2),
        stick('122 138, 156 140, 172 134', 8, 0.6, 0.2),
      ),
    ),
  reptile: () =>
    join(
      stick('128 70, 122 112, 130 152, 156 184, 150 210, 116 212', 40, 0.8, 0.15, 0.25),
      soft('130 34, 152 58, 146 82, 112 82, 108 58'),
      ...[
        '124 102, 88 104, 74 82',
        '126 102, 162 102, 178 80',
        '130 148, 96 156, 84 182',
        '132 146, 168 140, 188 158',
      ].map((leg) => stick(leg, 18, 1, 1)),
    ),
  mech: () =>
    minus(
      join(
        round(128, 128, 58),
        ...Array.from({ length: 8 }, (_, i) =>
          turn(hard('110 50, 146 50, 152 88, 104 88', 6), i * 45, 128, 128),
        ),
      ),
      round(128, 128, 26),
    ),
  dawn: () =>
    join(
      minus(round(128, 152, 46), hard('40 156, 216 156, 216 220, 40 220', 1)),
      hard('52 168, 204 168, 204 186, 52 186', 8),
      hard('78 198, 178 198, 178 214, 78 214', 7),
      ...[-72, -36, 0, 36, 72].map((deg) => turn(hard('118 48, 138 48, 136 88, 120 88', 6), deg, 128, 152)),
    ),
  dusk: () =>
    join(
      minus(round(116, 132, 72, 74), round(152, 108, 60, 62)),
      hard('172 66, 180 88, 202 96, 180 104, 172 126, 164 104, 142 96, 164 88', 2),
    ),
  neutral: () =>
    minus(
      join(hard('128 40, 216 128, 128 216, 40 128', 9)),
      minus(hard('128 72, 184 128, 128 184, 72 128', 6), hard('128 100, 156 128, 128 156, 100 128', 4)),
    ),
};

/** The sign moved and scaled; drawn pale with a dark edge, as on every badge. */
export const place = (s: Shape, x: number, y: number, k: number): Shape =>
  s.map((l) => l.map(([a, b]) => [x + (a - 128) * k, y + (b - 128) * k]));

export function relief(s: Shape, colour: string, pale = '#fffaf0', k = 5): string {
  const lower = minus(
    s,
    s.map((l) => l.map(([x, y]) => [x - k * 0.8, y - k] as [number, number])),
  );
  return fill(grow(s, k), shade(colour, 3)) + fill(s, pale) + fill(lower, shade(pale, 0.9));
}

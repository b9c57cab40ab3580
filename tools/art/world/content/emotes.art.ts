// Emotes: twenty moods of one small face, each in the cape of its own colour. Shown at about 60 in a bubble.
import {
  GOLD,
  bar,
  big,
  both,
  hard,
  heart,
  heartShape,
  icons,
  leafShape,
  mid,
  round,
  soft,
  starShape,
  stick,
  tiny,
  white,
} from '../icons/kit.ts';
import {
  UI,
  clip,
  fill,
  grow,
  join,
  light,
  minus,
  shade,
  turn,
  type Drawing,
  type Loop,
  pts,
} from '../../kit/shapes.ts';

const ink = (s: Loop): string => fill(s, UI.ink);
const line = (points: string, w = 10): string => ink(stick(points, w, 0.6, 0.6));
const twice = (f: (x: number) => string): string => f(80) + f(176);

const open = twice(
  (x) =>
    ink(round(x, 148, 17, 22)) + fill(round(x - 5, 139, 7, 9), white) + fill(round(x + 5, 157, 4, 4), white),
);
const glad = twice((x) => line(`${x - 21} 156, ${x} 134, ${x + 21} 156`, 12));
const shut = twice((x) => line(`${x - 21} 146, ${x} 160, ${x + 21} 146`, 11));
const small = twice((x) => ink(round(x, 150, 11, 13)) + fill(round(x - 3, 145, 4, 5), white));
const wideEyes = twice(
  (x) => ink(round(x, 146, 25, 28)) + fill(round(x, 146, 19, 22), white) + ink(round(x, 148, 8, 10)),
);
const smile = line('102 190, 128 208, 154 190', 10);
const frown = line('102 208, 128 190, 154 208', 10);
const laugh = (wide = 34): string => {
  const s = soft(
    `${128 - wide} 180 0, 128 188, ${128 + wide} 180 0, ${128 + wide * 0.62} 220, 128 230, ${128 - wide * 0.62} 220`,
  );
  return fill(grow(s, 3), UI.ink) + fill(s, '#8a2f4a') + clip(s, fill(round(128, 226, 23, 16), '#f5858f'));
};
const tear = (x: number, y: number, k = 13): string => {
  const s = soft(
    `${x} ${y - k * 1.4} 0, ${x + k * 0.8} ${y + k * 0.2}, ${x} ${y + k}, ${x - k * 0.8} ${y + k * 0.2}`,
  );
  return (
    fill(grow(s, 3), '#2a5f9a') + fill(s, '#8fdcfb') + fill(round(x - k * 0.25, y, k * 0.2, k * 0.3), white)
  );
};

function head(d: Drawing, colour: string, mood: string, blush = 0.8): void {
  for (const side of both(soft('40 98, 20 50, 34 14, 62 20, 102 60'))) {
    d.part(side, colour, mid);
    d.mark(
      fill(
        side.map(([x, y]) => [(x - (x < 128 ? 58 : 198)) * 0.5 + (x < 128 ? 54 : 202), (y - 60) * 0.5 + 54]),
        light(colour, 0.9),
      ),
    );
  }
  d.part(
    soft('12 156, 34 92, 84 62, 128 58, 172 62, 222 92, 244 156, 220 216, 172 242, 128 246, 84 242, 36 216'),
    '#fdf0da',
    big,
  );
  d.part(
    soft(
      '8 150 0, 18 88, 66 46, 128 36, 190 46, 238 88, 248 150 0, 224 130, 208 138 0, 188 108, 166 118 0, 148 92, 128 108 0, 108 92, 90 118 0, 68 108, 48 138 0, 32 130',
    ),
    colour,
    big,
  );
  d.mark(
    ['112 42, 82 64, 70 98', '144 42, 174 64, 186 98']
      .map((row) => fill(stick(row, 7, 0.3, 0.5), shade(colour, 1.6)))
      .join('') +
      fill(round(46, 190, 17, 10), '#f79a94', blush) +
      fill(round(210, 190, 17, 10), '#f79a94', blush) +
      mood,
  );
}

/** A paw with its pads to the front. */
function paw(d: Drawing, x: number, y: number, colour: string, deg = 0): void {
  const t = (s: Loop): Loop => turn(s, deg, x, y);
  d.part(
    t(
      join(
        round(x, y + 8, 33, 35),
        round(x - 23, y - 22, 14, 17),
        round(x, y - 32, 14, 18),
        round(x + 23, y - 22, 14, 17),
      )[0],
    ),
    colour,
    mid,
  );
  d.mark(
    fill(t(round(x, y + 14, 17, 14)), '#ffd5cc') +
      [
        [-21, -20],
        [0, -29],
        [21, -20],
      ]
        .map(([a, b]) => fill(t(round(x + a, y + b, 7, 9)), '#ffd5cc'))
        .join(''),
  );
}

function crown(d: Drawing, colour: string): void {
  d.part(hard('62 66, 50 4, 92 30, 128 -8, 164 30, 206 4, 194 66', 7), colour, mid);
  for (const [x, c] of [
    [94, '#58b6ea'],
    [128, '#e2504f'],
    [162, '#6cc94f'],
  ] as const)
    d.part(round(x, 50, 9), c, tiny);
}

export const products = icons(
  {
    'hi@2x'(d) {
      head(d, '#9ed45c', glad + laugh(26));
      paw(d, 214, 76, '#b8e67c', 18);
      for (const row of ['250 30, 262 44', '176 22, 166 34']) d.mark(line(row, 8));
    },
    'nice@2x'(d) {
      head(
        d,
        '#6ccf5a',
        `${ink(round(80, 148, 17, 22))}${fill(round(75, 139, 7, 9), white)}${line('155 156, 176 136, 197 156', 12)}${smile}`,
      );
      d.part(hard('176 168, 238 164, 244 232, 180 236', 17), '#8fe07a', mid).part(
        hard('178 178, 186 110, 212 108, 218 174', 13),
        '#8fe07a',
        mid,
      );
      d.mark(
        ['206 184, 242 182', '206 204, 243 202']
          .map((row) => fill(stick(row, 6, 0.5, 0.5), shade('#8fe07a', 2)))
          .join(''),
      );
    },
    'wow@2x'(d) {
      head(d, '#8fd8f5', wideEyes + ink(round(128, 207, 17, 21)) + fill(round(128, 214, 10, 9), '#d8626f'));
      for (const [x, y, k] of pts('24 40 20, 236 36 16'))
        d.part(starShape(x, y, k, 8, 0.42, 4), '#ffe07a', tiny);
    },
    'haha@2x'(d) {
      head(
        d,
        '#ffd166',
        twice((x) => {
          const s = x < 128 ? 1 : -1;
          return ink(bar(`${x - 18 * s} 132, ${x + 16 * s} 148, ${x - 18 * s} 164`, 10));
        }) + laugh(42),
      );
      d.mark(tear(30, 172, 15) + tear(226, 172, 15));
    },
    'oops@2x'(d) {
      head(
        d,
        '#f7a34b',
        twice((x) => line(`${x - 19} 148, ${x + 19} 148`, 11)) +
          line('92 202, 108 192, 122 204, 138 192, 152 204, 166 194', 9),
      );
      d.mark(tear(216, 74, 24));
    },
    'gg@2x'(d) {
      head(d, '#d58cf0', glad + smile);
      for (const i of [0, 1])
        for (const [x, y, deg] of pts('40 226 214, 16 190 244, 8 148 268, 18 106 292'))
          d.part(leafShape(i ? 256 - x : x, y, 27, i ? 180 - deg : deg), '#7fcf52', tiny);
      d.part(starShape(128, 42, 36, 0), '#ffd24f', mid);
    },
    'shrug@2x'(d) {
      head(
        d,
        '#9aa28c',
        small +
          line('104 200, 152 196', 10) +
          line('60 118, 80 110, 98 118', 8) +
          line('158 112, 176 102, 196 110', 8),
      );
      paw(d, 26, 196, '#b2baa4', -42);
      paw(d, 230, 196, '#b2baa4', 42);
    },
    'think@2x'(d) {
      head(
        d,
        '#8fd8f5',
        twice((x) => ink(round(x + 5, 144, 11, 14)) + fill(round(x + 7, 139, 4, 5), white)) +
          line('156 112, 176 98, 200 110', 10) +
          line('112 206, 134 198, 150 202', 10),
      );
      paw(d, 82, 222, '#abe4fa', 26);
      for (const [x, y, r] of pts('204 44 13, 230 16 19')) d.part(round(x, y, r), white, tiny);
    },
    'salute@2x'(d) {
      head(d, '#ffd166', small + smile + line('58 122, 98 122', 9));
      d.part(
        turn(hard('150 96, 236 96, 246 112, 236 128, 150 130, 140 112', 13), -16, 196, 112),
        '#ffe08e',
        mid,
      );
      d.mark(fill(turn(stick('156 112, 220 112', 6), -16, 196, 112), shade('#ffe08e', 1.8)));
      d.part(turn(hard('218 118, 250 122, 244 204, 214 196', 12), -8, 232, 160), '#ffe08e', mid);
    },
    'sleep@2x'(d) {
      head(d, '#bfa4ff', shut + ink(round(128, 202, 10, 9)));
      const z = (x: number, y: number, k: number): Loop =>
        hard(
          `${x - k} ${y - k}, ${x + k} ${y - k}, ${x + k} ${y - k * 0.5}, ${x} ${y + k * 0.46}, ${x + k} ${y + k * 0.46}, ${x + k} ${y + k}, ${x - k} ${y + k}, ${x - k} ${y + k * 0.5}, ${x} ${y - k * 0.46}, ${x - k} ${y - k * 0.46}`,
          3,
        );
      d.part(z(196, 58, 19), '#dfe6ff', tiny).part(z(236, 16, 26), '#dfe6ff', tiny);
    },
    'heart@2x'(d) {
      head(
        d,
        '#f28bb1',
        twice(
          (x) =>
            fill(grow(heartShape(x, 148, 25), 4), '#7a1f3c') +
            fill(heartShape(x, 148, 25), '#f0485f') +
            fill(round(x - 10, 139, 6, 4), white),
        ) + laugh(24),
      );
      heart(d, 216, 34, 30);
    },
    'crown@2x'(d) {
      head(
        d,
        '#f0b83f',
        twice((x) => line(`${x - 20} 148, ${x + 20} 148`, 10) + ink(round(x, 156, 12, 10))) + smile,
      );
      crown(d, GOLD);
    },
    'angry@2x'(d) {
      head(
        d,
        '#4f7fd8',
        small + line('54 116, 102 136', 13) + line('202 116, 154 136', 13) + line('100 202, 156 202', 11),
        0.3,
      );
    },
    'cry@2x'(d) {
      head(
        d,
        '#3f9a2f',
        shut +
          fill(soft('106 200, 128 186, 150 200, 146 222, 110 222'), UI.ink) +
          fill(round(128, 216, 12, 6), '#f5858f'),
      );
      for (const side of both(soft('64 164, 92 164, 88 204, 78 244, 44 240, 58 204')))
        d.mark(fill(grow(side, 3), '#2a5f9a') + fill(side, '#8fdcfb'));
    },
    'rage@2x'(d) {
      head(
        d,
        '#e25b5b',
        twice((x) => ink(round(x, 152, 12, 13)) + fill(round(x, 150, 4, 4), '#ffd24f')) +
          line('46 104, 106 140', 16) +
          line('210 104, 150 140', 16) +
          fill(hard('88 190, 168 190, 162 226, 94 226', 8), UI.ink) +
          [101, 119, 137, 155]
            .map((x) => fill(hard(`${x - 7} 195, ${x + 7} 195, ${x + 7} 221, ${x - 7} 221`, 2), white))
            .join(''),
        1,
      );
      for (const side of both(join(round(22, 40, 21), round(44, 22, 18), round(10, 18, 15))[0]))
        d.part(side, '#f4ece8', tiny);
    },
    'dizzy@2x'(d) {
      head(
        d,
        '#8a4fc0',
        twice((x) =>
          ink(
            stick(
              `${x + 25} 152, ${x + 14} 172, ${x - 12} 172, ${x - 24} 150, ${x - 12} 126, ${x + 10} 128, ${x + 14} 148, ${x + 2} 158, ${x - 8} 150`,
              8,
              0.5,
              0.6,
            ),
          ),
        ) + line('96 210, 112 198, 128 210, 144 198, 160 210', 9),
      );
      for (const [x, y, deg] of pts('36 24 10, 128 4 -8, 222 26 14'))
        d.part(starShape(x, y, 22, deg), '#ffd24f', tiny);
    },
    'alert@2x'(d) {
      head(d, '#4fb8e8', wideEyes + line('108 210, 128 200, 148 210', 10));
      d.part(hard('108 -34, 148 -34, 140 46, 116 46', 9), '#e8504f', mid).part(
        round(128, 70, 16),
        '#e8504f',
        tiny,
      );
    },
    'sad@2x'(d) {
      head(d, '#e79fc4', open + frown + line('54 112, 92 100', 9) + line('202 112, 164 100', 9), 0.5);
      d.mark(tear(72, 196, 17));
    },
    'smug@2x'(d) {
      head(
        d,
        '#6f6880',
        twice(
          (x) =>
            ink(round(x, 152, 15, 15)) +
            fill(hard(`${x - 22} 126, ${x + 22} 126, ${x + 22} 148, ${x - 22} 148`, 3), '#fdf0da') +
            line(`${x - 24} 147, ${x + 24} 147`, 10) +
            fill(round(x + 5, 154, 4, 4), white),
        ) + line('104 200, 134 208, 164 184', 10),
      );
    },
    'rip@2x'(d) {
      head(
        d,
        '#9aa2b5',
        twice(
          (x) => ink(bar(`${x - 16} 132, ${x + 16} 164`, 11)) + ink(bar(`${x + 16} 132, ${x - 16} 164`, 11)),
        ) + line('98 196, 158 196', 10),
        0,
      );
      d.part(hard('130 196, 158 196, 158 226, 144 236, 130 226', 12), '#f5858f', tiny);
      d.part(minus(round(128, 10, 56, 18), round(128, 10, 40, 9)), '#ffe07a', tiny);
    },
  },
  'emotes',
);

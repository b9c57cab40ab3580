// What is found, carried and given away.
import {
  GOLD,
  LEATHER,
  WOOD,
  grain,
  twinkle,
  bar,
  big,
  crease,
  flat,
  hard,
  icons,
  leaf,
  mid,
  round,
  shineOn,
  soft,
  star,
  stick,
  tiny,
  white,
} from './kit.ts';
import {
  UI,
  clip,
  fill,
  grow,
  minus,
  ramp,
  shade,
  turn,
  type Drawing,
  type Loop,
  pts,
} from '../../kit/shapes.ts';

export function coin(d: Drawing, x: number, y: number, r: number, flatBy = 1): void {
  d.part(round(x + r * 0.06, y + r * 0.12, r, r * flatBy), shade(GOLD, 1.5), flat).part(
    round(x, y, r, r * flatBy),
    GOLD,
    r > 50 ? big : tiny,
  );
  d.mark(
    fill(
      minus(round(x, y, r * 0.7, r * 0.7 * flatBy), round(x, y, r * 0.58, r * 0.58 * flatBy)),
      shade(GOLD, 1.2),
    ),
  );
}
const moon = (x: number, y: number, k: number): ReturnType<typeof minus> =>
  minus(round(x - k * 0.1, y, k, k * 1.05), round(x + k * 0.44, y - k * 0.3, k * 0.84, k * 0.88));

/** A crystal of flat facets from its foot at (x, y), `h` high. */
export function shard(
  d: Drawing,
  x: number,
  y: number,
  w: number,
  h: number,
  deg: number,
  colours = ['#5a50b0', '#7f7fe0', '#9db6f5', '#cfe4ff', '#ffffff'],
): void {
  const rp = ramp(...colours);
  const t = (points: number[][]): Loop =>
    turn(
      points.map(([a, b]) => [x + a * w, y - b * h]),
      deg,
      x,
      y,
    );
  const hull = hard(
    t(pts('-0.1 1, 0.5 0.74, 0.46 0.1, 0.05 0, -0.44 0.1, -0.5 0.7'))
      .map((p) => p.join(' '))
      .join(', '),
    5,
  );
  d.part(hull, () =>
    clip(
      hull,
      fill(t(pts('-0.1 1.1, -0.7 0.7, 0 0.62')), rp(0.96)) +
        fill(t(pts('-0.1 1.1, 0 0.62, 0.7 0.76')), rp(0.55)) +
        fill(t(pts('-0.7 0.72, 0 0.62, 0.05 -0.1, -0.7 -0.1')), rp(0.72)) +
        fill(t(pts('0 0.62, 0.7 0.74, 0.7 -0.1, 0.05 -0.1')), rp(0.24)) +
        fill(
          bar(
            t(pts('-0.5 0.7, 0 0.62, 0.5 0.74'))
              .map((p) => p.join(' '))
              .join(', '),
            4,
          ),
          white,
        ) +
        fill(
          bar(
            t(pts('-0.1 1, 0 0.62, 0.05 0.05'))
              .map((p) => p.join(' '))
              .join(', '),
            4,
          ),
          white,
        ),
    ),
  );
}

/** A chest with its front at the bottom; `open` shows what is in it. */
function chest(d: Drawing, wood: string, metal: string, open: boolean, inside?: () => void): void {
  const lid = open
    ? soft('26 96 0, 24 54, 48 22, 208 22, 232 54, 230 96 0')
    : soft('22 122 0, 24 66, 52 34, 204 34, 232 66, 234 122 0');
  d.part(lid, open ? shade(wood, 1.5) : wood, { shadeBy: [8, 14], lightBy: [4, 5] });
  if (open) {
    d.part(hard('38 56, 218 56, 222 116, 34 116', 8), shade(wood, 3), flat);
    inside?.();
  }
  for (const x of [44, 188])
    d.part(
      hard(
        open
          ? `${x} 26, ${x + 24} 26, ${x + 24} 62, ${x} 62`
          : `${x} 38, ${x + 24} 38, ${x + 26} 122, ${x - 2} 122`,
        4,
      ),
      metal,
      tiny,
    );
  d.part(hard('20 112, 236 112, 228 232, 28 232', 9), wood, big);
  d.mark(
    grain([40, 150], [216, 150], 60, 6, 5, shade(wood, 1.5)) +
      fill(bar('28 172, 226 172', 5), shade(wood, 1.8)),
  );
  for (const x of [42, 190])
    d.part(hard(`${x} 114, ${x + 25} 114, ${x + 24} 232, ${x + 1} 232`, 3), metal, tiny);
  d.part(hard('14 104, 242 104, 242 130, 14 130', 8), metal, tiny);
}

const small = icons({
  'chest-2'(d) {
    chest(d, '#7f8fb4', '#dfe6f2', false);
    d.part(hard('98 94, 158 94, 156 156, 128 172, 100 156', 8), GOLD, mid);
    d.mark(
      fill(round(128, 122, 10), shade(GOLD, 4)) +
        fill(hard('123 126, 133 126, 137 146, 119 146', 2), shade(GOLD, 4)),
    );
  },
  coin(d) {
    d.part(round(138, 138, 104), shade(GOLD, 1.7), flat).part(round(122, 122, 106), GOLD, big);
    d.part(round(122, 122, 80), '#f2a93a', { shadeBy: [-5, -6], shadeTone: '#cf7f2c', lightBy: [0, 0] });
    d.part(moon(122, 124, 52), '#fff0b8', { ...tiny, line: 3 });
    d.mark(fill(stick('36 96, 54 58, 86 34', 9), white));
  },
  'empty-purse'(d) {
    d.part(soft('66 78, 190 74, 214 140, 232 208, 190 236, 70 238, 24 212, 40 142'), '#a8785a', big);
    d.mark(crease('#a8785a', '92 98, 82 150, 96 206', 7) + crease('#a8785a', '160 98, 176 146, 162 196', 7));
    d.part(soft('52 60 0, 80 32, 128 44, 178 28, 206 58 0, 188 84, 70 86'), '#8a5a48', mid);
    d.part(soft('74 60, 128 54, 184 58, 128 76'), '#3b2430', { ...flat, line: 0 });
    // the only thing in it
    d.part(soft('188 20, 206 4, 222 14, 204 24'), '#d8c8e8', tiny).part(
      soft('188 22, 200 40, 216 34, 204 22'),
      '#d8c8e8',
      tiny,
    );
    d.mark(
      fill(stick('180 18, 190 22, 200 26', 6, 0.8, 0.8), UI.ink) +
        ['150 22, 162 8', '140 14, 142 2'].map((row) => fill(stick(row, 3), UI.ink)).join(''),
    );
    d.part(hard('132 142, 176 138, 180 178, 136 182', 5), '#d09a6a', tiny);
  },
  'loot-bag'(d) {
    d.part(turn(hard('38 20, 72 20, 74 130, 36 130', 5), -24, 56, 80), '#aab5cd', tiny);
    d.part(turn(hard('18 72, 94 72, 94 90, 18 90', 5), -24, 56, 80), GOLD, tiny);
    shard(d, 184, 110, 56, 96, 20);
    d.part(soft('76 104, 180 100, 224 158, 230 214, 186 242, 70 242, 26 214, 32 156'), '#b98a5a', big);
    d.part(
      soft('58 100 0, 70 70, 104 84, 128 64, 152 84, 188 68, 200 100 0, 180 118, 76 118'),
      '#cf9f6a',
      mid,
    );
    d.part(hard('68 104, 190 102, 192 124, 66 126', 9), '#c9455a', tiny);
    d.part(hard('98 152, 158 150, 160 204, 100 206', 8), '#6c9f52', tiny);
    d.mark(
      ['98 166, 90 166', '98 190, 90 190', '160 164, 168 164', '160 188, 168 188']
        .map((row) => fill(stick(row, 4, 0.6, 0.6), '#fff0d0'))
        .join(''),
    );
  },
  gem(d) {
    const hull = hard('72 34, 184 34, 240 102, 128 234, 16 102', 9);
    const rp = ramp('#a02a5c', '#d84a78', '#f57a9c', '#ffb6c8', '#ffffff');
    d.part(hull, () =>
      clip(
        hull,
        (
          [
            ['72 20, 184 20, 168 100, 88 100', 0.85],
            ['72 20, 88 100, 0 106, 0 60', 0.95],
            ['184 20, 256 60, 250 106, 168 100', 0.5],
            ['0 100, 88 100, 128 250', 0.66],
            ['88 100, 168 100, 128 250', 0.42],
            ['168 100, 256 100, 128 250', 0.12],
          ] as const
        )
          .map(([p, t]) => fill(pts(p) as Loop, rp(t)))
          .join('') +
          [['20 102, 88 100, 168 100, 236 102'], ['74 38, 88 100, 128 228'], ['182 38, 168 100, 128 228']]
            .map(([row]) => fill(bar(row, 4.5), '#ffe3ea'))
            .join(''),
      ),
    );
    d.mark(fill(hard('92 52, 130 50, 122 74, 96 76', 4), white) + twinkle(214, 44, 19));
  },
  'gift-2'(d) {
    d.part(hard('26 116, 230 116, 222 236, 34 236', 9), '#58a6e2', big);
    d.part(hard('106 116, 150 116, 150 236, 106 236', 2), '#ffd56a', tiny);
    d.part(hard('14 78, 242 78, 240 126, 16 126', 9), '#6cb8ee', mid);
    d.part(hard('102 78, 154 78, 154 126, 102 126', 2), '#ffe08a', tiny);
    for (const s of [
      '128 78 0, 84 78, 44 52, 56 20, 92 22, 118 52',
      '128 78 0, 172 78, 212 52, 200 20, 164 22, 138 52',
    ]) {
      d.part(soft(s), '#ffd56a', mid);
    }
    d.mark(
      fill(soft('108 66, 80 62, 64 46, 72 34, 92 38'), shade('#ffd56a', 1.6)) +
        fill(soft('148 66, 176 62, 192 46, 184 34, 164 38'), shade('#ffd56a', 1.6)),
    );
    d.part(round(128, 72, 20, 18), '#ffe08a', tiny);
  },
  moonshards(d) {
    // loose ones, as they are paid out
    shard(d, 170, 236, 84, 168, 30);
    shard(d, 104, 250, 124, 240, -8);
    const crescent = moon(104, 148, 32);
    d.mark(fill(grow(crescent, 3.5), '#5a50b0', 0.7) + fill(crescent, '#fff3b8') + twinkle(196, 44, 19));
  },
  'dust-heap'(d) {
    const heap = soft('10 232 0, 50 196, 78 142, 108 118, 128 84, 150 114, 184 144, 208 196, 246 232 0');
    d.part(heap, '#ffcf5e', big);
    d.mark(
      pts('94 176, 130 132, 162 190, 122 206, 72 212, 190 214, 152 152')
        .map(([x, y], i) => fill(round(x, y, 7 + (i % 3) * 2), i % 2 ? '#fff2b8' : '#e0893a'))
        .join(''),
    );
    star(d, 62, 92, 24, '#ffe27a', 10);
    star(d, 192, 78, 31, '#ffe27a', -12);
    star(d, 122, 36, 20, '#ffe27a', 6);
  },
  'dust-sack'(d) {
    d.part(soft('70 92, 186 92, 226 150, 232 212, 188 242, 68 242, 24 212, 30 150'), '#c9a06a', big);
    d.part(soft('48 92 0, 70 50, 128 28, 186 50, 208 92 0, 128 110'), '#ffcf5e', mid);
    d.mark(
      pts('92 70, 128 52, 160 74, 124 84')
        .map(([x, y], i) => fill(round(x, y, 7), i % 2 ? '#fff2b8' : '#e0893a'))
        .join(''),
    );
    d.part(
      soft('40 92, 84 82, 128 104, 172 82, 216 92, 208 122, 164 116, 128 130, 92 116, 48 122'),
      '#dcb47c',
      mid,
    );
    star(d, 128, 182, 37, '#fff0a8');
  },
  'resources-crate'(d) {
    d.part(round(70, 82, 31, 29), '#e2574f', mid);
    d.part(turn(hard('100 20, 138 20, 138 120, 100 120', 10), 10, 120, 70), WOOD, mid);
    d.part(turn(round(127, 22, 20, 12), 10, 127, 22), '#e8c690', tiny);
    d.part(soft('146 112, 152 62, 184 44, 224 62, 228 112'), '#a5a0b4', mid);
    leaf(d, 74, 42, 22, -40);
    d.part(hard('20 104, 236 104, 228 236, 28 236', 8), '#c88a50', big);
    for (const y of [146, 190]) d.mark(fill(bar(`30 ${y}, 226 ${y}`, 7), shade('#c88a50', 2.4)));
    for (const x of [34, 196]) {
      d.part(hard(`${x} 98, ${x + 28} 98, ${x + 26} 238, ${x + 2} 238`, 5), '#dca468', tiny);
      for (const y of [124, 168, 212]) d.mark(fill(round(x + 14, y, 5), shade(WOOD, 3)));
    }
  },
  'berry-basket'(d) {
    d.part(
      minus(
        soft('48 142 0, 56 52, 128 12, 200 52, 208 142 0'),
        soft('68 142 0, 76 66, 128 34, 180 66, 188 142 0'),
      ),
      '#a8713f',
      mid,
    );
    for (const [x, y] of pts('70 124, 186 122, 100 96, 156 94, 128 126')) {
      d.part(round(x, y, 31), '#d8435a', mid);
      d.mark(shineOn(x - 10, y - 11, 7));
    }
    leaf(d, 122, 66, 26, -18);
    d.part(soft('20 138 0, 236 138 0, 220 206, 188 240, 68 240, 36 206'), '#d29a58', big);
    d.mark(
      [60, 96, 132, 168, 204]
        .map((x) => fill(stick(`${x} 150, ${x * 0.86 + 18} 236`, 6, 0.6, 0.3), shade('#d29a58', 1.8)))
        .join('') + fill(stick('32 184, 128 194, 224 184', 6, 0.5, 0.5), shade('#d29a58', 1.8)),
    );
    d.part(hard('12 128, 244 128, 240 156, 16 156', 13), '#e3b06c', mid);
  },
  'backpack-3'(d) {
    // full: everything sticks out
    d.part(turn(hard('58 6, 86 6, 86 100, 58 100', 10), -16, 72, 60), '#fbe6b4', tiny);
    d.part(turn(hard('168 10, 184 10, 186 110, 166 110', 5), 14, 176, 60), WOOD, tiny).part(
      turn(soft('152 8, 176 -2, 204 10, 202 42, 178 52, 154 42'), 14, 176, 60),
      '#aab5cd',
      mid,
    );
    d.part(hard('88 30, 150 26, 154 100, 90 100', 9), '#6c9fe0', tiny);
    d.part(soft('46 96, 128 78, 210 96, 236 168, 216 236, 128 246, 40 236, 20 168'), '#6fa860', big);
    d.part(soft('46 92 0, 128 68, 210 92 0, 212 132, 174 154, 128 160, 82 154, 44 132'), '#8cc474', mid);
    d.part(hard('80 178, 176 178, 182 228, 74 228', 13), '#7db568', mid);
    d.part(hard('114 134, 142 134, 142 190, 114 190', 5), '#7d4a32', tiny).part(
      hard('108 158, 148 158, 148 182, 108 182', 5),
      GOLD,
      tiny,
    );
  },
  campfire(d) {
    for (const deg of [-15, 15])
      d.part(turn(hard('20 190, 236 190, 236 222, 20 222', 15), deg, 128, 206), WOOD, mid);
    d.part(
      soft(
        '128 6 0, 164 56, 166 84, 186 64 0, 208 124, 190 182, 128 206, 66 182, 46 128, 74 78 0, 88 100, 108 62',
      ),
      '#f2603a',
      big,
    );
    d.part(soft('130 70 0, 154 112, 166 140, 156 178, 128 194, 98 178, 88 146, 108 128'), '#ffb43d', {
      ...mid,
      line: 0,
    });
    d.part(soft('128 124 0, 144 152, 140 176, 126 186, 110 174, 114 150'), '#fff0a8', { ...flat, line: 0 });
  },
});

const shopCards = icons(
  {
    chest(d) {
      chest(d, WOOD, GOLD, false);
      d.part(hard('100 92, 156 92, 156 152, 100 152', 11), GOLD, mid);
      d.mark(
        fill(round(128, 118, 10), shade(GOLD, 4)) +
          fill(hard('123 122, 133 122, 137 142, 119 142', 2), shade(GOLD, 4)),
      );
    },
    'chest-3'(d) {
      chest(d, '#8a4fb0', GOLD, true, () => {
        for (const [x, y] of pts('66 98, 190 98, 98 84, 160 84, 128 98')) coin(d, x, y, 25);
        shard(d, 128, 96, 46, 78, 8);
        d.part(round(76, 74, 15), '#e2504f', tiny);
      });
      // it is pleased with itself
      d.mark(
        fill(stick('96 156, 104 148, 112 156', 7, 0.6, 0.6), '#3b1f52') +
          fill(stick('144 156, 152 148, 160 156', 7, 0.6, 0.6), '#3b1f52') +
          fill(stick('104 184, 128 202, 152 184', 8, 0.5, 0.5), '#3b1f52'),
      );
    },
    'coin-bag'(d) {
      d.part(soft('74 92, 170 90, 210 150, 214 212, 172 240, 62 240, 20 212, 26 150'), LEATHER, big);
      d.part(soft('54 92 0, 62 50, 92 62, 122 40, 150 62, 182 50, 190 92 0, 122 106'), '#d8935a', mid);
      d.part(hard('60 88, 184 86, 186 110, 60 112', 10), '#c9455a', tiny);
      d.part(moon(118, 170, 40), '#ffe08a', { ...tiny, line: 3 });
      coin(d, 204, 216, 33, 0.94);
      coin(d, 170, 226, 26, 0.9);
      coin(d, 222, 178, 23, 0.94);
    },
  },
  'icons',
  512,
);

export const products = [...small, ...shopCards];

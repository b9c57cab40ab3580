// What the store keeps, class badges, plots of land and gems.
import {
  twinkle,
  bar,
  big,
  crease,
  hard,
  icons,
  leaf,
  leafShape,
  mid,
  round,
  shineOn,
  soft,
  stick,
  tiny,
  white,
} from '../icons/kit.ts';
import {
  UI,
  blob,
  clip,
  fill,
  grow,
  join,
  light,
  minus,
  ramp,
  shade,
  shift,
  turn,
  type Drawing,
  type Loop,
  pts,
} from '../../kit/shapes.ts';
import { classColours, classSigns, everyClass, place, type Class } from './signs.ts';

const resources = icons(
  {
    food(d) {
      d.part(soft('16 150 0, 240 150 0, 220 206, 186 240, 70 240, 36 206'), '#c9784a', big);
      for (const [x, y, r, colour] of [
        [78, 108, 44, '#e2574f'],
        [178, 112, 41, '#f2a03c'],
      ] as const) {
        d.part(round(x, y, r, r * 0.95), colour, mid);
        d.mark(shineOn(x - 15, y - 15, 9));
      }
      d.part(soft('96 138, 108 84, 132 36, 152 36, 160 84, 156 138'), '#f0c27a', mid);
      d.mark(
        crease('#f0c27a', '122 74, 138 68, 152 74', 7, 1.6) +
          crease('#f0c27a', '116 102, 136 94, 156 100', 7, 1.6),
      );
      leaf(d, 76, 56, 26, -38);
      d.part(hard('10 136, 246 136, 242 164, 14 164', 12), '#e09a60', mid);
      d.mark(fill(stick('50 196, 92 206, 128 200, 170 208, 206 196', 8, 0.4, 0.4), '#ffe0a8'));
    },
    wood(d) {
      const log = (x: number, y: number): void => {
        d.part(
          hard(
            `${x} ${y - 37}, ${x + 116} ${y - 59}, ${x + 130} ${y - 22}, ${x + 116} ${y + 14}, ${x} ${y + 38}`,
            12,
          ),
          '#8f5f3c',
          mid,
        );
        d.mark(
          crease('#8f5f3c', `${x + 46} ${y - 24}, ${x + 80} ${y - 32}, ${x + 106} ${y - 34}`, 6) +
            crease('#8f5f3c', `${x + 52} ${y + 8}, ${x + 84} ${y + 2}, ${x + 100} ${y - 4}`, 6),
        );
        d.part(round(x, y, 35, 39), '#ecc68a', { shadeBy: [4, 5], lightBy: [0, 0] });
        d.mark(
          fill(minus(round(x, y, 22, 25), round(x, y, 17, 20)), '#c08a54') +
            fill(round(x, y, 7, 8), '#c08a54'),
        );
      };
      log(60, 188);
      log(136, 200);
      log(94, 116);
      leaf(d, 208, 44, 24, -30);
    },
    stone(d) {
      const rock = hard('16 158, 46 76, 116 26, 196 50, 242 130, 230 208, 168 238, 62 232', 15, 2);
      d.part(rock, '#a8a2b4', big);
      d.mark(
        clip(
          rock,
          fill(hard('46 80, 116 30, 190 54, 152 104, 76 118, 22 154', 6), '#cfc9d2') +
            fill(hard('152 104, 190 54, 250 130, 214 150', 6), '#b8b2c2'),
        ) +
          crease('#a8a2b4', '152 106, 166 146, 150 172, 160 206', 7) +
          crease('#a8a2b4', '76 120, 88 142', 6),
      );
    },
    fish(d) {
      d.part(soft('178 128, 212 72, 244 60 0, 232 126, 246 192 0, 212 180'), '#3f96d0', mid);
      d.part(soft('92 70, 128 22, 176 42 0, 164 86'), '#3f96d0', mid);
      d.part(soft('10 134 0, 42 86, 100 64, 158 86, 198 128, 158 176, 100 198, 42 178'), '#6cc0ee', big);
      d.mark(
        clip(
          soft('10 134 0, 42 86, 100 64, 158 86, 198 128, 158 176, 100 198, 42 178'),
          fill(soft('0 156, 60 158, 130 156, 200 140, 190 220, 20 220'), '#dff3fb'),
        ),
      );
      d.part(soft('92 134, 122 124, 138 146, 116 168, 96 160'), '#3f96d0', tiny);
      d.mark(
        fill(round(54, 120, 14), white) +
          fill(round(51, 122, 8), UI.ink) +
          crease('#6cc0ee', '82 88, 94 122, 84 164', 6) +
          fill(stick('16 146, 30 152, 42 150', 5, 0.4, 0.5), UI.ink) +
          ['140 100, 150 110, 142 120', '164 112, 172 122, 164 132']
            .map((row) => crease('#6cc0ee', row, 5, 1.5))
            .join(''),
      );
    },
  },
  'resources',
);

// --- Class badges ------------------------------------------------------------------------------------------

const plates: Record<Class, Loop> = {
  beast: round(128, 128, 116),
  bird: soft('128 10, 204 40, 244 110, 206 196, 128 246, 50 196, 12 110, 52 40'),
  aquatic: round(128, 128, 116),
  bug: hard('72 14, 184 14, 244 128, 184 242, 72 242, 12 128', 22, 3),
  plant: soft('128 6 0, 212 54, 240 132, 202 214, 128 248, 54 214, 16 132, 44 54'),
  reptile: hard('128 6, 236 66, 236 190, 128 250, 20 190, 20 66', 20, 3),
  mech: hard('50 12, 206 12, 244 50, 244 206, 206 244, 50 244, 12 206, 12 50', 14, 1),
  dawn: round(128, 128, 116),
  dusk: round(128, 128, 116),
};

const classBadge =
  (kind: Class) =>
  (d: Drawing): void => {
    const colour = classColours[kind];
    const plate = plates[kind];
    // Shown as small as 12 px: one flat colour and a sign that fills it.
    d.part(plate, colour, { shadeBy: [9, 11], lightBy: [5, 6] });
    const sign = place(classSigns[kind](), 128, 130, 1.04);
    d.mark(clip(plate, fill(grow(sign, 9), shade(colour, 2.6)) + fill(grow(sign, 2), '#fffaf0')));
  };

const badges = icons(Object.fromEntries(everyClass.map((kind) => [kind, classBadge(kind)])), 'class', 128);

// --- Plots of land: round views ------------------------------------------------------------------------------

const view =
  (paint: () => string) =>
  (d: Drawing): void => {
    const disc = round(128, 128, 120);
    d.part(disc, () =>
      clip(
        disc,
        paint() +
          fill(minus(disc, shift(disc, -9, -11)), '#3b2a5a', 0.22) +
          fill(minus(grow(disc, -3), shift(grow(disc, -3), 5, 7)), '#ffffff', 0.5),
      ),
    );
  };
const ground = (points: string, colour: string): string =>
  fill(soft(points), colour) + fill(minus(soft(points), shift(soft(points), 0, 7)), light(colour, 0.7));

const land = icons(
  {
    savannah: view(
      () =>
        fill(round(128, 128, 125), '#ffd98a') +
        fill(round(176, 92, 40), '#fff0b8') +
        fill(soft('0 132, 60 108, 120 128, 190 106, 256 126, 256 190, 0 190'), '#eaa75a') +
        ground('-10 170, 70 152, 150 168, 266 148, 266 270, -10 270', '#d9a544') +
        fill(stick('92 186, 88 140, 76 104', 17, 1, 0.6), '#7d4a32') +
        fill(stick('88 140, 108 122, 120 100', 11, 0.9, 0.6), '#7d4a32') +
        fill(join(round(72, 92, 54, 19), round(112, 84, 44, 17), round(40, 102, 26, 12)), '#6f9a3f') +
        fill(join(round(66, 85, 40, 9), round(110, 77, 30, 8)), '#a2c258') +
        [160, 180, 204]
          .map((x, i) => fill(leafShape(x, 198 - i * 3, 21, -90 + (i - 1) * 22), '#f2cc6a'))
          .join(''),
    ),
    forest: view(
      () =>
        fill(round(128, 128, 125), '#cfeeb4') +
        [
          [40, 0.8],
          [92, 1],
          [216, 0.9],
        ]
          .map(([x, k]) =>
            fill(hard(`${x - 44 * k} 172, ${x} ${172 - 130 * k}, ${x + 44 * k} 172`, 7), '#6fae72'),
          )
          .join('') +
        ground('-10 166, 80 150, 170 162, 266 146, 266 270, -10 270', '#6fb04c') +
        fill(hard('142 176, 162 176, 164 214, 140 214', 3), '#7d4a32') +
        [
          [152, 190, 62, 62],
          [152, 146, 52, 56],
          [152, 104, 40, 52],
        ]
          .map(
            ([x, y, w, h]) =>
              fill(hard(`${x - w} ${y}, ${x} ${y - h - 14}, ${x + w} ${y}`, 8, 3), '#2f7a4c') +
              fill(hard(`${x - w + 6} ${y - 3}, ${x} ${y - h - 10}, ${x + 2} ${y - 4}`, 6), '#58a85a'),
          )
          .join('') +
        fill(round(70, 202, 13, 9), '#e2504f') +
        fill(hard('65 204, 75 204, 75 218, 65 218', 3), '#fff0d8'),
    ),
    arctic: view(
      () =>
        fill(round(128, 128, 125), '#a9dcfa') +
        fill(
          soft('0 66, 70 40, 130 62, 196 34, 256 52, 256 78, 190 62, 130 86, 70 66, 0 90'),
          '#c8ffd8',
          0.8,
        ) +
        fill(hard('10 190, 82 66, 120 118, 160 54, 246 190', 6), '#6fa0dc') +
        fill(hard('82 66, 104 104, 84 112, 70 100, 56 112', 3), white) +
        fill(hard('160 54, 188 100, 164 108, 148 94, 130 100', 3), white) +
        fill(hard('160 54, 246 190, 170 190, 176 120', 4), '#4f7fc4', 0.55) +
        ground('-10 178, 80 164, 170 180, 266 162, 266 270, -10 270', '#eef8ff') +
        fill(round(92, 206, 34, 26), '#cfe4fb') +
        fill(round(92, 212, 12, 16), '#4f7fc4') +
        fill(minus(round(92, 206, 34, 26), round(97, 212, 33, 26)), white),
    ),
    mystic: view(
      () =>
        fill(round(128, 128, 125), '#4a3a8c') +
        fill(minus(round(182, 70, 30), round(194, 62, 26)), '#fff0b8') +
        pts('60 54, 112 36, 92 88, 214 126')
          .map(([x, y]) => twinkle(x, y, 10))
          .join('') +
        ground('-10 184, 80 166, 170 180, 266 160, 266 270, -10 270', '#6a4fb0') +
        [
          [84, 200, 30, '#f28bb1'],
          [146, 212, 44, '#b27be0'],
          [196, 202, 22, '#7fd0f8'],
        ]
          .map(([x, y, k, c]) => {
            const [a, b, r] = [x as number, y as number, k as number];
            const cap = soft(
              `${a - r} ${b - r * 1.2} 0, ${a - r * 0.7} ${b - r * 2.1}, ${a} ${b - r * 2.5}, ${a + r * 0.7} ${b - r * 2.1}, ${a + r} ${b - r * 1.2} 0`,
            );
            return (
              fill(stick(`${a} ${b}, ${a - 2} ${b - r * 1.3}`, r * 0.55, 1, 0.7), '#ffeedd') +
              fill(cap, c as string) +
              fill(minus(cap, shift(cap, -r * 0.2, -r * 0.2)), shade(c as string, 1)) +
              fill(round(a - r * 0.3, b - r * 1.8, r * 0.18), white) +
              fill(round(a + r * 0.3, b - r * 1.6, r * 0.14), white)
            );
          })
          .join(''),
    ),
    genesis: view(
      () =>
        fill(round(128, 128, 125), '#ffe9b0') +
        Array.from({ length: 9 }, (_, i) =>
          fill(turn(hard('118 -10, 138 -10, 132 128, 124 128', 1), i * 40, 128, 130), '#ffd56a'),
        ).join('') +
        ground('-10 192, 80 170, 176 176, 266 194, 266 270, -10 270', '#7fc05a') +
        fill(stick('128 200, 122 160, 128 112', 26, 1, 0.6), '#8a5a3c') +
        fill(stick('124 150, 92 128, 78 106', 13, 0.9, 0.5), '#8a5a3c') +
        fill(stick('126 150, 160 128, 176 106', 13, 0.9, 0.5), '#8a5a3c') +
        pts('128 74 46, 78 92 33, 178 92 33, 102 56 30, 156 56 30')
          .map(([x, y, r]) => fill(blob(x, y, r, r * 0.88, 0.05, 3), '#f5b93d'))
          .join('') +
        pts('120 62 28, 72 84 18, 170 82 18')
          .map(([x, y, r]) => fill(blob(x, y, r, r * 0.7, 0.05, 3), '#ffe07a'))
          .join(''),
    ),
  },
  'land',
);

// --- Gems: each rarity has a cut of its own ------------------------------------------------------------------

interface Cut {
  hull: string;
  table: string;
  colours: readonly string[];
}
const cuts: Record<string, Cut> = {
  common: {
    hull: '58 40, 198 40, 232 92, 232 164, 198 216, 58 216, 24 164, 24 92',
    table: '82 76, 174 76, 194 104, 194 152, 174 180, 82 180, 62 152, 62 104',
    colours: ['#4f6a94', '#7f9cc4', '#b4cbe4', '#e2eefa', '#ffffff'],
  },
  rare: {
    hull: '128 10, 212 62, 240 138, 198 212, 128 244, 58 212, 16 138, 44 62',
    table: '128 62, 176 92, 192 138, 168 182, 128 200, 88 182, 64 138, 80 92',
    colours: ['#1f5ab0', '#3f92e2', '#74c2f8', '#c4ecff', '#ffffff'],
  },
  epic: {
    hull: '128 6, 206 86, 222 150, 128 250, 34 150, 50 86',
    table: '128 62, 168 106, 176 146, 128 196, 80 146, 88 106',
    colours: ['#5a2a9c', '#8f4fd2', '#bd86f2', '#ead0ff', '#ffffff'],
  },
  legendary: {
    hull: '128 4, 166 64, 240 54, 214 128, 240 202, 166 192, 128 252, 90 192, 16 202, 42 128, 16 54, 90 64',
    table:
      '128 66, 154 88, 186 90, 178 128, 186 166, 154 168, 128 190, 102 168, 70 166, 78 128, 70 90, 102 88',
    colours: ['#b8481f', '#f08a2c', '#ffc24a', '#ffeaa0', '#ffffff'],
  },
};

const gems = icons(
  Object.fromEntries(
    Object.entries(cuts).map(([name, { hull, table, colours }]) => [
      name,
      (d: Drawing): void => {
        const outer = pts(hull);
        const inner = pts(table);
        const rp = ramp(...colours);
        const shape = hard(hull, 7);
        d.part(shape, () =>
          clip(
            shape,
            outer
              .map((p, i) => {
                const j = (i + 1) % outer.length;
                const [mx, my] = [(p[0] + outer[j][0]) / 2 - 128, (p[1] + outer[j][1]) / 2 - 128];
                const lit = 0.5 - (mx * 0.55 + my * 0.83) / 230 + (i % 2 ? 0.09 : -0.09);
                const away = ([x, y]: number[]): number[] => [128 + (x - 128) * 1.1, 128 + (y - 128) * 1.1];
                return fill(
                  [away(p), away(outer[j]), inner[j], inner[i]] as Loop,
                  rp(Math.max(0.06, Math.min(0.95, lit))),
                );
              })
              .join('') +
              fill(inner as Loop, rp(0.56)) +
              clip(
                inner as Loop,
                fill(pts('20 190, 150 20, 196 20, 60 210') as Loop, rp(0.86)) +
                  fill(pts('96 230, 214 60, 228 66, 116 230') as Loop, rp(0.76)),
              ) +
              inner
                .map(
                  (p, i) =>
                    fill(bar(`${p.join(' ')}, ${inner[(i + 1) % inner.length].join(' ')}`, 4), rp(0.96)) +
                    fill(bar(`${p.join(' ')}, ${outer[i].join(' ')}`, 3), rp(0.9)),
                )
                .join(''),
          ),
        );
        d.mark(
          twinkle(70, 62, 21, '#ffffff') +
            (name === 'legendary' || name === 'epic' ? twinkle(190, 176, 14, '#ffffff') : ''),
        );
      },
    ]),
  ),
  'gems',
  512,
);

export const products = [...resources, ...badges, ...land, ...gems];

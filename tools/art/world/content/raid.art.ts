// What the raid tree teaches monsters: an object for each lesson, red where it hurts the village.
import {
  STEEL,
  bar,
  big,
  both,
  crease,
  flat,
  hard,
  heart,
  heartShape,
  icons,
  inset,
  leafShape,
  mid,
  round,
  shineOn,
  soft,
  starShape,
  stick,
  tiny,
  white,
} from '../icons/kit.ts';
import { UI, fill, join, light, minus, shade, turn, pts } from '../../kit/shapes.ts';

import { coin, shard } from '../icons/treasure.art.ts';

export const products = icons(
  {
    relentless(d) {
      const eye = soft('8 128 0, 62 66, 128 48, 194 66, 248 128 0, 194 190, 128 208, 62 190');
      d.part(eye, '#fff6d8', big);
      d.part(round(128, 128, 62), '#e2504f', mid).part(
        hard('128 78, 148 128, 128 178, 108 128', 8),
        UI.ink,
        flat,
      );
      d.mark(
        shineOn(104, 102, 12) +
          [
            '24 122, 44 118, 56 126',
            '30 142, 48 146, 58 140',
            '232 122, 212 118, 200 126',
            '226 142, 208 146, 198 140',
          ]
            .map((row) => fill(stick(row, 4), '#e2504f'))
            .join(''),
      );
      for (const [x, y, deg] of pts('62 38 -32, 128 18 0, 194 38 32'))
        d.part(
          turn(
            hard(`${x - 9} ${y - 20}, ${x + 9} ${y - 20}, ${x + 7} ${y + 16}, ${x - 7} ${y + 16}`, 6),
            deg,
            x,
            y,
          ),
          '#6a6488',
          tiny,
        );
    },
    venom(d) {
      d.part(
        soft('10 74, 44 26, 100 12, 156 12, 212 26, 246 74, 236 116 0, 190 96, 128 104, 66 96, 20 116 0'),
        '#86648f',
        big,
      );
      d.part(soft('30 106 0, 74 84, 128 92, 182 84, 226 106 0, 196 118, 128 122, 60 118'), '#c4506a', tiny);
      for (const side of both(soft('38 102 0, 76 92, 114 104 0, 104 150, 84 198 0, 54 152')))
        d.part(side, '#fff4dc', mid);
      d.part(hard('114 106, 142 106, 128 134', 5), '#fff4dc', tiny);
      for (const [x, y, k] of pts('84 224 25, 172 218 21, 128 180 17')) {
        d.part(
          soft(
            `${x} ${y - k * 1.5} 0, ${x + k * 0.85} ${y + k * 0.1}, ${x} ${y + k}, ${x - k * 0.85} ${y + k * 0.1}`,
          ),
          '#8fce3c',
          mid,
        );
        d.mark(fill(round(x - k * 0.28, y, k * 0.2, k * 0.32), white));
      }
      d.mark(fill(stick('50 56, 72 38, 102 30', 10), light('#86648f', 1)));
    },
    raid(d) {
      // a paw in somebody else's money
      d.part(soft('20 156 0, 236 156 0, 222 224, 188 246, 68 246, 34 224'), '#6f86b8', big);
      for (const [x, y] of pts('66 146, 190 146, 104 156, 154 158')) coin(d, x, y, 31, 0.9);
      d.part(
        soft(
          '98 4, 160 4, 164 84, 186 110, 176 146 0, 154 130, 146 154 0, 128 134, 110 154 0, 100 130, 78 144 0, 72 108, 94 84',
        ),
        '#86648f',
        big,
      );
      d.part(hard('12 150, 244 150, 242 180, 14 180', 11), '#8ea4d2', mid);
    },
    sunder(d) {
      const s = soft(
        '128 14 0, 170 38, 226 42 0, 222 122, 188 192, 128 244 0, 68 192, 34 122, 30 42 0, 86 38',
      );
      const split = hard(
        '140 0, 108 78, 150 112, 106 168, 134 256, 150 256, 126 170, 172 112, 130 76, 164 0',
        1,
      );
      const halves = minus(s, split).map((half) => {
        const left = half.reduce((sum, [x]) => sum + x, 0) / half.length < 128;
        return turn(half, left ? -7 : 7, 128, 240).map(([x, y]): [number, number] => [
          x + (left ? -9 : 9),
          y,
        ]);
      });
      for (const half of halves.filter((h) => h.length > 12)) {
        d.part(half, '#8fa8d0', big);
        const inner = inset(half, 15);
        if (inner.length) d.part(inner, '#5f86c4', { shadeBy: [-5, -6], lightBy: [0, 0] });
      }
      for (const [x, y, k] of pts('128 30 17, 140 118 22, 120 206 13'))
        d.part(starShape(x, y, k, 10, 0.4, 4), '#ffd24f', tiny);
    },
    wither(d) {
      d.part(stick('134 246, 122 170, 134 96, 174 54, 208 74', 19, 1, 0.7, 0.2), '#8a7a4a', tiny);
      d.part(
        soft('206 70, 242 92, 246 136, 226 168 0, 214 146, 202 172 0, 192 146, 176 160 0, 172 112, 184 82'),
        '#a8607a',
        mid,
      );
      d.part(leafShape(76, 158, 54, 148), '#a8944e', mid).part(leafShape(176, 206, 42, 34), '#b8a25a', mid);
      d.mark(
        crease('#a8944e', '118 134, 80 156, 46 176', 6) + crease('#b8a25a', '146 188, 174 204, 196 218', 5),
      );
      heart(d, 66, 58, 44, '#8f86a0');
      d.mark(fill(bar('66 36, 56 54, 74 64, 62 92', 7), UI.ink));
    },
    brawn(d) {
      d.part(
        soft(
          '52 70 0, 120 74 0, 122 104, 112 138, 146 108, 190 112, 212 150, 250 166 0, 250 238 0, 176 242, 94 240, 44 226, 26 188, 34 128',
        ),
        '#6fa860',
        big,
      );
      d.part(hard('40 22, 66 6, 116 8, 138 34, 132 76, 104 92, 56 88, 38 62', 16, 2), '#82bc72', big);
      d.mark(
        ['64 20, 66 50', '86 16, 88 48', '108 20, 110 50'].map((row) => crease('#82bc72', row, 7)).join('') +
          crease('#6fa860', '112 140, 108 166, 122 184', 9) +
          crease('#6fa860', '148 148, 176 136, 200 156', 8),
      );
      d.mark(fill(heartShape(176, 196, 23), '#c4434a') + fill(heartShape(176, 195, 12), '#f2a0a0'));
    },
    hardy(d) {
      heart(d, 128, 122, 110, '#c4506a');
      d.part(
        join(hard('20 92, 236 92, 232 128, 24 128', 5), hard('110 34, 146 34, 146 226, 128 240, 110 226', 5)),
        STEEL,
        mid,
      );
      for (const [x, y] of pts('42 110, 214 110, 128 62, 128 198, 128 110'))
        d.part(round(x, y, 9), '#8a96b4', tiny);
    },
    deny(d) {
      // what is left of the pay
      const bite = join(
        ...pts('214 34 46, 172 22 30, 232 84 31, 190 74 32').map(([x, y, r]) => round(x, y, r)),
      );
      const whole = minus(round(122, 134, 110), bite);
      d.part(
        whole.map((l) => l.map(([x, y]): [number, number] => [x + 8, y + 12])),
        shade('#f6bd45', 1.7),
        flat,
      ).part(whole, '#f6bd45', big);
      d.part(
        minus(minus(round(122, 134, 84), round(122, 134, 74)), join(...bite.map((l) => inset(l, -16)))),
        shade('#f6bd45', 1.2),
        { ...flat, line: 0 },
      );
      d.part(hard('70 120, 166 120, 166 150, 70 150', 8), '#e2504f', tiny);
      for (const [x, y, k] of pts('196 40 13, 226 70 9, 178 12 8')) d.part(round(x, y, k), '#ffd56a', tiny);
    },
    thrift(d) {
      d.part(hard('196 164, 226 164, 230 234, 194 234', 9), '#e08aa4', tiny).part(
        hard('66 178, 98 178, 98 238, 62 238', 9),
        '#e08aa4',
        tiny,
      );
      d.part(
        soft('28 140, 56 92, 118 72, 186 80, 230 124, 232 176, 196 212, 106 218, 50 194, 14 184, 12 146'),
        '#f2a0b6',
        big,
      );
      d.part(soft('66 96, 54 54, 100 70'), '#e08aa4', tiny);
      d.mark(
        fill(round(72, 132, 9, 11), UI.ink) +
          fill(round(69, 128, 3, 4), white) +
          fill(round(24, 160, 5, 7), shade('#f2a0b6', 2.6)) +
          fill(round(36, 164, 5, 7), shade('#f2a0b6', 2.6)) +
          fill(stick('120 94, 146 90, 172 96', 10, 0.8, 0.8), UI.ink),
      );
      coin(d, 146, 44, 37);
    },
    ward(d) {
      shard(d, 128, 214, 84, 160, 0, ['#1f5a5c', '#2f9a92', '#6fd8c0', '#c8fff0', '#ffffff']);
      const ring = minus(round(128, 128, 118), round(128, 128, 96));
      d.part(
        minus(
          ring,
          join(
            ...[45, 135, 225, 315].map((deg) => turn(hard('112 0, 144 0, 144 50, 112 50', 1), deg, 128, 128)),
          ),
        ),
        '#b27be0',
        mid,
      );
      for (const deg of [45, 135, 225, 315])
        d.part(turn(hard('128 4, 146 24, 128 44, 110 24', 4), deg, 128, 128), '#ffd56a', tiny);
    },
  },
  'talents/raid',
);

/** Bird parts: feather, beak and comb, rose and cream. They would rather be asked first. */
import { brush, curve, INK, leaf, oval, shadeOf, type Art } from '../kit/ink.ts';
import { pts, shape } from '../kit/points.ts';
import { bit, limb, LINE, moonTip, polar, stroke, THIN, turned, type Poly, type Pt } from './part-kit.ts';
import type { PartBook } from './parts.ts';

const ROSE = '#EE86A8',
  DEEP = '#C9557F',
  CREAM = '#FFF0D8',
  WHITE = '#FFFBF2',
  BEAK = '#F5B23E',
  GREY = '#7F8796',
  RED = '#D9443C';

/** One feather: a blade with a quill and a notch in its edge. */
function feather(
  a: Art,
  foot: [number, number],
  tip: [number, number],
  w: number,
  colour: string,
  o: { end?: string; moon?: number; bend?: number; line?: number } = {},
) {
  a.form(leaf(foot, tip, w, o.bend ?? 0, 0.6, true), colour, {
    w: o.line ?? LINE,
    core: 9,
    rim: 7,
    pattern: (a) => {
      if (o.end) a.fill(oval(tip[0], tip[1], w * 0.66, w * 0.6), o.end);
      if (o.moon) moonTip(a, tip, o.moon);
    },
    inside: (a) => {
      const at = (t: number): Pt => [foot[0] + (tip[0] - foot[0]) * t, foot[1] + (tip[1] - foot[1]) * t];
      a.line([at(0.05), at(0.5), at(0.86)], THIN, INK, 0.6, 0, 0.7);
    },
  });
}

/** A peacock's feather; its eye may be shut. */
function peacock(a: Art, tx: number, ty: number, k: number, shut: boolean, moon: boolean) {
  limb(a, `0,-16 ${tx * 0.24},${ty * 0.34} ${tx * 0.7},${ty * 0.72}`, 22, '#5FA65A', { a: 1, b: 0.8 });
  const p = turned(shape('-10,-74 -48,-30 -56,20 -32,62 4,84! 40,58 56,14 44,-36'), tx, ty, k, -tx * 0.22);
  a.form(p, '#3FA38C', {
    w: LINE,
    core: 12,
    rim: 9,
    pattern: moon ? (a) => moonTip(a, [tx, ty + 84 * k], 30) : undefined,
    inside: (a) => {
      a.fill(oval(tx, ty + 2, 36 * k, 42 * k), '#F2C14B');
      a.fill(oval(tx, ty - 2, 27 * k, 32 * k), '#2E63B8');
      if (shut) {
        a.fill(oval(tx, ty - 2, 27 * k, 32 * k), '#6FB7A4');
        a.line(
          [
            [tx - 25 * k, ty + 4],
            [tx, ty - 12 * k],
            [tx + 25 * k, ty + 4],
          ],
          11,
          INK,
          0.6,
          0.6,
        );
      } else {
        a.fill(oval(tx - 2, ty - 4, 15 * k, 18 * k), '#1D1430');
        a.fill(oval(tx - 8 * k, ty + 8 * k, 7 * k, 7 * k), '#fff');
      }
    },
  });
}

export const bird: PartBook = {
  eyes: {
    '02': (g) => ({
      iris: '#2B2230',
      pupil: 'none',
      rx: g ? 36 : 33,
      ry: g ? 39 : 36,
      under: (a, e) => {
        const r = g ? 17 : 15;
        a.fill(oval(e.x, 0, e.rx + r + 7, e.ry + r + 7), INK);
        a.fill(oval(e.x, 0, e.rx + r - 1, e.ry + r - 1), g ? '#FFCB4D' : '#F59AB6');
        if (e.mood === 'eyes-happy' || e.mood === 'eyes-closed')
          a.fill(oval(e.x, 0, e.rx + 3, e.ry + 3), '#FFE9DD');
      },
      over: (a, e) => {
        if (g && (e.mood === 'eyes' || e.mood === 'eyes-angry'))
          a.fill(oval(e.x + e.rx * 0.3, e.ry * 0.34, 6, 6), '#fff');
      },
    }),
  },
  ears: {
    '02': (a, g) => {
      const list = g
        ? [
            [-46, 132],
            [52, 150],
            [4, 188],
          ]
        : [
            [-26, 106],
            [30, 132],
          ];
      for (const [x, y] of list)
        feather(a, [x * 0.2, -16], [x, y], 66, ROSE, g ? { end: DEEP, moon: 22 } : {});
    },
    '12': (a, g) => {
      if (g) {
        peacock(a, -62, 136, 0.84, false, true);
        peacock(a, 92, 128, 0.84, true, true);
        peacock(a, 18, 206, 0.96, false, true);
      } else peacock(a, 20, 142, 0.96, false, false);
    },
  },
  horn: {
    '06': (a, g) => {
      const points = g
        ? [
            [-108, 70],
            [-86, 136],
            [-46, 186],
            [8, 214],
            [62, 196],
            [104, 142],
            [128, 74],
          ]
        : [
            [-88, 64],
            [-52, 120],
            [4, 150],
            [58, 124],
            [96, 68],
          ];
      const p: Pt[] = [[-62, -12]];
      points.forEach(([x, y], i) => {
        const next = points[i + 1];
        const d = Math.hypot(x, y - 10),
          ux = x / d,
          uy = (y - 10) / d;
        p.push([x - uy * 17, y + ux * 17 - 8], [x + ux * 9, y + uy * 9], [x + uy * 17, y - ux * 17 - 8]);
        if (next) p.push([((x + next[0]) / 2) * 0.66, 10 + ((y + next[1]) / 2 - 10) * 0.64, 1]);
      });
      p.push([66, -12], [0, -22]);
      a.form(curve(p), RED, {
        w: LINE,
        core: 18,
        rim: 12,
        calm: shape(
          g ? '-70,-20 -112,80 -40,180 40,196 124,90 70,-20' : '-70,-20 -92,70 -30,132 40,130 100,74 70,-20',
        ),
        pattern: g ? (a) => points.forEach(([x, y]) => moonTip(a, [x * 1.04, y * 1.04 + 8], 22)) : undefined,
        inside: (a) => {
          for (const [x, y] of points.slice(1, -1))
            a.line(
              [
                [x * 0.2, 14],
                [x * 0.42, y * 0.36],
                [x * 0.6, y * 0.56],
              ],
              10,
              shadeOf(RED, 2),
              0.7,
              0,
              0.8,
            );
        },
      });
    },
  },
  mouth: {
    '02': (a, g) => {
      const k = g ? 1.2 : 1;
      if (g) {
        // the rest of the bun
        a.form(shape('-96,-66 -92,-30 -60,-8 -16,-10 14,-36 8,-76 -30,-96 -74,-90'), '#D9964A', {
          w: 13,
          core: 11,
          rim: 8,
          inside: (a) => {
            for (const [x, y] of pts('-72,-40 -50,-26 -66,-62')) a.fill(oval(x, y, 7, 4, 30), CREAM);
          },
        });
      }
      a.form(shape('-54,16 -30,36 6,42 42,32 58,10 30,-18 -24,-58! -44,-20', k), GREY, {
        w: 14,
        core: 11,
        rim: 9,
        inside: (a) => {
          a.line(pts('-52,-2 -20,4 20,0 52,8', k), 11, INK, 0.5, 0.5);
          for (const x of [-14, 16]) a.fill(oval(x * k, 22 * k, 7, 5, 10), INK);
          if (g) moonTip(a, [-28, -70], 26);
        },
      });
      if (!g) bit(a, oval(-46, -50, 15, 13, 20, 4), '#E7B36A', 9, 3);
    },
    '04': (a, g) => {
      const k = g ? 1.2 : 1;
      a.form(shape('-78,-12 -74,-38 -20,-52 36,-40 58,-10', k), '#E08F2E', { w: 13, core: 8, rim: 0 });
      a.fill(shape('-74,-8 -60,-26 -10,-34 36,-26 52,-6', k), '#8A3A3A');
      // one blade of grass; later it turns out to have roots
      const blade = g ? '30,-24 -50,-34 -118,-50 -150,-34' : '20,-22 -50,-28 -96,-44 -122,-32';
      stroke(a, blade, 19, INK, 0.8, 0.5);
      stroke(a, blade, 9, '#7CC653', 0.9, 0.5);
      a.form(
        shape(
          g
            ? '-120,44 -134,28 -122,4 -84,-8 -30,-4 20,-12 70,-6 86,16 58,46 6,54 -40,30 -84,26'
            : '-98,20 -106,4 -92,-12 -44,-10 16,-14 62,-6 72,14 46,38 4,44 -34,22 -70,20',
        ),
        BEAK,
        {
          w: 14,
          core: 11,
          rim: 8,
          inside: (a) => {
            for (const x of [2, 30]) a.fill(oval(x * k, 24 * k, 8, 5, 12), INK);
            if (g) moonTip(a, [-132, 34], 24);
          },
        },
      );
      if (g)
        for (const t of ['62,-24 96,-34 116,-20', '62,-24 94,-48 102,-66', '62,-24 76,-50 66,-72'])
          stroke(a, t, 12, '#8A5F38', 0.9, 0.3);
    },
    '08': (a, g) => {
      const end: Pt = g ? [-214, -44] : [-150, -30];
      a.form(
        curve([
          [end[0], end[1], 1],
          [-60, -32],
          [20, -30],
          [54, -8],
          [30, 4],
          [-40, -6],
        ]),
        '#E39A34',
        { w: 12, core: 6, rim: 0 },
      );
      a.form(
        curve([
          [end[0], end[1], 1],
          [-60, 14],
          [0, 36],
          [46, 30],
          [60, 2],
          [20, -8],
          [-60, -10],
        ]),
        BEAK,
        {
          w: 13,
          core: 9,
          rim: 8,
          inside: (a) => {
            a.fill(oval(14, 14, 9, 5, 8), INK);
            if (g) moonTip(a, [end[0], end[1]], 26);
          },
        },
      );
      if (g) {
        // it had other plans
        a.form(
          shape('-92,-28 -122,10 -160,12 -184,-18 -176,-52 -150,-66 -118,-56 -92,-34 -66,-62! -62,-2!'),
          '#6FC3DA',
          {
            w: 12,
            core: 9,
            rim: 7,
          },
        );
        a.fill(oval(-152, -14, 10, 11), '#fff');
        a.fill(oval(-152, -14, 5, 6), INK);
        stroke(a, '-172,-42 -160,-38 -152,-46', 8, INK, 0.8, 0.3);
      }
    },
  },
  back: {
    '02': (a, g) => {
      const wing = (s: 1 | -1, colour: string) => {
        const P = (text: string): Poly =>
          curve(pts(text).map(([x, y, c]) => (c ? [x * s, y, 1] : [x * s, y]) as Pt));
        if (g) {
          // beating, and still too short
          a.form(
            P('0,-60 10,40 60,120 130,190 196,206! 190,160! 214,130! 186,96! 196,56! 156,36! 140,-6! 70,-40'),
            colour,
            {
              w: LINE,
              core: 18,
              rim: 11,
              calm: P('0,-60 10,40 60,120 130,190 206,200 200,60 140,-20 60,-50'),
              pattern: (a) => {
                for (const [x, y] of pts('200,208 214,130 198,54')) moonTip(a, [x * s, y], 32);
              },
              inside: (a) => {
                for (const t of ['40,60 110,120 170,150', '44,30 120,76 176,96', '40,0 100,30 150,40'])
                  a.line(
                    pts(t).map(([x, y]) => [x * s, y] as Pt),
                    THIN,
                    INK,
                    0.1,
                    0.5,
                    0.8,
                  );
              },
            },
          );
        } else
          a.form(
            P('-6,-60 -14,60 20,140 70,158 112,120 130,70! 108,62 116,26! 94,22 96,-12! 60,-40'),
            colour,
            {
              w: LINE,
              core: 18,
              rim: 11,
              inside: (a) => {
                for (const t of ['20,96 70,104 112,70', '16,58 60,62 100,28', '14,20 50,22 84,-6'])
                  a.line(
                    pts(t).map(([x, y]) => [x * s, y] as Pt),
                    THIN,
                    INK,
                    0.2,
                    0.6,
                    0.85,
                  );
              },
            },
          );
      };
      wing(1, shadeOf(ROSE, 0.6));
      wing(-1, ROSE);
    },
    '06': (a, g) => {
      // a swan folded out of feathers, the way napkins are for a wedding
      const fold = (foot: [number, number], tip: [number, number], w: number, moon = 0) =>
        feather(a, foot, tip, w, WHITE, { moon });
      if (g) {
        fold([70, -40], [226, 110], 78, 40);
        fold([60, -40], [196, 176], 82, 40);
        fold([40, -40], [142, 226], 84, 40);
      } else {
        fold([60, -50], [150, 120], 80);
        fold([30, -50], [98, 156], 86);
      }
      a.form(shape('-110,-64 -126,20 -80,82 10,96 90,60 128,-10 112,-66'), WHITE, {
        w: LINE,
        core: 24,
        rim: 10,
        inside: (a) => {
          for (const t of ['-40,84 -20,20 -40,-50', '30,92 40,20 20,-50'])
            stroke(a, t, THIN, INK, 0.4, 0.1, 0.7);
        },
      });
      const neck = pts(
        g ? '-72,40 -116,110 -66,170 -70,228 -118,240' : '-72,40 -112,100 -70,150 -82,196 -124,196',
      );
      a.form(brush(neck, 46, 1, 0.9, 0.1), WHITE, { w: LINE, core: 11, rim: 8 });
      const [x, y] = neck[4];
      a.form(shape('18,24 -12,28 -38,12 -34,-14 0,-24 26,-10', g ? 1.12 : 1, x, y), WHITE, {
        w: LINE * 0.9,
        core: 8,
        rim: 7,
        pattern: g ? (a) => moonTip(a, [x, y + 34], 22) : undefined,
      });
      a.form(shape('-30,10 -74,-16! -32,-16', 1, x, y), BEAK, { w: 13, core: 5, rim: 0 });
      if (g) {
        a.fill(oval(x - 8, y + 6, 10, 12), INK);
        a.fill(oval(x - 11, y + 11, 4, 4), '#fff');
      } else a.line(pts('-22,6 -10,0 2,8', 1, x, y), 9, INK, 0.6, 0.6);
    },
  },
  tail: {
    '08': (a, g) => {
      // it trails like a bride's dress
      const list = g ? [-46, 74, -22, 50, 2, 26] : [-34, 62, -10, 38, 14];
      list.forEach((angle, i) => {
        const middle = 1 - Math.abs(angle - 14) / 90;
        const tip = polar(angle, (g ? 262 : 214) * (0.74 + 0.3 * middle), 0, -30);
        const colour = i % 2 ? '#FFE3E4' : i === list.length - 1 ? ROSE : CREAM;
        feather(a, polar(angle, 24, 0, -40), tip, g ? 84 : 78, colour, {
          moon: g ? 26 : 0,
          line: LINE * 0.9,
        });
        const ring = (t: number, r: number) => {
          const [u, v] = [tip[0] * t, -30 + (tip[1] + 30) * t];
          a.fill(oval(u, v, r + 6, r + 6), INK);
          a.fill(oval(u, v, r, r), '#F2C14B');
          a.fill(oval(u, v, r * 0.55, r * 0.55), '#3A5FA8');
        };
        ring(0.8, g ? 17 : 16);
        if (g) ring(0.54, 12);
      });
      if (!g) return;
      // a wren who was told it would be quick
      const [x, y] = [96, 268];
      a.form(shape('-36,2 -22,34 12,38 36,16 64,36! 44,-10 8,-28 -24,-22', 1, x, y), '#A9714A', {
        w: LINE * 0.8,
        core: 10,
        rim: 7,
      });
      a.form(shape('-34,8 -58,-2! -32,-8', 1, x, y), BEAK, { w: 9, core: 0, rim: 0 });
      a.fill(oval(x - 16, y + 12, 7, 8), INK);
      a.fill(oval(x - 18, y + 15, 3, 3), '#fff');
    },
  },
};

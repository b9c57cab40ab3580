/** Reptile parts: scale, frill and claw, violet and lime. None of them is in a hurry. */
import { brush, curve, INK, leaf, moved, oval, shadeOf, type Art } from '../kit/ink.ts';
import { pts, shape } from '../kit/points.ts';
import { hollowRim } from './hollow.ts';
import { bit, limb, LINE, moonTip, shine, stroke, THIN, turned, type Pt } from './part-kit.ts';
import type { PartBook } from './parts.ts';

/**
 * Holds the reptile drawings as a table of slot, then two-digit value, then a function that draws
 * the part on the Art it is handed; the eyes entry returns settings instead. plainPicture in
 * parts.ts reads such a PartBook by slot and value and passes a flag, g here, that is true for the
 * grown form. Painting order does the layering, so what is drawn later covers what came before,
 * and moving a call changes what hides what. Points are plain numbers around a foot at 0, 0 with y
 * growing upward, and several details repeat an outline's numbers by hand, so they have to move
 * along with it.
 */
const VIOLET = '#9A6CCB',
  PALE = '#C9A8E8',
  LIME = '#BFE04B',
  HORN = '#D8CDBB',
  STONE = '#A9A4B4',
  WOOD = '#B98452';

/** A small lizard lying down. */
function lizard(a: Art, x: number, y: number, k: number, colour: string, turn = 0) {
  // Puts a body outline written around 0, 0 in its place. The pen widths below are not multiplied
  // by k, so a lizard at 0.94 and one at 1.2 get equally heavy lines.
  const at = (text: string) => turned(shape(text), x, y, k, turn);
  a.form(
    at('58,-2 92,14 118,2 132,22! 108,34 76,30 40,22 -10,26 -40,34 -74,26 -84,6 -66,-10 -30,-8 10,-12'),
    colour,
    {
      w: 15,
      core: 9,
      rim: 7,
    },
  );
  // Each leg is one path drawn twice, ink at 20 and then colour at 9, which leaves about 5.5 of
  // ink showing on either side. In the other order the ink would swallow the colour.
  for (const t of ['-22,-2 -34,-16 -52,-14', '34,-4 26,-18 8,-16']) {
    const p = turned(
      pts(t).map(([u, v]) => [u, v] as [number, number]),
      x,
      y,
      k,
      turn,
    ) as Pt[];
    a.line(p, 20, INK, 0.8, 0.8);
    a.line(p, 9, colour, 0.9, 0.9);
  }
  // turned works on a list of points, so the single eye point goes in as a list of one and is
  // taken out again. Only the place of the eye follows the body: the mark itself is drawn at scale
  // 1 and unturned.
  const [ex, ey] = turned([[-56, 14]], x, y, k, turn)[0];
  a.line(pts('-10,2 0,-4 9,3', 1, ex, ey), 8, INK, 0.5, 0.5);
}

/**
 * Keys are the text cut from a sample name, so the leading zero counts: "reptile-02-lv2" asks for
 * '02', and a missing key fails when the undefined entry is called. For ears, horn, back and tail,
 * wornSize also draws both forms just to measure them, so an entry must give the same result each
 * time. Drawing a grown part taller does not simply make it taller when worn, because its size is
 * worked out from the height of the plain one, within limits.
 */
export const reptile: PartBook = {
  eyes: {
    '02': (g) => ({
      iris: g ? '#C6F03A' : '#A9CF3F',
      glow: g,
      pupil: 'slit',
      rx: g ? 44 : 40,
      ry: g ? 57 : 53,
      lid: g ? 0 : 0.1,
    }),
  },
  ears: {
    '02': (a, g) => {
      // Draws one layer of the ear. k scales the tips but not the two root points, so a large and
      // a small layer still grow from the same foot.
      const crust = (k: number, colour: string, brown: boolean) => {
        const tips = pts('-74,46 -62,98 -22,138 30,146 78,116 100,62', k);
        a.form(curve([[-24, -12], ...hollowRim(tips, -0.34), [34, -12]] as Pt[]), colour, {
          w: LINE,
          core: 14,
          rim: 8,
          inside: (a) => {
            if (brown)
              a.around(
                moved(shape('-24,-12 -74,46 -50,118 10,148 70,126 100,62 34,-12', k * 0.86), 0, 0),
                '#B9713F',
                0.75,
              );
            // The sixth tip gets no rib. The others stop short of the rim and drift right: at k =
            // 1 the tip -22,138 has its rib pass -5.6,85.6 and end at -10.7,133.7.
            for (const [x, y] of tips.slice(0, 5))
              a.line(
                [
                  [2, 6],
                  [x * 0.62 + 8, y * 0.62],
                  [x * 0.94 + 10, y * 0.94 + 4],
                ],
                THIN,
                INK,
                0.2,
                0.7,
                0.8,
              );
            if (g) moonTip(a, [10, 168 * k], 38);
          },
        });
      };
      // The large violet layer has to come first, or it would cover the pale one standing in front
      // of it.
      if (g) crust(1.32, VIOLET, false);
      crust(g ? 0.98 : 1, PALE, g);
    },
    '06': (a, g) => {
      if (!g) {
        // folded tight along its ribs
        a.form(shape('-22,-14 -38,50 -26,118 18,186! 34,120 40,50 24,-14'), VIOLET, {
          w: LINE,
          core: 14,
          rim: 8,
          inside: (a) => {
            for (const t of ['-10,-10 -14,70 14,176', '8,-10 12,70 18,170'])
              stroke(a, t, THIN, INK, 0.6, 0.1, 0.85);
          },
        });
        // The band is a form of its own, drawn after the ear, so it crosses the ear's outline and
        // sticks out on both sides as a tie would.
        a.form(shape('-46,36 -42,62 2,72 46,60 44,36 0,46'), LIME, { w: 13, core: 6, rim: 0 });
        return;
      }
      // These points shape the rim, end the ribs and place the moon tips, so one change moves all
      // three. The lime web below has its own list, set a little further in, which must be changed
      // by hand.
      const tips = pts('-124,92 -74,164 10,200 96,170 142,100');
      a.form(curve([[-24, -10], ...hollowRim(tips, 0.2), [28, -10]] as Pt[]), VIOLET, {
        w: LINE,
        core: 0,
        rim: 0,
        inside: (a) => {
          a.fill(
            curve([[-10, 0], ...hollowRim(pts('-104,88 -62,146 8,180 82,152 122,96'), 0.2), [14, 0]] as Pt[]),
            LIME,
          );
          a.fill(shape('8,0 10,190 100,170 150,90'), shadeOf(LIME));
          // The middle point lies slightly above the straight line, which bows the rib: for the
          // tip -74,164 it is -37,88.6, where the true middle would be -36,82.
          for (const [x, y] of tips)
            a.line(
              [
                [2, 0],
                [x * 0.5, y * 0.54],
                [x, y],
              ],
              14,
              '#6E479E',
              0.9,
              0.4,
            );
          for (const t of tips) moonTip(a, t, 26);
        },
      });
    },
    '12': (a, g) => {
      // left up long after the festival
      const p = g
        ? '-34,-14 -52,70 -40,150 -70,236 -24,214 0,262! 22,214 30,206 84,236! 74,160 56,70 34,-14'
        : '-34,-14 -50,60 -36,130 -46,190! 6,176 66,196! 56,130 50,60 32,-14';
      a.form(shape(p), VIOLET, {
        w: LINE,
        core: 14,
        rim: 9,
        pattern: (a) => {
          // By its points a band is 28 high and the steps are 56, so violet gaps of the same
          // height stay between them. The bands run to 90 on either side, wider than both
          // outlines, so none ends short of the rim.
          for (const y of g ? [20, 76, 132, 188] : [20, 76, 132])
            a.fill(shape('-90,0 0,12 90,-4 90,24 0,40 -90,28', 1, 0, y), LIME);
          // These repeat the three peaks of the grown outline closely but by hand; a new outline
          // needs new points here.
          if (g) for (const t of pts('-62,240 0,262 84,236')) moonTip(a, t, 32);
        },
        inside: (a) => stroke(a, g ? '0,-10 -6,90 6,200' : '0,-10 -4,80 6,160', THIN, INK, 0.7, 0.1, 0.8),
      });
    },
  },
  horn: {
    '04': (a, g) => {
      // a big one and a small one behind it, both worn flat in front
      const one = (text: string, flat: string, rings: string[], tip?: [number, number]) => {
        a.form(shape(text), HORN, {
          w: LINE,
          core: 18,
          rim: 10,
          inside: (a) => {
            a.fill(shape(flat), '#FBF6EA');
            // The same text gives the worn face and its edge, so the two cannot drift apart; only
            // the '!' marks are dropped for the line.
            stroke(a, flat.replaceAll('!', ''), 8, INK, 0.6, 0.6, 0.8);
            for (const t of rings) stroke(a, t, 9, INK, 0.5, 0.2, 0.7);
            if (tip) moonTip(a, tip, 34);
          },
        });
      };
      if (g) {
        // The smaller horn is drawn first because their feet overlap between x 24 and 46, and the
        // bigger one has to cover it there.
        one(
          '24,-14 40,60 76,120 74,172! 122,120 138,50 128,-14',
          '38,52 74,112 72,172 60,120',
          ['60,40 100,34 134,40', '82,86 104,78 128,80'],
          [76, 176],
        );
        one(
          '-92,-14 -96,80 -66,156 -94,232! -18,188 28,110 46,-14',
          '-100,84 -72,160 -96,226 -104,150',
          ['-86,50 -30,32 36,40', '-76,100 -20,80 24,84', '-62,142 -24,124 2,128'],
          [-94, 234],
        );
        for (const [x, y, t] of [
          [-84, 150, 40],
          [-92, 186, -20],
          [62, 116, 30],
        ])
          bit(a, turned(shape('-8,-24! -10,18! 7,28! 8,-18!'), x, y, 1, t), WOOD, 11, 4);
      } else {
        one('24,-14 34,44 64,82 64,118! 104,84 118,34 110,-14', '32,40 62,78 62,116 50,82', [
          '54,30 84,24 114,30',
        ]);
        one('-84,-14 -90,56 -66,108 -86,164! -16,132 24,74 36,-14', '-94,60 -72,112 -88,160 -98,108', [
          '-78,40 -30,24 30,32',
          '-70,82 -20,64 14,68',
        ]);
      }
    },
    '06': (a, g) => {
      const n = g ? 9 : 6,
        w = g ? 236 : 176;
      const spikes = Array.from({ length: n }, (_, i) => {
        // u runs from 0 at the left spike to 1 at the right one, so n must be at least 2 or this
        // divides by zero. Grown, the middle spike (i = 4, u = 0.5) stands about 190 high and
        // leans 3, while the first is about 138 high and leans -27.
        const u = i / (n - 1),
          x = (u - 0.5) * w,
          h = (g ? 190 : 138) * (0.52 + 0.48 * Math.sin(Math.PI * (0.14 + u * 0.74)));
        return { x, h, lean: (u - 0.45) * (g ? 60 : 44) };
      });
      const forms = spikes.map(({ x, h, lean }) =>
        leaf([x * 0.86, -14], [x + lean, h], g ? 42 : 46, 0, 0.18),
      );
      // Ink for the whole row goes down before any colour. Inking and colouring spike by spike
      // would lay the heavy outline of one across the face of its neighbour.
      forms.forEach((p) => a.ink(p, LINE));
      forms.forEach((p, i) =>
        a.form(p, g ? '#BFE6F5' : '#DCE6F2', {
          w: 7,
          core: 9,
          rim: 7,
          pattern: g ? (a) => moonTip(a, [spikes[i].x + spikes[i].lean, spikes[i].h], 40) : undefined,
        }),
      );
      // Comes last to hide the spike feet, which end at y -14, inside this band.
      a.form(
        shape(
          g
            ? '-128,-16 -122,16 -84,30 -50,22 -16,36 24,24 60,36 96,22 126,14 126,-16 0,-24'
            : '-96,-16 -92,10 -50,18 0,22 50,18 94,8 94,-16 0,-24',
        ),
        g ? '#FFFFFF' : PALE,
        {
          w: LINE * 0.9,
          core: 11,
          rim: 0,
        },
      );
    },
    '08': (a, g) => {
      // a large spotted egg that has decided to walk
      for (const x of [-34, 36])
        a.form(shape('-18,26 -20,0 -50,-14 -44,-28 0,-26 34,-22 30,-8 16,4 18,26', 1, x, 0), LIME, {
          w: LINE,
          core: 7,
          rim: 0,
          inside: (a) => {
            // The foot was shifted by x when its shape was read, but these points are not, so x is
            // added here by hand: the left foot's first toe line runs from -56,-28 to -58,-14.
            for (const d of [-22, -4]) stroke(a, `${x + d},-28 ${x + d - 2},-14`, 8, INK, 0.9, 0.2);
          },
        });
      if (g) {
        limb(a, '-66,96 -112,112 -136,150', 25, LIME, { a: 1, b: 1 });
        limb(a, '66,96 114,106 140,140', 25, LIME, { a: 1, b: 1 });
        for (const [x, y] of pts('-138,158 142,150'))
          a.form(shape('-14,-12 -26,8 -18,26 -8,14 0,32 10,14 22,24 24,4 12,-14', 1.1, x, y), LIME, {
            w: 14,
            core: 5,
            rim: 0,
          });
      }
      // The egg follows the legs and arms so that it covers their inner ends.
      a.form(
        shape('-74,60 -70,112 -38,170 2,188 42,168 74,112 78,60 50,18 0,8 -48,18', g ? 1.1 : 0.96),
        '#F4EBD2',
        {
          w: LINE,
          core: 26,
          rim: 11,
          pattern: (a) => {
            // Spots keep their places while the shell is scaled by 1.1 or 0.96. Each r becomes a
            // slightly flat oval, 15 giving 16.5 by 13.5, and x is used once more as the tilt so
            // that the spots do not line up.
            for (const [x, y, r] of [
              [-40, 120, 15],
              [-6, 70, 18],
              [34, 130, 17],
              [48, 70, 12],
              [-50, 60, 11],
              [2, 156, 12],
            ])
              a.fill(oval(x, y, r * 1.1, r * 0.9, x), VIOLET, 0.85);
            if (g) moonTip(a, [0, 216], 50);
          },
          inside: (a) => shine(a, -34, g ? 150 : 134, 14),
        },
      );
    },
    '10': (a, g) => {
      // k enlarges the hood and its markings and lifts the head, but the neck keeps its size and
      // the head has a scale of its own.
      const k = g ? 1.24 : 1;
      limb(a, '0,-16 10,30 0,60', 56, VIOLET, { a: 1, b: 1 });
      a.form(shape('-18,20 -70,56 -92,110 -66,158 -20,170 24,170 68,156 92,108 70,56 20,20', k), VIOLET, {
        w: LINE,
        core: 18,
        rim: 10,
        pattern: (a) => {
          a.fill(shape('-20,10 -26,80 -18,180 18,180 26,80 20,10', k), PALE);
          if (g) {
            moonTip(a, [-112, 130], 44);
            moonTip(a, [112, 128], 44);
          }
        },
        inside: (a) => {
          for (const x of [-56, 56]) {
            // Three ovals from large to small make the ring, each covering the middle of the last;
            // at k = 1 this leaves 6 of ink around the lime.
            a.fill(oval(x * k, 112 * k, 22 * k, 26 * k), INK);
            a.fill(oval(x * k, 112 * k, 16 * k, 20 * k), LIME);
            a.fill(oval(x * k, 112 * k, 7 * k, 10 * k), INK);
          }
          for (const y of [50, 76, 102]) a.line(pts(`-20,${y} 0,${y - 7} 20,${y}`, k), 8, INK, 0.5, 0.5, 0.6);
        },
      });
      // the head: polite at first
      const y = 158 * k;
      a.form(shape('-34,-16 -40,10 -22,36 8,40 32,22 36,-8 16,-28 -16,-30', g ? 1.15 : 1, -2, y), VIOLET, {
        w: LINE * 0.8,
        core: 11,
        rim: 8,
      });
      if (g) {
        a.form(shape('-34,-4 -24,-40 6,-52 32,-34 34,-6 0,2', 1, -4, y), '#7A2F4A', {
          w: 11,
          core: 0,
          rim: 0,
        });
        for (const x of [-20, 14]) bit(a, shape('-7,2 0,-24! 8,2', 1, x - 2, y - 4), '#FFFDF2', 7, 0);
        // s tips the brow: the left one falls from y + 34 to y + 22 towards the middle and the
        // right one mirrors it, which makes the scowl.
        for (const [x, s] of [
          [-20, 1],
          [18, -1],
        ]) {
          a.fill(oval(x, y + 20, 9, 9), '#FFE16B');
          a.line(
            [
              [x - 14, y + 28 + s * 6],
              [x + 14, y + 28 - s * 6],
            ],
            10,
            INK,
            0.8,
            0.8,
          );
          a.fill(oval(x, y + 19, 4, 7), INK);
        }
      } else {
        for (const x of [-18, 14]) a.fill(oval(x, y + 8, 7, 9), INK);
        stroke(a, `-14,${y - 10} 0,${y - 16} 14,${y - 9}`, 8, INK, 0.5, 0.5);
      }
    },
  },
  mouth: {
    '02': (a, g) => {
      stroke(
        a,
        g ? '-96,14 -60,-16 0,-24 60,-14 98,18' : '-72,12 -44,-10 0,-16 44,-10 74,14',
        15,
        INK,
        0.4,
        0.4,
      );
      const tongue = g ? '-84,-4 -118,-28 -116,-64 -146,-84' : '-66,2 -92,-8 -106,-24';
      stroke(a, tongue, 22, INK, 0.9, 0.6);
      stroke(a, tongue, 10, '#F0718A', 0.9, 0.6);
      const end = pts(tongue).at(-1)!;
      // The fork starts 2 back from the tip, inside the tongue, so no gap shows. Because it is
      // measured from the last point, it follows whenever the tongue is redrawn.
      for (const [dx, dy] of [
        [-18, -2],
        [-2, -19],
      ])
        a.line(
          [
            [end[0] + 2, end[1] + 2],
            [end[0] + dx, end[1] + dy],
          ],
          11,
          INK,
          0.9,
          0.3,
        );
    },
  },
  back: {
    '08': (a, g) => {
      // an even row of teeth, and a handle for whoever takes the other end
      const n = g ? 7 : 6,
        h = g ? 96 : 66;
      const p: Pt[] = [[-150, -66]];
      // Gives the line the teeth stand on, for u from 0 to 1: x goes from -150 to 142 and y rises
      // to a hump near the middle, 140 at its highest when grown.
      const ridge = (u: number): [number, number] => [
        -150 + u * 292,
        70 + Math.sin(u * Math.PI * 0.9 + 0.2) * (g ? 70 : 54),
      ];
      const tips: Pt[] = [];
      for (let i = 0; i < n; i++) {
        // A tooth climbs from the ridge at i / n to a tip just past the middle of its share, and
        // the next tooth's start serves as the valley. Tips fan outwards by 5 per step: the first
        // grown one moves 17.5 left and lands near -144,195. The point at ridge(1) after the loop
        // closes the last tooth.
        const [x0, y0] = ridge(i / n),
          [x1, y1] = ridge((i + 0.56) / n);
        p.push([x0, y0, 1], [x1 + (i - n / 2) * 5, y1 + h, 1]);
        tips.push([x1 + (i - n / 2) * 5, y1 + h]);
      }
      const [ex, ey] = ridge(1);
      p.push([ex, ey, 1], [150, -66]);
      a.form(curve(p), '#B9C2CC', {
        w: LINE,
        core: 20,
        rim: 10,
        calm: shape('-150,-66 -150,90 -60,150 40,150 142,90 150,-66'),
        pattern: (a) => {
          a.fill(shape('-170,-80 -170,30 -60,74 40,74 170,20 170,-80'), VIOLET);
          if (g) for (const t of tips) moonTip(a, t, 34);
        },
      });
      a.form(
        shape('118,46 96,92 116,150 158,172 196,150 202,96 176,52 146,34', 1, g ? 10 : 0, g ? 14 : 0),
        WOOD,
        {
          w: LINE,
          core: 12,
          rim: 9,
          inside: (a) => {
            // The hole carries the handle's shift of 10, 14 written out, 152,102 becoming 162,116,
            // so both must change together.
            a.fill(oval(g ? 162 : 152, g ? 116 : 102, 24, 32, -14), INK);
          },
        },
      );
      if (g)
        for (const [x, y] of pts('-166,20 -190,-20 -150,-10 180,-10 206,20'))
          bit(a, oval(x, y, 11, 9, x), '#F0CF8E', 9, 0);
    },
    '12': (whole, g) =>
      whole.at(0, 52, (a) => {
        // Everything here is lifted by 52, which brings the stone's lowest point from -66 to -14.
        // The towel comes before the stone so that the slab hides its lower end.
        if (g) {
          // a towel keeps the place of a fourth
          a.form(shape('40,110 44,164 128,176 186,150 180,60 150,40 130,96'), '#F4EEDC', {
            w: LINE * 0.9,
            core: 10,
            rim: 0,
            pattern: (a) => {
              for (const x of [64, 104])
                a.fill(shape(`${x},90 ${x - 4},190 ${x + 16},190 ${x + 20},90`), '#E8574A');
              a.fill(shape('120,70 200,70 200,52 120,52'), '#E8574A');
            },
          });
        }
        a.form(
          shape('-198,-20 -206,50 -160,104 -60,124 60,118 160,98 204,40 192,-26 100,-64 -110,-66'),
          STONE,
          {
            w: LINE,
            core: 32,
            rim: 13,
            inside: (a) => {
              for (const t of ['-150,30 -110,20 -84,-10', '70,60 100,30 96,0', '-30,70 -10,60'])
                stroke(a, t, THIN, INK, 0.6, 0, 0.7);
              a.glow(-70, 90, 110, '#FFD9A0', 0.6, 60);
              if (g) moonTip(a, [-196, 90], 40);
            },
          },
        );
        if (g) {
          lizard(a, 92, 108, 0.94, '#E3A64A', 8);
          lizard(a, -98, 104, 1, LIME, -6);
          // The top lizard goes last because its belly reaches below the backs of the other two
          // and has to cover them.
          lizard(a, 0, 148, 1.04, PALE, 2);
        } else lizard(a, 16, 118, 1.2, LIME, 0);
      }),
  },
  tail: {
    '02': (a, g) => {
      // where the tail was until recently
      if (g)
        a.form(brush(pts('4,90 2,150 -16,206 -64,250'), 66, 0.9, 0.06, 0.1), LIME, {
          w: LINE,
          core: 11,
          rim: 8,
          pattern: (a) => moonTip(a, [-64, 250], 44),
          inside: (a) => {
            for (const y of [158, 186]) a.line(pts('-46,-4 -4,-10 40,0', 1, 0, y), 9, INK, 0.5, 0.5, 0.7);
          },
        });
      // Drawn after the new tail, whose start at y 90 lies well inside this stump and must stay
      // hidden.
      a.form(shape('-60,-50 -62,60 -50,126 0,152 52,128 64,60 58,-50'), VIOLET, {
        w: LINE,
        core: 18,
        rim: 10,
        inside: (a) => {
          for (const t of ['-60,62 -24,52 6,60', '20,92 46,84 64,92', '-60,14 -30,8 0,14'])
            stroke(a, t, THIN, INK, 0.6, 0.1, 0.75);
        },
      });
      const scar = oval(0, g ? 122 : 134, 38, 20, 0, 2);
      a.form(scar, '#F2C6D8', { w: 12, core: 0, rim: 0 });
      // The stump and scar have just covered the start of the new tail, so this stub without
      // outline paints lime over the scar again, from 122 to 160, and joins up with the tail
      // above.
      if (g) a.form(brush(pts('2,122 2,160'), 48, 0.9, 0.9), LIME, { w: 0, core: 6, rim: 0, soft: 0 });
      else a.fill(oval(0, 134, 13, 7), '#C98AA8');
    },
  },
};

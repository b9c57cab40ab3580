// Creatures, monsters, totems and growing things, drawn as they look in a fight.
import {
  GOLD,
  WOOD,
  bar,
  big,
  both,
  crease,
  flat,
  hard,
  heart,
  icons,
  mid,
  round,
  soft,
  starShape,
  stick,
  tiny,
  white,
} from './kit.ts';
import {
  UI,
  fill,
  join,
  light,
  shade,
  turn,
  type Drawing,
  type Loop,
  type Pt,
  pts,
} from '../../kit/shapes.ts';

const FACE = '#fbeed8';
/** Takes points drawn round (128, 128) to another place and size. */
const at =
  (x: number, y: number, k: number, mirrored = false) =>
  (s: Loop): Loop => {
    const out = s.map(([a, b]): Pt => [x + (a - 128) * k * (mirrored ? -1 : 1), y + (b - 128) * k]);
    return mirrored ? (out.reverse() as Loop) : out;
  };

interface Look {
  colour: string;
  shape?: 'plain' | 'curly' | 'wide';
  mood?: 'calm' | 'glad' | 'sleepy';
}

/** A creature: a pale bean under a pleated cape. */
export function creature(
  d: Drawing,
  x: number,
  y: number,
  k: number,
  { colour, shape = 'plain', mood = 'calm' }: Look,
  mirrored = false,
): void {
  const t = at(x, y, k, mirrored);
  const wide = shape === 'wide' ? 1.14 : 1;
  const w = (s: Loop): Loop => t(s.map(([a, b]) => [128 + (a - 128) * wide, b]));
  const thin = { ...tiny, line: 2.6 };
  for (const foot of ['54 204, 98 204, 100 240, 50 240', '146 204, 190 204, 194 240, 142 240'])
    d.part(w(hard(foot, 12)), shade(colour, 0.8), thin);
  if (shape !== 'curly')
    d.part(w(soft('196 142, 226 130, 244 150, 232 178, 204 186')), shade(colour, 0.4), thin);
  for (const ear of ['46 76, 34 34, 52 16, 84 54', '136 44, 162 10, 184 18, 178 66'])
    d.part(w(soft(ear)), light(colour, 0.2), thin);
  d.part(
    w(soft('26 152, 44 98, 100 74, 164 84, 214 136, 220 184, 190 220, 120 228, 50 220, 22 190')),
    FACE,
    k > 0.7 ? big : mid,
  );
  const cape =
    shape === 'curly'
      ? join(
          ...[
            [46, 104, 32],
            [78, 70, 37],
            [124, 54, 38],
            [168, 68, 38],
            [200, 104, 36],
            [216, 146, 33],
            [206, 184, 25],
            [150, 92, 40],
            [100, 88, 30],
            [180, 132, 32],
          ].map(([a, b, r]) => w(round(a, b, r))),
        )
      : join(
          w(
            soft(
              '20 128 0, 34 80, 84 44, 140 40, 196 72, 226 130, 228 196 0, 206 180, 188 194 0, 178 158, 152 142 0, 136 116, 112 128 0, 88 106, 66 130 0, 42 112',
            ),
          ),
        );
  d.part(cape, colour, k > 0.7 ? big : mid);
  const dark = shade(colour, 1.7);
  if (shape === 'curly')
    d.mark(
      [
        [74, 76],
        [126, 58],
        [172, 78],
        [206, 128],
        [140, 96],
      ]
        .map(([a, b]) =>
          fill(
            w(stick(`${a - 13} ${b + 4}, ${a - 2} ${b - 12}, ${a + 13} ${b - 2}, ${a + 3} ${b + 9}`, 7)),
            dark,
          ),
        )
        .join(''),
    );
  else
    d.mark(
      ['120 44, 94 62, 82 104', '136 44, 136 76, 134 114', '150 48, 176 88, 184 152']
        .map((row) => fill(w(stick(row, 7, 0.3, 0.5)), dark))
        .join(''),
    );
  const eyes = [
    [72, 160],
    [124, 160],
  ];
  d.mark(
    eyes
      .map(([a, b]) =>
        mood === 'calm'
          ? fill(w(round(a, b, 12, 16)), UI.ink) + fill(w(round(a - 3, b - 6, 5, 6)), white)
          : fill(
              w(
                stick(
                  mood === 'glad'
                    ? `${a - 13} ${b + 5}, ${a} ${b - 9}, ${a + 13} ${b + 5}`
                    : `${a - 13} ${b - 3}, ${a} ${b + 7}, ${a + 13} ${b - 3}`,
                  8,
                  0.6,
                  0.6,
                ),
              ),
              UI.ink,
            ),
      )
      .join('') +
      fill(w(round(50, 184, 12, 7)), '#f6a8a0', 0.8) +
      fill(w(round(146, 184, 12, 7)), '#f6a8a0', 0.8) +
      fill(w(stick('84 188, 98 198, 112 188', 7, 0.6, 0.6)), UI.ink),
  );
}

/** A slime: a lump with a long mouth and its eyes on stalks. */
export function slime(
  d: Drawing,
  x: number,
  y: number,
  k: number,
  colour = '#86648f',
  mirrored = false,
): void {
  const t = at(x, y, k, mirrored);
  const thin = { ...tiny, line: 2.6 };
  for (const [a, b] of [
    [92, 66],
    [148, 58],
  ]) {
    d.part(t(round(a, b, 31, 30)), colour, thin);
    d.part(t(round(a - 3, b, 19, 19)), '#fff6d8', { ...flat, line: 2.6 });
    d.mark(fill(t(round(a - 9, b + 2, 8, 10)), UI.ink));
  }
  d.part(
    t(soft('6 222 0, 8 164, 34 104, 88 76, 156 76, 210 106, 234 162, 250 222 0, 226 238, 34 238')),
    colour,
    k > 0.6 ? big : mid,
  );
  d.part(t(soft('20 176 0, 70 160, 132 162, 160 176 0, 132 202, 60 204')), '#5c2f52', { ...flat, line: 2.6 });
  d.mark(
    [
      [54, 169, 10],
      [88, 167, 12],
      [122, 169, 10],
    ]
      .map(([a, b, r]) =>
        fill(
          t(
            hard(
              `${a - r} ${b - 6}, ${a + r} ${b - 6}, ${a + r * 0.5} ${b + r + 4}, ${a - r * 0.5} ${b + r + 4}`,
              4,
            ),
          ),
          '#fff6d8',
        ),
      )
      .join('') + fill(t(round(176, 118, 17, 9, 34)), light(colour, 0.9)),
  );
}

/** The three faces of a totem, from the foot: cat, leaf and owl. */
function face(d: Drawing, kind: 'cat' | 'leaf' | 'owl', x: number, y: number, deg = 0, k = 1): void {
  const t = (s: Loop): Loop => turn(at(x, y, k)(s), deg, x, y);
  const colour = { cat: '#f08a3c', leaf: '#58b04a', owl: '#f080a8' }[kind];
  if (kind === 'leaf')
    for (const s of ['92 92, 98 62, 124 92', '118 90, 130 56, 146 90', '136 92, 162 64, 164 94'])
      d.part(t(soft(`${s} 0`)), '#7fd05a', tiny);
  if (kind === 'cat')
    for (const s of ['74 104, 78 74, 106 92', '150 92, 178 74, 182 104']) d.part(t(hard(s, 6)), colour, tiny);
  if (kind === 'owl') d.part(t(soft('110 92, 128 58 0, 146 92')), colour, tiny);
  d.part(t(hard('70 90, 186 90, 190 168, 66 168', 16, 2)), colour, mid);
  const ink = (s: Loop): string => fill(t(s), UI.ink);
  if (kind === 'owl') {
    for (const a of [104, 152]) {
      d.part(t(round(a, 124, 23)), '#fff0f4', { ...flat, line: 2.6 });
      d.mark(ink(stick(`${a - 11} 127, ${a} 117, ${a + 11} 127`, 6, 0.6, 0.6)));
    }
    d.part(t(hard('118 134, 138 134, 128 152', 3)), GOLD, tiny);
  } else
    d.mark(
      ink(round(102, 120, 8, 9)) +
        ink(round(154, 120, 8, 9)) +
        (kind === 'cat'
          ? fill(t(hard('92 140, 164 140, 158 158, 98 158', 5)), UI.ink) +
            [104, 120, 136, 152]
              .map((a) => fill(t(hard(`${a - 6} 143, ${a + 6} 143, ${a + 6} 155, ${a - 6} 155`, 2)), white))
              .join('')
          : ink(bar('88 106, 112 113', 6)) +
            ink(bar('168 106, 144 113', 6)) +
            ink(stick('110 150, 128 143, 146 150', 6, 0.6, 0.6))),
    );
}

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
  ombrel(d) {
    creature(d, 128, 128, 1, { colour: '#f28bb1', mood: 'glad' });
  },
  'body-curly'(d) {
    creature(d, 128, 128, 1, { colour: '#6cc35a', shape: 'curly' });
  },
  'body-sumo'(d) {
    creature(d, 128, 128, 1, { colour: '#f7a34b', shape: 'wide', mood: 'sleepy' });
    d.part(hard('26 204, 206 204, 200 232, 32 232', 11), '#4f78b8', mid).part(
      hard('96 200, 130 200, 128 240, 98 240', 6),
      '#3d609a',
      tiny,
    );
  },
  friends(d) {
    creature(d, 178, 112, 0.72, { colour: '#58b6ea', mood: 'glad' }, true);
    creature(d, 82, 148, 0.76, { colour: '#f28bb1', mood: 'glad' });
    heart(d, 128, 30, 25);
  },
  slimes(d) {
    slime(d, 70, 88, 0.52, '#5f9fb0', true);
    slime(d, 194, 92, 0.52, '#6fa860');
    slime(d, 128, 172, 0.7);
  },
  'slime-love'(d) {
    slime(d, 124, 148, 0.86, '#e07aa8');
    heart(d, 210, 62, 38);
    heart(d, 40, 52, 24);
  },
  'slime-stampede'(d) {
    const dust = join(round(196, 210, 40), round(236, 196, 32), round(262, 216, 24), round(222, 226, 34, 24));
    d.part(dust, '#e8d2a8', mid);
    for (const row of ['190 70, 268 62', '206 108, 284 102', '212 146, 270 142'])
      d.part(bar(row, 14), '#ffd56a', tiny);
    slime(d, 122, 140, 0.94, '#c9505e');
    // late for something
    d.mark(fill(bar('62 44, 96 62', 11), UI.ink) + fill(bar('164 34, 128 56', 11), UI.ink));
  },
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
  'totem-rise'(d) {
    face(d, 'cat', 90, 200, 0, 0.98);
    face(d, 'leaf', 90, 130, 0, 0.9);
    face(d, 'owl', 90, 62, 0, 0.86);
    d.part(hard('206 40, 250 98, 226 98, 226 216, 186 216, 186 98, 162 98', 7), '#6cc94f', mid);
  },
  'totem-break'(d) {
    face(d, 'cat', 118, 206, -5, 0.96);
    face(d, 'leaf', 176, 128, 24, 0.84);
    face(d, 'owl', 70, 62, -24, 0.84);
    for (const [x, y, k] of pts('52 138 15, 148 50 15, 214 56 11, 226 212 12'))
      d.part(starShape(x, y, k, x, 0.55, 4), '#ffd56a', tiny);
  },
});

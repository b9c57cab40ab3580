// The flame that a fallen creature leaves, with room for its face. Everything but the faces is grey, the game tints it.
import { type Art, curve, INK, moved, oval, type Pt } from '../../kit/ink.ts';
import type { Figure, Part } from '../../skeleton/figure.ts';
import { keys, sum, wave, type Clip, type Pose } from '../../skeleton/motion.ts';
import { draw } from './kit.ts';
import { pts, shape } from '../../kit/points.ts';

const LINE = '#5A6480';
const SPARKS: readonly (readonly [x: number, y: number, r: number])[] = [
  [-62, 60, 6],
  [58, 84, 5],
  [-44, 116, 4.5],
  [40, 134, 4],
  [4, 158, 4],
];

const flame = shape(`
  -50,26 -58,62 -44,96 -46,122! -26,110 -12,136 16,168! 18,138 30,120 46,132! 52,96 58,60
  48,24 24,6 0,2 -26,6`);

const face = (paint: (a: Art) => void): Art => draw(paint);

export function ghost(): Figure {
  const drift = (t: number, length: number): Pose =>
    Object.fromEntries(
      SPARKS.map((_, i) => {
        const u = (t / length + i * 0.37) % 1;
        return [
          `spark${i}`,
          { y: u * 44 - 10, x: Math.sin(u * 7 + i) * 6, sx: 1 - u * 0.5, sy: 1 - u * 0.5 },
        ];
      }),
    );
  const L = 2;
  const idle: Clip = {
    length: L,
    loop: true,
    pose: (t) => {
      const a = wave(t, L),
        b = wave(t, L, 0.2, 2);
      return sum(drift(t, L), {
        body: { y: a * 3 + 4, sx: 1 - b * 0.012, sy: 1 + b * 0.018 },
        middle: { x: wave(t, L, 0.1) * 3 },
        tip: { x: wave(t, L, 0.3, 2) * 7, y: b * 3 },
        glow: { sx: 1 + a * 0.05, sy: 1 + a * 0.05 },
        face: { y: -a * 1.5, x: wave(t, L, 0.1) * 2 },
        label: { y: a * 3 },
      });
    },
    // a spark is gone before it starts again from below
    fades: Object.fromEntries(
      SPARKS.map((_, i) => {
        const born = ((1 - ((i * 0.37) % 1)) % 1) * L;
        const at = (t: number): number => {
          const u = ((((t - born) / L) % 1) + 1) % 1;
          return Math.min(1, u * 6) * Math.min(1, (1 - u) * 2.4);
        };
        return [
          `spark${i}`,
          Array.from({ length: 17 }, (_, k) => [(k / 16) * L, at((k / 16) * L)] as [number, number]),
        ];
      }),
    ),
  };
  const scatter = (far: number): Pose =>
    Object.fromEntries(
      SPARKS.map(([x, y], i) => [
        `spark${i}`,
        { x: x * far, y: (y - 50) * far, sx: 1.4 - far, sy: 1.4 - far },
      ]),
    );
  const appear: Clip = {
    length: 0.6,
    pose: keys(
      [
        0,
        {
          body: { sx: 0.2, sy: 0.04 },
          glow: { sx: 0.3, sy: 0.3 },
          face: { sx: 0.2, sy: 0.2 },
          ...scatter(-0.6),
        },
      ],
      [
        0.16,
        {
          body: { sx: 0.7, sy: 1.3 },
          tip: { y: 14 },
          glow: { sx: 1.2, sy: 1.2 },
          face: { sx: 0.9, sy: 1.1, y: 8 },
          ...scatter(0.1),
        },
        'out',
      ],
      [
        0.3,
        {
          body: { sx: 1.14, sy: 0.88 },
          tip: { y: -8 },
          glow: { sx: 1.1, sy: 1.1 },
          face: { sx: 1.08, sy: 0.92, y: -4 },
          ...scatter(0.5),
        },
      ],
      [0.44, { body: { sx: 0.96, sy: 1.06 }, face: { y: 3 }, ...scatter(0.7) }],
      [0.6, idle.pose(0, () => 0)],
    ),
    fades: {
      eyes: [
        [0, 0],
        [0.12, 0],
        [0.22, 1],
      ],
      mouth: [
        [0, 0],
        [0.12, 0],
        [0.22, 1],
      ],
      ...Object.fromEntries(
        SPARKS.map((_, i) => [
          `spark${i}`,
          [
            [0, 1],
            [0.4, 0.9],
            [0.6, idle.fades![`spark${i}`][0][1]],
          ] as [number, number][],
        ]),
      ),
    },
  };
  const spark = (i: number): Part => {
    const [x, y, r] = SPARKS[i];
    const drop: Pt[] = [
      [x, y + r * 1.9, 1],
      [x - r * 0.9, y],
      [x, y - r],
      [x + r * 0.9, y],
    ];
    return {
      slot: `spark${i}`,
      bone: `spark${i}`,
      art: draw((a) => a.ink(curve(drop), 2.4, LINE).fill(curve(drop), '#FFFFFF')),
    };
  };
  const bend = { bones: ['body', 'middle', 'tip'], columns: 3, rows: 5, soft: 0.5 };
  return {
    name: 'ghost',
    high: 176,
    density: 1.3,
    rig: {
      bones: {
        body: ['root', 0, 20],
        glow: ['body', 0, 70],
        middle: ['body', 0, 70],
        tip: ['middle', 4, 128],
        face: ['middle', -4, 62],
        label: ['root', 0, 186],
        ...Object.fromEntries(SPARKS.map(([x, y], i) => [`spark${i}`, ['root', x, y] as const])),
      },
      loose: { tip: { tip: [8, 168], beat: 2.2, calm: 0.2, limit: 30 } },
    },
    parts: [
      { slot: 'glow', bone: 'glow', art: draw((a) => a.glow(0, 74, 104, '#FFFFFF', 0.7, 108)) },
      {
        slot: 'fill',
        bone: 'body',
        bend,
        art: draw((a) => {
          a.ink(flame, 6, LINE);
          a.fill(flame, '#F4F6FA');
          a.clip(flame, (a) => a.around(moved(flame, -9, 10), '#BFC8DC'));
        }),
      },
      {
        slot: 'rim',
        bone: 'body',
        bend,
        art: draw((a) => {
          // the light comes from within: pale along the edge and in the heart
          a.grow(flame);
          a.clip(flame, (a) => a.around(moved(flame, 4, -5), '#FFFFFF', 0.85));
          a.fill(oval(-2, 50, 34, 30, 0, 3), '#FFFFFF', 0.4);
        }),
      },
      {
        slot: 'sheen',
        bone: 'middle',
        art: draw((a) => a.fill(shape('-44,70 -40,92 -30,102 -28,92 -34,72'), '#FFFFFF', 0.95)),
      },
      ...SPARKS.map((_, i) => spark(i)),
      {
        slot: 'eyes',
        name: 'face-eyes',
        bone: 'face',
        box: [-44, 30, 36, 110],
        art: face((a) => {
          for (const x of [-17, 9]) a.line(pts('-8,74 0,66 8,74', 1, x), 5.5, INK, 0.4, 0.4);
        }),
      },
      {
        slot: 'mouth',
        name: 'face-mouth',
        bone: 'face',
        box: [-44, 6, 36, 86],
        art: face((a) => a.line(pts('-13,47 -4,42 5,47'), 5, INK, 0.4, 0.4)),
      },
    ],
    clips: { appear, idle },
  };
}

// Three logs that would rather not be a stack. Whatever one of them does, the others have to live with.
import type { SkeletonFile } from '../../skeleton/model.ts';
import { bake, bonesOf, keys, sum, wave, type Clip, type Pose, type Rig } from '../../skeleton/motion.ts';

const rig: Rig = { bones: { foot: ['root', 0, 0], mid: ['foot', 0, 95], head: ['mid', 0, 170] } };

/** The whole stack leaning over a lower corner, half a log from the middle. */
const lean = (rot: number, half = 54): { x: number; y: number; rot: number } => {
  const side = rot < 0 ? half : -half,
    t = (rot * Math.PI) / 180;
  return { x: side - side * Math.cos(t), y: -side * Math.sin(t), rot };
};

function restack(s: 1 | -1): Clip {
  return {
    length: 2.2,
    pose: keys(
      [0, {}],
      // the middle looks out for a moment
      [0.45, { mid: { x: 26 * s, rot: -3 * s }, head: { x: -20 * s, rot: 9 * s }, foot: { sy: 0.98 } }],
      [0.6, { mid: { x: 30 * s, rot: -4 * s }, head: { x: -16 * s, rot: 16 * s }, foot: { sy: 0.98 } }],
      [0.78, { mid: { x: 31 * s, rot: -4 * s }, head: { x: -24 * s, rot: -4 * s }, foot: { sy: 0.98 } }],
      [0.98, { mid: { x: 31 * s, rot: -4 * s }, head: { x: -21 * s, rot: 8 * s }, foot: { sy: 0.98 } }],
      // the head stamps: back in line
      [1.2, { mid: { x: 28 * s, rot: -3 * s }, head: { x: -10 * s, y: 26, rot: -6 * s } }, 'out'],
      [
        1.34,
        { mid: { x: -5 * s, sy: 0.86, sx: 1.08 }, head: { sy: 1.06 }, foot: { sy: 0.93, sx: 1.04 } },
        'in',
      ],
      [1.5, { mid: { x: 2 * s, sy: 1.06, sx: 0.98 }, head: { y: 4 }, foot: { sy: 1.02 } }, 'out'],
      [1.75, { mid: { sy: 0.99 } }],
      [2.2, {}],
    ),
  };
}

function hop(s: 1 | -1): Clip {
  const squash: Pose = { foot: { sy: 0.88, sx: 1.05 }, mid: { sy: 0.94 }, head: { rot: -4 * s } };
  return {
    length: 2,
    pose: keys(
      [0, {}],
      [0.22, squash, 'out'],
      [
        0.4,
        {
          foot: { x: 15 * s, y: 26, rot: -6 * s, sy: 1.05 },
          mid: { y: 6, rot: 4 * s },
          head: { y: 10, rot: 6 * s },
        },
        'out',
      ],
      [
        0.56,
        { foot: { x: 28 * s, sy: 0.9, sx: 1.05 }, mid: { y: 8, rot: 2 * s }, head: { y: 20, rot: 5 * s } },
        'in',
      ],
      [0.66, { foot: { x: 28 * s, sy: 0.96 }, mid: { y: -3, sy: 0.92 }, head: { y: 4 } }, 'in'],
      [0.8, { foot: { x: 28 * s }, head: { y: -3, sy: 0.95, rot: -5 * s } }],
      [1.1, { foot: { x: 28 * s }, head: { rot: 7 * s } }],
      // not better here
      [1.28, sum(squash, { foot: { x: 28 * s } }), 'out'],
      [
        1.44,
        {
          foot: { x: 13 * s, y: 24, rot: 6 * s, sy: 1.05 },
          mid: { y: 6, rot: -4 * s },
          head: { y: 10, rot: -6 * s },
        },
        'out',
      ],
      [1.6, { foot: { sy: 0.9, sx: 1.05 }, mid: { y: 7 }, head: { y: 18, rot: -4 * s } }, 'in'],
      [1.72, { foot: { sy: 1.02 }, mid: { y: -3, sy: 0.93 }, head: { y: 2 } }, 'in'],
      [1.84, { head: { y: -2, sy: 0.96 } }],
      [2, {}],
    ),
  };
}

const L = 2.4;
const clips: Record<string, Clip> = {
  'action/idle/normal': {
    length: L,
    loop: true,
    pose: (t) => {
      const breath = wave(t, L, 0, 2),
        side = wave(t, L);
      return {
        foot: { sy: 1 + breath * 0.008, sx: 1 - breath * 0.004 },
        mid: { rot: side * 0.9, y: breath * 0.8 },
        head: { rot: -side * 2.6 + 1, x: side * 1.4, y: wave(t, L, -0.08, 2) * 1.2 },
      };
    },
  },
  'action/idle/stretch': {
    length: 2.6,
    pose: keys(
      [0, {}],
      [0.5, { foot: { sy: 0.96 }, mid: { sy: 0.92, sx: 1.03 }, head: { sy: 0.93, sx: 1.03, rot: 4 } }],
      // the top stretches, the bottom carries it
      [
        1,
        {
          foot: { sy: 0.95, sx: 1.03 },
          mid: { sy: 1.08, sx: 0.97, rot: -3 },
          head: { sy: 1.13, sx: 0.95, rot: -8, y: 4 },
        },
        'soft',
      ],
      [
        1.5,
        {
          foot: { sy: 0.95, sx: 1.03 },
          mid: { sy: 1.09, sx: 0.97, rot: 3 },
          head: { sy: 1.14, sx: 0.95, rot: 8, y: 4 },
        },
      ],
      [1.8, { foot: { sy: 1.02 }, mid: { sy: 0.96 }, head: { sy: 0.94, sx: 1.03 } }, 'in'],
      [2.1, { mid: { sy: 1.01 }, head: { rot: -3 } }],
      [2.6, {}],
    ),
  },
  'action/idle/restack-left': restack(-1),
  'action/idle/restack-right': restack(1),
  'action/idle/hop-left': hop(-1),
  'action/idle/hop-right': hop(1),
  // dropped from above, one after the other
  'action/plant': {
    length: 1.1,
    pose: keys(
      [0, { foot: { y: 170, rot: 5 }, mid: { y: 60 }, head: { y: 90 } }],
      [0.2, { foot: { sy: 0.78, sx: 1.12 }, mid: { y: 80, rot: -5 }, head: { y: 100, rot: 8 } }, 'in'],
      [
        0.34,
        { foot: { sy: 1.05, sx: 0.98 }, mid: { y: -7, sy: 0.82, sx: 1.1 }, head: { y: 110, rot: 10 } },
        'in',
      ],
      [0.5, { foot: { sy: 0.88, sx: 1.06 }, mid: { sy: 0.94 }, head: { y: -7, sy: 0.8, sx: 1.12 } }, 'in'],
      [
        0.64,
        { foot: { sy: 1.03 }, mid: { sy: 1.06, sx: 0.98 }, head: { y: 7, sy: 1.08, sx: 0.96, rot: -5 } },
        'out',
      ],
      [0.84, { foot: { sy: 0.99 }, head: { rot: 3, sy: 0.98 } }],
      [1.1, {}],
    ),
  },
  'action/level': {
    length: 2.1,
    pose: keys(
      [0, {}],
      [
        0.25,
        { foot: { sy: 0.82, sx: 1.08 }, mid: { sy: 0.84, sx: 1.06 }, head: { sy: 0.86, sx: 1.05 } },
        'out',
      ],
      [
        0.5,
        { foot: { y: 34, sy: 1.1, sx: 0.95 }, mid: { y: 28, sy: 1.06 }, head: { y: 46, rot: 12, sy: 1.06 } },
        'out',
      ],
      [
        0.62,
        { foot: { y: 36, sx: -0.2 }, mid: { y: 30, sx: 0.9 }, head: { y: 50, rot: -6, sx: 0.9 } },
        'line',
      ],
      [0.74, { foot: { y: 30, sx: 1 }, mid: { y: 28, sx: -0.2 }, head: { y: 50, rot: -14, sx: 1 } }, 'line'],
      [0.86, { foot: { y: 8 }, mid: { y: 26, sx: 1 }, head: { y: 50, rot: 4, sx: 1 } }, 'line'],
      [0.96, { foot: { sy: 0.8, sx: 1.12 }, mid: { y: 26 }, head: { y: 50, rot: 4 } }, 'in'],
      [1.08, { foot: { sy: 1.04 }, mid: { y: -7, sy: 0.82, sx: 1.1 }, head: { y: 50, rot: 2 } }, 'in'],
      [1.2, { foot: { sy: 0.9, sx: 1.05 }, mid: { sy: 0.94 }, head: { y: -7, sy: 0.8, sx: 1.12 } }, 'in'],
      [
        1.4,
        {
          foot: { sy: 1.06, sx: 0.98 },
          mid: { sy: 1.06, sx: 0.98 },
          head: { y: 10, sy: 1.1, sx: 0.95, rot: -7 },
        },
        'over',
      ],
      [1.7, { mid: { rot: 2 }, head: { rot: 6, y: 2 } }],
      [2.1, {}],
    ),
  },
  'action/die/topple': {
    length: 1.2,
    pose: keys(
      [0, {}],
      [0.2, { foot: lean(-7), mid: { rot: -2 }, head: { rot: -6 } }, 'out'],
      [0.34, { foot: lean(5), mid: { rot: 4 }, head: { rot: 8 } }],
      [0.72, { foot: lean(82), mid: { rot: 4, x: 2, y: 6 }, head: { rot: 8, y: 14 } }, 'in'],
      [0.84, { foot: lean(77), mid: { rot: -4, y: 14, x: 5 }, head: { rot: -12, y: 26, x: 8 } }, 'out'],
      [0.96, { foot: lean(90), mid: { y: 12, x: 0, rot: 0 }, head: { rot: 4, y: 34, x: -2 } }, 'in'],
      [1.2, { foot: lean(90), mid: { y: 12, x: 0 }, head: { rot: 0, y: 38, x: -2 } }, 'out'],
    ),
  },
  // the one at the bottom has had enough
  'action/die/crumble': {
    length: 1.4,
    pose: keys(
      [0, {}],
      [0.1, { foot: { x: -4 }, mid: { x: 3 }, head: { x: -4 } }],
      [0.2, { foot: { x: 4 }, mid: { x: -3 }, head: { x: 4 } }],
      [0.3, { foot: { x: -3, sy: 0.97 }, mid: { x: 4 }, head: { x: -4 } }],
      [
        0.5,
        { foot: { x: 40, rot: -12, y: 6 }, mid: { x: -50, rot: 8, y: -4 }, head: { x: -6, y: 24, rot: -10 } },
        'in',
      ],
      [
        0.78,
        { foot: { x: 76, rot: 0 }, mid: { x: -150, y: -78, rot: 78 }, head: { x: -10, y: -112, rot: -98 } },
        'in',
      ],
      [
        0.88,
        { foot: { x: 78, sy: 0.96 }, mid: { x: -158, y: -60, rot: 86 }, head: { x: -8, y: -112, rot: -92 } },
        'out',
      ],
      [1, { foot: { x: 78 }, mid: { x: -164, y: -62, rot: 90 }, head: { x: -6, y: -110, rot: -94 } }, 'in'],
      [1.4, { foot: { x: 78 }, mid: { x: -164, y: -62, rot: 90 }, head: { x: -6, y: -110, rot: -94 } }],
    ),
  },
};

/** Every totem's skeleton; code puts the pictures in and lifts the bones under tall parts. */
export function totemSkeleton(): SkeletonFile {
  const bones = bonesOf(rig);
  const slots = [
    { name: 'base', bone: 1, attachment: 'base' },
    { name: 'middle', bone: 2, attachment: 'middle' },
    { name: 'head', bone: 3, attachment: 'head' },
  ];
  const names = slots.map((slot) => slot.name);
  return {
    width: 140,
    height: 300,
    bones,
    slots,
    attachments: [150, 55, -20].map((y, slot) => ({
      slot,
      key: names[slot],
      path: names[slot],
      x: 0,
      y,
      width: 140,
      height: 300,
    })),
    clips: Object.entries(clips).map(([name, clip]) => bake(rig, bones, names, name, clip, 0.5)),
  };
}

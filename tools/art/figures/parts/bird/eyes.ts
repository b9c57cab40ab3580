// The eyes of the bird class.
import { oval } from '../../../kit/ink.ts';
import { isOpen } from '../../eyes.ts';
import { arc, cord, paddle, paint, small } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import type { PartBook } from '../book.ts';
import { DEEP, ROSE } from './materials.ts';

/**
 * Turns the grown flag into one style record per two-digit value. Plain fields such as iris and rx
 * are settled when the factory runs, while the under and over hooks keep g in their closures and
 * draw later from the eye e they are handed. The hooks take position, size, side and mood from e,
 * so one hook serves both eyes.
 */
export const eyes: PartBook['eyes'] = {
  // Boot Button
  '02': (g) => ({
    iris: g ? '#7A5640' : '#5A4058',
    pupil: 'seed',
    glow: g,
    rx: g ? 43 : 40,
    ry: g ? 50 : 46,
    // The patch is drawn for open eyes only. Its lower edge stays at -(e.ry + 10) in both moods:
    // with e.ry at 50, mood 'eyes' gives 1 - 61 = -60 and the others give -8 - 52 = -60. Only the
    // top moves, from 44 to 62, so change centre and radius together.
    under: (a, e) => {
      if (isOpen(e))
        paint(
          a,
          oval(e.x, e.mood === 'eyes' ? 1 : -8, e.rx + 10, e.ry + (e.mood === 'eyes' ? 11 : 2)),
          g ? '#FFC93C' : '#FBB9C6',
        );
    },
  }),
  // Hen Glance
  '04': (g) => ({
    iris: '#F58A2E',
    glow: g,
    white: 0.28,
    look: [g ? 0.22 : -0.22, 0],
    rx: 44,
    ry: 50,
    under: (a, e) =>
      put(a, { x: e.x, mirror: e.side < 0 }, (a) => {
        // Each lash starts at 0.6 of its tip, so a tip at radius 72 gives a stroke from about 43
        // outwards. Mirroring on e.side < 0 lets one set of angles serve both eyes.
        for (const tip of arc(3, 36, 100, g ? 82 : 72))
          small(a, paddle([tip[0] * 0.6, tip[1] * 0.6], tip, 22), ROSE, { w: 6, core: 0 });
      }),
  }),
  // Hawk Frown
  '08': (g) => ({
    iris: '#FFC52E',
    glow: g,
    lid: 0.14,
    brow: false,
    // The place has no x, so these points count from the pen's own origin, not from e.x. The grown
    // tip 158,100 is repeated in moon and must move with the outline.
    over: (a, e) =>
      put(a, { y: e.mood === 'eyes-angry' ? -10 : 0, mirror: e.side < 0 }, (a) =>
        small(a, `0,30! 60,50 110,48 ${g ? '158,100!' : '140,74!'} 104,78 56,78 0,58!`, DEEP, {
          w: 9,
          moon: g && ['158,100', 22],
        }),
      ),
  }),
  // Goose Monocle
  '10': (g) => ({
    iris: '#5E9BD8',
    glow: g,
    rx: 37,
    ry: 43,
    lid: g ? 0.2 : 0,
    // Before it is grown, only the e.side > 0 eye has a lens, so the other side leaves at once.
    // Grown, both get one, and the cord still hangs on a single side so that it is drawn once, as
    // a bridge.
    under: (a, e) => {
      if (e.side < 0 && !g) return;
      if (e.side > 0) cord(a, g ? '-34,8 0,20 30,8' : '126,-20 144,-60 132,-100', 6, '#F2C14B');
      // Gold disc first, pale disc over it: with e.rx at 37 they are 57 by 61 and 48 by 52,
      // leaving a rim 9 wide. Both heights come from rx, not ry.
      small(a, oval(e.x, 0, e.rx + 20, e.rx + 24), '#F2C14B', { w: 6, core: 4 });
      paint(a, oval(e.x, 0, e.rx + 11, e.rx + 15), '#F2FBFF');
    },
  }),
};

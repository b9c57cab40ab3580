import { describe, expect, it } from 'vitest';
import { clampAspect, frameFit, measureRenderScale, measureTextResolution } from './fit.ts';

interface Screen {
  w: number;
  h: number;
  ratio: number;
  fine: boolean;
  search?: string;
}

function windowOf({ w, h, ratio, fine, search = '' }: Screen): Window {
  return {
    innerWidth: w,
    innerHeight: h,
    screen: { width: w, height: h },
    devicePixelRatio: ratio,
    location: { search },
    // Answers alike whatever the query, which is enough as the render scale asks for a fine
    // pointer alone.
    matchMedia: () => ({ matches: fine }),
  } as unknown as Window;
}

describe('the canvas on different screens', () => {
  // The large desktop has 8,294,400 page pixels, and the root of 16,000,000 over that is 1.389,
  // below its own ratio of 1.5.
  it.each([
    ['a sharp desktop', { w: 1920, h: 1080, ratio: 2, fine: true }, 2],
    ['a large sharp desktop', { w: 3840, h: 2160, ratio: 1.5, fine: true }, 1.389],
    ['a phone held upright', { w: 390, h: 844, ratio: 3, fine: false }, 3],
    ['a switch in the address', { w: 1920, h: 1080, ratio: 2, fine: true, search: '?dpr=0.5' }, 0.5],
    ['a switch that is no number', { w: 1920, h: 1080, ratio: 1, fine: true, search: '?dpr=big' }, 1],
  ])('%s', (_, screen, scale) => {
    expect(measureRenderScale(windowOf(screen))).toBeCloseTo(scale, 3);
  });

  it('keeps the shape between 4:3 and 21:9', () => {
    // 800 times 21/9 is 1866.67, rounded down.
    expect(clampAspect(2560, 800)).toEqual({ w: 1866, h: 800 });
    expect(clampAspect(390, 844)).toEqual({ w: 390, h: 292 });
    expect(clampAspect(1280, 720)).toEqual({ w: 1280, h: 720 });
  });

  it('centres the design frame and keeps text sharp', () => {
    expect(frameFit(1920, 1080)).toEqual({ s: 1.5, ox: 0, oy: 0 });
    // The width decides: 1170 / 1280 makes the frame 658.1 high, and half of the remaining 217.9
    // lies above it.
    expect(frameFit(1170, 876).oy).toBeCloseTo(108.9, 1);
    expect(measureTextResolution({ w: 3840, h: 2160 })).toBe(3);
    expect(measureTextResolution({ w: 1170, h: 876 })).toBe(2);
  });
});

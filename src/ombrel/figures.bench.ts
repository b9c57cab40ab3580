// What posing and drawing a full fight costs a frame on one core: 12 creatures and 100 monsters.
import { AnimationState } from './animation.ts';
import { emptyBatch, onePicture, walkerJson } from './fixture.ts';
import { FigureParts, writeFigure } from './geometry.ts';
import type { SkeletonData } from './skeleton-data.ts';
import { readSkeletonJson } from './skeleton-json.ts';
import { Skeleton } from './skeleton.ts';

const CREATURES = 12;
const MONSTERS = 100;
/**
 * Even, so that FRAMES / 2 is a whole index into the sorted times.
 */
const FRAMES = 600;

export function bench() {
  const walker = readSkeletonJson(walkerJson);
  const figures = Array.from({ length: CREATURES + MONSTERS }, (_, index) =>
    makeFigure(walker, 'walk', index),
  );
  return [
    {
      what: `${CREATURES} creatures and ${MONSTERS} monsters`,
      value: frameTime(figures),
      unit: 'ms a frame',
      budget: 1.5,
    },
  ];
}

/**
 * Each figure starts 0.07 further along its track than the one before, so number 10 begins at 0.7
 * and the crowd does not share one pose.
 */
function makeFigure(data: SkeletonData, animation: string, index: number) {
  const skeleton = new Skeleton(data);
  const state = new AnimationState(data);
  const entry = state.setAnimation(0, animation, true);
  if (entry) entry.trackTime = index * 0.07;
  return { skeleton, state, parts: new FigureParts(skeleton, onePicture()) };
}

/**
 * Answers entry 300 of the 600 sorted times, the upper median, so a few slow frames at the start
 * or during garbage collection hardly move it.
 */
function frameTime(figures: ReturnType<typeof makeFigure>[]): number {
  const batch = emptyBatch();
  const matrix = { a: 0.18, b: 0, c: 0, d: -0.18, tx: 400, ty: 300 };
  const look = { alpha: 1, shade: 1, flash: 0 };
  const times: number[] = [];
  for (let frame = 0; frame < FRAMES; frame++) {
    const start = performance.now();
    for (const { skeleton, state, parts } of figures) {
      // A fixed step of a 60th, whatever the real time, gives every run the same poses. The
      // animation is applied to a skeleton put back to rest, and the figure is written only after
      // solving.
      state.update(1 / 60);
      skeleton.resetToRest();
      state.apply(skeleton);
      skeleton.applyOverrides();
      skeleton.solve();
      writeFigure(skeleton, parts, matrix, look, batch, null, {});
    }
    times.push(performance.now() - start);
  }
  return times.sort((one, other) => one - other)[FRAMES / 2]!;
}

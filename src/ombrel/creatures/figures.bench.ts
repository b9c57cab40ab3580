// What posing and drawing a full fight costs a frame on one core: the Watch and a hundred monsters, all walking.
import { existsSync, readFileSync } from 'node:fs';
import { AnimationState } from '../skeleton/animation.ts';
import { RUN_ANIMATION } from '../clips.ts';
import { mixOmbrelSkeleton, watchSource } from './figures.ts';
import { emptyBatch, onePicture } from '../skeleton/fixture.ts';
import { FigureParts, writeFigure } from '../skeleton/geometry.ts';
import { readSkeletonBinary } from '../skeleton/skeleton-binary.ts';
import type { SkeletonData } from '../skeleton/skeleton-data.ts';
import { readSkeletonJson } from '../skeleton/skeleton-json.ts';
import { Skeleton } from '../skeleton/skeleton.ts';
import { WATCH_ROSTER } from '../../td/content/watch.ts';

const MONSTERS = ['slime', 'gray-wolf', 'treant', 'aqua-wolf', 'dryad-fighter'];
const MONSTER_COUNT = 100;
/**
 * Also how often the reading and the mixing of a creature are timed. It has to be even, as half of
 * it serves as an array index.
 */
const FRAMES = 600;

export function bench() {
  const watch = WATCH_ROSTER.map((member) => mixOmbrelSkeleton(watchSource(member)).mixer.skeletonDataAsset!);
  const creatures = watch.map((record, index) => makeFigure(readSkeletonJson(record), RUN_ANIMATION, index));
  // The paths start at the working directory. Kinds whose file is absent are dropped and the
  // hundred monsters are shared among the rest; with all five present there are twenty of each.
  const kinds = MONSTERS.map((name) => `public/assets/chimeras/${name}/${name}.skel`)
    .filter((file) => existsSync(file))
    .map((file) => readSkeletonBinary(readFileSync(file)));
  const monsters = Array.from({ length: MONSTER_COUNT }, (_, index) =>
    makeFigure(kinds[index % kinds.length]!, 'action/move-forward', index),
  );
  return [
    {
      what: '12 creatures and 100 monsters',
      value: frameTime([...creatures, ...monsters]),
      unit: 'ms a frame',
      budget: 1.5,
    },
    { what: '12 creatures alone', value: frameTime(creatures), unit: 'ms a frame' },
    { what: 'reading one creature', value: timeOf(() => readSkeletonJson(watch[0]!)), unit: 'ms' },
    {
      what: 'mixing one creature',
      value: timeOf(() => mixOmbrelSkeleton(watchSource(WATCH_ROSTER[0]!))),
      unit: 'ms',
    },
  ];
}

/**
 * Monsters of a kind share their data, but each figure has its own skeleton and animation state,
 * so that they can stand in different poses.
 */
function makeFigure(data: SkeletonData, animation: string, index: number) {
  const skeleton = new Skeleton(data);
  const state = new AnimationState(data);
  const entry = state.setAnimation(0, animation, true);
  // Staggers the figures, so that they are not all posed at the same moment of the clip: number 10
  // starts 0.7 seconds in.
  if (entry) entry.trackTime = index * 0.07;
  return { skeleton, state, parts: new FigureParts(skeleton, onePicture()) };
}

function frameTime(figures: readonly ReturnType<typeof makeFigure>[]): number {
  const batch = emptyBatch();
  // The negative fourth number turns the skeleton's upward y into the canvas's downward one: the
  // point (100, 100) lands at (418, 282).
  const place = { matrix: Float32Array.of(0.18, 0, 0, -0.18, 400, 300), alpha: 1 };
  const look = { shade: 1, flash: 0 };
  return timeOf(() => {
    for (const { skeleton, state, parts } of figures) {
      // The order matters: time moves on first, the last frame's pose is cleared before the
      // animation writes its own, and the geometry is taken from the solved skeleton at the end.
      state.update(1 / 60);
      skeleton.resetToRest();
      state.apply(skeleton);
      skeleton.applyOverrides();
      skeleton.solve();
      writeFigure(skeleton, parts, place, look, batch, null, {});
    }
  });
}

/** The median, in milliseconds. */
function timeOf(run: () => void): number {
  const times = Array.from({ length: FRAMES }, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  // Of 600 sorted times this is number 300 counted from zero, the upper of the two middle ones. A
  // few slow runs, such as the first ones or a garbage collection, hardly move it.
  return times.sort((one, other) => one - other)[FRAMES / 2]!;
}

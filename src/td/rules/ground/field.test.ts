/*
 * Pins the plain field's geometry to worked numbers: unit conversion, the limits and trees of each
 * walk area, sliding past blockers and reaching for berries. Queries read one module-wide area, so
 * a test picks its ground with setWalkArea before asking. Tests that pick none rely on the village
 * being in force.
 */
import { afterEach, describe, expect, it } from 'vitest';
import {
  clampWalkX,
  currentWalkArea,
  fieldEnd,
  fieldStartX,
  fieldToScreen,
  laneY,
  screenToField,
  setWalkArea,
  slideMove,
  torchBlockers,
  treeInReach,
  walkTopY,
} from './field.ts';

// Without this reset, the area left by the last table row or by 'stop' would leak into later
// tests.
afterEach(() => setWalkArea('village'));

it('turns field points into screen points and back', () => {
  expect(fieldToScreen(0, 0)).toEqual({ x: 475, y: 262 });
  expect(fieldToScreen(100, 300)).toEqual({ x: 585, y: 700 });
  expect(screenToField(585, 700)).toEqual({ x: 100, y: 300 });
});

describe('walk areas', () => {
  it.each([
    { kind: 'village', start: 0, end: 550, walk: [-260, 550], top: -77, lane0: 175, trees: 5 },
    { kind: 'arena', start: -160, end: 550, walk: [-380, 600], top: -77, lane0: 175, trees: 1 },
    { kind: 'grove', start: -160, end: 840, walk: [-380, 600], top: -8, lane0: 175, trees: 1 },
    { kind: 'stop', start: 0, end: 550, walk: [-240, 620], top: 140, lane0: 205, trees: 2 },
    { kind: 'coliseum', start: 0, end: 550, walk: [-260, 550], top: -77, lane0: 175, trees: 0 },
  ])('$kind', ({ kind, start, end, walk, top, lane0, trees }) => {
    setWalkArea(kind);
    expect([fieldStartX(), fieldEnd(), walkTopY(), laneY(0)]).toEqual([start, end, top, lane0]);
    // The right limit is walkToX where set, else the field's end: the arena's 600 lies past its
    // end of 550, the grove's well short of 840.
    expect([clampWalkX(-9999), clampWalkX(9999)]).toEqual(walk);
    expect(currentWalkArea().treeSpots).toHaveLength(trees);
  });

  it('places its berry trees', () => {
    expect(currentWalkArea().treeSpots.map(({ x, y }) => [x, y])).toEqual([
      [232, 328],
      [270, 197],
      [710, 201],
      [985, 205],
      [1010, 430],
    ]);
    setWalkArea('stop');
    expect(currentWalkArea().treeSpotsField).toEqual([
      { x: -611, y: -82 },
      { x: 38, y: -90 },
    ]);
  });
});

it('slides along what blocks one axis', () => {
  // At y 215, x -50 falls inside the crystal's box (-160 to -40), so x stays at -30, where y may
  // still change.
  expect(slideMove(-30, 215, -50, 200)).toEqual({ x: -30, y: 200 });
  expect(slideMove(-30, 215, -10, 220)).toEqual({ x: -10, y: 220 });
});

it('lets torches stand in the way on the night event alone', () => {
  const into = screenToField(679, 426);
  const walk = (event?: string) => slideMove(into.x, into.y + 60, into.x, into.y, torchBlockers({ event }));
  expect(walk()).toEqual(into);
  expect(walk('hollow')).toEqual({ x: into.x, y: into.y + 60 });
});

it('finds the first ripe tree within reach', () => {
  const [tree] = currentWalkArea().treeSpotsField;
  const ripe = (...counts: number[]) => ({ trees: counts.map((count) => ({ ripe: count })) });
  expect(treeInReach(ripe(1, 1, 1, 1, 1), tree!.x, tree!.y)).toBe(0);
  // The second tree is ripe but about 166 pixels off, beyond the reach of 95.
  expect(treeInReach(ripe(0, 1, 1, 1, 1), tree!.x, tree!.y)).toBe(-1);
});

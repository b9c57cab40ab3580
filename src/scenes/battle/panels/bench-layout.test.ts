/*
 * Checks the picker's arithmetic without a scene: its size for a number of offers, then the order
 * in which `pickerSpot` tries its places. The last two tests sweep over stumps and sizes and ask
 * for a property instead of exact coordinates.
 */
import { expect, it } from 'vitest';
import { pickerSize, pickerSpot } from './bench-layout.ts';

// Four offers need a second row: 2 * 82 + 56 = 220.
it.each([
  [1, { columns: 1, w: 206, h: 138 }],
  [3, { columns: 3, w: 598, h: 138 }],
  [4, { columns: 3, w: 598, h: 220 }],
])('%i offers', (offers, size) => {
  expect(pickerSize(offers)).toEqual(size);
});

// The third card ends at 460. Below the stump the picker's top would be 440, still behind it, so
// the middle goes to 460 + 60 + 12 = 532.
it.each([
  { name: 'above the stump', keepClear: undefined, y: 400 - 60 - 40 },
  { name: 'below it when a card is in the way', keepClear: { x: 0, y: 0, w: 1280, h: 300 }, y: 500 },
  { name: 'below the card when that covers both', keepClear: { x: 0, y: 200, w: 1280, h: 260 }, y: 532 },
  { name: 'above all the same when nothing is free', keepClear: { x: 0, y: 0, w: 1280, h: 720 }, y: 300 },
])('stands $name', ({ keepClear, y }) => {
  const spot = pickerSpot({ x: 640, y: 400 }, { w: 300, h: 120 }, { w: 1280, h: 720 }, false, keepClear);
  expect(spot).toEqual({ x: 640, y });
});

// At 384 high, clamping pushes the picker over the stump both above and below. Beside it, 300 +
// 300 + 40 gives 640 and 820 - 300 - 40 gives 480.
it.each([
  ['left', 300, 640],
  ['right', 820, 480],
])('a tall picker stands beside a stump on the %s', (_, x, expected) => {
  const spot = pickerSpot({ x, y: 200 }, { w: 600, h: 384 }, { w: 1113, h: 515 }, true);
  expect(spot).toEqual({ x: expected, y: 204 });
});

it('the purse stays in sight while somebody is chosen for a stump beside it', () => {
  const [screen, purse] = [
    { w: 913, h: 514 },
    { x: 0, y: 0, w: 120, h: 98 },
  ];
  for (const offers of [1, 3, 4, 6, 11]) {
    const size = pickerSize(offers);
    for (const stump of [
      { x: 345, y: 280 },
      { x: 400, y: 310 },
    ]) {
      const { x, y } = pickerSpot(stump, size, screen, true, undefined, purse);
      // Clear on one axis is enough.
      const isInSight = x - size.w / 2 >= purse.w || y - size.h / 2 >= purse.h;
      expect(isInSight, `${offers} offers, stump at ${stump.x}`).toBe(true);
    }
  }
});

it('its red cross keeps clear of wheel and horn, wherever the stump is', () => {
  const screen = { w: 913, h: 514 };
  for (const offers of [1, 2, 3, 6, 9]) {
    const size = pickerSize(offers);
    for (let x = 60; x < screen.w; x += 20) {
      for (let y = 120; y < 420; y += 20) {
        const spot = pickerSpot({ x, y }, size, screen, true);
        // The cross must end left of 774 or begin below 75.
        const cross = { x: spot.x + size.w / 2 - 8, y: spot.y - size.h / 2 + 8 };
        const beside = cross.x + 22 < screen.w - 108 - 31;
        expect(beside || cross.y - 22 > 44 + 31, `${offers} offers, stump at ${x},${y}`).toBe(true);
      }
    }
  }
});

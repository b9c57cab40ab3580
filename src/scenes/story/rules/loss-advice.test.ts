import { expect, test } from 'vitest';
import { stopById } from '../../../tables/story/stops.ts';
import { lossAdvice } from './loss-advice.ts';

test.each([
  ['village-1', 5, false, /^Moonshards/],
  ['village-1', 10, true, /^Only walkers/],
  ['village-2', 10, true, /Thunder Eggs/],
  ['village-4', 10, true, /torch/],
  ['north-1', 20, true, /80 stone/],
  ['north-1', 12, false, /^Moonshards/],
  ['north-2', 10, true, /Thunder Eggs/],
  ['north-2', 11, true, /open road/],
  ['north-4', 30, true, /Thunder Eggs/],
  ['north-5', 21, false, /torch/],
  ['north-5', 40, true, /100 stone/],
])('%s, lost in wave %i, to a boss: %s', (id, reached, toBoss, advice) => {
  expect(lossAdvice(stopById(id)!, { reached, toBoss })).toMatch(advice);
});

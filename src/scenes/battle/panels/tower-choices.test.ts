import { expect, it } from 'vitest';
import { createSim } from '../../../td/state/create.ts';
import { makeTower, type Tower } from '../../../td/state/records.ts';
import { towerChoices } from './tower-choices.ts';

const board = createSim(1, { boards: 1, layout: 'grove' }).boards[0]!;
const other = createSim(2, { boards: 1, layout: 'grove' }).boards[0]!;

const tower = (state: Partial<Tower>): Tower =>
  makeTower({
    id: 1,
    col: 0,
    row: 0,
    bodyClass: 'beast',
    bodyShape: 'normal',
    parts: [],
    spent: 172,
    ...state,
  });

function shown(state: Partial<Tower>, purse: number, at = board): string[] {
  board.moonshards = purse;
  return towerChoices(tower(state), at, board, true).map(({ kind, ready, badge }) =>
    [kind, ...(badge ? [badge] : []), ...(ready ? [] : ['-'])].join(' '),
  );
}

it.each([
  ['freshly stood, exactly enough', { level: 1 }, 40, ['info', 'gear', 'aim', 'up 40', 'sell 103']],
  ['one moonshard short', { level: 1 }, 39, ['info', 'gear', 'aim', 'up 40 -', 'sell 103']],
  ['at the top', { level: 7 }, 40, ['info', 'gear', 'aim', 'surge', 'sell 103']],
  [
    'surging',
    { level: 7, surgeTicks: 95, surgeCd: 445 },
    40,
    ['info', 'gear', 'aim', 'surge 10s -', 'sell 103'],
  ],
  ['surged', { level: 7, surgeCd: 350 }, 40, ['info', 'gear', 'aim', 'surge 35s -', 'sell 103']],
  [
    'frozen at the top',
    { level: 7, frozenTicks: 30 },
    40,
    ['info', 'gear', 'aim', 'surge -', 'cleanse 30', 'sell 103'],
  ],
  ['rooted at the top', { level: 7, rootTicks: 30 }, 40, ['info', 'gear', 'aim', 'surge -', 'cleanse 30']],
  ['grown from its stump', { locked: true, spent: 0 }, 40, ['info', 'gear', 'aim', 'up 40', 'sell 0 -']],
  ['asleep', { sleepTicks: 30 }, 40, ['info', 'gear', 'wake 2 -']],
  ['rooted', { rootTicks: 30 }, 40, ['info', 'gear', 'aim', 'up 40', 'cleanse 30']],
  ['down', { deadTicks: 5, level: 7, rootTicks: 9 }, 350, ['info', 'revive 350']],
] as const)('%s', (_, state, purse, choices) => {
  expect(shown(state, purse)).toEqual(choices);
});

it('over the fence only what souls and berries buy', () => {
  expect(shown({}, 999, other)).toEqual(['info', 'reap 0/12 -', 'sleep 3 -']);
  expect(shown({ deadTicks: 3 }, 999, other)).toEqual(['info', 'sleep 3 -']);
});

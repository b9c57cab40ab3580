/*
 * Checks who is chosen as a target on small boards: each test sets monsters or summons at chosen
 * places and compares the answer with the very one expected. On the plain field a tower measures
 * along x alone, on a road map the points on the ground count, and a summon is found by squared
 * distance.
 */
import { expect, test } from 'vitest';
import { addMonster, addTower, match } from '../../fixtures.ts';
import { makeWard } from '../../state/records.ts';
import { laneY } from '../ground/field.ts';
import { monstersNear, nearestOnField, summonInContact, towerTarget, towerTargets } from './reach.ts';

test('a tower reaches its range to both sides, and what is behind the crystal counts as at it', () => {
  const { board } = match();
  const tower = addTower(board, 2, 0);
  // Column 2 puts the tower at 200, so a range of 150 covers 50 to 350, both ends included.
  for (const x of [49, 50, 350, 351]) addMonster(board, 'slime', { x });
  expect(towerTargets(board, tower, 150).map((monster) => monster.x)).toEqual([50, 350]);
  // Counted as standing at 0, it is exactly 200 away; its true place would be 240 away and out of
  // range.
  const behind = addMonster(board, 'slime', { x: -40 });
  expect(towerTargets(board, tower, 200)).toContain(behind);
});

test('the monster aimed at comes first, then elites for those who hunt them, then whoever is nearest', () => {
  const { board } = match();
  const tower = addTower(board, 2, 0);
  const near = addMonster(board, 'slime', { x: 120 });
  const elite = addMonster(board, 'slime', { x: 200, elite: 'mend' });
  const aimed = addMonster(board, 'slime', { x: 250 });
  expect(towerTarget(board, tower, 150, false)).toBe(near);
  expect(towerTarget(board, tower, 150, true)).toBe(elite);
  // The aim wins although this monster is neither an elite nor the nearest.
  expect(towerTarget(board, { ...tower, aim: aimed.id }, 150, true)).toBe(aimed);
  // The stretch from 40 to 160 holds this monster alone, and one asleep is no target.
  near.sleepTicks = 5;
  expect(nearestOnField(board, 100, 60)).toBeUndefined();
});

test('on a road map the ground decides, not the progress', () => {
  const { board } = match({ layout: 'coliseum' });
  const target = addMonster(board, 'slime', { lane: 0, x: 300 });
  const beside = addMonster(board, 'slime', { lane: 0, x: 330 });
  // The same progress as the target, yet on another road and so too far off.
  const otherRoad = addMonster(board, 'slime', { lane: 1, x: 300 });
  const far = addMonster(board, 'slime', { lane: 0, x: 500 });
  const near = monstersNear(board, target);
  expect(near).toContain(beside);
  expect(near).not.toContain(otherRoad);
  expect(near).not.toContain(far);
});

test('of two summons equally near, the later one is bitten', () => {
  const { board } = match();
  const monster = addMonster(board, 'slime', { x: 100, lane: 1 });
  const summon = (id: number, x: number, hp: number) =>
    makeWard({ id, kind: 'summon', x, y: laneY(1), ticks: 0, cls: 'beast', hp });
  // The first two are both 20 away, and the later replaces the earlier. The third stands on the
  // very spot but has no health, so it is passed over.
  board.wards = [summon(1, 80, 10), summon(2, 120, 10), summon(3, 100, 0)];
  expect(summonInContact(board, monster)?.id).toBe(2);
});

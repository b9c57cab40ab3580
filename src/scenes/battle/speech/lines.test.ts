/*
 * Checks which waves get a note, and that the council's minutes start over after the seventh.
 */
import { expect, it } from 'vitest';
import { waveNote } from './lines.ts';

it('the elder speaks before the council, whose minutes come in turn', () => {
  const minute = [7, 14, 21, 28, 35, 42, 49].map(waveNote);
  expect(new Set(minute).size).toBe(7);
  expect(minute).not.toContain(undefined);
  // 56 / 7 - 1 = 7, which wraps to 0; wave 70 gives 9 and wraps to 2.
  expect(waveNote(56)).toBe(minute[0]);
  expect(waveNote(70)).toBe(minute[2]);
  expect(waveNote(75)).toMatch(/^Seventy-five/);
  expect([waveNote(0), waveNote(-7), waveNote(8)]).toEqual([undefined, undefined, undefined]);
});

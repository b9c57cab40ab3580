/*
 * Drives readWhenOld through ten minutes of a hand-turned clock, in steps of twenty seconds, and
 * counts its reads against a pretend server whose clock may lag.
 */
import type { Scene } from 'phaser';
import { expect, it } from 'vitest';
import { readWhenOld } from './read-when-old.ts';

const minute = 60_000;

/** How often is asked in ten minutes, when the season ends after two by the device and later by the server. */
function readings(late: number, isOnline: (now: number) => boolean = () => true): number {
  const [time, looks] = [{ now: 0 }, [] as (() => void)[]];
  const addEvent = ({ callback }: { callback(): void }) => looks.push(callback);
  let season = { end: 2 * minute };
  let count = 0;
  const read = (): void => {
    count += 1;
    // Even an unchanged end comes in a fresh object, since readWhenOld tells an answer from none
    // by identity.
    if (isOnline(time.now)) season = { end: time.now < 2 * minute + late ? 2 * minute : Infinity };
  };
  readWhenOld(
    { time: Object.assign(time, { addEvent }) } as unknown as Scene,
    () => season,
    ({ end }) => end <= time.now,
    read,
  );
  for (; time.now < 10 * minute; time.now += 20_000) for (const look of looks) look();
  // NaN fails the test when the season was never renewed, unless `late` rules that out.
  return season.end === Infinity || late === Infinity ? count : NaN;
}

it('asks once for what comes next, until there is an answer, and seldom while the clocks differ', () => {
  expect(readings(0)).toBe(1);
  expect(readings(0, (now) => now >= 4 * minute)).toBe(7);
  // Reads at 2:00, gets an old answer, and holds off until 5:00.
  expect(readings(10_000)).toBe(2);
  expect(readings(Infinity)).toBe(3);
});

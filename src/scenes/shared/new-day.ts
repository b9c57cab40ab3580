// For screens that show what begins anew at midnight UTC.
import type { Scene } from 'phaser';
import { told } from '../../net/told.ts';
import { dayKey } from '../../tables/periods.ts';

const lookEveryMs = 20_000;

/** Reads again once the day has changed, until the server counts by the new one as well. */
export function readEveryDay({ time }: Scene, read: () => void): void {
  const isOld = (): boolean => told().missions?.day !== dayKey(new Date());
  time.addEvent({ delay: lookEveryMs, loop: true, callback: () => isOld() && read() });
}

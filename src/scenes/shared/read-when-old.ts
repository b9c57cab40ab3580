// For screens that show what ends at a moment known before: the missions' day, a season.
import type { Scene } from 'phaser';
import { told } from '../../net/told.ts';
import type { MissionProgress } from '../../net/types.ts';
import { dayKey } from '../../tables/periods.ts';

const lookEveryMs = 20_000;
/** A device whose clock is wrong finds even a new answer old. */
const afterOldAnswerMs = 3 * 60_000;

/** Reads again once what is known is old, until an answer brings something newer. */
export function readWhenOld<Answer>(
  { time }: Scene,
  known: () => Answer,
  isOld: (answer: Answer) => boolean,
  read: () => void,
): void {
  let asked: { before: Answer; at: number } | undefined;
  const look = (): void => {
    const answer = known();
    if (!isOld(answer)) return;
    if (asked && asked.before !== answer && time.now - asked.at < afterOldAnswerMs) return;
    asked = { before: answer, at: time.now };
    read();
  };
  time.addEvent({ delay: lookEveryMs, loop: true, callback: look });
}

/** What begins anew at midnight UTC. */
export function readEveryDay(scene: Scene, read: () => void): void {
  const known = (): MissionProgress | undefined => told().missions;
  readWhenOld(scene, known, (missions) => missions?.day !== dayKey(new Date()), read);
}

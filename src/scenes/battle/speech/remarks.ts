// News that can wait: each leaves the line before it on show until that could be read.
import type { LineKind } from './speech.ts';

export interface Remark {
  text: string;
  /** Only the shaman says it. */
  alone: boolean;
  kind: LineKind;
}

const readMs = { least: 1900, aLetter: 30 } as const;
/** Whatever has waited longer is old news. */
const staleMs = 7000;

export class Remarks {
  private waiting: { remark: Remark; since: number }[] = [];
  private freeFrom = -Infinity;

  /** Something else has just been said. */
  spoken(text: string, time: number): void {
    this.freeFrom = time + Math.max(readMs.least, readMs.aLetter * text.length);
  }

  add(remark: Remark, time: number): void {
    this.waiting.push({ remark, since: time });
  }

  /** What may be said by now. */
  next(time: number): Remark | undefined {
    if (this.waiting.length === 0 || time < this.freeFrom) return undefined;
    this.waiting = this.waiting.filter(({ since }) => time - since <= staleMs);
    return this.waiting.shift()?.remark;
  }
}

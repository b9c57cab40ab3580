// Remarks that can wait: each leaves the line before it on show until that could be read.
export interface Remark {
  text: string;
  /** Only the shaman says it. */
  alone: boolean;
}

const readMs = 1900;
/** Whatever has waited longer is old news. */
const staleMs = 7000;

export class Remarks {
  private waiting: { remark: Remark; since: number }[] = [];
  private freeFrom = -Infinity;

  /** Somebody has just said something else. */
  spoken(time: number): void {
    this.freeFrom = time + readMs;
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

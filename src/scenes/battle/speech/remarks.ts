// What can wait until the line before it could be read. News is said in its turn; small talk only when nothing else is on
// show or waits, and of several lines only the last.
import type { LineKind } from './speech.ts';

export interface Remark {
  text: string;
  /** Only the shaman says it. */
  alone: boolean;
  kind: LineKind;
}

/** Whoever reads it also fights. */
const readMs = { least: 1900, aLetter: 55 } as const;
/** Whatever has waited longer is old. */
const staleMs = { news: 9000, smallTalk: 3000 } as const;
/** In a long duel something arrives every second, and no joke bears that. */
const jokeGapMs = 9000;

/** How long a line has to be seen. */
export const readingMs = (text: string): number => Math.max(readMs.least, readMs.aLetter * text.length);

/** How long a line stays when nothing takes its place. */
export const shownMs = (text: string): number => Math.max(readingMs(text), 2200 + 45 * text.length);

export const isSmallTalk = ({ kind }: Remark): boolean => kind === 'smallTalk' || kind === 'moonshards';

export class Remarks {
  private news: { remark: Remark; since: number }[] = [];
  private smallTalk: { remark: Remark; since: number } | undefined;
  private freeFrom = -Infinity;
  private quietFrom = -Infinity;
  private jokesFrom = -Infinity;
  private saying: { remark: Remark; halfReadAt: number } | undefined;

  /** `again` comes back if the next line takes its place before it could be half read. */
  spoken(text: string, time: number, again?: Remark): void {
    const { saying } = this;
    if (saying && time < saying.halfReadAt) this.addFirst(saying.remark);
    this.saying = again && { remark: again, halfReadAt: time + readingMs(text) / 2 };
    this.freeFrom = time + readingMs(text);
    this.quietFrom = time + shownMs(text);
  }

  /** Said before all that waits, however late. */
  addFirst(remark: Remark): void {
    this.news.unshift({ remark, since: Infinity });
  }

  add(remark: Remark, time: number): void {
    if (remark.kind === 'wave' || remark.kind === 'newcomer') this.forgetLastWave();
    const waiting = { remark, since: time };
    if (!isSmallTalk(remark)) this.news.push(waiting);
    else if (remark.kind === 'moonshards' || time >= this.jokesFrom) this.smallTalk = waiting;
  }

  /** What a new monster does has to be known all the same. */
  private forgetLastWave(): void {
    this.news = this.news.filter(({ remark }) => remark.kind !== 'wave');
    if (this.saying?.remark.kind === 'wave') this.saying = undefined;
  }

  /** What may be said by now. */
  next(time: number): Remark | undefined {
    if (time < this.freeFrom) return undefined;
    this.news = this.news.filter(({ since }) => time - since <= staleMs.news);
    const waiting = this.news.shift() ?? (time < this.quietFrom ? undefined : this.smallTalk);
    if (!waiting) return undefined;
    if (waiting !== this.smallTalk) return waiting.remark;
    this.smallTalk = undefined;
    if (time - waiting.since > staleMs.smallTalk) return undefined;
    if (waiting.remark.kind === 'smallTalk') this.jokesFrom = time + jokeGapMs;
    return waiting.remark;
  }
}

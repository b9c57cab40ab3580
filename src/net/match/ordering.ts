// Puts the other side's commands back into the order in which they were sent, and tells when some are missing. The
// numbers come from the other side and are taken for no more than they can be.

/** Further ahead than this, nothing is kept: an honest side is never that far. */
const farthestAhead = 4000;
const askEveryMs = 250;

export class Ordering {
  /** The next one to hand on. */
  next = 0;
  private readonly held = new Map<number, unknown>();
  private askedAt = -Infinity;

  /** What can be handed on now that this one has come. */
  take(seq: unknown, command: unknown): unknown[] {
    if (!isCount(seq) || seq < this.next || seq > this.next + farthestAhead) return [];
    this.held.set(seq, command);
    const ready: unknown[] = [];
    while (this.held.has(this.next)) {
      ready.push(this.held.get(this.next));
      this.held.delete(this.next);
      this.next += 1;
    }
    return ready;
  }

  isBehind(sent: unknown): boolean {
    return isCount(sent) && sent > this.next;
  }

  /** Whether it is time to ask for what is missing; saying yes counts as asking. */
  mayAsk(now: number): boolean {
    if (now - this.askedAt <= askEveryMs) return false;
    this.askedAt = now;
    return true;
  }
}

export const isCount = (value: unknown): value is number => Number.isSafeInteger(value) && Number(value) >= 0;

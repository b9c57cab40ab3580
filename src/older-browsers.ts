// What the code uses and browsers from before 2023 lack, such as the last Safari of many an old phone. Every page takes
// this first.

export const isOlderBrowser = !('toSorted' in Array.prototype);

const arrayMethods = {
  toSorted<T>(this: readonly T[], compare?: (a: T, b: T) => number): T[] {
    // The copy is what gets sorted, so the receiver keeps its order, which a plain sort would
    // change.
    return [...this].sort(compare);
  },
  toReversed<T>(this: readonly T[]): T[] {
    return [...this].reverse();
  },
  toSpliced<T>(this: readonly T[], ...change: [start: number, count: number, ...items: T[]]): T[] {
    const copy = [...this];
    // The copy is returned because splice itself answers the removed items.
    copy.splice(...change);
    return copy;
  },
  with<T>(this: readonly T[], index: number, value: T): T[] {
    const copy = [...this];
    // A negative index counts from the end: with three items, -1 becomes 3 - 1 = 2.
    copy[index < 0 ? copy.length + index : index] = value;
    return copy;
  },
  findLast<T>(
    this: readonly T[],
    fits: (item: T, index: number, all: readonly T[]) => unknown,
  ): T | undefined {
    for (let n = this.length - 1; n >= 0; n--) if (fits(this[n]!, n, this)) return this[n];
    return undefined;
  },
};

function timeout(ms: number): AbortSignal {
  const limit = new AbortController();
  // The name TimeoutError lets a caller tell a lapse of time from an abort of its own.
  setTimeout(() => limit.abort(new DOMException('That took too long.', 'TimeoutError')), ms);
  return limit.signal;
}

/** The corners have one radius. */
function roundRect(
  this: CanvasRenderingContext2D,
  x: number,
  y: number,
  w: number,
  h: number,
  r: number,
): void {
  this.moveTo(x + r, y);
  // Each arcTo also draws the straight edge that leads up to its corner.
  this.arcTo(x + w, y, x + w, y + h, r);
  this.arcTo(x + w, y + h, x, y + h, r);
  this.arcTo(x, y + h, x, y, r);
  this.arcTo(x, y, x + w, y, r);
  this.closePath();
}

function addMissing(target: object, methods: Readonly<Record<string, unknown>>): void {
  for (const [name, value] of Object.entries(methods)) {
    // A browser's own method wins. Properties defined this way are not enumerable, so for...in
    // over an array does not list them.
    if (!(name in target)) Object.defineProperty(target, name, { value, writable: true, configurable: true });
  }
}

// This must come after isOlderBrowser is set, which would otherwise find the added toSorted and be
// false everywhere.
addMissing(Array.prototype, arrayMethods);
addMissing(AbortSignal, { timeout });
addMissing(CanvasRenderingContext2D.prototype, { roundRect });

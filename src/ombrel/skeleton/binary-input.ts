// Reads the values of a binary skeleton file one after another.
import type { Colour } from './skeleton-data.ts';

/** Reads big-endian values from a byte sequence. */
export class BinaryInput {
  /**
   * Offset of the next byte to read; every read moves it on, so the order of calls must match the
   * order of the file.
   */
  p = 0;
  private readonly view: DataView;
  private readonly text = new TextDecoder();

  constructor(private readonly bytes: Uint8Array) {
    // The offset and length are passed on because the bytes may be a slice of a larger buffer;
    // without them the view would start at that buffer's beginning.
    this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  }

  get left(): number {
    return this.bytes.length - this.p;
  }

  byte(): number {
    return this.view.getUint8(this.p++);
  }

  sbyte(): number {
    return this.view.getInt8(this.p++);
  }

  bool(): boolean {
    return this.byte() !== 0;
  }

  short(): number {
    this.p += 2;
    return this.view.getInt16(this.p - 2);
  }

  int(): number {
    this.p += 4;
    return this.view.getInt32(this.p - 4);
  }

  float(): number {
    this.p += 4;
    return this.view.getFloat32(this.p - 4);
  }

  /** Red in the top byte. */
  color(): number {
    this.p += 4;
    // Read unsigned, so a red of 128 or more does not make the number negative.
    return this.view.getUint32(this.p - 4);
  }

  /**
   * Seven bits a byte, lowest first, in at most five bytes; a set top bit says that another
   * follows. Bytes 0xAC 0x02 give 44 + 256 = 300. With positive false the lowest bit holds the
   * sign: 3 becomes -2 and 4 becomes 2.
   */
  varint(positive = true): number {
    let value = 0;
    for (let shift = 0; shift <= 28; shift += 7) {
      const next = this.byte();
      value |= (next & 0x7f) << shift;
      if (next < 0x80) break;
    }
    return positive ? value : (value >>> 1) ^ -(value & 1);
  }

  /**
   * The stored length is one too high, so that 0 can mean null and 1 an empty text; 6 announces
   * five bytes.
   */
  str(): string | null {
    const length = this.varint();
    if (length === 0) return null;
    const end = this.p + length - 1;
    // A full five-byte varint can set the sign bit, hence the test for a negative length.
    if (length < 0 || end > this.bytes.length) throw new RangeError(`text runs past the end at ${this.p}`);
    const value = this.text.decode(this.bytes.subarray(this.p, end));
    this.p = end;
    return value;
  }
}

/** What the inner readers share: the bytes, the file's texts, and whether it carries what only editors need. */
export interface SkeletonInput {
  input: BinaryInput;
  strings: (string | null)[];
  nonessential: boolean;
}

export function colourFromRgba(rgba: number): Colour {
  return {
    r: (rgba >>> 24) / 255,
    g: ((rgba >>> 16) & 255) / 255,
    b: ((rgba >>> 8) & 255) / 255,
    a: (rgba & 255) / 255,
  };
}

export function readList<T>(input: BinaryInput, readOne: (index: number) => T): T[] {
  const count = input.varint();
  const list: T[] = [];
  for (let index = 0; index < count; index++) list.push(readOne(index));
  return list;
}

/**
 * References count from 1, with 0 for none; one beyond the table also gives null.
 */
export function readRef({ input, strings }: SkeletonInput): string | null {
  const ref = input.varint();
  return ref === 0 ? null : (strings[ref - 1] ?? null);
}

export function readFloats(input: BinaryInput, count: number): Float32Array {
  // Checked before the array is made, so a damaged count fails here instead of claiming a huge
  // block of memory.
  if (count < 0 || count * 4 > input.left)
    throw new RangeError(`${count} numbers run past the end at ${input.p}`);
  const values = new Float32Array(count);
  for (let index = 0; index < count; index++) values[index] = input.float();
  return values;
}

// What comes with a request: its bytes, and the JSON in them. Neither may cost more memory or time than an honest page needs.
import type { IncomingMessage } from 'node:http';
import { setImmediate } from 'node:timers/promises';
import { mostCommands } from '../../../src/td/replay/check.ts';
import { isRecord, type Fields } from '../../../src/td/untrusted.ts';
import { Refusal } from '../refusal.ts';

/** Room enough for whatever is neither a fight nor a picture. */
const usualBytes = 100_000;
/** An hour's fight whose hero turns at every tick is the largest thing that a page can send. */
export const largeBytes = 2_500_000;

// Its bytes

interface Body {
  request: IncomingMessage;
  address: string;
  /** A player at that address. */
  sender: string;
  chunks: Buffer[];
  size: number;
}

/** Those on their way, and those that wait to be read. */
const bodies = new Set<Body>();
const mostInAll = 40 * largeBytes;

/**
 * A slow line may take its time, and a silent one takes no room. When there is too little, the address that takes the most
 * gives way, since one computer can be many guests; and of those who share it, whoever takes the most loses their largest.
 */
function makeRoom(): void {
  const inAll = [...bodies].reduce((sum, { size }) => sum + size, 0);
  if (inAll <= mostInAll) return;
  const taken = new Map<string, number>();
  for (const { address, sender, size } of bodies)
    for (const who of [address, sender]) taken.set(who, (taken.get(who) ?? 0) + size);
  const largest = [...bodies].sort(
    (one, other) =>
      taken.get(other.address)! - taken.get(one.address)! ||
      taken.get(other.sender)! - taken.get(one.sender)! ||
      other.size - one.size,
  )[0]!;
  largest.chunks = [];
  bodies.delete(largest);
  largest.request.destroy();
}

let lastRead: Promise<unknown> = Promise.resolve();

/** What is large is read one at a time, and everybody else is answered in between. */
export function turnToRead(): Promise<unknown> {
  lastRead = lastRead.then(() => setImmediate());
  return lastRead;
}

/** Without a `player` it counts as one of those that anybody may send. */
export async function readBytes(request: IncomingMessage, most = usualBytes, player = ''): Promise<Buffer> {
  const { remoteAddress: address = '' } = request.socket;
  const body: Body = { request, address, sender: `${address} ${player}`, chunks: [], size: 0 };
  bodies.add(body);
  try {
    for await (const chunk of request as AsyncIterable<Buffer>) {
      body.size += chunk.length;
      if (body.size <= most) body.chunks.push(chunk);
      makeRoom();
    }
    if (body.size > most) throw new Refusal('that is too much to send at once', 413);
    if (body.size > usualBytes) await turnToRead();
    if (!bodies.has(body)) throw new Refusal('the server has too many fights to count just now', 429);
    return Buffer.concat(body.chunks);
  } finally {
    bodies.delete(body);
  }
}

// As JSON

/** Twice as many as the commands of the longest log. Empty ones are short, and a few MB of them take seconds to read. */
const mostRecords = 2 * mostCommands + 10_000;
/** A page sends some dozens. Each one that has not been read before takes as long as many others. */
const mostNames = 1000;
/** Writing JSON, or copying it to a thread, overflows the stack on what is nested thousands deep. */
const mostDepth = 32;
const [brace, bracket, quote, backslash, colon, space] = [0x7b, 0x5b, 0x22, 0x5c, 0x3a, 0x20];

/** JSON takes its time by the records and lists in it and by the different names of their fields. */
function isSlowToRead(json: Buffer): boolean {
  const names = new Set<string>();
  let records = 0;
  for (let at = 0; at < json.length; at++) {
    if (json[at] === brace || json[at] === bracket) records += 1;
    if (json[at] !== quote) continue;
    const from = at + 1;
    at = endOfText(json, from);
    if (isName(json, at + 1)) names.add(json.toString('latin1', from, at));
    if (names.size > mostNames) return true;
  }
  return records > mostRecords;
}

function endOfText(json: Buffer, from: number): number {
  let at = from;
  while (at < json.length && json[at] !== quote) at += json[at] === backslash ? 2 : 1;
  return at;
}

function isName(json: Buffer, after: number): boolean {
  let at = after;
  while (json[at]! <= space) at += 1;
  return json[at] === colon;
}

/** A body that is a record; an empty one counts as one without fields. */
export async function readFields(request: IncomingMessage, most?: number, player?: string): Promise<Fields> {
  const bytes = await readBytes(request, most, player);
  const body = bytes.length > 0 ? readJson(bytes) : {};
  if (!isRecord(body)) throw new Refusal('the server did not understand that');
  return body;
}

/** Whatever comes from outside as JSON is read here. */
export function readJson(bytes: Buffer): unknown {
  if (isSlowToRead(bytes)) throw new Refusal('that is too much to send at once', 413);
  try {
    const value: unknown = JSON.parse(bytes.toString());
    if (isShallow(value, mostDepth)) return value;
  } catch {
    // Refused below.
  }
  throw new Refusal('the server did not understand that');
}

function isShallow(value: unknown, depth: number): boolean {
  if (typeof value !== 'object' || value === null) return true;
  return depth > 0 && Object.values(value).every((inner) => isShallow(inner, depth - 1));
}

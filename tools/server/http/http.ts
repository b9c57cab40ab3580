// Requests and replies, as the routes see them.
import type { IncomingMessage } from 'node:http';
import { setImmediate } from 'node:timers/promises';
import { mostCommands } from '../../../src/td/replay/check.ts';
import { isRecord, type Fields } from '../../../src/td/untrusted.ts';
import { Refusal } from '../refusal.ts';
import type { World } from '../world.ts';

export interface Asked {
  world: World;
  url: URL;
  request: IncomingMessage;
  /** What the route's pattern has caught of the path. */
  caught: string[];
  /** The access token, not checked yet. */
  token: string | undefined;
}

export interface Reply {
  status?: number;
  headers?: Readonly<Record<string, string>>;
  body?: string | Buffer;
}

export interface Route {
  path: RegExp;
  answer(asked: Asked): Reply | Promise<Reply>;
  /** A refusal as this route's client reads it; `{ error }` unless it says otherwise. */
  refusal?(refusal: Refusal): object;
}

export const json = (body: unknown, status = 200): Reply => ({
  status,
  headers: { 'Content-Type': 'application/json' },
  body: JSON.stringify(body ?? null),
});

/** Room enough for whatever is neither a fight nor a picture. */
const usualBytes = 100_000;
/** An hour's fight of somebody who never rests is the largest thing that anybody sends. */
export const largeBytes = 4_000_000;
/** Twice as many as the commands of the longest log. Empty ones are short, and a few MB of them take seconds to read. */
const mostRecords = 2 * mostCommands + 10_000;
/** Writing JSON, or copying it to a thread, overflows the stack on what is nested thousands deep. */
const mostDepth = 32;
const [brace, bracket] = [0x7b, 0x5b];

export async function readBytes(request: IncomingMessage, most = usualBytes): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size <= most) chunks.push(chunk);
  }
  const bytes = Buffer.concat(chunks);
  if (size > most || recordsIn(bytes) > mostRecords)
    throw new Refusal('that is too much to send at once', 413);
  if (size > usualBytes) await turnToRead();
  return bytes;
}

function recordsIn(json: Buffer): number {
  let found = 0;
  for (const byte of json) if (byte === brace || byte === bracket) found += 1;
  return found;
}

let lastRead: Promise<unknown> = Promise.resolve();

/** Large bodies are read one at a time, and everybody else is answered in between. */
function turnToRead(): Promise<unknown> {
  lastRead = lastRead.then(() => setImmediate());
  return lastRead;
}

/** A body that is a record; an empty one counts as one without fields. */
export async function readFields(request: IncomingMessage, most?: number): Promise<Fields> {
  const body = parseJson((await readBytes(request, most)).toString() || '{}');
  if (!isRecord(body)) throw new Refusal('the server did not understand that');
  return body;
}

export function parseJson(text: string): unknown {
  try {
    const value: unknown = JSON.parse(text);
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

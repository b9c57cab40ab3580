// Requests and replies as the servers of this folder use them.
import type { IncomingMessage, ServerResponse } from 'node:http';
import { isRecord, type Fields } from '../../src/td/untrusted.ts';
import { Refusal } from './refusal.ts';

/** An hour's fight is the largest thing that anybody sends. */
const mostBytes = 16_000_000;

/**
 * Reads the whole body into memory and counts the bytes as they come; what is not a JSON record is
 * refused.
 */
export async function readJson(request: IncomingMessage): Promise<Fields> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    // The count is checked before the chunk is kept, so no more than 16,000,000 bytes are held,
    // and a body of exactly that size still passes.
    if (size > mostBytes) throw new Refusal('that is too much to send at once', 413);
    chunks.push(chunk);
  }
  // JSON.parse throws on an empty text, so a request without a body has to be answered before it.
  if (size === 0) return {};
  let body: unknown;
  try {
    body = JSON.parse(Buffer.concat(chunks).toString());
  } catch {
    throw new Refusal('the server did not understand that');
  }
  if (!isRecord(body)) throw new Refusal('the server did not understand that');
  return body;
}

export function sendJson(response: ServerResponse, body: unknown, status = 200): void {
  response.writeHead(status, { 'Content-Type': 'application/json', 'Cache-Control': 'no-store' });
  // JSON.stringify(undefined) gives no text at all, so a missing body goes out as `null`.
  response.end(JSON.stringify(body ?? null));
}

export function bearerOf(request: IncomingMessage): string | undefined {
  return /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
}

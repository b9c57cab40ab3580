// The messages of the backend's realtime protocol, as they come over a WebSocket.
import * as v from 'valibot';
import type { Fields } from '../../../src/td/untrusted.ts';
import { parse, text } from '../calls/schemas.ts';
import { readJson } from '../http/body.ts';

export interface Message {
  joinRef: string | null;
  ref: string | null;
  topic: string;
  event: string;
  payload: Fields;
}

const reference = v.nullish(text(100), null);
const plain = v.tuple([reference, reference, text(200), text(100), v.record(v.string(), v.unknown())]);

/** Refuses what is no message. */
export function readMessage(data: Buffer, isBinary: boolean): Message {
  const [joinRef, ref, topic, event, payload] = parse(plain, isBinary ? unpack(data) : readJson(data));
  return { joinRef, ref, topic, event, payload };
}

/** Broadcasts come packed: their kind, the sizes of five texts, their encoding, the texts, and what is said as JSON. */
function unpack(data: Buffer): unknown[] {
  const [kind, ...sizes] = data.subarray(0, 6);
  const isJsonBroadcast = kind === 3 && data[6] === 1;
  if (!isJsonBroadcast) return [];
  let at = 7;
  const [joinRef, ref, topic, event] = sizes.map((size) => data.subarray(at, (at += size)).toString());
  const said = readJson(data.subarray(at));
  return [joinRef, ref, topic, 'broadcast', { type: 'broadcast', event, payload: said }];
}

export const writeMessage = ({ joinRef, ref, topic, event, payload }: Message): string =>
  JSON.stringify([joinRef, ref, topic, event, payload]);

// Web sockets: the handshake, and messages out of frames and into them.
import { createHash } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';

/**
 * After answering the handshake, this gathers socket bytes until whole frames can be cut off,
 * joins fragments into messages and hands them to the ears that `listen` returned. Replies go the
 * other way through the link, each as a single unfragmented frame. The buffer, the fragments and
 * the message kind belong to one connection and last as long as it does.
 */
const magic = '258EAFA5-E914-47DA-95CA-C5AB0DC85B11';
const mostBytes = 4_000_000;
const codes = { more: 0, text: 1, binary: 2, close: 8, ping: 9, pong: 10 } as const;

export interface WebSocketLink {
  send(text: string): void;
  close(): void;
}

export interface WebSocketEars {
  message(data: string | Buffer): void;
  closed(): void;
}

export interface Frame {
  code: number;
  last: boolean;
  body: Buffer;
  /** Bytes that it took. */
  size: number;
}

/** The first frame, nothing while it is not all there, or false when it breaks the rules. */
function readFrame(data: Buffer): Frame | undefined | false {
  if (data.length < 2) return undefined;
  // Up to 125 this is the length itself; 126 and 127 say that it follows in 2 or 8 bytes. A masked
  // body of 200 bytes has 126 here, so it starts at 2 + 2 + 4 = 8 and the frame takes 208.
  const short = data[1]! & 127;
  const extra = short === 126 ? 2 : short === 127 ? 8 : 0;
  const masked = (data[1]! & 128) !== 0;
  const start = 2 + extra + (masked ? 4 : 0);
  if (data.length < start) return undefined;
  const length = extra === 0 ? short : extra === 2 ? data.readUInt16BE(2) : Number(data.readBigUInt64BE(2));
  // Checked before the body has arrived, so an oversized frame is refused without being buffered.
  // Clients must mask their frames.
  if (length > mostBytes || !masked) return false;
  if (data.length < start + length) return undefined;
  const body = Buffer.from(data.subarray(start, start + length));
  // The four mask bytes stand just before the body and repeat along it. The body is a copy, so the
  // received bytes stay as they were.
  for (let i = 0; i < length; i++) body[i]! ^= data[start - 4 + (i & 3)]!;
  return { code: data[0]! & 15, last: (data[0]! & 128) !== 0, body, size: start + length };
}

function makeFrame(code: number, body: Buffer): Buffer {
  const head = Buffer.alloc(body.length < 126 ? 2 : body.length < 65_536 ? 4 : 10);
  // 128 marks the last frame of a message. The mask bit stays unset, as a server's frames must be.
  head[0] = 128 | code;
  if (head.length === 2) head[1] = body.length;
  else if (head.length === 4) {
    head[1] = 126;
    head.writeUInt16BE(body.length, 2);
  } else {
    head[1] = 127;
    head.writeBigUInt64BE(BigInt(body.length), 2);
  }
  return Buffer.concat([head, body]);
}

/** Takes a connection over; nothing when it does not ask for a web socket. */
export function openWebSocket(
  request: IncomingMessage,
  socket: Duplex,
  listen: (link: WebSocketLink) => WebSocketEars,
): WebSocketLink | undefined {
  const key = request.headers['sec-websocket-key'];
  if (typeof key !== 'string') {
    socket.end('HTTP/1.1 400 Bad Request\r\n\r\n');
    return undefined;
  }
  const accept = createHash('sha1').update(`${key}${magic}`).digest('base64');
  socket.write(
    `HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: ${accept}\r\n\r\n`,
  );

  const write = (code: number, body: Buffer): void => {
    if (socket.writable) socket.write(makeFrame(code, body));
  };
  const link: WebSocketLink = {
    send: (text) => write(codes.text, Buffer.from(text)),
    close: () => {
      write(codes.close, Buffer.alloc(0));
      socket.end();
    },
  };
  const ears = listen(link);
  let waiting: Buffer = Buffer.alloc(0);
  let parts: Buffer[] = [];
  let kind: number = codes.text;

  const take = ({ code, last, body }: Frame): void => {
    if (code === codes.ping) write(codes.pong, body);
    else if (code === codes.close) link.close();
    // Control frames may arrive between the fragments of a message, so they leave `parts` and
    // `kind` alone.
    if (code > codes.binary) return;
    if (code !== codes.more) {
      kind = code;
      parts = [];
    }
    parts.push(body);
    // Fragments that each pass the frame limit can still add up to more.
    if (parts.reduce((sum, part) => sum + part.length, 0) > mostBytes) socket.destroy();
    if (!last) return;
    const whole = Buffer.concat(parts);
    parts = [];
    ears.message(kind === codes.text ? whole.toString() : whole);
  };
  socket.on('data', (data: Buffer) => {
    waiting = Buffer.concat([waiting, data]);
    // One chunk may hold several frames or a piece of one; what is incomplete stays in `waiting`
    // for the next.
    for (let frame = readFrame(waiting); frame !== undefined; frame = readFrame(waiting)) {
      if (!frame) {
        socket.destroy();
        return;
      }
      waiting = waiting.subarray(frame.size);
      take(frame);
    }
  });
  // Without a listener, a socket error would be thrown and could end the process.
  socket.on('error', () => socket.destroy());
  socket.once('close', ears.closed);
  return link;
}

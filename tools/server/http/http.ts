// Requests and replies, as the routes see them.
import type { IncomingMessage } from 'node:http';
import type { Refusal } from '../refusal.ts';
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

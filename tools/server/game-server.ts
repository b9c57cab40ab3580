// The game server on the player's own computer. It stands in for the hosted backend (under /backend) and for the
// site's HTTP API (under /api), and keeps everybody's village in one file.
import { randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import type { Duplex } from 'node:stream';
import { startChores } from './chores.ts';
import type { Clock } from './clock.ts';
import { makeChannels } from './duels/channels.ts';
import { answerRequest } from './http/routes.ts';
import { openWorld, type World } from './world.ts';

export interface GameServer {
  world: World;
  /** Names the page to the backend; everybody who loads the page may read it. */
  key: string;
  /** Answers what is addressed to the game server; everything else is left to `next`. */
  answer(request: IncomingMessage, response: ServerResponse, next: () => void): void;
  /** The same for a request that wants to become a WebSocket. */
  connect(request: IncomingMessage, socket: Duplex, head: Buffer): void;
  close(): Promise<void>;
}

export const databaseIn = (folder: string): string => join(folder, 'villages.db');

export function openGameServer(folder: string, clock?: Clock): GameServer {
  const world = openWorld(databaseIn(folder), clock);
  const channels = makeChannels(world);
  const stopChores = startChores(world);
  const key = `local-${randomBytes(8).toString('hex')}`;

  return {
    world,
    key,
    answer: (request, response, next) => answerRequest(world, key, request, response, next),
    connect: (request, socket, head) => {
      // Node has taken its own listener off, and an error that nobody hears ends the process.
      socket.on('error', () => socket.destroy());
      if (request.url?.startsWith('/backend/realtime/v1/websocket')) channels.connect(request, socket, head);
    },
    close: async () => {
      stopChores();
      channels.close();
      await world.checker.close();
      world.db.close();
    },
  };
}

// The game server on a port of its own, without any pages: for tests and measurements.
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Clock } from './clock.ts';
import { openGameServer } from './game-server.ts';
import type { World } from './world.ts';

export interface Running {
  address: string;
  key: string;
  world: World;
  stop(): Promise<void>;
}

export async function listen(folder: string, clock?: Clock): Promise<Running> {
  const game = openGameServer(folder, clock);
  const http = createServer((request, response) => {
    game.answer(request, response, () => response.writeHead(404).end());
  });
  http.on('upgrade', game.connect);
  // Else a client that was busy for a while would write to a connection in the moment in which it is closed.
  http.keepAliveTimeout = 0;
  await new Promise<void>((ready) => http.listen(0, '127.0.0.1', ready));
  return {
    address: `http://127.0.0.1:${(http.address() as AddressInfo).port}`,
    key: game.key,
    world: game.world,
    stop: async () => {
      http.close();
      await game.close();
      http.closeAllConnections();
    },
  };
}

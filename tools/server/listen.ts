// The game server on a port of its own, without any pages: for tests and measurements.
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { openGameServer } from './game-server.ts';
import type { World } from './world.ts';

export interface Running {
  address: string;
  key: string;
  world: World;
  stop(): Promise<void>;
}

export async function listen(folder: string): Promise<Running> {
  const game = openGameServer(folder);
  const http = createServer((request, response) => {
    game.answer(request, response, () => response.writeHead(404).end());
  });
  http.on('upgrade', game.connect);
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

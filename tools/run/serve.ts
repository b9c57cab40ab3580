// Serves the pages and, behind them, a game server: from their sources while one plays and builds, from dist/ for the
// browser tests.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createServer, preview } from 'vite';
import { openGameServer } from '../server/game-server.ts';
import { gameServerPlugin } from '../server/page-plugin.ts';

export interface Pages {
  address: string;
  close(): Promise<void>;
}

interface Options {
  port?: number;
  /** Serve what `npm run build` made instead of the sources. */
  built?: boolean;
  /** Reload the page when a source changes; off for pictures, which must hold still. */
  live?: boolean;
  /** Open a browser where there is a desktop. */
  open?: boolean;
  /** The folder that the players live in; without one everybody begins anew. */
  players?: string;
}

const hasDesktop = (): boolean =>
  process.stdout.isTTY &&
  (process.platform !== 'linux' || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY));

/** A taken port is no trouble: the next free one is used. */
export async function startPages({
  port = 5173,
  built = false,
  live = true,
  open = false,
  players,
}: Options = {}): Promise<Pages> {
  const folder = players ?? mkdtempSync(join(tmpdir(), 'tarnwick-'));
  const game = openGameServer(folder);
  const plugins = [gameServerPlugin(game)];
  const close = async (server: { close(): Promise<void> }): Promise<void> => {
    await game.close();
    await server.close();
    if (!players) rmSync(folder, { recursive: true, force: true });
  };
  const common = { port, host: '127.0.0.1', open: open && hasDesktop() ? '/play' : false } as const;
  if (built) {
    const server = await preview({ preview: common, logLevel: 'warn', plugins });
    return { address: addressOf(server.httpServer.address()), close: () => close(server) };
  }
  const still = live ? {} : { hmr: false, watch: null };
  const server = await createServer({
    server: { ...common, ...still },
    logLevel: 'warn',
    clearScreen: false,
    plugins,
  });
  await server.listen();
  return { address: addressOf(server.httpServer?.address()), close: () => close(server) };
}

function addressOf(where: unknown): string {
  return `http://localhost:${(where as { port: number }).port}`;
}

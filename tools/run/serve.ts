// Serves the pages and, behind them, a game server: from dist/ to players and browser tests, and from their sources to
// whoever changes the game.
import { mkdtempSync, rmSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { networkInterfaces, tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { createServer, normalizePath, preview } from 'vite';
import { openGameServer } from '../server/game-server.ts';
import { gameServerPlugin } from '../server/page-plugin.ts';
import { walletScript } from '../server/wallet/script.ts';
import type { World } from '../server/world.ts';
import { addressGuardPlugin } from './address-guard.ts';

export interface Pages {
  address: string;
  /** Where other devices reach them, when the whole network is let in. */
  onNetwork: string[];
  /** The game server's, for a test that lets time pass. */
  world: World;
  close(): Promise<void>;
}

interface Options {
  port?: number;
  /** The address to listen on; "0.0.0.0" lets the whole network in. */
  host?: string | undefined;
  /** Serve what `npm run build` made instead of the sources. */
  built?: boolean;
  /** Reload the page when a source changes; off for pictures, which must hold still. */
  live?: boolean;
  /** Open a browser where there is a desktop. */
  open?: boolean;
  /** The folder that the players live in; without one everybody begins anew. */
  players?: string;
}

/** Vite serves every file of the project but these, and a list of our own takes the place of its list. */
const usualSecrets = [
  '.env',
  '.env.*',
  '*.{crt,pem,key,p12,pfx,cer,der}',
  '.npmrc',
  '.yarnrc.yml',
  '**/.git/**',
];

const hasDesktop = (): boolean =>
  process.stdout.isTTY &&
  (process.platform !== 'linux' || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY));

/** A taken port is no trouble: the next free one is used. */
export async function startPages({
  port = 5173,
  host = '127.0.0.1',
  built = false,
  live = true,
  open = false,
  players,
}: Options = {}): Promise<Pages> {
  const folder = players ?? mkdtempSync(join(tmpdir(), 'tarnwick-'));
  const game = openGameServer(folder);
  const plugins = [addressGuardPlugin(), gameServerPlugin(game)];
  const close = async (server: { close(): Promise<void> }): Promise<void> => {
    await game.close();
    await server.close();
    if (!players) rmSync(folder, { recursive: true, force: true });
  };
  const common = { port, host, open: open && hasDesktop() ? '/play' : false } as const;
  if (built) {
    // A page waits for it before anything else.
    await walletScript();
    const server = await preview({ preview: common, logLevel: 'warn', plugins });
    return { ...addressesOf(server.httpServer.address()), world: game.world, close: () => close(server) };
  }
  const villages = ['**/.data/**', `${normalizePath(resolve(folder))}/**`];
  const still = live ? { watch: { ignored: villages } } : { hmr: false, watch: null };
  const server = await createServer({
    server: { ...common, ...still, fs: { deny: [...usualSecrets, ...villages] } },
    logLevel: 'warn',
    clearScreen: false,
    plugins,
  });
  await server.listen();
  return { ...addressesOf(server.httpServer?.address()), world: game.world, close: () => close(server) };
}

function addressesOf(where: unknown): Pick<Pages, 'address' | 'onNetwork'> {
  const { address, port, family } = where as AddressInfo;
  const at = (host: string): string => `http://${host}:${port}`;
  if (address === '127.0.0.1') return { address: at('localhost'), onNetwork: [] };
  const isEverywhere = address === '0.0.0.0' || address === '::';
  if (!isEverywhere) return { address: at(family === 'IPv6' ? `[${address}]` : address), onNetwork: [] };
  const cards = Object.values(networkInterfaces()).flatMap((card) => card ?? []);
  const reachable = cards.filter((card) => card.family === 'IPv4' && !card.internal);
  return { address: at('localhost'), onNetwork: reachable.map((card) => at(card.address)) };
}

// A running game server for tests, and players who reach it through the page's own functions.
import { randomBytes } from 'node:crypto';
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import { createRequire } from 'node:module';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { vi } from 'vitest';
import type { MatchRoom } from '../../src/net/match/room.ts';
import type { ServerCalls } from '../../src/net/calls/operations.ts';
import type { PlayerStore } from '../../src/net/player-store.ts';
import type { HeroRecord } from '../../src/net/types.ts';
import { WATCH_ROSTER } from '../../src/td/content/watch.ts';
import { openGameServer } from './game-server.ts';
import { generator, inverse, order, textHash, times } from './wallet-signature.ts';

// Node 20 has no web sockets of its own; the browser driver brings some.
globalThis.WebSocket ??= (
  createRequire(import.meta.url)('playwright-core/lib/utilsBundle') as { ws: typeof WebSocket }
).ws;

export interface Running {
  address: string;
  key: string;
  folder: string;
  stop(): Promise<void>;
}

/** Without a folder everybody begins anew, and nothing is left afterwards. */
export async function runServer(kept?: string): Promise<Running> {
  const folder = kept ?? mkdtempSync(join(tmpdir(), 'tarnwick-test-'));
  const game = openGameServer(folder);
  const http = createServer((request, response) => {
    game.answer(request, response, () => response.writeHead(404).end());
  });
  http.on('upgrade', game.connect);
  await new Promise<void>((ready) => http.listen(0, '127.0.0.1', ready));
  return {
    address: `http://127.0.0.1:${(http.address() as AddressInfo).port}`,
    key: game.key,
    folder,
    stop: async () => {
      await game.close();
      http.closeAllConnections();
      http.close();
      if (!kept) rmSync(folder, { recursive: true, force: true });
    },
  };
}

export interface TestPlayer {
  server: ServerCalls;
  store: PlayerStore;
  id: string;
  /** Joins a match's channel. */
  join(match: string): Promise<MatchRoom | null>;
  /** Trades the refresh token, as the page does when the access token runs out. */
  renew(): Promise<unknown>;
  replay(path: string): Promise<Blob>;
  replayRows(match: string): Promise<unknown[]>;
}

/** Each player has the page's modules to themselves, and so their own session. */
export async function newPlayer({ address, key }: Running): Promise<TestPlayer> {
  vi.resetModules();
  vi.stubGlobal('__gameServer', { address, key });
  const { server } = await import('../../src/net/calls/server.ts');
  const { playerStore: store } = await import('../../src/net/player-store.ts');
  const { backendClient } = await import('../../src/net/backend/backend.ts');
  const { joinMatchChannel } = await import('../../src/net/match/realtime-room.ts');
  const { player } = await server.meGet();
  return {
    server,
    store,
    id: player.id,
    join: (match) => joinMatchChannel(match, { name: player.display_name, worn: {} }),
    renew: () => backendClient().renew(),
    replay: (path) => backendClient().download('replays', path),
    replayRows: (match) => backendClient().rows('replays', 'player_id,path', 'match_id', [match]),
  };
}

export const watchIds: readonly string[] = WATCH_ROSTER.map(({ id }) => `watch:${id}`);

/** The server takes the creatures from the roster that it has vouched for. */
export const sentHero: HeroRecord = { bodyClass: 'beast', parts: [], name: 'Brisket', totems: [], bring: [] };

/** A wallet's secret number. */
export const freshSecret = (): bigint => BigInt(`0x${randomBytes(31).toString('hex')}`);

/** Signs a text as the wallet with that secret number does. */
export function signText(text: string, secret: bigint): string {
  const once = freshSecret();
  const [x, y] = times(generator, once)!;
  const r = x % order;
  const s = (inverse(once, order) * (textHash(text) + r * secret)) % order;
  const hex = (value: bigint): string => value.toString(16).padStart(64, '0');
  return `0x${hex(r)}${hex(s)}${(27 + Number(y & 1n)).toString(16)}`;
}

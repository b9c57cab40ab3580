// The game server on the player's own computer. It stands in for the hosted backend (under /backend) and for the
// site's HTTP API (under /api), and keeps everybody's village in one folder.
import { randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import type { Duplex } from 'node:stream';
import { makeOneTimeTokens } from './accounts.ts';
import { answerAccount, answerRest, sendFile, whoAsks } from './backend-routes.ts';
import { answerCall } from './calls.ts';
import { makeChannels } from './channels.ts';
import { makeChecker } from './checker.ts';
import { openDataFile } from './data-file.ts';
import { readJson, sendJson } from './http.ts';
import { Refusal } from './refusal.ts';
import { openReplayFiles } from './replay-files.ts';
import { makeSignInService } from './sign-in-service.ts';
import type { World } from './world.ts';

export interface GameServer {
  /** Names the page to the backend; everybody who loads the page may read it. */
  key: string;
  /** Answers what is addressed to the game server; everything else is left to `next`. */
  answer(request: IncomingMessage, response: ServerResponse, next: () => void): void;
  /** The same for a connection that wants to stay open. */
  connect(request: IncomingMessage, socket: Duplex): void;
  close(): Promise<void>;
}

export function openGameServer(folder: string): GameServer {
  const file = openDataFile(join(folder, 'players.json'));
  const world: World = {
    data: file.data,
    oneTime: makeOneTimeTokens(),
    challenges: new Map(),
    signIn: makeSignInService(),
    checker: makeChecker(),
    replays: openReplayFiles(join(folder, 'replays')),
  };
  const channels = makeChannels(world);
  const key = `local-${randomBytes(8).toString('hex')}`;

  async function api(url: URL, request: IncomingMessage, response: ServerResponse): Promise<void> {
    try {
      const reads = request.method === 'GET';
      const args = reads ? Object.fromEntries(url.searchParams) : await readJson(request);
      const name = url.pathname.replace('/api/', '');
      const who = () => whoAsks(world, request, key);
      sendJson(response, await answerCall(world, who, reads ? 'get' : 'post', name, args));
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      sendJson(response, { error: error.message }, error.status);
    }
  }

  function route(request: IncomingMessage, response: ServerResponse): Promise<void> | void {
    const url = new URL(request.url ?? '/', 'http://here');
    if (url.pathname === '/sign-in') return world.signIn.answer(url, request, response);
    if (url.pathname.startsWith('/api/')) return api(url, request, response);
    url.pathname = url.pathname.replace('/backend', '');
    if (url.pathname.startsWith('/auth/v1/')) return answerAccount(world, url, request, response);
    if (url.pathname.startsWith('/rest/v1/')) return answerRest(world, url, request, response, key);
    return sendFile(world, url, response);
  }

  return {
    key,
    answer: (request, response, next) => {
      if (!/^\/(api\/|backend\/|sign-in\?)/.test(request.url ?? '')) {
        next();
        return;
      }
      Promise.resolve(route(request, response))
        .catch((error: unknown) => {
          // The page was closed while it was still talking.
          if (request.destroyed && !request.complete) return;
          console.error(`[server] ${request.method} ${request.url?.split('?')[0]} failed:`, error);
          const why = 'the server stumbled';
          if (!response.headersSent) sendJson(response, { error: why, message: why }, 500);
        })
        .finally(file.changed);
    },
    connect: (request, socket) => {
      if (request.url?.startsWith('/backend/realtime/v1/websocket')) channels.connect(request, socket);
    },
    close: async () => {
      channels.close();
      await world.checker.close();
      file.close();
    },
  };
}

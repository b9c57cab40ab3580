// Puts the game server behind the page's own server, and its address into every page.
import { readFileSync } from 'node:fs';
import type { Server } from 'node:http';
import { resolve } from 'node:path';
import type { Plugin } from 'vite';
import type { GameServer } from './game-server.ts';

export function gameServerPlugin({ key, answer, connect }: GameServer): Plugin {
  const script = `globalThis.__gameServer = {
    address: location.origin,
    key: ${JSON.stringify(key)},
    settings: { VITE_ACCOUNT_AUTHORIZE: location.origin + '/sign-in', VITE_ACCOUNT_CLIENT: 'village' },
  };`;

  const listen = (server: unknown): void => {
    (server as Server | null)?.on('upgrade', connect);
  };

  return {
    name: 'game-server',
    configureServer: ({ middlewares, httpServer }) => {
      middlewares.use(answer);
      listen(httpServer);
    },
    transformIndexHtml: {
      order: 'pre',
      handler: () => [{ tag: 'script', children: script, injectTo: 'head-prepend' }],
    },
    configurePreviewServer: ({ middlewares, httpServer, config }) => {
      middlewares.use(answer);
      listen(httpServer);
      // Built pages know no game server of their own.
      middlewares.use((request, response, next) => {
        const [, name] = /^\/([a-z-]*)(?:\.html)?(?:\?.*)?$/.exec(request.url ?? '') ?? [];
        if (name === undefined) return next();
        let page: string;
        try {
          page = readFileSync(resolve(config.root, config.build.outDir, `${name || 'index'}.html`), 'utf8');
        } catch {
          return next();
        }
        response.setHeader('Content-Type', 'text/html; charset=utf-8');
        response.end(page.replace('<head>', `<head><script>${script}</script>`));
      });
    },
  };
}

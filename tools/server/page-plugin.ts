// Puts the game server behind the page's own server, and its address and the stand-in wallet into every page.
import { readFileSync } from 'node:fs';
import type { Server } from 'node:http';
import { resolve } from 'node:path';
import type { Plugin } from 'vite';
import { chainSettings } from './chain/networks.ts';
import type { GameServer } from './game-server.ts';
import { walletScriptPath } from './wallet/script.ts';

/**
 * Hooks a running game server into Vite, for development and for the preview of built pages. In
 * both modes `answer` joins the middlewares and `connect` takes the HTTP server's upgrades. Pages
 * get the same two scripts either way: the development server injects them, while the preview
 * writes them into the built HTML as it serves it.
 */
export function gameServerPlugin({ key, answer, connect }: GameServer): Plugin {
  // The script completes these in the browser: '/sign-in' gets the page's origin in front,
  // 'village' stays as it is.
  const settings = {
    VITE_ACCOUNT_AUTHORIZE: '/sign-in',
    VITE_ACCOUNT_CLIENT: 'village',
    ...chainSettings(''),
  };
  // Only the page knows under which name it has reached this server.
  const script = `globalThis.__gameServer = {
    address: location.origin,
    key: ${JSON.stringify(key)},
    settings: JSON.parse(${JSON.stringify(JSON.stringify(settings))}, (name, value) =>
      value[0] === '/' ? location.origin + value : value),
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
      order: 'post',
      // The order counts: the settings stand in the page before the wallet script runs.
      handler: () => [
        { tag: 'script', children: script, injectTo: 'head-prepend' },
        { tag: 'script', attrs: { src: walletScriptPath }, injectTo: 'head-prepend' },
      ],
    },
    configurePreviewServer: ({ middlewares, httpServer, config }) => {
      middlewares.use(answer);
      listen(httpServer);
      // Built pages know no game server of their own.
      middlewares.use((request, response, next) => {
        // '/' gives an empty name and so index.html, '/play.html?a=1' gives 'play'; '/assets/a.js'
        // does not match and goes on to the next handler.
        const [, name] = /^\/([a-z-]*)(?:\.html)?\/?(?:\?.*)?$/.exec(request.url ?? '') ?? [];
        if (name === undefined) return next();
        let page: string;
        try {
          page = readFileSync(resolve(config.root, config.build.outDir, `${name || 'index'}.html`), 'utf8');
        } catch {
          return next();
        }
        response.setHeader('Content-Type', 'text/html; charset=utf-8');
        const scripts = `<script>${script}</script><script src="${walletScriptPath}"></script>`;
        response.end(page.replace('<head>', `<head>${scripts}`));
      });
    },
  };
}

// Puts the modules of the older rules beside the game's page, as `replay-rules/v4.js` and so on.
import type { Plugin } from 'vite';
import { bundleRules, pastVersions } from './bundle.ts';

export function replayRules(): Plugin {
  return {
    name: 'replay-rules',

    async generateBundle() {
      const sources = await Promise.all(pastVersions.map((version) => bundleRules(version)));
      for (const [n, source] of sources.entries()) {
        this.emitFile({ type: 'asset', fileName: `replay-rules/v${pastVersions[n]}.js`, source });
      }
    },

    // While developing, a module is made when a page asks for it.
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const version = Number(/^\/replay-rules\/v(\d+)\.js(\?|$)/.exec(request.url ?? '')?.[1]);
        if (!pastVersions.includes(version)) return next();
        bundleRules(version).then((source) => {
          response
            .writeHead(200, { 'content-type': 'text/javascript', 'cache-control': 'no-store' })
            .end(source);
        }, next);
      });
    },
  };
}

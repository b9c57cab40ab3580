// Keeps from the pages' server what it would end on, and what is for a developer's own screen.
import type { RequestListener, Server } from 'node:http';
import type { Plugin } from 'vite';

export function addressGuardPlugin(): Plugin {
  return {
    name: 'address-guard',
    configureServer: ({ middlewares, httpServer }) => {
      refuseUnreadable(httpServer);
      // It opens any file that a request names, in an editor on the computer that runs the game.
      middlewares.use('/__open-in-editor', (_, response) => response.writeHead(404).end());
    },
    configurePreviewServer: ({ httpServer }) => refuseUnreadable(httpServer),
  };
}

/** Before any middleware: the search for the right one already throws on some addresses, where nobody catches it. */
function refuseUnreadable(served: unknown): void {
  const server = served as Server;
  const listeners = server.listeners('request') as RequestListener[];
  server.removeAllListeners('request');
  server.on('request', (request, response) => {
    if (!isReadable(request.url ?? '')) return response.writeHead(400).end();
    for (const listen of listeners) listen.call(server, request, response);
  });
}

function isReadable(url: string): boolean {
  const [path = ''] = url.split('?');
  try {
    return path.startsWith('/') && decodeURIComponent(path) !== '';
  } catch {
    return false;
  }
}

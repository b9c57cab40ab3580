// Serves the pages: from their sources while one plays and builds, from dist/ for the browser tests.
import { createServer, preview } from 'vite';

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
}: Options = {}): Promise<Pages> {
  const common = { port, host: '127.0.0.1', open: open && hasDesktop() ? '/play' : false } as const;
  if (built) {
    const server = await preview({ preview: common, logLevel: 'warn' });
    return { address: addressOf(server.httpServer.address()), close: () => server.close() };
  }
  const still = live ? {} : { hmr: false, watch: null };
  const server = await createServer({
    server: { ...common, ...still },
    logLevel: 'warn',
    clearScreen: false,
  });
  await server.listen();
  return { address: addressOf(server.httpServer?.address()), close: () => server.close() };
}

function addressOf(where: unknown): string {
  return `http://localhost:${(where as { port: number }).port}`;
}

// The stand-in wallet as one script. It is bundled here, once, so no build of the game contains it.
import { fileURLToPath } from 'node:url';
import type { Route } from '../http/http.ts';

export const walletScriptPath = '/stand-in-wallet.js';

/**
 * Vite is loaded inside the function, so importing this module does not load the bundler; the
 * first call to walletScript does.
 */
async function bundle(): Promise<string> {
  const { build } = await import('vite');
  const entry = fileURLToPath(new URL('on-page.ts', import.meta.url));
  const lib = { entry, name: 'standInWallet', formats: ['iife' as const] };
  const built = await build({
    configFile: false,
    publicDir: false,
    logLevel: 'warn',
    build: { lib, write: false },
  });
  // Vite answers one result or an array of them, and flat() makes a list of either. A watcher has
  // no output, hence the check.
  const [result] = [built].flat();
  if (!result || !('output' in result)) throw new Error('the stand-in wallet was not bundled');
  return result.output[0].code;
}

let script: Promise<string> | undefined;

/**
 * The promise is kept, not the text, so requests that arrive during the build share it.
 */
export const walletScript = (): Promise<string> => (script ??= bundle());

export const walletScriptRoute: Route = {
  path: /^\/stand-in-wallet\.js$/,
  answer: async () => ({
    headers: { 'Content-Type': 'text/javascript; charset=utf-8' },
    body: await walletScript(),
  }),
};

// Serves the built game once for all browser tests.
import type { TestProject } from 'vitest/node';
import { startPages } from '../../tools/run/serve.ts';

/**
 * Types the key handed to `provide`, so that `inject('address')` is a string in the tests.
 */
declare module 'vitest' {
  export interface ProvidedContext {
    address: string;
  }
}

export default async function serve(project: TestProject): Promise<() => Promise<void>> {
  const pages = await startPages({ port: 5800, built: true });
  pages.world.takesFastRuns = true;
  project.provide('address', pages.address);
  // Closes the server when Vitest tears the run down.
  return () => pages.close();
}

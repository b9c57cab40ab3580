// What every measurement in the browser begins with: the game as it is now, built as players get it.
import type { Browser } from 'playwright-core';
import { build } from 'vite';
import { openBrowser } from '../../tools/look/browser.ts';
import { startPages } from '../../tools/run/serve.ts';
import { ensureChromium } from '../../tools/run/setup.mjs';

let built: Promise<unknown> | undefined;

export async function onBuiltGame<T>(measure: (browser: Browser, address: string) => Promise<T>): Promise<T> {
  process.env.CHROMIUM_PATH ??= ensureChromium() ?? '';
  await (built ??= build({ logLevel: 'warn' }));
  const pages = await startPages({ port: 5900, built: true });
  const browser = await openBrowser();
  try {
    return await measure(browser, pages.address);
  } finally {
    await browser.close();
    await pages.close();
  }
}

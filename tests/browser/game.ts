// One browser a test file, and a picture of the page when a test fails.
import { mkdirSync } from 'node:fs';
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, inject, onTestFailed } from 'vitest';
import { openBrowser, openContext, openGame, type View } from '../../tools/look/browser.ts';

let browser: Browser;

export function useBrowser(): void {
  beforeAll(async () => {
    browser = await openBrowser();
  });
  afterAll(() => browser.close());
}

export interface Opened {
  page: Page;
  errors: string[];
}

/** Opens a page of the game in a fresh profile and waits for the scene. */
export async function open(path: string, view?: View, scene?: string): Promise<Opened> {
  const context = await openContext(browser, view);
  const opened = await openGame(context, inject('address') + path, scene);
  onTestFailed(async ({ task }) => {
    mkdirSync('dist/failed', { recursive: true });
    await opened.page.screenshot({ path: `dist/failed/${task.name.replaceAll(/\W+/g, '-')}.png` });
  });
  return opened;
}

// Every scene, from the build: with a game server in Spanish on a phone, and without one from the plainest of hosts.
import { readFile, stat } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { openGame, waitForScene } from '../../tools/look/browser.ts';
import { open, openProfile, useBrowser } from './game.ts';
import { countHoles, countWarnings, tourStops, visit } from './tour.ts';

declare const __dev: { untranslated: Set<string> };

useBrowser();

/** With SHOTS=folder it also leaves a screenshot of each scene there. */
async function walk(page: Page, errors: string[], name: string): Promise<void> {
  countWarnings(page, errors);
  for (const key of tourStops) {
    await visit(page, key);
    if (process.env.SHOTS) await page.screenshot({ path: join(process.env.SHOTS, `${name}-${key}.png`) });
    expect
      .soft({ holes: await countHoles(page), errors: errors.splice(0) }, key)
      .toEqual({ holes: 0, errors: [] });
  }
}

test('every scene opens whole and in Spanish on a small phone', async () => {
  const phone = {
    width: 667,
    height: 375,
    touch: true,
    ratio: process.env.SHOTS ? 1.5 : 1,
    language: 'es',
  } as const;
  const { page, errors } = await open('/play?scene=missions', phone, 'Missions');
  await walk(page, errors, 'phone');
  expect(await page.evaluate(() => [...__dev.untranslated].filter((text) => /[a-z]/i.test(text)))).toEqual(
    [],
  );
}, 600_000);

test('every page and scene opens from a host that rewrites nothing, with no game server', async () => {
  const address = await startPlainHost();
  const context = await openProfile();
  for (const path of ['/account', '/selka-callback', '/replay-rules/v4.js']) {
    expect((await context.request.get(address + path)).status(), path).toBe(200);
  }
  const front = await context.newPage();
  await front.goto(address);
  await front.getByRole('link', { name: 'Play now' }).first().click();
  await waitForScene(front, 'Boot');
  await front.close();

  const { page, errors } = await openGame(context, `${address}/play?scene=missions`, 'Missions');
  await walk(page, errors, 'offline');
}, 600_000);

const mediaTypes: Readonly<Record<string, string>> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.svg': 'image/svg+xml',
};

/** Serves the files of dist/, and a folder's index.html. */
async function startPlainHost(): Promise<string> {
  const host = createServer(async (request, response) => {
    try {
      const path = join('dist', decodeURI(new URL(request.url!, 'http://here').pathname));
      const file = (await stat(path)).isDirectory() ? join(path, 'index.html') : path;
      const bytes = await readFile(file);
      response
        .writeHead(200, { 'Content-Type': mediaTypes[extname(file)] ?? 'application/octet-stream' })
        .end(bytes);
    } catch {
      response.writeHead(404).end();
    }
  });
  await new Promise<void>((listening) => host.listen(0, '127.0.0.1', listening));
  onTestFinished(() => void host.close().closeAllConnections());
  return `http://127.0.0.1:${(host.address() as AddressInfo).port}`;
}

// Every scene, from the build: with a game server on phones, and without one from the plainest of hosts.
import { readFile, stat } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { furnishOnArrival } from '../../tools/guide/village.ts';
import { openGame, waitForScene } from '../../tools/look/browser.ts';
import { illegibleLines, illegibleOn } from '../../tools/look/legible.ts';
import { press } from '../../tools/look/reading.ts';
import { startPages } from '../../tools/run/serve.ts';
import { letMove, openAfterLesson, openProfile, useBrowser } from './game.ts';
import { countHoles, countWarnings, tourStops, visit } from './tour.ts';

/**
 * Exists only inside the page. The set gathers texts that have no translation.
 */
declare const __dev: { untranslated: Set<string> };

useBrowser();

/** What nobody could read or press, once the scene has come to rest: cards and badges grow as they appear. */
async function illegibleAtRest(page: Page): Promise<string[]> {
  // Returns as soon as nothing is found, otherwise after forty pauses with the last findings, so
  // that the caller's assertion shows which lines they were.
  for (let pauses = 0; ; pauses++) {
    const found = illegibleLines(await illegibleOn(page));
    if (found.length === 0 || pauses === 40) return found;
    await letMove(page, 500);
  }
}

/** With SHOTS=folder it also leaves a screenshot of each scene there. */
async function walk(page: Page, errors: string[], name: string): Promise<void> {
  countWarnings(page, errors);
  for (const key of tourStops) {
    await visit(page, key);
    // Asked of the page itself, so that the same walk serves phones and the desktop. Without touch
    // the list stays empty and only holes and errors count.
    const isPhone = await page.evaluate(() => navigator.maxTouchPoints > 0);
    const illegible = isPhone ? await illegibleAtRest(page) : [];
    // The name is joined from profile and scene, with hyphens for spaces:
    // `a-small-phone-in-Spanish-Results.png`. The folder is left as given.
    if (process.env.SHOTS)
      await page.screenshot({ path: join(process.env.SHOTS, `${name}-${key}.png`.replaceAll(' ', '-')) });
    // A soft assertion lets the walk go on to the remaining scenes after a failure. `splice(0)`
    // empties the array, so each scene answers only for its own errors.
    expect
      .soft({ holes: await countHoles(page), errors: errors.splice(0), illegible }, `${key} on ${name}`)
      .toEqual({ holes: 0, errors: [], illegible: [] });
  }
}

test.each([
  { name: 'a small phone in Spanish', width: 667, height: 375, language: 'es' },
  { name: 'a larger phone in English', width: 844, height: 390, language: 'en' },
  { name: 'an unfolded phone in Spanish', width: 720, height: 680, language: 'es' },
] as const)('every scene opens whole on $name, and can be read and pressed', async ({ name, ...view }) => {
  // All three phones use this port, so they have to run one after the other, each closing its
  // pages before the next begins.
  const pages = await startPages({ port: 5970, built: true });
  onTestFinished(pages.close);
  const profile = await openProfile({ ...view, touch: true, ratio: process.env.SHOTS ? 1.5 : 1 });
  // Has to be set up before the game opens, since it acts on arrival.
  await furnishOnArrival(profile, pages.world);
  const { page, errors } = await openGame(profile, `${pages.address}/play?scene=missions`, 'Missions');
  await walk(page, errors, name);
  // Read after the walk, when all scenes have added their texts. Those without a letter from a to
  // z, such as "3 / 10", have nothing to translate. The set is spread because the result is
  // compared as an array.
  expect(await page.evaluate(() => [...__dev.untranslated].filter((text) => /[a-z]/i.test(text)))).toEqual(
    [],
  );
});

test('the shop can be read where the bar of a phone browser takes a fifth of the height', async () => {
  const view = { width: 640, height: 290, touch: true, language: 'es' } as const;
  const { page, errors } = await openAfterLesson('/play?scene=shop', view, 'Shop');
  expect(await illegibleAtRest(page)).toEqual([]);
  // The shop is checked again after the press, because it shows other texts then.
  await press(page, 'OBJETOS');
  expect(await illegibleAtRest(page)).toEqual([]);
  expect(errors).toEqual([]);
});

test('every page and scene opens from a host that rewrites nothing, with no game server', async () => {
  const address = await startPlainHost();
  const context = await openProfile();
  for (const path of ['/account', '/selka-callback', '/replay-rules/v4.js']) {
    // The path is passed as the message, so a failure names the page that did not open.
    expect((await context.request.get(address + path)).status(), path).toBe(200);
  }
  const front = await context.newPage();
  await front.goto(address);
  // More than one link may carry this name, and Playwright refuses to click when several match;
  // hence `first`.
  await front.getByRole('link', { name: 'Play now' }).first().click();
  await waitForScene(front, 'Boot');
  await front.close();

  const { page, errors } = await openGame(context, `${address}/play?scene=missions`, 'Missions');
  await walk(page, errors, 'a desktop');
});

/**
 * The type matters for scripts above all: browsers refuse to run a module that is not served as
 * JavaScript. Other endings are sent as plain bytes.
 */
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
      // Only the path counts, without the query: `/play?scene=missions` becomes `dist/play` and,
      // that being a folder, `dist/play/index.html`. A path that does not exist makes `stat` throw
      // and ends as a 404.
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
  // Port 0 lets the system choose a free one. The number is known only once the host listens, so
  // the address is built after this wait.
  await new Promise<void>((listening) => host.listen(0, '127.0.0.1', listening));
  // `close` alone would wait for connections that the browser keeps open, so these are cut as
  // well.
  onTestFinished(() => void host.close().closeAllConnections());
  return `http://127.0.0.1:${(host.address() as AddressInfo).port}`;
}

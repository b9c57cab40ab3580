/*
 * Starts real servers through startPages and judges them by the status they answer. Port 0 lets
 * the system choose a free one, so runs do not collide. The first test uses fetch, the second ask,
 * because its malformed paths must arrive unchanged.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { request } from 'node:http';
import { basename, join, resolve } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { databaseIn } from '../server/game-server.ts';
import { startPages } from './serve.ts';

test('nobody can fetch the villages, though they lie among the sources', async () => {
  const players = mkdtempSync(resolve('.data-'));
  // Finish hooks run in reverse order, so the server closes before its folder is removed.
  onTestFinished(() => rmSync(players, { recursive: true }));
  const pages = await startPages({ port: 0, live: false, players });
  onTestFinished(pages.close);
  const status = async (path: string): Promise<number> => (await fetch(pages.address + path)).status;

  const file = `/${databaseIn(basename(players))}`;
  const ways = [
    file,
    `${file}-wal`,
    `${file}?raw`,
    `${file}?import&inline`,
    `/src/..%2f${file}`,
    file.replace('.', '%2e'),
  ];
  for (const way of [...ways, join('/@fs', databaseIn(players))])
    expect([403, 404], way).toContain(await status(way));
  // An ordinary file still comes through, so the refusals above are not a server that refuses
  // everything.
  expect(await status('/package.json')).toBe(200);
});

/** As it stands, without the mending that a browser does. */
const ask = (address: string, path: string): Promise<number> =>
  new Promise((answered, failed) => {
    const { port } = new URL(address);
    const asked = request({ host: 'localhost', port, path }, (response) => {
      response.resume();
      answered(response.statusCode!);
    });
    asked.on('error', failed).end();
  });

test.each([
  ['the sources', false],
  ['the build', true],
])('no address ends the server of %s, or opens an editor beside it', async (_, built) => {
  const pages = await startPages({ port: 0, live: false, built });
  onTestFinished(pages.close);
  // The first and last cannot be decoded; the middle two lack the leading slash.
  for (const path of ['/%ff.html', 'http://[', 'play', '/%'])
    expect(await ask(pages.address, path)).toBe(400);
  expect(await ask(pages.address, '/__open-in-editor?file=package.json')).toBe(404);
});

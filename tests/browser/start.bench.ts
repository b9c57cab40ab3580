// From the address to the PLAY button and on into the first fight: how long it takes and how much is fetched.
import type { Browser, BrowserContext } from 'playwright-core';
import { openContext, waitForScene } from '../../tools/look/browser.ts';
import { onBuiltGame } from './measuring.ts';

interface Start {
  /** Seconds from the call of the address. */
  picture: number;
  play: number;
  /** Megabytes over the line until the first fight stands. */
  fetched: number;
  music: number;
}

async function start(context: BrowserContext, address: string): Promise<Start> {
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Network.enable');
  const music = new Set<string>();
  const bytes = { music: 0, other: 0 };
  session.on('Network.requestWillBeSent', ({ requestId, request }) => {
    if (request.url.includes('/music/')) music.add(requestId);
  });
  session.on('Network.dataReceived', ({ requestId, encodedDataLength }) => {
    bytes[music.has(requestId) ? 'music' : 'other'] += encodedDataLength;
  });

  const began = Date.now();
  const since = (): number => (Date.now() - began) / 1000;
  await page.goto(`${address}/play`, { waitUntil: 'commit' });
  await page.waitForFunction(() => !document.body.classList.contains('asleep'));
  const picture = since();
  await waitForScene(page, 'Boot');
  const play = since();
  await page.keyboard.press('Enter');
  await waitForScene(page, 'Menu');
  await page.keyboard.press('Enter');
  await waitForScene(page, 'Grove');
  const [fetched, tunes] = [bytes.other / 1e6, bytes.music / 1e6];
  await page.evaluate(() => localStorage.clear());
  await page.close();
  return { picture, play, fetched, music: tunes };
}

export const bench = () => onBuiltGame(measure);

async function measure(browser: Browser, address: string) {
  // Few frames a second: drawing in software would take the time that is to be measured.
  const context = await openContext(browser);
  const first = await start(context, address);
  const again = [await start(context, address), await start(context, address)];
  const quickest = (what: 'picture' | 'play'): number => Math.min(...again.map((visit) => visit[what]));
  return [
    { what: 'first picture, everything cached', value: quickest('picture'), unit: 's', budget: 1 },
    { what: 'PLAY, everything cached', value: quickest('play'), unit: 's', budget: 3 },
    { what: 'PLAY at the first visit', value: first.play, unit: 's' },
    { what: 'fetched until the first fight stands', value: first.fetched, unit: 'MB', budget: 6 },
    { what: 'music fetched behind it by then', value: first.music, unit: 'MB' },
  ];
}

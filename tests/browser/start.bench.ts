// A first visit over a phone's line, from the address to the square: how long it takes and how much is fetched.
import type { Browser, Page } from 'playwright-core';
import type { Measured } from '../../tools/bench/bench.ts';
import { openContext, waitForScene, type View } from '../../tools/look/browser.ts';
import { onBuiltGame } from './measuring.ts';
import { visit as visitScene } from './tour.ts';

/** 10 Mbit/s with 60 ms of delay. */
const line = { offline: false, latency: 60, downloadThroughput: 1_250_000, uploadThroughput: 250_000 };

export const bench = () => onBuiltGame(measure);

/** From the address to the first fight. */
const aimSeconds = 5;

async function measure(browser: Browser, address: string): Promise<Measured[]> {
  // A browser that saves data fetches nothing ahead: what it takes is what the gate waits for.
  const sparing = await comeToGate(browser, address, { everything: false });
  const forGate = { ...sparing.traffic };
  await sparing.page.context().close();

  const { page, traffic, gate, visitGate } = await comeToGate(browser, address, { everything: true });
  const square = await seconds(async () => {
    await page.keyboard.press('Enter');
    await waitForScene(page, 'Home');
  });
  const fight = gate + square + (await seconds(() => visitScene(page, 'Grove')));
  const atFight = { ...traffic };
  const again = await seconds(visitGate);
  return [
    { what: 'the gate at a first visit', value: gate, unit: 's', budget: 2.6 },
    { what: 'requests that it waits for', value: forGate.requests, unit: '', budget: 60 },
    { what: 'fetched for it', value: forGate.bytes / 1e6, unit: 'MB', budget: 1.5 },
    { what: 'the square, if everything is pressed at once', value: gate + square, unit: 's' },
    { what: 'the first fight', value: fight, unit: 's', budget: aimSeconds },
    { what: 'fetched until then, ahead or not', value: atFight.bytes / 1e6, unit: 'MB', budget: 2.5 },
    { what: 'the gate at the next visit', value: again, unit: 's', budget: 3 },
    { what: 'left to gain until the first fight', value: Math.max(0, fight - aimSeconds), unit: 's' },
  ];
}

/** Somebody who has never been here. */
async function comeToGate(browser: Browser, address: string, view: View) {
  // Few frames a second: drawing in software would take the time that is to be measured.
  const page = await (await openContext(browser, view)).newPage();
  const traffic = await throttle(page);
  const visitGate = async (): Promise<void> => {
    await page.goto(`${address}/play?scene=menu`, { waitUntil: 'commit' });
    await waitForScene(page, 'Menu');
  };
  return { page, traffic, gate: await seconds(visitGate), visitGate };
}

/** Slows the page's line down, and counts what has come over it. */
async function throttle(page: Page): Promise<{ requests: number; bytes: number }> {
  const session = await page.context().newCDPSession(page);
  await session.send('Network.enable');
  await session.send('Network.emulateNetworkConditions', line);
  const traffic = { requests: 0, bytes: 0 };
  const overTheLine = new Set<string>();
  session.on('Network.requestWillBeSent', ({ requestId, request }) => {
    if (request.url.startsWith('http')) overTheLine.add(requestId);
  });
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (!overTheLine.has(requestId)) return;
    traffic.requests++;
    traffic.bytes += encodedDataLength;
  });
  return traffic;
}

async function seconds(work: () => Promise<void>): Promise<number> {
  const began = performance.now();
  await work();
  return (performance.now() - began) / 1000;
}

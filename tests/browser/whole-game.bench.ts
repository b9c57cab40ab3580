// What a long evening does to the page: three rounds through all scenes, and a few thousand taps and keys at random.
import type { Game } from 'phaser';
import type { Browser, Page } from 'playwright-core';
import { SeededRandom } from '../../src/td/rng.ts';
import type { Measured } from '../../tools/bench/bench.ts';
import { openContext, openGame, waitForScene } from '../../tools/look/browser.ts';
import { onBuiltGame } from './measuring.ts';
import { countWarnings, tourStops, visit } from './tour.ts';

declare const __game: Game;

const pressesPerScene = 70;
const keys = ['Enter', 'Tab', 'ArrowDown', 'ArrowRight', 'Space', 'Escape', 'f', 'q', 'b', '1'];

export const bench = () =>
  onBuiltGame(async (browser, address) =>
    (await Promise.all([rounds(browser, address), atRandom(browser, address)])).flat(),
  );

async function begin(browser: Browser, address: string) {
  const opened = await openGame(await openContext(browser), `${address}/play?scene=missions`, 'Missions');
  countWarnings(opened.page, opened.errors);
  return opened;
}

async function rounds(browser: Browser, address: string): Promise<Measured[]> {
  const { page } = await begin(browser, address);
  const after: Awaited<ReturnType<typeof held>>[] = [];
  for (let round = 0; round < 3; round++) {
    for (const key of tourStops) await visit(page, key);
    after.push(await held(page));
  }
  const gained = (what: 'heap' | 'textures' | 'listeners'): number => after[2]![what] - after[1]![what];
  return [
    { what: 'textures after two rounds through all scenes', value: after[1]!.textures, unit: 'MB' },
    { what: 'textures gained in the third', value: gained('textures'), unit: 'MB', budget: 2 },
    { what: 'memory gained in the third', value: gained('heap'), unit: 'MB', budget: 5 },
    { what: 'listeners gained in the third', value: gained('listeners'), unit: '', budget: 0 },
  ];
}

async function held(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  const counted = await page.evaluate(() => {
    const { textures, events, scale, registry, scene } = __game;
    const sources = textures.getTextureKeys().flatMap((key) => textures.get(key).source);
    const emitters = [
      events,
      scale,
      textures,
      registry.events,
      ...scene.scenes.flatMap((one) => [one.events, one.input, one.load]),
    ];
    return {
      textures: sources.reduce((sum, { width, height }) => sum + (4 * width * height) / 1e6, 0),
      listeners: emitters.flatMap((emitter) =>
        emitter.eventNames().flatMap((name) => emitter.listeners(name)),
      ).length,
    };
  });
  return { heap: usedSize / 1e6, ...counted };
}

async function atRandom(browser: Browser, address: string): Promise<Measured[]> {
  const { page, errors } = await begin(browser, address);
  const random = new SeededRandom(Date.now());
  const scenes = tourStops.filter((key) => key !== 'Results' && key !== 'Versus');
  let found = 0;
  for (const key of scenes) {
    await visit(page, key);
    for (let n = 0; n < pressesPerScene; n++) {
      if (random.int(5) === 0) await page.keyboard.press(random.pick(keys)!);
      else await page.mouse.click(random.int(1280), random.int(720));
    }
    // A press may have led elsewhere, or loaded the page anew in the other language.
    await waitForScene(page);
    found += errors.length;
    for (const error of errors.splice(0)) console.log(`  from ${key}: ${error}`);
  }
  return [
    {
      what: `errors in ${scenes.length * pressesPerScene} taps and keys at random`,
      value: found,
      unit: '',
      budget: 0,
    },
  ];
}

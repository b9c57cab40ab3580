// One page of the game with a server of its own, and a camera on it.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { screenshot } from '../../src/scenes/guide/chapters/records.ts';
import type { Language } from '../../src/i18n/translate.ts';
import type { SceneKey, StartOf } from '../../src/scenes/routes.ts';
import type { Area } from '../../src/ui/screen/fit.ts';
import { openBrowser, openContext, openGame, waitForScene } from '../look/browser.ts';
import { startPages } from '../run/serve.ts';
import { findChromium } from '../run/setup.mjs';
import type { World } from '../server/world.ts';
import { furnishOnArrival } from './village.ts';

declare const __game: Game;

/** Places are in page pixels. */
export interface Framing {
  /** Shows only this much of the page's width, around a point. */
  closeUp?: { x: number; y: number; w: number };
  /** Gets a gold line around it. */
  mark?: Area;
}

export interface Studio {
  page: Page;
  world: World;
  /** The id of the village on the page. */
  player: string;
  open<Key extends SceneKey>(scene: Key, start: StartOf<Key>): Promise<void>;
  take(name: string, framing?: Framing): Promise<void>;
  /** An English text as the page says it. */
  says(english: string): Promise<string>;
  close(): Promise<void>;
}

const size = { width: 1280, height: 720 } as const;
/** The page is drawn twice as fine as the pictures are, so that a close-up is sharp too. */
export const ratio = 2;

/** Pictures get the names that the guide has for them in the language that this process speaks. */
export async function openStudio(language: Language): Promise<Studio> {
  const chromium = findChromium();
  if (chromium) process.env.CHROMIUM_PATH = chromium;
  const [pages, browser] = await Promise.all([startPages({ live: false, port: 5900 }), openBrowser()]);
  const { world, address } = pages;
  const context = await openContext(browser, {
    ...size,
    ratio,
    language,
    storage: { 'cd.tutorial': 'done' },
  });

  let player = '';
  await furnishOnArrival(context, world, (id) => (player = id));
  const { page } = await openGame(context, `${address}/play?scene=missions`, 'Missions');
  page.on('pageerror', (error) => console.error(`[page] ${error.stack ?? error.message}`));

  return {
    page,
    world,
    player,
    open: async (scene, start) => {
      await page.evaluate(
        ([key, data]) =>
          new Promise<void>((started) => {
            __game.scene.getScene(key).events.once('start', () => started());
            __game.scene.getScenes(true)[0]!.scene.start(key, data);
          }),
        [scene, start] as [string, object],
      );
      await waitForScene(page, scene);
    },
    take: async (name, framing = {}) => {
      await settle(page);
      await develop(await page.screenshot(), framing, `public/${screenshot(name)}`);
    },
    says: (english) =>
      page.evaluate(
        `import('/src/i18n/translate.ts').then(({ translate }) => translate(${JSON.stringify(english)}))`,
      ),
    close: async () => {
      await browser.close();
      await pages.close();
    },
  };
}

/** Lets cards open and figures arrive: that takes time, and on a busy machine also frames. */
export async function settle(page: Page, ms = 900): Promise<void> {
  await page.waitForTimeout(ms);
  await page.evaluate(async () => {
    for (let frame = 0; frame < 3; frame++)
      await new Promise((drawn) => __game.events.once('postrender', () => drawn(0)));
  });
}

async function develop(picture: Buffer, { closeUp, mark }: Framing, file: string): Promise<void> {
  const { x, y, w } = closeUp ?? { x: 0, y: 0, w: size.width };
  const h = (w * size.height) / size.width;
  const left = Math.min(size.width - w, Math.max(0, x - w / 2));
  const top = Math.min(size.height - h, Math.max(0, y - h / 2));
  const fine = (length: number): number => Math.floor(length * ratio);
  const overlay = `<svg xmlns="http://www.w3.org/2000/svg" width="${size.width}" height="${size.height}"
    viewBox="${left} ${top} ${w} ${h}">${mark ? outline(mark, w / size.width) : ''}</svg>`;
  const written = await sharp(picture)
    .extract({ left: fine(left), top: fine(top), width: fine(w), height: fine(h) })
    .resize(size)
    .composite([{ input: Buffer.from(overlay) }])
    .jpeg({ quality: 72, mozjpeg: true })
    .toFile(file);
  console.log(`${file}  ${Math.round(written.size / 1024)} KB`);
}

/** `unit` is what one pixel of the picture covers. */
function outline({ x, y, w, h }: Area, unit: number): string {
  const line = (color: string, width: number): string =>
    `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="10" fill="none" stroke="${color}" stroke-width="${width * unit}"/>`;
  return line('#3b2a1a', 9) + line('#ffd166', 5);
}

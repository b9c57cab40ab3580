// Opens the game in Chromium for screenshots, browser tests and benchmarks.
import type { Game } from 'phaser';
import { chromium, type Browser, type BrowserContext, type Page } from 'playwright-core';
import { SCENE_ALIASES } from '../../src/scenes/routes.ts';
import { paintOnlyForScreenshots } from './sparing-paint.ts';

declare const __game: Game;

export interface View {
  width?: number;
  height?: number;
  /** A phone: coarse pointer and touch events. */
  touch?: boolean;
  /** Device pixels per page pixel. */
  ratio?: number;
  language?: 'en' | 'es';
  /** Frames a second; software rendering takes a whole core and more for each page, so pictures need only a few. */
  frames?: number;
  /** Fill the canvas in every frame, not only for screenshots: for whoever reads its pixels or measures drawing. */
  paints?: boolean;
  /** Decode the music and fetch every picture ahead, as a player's browser does; both cost seconds at each start. */
  everything?: boolean;
  /** Entries of local storage that are there before the page loads. */
  storage?: Record<string, string>;
}

export function openBrowser(): Promise<Browser> {
  const path = process.env.CHROMIUM_PATH;
  return chromium.launch({
    ...(path ? { executablePath: path } : {}),
    // Software rendering: the machines that test have no graphics card.
    args: [
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      '--autoplay-policy=no-user-gesture-required',
      // As in a browser with a window. Left to itself the headless shell sets letters otherwise, and lines break elsewhere.
      '--font-render-hinting=slight',
    ],
  });
}

export async function openContext(browser: Browser, view: View = {}): Promise<BrowserContext> {
  const context = await browser.newContext({
    viewport: { width: view.width ?? 1280, height: view.height ?? 720 },
    hasTouch: view.touch ?? false,
    isMobile: view.touch ?? false,
    deviceScaleFactor: view.ratio ?? 1,
    locale: view.language ?? 'en',
    // In a browser with a window a press is permission enough.
    permissions: ['clipboard-write'],
  });
  // Scenes take their time to open on a busy machine.
  context.setDefaultTimeout(60_000);
  // The runner of our scripts wraps named functions in this; the page does not have it.
  await context.addInitScript('globalThis.__name ??= (named) => named;');
  if (!view.paints) await paintOnlyForScreenshots(context);
  if (!view.everything) await context.addInitScript(leaveOutBackgroundWork);
  const frames = view.frames ?? 15;
  if (frames < 60) {
    await context.addInitScript(
      (pause) => {
        const next = window.requestAnimationFrame.bind(window);
        // While everything is fetched there is little to see, and drawing it would take the time of the fetching.
        const loads = (): boolean =>
          '__game' in globalThis && __game.scene.getScenes(true).some(({ load }) => load.isLoading());
        window.requestAnimationFrame = (draw) =>
          window.setTimeout(() => next(draw), loads() ? Math.max(150, pause) : pause);
        window.cancelAnimationFrame = (id) => window.clearTimeout(id);
      },
      1000 / frames - 16,
    );
  }
  const storage = { ...(view.language ? { 'cd.lang': view.language } : {}), ...view.storage };
  await context.addInitScript((entries) => {
    for (const [key, value] of Object.entries(entries)) {
      if (localStorage.getItem(key) === null) localStorage.setItem(key, value);
    }
  }, storage);
  return context;
}

/** Runs in the page: a tune becomes a second of silence, and the browser says that it saves data. */
function leaveOutBackgroundWork(): void {
  const { decodeAudioData } = BaseAudioContext.prototype;
  BaseAudioContext.prototype.decodeAudioData = function (bytes, ...rest) {
    const isTune = bytes.byteLength > 200_000;
    return isTune
      ? Promise.resolve(this.createBuffer(1, 8000, 8000))
      : decodeAudioData.call(this, bytes, ...rest);
  };
  Object.defineProperty(navigator, 'connection', { value: { saveData: true } });
}

/** Opens an address and waits until a scene says that it is complete; the page's own errors are collected. */
export async function openGame(
  context: BrowserContext,
  address: string,
  scene?: string,
): Promise<{ page: Page; errors: string[] }> {
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(message.text());
  });
  await page.goto(address);
  await waitForScene(page, scene);
  return { page, errors };
}

declare const __dev: { sceneReady(key?: string): Promise<string> };

export async function waitForScene(page: Page, scene?: string): Promise<string> {
  await page.waitForFunction(() => '__dev' in globalThis);
  return page.evaluate((key) => __dev.sceneReady(key), scene);
}

/**
 * Leaves the scene that is shown for the one that an address names, without loading the page anew. Players come to every
 * fight like that, with all that the scenes before have left behind.
 */
export async function walkTo(page: Page, path: string): Promise<string> {
  const query = new URL(path, 'http://localhost').searchParams;
  const scene = SCENE_ALIASES.get(query.get('scene') ?? 'home');
  if (!scene) throw new Error(`No scene is called "${query.get('scene')}".`);
  const stop = query.get('stop');
  const start = { ...(query.has('practice') && { practice: true }), ...(stop && { stop }) };
  await page.evaluate(
    async ([key, data]) => {
      const left = __game.scene.getScenes(true)[0]!;
      await new Promise((done) => left.scene.start(key, data).scene.events.once('shutdown', done));
    },
    [scene, start] as const,
  );
  return waitForScene(page, scene);
}

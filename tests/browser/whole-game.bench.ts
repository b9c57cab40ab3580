// What a long evening does to the page: three rounds through all scenes, the story's ten stops, and two thousand taps
// and keys at random.
import type { Events, Game, GameObjects, Renderer } from 'phaser';
import type { Browser, Page } from 'playwright-core';
import { within } from '../../src/net/waiting.ts';
import { stopIds } from '../../src/tables/story/stops.ts';
import { SeededRandom } from '../../src/td/rng.ts';
import type { Measured } from '../../tools/bench/bench.ts';
import { openContext, openGame, waitForScene } from '../../tools/look/browser.ts';
import { onBuiltGame } from './measuring.ts';
import { countWarnings, reportLessonDone, tourStops, visit, type TourStop } from './tour.ts';

declare const __game: Game;

/**
 * `pressAround` checks where it is before every tenth press, so seven times in each scene.
 */
const pressesPerScene = 70;
/**
 * Given to each single wait, not to a scene as a whole.
 */
const patienceMs = 40_000;
const keys = ['Enter', 'Tab', 'ArrowDown', 'ArrowRight', 'Space', 'Escape', 'f', 'q', 'b', '1'];

/**
 * The three parts run at the same time in one browser, each in a context of its own. Their results
 * still come in the order of this list, whichever ends first.
 */
export const bench = () =>
  onBuiltGame(async (browser, address) =>
    (await Promise.all([rounds, story, atRandom].map((part) => part(browser, address)))).flat(),
  );

/** By then every large picture that is no longer drawn has left the graphics card. */
const putAwayMs = 25_000;

/**
 * The finished tutorial and the reported lesson are set on the context before the game opens;
 * later would be too late for its first load. `countWarnings` gets the same `errors` array that
 * the caller reads.
 */
async function begin(browser: Browser, address: string) {
  const context = await openContext(browser, { storage: { 'cd.tutorial': 'done' } });
  await reportLessonDone(context);
  const opened = await openGame(context, `${address}/play?scene=missions`, 'Missions');
  countWarnings(opened.page, opened.errors);
  return opened;
}

async function rounds(browser: Browser, address: string): Promise<Measured[]> {
  const { page, errors } = await begin(browser, address);
  const after: Held[] = [];
  for (let round = 0; round < 3; round++) {
    for (const key of tourStops) await visit(page, key);
    // Measured before this wait, pictures about to be put away would pass for a leak.
    await page.waitForTimeout(putAwayMs);
    after.push(await held(page));
  }
  await page.close();
  // The first round is left out because it loads everything for the first time. What the third
  // adds to the second is growth that would go on with every further round.
  const [, second, third] = after as [Held, Held, Held];
  for (const error of errors) console.log(`  ${error}`);
  return [
    { what: 'errors in three rounds through all scenes', value: errors.length, unit: '', budget: 0 },
    { what: 'textures after two rounds', value: total(second.textures), unit: 'MB' },
    {
      what: 'textures gained in the third',
      value: growth(second.textures, third.textures),
      unit: 'MB',
      budget: 2,
    },
    { what: 'textures on the GPU after two rounds', value: second.onGpu, unit: 'MB' },
    { what: 'gained there in the third', value: third.onGpu - second.onGpu, unit: 'MB', budget: 2 },
    { what: 'memory after two rounds', value: second.heap, unit: 'MB' },
    { what: 'memory gained in the third', value: third.heap - second.heap, unit: 'MB', budget: 5 },
    {
      what: 'listeners gained in the third',
      value: growth(second.listeners, third.listeners),
      unit: '',
      budget: 0,
    },
    {
      what: 'page elements and their listeners gained',
      value: growth(second.page, third.page),
      unit: '',
      budget: 0,
    },
  ];
}

async function story(browser: Browser, address: string): Promise<Measured[]> {
  const { page } = await begin(browser, address);
  const after: Held[] = [];
  for (const stop of stopIds) {
    // The same scene is opened at one stop after another without a pause, so pictures of earlier
    // stops may still be counted. The budget leaves room for that.
    await visit(page, 'Earth', { stop });
    after.push(await held(page));
  }
  await page.close();
  const [first, last] = [after[0]!.textures, after.at(-1)!.textures];
  return [
    { what: "textures at the story's first stop", value: total(first), unit: 'MB' },
    { what: 'textures gained by its tenth', value: growth(first, last), unit: 'MB', budget: 20 },
  ];
}

type Amounts = Record<string, number>;
/**
 * Taken from what `held` returns, so a measurement added there is known here as well.
 */
type Held = Awaited<ReturnType<typeof held>>;

const total = (amounts: Amounts): number => Object.values(amounts).reduce((sum, one) => sum + one, 0);

/** Also prints what has grown by one or more, so that a leak has a name. */
function growth(before: Amounts, after: Amounts): number {
  // Only names present afterwards are printed, but those that are gone still lower the result.
  // From `{ a: 4, b: 2 }` to `{ a: 1, c: 6 }` it prints `c: +6` and returns 7 - 6 = 1.
  for (const [name, amount] of Object.entries(after)) {
    const gained = amount - (before[name] ?? 0);
    // Smaller gains go unprinted but still count, so the sum can exceed a budget without any name
    // being shown.
    if (gained >= 1) console.log(`  ${name}: +${gained.toFixed(0)}`);
  }
  return total(after) - total(before);
}

/**
 * Combines the browser's own counters, asked over the DevTools protocol, with what the game can
 * count of itself from inside the page.
 */
async function held(page: Page) {
  const session = await page.context().newCDPSession(page);
  // Collected first, so that the heap size covers what is still referenced and not garbage that
  // happens to be waiting.
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  const { nodes, jsEventListeners } = await session.send('Memory.getDOMCounters');
  const counted = await page.evaluate(() => {
    const { textures, events, scale, registry, renderer, sound, scene } = __game;
    // Four bytes for each pixel, summed over all sources of a texture: one of 1024 by 1024 counts
    // as 4.19 MB.
    const megabytes = textures.getTextureKeys().map((key): [string, number] => {
      const { source } = textures.get(key);
      return [key, source.reduce((sum, { width, height }) => sum + (4 * width * height) / 1e6, 0)];
    });
    const emitters: Record<string, Events.EventEmitter> = {
      events,
      scale,
      textures,
      renderer,
      sound,
      registry: registry.events,
    };
    // Each scene has three emitters, kept apart by their labels: `Missions`, `Missions input` and
    // `Missions loader`. Scenes that are not running are included, since listeners left behind
    // there are leaks too.
    for (const { sys, input, load } of scene.scenes) {
      const { key } = sys.settings;
      Object.assign(emitters, { [key]: sys.events, [`${key} input`]: input, [`${key} loader`]: load });
    }
    // One entry for each pair of emitter and event, so that `growth` can print which event gained
    // a listener on which owner. `String` is needed because event names may be symbols.
    const listeners = Object.entries(emitters).flatMap(([owner, emitter]) =>
      emitter
        .eventNames()
        .map((name): [string, number] => [`${owner} on ${String(name)}`, emitter.listenerCount(name)]),
    );
    // Only the WebGL renderer has this list. It is summed apart from the textures above because a
    // texture can be known to the game without being on the graphics card.
    const { glTextureWrappers } = renderer as Renderer.WebGL.WebGLRenderer;
    const onGpu = glTextureWrappers.reduce((sum, { width, height }) => sum + (4 * width * height) / 1e6, 0);
    return { onGpu, textures: Object.fromEntries(megabytes), listeners: Object.fromEntries(listeners) };
  });
  return { heap: usedSize / 1e6, page: { nodes, jsEventListeners }, ...counted };
}

/** Three players share the scenes between them. */
async function atRandom(browser: Browser, address: string): Promise<Measured[]> {
  const scenes = tourStops.filter((key) => key !== 'Results' && key !== 'Versus');
  // Dealt out like cards: the first player gets scenes 0, 3, 6 and so on. Each scene falls to
  // exactly one player, and the shares differ by one at most.
  const shares = [0, 1, 2].map((player) => scenes.filter((_, n) => n % 3 === player));
  const faults = (await Promise.all(shares.map((share) => faultsIn(browser, address, share)))).flat();
  for (const fault of faults) console.log(`  ${fault}`);
  const what = `errors in ${scenes.length * pressesPerScene} taps and keys at random`;
  return [{ what, value: faults.length, unit: '', budget: 0 }];
}

async function faultsIn(browser: Browser, address: string, scenes: TourStop[]): Promise<string[]> {
  const { page, errors } = await begin(browser, address);
  // Seeded from the clock, so each run presses in a different order.
  const random = new SeededRandom(Date.now());
  // An error that repeats within one scene counts once. The scene is part of the text, so the same
  // error from another scene counts again.
  const faults = new Set<string>();
  for (const key of scenes) {
    try {
      await pressAround(page, key, random);
    } catch (error) {
      // Being stuck counts as one more error and does not end the walk. The page is loaded anew so
      // that the next scene does not start from the broken one.
      errors.push(`a dead end: ${String(error)}`);
      await page.goto(`${address}/play?scene=missions`);
    }
    // The browser logs each refusal of the server as an error.
    for (const error of errors.splice(0))
      if (!error.includes('status of 400')) faults.add(`from ${key}: ${error}`);
  }
  return [...faults];
}

/** Three taps in four are aimed at something that can be pressed; the others come without waiting for a frame. */
async function pressAround(page: Page, key: TourStop, random: SeededRandom): Promise<void> {
  for (let n = 0; n < pressesPerScene; n++) {
    // Presses soon lead elsewhere, and every scene is to get its share.
    if (n % 10 === 0 && (await within(settledScene(page), patienceMs)) !== key) {
      await within(visit(page, key), patienceMs);
    }
    // One press in five is a key. Of 70 presses that makes about 14 keys, 42 aimed taps and 14
    // blind ones.
    if (random.int(5) === 0) await page.keyboard.press(random.pick(keys)!);
    else {
      const spots = random.int(4) === 0 ? [] : await within(buttonSpots(page), patienceMs);
      // With no spots, whether by choice or because nothing could be pressed, `pick` yields
      // nothing and the tap goes to a random point of the 1280 by 720 view.
      const { x, y } = random.pick(spots) ?? { x: random.int(1280), y: random.int(720) };
      await page.mouse.click(x, y);
    }
  }
  // Lets the last press take effect here, so that its errors are still put down to this scene.
  await within(settledScene(page), patienceMs);
}

/** The one scene that the presses have led to. One of them may have loaded the page anew in the other language. */
async function settledScene(page: Page): Promise<string> {
  // Called only for its wait: a frame has to be drawn before the effect of a press shows. It also
  // survives a page that is being loaded anew.
  await buttonSpots(page);
  await waitForScene(page);
  const running = await page.evaluate(() => __game.scene.getScenes(true).map(({ scene }) => scene.key));
  if (running.length > 1) throw new Error(`${running.join(' and ')} run at once`);
  // Between two scenes there may be none running, and then it looks again. The callers' `within`
  // sets the limit.
  return running[0] ?? settledScene(page);
}

/** Waits for a frame, and answers the middle of everything on screen that can be pressed. */
function buttonSpots(page: Page): Promise<{ x: number; y: number }[]> {
  return page
    .evaluate(async () => {
      // The promise is made inside the page and resolves after the next drawn frame.
      await new Promise((drawn) => __game.events.once('postrender', drawn));
      const spots = (objects: GameObjects.GameObject[]): { x: number; y: number }[] =>
        objects.flatMap((object) => {
          const shown = object as GameObjects.Container;
          // A hidden container hides its children too, so the search stops here.
          if (!shown.visible) return [];
          const inside = spots(shown.list ?? []);
          // A container that cannot be pressed may still hold buttons, and one that can may hold
          // further ones. Objects without a `list` add nothing.
          if (!shown.input?.enabled) return inside;
          // What is only drawn has no bounds.
          const { tx, ty } = shown.getWorldTransformMatrix();
          const { centerX = tx, centerY = ty } = shown.getBounds?.() ?? {};
          return [{ x: centerX, y: centerY }, ...inside];
        });
      return spots(__game.scene.getScenes(true).flatMap(({ children }) => children.list));
    })
    .catch(() => []);
}

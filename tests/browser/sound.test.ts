// What comes out of the loudspeakers of a page that has not been told that it may sound.
import type { Game, Sound } from 'phaser';
import { chromium, type Browser, type Page } from 'playwright-core';
import { afterAll, beforeAll, expect, inject, it } from 'vitest';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import { openContext, openGame } from '../../tools/look/browser.ts';
import { pressAt, waitForText } from '../../tools/look/reading.ts';
import { hide } from './game.ts';

declare const __game: Game;
/**
 * These globals exist in the page alone. `loudness` and `outlet` come from `listen`, `power` from
 * `addUp`, `made` and `recorded` from the button test, so each can be read only after its maker
 * has run.
 */
declare const loudness: () => number;
declare const made: string[];
declare const outlet: AudioNode;
declare const power: { sum: number };
declare const recorded: unknown[];

let browser: Browser;
beforeAll(async () => {
  // Without the variable the key is left out altogether, and Playwright picks its own browser.
  const path = process.env.CHROMIUM_PATH;
  browser = await chromium.launch({
    ...(path ? { executablePath: path } : {}),
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  });
});
afterAll(() => browser.close());

/** Runs in the page: it refuses Ogg, as older Safari does. */
function refuseOgg(): void {
  HTMLMediaElement.prototype.canPlayType = () => '';
  // Every decoding is refused, whatever its format, so the game cannot get a recording through
  // this call.
  BaseAudioContext.prototype.decodeAudioData = () => Promise.reject(new Error('Decoding failed'));
}

/** Opens a scene whose output can be measured. What `lacking` matches is not on the server. */
async function listen(path: string, scene: string, lacking?: RegExp, prepare?: () => void): Promise<Page> {
  const context = await openContext(browser, {
    width: 640,
    height: 360,
    everything: true,
    storage: { 'cd.volume.music': '0.5' },
  });
  // Runs before the page's own scripts, so that the changed `connect` is in place when the game
  // wires up its sound. Added later, it would miss connections already made.
  await context.addInitScript(() => {
    const connect = AudioNode.prototype.connect as (this: AudioNode, to: AudioNode) => AudioNode;
    const ears: AnalyserNode[] = [];
    AudioNode.prototype.connect = function (this: AudioNode, to: AudioNode) {
      // Whatever is wired to the loudspeakers gets an analyser beside it, and the sound itself
      // passes on unchanged. `outlet` is the node that was wired last, and `addUp` depends on it.
      if (to instanceof AudioDestinationNode) {
        const ear = new AnalyserNode(this.context, { fftSize: 32768 });
        ears.push(ear);
        Object.assign(globalThis, { outlet: this });
        connect.call(this, ear);
      }
      return connect.call(this, to);
    } as typeof AudioNode.prototype.connect;
    const read = (ear: AnalyserNode): number => {
      // A context at rest may still hold the last wave in its analyser, which would read as sound.
      if (ear.context.state !== 'running') return 0;
      const wave = new Float32Array(ear.fftSize);
      ear.getFloatTimeDomainData(wave);
      // The root mean square of the wave. Of 32768 samples every eighth is taken, which makes
      // 4096, and the root of that is 64. A steady 0.5 gives a length of 32, and 32 / 64 is 0.5
      // again. As the window reaches back over all those samples, a sound that has ended still
      // counts for a moment.
      return Math.hypot(...wave.filter((_, i) => i % 8 === 0)) / 64;
    };
    // The loudest analyser counts. The leading 0 is the answer while there is none, where
    // `Math.max` alone would give minus infinity.
    Object.assign(globalThis, { loudness: () => Math.max(0, ...ears.map(read)) });
  });
  if (prepare) await context.addInitScript(prepare);
  // Routed before the page opens, so that not even the first request gets through.
  if (lacking) await context.route(lacking, (route) => route.fulfill({ status: 404 }));
  const { page } = await openGame(context, inject('address') + path, scene);
  return page;
}

const heard = (page: Page): Promise<number> => page.evaluate(() => loudness());
/**
 * Waits for a little more than zero, so that a trace of a fading sound does not pass for music.
 */
const audible = (page: Page): Promise<unknown> => page.waitForFunction(() => loudness() > 0.001);
const tunes = (page: Page): Promise<{ key: string; volume: number }[]> =>
  page.evaluate(() =>
    __game.sound
      .getAllPlaying()
      .map((sound) => ({ key: sound.key, volume: (sound as { volume?: number }).volume ?? 0 })),
  );

/** One piece alone is left, at its volume. */
const settled = (page: Page, key: string, volume: number): Promise<void> =>
  expect
    .poll(() => tunes(page), { timeout: 60_000, interval: 200 })
    .toEqual([{ key, volume: expect.closeTo(volume) }]);

/**
 * Adds up all that is heard, as `power`. That happens beside the page: on a busy machine a short sound is over before the
 * page itself could listen.
 */
async function addUp(page: Page): Promise<void> {
  // Needs `outlet`, so something must have been wired to the loudspeakers before this is called.
  await page.evaluate(async () => {
    // The processor is passed as text because a worklet loads its code as a module, here from a
    // blob. It reads the first channel of the first input, and the default covers a block without
    // any. Returning true keeps it alive through silence.
    const ear = `registerProcessor('ear', class extends AudioWorkletProcessor {
      process([[wave = []]]) {
        const sum = wave.reduce((sum, value) => sum + value * value, 0);
        if (sum > 0) this.port.postMessage(sum);
        return true;
      }
    })`;
    const { context } = outlet;
    await context.audioWorklet.addModule(URL.createObjectURL(new Blob([ear], { type: 'text/javascript' })));
    const node = new AudioWorkletNode(context, 'ear');
    const power = { sum: 0 };
    // Each block sends its sum of squares. Samples of 0.3 and 0.4 add 0.09 + 0.16 = 0.25, whose
    // root, 0.5, is what `click` reports as loudness.
    node.port.onmessage = ({ data }) => (power.sum += data as number);
    outlet.connect(node);
    Object.assign(globalThis, { power });
  });
}

it('music begins with the first touch, rests while the page is hidden and changes with the scene', async () => {
  const page = await listen('/play?scene=menu', 'Menu');
  // Browsers hold sound back until the page is touched.
  expect(await heard(page)).toBe(0);
  const fetched: string[] = [];
  // Listens from before the touch until the music is heard, so that a decoder fetched in between
  // would show up.
  page.on('request', (request) => fetched.push(request.url()));
  await pressAt(page, { x: 30, y: 200 });
  await audible(page);
  expect(fetched.filter((url) => url.includes('ogg-vorbis'))).toEqual([]);

  const staysSilent = async (): Promise<void> => {
    // Silence has to last: it is measured once more after a second, in case something starts the
    // sound again.
    await page.waitForFunction(() => loudness() === 0);
    await page.waitForTimeout(1000);
    expect(await heard(page)).toBe(0);
  };
  await hide(page, true);
  await staysSilent();
  // A short look, as when somebody goes through their tabs.
  await hide(page, false);
  // Hidden again at once, while the return of the sound may still be under way. The later wish has
  // to win.
  await hide(page, true);
  await staysSilent();
  await hide(page, false);
  await audible(page);
  await settled(page, 'music_home', 0.2);
  // Phaser gives null for a scene that is not registered yet, and the switch to it would come too
  // early.
  await page.waitForFunction(() => __game.scene.getScene('Grove'));
  await page.evaluate(() => __game.scene.getScene('Menu').scene.start('Grove'));
  await settled(page, 'music_pve_1', 0.16);
});

it('a browser that cannot decode the recordings gets all of them, too', async () => {
  const page = await listen('/play?scene=menu', 'Menu', undefined, refuseOgg);
  await pressAt(page, { x: 30, y: 200 });
  await settled(page, 'music_home', 0.2);
  const recordings = page.evaluate(async () => {
    const { audio, json } = __game.cache;
    // Decoding goes on in the background, so the page looks again every 200 ms until 45 recordings
    // are in the cache.
    while (audio.getKeys().length < 45) await new Promise((done) => setTimeout(done, 200));
    const lengths = Object.entries(json.get('sfx_manifest') as Record<string, number>);
    // Compares each effect with the length that the manifest gives for it. One listed at 1.2
    // seconds may last from just over 1.19 to just under 1.21, so a recording cut short is
    // noticed.
    return lengths.every(
      ([name, seconds]) => Math.abs((audio.get(`fx_${name}`) as AudioBuffer).duration - seconds) < 0.01,
    );
  });
  expect(await recordings).toBe(true);
});

it('a file that is missing leaves silence and nothing worse', async () => {
  const page = await listen('/play?scene=menu', 'Menu', /assets\/(music|sfx)\/.*\.ogg/);
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  await pressAt(page, { x: 30, y: 200 });
  // Without this wait the silence would prove nothing, as `loudness` is 0 for any context that is
  // not running.
  await page.waitForFunction(() => (__game.sound as Sound.WebAudioSoundManager).context.state === 'running');
  await page.waitForTimeout(500);
  expect([await tunes(page), await heard(page), errors]).toEqual([[], 0, []]);
});

it('a bomb hisses only while the fight goes on', async () => {
  // With music and effects missing, no recording can cover up the hiss or be taken for it.
  const page = await listen('/play?scene=grove', 'Grove', /assets\/(music|sfx)\/.*\.ogg/);
  await pressAt(page, { x: 320, y: 100 });
  await page.evaluate(() => {
    const { effects } = __game.scene.getScene<BattleScene>('Grove');
    // Pins the level of the fuse at 1 on this one object, so no bomb has to be brought into the
    // fight.
    Object.assign(effects, { fuseLevel: () => 1 });
  });
  await audible(page);
  await page.keyboard.press('Escape');
  await waitForText(page, 'LEAVE THE ROAD?');
  // The question stops the fight, and the hiss with it. The second Escape closes the question, and
  // the hiss must come back.
  await page.waitForFunction(() => loudness() === 0);
  await page.keyboard.press('Escape');
  await audible(page);
});

it('a button sounds the same every time, follows the volume and leaves nothing to sweep up but its source', async () => {
  // The music is missing but the effects are there. A tune would keep the page from ever falling
  // silent, and `click` waits for silence on both sides of each sound.
  const page = await listen('/play?scene=menu', 'Menu', /assets\/music\/.*\.ogg/);
  await page.evaluate(() => {
    const made: string[] = [];
    // Replacing the methods here shadows the inherited ones for live contexts alone. Nodes made in
    // an `OfflineAudioContext`, while a sound is being recorded, are not counted.
    const nodes = AudioContext.prototype as unknown as Record<string, () => unknown>;
    for (const name of ['createGain', 'createOscillator', 'createStereoPanner', 'createBufferSource']) {
      const make = nodes[name]!;
      nodes[name] = function (this: AudioContext) {
        made.push(name);
        return make.call(this);
      };
    }
    const recorded: unknown[] = [];
    const { startRendering } = OfflineAudioContext.prototype;
    // Notes a recording once it is finished, which is what `record` waits for.
    OfflineAudioContext.prototype.startRendering = async function () {
      const recording = await startRendering.call(this);
      recorded.push(recording);
      return recording;
    };
    Object.assign(globalThis, { made, recorded });
  });
  await addUp(page);
  /** How loud a click is, and what was made for it. */
  const click = async (spot: { x: number; y: number }): Promise<{ loud: number; made: string[] }> => {
    // The tail of an earlier sound would be added to this one.
    await page.waitForFunction(() => loudness() === 0);
    // Empties the list in place, because the changed methods go on pushing into that same array.
    await page.evaluate(() => (power.sum = made.length = 0));
    await pressAt(page, spot);
    // Both halves are needed: before the click sounds it is silent as well, and only a sum above 0
    // shows that it has been heard.
    await page.waitForFunction(() => power.sum > 0 && loudness() === 0);
    return page.evaluate(() => ({ loud: Math.sqrt(power.sum), made: made.splice(0) }));
  };
  const gear = { x: 618, y: 22 };
  const loudest = { x: 380, y: 212 };
  // Until then the page may be too busy to be heard.
  await page.waitForFunction(() => __game.scene.getScene('Home'));
  // The first touch only wakes the sound.
  await pressAt(page, { x: 30, y: 200 });
  // A touch on the gear before this could be spent on waking the context.
  await page.waitForFunction(() => (__game.sound as Sound.WebAudioSoundManager).context.state === 'running');

  /** At each volume the first one is played live, and loses what the page is late for; those after it are its recording. */
  const record = async (): Promise<void> => {
    // Cleared first, or a recording from the earlier volume would end the wait at once.
    await page.evaluate(() => (recorded.length = 0));
    await pressAt(page, gear);
    await page.waitForFunction(() => recorded.length > 0);
  };
  await record();
  const played = await click(gear);
  const again = await click(gear);
  // A replay takes one source node and no gain, oscillator or panner.
  expect(again.made).toEqual(['createBufferSource']);
  // The two bounds are about each other's inverse, 1 / 1.4 being 0.71, so neither click may be
  // much louder than the other.
  expect(again.loud / played.loud).toBeGreaterThan(0.7);
  expect(again.loud / played.loud).toBeLessThan(1.4);
  await click(loudest);
  await record();
  // The volume has changed, so a new recording is made before measuring. Loudness is a root of
  // power: a ratio of 4 means 16 times the power.
  expect((await click(gear)).loud / again.loud).toBeGreaterThan(4);
});

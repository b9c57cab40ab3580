// Reads the game's canvas as a player does: the texts on it, and buttons by their label or their name (`setName`).
import type { Game, GameObjects, Input, Scene } from 'phaser';
import type { Page } from 'playwright-core';

declare const __game: Game;

type Shown = GameObjects.Container & GameObjects.Text;

/** Every text that is shown, in the order of drawing, with line breaks and no-break spaces as plain ones. */
export function textsOn(page: Page): Promise<string[]> {
  return page.evaluate(() => {
    if (!('__game' in globalThis)) return [];
    const read = (list: GameObjects.GameObject[]): string[] =>
      (list as Shown[]).flatMap(({ visible, alpha, list: inside, text }) => {
        if (!visible || alpha === 0) return [];
        return inside ? read(inside) : text ? [text.replace(/\s/g, ' ')] : [];
      });
    return __game.scene.getScenes(true).flatMap((scene) => read(scene.children.list));
  });
}

/** Waits until a text that holds these words is shown, and answers the whole of it. */
export async function waitForText(page: Page, words: string): Promise<string> {
  const until = Date.now() + 60_000;
  for (;;) {
    const texts = await textsOn(page);
    const found = texts.find((text) => text.includes(words));
    if (found !== undefined) return found;
    if (Date.now() > until) throw new Error(`"${words}" is not shown, only: ${texts.join(' | ')}`);
    await page.waitForTimeout(100);
  }
}

/** Runs in the page. Where a press would reach such a button: not one that is off, covered or scrolled away. */
function findButton([label, nth]: readonly [string, number]): { x: number; y: number } | undefined {
  if (!('__game' in globalThis)) return undefined;
  const named = (list: GameObjects.GameObject[]): Shown[] =>
    (list as Shown[]).flatMap((object) => {
      if (!object.visible) return [];
      return object.name === label || object.text === label ? [object] : named(object.list ?? []);
    });
  const topAt = (scene: Scene, x: number, y: number): GameObjects.GameObject | undefined => {
    const pointer = Object.assign(Object.create(scene.input.activePointer) as Input.Pointer, {
      position: { x, y },
    });
    const drawn = scene.cameras.main.renderList;
    const hits = scene.input
      .hitTestPointer(pointer)
      .filter((hit) => drawn.includes(hit) || hit.type === 'Zone');
    return scene.input.sortGameObjects(hits, pointer)[0];
  };
  const belongsTo = (object: GameObjects.GameObject | undefined, hit: GameObjects.GameObject): boolean =>
    !!object && (object === hit || belongsTo(object.parentContainer, hit));

  /** What has come up by itself waits until it has been seen (`render/noticed.ts`). */
  const answers = (hit: GameObjects.GameObject | null): boolean =>
    !hit || (!(hit.data?.get('answersFrom') > performance.now()) && answers(hit.parentContainer));

  const spots = __game.scene.getScenes(true).flatMap((scene) =>
    named(scene.children.list).flatMap((object) => {
      // What is only drawn, such as a cross, has no bounds.
      const { tx, ty } = object.getWorldTransformMatrix();
      const { centerX, centerY } = object.list ? { centerX: tx, centerY: ty } : object.getBounds();
      const hit = topAt(scene, centerX, centerY);
      // A card may take its presses through a zone beside its label.
      const beside = hit?.type === 'Zone' && hit.parentContainer === object.parentContainer;
      if (!hit || !answers(hit) || !(beside || belongsTo(object, hit))) return [];
      const { left, top, width } = __game.canvas.getBoundingClientRect();
      const pixel = width / __game.scale.width;
      return [{ x: left + centerX * pixel, y: top + centerY * pixel }];
    }),
  );
  return spots[nth];
}

/** Waits until the button can be pressed, and answers its place on the page. `nth` chooses among several, from 0. */
export async function buttonSpot(page: Page, label: string, nth = 0): Promise<{ x: number; y: number }> {
  try {
    return (await (
      await page.waitForFunction(findButton, [label, nth] as const, { polling: 100 })
    ).jsonValue())!;
  } catch (cause) {
    throw new Error(`"${label}" cannot be pressed. Shown: ${(await textsOn(page)).join(' | ')}`, { cause });
  }
}

const lastPresses = new WeakMap<Page, { x: number; y: number; at: number }>();

/** Two presses on one place would be a double press, of which the game counts the second only where it can be meant. */
async function waitOutDoublePress(page: Page, x: number, y: number): Promise<void> {
  const last = lastPresses.get(page);
  const near = last && Math.hypot(x - last.x, y - last.y) < 30;
  if (near) await page.waitForTimeout(Math.max(0, last.at + 550 - Date.now()));
}

/**
 * What has just opened takes presses only from the game's next frame on, and what the last press has changed is drawn anew
 * in it, and would take this button from under the finger. Nobody presses within a frame of seeing that, either.
 */
const nextFrames = (page: Page): Promise<void> =>
  page.evaluate(async () => {
    if (!('__game' in globalThis)) return;
    for (const _ of ['drawn', 'seen']) await new Promise((done) => __game.events.once('postrender', done));
  });

/** With a finger where the page has one, and otherwise with the mouse; as slowly as somebody who sees what they press. */
export async function press(page: Page, label: string, nth = 0): Promise<void> {
  await nextFrames(page);
  await pressThere(page, await buttonSpot(page, label, nth));
}

/** The same on a place that has no label, in pixels of the page. */
export async function pressAt(page: Page, spot: { x: number; y: number }): Promise<void> {
  await nextFrames(page);
  await pressThere(page, spot);
}

async function pressThere(page: Page, { x, y }: { x: number; y: number }): Promise<void> {
  await waitOutDoublePress(page, x, y);
  if (await page.evaluate(() => navigator.maxTouchPoints > 0)) await page.touchscreen.tap(x, y);
  else await page.mouse.click(x, y);
  // Only now has a busy page surely had it.
  lastPresses.set(page, { x, y, at: Date.now() });
}

// A walk through every scene of the game, for the tests and measurements of the whole.
import type { Game, GameObjects } from 'phaser';
import type { BrowserContext, Page } from 'playwright-core';
import type { MatchRecord } from '../../src/net/types.ts';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import type { SceneKey, StartOf } from '../../src/scenes/routes.ts';
import { waitForScene } from '../../tools/look/browser.ts';

declare const __game: Game;

const hero = { bodyClass: 'plant', parts: [], name: 'Fern' };
const match: MatchRecord = {
  id: 'none',
  seed: '1',
  ground: 'clearing',
  layout: 'grove',
  status: 'open',
  created_at: new Date().toISOString(),
  player_a: 'a',
  player_b: 'b',
  name_a: 'Anna',
  name_b: 'Bert',
  hero_a: hero,
  hero_b: hero,
  rating_a: 1000,
  rating_b: 1000,
};

/** A scene that is missing here does not compile. The page itself opens `Boot`, and `Results` ends the run before it. */
// oxfmt-ignore
const starts: { [Key in Exclude<SceneKey, 'Boot'>]: Key extends 'Results' ? null : StartOf<Key> } = {
  Menu: {}, Closed: {}, Home: {}, Grounds: {}, Team: {}, Grove: {}, Results: null, Versus: { match },
  Arena: { practice: true }, Coliseum: {}, Hollow: {}, Lesson: {}, Replays: {}, Events: {},
  Intro: {}, Map: {}, Stop: {}, Summit: {}, Earth: {},
  Friends: {}, Mail: {}, Tournament: {}, Leaderboard: {},
  Profile: {}, Deeds: {}, Talents: {}, Missions: {}, Pass: {}, Welcome: {}, Wardrobe: {}, Shop: {}, Mint: {},
  Guide: {}, Bestiary: {}, Afflictions: {},
};

export type TourStop = keyof typeof starts;

export const tourStops = Object.keys(starts) as TourStop[];

/** Leaves whatever scene is open, and waits until this one is complete. */
export async function visit(page: Page, key: TourStop, start: object | null = starts[key]): Promise<void> {
  await page.evaluate(
    ([to, data]) => {
      const [from] = __game.scene.getScenes(true);
      if (!__game.scene.getScene(to)) throw new Error(`${to} is not in the list of scenes`);
      if (data) from!.scene.start(to, data);
      else (from as BattleScene).mode.quit();
      return new Promise((begun) => __game.scene.getScene(to).events.once('start', () => begun(null)));
    },
    [key, start] as const,
  );
  await waitForScene(page, key);
}

/** How many pictures on screen show Phaser's sign for a texture that is not there. */
export function countHoles(page: Page): Promise<number> {
  return page.evaluate(() => {
    const holes = (objects: GameObjects.GameObject[]): number =>
      objects.reduce((sum, object) => {
        const { list = [], texture, visible } = object as GameObjects.Container & GameObjects.Image;
        return visible ? sum + Number(texture?.key === '__MISSING') + holes(list) : sum;
      }, 0);
    return holes(__game.scene.getScenes(true).flatMap(({ children }) => children.list));
  });
}

/**
 * Adds to `errors` what the game only warns of: a picture that is missing, a unit of the fight that threw. A pack that
 * stalls is fetched once more; on a busy machine that is no fault.
 */
export function countWarnings(page: Page, errors: string[]): void {
  page.on('console', (message) => {
    const text = message.text();
    if (/^\[(art|ombrel|defend)\]/.test(text) && !text.includes('has stalled')) errors.push(text);
  });
}

/** The server's word holds over the device's: it says of this profile's player that the lesson is behind them. */
export async function reportLessonDone(profile: BrowserContext): Promise<void> {
  await profile.route('**/me_get', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), tutorial_done: true } });
  });
}

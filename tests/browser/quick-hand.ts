// A hand that plays in the page itself: the time between two presses is what was asked for, however busy the machine is.
import type { Game, GameObjects } from 'phaser';
import type { Page } from 'playwright-core';

declare const __game: Game;

/** In pixels of the page. */
export interface Spot {
  x: number;
  y: number;
}

export interface QuickHand {
  /** Without a finger it is the first. */
  down(at: Spot, finger?: number): void;
  move(at: Spot, finger?: number): void;
  up(at: Spot, finger?: number): void;
  tap(at: Spot): Promise<void>;
  pause(ms: number): Promise<void>;
  /** How large a pixel of the canvas is on the page. */
  pixel: number;
  /** Of a point of the canvas. */
  spot(point: Spot): Spot;
  /** Of whatever has this name in the scene in front, if anything has. */
  spotOf(name: string): Spot | undefined;
}

/** The page has it as `hand` from now on. */
export async function installHand(page: Page, touch: boolean): Promise<void> {
  await page.evaluate((byFinger) => {
    const { canvas, scale } = __game;
    const pixel = canvas.getBoundingClientRect().width / scale.width;
    const all = (list: GameObjects.GameObject[]): GameObjects.Container[] =>
      (list as GameObjects.Container[]).flatMap((object) => [object, ...all(object.list ?? [])]);
    const mouse = { down: 'mousedown', move: 'mousemove', up: 'mouseup' } as const;
    const finger = { down: 'touchstart', move: 'touchmove', up: 'touchend' } as const;
    const eventOf = (what: keyof typeof mouse, { x, y }: Spot, identifier: number): Event => {
      const at = { clientX: x, clientY: y };
      const kind = { bubbles: true, cancelable: true };
      if (!byFinger) return new MouseEvent(mouse[what], { ...at, ...kind, buttons: what === 'up' ? 0 : 1 });
      const tip = new Touch({ identifier, target: canvas, pageX: x, pageY: y, ...at });
      const touches = what === 'up' ? [] : [tip];
      return new TouchEvent(finger[what], { changedTouches: [tip], touches, ...kind });
    };
    // The game goes by the time that an event names.
    let last = performance.now();
    let paused = 0;
    const send = (what: keyof typeof mouse, at: Spot, finger = 1): void => {
      last = paused > 0 ? last + paused : performance.now();
      paused = 0;
      canvas.dispatchEvent(Object.defineProperty(eventOf(what, at, finger), 'timeStamp', { value: last }));
    };
    const hand: QuickHand = {
      down: (at, by) => send('down', at, by),
      move: (at, by) => send('move', at, by),
      up: (at, by) => send('up', at, by),
      pause: (ms) => {
        paused += ms;
        return new Promise((done) => setTimeout(done, ms));
      },
      tap: async (at) => {
        hand.down(at);
        await hand.pause(30);
        hand.up(at);
      },
      pixel,
      spot: ({ x, y }) => ({ x: x * pixel, y: y * pixel }),
      spotOf: (name) => {
        const [scene] = __game.scene.getScenes(true);
        const named = all(scene!.children.list).find((object) => object.name === name);
        const { tx, ty } = named?.getWorldTransformMatrix() ?? {};
        return tx === undefined || ty === undefined ? undefined : hand.spot({ x: tx, y: ty });
      },
    };
    Object.assign(globalThis, { hand });
  }, touch);
}

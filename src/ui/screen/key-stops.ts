// The first pages without a mouse: arrows and Tab go from one thing to the next, Enter and Space press it.
import type { GameObjects, Scene } from 'phaser';
import { COLORS } from '../theme.ts';

export interface KeyStop {
  /** Around its middle, in units of the container. */
  x: number;
  y: number;
  w: number;
  h: number;
  press?(): void;
  /** For things that have a more and a less. */
  turn?(by: 1 | -1): void;
}

export interface KeyStops {
  /** Other things to go through, such as those of a panel that has opened. */
  use(stops: readonly KeyStop[]): void;
}

const steps: Readonly<Record<string, 1 | -1>> = {
  ArrowDown: 1,
  ArrowRight: 1,
  ArrowUp: -1,
  ArrowLeft: -1,
};

/** `enter` is what Enter does as long as nothing is marked. */
export function addKeyStops(
  scene: Scene,
  root: GameObjects.Container,
  stops: readonly KeyStop[],
  enter?: () => void,
): KeyStops {
  let list = stops;
  let at = -1;
  const ring = scene.add.graphics();
  root.add(ring);
  const mark = (next: number): void => {
    at = next;
    ring.clear();
    const stop = list[at];
    if (!stop) return;
    root.bringToTop(ring);
    const [left, top, w, h] = [stop.x - stop.w / 2 - 6, stop.y - stop.h / 2 - 5, stop.w + 12, stop.h + 15];
    const round = Math.min(24, h / 2);
    ring.lineStyle(7, COLORS.outline, 0.9).strokeRoundedRect(left, top, w, h, round);
    ring.lineStyle(4, COLORS.gold, 1).strokeRoundedRect(left, top, w, h, round);
  };

  scene.input.keyboard?.on('keydown', (event: KeyboardEvent) => {
    const { key, shiftKey, repeat } = event;
    const stop = list[at];
    const step = key === 'Tab' ? (shiftKey ? -1 : 1) : steps[key];
    if (step !== undefined) {
      event.preventDefault();
      if (stop?.turn && (key === 'ArrowLeft' || key === 'ArrowRight')) stop.turn(step);
      else mark(at < 0 && step < 0 ? list.length - 1 : (at + step + list.length) % list.length);
    } else if (!repeat && (key === 'Enter' || key === ' ')) {
      if (stop) stop.press?.();
      else if (key === 'Enter') enter?.();
    }
  });
  scene.input.on('pointerdown', () => mark(-1));
  return {
    use: (others) => {
      list = others;
      mark(-1);
    },
  };
}

// What somebody with a small phone could not read or press on the screen that is open.
import type { Game, GameObjects, Geom, Input, Scene } from 'phaser';
import type { Page } from 'playwright-core';

declare const __game: Game;
declare const __dev: { isCut(text: GameObjects.GameObject): boolean };

type Shown = GameObjects.Container & GameObjects.Text & { look?: { size: number } };

export interface Illegible {
  /** Texts with letters of under 9 page pixels. */
  small: string[];
  /** Texts that end in dots because there was no room. */
  cut: string[];
  /** Pairs of texts that lie over one another. */
  overlapping: string[];
  /**
   * Buttons that a finger misses 17 pixels beside their middle, and what it meets there. Of parts with one name, such
   * as a door and its sign, one has to be wide enough.
   */
  narrow: string[];
}

/** Runs in the page. */
function findIllegible(): Illegible {
  const canvas = __game.canvas.getBoundingClientRect();
  const pixel = canvas.width / __game.scale.width;
  const found: Illegible = { small: [], cut: [], overlapping: [], narrow: [] };

  interface Word {
    words: string;
    left: number;
    top: number;
    right: number;
    bottom: number;
  }

  const topAt = (scene: Scene, x: number, y: number): GameObjects.GameObject | undefined => {
    const pointer = Object.assign(Object.create(scene.input.activePointer) as Input.Pointer, {
      position: { x, y },
      wasTouch: true,
    });
    return scene.input.sortGameObjects(scene.input.hitTestPointer(pointer), pointer)[0];
  };
  const within = (object: GameObjects.GameObject | undefined, holder: GameObjects.GameObject): boolean =>
    !!object && (object === holder || within(object.parentContainer, holder));
  const isButton = ({ input }: GameObjects.GameObject): boolean => String(input?.cursor).includes('pointer');
  const wideNames = new Set<string>();
  const round = (value: number): string => value.toFixed(1);
  const labelOf = (object: Shown): string =>
    object.name || object.text || (object.list as Shown[] | undefined)?.map(labelOf).find(Boolean) || '';

  for (const scene of __game.scene.getScenes(true)) {
    const texts: Word[] = [];
    const look = (object: Shown, alpha: number): void => {
      const shown = alpha * (object.alpha ?? 1);
      if (!object.visible || shown < 0.2) return;
      const matrix = object.getWorldTransformMatrix();
      const words = object.text?.trim().replace(/\s+/g, ' ');
      if (words) {
        const size = object.look?.size ?? Number.parseFloat(String(object.style?.fontSize));
        const letters = size * Math.abs(matrix.scaleY) * pixel;
        if (letters < 8.95) found.small.push(`${round(letters)} ${words}`);
        if (__dev.isCut(object)) found.cut.push(words);
        if (object.type === 'Text') {
          const { left, top, right, bottom } = object.getBounds();
          // Letters fill about three quarters of their line.
          const slack = (0.16 * letters) / pixel;
          const box = { words, left: left + 2, top: top + slack, right: right - 2, bottom: bottom - slack };
          const seen = box.right > 0 && box.left < __game.scale.width && box.bottom > 0;
          if (seen && box.top < __game.scale.height && topCovers(scene, object, box)) texts.push(box);
        }
      }
      if (object.input?.enabled && isButton(object)) pressable(scene, object);
      for (const part of (object.list ?? []) as Shown[]) look(part, shown);
    };
    /** Whether no dialog lies over it: what takes the presses there belongs to the same layer, or to nothing. */
    const topCovers = (at: Scene, object: Shown, box: Word): boolean => {
      const hit = topAt(at, (box.left + box.right) / 2, (box.top + box.bottom) / 2);
      let layer: GameObjects.GameObject = object;
      while (layer.parentContainer) layer = layer.parentContainer;
      return !hit || !hit.parentContainer || within(hit, layer);
    };
    /** A press beside such a button opens the card that it stands on, or is lost on a panel that lies over half of it. */
    const isHarmless = (
      hit: GameObjects.GameObject | undefined,
      { x, y }: { x: number; y: number },
    ): boolean =>
      hit?.type === 'Zone' && (!isButton(hit) || (hit as GameObjects.Zone).getBounds().contains(x, y));
    /** Of where it takes presses: a plank reaches to one side of its place. */
    const middleOf = (button: Shown): { x: number; y: number } => {
      const area = button.input!.hitArea as Partial<Geom.Rectangle>;
      const { x, y, width, height } = area.width ? (area as Geom.Rectangle) : { ...button, x: 0, y: 0 };
      return button
        .getWorldTransformMatrix()
        .transformPoint(x + width / 2 - button.displayOriginX, y + height / 2 - button.displayOriginY);
    };
    const pressable = (at: Scene, button: Shown): void => {
      const middle = middleOf(button);
      if (topAt(at, middle.x, middle.y) !== button) return;
      const reach = 17 / pixel;
      for (const [dx, dy] of [
        [reach, 0],
        [-reach, 0],
        [0, reach],
        [0, -reach],
      ] as const) {
        const [x, y] = [middle.x + dx, middle.y + dy];
        if (x < 0 || y < 0 || x > __game.scale.width || y > __game.scale.height) continue;
        const hit = topAt(at, x, y);
        if (hit === button || within(hit, button) || isHarmless(hit, middle)) continue;
        if (button.name && hit?.name === button.name) continue;
        const side = dx > 0 ? 'right' : dx < 0 ? 'left' : dy > 0 ? 'below' : 'above';
        found.narrow.push(
          `${labelOf(button) || button.type} | ${side}: ${hit ? labelOf(hit as Shown) || hit.type : 'nothing'}`,
        );
        return;
      }
      if (button.name) wideNames.add(button.name);
    };
    for (const object of scene.children.list as Shown[]) look(object, 1);

    texts.forEach((one, n) => {
      for (const other of texts.slice(n + 1)) {
        const across = Math.min(one.right, other.right) - Math.max(one.left, other.left);
        const down = Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top);
        // A title's shadow has the same words.
        if (across * pixel > 1.5 && down * pixel > 1.5 && one.words !== other.words)
          found.overlapping.push(`${one.words} | ${other.words}`);
      }
    });
  }
  found.narrow = found.narrow.filter((line) => !wideNames.has(line.split(' | ')[0]!));
  return found;
}

export const illegibleOn = (page: Page): Promise<Illegible> => page.evaluate(findIllegible);

/** One line for each thing, for a person or a failed test to read. */
export const illegibleLines = (found: Illegible): string[] =>
  Object.entries(found).flatMap(([kind, all]) =>
    [...new Set(all as string[])].map((what) => `${kind}: ${what}`),
  );

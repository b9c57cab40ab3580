// For screens that are mostly words and pictures at fixed places: one call puts each of them into a container.
import type { GameObjects, Scene } from 'phaser';
import type { Area } from '../screen/fit.ts';
import { keyStop } from '../screen/key-stops.ts';
import { fitText, legible, rimmedStyle, textStyle } from '../text.ts';
import { CLICKABLE, COLORS } from '../theme.ts';
import { onClick } from '../widgets/press.ts';
import { addIcon, addPicture } from './pictures.ts';

type Container = GameObjects.Container;

export interface Lettering {
  color?: string;
  bold?: boolean;
  /** A dark rim, for words on a picture. */
  rim?: boolean;
  /** Which of its ends stands at x; otherwise its middle does. */
  from?: 'left' | 'center' | 'right';
  /** It is made smaller until it is no wider than this. */
  fit?: number;
  /** It breaks into lines of this width, and hangs from y. */
  wrap?: number;
}

const origins = { left: 0, center: 0.5, right: 1 } as const;

/** `y` is its middle, unless it wraps. */
export function putText(
  into: Container,
  x: number,
  y: number,
  words: string,
  size: number,
  { color, bold, rim, from = 'center', fit, wrap }: Lettering = {},
): GameObjects.Text {
  const shown = wrap === undefined ? size : legible(size, 'sentence');
  const style = rim ? rimmedStyle(shown, color) : textStyle(shown, color ?? COLORS.ink, bold ? '700' : '500');
  const lines = wrap === undefined ? {} : { wordWrap: { width: wrap } };
  const text = into.scene.add.text(x, y, words, { ...style, ...lines, align: from });
  into.add(text.setOrigin(origins[from], wrap === undefined ? 0.5 : 0));
  return fit === undefined ? text : fitText(text, fit, Math.min(size, 9));
}

export function putIcon(
  into: Container,
  name: string,
  x: number,
  y: number,
  size: number,
): GameObjects.Image | undefined {
  const icon = addIcon(into.scene, name, x, y, size);
  if (icon) into.add(icon);
  return icon;
}

export class Pen {
  readonly scene: Scene;
  /** Lies below everything that is added. */
  readonly g: GameObjects.Graphics;

  constructor(readonly view: Container) {
    this.scene = view.scene;
    this.g = this.layer();
  }

  add<Thing extends GameObjects.GameObject | GameObjects.GameObject[] | undefined>(thing: Thing): Thing {
    if (thing) this.view.add(thing);
    return thing;
  }

  /** For shapes over what has been added so far. */
  layer(): GameObjects.Graphics {
    return this.add(this.scene.add.graphics());
  }

  text(x: number, y: number, words: string, size: number, lettering?: Lettering): GameObjects.Text {
    return putText(this.view, x, y, words, size, lettering);
  }

  picture(key: string, x: number, y: number, size: number): GameObjects.Image | undefined {
    return this.add(addPicture(this.scene, key, x, y, size));
  }

  icon(name: string, x: number, y: number, size: number): GameObjects.Image | undefined {
    return putIcon(this.view, name, x, y, size);
  }

  /** Lets a place be pressed, by pointer or keys. */
  press({ x, y, w, h }: Area, name: string, press: () => void): GameObjects.Zone {
    const zone = this.scene.add.zone(x + w / 2, y + h / 2, w, h).setName(name);
    onClick(this.scene, keyStop(zone.setInteractive(CLICKABLE), { press }), press);
    return this.add(zone);
  }
}

/**
 * A part of a screen that is drawn anew whenever the plain record that it shows differs from the last one. News of
 * other things then takes no button from under a finger.
 */
export function redrawn<Shown>(
  parent: Container,
  draw: (pen: Pen, shown: Shown) => void,
): (shown: Shown) => void {
  const view = parent.scene.add.container();
  parent.add(view);
  let last: string | undefined;
  return (shown) => {
    const next = JSON.stringify([shown]);
    if (next === last) return;
    last = next;
    draw(new Pen(view.removeAll(true)), shown);
  };
}

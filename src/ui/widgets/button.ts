// The pill button that most of the game is pressed with.
import type { GameObjects, Scene } from 'phaser';
import { drawIcon } from '../drawing/icons.ts';
import { addPicture, hasTexture } from '../drawing/pictures.ts';
import { fitName, fitText, isCut, legible, rimmedStyle, textStyle } from '../text.ts';
import { CLICKABLE, COLORS } from '../theme.ts';
import { drawButtonBody } from './body.ts';
import { isWithin, watchPress, type Look } from './press.ts';
import { keyStop } from '../screen/key-stops.ts';

type Container = GameObjects.Container;
type Graphics = GameObjects.Graphics;
type Text = GameObjects.Text;

export interface ButtonOptions {
  color?: number;
  /** Of the label; otherwise it follows the height. */
  size?: number;
  /**
   * Must be written as `#rrggbb`: icons parse it as a hex number, and `#ffffff` is what gives the
   * words a rim.
   */
  textColor?: string;
  /** A vector icon before the label. */
  mark?: string;
  /** A small second line. */
  sub?: string;
  /** A vector icon before the second line. */
  subIcon?: string;
}

export interface Button extends Container {
  /**
   * Leaves the mark and the second line in their old colours.
   */
  recolor(color: number, textColor?: string, stroke?: { color: string; width: number }): void;
  setLabel(text: string): void;
  /** Only of a second line that has no icon. */
  setSub(text: string): void;
  /** A button that is off is faint and takes no presses. */
  setEnabled(on: boolean): void;
}

/** How far a finger may slip off the edge and still click, in canvas pixels. */
const clickSlack = 28;
/** How deep a button goes down. */
const travel = 4;
const lipHeight = 5;
/**
 * Asked anew at each use, since `legible` depends on the screen and the current magnification.
 */
const subLineSize = (): number => legible(12);
const disabledAlpha = 0.32;

export function makeButton(
  scene: Scene,
  x: number,
  y: number,
  w: number,
  h: number,
  label: string,
  action: () => void,
  options: ButtonOptions = {},
): Button {
  const { mark, sub, subIcon, textColor = '#ffffff' } = options;
  let color = options.color ?? COLORS.green;
  const size = options.size ?? Math.round(Math.min(24, 0.4 * h));

  const body = scene.add.graphics();
  const title = scene.add.text(0, 0, label, labelStyle(size, textColor)).setOrigin(0.5);
  const button = scene.add.container(x, y, [body, title]);
  // Raised by half a second line and its gap: if that line's size is 12, the title moves up by 7.
  title.y = sub === undefined ? 0 : -(subLineSize() + 2) / 2;
  // Two lines rather than cut words.
  if (isCut(fitText(title, w - 22, 9)) && sub === undefined)
    fitName(title.setText(label).setLineSpacing(-6), w - 22, 9);

  const ink = Number.parseInt(textColor.slice(1), 16);
  const markIcon = mark === undefined ? undefined : scene.add.graphics();
  // The icon's width and a gap of 6. At size 20 that is 17.6 + 6 = 23.6, so the title moves right
  // by 11.8 and both together stay centred.
  const markWidth = 0.88 * size + 6;
  const placeMark = (): void => {
    if (markIcon) markIcon.x = title.x - title.width / 2 - markWidth + 0.44 * size;
  };
  if (markIcon && mark !== undefined) {
    fitText(title, w - 22 - markWidth, 9);
    drawIcon(markIcon, mark, 0, 0, 0.44 * size, ink);
    markIcon.y = title.y;
    title.x = markWidth / 2;
    placeMark();
    button.add(markIcon);
  }

  const subLine = sub === undefined ? undefined : makeSubLine(scene, sub, subIcon, w, textColor);
  if (subLine) button.add(subLine.setY(size / 2 + 1));

  const draw = (look: Look): void => {
    drawPill(body, w, h, color, look);
  };
  draw('idle');

  let sunk = false;
  // May be told the same thing twice: `sunk` keeps the parts from moving again. The body, first in
  // the list, is redrawn lower instead of moved; whatever was added to the button later sinks with
  // the rest.
  const sink = (down: boolean): void => {
    draw(down ? 'down' : 'idle');
    if (sunk === down) return;
    sunk = down;
    for (const part of button.list.slice(1) as Text[]) part.y += down ? travel : -travel;
  };
  button.setSize(w, h + lipHeight).setInteractive(CLICKABLE);
  const press = watchPress(scene, button, {
    down: () => sink(true),
    // The button rises in either case, but the action runs only if the press counts and ends
    // within the slack around the button.
    up: ({ pointer, counts }) => {
      sink(false);
      if (counts && isWithin(button, pointer, clickSlack)) action();
    },
  });
  button.on('pointerover', () => press.held || draw('hover'));
  button.on('pointerout', () => press.held || draw('idle'));

  const calls: Omit<Button, keyof Container> = {
    recolor: (newColor, newTextColor, stroke) => {
      color = newColor;
      if (newTextColor !== undefined) title.setColor(newTextColor);
      if (stroke) title.setStroke(stroke.color, stroke.width);
      draw(sunk ? 'down' : 'idle');
    },
    setLabel: (text) => {
      // `fitText` only shrinks, so the full size is set again first; otherwise a short label would
      // stay as small as a long one before it. The mark then follows the new width.
      fitText(title.setText(text).setFontSize(legible(size)), w - 22 - (markIcon ? markWidth : 0), 10);
      placeMark();
    },
    setSub: (text) => {
      const line = subLine?.list[0];
      if (line && subIcon === undefined)
        fitText((line as Text).setText(text).setFontSize(subLineSize()), w - 22, 8);
    },
    setEnabled: (on) => {
      button.setAlpha(on ? 1 : disabledAlpha);
      if (on) button.setInteractive();
      else {
        // A press under way is dropped and the button raised first, so that it isn't left sunk
        // while it is off.
        press.cancel();
        sink(false);
        button.disableInteractive(true);
      }
    },
  };
  // `keyStop` is given `action` itself, so the check for slack in `up` has no part in it.
  return Object.assign(keyStop(button, { press: action }), calls);
}

/** White words need a rim to stand on a bright button, dark ones don't. */
function labelStyle(size: number, color: string, rim = Math.max(3, size / 5)): ReturnType<typeof textStyle> {
  const style =
    color.toLowerCase() === '#ffffff' ? rimmedStyle(size, color, rim) : textStyle(size, color, '700');
  return { ...style, align: 'center' };
}

function makeSubLine(
  scene: Scene,
  text: string,
  icon: string | undefined,
  w: number,
  color: string,
): Container {
  const words = scene.add.text(0, 0, text, labelStyle(subLineSize(), color, 3)).setOrigin(0.5);
  if (icon === undefined) return scene.add.container(0, 0, [fitText(words, w - 22, 8)]);
  fitText(words, w - 40, 8);
  const r = 6.48;
  const picture = scene.add.graphics({ x: -(words.width + 4) / 2 });
  drawIcon(picture, icon, 0, 0, r, Number.parseInt(color.slice(1), 16));
  // Shifts the words so that the icon, a gap of 4 and the words are centred as one. For words 60
  // wide the icon spans -38.48 to -25.52 and the words -21.52 to 38.48.
  words.x = (2 * r + 4) / 2;
  return scene.add.container(0, 0, [picture, words]);
}

/**
 * When sunk, the body moves down by 4 and loses its lip of 5, so its foot stays almost where the
 * lip ended.
 */
function drawPill(g: Graphics, w: number, h: number, color: number, look: Look): void {
  const sunk = look === 'down';
  drawButtonBody(g.clear(), color, {
    left: -w / 2,
    top: -h / 2 + (sunk ? travel : 0),
    w,
    h,
    r: Math.min(18, h / 2),
    lip: sunk ? 0 : lipHeight,
    shine: look === 'hover' ? 0.42 : 0.28,
    outline: 4,
  });
}

/** Puts a picture at the left end of a `makeButton` and makes room for it. */
export function addButtonIcon(
  scene: Scene,
  button: Container,
  key: string | undefined,
  w: number,
  size = 40,
): void {
  if (!key || !hasTexture(scene, key)) return;
  // Relies on the order in which `makeButton` adds its parts: the body, the title, then the mark
  // and the second line if there are any.
  const [, label, ...others] = button.list as [Graphics, Text, ...GameObjects.GameObject[]];
  const room = w - 22 - size - 16;
  fitText(label, room, 9);
  let half = label.width / 2;
  for (const line of others) {
    if (!isContainer(line)) continue;
    const texts = line.list.filter((part): part is Text => part.type === 'Text');
    for (const text of texts) {
      fitText(text, line.list.length > texts.length ? room - 22 : room, 8);
      half = Math.max(half, text.width / 2);
    }
  }
  const at = -w / 2 + 12 + size / 2;
  // How far the words must move to start 8 to the right of the picture. With `w` 200 and `size`
  // 40, `at` is -68: words 122 wide move by 21, while words 60 wide get -10 and stay where they
  // are.
  const shift = at + size / 2 + 8 + half;
  if (shift > 0) for (const part of [label, ...others]) (part as Text).x += shift;
  const disc = scene.add
    .graphics()
    .fillStyle(0xffffff, 0.28)
    .fillCircle(at, 0, size / 2 + 3);
  const picture = addPicture(scene, key, at, 0, size);
  // Added at the end of the list, so `sink` moves it too and the title keeps its second place.
  button.add(picture ? [disc, picture] : disc);
}

function isContainer(part: GameObjects.GameObject): part is Container {
  return part.type === 'Container';
}

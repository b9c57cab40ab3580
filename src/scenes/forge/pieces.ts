// Small things that both tabs of the forge are made of.
import { addPicture } from '../../ui/drawing/pictures.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import type { Pen } from '../../ui/drawing/pen.ts';
import type { Area } from '../../ui/screen/fit.ts';
import { COLORS } from '../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { darkFramePanel, framePanel } from '../../ui/widgets/panels.ts';
import { roundButton } from '../../ui/widgets/round-buttons.ts';
import { isTight, topBar } from './layout.ts';

export function addPanel(pen: Pen, { x, y, w, h }: Area, dark = false): void {
  pen.add((dark ? darkFramePanel : framePanel)(pen.layer(), x, y, w, h));
}

export interface Action {
  label: string;
  sub?: string;
  /** The second line is an amount of dust. */
  dust?: boolean;
  /** Name of a picture at its left end. */
  icon?: string;
  color: number;
  /** One that is not is slate, and does nothing. */
  open: boolean;
  press(): void;
}

/** By its middle. */
export function addAction(pen: Pen, { x, y, w, h }: Area, action: Action): void {
  const { label, sub, dust, icon, color, open, press } = action;
  const button = makeButton(pen.scene, x, y, w, h, label, () => open && press(), {
    color: open ? color : COLORS.slate,
    size: h > 50 ? 19 : 16,
    sub,
    subIcon: dust ? 'dust' : undefined,
  });
  if (icon && !(isTight && w < 180))
    addButtonIcon(pen.scene, button, iconKey(icon), w, w < 160 ? 28 : h - 18);
  // Drawn anew after each press, it stays the same button for whoever taps quickly.
  pen.add(button.setName(label));
}

/** Words and a round button at the right end of the top bar, which open a sheet of odds. */
export function addOddsLink(pen: Pen, label: string, open: () => void): void {
  const [x, y] = [topBar.x + topBar.w - 34, topBar.line];
  const { width } = pen.text(x - 28, y, label, 16, { color: COLORS.inkSoft, bold: true, from: 'right' });
  pen.press({ x: x - 32 - width, y: y - 22, w: width + 8, h: 44 }, label, open);
  const info = roundButton(pen.scene, x, y - 2, 17, 'info', open, { color: COLORS.blue, reach: 26 });
  pen.add(info.setName(label));
}

/** Buttons on a shelf's edges that turn it, as long as there is more that way. Answers how to show them. */
export function addShelfArrows(
  pen: Pen,
  { x, y, w, h }: Area,
  turn: (way: 1 | -1) => void,
): (up: boolean, down: boolean) => void {
  const arrow = (at: number, way: 1 | -1) => {
    const button = roundButton(pen.scene, x + w / 2, at, 14, 'up', () => turn(way), { color: COLORS.blue });
    return pen.add(button.setScale(1, -way));
  };
  const [top, bottom] = [arrow(y + 4, -1), arrow(y + h - 4, 1)];
  return (up, down) => {
    top.setVisible(up);
    bottom.setVisible(down);
  };
}

/** A price under a round button. */
export function addPriceTag(pen: Pen, x: number, y: number, price: number, affordable: boolean): void {
  const alpha = affordable ? 1 : 0.55;
  const { width } = pen.text(x + 9, y, String(price), 14, { bold: true }).setAlpha(alpha);
  pen.add(addPicture(pen.scene, iconKey('dust-heap'), x - width / 2 - 1, y - 1, 19))?.setAlpha(alpha);
}

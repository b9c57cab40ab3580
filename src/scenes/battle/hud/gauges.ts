// The vector shapes that the fight's buttons and bars are made of, and how they get onto the interface layer.
import Phaser from 'phaser';
import { addPictureGroup, type PictureGroup } from '../../../render/picture-group.ts';
import { darker, lighter } from '../../../ui/drawing/colours.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import { CLICKABLE, COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';

type Graphics = Phaser.GameObjects.Graphics;
type Layered = Phaser.GameObjects.GameObject & Phaser.GameObjects.Components.Depth;

/** What lies over what on the interface layer. */
export const hudDepths = {
  face: 60,
  picture: 61,
  text: 62,
  drop: 63,
  speech: 64,
  ring: 66,
  hint: 67,
  keyCap: 68,
  tip: 70,
} as const;

export const hudColors = {
  night: 0x231a14,
  panel: 0x1f3326,
  panelRim: 0x9fd68a,
  button: 0x33271d,
  warm: 0x7a4a22,
  idle: 0x7d8272,
  paleBlue: 0x8fd8f5,
} as const;

/** Puts an object onto the interface layer, among the others by its depth. */
export function addToHud<T extends Layered>(battle: BattleScene, object: T, depth: number): T {
  object.setDepth(depth);
  battle.layers.hud.add(object);
  battle.layers.hud.sort('depth');
  return object;
}

/** A container whose pictures cost much less than in Phaser's. */
export function addGroup(
  battle: BattleScene,
  x: number,
  y: number,
  parts: Phaser.GameObjects.GameObject[],
): PictureGroup {
  return addPictureGroup(battle).setPosition(x, y).add(parts);
}

/** An invisible place that answers presses. With a radius it is round. */
export function hudZone(battle: BattleScene, w: number, h: number, radius?: number): Phaser.GameObjects.Zone {
  const zone = battle.add.zone(0, 0, w, h);
  if (radius === undefined) zone.setInteractive(CLICKABLE);
  else {
    zone.setInteractive({
      ...CLICKABLE,
      hitArea: new Phaser.Geom.Circle(w / 2, h / 2, radius),
      hitAreaCallback: Phaser.Geom.Circle.Contains,
    });
  }
  return addToHud(battle, zone, hudDepths.face);
}

/** Switches a zone's input without forgetting its shape. */
export function enableZone(zone: Phaser.GameObjects.Zone, on: boolean): void {
  if (zone.input && zone.input.enabled !== on) zone.input.enabled = on;
}

/** A vector picture that is drawn again only when what it shows has changed. */
export class Sketch {
  private shown: string | undefined;

  constructor(readonly g: Graphics) {}

  show(state: string, draw: (g: Graphics) => void): void {
    if (state === this.shown) return;
    this.shown = state;
    draw(this.g.clear());
  }
}

export function addSketch(battle: BattleScene, depth: number = hudDepths.face): Sketch {
  return new Sketch(addToHud(battle, battle.add.graphics(), depth));
}

/** Colours a text anew only when it has another colour: that draws all of its letters again. */
export function tintText(text: Phaser.GameObjects.Text, color: string): void {
  if (text.style.color !== color) text.setColor(color);
}

// --- Shapes ----------------------------------------------------------------------------------------------

const top = -Math.PI / 2;

/** The raised disc of a button of the fight. */
export function drawDisc(g: Graphics, x: number, y: number, r: number, color: number): void {
  g.fillStyle(0x000000, 0.28).fillCircle(x + 1, y + 4, r + 1);
  g.fillStyle(COLORS.outline).fillCircle(x, y, r);
  g.fillStyle(darker(color, 0.25)).fillCircle(x, y, r - 2);
  g.fillStyle(color).fillCircle(x, y - 1.5, r - 4);
  g.fillStyle(lighter(color, 0.35), 0.3).fillEllipse(x, y - 0.45 * r, 1.25 * r, 0.7 * r);
}

export function drawRing(
  g: Graphics,
  x: number,
  y: number,
  r: number,
  color: number,
  width = 3,
  alpha = 1,
): void {
  g.lineStyle(width, color, alpha).strokeCircle(x, y, r);
}

/** The share still to wait, from twelve o'clock. */
export function drawPie(g: Graphics, x: number, y: number, r: number, share: number, alpha = 0.55): void {
  const part = Math.min(1, share);
  if (part <= 0) return;
  g.fillStyle(0x120d0a, alpha);
  if (part > 0.995) {
    g.fillCircle(x, y, r);
    return;
  }
  g.slice(x, y, r, top, top + part * 2 * Math.PI).fillPath();
}

export function drawArc(
  g: Graphics,
  x: number,
  y: number,
  r: number,
  share: number,
  color: number,
  width = 4,
  alpha = 1,
  from = top,
): void {
  if (share <= 0) return;
  g.lineStyle(width, color, alpha).beginPath();
  g.arc(x, y, r, from, from + Math.min(0.9999, share) * 2 * Math.PI).strokePath();
}

/** The moonshard's picture, about 2.9 times `size` high, or a drawn one on `g`. */
export function moonshardIcon(
  scene: Phaser.Scene,
  g: Graphics,
  x: number,
  y: number,
  size: number,
  color: number = hudColors.paleBlue,
): Phaser.GameObjects.Image | undefined {
  const key = ['fx_moonshard', 'drop_shard'].find((candidate) => scene.textures.exists(candidate));
  const picture = key && addPicture(scene, key, x, y, 2.9 * size);
  if (picture) return picture;
  drawIcon(g, 'shards', x, y, size, color);
  return undefined;
}

// From the simulation's field to the picture of the field, and on to the interface.
import type Phaser from 'phaser';
import type { StandPlace } from '../../td/content/road-maps.ts';
import { fieldFrame, laneY } from '../../td/rules/ground/field.ts';
import { battleCamera, hudFrame } from './camera.ts';
import type { CanvasPoint, HudPoint, WorldPoint } from './points.ts';

export const fieldX = (x: number): number => fieldFrame.boardLeft + (x / 100) * fieldFrame.colPx;
export const fieldY = (y: number): number => fieldFrame.fieldTop + y * fieldFrame.fieldScale;
export const fieldXInverse = (x: number): number => ((x - fieldFrame.boardLeft) / fieldFrame.colPx) * 100;
export const fieldYInverse = (y: number): number => (y - fieldFrame.fieldTop) / fieldFrame.fieldScale;

export const laneScreenY = (lane: number): number => fieldY(laneY(lane));
export const crystalBaseY = (): number => laneScreenY(2) + 2;
/** World y of the road's upper edge. */
export const roadTopY = fieldY(140);

const totemRowTop = 300;
export const totemRowY = (row: number, top = totemRowTop): number => top + 84 * row;

/** Depth of whatever stands at a world y: nearer is higher. */
export const depthForY = (y: number): number => 6 + y / 1000;

/** Depth of a figure on the road at a field y. */
export function laneDepth(y: number): number {
  return 9 + 0.01 * Math.min(3, Math.max(0, Math.round((y - laneY(0)) / 23)));
}

export const cellKey = (col: number, row: number): number => col * 64 + row;

/** Also when there is none on either side. */
export const sameStand = (one: StandPlace | undefined, other: StandPlace | undefined): boolean =>
  one?.col === other?.col && one?.row === other?.row;

export function worldToScreen(x: number, y: number): HudPoint {
  const { s, ox, oy } = battleCamera.world;
  return { x: (ox + x * s - hudFrame.x) / hudFrame.s, y: (oy + y * s) / hudFrame.s };
}

/** Puts a figure at a point of the world; facing 1 mirrors it, -1 shows it as it was drawn. */
export function placeFigure(
  figure: Phaser.GameObjects.Components.Transform,
  x: number,
  y: number,
  scale: number,
  facing: 1 | -1 = -1,
): void {
  const { s, ox, oy } = battleCamera.world;
  figure.setPosition(ox + x * s, oy + y * s);
  figure.setScale(-facing * scale * s, scale * s);
}

export function canvasToWorld(point: CanvasPoint): WorldPoint {
  const { s, ox, oy } = battleCamera.world;
  return { x: (point.x - ox) / s, y: (point.y - oy) / s };
}

export function canvasToHud(point: CanvasPoint): HudPoint {
  return { x: (point.x - hudFrame.x) / hudFrame.s, y: point.y / hudFrame.s };
}

/** How much larger words on the field are written: on a small screen they read like those of the interface. */
export const fieldWords = (): number => Math.min(1.7, Math.max(1, hudFrame.s / battleCamera.world.s));

export const degToRad = (degrees: number): number => (degrees * Math.PI) / 180;

/** On an ellipse, angles turning counter-clockwise from the right. */
export function polarPoint(
  x: number,
  y: number,
  rx: number,
  ry: number,
  degrees: number,
): { x: number; y: number } {
  const angle = degToRad(degrees);
  return { x: x + Math.cos(angle) * rx, y: y - Math.sin(angle) * ry };
}

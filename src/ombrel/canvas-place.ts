// Where a game object lies on the canvas. The framework answers this with a dozen number objects for each of hundreds
// of pictures in every frame, and the game stands still while they are swept up. Here the numbers stay in one array,
// and the fields behind the framework's properties are read, for those hand out number objects, too.
import type Phaser from 'phaser';

type Matrix = Phaser.GameObjects.Components.TransformMatrix;

export interface CanvasPlace {
  /** a, b, c, d, tx, ty: a point (x, y) of the object goes to (x a + y c + tx, x b + y d + ty). */
  readonly matrix: Float32Array;
  alpha: number;
}

export const newCanvasPlace = (): CanvasPlace => ({ matrix: new Float32Array(6), alpha: 1 });

/** What every object has that can be placed and be seen through. */
export interface Placeable {
  x: number;
  y: number;
  _scaleX: number;
  _scaleY: number;
  _rotation: number;
  _alpha: number;
  scrollFactorX: number;
  scrollFactorY: number;
}

/** The framework's types keep the first of these to themselves. */
interface Camera {
  matrix: Matrix;
  matrixCombined: Matrix;
  scrollX: number;
  scrollY: number;
}

const seen = new Float32Array(6);

/** What `inner` shows within `outer`; `out` may be one of them. */
function multiply(outer: Float32Array, inner: Float32Array, out: Float32Array): void {
  const a = outer[0]!;
  const b = outer[1]!;
  const c = outer[2]!;
  const d = outer[3]!;
  const ia = inner[0]!;
  const ib = inner[1]!;
  const ic = inner[2]!;
  const id = inner[3]!;
  const x = inner[4]!;
  const y = inner[5]!;
  out[0] = ia * a + ib * c;
  out[1] = ia * b + ib * d;
  out[2] = ic * a + id * c;
  out[3] = ic * b + id * d;
  out[4] = x * a + y * c + outer[4]!;
  out[5] = x * b + y * d + outer[5]!;
}

/** The same numbers as the framework's, to the last digit. */
export function placeOnCanvas(
  object: unknown,
  context: Phaser.Renderer.WebGL.DrawingContext,
  parent: Matrix | undefined,
  place: CanvasPlace,
): void {
  const { x, y, _scaleX, _scaleY, _rotation, _alpha, scrollFactorX, scrollFactorY } = object as Placeable;
  const camera = context.camera as unknown as Camera;
  const view = (context.useCanvas ? camera.matrixCombined : camera.matrix).matrix;
  // The framework's are longer: they end with the row of a full matrix.
  for (let at = 0; at < 6; at++) seen[at] = view[at]!;
  if (scrollFactorX !== 1 || scrollFactorY !== 1) {
    const left = camera.scrollX * (1 - scrollFactorX);
    const top = camera.scrollY * (1 - scrollFactorY);
    seen[4] = view[0]! * left + view[2]! * top + view[4]!;
    seen[5] = view[1]! * left + view[3]! * top + view[5]!;
  }
  if (parent) multiply(seen, parent.matrix, seen);
  const { matrix } = place;
  const cos = _rotation === 0 ? 1 : Math.cos(_rotation);
  const sin = _rotation === 0 ? 0 : Math.sin(_rotation);
  matrix[0] = cos * _scaleX;
  matrix[1] = sin * _scaleX;
  matrix[2] = -sin * _scaleY;
  matrix[3] = cos * _scaleY;
  matrix[4] = x;
  matrix[5] = y;
  multiply(seen, matrix, matrix);
  place.alpha = _alpha;
}

/** The same for an object in a group that lies at `outside`. */
export function placeInside(object: unknown, outside: CanvasPlace, place: CanvasPlace): void {
  const { x, y, _scaleX, _scaleY, _rotation, _alpha } = object as Placeable;
  const { matrix } = place;
  const cos = _rotation === 0 ? 1 : Math.cos(_rotation);
  const sin = _rotation === 0 ? 0 : Math.sin(_rotation);
  matrix[0] = cos * _scaleX;
  matrix[1] = sin * _scaleX;
  matrix[2] = -sin * _scaleY;
  matrix[3] = cos * _scaleY;
  matrix[4] = x;
  matrix[5] = y;
  multiply(outside.matrix, matrix, matrix);
  place.alpha = outside.alpha * _alpha;
}

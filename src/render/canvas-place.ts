// Where a game object lies on the canvas. Phaser boxes a dozen floats for each of hundreds of pictures in every frame
// to answer this, which doubles the work of the garbage collector. Here the numbers stay in typed arrays.
import type Phaser from 'phaser';

type Matrix = Phaser.GameObjects.Components.TransformMatrix;

export interface CanvasPlace {
  /** a, b, c, d, tx, ty: a point (x, y) of the object goes to (x a + y c + tx, x b + y d + ty). */
  readonly matrix: Float32Array;
  alpha: number;
}

export const newCanvasPlace = (): CanvasPlace => ({ matrix: new Float32Array(6), alpha: 1 });

// --- The numbers of an object ----------------------------------------------------------------------------

/** Where each number stands in the array of an object. */
export const field = {
  x: 0,
  y: 1,
  scaleX: 2,
  scaleY: 3,
  rotation: 4,
  alpha: 5,
  originX: 6,
  originY: 7,
} as const;

/** What Phaser calls them. */
const names = {
  x: field.x,
  y: field.y,
  _scaleX: field.scaleX,
  _scaleY: field.scaleY,
  _rotation: field.rotation,
  _alpha: field.alpha,
  _displayOriginX: field.originX,
  _displayOriginY: field.originY,
} as const;

type Placeable = Record<keyof typeof names, number> & {
  numbers?: Float64Array;
  scrollFactorX: number;
  scrollFactorY: number;
};

/** An object of a class that went through `keepNumbers`: writing into its array moves it. */
export interface KeepsNumbers {
  readonly numbers: Float64Array;
}

/** Objects of this class keep the numbers that place them in one array. */
export function keepNumbers(kind: { prototype: KeepsNumbers }): void {
  for (const [name, at] of Object.entries(names)) {
    Object.defineProperty(kind.prototype, name, {
      get(this: Placeable): number {
        return ownNumbers(this)[at]!;
      },
      set(this: Placeable, value: number) {
        ownNumbers(this)[at] = value;
      },
    });
  }
}

/** Phaser places an object before the constructor of its class can make the array. */
const ownNumbers = (object: Placeable): Float64Array =>
  (object.numbers ??= Float64Array.of(0, 0, 1, 1, 0, 1, 0, 0));

/** To write into, by `field`. Phaser's own objects have no such array. */
export const numbersOf = (object: KeepsNumbers): Float64Array => object.numbers;

const others = new Float64Array(8);

/** Of any object, to read only: one of Phaser's own has them copied, until the next call. */
export function readNumbers(object: unknown): Float64Array {
  const { numbers } = object as Placeable;
  if (numbers) return numbers;
  const other = object as Placeable;
  others[field.x] = other.x;
  others[field.y] = other.y;
  others[field.scaleX] = other._scaleX;
  others[field.scaleY] = other._scaleY;
  others[field.rotation] = other._rotation;
  others[field.alpha] = other._alpha;
  others[field.originX] = other._displayOriginX;
  others[field.originY] = other._displayOriginY;
  return others;
}

// --- Its place -------------------------------------------------------------------------------------------

/** Phaser's types keep the first of these to themselves. */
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

/** The same numbers as Phaser's, to the last digit. */
export function placeOnCanvas(
  object: unknown,
  context: Phaser.Renderer.WebGL.DrawingContext,
  parent: Matrix | undefined,
  place: CanvasPlace,
): void {
  const { scrollFactorX, scrollFactorY } = object as Placeable;
  const camera = context.camera as unknown as Camera;
  const view = (context.useCanvas ? camera.matrixCombined : camera.matrix).matrix;
  // Phaser's are longer: they end with the row of a full matrix.
  for (let at = 0; at < 6; at++) seen[at] = view[at]!;
  if (scrollFactorX !== 1 || scrollFactorY !== 1) {
    const left = camera.scrollX * (1 - scrollFactorX);
    const top = camera.scrollY * (1 - scrollFactorY);
    seen[4] = view[0]! * left + view[2]! * top + view[4]!;
    seen[5] = view[1]! * left + view[3]! * top + view[5]!;
  }
  if (parent) multiply(seen, parent.matrix, seen);
  placeWithin(seen, readNumbers(object), place);
}

/** The same for an object in a group that lies at `outside`; `numbers` are the object's own. */
export function placeInside(numbers: Float64Array, outside: CanvasPlace, place: CanvasPlace): void {
  placeWithin(outside.matrix, numbers, place);
  place.alpha *= outside.alpha;
}

function placeWithin(outer: Float32Array, numbers: Float64Array, place: CanvasPlace): void {
  const { matrix } = place;
  const scaleX = numbers[field.scaleX]!;
  const scaleY = numbers[field.scaleY]!;
  const rotation = numbers[field.rotation]!;
  const cos = rotation === 0 ? 1 : Math.cos(rotation);
  const sin = rotation === 0 ? 0 : Math.sin(rotation);
  matrix[0] = cos * scaleX;
  matrix[1] = sin * scaleX;
  matrix[2] = -sin * scaleY;
  matrix[3] = cos * scaleY;
  matrix[4] = numbers[field.x]!;
  matrix[5] = numbers[field.y]!;
  multiply(outer, matrix, matrix);
  place.alpha = numbers[field.alpha]!;
}

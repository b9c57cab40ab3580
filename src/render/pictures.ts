// Pictures of the field are drawn much smaller than they are: theirs keep clean outlines at every size.
import Phaser from 'phaser';
import { keepNumbers, newCanvasPlace, numbersOf, placeOnCanvas } from './canvas-place.ts';
import { openQuadBatch } from './quad-batch.ts';
import { addSmoothTexture, makeCanvas, powerOfTwo } from './smooth-texture.ts';
import { isPlain, writePicture } from './write-picture.ts';

type Image = Phaser.GameObjects.Image;

const whole = 'whole';

/** Where a loaded picture lies with mipmaps: in a texture of its own, or on a shared sheet. */
interface Place {
  texture: string;
  frame: string;
}
const places = new Map<string, Place>();
/** Phaser's own empty picture, for one that has not arrived yet. */
const empty: Place = { texture: '__DEFAULT', frame: '__BASE' };

function placeOf(scene: Phaser.Scene, key: string): Place {
  let place = places.get(key);
  if (!place) {
    if (!scene.textures.exists(key)) return empty;
    place = { texture: `${key}~smooth`, frame: whole };
    const picture = scene.textures.get(key).getSourceImage() as HTMLImageElement;
    const texture = addSmoothTexture(scene.textures, place.texture, picture);
    texture.add(whole, 0, 0, 0, picture.width, picture.height);
    places.set(key, place);
  }
  return place;
}

/** Lets a loaded picture go, and its copy with mipmaps unless that lies on a shared sheet. */
export function dropPicture({ textures }: Phaser.Scene, key: string): void {
  const copy = places.get(key);
  if (copy?.frame === whole) {
    textures.remove(copy.texture);
    places.delete(key);
  }
  if (textures.exists(key)) textures.remove(key);
}

type Renderer = Phaser.Renderer.WebGL.WebGLRenderer;
type Context = Phaser.Renderer.WebGL.DrawingContext;
type Matrix = Phaser.GameObjects.Components.TransformMatrix;
type DrawPicture = (
  renderer: Renderer,
  picture: FieldPicture,
  context: Context,
  parentMatrix?: Matrix,
) => void;

const phaserImage = Phaser.GameObjects.Image.prototype as unknown as { renderWebGL: DrawPicture };

const place = newCanvasPlace();

/** There are hundreds of them in a fight, so they write themselves into the batch. */
export class FieldPicture extends Phaser.GameObjects.Image {
  declare readonly numbers: Float64Array;

  renderWebGL(renderer: Renderer, picture: FieldPicture, context: Context, parentMatrix?: Matrix): void {
    const { camera } = context;
    if (!camera || !isPlain(picture)) {
      phaserImage.renderWebGL(renderer, picture, context, parentMatrix);
      return;
    }
    if (picture.input) camera.addToRenderList(picture);
    placeOnCanvas(picture, context, parentMatrix, place);
    writePicture(picture, numbersOf(picture), place, openQuadBatch(renderer, context), context);
  }
}

keepNumbers(FieldPicture);

export function addSmoothImage(scene: Phaser.Scene, key: string, x = 0, y = 0): FieldPicture {
  const { texture, frame } = placeOf(scene, key);
  return scene.add.existing(new FieldPicture(scene, x, y, texture, frame));
}

/** Lets an image show another loaded picture. */
export function showPicture(image: Image, key: string): void {
  const { texture, frame } = placeOf(image.scene, key);
  if (image.texture.key !== texture) image.setTexture(texture, frame);
  else if (image.frame.name !== frame) image.setFrame(frame);
}

/** A new depth has the whole display list sorted, so the old one is not set again. */
export function putAtDepth(object: Phaser.GameObjects.Components.Depth, depth: number): void {
  if (object.depth !== depth) object.setDepth(depth);
}

// --- Sheets ----------------------------------------------------------------------------------------------

const sheetWidth = 2048;
/** Keeps neighbours out of a picture's mipmaps. */
const gap = 8;

/**
 * Puts loaded pictures that are shown together onto one texture, which the renderer then binds once. Keys without
 * a picture are left out.
 */
export function shareSheet(scene: Phaser.Scene, name: string, keys: readonly string[]): void {
  if (scene.textures.exists(name)) return;
  const pictures = keys
    .filter((key) => scene.textures.exists(key) && !places.has(key))
    .map((key) => ({ key, image: scene.textures.get(key).getSourceImage() as HTMLImageElement }))
    .toSorted((one, other) => other.image.height - one.image.height);
  if (pictures.length === 0) return;
  let [x, y, row] = [0, 0, pictures[0]!.image.height];
  const spots = pictures.map(({ key, image }) => {
    if (x + image.width > sheetWidth) {
      x = 0;
      y += row + gap;
      row = image.height;
    }
    const spot = { key, image, x, y };
    x += image.width + gap;
    return spot;
  });
  const sheet = makeCanvas(sheetWidth, powerOfTwo(y + row));
  const context = sheet.getContext('2d')!;
  for (const spot of spots) context.drawImage(spot.image, spot.x, spot.y);
  const texture = addSmoothTexture(scene.textures, name, sheet);
  for (const { key, image, x: left, y: top } of spots) {
    texture.add(key, 0, left, top, image.width, image.height);
    places.set(key, { texture: name, frame: key });
  }
}

// --- Drawn once ------------------------------------------------------------------------------------------

/** Draws a picture once and keeps it for as long as the game runs; answers its key. */
export function bakePicture(
  scene: Phaser.Scene,
  key: string,
  [width, height]: readonly [number, number],
  draw: (g: Phaser.GameObjects.Graphics) => void,
): string {
  if (scene.textures.exists(key)) {
    const known = scene.textures.getFrame(key);
    if (known.width !== width || known.height !== height)
      console.error(`[pictures] "${key}" is drawn in two sizes: whoever comes second sees the other's`);
    return key;
  }
  const g = scene.make.graphics({}, false);
  draw(g);
  const canvas = makeCanvas(width, height);
  g.generateTexture(canvas, width, height);
  g.destroy();
  addSmoothTexture(scene.textures, key, canvas).add(whole, 0, 0, 0, width, height);
  return key;
}

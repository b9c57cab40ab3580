// The picture of the square shows the crystal. Once it is lost, grass and stones from beside it are laid over it.
import type { GameObjects, Scene } from 'phaser';
import { FRAME } from '../../ui/screen/fit.ts';

/** Columns of the picture that are copied to others of the same rows; places in units of the picture. */
interface Patch {
  key: string;
  from: readonly [left: number, right: number];
  to: readonly [left: number, right: number];
  rows: readonly [top: number, bottom: number];
}

const patches: readonly Patch[] = [
  { key: 'dais_stones', from: [700, 800], to: [584, 700], rows: [462, 530] },
  { key: 'dais_grass', from: [762, 830], to: [560, 724], rows: [278, 482] },
];
/** How softly a patch ends, as a share of it. */
const softness = 0.1;

/** Lays the patches; what it returns puts them where the picture is. */
export function emptyDais(scene: Scene, square: GameObjects.Image): () => void {
  const laid = patches.map((patch) => {
    if (!scene.textures.exists(patch.key)) cutPatch(scene, square, patch);
    return { patch, image: scene.add.image(0, 0, patch.key).setTint(square.tintTopLeft) };
  });
  return () => {
    const unit = square.displayWidth / FRAME.w;
    for (const { patch, image } of laid) {
      const { to, rows } = patch;
      image
        .setPosition(
          square.x + ((to[0] + to[1]) / 2 - FRAME.w / 2) * unit,
          square.y + ((rows[0] + rows[1]) / 2 - FRAME.h / 2) * unit,
        )
        .setDisplaySize((to[1] - to[0]) * unit, (rows[1] - rows[0]) * unit);
    }
  };
}

function cutPatch(scene: Scene, square: GameObjects.Image, { key, from, rows }: Patch): void {
  const scale = square.width / FRAME.w;
  const [x, y, w, h] = [from[0], rows[0], from[1] - from[0], rows[1] - rows[0]].map((at) => at * scale);
  const canvas = scene.textures.createCanvas(key, w, h);
  if (!canvas) return;
  const { context } = canvas;
  const picture = square.texture.getSourceImage() as HTMLImageElement;
  context.drawImage(picture, x!, y!, w!, h!, 0, 0, w!, h!);
  context.globalCompositeOperation = 'destination-in';
  for (const [right, down] of [
    [w!, 0],
    [0, h!],
  ] as const) {
    const edge = context.createLinearGradient(0, 0, right, down);
    for (const at of [0, 1]) edge.addColorStop(at, '#0000');
    for (const at of [softness, 1 - softness]) edge.addColorStop(at, '#000f');
    context.fillStyle = edge;
    context.fillRect(0, 0, w!, h!);
  }
  canvas.refresh();
}

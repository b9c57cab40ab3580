// Small still pictures of monsters for lists and tips.
import type Phaser from 'phaser';
import { chimeraKey, loadChimera, spawnChimera } from '../../../ombrel/monsters/chimera-loader.ts';
import { addDrawnPicture, makeCanvas } from '../../../render/smooth-texture.ts';
import type { MonsterDef } from '../../../td/content/monsters.ts';
import { hudFrame } from '../camera.ts';

/** Figures are drawn so much larger first, which keeps thin lines. */
const oversize = { times: 16, atMost: 2048 } as const;
const room = { width: 4, height: 6, below: 3 } as const;

/** Whichever fight asked first: its picture serves all. */
const pending = new Map<string, Promise<string | undefined>>();

/** The key of a square picture `size` interface units wide, or nothing when it cannot be made. */
export function monsterThumb(
  scene: Phaser.Scene,
  def: MonsterDef,
  size: number,
): Promise<string | undefined> {
  const pixels = Math.max(16, Math.round(size * hudFrame.s));
  // By night monsters wear other colours.
  const key = `mthumb_${chimeraKey(def.slug)}_${pixels}`;
  if (scene.textures.exists(key)) return Promise.resolve(key);
  const known = pending.get(key);
  if (known) return known;
  const job = makeThumb(scene, def, size, pixels, key)
    .catch(() => undefined)
    .finally(() => pending.delete(key));
  pending.set(key, job);
  return job;
}

async function makeThumb(
  scene: Phaser.Scene,
  def: MonsterDef,
  size: number,
  pixels: number,
  key: string,
): Promise<string | undefined> {
  await loadChimera(scene, def.slug);
  if (!scene.sys.isActive()) return undefined;
  const side = Math.min(oversize.atMost, oversize.times * pixels);
  const picture = await drawFigure(scene, def, size, side, `${key}_big`);
  if (!picture) return undefined;
  if (!scene.textures.exists(key)) addDrawnPicture(scene.textures, key, reduceTo(picture, pixels));
  return key;
}

function drawFigure(
  scene: Phaser.Scene,
  def: MonsterDef,
  size: number,
  side: number,
  key: string,
): Promise<HTMLImageElement | undefined> {
  const figure = spawnChimera(scene, def.slug, 0, 0).setActive(false).setVisible(false);
  const target = scene.textures.addDynamicTexture(key, side, side);
  try {
    if (!target) return Promise.resolve(undefined);
    const { x0, x1, y0, w, h } = figure.drawnBounds();
    const fit = Math.min(
      0.034 * def.scale,
      (size - room.height) / Math.max(1, h),
      (size - room.width) / Math.max(1, w),
    );
    const zoom = side / size;
    const scale = fit * zoom;
    const bottom = side - room.below * zoom;
    figure.setScale(scale).setPosition(side / 2 - ((x0 + x1) / 2) * scale, bottom + y0 * scale);
    target.draw(figure.setVisible(true)).render();
    return new Promise((resolve) => {
      target.snapshot((image) => resolve(image instanceof HTMLImageElement ? image : undefined));
    });
  } finally {
    figure.destroy();
    scene.textures.remove(key);
  }
}

/** Halves a picture while it can, then takes the last step at once. */
function reduceTo(picture: HTMLImageElement, side: number): HTMLCanvasElement {
  let from: HTMLImageElement | HTMLCanvasElement = picture;
  for (let next = picture.width; ;) {
    next = next / 2 >= side ? Math.floor(next / 2) : side;
    const canvas = makeCanvas(next, next);
    const context = canvas.getContext('2d')!;
    context.imageSmoothingQuality = 'high';
    context.drawImage(from, 0, 0, next, next);
    if (next === side) return canvas;
    from = canvas;
  }
}

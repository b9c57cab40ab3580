import type Phaser from 'phaser';
import { expect, it, vi } from 'vitest';
import { ImagePool } from './image-pool.ts';

/** Notes the last values given to each setter. */
vi.mock('../render/pictures.ts', () => ({
  putAtDepth: () => {},
  showPicture: () => {},
  addSmoothImage: () => {
    const image: object = new Proxy(
      { given: {} as Record<string, unknown[]> },
      {
        get: (own, name: string) =>
          name === 'given' ? own.given : (...values: unknown[]) => ((own.given[name] = values), image),
      },
    );
    return image;
  },
}));

it('a picture that has faded and turned comes back as good as new', () => {
  const pool = new ImagePool({} as Phaser.Scene);
  const used = pool.take('mote', 1).setAlpha(0).setRotation(2).setFlip(true, false);
  pool.giveBack(used);
  expect(pool.take('spark', 2) === used).toBe(true);
  expect((used as unknown as { given: object }).given).toMatchObject({
    setVisible: [true],
    setAlpha: [1],
    setRotation: [0],
    setFlip: [false, false],
  });
});

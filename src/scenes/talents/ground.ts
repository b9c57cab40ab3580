// The strip of grass that the tree and the buttons stand on.
import { Math as Maths, type GameObjects } from 'phaser';
import { TALENT_GROUND } from './layout.ts';

const grass = { back: 0xdbe0ae, front: 0xc9d293 } as const;

export function drawGround(g: GameObjects.Graphics): GameObjects.Graphics {
  const { x, y, w, h } = TALENT_GROUND;
  const bank = (top: number, rise: number, turn: number): void => {
    const edge = Array.from(
      { length: 41 },
      (_, n) => new Maths.Vector2(x + (n * w) / 40, top - rise * Math.sin(turn + n / 6.4)),
    );
    g.fillPoints([new Maths.Vector2(x, y + h), ...edge, new Maths.Vector2(x + w, y + h)], true);
  };
  g.fillStyle(grass.back);
  bank(y + 2, 4, 0);
  // Blades in threes, each a little taller than its neighbours.
  for (let n = 0; n < 34; n++) {
    const [foot, tall] = [x + 14 + n * 36.4 + 9 * Math.sin(n * 2.3), 9 + 3 * Math.sin(n * 1.7)];
    for (const lean of [-1, 0, 1])
      g.fillTriangle(
        foot + 4 * lean - 2,
        y + 6,
        foot + 4 * lean + 2,
        y + 6,
        foot + 8 * lean,
        y + Math.abs(2 * lean) - tall,
      );
  }
  g.fillStyle(grass.front);
  bank(y + 12, 5, 2.2);
  return g;
}

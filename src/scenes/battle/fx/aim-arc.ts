// The glowing arc from a shooter to whatever it is told to go for.
import type Phaser from 'phaser';
import { drawAimIcon } from '../../../ui/drawing/icons.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import type { BattleScene } from '../battle-scene.ts';
import { SHOT_ART, type ShotStyle } from '../constants.ts';
import type { CanvasPoint } from '../points.ts';

/**
 * Draws a curved pointer from a shooter to the point aimed at, anew on each call of draw(). The
 * two ends and a bend between them make a quadratic curve, and the line, the running dots, the
 * motes and the flying shot are placed on it by a share from 0 to 1. Positions are canvas pixels,
 * and sizes are multiplied by the camera's scale. The constructor makes the game objects once, and
 * they stay until destroy().
 */
const depth = { line: 12.06, motes: 12.07, head: 12.08 } as const;
const moteCount = 14;
const dots = 28;

interface Arc {
  from: CanvasPoint;
  to: CanvasPoint;
  bend: CanvasPoint;
}

/** Bows upward, and a straight one to the right. */
function arcBetween(from: CanvasPoint, to: CanvasPoint, s: number): Arc {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  // At least 1, so that two ends on the same spot don't divide by zero.
  const length = Math.max(1, Math.hypot(dx, dy));
  // The middle is pushed sideways by 0.38 of the length, up to a limit. At scale 1, (0, 0) to
  // (100, 0) gives a push of 38 and a bend at (50, -38). The sign turns with dx, so an arc to the
  // left bows upward as well.
  const push = Math.min(150 * s, 0.38 * length) * (Math.sign(dx) || (dy > 0 ? 1 : -1));
  const bend = {
    x: (from.x + to.x) / 2 + (dy / length) * push,
    y: (from.y + to.y) / 2 - (dx / length) * push,
  };
  return { from, to, bend };
}

function pointOn({ from, to, bend }: Arc, u: number): CanvasPoint {
  // The weights add up to 1: halfway they are 0.25, 0.5 and 0.25, so the curve passes below the
  // bend without touching it.
  const [a, b, c] = [(1 - u) ** 2, 2 * u * (1 - u), u ** 2];
  return { x: a * from.x + b * bend.x + c * to.x, y: a * from.y + b * bend.y + c * to.y };
}

function angleOn({ from, to, bend }: Arc, u: number): number {
  // The slope of the curve without its factor of 2, which makes no difference to an angle.
  const x = (1 - u) * (bend.x - from.x) + u * (to.x - bend.x);
  const y = (1 - u) * (bend.y - from.y) + u * (to.y - bend.y);
  return Math.atan2(y, x);
}

export class AimArc {
  private readonly g: Phaser.GameObjects.Graphics;
  private readonly motes: Phaser.GameObjects.Image[];
  private readonly head: Phaser.GameObjects.Image | undefined;
  private readonly headHeight: number;

  constructor(
    private readonly battle: BattleScene,
    style: ShotStyle,
    private readonly color: number,
  ) {
    const { add } = battle;
    const { cls, h, tint } = SHOT_ART[style];
    this.headHeight = h;
    this.g = add.graphics().setDepth(depth.line);
    const keys = [0, 1, 2, 3].map((n) => `mote_${cls}_${n}`).filter((key) => hasTexture(battle, key));
    // Without any loaded picture there are no motes, and `n % keys.length` never divides by 0.
    const count = keys.length > 0 ? moteCount : 0;
    this.motes = Array.from({ length: count }, (_, n) =>
      add.image(0, 0, keys[n % keys.length]!).setDepth(depth.motes),
    );
    if (hasTexture(battle, `shot_${style}`)) {
      this.head = add.image(0, 0, `shot_${style}`).setDepth(depth.head);
      if (tint !== undefined) this.head.setTint(tint);
    }
  }

  destroy(): void {
    for (const part of [this.g, ...this.motes, this.head]) part?.destroy();
  }

  draw(time: number, from: CanvasPoint, to: CanvasPoint, onTarget: boolean): void {
    const { s } = this.battle.worldFit();
    const arc = arcBetween(from, to, s);
    const color = onTarget ? this.color : 0xffffff;
    const strength = onTarget ? 1 : 0.6;
    const g = this.g.clear();
    g.lineStyle(7 * s, color, 0.2)
      .beginPath()
      .moveTo(from.x, from.y);
    for (let n = 1; n <= 28; n++) {
      const { x, y } = pointOn(arc, n / 28);
      g.lineTo(x, y);
    }
    g.strokePath();
    for (let n = 0; n < dots; n++) {
      // In 900 ms each dot moves on to the place of the next one, so the restart can't be seen.
      const u = (n + ((time / 900) % 1)) / dots;
      const swell = Math.sin(Math.PI * u);
      const { x, y } = pointOn(arc, u);
      g.fillStyle(color, 0.25 + 0.55 * swell).fillCircle(x, y, (1.6 + 1.4 * swell) * s);
    }
    this.drawMotes(arc, time, s, strength);
    this.drawHead(arc, time, s, strength);
    const pulse = onTarget ? 1 + 0.12 * Math.sin(time / 90) : 1;
    drawAimIcon(g, to.x, to.y, 19 * s * pulse, 0x2a1c12, 0.5);
    drawAimIcon(g, to.x, to.y, 17 * s * pulse, color, onTarget ? 1 : 0.85);
  }

  private drawMotes(arc: Arc, time: number, s: number, strength: number): void {
    this.motes.forEach((mote, n) => {
      const u = (time / 900 + n / this.motes.length) % 1;
      const swell = Math.sin(Math.PI * u);
      const { x, y } = pointOn(arc, u);
      const across = angleOn(arc, u) + Math.PI / 2;
      // Each mote sways across the path by up to 6 scaled pixels, out of step with its neighbours.
      const off = 6 * s * Math.sin(time / 140 + 1.7 * n);
      mote.setPosition(x + off * Math.cos(across), y + off * Math.sin(across));
      // Divided by the picture's own height, so pictures of different sizes look equally large.
      mote.setScale((14 * (0.7 + 0.5 * swell) * s) / mote.height).setAlpha(swell * strength);
      mote.setRotation(((n % 9) - 4) * 0.001 * time);
    });
  }

  private drawHead(arc: Arc, time: number, s: number, strength: number): void {
    if (!this.head) return;
    const u = (time / 650) % 1;
    const { x, y } = pointOn(arc, u);
    const angle = angleOn(arc, u);
    const scale = (this.headHeight * this.battle.style.shots.fly * s) / this.head.height;
    this.head.setPosition(x, y).setRotation(angle).setScale(scale);
    // A shot flying left would be upside down from the rotation alone.
    this.head.setFlipY(Math.cos(angle) < 0);
    this.head.setAlpha(Math.min(1, 2.5 * Math.sin(Math.PI * u)) * strength);
  }
}

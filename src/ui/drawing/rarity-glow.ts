// Light around gear that is worth a second look.
import type { GameObjects, Scene } from 'phaser';
import type { GearDef } from '../../td/content/gear.ts';
import { COLORS, RARITY_COLORS } from '../theme.ts';

type Graphics = GameObjects.Graphics;
type Gear = Pick<GearDef, 'rarity'>;

/** A pulsing light behind epic gear; mystic gear gets a turning ring as well. */
export function rarityGlow(scene: Scene, { rarity }: Gear, x: number, y: number, size: number): Graphics[] {
  if (rarity === 'rare') return [];
  const mystic = rarity === 'mystic';
  const glow = scene.add.graphics({ x, y }).fillStyle(RARITY_COLORS[rarity], mystic ? 0.14 : 0.11);
  for (let k = 6; k >= 1; k--) glow.fillCircle(0, 0, size * (0.42 + k * 0.06));
  animate(scene, glow, {
    alpha: { from: 0.35, to: 1 },
    scale: { from: 0.94, to: 1.08 },
    duration: mystic ? 900 : 1300,
    ease: 'Sine.easeInOut',
    yoyo: true,
  });
  return mystic ? [glow, turningRing(scene, x, y, 0.7 * size)] : [glow];
}

function turningRing(scene: Scene, x: number, y: number, r: number): Graphics {
  const ring = scene.add.graphics({ x, y });
  for (let quarter = 0; quarter < 4; quarter++) {
    const from = (quarter * Math.PI) / 2;
    const to = from + 0.6;
    ring.lineStyle(3, COLORS.gold, 0.95).beginPath();
    ring.arc(0, 0, r, from, to).strokePath();
    const bead = { x: r * Math.cos(to), y: r * Math.sin(to) };
    ring.fillStyle(0xfff6dc, 1).fillCircle(bead.x, bead.y, 2.6);
    ring.lineStyle(1.5, COLORS.gold, 1).strokeCircle(bead.x, bead.y, 2.6);
  }
  animate(scene, ring, { angle: 360, duration: 5200 });
  return ring;
}

/** A star that twinkles now and then on the item's corner. */
export function raritySparkle(
  scene: Scene,
  { rarity }: Gear,
  x: number,
  y: number,
  size: number,
): Graphics[] {
  if (rarity === 'rare') return [];
  const star = scene.add.graphics({ x: x + 0.28 * size, y: y - 0.28 * size }).setBlendMode('ADD');
  const long = Math.max(4, 0.13 * size);
  const half = 0.22 * long;
  star.fillStyle(0xffffff, 1);
  star.fillTriangle(0, -long, half, 0, -half, 0).fillTriangle(0, long, half, 0, -half, 0);
  star.fillTriangle(-long, 0, 0, half, 0, -half).fillTriangle(long, 0, 0, half, 0, -half);
  star.setScale(0).setAlpha(0);
  animate(scene, star, {
    scale: 1,
    alpha: 1,
    angle: 90,
    duration: 380,
    ease: 'Sine.easeOut',
    yoyo: true,
    delay: Math.random() * 1200,
    repeatDelay: rarity === 'mystic' ? 1400 : 2600,
  });
  return [star];
}

/** Moves for as long as the object lives. */
function animate(scene: Scene, target: Graphics, config: object): void {
  const tween = scene.tweens.add({ ...config, targets: target, repeat: -1 });
  target.once('destroy', () => tween.remove());
}

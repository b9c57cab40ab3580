// Light around gear that is worth a second look.
import type { GameObjects, Scene } from 'phaser';
import type { GearDef } from '../../td/content/gear.ts';
import { COLORS, RARITY_COLORS } from '../theme.ts';
import { addBaked, bakedDetail } from '../../render/baked.ts';

/**
 * Builds the moving light for a piece of gear and returns the objects in an array, which is empty
 * for 'rare'. Soft shapes are painted through addBaked under names that carry the values they
 * depend on, while the star is drawn straight into a Graphics. Both ways end in animate, which
 * ties an endless tween to the life of its object.
 */
type Image = GameObjects.Image;
type Graphics = GameObjects.Graphics;
type Gear = Pick<GearDef, 'rarity'>;

/** A pulsing light behind epic gear; mystic gear gets a turning ring as well. */
export function rarityGlow(scene: Scene, { rarity }: Gear, x: number, y: number, size: number): Image[] {
  if (rarity === 'rare') return [];
  const mystic = rarity === 'mystic';
  // Half of this is 0.8 of size, just enough for the largest circle below, whose radius is 0.78 of
  // size.
  const side = 1.6 * size;
  const glow = addBaked(scene, `glow_${rarity}_${size}`, side, side, (g) => {
    g.fillStyle(RARITY_COLORS[rarity], mystic ? 0.14 : 0.11);
    // Faint discs shrink and pile up, so the light grows towards the middle. At size 100 the radii
    // run 78, 72 and so on down to 48, and six layers of 0.14 cover about 0.6 there.
    for (let k = 6; k >= 1; k--) g.fillCircle(0, 0, size * (0.42 + k * 0.06));
  }).setPosition(x, y);
  // The tween sets the scale outright, so both ends must carry the division by bakedDetail.
  animate(scene, glow, {
    alpha: { from: 0.43, to: 1 },
    scale: { from: 0.94 / bakedDetail, to: 1.08 / bakedDetail },
    duration: mystic ? 900 : 1300,
    ease: 'Sine.easeInOut',
    yoyo: true,
  });
  return mystic ? [glow, turningRing(scene, x, y, 0.7 * size)] : [glow];
}

function turningRing(scene: Scene, x: number, y: number, r: number): Image {
  // A bead reaches 2.6 plus half its line, about 3.4, beyond r; the 5 leaves room for it.
  const side = 2 * (r + 5);
  const ring = addBaked(scene, `glow_ring_${r}`, side, side, (g) => {
    for (let quarter = 0; quarter < 4; quarter++) {
      const from = (quarter * Math.PI) / 2;
      const to = from + 0.6;
      g.lineStyle(3, COLORS.gold, 0.95).beginPath();
      g.arc(0, 0, r, from, to).strokePath();
      // The bead sits at the arc's far end, which leads as the ring turns clockwise.
      const bead = { x: r * Math.cos(to), y: r * Math.sin(to) };
      g.fillStyle(0xfff6dc, 1).fillCircle(bead.x, bead.y, 2.6);
      g.lineStyle(1.5, COLORS.gold, 1).strokeCircle(bead.x, bead.y, 2.6);
    }
  }).setPosition(x, y);
  // A full turn ends where it began, so the repeat shows no jump.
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
  // Hidden until the delay is over; the tween starts from these zeros and yoyos back to them.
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
function animate(scene: Scene, target: Image | Graphics, config: object): void {
  const tween = scene.tweens.add({ ...config, targets: target, repeat: -1 });
  // A tween with repeat -1 does not end by itself and would go on working on a destroyed object.
  target.once('destroy', () => tween.remove());
}

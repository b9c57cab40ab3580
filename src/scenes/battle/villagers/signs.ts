// The signs that bob over the banker and the smith, and the smith's anvil.
import type Phaser from 'phaser';
import { addBaked } from '../../../render/baked.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { addIcon } from '../../../ui/drawing/pictures.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { figureScale } from '../constants.ts';
import { addFieldZone } from '../control/field-zones.ts';
import { depthForY } from '../geometry.ts';
import type { VillagerSpot } from '../hooks.ts';
import { hudColors } from '../hud/gauges.ts';

type Image = Phaser.GameObjects.Image;

const radius = 15;
const night = 0x1d2233;
const pouch = 0xe9b949;
/**
 * `lift` is the height of the sign over the villager's spot at normal size, `dot` the colour of
 * its signal.
 */
const looks = {
  bank: { lift: 88, dot: hudColors.paleBlue },
  smith: { lift: 104, dot: THEME.accent },
} as const;
/** A moonshard falls into the bank's sign, and it glints: the ends of both, and of the rest after them, in ms. */
const deposit = { fallen: 650, glinted: 1030, again: 2600 } as const;
const anvilSpot = { x: 12, y: 368, size: 46 } as const;

/**
 * A sign is one container of baked pictures. Its movements keep out of each other's way by using
 * different properties: draw sets the container's height and visibility, hover its scale, and mark
 * the dot alone.
 */
export class Sign {
  /** Of its middle, in the world. */
  readonly y: number;
  /**
   * Everything that bobs and grows together; its y swings around the fixed `y`.
   */
  private readonly c: Phaser.GameObjects.Container;
  private readonly halo: Phaser.GameObjects.Container;
  private readonly dot: Image;
  /**
   * The falling moonshard and its glint, which only the bank has.
   */
  private readonly coin: { shard: Image; glint: Phaser.GameObjects.Container } | undefined;

  constructor(
    private readonly battle: BattleScene,
    trade: keyof typeof looks,
    spot: VillagerSpot,
  ) {
    const { lift, dot } = looks[trade];
    const bake = (name: string, draw: (g: Phaser.GameObjects.Graphics) => void): Image =>
      addBaked(battle, `sign_${name}`, 44, 44, draw);
    // Taller figures need a higher sign: at the usual creature scale the lift counts in full, at
    // twice that scale the bank's 88 becomes 176.
    this.y = spot.y - (lift * spot.scale) / figureScale.creature;
    const anvil = trade === 'smith' ? addIcon(battle, 'anvil', 0, 0, 1.7 * radius) : undefined;
    // The name follows the drawing: a bare disc under the anvil, or one with its icon baked in. A
    // smith whose anvil picture is missing gets the arrow under a name of its own.
    const disc = bake(anvil ? 'disc' : trade, (g) => {
      g.fillStyle(0x000000, 0.28).fillCircle(1.5, 2, radius).fillStyle(night, 0.92).fillCircle(0, 0, radius);
      g.lineStyle(2.2, THEME.accent).strokeCircle(0, 0, radius);
      if (anvil) return;
      drawIcon(g, trade === 'bank' ? 'pouch' : 'up', 0, 0, 9, pouch);
      if (trade === 'bank') drawIcon(g, 'shards', 0, 2.5, 4.2, hudColors.paleBlue);
    });
    this.halo = battle.add.container(0, 0, [
      bake('halo', (g) => g.fillStyle(THEME.accent).fillCircle(0, 0, radius + 4)),
    ]);
    this.dot = bake(`dot_${trade}`, (g) =>
      g.fillStyle(night).fillCircle(11, -11, 5.5).fillStyle(dot).fillCircle(11, -11, 4),
    );
    // The order is the order of drawing: halo at the back, then the disc, the anvil if there is
    // one, and the dot on top.
    this.c = battle.add.container(spot.x, this.y, [this.halo, disc, ...(anvil ? [anvil] : []), this.dot]);
    if (trade === 'bank') {
      const shard = bake('shard', (g) => drawIcon(g, 'shards', 0, 0, 4.5, hudColors.paleBlue));
      const glint = battle.add.container(8, -8, [bake('glint', drawGlint)]);
      this.coin = { shard, glint };
      this.c.add([shard, glint]);
    }
    // The depth comes from the villager's feet, not from the height of the sign, and the small
    // extra puts it just in front of what stands on the same spot. The outer container stays
    // still, so bobbing does not touch the depth.
    battle.layers.inWorld(battle.add.container(0, 0, [this.c]).setDepth(depthForY(spot.y) + 0.01));
  }

  /** The dot says that there is something in the bank, or something to forge. */
  mark(on: boolean): void {
    this.dot.setVisible(on);
  }

  /**
   * Scales the whole sign; draw does not reset it, so one call holds until the next.
   */
  hover(on: boolean): void {
    this.c.setScale(on ? 1.18 : 1);
  }

  /**
   * Everything follows from the time alone, with nothing carried over between frames. The halo's
   * alpha swings from 0.12 to 0.24 and its scale from 1 to 1.16. The sign is hidden while another
   * village is in view.
   */
  draw(time: number): void {
    const pulse = 0.5 + 0.5 * Math.sin(time / 300);
    this.c.setVisible(this.battle.viewsOwn).setY(this.y + 2.5 * Math.sin(time / 380));
    this.halo.setAlpha(0.12 + 0.12 * pulse).setScale(1 + 0.16 * pulse);
    if (!this.coin) return;
    const now = time % deposit.again;
    // Runs from 0 to 1 in the first 650 ms and then stays at 1, where the shard's alpha is 0 until
    // the next round.
    const fall = Math.min(1, now / deposit.fallen);
    // Below 0 before the shard has landed and above 1 after 1030 ms. At 840 ms it is 0.5, which
    // gives half the alpha and full size.
    const glint = (now - deposit.fallen) / (deposit.glinted - deposit.fallen);
    // The square makes the shard speed up: halfway through the time it has gone from -28 to just
    // -22, at the end it is at -4. It fades in over the first fifth and out over the last.
    this.coin.shard.setY(-28 + 24 * fall * fall).setAlpha(Math.min(1, 5 * fall, 5 * (1 - fall)));
    this.coin.glint
      .setVisible(glint > 0 && glint < 1)
      .setAlpha(1 - glint)
      .setScale(0.33 + 0.67 * Math.sin(Math.PI * glint));
  }
}

function drawGlint(g: Phaser.GameObjects.Graphics): void {
  g.fillStyle(0xffffff);
  // Four thin triangles form a star; each pass draws one upright and one level arm, with the sign
  // choosing the side.
  for (const way of [6, -6]) g.fillTriangle(0, way, 1.4, 0, -1.4, 0).fillTriangle(way, 0, 0, 1.4, 0, -1.4);
}

/** It answers like the smith. */
export function addAnvil(
  battle: BattleScene,
  tapped: () => void,
): { picture: Image; zone: Phaser.GameObjects.Zone } | undefined {
  const { x, y, size } = anvilSpot;
  // The origin is at the foot, so y is where the anvil stands and can also set its depth.
  const picture = addIcon(battle, 'anvil', x, y, size)?.setOrigin(0.5, 1);
  if (!picture) return undefined;
  battle.layers.inWorld(battle.add.container(0, 0, [picture]).setDepth(depthForY(y)));
  // The picture was scaled to its size already, so hovering multiplies that value and leaving
  // restores it; a plain 1 would change its size.
  const { scale } = picture;
  // The zone reaches up from the foot, so its middle lies half a size higher, at 368 - 23 = 345,
  // and it is 58 on each side for an easier tap.
  const zone = addFieldZone(battle, 'villager', { x, y: y - size / 2, w: size + 12, h: size + 12 }, tapped);
  zone
    .on('pointerover', () => picture.setScale(1.12 * scale))
    .on('pointerout', () => picture.setScale(scale));
  return { picture, zone };
}

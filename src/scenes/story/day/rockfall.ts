// The rocks that are dropped once, on the last boss: the skull beside their stump, its twin over the boss, and the fall.
import type Phaser from 'phaser';
import { shake } from '../../../fx/shake.ts';
import type { Lamp } from '../../../td/content/night-lights.ts';
import type { Rockfall as Rocks, ScreenPoint } from '../../../td/content/road-maps.ts';
import { lastBossMonster } from '../../../td/rules/horde/last-boss.ts';
import type { SimEvent } from '../../../td/state/events.ts';
import { sfx } from '../../../ui/audio.ts';
import { iconKey } from '../../../ui/drawing/keys.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import { canvasToWorld } from '../../battle/geometry.ts';
import { tintText } from '../../battle/hud/gauges.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { rockSpot } from '../floors.ts';
import { rockfallBlock } from '../rules/works.ts';
import { Badge } from './badge.ts';
import { addStone } from './pile.ts';
import { orderUnless, villageDepths, type Village } from './village.ts';

const skull = iconKey('boss-skull');

/** A badge with a second ring, which pulses. */
interface Skull {
  badge: Badge;
  ring: Phaser.GameObjects.Arc;
}

/**
 * Two skulls give the same order: `post` stands at the rocks' place, `mark` follows the last boss.
 * While the board's `rockfalls` is undefined the rocks still hang; once it is set, frame hides
 * both skulls and `light` gives no lamp. The fall itself is drawn from the event, not from the
 * board.
 */
export class Rockfall implements BattleUnit {
  private readonly post: Skull;
  private readonly mark: Skull;
  private readonly count: Phaser.GameObjects.Text;

  constructor(
    private readonly village: Village,
    private readonly rocks: Rocks,
  ) {
    // Just a starting place for the mark, which drawMark moves to the boss in each frame that
    // shows it.
    const at = rockSpot(village.config, rocks);
    this.post = this.makeSkull('rocks', at, villageDepths.badges);
    this.mark = this.makeSkull('rock mark', at, villageDepths.rockMark);
    this.count = village.battle.add.text(0, 26, '', rimmedStyle(14)).setOrigin(0.5);
    // Inside the badge's view, so the count hides with the post.
    this.post.badge.view.add(this.count);
  }

  get light(): Lamp | undefined {
    const { battle, config } = this.village;
    return battle.viewing.rockfalls === undefined ? config.rockLight : undefined;
  }

  frame(time: number): void {
    const { battle, config } = this.village;
    const { sim, viewing: board } = battle;
    const hanging = board.rockfalls === undefined;
    // Not looked up once the rocks are down, and an undefined boss is what hides the mark.
    const boss = hanging ? lastBossMonster(sim, board) : undefined;
    // The block is worked out for the board in view, while the tap in makeSkull asks about the
    // player's own; canActHere has to hold as well.
    const ready = battle.canActHere && rockfallBlock(sim, board, config.floor) === undefined;
    // Gold when the rocks can be dropped, red when the boss is there but they cannot, and none
    // otherwise, which also leaves the post not lively.
    const rim = ready ? COLORS.gold : boss && COLORS.red;

    const { badge, ring } = this.post;
    badge.view.setVisible(hanging);
    badge.show({ art: skull, size: 24, lively: rim !== undefined, rim });
    // Alpha swings between 0.05 and 0.65, about once in 1.1 seconds, as `time` is in milliseconds.
    ring.setVisible(ready).setAlpha(0.35 + 0.3 * Math.sin(time / 180));
    const need = this.rocks.stone;
    // Capped at the price: with 45 in stock and a need of 30 it reads 30/30.
    this.count.setText(`${Math.min(need, board.stock.stone)}/${need}`);
    tintText(this.count, board.stock.stone >= need ? THEME.accentText : '#ffffff');
    this.drawMark(boss?.id, ready ? COLORS.gold : COLORS.red, time / 1000);
  }

  onEvent(event: SimEvent): void {
    if (event.kind !== 'rockfall') return;
    const { battle } = this.village;
    sfx.crumble();
    shake(battle, 380, 0.008);
    // Without a spot for the boss, the sound and the shake are all that happens.
    const spot = battle.monsters.monsterSpot(event.monster);
    if (spot) this.rocksLand(canvasToWorld(spot), event.dealt);
  }

  destroy(): void {}

  private makeSkull(name: string, at: ScreenPoint, depth: number): Skull {
    const { battle, config } = this.village;
    // The block is asked for at the tap and not when the badge is built, since stock and boss
    // change in between.
    const drop = (): void =>
      void orderUnless(battle, rockfallBlock(battle.sim, battle.myBoard, config.floor), { kind: 'rockfall' });
    const badge = new Badge(battle, at, 16, depth).onTap(name, 28, drop);
    const ring = battle.add.circle(0, 0, 21).setStrokeStyle(3, COLORS.gold);
    // As part of the view the ring moves and hides with its badge; drawMark need not place it.
    badge.view.add(ring);
    return { badge, ring };
  }

  /** Over the boss's bar while that is seen; beside it at the top of the screen. */
  private drawMark(boss: number | undefined, color: number, seconds: number): void {
    const { monsters } = this.village.battle;
    const { badge, ring } = this.mark;
    // Both come in canvas units and are converted together below. If either is missing the mark is
    // hidden, and nothing further is drawn.
    const x = boss === undefined ? undefined : monsters.monsterSpot(boss)?.x;
    const y = boss === undefined ? undefined : monsters.monsterBarTop(boss);
    badge.view.setVisible(x !== undefined && y !== undefined);
    if (x === undefined || y === undefined) return;
    const bar = canvasToWorld({ x, y });
    // The mark's middle would lie 58 above the bar and must stay 26 below the screen's top edge.
    // With that edge at 0, a bar at 84 has room; at 83 the mark goes 72 to the right, level with
    // the bar.
    const hasRoom = bar.y - 58 >= canvasToWorld({ x, y: 0 }).y + 26;
    const pulse = Math.sin(5 * seconds);
    badge.show({ art: skull, size: 26, lively: true, rim: color });
    badge.view.setPosition(
      hasRoom ? bar.x : bar.x + 72,
      (hasRoom ? bar.y - 58 : bar.y) + 4 * Math.sin(2.6 * seconds),
    );
    badge.view.scale *= 1 + 0.08 * pulse;
    // Swings with the same pulse as the badge: scale 0.9 to 1.1, alpha 0.3 to 0.65.
    ring
      .setStrokeStyle(3, color)
      .setScale(1 + pulse / 10)
      .setAlpha(0.475 + 0.175 * pulse);
  }

  private rocksLand({ x, y }: ScreenPoint, dealt: number): void {
    const { battle } = this.village;
    const { add, layers, tweens } = battle;
    const layer = layers.inWorld(add.container().setDepth(villageDepths.guide));
    for (let n = 0; n < 6; n++) {
      // Six stones in sizes 26, 34 and 42, spread evenly from 35 left to 35 right of the boss and
      // starting 260 above.
      const stone = addStone(battle, n, 26 + 8 * (n % 3))
        .setPosition(x + (n - 2.5) * 14, y - 260)
        .setAngle(47 * n);
      layer.add(stone);
      const fall = {
        y: y - 8 - 10 * (n % 2),
        angle: stone.angle + 160,
        delay: 70 * n,
        duration: 380,
        ease: 'Quad.easeIn',
      };
      // Chained, so that a stone shrinks and fades only after it has landed. The last starts at
      // 350 ms, lands at 730 and is gone at 1150.
      tweens.chain({ targets: stone, tweens: [fall, { scale: 0.6 * stone.scale, alpha: 0, duration: 420 }] });
    }
    if (dealt > 0) {
      // Shown in hundredths of what was dealt: 1234 reads -12. When nothing was dealt there are no
      // words.
      const words = add
        .text(x, y - 60, `-${Math.round(dealt / 100)}`, rimmedStyle(22, THEME.accentText))
        .setOrigin(0.5);
      layer.add(words);
      tweens.add({ targets: words, y: y - 100, alpha: 0, delay: 500, duration: 1100 });
    }
    // The words last longest, 500 + 1100 = 1600 ms, so the layer must not go before then.
    battle.time.delayedCall(1700, () => layer.destroy());
  }
}

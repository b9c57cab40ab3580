// Berry bushes: what they carry, how they are picked, and who has dozed off beside them.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { treeInReach, treeSpots } from '../../../td/rules/ground/field.ts';
import { gatherTicks, mostBerries } from '../../../td/rules/hero/hero.ts';
import type { Board, Tower } from '../../../td/state/records.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { ringColors } from '../constants.ts';
import { fieldWords } from '../geometry.ts';
import type { SceneryProp } from '../hooks.ts';
import { drawArc, tintText } from '../hud/gauges.ts';
import type { WorldPoint } from '../points.ts';

/**
 * Keeps one record for each scenery picture that stands on a berry spot, and brings its tint,
 * words and picking ring in line with the viewed board. hook makes the records and ties their end
 * to that of the picture; drawBerries then compares the board with what a record last showed. The
 * index of the tree links treeSpots, the board's trees and the gathering under way. The same pass
 * sends up a drifting letter from creatures that sleep.
 */
interface Bush {
  image: Phaser.GameObjects.Image;
  /** Its place among the ground's trees. */
  tree: number;
  badge: Phaser.GameObjects.Text;
  /**
   * World y of the bush's upper end; it stays the same where a small screen puts the badge
   * elsewhere.
   */
  top: number;
  /** What the badge and the colour of the bush tell. */
  ripe: number | undefined;
  picking: boolean;
}

const bare = 0xb8c2b0;
const besideStand = 70;

export class Bushes {
  private bushes: Bush[] = [];
  private readonly progress: Phaser.GameObjects.Graphics;
  /** When each sleeping creature sends up its next "z". */
  private readonly nextZ = new Map<number, number>();

  constructor(private readonly battle: BattleScene) {
    this.progress = battle.add.graphics();
    battle.layers.front.add(this.progress);
  }

  /** A bush of the scenery that stands on one of the ground's berry spots. */
  hook(image: Phaser.GameObjects.Image, prop: SceneryProp): void {
    const { battle } = this;
    // The match is exact, without tolerance: a prop that is off by a fraction counts as plain
    // scenery and is left alone.
    const tree = treeSpots().findIndex(({ x, y }) => x === prop.x && y === prop.y);
    if (tree < 0) return;
    battle.animateBush(image, tree);
    // A little over half the drawn height: a picture 200 high at scale 0.5 gives 52.
    const rise = image.height * prop.scale * 0.52;
    // Beside a stand it leaves the creature's face free.
    const isCrowded = battle
      .ground()
      .stands.some(({ x, y }) => x > prop.x && Math.hypot(x - prop.x, y - prop.y) < besideStand);
    const badge = battle.add.text(prop.x, prop.y - rise, '', rimmedStyle(11));
    // With an x origin of 1 the words end at the bush and run to the left, away from the stand,
    // since isCrowded looks only at stands with a larger x.
    badge.setOrigin(isCrowded ? 1 : 0.5, 1);
    // On a phone the crystal's larger words come close, and the two would read as one line.
    if (isSmallScreen()) {
      // A crowded bush gets its words to the left of the picture at half the rise; any other gets
      // them just below its foot.
      if (isCrowded)
        badge.setPosition(prop.x - (image.width * prop.scale) / 2, prop.y - rise / 2).setOrigin(1, 0.5);
      else badge.setY(prop.y + 4).setOrigin(0.5, 0);
    }
    battle.layers.front.add(badge);
    // Held for the destroy handler, because bounce tweens this object and not the image.
    // image.data has to exist by now, or this line throws.
    const { values } = image.data;
    image.once('destroy', () => {
      battle.tweens.killTweensOf([image, values]);
      badge.destroy();
      this.bushes = this.bushes.filter((bush) => bush.image !== image);
    });
    // ripe starts as undefined, which equals no number, so the first drawBerries sets tint and
    // words even at 0.
    this.bushes.push({ image, tree, badge, top: prop.y - rise, ripe: undefined, picking: false });
  }

  /** Where a bush ends, with room for its words. */
  top(tree: number): WorldPoint | undefined {
    const bush = this.bushes.find((one) => one.tree === tree);
    // Undefined for a tree that has no hooked bush.
    return bush && { x: treeSpots()[tree]!.x, y: bush.top - bush.badge.displayHeight };
  }

  bounce(tree: number): void {
    const { battle } = this;
    const bush = this.bushes.find((one) => one.tree === tree);
    const spot = treeSpots()[tree];
    if (!bush || !spot) return;
    // The squash goes to sx and sy in the image's data, not to its own scale; yoyo takes them
    // back, 220 ms in all.
    battle.tweens.add({
      targets: bush.image.data.values,
      sx: 1.1,
      sy: 0.92,
      duration: 110,
      ease: 'Quad.easeOut',
      yoyo: true,
    });
    battle.effects.rings.push({ x: spot.x, y: spot.y - 40, t: 0, color: 0xe2413f });
  }

  /** Creatures of another board have the same ids. */
  forgetSleepers(): void {
    // Otherwise a sleeper could wait for a time set for its namesake. With no entry the time
    // counts as 0, so its letter comes at once.
    this.nextZ.clear();
  }

  drawBerries(time: number): void {
    const { battle } = this;
    const board = battle.viewing;
    const reached = this.treeInReach();
    // The ring's layer is shared by the bushes, so it is cleared once before the loop and not
    // inside it.
    this.progress.clear();
    for (const bush of this.bushes) {
      const { image, tree, badge } = bush;
      // A tree that the board has no entry for counts as bare.
      const ripe = board.trees[tree]?.ripe ?? 0;
      // On somebody else's board the ripe berries show, but neither the picking words nor the
      // ring.
      const gather = battle.viewsOwn && board.gather?.tree === tree ? board.gather : undefined;
      const picking = gather !== undefined;
      // Tint and words change only with these two values; what follows is worked out anew on each
      // call.
      if (bush.ripe !== ripe || bush.picking !== picking) {
        bush.ripe = ripe;
        bush.picking = picking;
        image.setTint(ripe > 0 ? 0xffffff : bare);
        badge.setText(badgeText(ripe, picking));
      }
      // Scaled before it is measured, because the rectangle given to writesOver has to be the one
      // on screen. The badge hides where that call says yes.
      badge.setScale(fieldWords());
      const { displayWidth, displayHeight } = badge;
      badge.setVisible(!battle.marks.writesOver({ ...badge.getTopLeft(), displayWidth, displayHeight }));
      tintText(badge, gather || reached === tree ? THEME.accentText : '#ffffff');
      const spot = treeSpots()[tree];
      if (!gather || !spot) continue;
      drawArc(this.progress, spot.x, spot.y - 50, 22, 1, 0x2a1c12, 6, 0.7);
      // The share that is done, over the dark full ring: with a quarter of gatherTicks left it is
      // 1 - 0.25 = 0.75.
      drawArc(this.progress, spot.x, spot.y - 50, 22, 1 - gather.left / gatherTicks, ringColors.gold, 4);
    }
    this.floatSleep(board, time);
  }

  /**
   * Asks about the player's own board even while another is viewed. The answer is -1, which
   * matches no bush, when the hero is missing or dead, carries the most berries or cannot act
   * here.
   */
  private treeInReach(): number {
    const { battle } = this;
    const { hero, berries } = battle.myBoard;
    const can = hero?.deadTicks === 0 && berries < mostBerries && battle.canActHere;
    return can ? treeInReach(battle.myBoard, hero.x, hero.y) : -1;
  }

  private floatSleep(board: Board, time: number): void {
    if (!board.towers.some(sleeps)) return;
    for (const tower of board.towers) {
      const { id, col, row } = tower;
      if (!sleeps(tower) || time < (this.nextZ.get(id) ?? 0)) continue;
      // The next letter comes 650 to 1100 ms later; the random part keeps sleepers out of step.
      this.nextZ.set(id, time + 650 + Math.random() * 450);
      const { x, y } = this.battle.plotAt(col, row);
      // Whole sizes from 14 to 19.
      const size = 14 + Math.floor(Math.random() * 6);
      const z = this.battle.add.text(x + 10, y - 30, 'z', rimmedStyle(size, '#cfd8ff', 3)).setOrigin(0.5);
      this.battle.layers.front.add(z);
      // Rises 36 while it fades for 1300 ms, longer than the wait for the next, so two letters of
      // one sleeper can be seen together.
      this.battle.tweens.add({
        targets: z,
        x: z.x + 10 + Math.random() * 8,
        y: z.y - 36,
        alpha: 0,
        duration: 1300,
        ease: 'Sine.easeOut',
        onComplete: () => z.destroy(),
      });
    }
  }
}

const sleeps = ({ sleepTicks }: Tower): boolean => sleepTicks > 0;

function badgeText(ripe: number, picking: boolean): string {
  // Picking goes before the count, so the number is hidden while the hero gathers.
  if (picking) return translate('picking...');
  if (ripe === 1) return translate('1 ripe');
  return ripe > 1 ? translate('{n} ripe', { n: ripe }) : '';
}

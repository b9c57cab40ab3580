// The walkers' flag. It, or its badge, is dragged to wherever on their way they are to hold.
import type Phaser from 'phaser';
import { sfx } from '../../../ui/audio.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import { COLORS } from '../../../ui/theme.ts';
import { canvasToWorld, depthForY, fieldWords } from '../../battle/geometry.ts';
import { hudColors, Sketch } from '../../battle/hud/gauges.ts';
import { isDrag, isTap } from '../../battle/taps.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { translate } from '../../../i18n/translate.ts';
import { rallySpot } from '../floors.ts';
import { rallyNearest, rallyNow, rallyPoint } from '../rules/works.ts';
import { Badge } from './badge.ts';
import { villageDepths, type Village } from './village.ts';

type Pointer = Phaser.Input.Pointer;

export const rallyFlagKey = 'rally_flag';

/** How far from the middle of its cloth the flag can be taken. */
const flagReach = 26;
/** The middle of a creature over its stump. */
const bodyHeight = 24;

/**
 * A drag starts in take (from the badge) or takeFlag (from the flag), pull changes its distance,
 * and plant ends it with at most one order. The board is not touched before that: frame draws the
 * drag's distance while there is one, and the board's otherwise.
 */
export class Rally implements BattleUnit {
  private readonly badge: Badge;
  private readonly flag: Phaser.GameObjects.Image | undefined;
  private readonly shadow: Phaser.GameObjects.Ellipse;
  private readonly flagLayer: Phaser.GameObjects.Container;
  private readonly tether: Sketch;
  /** `tells`: a tap means the flag, and nobody else under the pointer. */
  private drag: { pointer: Pointer; distance: number; tells: boolean } | undefined;

  constructor(private readonly village: Village) {
    const { battle, config } = village;
    this.badge = new Badge(battle, rallySpot(config, battle.crystalMiddle()), 16);
    this.badge.zone('rally', 24).on('pointerdown', (pointer: Pointer) => this.take(pointer));
    this.shadow = battle.add.ellipse(0, 0, 24, 8, 0x000000, 0.3);
    this.flag = addPicture(battle, rallyFlagKey, 0, 0, 34);
    // flat() drops the empty list that takes the flag's place when there is no picture; the shadow
    // then marks the spot alone.
    this.flagLayer = battle.layers.inWorld(battle.add.container(0, 0, [this.shadow, this.flag ?? []].flat()));
    this.tether = new Sketch(battle.layers.graphics(villageDepths.bars));
    battle.input
      .on('pointerdown', this.takeFlag, this)
      .on('pointermove', this.pull, this)
      .on('pointerup', this.plant, this)
      .on('pointerupoutside', this.plant, this);
  }

  frame(): void {
    const { battle, config } = this.village;
    const { drag, badge } = this;
    badge.show({ art: rallyFlagKey, size: 26, lively: true, rim: drag ? COLORS.gold : hudColors.paleBlue });
    const distance = drag?.distance ?? rallyNow(battle.myBoard, config.floor);
    // The string is made of the two things that vary in this drawing: the distance, and whether
    // the flag is being dragged.
    this.tether.show(`${distance} ${drag !== undefined}`, (g) => {
      const { x, y } = rallyPoint(config.floor, distance);
      this.shadow.setPosition(x, y + 1);
      // The cloth's middle is 4 right of and 15 above the foot. takeFlag measures from the same
      // point, so the two must change together.
      this.flag?.setPosition(x + 4, y - 15).setTint(drag ? 0xffe9a8 : 0xffffff);
      this.flagLayer.setDepth(depthForY(y + 2));
      if (!drag) return;
      g.lineStyle(2, COLORS.gold, 0.5).lineBetween(badge.at.x, badge.at.y, x, y - 14);
      g.fillStyle(COLORS.gold, 0.35).fillEllipse(x, y, 46, 18);
    });
  }

  /**
   * Without an argument it ends whatever drag there is; with a pointer, just that pointer's. No
   * order is given, so the flag goes back to the board's distance.
   */
  endDrags(taken = this.drag?.pointer): void {
    if (taken === this.drag?.pointer) this.drag = undefined;
  }

  destroy(): void {}

  private take(pointer: Pointer): void {
    const { battle, config } = this.village;
    if (!battle.canActHere || battle.paused) return;
    sfx.tick();
    battle.panels.closeAll();
    // Starts from where the flag stands, so a press that never moves gives no order. A tap on the
    // badge can mean nobody else, hence `tells`.
    this.drag = { pointer, distance: rallyNow(battle.myBoard, config.floor), tells: true };
  }

  /** Whoever stands by the flag still answers a tap. A drag means whichever of the two was nearer. */
  private takeFlag(pointer: Pointer, hits: Phaser.GameObjects.GameObject[]): void {
    const { battle, config } = this.village;
    // Phaser tells the badge's zone of a press before it tells the scene, so a drag that take has
    // just begun is already set here and is kept.
    if (this.drag || !battle.canActHere || battle.paused) return;
    // Anything but ground under the pointer takes the press for itself. An empty list passes.
    if (!hits.every((hit) => battle.gestures.groundZones.has(hit))) return;
    const distance = rallyNow(battle.myBoard, config.floor);
    const foot = rallyPoint(config.floor, distance);
    const { x, y } = canvasToWorld(pointer);
    // With the foot at (100, 200), a press at (104, 185) is 0 away.
    const away = Math.hypot(x - foot.x - 4, y - foot.y + 15);
    const stand = battle.placing.holdsCreature(pointer) && battle.placing.standUnder(pointer, hits[0]);
    const stump = stand && battle.plateAt(stand.col, stand.row);
    if (away > flagReach * fieldWords()) return;
    // The press has also picked up a creature here. If its body is nearer than the cloth, the drag
    // is left to the creature.
    if (stump && Math.hypot(x - stump.x, y - stump.y + bodyHeight) < away) return;
    const isOthers = battle.storyDay?.walkerAt(pointer) ?? battle.pointer.monsterAt(pointer);
    this.drag = { pointer, distance, tells: hits.length === 0 && isOthers === undefined };
  }

  private pull(pointer: Pointer): void {
    const { drag } = this;
    // Also returns when nothing is dragged, and keeps a second finger from moving the first one's
    // flag.
    if (drag?.pointer !== pointer) return;
    const { battle, config } = this.village;
    // One press may hold both the creature and the flag. Once it proves a drag, the creature is
    // let go so that just the flag follows.
    if (isDrag(pointer) && battle.placing.holdsCreature(pointer)) battle.placing.endDrags();
    // The button came up without plant hearing of it, so the drag is dropped without an order.
    if (!pointer.isDown) this.drag = undefined;
    // A finger that only trembles on the badge must not call the walkers home.
    else if (!isTap(pointer)) drag.distance = rallyNearest(config.floor, canvasToWorld(pointer));
  }

  private plant(pointer: Pointer): void {
    const { battle, config } = this.village;
    const { drag } = this;
    if (drag?.pointer !== pointer) return;
    // Cleared before any of the returns below, so a cancelled press or a pause leaves no drag
    // behind.
    this.drag = undefined;
    if (pointer.wasCanceled || battle.paused) return;
    // Compared with the board as it is at release, not at the press. From 40, a release at 41.5
    // orders nothing and one at 42 does.
    const moved = Math.abs(drag.distance - rallyNow(battle.myBoard, config.floor)) >= 2;
    if (moved && battle.issue.issue({ kind: 'rally', d: drag.distance })) sfx.select();
    else if (drag.tells && isTap(pointer))
      battle.speech.say(translate('Drag the flag onto the road. The walkers hold wherever it stands.'));
  }
}

// The first moves of a fight, pointed out where they are made. Whoever has made one is not told again.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { addBaked } from '../../../render/baked.ts';
import { treeSpots } from '../../../td/rules/ground/field.ts';
import { textStyle } from '../../../ui/text.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { worldToScreen } from '../geometry.ts';
import { hintTicks } from '../constants.ts';
import type { HudPoint, WorldPoint } from '../points.ts';
import { tabSpot, openTrayLeft, trayRight, trayY } from './bottom-row.ts';
import { addToHud, hudDepths } from './gauges.ts';
import { keyCap } from './key-caps.ts';

/**
 * One hint, built hidden at the start of the fight and from then on only moved, shown or hidden by
 * `show`.
 */
interface Hint {
  /** What slides sideways so as not to leave the screen. */
  label?: Phaser.GameObjects.Container | undefined;
  outer: Phaser.GameObjects.Container;
  /** It rests while nobody sees it. */
  bobbing: Phaser.Tweens.Tween;
}

/** A pill without its arrow hangs so much lower. */
const pillGap = 22;
const edge = 8;

export class Hints {
  private readonly move: Hint;
  private readonly berry: Hint;
  private readonly totem: Hint;

  /**
   * All three hints are built at once, whether or not they will be needed. Only the totem's pill
   * is named as a label and may slide, while its arrow stays over the target.
   */
  constructor(private readonly battle: BattleScene) {
    this.move = this.bob(battle.touch ? this.thumb() : this.walkKeys());
    this.berry = this.bob([this.pill(translate('Pick'))]);
    const totem = this.pill(translate('Stand a totem'));
    this.totem = { ...this.bob([totem, this.arrow()]), label: totem };
  }

  /**
   * Runs in every frame and decides anew from the board, so a hint vanishes as soon as its
   * condition fails, without being told.
   */
  place(): void {
    const { battle } = this;
    const { hero, towers, trees, totems } = battle.myBoard;
    const asks = battle.canActHere && !battle.ring.isOpen;
    const young = asks && battle.sim.tick < hintTicks;
    const { heroGhost, barsTop } = battle.hero;

    // Without a hero, `deadTicks` is undefined and not 0, so the hint stays hidden.
    const walks = young && hero?.deadTicks === 0 && !battle.heroControl.heroMoved && heroGhost.ready === true;
    show(this.move, walks && { x: barsTop.x, y: barsTop.y - 22 });

    // The last tree of the list serves as the example. With no trees the index is -1, `spot` is
    // undefined, and nothing is shown.
    const tree = treeSpots().length - 1;
    const spot = treeSpots()[tree];
    const ripe = (trees[tree]?.ripe ?? 0) > 0;
    const picks = young && ripe && !battle.heroControl.berryPicked && spot;
    show(this.berry, picks && this.overBush(tree, spot));

    // The totem is brought up only when there is no more tower to place, either because the shop
    // is empty or because every plot is taken.
    const full = battle.bench.shop.length === 0 || towers.length >= battle.plotCells().length;
    const waits =
      asks && towers.length > 0 && full && totems.length === 0 && battle.totems.waitingStones.length > 0;
    show(this.totem, waits && this.totemTab());
  }

  private overBush(tree: number, spot: WorldPoint): HudPoint {
    const { battle } = this;
    const top = battle.heroControl.bushTop(tree);
    // Without a known top, a fixed height of 92 field units above the tree's spot stands in for
    // it.
    if (!top) return worldToScreen(spot.x, spot.y - 92);
    const { x, y } = worldToScreen(top.x, top.y);
    // The pill's lower edge lies 20 above its origin, so a drop of 22 brings it down to the bush's
    // top.
    return { x, y: y + pillGap };
  }

  private totemTab(): HudPoint | undefined {
    const { row } = this.battle.actionRow;
    // With the tray open, the hint moves from the tab to the middle of the lower row of cards:
    // between 300 and 500 it stands at 400.
    if (row.open?.kind === 'totems') {
      return { x: ((openTrayLeft(row) ?? 0) + trayRight(row)) / 2, y: trayY(row) - 60 };
    }
    const spot = tabSpot(row, 'totems');
    // No tab, no place: undefined hides the hint.
    return spot && { x: spot.x, y: spot.y - 36 };
  }

  /** Everything hangs in an inner container, which bobs while the outer one is placed. */
  private bob(parts: Phaser.GameObjects.GameObject[]): Hint {
    const { battle } = this;
    const inner = battle.add.container(0, 0, parts);
    // Six units up and back again without end, 1040 ms for both ways. It is paused right away, and
    // `show` sets it going.
    const bobbing = battle.tweens.add({
      targets: inner,
      y: -6,
      duration: 520,
      ease: 'Sine.easeInOut',
      yoyo: true,
      repeat: -1,
    });
    const outer = battle.add.container(0, 0, [inner]).setVisible(false);
    return { outer: addToHud(battle, outer, hudDepths.hint), bobbing: bobbing.pause() };
  }

  private pill(text: string): Phaser.GameObjects.Container {
    const { add } = this.battle;
    const words = add.text(0, -34, text, textStyle(15, THEME.accentText, '700')).setOrigin(0.5);
    const w = words.width + 26;
    // The key carries the width because the shape depends on nothing else; words of another length
    // get a picture of their own.
    const pill = addBaked(this.battle, `hint_${w}`, w + 6, 104, (g) => {
      g.fillStyle(0x000000, 0.3).fillRoundedRect(-w / 2 + 1, -34 - 14 + 4, w, 28, 14);
      g.fillStyle(0x231a14, 0.94).fillRoundedRect(-w / 2, -34 - 14, w, 28, 14);
      g.lineStyle(2.5, THEME.accent, 1).strokeRoundedRect(-w / 2, -34 - 14, w, 28, 14);
    });
    // The size is set by hand, since `show` reads the label's width to keep it on the screen.
    return add.container(0, 0, [pill, words]).setSize(w, 28);
  }

  private arrow(): Phaser.GameObjects.GameObject {
    return addBaked(this.battle, 'hint_arrow', 26, 42, (g) => {
      // The dark tip ends at y = 1, so the container's origin is the point the arrow shows.
      g.fillStyle(COLORS.outline, 1).fillTriangle(-12, -19, 12, -19, 0, 1);
      g.fillStyle(THEME.accent, 1).fillTriangle(-7.5, -17, 7.5, -17, 0, -4);
    });
  }

  private walkKeys(): Phaser.GameObjects.GameObject[] {
    const keys = [
      ['W', 0, -26],
      ['A', -26, 0],
      ['S', 0, 0],
      ['D', 26, 0],
    ] as const;
    return keys.map(([key, x, y]) => keyCap(this.battle, key, 12, 23).setPosition(x, y));
  }

  private thumb(): Phaser.GameObjects.GameObject[] {
    const { add } = this.battle;
    const g = add.graphics();
    g.fillStyle(0x14141c, 0.55).fillCircle(0, -4, 24);
    g.lineStyle(2.5, 0xffffff, 0.9).strokeCircle(0, -4, 24);
    g.fillStyle(THEME.accent, 1).fillCircle(9, -4, 9);
    return [g];
  }
}

function show({ outer, bobbing, label }: Hint, at: HudPoint | false | undefined): void {
  const shown = Boolean(at);
  // Called in each frame, so visibility and tween are touched only when the answer changes.
  if (shown !== outer.visible) {
    outer.setVisible(shown);
    if (shown) bobbing.resume();
    else bobbing.pause();
  }
  if (!at) return;
  // The label then slides left by as much as it would pass the right edge. On a frame 800 wide, a
  // label of 120 at x = 760 gets 800 - 8 - 760 - 60 = -28, and ends at 792. Where there is room,
  // the 0 keeps it centred.
  outer.setPosition(at.x, at.y);
  // Its arrow goes on pointing at the place.
  label?.setX(Math.min(0, hudFrame.w - edge - at.x - label.width / 2));
}

// The ways to a village's runes and charms: the helmet in a wearer's ring, and the tab along the bottom edge.
import type Phaser from 'phaser';
import { sfx } from '../../../ui/audio.ts';
import { iconKey } from '../../../ui/drawing/keys.ts';
import { addIcon } from '../../../ui/drawing/pictures.ts';
import { CLICKABLE, COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { tabSpot } from '../hud/bottom-row.ts';
import { addGroup, addToHud, hudDepths } from '../hud/gauges.ts';
import { tabFace } from '../hud/tray.ts';
import type { RingAction } from '../panels/ring-action.ts';
import { onTap } from '../taps.ts';
import type { BattleUnit } from '../units.ts';
import { makeEquipList, type ListState } from './equip-list.ts';
import { EquipView } from './equip-view.ts';
import { bagTotal, gearFitting, type GearSlot, type WearTarget } from './fitting.ts';
import { wearer } from './wearers.ts';

/**
 * Holds the gear tab and opens the two gear cards, the list of the bag and the view of one wearer.
 * Both go through `battle.selection` first and `battle.card.open` second, and the function handed
 * to the card makes its content. The tab is redrawn from `sync` when the bag's total changes; the
 * ring's helmet action is built on request and leads to `openEquipView`.
 */
export class Equipment implements BattleUnit {
  private readonly tab: Phaser.GameObjects.Container;
  /**
   * The total that the tab's face was last drawn for. It starts at -1 because an empty bag totals
   * 0, so the first `sync` draws a face even then.
   */
  private tabTotal = -1;
  /** The list opens with the filters it was left with. */
  private readonly list: ListState = { cls: undefined, where: 'all', page: 0, picked: undefined };
  /**
   * May still hold a view whose panel is gone, so read it through `view`, which checks that the
   * container is active.
   */
  private lastView: EquipView | undefined;

  constructor(private readonly battle: BattleScene) {
    this.tab = addGroup(battle, 0, 0, []).setName('gear tab').setSize(64, 64).setInteractive(CLICKABLE);
    addToHud(battle, this.tab, hudDepths.text);
    onTap(this.tab, () => battle.ready && this.toggleEquipList());
  }

  /** The open view of one wearer. */
  get view(): EquipView | undefined {
    return this.lastView?.box.c.active ? this.lastView : undefined;
  }

  started(): void {
    this.battle.gestures.groundZones.add(this.tab);
  }

  sync(): void {
    const { battle, tab } = this;
    const spot = tabSpot(battle.actionRow.row, 'gear');
    // Without a spot the tab is hidden, and `setPosition` falls back to 0, 0. The place is set
    // before the early return below, so the tab follows the row even when the bag is unchanged.
    tab.setVisible(spot !== undefined).setPosition(spot?.x, spot?.y);
    const total = bagTotal(battle.myBoard.gear);
    if (total === this.tabTotal) return;
    this.tabTotal = total;
    const picture = addIcon(battle, 'rune-stone', 0, -1, 46);
    // `removeAll(true)` also destroys the old face; without the flag its objects would only leave
    // the container.
    tab.removeAll(true).add(tabFace(battle, total, picture ? [picture] : [], true));
  }

  ticked(): void {
    this.battle.actionRow.passers.fade(this.tab);
  }

  destroy(): void {}

  equipAction(target: WearTarget): RingAction {
    const body = wearer(this.battle, target);
    const better = body ? gearFitting(this.battle.myBoard.gear, body) : 0;
    return {
      name: 'gear',
      icon: 'shield',
      art: iconKey('helmet'),
      color: COLORS.purple,
      ...(better > 0 && { badge: String(better) }),
      // Only the target is kept, so the wearer is looked up again when the view opens, while the
      // badge keeps the count from when the action was built.
      run: () => this.openEquipView(target),
    };
  }

  /** Without a slot it opens on the first for which the bag has something. */
  openEquipView(target: WearTarget, slot?: GearSlot): void {
    const { battle } = this;
    battle.selection.select({ kind: 'worn' });
    // Forgets the previous wearer's view, or its slot would win over `slot` in the function below.
    this.lastView = undefined;
    battle.card.open((close) => {
      const body = wearer(battle, target);
      // Made anew for another screen size, it stays on its slot.
      this.lastView = body && new EquipView(battle, target, body, this.lastView?.slot ?? slot, close);
      return this.lastView;
    });
  }

  closeGearCards(): void {
    const { selection } = this.battle;
    // Clears only the two gear selections, so whatever else is selected stays.
    if (selection.is({ kind: 'worn' }) || selection.is({ kind: 'bag' })) selection.clear();
  }

  private toggleEquipList(): void {
    const { battle, list } = this;
    sfx.tick();
    if (!battle.selection.toggle({ kind: 'bag' })) return;
    // Page and picked piece start afresh on each opening; class and place filters are left alone.
    list.page = 0;
    list.picked = undefined;
    battle.card.open((close) => makeEquipList(battle, list, close));
  }
}

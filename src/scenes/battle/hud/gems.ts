// The badge of the gems that count on this run, under the week's omens. It opens their panel.
import type Phaser from 'phaser';
import { activeGems } from '../../../td/rules/village/gems.ts';
import { manifest } from '../../../ui/assets/index.ts';
import { queueAssets } from '../../../ui/assets/load.ts';
import { sfx } from '../../../ui/audio.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { CLICKABLE } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { GEM_COLORS, GEM_KEYS, gemPicture, openGemPanel } from '../panels/gem-panel.ts';
import { middle, type PanelBox } from '../panels/panel-box.ts';
import { panelRanks } from '../registries.ts';
import { onTap } from '../taps.ts';
import type { BattleUnit } from '../units.ts';
import { addToHud, hudColors, hudDepths } from './gauges.ts';

/**
 * Badge and panel are thrown away and made again whenever the state in `shown` changes; nothing in
 * them is updated in place except the badge's height and fading.
 */
export class Gems implements BattleUnit {
  private badge: Phaser.GameObjects.Container | undefined;
  private panel: PanelBox | undefined;
  /** What badge and panel were made for. */
  private shown = '';

  constructor(private readonly battle: BattleScene) {}

  /** The best first. */
  private get liveGems(): number[] {
    // `toSorted` sorts a copy and leaves the list from `activeGems` in its own order.
    return activeGems(this.battle.myBoard).toSorted((a, b) => b - a);
  }

  started(): void {
    const { battle } = this;
    // A board without gems loads nothing and registers no panel; `ticked` has the same guard.
    if (!battle.myBoard.gems?.length) return;
    queueAssets(
      battle.load,
      manifest.filter(({ key }) => GEM_KEYS.includes(key)),
    );
    const { visit } = battle;
    // Loading may finish after this visit to the battle has ended, so the visit is compared before
    // anything is drawn.
    battle.load.once('complete', () => battle.isVisit(visit) && this.ticked()).start();
    battle.panels.register({
      isOpen: () => this.panel !== undefined,
      close: () => this.closeGemPanel(),
      modal: true,
      rank: panelRanks.dialog,
    });
    // The badge does not wait for the pictures. Once they have arrived, the state differs and it
    // is made again.
    this.ticked();
  }

  ticked(): void {
    const { myBoard, textures, actionRow, hud } = this.battle;
    if (!myBoard.gems?.length) return;
    // This stands before the comparison, because height and fading can change while the gems stay
    // the same.
    if (this.badge) actionRow.passers.fade(this.badge.setY(hud.belowOmens));
    // The state also lists which textures exist, so a picture that loads late counts as a change,
    // just like a gem gained or lost.
    const state = JSON.stringify([this.liveGems, myBoard.zek, GEM_KEYS.map((key) => textures.exists(key))]);
    if (state === this.shown) return;
    this.shown = state;
    this.installGemBadge();
    // An open panel is replaced by one with the new gems; a closed one stays closed.
    if (this.panel) this.showGemPanel();
  }

  layout(): void {
    const { x, y } = middle();
    this.panel?.c.setPosition(x, y);
  }

  destroy(): void {}

  private installGemBadge(): void {
    const { battle, liveGems } = this;
    this.badge?.destroy();
    const [best] = liveGems;
    if (best === undefined) return;
    const g = battle.add.graphics().fillStyle(hudColors.night).fillCircle(0, 0, 20);
    // The rim has the best gem's colour. At radius 19 and 2 wide, it ends exactly at the disc's
    // edge of 20.
    g.lineStyle(2, GEM_COLORS[best]!).strokeCircle(0, 0, 19);
    this.badge = battle.add
      .container(44, battle.hud.belowOmens, [g, gemPicture(battle, best, 0, 0, 31)])
      .setName('gems');
    if (liveGems.length > 1)
      this.badge.add(battle.add.text(14, 13, `x${liveGems.length}`, rimmedStyle(12)).setOrigin(0.5));
    // A container has no size of its own, so it needs `setSize` before it can take input.
    addToHud(battle, this.badge.setSize(48, 48).setInteractive(CLICKABLE), hudDepths.picture);
    onTap(this.badge, () => {
      sfx.tick();
      battle.panels.closeDialogs();
      this.showGemPanel();
    });
  }

  private showGemPanel(): void {
    const { battle, liveGems } = this;
    // The old panel goes first, so there is never more than one. With no live gems left it simply
    // stays closed.
    this.closeGemPanel();
    if (liveGems.length > 0) this.panel = openGemPanel(battle, liveGems, () => this.closeGemPanel());
  }

  private closeGemPanel(): void {
    this.panel?.c.destroy();
    this.panel = undefined;
  }
}

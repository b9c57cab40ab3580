// One village is on screen at a time. This is the button that changes which, and the skins that go with it.
import type Phaser from 'phaser';
import { sfx } from '../../../../ui/audio.ts';
import { setSceneSkins, type WornSkins } from '../../../../ui/player/cosmetics.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { addSketch, drawDisc, hudColors, hudDepths, hudZone } from '../../hud/gauges.ts';
import { drawRing, type Sketch } from '../../hud/gauges.ts';
import { wearSkins } from '../../load.ts';
import { onTap } from '../../taps.ts';
import type { BattleUnit } from '../../units.ts';
import { fence, foeColumn } from './corner.ts';

export class TwoVillages implements BattleUnit {
  private readonly button: Phaser.GameObjects.Zone;
  private readonly face: Sketch;

  /** `wornOn` answers the skins of a board; nothing stands for the player's own. */
  constructor(
    private readonly battle: BattleScene,
    private readonly wornOn: (board: number) => WornSkins | undefined,
  ) {
    this.face = addSketch(battle, hudDepths.picture);
    this.button = hudZone(battle, 48, 48).setName('other village');
    onTap(this.button, () => this.switchView());
  }

  switchView(): void {
    const { battle } = this;
    if (!battle.ready) return;
    battle.switchView(1 - battle.viewBoard);
    sfx.tick();
  }

  /** The skins of the village on screen have changed. */
  dress(): void {
    if (this.battle.viewsOwn) return;
    this.viewChanged();
    this.battle.dressBoard();
  }

  viewChanged(): void {
    wearSkins(this.battle, this.wornOn(this.battle.viewBoard));
    this.layout();
  }

  layout(): void {
    const { touch, viewsOwn } = this.battle;
    const { x, arrowY } = foeColumn(touch);
    this.button.setPosition(x, arrowY);
    this.face.g.setPosition(x, arrowY);
    this.face.show(String(viewsOwn), (g) => {
      const [way, fill, rim] = viewsOwn
        ? [1, hudColors.panel, hudColors.panelRim]
        : [-1, fence.face, fence.rim];
      drawDisc(g, 0, 0, 19, fill);
      drawRing(g, 0, 0, 18, rim);
      g.fillStyle(rim).fillTriangle(0, -9, 0, 9, 11 * way, 0);
      g.fillRect(Math.min(0, -9 * way), -3.5, 9, 7);
    });
  }

  destroy(): void {
    setSceneSkins(this.battle);
  }
}

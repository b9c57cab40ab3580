// The round buttons at the right edge of a replay: what a side brought along, and in a duel the two dens.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { sfx } from '../../../ui/audio.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { denButtonName, type DenPanel } from '../duel/send/den-panel.ts';
import {
  addSketch,
  addToHud,
  drawDisc,
  drawRing,
  hudColors,
  hudDepths,
  hudZone,
  type Sketch,
} from '../hud/gauges.ts';
import { onTap } from '../taps.ts';
import type { BattleUnit } from '../units.ts';
import { replayRim } from './replay-bar.ts';
import { paneButtonName, type WatchPane } from './watch-pane.ts';

interface Tool {
  panel: WatchPane | DenPanel;
  icon: string;
  y: number;
  zone: Phaser.GameObjects.Zone;
  face: Sketch;
  label: Phaser.GameObjects.Text;
}

/**
 * One round button for each panel it is given. The constructor creates them, `layout` puts them in
 * place, and `sync` recolours the rim to show whether the panel is open, however it came to be
 * opened or closed.
 */
export class ReplayTools implements BattleUnit {
  private readonly tools: Tool[] = [];

  constructor(
    private readonly battle: BattleScene,
    pane: WatchPane,
    den: DenPanel | undefined,
  ) {
    this.add(pane, paneButtonName, 'hero', translate('WATCH'), 44);
    // With a mouse the horn stands between the two.
    if (den) this.add(den, denButtonName, 'damage', translate('DEN'), battle.touch ? 116 : 190);
  }

  /**
   * `y` is the fixed height of the button's centre; the x follows the frame's right edge and is
   * left to `layout`.
   */
  private add(panel: Tool['panel'], name: string, icon: string, words: string, y: number): void {
    const { battle } = this;
    const zone = hudZone(battle, 56, 56).setName(name);
    const label = addToHud(
      battle,
      battle.add.text(0, 0, words, rimmedStyle(10)).setOrigin(0.5),
      hudDepths.picture,
    );
    onTap(zone, () => {
      sfx.tick();
      // Read before `closeAll`, which may close this very panel: asked afterwards, it would look
      // closed and the tap meant to close it would open it again.
      const wasOpen = panel.isOpen;
      battle.panels.closeAll();
      if (!wasOpen) panel.toggle();
    });
    this.tools.push({ panel, icon, y, zone, face: addSketch(battle), label });
  }

  sync(): void {
    for (const { panel, icon, face } of this.tools) {
      // The drawing varies only with whether the panel is open, so that is the key passed along
      // with it. It is drawn around 0, 0, which lets `layout` move the face without drawing it
      // anew.
      face.show(String(panel.isOpen), (g) => {
        drawDisc(g, 0, 0, 24, hudColors.button);
        drawRing(g, 0, 0, 23, panel.isOpen ? THEME.accent : replayRim);
        drawIcon(g, icon, 0, -2, 11, 0xffe9a8);
      });
    }
  }

  layout(): void {
    const x = hudFrame.w - 44;
    for (const { y, zone, face, label } of this.tools) {
      zone.setPosition(x, y);
      face.g.setPosition(x, y);
      // The disc has a radius of 24, so the word sits across its lower rim.
      label.setPosition(x, y + 24);
    }
  }

  destroy(): void {}
}

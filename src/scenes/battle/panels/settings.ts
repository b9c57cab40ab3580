// Loudness, and the way back to the village.
import { translate } from '../../../i18n/translate.ts';
import { sfx } from '../../../ui/audio.ts';
import { centeredIconLabel, iconLabel } from '../../../ui/drawing/headings.ts';
import { iconKey } from '../../../ui/drawing/keys.ts';
import { setShowFps, showFps } from '../../../ui/screen/fps.ts';
import { textStyle } from '../../../ui/text.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../../ui/widgets/button.ts';
import { volumeSlider } from '../../../ui/widgets/volume-slider.ts';
import type { BattleScene } from '../battle-scene.ts';
import { addClose, addWords, coverRest, makePanel, middle, showPanel, type PanelBox } from './panel-box.ts';

export const settingsSize = { w: 380, h: 336 } as const;
const rowWidth = 300;
/** Right of a slider, for its value. */
const valueRoom = 64;
const channels = [
  { channel: 'music', y: -62, icon: 'horn', label: translate('Music') },
  { channel: 'fx', y: 6, icon: 'bell', label: translate('Effects') },
] as const;

export class SettingsPanel {
  private readonly box: PanelBox;

  constructor(
    private readonly battle: BattleScene,
    on: { close: () => void; leave: () => void; again: () => void },
  ) {
    const { w, h } = settingsSize;
    this.box = makePanel(battle, w, h);
    coverRest(battle, this.box);
    const { c } = this.box;
    const title = textStyle(18, PANEL.gold, '700');
    c.add(centeredIconLabel(battle, 0, -h / 2 + 28, translate('SETTINGS'), iconKey('gear'), title, 24));
    const note = battle.mode.canPause ? translate('the road is paused') : translate('the match keeps going');
    addWords(battle, this.box, 0, -h / 2 + 48, note, { size: 12, color: PANEL.soft });
    for (const row of channels) this.addSlider(row);
    this.addFpsSwitch(on.again);
    const leave = makeButton(battle, 0, h / 2 - 44, 240, 46, translate('Quit to the village'), on.leave, {
      color: COLORS.slate,
    });
    addButtonIcon(battle, leave, iconKey('signpost'), 240, 30);
    c.add(leave);
    addClose(battle, this.box, on.close);
    showPanel(battle, this.box);
  }

  centre(): void {
    const { x, y } = middle();
    this.box.c.setPosition(x, y);
  }

  destroy(): void {
    this.box.c.destroy();
  }

  private addSlider({ channel, y, icon, label }: (typeof channels)[number]): void {
    const { battle, box } = this;
    const style = textStyle(14, PANEL.ink, '700');
    box.c.add(iconLabel(battle, -rowWidth / 2, y - 28, label, iconKey(icon), style, 22));
    const w = rowWidth - valueRoom;
    box.c.add(volumeSlider(battle, channel, -valueRoom / 2, y, w).items);
  }

  /** The panel opens anew, with the button's other face. */
  private addFpsSwitch(again: () => void): void {
    const { battle, box } = this;
    const y = 62;
    const style = textStyle(14, PANEL.ink, '700');
    box.c.add(iconLabel(battle, -rowWidth / 2, y, translate('Show FPS'), iconKey('hourglass'), style, 22));
    const flip = (): void => {
      sfx.select();
      setShowFps(!showFps());
      again();
    };
    const [label, color] = showFps() ? [translate('On'), COLORS.green] : [translate('Off'), COLORS.slate];
    box.c.add(makeButton(battle, rowWidth / 2 - 60, y, 120, 38, label, flip, { color }));
  }
}

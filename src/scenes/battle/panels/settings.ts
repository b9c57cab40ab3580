// Loudness, and the way back to the village.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { setVolume, sfx, volume, type Channel } from '../../../ui/audio.ts';
import { iconLabel } from '../../../ui/drawing/headings.ts';
import { iconKey } from '../../../ui/drawing/keys.ts';
import { setShowFps, showFps } from '../../../ui/screen/fps.ts';
import { textStyle } from '../../../ui/text.ts';
import { CLICKABLE, COLORS, PANEL, THEME } from '../../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../../ui/widgets/button.ts';
import type { BattleScene } from '../battle-scene.ts';
import { canvasToHud } from '../geometry.ts';
import { addClose, addWords, coverRest, makePanel, middle, showPanel, type PanelBox } from './panel-box.ts';

export const settingsSize = { w: 380, h: 336 } as const;
const track = { w: 280, h: 12, knob: 13 } as const;
const channels = [
  { channel: 'music', y: -72, icon: 'horn', label: translate('Music') },
  { channel: 'fx', y: -6, icon: 'bell', label: translate('Effects') },
] as const;

export class SettingsPanel {
  private readonly box: PanelBox;
  private readonly sliders: Phaser.GameObjects.Graphics;
  private readonly values = new Map<Channel, Phaser.GameObjects.Text>();
  private dragged: { channel: Channel; pointer: Phaser.Input.Pointer } | undefined;

  constructor(
    private readonly battle: BattleScene,
    on: { close: () => void; leave: () => void; again: () => void },
  ) {
    const { w, h } = settingsSize;
    this.box = makePanel(battle, w, h);
    coverRest(battle, this.box);
    const { c } = this.box;
    addWords(battle, this.box, 0, -h / 2 + 28, translate('SETTINGS'), {
      size: 18,
      color: PANEL.gold,
      weight: '700',
    });
    const note = battle.mode.canPause ? translate('the road is paused') : translate('the match keeps going');
    addWords(battle, this.box, 0, -h / 2 + 48, note, { size: 12, color: PANEL.soft });
    this.sliders = battle.add.graphics();
    c.add(this.sliders);
    for (const row of channels) this.addSlider(row);
    this.addFpsSwitch(on.again);
    const leave = makeButton(battle, 0, h / 2 - 44, 240, 46, translate('Quit to the village'), on.leave, {
      color: COLORS.slate,
    });
    addButtonIcon(battle, leave, iconKey('signpost'), 240, 30);
    c.add(leave);
    addClose(battle, this.box, on.close);
    this.drawSliders();
    showPanel(battle, this.box);
  }

  centre(): void {
    const { x, y } = middle();
    this.box.c.setPosition(x, y);
  }

  destroy(): void {
    this.box.c.destroy();
  }

  move(pointer: Phaser.Input.Pointer): boolean {
    if (this.dragged?.pointer !== pointer) return false;
    this.setSliderFrom(this.dragged.channel, pointer);
    return true;
  }

  end(pointer: Phaser.Input.Pointer): boolean {
    if (this.dragged?.pointer !== pointer) return false;
    if (this.dragged.channel === 'fx') sfx.tick();
    this.dragged = undefined;
    return true;
  }

  private addSlider({ channel, y, icon, label }: (typeof channels)[number]): void {
    const { battle, box } = this;
    const style = textStyle(14, PANEL.ink, '700');
    box.c.add(iconLabel(battle, -track.w / 2, y - 24, label, iconKey(icon), style, 22));
    this.values.set(
      channel,
      addWords(battle, box, track.w / 2, y - 24, '', { color: PANEL.soft, weight: '700', origin: [1, 0.5] }),
    );
    const zone = battle.add.zone(0, y, 340, 44).setInteractive(CLICKABLE);
    zone.on('pointerdown', (pointer: Phaser.Input.Pointer) => {
      this.dragged = { channel, pointer };
      this.setSliderFrom(channel, pointer);
    });
    box.c.add(zone);
  }

  /** The panel opens anew, with the button's other face. */
  private addFpsSwitch(again: () => void): void {
    const { battle, box } = this;
    const y = 60;
    const style = textStyle(14, PANEL.ink, '700');
    box.c.add(iconLabel(battle, -track.w / 2, y, translate('Show FPS'), iconKey('hourglass'), style, 22));
    const flip = (): void => {
      sfx.select();
      setShowFps(!showFps());
      again();
    };
    const [label, color] = showFps() ? [translate('On'), COLORS.green] : [translate('Off'), COLORS.slate];
    box.c.add(makeButton(battle, track.w / 2 - 60, y, 120, 38, label, flip, { color }));
  }

  private setSliderFrom(channel: Channel, pointer: Phaser.Input.Pointer): void {
    const from = this.box.c.x - track.w / 2;
    setVolume(channel, Math.min(1, Math.max(0, (canvasToHud(pointer).x - from) / track.w)));
    this.drawSliders();
  }

  private drawSliders(): void {
    const g = this.sliders.clear();
    const { w, h, knob } = track;
    for (const { channel, y } of channels) {
      const share = volume(channel);
      const x = -w / 2 + share * w;
      g.fillStyle(0xe0cb9f, 1).fillRoundedRect(-w / 2, y - h / 2, w, h, h / 2);
      if (share > 0) {
        g.fillStyle(THEME.accent, 1);
        g.fillRoundedRect(-w / 2, y - h / 2, Math.max(h, share * w), h, h / 2);
      }
      g.lineStyle(2.5, COLORS.outline, 1).strokeRoundedRect(-w / 2, y - h / 2, w, h, h / 2);
      g.fillStyle(0x000000, 0.25).fillCircle(x + 1, y + 3, knob);
      g.fillStyle(COLORS.cream, 1).fillCircle(x, y, knob);
      g.lineStyle(3, COLORS.outline, 1).strokeCircle(x, y, knob);
      g.lineStyle(3, THEME.accent, 1).strokeCircle(x, y, knob - 4);
      const pct = Math.round(100 * share);
      this.values.get(channel)?.setText(share === 0 ? translate('muted') : `${pct}%`);
    }
  }
}

// The bar over a replay: whose it is, the clock, pause and speeds, and the way out.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { formatTicks } from '../../../replays/texts.ts';
import { sfx } from '../../../ui/audio.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { hudColors } from '../hud/gauges.ts';
import { addWords, fromLeft } from '../panels/panel-box.ts';
import type { BattleUnit } from '../units.ts';
import { replaySideName, type Replay } from './recording.ts';
import { replayControlName } from './watch-pane.ts';

const height = 60;
const margin = 16;
const titleWidth = 232;
const gap = 8;
/** What the wave's panel, and the column of tools, leave free. */
const free = { left: 272, right: 88, leftBelow: 176 } as const;
export const replayRim = 0xb8935f;

interface BarButton {
  label: string;
  w: number;
  accent?: boolean;
  press(): void;
}

export class ReplayBar implements BattleUnit {
  private bar: { c: Phaser.GameObjects.Container; clock: Phaser.GameObjects.Text; w: number } | undefined;
  /** What the bar was drawn for. */
  private shown = '';

  constructor(
    private readonly battle: BattleScene,
    private readonly replay: Replay,
    private readonly actions: { again(): void; changeSides(): void },
  ) {}

  sync(): void {
    const { battle, replay } = this;
    const state = [battle.running, battle.viewBoard, replay.paused, replay.speed].join();
    if (state !== this.shown) this.draw();
    this.shown = state;

    const { file, other } = replay.playback;
    const at = `${formatTicks(Math.min(battle.sim.tick, file.ticks))} / ${formatTicks(file.ticks)}`;
    const isOneSided = file.kind === 'match' && !other;
    this.bar?.clock.setText(isOneSided ? translate('{at}  ·  only this side was kept', { at }) : at);
  }

  layout(): void {
    if (!this.bar) return;
    const { c, w } = this.bar;
    const { w: screen, inset } = hudFrame;
    const right = screen - free.right;
    const beside = Math.min(1, (right - free.left) / w);
    if (w / 2 <= screen / 2 - free.left) c.setScale(1).setPosition(screen / 2, inset + 42);
    else if (beside >= 0.75) c.setScale(beside).setPosition((free.left + right) / 2, inset + 42);
    else {
      const below = Math.min(1, (screen - 12 - free.leftBelow) / w);
      c.setScale(below).setPosition((free.leftBelow + screen - 12) / 2, inset + 148 + 30 * below);
    }
  }

  destroy(): void {}

  private buttons(): BarButton[] {
    const { battle, replay } = this;
    const leave = (): void => battle.mode.quit();
    if (!battle.running) {
      return [
        { label: translate('Watch again'), w: 150, accent: true, press: this.actions.again },
        { label: translate('Back'), w: 110, press: leave },
      ];
    }
    const name = replaySideName(replay, 1 - battle.viewBoard) ?? translate('them');
    const who = name.length > 11 ? `${name.slice(0, 10)}…` : name;
    return [
      {
        label: translate(replay.paused ? 'Play' : 'Pause'),
        w: 96,
        accent: true,
        press: () => (replay.paused = !replay.paused),
      },
      ...([1, 2, 4] as const).map((speed) => ({
        label: `${speed}×`,
        w: 56,
        accent: speed === replay.speed,
        press: () => (replay.speed = speed),
      })),
      ...(replay.playback.other
        ? [{ label: translate('See {who}', { who }), w: 156, press: this.actions.changeSides }]
        : []),
      { label: translate('Exit'), w: 96, press: leave },
    ];
  }

  private draw(): void {
    const { battle } = this;
    this.bar?.c.destroy();
    const buttons = this.buttons();
    const w = buttons.reduce((sum, button) => sum + button.w + gap, 3 * margin + titleWidth - gap);
    const g = battle.add.graphics();
    g.fillStyle(hudColors.night, 0.9).fillRoundedRect(-w / 2, -height / 2, w, height, 14);
    g.lineStyle(2, replayRim).strokeRoundedRect(-w / 2, -height / 2, w, height, 14);
    const c = battle.add.container(0, 0, [g]).setName(replayControlName);
    battle.pointer.blockPanelClicks(c, w, height);

    const who = replaySideName(this.replay, battle.viewBoard) ?? translate('a village');
    const title = battle.running ? translate('REPLAY · {who}', { who }) : translate('THE REPLAY IS OVER');
    const left = margin - w / 2;
    addWords(battle, { c }, left, -10, title, {
      ...fromLeft,
      size: 14,
      weight: '700',
      color: THEME.accentText,
      fit: titleWidth,
    });
    const clock = addWords(battle, { c }, left, 11, '', { ...fromLeft, size: 12, color: THEME.text });

    let x = left + titleWidth + margin;
    for (const { label, w: width, accent, press } of buttons) {
      const pressed = (): void => {
        sfx.tick();
        press();
      };
      c.add(
        makeButton(battle, x + width / 2, -2, width, 40, label, pressed, {
          color: accent ? COLORS.green : COLORS.slate,
          size: 17,
        }),
      );
      x += width + gap;
    }
    battle.layers.panels.addAt(c, 0);
    this.bar = { c, clock, w };
    this.layout();
  }
}

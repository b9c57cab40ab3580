// The bar over a replay: whose it is, the clock, pause and speeds, and the way out.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { showMinutes } from '../../../td/content/display.ts';
import { sfx } from '../../../ui/audio.ts';
import { legible } from '../../../ui/text.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { hudColors } from '../hud/gauges.ts';
import { addWords, fromLeft, fromRight } from '../panels/panel-box.ts';
import type { BattleUnit } from '../units.ts';
import { replaySideName, type Replay } from './recording.ts';
import { replayControlName } from './watch-pane.ts';

const margin = 16;
const titleWidth = 232;
const gap = 8;
/** What the wave's panel and the round buttons take of the top edge. On a touch screen the horn stands there too. */
const taken = { left: 272, right: 88, rightOnTouch: 144 } as const;
/** Rather than shrink further, the bar puts its title over its buttons. */
const leastScale = 0.85;
/** They stay readable on a phone when the bar shrinks. */
const letters = (size: number): number => legible(size, 'label', leastScale);
export const replayRim = 0xb8935f;

interface BarButton {
  label: string;
  w: number;
  accent?: boolean;
  press(): void;
}

/**
 * `sync` compares a key of the state it draws from and rebuilds the whole bar only when that key
 * changes; the clock alone is written on every call. Pause and speed buttons just write to the
 * shared `replay`, and the next `sync` notices and redraws them.
 */
export class ReplayBar implements BattleUnit {
  private bar:
    | { c: Phaser.GameObjects.Container; clock: Phaser.GameObjects.Text; w: number; h: number }
    | undefined;
  /** What the bar was drawn for. */
  private shown = '';

  /**
   * The buttons call both actions as bare functions, without a receiver, so neither may rely on
   * `this`.
   */
  constructor(
    private readonly battle: BattleScene,
    private readonly replay: Replay,
    private readonly actions: { again(): void; changeSides(): void },
  ) {}

  sync(): void {
    const { battle, replay } = this;
    // `room` is in the key because `draw` chooses between one line and two by it. Whatever else
    // the drawing comes to depend on has to join the key, or the bar keeps its old face.
    const state = [battle.running, battle.viewBoard, replay.paused, replay.speed, this.room].join();
    if (state !== this.shown) this.draw();
    this.shown = state;

    const { file, other } = replay.playback;
    // The tick is capped at the length of the file, so the clock stops at the total even if the
    // simulation runs on.
    const at = `${showMinutes(Math.min(battle.sim.tick, file.ticks))} / ${showMinutes(file.ticks)}`;
    const isOneSided = file.kind === 'match' && !other;
    this.bar?.clock.setText(isOneSided ? translate('{at}  ·  only this side was kept', { at }) : at);
  }

  /**
   * Centres the bar on the screen if it then clears the left panel, the wider of the two reserved
   * edges; otherwise it centres it in the room between them. A bar 836 wide needs a frame of 1380
   * for the middle. In a frame of 1280 with a mouse the room is 920, so it stands at 272 + 460 =
   * 732, unscaled.
   */
  layout(): void {
    if (!this.bar) return;
    const { c, w, h } = this.bar;
    const scale = Math.min(1, this.room / w);
    const fitsMiddle = w / 2 <= hudFrame.w / 2 - taken.left;
    const x = fitsMiddle ? hudFrame.w / 2 : taken.left + this.room / 2;
    c.setScale(scale).setPosition(x, 12 + (scale * h) / 2);
  }

  destroy(): void {}

  /** Where it ends, in interface units. */
  get bottom(): number {
    // The container's y is its middle and the scale applies to the height, so an unscaled bar of
    // 60 ends at 12 + 60 = 72. Before the first drawing the answer is 0.
    return this.bar ? this.bar.c.y + (this.bar.h / 2) * this.bar.c.scaleY : 0;
  }

  private get room(): number {
    return hudFrame.w - taken.left - (this.battle.touch ? taken.rightOnTouch : taken.right);
  }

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
    // Eleven characters fit whole; a longer name keeps ten and gets an ellipsis, so the label
    // stays within its fixed button.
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
    // Starting at minus one gap cancels the gap after the last button. Six buttons of 516 in all
    // give 516 + 5 × 8 = 556.
    const row = buttons.reduce((sum, button) => sum + button.w + gap, -gap);
    const inOneLine = titleWidth + row + 3 * margin;
    // With that row of 556 one line takes 232 + 556 + 48 = 836, so the bar stacks once the room
    // falls below 0.85 × 836, about 710. Stacked it is 588 wide and may still be shrunk by
    // `layout`.
    const isStacked = this.room < leastScale * inOneLine;
    const [w, h] = isStacked ? [Math.max(row, 2 * titleWidth) + 2 * margin, 86] : [inOneLine, 60];
    const g = battle.add.graphics();
    g.fillStyle(hudColors.night, 0.9).fillRoundedRect(-w / 2, -h / 2, w, h, 14);
    g.lineStyle(2, replayRim).strokeRoundedRect(-w / 2, -h / 2, w, h, 14);
    const c = battle.add.container(0, 0, [g]).setName(replayControlName);
    battle.pointer.blockPanelClicks(c, w, h);

    const who = replaySideName(this.replay, battle.viewBoard) ?? translate('a village');
    const title = battle.running ? translate('REPLAY · {who}', { who }) : translate('THE REPLAY IS OVER');
    const left = margin - w / 2;
    addWords(battle, { c }, left, isStacked ? -26 : -10, title, {
      ...fromLeft,
      size: letters(14),
      weight: '700',
      color: THEME.accentText,
      fit: titleWidth,
    });
    const clock = isStacked
      ? addWords(battle, { c }, -left, -26, '', { ...fromRight, size: letters(13), color: THEME.text })
      : addWords(battle, { c }, left, 11, '', { ...fromLeft, size: letters(12), color: THEME.text });

    // Stacked, the row is centred; in one line it starts a margin after the title and ends a
    // margin before the right edge.
    let x = isStacked ? -row / 2 : left + titleWidth + margin;
    for (const { label, w: width, accent, press } of buttons) {
      const pressed = (): void => {
        sfx.tick();
        press();
      };
      c.add(
        makeButton(battle, x + width / 2, h / 2 - 32, width, 40, label, pressed, {
          color: accent ? COLORS.green : COLORS.slate,
          size: 17,
        }),
      );
      x += width + gap;
    }
    // At the bottom of the layer, so that panels in it are drawn over the bar.
    battle.layers.panels.addAt(c, 0);
    // `layout` reads `this.bar` and must come after it is set: the new container still stands at
    // 0, 0.
    this.bar = { c, clock, w, h };
    this.layout();
  }
}

// Speaks a stop's dialogue over the fight, one line at a time. The ground holds the clock while somebody is talking.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { findSpeaker } from '../../../ombrel/creatures/speakers.ts';
import type { BeatCue, DialogueLine, StoryBeat } from '../../../tables/story/dialogue.ts';
import { sfx } from '../../../ui/audio.ts';
import { textStyle } from '../../../ui/text.ts';
import { CLICKABLE, PANEL } from '../../../ui/theme.ts';
import { framePanel } from '../../../ui/widgets/panels.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import { hudFrame } from '../../battle/camera.ts';
import { panelRanks } from '../../battle/registries.ts';
import { onTap } from '../../battle/taps.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { addSpeakerFace, drawFaceWindow, drawNamePlate } from '../../shared/speaker-face.ts';

const box = { w: 900, h: 150, depth: 95, down: 0.3 } as const;
const face = { x: -372, y: 4, r: 50 } as const;
const textX = 65.5;
/** Whoever is busy with the fight taps twice a second, and must not turn the first line unread. */
const armedMs = 1200;

interface Telling {
  lines: readonly DialogueLine[];
  at: number;
  since: number;
  done: (() => void) | undefined;
}

export class BeatPlayer implements BattleUnit {
  /** Hears the cue of every line that has one. */
  onCue: ((cue: NonNullable<DialogueLine['cue']>) => void) | undefined;
  private readonly left: StoryBeat[];
  private telling: Telling | undefined;

  private readonly view: Phaser.GameObjects.Container;
  private readonly plates: Phaser.GameObjects.Graphics;
  private readonly name: Phaser.GameObjects.Text;
  private readonly words: Phaser.GameObjects.Text;
  private readonly foot: Phaser.GameObjects.Text;
  private readonly faces = new Map<string, Phaser.GameObjects.Container>();

  constructor(
    private readonly battle: BattleScene,
    beats: readonly StoryBeat[] = [],
  ) {
    const { add } = battle;
    this.left = [...beats];
    // Large enough for any canvas: a tap anywhere turns the line.
    const veil = add.zone(0, 0, 5000, 5000).setInteractive(CLICKABLE);
    onTap(veil, () => this.turn());
    const panel = add.graphics();
    const frame = framePanel(panel, -box.w / 2, -box.h / 2, box.w, box.h, { radius: 14 });
    this.plates = add.graphics();
    this.name = add.text(-414, -75, '', textStyle(13, '#1e1f2b', '700')).setOrigin(0, 0.5);
    const style = { ...textStyle(19, PANEL.ink), align: 'center', wordWrap: { width: 713 }, lineSpacing: 3 };
    this.words = add.text(textX, -4, '', style).setOrigin(0.5);
    this.foot = add.text(textX, 51, '', textStyle(12, PANEL.soft, '700')).setOrigin(0.5);
    this.view = add.container(0, 0, [veil, panel, ...frame, this.plates, this.words, this.foot]);
    this.view.setDepth(box.depth).setVisible(false);
    this.spawnFaces();
    this.view.add(this.name);
  }

  get talking(): boolean {
    return this.telling !== undefined;
  }

  started(): void {
    const { battle } = this;
    const turn = (): void => this.turn();
    for (const key of ['SPACE', 'ENTER'])
      battle.input.keyboard?.on(`keydown-${key}`, ({ repeat }: KeyboardEvent) => repeat || turn());
    // Escape turns the line too: the question about leaving would open under it.
    battle.panels.register({
      isOpen: () => this.talking,
      close: turn,
      modal: true,
      covering: true,
      rank: panelRanks.aim,
    });
  }

  layout(): void {
    const { x, w, h, s } = hudFrame;
    this.view.setPosition(x + (w * s) / 2, box.down * h * s).setScale(s * Math.min(1, (w - 12) / box.w));
  }

  destroy(): void {}

  /** Plays the first unplayed beat with this cue. False when there is none; `done` is then not called. */
  play(cue: BeatCue, done?: () => void): boolean {
    return this.playFirst((beat) => beat.at === cue, done);
  }

  /** Plays the first unplayed beat of this wave or an earlier one. */
  playFor(wave: number): boolean {
    return this.playFirst(({ at }) => typeof at === 'number' && at <= wave);
  }

  /** `then` follows the beat, or at once when there is none. */
  playThen(cue: BeatCue, then: () => void): void {
    if (!this.play(cue, then)) then();
  }

  private playFirst(test: (beat: StoryBeat) => boolean, done?: () => void): boolean {
    const index = this.left.findIndex(test);
    if (index < 0) return false;
    const [beat] = this.left.splice(index, 1);
    this.telling = { lines: beat!.lines, at: 0, since: this.battle.time.now, done };
    this.showLine(this.telling);
    return true;
  }

  private turn(): void {
    const { telling } = this;
    if (!telling || this.battle.time.now - telling.since < armedMs) return;
    sfx.tick();
    telling.at += 1;
    this.showLine(telling);
  }

  private showLine({ lines, at, done }: Telling): void {
    const line = lines[at];
    this.view.setVisible(line !== undefined);
    if (!line) {
      this.telling = undefined;
      done?.();
      return;
    }
    if (line.cue) this.onCue?.(line.cue);
    const { name, color } = findSpeaker(line.who);
    this.name.setText(name.toUpperCase());
    this.words.setText(line.text);
    this.foot.setText(translate('tap to continue   ·   {n} of {total}', { n: at + 1, total: lines.length }));
    for (const [who, view] of this.faces) view.setVisible(who === line.who);

    drawNamePlate(this.plates.clear(), -426, -88, Math.max(120, this.name.width + 24), color);
    drawFaceWindow(this.plates, face, color);
  }

  private spawnFaces(): void {
    for (const who of new Set(this.left.flatMap(({ lines }) => lines.map((line) => line.who)))) {
      const { view } = addSpeakerFace(this.battle, who, face);
      this.faces.set(who, view);
      this.view.add(view);
    }
  }
}

// The fight at a glance: the wave, the time to the next one and the purse in the corner, health over the crystal.
import type Phaser from 'phaser';
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import { crystalMaxHp, crystalPct } from '../../../td/rules/village/crystal.ts';
import { isLastWave, waveTicksLeft } from '../../../td/rules/horde/wave-clock.ts';
import type { Hero } from '../../../td/state/records.ts';
import { boonChip } from '../../../ui/drawing/chips.ts';
import { addClassIcon, classIconKey } from '../../../ui/drawing/class-look.ts';
import { LetterText, type LetterLook } from '../../../ui/drawing/letter-text.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { rimmedStyle, textStyle } from '../../../ui/text.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { laneScreenY, worldToScreen } from '../geometry.ts';
import type { HudPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import { addSketch, addToHud, hudColors, hudDepths, moonshardIcon, type Sketch } from './gauges.ts';
import { fadeTo } from './passers.ts';

type Text = Phaser.GameObjects.Text;
type Rectangle = Phaser.Geom.Rectangle;

const panel = { x: 24, y: 16, least: 196, h: 82, radius: 16 } as const;
const barTop = 34;

/** Right of the crystal's level, for the arrow that says it can rise. */
const arrowRoom = 22;
const chipSize = 40;
const omensLeft = 44;
const omenSteps = { touch: 56, mouse: 46 } as const;
const cornerAlpha = 0.4;

export class Hud implements BattleUnit {
  /** The panel's edges: what else stands in that corner goes by them. */
  readonly hudBottom: number;
  hudRight = panel.x + panel.least;

  /** What fades while somebody fights behind it; the numbers stay. */
  readonly corner: Phaser.GameObjects.Components.AlphaSingle[] = [];
  private readonly omens: readonly Phaser.GameObjects.Components.Transform[];
  /** Where the next thing below the week's omens stands. */
  belowOmens = 0;
  private readonly board: Sketch;
  private readonly wave: Text;
  private readonly next: LetterText;
  private readonly shards: LetterText;
  private readonly shardLabel: Text;
  /** Whose village is on screen, where there are two. */
  private readonly name: Text;
  /** Room for the longest countdown, so that the panel keeps still as its numbers change. */
  private readonly nextRoom: number;
  private readonly bar: Sketch;
  private readonly barText: LetterText;
  /** What the crystal's bar and words take of the world, to either side of its middle. */
  readonly crystalSign = { top: 0, bottom: 0, half: 0 };
  private readonly level: Text;
  private readonly levelClass: Phaser.GameObjects.Graphics;
  private levelPicture: Phaser.GameObjects.Image | undefined;
  private levelFor = '';
  private levelShown = 0;
  /** It shows what the board on screen is like. */
  private fresh = false;
  /** The next wave was held when it was drawn. What holds it may come between two ticks, and then none follows. */
  private isHeld = false;
  /** Where the arrow stands when the crystal can rise. */
  private readonly hint: HudPoint = { x: 0, y: 0 };

  constructor(private readonly battle: BattleScene) {
    const text = (x: number, y: number, style: Phaser.Types.GameObjects.Text.TextStyle): Text =>
      addToHud(battle, battle.add.text(x, y, '', style), hudDepths.text);
    this.hudBottom = panel.y + panel.h + (battle.mode.nameLine ? 18 : 0);
    this.name = text(38, 94, textStyle(13, '#d9e8cf', '600'));
    this.board = addSketch(battle);
    this.corner.push(this.board.g);
    this.wave = text(38, 21, rimmedStyle(22));
    const letters = (x: number, y: number, look: LetterLook, align: number): LetterText =>
      addToHud(battle, new LetterText(battle, look, align).setPosition(x, y), hudDepths.text);
    this.next = letters(38, 56, { size: 12, color: '#d9e8cf', rim: 0, weight: '600' }, 0);
    this.nextRoom = this.next.setText(nextText(880, 88)).width;
    this.shards = letters(72, 80, { size: 24, color: THEME.accentText, rim: 4 }, 0);
    this.shardLabel = text(0, 73, textStyle(11, '#c4d6ba')).setText(translate('moonshards'));
    this.bar = addSketch(battle);
    this.barText = letters(0, 0, { size: 11, color: '#ffffff', rim: 3 }, 0.5);
    const mark = moonshardIcon(battle, addSketch(battle, hudDepths.picture).g, 52, 78, 9);
    if (mark) addToHud(battle, mark, hudDepths.picture);

    const chipStep = omenSteps[battle.touch ? 'touch' : 'mouse'];
    this.omens = battle.myBoard.afflictions.map((omen, n) => {
      const onClick = (): void => battle.dialogs.showAfflictionPanel(omen, n);
      const chip = boonChip(battle, omensLeft + chipStep * n, this.chipsY, omen, {
        w: chipSize,
        coin: true,
        arrowK: 0.55,
        onClick,
      });
      // A fingertip is wider than the picture.
      const around = (chipSize - chipStep) / 2;
      if (battle.touch) (chip.input!.hitArea as Rectangle).setTo(around, around, chipStep, chipStep);
      this.corner.push(addToHud(battle, chip, hudDepths.picture));
      return chip;
    });
    this.level = text(0, 0, rimmedStyle(11, '#ffffff', 3))
      .setOrigin(1, 0.5)
      .setVisible(false);
    this.levelClass = addToHud(battle, battle.add.graphics(), hudDepths.picture).setVisible(false);
  }

  /** What prices are held against, in the upper left corner. */
  get purse(): { x: number; y: number; w: number; h: number } {
    return { x: 0, y: 0, w: this.shards.x + this.shards.width, h: panel.y + panel.h };
  }

  /** The row of the week's omens. */
  get chipsY(): number {
    return this.hudBottom + (this.battle.style.wiresBelow ? 142 : 88);
  }

  ticked(): void {
    this.fresh = false;
    const { passers } = this.battle.actionRow;
    if (!passers.cornerOnRoad) return;
    const seenThrough = passers.areInCorner({ x: this.hudRight, y: this.chipsY + 24 });
    for (const part of this.corner) fadeTo(part, seenThrough ? cornerAlpha : 1);
  }

  layout(): void {
    this.fresh = false;
  }

  viewChanged(): void {
    this.fresh = false;
  }

  frame(): void {
    const { towers, viewing, selection } = this.battle;
    const isHeld = this.battle.isWaveHeld();
    if (!this.fresh || isHeld !== this.isHeld) this.drawHud();
    this.fresh = true;
    this.isHeld = isHeld;
    towers.placeCrystalHint(viewing, this.hint.x, this.hint.y);
    // The buttons around the crystal have levels of their own.
    this.barText.setVisible(!selection.is({ kind: 'crystal' }));
  }

  private drawHud(): void {
    const { viewing, myBoard, mode } = this.battle;
    this.name.setText(mode.nameLine?.(viewing.id) ?? '');
    this.showWave(translate('WAVE {n}', { n: String(viewing.wave).padStart(2, '0') }));
    const onRoad = viewing.monsters.length + viewing.pending.length;
    const isLast = isLastWave(this.battle.sim, viewing.wave);
    const nextWave = (): string =>
      this.battle.isWaveHeld()
        ? translate('the next one waits for you')
        : nextText(waveTicksLeft(viewing), onRoad);
    const jobsLeft = isLast ? (this.battle.storyDay?.jobsLeft() ?? 0) : 0;
    this.next.setText(isLast ? lastText(onRoad, jobsLeft) : nextWave());
    this.shards.setText(localizeNumber(myBoard.moonshards));
    this.shardLabel.x = this.shards.x + this.shards.width + 6;
    this.drawPanel();
    this.drawCrystalBar();
  }

  destroy(): void {}

  // --- The corner ---

  /** Every new wave makes itself noticed. */
  private showWave(words: string): void {
    const { wave, battle } = this;
    if (wave.text === words) return;
    const isNext = wave.text !== '';
    wave.setText(words);
    if (isNext)
      battle.tweens.add({ targets: wave, scale: { from: 1.3, to: 1 }, duration: 420, ease: 'Back.easeOut' });
  }

  private drawPanel(): void {
    const content = Math.max(
      this.wave.x + this.wave.width,
      this.next.x + this.nextRoom,
      this.name.x + this.name.width,
      this.shardLabel.x + this.shardLabel.width,
    );
    const { x, y, radius } = panel;
    const h = this.hudBottom - y;
    const w = Math.max(panel.least, Math.ceil(content - x + 16));
    this.hudRight = x + w;
    this.board.show(String(w), (g) => {
      g.fillStyle(0x000000, 0.28).fillRoundedRect(x + 2, y + 5, w, h, radius);
      g.fillStyle(hudColors.panel, 0.86).fillRoundedRect(x, y, w, h, radius);
      g.fillStyle(0xffffff, 0.07).fillRoundedRect(x + 5, y + 5, w - 10, 0.34 * h, radius - 5);
      g.lineStyle(6, COLORS.outline, 0.9).strokeRoundedRect(x, y, w, h, radius);
      g.lineStyle(2.5, hudColors.panelRim, 1).strokeRoundedRect(x, y, w, h, radius);
      g.fillStyle(hudColors.night, 0.75).fillCircle(52, 79, 14);
    });
  }

  // --- The crystal ---

  private drawCrystalBar(): void {
    const { battle } = this;
    const board = battle.viewing;
    const look = battle.crystalLook();
    const rise = (250 * look.scale * battle.crystal.art.height) / 236;
    const top = battle.crystalY(laneScreenY(2) + 2) + look.dy - rise;
    const anchor = worldToScreen(battle.crystalX(), top);
    const { x } = anchor;
    const y = anchor.y + 26;
    const share = Math.min(1, Math.max(0, board.crystalHp / crystalMaxHp(board)));
    const w = battle.style.crystalBarWidth;
    const unit = hudFrame.s / battle.worldFit().s;
    this.crystalSign.top = top - 28 * unit;
    this.crystalSign.bottom = top + 6 * unit;
    this.crystalSign.half = (w / 2 + 5) * unit;
    this.placeOmens({ left: x - w / 2 - 24, top: y - 54 });
    this.bar.g.setPosition(x, y);
    this.bar.show(`${w} ${Math.round(share * w * 2)} ${share > 0.5} ${board.shieldTicks > 0}`, (g) => {
      g.fillStyle(COLORS.outline, 1).fillRoundedRect(-w / 2 - 3, -barTop - 1, w + 6, 14, 7);
      g.fillStyle(0x3d2c33, 1).fillRoundedRect(-w / 2, -barTop + 2, w, 8, 4);
      const fill = share * w;
      const color = share > 0.5 ? 0x74d957 : 0xffb13d;
      if (fill >= 1) {
        g.fillStyle(color, 1).fillRoundedRect(-w / 2, -barTop + 2, fill, 8, Math.min(4, fill / 2));
        if (fill > 8) g.fillStyle(0xffffff, 0.4).fillRoundedRect(-w / 2 + 3, -barTop + 3, fill - 6, 2, 1);
      }
      if (board.shieldTicks > 0)
        g.lineStyle(2, hudColors.paleBlue, 1).strokeRoundedRect(-w / 2 - 4, -barTop - 2, w + 8, 16, 8);
    });
    const pct = crystalPct(board);
    this.barText.setText(translate('{pct}%   Lv {n}', { pct, n: board.crystalLevel })).setPosition(x, y - 46);
    // Larger letters leave the arrow its place over the bar.
    const half = this.barText.width / 2;
    if (isSmallScreen()) this.barText.x += Math.min(0, w / 2 - arrowRoom - half);
    this.hint.x = this.barText.x + half + 10;
    this.hint.y = y - 46;
  }

  /** In a row, or below one another where that would end on the crystal's bar. */
  private placeOmens(bar: { left: number; top: number }): void {
    const { omens, chipsY } = this;
    const step = omenSteps[this.battle.touch ? 'touch' : 'mouse'];
    const rowEnd = omensLeft + step * (omens.length - 1) + chipSize / 2;
    const isColumn = isSmallScreen() && rowEnd > bar.left && Math.abs(chipsY - bar.top) < 50;
    omens.forEach((omen, n) =>
      omen.setPosition(omensLeft + (isColumn ? 0 : step * n), chipsY + (isColumn ? step * n : 0)),
    );
    this.belowOmens = chipsY + (omens.length === 0 ? 0 : isColumn ? step * omens.length : 50);
  }

  // --- The hero's level ---

  /** "Lv 3" ends at the point; the class stands before it. */
  showHeroLevel(x: number, y: number, { bodyClass, level }: Pick<Hero, 'bodyClass' | 'level'>): void {
    if (level !== this.levelShown) this.level.setText(translate('Lv {n}', { n: level }));
    this.levelShown = level;
    this.level.setPosition(x, y).setVisible(true);
    const at = { x: x - this.level.width - 8, y };
    if (this.levelFor !== bodyClass) {
      this.levelFor = bodyClass;
      this.levelPicture?.destroy();
      this.levelClass.clear();
      this.levelPicture = addClassIcon(this.battle, this.levelClass, bodyClass, 0, 0, 6);
      if (this.levelPicture) addToHud(this.battle, this.levelPicture, hudDepths.picture);
    }
    this.levelPicture?.setPosition(at.x, at.y).setVisible(true);
    this.levelClass.setPosition(at.x, at.y).setVisible(!hasTexture(this.battle, classIconKey(bodyClass)));
  }

  hideHeroLevel(): void {
    this.level.setVisible(false);
    this.levelPicture?.setVisible(false);
    this.levelClass.setVisible(false);
  }
}

function nextText(ticks: number, onRoad: number): string {
  const n = Math.ceil(ticks / 10);
  return onRoad > 0
    ? translate('next in {n}s  ·  {m} on the road', { n, m: onRoad })
    : translate('next in {n}s', { n });
}

/** A stop of the story has a last wave, after which none is next. */
function lastText(onRoad: number, jobsLeft: number): string {
  if (onRoad > 0) return translate('the last  ·  {m} on the road', { m: onRoad });
  return jobsLeft > 0 ? translate('jobs left to do: {n}', { n: jobsLeft }) : translate('the road is quiet');
}

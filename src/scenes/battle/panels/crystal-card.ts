// What the horde comes for, in figures that follow the fight.
import type Phaser from 'phaser';
import { oneDecimal, translate } from '../../../i18n/translate.ts';
import { ticksPerSecond } from '../../../td/content/display.ts';
import { topCrystalLevel } from '../../../td/content/top-levels.ts';
import { crystalReach } from '../../../td/rules/hits/reach.ts';
import {
  crystalMaxHp,
  crystalShot,
  crystalSpells,
  crystalUpgradeCost,
} from '../../../td/rules/village/crystal.ts';
import type { Board } from '../../../td/state/records.ts';
import { drawIcon, type IconName } from '../../../ui/drawing/icons.ts';
import { fitText } from '../../../ui/text.ts';
import { COLORS, PANEL, THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { worldToScreen } from '../geometry.ts';
import { spellState, type SpellState } from '../hud/action-faces.ts';
import { hudColors } from '../hud/gauges.ts';
import { crystalGainText, crystalRateText } from './card-rows.ts';
import { addClose, addWords, beside, drawMeter, makePanel, showPanel, type PanelBox } from './panel-box.ts';
import type { Card } from './selection-card.ts';

const size = { w: 360, h: 292 } as const;
/**
 * Measured from the card's centre: row 0 lies at -70 and row 5, the last, at 65.
 */
const rowY = (row: number): number => -70 + 27 * row;
const left = -size.w / 2 + 32;

const { shield, rapid } = crystalSpells;
/**
 * The labels are put together once, when the module loads; only the state behind them changes
 * during a fight.
 */
const spells = {
  shield: {
    label: translate('Shield, {n}s of no bites', { n: shield.ticks / ticksPerSecond }),
    level: shield.level,
    key: 'E',
    row: 4,
  },
  rapid: {
    label: translate('Rapid fire, {n}s at triple rate', { n: rapid.ticks / ticksPerSecond }),
    level: rapid.level,
    key: 'R',
    row: 5,
  },
} as const;

export class CrystalCard implements Card {
  readonly box: PanelBox;
  /**
   * Holds the health meter and the spell icons, which are wiped and drawn again on each refresh.
   * The head and the fixed icons are in the box's own graphics, so the wipe leaves them alone.
   */
  private readonly live: Phaser.GameObjects.Graphics;
  private readonly health: Phaser.GameObjects.Text;
  private readonly damage: Phaser.GameObjects.Text;
  private readonly rate: Phaser.GameObjects.Text;
  private readonly words: Record<SpellState['kind'], Phaser.GameObjects.Text>;
  /**
   * The level for which the head and foot were drawn; isStale compares it with the board's.
   */
  private readonly level: number;

  constructor(
    private readonly battle: BattleScene,
    close: () => void,
  ) {
    const spot = worldToScreen(battle.crystalX(), 300);
    this.box = makePanel(battle, size.w, size.h, beside(spot, size, spot.y));
    // Has to be set before drawHead and drawFoot, which both read it.
    this.level = battle.myBoard.crystalLevel;
    this.drawHead();
    this.live = battle.add.graphics();
    this.box.c.add(this.live);
    this.health = this.addRow(0, 'heal', 0x6ccf5a, '');
    this.damage = this.addRow(1, 'damage', 0xf7a34b, '');
    this.rate = this.addRow(2, 'rate', 0xf28bb1, '');
    // The reach is a constant, so nothing is kept to change this row later.
    this.addRow(3, 'range', 0x4fb8e8, translate('{n} tiles', { n: oneDecimal(crystalReach / 100) }));
    // No icon is given, because showSpell draws the one for a spell itself, in a colour that
    // changes with the spell's state.
    this.words = { shield: this.addRow(4), rapid: this.addRow(5) };
    this.drawFoot();
    addClose(battle, this.box, close);
    // Fills the rows that were added empty before the card is shown.
    this.refresh();
    showPanel(battle, this.box);
  }

  /** A level more changes so much that the card is made anew. */
  isStale(): boolean {
    return this.level !== this.battle.myBoard.crystalLevel;
  }

  refresh(): void {
    const board = this.battle.myBoard;
    const g = this.live.clear();
    const most = crystalMaxHp(board);
    // Health below zero would give the meter a negative length, so the share stops at zero.
    const share = Math.max(0, board.crystalHp / most);
    // What is left is rounded up, so a crystal with a single hundredth reads 1 and not 0. The
    // maximum is rounded as in crystalGainText, which keeps the promised gain in step with it.
    this.health.setText(`${Math.ceil(board.crystalHp / 100)} / ${Math.round(most / 100)}`);
    drawMeter(g, 10, rowY(0), 140, share);
    this.damage.setText(oneDecimal(crystalShot(board) / 100));
    this.rate.setText(crystalRateText(board));
    for (const kind of ['shield', 'rapid'] as const) this.showSpell(g, board, kind);
  }

  private showSpell(g: Phaser.GameObjects.Graphics, board: Board, kind: SpellState['kind']): void {
    const { label, row } = spells[kind];
    const spell = spellState(board, kind);
    const { unlocked, active, rest } = spell;
    // The first match wins: locked, then active, then ready, and last the dull colour of a spell
    // at rest. stateWords asks in the same order, so icon and words agree.
    const color = !unlocked ? 0x54604a : active ? hudColors.paleBlue : rest === 0 ? THEME.accent : 0x8a917f;
    g.fillStyle(hudColors.button, 1).fillCircle(left, rowY(row), 11);
    drawIcon(g, kind, left, rowY(row), 6.5, color);
    const text = translate('{label}  ·  {state}', { label, state: this.stateWords(spell) });
    const words = this.words[kind];
    // The text is fitted again only when it differs. The opacity below is skipped as well, which
    // is fine because unlocking a spell also changes its words.
    if (words.getData('text') === text) return;
    // The size goes back to 13 before fitting, or a text shrunk for a long state would stay small
    // when a shorter one follows.
    fitText(words.setData('text', text).setText(text).setFontSize(13), size.w - 70, 10);
    words.setAlpha(unlocked ? 1 : 0.65);
  }

  private stateWords({ kind, unlocked, active, rest }: SpellState): string {
    const { level, key } = spells[kind];
    if (!unlocked) return translate('unlocks at level {n}', { n: level });
    if (active) return translate('active');
    // Rounded up, so the count does not reach 0s while the spell still rests: 41 ticks at ten a
    // second read as 5s.
    if (rest > 0) return translate('ready in {n}s', { n: Math.ceil(rest / ticksPerSecond) });
    // The key is named only where the game is not played by touch.
    return this.battle.touch ? translate('ready') : translate('ready  [{key}]', { key });
  }

  private addRow(row: number, icon?: IconName, color = 0, text = ''): Phaser.GameObjects.Text {
    const y = rowY(row);
    // Rows without an icon get their text alone, and the colour then has no effect.
    if (icon) {
      this.box.g.fillStyle(hudColors.button, 1).fillCircle(left, y, 11);
      drawIcon(this.box.g, icon, left, y, 6.5, color);
    }
    return addWords(this.battle, this.box, left + 20, y, text, { size: 13, weight: '700', origin: [0, 0.5] });
  }

  private drawHead(): void {
    const { battle, box, level } = this;
    const top = -size.h / 2;
    box.g.fillStyle(hudColors.button, 1).fillCircle(left, top + 34, 15);
    drawIcon(box.g, 'shards', left, top + 34, 9, hudColors.paleBlue);
    const title = { size: 18, color: PANEL.gold, weight: '700', origin: [0, 0.5] as [number, number] };
    addWords(battle, box, left + 26, top + 26, translate('The Crystal'), title);
    const note = translate('level {n} of {max}  ·  what the forest came for', {
      n: level,
      max: topCrystalLevel,
    });
    addWords(battle, box, left + 26, top + 45, note, { size: 12, color: PANEL.soft, origin: [0, 0.5] });
    for (let n = 0; n < topCrystalLevel; n++) {
      // Set from the right, so the last dot lies at 180 - 34 = 146 whatever the top level is.
      const x = size.w / 2 - 34 - 15 * (topCrystalLevel - 1 - n);
      box.g.fillStyle(COLORS.outline, 1).fillCircle(x, top + 26, 6);
      box.g.fillStyle(n < level ? THEME.accent : 0x5a4a3c, 1).fillCircle(x, top + 26, 4.5);
    }
  }

  private drawFoot(): void {
    const { battle, box, level } = this;
    const y = size.h / 2 - 24;
    const gain =
      level < topCrystalLevel ? crystalGainText(battle.myBoard) : translate('as bright as it gets');
    addWords(battle, box, -size.w / 2 + 22, y, gain, { size: 12, color: PANEL.soft, origin: [0, 0.5] });
    // At the top there is no next level to price, so the foot ends with the words on the left.
    if (level >= topCrystalLevel) return;
    // The cost is asked for with the level the crystal has now, while the text names the level it
    // would reach.
    const price = translate('Lv {n} costs {cost}', { n: level + 1, cost: crystalUpgradeCost(level) });
    const style = { size: 13, color: PANEL.soft, weight: '700', origin: [1, 0.5] as [number, number] };
    addWords(battle, box, size.w / 2 - 22, y, price, style);
  }
}

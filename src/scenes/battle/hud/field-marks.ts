// Marks that tell what can be done on the field, and what the board does for or against the player.
import type Phaser from 'phaser';
import { standLit } from '../../../td/rules/ground/light.ts';
import { towerAt } from '../../../td/state/records.ts';
import type { BattleScene } from '../battle-scene.ts';
import { ringColors } from '../constants.ts';
import { depthForY } from '../geometry.ts';
import type { BattleUnit } from '../units.ts';
import { BonusRow } from './bonus-row.ts';
import { drawPie } from './gauges.ts';
import { drawGodsMark } from './glyphs.ts';
import { Hints } from './hints.ts';

type Graphics = Phaser.GameObjects.Graphics;
type Image = Phaser.GameObjects.Image;

const boonRest = 1200;
const boonRise = 128;
const pictures = { plus: 'plot_plus', wave: 'plot_wave' } as const;
/** Texture pixels for each unit. */
const fine = 4;

export class FieldMarks implements BattleUnit {
  private readonly bonuses: BonusRow;
  private readonly hints: Hints;
  /** The plus of each stump, and the ring that spreads from it. */
  private readonly plots = new Map<string, { plus: Image; wave: Image }>();
  private readonly boon: Graphics;

  constructor(private readonly battle: BattleScene) {
    this.bonuses = new BonusRow(battle);
    this.hints = new Hints(battle);
    const depth = depthForY(battle.shamanStoneSpot().y) + 0.002;
    this.boon = battle.add.graphics().setDepth(depth);
  }

  started(): void {
    const { battle } = this;
    makePictures(battle);
    for (const { col, row } of battle.plotCells()) {
      const depth = battle.towerDepth(row, col) + 0.004;
      const [wave, plus] = [pictures.wave, pictures.plus].map((key) =>
        battle.add.image(0, 0, key).setDepth(depth),
      );
      this.plots.set(`${col},${row}`, { plus: plus!, wave: wave! });
    }
  }

  frame(time: number): void {
    this.drawPlotMarks(time);
    this.drawBoonMark(time);
    this.bonuses.draw();
    this.hints.place();
  }

  viewChanged(): void {
    this.closeTips();
  }

  destroy(): void {}

  closeTips(): void {
    this.bonuses.closeTip();
  }

  showingLinks(): boolean {
    return this.bonuses.showsLinks;
  }

  // --- On the stumps -------------------------------------------------------------------------------------

  drawPlotMarks(time: number): void {
    const { battle } = this;
    const { s, ox, oy } = battle.worldFit();
    const asks =
      battle.viewsOwn &&
      battle.running &&
      !battle.replay &&
      !battle.gestures.dragging &&
      battle.bench.shop.length > 0;
    const pulse = (Math.sin(time / 520) + 1) / 2;
    const spread = (time % 1600) / 1600;
    for (const { col, row } of battle.plotCells()) {
      const key = `${col},${row}`;
      const mark = this.plots.get(key);
      if (!mark) continue;
      const shown =
        asks &&
        !towerAt(battle.viewing, col, row) &&
        !battle.placing.pendingPlace.has(key) &&
        standLit(battle.viewing, { col, row });
      mark.plus.setVisible(shown);
      mark.wave.setVisible(shown);
      if (!shown) continue;
      const { x, y } = battle.plateAt(col, row);
      const at = { x: ox + x * s, y: oy + (y + battle.plotMarkDy()) * s };
      mark.plus.setPosition(at.x, at.y).setScale((s / fine) * (1 + 0.09 * pulse));
      mark.plus.setAlpha(0.85 + 0.15 * pulse);
      mark.wave
        .setPosition(at.x, at.y)
        .setScale((s / fine) * (1 + 0.9 * spread))
        .setAlpha(0.7 * (1 - spread));
    }
  }

  // --- Over the shaman's stone ---------------------------------------------------------------------------

  drawBoonMark(time: number): void {
    const { battle } = this;
    const g = this.boon.clear();
    if (!battle.hasBoon() || !battle.viewsOwn) return;
    const { boonCd } = battle.myBoard;
    const ready = boonCd === 0;
    const { s, ox, oy } = battle.worldFit();
    const spot = battle.shamanStoneSpot();
    const y = spot.y - boonRise + 4 * Math.sin(time / 900);
    g.setPosition(ox + spot.x * s, oy + y * s).setScale(s);
    const color = ready ? ringColors.gold : 0xa6a69c;
    if (ready) {
      const spread = (time % 2200) / 2200;
      g.lineStyle(2, color, 0.7 * (1 - spread)).strokeCircle(0, 0, 12 + 22 * spread);
    }
    g.fillStyle(color, ready ? 0.16 + 0.05 * Math.sin(time / 420) : 0.08).fillCircle(0, 0, 15);
    drawGodsMark(g, 0, 0, 11, color, ready ? 0.85 + 0.15 * Math.sin(time / 260) : 0.6);
    drawPie(g, 0, 0, 15, boonCd / boonRest);
  }
}

/** Drawn once: pictures share their draw calls with the figures around them. */
function makePictures(scene: Phaser.Scene): void {
  if (scene.textures.exists(pictures.plus)) return;
  const side = 32 * fine;
  const draw = (key: string, shape: (g: Graphics) => void): void => {
    const g = scene.make
      .graphics({}, false)
      .translateCanvas(side / 2, side / 2)
      .scaleCanvas(fine, fine);
    shape(g);
    g.generateTexture(key, side, side);
    g.destroy();
  };
  draw(pictures.wave, (g) => g.lineStyle(2, 0xffffff, 1).strokeCircle(0, 0, 13));
  draw(pictures.plus, (g) => {
    g.fillStyle(0x1c1410, 0.5).fillCircle(0, 0, 13.5);
    g.lineStyle(2.2, 0xffffff, 0.95).strokeCircle(0, 0, 13.5);
    g.fillStyle(0xffffff, 1)
      .fillRoundedRect(-7.5, -1.8, 15, 3.6, 1.8)
      .fillRoundedRect(-1.8, -7.5, 3.6, 15, 1.8);
  });
}

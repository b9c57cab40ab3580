// Marks that tell what can be done on the field, and what the board does for or against the player.
import type Phaser from 'phaser';
import { addBaked, bakedDetail } from '../../../render/baked.ts';
import { field, numbersOf } from '../../../render/canvas-place.ts';
import { FieldPicture } from '../../../render/pictures.ts';
import type { Rounds } from '../../../render/rounds.ts';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { standLit } from '../../../td/rules/ground/light.ts';
import { boonRest } from '../../../td/rules/orders/village.ts';
import { towerAt } from '../../../td/state/records.ts';
import type { BattleScene } from '../battle-scene.ts';
import { ringColors } from '../constants.ts';
import { depthForY } from '../geometry.ts';
import type { BattleUnit } from '../units.ts';
import { BonusRow } from './bonus-row.ts';
import { drawPie, Sketch } from './gauges.ts';
import { drawGodsMark } from './glyphs.ts';
import { Hints } from './hints.ts';

type Graphics = Phaser.GameObjects.Graphics;

/**
 * Field units above the stone's spot. It is taken off before the fit's scale is applied, so the
 * sign keeps its height over the stone at any zoom.
 */
const boonRise = 128;
/**
 * Milliseconds for one radian, since `time / raysTurnMs` is written straight into the rotation. A
 * full turn takes 2π times as long, about 13.8 seconds.
 */
const raysTurnMs = 2200;
const boonColors = { ready: ringColors.gold, resting: 0xa6a69c } as const;
const pictures = { plus: 'plot_plus', wave: 'plot_wave' } as const;
/** Texture pixels for each unit. */
const fine = 4;

/** The plus of a free stump, and the ring that spreads from it. */
interface Plot extends StandPlace {
  plus: FieldPicture;
  wave: FieldPicture;
}

/**
 * Marks made once and then only moved, faded or hidden in each frame. Plot marks exist from
 * `started` on, while the boon's pictures are made in the constructor.
 */
export class FieldMarks implements BattleUnit {
  private readonly bonuses: BonusRow;
  private readonly hints: Hints;
  private readonly plots: Plot[] = [];
  /** Some of them show their marks. */
  private asked = true;
  /** The light around the sign of the gods, the sign itself, and how long they still rest. */
  private readonly boonLight: Rounds;
  /**
   * Both are made beforehand in their own colour and strength, so a change of state only switches
   * which one is visible.
   */
  private readonly boonSigns: Record<'ready' | 'resting', FieldPicture>;
  private readonly boonRest: Sketch;

  constructor(private readonly battle: BattleScene) {
    this.bonuses = new BonusRow(battle);
    this.hints = new Hints(battle);
    // Light, signs and pie share this depth, a hair above what stands at the stone's own y.
    const depth = depthForY(battle.shamanStoneSpot().y) + 0.002;
    this.boonLight = battle.layers.rounds(depth);
    // The box of 28 leaves room for the rays: they end at 1.05 × 11 = 11.55 from the middle,
    // inside the 14 on each side.
    const sign = (key: string, color: number, alpha: number): FieldPicture =>
      addBaked(battle, key, 28, 28, (g) => drawGodsMark(g, 0, 0, 11, color, alpha)).setDepth(depth);
    this.boonSigns = {
      ready: sign('boon_mark_ready', boonColors.ready, 1),
      resting: sign('boon_mark_resting', boonColors.resting, 0.6),
    };
    this.boonRest = new Sketch(battle.add.graphics().setDepth(depth));
  }

  started(): void {
    const { battle } = this;
    // The plot pictures are looked up by key in the loop below, so their textures have to exist
    // first.
    makePictures(battle);
    battle.hud.corner.push(this.bonuses.medals);
    for (const { col, row } of battle.plotCells()) {
      const depth = battle.style.standMarkDepth ?? battle.towerDepth(row, col) + 0.004;
      // The wave is added before the plus. Both have the same depth, so this order keeps the ring
      // beneath the plus.
      const [wave, plus] = [pictures.wave, pictures.plus].map((key) =>
        battle.add.existing(new FieldPicture(battle, 0, 0, key)).setDepth(depth),
      );
      this.plots.push({ col, row, plus: plus!, wave: wave! });
    }
  }

  frame(time: number): void {
    this.drawPlotMarks(time);
    this.drawBoonMark(time);
    this.bonuses.draw();
    this.hints.place();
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
    // Marks are worth showing only while a tower could be placed: the player may act, drags
    // nothing, has something in the shop, and fewer towers stand than there are plots.
    const asks =
      battle.canActHere &&
      !battle.gestures.dragging &&
      battle.bench.shop.length > 0 &&
      battle.viewing.towers.length < this.plots.length;
    // When the asking ends, one more pass runs, because `asked` still holds the last frame's
    // answer; that pass hides all marks. Later frames return here. `asked` starts as true so that
    // the first frame also hides pictures nobody asked for.
    if (!asks && !this.asked) return;
    this.asked = asks;
    const pulse = (Math.sin(time / 520) + 1) / 2;
    // Runs from 0 up to 1 every 1600 ms and starts over: at time 2000 it is 400 / 1600 = 0.25.
    const spread = (time % 1600) / 1600;
    for (const plot of this.plots) {
      const { col, row, plus, wave } = plot;
      // Each stump is judged for itself: no tower on it, none on its way there, and light on the
      // stand.
      const shown =
        asks &&
        !towerAt(battle.viewing, col, row) &&
        !battle.placing.pendingPlace.has(plot) &&
        standLit(battle.viewing, plot);
      plus.setVisible(shown);
      wave.setVisible(shown);
      if (!shown) continue;
      const plate = battle.plateAt(col, row);
      const x = ox + plate.x * s;
      const y = oy + (plate.y + battle.plotMarkDy()) * s;
      // The texture holds `fine` pixels for each unit, so dividing by it brings the picture back
      // to field size before the pulse adds up to 9 percent.
      put(plus, x, y, (s / fine) * (1 + 0.09 * pulse), 0.85 + 0.15 * pulse);
      // The ring grows to 1.9 times its size while it fades to nothing, so its jump back to the
      // start is not seen. At a spread of 0.25 it has 1.225 times its size and an alpha of 0.525.
      put(wave, x, y, (s / fine) * (1 + 0.9 * spread), 0.7 * (1 - spread));
    }
  }

  // --- Over the shaman's stone ---------------------------------------------------------------------------

  drawBoonMark(time: number): void {
    const { battle, boonSigns, boonRest: rest } = this;
    // Cleared before the early return below, or the last circles would stay on the field once the
    // mark is hidden.
    const light = this.boonLight.clear();
    const shown = battle.hasBoon() && battle.viewsOwn;
    const { boonCd } = battle.myBoard;
    const ready = boonCd === 0;
    boonSigns.ready.setVisible(shown && ready);
    boonSigns.resting.setVisible(shown && !ready);
    rest.g.setVisible(shown && !ready);
    if (!shown) return;
    // The light's circles are given in field units, while the sign and the pie need the fit's
    // scale and offset worked in by hand.
    const { s, ox, oy } = battle.worldFit();
    const spot = battle.shamanStoneSpot();
    const y = spot.y - boonRise + 4 * Math.sin(time / 900);
    const color = ready ? boonColors.ready : boonColors.resting;
    if (ready) {
      const spread = (time % 2200) / 2200;
      light.circle(spot.x, y, 12 + 22 * spread, color, 0.7 * (1 - spread), 2);
    }
    // Gold on the haze of a clearing is hardly seen: it lies on a dark disc, like the marks of free stands.
    light.circle(spot.x, y, 17, 0x1c1410, ready ? 0.62 : 0.4);
    if (ready) light.circle(spot.x, y, 17, color, 0.75 + 0.25 * Math.sin(time / 420), 2);
    const sign = ready ? boonSigns.ready : boonSigns.resting;
    const alpha = ready ? 0.85 + 0.15 * Math.sin(time / 260) : 1;
    put(sign, ox + spot.x * s, oy + y * s, s / bakedDetail, alpha);
    // The resting sign is set back to 0, so it stands upright however far the rays had turned.
    numbersOf(sign)[field.rotation] = ready ? time / raysTurnMs : 0;
    if (ready) return;
    // The remaining time is the state, so the pie is drawn anew only when that number changes. It
    // is drawn around 0,0 and moved as a whole, which lets it bob along without another drawing.
    // With half of `boonRest.granted` left, half the disc is dark.
    rest.show(String(boonCd), (g) => drawPie(g, 0, 0, 15, boonCd / boonRest.granted));
    rest.g.setPosition(ox + spot.x * s, oy + y * s).setScale(s);
  }
}

/** Two pictures for each stump move in every frame, so these are written into directly. */
function put(picture: FieldPicture, x: number, y: number, scale: number, alpha: number): void {
  // Place, scale and alpha go straight into the picture's numbers. Callers have to hand over x and
  // y with the fit already applied.
  const numbers = numbersOf(picture);
  numbers[field.x] = x;
  numbers[field.y] = y;
  numbers[field.scaleX] = scale;
  numbers[field.scaleY] = scale;
  numbers[field.alpha] = alpha;
}

/** Drawn once: pictures share their draw calls with the figures around them. */
function makePictures(scene: Phaser.Scene): void {
  // Textures outlive a scene, so a later fight finds them here. Asking for the plus is enough,
  // because it is made last: where it exists, the wave does too.
  if (scene.textures.exists(pictures.plus)) return;
  // 32 units at 4 pixels give 128 pixels. The widest shape, a ring of 13.5 with half its line,
  // reaches 14.6 of the 16 units on each side.
  const side = 32 * fine;
  const draw = (key: string, shape: (g: Graphics) => void): void => {
    // Made without being put on the display list. The origin is moved to the texture's middle, so
    // that shapes can be drawn around 0,0 in units.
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

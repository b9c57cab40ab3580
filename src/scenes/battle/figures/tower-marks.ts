// What is shown around the creatures on their stumps: level, class, who can rise, who rests, who is ready to surge.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { bakePicture } from '../../../render/pictures.ts';
import { upgradeCost } from '../../../td/content/creature.ts';
import { topCreatureLevel, topCrystalLevel } from '../../../td/content/top-levels.ts';
import { moveRestTicks } from '../../../td/rules/orders/watch.ts';
import { crystalUpgradeCost } from '../../../td/rules/village/crystal.ts';
import { surgeRefusal } from '../../../td/rules/watch/tower-status.ts';
import type { Board, Tower } from '../../../td/state/records.ts';
import { CLASS_COLORS, classIconKey } from '../../../ui/drawing/class-look.ts';
import { crispTexture } from '../../../ui/drawing/crisp.ts';
import { drawLock } from '../../../ui/drawing/icons.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { figureDrop } from '../constants.ts';
import { cellKey, fieldWords } from '../geometry.ts';
import { addToHud, hudDepths } from '../hud/gauges.ts';

/**
 * Keeps the marks around each tower in step with the viewed board, at two speeds. The overlay pass
 * creates, fills and places the level labels, and must run again when towers come, go, move or
 * change level. The frame pass does what changes faster: visibility, the arrow, the lock, the
 * surge light and the pulses on the ground. It takes positions from the labels, so a tower without
 * a label gets only the pulses. Labels and lights are kept by tower id, pulse layers by cell.
 */
type Graphics = Phaser.GameObjects.Graphics;

const dark = 0x0d0f18;
/**
 * The picture is 14 wide in a room of 17, which leaves a gap of 3 before the text.
 */
const pip = { room: 17, size: 14 } as const;
const surgeBlue = 0x3a86ff;
/** The arrow, or the blue light. */
const besideLevel = 17;
const auraBeatMs = 1100;

/** How the ground pulses under a creature that holds firm, under the war drum, and under one that surges. */
const pulses = {
  braced: { colour: 0xeaf8ff, beat: 720, strength: 1, rim: 6, wave: 4.5 },
  drummed: { colour: 0x8fd8f5, beat: 1080, strength: 0.55, rim: 4, wave: 3 },
  surging: { colour: 0xffffff, beat: 560, strength: 1, rim: 6, wave: 4.5 },
} as const;

const readyToSurge = (tower: Tower): boolean => tower.deadTicks === 0 && !surgeRefusal(tower);

/**
 * Level 0 and an empty class mean that nothing has been written or drawn yet. The label owns its
 * text, class picture and arrow, and they are destroyed together.
 */
interface Label {
  text: Phaser.GameObjects.Text;
  pip: Phaser.GameObjects.Image | undefined;
  pipClass: string;
  level: number;
  /** A new level is being written large: what else stands beside it waits. */
  swells: boolean;
  rise: Phaser.GameObjects.Image | undefined;
  riseY: number;
}

export class TowerMarks {
  private readonly labels = new Map<number, Label>();
  private readonly auras = new Map<number, Graphics>();
  /**
   * Kept by cell, because the depth of a layer follows from its row and column. The layers are
   * wiped and used again.
   */
  private readonly braces = new Map<number, Graphics>();
  private readonly rests: Graphics;
  /**
   * Whether the last frame drew a pulse. It allows one more wipe after the last pulse has ended,
   * and spares the wiping in quiet frames.
   */
  private braced = false;
  private crystalHint: Phaser.GameObjects.Image | undefined;
  private words = 1;

  constructor(private readonly battle: BattleScene) {
    this.rests = battle.add.graphics();
    battle.layers.front.add(this.rests);
  }

  frame(time: number): void {
    // Placing depends on the word size, so the labels are laid out anew before anything below
    // reads their positions.
    if (this.words !== fieldWords()) {
      this.words = fieldWords();
      this.drawTowerOverlay();
    }
    const { towers } = this.battle.viewing;
    const bob = riseBob(time);
    // All locks share this one object, so it is wiped once before the loop and not per tower.
    this.rests.clear();
    if (this.braced) for (const g of this.braces.values()) g.clear();
    this.braced = false;
    for (const tower of towers) {
      // This must come first, since the arrow, the lock and the light all follow the visibility it
      // gives the text.
      this.giveWayToNames(tower);
      this.showWhoCanRise(tower, bob);
      if (this.showsLock(tower)) this.drawStumpLock(tower);
      if (readyToSurge(tower)) this.drawAura(tower, time);
      this.drawBraces(tower, time);
    }
    if (this.auras.size > 0) this.dropOldAuras(towers);
  }

  clear(): void {
    for (const id of this.labels.keys()) this.dropLabel(id);
    for (const id of this.auras.keys()) this.dropAura(id);
  }

  // --- Levels --------------------------------------------------------------------------------------------

  drawTowerOverlay(): void {
    const { towers } = this.battle.viewing;
    for (const id of this.labels.keys()) {
      if (!towers.some((tower) => tower.id === id)) this.dropLabel(id);
    }
    for (const tower of towers) this.showLabel(tower);
  }

  private showLabel(tower: Tower): void {
    const { battle } = this;
    const label = this.labels.get(tower.id) ?? this.addLabel(tower.id);
    // A label just made has level 0 and does not swell, so creatures seen for the first time
    // appear quietly. Nor does a falling level swell.
    const rose = label.level > 0 && tower.level > label.level;
    if (label.level !== tower.level) label.text.setText(translate('Lv {n}', { n: tower.level }));
    label.level = tower.level;
    // Text and class picture come before the measuring, as both decide the width.
    this.showPip(label, tower);
    const { x, y } = battle.plotAt(tower.col, tower.row);
    // Never on the face: a small stump's figure is small, but its feet are as far down as any other's.
    const below = Math.max(figureDrop, 38 * battle.plotScale(tower.row));
    const s = this.labelScale(tower);
    // Picture and text are centred as one line. At scale 1 a text 30 wide with a picture makes 47,
    // so the line starts 23.5 left of the middle, the picture's centre lies 7 further on and the
    // text begins 17 after the start.
    const width = label.text.width + (label.pip ? pip.room : 0);
    const left = x - (width / 2) * s;
    label.text.setScale(s).setPosition(left + (label.pip ? pip.room * s : 0), y + below);
    label.pip?.setDisplaySize(pip.size * s, pip.size * s).setPosition(left + 7 * s, y + below + 8 * s);
    // Half the arrow is 8 wide, so 9 leaves 1 unit free after the text. Its height is only noted,
    // because the frame adds the bobbing.
    label.rise?.setX(x + (width / 2) * s + 9);
    label.riseY = y + below + 8 * s - 2;
    // Last, because swelling takes the scale and place set above as its goal.
    if (rose) this.swell(label);
  }

  /** Small stumps have letters as large as the others. */
  private labelScale({ row }: Tower): number {
    // A plot scale of 0.7 counts as 1, while one of 1.3 enlarges the letters.
    return Math.max(1, this.battle.plotScale(row)) * this.words;
  }

  /** A new level is written large at first. */
  private swell(label: Label): void {
    const { text } = label;
    const { x, y, scale, displayWidth, displayHeight } = text;
    const { layers, tweens } = this.battle;
    layers.front.bringToTop(text);
    // An unfinished swelling must not pull at the same text.
    tweens.killTweensOf(text);
    label.swells = true;
    tweens.add({
      targets: text,
      scale: { from: 1.8 * scale, to: scale },
      x: { from: x - 0.4 * displayWidth, to: x },
      y: { from: y - 0.4 * displayHeight, to: y },
      duration: 420,
      ease: 'Cubic.easeIn',
      onComplete: () => void (label.swells = false),
    });
  }

  private addLabel(id: number): Label {
    const text = this.battle.add.text(0, 0, '', rimmedStyle(12, THEME.accentText, 3));
    this.battle.layers.front.add(text);
    const label: Label = {
      text,
      pip: undefined,
      pipClass: '',
      level: 0,
      swells: false,
      rise: undefined,
      riseY: 0,
    };
    this.labels.set(id, label);
    return label;
  }

  private showPip(label: Label, { bodyClass }: Tower): void {
    const { battle } = this;
    const key = classIconKey(bodyClass);
    // When the icon is not loaded yet the class stays unrecorded, so the next layout tries again.
    if (label.pipClass === bodyClass || !battle.textures.exists(key)) return;
    label.pip?.destroy();
    label.pip = battle.add.image(0, 0, crispTexture(battle, key, pip.size));
    label.pipClass = bodyClass;
    battle.layers.front.add(label.pip);
  }

  /** While a boss walks by, its name is read there, and neither the level nor what stands beside it. */
  private giveWayToNames(tower: Tower): void {
    const { id } = tower;
    const label = this.labels.get(id);
    if (!label) return;
    const { x, y, displayWidth, displayHeight, scaleX: s } = label.text;
    // The checked box is widened by what stands to the right of the level. The light counts if it
    // was there after the last frame.
    const beside = label.rise || this.auras.has(id) ? besideLevel * s : 0;
    const free = !this.battle.marks.writesOver({ x, y, displayWidth: displayWidth + beside, displayHeight });
    label.text.setVisible(free);
    // The class picture also hides under a lock, which takes over its position.
    label.pip?.setVisible(free && !this.showsLock(tower));
  }

  private dropLabel(id: number): void {
    const label = this.labels.get(id);
    this.labels.delete(id);
    label?.text.destroy();
    label?.pip?.destroy();
    label?.rise?.destroy();
  }

  /** The purse changes between two drawings of the board, so this is asked in every frame. */
  private showWhoCanRise(tower: Tower, bob: number): void {
    const { battle } = this;
    const label = this.labels.get(tower.id);
    if (!label) return;
    const { moonshards } = battle.viewing;
    // The cost is asked only below the top level.
    const rises =
      battle.canActHere && tower.level < topCreatureLevel && moonshards >= upgradeCost(tower.level);
    if (rises && !label.rise) {
      label.rise = addRiseMark(battle);
      battle.layers.front.add(label.rise);
      // Only the layout sets the arrow's x, so it has to run once more for a new arrow.
      this.showLabel(tower);
    } else if (!rises) {
      label.rise?.destroy();
      label.rise = undefined;
    }
    label.rise?.setY(label.riseY + bob).setVisible(label.text.visible && !label.swells);
  }

  placeCrystalHint(board: Board, x: number, y: number): void {
    const { battle } = this;
    const { crystalLevel, moonshards } = board;
    const wanted =
      battle.canActHere &&
      // Its ring has a button for that.
      !battle.selection.is({ kind: 'crystal' }) &&
      crystalLevel < topCrystalLevel &&
      moonshards >= crystalUpgradeCost(crystalLevel);
    if (!wanted) {
      this.crystalHint?.destroy();
      this.crystalHint = undefined;
      return;
    }
    // Made when first wanted and then kept. It bobs only as often as this method is called.
    this.crystalHint ??= addToHud(battle, addRiseMark(battle), hudDepths.hint);
    this.crystalHint.setPosition(x, y + riseBob(battle.time.now));
  }

  // --- Rest ----------------------------------------------------------------------------------------------

  private showsLock({ moveRest }: Tower): boolean {
    return moveRest > 0 && this.battle.viewsOwn;
  }

  /** In the place of its class: any higher it would hide the face. */
  private drawStumpLock(tower: Tower): void {
    const { rests } = this;
    const label = this.labels.get(tower.id);
    // The hidden class picture still gives the place, so without one there is no lock.
    if (!label?.pip || !label.text.visible) return;
    const { x, y } = label.pip;
    const s = this.labelScale(tower);
    const r = 11 * s;
    rests.fillStyle(dark, 0.78).fillCircle(x, y, r);
    rests.lineStyle(1.5 * s, 0xffffff, 0.25).strokeCircle(x, y, r);
    const from = -Math.PI / 2;
    rests.fillStyle(0xffd166, 1);
    // The slice starts at the top and runs clockwise over the share of rest that remains: half the
    // rest left fills half the circle. The smaller dark disc drawn next covers its middle, so only
    // a ring stays visible.
    rests.slice(x, y, r - 1, from, from + (tower.moveRest / moveRestTicks) * 2 * Math.PI).fillPath();
    rests.fillStyle(dark, 1).fillCircle(x, y, 0.7 * r);
    drawLock(rests, x, y - 0.5 * s, 0.5 * r, 0xf2f3f8);
  }

  // --- Surge and brace -----------------------------------------------------------------------------------

  /** A blue light beside the level: this one is ready to surge. */
  private drawAura(tower: Tower, time: number): void {
    const label = this.labels.get(tower.id);
    if (!label) return;
    // Swings between 0 and 1 once in 1100 ms, and drives both the size and the strength of the
    // glow.
    const beat = 0.5 + 0.5 * Math.sin((2 * Math.PI * time) / auraBeatMs);
    const s = this.labelScale(tower);
    const g = this.auras.get(tower.id) ?? this.addAura(tower.id);
    const { text, swells } = label;
    // The circles are drawn around 0, 0, so moving the object is enough to keep them beside the
    // text.
    g.clear()
      .setVisible(text.visible && !swells)
      .setPosition(text.x + (text.width + 8) * s, text.y + (text.height / 2) * s);
    g.fillStyle(surgeBlue, 0.14 + 0.2 * beat).fillCircle(0, 0, (7.4 + 1.8 * beat) * s);
    g.lineStyle(1.4 * s, surgeBlue, 0.3 + 0.45 * beat).strokeCircle(0, 0, (6.2 + 1.6 * beat) * s);
    g.fillStyle(dark, 0.85).fillCircle(0, 0, 5 * s);
    g.fillStyle(surgeBlue, 1).fillCircle(0, 0, 4 * s);
    g.fillStyle(0xd2f1ff, 0.5 + 0.5 * beat).fillCircle(0, 0, 2.4 * s);
  }

  private dropOldAuras(towers: readonly Tower[]): void {
    for (const id of this.auras.keys()) {
      const tower = towers.find((one) => one.id === id);
      // A light goes when its tower has left the board or is no longer ready.
      if (!tower || !readyToSurge(tower)) this.dropAura(id);
    }
  }

  private addAura(id: number): Graphics {
    const g = this.battle.add.graphics();
    this.battle.layers.front.add(g);
    this.auras.set(id, g);
    return g;
  }

  /**
   * Does nothing for a tower without a light. One that is still ready gets a new light in the next
   * frame.
   */
  dropAura(id: number): void {
    this.auras.get(id)?.destroy();
    this.auras.delete(id);
  }

  private drawBraces(tower: Tower, time: number): void {
    // Holding firm hides the pulse of the drum, which otherwise reaches every tower. A surge is
    // drawn in addition to either, in the colour of the class.
    if (tower.braceTicks > 0) this.pulse(tower, pulses.braced, time);
    else if (this.battle.viewing.drumTicks > 0) this.pulse(tower, pulses.drummed, time);
    if (tower.surgeTicks <= 0) return;
    this.pulse(tower, { ...pulses.surging, colour: CLASS_COLORS[tower.bodyClass] }, time);
  }

  private pulse({ col, row }: Tower, style: PulseStyle, time: number): void {
    const { battle } = this;
    // Tells the next frame that there is something to wipe.
    this.braced = true;
    const scale = battle.plateScale(row);
    battle.effects.trunkPulse(this.braceLayer(col, row), battle.plateAt(col, row), time, {
      colour: style.colour,
      beat: style.beat,
      strength: style.strength,
      rimWidth: style.rim * scale,
      waveWidth: style.wave * scale,
    });
  }

  private braceLayer(col: number, row: number): Graphics {
    const key = cellKey(col, row);
    let layer = this.braces.get(key);
    if (!layer) {
      // A touch behind the creature on this cell, so the pulse does not cover it.
      layer = this.battle.layers.graphics(this.battle.towerDepth(row, col) - 0.0005);
      this.braces.set(key, layer);
    }
    return layer;
  }
}

interface PulseStyle {
  colour: number;
  beat: number;
  strength: number;
  rim: number;
  wave: number;
}

const riseSize = { w: 16, h: 20 } as const;

/** The green arrow beside whoever can rise. */
function addRiseMark(battle: BattleScene): Phaser.GameObjects.Image {
  // Baked at 64 by 80 pixels and shown at 16 by 20, which keeps the edges fine when enlarged.
  const detail = 4;
  const key = bakePicture(battle, 'mark_rise', [riseSize.w * detail, riseSize.h * detail], (g) => {
    // Shifts coordinates counted from the middle of the arrow to the picture's corner: 0, -8
    // becomes 32, 8.
    const point = (x: number, y: number): [number, number] => [(x + 8) * detail, (y + 10) * detail];
    const head = [...point(0, -8), ...point(-6, 1), ...point(6, 1)] as const;
    const stem = [...point(-2.5, 1), 5 * detail, 7 * detail] as const;
    // Both outlines come before both fills, so the fills cover the lines where stem and head meet.
    g.lineStyle(4 * detail, 0x1e1f2b, 1)
      .strokeRect(...stem)
      .strokeTriangle(...head);
    g.fillStyle(0x6ccf5a, 1)
      .fillRect(...stem)
      .fillTriangle(...head);
  });
  return battle.add.image(0, 0, key).setDisplaySize(riseSize.w, riseSize.h);
}

/**
 * Runs from 0 up to 5 units above the resting place and back in 1040 ms.
 */
const riseBob = (time: number): number => -2.5 + 2.5 * Math.cos((Math.PI * time) / 520);

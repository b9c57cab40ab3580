// What is shown over and under the horde: health bars and badges, whom the hero would bite, the light of elites,
// the rings under those that carry a prize, and the bombs that bombers bring.
import type Phaser from 'phaser';
import { bombFrame } from '../../../fx/bomb.ts';
import { EliteAuras, type AuraSpot } from '../../../fx/elite.ts';
import { BOMB_SHEET, hasPicture } from '../../../fx/tables.ts';
import { field, numbersOf } from '../../../render/canvas-place.ts';
import { addPictureGroup } from '../../../render/picture-group.ts';
import { putAtDepth } from '../../../render/pictures.ts';
import type { Rounds } from '../../../render/rounds.ts';
import { monsterLit } from '../../../td/rules/ground/light.ts';
import { heroTarget } from '../../../td/rules/hero/hero-swing.ts';
import type { Buffs, Monster } from '../../../td/state/records.ts';
import type { BattleScene } from '../battle-scene.ts';
import { depths } from '../constants.ts';
import type { BattleUnit } from '../units.ts';
import { badgeKey } from './badges.ts';
import { MonsterMarks, marksKind } from './monster-marks.ts';
import type { MonsterView } from './monster-view.ts';

const layers = { auras: 5.95, rings: 5.96 } as const;
const auraRadius = { boss: 46, elite: 34, other: 26 } as const;
const gold = 0xffd166;
/** Between a tall monster's head and its bar. */
const headGap = 10;

/** With the crest at its left. */
const bossBar = { half: 66, h: 9 } as const;

/** A bomb on a bomber's back. */
interface Carried {
  image: Phaser.GameObjects.Sprite;
  /** Grows with every blink, faster and faster. */
  fuse: number;
}

export class Marks implements BattleUnit {
  private readonly marks = new Map<MonsterView, MonsterMarks>();
  private readonly carried = new Map<MonsterView, Carried>();
  /** What was shown over monsters that are gone, hidden until others take it over. */
  private readonly idleMarks = new Map<string, MonsterMarks[]>();
  private readonly idleBombs: Carried[] = [];
  private readonly root: Phaser.GameObjects.Container;
  private readonly reticle: Phaser.GameObjects.Graphics;
  private readonly rings: Rounds;
  private readonly auras: EliteAuras;
  /** Of the monster whose light is being painted. */
  private readonly spot: AuraSpot = { x: 0, y: 0, r: 0 };
  /** The names of bosses that this frame shows so far. */
  private readonly names: Phaser.GameObjects.Text[] = [];
  /** Whom the hero would bite. */
  private target: Monster | undefined;

  constructor(private readonly battle: BattleScene) {
    const { layers: display, add } = battle;
    this.root = display.inWorld(addPictureGroup(battle).setDepth(depths.bars));
    this.reticle = drawReticle(add.graphics().setVisible(false));
    this.root.add(this.reticle);
    this.rings = display.rounds(layers.rings);
    this.auras = new EliteAuras(battle, add.graphics().setDepth(layers.auras));
  }

  ticked(): void {
    const { viewing } = this.battle;
    const { hero } = viewing;
    this.target = hero && hero.deadTicks <= 0 ? heroTarget(viewing, hero) : undefined;
  }

  viewChanged(): void {
    this.ticked();
  }

  frame(time: number, delta: number): void {
    const { battle, target } = this;
    const board = battle.viewing;
    this.reticle.setVisible(false);
    this.rings.clear();
    this.names.length = 0;
    this.auras.begin(time / 1000);
    const { monsters } = board;
    for (const monster of monsters) {
      const view = battle.monsters.views.get(monster.id);
      if (!view) continue;
      const seen = monsterLit(board, monster);
      this.showMarks(view, seen, time);
      if (monster === target && seen) this.aimAt(view);
      if (monster.bomber) this.drawBomber(view, seen, time, delta);
      if (monster.zekTicks !== undefined) this.drawRing(view, 44, true, time);
      else if (monster.runner) this.drawRing(view, 30, monster.zek, time);
      if (seen && monster.buffs) this.lightAura(view, monster.buffs);
    }
    this.auras.end();
  }

  destroy(): void {}

  /** Takes the bar, badges and texts over a monster away, and its bomb. */
  dropViewMarks(view: MonsterView): void {
    const marks = this.marks.get(view);
    if (marks) {
      marks.root.setVisible(false);
      const idle = this.idleMarks.get(marks.kind);
      if (idle) idle.push(marks);
      else this.idleMarks.set(marks.kind, [marks]);
    }
    this.marks.delete(view);
    const bomb = this.carried.get(view);
    if (bomb) {
      bomb.image.removeFromDisplayList();
      this.idleBombs.push(bomb);
    }
    this.carried.delete(view);
  }

  badgeKey(kind: string): string {
    return badgeKey(this.battle, kind);
  }

  /** Canvas y of the bar's upper edge. */
  barTop(view: MonsterView): number | undefined {
    const marks = this.marks.get(view);
    const { s, oy } = this.battle.worldFit();
    return marks?.root.visible ? oy + marks.root.y * s : undefined;
  }

  /** Whether a boss's name is written across another text of the world. */
  writesOver({
    x,
    y,
    displayWidth,
    displayHeight,
  }: Pick<Phaser.GameObjects.Text, 'x' | 'y' | 'displayWidth' | 'displayHeight'>): boolean {
    for (const {
      parentContainer: root,
      y: above,
      displayWidth: width,
      displayHeight: height,
    } of this.names) {
      const besides = Math.abs(root.x - x - displayWidth / 2) > (width + displayWidth) / 2;
      const apart = Math.abs(root.y + above - y - displayHeight / 2) > (height + displayHeight) / 2;
      if (!besides && !apart) return true;
    }
    return false;
  }

  private showMarks(view: MonsterView, seen: boolean, time: number): void {
    const marks = this.marks.get(view) ?? this.addMarks(view);
    const head = view.headHeight * this.battle.depthScale(view.worldY);
    const above = Math.max(marks.above, head + headGap);
    marks.root.setVisible(seen);
    // Dozens of them move in every frame, so they are written straight into the groups.
    const numbers = numbersOf(marks.root);
    numbers[field.x] = view.worldX;
    // A tall monster on a far road reaches over the screen's edge; its marks do not.
    const { s, oy } = this.battle.worldFit();
    const y = Math.max(view.worldY - above, marks.clear - oy / s);
    numbers[field.y] = view.boss ? this.belowCrystalSign(view.worldX, y, marks.clear) : y;
    if (!seen) return;
    marks.update(view.monster, time);
    marks.showNameAmong(this.names);
  }

  /** A boss at the crystal is as tall: its bar would lie in the crystal's own. */
  private belowCrystalSign(x: number, y: number, clear: number): number {
    const { battle } = this;
    const { top, bottom, half } = battle.hud.crystalSign;
    const isApart = Math.abs(x - battle.crystalX()) > half + bossBar.half;
    return isApart || y - clear > bottom || y + bossBar.h < top ? y : bottom + clear;
  }

  private addMarks(view: MonsterView): MonsterMarks {
    const { root } = this;
    let marks = this.idleMarks.get(marksKind(view.monster))?.pop();
    if (marks) root.bringToTop(marks.root);
    else {
      marks = new MonsterMarks(this.battle, view.monster);
      root.add(marks.root);
    }
    root.bringToTop(this.reticle);
    this.marks.set(view, marks);
    return marks;
  }

  private aimAt(view: MonsterView): void {
    const marks = this.marks.get(view)!;
    this.reticle.setVisible(true).setPosition(marks.root.x, marks.root.y - marks.clear);
  }

  // --- On the ground -------------------------------------------------------------------------------------

  private lightAura({ worldX, worldY, boss, elite }: MonsterView, buffs: Buffs): void {
    const { s, ox, oy } = this.battle.worldFit();
    const radius = auraRadius[boss ? 'boss' : elite ? 'elite' : 'other'];
    const { spot } = this;
    spot.x = ox + worldX * s;
    spot.y = oy + (worldY + 2) * s;
    spot.r = radius * this.battle.depthScale(worldY) * s;
    this.auras.paint(spot, buffs);
  }

  /** Under those who run off with a prize: catch them. */
  private drawRing({ worldX: x, worldY }: MonsterView, size: number, zek: boolean, time: number): void {
    const { rings } = this;
    const seconds = time / 1000;
    const y = worldY + 2;
    const r = size * this.battle.depthScale(worldY);
    const beat = 0.5 + 0.5 * Math.sin(5 * seconds);
    const w = 2.2 * r;
    const h = 1.1 * r;
    const rim = Math.max(1.5, 0.08 * r);
    rings.ellipse(x, y, w, h, zek ? 0x2f7bff : gold, 0.2 + 0.12 * beat);
    rings.ellipse(x, y, w, h, zek ? 0x9cc4ff : 0xffe08a, 0.55 + 0.35 * beat, rim);
    for (let n = 0; n < 4; n++) {
      const angle = 2.4 * seconds + (n * Math.PI) / 2;
      const moteY = y - 0.25 * r + 0.5 * r * Math.sin(angle);
      rings.circle(x + 1.05 * r * Math.cos(angle), moteY, Math.max(1.2, 0.07 * r), 0xffffff, 0.9);
    }
  }

  // --- Bombers -------------------------------------------------------------------------------------------

  /** The nearer it comes to the crystal, the faster its bomb blinks. */
  private drawBomber(view: MonsterView, seen: boolean, time: number, delta: number): void {
    const { battle } = this;
    const bomb = this.carriedBy(view);
    if (!bomb) return;
    const come = Math.min(1, Math.max(0, 1 - view.walk.shownX / Math.max(1, view.startX)));
    bomb.fuse += (delta / 1000) * (3 + 13 * come);
    const blink = Math.max(0, Math.sin(2 * Math.PI * bomb.fuse)) * (0.35 + 0.65 * come);
    const near = battle.depthScale(view.worldY);
    const { s, ox, oy } = battle.worldFit();
    const { obj: figure } = view;
    const body = figure?.skeleton.findBone('@body');
    const x = figure && body ? figure.x + body.worldX * figure.scaleX : ox + view.worldX * s;
    const y =
      figure && body ? figure.y - body.worldY * Math.abs(figure.scaleY) : oy + (view.worldY - 14 * near) * s;
    putAtDepth(bomb.image, (figure?.depth ?? 11) + 0.001);
    bomb.image
      .setVisible(seen)
      .setPosition(x, y - 4 * near * s)
      .setFrame(bombFrame(time, blink))
      .setDisplaySize(34 * near * s, 34 * near * s)
      .setRotation(0.12 * Math.sin(2 * Math.PI * view.walk.phase))
      .setTint(blink > 0.55 ? 0xffe4c8 : 0xcff5a0);
  }

  private carriedBy(view: MonsterView): Carried | undefined {
    const known = this.carried.get(view);
    if (known || !hasPicture(this.battle, BOMB_SHEET)) return known;
    const bomb = this.idleBombs.pop() ?? {
      image: this.battle.add.sprite(0, 0, BOMB_SHEET, 0).setOrigin(0.5, 0.62).setAlpha(0.62),
      fuse: 0,
    };
    bomb.image.addToDisplayList();
    bomb.fuse = 0;
    this.carried.set(view, bomb);
    return bomb;
  }
}

function drawReticle(g: Phaser.GameObjects.Graphics): Phaser.GameObjects.Graphics {
  const r = 8;
  g.lineStyle(2, gold, 1).strokeCircle(0, 0, r);
  g.fillStyle(gold, 1).fillCircle(0, 0, 2);
  for (const [x, y] of [
    [1, 0],
    [-1, 0],
    [0, 1],
    [0, -1],
  ] as const) {
    g.lineBetween(0.6 * r * x, 0.6 * r * y, 1.4 * r * x, 1.4 * r * y);
  }
  return g;
}

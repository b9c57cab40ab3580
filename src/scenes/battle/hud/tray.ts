// What the item tray and the totem tray share: a tab with a number, and the cards that it unfolds.
import type Phaser from 'phaser';
import { addBaked } from '../../../render/baked.ts';
import { swallowSecondPress } from '../../../render/double-presses.ts';
import { noticedAfterMs, waitUntilNoticed } from '../../../render/noticed.ts';
import { sfx } from '../../../ui/audio.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { fitName, legible, rimmedStyle } from '../../../ui/text.ts';
import { CLICKABLE, COLORS, THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { HudPoint } from '../points.ts';
import {
  cardSpot,
  tabSpot,
  trayBoxes,
  trayDims,
  type Row,
  type TrayDims,
  type TrayKind,
} from './bottom-row.ts';
import { addGroup, addToHud, hudDepths } from './gauges.ts';
import type { HudRect } from './passers.ts';

type GameObject = Phaser.GameObjects.GameObject;
type Container = Phaser.GameObjects.Container;

export interface TrayContent {
  open: boolean;
  /** Shown on the folded tab. */
  count: number;
  /** The folded tab's picture, centred. */
  picture: () => GameObject[];
  /** By their places; one that has gone leaves its place empty. */
  cards: readonly (((at: HudPoint) => Container) | undefined)[];
  /** Which card is being dragged. Only its place stays: the rest would hide the road and take what is dropped there. */
  lifted?: number | undefined;
}

const rim = { full: THEME.accent, empty: 0x6d6678 } as const;
const tabHalf = 34;

export class Tray {
  /** Its parts; while a card is dragged, its tab and the card's place, where it may be put back. Folded, only its tab. */
  boxes: readonly HudRect[] = [];
  private panel: Container | undefined;
  private parts: Container[] = [];
  /** When each of the open tray's cards has come in, by the clock of the scene. */
  private cameIn: number[] = [];
  private tab: { button: Container; alpha: number } | undefined;

  constructor(
    private readonly battle: BattleScene,
    private readonly kind: TrayKind,
    private readonly toggle: () => void,
    /** Answers a press on the tab while there is nothing to open. */
    private readonly tellEmpty?: () => void,
  ) {}

  clear(): void {
    for (const part of this.parts.splice(0)) part.destroy();
    this.tab = undefined;
    this.panel = undefined;
    this.boxes = [];
  }

  ticked(): void {
    const { passers } = this.battle.actionRow;
    if (this.tab) passers.fade(this.tab.button, this.tab.alpha);
    if (this.panel) passers.fadeTray(this.panel, this.boxes);
  }

  build(row: Row, content: TrayContent): void {
    this.clear();
    this.buildTab(row, content);
    // The row makes room for it in the frame after it was opened.
    if (content.open && row.open) this.buildCards(row, content);
    else this.cameIn = [];
    // Whatever comes into the bag draws it anew: a press in that very frame must not fall through to the road.
    for (const part of this.parts) this.battle.pointer.armPanelInput(part);
  }

  holds({ x, y }: HudPoint, slack = 0): boolean {
    return this.boxes.some(
      ({ x0, y0, x1, y1 }) => x >= x0 - slack && x <= x1 + slack && y >= y0 - slack && y <= y1 + slack,
    );
  }

  private buildCards(row: Row, { cards, lifted }: TrayContent): void {
    const { battle } = this;
    const { cardW, cardH } = trayDims(row);
    const place = lifted === undefined ? undefined : cards[lifted];
    if (lifted !== undefined && place) {
      const { x, y } = cardSpot(row, lifted);
      const free = { x0: x - cardW / 2, y0: y - cardH / 2, x1: x + cardW / 2, y1: y + cardH / 2 };
      this.boxes = [...this.boxes, free];
      this.panel = this.add(place({ x, y }), hudDepths.picture);
      return;
    }
    this.boxes = trayBoxes(row);
    const g = battle.add.graphics();
    for (const box of this.boxes) drawBox(g, box);
    // The panel keeps presses between its cards.
    const covers = this.boxes.map(({ x0, y0, x1, y1 }) =>
      battle.add.zone((x0 + x1) / 2, (y0 + y1) / 2, x1 - x0, y1 - y0).setInteractive(),
    );
    const { now } = battle.time;
    const wasOpen = this.cameIn.length > 0;
    const shown = cards.flatMap((makeCard, n) => {
      const { x, y } = cardSpot(row, n);
      if (!makeCard) {
        g.fillStyle(0x000000, 0.3).fillRoundedRect(x - cardW / 2, y - cardH / 2, cardW, cardH, 10);
        return [];
      }
      const card = makeCard({ x, y });
      this.cameIn[n] ??= wasOpen ? now : -Infinity;
      // A press there may still mean the field.
      if (now - this.cameIn[n] < noticedAfterMs) waitUntilNoticed(card);
      return card;
    });
    this.panel = this.add(battle.add.container(0, 0, [g, ...covers, ...shown]), hudDepths.picture);
  }

  private buildTab(row: Row, { open, count, picture }: TrayContent): void {
    const spot = tabSpot(row, this.kind);
    if (!spot) return;
    const { battle } = this;
    const { x, y } = spot;
    this.boxes = [{ x0: x - tabHalf, y0: y - tabHalf, x1: x + tabHalf, y1: y + tabHalf }];
    const isFull = open || count > 0;
    const parts = open ? tabFace(battle, 0, [foldMark(battle)], true) : tabFace(battle, count, picture());
    const alpha = isFull ? 1 : 0.7;
    const button = addGroup(battle, x, y, parts).setSize(64, 64).setInteractive(CLICKABLE).setAlpha(alpha);
    button.on('pointerdown', () => {
      if (!battle.ready) return;
      if (!isFull) return this.tellEmpty?.();
      sfx.tick();
      // A nervous finger's double tap would fold at once what it has unfolded.
      swallowSecondPress();
      this.toggle();
    });
    this.tab = { button: this.add(button.setName(`${this.kind} tab`), hudDepths.text), alpha };
  }

  private add(part: Container, depth: number): Container {
    this.parts.push(part);
    return addToHud(this.battle, part, depth);
  }
}

function drawBox(g: Phaser.GameObjects.Graphics, { x0, y0, x1, y1 }: HudRect): void {
  const [w, h] = [x1 - x0, y1 - y0];
  g.fillStyle(0x000000, 0.3).fillRoundedRect(x0 + 2, y0 + 5, w, h, 14);
  g.fillStyle(0x2b2119, 0.93).fillRoundedRect(x0, y0, w, h, 14);
  g.lineStyle(3, 0xc98f4e, 1).strokeRoundedRect(x0, y0, w, h, 14);
  g.lineStyle(1.5, THEME.accent, 0.6).strokeRoundedRect(x0 + 3, y0 + 3, w - 6, h - 6, 11);
}

/** On the tab of an open tray. */
export function foldMark(battle: BattleScene): Phaser.GameObjects.Graphics {
  const g = battle.add.graphics().lineStyle(5, COLORS.cream, 1);
  g.beginPath().moveTo(-11, -5).lineTo(0, 7).lineTo(11, -5).strokePath();
  return g;
}

/** A folded tab: its disc, its picture, and how many things it holds. */
export function tabFace(
  battle: BattleScene,
  count: number,
  picture: GameObject[],
  full = count > 0,
): GameObject[] {
  const disc = addBaked(battle, `tray_tab_${full}`, 64, 76, (g) => {
    g.fillStyle(0x000000, 0.3).fillCircle(1, 5, 31);
    g.fillStyle(0x2b2119, 0.96).fillCircle(0, 0, 30);
    g.lineStyle(3, full ? rim.full : rim.empty, 1).strokeCircle(0, 0, 29);
  });
  const art = addGroup(battle, 0, 0, picture).setAlpha(full ? 1 : 0.6);
  const parts: GameObject[] = [disc, art];
  if (count > 0) {
    const badge = addBaked(battle, 'tray_badge', 20, 20, (g) =>
      g.fillStyle(0x14100c, 1).fillCircle(0, 0, 10),
    );
    parts.push(
      badge.setPosition(19, 19),
      battle.add.text(19, 19, String(count), rimmedStyle(12, '#ffffff', 2)).setOrigin(0.5),
    );
  }
  return parts;
}

/**
 * The name along the upper edge of a card. On a small screen, where letters are larger, they are no capitals.
 */
export function addCardName(
  battle: BattleScene,
  name: string,
  { cardW, cardH, gap }: TrayDims,
): Phaser.GameObjects.Text {
  const small = isSmallScreen();
  const width = small ? cardW + gap : cardW - 8;
  const words = small ? name : name.toUpperCase();
  const text = battle.add.text(0, 12 - cardH / 2, words, rimmedStyle(10, '#ffffff', 3)).setOrigin(0.5);
  if (text.width > width) text.setFontSize(legible(9)).setLineSpacing(-5);
  return fitName(text, width, 7);
}

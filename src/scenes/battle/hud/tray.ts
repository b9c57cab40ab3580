// What the item tray and the totem tray share: a folded tab with a number, and an open row of cards.
import type Phaser from 'phaser';
import { addBaked } from '../../../render/baked.ts';
import { sfx } from '../../../ui/audio.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { fitName, legible, rimmedStyle } from '../../../ui/text.ts';
import { CLICKABLE, COLORS, THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { HudPoint } from '../points.ts';
import {
  foldedTabSpot,
  foldSpot,
  trayDims,
  trayRight,
  trayWidth,
  trayY,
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
  cards: readonly ((at: HudPoint) => Container)[];
  /** Which card is being dragged. Only its place stays: the rest would hide the road and take what is dropped there. */
  lifted?: number | undefined;
}

const rim = { full: THEME.accent, empty: 0x6d6678 } as const;
const tabHalf = 34;

export class Tray {
  /** Its edges; while a card is dragged, those of its place, where it may be put back. */
  rect: HudRect = { x0: 0, y0: 0, x1: 0, y1: 0 };
  private panel: Container | undefined;
  private parts: Container[] = [];
  private tab: { button: Container; alpha: number } | undefined;

  constructor(
    private readonly battle: BattleScene,
    private readonly kind: TrayKind,
    private readonly toggle: (pointer: Phaser.Input.Pointer) => void,
    /** Answers a press on the folded tab while there is nothing to open. */
    private readonly tellEmpty?: () => void,
  ) {}

  clear(): void {
    for (const part of this.parts.splice(0)) part.destroy();
    this.tab = undefined;
    this.panel = undefined;
  }

  ticked(): void {
    const { passers } = this.battle.actionRow;
    if (this.tab) passers.fade(this.tab.button, this.tab.alpha);
    if (this.panel) passers.fadeTray(this.panel, this.rect);
  }

  build(row: Row, content: TrayContent): void {
    this.clear();
    if (content.open) this.buildOpen(row, content);
    else this.buildTab(row, content);
  }

  holds({ x, y }: HudPoint): boolean {
    const { x0, y0, x1, y1 } = this.rect;
    return x >= x0 && x <= x1 && y >= y0 && y <= y1;
  }

  private buildOpen(row: Row, { cards, lifted }: TrayContent): void {
    const { battle } = this;
    const { h, cardW, cardH, gap } = trayDims(row);
    const right = trayRight(row);
    const left = right - trayWidth(row, cards.length);
    const y = trayY(row);
    const cardX = (n: number): number => left + gap + cardW / 2 + n * (cardW + gap);
    const place = lifted === undefined ? undefined : cards[lifted];
    if (lifted !== undefined && place) {
      const x = cardX(lifted);
      this.rect = { x0: x - cardW / 2, y0: y - cardH / 2, x1: x + cardW / 2, y1: y + cardH / 2 };
      this.panel = this.add(place({ x, y }), hudDepths.picture);
      return;
    }
    this.rect = { x0: left, y0: y - h / 2, x1: right, y1: y + h / 2 };
    const g = battle.add.graphics();
    g.fillStyle(0x000000, 0.3).fillRoundedRect(left + 2, y - h / 2 + 5, right - left, h, 14);
    g.fillStyle(0x2b2119, 0.93).fillRoundedRect(left, y - h / 2, right - left, h, 14);
    g.lineStyle(3, 0xc98f4e, 1).strokeRoundedRect(left, y - h / 2, right - left, h, 14);
    g.lineStyle(1.5, THEME.accent, 0.6).strokeRoundedRect(
      left + 3,
      y - h / 2 + 3,
      right - left - 6,
      h - 6,
      11,
    );
    // The panel keeps presses between its cards.
    const cover = battle.add.zone((left + right) / 2, y, right - left, h).setInteractive();
    const shown = cards.map((card, n) => card({ x: cardX(n), y }));
    this.panel = this.add(battle.add.container(0, 0, [g, cover, ...shown]), hudDepths.picture);

    const fold = battle.add.graphics();
    fold.fillStyle(0x2b2119, 1).fillCircle(0, 0, 15).lineStyle(2.5, THEME.accent, 1).strokeCircle(0, 0, 15);
    fold
      .lineStyle(3.5, COLORS.cream, 1)
      .beginPath()
      .moveTo(-6, -2.5)
      .lineTo(0, 4)
      .lineTo(6, -2.5)
      .strokePath();
    const spot = foldSpot(row);
    this.addButton(spot.x, spot.y, row.touch ? 52 : 40, [fold]);
  }

  private buildTab(row: Row, { count, picture }: TrayContent): void {
    const spot = foldedTabSpot(row, this.kind);
    if (!spot) return;
    const { battle } = this;
    const { x, y } = spot;
    this.rect = { x0: x - tabHalf, y0: y - tabHalf, x1: x + tabHalf, y1: y + tabHalf };
    const full = count > 0;
    const parts = tabFace(battle, count, picture());
    const alpha = full ? 1 : 0.7;
    this.tab = { button: this.addButton(x, y, 64, parts, full).setAlpha(alpha), alpha };
  }

  private addButton(x: number, y: number, size: number, parts: GameObject[], opens = true): Container {
    const button = addGroup(this.battle, x, y, parts).setSize(size, size).setInteractive(CLICKABLE);
    button.on('pointerdown', (pointer: Phaser.Input.Pointer) => {
      if (!this.battle.ready) return;
      if (!opens) return this.tellEmpty?.();
      sfx.tick();
      this.toggle(pointer);
    });
    return this.add(button.setName(`${this.kind} tab`), hudDepths.text);
  }

  private add(part: Container, depth: number): Container {
    this.parts.push(part);
    return addToHud(this.battle, part, depth);
  }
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

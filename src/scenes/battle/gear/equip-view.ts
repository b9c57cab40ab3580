// One wearer: its seven slots around its figure, and what the bag has for the chosen one.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { buttonsOf, drawNews } from '../../../render/noticed.ts';
import { hasHunterRune, type GearDef } from '../../../td/content/gear.ts';
import { wornStats } from '../../../td/rules/watch/tower-stats.ts';
import type { Hero, Tower } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import { CLASS_COLORS } from '../../../ui/drawing/class-look.ts';
import { addIcon } from '../../../ui/drawing/pictures.ts';
import { fitText, rimmedStyle } from '../../../ui/text.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { addClose, addWords, fromRight, makePanel, showPanel, type PanelBox } from '../panels/panel-box.ts';
import type { Card } from '../panels/selection-card.ts';
import { addBagColumn } from './bag-column.ts';
import { gearFor, gearLine, gearSlots, type GearSlot, type WearTarget } from './fitting.ts';
import { addSlotTile, figureSpot } from './slot-tiles.ts';
import { wearer, wearerFigure, wearerName } from './wearers.ts';

const size = { w: 780, h: 440 } as const;
/**
 * The coloured strip along the top, 14 inside the panel: it starts at -376, -206 and is 752 wide.
 */
const band = { x: -size.w / 2 + 14, y: -size.h / 2 + 14, w: size.w - 28, h: 48 } as const;

/**
 * The frame, the figure and the close button are made once, while draw() fills the content anew
 * for each change of slot, page or gear. The orders only go out from here; their result is seen
 * when refresh() finds the state changed.
 */
export class EquipView implements Card {
  readonly box: PanelBox;
  slot: GearSlot;
  private page = 0;
  /** All that follows the bag; the frame and the figure stay. */
  private readonly content: Phaser.GameObjects.Container;
  /**
   * The signature at the last draw, which refresh() compares with the present one.
   */
  private shown = '';

  constructor(
    private readonly battle: BattleScene,
    readonly target: WearTarget,
    private readonly body: Tower | Hero,
    slot: GearSlot | undefined,
    close: () => void,
  ) {
    // The wanted slot, or else the first one for which the bag has something. With nothing that
    // fits anywhere it is the rune.
    this.slot = slot ?? gearSlots.find((one) => gearFor(battle.myBoard.gear, body, one).length > 0) ?? 'rune';
    this.box = makePanel(battle, size.w, size.h);
    // Painted before the first draw(), which lays its words over the band. The figure is added
    // ahead of the content and so lies below it.
    this.drawFrame();
    this.content = battle.add.container();
    this.box.c.add([
      wearerFigure(battle, body, { ...figureSpot, scale: 0.14, spinnerAbove: 50 }),
      this.content,
    ]);
    addClose(battle, this.box, close);
    this.draw();
    showPanel(battle, this.box);
  }

  isStale(): boolean {
    // Compares the object itself: if the wearer is gone, or another one has its place, this view
    // shows the wrong body and can't be mended by drawing again.
    return wearer(this.battle, this.target) !== this.body;
  }

  refresh(): void {
    // Not while a finger is down, as the button under it would be taken away. The old signature
    // stays, so a later call still finds the change and draws it then.
    if (this.signature() !== this.shown && !this.battle.card.isPressed)
      drawNews(buttonsOf(this.content), () => this.draw());
  }

  private signature(): string {
    // Besides the gear it holds whether the player can act, because the buttons depend on that
    // too.
    return JSON.stringify([this.body.worn, this.battle.myBoard.gear, this.battle.canAct]);
  }

  private drawFrame(): void {
    const { battle, body } = this;
    const { c, g } = this.box;
    const color = CLASS_COLORS[body.bodyClass];
    g.fillStyle(color).fillRoundedRect(band.x, band.y, band.w, band.h, 12);
    g.fillStyle(0xffffff, 0.3).fillRoundedRect(band.x + 4, band.y + 4, band.w - 8, band.h - 8, 9);
    g.lineStyle(2.5, COLORS.outline).strokeRoundedRect(band.x, band.y, band.w, band.h, 12);
    g.fillStyle(color, 0.18).fillCircle(figureSpot.x, figureSpot.y - 62, 92);
    g.fillStyle(COLORS.outline, 0.16).fillEllipse(figureSpot.x, figureSpot.y, 120, 22);
    const y = band.y + band.h / 2;
    const name = battle.add.text(band.x + 56, y, wearerName(battle, body), rimmedStyle(22)).setOrigin(0, 0.5);
    c.add(fitText(name, 220, 14)).add(addIcon(battle, 'helmet', band.x + 29, y, 40) ?? []);
  }

  private draw(): void {
    const { battle, body, content } = this;
    // Noted before drawing, so that the next refresh() does not draw the same state twice.
    this.shown = this.signature();
    const g = battle.add.graphics();
    // Has the shape of a panel box but points at the content, so the helpers add to what is thrown
    // away at the next draw. The old children are destroyed, and the new graphics go in first to
    // lie under everything else.
    const sheet = { ...size, c: content.removeAll(true).add(g), g };
    const focus = body.worn && hasHunterRune(body.worn) ? 'elite' : undefined;
    // An empty line means that the gear adds nothing to name, and the words take its place.
    const sum =
      gearLine({ ...wornStats(body.worn), focus }, { separator: '  ·  ', onStump: 'id' in body }) ||
      translate('Nothing worn yet');
    addWords(battle, sheet, band.x + band.w - 24, band.y + band.h / 2, sum, {
      ...fromRight,
      size: 15,
      weight: '700',
      fit: 440,
    });
    for (const slot of gearSlots)
      addSlotTile(battle, sheet, body, slot, slot === this.slot, () => this.choose(slot));
    addBagColumn(battle, sheet, {
      body,
      slot: this.slot,
      page: this.page,
      wear: (gear) => this.wearIt(gear),
      turnTo: (page) => {
        this.page = page;
        this.draw();
      },
    });
    // Comes last, because every draw makes new buttons and the old ones are gone.
    battle.pointer.armPanelInput(content);
  }

  private choose(slot: GearSlot): void {
    // A tap on the open slot does nothing, so its page stays.
    if (slot === this.slot) return;
    sfx.tick();
    this.slot = slot;
    // The page belonged to the other slot's list.
    this.page = 0;
    this.draw();
  }

  /** Nothing takes off what is worn. */
  private wearIt(gear: GearDef | undefined): void {
    const { body, slot } = this;
    // A creature is named by its place on the board. The hero has none, so it goes by the flag,
    // with 0 and 0 as fillers.
    const who = 'id' in body ? { col: body.col, row: body.row } : { col: 0, row: 0, hero: true };
    // Without a piece the order has no gear field at all, which means taking off. A refused order
    // only makes a sound. Nothing is drawn here after a success either, as that is left to
    // refresh().
    if (!this.battle.issue.issue({ kind: 'equip', ...who, slot, ...(gear && { gear: gear.id }) })) sfx.nope();
    else if (gear) sfx.select();
    else sfx.tick();
  }
}

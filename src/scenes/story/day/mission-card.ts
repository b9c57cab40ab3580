// The day's missions as a checklist at the left of the screen, behind a round button that counts them.
import type Phaser from 'phaser';
import { answerExactly } from '../../../render/finger-reach.ts';
import { translate } from '../../../i18n/translate.ts';
import { sfx } from '../../../ui/audio.ts';
import { addIcon } from '../../../ui/drawing/pictures.ts';
import { drawTick } from '../../../ui/drawing/tick.ts';
import type { ScreenPoint } from '../../../td/content/road-maps.ts';
import { fitText, legible, textStyle } from '../../../ui/text.ts';
import { CLICKABLE, COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import { hudFrame } from '../../battle/camera.ts';
import { canvasToHud, fieldWords, worldToScreen } from '../../battle/geometry.ts';
import { addToHud, hudColors, hudDepths, tintText } from '../../battle/hud/gauges.ts';
import { isDrag } from '../../battle/taps.ts';
import type { HudPoint } from '../../battle/points.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { roadSpots, tappableSpots } from '../floors.ts';
import type { Day } from '../rules/day.ts';
import { missionText } from '../rules/mission-texts.ts';
import { listedMissions, type MissionRow } from '../rules/missions.ts';
import {
  MISSION_BTN,
  MISSION_ROW,
  MISSION_W,
  liesUnder,
  missionCardPlace,
  missionHead,
  type CardPlace,
} from './mission-layout.ts';

type Container = Phaser.GameObjects.Container;
type Pointer = Phaser.Input.Pointer;
type Text = Phaser.GameObjects.Text;

const lightGold = '#ffe9a8';
/** How long the card shows itself where it lies over what must be seen or tapped. */
const glimpseMs = 4500;
/** How far from its middle a stump under the card takes a press. */
const spotReach = 26;
/** While somebody walks behind it. */
const faint = { alpha: 0.55, fadeMs: 250 } as const;

/** What the player last chose with the button. It stays from one day to the next. */
let chosenOpen: boolean | undefined;

/**
 * What the card asks of its surroundings: where to send a tapped row, and when to hold its time or
 * make way.
 */
interface CardHost {
  openHelp(row: MissionRow): void;
  /** False while the player's eyes are on the dialogue. */
  isQuiet(): boolean;
  /** A mission's places are being shown, and the card must not lie over them. */
  isPointing(): boolean;
}

/**
 * Each frame fetches the rows, settles scroll and fading, and repaints only if its signature has
 * changed. Whether the card is open is not stored: `isOpen` works it out from the player's choice,
 * what lies beneath and the time left to show itself.
 */
export class MissionCard implements BattleUnit {
  private readonly button: Container;
  private readonly face: Phaser.GameObjects.Graphics;
  private readonly count: Text;
  private readonly card: Container;
  private readonly plate: Phaser.GameObjects.Graphics;
  /**
   * Unseen; it takes the taps, drags and wheel turns for the whole card.
   */
  private readonly zone: Phaser.GameObjects.Zone;
  private readonly arrows: readonly [up: Text, down: Text];
  /**
   * One for each visible slot, not for each mission: scrolling gives the same objects other words.
   */
  private readonly texts: Text[] = [];

  private rows: readonly MissionRow[] = [];
  /**
   * Set by `layout`, which must have run before anything reads it. `frame` calls it when the
   * number of rows changes, thus also when the first rows arrive.
   */
  private place!: CardPlace;
  /** The first row that shows. */
  private scroll = 0;
  /**
   * Exists while a press that began on the card lasts: the scroll at that moment, and whether the
   * finger has since moved far enough to be dragging.
   */
  private drag: { from: number; scrolled: boolean } | undefined;
  /** It would lie over something that must be seen or tapped; it then shows only for `glimpse` more ms, unless it was opened. */
  private covers = false;
  private glimpse = glimpseMs;
  /** What can be tapped under the card. */
  private buried: readonly HudPoint[] = [];
  /** The player has used the button today. */
  private toggled = false;
  /**
   * The signature last painted. `layout` empties it to force a repaint.
   */
  private painted = '';

  constructor(
    private readonly battle: BattleScene,
    private readonly day: Day,
    private readonly host: CardHost,
  ) {
    const { add } = battle;
    this.face = add.graphics();
    this.count = add.text(0, MISSION_BTN.r, '', textStyle(11, '#ffffff', '700')).setOrigin(0.5);
    const parts = [this.face, addIcon(battle, 'quest', 0, -3, 34) ?? [], this.count].flat();
    this.button = add
      .container(MISSION_BTN.x, 0, parts)
      .setName('missions')
      .setSize(56, 56)
      .setInteractive(CLICKABLE);
    this.button.on('pointerdown', () => this.toggle());
    this.button
      .on('pointerover', () => this.button.setScale(1.08))
      .on('pointerout', () => this.button.setScale(1));

    const { n, name } = day.stop;
    const title = add
      .text(14, 16, translate('Day {n}: {name}', { n, name }), textStyle(14, lightGold, '700'))
      .setOrigin(0, 0.5);
    this.plate = add.graphics();
    this.zone = add.zone(0, 0, MISSION_W, missionHead).setOrigin(0).setInteractive(CLICKABLE);
    this.arrows = [this.makeArrow('▲', -1), this.makeArrow('▼', 1)];
    // Later children lie on top, so the arrows get a press before the zone beneath them does.
    this.card = add.container(0, 0, [
      this.plate,
      this.zone,
      fitText(title, MISSION_W - 28, 10),
      ...this.arrows,
    ]);
    for (const part of [this.card, this.button]) addToHud(battle, part, hudDepths.picture);
    this.listen();
  }

  /**
   * A mission being shown folds a covering card even if the player opened it. After that the
   * player's choice counts, and without one the card is open if it covers nothing or has time
   * left.
   */
  private get isOpen(): boolean {
    if (this.covers && this.host.isPointing()) return false;
    return chosenOpen ?? (!this.covers || this.glimpse > 0);
  }

  layout(): void {
    const { battle, day } = this;
    const buttonY = battle.hud.hudBottom + 202;
    const onHud = (spots: readonly ScreenPoint[]): HudPoint[] =>
      spots.map((spot) => worldToScreen(spot.x, spot.y));
    const stumps = onHud(tappableSpots(day.config));
    // The height depends on the number of rows, and the stumps are passed in because the place is
    // chosen with them in mind.
    const place = missionCardPlace(this.rows.length, buttonY, hudFrame.h - hudFrame.inset - 96, stumps);
    this.place = place;
    this.button.y = buttonY;
    this.card.setPosition(place.x, place.y);
    // Must follow the new place, as `covers` and the arrows' and zone's hit tests rely on this
    // list.
    this.buried = stumps.filter((stump) => liesUnder(place, stump));
    // On a small screen it would hide most of a road.
    const hidesRoad = (): boolean => onHud(roadSpots(day.config)).some((spot) => liesUnder(place, spot));
    // A buried stump counts at every size, a hidden road only where field words are enlarged.
    this.covers = this.buried.length > 0 || (fieldWords() > 1 && hidesRoad());
    // Opened on a day on which it lay in nobody's way.
    if (this.covers && !this.toggled && chosenOpen) chosenOpen = undefined;
    // The place may have changed while rows, scroll and openness did not, so the signature alone
    // would miss it.
    this.painted = '';
  }

  frame(_time: number, delta: number): void {
    // Kept so that a row finished since the last frame can be told from one that was done already.
    const before = this.rows;
    this.rows = listedMissions(this.day);
    // A changed list needs a new place and starts again at the first open row. Rows are compared
    // by position only when the lengths agree, so `before[row]` exists there.
    if (this.rows.length !== before.length) {
      this.layout();
      this.showOpenRows();
    } else if (this.rows.some(({ done }, row) => done && !before[row]!.done)) this.cheer();
    // Time spent in a dialogue does not count, or the card could fold before the player has looked
    // at it.
    if (this.host.isQuiet()) this.glimpse -= delta;
    // Moves nothing by itself but brings the scroll back into range, since dragging and
    // `showOpenRows` set it without an upper limit.
    this.scrollBy(0);
    this.fade(delta);
    const rows = this.rows.map(({ have, want, done }) => `${have}/${want} ${done}`);
    // `isOpen` belongs here because it can change with time alone, when the glimpse runs out.
    const signature = [rows, this.isOpen, this.scroll].join();
    if (signature === this.painted) return;
    this.painted = signature;
    this.paintButton();
    this.card.setVisible(this.isOpen);
    if (this.isOpen) this.paintCard();
  }

  destroy(): void {}

  /** On some floors a road runs behind the card, and the player must see what comes down it. */
  private fade(delta: number): void {
    // The whole way from 1 to 0.55 takes 250 ms, so a frame of 16 ms moves the alpha by about
    // 0.029.
    const step = ((1 - faint.alpha) * delta) / faint.fadeMs;
    const alpha = this.card.alpha + (this.isOpen && this.hidesMonster() ? -step : step);
    this.card.setAlpha(Math.min(1, Math.max(faint.alpha, alpha)));
  }

  /**
   * Tells whether a living monster overlaps the card, in HUD coordinates, between its feet and the
   * top of its bar.
   */
  private hidesMonster(): boolean {
    const { monsters, viewing } = this.battle;
    const { x, y, h } = this.place;
    return viewing.monsters.some(({ id, hp, boss }) => {
      // The dead, and monsters without a figure on the field, hide nothing.
      const spot = hp > 0 ? monsters.monsterSpot(id) : undefined;
      if (!spot) return false;
      const feet = canvasToHud(spot);
      const head = canvasToHud({ x: spot.x, y: monsters.monsterBarTop(id) ?? spot.y });
      // Only the right edge is tested sideways, as the card stands at the left of the screen. A
      // boss counts from 70 pixels away, others from 10. With a card from 300 to 500, feet at 520
      // and a head at 480 still overlap.
      return feet.x < x + MISSION_W + (boss ? 70 : 10) && feet.y > y && head.y < y + h;
    });
  }

  /** Shows what is still to be done, whatever the player has chosen. */
  unfold(): void {
    // Undefined and not true: a card that covers something then still folds by itself after its
    // glimpse.
    if (chosenOpen === false) chosenOpen = undefined;
    this.showOpenRows();
  }

  private showOpenRows(): void {
    this.glimpse = glimpseMs;
    // With everything done `findIndex` gives -1, which becomes 0. An index too far down is cut
    // back by the next frame: row 5 of 6 with 4 showing ends as scroll 2.
    this.scroll = Math.max(
      0,
      this.rows.findIndex(({ done }) => !done),
    );
  }

  private cheer(): void {
    this.battle.tweens.add({
      targets: this.button,
      scale: { from: 1.35, to: 1 },
      duration: 420,
      ease: 'Back.easeOut',
    });
  }

  // --- What the player does ---

  private toggle(): void {
    sfx.tick();
    // Turns round what is seen now, not the last choice: after the glimpse has run out, the first
    // press opens the card.
    chosenOpen = !this.isOpen;
    // Keeps `layout` from dropping the choice again today when the card covers something.
    this.toggled = true;
  }

  /**
   * `way` is the number of rows a press moves, -1 for up. The padding widens the small glyph's
   * touch area.
   */
  private makeArrow(glyph: string, way: number): Text {
    const arrow = this.battle.add.text(MISSION_W - 14, 0, glyph, {
      ...textStyle(12, lightGold),
      padding: { x: 9, y: 6 },
    });
    return arrow
      .setOrigin(0.5)
      .setInteractive(CLICKABLE)
      .on('pointerdown', () => {
        sfx.tick();
        this.scrollBy(way);
      });
  }

  private listen(): void {
    const { zone } = this;
    // The arrows need this too, because a stump can lie under them as well as under the rows.
    for (const part of [zone, ...this.arrows]) this.leaveStumps(part);
    // The arrows are small, and keep the reach that a finger needs.
    answerExactly(zone);
    zone.on('pointerdown', () => {
      // A press also renews the glimpse, so the card does not fold under the finger.
      this.drag = { from: this.scroll, scrolled: false };
      this.glimpse = glimpseMs;
    });
    zone.on('pointermove', (pointer: Pointer) => {
      if (!this.drag || !pointer.isDown) return;
      // Once a drag, it stays one until release, even if the finger comes back to where it
      // started.
      this.drag.scrolled ||= isDrag(pointer);
      // Pointer positions are in canvas pixels, so the row height is scaled to match. Upward
      // movement scrolls down, and `trunc` waits for whole rows in both directions: 2.5 rows up
      // give 2.
      this.scroll = this.drag.from + Math.trunc((pointer.downY - pointer.y) / (MISSION_ROW * hudFrame.s));
    });
    zone.on('pointerup', (pointer: Pointer) => {
      // False both after a drag and when the press did not begin on the card.
      const tapped = this.drag?.scrolled === false;
      this.drag = undefined;
      // The slot under the finger; the first one begins 2 pixels above the end of the head. A tap
      // on the title gives a negative number and is refused below, as is one past the last visible
      // slot.
      const shown = Math.floor((canvasToHud(pointer).y - this.place.y - missionHead + 2) / MISSION_ROW);
      const row = this.rows[this.scroll + shown];
      if (tapped && row && shown >= 0 && shown < this.place.shown) this.host.openHelp(row);
    });
    // Leaving the card ends the press, so a later release there opens no help.
    zone.on('pointerout', () => (this.drag = undefined));
    // One row for each turn, however large the wheel's delta.
    zone.on('wheel', (_pointer: Pointer, _dx: number, dy: number) => this.scrollBy(Math.sign(dy)));
  }

  /** A press where a stump lies belongs to the stump. */
  private leaveStumps(part: Phaser.GameObjects.Zone | Text): void {
    // The part must already be interactive, as its existing hit test is wrapped here.
    const input = part.input!;
    const hits = input.hitAreaCallback;
    input.hitAreaCallback = (area: object, x: number, y: number, pressed: Phaser.GameObjects.GameObject) => {
      // The hit test gets x and y from the part's upper left corner. Adding the card's place and
      // the part's own, less its origin, gives the HUD coordinates in which `buried` is kept.
      const pressX = this.place.x + part.x - part.displayOriginX + x;
      const pressY = this.place.y + part.y - part.displayOriginY + y;
      const isOverStump = this.buried.some((at) => Math.hypot(at.x - pressX, at.y - pressY) < spotReach);
      // Within 26 pixels of a buried stump the part reports a miss, so the press can reach what
      // lies below.
      return hits(area, x, y, pressed) && !isOverStump;
    };
  }

  private scrollBy(rows: number): void {
    // With 8 rows and 5 showing, the scroll stays between 0 and 3. With fewer rows than slots the
    // upper limit is negative, and the outer `max` makes it 0.
    this.scroll = Math.max(0, Math.min(this.rows.length - this.place.shown, this.scroll + rows));
  }

  // --- Painting ---

  private paintButton(): void {
    const { r } = MISSION_BTN;
    const done = this.rows.filter((row) => row.done).length;
    // The text is set before it is measured; the pill under it grows with the count but is at
    // least 30 wide.
    const w = Math.max(30, this.count.setText(`${done}/${this.rows.length}`).width + 12);
    const g = this.face
      .clear()
      .fillStyle(0x000000, 0.28)
      .fillCircle(1, 4, r + 1);
    g.fillStyle(hudColors.night, 0.92).fillCircle(0, 0, r);
    g.lineStyle(3, this.isOpen ? COLORS.gold : 0xb9a47e, this.isOpen ? 1 : 0.6).strokeCircle(0, 0, r);
    // The pill turns green once every row is done.
    g.fillStyle(done === this.rows.length ? 0x3f9a2f : hudColors.warm).fillRoundedRect(
      -w / 2,
      r - 8.5,
      w,
      17,
      8,
    );
  }

  private paintCard(): void {
    const { rows, scroll, texts } = this;
    const { h, shown } = this.place;
    const scrolls = rows.length > shown;
    // Gives the middle of a slot. Fractions work too: 0.5 is the border between the first two
    // slots, where the scroll bar begins.
    const rowY = (slot: number): number => missionHead + 10 + MISSION_ROW * slot;
    // The zone grows with the card, so that all visible rows can be pressed.
    this.zone.setSize(MISSION_W, h);
    const g = this.plate.clear().fillStyle(hudColors.night, 0.78).fillRoundedRect(0, 0, MISSION_W, h, 12);
    g.lineStyle(1.5, 0xb9a47e, 0.5).strokeRoundedRect(0, 0, MISSION_W, h, 12);

    // All are hidden first, because a shorter list leaves some slots without a row.
    for (const text of texts) text.setVisible(false);
    rows.slice(scroll, scroll + shown).forEach(({ mission, have, want, done }, slot) => {
      const y = rowY(slot);
      g.fillStyle(done ? COLORS.green : 0x6d6658).fillRoundedRect(12, y - 7, 14, 14, 4);
      if (done) drawTick(g, 19, y, 4.5, hudColors.night);
      // Made when a slot is first needed. A slot's y is always the same, so a reused text need not
      // be moved.
      const text = (texts[slot] ??= this.addText(y));
      const words = missionText(this.day.stop, mission);
      // The letter size is put back before fitting, as the words that were in this slot before may
      // have been shrunk.
      text
        .setVisible(true)
        .setFontSize(legible(12))
        .setText(want > 1 ? `${words}  ${have}/${want}` : words);
      tintText(fitText(text, MISSION_W - 34 - (scrolls ? 26 : 10), 9), done ? '#b5f0a4' : '#f2ead8');
    });

    const [up, down] = this.arrows;
    // The arrows stand in the first and last slots and turn pale at the end of the list, where a
    // press changes nothing.
    up.setVisible(scrolls)
      .setY(rowY(0))
      .setAlpha(scroll > 0 ? 1 : 0.3);
    down
      .setVisible(scrolls)
      .setY(rowY(shown - 1))
      .setAlpha(scroll < rows.length - shown ? 1 : 0.3);
    // The bar runs between the two arrows, so it needs at least one slot besides theirs.
    if (!scrolls || shown <= 2) return;
    const track = (shown - 2) * MISSION_ROW;
    // As long in proportion to the track as the visible rows are to all of them, 5 of 8 for
    // instance, but at least 8 pixels.
    const thumb = Math.max(8, (track * shown) / rows.length);
    const top = rowY(0.5);
    g.fillStyle(0xffffff, 0.15).fillRect(MISSION_W - 16, top, 4, track);
    // The divisor is above 0, since the list scrolls here. At the greatest scroll the thumb ends
    // exactly where the track does.
    g.fillStyle(0xffe9a8).fillRect(
      MISSION_W - 16,
      top + ((track - thumb) * scroll) / (rows.length - shown),
      4,
      thumb,
    );
  }

  /**
   * Starts at 34, to the right of the tick box, which spans 12 to 26.
   */
  private addText(y: number): Text {
    const text = this.battle.add.text(34, y, '', textStyle(12, '#f2ead8', '600')).setOrigin(0, 0.5);
    this.card.add(text);
    return text;
  }
}

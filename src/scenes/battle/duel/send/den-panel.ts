// The den: what the player has bred into everything on the other road, beside what the other side has.
import type Phaser from 'phaser';
import { translate } from '../../../../i18n/translate.ts';
import {
  mobUpCap,
  mobUpCost,
  mobUpKinds,
  mobUpNames,
  wavesALevel,
  type MobUpKind,
  type MobUpLevels,
} from '../../../../td/content/den.ts';
import { mostResist } from '../../../../td/rules/horde/monsters.ts';
import { drawIcon } from '../../../../ui/drawing/icons.ts';
import { isSmallScreen } from '../../../../ui/screen/fit.ts';
import { fitText } from '../../../../ui/text.ts';
import { COLORS, PANEL, THEME } from '../../../../ui/theme.ts';
import { makeButton } from '../../../../ui/widgets/button.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { hudFrame } from '../../camera.ts';
import { hudColors } from '../../hud/gauges.ts';
import { cardKit } from '../../panels/ground-card.ts';
import { denBonus, denLooks } from '../../panels/monster-rows.ts';
import { addClose, addWords, makePanel, showPanel, type PanelBox } from '../../panels/panel-box.ts';
import { clearOfCorner } from '../../panels/top-corner.ts';
import { FIELD_LINES } from '../../speech/lines.ts';
import { pickOne } from '../../../shared/pick-one.ts';
import type { BattleUnit } from '../../units.ts';
import { emoteSpot, fence } from '../views/corner.ts';
import { sendTrayBox } from './tray-layout.ts';

/** On a phone it takes the whole height: a row holds a button for a thumb, and a long name. */
const onPhone = isSmallScreen();
/**
 * Panel units, before the scaling in place(). The panel is drawn about its own centre, so x runs
 * from -w/2 to w/2 and y from -h/2 to h/2.
 */
const size = onPhone ? ({ w: 746, h: 484 } as const) : ({ w: 700, h: 404 } as const);
const rows = onPhone ? ({ top: -138, apart: 52 } as const) : ({ top: -92, apart: 38 } as const);
const columnWidth = onPhone ? 162 : 148;
/**
 * A name starts 56 in from the left edge, so this room ends it at x -149, one unit short of the
 * first column's ground at -148, whichever size is in use.
 */
const nameRoom = size.w / 2 - 205;
const emoteRoom = 54;
const priceHeight = onPhone ? 44 : 30;
/**
 * The cap for an endless wave stands for the highest level there is. The row of pips counts up to
 * it, so it has to be finite.
 */
const topLevel = mobUpCap(Infinity);
/**
 * Indexed by side, the player's first, in step with dens() and the names. The second x leaves a
 * gap of 8 between the grounds: at width 148 the first runs from -148 to 0 and the second starts
 * at 22 - 14 = 8.
 */
const columns = [
  { x: -134, tint: 0x9ed45c, pip: THEME.accent, ink: PANEL.gold },
  { x: columnWidth - 126, tint: fence.rim, pip: 0xb27be0, ink: '#8a4fc0' },
] as const;

export interface DenSides {
  /** The player's first. */
  names: readonly [string, string];
  /** For a recording that lacks the other side: what is known of its levels, and the line that says so. */
  unkept?: { levels(): MobUpLevels; note: string };
}

/**
 * Nothing in the open panel is updated in place. Each change destroys the box and draws a new one,
 * and the signature kept with it tells ticked() when that is due. A press on a price only issues a
 * command; the new level appears once the board has it and the signature differs.
 */
export class DenPanel implements BattleUnit {
  /**
   * The box on screen and the state it was drawn from; undefined while the panel is closed.
   */
  private shown: { box: PanelBox; sig: string } | undefined;
  /** A button under a finger stays until the finger has left, or it would lose its press. */
  private finger: Phaser.Input.Pointer | undefined;

  constructor(
    private readonly battle: BattleScene,
    private readonly sides: DenSides,
  ) {
    battle.panels.register({
      isOpen: () => this.isOpen,
      box: () => {
        const c = this.shown?.box.c;
        return c && { centre: c, w: size.w * c.scale, h: size.h * c.scale };
      },
      keepWhenHit: (hits) => hits.some(({ name }) => name === denButtonName),
      close: () => this.close(),
    });
  }

  get isOpen(): boolean {
    return this.shown !== undefined;
  }

  /**
   * While a finger is down the old signature stays, so a change in the meantime is not lost: the
   * first tick after the release still sees the difference and redraws.
   */
  ticked(): void {
    if (!this.finger?.isDown) this.finger = undefined;
    if (this.shown && this.shown.sig !== this.signature() && !this.finger) this.show();
  }

  layout(): void {
    if (this.shown) this.show();
  }

  destroy(): void {}

  /**
   * The other panels are closed before this one is shown, as closeAll() reaches this panel's own
   * close() too.
   */
  toggle(): void {
    if (this.shown) return this.close();
    this.battle.panels.closeAll();
    this.show();
  }

  close(): void {
    this.shown?.box.c.destroy();
    this.shown = undefined;
  }

  /**
   * The player's side comes first. Levels known from outside take precedence over those on the
   * other board, but the cap still follows that board's wave. With no second board, the player's
   * own stands in.
   */
  private dens(): { levels: MobUpLevels; cap: number }[] {
    const { sim, mine, myBoard } = this.battle;
    const other = sim.boards[1 - mine] ?? myBoard;
    return [
      { levels: myBoard.mobUp, cap: mobUpCap(myBoard.wave) },
      { levels: this.sides.unkept?.levels() ?? other.mobUp, cap: mobUpCap(other.wave) },
    ];
  }

  /**
   * Looks at the price of the next level and whether the battle runs, not at the cap: addRow()
   * makes no button for a stat that has reached it.
   */
  private affords(stat: MobUpKind): boolean {
    const { myBoard, running } = this.battle;
    return running && myBoard.moonshards >= mobUpCost(myBoard.mobUp[stat]);
  }

  /**
   * Moonshards enter only as a yes or no for each stat, so income redraws the panel when a price
   * comes within reach and not at every coin. The wave is in it because the subtitle names it.
   */
  private signature(): string {
    return JSON.stringify([
      this.battle.myBoard.wave,
      this.dens(),
      mobUpKinds.map((stat) => this.affords(stat)),
    ]);
  }

  private show(): void {
    this.close();
    const { scale, y } = this.place();
    const box = makePanel(this.battle, size.w, size.h);
    this.fill(box);
    // Has to follow fill(), as only parts already in the container get the listener. The cover is
    // left out, so a press on it does not hold up a redraw.
    for (const part of box.c.list) {
      if (part !== box.cover)
        part.on('pointerdown', (pointer: Phaser.Input.Pointer) => (this.finger = pointer));
    }
    const [w, h] = [size.w * scale, size.h * scale];
    const middle = { x: hudFrame.w / 2, y };
    // Its cross keeps off the emotes, and where there is no room for that, off the horn and the wheel.
    const besideEmotes = emoteSpot(this.battle.touch).x - emoteRoom - w / 2;
    // With a width of 700 and the emotes at x 1000, the centre may lie no further right than 1000
    // - 54 - 350 = 596. Were that less than half the width, the left edge would leave the screen,
    // and the corner is avoided instead.
    const [{ x } = middle] =
      besideEmotes >= w / 2
        ? [{ x: Math.min(middle.x, besideEmotes) }]
        : clearOfCorner(middle, { w, h }, hudFrame, this.battle.touch);
    box.c.setPosition(x, y).setScale(scale);
    showPanel(this.battle, box);
    this.shown = { box, sig: this.signature() };
  }

  private fill(box: PanelBox): void {
    const { battle, sides } = this;
    cardKit(battle, box).head(translate('The Den'), subtitle(battle.myBoard.wave), PANEL.gold, 'damage');
    this.dens().forEach(({ levels, cap }, side) => this.addColumn(box, side, levels, cap));
    mobUpKinds.forEach((stat, n) => this.addRow(box, stat, rows.top + rows.apart * n));
    const foot =
      sides.unkept?.note ??
      translate(
        "Every monster on their road carries it, the forest's own waves included. Resistances add points under the {n}% ceiling; nothing becomes immune.",
        { n: mostResist },
      );
    addWords(battle, box, 0, size.h / 2 - 28, foot, { size: 12, color: PANEL.soft, wrap: size.w - 70 });
    addClose(battle, box, () => this.close());
  }

  /** Above the send tray where there is room, and smaller where the screen is. */
  private place(): { y: number; scale: number } {
    const { touch, actionRow } = this.battle;
    const top = hudFrame.inset + 8;
    const overTray = touch ? sendTrayBox(actionRow.row, 1).top - 8 : hudFrame.h - 150;
    const bottom = onPhone ? hudFrame.h - 8 : overTray;
    // Never enlarged. On a phone with a frame 400 high and no inset, the height allows (392 - 8) /
    // 484, about 0.79, if the width does not ask for less.
    const scale = Math.min(1, (hudFrame.w - 24) / size.w, (bottom - top) / size.h);
    const half = (size.h * scale) / 2;
    // A little above the middle, then pushed up off the bottom limit, then down off the top one.
    // The top is applied last and wins.
    return { scale, y: Math.max(top + half, Math.min(bottom - half, hudFrame.h / 2 - 20)) };
  }

  private addColumn(box: PanelBox, side: number, levels: MobUpLevels, cap: number): void {
    const { battle } = this;
    const { g } = box;
    const { tint, pip, ink } = columns[side]!;
    // A replay has no buttons beside them.
    const x = columns[side]!.x + (battle.mode.canAct ? 0 : 90);
    // The ground reaches 20 below a seventh row, so it has to grow if there are ever more kinds.
    g.fillStyle(tint, 0.18).fillRoundedRect(x - 14, rows.top - 42, columnWidth, 6 * rows.apart + 62, 10);
    g.fillStyle(tint).fillRoundedRect(x - 8, rows.top - 40, columnWidth - 12, 21, 10);
    fitText(
      addWords(battle, box, x + columnWidth / 2 - 14, rows.top - 30, this.sides.names[side]!, {
        weight: '700',
      }),
      columnWidth - 22,
      9,
    );
    mobUpKinds.forEach((stat, n) => {
      const y = rows.top + rows.apart * n;
      const level = levels[stat];
      for (let k = 0; k < topLevel; k++) {
        // Three looks: reached levels are coloured, those the wave allows are grey, later ones are
        // a faint outline. At level 2 with cap 4, two are coloured and two grey. A level above the
        // cap still shows in full.
        if (k < level || k < cap) g.fillStyle(k < level ? pip : 0xb9ad98).fillCircle(x + 10 * k, y, 4);
        g.lineStyle(1, COLORS.outline, k < level ? 0.9 : 0.3).strokeCircle(x + 10 * k, y, 4);
      }
      const bonus = level > 0 ? denBonus(stat, level) : '—';
      fitText(
        addWords(battle, box, x + 30 + columnWidth / 2, y, bonus, { color: ink, weight: '700' }),
        columnWidth - 94,
        9,
      );
    });
  }

  private addRow(box: PanelBox, stat: MobUpKind, y: number): void {
    const { battle } = this;
    const left = -size.w / 2 + 36;
    const { icon, color } = denLooks[stat];
    box.g.fillStyle(hudColors.button).fillCircle(left, y, 12);
    drawIcon(box.g, icon, left, y, 7, color);
    fitText(
      addWords(battle, box, left + 20, y, mobUpNames[stat], { size: 15, origin: [0, 0.5] }),
      nameRoom,
      10,
    );
    if (!battle.mode.canAct) return;

    const { mobUp, wave } = battle.myBoard;
    const level = mobUp[stat];
    const x = size.w / 2 - 76;
    // At the cap there is no button, only the wave that opens the next level: at level 2, were a
    // level to take 5 waves, that is wave 15.
    if (level >= mobUpCap(wave)) {
      const later = translate('wave {n}', { n: (level + 1) * wavesALevel });
      addWords(battle, box, x, y, level >= topLevel ? translate('at the top') : later, {
        size: 14,
        color: '#9a8f7c',
      });
      return;
    }
    // What one level adds, whereas the column shows the total of all levels so far.
    addWords(battle, box, x - 62, y, denBonus(stat, 1), {
      color: '#3f9a2f',
      weight: '700',
      origin: [1, 0.5],
    });
    // A price out of reach only turns the button slate. It can still be pressed, and breed() then
    // answers with a refusal.
    const options = { color: this.affords(stat) ? COLORS.green : COLORS.slate, mark: 'shards', size: 16 };
    const button = makeButton(
      battle,
      x,
      y - 2,
      104,
      priceHeight,
      String(mobUpCost(level)),
      () => this.breed(stat),
      options,
    );
    // Being in the container, the button is scaled and destroyed with the panel, and show() finds
    // it there for its finger listener.
    box.c.add(button.setName(`breed ${stat}`));
  }

  /**
   * Asks again at the press, since a redraw waits for the finger and the button's colour may be
   * out of date by then.
   */
  private breed(stat: MobUpKind): void {
    const { issue, speech } = this.battle;
    if (this.affords(stat)) return void issue.issue({ kind: 'mobUp', stat });
    speech.refuse(pickOne(FIELD_LINES.cannotAfford));
  }
}

/**
 * The next level is named only while there is one; at the highest cap the shorter line leaves the
 * two extra values unused.
 */
function subtitle(wave: number): string {
  const cap = mobUpCap(wave);
  return translate(
    cap < topLevel
      ? 'what everything on their road carries  ·  up to level {cap} at wave {wave}, level {next} at wave {at}'
      : 'what everything on their road carries  ·  up to level {cap} at wave {wave}',
    { cap, wave, next: cap + 1, at: (cap + 1) * wavesALevel },
  );
}

/** A press on whatever bears this name leaves the panel open: it toggles the panel itself. */
export const denButtonName = 'den';

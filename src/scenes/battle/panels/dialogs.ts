// Leaving, pausing and reading: the panels in the middle of the screen, and what Escape does.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { addBaked } from '../../../render/baked.ts';
import { omenEffectText, type Omen } from '../../../td/content/omens.ts';
import { sfx } from '../../../ui/audio.ts';
import { boonArt, boonIconName } from '../../../ui/drawing/chips.ts';
import { afflictionColor } from '../../../ui/drawing/class-look.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { addIcon } from '../../../ui/drawing/pictures.ts';
import { CLICKABLE, COLORS, PANEL } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { addGroup, addToHud, drawDisc, hudColors, hudDepths } from '../hud/gauges.ts';
import { panelRanks } from '../registries.ts';
import type { BattleUnit } from '../units.ts';
import {
  addWords,
  coverRest,
  makePanel,
  makeParagraphs,
  middle,
  showPanel,
  type PanelBox,
} from './panel-box.ts';
import { SettingsPanel, settingsSize } from './settings.ts';
import { wheelSpot } from './top-corner.ts';

/**
 * Runs the dialogs in the middle of the battle screen (the question about leaving, the settings
 * and the text of an omen) together with the gear button and the Escape key. Each dialog has a
 * field that is undefined while it is closed, and its close method destroys the objects and
 * empties the field. `started()` registers all three with `battle.panels`, whose callbacks read
 * those fields, so Escape and other panels can close them through the registry.
 */
const omenKickers = [translate('ON THE WATCH'), translate('ON THE WORLD'), translate('IN YOUR FAVOUR')];

export class Dialogs implements BattleUnit {
  private leave: PanelBox | undefined;
  private affliction: PanelBox | undefined;
  private settings: SettingsPanel | undefined;
  private readonly gear: Phaser.GameObjects.Container;

  constructor(private readonly battle: BattleScene) {
    this.gear = this.makeGearButton();
  }

  /** Outside duels the fight stands still while one of these lies open. */
  get asking(): boolean {
    // The omen panel is left out on purpose of this test: having it open does not count as asking.
    return this.leave !== undefined || this.settings !== undefined;
  }

  started(): void {
    const { battle } = this;
    battle.input.keyboard?.on('keydown-ESC', ({ repeat }: KeyboardEvent) => {
      // A held key sends repeats. Without this check one long press would close panel after panel
      // and end at the question about leaving.
      if (battle.ready && !repeat) this.onEscape();
    });
    battle.panels.register({
      isOpen: () => this.settings !== undefined,
      box: () => ({ centre: middle(), ...settingsSize }),
      // The gear has its own handler, which toggles the settings. If a tap on it also closed them
      // from here, that toggle could find them closed and open them again.
      keepWhenHit: (hits) => hits.includes(this.gear),
      close: () => this.closeSettings(),
      rank: panelRanks.dialog,
    });
    battle.panels.register({
      isOpen: () => this.leave !== undefined,
      // Gives undefined while the question is closed, since there is no size to report then.
      box: () => this.leave && { centre: middle(), w: this.leave.w, h: this.leave.h },
      close: () => this.closeLeaveAsk(),
      modal: true,
      rank: panelRanks.dialog,
    });
    battle.panels.register({
      isOpen: () => this.affliction !== undefined,
      box: () => this.affliction && { centre: middle(), w: this.affliction.w, h: this.affliction.h },
      close: () => this.closeAfflictionPanel(),
      modal: true,
      rank: panelRanks.dialog,
    });
  }

  /**
   * Puts the gear and whichever dialogs are open back in their places for the current screen;
   * closed ones are skipped.
   */
  layout(): void {
    const wheel = wheelSpot(hudFrame);
    this.gear.setPosition(wheel.x, wheel.y);
    const { x, y } = middle();
    this.leave?.c.setPosition(x, y);
    this.affliction?.c.setPosition(x, y);
    this.settings?.centre();
  }

  destroy(): void {}

  // --- Escape --------------------------------------------------------------------------------------------

  /** Puts down what is dragged, else closes whatever is on top; when nothing is, asks about leaving. */
  onEscape(): void {
    if (this.battle.callOffDrag()) return;
    if (!this.battle.panels.closeTop()) this.askLeave();
  }

  // --- Leaving -------------------------------------------------------------------------------------------

  askLeave(): void {
    const { battle } = this;
    // A mode without a question quits at once. This comes before the check on `running`, so such a
    // mode can be left at any time.
    if (!battle.mode.leaveQuestion) return battle.mode.quit();
    // `leave` holds a single panel. A second one would overwrite it, and the first could no longer
    // be destroyed through the field.
    if (this.leave || !battle.running) return;
    sfx.tick();
    const box = makePanel(battle, 470, 210);
    coverRest(battle, box);
    const { title, text, confirm } = battle.mode.leaveQuestion();
    addWords(battle, box, 0, -70, title, {
      size: 21,
      color: PANEL.gold,
      weight: '700',
    });
    addWords(battle, box, 0, -10, text, { size: 15, color: PANEL.soft, wrap: 410 });
    const choose = (x: number, label: string, color: number, action: () => void): void => {
      box.c.add(makeButton(battle, x, 62, 180, 48, label, action, { color }));
    };
    choose(-105, translate('Stay'), COLORS.green, () => this.closeLeaveAsk());
    choose(105, confirm, COLORS.slate, () => {
      // The question goes first, so the field is already empty when the mode starts to quit.
      this.closeLeaveAsk();
      battle.mode.quit();
    });
    this.leave = box;
    showPanel(battle, box);
  }

  closeLeaveAsk(): void {
    this.leave?.c.destroy();
    this.leave = undefined;
  }

  // --- Settings ------------------------------------------------------------------------------------------

  toggleSettings(): void {
    if (this.settings) {
      this.closeSettings();
      return;
    }
    const { battle } = this;
    // Both calls must come before the new panel is stored: the settings are registered as a panel
    // too, and would count as open if the field were already set.
    battle.panels.closeDialogs();
    battle.panels.closeAll();
    this.settings = new SettingsPanel(battle, {
      close: () => this.closeSettings(),
      leave: () => {
        // `askLeave()` closes no other dialog, so the settings have to be put away before the
        // question appears.
        this.closeSettings();
        this.askLeave();
      },
      again: () => {
        // Builds the settings anew. Closing empties the field, which makes the toggle take its
        // opening branch; without that it would only close them.
        this.closeSettings();
        this.toggleSettings();
      },
    });
  }

  closeSettings(): void {
    this.settings?.destroy();
    this.settings = undefined;
  }

  private makeGearButton(): Phaser.GameObjects.Container {
    const { battle } = this;
    const picture = addIcon(battle, 'gear', 0, 0, 38);
    // The disc is baked under two names, because one version has the cog drawn into it and the
    // other leaves room for the picture. Under a shared name the two could be mixed up.
    const disc = addBaked(battle, picture ? 'gear_disc' : 'gear_disc_cog', 60, 60, (g) => {
      drawDisc(g, 0, 0, 24, hudColors.button);
      g.lineStyle(2.5, hudColors.panelRim, 1).strokeCircle(0, 0, 23);
      if (!picture) drawCog(g);
    });
    const button = addGroup(battle, 0, 0, picture ? [disc, picture] : [disc]).setSize(56, 56);
    // The gear is made in every mode but shown only where the player can act.
    button.setInteractive(CLICKABLE).setVisible(battle.mode.canAct);
    button.on('pointerdown', () => {
      if (!battle.ready) return;
      sfx.tick();
      this.toggleSettings();
    });
    return addToHud(battle, button, hudDepths.picture);
  }

  // --- The week's omens ----------------------------------------------------------------------------------

  showAfflictionPanel(omen: Omen, index: number): void {
    const { battle } = this;
    sfx.tick();
    // There is one field for this panel, so an earlier one has to be gone before the field is
    // overwritten below.
    battle.panels.closeDialogs();
    const color = omen.boon ? '#3f9a2f' : '#c23b3b';
    const plain = { size: 14, color: PANEL.soft, weight: '500' };
    const words = makeParagraphs(
      battle,
      [
        { text: omenKickers[index] ?? '', size: 12, gap: 4 },
        { text: omen.name.toUpperCase(), size: 20, color: PANEL.gold, gap: 12 },
        { text: omenEffectText(omen), size: 15, gap: 14 },
        { text: translate('"{text}"', { text: omen.omen }), ...plain, gap: 12 },
        { text: omen.tale, ...plain, gap: 0 },
      ],
      { color, weight: '700', wrap: 364 },
    );
    // The text is laid out first because the box takes its height from it, with 94 above for the
    // art and 76 below for the button. Words 150 high give a box of 320: they run from -66 to 84,
    // and the button's middle lies at 122.
    const box = makePanel(battle, 420, 94 + words.height + 76);
    const top = -box.h / 2;
    const art = boonArt(battle, omen, 0, top + 52, 66);
    // Without a picture, a disc with a rim and a drawn icon takes its place on the box's own
    // graphics.
    if (art.length === 0) {
      box.g.fillStyle(COLORS.outline, 1).fillCircle(0, top + 54, 28);
      box.g.lineStyle(3, afflictionColor(omen), 1).strokeCircle(0, top + 54, 27);
      drawIcon(box.g, boonIconName(omen) ?? 'info', 0, top + 54, 14, 0xffe9a8);
    }
    box.c.add([...art, words.c.setY(top + 94)]);
    const close = makeButton(battle, 0, box.h / 2 - 38, 180, 44, translate('Right'), () =>
      this.closeAfflictionPanel(),
    );
    box.c.add(close);
    this.affliction = box;
    showPanel(battle, box);
  }

  closeAfflictionPanel(): void {
    // Does nothing when no omen is open, so it can be called twice without harm.
    this.affliction?.c.destroy();
    this.affliction = undefined;
  }
}

/**
 * Draws around the origin of `g`, so that must be the middle of the disc. The eight teeth stand 45
 * degrees apart and reach from 8 to 12.5; for n = 2 the tooth points straight down. The ring, 5
 * thick at radius 7.5, covers 5 to 10 and so hides their inner ends.
 */
function drawCog(g: Phaser.GameObjects.Graphics): void {
  const tooth = 0xe8dcc4;
  g.lineStyle(5, tooth, 1);
  for (let n = 0; n < 8; n++) {
    const angle = (n * Math.PI) / 4;
    const [dx, dy] = [Math.cos(angle), Math.sin(angle)];
    g.lineBetween(8 * dx, 8 * dy, 12.5 * dx, 12.5 * dy);
  }
  g.lineStyle(5, tooth, 1).strokeCircle(0, 0, 7.5);
}

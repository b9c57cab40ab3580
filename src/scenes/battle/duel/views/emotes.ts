// The button and the tray with which emotes are thrown over the fence, and who may throw when.
import type Phaser from 'phaser';
import { translate } from '../../../../i18n/translate.ts';
import { sfx } from '../../../../ui/audio.ts';
import { addPicture } from '../../../../ui/drawing/pictures.ts';
import { addEmoteImage, drawEmote, emoteById, EMOTES, ownedEmotes } from '../../../../ui/player/emotes.ts';
import { CLICKABLE } from '../../../../ui/theme.ts';
import { drawDarkPanel } from '../../../../ui/widgets/panels.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { hudFrame } from '../../camera.ts';
import {
  addGroup,
  addToHud,
  drawDisc,
  drawPie,
  drawRing,
  hudColors,
  hudDepths,
  Sketch,
} from '../../hud/gauges.ts';
import { pickOne } from '../../../shared/pick-one.ts';
import { onTap } from '../../taps.ts';
import type { BattleUnit } from '../../units.ts';
import { emoteSpot } from './corner.ts';
import { EmoteBubbles } from './emote-bubbles.ts';

/**
 * The pause after sending is longer than the one after hearing; the two are counted separately, in
 * readyAt and heardAt.
 */
const sendEveryMs = 2200;
const hearEveryMs = 900;
const radius = 22;
const cell = 50;
const perRow = 6;
const colors = {
  ready: 0x9ed45c,
  resting: 0x54604a,
  muted: 0x8a7f72,
  mutedFill: 0x4a2326,
  slash: 0xff6b6b,
} as const;

/** Lasts from one duel to the next. */
let muted = false;

/**
 * The button opens a tray with the owned emotes and a mute cell. Sending and hearing both run on
 * the scene clock, and made-up answers take the same way through hearEmote as real ones, so muting
 * and the pause between bubbles hold for both.
 */
export class Emotes implements BattleUnit {
  private readonly button: Phaser.GameObjects.Container;
  private readonly disc: Sketch;
  private readonly cover: Sketch;
  private readonly picture: Phaser.GameObjects.Image | undefined;
  private readonly bubbles: EmoteBubbles;
  private tray: Phaser.GameObjects.Container | undefined;
  private readyAt = 0;
  /**
   * Starts at -Infinity so that the first emote is not held back by the pause.
   */
  private heardAt = -Infinity;

  /** When `send` finds nobody to carry an emote, the other village makes up an answer. */
  constructor(
    private readonly battle: BattleScene,
    private readonly send: (id: string) => boolean,
  ) {
    this.bubbles = new EmoteBubbles(battle);
    this.disc = new Sketch(battle.add.graphics());
    this.cover = new Sketch(battle.add.graphics());
    this.picture = addPicture(battle, 'icon_emote', 0, 0, 1.7 * radius);
    // The order is the stacking: the cover with its pie and slash has to lie over the picture.
    const parts = [this.disc.g, ...(this.picture ? [this.picture] : []), this.cover.g];
    this.button = addGroup(battle, 0, 0, parts).setSize(52, 52).setName('emotes').setInteractive(CLICKABLE);
    onTap(addToHud(battle, this.button, hudDepths.picture), () => {
      sfx.tick();
      if (this.tray) this.hideTray();
      else this.buildTray();
    });
    battle.panels.register({
      isOpen: () => this.tray !== undefined,
      // The button counts as part of the tray. Otherwise the press on it could close the tray and
      // the tap that follows would open it again.
      keepWhenHit: (hits) => hits.some((hit) => hit === this.button || hit.parentContainer === this.tray),
      close: () => this.hideTray(),
    });
  }

  layout(): void {
    const { x, y } = emoteSpot(this.battle.touch);
    this.button.setPosition(x, y);
    // The tray is placed from the button's position, so an open one is built again after the
    // button has moved.
    if (this.tray) this.buildTray();
  }

  frame(time: number): void {
    this.bubbles.frame(time);
    // The share of the pause that is left, from 1 down to 0: with 1100 ms to go it is 0.5. Muting
    // takes precedence over it in the colours below.
    const wait = Math.max(0, this.readyAt - time) / sendEveryMs;
    const rim = muted ? colors.muted : wait > 0 ? colors.resting : colors.ready;
    this.picture?.setAlpha(muted ? 0.4 : wait > 0 ? 0.55 : 1);
    // The rim colour is enough as a key, because it differs for muted, resting and ready and the
    // fill depends on muted alone.
    this.disc.show(String(rim), (g) => {
      drawDisc(g, 0, 0, radius + 2, muted ? colors.mutedFill : hudColors.panel);
      drawRing(g, 0, 0, radius + 1, rim, 2.5);
      if (!this.picture) drawEmote(g, 'haha', 0, 0, 13, rim);
    });
    // Rounded up to sixtieths, the pie moves on in steps of about 37 ms instead of at each call.
    this.cover.show(`${Math.ceil(wait * 60)} ${muted}`, (g) => {
      drawPie(g, 0, 0, radius, wait, 0.5);
      if (muted) drawSlash(g, 0, 0);
    });
  }

  destroy(): void {}

  hearEmote(id: string): void {
    const { running, time } = this.battle;
    if (muted || !running || time.now - this.heardAt < hearEveryMs) return;
    // Set before the lookup, so an unknown id uses up the pause as well.
    this.heardAt = time.now;
    const emote = emoteById(id);
    if (!emote) return;
    sfx.tick();
    this.bubbles.show(emote);
  }

  private sendEmote(id: string): void {
    const { time } = this.battle;
    // Too early a press gets only the refusing sound; the tray stays open and the pause is not
    // extended.
    if (time.now < this.readyAt) return sfx.nope();
    this.readyAt = time.now + sendEveryMs;
    sfx.tick();
    this.hideTray();
    // The made-up answer comes after 700 to 1600 ms. Muting in between still silences it, since
    // hearEmote checks at that moment.
    if (!this.send(id)) time.delayedCall(700 + 900 * Math.random(), () => this.hearEmote(pickOne(EMOTES).id));
  }

  private toggleMute(): void {
    muted = !muted;
    sfx.tick();
    if (muted) this.bubbles.clear();
    this.battle.speech.say(
      muted ? translate('Muted. Their village can say what it likes.') : translate('Listening again.'),
    );
    // Builds the tray again so that the mute cell shows the new state; it stays open.
    this.buildTray();
  }

  private buildTray(): void {
    const { battle, button } = this;
    this.hideTray();
    const emotes = ownedEmotes();
    // One more than the emotes, for the mute cell at the end. Eight emotes make 9 cells in 2 rows,
    // and a tray of 316 by 108.
    const cells = emotes.length + 1;
    const rows = Math.ceil(cells / perRow);
    const [w, h] = [cell * Math.min(perRow, cells) + 16, cell * rows + 8];
    const g = battle.add.graphics();
    drawDarkPanel(g, -w / 2, -h / 2, w, h, { radius: 16, border: 0x5f8a4f });
    const tray = battle.add.container(Math.min(button.x, hudFrame.w - 12 - w / 2), button.y + 36 + h / 2, [
      g,
    ]);
    battle.pointer.blockPanelClicks(tray, w, h);

    for (let n = 0; n < cells; n++) {
      const row = Math.floor(n / perRow);
      const inRow = Math.min(perRow, cells - row * perRow);
      // A shorter last row is centred by its own length: with 3 cells in it they stand at -50, 0
      // and 50.
      const [x, y] = [cell * ((n % perRow) - (inRow - 1) / 2), cell * (row - (rows - 1) / 2)];
      const emote = emotes[n];
      g.fillStyle(!emote && muted ? colors.mutedFill : 0x14161f).fillCircle(x, y, 21);
      const picture = emote && addEmoteImage(battle, emote.id, x, y, 19.3);
      if (picture) tray.add(picture);
      else if (emote) drawEmote(g, emote.id, x, y, 15, emote.color);
      else {
        // Reached only for the last cell, where there is no emote. The slash gets its own
        // graphics, because on the shared one it would lie under the picture.
        const bubble = addPicture(battle, 'icon_emote', x, y, 34);
        if (bubble) tray.add(bubble.setAlpha(0.6));
        const slash = battle.add.graphics();
        drawSlash(slash, x, y);
        tray.add(slash);
      }
      // The zones fill whole cells, so a tap between two circles still hits one.
      const zone = battle.add.zone(x, y, cell, cell).setName(`emote ${emote?.id ?? 'mute'}`);
      onTap(zone.setInteractive(CLICKABLE), () => (emote ? this.sendEmote(emote.id) : this.toggleMute()));
      tray.add(zone);
    }
    this.tray = addToHud(battle, tray, hudDepths.tip);
    battle.pointer.armPanelInput(tray);
  }

  private hideTray(): void {
    this.tray?.destroy();
    this.tray = undefined;
  }
}

function drawSlash(g: Phaser.GameObjects.Graphics, x: number, y: number): void {
  g.lineStyle(3.5, colors.slash).lineBetween(x - 14, y + 14, x + 14, y - 14);
}

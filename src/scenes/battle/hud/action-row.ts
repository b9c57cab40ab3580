// The buttons of the hero, the crystal and the gods: a row for the mouse, a cluster under the thumb.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { addBaked } from '../../../render/baked.ts';
import { tailLevel } from '../../../td/content/hero-perks.ts';
import { mostBerries } from '../../../td/rules/hero/hero.ts';
import type { SimEvent } from '../../../td/state/events.ts';
import type { Board, Hero } from '../../../td/state/records.ts';
import { drawIcon, drawLock } from '../../../ui/drawing/icons.ts';
import { fitPicture, hasTexture } from '../../../ui/drawing/pictures.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { timings } from '../constants.ts';
import type { HudPoint } from '../points.ts';
import type { Scope } from '../reactions/reaction.ts';
import type { BattleUnit } from '../units.ts';
import {
  berryFace,
  boonFace,
  drawBoonSign,
  hornFace,
  rowBiteFace,
  spellFace,
  spellState,
  tailFace,
  thumbBiteFace,
  type Face,
} from './action-faces.ts';
import {
  actionKeys,
  actions,
  biteInCorner,
  biteRadius,
  buttonSpot,
  buttonRadius,
  rowKey,
  sameRow,
  type ActionSlot,
  type Row,
} from './bottom-row.ts';
import {
  addGroup,
  addSketch,
  addToHud,
  drawArc,
  drawRing,
  enableZone,
  hudDepths,
  hudZone,
  type Sketch,
} from './gauges.ts';
import { KeyCaps } from './key-caps.ts';
import { Passers } from './passers.ts';

/**
 * Shows the action buttons, keeps them in place as the screen and the trays change, and passes
 * presses on to the hero's controls and the powers. Drawing is split in two. What follows from the
 * board is redrawn only after `fresh` has been dropped, as by a tick, a change of view or a new
 * arrangement; breathing, arcs and rays move in every frame. Buttons are made once, and only for
 * what this battle offers, so a slot may have no entry in the map. Somebody walking behind a
 * button turns it to glass for a moment.
 */
type Graphics = Phaser.GameObjects.Graphics;
type Text = Phaser.GameObjects.Text;

/**
 * Zone, face and picture are separate objects that share one spot, so arrange has to move all
 * three.
 */
interface Button {
  zone: Phaser.GameObjects.Zone;
  face: Sketch;
  /** A part of the hero's own body, or a spell. */
  picture: Phaser.GameObjects.Image | undefined;
  /** What it stands for is at work. */
  active: boolean;
  /** Somebody walks behind it until then, by the clock of the scene. */
  glassUntil: number;
}

export type HeroPart = 'mouth' | 'horn' | 'tail';
/**
 * The tables by part need an entry for each HeroPart: this one finds the button, partIcons the
 * drawing for a part without a picture.
 */
const partSlots = { mouth: actions.bite, horn: actions.horn, tail: actions.tail } as const;
/**
 * Tinting multiplies, so this darkens a picture to a little over half its brightness.
 */
const greyed = 0x8a8a8a;
const partIcons = { mouth: 'bite', horn: 'hero', tail: 'rapid' } as const;
const spellPictures = { shield: 'spell_shield', rapid: 'spell_rapid' } as const;
/** Under a bite that goes on by itself, two arcs chase each other. */
const autoTurnMs = 620;
/**
 * Time divided by this is an angle in radians, so a full turn takes 2π times as long, about 13.8
 * seconds.
 */
const raysTurnMs = 2200;
/** A button stays glass for so long after somebody walked behind it, and its picture stays so visible. */
const glassMs = 400;
const glassPicture = 0.6;

export class ActionRow implements BattleUnit {
  /**
   * Set by arrange, which the constructor calls before anything reads it.
   */
  row!: Row;
  /** Changes whenever a tray has to be built anew. */
  rowKey = '';
  /** By slot. */
  private spots: readonly HudPoint[] = [];
  /**
   * Holds no hero buttons in a heroless battle, no spells without hasSpells and no boon where the
   * ground has none.
   */
  private readonly buttons = new Map<ActionSlot, Button>();
  private readonly keyCaps: KeyCaps;
  readonly passers: Passers;
  private readonly berries: Text;
  private readonly casts: Text;
  private readonly tailLock: Phaser.GameObjects.Container;
  /** The sign of the gods: lit while they may be asked. */
  private readonly rays: Record<'lit' | 'dull', Phaser.GameObjects.Image>;
  private readonly biteArcs: Graphics;
  /** The buttons show what they should; only what moves by itself is drawn in every frame. */
  private fresh = false;
  /** How the bite looks: held, or going on by itself. */
  private biteHeld = false;
  private biteAuto = false;

  constructor(private readonly battle: BattleScene) {
    this.passers = new Passers(battle);
    // Must come before the buttons are made, because their touch areas are sized by the radius of
    // the row. There are no buttons to move yet; started arranges again and puts them in place.
    this.arrange(this.measure());
    this.makeButtons();
    const text = (style: Phaser.Types.GameObjects.Text.TextStyle): Text =>
      addToHud(battle, battle.add.text(0, 0, '', style).setOrigin(0.5), hudDepths.text);
    this.berries = text(rimmedStyle(12, '#ffffff', 3));
    this.casts = text(rimmedStyle(14, THEME.accentText, 4));
    this.tailLock = this.makeTailLock();
    // Both signs start hidden; drawBoonButton places them and shows one at most.
    const sign = (key: string, ready: boolean): Phaser.GameObjects.Image =>
      addToHud(
        battle,
        addBaked(battle, key, 28, 28, (g) => drawBoonSign(g, ready)),
        hudDepths.picture,
      ).setVisible(false);
    this.rays = { lit: sign('boon_lit', true), dull: sign('boon_dull', false).setAlpha(0.75) };
    this.biteArcs = addToHud(battle, battle.add.graphics(), hudDepths.picture);
    this.keyCaps = new KeyCaps(battle);
  }

  /**
   * The list is filled in the order of `actions`, so the slots must be numbered from 0 in that
   * same order.
   */
  spot(slot: ActionSlot): HudPoint {
    return this.spots[slot]!;
  }

  /** Whether this is on one of the buttons. */
  holds({ x, y }: HudPoint): boolean {
    // Counts a margin of 4 around the radius: with a radius of 24, a point 27 from the middle is
    // on the button and one at 28 is not.
    return [...this.buttons.keys()].some((slot) => {
      const spot = this.spot(slot);
      return Math.hypot(x - spot.x, y - spot.y) < this.radius + 4;
    });
  }

  /**
   * Arranges without comparing: the row may well equal the one measured in the constructor, but
   * the buttons made since then have no place yet.
   */
  started(): void {
    this.arrange(this.measure());
  }

  sync(): void {
    const row = this.measure();
    if (!sameRow(row, this.row)) this.arrange(row);
  }

  /**
   * The counts, the tail's lock and the rays are not moved here. They take their places when the
   * buttons are redrawn, which dropping `fresh` brings about.
   */
  private arrange(row: Row): void {
    this.fresh = false;
    this.row = row;
    this.rowKey = rowKey(row);
    this.spots = Object.values(actions).map((slot) => buttonSpot(row, slot));
    for (const [slot, { zone, face, picture }] of this.buttons) {
      const { x, y } = this.spot(slot);
      zone.setPosition(x, y);
      face.g.setPosition(x, y);
      picture?.setPosition(x, y);
    }
  }

  ticked(): void {
    this.fresh = false;
    this.passers.look();
    for (const [slot, button] of this.buttons) {
      const reach = slot === actions.bite ? biteRadius.touch : this.radius;
      // Renewed on each tick while somebody is there, so the button clears only some time after
      // the last of them has left.
      if (this.passers.areBehind(this.spot(slot), reach)) button.glassUntil = this.battle.time.now + glassMs;
    }
  }

  viewChanged(): void {
    this.fresh = false;
  }

  /** While the hero is out of sight, its button shows that the horn skill has gone off. */
  onEvent({ kind }: SimEvent, { own, viewed }: Scope): void {
    // On the viewed board this ring is not needed, and other players' horns do not concern this
    // button.
    if (kind !== 'heroAbility' || !own || viewed) return;
    const { battle, radius } = this;
    const ring = addToHud(battle, battle.add.graphics(this.spot(actions.horn)), hudDepths.picture);
    drawRing(ring, 0, 0, radius + 6, THEME.accent);
    // The ring is drawn around its own origin, so scaling widens it in place: with a radius of 24
    // it grows from 30 to 44 while it fades.
    const scale = (radius + 20) / (radius + 6);
    battle.tweens.add({ targets: ring, scale, alpha: 0, duration: 260, onComplete: () => ring.destroy() });
  }

  frame(time: number): void {
    // Comes before the check of `fresh`, so that a changed bite is redrawn in this very frame.
    this.watchBite();
    if (!this.fresh) this.drawButtons(this.battle.myBoard);
    this.fresh = true;
    const { hero } = this.battle.myBoard;
    // The bite in the corner has neither breath nor arcs; its face alone shows the state.
    if (hero && !biteInCorner(this.row)) this.moveBite(time);
    if (this.hasSpells) {
      this.moveSpell('shield', time);
      this.moveSpell('rapid', time);
    }
    this.moveBoonSign(time);
    this.keyCaps.draw(this.row, time);
  }

  /** Otherwise the crystal's spells are cast from its ring only. */
  get hasSpells(): boolean {
    return !this.battle.touch && this.battle.style.spellButtons;
  }

  /** Puts one of the hero's own parts onto its button. */
  showPart(part: HeroPart, key: string | undefined): void {
    // Without this button there is no hero to dress, and the call does nothing.
    const button = this.buttons.get(partSlots[part]);
    if (!button) return;
    this.fresh = false;
    // The old picture goes even if no new one follows. The button then falls back to its drawn
    // icon, which the redraw puts in.
    button.picture?.destroy();
    button.picture = undefined;
    if (!key || !hasTexture(this.battle, key)) return;
    // The tail's size follows the radius of the row, 34 at a radius of 24; the mouth is larger in
    // the corner.
    const size = { mouth: biteInCorner(this.row) ? 62 : 42, horn: 40, tail: 34 * (this.radius / 24) }[part];
    const { x, y } = this.spot(partSlots[part]);
    const image = fitPicture(this.battle.add.image(x, y, key), size);
    button.picture = addToHud(this.battle, image, hudDepths.picture);
  }

  /** The key caps have been read: something else wants the player's eyes. */
  hideKeyCaps(): void {
    this.keyCaps.until = 0;
  }

  destroy(): void {}

  // --- Making --------------------------------------------------------------------------------------------

  private get radius(): number {
    return buttonRadius(this.row);
  }

  /**
   * Gathers everything the arrangement depends on, so that sync can compare two rows. It also runs
   * in the constructor and in battles without a duel or a story day, hence the optional reads.
   */
  private measure(): Row {
    const { battle } = this;
    const { w, h, inset } = hudFrame;
    const open = battle.items?.openTray;
    return {
      w,
      h,
      inset,
      touch: battle.touch,
      hero: !battle.heroless,
      boon: battle.hasBoon(),
      open,
      sendLeft: battle.mode.duel?.tray.left,
      end: battle.storyDay?.bottomRowEnd(),
      tabs: {
        totems: battle.totems?.tabShown ?? false,
        items: battle.viewsOwn,
        gear: battle.viewsOwn,
      },
    };
  }

  private makeButtons(): void {
    const { battle } = this;
    const { touch } = battle;
    if (!battle.heroless) {
      // Side of the press area for the mouse; on touch the radius given as the last argument is
      // passed along as well.
      const size = touch ? 68 : 52;
      this.add(actions.horn, size, () => battle.heroControl.castAbility(), this.radius + 2);
      this.add(actions.tail, size, () => battle.heroControl.castTail(), this.radius + 2);
      this.add(actions.berry, 56, () => battle.heroControl.eatBerry(), 26);
      this.addBite();
    }
    if (this.hasSpells) {
      this.add(actions.shield, 50, () => battle.powers.castSpell('shield'));
      this.add(actions.rapid, 50, () => battle.powers.castSpell('rapid'));
    }
    if (battle.hasBoon()) this.add(actions.boon, 52, () => battle.powers.askBoon(), 26);
  }

  private add(slot: ActionSlot, size: number, press: () => void, touchRadius?: number): Button {
    const zone = hudZone(this.battle, size, size, this.battle.touch ? touchRadius : undefined);
    zone.setName(`action ${actionKeys[slot]}`);
    // Presses are dropped before the battle is ready and while it is paused, for all buttons
    // alike.
    zone.on('pointerdown', () => this.battle.ready && !this.battle.paused && press());
    const button: Button = {
      zone,
      face: addSketch(this.battle),
      picture: undefined,
      active: false,
      glassUntil: 0,
    };
    this.buttons.set(slot, button);
    this.tellHover(zone, slot);
    return button;
  }

  private addBite(): void {
    const { battle } = this;
    // Looked up at each press, not kept from the time the buttons are made.
    const control = () => battle.heroControl;
    if (battle.touch) {
      const { zone } = this.add(actions.bite, 108, () => control().holdBite(true), 54);
      // Lifting the finger and sliding off both end the bite; without the second it would go on
      // after the finger had left. Releases do not pass the pause check in `add`, so a bite held
      // when the pause begins can still be let go.
      for (const event of ['pointerup', 'pointerout']) zone.on(event, () => control().holdBite(false));
      return;
    }
    const { zone } = this.add(actions.bite, 66, () => control().biteDown());
    zone.on('pointerup', () => control().biteUp());
    // The flag tells leaving the button apart from a release on it.
    zone.on('pointerout', () => control().biteUp(true));
  }

  private tellHover(zone: Phaser.GameObjects.Zone, slot: ActionSlot): void {
    if (this.battle.touch) return;
    zone.on('pointerover', () => (this.keyCaps.hovered = slot));
    zone.on('pointerout', () => {
      // Clears only its own slot, so that leaving one button cannot wipe the hover of another
      // already entered.
      if (this.keyCaps.hovered === slot) this.keyCaps.hovered = undefined;
    });
  }

  private makeTailLock(): Phaser.GameObjects.Container {
    const { add } = this.battle;
    const words = add
      .text(6, 0, translate('Lv {n}', { n: tailLevel }), rimmedStyle(11, '#e8e0d0', 3))
      .setOrigin(0.5);
    // The width follows the translated words, and the key carries it, so pills of different widths
    // do not share a key. Words 30 wide give a pill of 56, from -28 to 28, with the lock at -17
    // and the words around 6.
    const w = words.width + 26;
    const pill = addBaked(this.battle, `tail_lock_${w}`, w + 2, 24, (g) => {
      g.fillStyle(0x1b1512, 0.92).fillRoundedRect(-w / 2, -9, w, 18, 9);
      drawLock(g, -w / 2 + 11, 0, 6, 0xd9d2c4);
    });
    const lock = addGroup(this.battle, 0, 0, [pill, words]).setVisible(false);
    return addToHud(this.battle, lock, hudDepths.text);
  }

  // --- Drawing -------------------------------------------------------------------------------------------

  private isGlass(slot: ActionSlot): boolean {
    // Expects the button to exist; callers check that or know it from the hero being there.
    return this.battle.time.now < this.buttons.get(slot)!.glassUntil;
  }

  /**
   * Does nothing for a slot without a button, so callers need not ask first.
   */
  private show(slot: ActionSlot, face: Face, fallback?: (g: Graphics) => void): void {
    const button = this.buttons.get(slot);
    if (!button) return;
    const drawn = button.picture ? undefined : fallback;
    const glass = this.isGlass(slot);
    // The key must name all that the drawing depends on. The face's own key knows nothing of the
    // fallback icon or the glass, so both are added.
    button.face.show(`${face.key} ${drawn !== undefined} ${glass}`, (g) => {
      face.draw(g, glass);
      drawn?.(g);
    });
    // The two alphas multiply: a resting tail at 0.55 behind glass comes to 0.33. White takes off
    // an earlier grey tint.
    button.picture?.setAlpha(face.alpha * (glass ? glassPicture : 1)).setTint(face.grey ? greyed : 0xffffff);
  }

  private drawButtons(board: Board): void {
    if (board.hero) this.drawHeroButtons(board, board.hero);
    if (this.hasSpells) {
      this.drawSpell('shield', board);
      this.drawSpell('rapid', board);
    }
    this.drawBoonButton(board);
  }

  private drawHeroButtons(board: Board, hero: Hero): void {
    const { battle, radius } = this;
    this.drawBite(hero);
    const horn = hornFace(hero, radius, !battle.sim.noHorns);
    this.show(actions.horn, horn, partIcon('horn', 13));
    const hornAt = this.spot(actions.horn);
    // A single cast is already told by the lit button. Energy 65 at a cost of 30 shows ×2; a horn
    // that is not ready has 0 casts and shows no number.
    this.casts.setVisible(horn.casts >= 2);
    this.casts.setText(`×${horn.casts}`).setPosition(hornAt.x + 20, hornAt.y - 20);

    this.show(actions.berry, berryFace(board, hero));
    const pouch = this.spot(actions.berry);
    this.berries.setText(`${board.berries}/${mostBerries}`).setPosition(pouch.x, pouch.y + 10);
    this.berries.setAlpha(board.berries > 0 ? 1 : 0.6);

    const tail = tailFace(hero, radius, battle.viewsOwn);
    this.show(actions.tail, tail, partIcon('tail', 12));
    // While it is locked, a tap means whoever walks behind it.
    const takesPress = battle.viewsOwn && !(tail.locked && this.isGlass(actions.tail));
    // Somebody else's tail takes no press either.
    enableZone(this.buttons.get(actions.tail)!.zone, takesPress);
    const tailAt = this.spot(actions.tail);
    this.tailLock.setVisible(tail.locked).setPosition(tailAt.x, tailAt.y + 6);
    this.tailLock.setAlpha(this.isGlass(actions.tail) ? glassPicture : 1);
  }

  /** It answers the finger at once. */
  private watchBite(): void {
    const { autoAttack, attackHeld } = this.battle.heroControl;
    // The controls can change between two ticks, so they are compared here in each frame instead
    // of waiting for the next tick.
    if (this.biteAuto === autoAttack && this.biteHeld === attackHeld) return;
    this.biteAuto = autoAttack;
    this.biteHeld = attackHeld;
    this.fresh = false;
  }

  private drawBite(hero: Hero): void {
    const inCorner = biteInCorner(this.row);
    const face = inCorner
      ? thumbBiteFace(hero, biteRadius.touch, this.biteHeld)
      : rowBiteFace(hero, biteRadius.mouse, this.biteAuto);
    this.show(actions.bite, face, partIcon('mouth', inCorner ? 24 : 15));
  }

  private moveBite(time: number): void {
    const { autoAttack, biteHeldFrom } = this.battle.heroControl;
    const r = biteRadius.mouse;
    const { x, y } = this.spot(actions.bite);
    // Swings between 0.965 and 1.035, once in about 1.6 seconds.
    const breath = autoAttack ? 1 + 0.035 * Math.sin(time / 260) : 1;
    this.buttons.get(actions.bite)?.face.g.setScale(breath);
    // Share of the hold that has passed, capped at 1; 0 when nothing is held. The arc below fills
    // with it.
    const held = biteHeldFrom ? Math.min(1, (time - biteHeldFrom) / timings.biteHold) : 0;
    const g = this.biteArcs.clear().setPosition(x, y);
    if (autoAttack) {
      // Start of the first arc in radians: 155 ms into a turn of 620 it stands at a quarter
      // circle. The second starts half a circle further on, and each covers a third of the rim.
      const from = ((time % autoTurnMs) / autoTurnMs) * 2 * Math.PI;
      drawArc(g, 0, 0, r + 7, 1, THEME.accent, 3, 0.25);
      for (const at of [from, from + Math.PI]) drawArc(g, 0, 0, r + 1, 0.33, THEME.accent, 4, 1, at);
    } else {
      drawArc(g, 0, 0, r + 4, held, THEME.accent, 4);
    }
  }

  private drawSpell(kind: 'shield' | 'rapid', board: Board): void {
    const slot = actions[kind];
    const state = spellState(board, kind);
    const button = this.buttons.get(slot);
    if (!button) return;
    // The picture is added on the first redraw that finds its texture, before the face is chosen,
    // because the face looks different with one. Its fitted scale is kept under "rest", since
    // moveSpell overwrites the scale in each frame.
    if (!button.picture && hasTexture(this.battle, spellPictures[kind])) {
      const { x, y } = this.spot(slot);
      const image = fitPicture(this.battle.add.image(x, y, spellPictures[kind]), 42);
      button.picture = addToHud(this.battle, image, hudDepths.picture).setData('rest', image.scale);
    }
    this.show(slot, spellFace(state, button.picture !== undefined));
    // Over an open tray the row lies on the field: what cannot be cast yet takes no press from it.
    enableZone(button.zone, state.unlocked);
    // Kept for moveSpell, which runs between redraws and does not read the board.
    button.active = state.active;
  }

  private moveSpell(kind: 'shield' | 'rapid', time: number): void {
    // Relies on hasSpells answering as it did when the buttons were made.
    const { picture, active } = this.buttons.get(actions[kind])!;
    const breath = active ? 1 + 0.06 * Math.sin(time / 140) : 1;
    // Always starts from the kept scale, so the breath does not build up, and a spell that has
    // ended returns to its plain size.
    picture?.setScale((picture.getData('rest') as number) * breath);
  }

  private drawBoonButton(board: Board): void {
    const button = this.buttons.get(actions.boon);
    if (!button) return;
    // On another player's board the boon's face and both signs are hidden and its zone is off.
    const shown = this.battle.viewsOwn;
    const face = boonFace(board);
    this.show(actions.boon, face);
    button.face.g.setVisible(shown);
    enableZone(button.zone, shown);
    const { x, y } = this.spot(actions.boon);
    this.rays.lit.setPosition(x, y).setVisible(shown && face.ready);
    this.rays.dull.setPosition(x, y).setVisible(shown && !face.ready);
  }

  private moveBoonSign(time: number): void {
    const { lit } = this.rays;
    // Only the lit sign turns, its alpha swinging between 0.6 and 1; the dull one keeps still.
    if (lit.visible) lit.setRotation(time / raysTurnMs).setAlpha(0.8 + 0.2 * Math.sin(time / 260));
  }
}

/**
 * Answers a drawing function, so that `show` can call it only when the button has no picture.
 */
const partIcon = (part: HeroPart, r: number) => (g: Graphics) =>
  drawIcon(g, partIcons[part], 0, 0, r, 0xe8dcc4);

// What shows the player where to go: the walkthrough's banner, and the gold rings and arrows on the field.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import type { StoryMission } from '../../../tables/story/types.ts';
import { textStyle } from '../../../ui/text.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import { hudFrame } from '../../battle/camera.ts';
import { addToHud, hudColors, hudDepths } from '../../battle/hud/gauges.ts';
import type { HudPoint, WorldPoint } from '../../battle/points.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { bittenInDark, type Day } from '../rules/day.ts';
import { guideTargets, jobTargets, type Targets } from '../rules/targets.ts';
import { goodSenderLevel, houseToFeed, senderToRaise, waitingStep } from '../rules/walkthrough.ts';
import { villageDepths } from './village.ts';

type Graphics = Phaser.GameObjects.Graphics;

const pointingMs = 6000;
/**
 * `y` is the banner's middle, and `widest` limits the words, before the plate adds its 44 pixels
 * of padding.
 */
const atTop = { y: 118, widest: 560 } as const;
/** The lower left corner, under the day's jobs. */
const inCorner = { x: 24, up: 8, widest: 260 } as const;

/**
 * Each frame picks the banner's text, wipes both drawings and draws the marks anew from the day's
 * state, so no mark has to be removed by hand. A mission being pointed at replaces the usual marks
 * but leaves the banner's choice of words alone.
 */
export class Guide implements BattleUnit {
  private readonly onField: Graphics;
  private readonly onHud: Graphics;
  /**
   * The text is kept beside the view so that `showBanner` can tell whether the view still fits.
   */
  private banner: { text: string; view: Phaser.GameObjects.Container } | undefined;
  /**
   * The mission inside may itself be undefined, so it is the wrapping object that says whether
   * something is being pointed at.
   */
  private pointing: { mission: StoryMission | undefined; until: number } | undefined;

  /** It shows nothing unless `isQuiet`: somebody may be talking. */
  constructor(
    private readonly battle: BattleScene,
    private readonly day: Day,
    private readonly isQuiet: () => boolean,
  ) {
    // Stumps and spots are marked in world coordinates, the horn and the items in those of the
    // HUD, hence two drawings.
    this.onField = battle.layers.graphics(villageDepths.guide);
    this.onHud = addToHud(battle, battle.add.graphics(), hudDepths.hint);
  }

  /**
   * Stays true until the first frame after the time has run out, because `frame` does the
   * clearing.
   */
  get isPointing(): boolean {
    return this.pointing !== undefined;
  }

  /** How far down its banner reaches. */
  get bannerFoot(): number {
    // Zero without a banner, and also when the banner sits in the lower corner and takes no room
    // at the top. A banner 60 high reaches down to 118 + 30 = 148.
    return this.banner && !this.keepsTopClear ? atTop.y + this.banner.view.height / 2 : 0;
  }

  isSaying(text: string): boolean {
    return this.banner?.text === text;
  }

  /**
   * Uses the same lookup as `frame` does while pointing, so the help card offers to show a place
   * just when there would be a mark to draw.
   */
  canPointAt(mission: StoryMission | undefined): boolean {
    const { stumps, spots, hud } = this.placesOf(jobTargets(this.day, mission));
    return stumps.length + spots.length > 0 || hud !== undefined;
  }

  /** For a while, in place of all other marks. */
  pointAt(mission: StoryMission | undefined): void {
    // A second call replaces the mission and starts the six seconds again.
    this.pointing = { mission, until: this.battle.time.now + pointingMs };
  }

  frame(time: number): void {
    const { day, onField, onHud } = this;
    const shows = this.battle.running && this.isQuiet();
    // Passing undefined takes the banner down, so this must run before the early return below.
    this.showBanner(shows ? bannerText(day) : undefined, time);
    // Cleared even when nothing is to be shown; otherwise the last frame's marks would stay on the
    // field during a dialogue.
    onField.clear();
    onHud.clear();
    // The time also runs out while the marks are hidden, so a long dialogue can use up the whole
    // showing.
    if (this.pointing && time > this.pointing.until) this.pointing = undefined;
    if (!shows) return;

    const { stumps, spots, hud } = this.placesOf(
      this.pointing ? jobTargets(day, this.pointing.mission) : guideTargets(day),
    );
    // `pulse` swings between 0 and 1 about every 1.6 seconds and drives the rings' size and
    // strength. `bob` lifts the arrows by 0 to 10 pixels, about once a second.
    const pulse = 0.5 + 0.5 * Math.sin(time / 250);
    const bob = 10 * Math.abs(Math.sin(time / 333));
    // Gold alone is lost on a pale stump, so every ring lies on a dark one.
    const ring = (g: Graphics, x: number, y: number, w: number, h: number): Graphics =>
      g
        .lineStyle(8, COLORS.outline, 0.55)
        .strokeEllipse(x, y, w, h)
        .lineStyle(4, COLORS.gold, 0.6 + 0.4 * pulse)
        .strokeEllipse(x, y, w, h);
    for (const { x, y } of stumps) {
      // A flat ellipse 30 pixels below the plot's point, 74 to 84 wide, while the arrow's tip
      // hovers above that point.
      const [w, h] = [74 + 10 * pulse, 34 + 5 * pulse];
      onField.fillStyle(COLORS.gold, 0.15 + 0.25 * pulse).fillEllipse(x, y + 30, w, h);
      drawArrow(ring(onField, x, y + 30, w, h), x, y - 8 - bob, 1);
    }
    for (const { x, y } of spots)
      drawArrow(ring(onField, x, y, 48 + 8 * pulse, 48 + 8 * pulse), x, y - 30 - bob, 1);
    if (!hud) return;
    // In the upper half of the HUD the arrow stands below its target and points up, in the lower
    // half above it and points down, so it does not run off the near edge.
    const way = hud.y < hudFrame.h / 2 ? -1 : 1;
    drawArrow(
      ring(onHud, hud.x, hud.y, 76 + 10 * pulse, 76 + 10 * pulse),
      hud.x,
      hud.y - way * (46 + bob),
      way,
    );
  }

  destroy(): void {}

  /**
   * Turns what the rules name into places to draw at. The crystal takes the place of any listed
   * spots, the horn and the items become a HUD point, and any other thing leaves `hud` undefined.
   */
  private placesOf({ stumps = [], spots = [], thing }: Targets): {
    stumps: WorldPoint[];
    spots: readonly WorldPoint[];
    hud: HudPoint | undefined;
  } {
    const { battle } = this;
    return {
      stumps: stumps.map(({ col, row }) => battle.plotAt(col, row)),
      spots: thing === 'crystal' ? [battle.crystalMiddle()] : spots,
      hud: thing === 'horn' || thing === 'items' ? battle.hudSpot(thing) : undefined,
    };
  }

  private showBanner(text: string | undefined, time: number): void {
    // Rebuilt on a change of words alone, as this runs every frame; with no banner and no text the
    // two sides are equal and nothing happens.
    if (text !== this.banner?.text) {
      this.banner?.view.destroy();
      this.banner = text === undefined ? undefined : { text, view: this.makeBanner(text) };
    }
    if (this.banner) this.placeBanner(this.banner.view, time);
  }

  /** Whoever watches the fight stands at the upper edge, beside the monsters' gate, and has his say there. */
  private get keepsTopClear(): boolean {
    return this.day.config.watcher !== undefined;
  }

  private placeBanner(view: Phaser.GameObjects.Container, time: number): void {
    // Breathes between 0.96 and 1 of its size, once in 1.2 seconds.
    view.setScale(0.98 + 0.02 * Math.sin((Math.PI * time) / 600));
    const { w, h, inset } = hudFrame;
    if (!this.keepsTopClear) {
      view.setPosition(w / 2, atTop.y);
      return;
    }
    // The container is placed by its middle, so half its size is added to keep the left and lower
    // edges fixed whatever the text. A banner 304 wide is centred at 24 + 152 = 176.
    view.setPosition(inCorner.x + view.width / 2, h - inset - inCorner.up - view.height / 2);
    // On a phone an open tray takes the whole lower edge.
    const { touch, actionRow } = this.battle;
    view.setVisible(!touch || !actionRow.row.open);
  }

  private makeBanner(text: string): Phaser.GameObjects.Container {
    const { add } = this.battle;
    const { keepsTopClear } = this;
    // In the narrow corner the first line break becomes a space, and the words wrap at 260
    // instead.
    const words = add.text(0, 0, keepsTopClear ? text.replace('\n', ' ') : text, {
      ...textStyle(16, '#ffe9a8', '700'),
      align: 'center',
      wordWrap: { width: (keepsTopClear ? inCorner : atTop).widest },
    });
    const [w, h] = [words.width + 44, words.height + 22];
    const plate = add
      .graphics()
      .fillStyle(hudColors.night, 0.82)
      .fillRoundedRect(-w / 2, -h / 2, w, h, 12);
    plate.lineStyle(2, COLORS.gold).strokeRoundedRect(-w / 2, -h / 2, w, h, 12);
    // A container does not measure its children; the size set here is what `bannerFoot` and
    // `placeBanner` read.
    const banner = add.container(0, 0, [plate, words.setOrigin(0.5)]).setSize(w, h);
    return addToHud(this.battle, banner, hudDepths.hint);
  }
}

/**
 * The first case that holds wins: darkness at the crystal, then a house without food, then a
 * sender of too low a level, and last the hint of the waiting walkthrough step. Undefined means no
 * banner.
 */
function bannerText(day: Day): string | undefined {
  const dark = bittenInDark(day);
  if (dark === 'tooFar') {
    return translate(
      'Nobody sees what is biting the crystal. Squelch by the lowest torch and Trickle on the stump above him light it together.',
    );
  }
  if (dark === 'keeperFell') {
    return translate(
      'A torch has lost its keeper, and nobody sees what is biting the crystal. Tap whoever fell, then the green plus.',
    );
  }
  if (houseToFeed(day) !== undefined)
    return translate("No food, no walkers. Tap the farm's badge, then choose Food.");
  if (senderToRaise(day))
    return translate(
      'Walkers take after whoever sends them.\nTap that Ombrel, then the green arrow, up to level {n}.',
      { n: goodSenderLevel },
    );
  return waitingStep(day)?.hint;
}

/** By its tip; `way` 1 points down. */
function drawArrow(g: Graphics, x: number, y: number, way: 1 | -1): void {
  // The base is 28 pixels wide and lies 19 behind the tip: at y - 19 for `way` 1, at y + 19 for
  // -1.
  const corners = [x, y, x - 14, y - 19 * way, x + 14, y - 19 * way] as const;
  g.fillStyle(COLORS.gold)
    .fillTriangle(...corners)
    .lineStyle(2.5, COLORS.outline)
    .strokeTriangle(...corners);
}

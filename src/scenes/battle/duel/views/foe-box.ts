// The village that is not on screen, in a small box: its crystal, its name and its hero. A tap goes there.
import type Phaser from 'phaser';
import { translate } from '../../../../i18n/translate.ts';
import { spawnGhostFlame } from '../../../../ombrel/creatures/ghost-flame.ts';
import { heroRespawnTicks } from '../../../../td/rules/hero/hero-down.ts';
import { crystalMaxHp, crystalPct } from '../../../../td/rules/village/crystal.ts';
import type { Board, Hero } from '../../../../td/state/records.ts';
import { drawIcon, type IconName } from '../../../../ui/drawing/icons.ts';
import { LetterText } from '../../../../ui/drawing/letter-text.ts';
import { fitText, legible, rimmedStyle, textStyle } from '../../../../ui/text.ts';
import { CLICKABLE, THEME } from '../../../../ui/theme.ts';
import { lateOmbrel } from '../../../../ui/widgets/late-figure.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { idleFidgets } from '../../../../ombrel/clips.ts';
import { GhostFaces } from '../../figures/ghost-faces.ts';
import { addToHud, drawArc, drawRing, hudColors, hudDepths, Sketch, tintText } from '../../hud/gauges.ts';
import { onTap } from '../../taps.ts';
import type { BattleUnit } from '../../units.ts';
import { foeBoxSize, foeFrame } from './corner.ts';

/**
 * Watches the board that is not on screen and draws it small: crystal, health column, name,
 * percentage and hero. Each frame reads that board afresh from the simulation, so a switch of view
 * needs no hand-over of state. The health is compared with the last reading first, and the
 * difference starts the shake and feeds the floating numbers. The gauge is then drawn from a key
 * of what it depends on, and the hero's figure is replaced when its own key changes.
 */
const floatEveryMs = 380;
const shakeMs = 220;
/**
 * The middle of the stone and its full height, so it reaches from y -33 to y 9 within the box.
 */
const gem = { x: -8, y: -12, h: 42 } as const;
const column = { x: 30, top: -36, h: 48, w: 11 } as const;
const heroSpot = { x: -12, y: 38 } as const;
/**
 * A share of exactly 0.2 counts as low: the alarm tests with `<=` and the column's colour with
 * `>`, so both turn at the same health.
 */
const low = 0.2;

export class FoeBox implements BattleUnit {
  private readonly box: Phaser.GameObjects.Container;
  /** What shakes under a blow. */
  private readonly content: Phaser.GameObjects.Container;
  private readonly alarm: Phaser.GameObjects.Graphics;
  private readonly gauge: Sketch;
  private readonly name: Phaser.GameObjects.Text;
  private readonly percent: Phaser.GameObjects.Text;
  private readonly faces: GhostFaces;
  /** The hero or its ghost, and what it was made for. */
  private body: { of: string; view: Phaser.GameObjects.GameObject } | undefined;
  /**
   * The board number -1 makes the first reading a starting point. Compared with an hp of 0
   * instead, the whole health of the crystal would float up as mended.
   */
  private seen = { board: -1, level: 0, hp: 0 };
  /** Since the last numbers rose, in hundredths. */
  private took = 0;
  private mended = 0;
  private floatedAt = 0;
  /**
   * With minus infinity the shake works out as 0 until a first blow has been seen.
   */
  private hitAt = -Infinity;

  constructor(
    private readonly battle: BattleScene,
    private readonly opponentName: string,
    switchView: () => void,
  ) {
    const { add } = battle;
    const { w, h } = foeBoxSize;
    const back = battle.add.graphics();
    back.fillStyle(0x000000, 0.28).fillRoundedRect(-w / 2 + 2, -h / 2 + 4, w, h, 12);
    back.fillStyle(THEME.fill, 0.9).fillRoundedRect(-w / 2, -h / 2, w, h, 12);
    back.lineStyle(3, 0x2b3142).strokeRoundedRect(-w / 2, -h / 2, w, h, 12);
    this.alarm = battle.add.graphics().lineStyle(3, 0xff6b6b);
    this.alarm.strokeRoundedRect(-w / 2, -h / 2, w, h, 12);
    this.gauge = new Sketch(battle.add.graphics());
    this.name = add.text(0, -48, '', textStyle(12, THEME.text, '700')).setOrigin(0.5);
    this.percent = add.text(0, heroSpot.y, '', rimmedStyle(this.legible(13), THEME.text, 3)).setOrigin(0.5);
    // The order matters: `showBody` puts the hero in at index 1, above the gauge and below both
    // texts.
    this.content = add.container(0, 0, [this.gauge.g, this.name, this.percent]);
    // A container has no size of its own, and without `setSize` it could not take the tap set up
    // on the next line.
    this.box = add.container(0, 0, [back, this.alarm, this.content]).setSize(w, h);
    onTap(addToHud(battle, this.box.setInteractive(CLICKABLE), hudDepths.face - 3), switchView);
    this.faces = new GhostFaces(battle);
  }

  /**
   * The boards are numbered 0 and 1, so `1 - viewBoard` is the one out of sight. It is looked up
   * at each use and follows a change of view by itself.
   */
  private get board(): Board {
    return this.battle.sim.boards[1 - this.battle.viewBoard]!;
  }

  started(): void {
    this.viewChanged();
  }

  layout(): void {
    const { x, y, k } = foeFrame(this.battle.touch);
    this.box.setPosition(x, y).setScale(k);
  }

  viewChanged(): void {
    const words = this.battle.viewsOwn ? this.opponentName : translate('your village');
    // The font size is set anew before the fit, so that a size chosen for the previous words does
    // not carry over.
    fitText(this.name.setText(words).setFontSize(this.legible(12)), foeBoxSize.w - 10, this.legible(9));
  }

  /**
   * The text is drawn inside the scaled box, so the scale of the box goes into the choice of size.
   * The constructor calls this too, so it may use nothing but `battle`.
   */
  private legible(size: number): number {
    return legible(size, 'label', foeFrame(this.battle.touch).k);
  }

  frame(time: number): void {
    const { board, battle } = this;
    this.box.setVisible(battle.running);
    if (!battle.running) return;
    // Comes before the shake is worked out, so a blow found in this frame moves the content in the
    // same frame.
    this.followHealth(board, time);
    const share = Math.min(1, Math.max(0, board.crystalHp / crystalMaxHp(board)));
    const fallen = board.deadAt !== null || board.crystalHp <= 0;
    // Falls from 1 to 0 in `shakeMs`: 55 ms after a blow it is 0.75, and the content swings at
    // most 2.25 to either side.
    const blow = Math.max(0, 1 - (time - this.hitAt) / shakeMs);
    this.content.x = 3 * blow * Math.sin(time / 24);
    this.alarm.setVisible(share <= low).setAlpha(0.75 + 0.25 * Math.sin(time / 180));
    // A fallen village shows no hero, so the word can stand in the middle; otherwise the number
    // moves right to leave the hero its place.
    this.percent.setText(fallen ? translate('fallen') : `${crystalPct(board)}%`).setX(fallen ? 0 : 27);
    tintText(this.percent, fallen ? THEME.muted : share > 0.5 ? THEME.text : THEME.accentText);

    const hero = fallen ? undefined : board.hero;
    this.showBody(board, hero);
    // The part of the hero's wait that is over: with a quarter of the respawn ticks left it is
    // 0.75. For a living hero it stays undefined, which means no ring, while 0 is a ring without
    // progress.
    const rest = hero && hero.deadTicks > 0 ? 1 - hero.deadTicks / heroRespawnTicks(hero.level) : undefined;
    const shielded = board.shieldTicks > 0;
    // The column's fill is at most 44 high, so 88 steps of health are steps of half a unit.
    // Anything more that the drawing comes to depend on belongs in this key.
    this.gauge.show([Math.round(share * 88), fallen, blow > 0, shielded, rest].join(), (g) => {
      drawHealth(g, share, fallen, shielded);
      drawGem(g, fallen, blow > 0);
      if (rest === undefined) return;
      drawRing(g, heroSpot.x, heroSpot.y, 16, 0x0d0f18, 3);
      drawArc(g, heroSpot.x, heroSpot.y, 16, rest, hudColors.paleBlue, 3);
    });
  }

  destroy(): void {
    this.box.destroy();
  }

  private followHealth({ id, crystalHp: hp, crystalLevel: level }: Board, time: number): void {
    const { seen } = this;
    // Another board or another crystal level gives a health that cannot be compared with the last
    // one. The new reading becomes the starting point, and sums not yet shown are dropped.
    if (seen.board !== id || seen.level !== level) {
      this.took = this.mended = 0;
      this.seen = { board: id, level, hp };
      return;
    }
    if (hp < seen.hp) this.hitAt = time;
    this.took += Math.max(0, seen.hp - hp);
    this.mended += Math.max(0, hp - seen.hp);
    seen.hp = hp;
    // Changes pile up between two floats: losses of 250 and 180 hundredths within 380 ms appear
    // together as -4. Losses and gains are summed apart, so one does not hide the other.
    if (time - this.floatedAt < floatEveryMs || this.took + this.mended === 0) return;
    this.floatedAt = time;
    this.floatHealth(this.took, false);
    this.floatHealth(this.mended, true);
    this.took = this.mended = 0;
  }

  private floatHealth(amount: number, mend: boolean): void {
    // Sums are in hundredths: 40 rounds to 0 and shows nothing, 150 shows as 2.
    const n = Math.round(amount / 100);
    if (n <= 0) return;
    const { battle } = this;
    const number = new LetterText(battle, { size: 15, color: mend ? '#8ef0a8' : '#ff8a9a', rim: 4 });
    // Added to the box and not to its content, so the numbers do not shake. Gains start low and
    // rise, losses start high and sink.
    this.box.add(number.setText(mend ? `+${n}` : `-${n}`).setPosition(gem.x, gem.y + (mend ? 6 : -14)));
    const y = number.y + (mend ? -26 : 26);
    battle.tweens.add({ targets: number, y, alpha: 0, duration: 750, onComplete: () => number.destroy() });
  }

  private showBody(board: Board, hero: Hero | undefined): void {
    // While the ghost's face has no key ready, a tomb stands there. The key that comes later
    // differs from 'tomb', and so the ghost replaces it.
    const ghost = hero && hero.deadTicks > 0 ? (this.faces.readyKey(hero.parts) ?? 'tomb') : undefined;
    const of = hero ? (ghost ?? `hero ${board.id}`) : '';
    // Nothing is rebuilt while the key is the same. The second test covers a missing hero with no
    // body, where undefined would not equal the empty key.
    if (this.body?.of === of || (!this.body && !hero)) return;
    this.body?.view.destroy();
    this.body = hero && { of, view: ghost ? this.makeGhost(ghost) : this.makeHero(board, hero) };
    if (this.body) this.content.addAt(this.body.view, 1);
  }

  private makeGhost(key: string): Phaser.GameObjects.GameObject {
    if (key === 'tomb') return this.glyph('tomb', 0xd9d2c4);
    return spawnGhostFlame(this.battle, heroSpot.x, heroSpot.y + 11, 'appear', undefined, key).setScale(
      0.105,
    );
  }

  private makeHero(board: Board, hero: Hero): Phaser.GameObjects.GameObject {
    const { battle } = this;
    const own = board === battle.myBoard ? battle.heroMember : undefined;
    const { source } = own ?? battle.looks.heroLook(board.id, hero);
    const figure = lateOmbrel(battle, source, { x: heroSpot.x, y: heroSpot.y + 15, scale: 0.042, facing: 1 });
    const glyph = this.glyph('ombrel', THEME.accent);
    // The icon holds the place until the figure has arrived, and remains if none comes.
    void figure.arrived.then((came) => {
      if (!came) return;
      glyph.destroy();
      idleFidgets(battle, came);
    });
    // Icon and figure share one container, so destroying the body takes both away.
    return battle.add.container(0, 0, [glyph, figure.view]);
  }

  private glyph(icon: IconName, color: number): Phaser.GameObjects.Graphics {
    const g = this.battle.add.graphics();
    drawIcon(g, icon, heroSpot.x, heroSpot.y, 9, color);
    return g;
  }
}

function drawHealth(g: Phaser.GameObjects.Graphics, share: number, fallen: boolean, shielded: boolean): void {
  const { x, top, w, h } = column;
  g.fillStyle(0x0d0f18).fillRoundedRect(x - w / 2, top, w, h, 4);
  // The fill grows from the bottom: half health is 22 high and reaches from y -12 to y 10. A
  // fallen crystal gets a full grey column instead of an empty one.
  const fill = (h - 4) * (fallen ? 1 : share);
  const color = fallen ? 0x6b6b6b : share > 0.5 ? 0x5ee0a2 : share > low ? 0xffb347 : 0xff6b6b;
  g.fillStyle(color).fillRect(x - w / 2 + 2, top + h - 2 - fill, w - 4, fill);
  if (shielded) g.lineStyle(2, hudColors.paleBlue).strokeRoundedRect(x - w / 2 - 1, top - 1, w + 2, h + 2, 5);
}

function drawGem(g: Phaser.GameObjects.Graphics, fallen: boolean, hit: boolean): void {
  const [h, alpha] = fallen ? [0.92 * gem.h, 0.4] : [gem.h, 1];
  // Corners are given as shares of the stone's height around its middle, so the smaller fallen
  // stone keeps its shape.
  const trace = (...corners: (readonly [number, number])[]) => {
    g.beginPath();
    for (const [x, y] of corners) g.lineTo(gem.x + x * h, gem.y + y * h);
    return g.closePath();
  };
  // oxfmt-ignore
  const left = [[0, 0.5], [-0.26, 0.24], [-0.26, -0.24], [0, -0.5]] as const;
  g.fillStyle(hit ? 0xe25b5b : 0x4fb8e8, alpha).lineStyle(2.5, 0x0d0f18, alpha);
  trace(...left, [0.26, -0.24], [0.26, 0.24])
    .fillPath()
    .strokePath();
  g.fillStyle(0xffffff, 0.35 * alpha);
  // Half of the outline again in thin white, which makes the left side of the stone look lighter.
  trace(...left).fillPath();
  g.lineStyle(2, 0xffffff, 0.9 * alpha).lineBetween(
    gem.x - 0.14 * h,
    gem.y - 0.2 * h,
    gem.x - 0.14 * h,
    gem.y,
  );
}

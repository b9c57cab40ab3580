// The jar that counts the souls of a duel. It shows over the fence, and at home only while one flies into it.
import type Phaser from 'phaser';
import { skillFxKey } from '../../../../fx/tables.ts';
import { translate } from '../../../../i18n/translate.ts';
import { reapSouls } from '../../../../td/rules/exchange/duel-blows.ts';
import { fieldEnd } from '../../../../td/rules/ground/field.ts';
import type { EventOf, SimEvent } from '../../../../td/state/events.ts';
import { sfx } from '../../../../ui/audio.ts';
import { drawIcon } from '../../../../ui/drawing/icons.ts';
import { addPicture, fitPicture, hasTexture } from '../../../../ui/drawing/pictures.ts';
import { rimmedStyle, textStyle } from '../../../../ui/text.ts';
import { THEME } from '../../../../ui/theme.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { worldToScreen } from '../../geometry.ts';
import { addToHud, drawArc, drawRing, hudColors, hudDepths, Sketch } from '../../hud/gauges.ts';
import type { HudPoint, WorldPoint } from '../../points.ts';
import { monsterPoint } from '../../reactions/field-reactions.ts';
import type { Scope } from '../../reactions/reaction.ts';
import type { BattleUnit } from '../../units.ts';
import { jarSpot } from './corner.ts';

/**
 * Shows the player's souls as a ring and a number, and lets lights fly into the jar when souls are
 * won. Deaths seen on the viewed board leave their places behind, and `take` uses these as
 * starting points. The number comes straight from the player's board, so the flights are mere show
 * and do not count anything. A change of view drops the stored bodies and hides the jar at home.
 */
const flightMs = 780;
const lingerMs = 1400;
/**
 * When more bodies than this are waiting, the oldest are forgotten.
 */
const mostBodies = 24;

export class SoulJar implements BattleUnit {
  private readonly jar: Phaser.GameObjects.Container;
  private readonly face: Sketch;
  private readonly count: Phaser.GameObjects.Text;
  private readonly picture: Phaser.GameObjects.Container;
  /** Where the player's monsters have died on the other road. */
  private soulBodies: WorldPoint[] = [];
  private lastKilled: WorldPoint | undefined;
  private shownUntil = 0;

  constructor(private readonly battle: BattleScene) {
    const { add } = battle;
    this.face = new Sketch(battle.add.graphics());
    const glyph = add.graphics();
    const picture = addPicture(battle, 'soul_jar', 0, 0, 36);
    if (!picture) drawIcon(glyph, 'shards', 0, 0, 12, hudColors.paleBlue);
    // Picture or icon sits in a container of its own, so that `bumpJar` can swell it without
    // moving the ring and the number.
    this.picture = add.container(0, -2, picture ? [glyph, picture] : [glyph]);
    this.count = add.text(0, 23, '', textStyle(11, THEME.text, '700')).setOrigin(0.5);
    const label = add.text(0, 39, translate('SOULS'), rimmedStyle(10, '#ffffff', 3)).setOrigin(0.5);
    this.jar = addToHud(
      battle,
      add.container(0, 0, [this.face.g, this.picture, this.count, label]),
      hudDepths.face,
    );
  }

  layout(): void {
    const { x, y } = jarSpot();
    this.jar.setPosition(x, y);
  }

  viewChanged(): void {
    // The places belong to the road that was on screen, and would start lights from wrong spots on
    // the other one.
    this.soulBodies = [];
    this.shownUntil = 0;
  }

  onEvent(event: SimEvent, { own, viewed }: Scope): void {
    // Deaths on the board out of sight have no place on screen to start from.
    if (event.kind !== 'killed' || !viewed) return;
    const body = monsterPoint(this.battle, event.monster);
    if (own) this.lastKilled = body;
    else if (body && event.sent) this.soulBodies = [...this.soulBodies, body].slice(-mostBodies);
  }

  frame(time: number): void {
    const { viewsOwn, myBoard } = this.battle;
    const { souls } = myBoard;
    // Over the fence the jar stays visible; at home a flight sets the time until which it shows.
    this.jar.setVisible(!viewsOwn || time < this.shownUntil);
    // The number is set inside the drawing too, so the soul count as key covers all that changes
    // here.
    this.face.show(String(souls), (g) => {
      const full = souls >= reapSouls;
      g.fillStyle(0x000000, 0.3).fillCircle(1, 4, 28).fillStyle(THEME.fill).fillCircle(0, 0, 25);
      drawRing(g, 0, 0, 26, 0x0d0f18, 5);
      drawArc(g, 0, 0, 26, souls / reapSouls, full ? THEME.accent : 0x8fd8ff);
      drawRing(g, 0, 0, 22, full ? THEME.accent : 0x4a7fa8, 1.5);
      g.fillStyle(0x0d0f18).fillRoundedRect(-21, 15, 42, 16, 8);
      this.count.setText(`${souls}/${reapSouls}`).setColor(full ? '#ffe9a8' : THEME.text);
    });
  }

  destroy(): void {}

  /** `where` is the board on which they were won, `what` the last monster that gave one. */
  take({ where, n, what }: EventOf<'soulsWon'>): void {
    const { battle } = this;
    // Souls won out of sight bring no light, just the bump of the jar.
    if (where === battle.viewBoard) {
      const roadHead = battle.roadPoint(fieldEnd(), 1);
      // At home a single light flies, whatever `n` is, from the last monster or else from the last
      // death seen. Over the fence there is one for each soul, the oldest body first: with `n` 3
      // and one body stored, two start from the head of the road.
      const bodies = battle.viewsOwn
        ? [monsterPoint(battle, what) ?? this.lastKilled]
        : Array.from({ length: n }, () => this.soulBodies.shift() ?? roadHead);
      for (const body of bodies) if (body) this.flySoul(worldToScreen(body.x, body.y - 24));
    }
    this.bumpJar();
  }

  private flySoul(from: HudPoint): void {
    const { battle, jar } = this;
    const key = skillFxKey('glow');
    // Without the texture there is no flight, and `shownUntil` is left as it was.
    if (!hasTexture(battle, key)) return;
    // Counted from the start of the flight: 2180 ms in all, so the jar stays 1400 ms after the
    // light has landed.
    this.shownUntil = battle.time.now + flightMs + lingerMs;
    const [dx, dy] = [jar.x - from.x, jar.y - from.y];
    // The point that bends the path, 62% of the way across and above both ends, since a smaller y
    // is higher. Over a distance of 500 it lies 150 above the higher end; the curve is drawn
    // towards it but does not touch it.
    const bend = { x: from.x + 0.62 * dx, y: Math.min(from.y, jar.y) - 60 - 0.18 * Math.hypot(dx, dy) };
    // A quadratic curve: 0 gives the start and 1 the jar. The jar's position is read at each step,
    // so the light still lands if the jar is moved.
    const along = (share: number, axis: 'x' | 'y'): number =>
      (1 - share) ** 2 * from[axis] + 2 * share * (1 - share) * bend[axis] + share ** 2 * jar[axis];
    const light = (size: number, tint: number): Phaser.GameObjects.Image =>
      addToHud(battle, fitPicture(battle.add.image(from.x, from.y, key), size), hudDepths.hint)
        .setTint(tint)
        .setBlendMode('ADD');
    const [halo, core] = [light(88, 0x4a9fd8), light(54, 0xbdefff)];
    // `setScale` replaces the scale that fitted the picture, so the fitted values are kept to be
    // multiplied.
    const [haloScale, coreScale] = [halo.scale, core.scale];
    const trail = battle.add.particles(0, 0, key, {
      lifespan: { min: 340, max: 560 },
      speed: { min: 4, max: 26 },
      scale: { start: 0.5 * coreScale, end: 0 },
      alpha: { start: 1, end: 0 },
      tint: 0x8fd8ff,
      blendMode: 'ADD',
      frequency: 9,
      follow: core,
    });
    addToHud(battle, trail, hudDepths.ring);
    battle.tweens.addCounter({
      duration: flightMs,
      ease: 'Sine.easeInOut',
      onUpdate: (tween) => {
        const share = tween.getValue() ?? 1;
        // The halo runs 0.08 behind the core. Both shrink to 0.45 of their size by the end.
        const [behind, shrink] = [Math.max(0, share - 0.08), 1 - 0.55 * share];
        core.setPosition(along(share, 'x'), along(share, 'y')).setScale(coreScale * shrink);
        halo.setPosition(along(behind, 'x'), along(behind, 'y')).setScale(haloScale * shrink);
        halo.setAlpha(0.5 * (1 - share));
      },
      onComplete: () => {
        for (const glow of [core, halo]) glow.destroy();
        // Particles already out live on after the stop, so the emitter is destroyed later than the
        // lights.
        battle.time.delayedCall(500, () => trail.destroy());
        trail.stop();
        this.bumpJar();
      },
    });
  }

  private bumpJar(): void {
    const { tweens } = this.battle;
    // Lights can land in quick succession. Without ending the old tween and going back to scale 1,
    // a new one would start from a swollen picture and return to that size.
    tweens.killTweensOf(this.picture);
    tweens.add({
      targets: this.picture.setScale(1),
      scale: 1.3,
      duration: 110,
      ease: 'Quad.easeOut',
      yoyo: true,
    });
    sfx.select();
  }
}

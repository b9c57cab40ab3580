// The player's hand on the hero: walking, biting, its horn and tail, and the berries it picks.
import Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { findPartTexture, spawnOmbrelFigure } from '../../../ombrel/creatures/figures.ts';
import { heroEvolvedSlots } from '../../../ombrel/creatures/looks.ts';
import { activePerk, tailLevel } from '../../../td/content/hero-perks.ts';
import { hornSkillCost } from '../../../td/content/horn-skills.ts';
import { heroStep, torchBlockers } from '../../../td/rules/ground/field.ts';
import { canBite, heroTarget } from '../../../td/rules/hero/hero-swing.ts';
import type { Hero } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import type { BattleScene } from '../battle-scene.ts';
import { clipNames, idleFidgets, playClip } from '../../../ombrel/clips.ts';
import { hudFrame } from '../camera.ts';
import { timings } from '../constants.ts';
import { Bushes } from '../field/bushes.ts';
import { tryAgainLater } from '../figures/fetch-ahead.ts';
import { feetBelow } from '../figures/hero-view.ts';
import { canvasToWorld, fieldX, fieldY, fieldYInverse } from '../geometry.ts';
import type { SceneryProp } from '../hooks.ts';
import { StickView } from '../hud/stick-view.ts';
import type { WorldPoint } from '../points.ts';
import type { TeamCard } from '../services.ts';
import type { BattleUnit } from '../units.ts';
import { onKey } from './keys.ts';
import { Stick, type Direction } from './stick.ts';
import { wayAround } from './way-around.ts';

type Keys = Record<
  'W' | 'A' | 'S' | 'D' | 'UP' | 'DOWN' | 'LEFT' | 'RIGHT',
  Phaser.Input.Keyboard.Key | undefined
>;

const still: Direction = { dx: 0, dy: 0 };
const heroDepth = 7;
/** After a stop the drawn hero waits so long for the simulation to stand where it stands. */
const holdMs = 400;
const swingMs = 250;

/** Field y at which the hero's feet still are on the canvas: nobody steers it out of the picture. */
function lowestInSight(): number {
  const bottom = canvasToWorld({ x: 0, y: hudFrame.h * hudFrame.s });
  return fieldYInverse(bottom.y - feetBelow);
}

export class HeroControl implements BattleUnit {
  /** The direction last sent. */
  heldDir: Direction = still;
  /** Until when the drawn hero holds still after a stop, and counts as swinging after a bite. */
  ghostHoldUntil = 0;
  swingPendingUntil = 0;
  /** What the first hints teach has been done. */
  heroMoved = false;
  berryPicked = false;

  attackHeld = false;
  autoAttack = false;
  /** When the bite was pressed; 0 for a press that ends the biting by itself. */
  biteHeldFrom: number | undefined;

  /** The picture of its horn: what it plants grows around one. */
  heroHornKey: string | undefined;

  readonly stick = new Stick();
  private readonly stickView: StickView;
  private readonly bushes: Bushes;
  /** The ticks after which it last bit and was last steered: frames are shorter than ticks. */
  private bitAt = -1;
  private steeredAt = -1;
  private keys: Keys | undefined;
  private looks = 0;

  constructor(private readonly battle: BattleScene) {
    this.stickView = new StickView(battle);
    this.bushes = new Bushes(battle);
  }

  started(): void {
    const { battle } = this;
    if (battle.heroMember) void this.spawnHero(battle.heroMember);
    this.bindKeys();
    for (const event of [Phaser.Core.Events.BLUR, Phaser.Core.Events.HIDDEN, Phaser.Core.Events.VISIBLE]) {
      battle.game.events.on(event, this.letGo, this);
    }
  }

  sync(time: number): void {
    // Nobody has held the bite while a dialog covered it.
    if (this.battle.paused && this.biteHeldFrom) this.biteHeldFrom = time;
  }

  frame(time: number): void {
    this.stick.check();
    this.stickView.draw(this.stick);
    this.pollHeroKeys(time);
    this.bushes.drawBerries(time);
  }

  viewChanged(): void {
    this.bushes.forgetSleepers();
  }

  destroy(): void {
    for (const event of [Phaser.Core.Events.BLUR, Phaser.Core.Events.HIDDEN, Phaser.Core.Events.VISIBLE]) {
      this.battle.game.events.off(event, this.letGo, this);
    }
  }

  hookBerryBush(image: Phaser.GameObjects.Image, prop: SceneryProp): void {
    this.bushes.hook(image, prop);
  }

  bushTop(index: number): WorldPoint | undefined {
    return this.bushes.top(index);
  }

  bounceBush(index: number): void {
    this.bushes.bounce(index);
  }

  // --- Walking -------------------------------------------------------------------------------------------

  /** Once a frame: bites while asked to, and tells the hero where to go when that has changed. */
  pollHeroKeys(time: number): void {
    const { battle } = this;
    const { hero } = battle.myBoard;
    if (!hero || !battle.canAct || battle.paused) return;
    this.watchBiteHold(time);
    const rested = hero.cooldown === 0 && hero.swingTicks === 0;
    if (rested && (this.attackHeld || (this.autoAttack && heroTarget(battle.myBoard, hero)))) {
      this.heroAttack();
    }
    this.steer(hero, time);
  }

  private steer(hero: Hero, time: number): void {
    const { battle } = this;
    const { dx, dy } = this.wayFor(hero);
    const stops = dx === 0 && dy === 0;
    if (!stops) this.heroMoved = true;
    if (hero.deadTicks > 0) {
      // A key still held when it gets up again sets it walking.
      this.heldDir = still;
      return;
    }
    const walks = hero.dx !== 0 || hero.dy !== 0;
    const changed = dx !== this.heldDir.dx || dy !== this.heldDir.dy;
    if (!changed && !(stops && walks && this.steeredAt !== battle.sim.tick)) return;
    this.heldDir = { dx, dy };
    this.steeredAt = battle.sim.tick;

    const { heroGhost } = battle.hero;
    if (stops && heroGhost.ready === true) {
      const swings = hero.swingTicks > 0 || time < this.swingPendingUntil;
      const { x, y } = swings ? hero : heroGhost;
      battle.issue.issue({ kind: 'hero', x: Math.round(x), y: Math.round(y) });
      this.ghostHoldUntil = time + holdMs;
    } else {
      this.ghostHoldUntil = 0;
      // While a duel waits for the other side no order is taken, and a direction that is held goes out again.
      if (!battle.issue.issue({ kind: 'heroDir', dx, dy })) this.heldDir = still;
    }
  }

  private wayFor(hero: Hero): Direction {
    const { dx, dy } = this.wantedDirection(hero);
    return dy > 0 && hero.y + heroStep > lowestInSight() ? { dx, dy: 0 } : { dx, dy };
  }

  private wantedDirection(hero: Hero): Direction {
    const dx = this.pressed('D', 'RIGHT') - this.pressed('A', 'LEFT');
    const dy = this.pressed('S', 'DOWN') - this.pressed('W', 'UP');
    if (dx !== 0 || dy !== 0) return { dx, dy };
    return wayAround(hero, this.stick, torchBlockers(this.battle.myBoard));
  }

  /** 1 while one of two keys is down. */
  private pressed(one: keyof Keys, other: keyof Keys): number {
    return this.keys?.[one]?.isDown || this.keys?.[other]?.isDown ? 1 : 0;
  }

  /** The page lost the player's attention: nothing stays pressed. */
  private letGo(): void {
    this.battle.input.keyboard?.resetKeys();
    this.stick.drop();
    this.attackHeld = false;
    this.biteHeldFrom = undefined;
  }

  // --- Biting --------------------------------------------------------------------------------------------

  heroAttack(): void {
    const { battle } = this;
    const { hero } = battle.myBoard;
    if (!hero || !battle.canAct || !canBite(hero)) return;
    if (this.bitAt === battle.sim.tick || !battle.issue.issue({ kind: 'attack' })) return;
    this.bitAt = battle.sim.tick;
    this.swingPendingUntil = battle.time.now + swingMs;
  }

  /** The large bite under the thumb goes on for as long as it is held. */
  holdBite(held: boolean): void {
    this.attackHeld = held;
    if (!held) return;
    if ((this.battle.myBoard.hero?.deadTicks ?? 0) > 0) sfx.nope();
    else this.heroAttack();
  }

  biteDown(): void {
    if (this.autoAttack) {
      this.biteHeldFrom = 0;
      return;
    }
    this.biteHeldFrom = this.battle.time.now;
    this.holdBite(true);
  }

  biteUp(cancelled = false): void {
    const from = this.biteHeldFrom;
    this.biteHeldFrom = undefined;
    this.attackHeld = false;
    if (!cancelled && from === 0 && this.autoAttack) this.toggleAutoAttack();
  }

  /** Held long enough, the bite goes on by itself. */
  watchBiteHold(time: number): void {
    if (!this.biteHeldFrom || this.autoAttack || time - this.biteHeldFrom < timings.biteHold) return;
    this.biteHeldFrom = undefined;
    this.attackHeld = false;
    this.toggleAutoAttack();
  }

  private toggleAutoAttack(): void {
    this.autoAttack = !this.autoAttack;
    sfx.select();
    this.battle.speech.say(
      this.autoAttack
        ? translate('The hero will bite whatever comes close. Mind where you stand.')
        : translate('Biting is yours again.'),
    );
  }

  // --- Horn, tail and berries ----------------------------------------------------------------------------

  castAbility(): void {
    const { battle } = this;
    const { hero } = battle.myBoard;
    if (!hero || !battle.canAct) return;
    if (battle.sim.noHorns) return battle.speech.refuse(translate('No horns'));
    const ready =
      hero.deadTicks === 0 && hero.energy >= hornSkillCost(hero.ability) && (hero.hornCd ?? 0) === 0;
    if (ready) battle.issue.issue({ kind: 'ability' });
    else sfx.nope();
  }

  castTail(): void {
    const { battle } = this;
    const { hero } = battle.myBoard;
    if (!hero || !battle.canAct) return;
    if (!activePerk(hero.parts, hero.level)) {
      battle.speech.refuse(translate('The tail opens at level {n}.', { n: tailLevel }));
    } else if (hero.deadTicks > 0 || hero.tailCd > 0) {
      sfx.nope();
    } else if (battle.issue.issue({ kind: 'tail' })) {
      sfx.select();
    }
  }

  eatBerry(): void {
    const { battle } = this;
    const { hero, berries } = battle.myBoard;
    if (!hero || !battle.canActHere || hero.deadTicks > 0) return;
    if (berries > 0 && hero.hp < hero.maxHp) {
      battle.issue.issue({ kind: 'eat' });
      return;
    }
    battle.speech.refuse(
      berries > 0
        ? translate('Not hungry. Save it for a scrape, or for one of theirs.')
        : translate('The pouch is empty. Berries grow on the bushes by the forest.'),
    );
  }

  // --- Keys ----------------------------------------------------------------------------------------------

  private bindKeys(): void {
    const { battle } = this;
    const { keyboard } = battle.input;
    if (!keyboard || battle.heroless) return;
    // Without capturing them: the page's own text fields need these letters.
    this.keys = keyboard.addKeys('W,A,S,D,UP,DOWN,LEFT,RIGHT', false) as Keys;
    onKey(battle, 'SPACE', () => this.castAbility());
    onKey(battle, 'C', () => this.castTail());
    onKey(battle, 'B', () => this.eatBerry());
    onKey(battle, 'F', () => this.biteDown());
    keyboard.on('keyup-F', () => this.biteUp());
  }

  // --- The figure ----------------------------------------------------------------------------------------

  /** Makes the hero's figure, or makes it anew when it has grown. */
  async spawnHero(member: TeamCard, level = 1): Promise<void> {
    const { battle } = this;
    const look = ++this.looks;
    try {
      const { obj, key, failedImages } = await spawnOmbrelFigure(
        battle,
        member.source,
        0,
        0,
        heroEvolvedSlots(level, member.evolved),
      );
      if (!battle.sys.isActive() || look !== this.looks || battle.heroControl !== this) {
        obj.destroy();
        return;
      }
      if (failedImages.length > 0) {
        tryAgainLater(battle, () => look === this.looks && this.spawnHero(member, level));
        // The look that it has is better than one with holes.
        if (battle.hero.figure?.active) return obj.destroy();
      }
      this.standFigure(obj.setDepth(heroDepth));
      this.heroHornKey = findPartTexture(battle, key, 'horn');
      for (const part of ['mouth', 'horn', 'tail'] as const) {
        battle.actionRow.showPart(part, findPartTexture(battle, key, part));
      }
    } catch (error) {
      console.warn('[defend] hero spawn failed', error);
    }
  }

  private standFigure(figure: NonNullable<BattleScene['hero']['figure']>): void {
    const { battle } = this;
    const { figure: old, heroGhost } = battle.hero;
    playClip(figure, clipNames.idle, true);
    idleFidgets(battle, figure);
    battle.hero.figure = figure;
    battle.hero.figureReplaced();
    if (!old?.active) return;
    figure.setVisible(old.visible);
    old.destroy();
    playClip(figure, clipNames.evolve, false, clipNames.idle);
    battle.effects.evolveBurst(fieldX(heroGhost.x), fieldY(heroGhost.y) + 20);
  }
}

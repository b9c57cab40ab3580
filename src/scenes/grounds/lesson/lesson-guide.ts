// The captain at the top of the first fight: he points, waits until it is done, and at last sends the player home.
import type { GameObjects } from 'phaser';
import { playerStore } from '../../../net/player-store.ts';
import { translate } from '../../../i18n/translate.ts';
import { classesOf } from '../../../td/content/creature.ts';
import { totemPlots } from '../../../td/content/grounds.ts';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { totemKin } from '../../../td/rules/watch/totem-bonus.ts';
import type { SimEvent } from '../../../td/state/events.ts';
import { towerAt } from '../../../td/state/records.ts';
import { fightLessonLines, type LessonAnchor, type LessonLine } from '../../../ui/lessons/lesson-lines.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { hudFrame } from '../../battle/camera.ts';
import { worldToScreen } from '../../battle/geometry.ts';
import { actions } from '../../battle/hud/bottom-row.ts';
import { layerDepths } from '../../battle/layers.ts';
import type { BenchOffer } from '../../battle/panels/bench-offer.ts';
import { stoneState } from '../../battle/totems/stones.ts';
import type { WorldPoint } from '../../battle/points.ts';
import type { Selected } from '../../battle/selection.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { goTo } from '../../routes.ts';
import { throwConfetti } from '../../shared/confetti.ts';
import { LessonCoach, type RingSpot } from '../../shared/lesson-coach.ts';
import { lessonExit } from '../../shared/lesson-exit.ts';
import { isErrandDone, type Seen } from './errands.ts';
import { chapterOf, holdsWave, waitForPupil, type Chapter } from './patience.ts';
import { lessonPicture } from './pictures.ts';

/** The box leaves the purse and the settings in sight. */
const corners = { left: isSmallScreen() ? 228 : 212, right: 46 } as const;

/**
 * Follows the pupil through the lines of the lesson. The scene's hooks feed it: ticks and events
 * tell what the hero has done, isDone() hands that to isErrandDone(), and the coach's current line
 * decides the chapter, which in turn holds or frees the waves.
 */
export class LessonGuide implements BattleUnit {
  /**
   * Undefined until started() has run, so whatever reads it must cope with there being no coach
   * yet.
   */
  coach: LessonCoach | undefined;
  private readonly layer: GameObjects.Container;
  /**
   * Set once, when the errand of walking is first asked about, and kept from then on.
   */
  private heroFrom: Seen['heroFrom'];
  private heroBit = false;
  private heroCast = false;
  private readonly lines: readonly LessonLine[];
  /**
   * Energy at the last reading. At -1 no reading can be lower and still count, so the first sight
   * of a hero is never taken for a cast.
   */
  private heroEnergy = -1;

  constructor(private readonly battle: BattleScene) {
    // Over the interface, under whatever the player opens.
    this.layer = battle.add.container().setDepth(layerDepths.panels - 1);
    this.lines = fightLessonLines(battle.touch);
  }

  started(): void {
    const { battle } = this;
    this.coach = new LessonCoach(battle, this.layer, {
      lines: this.lines,
      side: 'top',
      // In units of the interface before scaling: the width is what the two corners leave over. It
      // is a function because hudFrame may have changed by the next time it is asked.
      space: () => ({ x: corners.left, w: hudFrame.w - corners.left - corners.right, h: hudFrame.h }),
      skip: lessonExit(battle),
      spot: (anchor) => this.spotsOf(anchor),
      art: (show) => lessonPicture(battle, show, battle.touch),
      done: (anchor) => this.isDone(anchor),
      progress: (anchor) => (anchor === 'totem' ? this.totemWords() : undefined),
      onLine: ({ at, waits }) => {
        // The stones have to be on show before a ring can point at one of their cards.
        if (at === 'totem') battle.items.showTray('totems');
        if (at === 'last-wave' && !waits) throwConfetti(this.layer, hudFrame.w / 2, hudFrame.h / 2);
      },
      onDone: () => {
        // Not awaited: the player goes home at once, whatever becomes of the request.
        void playerStore.finishTutorial(false);
        goTo(battle, 'Home');
      },
    });
  }

  /**
   * Without a current line, before started() or after the end, chapterOf() puts the place behind
   * the whole list and answers 'last-wave', so no wave is held then.
   */
  private get chapter(): Chapter {
    return chapterOf(this.lines, this.coach?.current());
  }

  get holdsWave(): boolean {
    return holdsWave(this.battle.myBoard, this.chapter);
  }

  /**
   * The order matters. waitForPupil() may fill the hero's energy up to the price of the horn, and
   * the reading after it makes that the level to fall from. With energy 0 filled to 30 and spent
   * again within the tick, a reading of 0 from before the filling would show no fall.
   */
  beforeTick(): void {
    waitForPupil(this.battle.sim, this.chapter);
    this.watchEnergy();
  }

  onEvent({ kind }: SimEvent): void {
    // Once true it stays true, so a bite made before the captain asks for one counts too.
    this.heroBit ||= kind === 'heroHit';
  }

  /**
   * The second reading of a tick, compared with the one that beforeTick() took.
   */
  ticked(): void {
    this.watchEnergy();
  }

  sync(): void {
    const box = this.coach?.rect();
    if (box) this.coach?.stepAside(this.battle.panels.covers(box));
  }

  layout(): void {
    this.layer.setScale(hudFrame.s).setX(hudFrame.x);
    this.coach?.layout();
  }

  destroy(): void {
    this.layer.destroy();
  }

  /** Only the horn takes energy. */
  private watchEnergy(): void {
    const energy = this.battle.myBoard.hero?.energy ?? -1;
    // A hero who is gone reads as -1, and the check for zero keeps that drop from passing for a
    // cast.
    if (energy >= 0 && energy < this.heroEnergy) this.heroCast = true;
    this.heroEnergy = energy;
  }

  private isDone(anchor: LessonAnchor): boolean {
    const { sim, myBoard } = this.battle;
    const { hero } = myBoard;
    // The first asking fixes the starting point, so the distance is 0 then and the errand is still
    // open. From (100, 200) to (130, 240) is 50, which is more than the 40 of a stroll. Without a
    // hero nothing is stored, and isErrandDone() lets the line pass.
    if (anchor === 'hero') this.heroFrom ??= hero && { x: hero.x, y: hero.y };
    return isErrandDone(anchor, sim, {
      heroFrom: this.heroFrom,
      heroBit: this.heroBit,
      heroCast: this.heroCast,
      readyStone: this.readyStone(),
      lacksKin: this.missingKin() !== undefined,
    });
  }

  /** The stone that the captain points at. */
  readyStone(): TotemDef | undefined {
    return this.battle.totems.waitingStones.find((stone) => {
      const { rest, hasKin } = stoneState(this.battle, stone);
      return hasKin && rest === 0;
    });
  }

  private get freeStand(): StandPlace | undefined {
    const { battle } = this;
    return battle.plotCells().find(({ col, row }) => !towerAt(battle.myBoard, col, row));
  }

  /** Whom one of the stones would answer, where none answers anybody who stands. */
  missingKin(): BenchOffer | undefined {
    const { bench, totems, myBoard } = this.battle;
    // With no free stump the advice could not be followed. Undefined makes lacksKin false, and if
    // no stone is ready either, the errand of the totem counts as done instead of blocking the
    // lesson.
    if (this.readyStone() || !this.freeStand) return undefined;
    const kin = totems.waitingStones.flatMap(totemKin);
    // The first creature in the shop that the purse can pay for now and that shares a class with
    // the kin of some waiting stone.
    return bench.shop.find(
      ({ bodyClass, cost }) =>
        cost <= myBoard.moonshards && classesOf(bodyClass).some((cls) => kin.includes(cls)),
    );
  }

  private totemWords(): string | undefined {
    const kin = this.missingKin();
    if (!kin) return this.coach?.current()?.text;
    return translate(
      'Your totems. None of them cares for whoever stands here. Press the plus on another stump and pick {name}: that one they listen to.',
      { name: kin.name },
    );
  }

  private spotsOf(anchor: LessonAnchor): RingSpot[] {
    const { battle } = this;
    // The radius goes from world units to screen pixels and is then divided by the scale that
    // layout() gives the layer. With a world scale of 0.5 and an interface scale of 0.75, 60 units
    // become 40. A positive lift moves the ring up, a negative one down.
    const inWorld = ({ x, y }: WorldPoint, r: number, lift = 0): RingSpot => ({
      ...worldToScreen(x, y - lift),
      r: (r * battle.worldFit().s) / hudFrame.s,
    });
    const onStand = (place: { col: number; row: number } | undefined, lift = 8): RingSpot[] =>
      place ? [inWorld(battle.plotAt(place.col, place.row), 60, lift)] : [];
    /** Once the ring of what he talks about is open, he points at its button. */
    const onButton = (kind: Selected['kind'], name: string): RingSpot[] | undefined => {
      // Undefined, not an empty list, when the ring is closed or lacks that button: the callers'
      // ?? then falls back to the creature or the crystal itself.
      const at = battle.selection.current?.kind === kind && battle.ring.buttonSpot(name);
      return at ? [{ ...at, r: 32, priced: true }] : undefined;
    };
    switch (anchor) {
      case 'stump':
        return onStand(
          battle.plotCells().find(({ col, row }) => col === 1 && row === 1) ?? battle.plotCells()[0],
          -24,
        );
      case 'hero':
        return battle.hero.figure ? [inWorld(battle.hero.heroScreen, 70, 26)] : [];
      case 'attack':
        // A thumb has a larger button to bite with.
        return [
          ...this.spotsOf('hero'),
          { ...battle.actionRow.spot(actions.bite), r: battle.touch ? 56 : 42 },
        ];
      case 'horn':
        return [{ ...battle.actionRow.spot(actions.horn), r: 46 }];
      case 'berry':
      case 'boon':
        return [{ ...battle.actionRow.spot(actions[anchor]), r: 40 }];
      case 'ombrel':
        return onButton('creature', 'up') ?? onStand(battle.myBoard.towers[0]);
      case 'rune':
        return onButton('creature', 'gear') ?? onStand(battle.myBoard.towers[0]);
      case 'crystal':
        return onButton('crystal', 'up') ?? [{ ...battle.crystalHud(), r: 110 }];
      case 'totem': {
        // Goes with totemWords(): while the text asks for another creature, the ring is on the
        // free stump and not on the stones.
        if (this.missingKin()) return onStand(this.freeStand, -24);
        const card = battle.totems.cardSpot(this.readyStone()?.id ?? '');
        const plots = Array.from({ length: totemPlots(battle.ground()) }, (_, plot) =>
          inWorld(battle.totemPos(plot), 40),
        );
        // The card and the places it can go to are shown together; without a card the places
        // remain.
        return card ? [{ x: card.x, y: card.y, r: 58 }, ...plots] : plots;
      }
      default:
        return [];
    }
  }
}

// Who lives on the ground and watches the fight: villagers, and the shaman with her stone.
import { spawnWholeOmbrel, watchSource, type LookSource } from '../../../ombrel/creatures/figures.ts';
import { shamanStone, SPEAKERS } from '../../../ombrel/creatures/speakers.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import {
  playTotemOnce,
  spawnTotemFigure,
  TOTEM_CALM_IDLES,
  TOTEM_LEVEL_ANIM,
} from '../../../ombrel/totem.ts';
import { WATCH_ROSTER } from '../../../td/content/watch.ts';
import type { BattleScene } from '../battle-scene.ts';
import { idleFidgets } from '../../../ombrel/clips.ts';
import { figureScale, timings } from '../constants.ts';
import { depthForY, placeFigure } from '../geometry.ts';
import { tutorialActive } from '../../../ui/lessons/tutorial.ts';
import type { WorldPoint } from '../points.ts';
import { CHEER_LINES } from '../speech/lines.ts';
import { pickOne } from '../../shared/pick-one.ts';
import type { BattleUnit } from '../units.ts';

/**
 * Brings the figures in while the fight already runs: `started` sets off the loading, and each
 * figure joins the list, or becomes `shaman`, once it is ready. `frame` therefore works with
 * whoever has arrived and places them anew each time, while the stone is placed only by `layout`.
 * `gone` links the loading to `destroy`: a figure that arrives after the end is destroyed at once.
 */
export interface Villager {
  pos: WorldPoint;
  figure: Armature;
  facing: 1 | -1;
  scale: number;
  noGifts: boolean;
}

/** Their places in the Watch's roster. */
const villagerMembers = [1, 3, 4];

export class Villagers implements BattleUnit {
  private readonly villagers: Villager[] = [];
  private stone: Armature | undefined;
  /**
   * On the clock of the scene, in ms; until then `frame` starts no new idle clip for the stone.
   */
  private stoneFreeAt = 0;
  private gone = false;
  /**
   * 0 means that no cheer has been planned yet.
   */
  private rallyAt = 0;
  shaman: Villager | undefined;

  constructor(private readonly battle: BattleScene) {}

  get banker(): Villager | undefined {
    const spot = this.battle.villagerSpots().find(({ banker }) => banker);
    // Matched by place, so this is undefined while the banker is still loading, as well as on a
    // ground without one.
    return spot && this.villagers.find(({ pos }) => pos.x === spot.x && pos.y === spot.y);
  }

  /** Who may hand over a present. */
  get giftBearers(): readonly Villager[] {
    // The shaman is kept apart from this list and so is not among them.
    return this.villagers.filter(({ noGifts }) => !noGifts);
  }

  started(): void {
    void this.spawnVillagers();
    if (this.battle.hasShaman()) void this.spawnShaman();
    if (this.battle.hasBoon()) this.standShamanStone();
  }

  frame(time: number): void {
    this.rally(time);
    for (const { figure, pos, scale, facing } of this.villagers) {
      placeFigure(figure, pos.x, pos.y, scale, facing);
    }
    if (this.shaman) {
      const { figure, pos, scale, facing } = this.shaman;
      placeFigure(figure, pos.x, pos.y, scale, facing);
    }
    if (this.stone && time >= this.stoneFreeAt) this.playStone(pickOne(TOTEM_CALM_IDLES), 2.5);
  }

  layout(): void {
    if (!this.stone) return;
    const { x, y } = this.battle.shamanStoneSpot();
    placeFigure(this.stone, x, y, figureScale.shamanStone);
  }

  /** The stone takes part when the gods are called. */
  cheerShamanStone(): void {
    this.playStone(TOTEM_LEVEL_ANIM, 2.1);
  }

  destroy(): void {
    // Set first, so that `spawn` sees it when a figure still loading comes in.
    this.gone = true;
    // `splice` empties the list while handing over its figures, so none is destroyed twice.
    for (const villager of this.villagers.splice(0)) villager.figure.destroy();
    this.shaman?.figure.destroy();
    this.stone?.destroy();
  }

  // --- The shaman ---

  /** Now and then she cheers, unless somebody is listening to her already. */
  private rally(time: number): void {
    const { battle, shaman } = this;
    if (!shaman || !battle.running || time < this.rallyAt || tutorialActive()) return;
    // The first frame that may cheer only plans the first cheer. After that, if she is speaking
    // when the time comes, `rallyAt` stays as it is and the next frame tries again.
    if (this.rallyAt === 0) {
      this.rallyAt = time + timings.firstRally;
    } else if (!battle.speech.isSpeaking(shaman)) {
      battle.speech.say(pickOne(CHEER_LINES), true);
      this.rallyAt = time + timings.rallyGap + Math.random() * timings.rallySpread;
    }
  }

  private async spawnShaman(): Promise<void> {
    const { battle } = this;
    const source = SPEAKERS.shaman?.source;
    const figure = source && (await this.spawn(source));
    if (!figure) return;
    // A copy, so that her place does not hang on the object that the battle returned.
    const pos = { ...battle.shamanSpot() };
    figure.setDepth(depthForY(pos.y));
    this.shaman = this.newcomer(figure, pos, battle.shamanScale(), battle.shamanFacing());
  }

  private standShamanStone(): void {
    const spot = this.battle.shamanStoneSpot();
    this.stone = spawnTotemFigure(this.battle, shamanStone, 0, 0)?.setDepth(depthForY(spot.y));
    this.layout();
  }

  private playStone(clip: string, usual: number): void {
    if (!this.stone) return;
    playTotemOnce(this.battle, this.stone, clip);
    // A missing clip, or one with a duration of 0, counts as the usual length: 2.5 s keeps the
    // stone busy for 2500 ms.
    const seconds = this.stone.findAnimation(clip)?.duration || usual;
    this.stoneFreeAt = this.battle.time.now + seconds * 1000;
  }

  // --- Villagers ---

  private async spawnVillagers(): Promise<void> {
    const { battle } = this;
    // One after another, each waiting for the one before. The nth spot takes the nth of
    // `villagerMembers`, so spot 0 gets place 1 of the roster, and there may be no more spots than
    // the three places listed.
    for (const [n, { x, y, scale, facing, noGifts = false }] of battle.villagerSpots().entries()) {
      const figure = await this.spawn(watchSource(WATCH_ROSTER[villagerMembers[n]!]!));
      // The fight may have ended during the wait; going on would start loading the next figure for
      // nothing. A figure that merely failed is skipped, and the rest still come.
      if (this.gone) return;
      if (!figure) continue;
      figure.setDepth(depthForY(y));
      // `noGifts` comes after the spread, because `newcomer` sets it to false.
      this.villagers.push({ ...this.newcomer(figure, { x, y }, scale, facing), noGifts });
    }
  }

  private newcomer(figure: Armature, pos: WorldPoint, scale: number, facing: 1 | -1): Villager {
    return { figure, pos, scale, facing, noGifts: false };
  }

  /** Nothing when the figure cannot be made, or when the fight is over by then. */
  private async spawn(source: LookSource): Promise<Armature | undefined> {
    const { battle } = this;
    // The callers in `started` do not wait for the result, so a failure is caught here and costs
    // only this one figure.
    try {
      const { obj } = await spawnWholeOmbrel(battle, source);
      // Nobody holds this figure yet, so `destroy` could not reach it; it has to be removed here.
      if (this.gone) {
        obj.destroy();
        return undefined;
      }
      idleFidgets(battle, obj);
      return obj;
    } catch (error) {
      console.warn('[defend] a villager stays at home:', error);
      return undefined;
    }
  }
}

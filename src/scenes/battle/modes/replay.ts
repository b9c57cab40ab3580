// A recorded run or duel, played again under the rules of its day. The player only watches.
import { translate } from '../../../i18n/translate.ts';
import type { ReplayStart } from '../../../replays/open.ts';
import { isPlayedOut, startPlayback, stepPlayback } from '../../../replays/playback.ts';
import { setSceneSkins } from '../../../ui/player/cosmetics.ts';
import { goTo, type GroundKey, type Route } from '../../routes.ts';
import type { BattleScene } from '../battle-scene.ts';
import { timings } from '../constants.ts';
import { DenPanel } from '../duel/send/den-panel.ts';
import { loadWornSkins, wearSkins } from '../load.ts';
import { runClock } from '../pace.ts';
import {
  replayHero,
  replayLooks,
  replaySideName,
  replayTheirForge,
  replayWorn,
  type Replay,
} from '../replay/recording.ts';
import { ReplayBar } from '../replay/replay-bar.ts';
import { ReplayTools } from '../replay/replay-tools.ts';
import { SentAlert } from '../replay/sent-alert.ts';
import { WatchPane } from '../replay/watch-pane.ts';
import type { NamedUnits } from '../units.ts';
import type { BattleMode, Fight } from './mode.ts';

export interface ReplayViewing extends ReplayStart {
  /** Where leaving leads; otherwise to the player's own list. */
  replayBack?: Route;
}

/**
 * The recording moves the sim: `prepare` takes state and rules out of the playback, and `advance`
 * gives the scene `stepPlayback` as its step. The bar, the pane and the den work on the same
 * `replay` object, whose `speed` and `paused` are read anew in each frame.
 */
export class ReplayMode implements BattleMode {
  readonly kind = 'replay';
  readonly canAct = false;
  readonly canPause = true;
  readonly warmMs = timings.warmRoad;
  /** There once `prepare` has answered. */
  private replay!: Replay;
  /**
   * Made in `units`; until then `topTaken` answers 0.
   */
  private bar: ReplayBar | undefined;

  constructor(
    private readonly battle: BattleScene,
    private readonly start: ReplayViewing,
  ) {}

  async prepare(): Promise<Fight> {
    const { battle, start } = this;
    const file = start.replay;
    // A run is watched from board 0, while the file of a match names its board.
    const mine = file.kind === 'match' ? file.board : 0;
    const playback = startPlayback(file, start.replayOther);
    const them = start.replayOtherWho ?? start.replayThem;
    this.replay = { playback, mine, who: start.replayWho, them, speed: 1, paused: false };
    // Before the loading, because `loadWornSkins` asks the scene what is worn to know which
    // pictures it wants.
    setSceneSkins(battle, replayWorn(this.replay, mine));
    await loadWornSkins(battle, battle.groundPictures());
    // The engine comes with the state, so the fight does not fall back on today's rules.
    const { state: sim, engine: eng } = playback;
    return {
      sim,
      eng,
      mine,
      seed: file.setup.seed,
      online: false,
      hero: replayHero(this.replay),
      bench: [],
      totems: [],
    };
  }

  get opponentName(): string {
    return this.replay.them ?? translate('them');
  }

  nameLine(board: number): string {
    return replaySideName(this.replay, board) ?? translate('Replay');
  }

  get topTaken(): number {
    return this.bar?.bottom ?? 0;
  }

  units(): NamedUnits {
    const { battle, replay, start } = this;
    for (const { id } of battle.sim.boards) battle.looks.know(id, replayLooks(replay, id));
    // The same start record again, so the ground opens with this recording from its beginning.
    const again = (): void => goTo(battle, battle.sys.settings.key as GroundKey, start);
    const pane = new WatchPane(battle, replay);
    const changeSides = (): void => {
      // `toggle` only flips, so this relies on the switch having closed the pane: it is opened
      // again only if it was open before.
      const wasOpen = pane.isOpen;
      battle.switchView(1 - battle.viewBoard);
      if (wasOpen) pane.toggle();
    };
    this.bar = new ReplayBar(battle, replay, { again, changeSides });
    // A run has no other side that could send anything, so it gets no den.
    const den = start.replay.kind === 'match' ? this.makeDen() : undefined;
    return {
      skins: {
        // Each village wears its own skins, so a change of view may have to fetch pictures first.
        viewChanged: () => wearSkins(battle, replayWorn(replay, battle.viewBoard)),
        destroy: () => {},
      },
      bar: this.bar,
      pane,
      tools: new ReplayTools(battle, pane, den),
      ...(den && { den }),
      ...(replay.playback.other && { alert: new SentAlert(battle, replay, changeSides) }),
    };
  }

  private makeDen(): DenPanel {
    const { battle, replay, opponentName: name } = this;
    const note = translate(
      "{name}'s side was not kept: their levels are as of the last monsters they sent here.",
      { name },
    );
    // Without the other side's recording their levels come from `replayTheirForge`. It is passed
    // as a function, so the panel can ask again as the replay goes on.
    return new DenPanel(battle, {
      names: [replay.who ?? translate('you'), name],
      ...(!replay.playback.other && { unkept: { levels: () => replayTheirForge(replay), note } }),
    });
  }

  advance(_time: number, delta: number): void {
    const { battle } = this;
    const { playback, paused, speed } = this.replay;
    const tick = (): boolean => {
      // Asked before the step, so nothing is played beyond the end. The assignment is also the
      // answer: false, after which no further tick is wanted.
      if (isPlayedOut(playback)) return (battle.running = false);
      battle.stepTick(() => stepPlayback(playback));
      return true;
    };
    // A pause is passed as speed 0 and leaves `speed` alone, so the chosen pace is back when the
    // pause ends.
    runClock(battle, delta, tick, paused ? 0 : speed);
  }

  /** When the other side falls, the recording goes on to its length. */
  boardDead(board: number): void {
    if (board === this.battle.mine) this.battle.running = false;
  }

  quit(): void {
    goTo(this.battle, this.start.replayBack ?? { scene: 'Replays' });
  }

  destroy(): void {
    // Without a second argument the recorded skins are taken off, and the scene is back to the
    // player's own.
    setSceneSkins(this.battle);
  }
}

// What practice and a networked match share: two villages on screen, and the way to the results.
import { translate } from '../../../i18n/translate.ts';
import type { MatchRoom } from '../../../net/match/room.ts';
import { cardRecord } from '../../../net/team/hero-payload.ts';
import { sfx } from '../../../ui/audio.ts';
import { EMOTE_IDS, emoteKey } from '../../../ui/player/emotes.ts';
import { goTo, type GroundKey } from '../../routes.ts';
import type { BattleScene } from '../battle-scene.ts';
import { timings } from '../constants.ts';
import {
  duelAgain,
  duelResult,
  nobodyCame,
  type DuelResult,
  type MatchResultsStart,
} from '../duel/duel-result.ts';
import type { DuelOutcome, DuelState } from '../duel/duel-state.ts';
import { makeDuelUnits, type DuelUnits } from '../duel/duel-units.ts';
import { battleServices } from '../services.ts';
import { FALL_LINES, WIN_LINES } from '../speech/lines.ts';
import { pickOne } from '../../shared/pick-one.ts';
import type { NamedUnits } from '../units.ts';
import type { BattleMode, Fight, LeaveQuestion } from './mode.ts';

/**
 * The subclass sets `pvp` in `prepare`; after that the scene asks for `units`. When the duel is
 * decided the subclass calls `matchOver`, which speaks, stops the fight and opens the results
 * after a pause. The outcome must be in `pvp` by then, because `result` reads it there and not
 * from the argument of `matchOver`.
 */
export abstract class DuelMode implements BattleMode {
  abstract readonly kind: 'practice' | 'match';
  abstract readonly warmMs: number;
  readonly canAct = true;
  readonly canPause = false;
  readonly pictures = EMOTE_IDS.map(emoteKey);
  /**
   * Undefined until `units` has made it, so whatever may arrive earlier has to allow for that.
   */
  duel: DuelUnits | undefined;
  /** There once `prepare` has answered. */
  protected pvp!: DuelState;

  constructor(protected readonly battle: BattleScene) {}

  abstract prepare(stays: () => boolean): Promise<Fight | undefined>;
  abstract advance(time: number, delta: number): void;
  abstract boardDead(board: number): void;
  abstract leaveQuestion(): LeaveQuestion;
  abstract quit(): void;
  protected abstract openingLine(): string;
  /** False when there is nobody to carry it. */
  protected abstract sendEmote(id: string): boolean;

  get opponentName(): string {
    return this.pvp.opponentName;
  }

  nameLine(board: number): string {
    const { mine, opponentName: name } = this.pvp;
    return board === mine ? battleServices.displayName : translate("{name}'s village", { name });
  }

  units(): NamedUnits {
    const { battle, pvp } = this;
    const { theirLook } = pvp;
    // There are two boards, so `1 - mine` is the other side: for `mine` 1 it is board 0. Their own
    // look goes first, then those of its team.
    if (theirLook) battle.looks.know(1 - pvp.mine, [theirLook, ...(theirLook.team ?? [])]);
    this.duel = makeDuelUnits(battle, pvp, (id) => this.sendEmote(id));
    // A unit with nothing to draw or to clean up. It is there for its `started` hook, which speaks
    // the line.
    const opening = { started: () => battle.speech.say(this.openingLine()), destroy: () => {} };
    return { ...this.duel, opening };
  }

  /** Tells the player how it has ended, and goes on to the results. */
  protected matchOver({ winner, forfeit, unheard }: DuelOutcome): void {
    const { battle } = this;
    // Whoever looks over the fence still sees their own crystal fall.
    if (battle.myBoard.deadAt !== null && !battle.viewsOwn) battle.switchView(battle.mine);
    // A tie has `winner` null, so it counts as not won and gets the losing sound. `unheard` denies
    // the win whoever is named.
    const won = winner === battle.mine && !unheard;
    // On a phone it would lie over the last word.
    battle.speech.hideToast();
    const tie = translate(
      'Both crystals went in the same breath. The forest is calling it a tie. Nobody else is.',
    );
    // Tick 0 comes first: without a single step, no line about a fall or a tie would fit.
    if (battle.sim.tick === 0)
      battle.speech.say(
        won && !forfeit ? nobodyCame(this.opponentName) : translate('The duel is off before it has begun.'),
      );
    else if (unheard)
      battle.speech.say(
        translate('The villages have lost touch. The Village Council will have to say who won.'),
      );
    else battle.speech.say(winner === null ? tie : pickOne(won ? WIN_LINES : FALL_LINES));
    if (won) sfx.wave();
    else sfx.lose();
    // With `running` already false, a second call has only spoken and played its sound. The
    // results are scheduled once.
    if (!battle.running) return;
    battle.running = false;
    battle.units.each('endDrags');
    battle.dialogs.closeLeaveAsk();
    // `resultsStart` and `handOverRoom` are called when the pause is over, not now, so the room
    // stays with the mode until then.
    battle.time.delayedCall(timings.matchResults, () =>
      goTo(battle, 'Results', { ...this.resultsStart(), room: this.handOverRoom() }),
    );
  }

  /**
   * Practice does not override this, so its results carry the mode 'match' too.
   */
  protected resultsStart(): MatchResultsStart {
    const { battle } = this;
    const again = duelAgain(this.pvp, battle.sys.settings.key as GroundKey);
    return { ...this.result(), mode: 'match', online: battle.online, again };
  }

  protected handOverRoom(): MatchRoom | undefined {
    return undefined;
  }

  /** Only when it is over. */
  protected result(): DuelResult {
    const { battle, pvp } = this;
    // Without a hero the first of the bench stands for the player; with neither, `look` stays
    // undefined.
    const card = battle.heroMember ?? battle.benchCards[0];
    const player = { name: battleServices.displayName, look: card && cardRecord(card) };
    return duelResult(pvp, pvp.outcome!, battle.sim, player);
  }
}

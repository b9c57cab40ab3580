// A duel against the bot's village. Both boards are played here; nothing is recorded and nothing is spent.
import { translate } from '../../../i18n/translate.ts';
import { watchMemberCards } from '../../../net/team/team-cards.ts';
import { timings } from '../constants.ts';
import { botHeroId, newBotState } from '../duel/bot/bot-state.ts';
import { runBot } from '../duel/bot/bot-turn.ts';
import { practiceDuel, practiceOptions, type DuelOutcome } from '../duel/duel-state.ts';
import { runClock } from '../pace.ts';
import { battleServices } from '../services.ts';
import { DuelMode } from './duel.ts';
import type { Fight, LeaveQuestion } from './mode.ts';
import { loadParty } from './party.ts';

/**
 * One local clock plays both boards. Every ending, by a fall or by walking out, goes through
 * `end`.
 */
export class PracticeMode extends DuelMode {
  readonly kind = 'practice';
  readonly warmMs = timings.warmRoad;
  /**
   * Has to stand above `bot`, whose initializer reads it. The bot takes it as a number, the sim as
   * a string.
   */
  private readonly seed = Date.now();
  private readonly bot = newBotState(botHeroId, this.seed);

  async prepare(stays: () => boolean): Promise<Fight | undefined> {
    const { battle, bot } = this;
    const { hero, bench, totems, stones, items } = await loadParty(battle.heroless);
    const talents = await battleServices.loadTalents();
    // Asked once, after both waits, since nothing before it has touched the scene.
    if (!stays()) return undefined;

    const watch = watchMemberCards();
    // The bot's hero is one of the Watch, and the `!` relies on that id being there. The other
    // members go along beside it.
    const leader = watch.find(({ id }) => id === `watch:${botHeroId}`)!;
    this.pvp = practiceDuel(
      leader,
      watch.filter((card) => card !== leader),
    );
    const own = { hero, stones, items, talents, title: battleServices.wornTitle };
    const options = practiceOptions(this.pvp, own, [...bot.stones.values()]);
    const seed = String(this.seed);
    const sim = battle.createSim(seed, { ...battle.simGround(), ...options });
    // `mine` is left out, so the player has board 0 and the bot board 1.
    return { sim, seed, online: false, hero, bench, totems };
  }

  protected openingLine(): string {
    return translate(
      'A practice fight: Puddleford is over the fence, run by nobody in particular. Send them something.',
    );
  }

  advance(_time: number, delta: number): void {
    const { battle } = this;
    runClock(battle, delta, () => {
      // The bot gets a turn for each tick and not for each frame, so a long frame with several
      // ticks due costs it none.
      battle.guard.run('runBot', () => runBot(battle.sim, 1 - battle.mine, this.bot));
      battle.stepTick();
      // Not a tick further: a second fall in this frame would look like a tie.
      return battle.sim.boards.every(({ deadAt }) => deadAt === null);
    });
  }

  protected sendEmote(): boolean {
    return false;
  }

  boardDead(board: number): void {
    // With board 1 fallen and board 0 standing, the winner is 1 - 1 = 0. If both are down it is a
    // tie, and a call for the second board changes nothing.
    const bothFell = this.battle.sim.boards.every(({ deadAt }) => deadAt !== null);
    this.end({ winner: bothFell ? null : 1 - board, forfeit: false });
  }

  leaveQuestion(): LeaveQuestion {
    const text = translate('The practice fight ends here. Nothing is written down either way.');
    return { title: translate('LEAVE THE ROAD?'), text, confirm: translate('Leave') };
  }

  quit(): void {
    this.end({ winner: 1 - this.battle.mine, forfeit: true });
  }

  private end(outcome: DuelOutcome): void {
    // The first outcome stands. Walking out during the pause before the results cannot turn a win
    // into a forfeit.
    if (this.pvp.outcome) return;
    this.pvp.outcome = outcome;
    this.matchOver(outcome);
  }
}

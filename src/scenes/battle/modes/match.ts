// A duel against another player. `LiveMatch` plays it; this shows what it hears, and keeps the log for the server.
import { translate } from '../../../i18n/translate.ts';
import { server } from '../../../net/calls/server.ts';
import { ownLadderPlace } from '../../../net/ladder.ts';
import { joinMatchChannel } from '../../../net/match/realtime-room.ts';
import type { MatchRoom } from '../../../net/match/room.ts';
import { queueReplay } from '../../../net/outbox/replay-outbox.ts';
import { playerStore } from '../../../net/player-store.ts';
import type { MatchRecord } from '../../../net/types.ts';
import { within } from '../../../net/waiting.ts';
import type { CoastShot } from '../../../td/duel/coast.ts';
import { showMinutes } from '../../../td/content/display.ts';
import { wornSkinIds } from '../../../ui/player/cosmetics.ts';
import type { BattleScene } from '../battle-scene.ts';
import { timings } from '../constants.ts';
import { matchReport, unfoughtDuel, type MatchResultsStart } from '../duel/duel-result.ts';
import { leaveDuelWithPage } from '../duel/left-duel.ts';
import { matchDuel, matchOptions, matchSide } from '../duel/duel-state.ts';
import { LiveMatch, type MatchWatcher } from '../duel/match/live-match.ts';
import type { PeerNews } from '../duel/match/match-clock.ts';
import { towerAttackFx } from '../reactions/attack.ts';
import { tickMs } from '../pace.ts';
import { battleServices } from '../services.ts';
import type { NamedUnits } from '../units.ts';
import { DuelMode } from './duel.ts';
import type { Fight, LeaveQuestion } from './mode.ts';
import { loadParty, registeredParty } from './party.ts';

const waitingToastMs = 1500;
const quietToastMs = 3000;
/** A duel that is lost meanwhile is not fought on until a line that hangs has given up. */
const answerMs = 4000;

/**
 * `LiveMatch` owns the clock and the steps; this class gives it the sim, the room and a watcher.
 * `prepare` makes it, the first `advance` opens the channel, and each later frame runs it. What it
 * hears comes back through the watcher, whose `ended` leads to the replay log and then to
 * `matchOver`.
 */
export class MatchMode extends DuelMode {
  readonly kind = 'match';
  readonly warmMs = timings.warmDuel;
  private live: LiveMatch | undefined;
  /**
   * Turned on before the join and never off again. Frames that pass during the wait open no second
   * channel, and a join that failed is not tried again.
   */
  private joining = false;
  /**
   * Any time minus this is infinite, so the first line passes the check in `keepSaying` at once.
   */
  private toastAt = -Infinity;
  private hasMet = false;
  /**
   * The page may go at any stage, so `walkOut` is in place from the start, before `prepare` has
   * made `pvp` or `live`.
   */
  private readonly stay = leaveDuelWithPage(() => this.walkOut());

  constructor(
    battle: BattleScene,
    private readonly match: MatchRecord,
  ) {
    super(battle);
  }

  // --- The start ---

  async prepare(stays: () => boolean): Promise<Fight | undefined> {
    const { battle, match } = this;
    // The only wait in this method. What follows runs in one go, so `stays` is asked once, and
    // `pvp` and `live` are both there when the scene gets its answer.
    const chosen = await loadParty(battle.heroless);
    if (!stays()) return undefined;

    const pvp = (this.pvp = matchDuel(match, playerStore.myId));
    const { mine } = pvp;
    const registered = match.tournament ? matchSide(match, mine).hero : undefined;
    // A vouched registration replaces `hero` and `bench` only; stones and items stay those chosen
    // now.
    const party = registered?.vouched
      ? { ...chosen, ...registeredParty(registered, battle.heroless) }
      : chosen;
    const sim = battle.createSim(match.seed, { ...battle.simGround(), ...matchOptions(match, mine, party) });
    // A failed question is answered with undefined, so `LiveMatch` has no rejection to deal with.
    const getMatch = (id: string) => within(playerStore.getMatch(id), answerMs).catch(() => undefined);
    const around = { now: Date.now, getMatch };
    this.live = new LiveMatch(match, pvp, sim, around, this.watcher());
    // A missing `rated` counts as rated. The start does not wait for the place: `rankBefore` is
    // filled in when the answer comes.
    if (match.rated !== false)
      void ownLadderPlace(match.ground).then((place) => (pvp.rankBefore = place?.rank));

    const { roster } = sim.boards[mine]!;
    // Whoever is not in the board's roster cannot be offered: a bench of a, b and c with a roster
    // of a and c leaves a and c. Without a roster all stay.
    const bench = party.bench.filter((card) => roster?.some(({ id }) => id === card.id) ?? true);
    // Totems named in the match record go before the ones chosen now, in any match and not just in
    // a tournament.
    const totems = matchSide(match, mine).hero?.totems ?? party.totems;
    return { sim, mine, seed: match.seed, online: playerStore.online, hero: party.hero, bench, totems };
  }

  override units(): NamedUnits {
    // The scene advances no fight that is over, but the other side has to hear the last words.
    const lastWords = { frame: () => this.pvp.outcome && this.live?.run(), destroy: () => {} };
    // Before there is an outcome this hook does nothing, and `advance` alone runs the duel.
    return { ...super.units(), lastWords };
  }

  protected openingLine(): string {
    return translate(
      "{name}'s village is over the fence. Same forest, same road. Whoever's crystal falls first loses.",
      { name: this.opponentName },
    );
  }

  /** Not before the curtain has lifted: the other side's clock starts as soon as it hears this one. */
  private async joinChannel(live: LiveMatch): Promise<void> {
    const { battle } = this;
    // Kept from before the wait, so that a failed join says nothing in a later visit to the scene.
    const { visit } = battle;
    this.joining = true;
    const member = { name: battleServices.displayName, worn: wornSkinIds(battle) };
    const room = await joinMatchChannel(this.match.id, member).catch(() => null);
    if (room) live.join(room);
    else if (battle.isVisit(visit)) {
      battle.speech.say(translate('The channel to their village is down. Nothing can be sent either way.'));
    }
  }

  // --- Under way ---

  advance(): void {
    const { live } = this;
    if (!live) return;
    if (!this.joining) void this.joinChannel(live);
    live.run();
    // The clock of `live` is the one that counts; the scene gets a copy, taken after `run` has
    // moved it.
    this.battle.acc = live.clock.acc;
    const name = this.opponentName;
    // The question whether to go on waiting has its answer.
    if (live.ready && !this.hasMet) this.battle.dialogs.closeLeaveAsk();
    // Kept for the next frame. The question is closed only when `ready` turns from false to true,
    // so one that is asked later in the fight stays open.
    this.hasMet = live.ready;
    // `holdsOrders` also shows the waiting line, so asking it here in every frame keeps that line
    // on screen. The line about silence comes only once the duel is ready.
    if (!this.holdsOrders() && live.isQuiet) {
      const line = live.isCutOff
        ? translate('Nothing comes in, not even from the server. It may be your own line.')
        : translate("Nothing comes from {name}'s village. The line may be down.", { name });
      // On screen for 3000 ms and repeated after 6000, so it leaves a gap. The waiting line uses
      // 1500 for both and follows on itself.
      this.keepSaying(line, quietToastMs, 2 * quietToastMs);
    }
  }

  holdsOrders(): boolean {
    if (this.live?.ready) return false;
    const text = translate('waiting for {name} to connect...', { name: this.opponentName });
    // Milliseconds until the deadline, which become ticks for `showMinutes`. Without `waits_until`
    // this is far below zero and the line goes without a time.
    const left = (this.match.waits_until ?? 0) - Date.now();
    this.keepSaying(left > 0 ? `${text}  ${showMinutes(left / tickMs)}` : text, waitingToastMs);
    return true;
  }

  /**
   * Both lines share `toastAt`, so either one holds back the other. After a toast at 10000 with
   * `everyMs` 1500, a call at 11500 is still refused and one at 11501 gets through.
   */
  private keepSaying(text: string, ms: number, everyMs = ms): void {
    const { time, speech } = this.battle;
    if (time.now - this.toastAt <= everyMs) return;
    this.toastAt = time.now;
    speech.showToast(text, ms);
  }

  protected sendEmote(id: string): boolean {
    return this.live?.sendEmote(id) ?? false;
  }

  private watcher(): MatchWatcher {
    const { battle } = this;
    return {
      // This mode does not call `battle.stepTick`, so the units hear of each step from here.
      beforeStep: () => battle.units.each('beforeTick'),
      coasted: (shots) => battle.guard.run('coasted', () => this.showShots(shots)),
      snapshot: (news) => battle.guard.run('snapshot', () => this.showSnapshot(news)),
      wornChanged: () => this.duel?.villages.dress(),
      emote: (id) => this.duel?.emotes.hearEmote(id),
      ended: (outcome) => {
        // A hidden page may have caught up between two frames.
        battle.showTicks(battle.time.now);
        // This reads the outcome from `pvp`, so it has to be set there before `ended` is called.
        this.keepReplay();
        this.matchOver(outcome);
      },
    };
  }

  private showShots(shots: readonly CoastShot[]): void {
    const { battle } = this;
    if (battle.viewsOwn) return;
    for (const shot of shots) {
      const tower = battle.viewing.towers.find(({ id }) => id === shot.tower);
      // The effect wants a yes or no where the shot has a list: two entries give true, an empty
      // list false. A shot whose tower is not on the viewed board is left out.
      if (tower)
        towerAttackFx(battle, { ...shot, tower, splash: shot.splash.length > 0 }, true, battle.time.now);
    }
  }

  private showSnapshot({ towers, horn }: PeerNews): void {
    const { battle } = this;
    // Before the early return: their hero is followed whichever board is in view, while towers are
    // redrawn only when the news has them and their board is on screen.
    battle.peerHero.followSnapshot(horn);
    if (!towers || battle.viewsOwn) return;
    battle.towers.syncTowerViews(battle.viewing.towers);
    battle.board.drawBoard();
  }

  // --- The end ---

  /** `LiveMatch` has seen it already. */
  boardDead(): void {}

  leaveQuestion(): LeaveQuestion {
    if (this.live?.isInVain) {
      const text = translate(
        "Nobody has come from {name}'s village. Go, and the duel is off: it costs you nothing.",
        {
          name: this.opponentName,
        },
      );
      return { title: translate('STOP WAITING?'), text, confirm: translate('Leave') };
    }
    return { title: translate('LEAVE THE ROAD?'), text: this.costOfLeaving(), confirm: translate('Concede') };
  }

  private costOfLeaving(): string {
    // The tournament is asked about first, so its text also goes before that of an unrated game.
    const { tournament, rated } = this.match;
    if (tournament)
      return translate(
        'Walking out concedes this tournament game. They take it, and the bracket waits for nobody.',
      );
    if (rated === false)
      return translate(
        'Walking out concedes the friendly. Nothing is written down, but they were waiting for you.',
      );
    return translate('Walking out concedes the match. They take the win and the rating goes with it.');
  }

  quit(): void {
    this.live?.concede();
  }

  /** The page closes. A tournament's game that has not begun still waits for both, until its time is up. */
  private walkOut(): MatchResultsStart | undefined {
    const { battle, match, live, pvp } = this;
    const hasBegun = live && (live.ready || pvp.outcome);
    if (match.tournament && !hasBegun) return undefined;
    // Until the scene is ready there may be no `pvp` or sim to take a result from, so the match
    // record has to do.
    if (!battle.ready) return unfoughtDuel(match, playerStore.myId);
    // `resultsStart` needs the outcome on the next line, so conceding must set it before it
    // returns.
    this.quit();
    return this.resultsStart();
  }

  /** At once: the page may be closed before the results have told the server. */
  private keepReplay(): void {
    const { battle, match, pvp } = this;
    if (!battle.online) return;
    const result = this.result();
    const log = { matchId: match.id, ticks: result.tick, hash: result.hash, commands: battle.sim.log };
    // No rating is won without a log. Whoever gives up sends none before they have said so.
    const isWon = result.winner === pvp.mine && !result.forfeit && result.tick > 0;
    // A hidden page opens its results only when the player comes back; until then the server would take it for silent.
    const hasFallenUnseen = result.dead !== null && document.hidden;
    // A failed call is dropped without a word, because the same log goes into the queue right
    // after it.
    if ((isWon && match.rated !== false) || hasFallenUnseen) void server.matchFinish(log).catch(() => {});
    queueReplay({
      ...log,
      worn: wornSkinIds(battle),
      otherWorn: pvp.theirWorn,
      report: matchReport(match, result),
    });
  }

  /**
   * Called after the pause in `matchOver`; until then `lastWords` still needs the room.
   */
  protected override handOverRoom(): MatchRoom | undefined {
    return this.live?.close();
  }

  destroy(): void {
    this.stay();
    void this.live?.close()?.leave();
  }
}

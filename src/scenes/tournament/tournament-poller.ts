// Which tournament steps wait for the player, asked for as long as the page lives. A step is announced when it first
// shows up, and a check-in once more in its last minutes and when it has closed without the player.
import { isNetworkError, messageOf } from '../../net/calls/failures.ts';
import { server } from '../../net/calls/server.ts';
import { perPlayer } from '../../net/per-player.ts';
import { playerStore } from '../../net/player-store.ts';
import { enteredHere, forgetEntry } from '../../net/tournaments.ts';
import type { TournamentAction } from '../../net/types.ts';
import { makePoller } from '../../ui/screen/poller.ts';
import { missedCheckin } from './reading.ts';
import { hearServerTime } from './times.ts';

const TOURNEY_POLL_BUSY_MS = 15_000;
const TOURNEY_POLL_IDLE_MS = 30_000;
/**
 * A check-in with less than this left counts as late and is announced once more.
 */
const TOURNEY_LATE_MS = 180_000;

/**
 * The server sends no `missed`; `tellIfMissed` makes it.
 */
export type TournamentNews = Omit<TournamentAction, 'phase'> & {
  phase: TournamentAction['phase'] | 'missed';
};

/** Answers how to take it back, unless it is not shown. */
type Announce = (news: TournamentNews) => (() => void) | undefined;

interface Said {
  /** It was said in the step's last minutes. */
  late: boolean;
  takeBack: (() => void) | undefined;
}

export class TournamentPoller {
  /**
   * `actions` is the last list received. `said` is keyed by id, key and phase, so the same match
   * in a new phase is announced anew.
   */
  private readonly kept = perPlayer(() => ({
    actions: [] as TournamentAction[],
    said: new Map<string, Said>(),
    /** What happened while no page was open has been looked for. */
    hasCaughtUp: false,
  }));
  private readonly listeners = new Set<() => void>();
  private readonly poller = makePoller('tourneys', () => this.ask());
  private show: Announce | undefined;

  /**
   * Call it before the first poll, since a step is marked as said even when there is no `show`. A
   * second call changes nothing.
   */
  start(show: Announce): void {
    if (this.show) return;
    this.show = show;
    this.poller.every(TOURNEY_POLL_IDLE_MS);
  }

  /**
   * An `enter` step waits whatever `mine` says; the others wait unless it is plainly false, so a
   * missing `mine` counts as waiting.
   */
  get waiting(): TournamentAction[] {
    return this.kept().actions.filter(({ phase, mine }) => phase === 'enter' || mine !== false);
  }

  /** Called when the steps have changed; answers how to stop. */
  onChange(listener: () => void): () => void {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  poll(): Promise<void> {
    return this.poller.poll();
  }

  /**
   * A failed call leaves the list as it was, so no card is taken back for a lost connection. Being
   * offline or without an id empties it.
   */
  private async ask(): Promise<void> {
    await playerStore.booting;
    const mine = this.kept();
    const before = JSON.stringify(mine.actions);
    try {
      if (playerStore.online && playerStore.myId) {
        const { now, actions } = await server.myTournamentActions();
        hearServerTime(now);
        // Has to be read before the list is replaced: `tellMissed` compares the steps that waited
        // last time with those that wait now.
        const waited = this.waiting;
        mine.actions = actions;
        this.announce(now);
        await this.tellMissed(waited, now);
      } else mine.actions = [];
    } catch (error) {
      console.warn('[tourneys] poll failed:', messageOf(error));
    }
    // The pace follows the whole list, including steps that wait for someone else.
    if (this.show) this.poller.every(mine.actions.length > 0 ? TOURNEY_POLL_BUSY_MS : TOURNEY_POLL_IDLE_MS);
    if (JSON.stringify(mine.actions) !== before) for (const listener of this.listeners) listener();
  }

  /**
   * First takes back what no longer waits, then announces what is new or has become late.
   */
  private announce(now: number): void {
    const { said } = this.kept();
    const steps = new Map(
      this.waiting.map((action) => [[action.id, action.key, action.phase].join('|'), action]),
    );
    for (const [mark, { takeBack }] of said) {
      if (steps.has(mark)) continue;
      takeBack?.();
      said.delete(mark);
    }
    for (const [mark, action] of steps) {
      const left = action.deadline - now;
      const late = (action.phase === 'enter' || action.phase === 'checkin') && left < TOURNEY_LATE_MS;
      // A check-in with 600,000 ms left is said with `late` false. Below 180,000 that mark no
      // longer holds it back, so it is said again and marked late. At 0 or less it is not
      // announced at all.
      if (late ? said.get(mark)?.late || left <= 0 : said.has(mark)) continue;
      said.set(mark, { late, takeBack: this.show?.(action) });
    }
  }

  /**
   * The phase is left out of the comparison: a check-in that has turned into a draft under the
   * same key was not missed.
   */
  private async tellMissed(waited: readonly TournamentAction[], now: number): Promise<void> {
    const mine = this.kept();
    const closed = waited.filter(
      ({ id, key, phase, deadline }) =>
        (phase === 'enter' || phase === 'checkin') &&
        deadline <= now &&
        !this.waiting.some((one) => one.id === id && one.key === key),
    );
    // The first successful answer has no earlier list to compare with, so the tournaments entered
    // here are looked up instead.
    const ids = mine.hasCaughtUp ? closed.map(({ id }) => id) : enteredHere();
    mine.hasCaughtUp = true;
    for (const id of ids) await this.tellIfMissed(id, now);
  }

  /**
   * Errors are caught for each tournament, so one that cannot be read does not keep the next from
   * being told.
   */
  private async tellIfMissed(id: string, now: number): Promise<void> {
    try {
      const { tournament } = await server.getTournament(id);
      const { name, status } = tournament;
      const missed = missedCheckin(tournament, playerStore.myId);
      if (missed) this.show?.({ id, name, phase: 'missed', deadline: now, ...missed });
      if (missed || (status !== 'open' && status !== 'running')) forgetEntry(id);
    } catch (error) {
      // After a network error the entry stays, and a later page can look again. Any other failure
      // drops it.
      if (!isNetworkError(error)) forgetEntry(id);
    }
  }
}

export const tournamentPoller = new TournamentPoller();

// One visit to the tournament screen, without its pictures: which view is open, what the server last said of it, and
// the player's moves.
import { translate } from '../../i18n/translate.ts';
import { hasGameServer } from '../../net/backend/backend.ts';
import { serverErrorText } from '../../net/calls/failures.ts';
import { server } from '../../net/calls/server.ts';
import { perPlayer } from '../../net/per-player.ts';
import { playerStore } from '../../net/player-store.ts';
import type { TournamentList, TournamentRecord, TournamentReply } from '../../net/types.ts';
import { loadStones } from '../../net/village/forge.ts';
import type { SeriesSide } from '../../tables/tournament-draft.ts';
import { omenById } from '../../td/content/omens.ts';
import { sfx } from '../../ui/audio.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import type { StartOf } from '../routes.ts';
import { isCheckinOpen, seriesAt, seriesOfMatch } from './reading.ts';
import { hearServerTime, serverNow } from './times.ts';
import { tournamentPoller } from './tournament-poller.ts';

export type View =
  | { kind: 'list' }
  | { kind: 'detail'; id: string }
  | { kind: 'room'; id: string; key: string }
  | { kind: 'team'; id: string; of?: { key: string; side: SeriesSide }; back: View };

export type ListTab = 'open' | 'live' | 'mine' | 'done';
export type DetailTab = 'overview' | 'players' | 'bracket';

/** Stays from one visit to the next. */
export const remembered = perPlayer(() => ({
  listTab: 'open' as ListTab,
  detailTab: 'overview' as DetailTab,
  list: undefined as TournamentList | undefined,
  /** Invite codes, by tournament. */
  codes: new Map<string, string>(),
}));

/** The list is read at every third turn. */
const listTurns = 3;

export class TournamentFlow {
  view: View;
  held: TournamentReply | undefined;
  /** Why the view could not be read. */
  failure: string | undefined;
  /** A move of the player's is under way. */
  busy = false;
  /** The view has not been drawn yet since it was opened. */
  firstPaint = true;
  private turns = 0;
  private seekMatch: string | undefined;
  /** What is drawn, so that a reading without news takes no button from under a finger. */
  private drawn = '';

  constructor(
    readonly screen: MenuScreen,
    { id, key, match }: StartOf<'Tournament'>,
    private readonly paint: () => void,
  ) {
    if (id === undefined) this.view = { kind: 'list' };
    else this.view = key === undefined ? { kind: 'detail', id } : { kind: 'room', id, key };
    this.seekMatch = match;
  }

  /** On the server's clock. */
  get now(): number {
    return serverNow();
  }

  go(view: View): void {
    sfx.tick();
    this.view = view;
    this.seekMatch = undefined;
    if (view.kind === 'list' || view.id !== this.held?.tournament.id) this.held = undefined;
    void this.open();
  }

  /** Shows what is known, and asks for more. */
  async open(): Promise<void> {
    this.failure = undefined;
    this.drawAfresh();
    await this.refresh();
  }

  drawAfresh(): void {
    this.firstPaint = true;
    this.draw();
  }

  /** A turn of the screen's timer. A reading that fails leaves the page as it is. */
  async turn(atOnce = false): Promise<void> {
    if (atOnce) this.turns = 0;
    if (this.busy || (this.view.kind === 'list' && this.turns++ % listTurns !== 0)) return;
    await this.refresh(true);
  }

  /** One move at a time. A refusal is said, and leaves the page as it is. */
  async act(move: () => Promise<unknown>, okText?: string): Promise<void> {
    const outcome = await this.attempt(async () => {
      await this.screen.whileHere(move());
      sfx.select();
      if (okText !== undefined) this.screen.say(okText);
      void tournamentPoller.poll();
      await this.refresh();
      return true;
    });
    // It may have been refused because the tournament has moved on.
    if (!outcome) await this.turn();
  }

  /** The answer; nothing when it was refused, or another move is under way. */
  async attempt<Answer>(ask: () => Promise<Answer>): Promise<Answer | undefined> {
    if (this.busy) return undefined;
    this.busy = true;
    try {
      return await this.screen.whileHere(ask());
    } catch (error) {
      this.refuse(serverErrorText(error));
      return undefined;
    } finally {
      this.busy = false;
    }
  }

  refuse(why: string): void {
    sfx.nope();
    this.screen.say(why, true);
  }

  async refresh(timed = false): Promise<void> {
    const { view } = this;
    if (!hasGameServer()) {
      this.failure = translate('Tournaments need a connection.');
      if (!timed) this.draw();
      return;
    }
    try {
      await this.screen.whileHere(playerStore.boot());
      if (view.kind === 'list') {
        remembered().list = await this.screen.whileHere(server.listTournaments());
      } else {
        const reply = await this.screen.whileHere(
          server.getTournament(view.id, remembered().codes.get(view.id)),
        );
        if (view === this.view) this.take(reply);
      }
      if (view === this.view) this.failure = undefined;
    } catch (error) {
      if (timed || view !== this.view) return;
      this.failure = serverErrorText(error);
    }
    if (this.showing() === this.drawn) return;
    if (timed && this.view.kind === 'room') sfx.tick();
    this.draw();
  }

  private take(reply: TournamentReply): void {
    const { tournament } = reply;
    const before = this.held?.tournament;
    // Answers may overtake each other.
    if (before && tournament.version < before.version) return;
    this.held = reply;
    hearServerTime(reply.now);
    // Whoever leaves a private tournament still has its code.
    if (tournament.code) remembered().codes.set(tournament.id, tournament.code);
    // The prize has been paid, or has come back.
    if (before && before.status !== tournament.status) void loadStones();
    if (before) this.tellLots(before, tournament);

    const key = this.seekMatch && seriesOfMatch(tournament, this.seekMatch, playerStore.myId);
    this.seekMatch = undefined;
    if (!key) return;
    this.view = { kind: 'room', id: tournament.id, key };
    this.failure = undefined;
  }

  /** A side of the room that is open took too long over its draft. */
  private tellLots(before: TournamentRecord, tournament: TournamentRecord): void {
    const { view, screen } = this;
    if (view.kind !== 'room') return;
    const lotsOf = (record: TournamentRecord) => seriesAt(record, view.key)?.draft.lots ?? [];
    const fresh = lotsOf(tournament).slice(lotsOf(before).length);
    const omens = fresh.map((id) => omenById(id)?.name ?? id).join(', ');
    if (omens) screen.say(translate('Time was up, so lots were drawn: {omens}.', { omens }));
  }

  private draw(): void {
    this.drawn = this.showing();
    this.paint();
    if (this.view.kind === 'list' ? remembered().list : this.held) this.firstPaint = false;
  }

  private showing(): string {
    const { view, held, failure } = this;
    if (view.kind === 'list') return JSON.stringify([failure, remembered().list]);
    if (!held) return JSON.stringify([failure]);
    // The check-in opens by the clock, with no new version to say so.
    const { tournament, disputes } = held;
    return JSON.stringify([failure, view, tournament.version, disputes, isCheckinOpen(tournament, this.now)]);
  }
}

// One side of a networked duel from the first word to the last: it waits for the other side, runs the clock, hears
// what comes over the fence, and ends the duel once. It knows no screen; clock, room and server are handed in.
import { silenceMs, type MatchRoom, type Peer } from '../../../../net/match/room.ts';
import { cleanWorn } from '../../../../net/team/worn.ts';
import type { MatchRecord } from '../../../../net/types.ts';
import { parseInbound } from '../../../../td/duel/inbound.ts';
import { enqueue } from '../../../../td/state/command-queue.ts';
import type { SimState } from '../../../../td/state/records.ts';
import { isRecord, wholeOf } from '../../../../td/untrusted.ts';
import { matchSide, winnerOf, type DuelOutcome, type DuelState } from '../duel-state.ts';
import { MatchClock, snapshotEvery, type ClockWatcher, type PeerNews } from './match-clock.ts';

/** Nobody loses by their silence within the first ticks. */
const graceTicks = 50;
/** Snapshots come every second; after this long without any the player is told. */
const quietMs = 5000;
/** While nothing comes from the other side, the server is asked this often whether the match still stands. */
const askEveryMs = 10_000;
/** Whoever has waited for so long may go, and loses nothing by it. The server counts from a moment before. */
const patienceMs = 20_000;
const greetEveryMs = 1000;
const closeEveryMs = 500;
/**
 * Whoever has stood still for so long may have lost by it: the other side counts from the last sign of life, which came a
 * moment before.
 */
const absenceMs = silenceMs - 2000;
/** After an absence the other side gets this long to say that it has claimed the match. */
const doubtMs = 5000;

export interface MatchWatcher extends ClockWatcher {
  snapshot?(news: PeerNews): void;
  wornChanged?(): void;
  emote?(id: string): void;
  /** Told again when the last word from the other side shows whose crystal really fell first. */
  ended(outcome: DuelOutcome): void;
}

export interface MatchSurroundings {
  /** Milliseconds, on a clock that also runs while the page is hidden. */
  now(): number;
  /** Nothing when the server does not answer. */
  getMatch(id: string): Promise<MatchRecord | undefined>;
}

export class LiveMatch {
  readonly clock: MatchClock;
  private room: MatchRoom | undefined;
  private readonly peer: string;
  private peerHeard = false;
  private peerSeenAt: number;
  private peerLeft = false;
  private peerSnapTick = -1;
  private ranAt: number;
  private joinedAt = Infinity;
  private backAt = -Infinity;
  private askAt: number;
  private saidAt = -Infinity;
  private forfeitAsked = false;
  private isServerSilent = false;
  private conceded = false;
  private closed = false;

  constructor(
    private readonly match: MatchRecord,
    private readonly duel: DuelState,
    private readonly sim: SimState,
    private readonly around: MatchSurroundings,
    private readonly watcher: MatchWatcher,
  ) {
    this.clock = new MatchClock(sim, duel.mine, watcher);
    this.peer = matchSide(match, 1 - duel.mine).id;
    this.peerSeenAt = this.ranAt = around.now();
    // Whoever has walked away is known to the server at once.
    this.askAt = this.ranAt;
  }

  /** Whether commands can be taken. */
  get ready(): boolean {
    return this.peerHeard;
  }

  /** Nothing comes from the other side: either line may be down. */
  get isQuiet(): boolean {
    return this.peerHeard && this.around.now() - this.peerSeenAt > quietMs;
  }

  /** Not even the server answers, so it is the player's own line. */
  get isCutOff(): boolean {
    return this.isQuiet && this.isServerSilent;
  }

  /** Nobody has come, and nobody has to wait any longer. A tournament's game goes to whoever does. */
  get isInVain(): boolean {
    const { peerHeard, joinedAt, match } = this;
    return !peerHeard && !match.tournament && this.around.now() - joinedAt >= patienceMs;
  }

  join(room: MatchRoom): void {
    if (this.closed) return void room.leave();
    this.joinedAt = this.around.now();
    this.room = room;
    room.sendTick(this.sim.tick);
    room.onEmote((id, from) => this.isPeer(from) && this.watcher.emote?.(id));
    room.onCommand((command, from) => this.isPeer(from) && this.hearCommand(command));
    room.onTick((_tick, from) => this.isPeer(from) && this.hear());
    room.onSnap((snapshot, from) => this.isPeer(from) && this.hearSnapshot(snapshot));
    room.onOver((tick, from) => this.isPeer(from) && this.hearOver(tick));
    room.onBye((from) => this.isPeer(from) && this.hearBye());
    room.onPeers((peers) => this.hearPresence(peers));
    this.hearPresence(room.peers());
  }

  /** Every frame. Answers how many ticks were stepped. */
  run(): number {
    const now = this.around.now();
    const stoodStillMs = now - this.ranAt;
    if (stoodStillMs > absenceMs) this.backAt = now;
    this.ranAt = now;
    const { room, clock, duel } = this;
    if (duel.outcome || !room || !this.peerHeard) {
      if (duel.outcome) this.sayLastWords(now);
      else this.waitForPeer(now);
      return 0;
    }
    const ticks = clock.catchUp(now, room);
    // After an absence of this side's own, too, the server may have decided already.
    const silentMs = Math.max(stoodStillMs, now - this.peerSeenAt);
    if (clock.own.deadAt !== null) this.end({ winner: 1 - duel.mine, forfeit: false });
    else if (silentMs > silenceMs && this.sim.tick > graceTicks) void this.claimForfeit();
    else this.askServer(now);
    return ticks;
  }

  sendEmote(id: string): boolean {
    this.room?.sendEmote(id);
    return this.room !== undefined;
  }

  concede(): void {
    if (this.duel.outcome) return;
    if (this.isInVain) return this.end({ winner: null, forfeit: false });
    this.conceded = true;
    this.end({ winner: 1 - this.duel.mine, forfeit: true });
  }

  /** Nothing is heard from here on. Whoever takes the room has to leave it. */
  close(): MatchRoom | undefined {
    const { room } = this;
    this.closed = true;
    this.room = undefined;
    return room;
  }

  // --- Hearing -------------------------------------------------------------------------------------------

  private isPeer(from: string): boolean {
    return from === this.peer && !this.closed;
  }

  private hear(): void {
    this.peerHeard = true;
    this.isServerSilent = false;
    this.peerSeenAt = this.around.now();
    this.askAt = this.peerSeenAt + quietMs;
  }

  private hearPresence(peers: readonly Peer[]): void {
    const peer = peers.find(({ playerId }) => this.isPeer(playerId));
    if (!peer) return;
    this.hear();
    const worn = cleanWorn(peer.worn) ?? {};
    if (JSON.stringify(worn) === JSON.stringify(this.duel.theirWorn)) return;
    this.duel.theirWorn = worn;
    this.watcher.wornChanged?.();
  }

  private hearCommand(message: unknown): void {
    const command = parseInbound(message, this.duel.mine);
    if (!command || this.duel.outcome) return;
    this.hear();
    // A board that stood still in a hidden page is behind: there it acts when it was sent, before their next snapshot.
    const sentAt = Math.min(this.peerSnapTick + snapshotEvery, this.clock.dueTick(this.around.now()));
    enqueue(this.sim, { ...command, tick: Math.max(this.sim.tick + 1, sentAt) });
  }

  private hearSnapshot(snapshot: unknown): void {
    this.hear();
    if (!isRecord(snapshot)) return;
    const tick = wholeOf(snapshot.tick) ?? this.peerSnapTick;
    // One that was overtaken on its way would walk the other board backwards.
    if (tick < this.peerSnapTick) return;
    this.peerSnapTick = tick;
    const news = this.clock.takeSnapshot(snapshot);
    if (news) this.watcher.snapshot?.(news);
    const theirFall = wholeOf(snapshot.deadAt);
    if (theirFall !== undefined) this.hearFall(theirFall);
  }

  /** Two crystals can fall before either side hears of the other's: the earlier tick loses. */
  private hearFall(theirFall: number): void {
    const { clock, room } = this;
    const { mine, outcome } = this.duel;
    // The board of a hidden page is behind: it has won only if its crystal still stands at that tick.
    if (!outcome && room) clock.catchUp(this.around.now(), room, theirFall);
    const ownFall = clock.own.deadAt;
    if (ownFall === null) return this.outlast();
    const winner = theirFall === ownFall ? null : theirFall < ownFall ? mine : 1 - mine;
    if (!outcome) return this.end({ winner, forfeit: false });
    if (outcome.winner === winner) return;
    this.duel.outcome = { winner, forfeit: false };
    this.watcher.ended(this.duel.outcome);
  }

  /** The snapshot that tells of their fall may have been lost. */
  private hearOver(tick: number): void {
    this.peerSeenAt = this.around.now();
    if (this.peerLeft) this.outlast();
    else if (!this.duel.outcome) this.hearFall(tick);
  }

  /** The other side has stopped, and this crystal stands. */
  private outlast(): void {
    // The side that wins by forfeit says "over" too.
    if (this.wasAway()) void this.claimForfeit();
    else this.end({ winner: this.duel.mine, forfeit: this.peerLeft });
  }

  private hearBye(): void {
    const { mine, outcome } = this.duel;
    // Their "over" may have overtaken it.
    if (outcome?.winner === mine) outcome.forfeit = true;
    this.peerLeft = true;
    void this.claimForfeit();
  }

  // --- Ending --------------------------------------------------------------------------------------------

  /** Whether this side may itself have been silent for long enough to lose. */
  private wasAway(): boolean {
    const now = this.around.now();
    return this.peerHeard && (now - this.ranAt > absenceMs || now - this.backAt < doubtMs);
  }

  private async claimForfeit(): Promise<void> {
    if (this.duel.outcome || this.forfeitAsked) return;
    this.forfeitAsked = true;
    // The other side may have gone first, and only the server has seen that.
    const wasAway = this.wasAway();
    const record = await this.around.getMatch(this.match.id);
    const unheard = (wasAway || !record) && !this.peerLeft;
    const claim = { winner: this.duel.mine, forfeit: true, ...(unheard && { unheard }) };
    this.end(decided(record) ?? claim);
  }

  private waitForPeer(now: number): void {
    if (now - this.saidAt >= greetEveryMs) {
      this.saidAt = now;
      this.room?.sendTick(this.sim.tick);
    }
    this.askServer(now);
  }

  /** Whoever has closed the page hands in their defeat with the next one. */
  private askServer(now: number): void {
    if (now < this.askAt) return;
    this.askAt = now + askEveryMs;
    void this.around.getMatch(this.match.id).then((record) => {
      this.isServerSilent = !record;
      const outcome = decided(record);
      if (outcome) this.end(outcome);
    });
  }

  private end(outcome: DuelOutcome): void {
    if (this.duel.outcome || this.closed) return;
    this.duel.outcome = outcome;
    this.saidAt = -Infinity;
    this.sayLastWords(this.around.now());
    this.watcher.ended(outcome);
  }

  /** Again and again: any of them may be lost. */
  private sayLastWords(now: number): void {
    const { room, clock, sim } = this;
    if (!room || now - this.saidAt < closeEveryMs) return;
    this.saidAt = now;
    if (this.conceded) room.sendBye();
    if (clock.own.deadAt !== null) clock.sendSnapshot(room);
    room.sendTick(sim.tick);
    room.sendOver(sim.tick);
  }
}

/** The server's word; nothing while the match is open. */
const decided = (record: MatchRecord | undefined): DuelOutcome | undefined =>
  record && record.status !== 'open' ? { winner: winnerOf(record), forfeit: false } : undefined;

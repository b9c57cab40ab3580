// Keeps the player's board of a networked duel on the wall clock, tells the other side of it, and keeps the copy of
// the other board moving between its snapshots.
import type { MatchRoom } from '../../../../net/match/room.ts';
import { applySnapshot } from '../../../../td/duel/apply-snapshot.ts';
import { coastMonsters, coastTowers, tickPeerTimers, type CoastShot } from '../../../../td/duel/coast.ts';
import { takeSnapshot, towerSignature } from '../../../../td/duel/snapshot.ts';
import { step } from '../../../../td/rules/step.ts';
import type { SimEvent } from '../../../../td/state/events.ts';
import type { Board, SimState } from '../../../../td/state/records.ts';
import { tickMs } from '../../pace.ts';

const mostTicksAFrame = 40;
const mostCoasted = 13;
export const snapshotEvery = 10;
/** A changed Watch goes out whole for this many ticks, so that one lost snapshot does no harm. */
const fullAfterChange = 20;
const fullEvery = 100;

/** What a snapshot has changed of the other board. */
export interface PeerNews {
  towers: boolean;
  /** Their hero has used its horn skill. */
  horn: boolean;
}

/** Whoever shows the match. */
export interface ClockWatcher {
  beforeStep?(): void;
  coasted?(shots: readonly CoastShot[]): void;
}

export class MatchClock {
  /** Milliseconds into the next tick. */
  acc = 0;
  /** When tick 0 began. */
  private clockAt: number | undefined;
  private peerCoasted = 0;
  private hexedSlot = -1;
  private shapeSent: string | undefined;
  private shapeAt = -1000;
  private fullSentAt = -1000;
  readonly own: Board;
  readonly other: Board;

  constructor(
    private readonly sim: SimState,
    mine: number,
    private readonly watcher: ClockWatcher,
  ) {
    this.own = sim.boards[mine]!;
    this.other = sim.boards[1 - mine]!;
  }

  /** The tick that it is time for: the board may be behind, as it stands still while the page is hidden. */
  dueTick(now: number): number {
    const { clockAt = now, sim } = this;
    return Math.max(sim.tick, Math.floor((now - clockAt) / tickMs));
  }

  /**
   * Steps what is due up to the tick `last`, no further than the crystal's fall, and answers how many ticks that was. By
   * itself it takes no more than a frame can bear.
   */
  catchUp(now: number, room: MatchRoom, last = this.sim.tick + mostTicksAFrame): number {
    const { sim } = this;
    this.clockAt ??= now - sim.tick * tickMs;
    const from = sim.tick;
    const target = Math.min(this.dueTick(now), last);
    while (sim.tick < target && this.own.deadAt === null) this.tick(room);
    this.acc = Math.min(tickMs, Math.max(0, now - this.clockAt - sim.tick * tickMs));
    return sim.tick - from;
  }

  private tick(room: MatchRoom): void {
    const { sim, other } = this;
    this.watcher.beforeStep?.();
    const told = sim.events.length;
    step(sim);
    for (const event of sim.events.slice(told)) this.carry(event, room);

    tickPeerTimers(other);
    if (this.peerCoasted < mostCoasted) {
      this.peerCoasted += 1;
      const shots = coastTowers(other);
      coastMonsters(other);
      this.watcher.coasted?.(shots);
    }
    if (sim.tick % snapshotEvery === 0) this.sendSnapshot(room);
  }

  private carry(event: SimEvent, room: MatchRoom): void {
    const { other } = this;
    if (event.kind === 'outbound') {
      room.send(event.cmd);
      if (event.cmd.kind === 'hexIn') this.hexedSlot = event.cmd.slot;
    } else if (event.kind === 'hexed' && event.board === other.id) {
      // Their answer does not say which totem fell, and their next snapshot is up to a second away.
      event.slot = this.hexedSlot;
      other.totems = other.totems.filter(({ slot }) => slot !== this.hexedSlot);
    }
  }

  sendSnapshot(room: MatchRoom): void {
    const { tick } = this.sim;
    const shape = towerSignature(this.own);
    if (shape !== this.shapeSent) {
      this.shapeSent = shape;
      this.shapeAt = tick;
    }
    const full = tick - this.shapeAt <= fullAfterChange || tick - this.fullSentAt >= fullEvery;
    if (full) this.fullSentAt = tick;
    room.sendSnap(takeSnapshot(this.own, tick, full));
  }

  /** Nothing when the message is no snapshot. */
  takeSnapshot(snapshot: unknown): PeerNews | undefined {
    const { sim, other } = this;
    const shape = towerSignature(other);
    const casts = other.feats.abilitiesCast;
    if (!applySnapshot(other, snapshot, sim.seed, other.id, sim.books[other.id])) return undefined;
    this.peerCoasted = 0;
    return { towers: towerSignature(other) !== shape, horn: other.feats.abilitiesCast > casts };
  }
}

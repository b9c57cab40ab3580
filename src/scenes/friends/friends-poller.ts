// What the server last told of friends, challenges, mail and its own switches. The screen in front says how often it
// is asked.
import { failureText, messageOf, serverErrorText } from '../../net/calls/failures.ts';
import { server } from '../../net/calls/server.ts';
import { perPlayer } from '../../net/per-player.ts';
import { playerStore } from '../../net/player-store.ts';
import type { Friend, FriendsState, HeroRecord, MatchRecord } from '../../net/types.ts';
import type { Outcome } from '../../net/told.ts';
import { makePoller } from '../../ui/screen/poller.ts';
import { newlyOnline, type Sighting } from './presence.ts';

export const FRIENDS_CADENCE_MS = { village: 20_000, card: 5000 } as const;

export const pendingCount = (state: FriendsState | undefined): number =>
  state ? state.requests_in.length + state.challenges_in.length : 0;

interface Kept {
  state?: FriendsState;
  error?: string | undefined;
  lastFriends?: Sighting;
  /** When each friend's arrival was last reported. */
  announced: Map<string, number>;
}

type ArrivalListener = (arrived: readonly Friend[]) => void;

class FriendsPoller {
  running = false;
  private readonly kept = perPlayer((): Kept => ({ announced: new Map() }));
  private readonly listeners = new Set<() => void>();
  private readonly arrivalListeners = new Set<ArrivalListener>();
  private readonly poller = makePoller('friends', () => this.ask());

  get state(): FriendsState | undefined {
    return this.kept().state;
  }

  /** Why the last poll failed, as a sentence for the player. */
  get error(): string | undefined {
    return this.kept().error;
  }

  /** Called after every poll; answers how to stop. */
  onChange(listener: () => void): () => void {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  /** Called with the friends who have just come online. */
  onArrive(listener: ArrivalListener): () => void {
    this.arrivalListeners.add(listener);
    return () => void this.arrivalListeners.delete(listener);
  }

  setCadence(cadence: 'off' | keyof typeof FRIENDS_CADENCE_MS): void {
    this.running = cadence !== 'off';
    if (cadence === 'off') this.poller.stop();
    else this.poller.every(FRIENDS_CADENCE_MS[cadence]);
  }

  poll(): Promise<void> {
    return this.poller.poll();
  }

  private async ask(): Promise<void> {
    await playerStore.boot();
    const mine = this.kept();
    try {
      if (playerStore.online) this.take(mine, await server.friendsPoll());
    } catch (error) {
      mine.error = serverErrorText(error);
      console.warn('[friends] poll failed:', messageOf(error));
    }
    for (const listener of this.listeners) listener();
  }

  private take(mine: Kept, state: FriendsState): void {
    const now = Date.now();
    const arrived = newlyOnline(mine.lastFriends, state.friends, now, mine.announced);
    mine.state = state;
    mine.error = undefined;
    mine.lastFriends = { friends: state.friends, at: now };
    if (arrived.length > 0) for (const listener of this.arrivalListeners) listener(arrived);
  }

  add(code: string): Promise<Outcome<{ status: string; display_name: string }>> {
    return this.act(() => server.friendAdd(code));
  }

  accept(id: string): Promise<Outcome<object>> {
    return this.act(() => server.friendAccept(id).then(() => ({})));
  }

  /** A friend, or a request. */
  remove(id: string): Promise<Outcome<object>> {
    return this.act(() => server.friendRemove(id).then(() => ({})));
  }

  async challenge(friend: string, hero: HeroRecord): Promise<Outcome<{ challenge: unknown }>> {
    const outcome = await this.act(async () => ({ challenge: await server.challengeSend(friend, hero) }));
    // An answer that was already on its way may still tell of the challenge before.
    if (outcome.ok) await this.poll();
    return outcome;
  }

  acceptChallenge(id: string, hero: HeroRecord): Promise<Outcome<{ match: MatchRecord }>> {
    return this.act(async () => ({ match: await server.challengeAccept(id, hero) }));
  }

  cancelChallenge(): Promise<void> {
    return this.tell('challenge_cancel', server.challengeCancel);
  }

  decline(id: string): Promise<void> {
    return this.tell('challenge_decline', () => server.challengeDecline(id));
  }

  /** The poll that follows is not waited for: it would close the prompt of a challenge that has just been accepted. */
  private async act<More extends object>(call: () => Promise<More>): Promise<Outcome<More>> {
    try {
      return { ok: true, ...(await call()) };
    } catch (error) {
      return { ok: false, why: failureText(error) };
    } finally {
      void this.poll();
    }
  }

  private async tell(procedure: string, call: () => Promise<unknown>): Promise<void> {
    const outcome = await this.act(async () => ({ answer: await call() }));
    if (!outcome.ok) console.warn(`[friends] ${procedure} failed:`, outcome.why);
  }
}

export const friendsPoller = new FriendsPoller();

export const villageClosed = (): boolean => friendsPoller.state?.flags?.maintenance === false;

export const featureOpen = (key: keyof FriendsState['flags']): boolean =>
  !villageClosed() && friendsPoller.state?.flags?.[key] !== false;

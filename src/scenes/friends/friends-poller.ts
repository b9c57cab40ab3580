// What the server last told of friends, challenges, mail and its own switches. The screen in front says how often it
// is asked.
import { translate } from '../../i18n/translate.ts';
import { messageOf } from '../../net/calls/failures.ts';
import { server } from '../../net/calls/server.ts';
import { perPlayer } from '../../net/per-player.ts';
import { playerStore } from '../../net/player-store.ts';
import type { FriendsState, HeroRecord, MatchRecord } from '../../net/types.ts';
import type { Outcome } from '../../net/village-store.ts';
import { makePoller } from '../../ui/screen/poller.ts';

export const FRIENDS_CADENCE_MS = { village: 20_000, card: 5000 } as const;

export const pendingCount = (state: FriendsState | undefined): number =>
  state ? state.requests_in.length + state.challenges_in.length : 0;

class FriendsPoller {
  running = false;
  private readonly kept = perPlayer((): { state?: FriendsState } => ({}));
  private readonly listeners = new Set<() => void>();
  private readonly poller = makePoller('friends', () => this.ask());

  get state(): FriendsState | undefined {
    return this.kept().state;
  }

  /** Called after every poll; answers how to stop. */
  onChange(listener: () => void): () => void {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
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
      if (playerStore.online) mine.state = await server.friendsPoll();
    } catch (error) {
      console.warn('[friends] poll failed:', messageOf(error));
    }
    for (const listener of this.listeners) listener();
  }

  challenge(friend: string, hero: HeroRecord): Promise<Outcome<{ challenge: unknown }>> {
    return this.act(async () => ({ challenge: await server.challengeSend(friend, hero) }));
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
      return { ok: false, why: translate(messageOf(error)) };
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

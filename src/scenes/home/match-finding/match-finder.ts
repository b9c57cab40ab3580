// Finding somebody to fight from the square: the queue for a stranger, a challenge to a friend, and the answer to one.
// Every wait can be overtaken by a closed card or a left square, so each step first checks that its card still stands.
import { translate } from '../../../i18n/translate.ts';
import { isNetworkError, messageOf } from '../../../net/calls/failures.ts';
import { startLimitMs } from '../../../net/config.ts';
import type { TeamGround } from '../../../net/team/teams.ts';
import type { FriendsState, Named } from '../../../net/types.ts';
import { within } from '../../../net/waiting.ts';
import type { Challenges, MatchServer, Notice, Square } from './ports.ts';

const askAgainMs = 4000;

interface Card {
  kind: 'queue' | 'challenge';
  notice: Notice;
  /** The server has the challenge, so what the poller says is about this one. */
  sent?: boolean;
  /** Who was challenged, once the server has named the challenge among the open ones. */
  named?: string;
  /** Answered or refused: there is nothing left to withdraw. */
  done?: boolean;
  fetching?: boolean;
  /** What else ends with the card. */
  unwatch?: () => void;
}

interface Prompt {
  id: string;
  notice: Notice;
  answering?: boolean;
  /** It says why the answer did not count. */
  refused?: boolean;
}

export class MatchFinder {
  private card: Card | undefined;
  private prompt: Prompt | undefined;
  private closed = false;

  constructor(
    private readonly square: Square,
    private readonly server: MatchServer,
    private readonly challenges: Challenges,
  ) {}

  /** Whether a card or a prompt lies over the square. */
  get busy(): boolean {
    return this.card !== undefined || this.prompt !== undefined;
  }

  /** The square is left. */
  close(): void {
    this.closed = true;
    this.stopQueue(true);
    this.closePrompt();
  }

  // --- The queue -----------------------------------------------------------------------------------------

  async findMatch(ground: TeamGround = 'clearing', skipStones = false): Promise<void> {
    if (!this.hasRoomForCard()) return;
    const { server, square } = this;
    const goAnyway = (): void => void this.findMatch(ground, true);
    if (!server.online()) {
      if (skipStones || !square.askAboutTotems(ground, goAnyway)) square.startPractice(ground);
      return;
    }

    const title = translate('THE ROAD TO PUDDLEFORD');
    const card = this.openCard('queue', title, translate('Looking for a village to fight...'));
    if (!skipStones && (await this.asksAboutStones(card, ground, goAnyway))) return;
    try {
      if (!(await this.musterWatch(ground, () => this.card === card))) return;
      const hero = server.heroPayload(ground);
      const ask = async (): Promise<void> => {
        const match = await server.queueMatch(hero, ground);
        if (this.card === card && match) {
          this.stopQueue(false);
          this.square.startMatch(match);
        } else if (!match && this.card?.kind !== 'queue') {
          // The question may have reached the server after the cancelling did.
          server.cancelQueue();
        }
      };
      await ask();
      if (this.card !== card) return;
      if (!server.myId()) return card.notice.say(translate('No player id; try the gate again.'));
      card.notice.say(
        translate('Waiting for a village of your size. The window widens the longer you wait.'),
      );
      // The server forgets a page that has stopped asking, and seats it again with the next question.
      const timer = setInterval(() => this.square.hidden() || void ask().catch(() => {}), askAgainMs);
      card.unwatch = () => clearInterval(timer);
    } catch (error) {
      if (this.card === card) card.notice.fail(translate('The server could not seat you: {why}', why(error)));
    }
  }

  // --- Challenging a friend ------------------------------------------------------------------------------

  async challengeFriend(friend: Named, skipStones = false): Promise<void> {
    const { server, challenges } = this;
    if (!this.hasRoomForCard() || !server.online()) return;

    const name = friend.display_name;
    const card = this.openCard(
      'challenge',
      translate('A CHALLENGE'),
      translate('Asking {name} to fight...', { name }),
    );
    const goAnyway = (): void => void this.challengeFriend(friend, true);
    if (!skipStones && (await this.asksAboutStones(card, 'clearing', goAnyway))) return;
    try {
      if (!(await this.musterWatch('clearing', () => this.card === card))) return;
    } catch (error) {
      return this.finish(card, translate('The server could not check your Watch: {why}', why(error)));
    }
    const reply = await challenges.challenge(friend.id, server.heroPayload('clearing'));
    if (!reply.ok)
      return this.finish(card, translate('The server would not carry it: {why}', { why: reply.why }));
    if (this.card !== card) {
      // The withdrawal may have reached the server before the challenge did.
      if (this.card?.kind !== 'challenge') void challenges.cancelChallenge();
      return;
    }
    card.sent = true;
    card.notice.say(
      translate('Waiting for {name} to answer. A friendly: nothing is written down.', { name }),
    );
    challenges.setCadence('card');
    card.unwatch = () => challenges.setCadence(this.closed ? 'off' : 'village');
  }

  /** With every new state of the friends poller. */
  onFriends(state: FriendsState | undefined): void {
    if (this.closed || !state) return;
    const { challenges_in: incoming, challenge_out: outgoing } = state;
    if (this.card?.sent) this.followSent(this.card, outgoing);
    const [next] = incoming;
    const isOver = !incoming.some(({ id }) => id === this.prompt?.id);
    // The answer to an old one is refused, and why has to be read: it stays until another one comes.
    if (isOver && !this.prompt?.answering && (next || !this.prompt?.refused)) this.closePrompt();
    if (next && !this.busy) this.showChallengePrompt(next);
  }

  private followSent(card: Card, outgoing: FriendsState['challenge_out']): void {
    if (outgoing) {
      card.named = outgoing.display_name ?? '';
      void this.followChallenge(card, outgoing);
    } else if (card.named !== undefined && !card.fetching) {
      // It ran out while nobody looked, answered or not.
      this.finish(card, translate('Your challenge to {name} has run out. Ask again.', { name: card.named }));
    }
  }

  private async followChallenge(card: Card, out: NonNullable<FriendsState['challenge_out']>): Promise<void> {
    const name = out.display_name ?? '';
    if (out.status === 'declined') this.finish(card, translate('{name} declined. Another time.', { name }));
    if (out.status === 'expired') this.finish(card, translate('{name} did not answer in time.', { name }));
    if (out.status !== 'accepted' || !out.match_id || card.done || card.fetching) return;
    card.fetching = true;
    const match = await this.server.getMatch(out.match_id);
    // Without an answer the next poll tries again: the friend is on the road already.
    card.fetching = false;
    if (!match || this.card !== card) return;
    this.stopQueue(false);
    this.square.startMatch(match);
  }

  // --- Being challenged ----------------------------------------------------------------------------------

  /** The player has come to answer this one; it takes the place of any other. */
  answer(challenge: Named): void {
    if (this.closed || this.card || this.prompt?.id === challenge.id) return;
    this.closePrompt();
    this.showChallengePrompt(challenge);
  }

  private showChallengePrompt(challenge: Named): void {
    const { id } = challenge;
    const notice = this.square.showPrompt(challenge.display_name, {
      accept: () => void this.acceptChallenge(id),
      decline: () => {
        void this.challenges.decline(id);
        this.closePrompt();
      },
    });
    this.prompt = { id, notice };
  }

  private closePrompt(): void {
    this.prompt?.notice.close();
    this.prompt = undefined;
  }

  private async acceptChallenge(id: string, skipStones = false): Promise<void> {
    const { prompt } = this;
    if (prompt?.id !== id || prompt.answering) return;
    const stands = (): boolean => this.prompt === prompt;

    // An accepted challenge leaves the poller's list before its match comes; the prompt has to outlast that.
    prompt.answering = true;
    prompt.notice.say(translate('Getting the Watch together...'));
    try {
      if (!skipStones) {
        await this.freshStones();
        if (!stands()) return;
        if (this.square.askAboutTotems('clearing', () => this.acceptAnyway(id))) return prompt.notice.say();
      }
      if (!(await this.musterWatch('clearing', stands))) return;
      const reply = await this.challenges.acceptChallenge(id, this.server.heroPayload('clearing'));
      if (!stands()) return;
      if (!reply.ok) {
        prompt.refused = true;
        return prompt.notice.fail(reply.why);
      }
      this.closePrompt();
      this.square.startMatch(reply.match);
    } catch (error) {
      if (stands()) prompt.notice.fail(translate('The server could not check your Watch: {why}', why(error)));
    } finally {
      prompt.answering = false;
    }
  }

  /** The question about totems may stand for longer than the challenge. */
  private acceptAnyway(id: string): void {
    if (this.prompt?.id === id) void this.acceptChallenge(id, true);
    else this.tellOver();
  }

  /** The player has come to answer a challenge that is gone. */
  tellOver(): void {
    if (!this.hasRoomForCard()) return;
    const over = translate('that challenge is no longer open');
    this.finish(this.openCard('challenge', translate('A CHALLENGE'), over), over);
  }

  // --- Shared steps --------------------------------------------------------------------------------------

  /** Without an answer those that are known have to do. */
  private async freshStones(): Promise<void> {
    await within(this.server.loadStones(), startLimitMs).catch(() => {});
  }

  /** True when the card's errand ends here: nobody waits for it any more, or the player has to answer first. */
  private async asksAboutStones(card: Card, ground: TeamGround, goAnyway: () => void): Promise<boolean> {
    await this.freshStones();
    if (this.card !== card) return true;
    if (!this.square.askAboutTotems(ground, goAnyway)) return false;
    this.stopQueue(false);
    return true;
  }

  /** Loads the team and has it vouched for. False when nobody waits for it any more. */
  private async musterWatch(ground: TeamGround, stillWanted: () => boolean): Promise<boolean> {
    await this.server.loadTeam(ground);
    if (stillWanted()) await this.server.vouchWatch(ground);
    return stillWanted();
  }

  private hasRoomForCard(): boolean {
    return !this.card && !this.closed;
  }

  private openCard(kind: Card['kind'], title: string, text: string): Card {
    this.closePrompt();
    this.card = { kind, notice: this.square.showCard(title, text, () => this.stopQueue(true)) };
    return this.card;
  }

  private finish(card: Card, text: string): void {
    if (this.card !== card || card.done) return;
    card.done = true;
    card.notice.fail(text);
  }

  private stopQueue(cancel: boolean): void {
    const { card } = this;
    if (!card) return;
    this.card = undefined;
    card.unwatch?.();
    card.notice.close();
    if (!cancel) return;
    if (card.kind === 'queue') this.server.cancelQueue();
    else if (!card.done) void this.challenges.cancelChallenge();
  }
}

/** The browser's own words for a lost connection mean nothing to a player. */
function why(error: unknown): { why: string } {
  return { why: isNetworkError(error) ? translate('no connection to the server') : messageOf(error) };
}

// The tokens that the server keeps for the player, and their way into a wallet: link it, ask, claim.
import { shortAddress } from '../../account/address.ts';
import { linkWallet } from '../../account/wallet-login.ts';
import { translate } from '../../i18n/translate.ts';
import { isNetworkError, isUserRejection, messageOf, serverErrorText } from '../../net/calls/failures.ts';
import { server } from '../../net/calls/server.ts';
import type { PaymentStep } from '../../net/chain/payment.ts';
import { playerStore } from '../../net/player-store.ts';
import type { Token, WalletInfo, Withdrawal } from '../../net/types.ts';
import { claimWithdrawal, isOnItsWay } from '../../net/village/payments.ts';
import { formatQud, unitsOf } from '../../tables/tokens.ts';
import type { Visit } from '../../ui/screen/visit.ts';

/**
 * The order is also that of the buttons: wallet-panel.ts puts index 0 on the left and any other on
 * the right, so its layout holds just two.
 */
export const tokens: readonly Token[] = ['zek', 'qud'];

/**
 * 'plain' goes with facts from the last reading, 'good' and 'bad' with the purse's own words. The
 * reason for a failed reading is 'bad' as well.
 */
export interface StatusLine {
  text: string;
  tone: 'good' | 'bad' | 'plain';
}

/**
 * `changed` asks for a redraw from the purse's current fields; nothing is passed along, so the
 * listener has to read them again.
 */
export interface PurseListener {
  changed(): void;
  sound(name: 'select' | 'tick' | 'nope'): void;
}

export const noConnection = (): string => translate('No connection, so the server cannot be told.');

const amountText = (amount: string, token: Token): string => `${formatQud(amount)} ${token.toUpperCase()}`;

/**
 * Any status besides the three named ends in the last line, so a new status needs a branch above
 * it.
 */
function requestLine({ amount, token, status }: Withdrawal): string {
  const what = amountText(amount, token);
  if (status === 'pending')
    return translate('{what} asked for: waiting for the Gods to approve it.', { what });
  if (status === 'approved')
    return translate('{what} approved: press Claim to send it to your wallet.', { what });
  if (status === 'paid') return translate('{what} sent to your wallet.', { what });
  return translate('{what} was turned down; it is back in your balance.', { what });
}

/**
 * Any step other than 'wallet' and 'confirm' gets the signing text, 'sign' among them.
 */
function stepText(at: PaymentStep): string {
  if (at === 'wallet') return translate('Confirm it in your wallet. You pay the network fee.');
  return at === 'confirm'
    ? translate('Sent. Waiting for the chain...')
    : translate('Getting the claim signed...');
}

/** For one visit. */
export class Purse {
  /**
   * Undefined until a first reading succeeds. A later failure leaves it as it was, so it can be
   * out of date while `whyUnread` is set.
   */
  info: WalletInfo | undefined;
  /** The two tokens are offered. */
  choosing = false;
  /**
   * Raised before the first wait in `claim`, so a second press in the meantime returns at once.
   */
  claiming = false;
  linking = false;
  /**
   * Tokens whose request has been sent but not yet answered. The server's list cannot show these,
   * so `isOpen` looks at both.
   */
  private readonly asking = new Set<Token>();
  /** The purse's own word, which stays until the next. */
  private note: StatusLine | undefined;
  /** The last reading failed: `info` is what was known before. */
  private whyUnread: string | undefined;

  constructor(
    private readonly visit: Visit,
    private readonly listener: PurseListener,
  ) {}

  // What it shows

  /** Nothing while the purse is unread: it may have been claimed since. */
  get approved(): Withdrawal | undefined {
    if (this.whyUnread) return undefined;
    return this.info?.requests.find(({ status }) => status === 'approved');
  }

  /**
   * The first that applies wins: the purse's own note, the reason for a failed reading, the first
   * request in the list, then the word on drops. A note therefore hides a request until it is set
   * to undefined.
   */
  get statusLine(): StatusLine | undefined {
    const { note, info, whyUnread } = this;
    if (note) return note;
    if (whyUnread) return { text: whyUnread, tone: 'bad' };
    if (!info) return undefined;
    const [first] = info.requests;
    if (first) return { text: requestLine(first), tone: 'plain' };
    return info.drops ? undefined : { text: translate('ZEK drops are not on yet.'), tone: 'plain' };
  }

  holds(token: Token): boolean {
    return unitsOf(this.info?.[token]) > 0n;
  }

  /**
   * One open withdrawal per token: a pending or approved one blocks the next, a paid or rejected
   * one does not. The two tokens do not block each other.
   */
  isOpen(token: Token): boolean {
    const isWaiting = (one: Withdrawal): boolean =>
      one.token === token && ['pending', 'approved'].includes(one.status);
    return this.asking.has(token) || (this.info?.requests.some(isWaiting) ?? false);
  }

  // What the player does

  async load(): Promise<void> {
    // A failed reading is stored as text and not thrown, so callers have to look at `whyUnread` or
    // `info` afterwards. Only a success clears the reason.
    try {
      this.info = await this.visit.whileHere(server.walletGet());
      this.whyUnread = undefined;
    } catch (error) {
      this.whyUnread = serverErrorText(error);
    }
    this.listener.changed();
    // An earlier visit has claimed it, and this one tells how that ends.
    const { approved } = this;
    // `claim` itself ends with a `load`, which can come back to this line. `claiming` is still
    // true then, so the inner call returns at once and no loop starts.
    if (approved && isOnItsWay(`withdrawal ${approved.id}`)) void this.claim(approved.id);
  }

  async chooseToken(): Promise<void> {
    // A function and not a stored value, because `load` changes both fields and the check after it
    // must see the new state.
    const isUnread = (): boolean => !this.info || this.whyUnread !== undefined;
    if (playerStore.online && isUnread()) await this.load();
    // Asked again after the wait: the reading may have failed, or the connection may have gone
    // meanwhile.
    if (!playerStore.online || !this.info || isUnread()) return this.refuse(noConnection());
    // It has come to light only now, and is claimed with this very button.
    if (this.approved) return this.setNote(undefined);
    // Linking comes before the balance check, so a player without a wallet is led to link one even
    // with nothing to withdraw.
    if (!this.info.wallet) return this.link();
    if (!tokens.some((token) => this.holds(token)))
      return this.refuse(translate('There is nothing to withdraw yet.'));
    this.choosing = true;
    this.listener.sound('tick');
    const wallet = shortAddress(this.info.wallet);
    this.say(translate('Withdraw which? All of it goes to {wallet}, once the Gods approve.', { wallet }));
  }

  async withdraw(token: Token): Promise<void> {
    if (!this.info) return;
    // This comes before the balance check because an accepted request can leave the balance at 0,
    // and "already open" is then the fitting answer.
    if (this.isOpen(token)) return this.refuse(translate('A withdrawal of that is already open.'));
    if (!this.holds(token)) return this.refuse(translate('There is none of that to withdraw.'));
    // Built before the call: the answer replaces `info`, and the balance in it may be 0 by then.
    const what = amountText(this.info[token], token);
    this.choosing = false;
    // Has to stand before the wait. Two quick presses then send one request, since the second
    // finds the token open.
    this.asking.add(token);
    try {
      this.info = await this.visit.whileHere(server.withdrawalRequest(token));
      // Taken out before the note is set, because setting the note redraws the buttons, which ask
      // `isOpen`.
      this.asking.delete(token);
      this.succeed(translate('Asked for {what}. You will get a message when the Gods approve it.', { what }));
    } catch (error) {
      this.asking.delete(token);
      const why = isNetworkError(error) ? serverErrorText(error) : messageOf(error);
      this.refuse(why || translate('The server did not answer. Nothing was asked.'));
      // It may be only the answer that was lost.
      await this.load();
      // If the reading finds the token open after all, the error note would contradict it.
      // Dropping the note lets `statusLine` speak from the list.
      if (this.isOpen(token)) this.setNote(undefined);
    }
  }

  async link(): Promise<void> {
    if (this.linking) return;
    if (!playerStore.online) return this.refuse(noConnection());
    this.linking = true;
    this.succeed(translate('Your wallet will ask you to sign a message. It costs nothing.'));
    try {
      const wallet = await this.visit.whileHere(linkWallet());
      // Filled in before the reading, so the address is known even if that reading fails.
      if (this.info) this.info = { ...this.info, wallet };
      await this.load();
      this.linking = false;
      this.say(translate('Linked: withdrawals go to {wallet}.', { wallet: shortAddress(wallet) }));
    } catch (error) {
      this.linking = false;
      if (isUserRejection(error)) return this.refuse(translate('You closed the wallet. Nothing was linked.'));
      // The fallback text belongs to the second branch only: a network error uses
      // `serverErrorText` alone, any other error its own message or, if that is empty, the general
      // one.
      this.refuse(
        isNetworkError(error) ? serverErrorText(error) : messageOf(error) || translate('That did not work.'),
      );
    }
  }

  async claim(id: number): Promise<void> {
    if (this.claiming) return;
    this.claiming = true;
    // A claim begun on an earlier visit is already past this step, so it is joined without the
    // sound and the signing text. The key has to be spelled as in `load`.
    if (!isOnItsWay(`withdrawal ${id}`)) this.succeed(stepText('sign'));
    const outcome = await this.visit.whileHere(claimWithdrawal(id, (at) => this.say(stepText(at))));
    // Three ends: done, sent but not yet settled, and refused. The middle one is told without the
    // refusal sound, since the claim may still succeed.
    if (outcome.ok) this.succeed(translate('Claimed. It is in your wallet.'));
    else if (outcome.sent) this.say(outcome.why);
    else this.refuse(outcome.why);
    await this.load();
    // The list may be older than the claim, and a second one would only cost the player another fee.
    if (outcome.ok || outcome.sent) this.markPaid(id);
    // Lowered only after the reading and the mark. Until then the button says that it is claiming,
    // even if the fresh list still calls the request approved.
    this.claiming = false;
    this.listener.changed();
  }

  /**
   * Changes a copy held here, not the server's list, so the mark lasts until the next successful
   * reading replaces `info`.
   */
  private markPaid(id: number): void {
    const { info } = this;
    if (!info) return;
    const requests = info.requests.map((one) => (one.id === id ? { ...one, status: 'paid' } : one));
    this.info = { ...info, requests };
  }

  private setNote(note: StatusLine | undefined): void {
    this.note = note;
    // The note is kept even after the visit has ended; only the redraw is left out, as the screen
    // may be gone.
    if (this.visit.open) this.listener.changed();
  }

  /**
   * Silent, for progress such as the steps of a claim. `succeed` is the same with a sound.
   */
  private say(text: string): void {
    this.setNote({ text, tone: 'good' });
  }

  private succeed(text: string): void {
    this.listener.sound('select');
    this.say(text);
  }

  private refuse(text: string): void {
    this.listener.sound('nope');
    this.setNote({ text, tone: 'bad' });
  }
}

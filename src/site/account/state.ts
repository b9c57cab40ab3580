// What the account page shows, and everything that can be done there.
import { linkWallet } from '../../account/wallet-login.ts';
import { shortAddress } from '../../account/address.ts';
import { translate } from '../../i18n/translate.ts';
import { claimWithdrawal, isOnItsWay, type Claimed } from '../../net/chain/claims.ts';
import { failureText, isUserRejection } from '../../net/calls/failures.ts';
import { needsProof } from '../../net/identity/identity.ts';
import type { PaymentStep } from '../../net/chain/payment.ts';
import { server } from '../../net/calls/server.ts';
import type { AccountAnswer, PlayerSummary, Prize, Token, WalletInfo, Withdrawal } from '../../net/types.ts';
import { formatTokenAmount } from './format.ts';
import { storeProfile } from './profile.ts';
import { accountSignIn, walletSignIn } from './sign-in.ts';

/**
 * Every field is optional because the view begins empty and each state fills in only what it has.
 * Without `wallet`, the wallet could not be read or has not been read yet.
 */
export interface View {
  me?: PlayerSummary;
  wallet?: WalletInfo;
  prizes?: readonly Prize[];
  loading?: boolean;
  /** What is being done; nothing can be pressed meanwhile. */
  busy?: string;
  note?: { text: string; bad: boolean };
}

/**
 * Importers read this as a live binding, so they must look at `view` anew after each change. A
 * change replaces the object through `show` and does not alter it in place, or nothing would be
 * redrawn.
 */
export let view: View = {};
let draw = (): void => {};

/** Called after every change. */
export function onViewChange(redraw: () => void): void {
  // There is room for one listener: a later call takes the place of the earlier one.
  draw = redraw;
}

export function show(next: View): void {
  view = next;
  draw();
}

const good = (text: string) => ({ text, bad: false });
const bad = (error: unknown) => ({ text: failureText(error), bad: true });

/** `note` is still to be read when the page is there. */
export async function loadAccountPage(note?: View['note']): Promise<void> {
  // Drops everything shown before, so nothing of an earlier player stays on the page while the new
  // data loads.
  show({ loading: true });
  try {
    // Only a failing `meGet` fails the whole page. Without the wallet the page is shown lacking
    // that part, and failed prizes become an empty list.
    const [me, wallet, prizes] = await Promise.all([
      server.meGet(),
      server.walletGet().catch(() => undefined),
      server.prizesGet().catch(() => []),
    ]);
    storeProfile({ name: me.player.display_name, wallet: wallet?.wallet ?? null });
    // `followClaims` runs before `show`, but its `then` callbacks can run only after this
    // statement, so they find the wallet already in `view`.
    show({ me, prizes, ...(wallet && { wallet: followClaims(wallet) }), ...(note && { note }) });
  } catch (error) {
    const signInAgain = translate('Your village is safe. Sign in again, and the gate opens.');
    show({ note: needsProof() ? { text: signInAgain, bad: false } : bad(error) });
  }
}

/** Shows what is going on, then how it ended; the rest of the page stays. `refused` is for a closed wallet. */
async function act(busy: string, refused: string, job: () => Promise<Partial<View>>): Promise<void> {
  // One action at a time: a second press while something runs returns at once, and its job never
  // starts.
  if (view.busy) return;
  const { note: _old, ...rest } = view;
  show({ ...rest, busy });
  let outcome: Partial<View>;
  try {
    outcome = await job();
  } catch (error) {
    outcome = { note: isUserRejection(error) ? { text: refused, bad: true } : bad(error) };
  }
  // Takes the view as it is now and not `rest` from above, because the job or a followed claim may
  // have called `show` meanwhile. Spreading `rest` would undo that change.
  const { busy: _done, ...now } = view;
  show({ ...now, ...outcome });
}

const signText = () => translate('Your wallet will ask you to sign a message. It costs nothing.');
const nothingSent = () => translate('You closed the wallet. Nothing was sent.');

export async function runSiteSignIn(route: 'wallet' | 'account', answer?: AccountAnswer): Promise<void> {
  if (view.busy) return;
  const accountText = answer ? 'Checking that with Selka Account...' : 'Opening Selka Account...';
  // Replaces the whole view, unlike `act`: nothing on the page before signing in is kept, and
  // `loadAccountPage` builds it anew afterwards.
  show({ busy: route === 'wallet' ? signText() : translate(accountText) });
  try {
    await (route === 'wallet' ? walletSignIn() : accountSignIn(answer));
  } catch (error) {
    // Only the wallet route can end in a closed wallet; on the account route every error gets its
    // own failure text.
    const closed = route === 'wallet' && isUserRejection(error);
    show({ note: closed ? { text: nothingSent(), bad: true } : bad(error) });
    return;
  }
  await loadAccountPage();
}

export async function askWithdrawal(
  token: Token,
  confirm: (question: string) => Promise<boolean>,
): Promise<void> {
  const { wallet } = view;
  if (!wallet?.wallet) return;
  const question = translate(
    'Ask to withdraw all your {token} ({n}) to {wallet}? The Gods (the Ombrel Tarnwick team) check and approve it by hand; you will get a message when you can claim it.',
    { token: token.toUpperCase(), n: formatTokenAmount(wallet[token]), wallet: wallet.wallet },
  );
  // Asked before `act` begins, so the page is not busy while the question is open, and a no leaves
  // the view untouched.
  if (!(await confirm(question))) return;
  const asked = good(
    translate('Asked. The Gods will look at it; you will get a message when you can claim it.'),
  );
  await act(translate('Asking...'), nothingSent(), async () => {
    try {
      return { wallet: await server.withdrawalRequest(token), note: asked };
    } catch (error) {
      // It may be only the answer that was lost.
      const now = await server.walletGet().catch(() => undefined);
      // If the second read fails too, nothing is known about the request, so the first error goes
      // on to `act`, which turns it into the note.
      if (!now) throw error;
      return { wallet: now, note: hasOpen(now, token) ? asked : bad(error) };
    }
  });
}

/** Asked for and not paid yet. */
export const isOpen = ({ status }: Withdrawal): boolean => status === 'pending' || status === 'approved';

export const hasOpen = ({ requests }: WalletInfo, token: Token): boolean =>
  requests.some((request) => request.token === token && isOpen(request));

/** What an earlier page has claimed is not offered again: this one waits for how it ends. */
function followClaims(wallet: WalletInfo): WalletInfo {
  // The key `withdrawal 7` for request 7 must match the one that the claims module keeps its
  // claims under.
  const sent = wallet.requests.map(({ id }) => Number(id)).filter((id) => isOnItsWay(`withdrawal ${id}`));
  for (const id of sent) {
    // Not awaited, so the page appears at once and the result is filled in later. By then the
    // wallet may have been read again, which is why the callback starts from the current `view`.
    void claimWithdrawal(id, () => {}).then((end) => {
      if (view.wallet) show({ ...view, wallet: afterClaim(view.wallet, id, end) });
    });
  }
  return sent.reduce((info, id) => withStatus(info, id, onItsWay), wallet);
}

/**
 * A step without a text here leaves the current busy text standing.
 */
const claimSteps: Partial<Record<PaymentStep, string>> = {
  wallet: 'Confirm the claim in your wallet. You pay the network fee.',
  confirm: 'Waiting for the chain...',
};

export function claimOnPage(request: number): Promise<void> {
  return act(translate('Getting the signed approval...'), nothingSent(), async () => {
    const paid = await claimWithdrawal(request, (at) => {
      const text = claimSteps[at];
      // Changes only the busy text in the middle of `act`, which removes it when the job ends.
      if (text) show({ ...view, busy: translate(text) });
    });
    // A failed read must not turn a finished claim into an error, so the wallet already shown is
    // used instead.
    const wallet = await server.walletGet().catch(() => view.wallet);
    // A claim that was sent but has not ended well gets an ordinary note and not a bad one, since
    // it may still go through.
    return {
      note: paid.ok
        ? good(translate('Claimed. It is in your wallet.'))
        : { text: paid.why, bad: paid.sent !== true },
      ...(wallet && { wallet: afterClaim(wallet, request, paid) }),
    };
  });
}

/**
 * A status made on this page. `isOpen` does not count it, and `withStatus` must know it to be able
 * to replace it later.
 */
const onItsWay = 'sent to your wallet';

/** The list may be older than the claim, and a second one would only cost the player another fee. */
function afterClaim(wallet: WalletInfo, claimed: number, end: Claimed): WalletInfo {
  if (end.ok) return withStatus(wallet, claimed, 'paid');
  // A claim that never went out goes back to `approved`, so it can be tried again.
  return withStatus(wallet, claimed, end.sent ? onItsWay : 'approved');
}

/**
 * Only a request that is `approved` or on its way is changed. If the server's list already says
 * `paid`, a late result with `sent` cannot set it back.
 */
function withStatus(wallet: WalletInfo, id: number, status: string): WalletInfo {
  const isOpenClaim = (request: Withdrawal): boolean =>
    Number(request.id) === id && ['approved', onItsWay].includes(request.status);
  const requests = wallet.requests.map((request) =>
    isOpenClaim(request) ? { ...request, status } : request,
  );
  return { ...wallet, requests };
}

export function linkOnPage(): Promise<void> {
  return act(signText(), translate('You closed the wallet. Nothing was linked.'), async () => {
    const address = await linkWallet();
    storeProfile({ name: view.me?.player.display_name ?? '', wallet: address });
    // Used if the wallet cannot be read after linking: the old figures with the new address. With
    // no wallet in the view it is undefined, and the outcome then leaves the wallet out.
    const before = view.wallet && { ...view.wallet, wallet: address, linked: true };
    const wallet = await server.walletGet().catch(() => before);
    const note = good(translate('Linked: withdrawals go to {wallet}.', { wallet: shortAddress(address) }));
    return { note, ...(wallet && { wallet }) };
  });
}

/**
 * If reading fails, `act` keeps the wallet shown before and only adds the note.
 */
export const readTokens = (): Promise<void> =>
  act(translate('Reading your village...'), '', async () => ({ wallet: await server.walletGet() }));

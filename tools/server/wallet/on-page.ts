// Puts the stand-in wallet on a page that has no wallet. Its key is worth nothing, and stays in this browser profile.
// "?wallet=yes", "no" or "late" answers every question that way; "?wallet=none" leaves the page without a wallet.
import { freshWalletState, makeStandInWallet, type WalletState } from './stand-in-wallet.ts';
import { askInWindow } from './window.ts';

const storageKey = 'stand-in-wallet';

function keptState(): WalletState {
  try {
    return { ...freshWalletState(), ...JSON.parse(localStorage.getItem(storageKey) ?? '{}') };
  } catch {
    return freshWalletState();
  }
}

function keep(state: WalletState): void {
  try {
    localStorage.setItem(storageKey, JSON.stringify(state));
  } catch {
    // It lasts as long as the page, then.
  }
}

const wish = new URLSearchParams(location.search).get('wallet');

if (!('selkaWallet' in globalThis) && wish !== 'none') {
  const wallet = makeStandInWallet(location.origin, keptState());
  const { request } = wallet;
  const always = (['yes', 'no', 'late'] as const).find((decision) => decision === wish);
  wallet.decide = (question) => always ?? askInWindow(question, wallet.address());
  wallet.request = (call) => request(call).finally(() => keep(wallet.state));
  keep(wallet.state);
  Object.assign(globalThis, { selkaWallet: wallet });
}

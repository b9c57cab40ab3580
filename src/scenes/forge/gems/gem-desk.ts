// The player's gems during one visit: reading them, minting, selling back, the faucet and the sockets. Nothing here
// is drawn.
import { translate } from '../../../i18n/translate.ts';
import { failureText, walletErrorText } from '../../../net/calls/failures.ts';
import { server } from '../../../net/calls/server.ts';
import {
  dripTestQud,
  mintGemOnChain,
  readFaucetStatus,
  readTokenBalance,
  sellGemOnChain,
  type FaucetStatus,
} from '../../../net/chain/gems.ts';
import { mayStillLand, type SignerKind } from '../../../net/chain/wallet.ts';
import { playerStore } from '../../../net/player-store.ts';
import type { Gem, GemState } from '../../../net/types.ts';
import type { Standing } from '../../shared/record-watch.ts';
import { gemKind, type GemMeans } from './gem-list.ts';

export interface DeskSide {
  signer(): SignerKind | undefined;
  render(): void;
  /** Never settles once the player has left. */
  wait(ms: number): Promise<void>;
}

export type MintStep = 'approve' | 'mint' | 'chain';

/** Without `token` it is paid for, but the server has not seen it yet. */
export interface Minted {
  rarity: number;
  token?: string;
}

const lookFor = { times: 6, everyMs: 2500 };
const watch = { times: 12, everyMs: 5000 };

export class GemDesk {
  state: GemState | undefined;
  note: { text: string; bad: boolean } | undefined;
  /** Token of the selected gem. */
  picked: string | undefined;
  busy = false;
  private balance: bigint | undefined;
  private faucet: FaucetStatus | undefined;
  private watches = 0;

  constructor(private readonly side: DeskSide) {}

  get gems(): readonly Gem[] {
    return this.state?.gems ?? [];
  }

  get standing(): Standing<GemState> {
    if (this.state) return { is: 'there', answer: this.state };
    return { is: this.note?.bad ? 'failed' : 'asking', text: this.note?.text ?? '' };
  }

  means(): GemMeans {
    const { state, faucet, busy } = this;
    return {
      state,
      faucet,
      busy,
      balance: this.balance?.toString(),
      canSign: this.side.signer() !== undefined,
    };
  }

  /** Whatever cannot be read stays as it was. A `quiet` read that fails leaves the note alone. */
  async load(quiet = false): Promise<void> {
    try {
      if (!playerStore.online) throw new Error('The forge needs a connection.');
      const state = await server.gemsStateGet();
      this.state = state;
      if (!this.busy && this.note?.bad) this.note = undefined;
      const { wallet, qud, faucet } = state;
      if (!wallet) this.balance = 0n;
      if (wallet && qud) this.balance = await readTokenBalance(qud, wallet).catch(() => this.balance);
      if (wallet && faucet) this.faucet = await readFaucetStatus(faucet, wallet).catch(() => this.faucet);
    } catch (error) {
      if (!this.busy && !quiet) this.note = { text: failureText(error), bad: true };
    }
    this.side.render();
  }

  /** For a transaction that may land late. A new watch takes the place of the old. */
  private async watchChain(): Promise<void> {
    const mine = ++this.watches;
    for (let n = 0; n < watch.times; n++) {
      await this.side.wait(watch.everyMs);
      if (mine !== this.watches) return;
      if (!this.busy) await this.load(true);
    }
  }

  /** One action at a time. Nothing when it has failed, and the note says why. */
  private async act<Answer>(
    note: string | undefined,
    work: () => Promise<Answer>,
  ): Promise<Answer | undefined> {
    if (this.busy) return undefined;
    this.busy = true;
    this.note = note === undefined ? undefined : { text: note, bad: false };
    this.side.render();
    try {
      return await work();
    } catch (error) {
      if (mayStillLand(error)) void this.watchChain();
      await this.load();
      this.note = { text: walletErrorText(error), bad: true };
      return undefined;
    } finally {
      this.busy = false;
      this.side.render();
    }
  }

  async mint(step: (at: MintStep) => void): Promise<Minted | undefined> {
    const signer = this.side.signer();
    if (!signer) return undefined;
    const before = new Set(this.gems.map(({ token }) => token));
    const newGem = (): Gem | undefined => this.gems.find(({ token }) => !before.has(token));
    return this.act(undefined, async () => {
      const order = await server.gemMintOrder();
      await mintGemOnChain(signer, order, step);
      // It is paid for: from here on, a read that fails only means that the gem has not been seen yet.
      step('chain');
      for (let n = 0; n < lookFor.times && !newGem(); n++) {
        if (n > 0) await this.side.wait(lookFor.everyMs);
        await this.load();
      }
      const { rarity, token } = newGem() ?? { rarity: order.rarity, token: undefined };
      if (token === undefined) void this.watchChain();
      else this.picked = token;
      const text = translate('Minted: {gem}. It is in your wallet.', { gem: gemKind(rarity).name });
      this.note = { text, bad: false };
      return { rarity, token };
    });
  }

  // Each of these answers whether it worked.

  async sellBack(token: string): Promise<boolean> {
    const [signer, { chainId, wallet, contract, buyback = 0 } = {}] = [this.side.signer(), this.state];
    if (!signer || !chainId || !wallet || !contract) return false;
    return this.send(
      translate('Selling gem #{id} back...', { id: token }),
      () => sellGemOnChain(signer, chainId, wallet, contract, token),
      translate('Sold back. {n} QUD is in your wallet.', { n: buyback }),
    );
  }

  async drip(): Promise<boolean> {
    const [signer, { chainId, wallet, faucet } = {}] = [this.side.signer(), this.state];
    if (!signer || !chainId || !wallet || !faucet) return false;
    const drip = () => dripTestQud(signer, chainId, wallet, faucet);
    return this.send(undefined, drip, translate('100 test QUD is in your wallet.'));
  }

  private async send(
    before: string | undefined,
    transact: () => Promise<void>,
    after: string,
  ): Promise<boolean> {
    const sent = await this.act(before, async () => {
      await transact();
      await this.load();
      this.note = { text: after, bad: false };
      return true;
    });
    return sent ?? false;
  }

  set(token: string, stone: string, socket: number): Promise<boolean> {
    return this.socketCall(() => server.gemSet(token, stone, socket));
  }

  takeOut(token: string): Promise<boolean> {
    return this.socketCall(() => server.gemTakeOut(token));
  }

  private async socketCall(call: () => Promise<{ gems: readonly Gem[] }>): Promise<boolean> {
    const done = await this.act(undefined, async () => {
      const { gems } = await call();
      if (this.state) this.state = { ...this.state, gems };
      return true;
    });
    return done ?? false;
  }
}

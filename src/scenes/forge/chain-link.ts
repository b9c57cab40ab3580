// The forge's side of the test network: whose wallet it is, which stones it holds, and their ways out and home.
import { server } from '../../net/calls/server.ts';
import { readChainStones, type StoneToken } from '../../net/chain/reads.ts';
import {
  bringHome,
  finishStoneJourneys,
  reclaim,
  sendOut,
  type JourneyEnd,
  type Traveller,
} from '../../net/chain/stone-journeys.ts';
import { hasWalletExtension, signerKind, type SignerKind } from '../../net/chain/wallet.ts';
import { stonesConfigured } from '../../net/config.ts';
import { currentSession } from '../../net/identity/session.ts';
import { playerStore } from '../../net/player-store.ts';
import { told } from '../../net/told.ts';
import { sfx } from '../../ui/audio.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import type { Speech } from './speech.ts';
import type { ShelfStone } from './stones.ts';

/** The forge, as far as it concerns whoever travels. */
export interface ChainSide {
  readonly screen: MenuScreen;
  readonly speech: Speech;
  /** Nothing new may begin. */
  readonly locked: boolean;
  /** Whom the action under way is waiting for. */
  busy: 'server' | 'wallet' | undefined;
  /** Id of the selected stone. */
  picked: string | undefined;
  render(): void;
  stones(): ShelfStone[];
}

export class ChainLink {
  held: readonly StoneToken[] = [];
  /** The chain is being read. */
  asking = false;
  /** The wallet that the server has linked to this village; `null` for none, absent until it has said. */
  private villageWallet: string | null | undefined;
  /** A reclaim that has failed is not asked again during this visit. */
  private readonly reclaiming = new Set<string>();

  constructor(private readonly forge: ChainSide) {}

  get wallet(): string | undefined {
    const { mode, address } = currentSession(this.forge.screen.scene);
    return this.villageWallet ?? (mode === 'wallet' ? address : undefined);
  }

  get signer(): SignerKind | undefined {
    if (this.villageWallet) return hasWalletExtension() ? 'extension' : undefined;
    const { mode, via } = currentSession(this.forge.screen.scene);
    return signerKind(via, mode === 'wallet');
  }

  get canSend(): boolean {
    return stonesConfigured && this.signer !== undefined;
  }

  /** A read that fails keeps what was known. */
  async refresh(): Promise<void> {
    const { screen, render } = this.forge;
    if (playerStore.online && this.villageWallet === undefined) {
      const info = await screen.whileHere(server.walletGet().catch(() => undefined));
      this.villageWallet = info?.wallet?.toLowerCase() ?? null;
    }
    const { wallet } = this;
    if (wallet && stonesConfigured) {
      this.asking = true;
      render();
      await screen.whileHere(finishStoneJourneys());
      this.held = await screen.whileHere(readChainStones(wallet).catch(() => this.held));
      this.asking = false;
    }
    render();
  }

  sendOut(stone: string): Promise<void> {
    return this.travel((traveller) => sendOut(traveller, stone));
  }

  bringHome(token: string): Promise<void> {
    return this.travel(async (traveller) => {
      const before = new Set(told().stones?.stones.map(({ id }) => id));
      const end = await bringHome(traveller, token);
      if (end.ok) {
        this.held = this.held.filter((one) => one.token !== token);
        this.forge.picked = told().stones?.stones.find(({ id }) => !before.has(id))?.id;
      }
      return end;
    });
  }

  /** The journey goes on when the player leaves; only its words stop. */
  private async travel(go: (traveller: Traveller) => Promise<JourneyEnd>): Promise<void> {
    const { forge, signer, wallet } = this;
    if (forge.locked || !signer || !wallet) return;
    const step: Traveller['step'] = (text, waitsFor) => {
      if (!forge.screen.open) return;
      forge.busy = waitsFor;
      forge.speech.say(text, 'waiting');
      forge.render();
    };
    sfx.select();
    forge.busy = 'wallet';
    forge.render();
    const { ok, text } = await forge.screen.whileHere(go({ signer, wallet, step }));
    forge.speech.say(text, ok ? 'news' : 'bad');
    if (ok) sfx.mint();
    else sfx.nope();
    // Until the chain is read, a stone that has just gone out is on no list: the screen keeps still.
    forge.busy = 'wallet';
    await this.refresh();
    forge.busy = undefined;
    forge.render();
  }

  /** Called every second. */
  reclaimExpired(): void {
    if (this.forge.busy) return;
    for (const { id, away } of this.forge.stones()) {
      if (away?.state !== 'exporting' || away.until > Date.now() || this.reclaiming.has(id)) continue;
      this.reclaiming.add(id);
      void this.forge.screen.whileHere(reclaim(id)).then((settled) => {
        if (settled) this.reclaiming.delete(id);
        return this.refresh();
      });
    }
  }
}

// A running game server for tests, and players who reach it through the page's own functions.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { onTestFinished, vi } from 'vitest';
import { WebSocket } from 'ws';
import type { MatchRoom } from '../../src/net/match/room.ts';
import type { ServerCalls } from '../../src/net/calls/operations.ts';
import type { PlayerStore } from '../../src/net/player-store.ts';
import type * as forge from '../../src/net/village/forge.ts';
import type * as payments from '../../src/net/village/payments.ts';
import type { HeroRecord } from '../../src/net/types.ts';
import type { OpenedReplay } from '../../src/replays/open.ts';
import { WATCH_ROSTER } from '../../src/td/content/watch.ts';
import { chainSettings } from './chain/networks.ts';
import { doChores } from './chores.ts';
import type { Clock } from './clock.ts';
import { listen, type Running } from './listen.ts';
import { playerById, type Player } from './players/player.ts';
import { makeStandInWallet, type StandInWallet } from './wallet/stand-in-wallet.ts';
import { transact } from './world.ts';

// Node 20 has no WebSocket of its own.
globalThis.WebSocket ??= WebSocket as never;

export type { Running };

/** Only the test moves it, so that nothing depends on how busy the machine is. */
function stillClock(): Clock {
  let time = Date.now();
  return {
    now: () => time,
    set: (to) => {
      time = to;
    },
    advance: (ms) => {
      time += ms;
    },
  };
}

/** Without a folder everybody begins anew, and nothing is left afterwards. */
export async function runServer(kept?: string): Promise<Running> {
  const folder = kept ?? mkdtempSync(join(tmpdir(), 'tarnwick-test-'));
  const running = await listen(folder, stillClock());
  const stop = async (): Promise<void> => {
    await running.stop();
    if (!kept) rmSync(folder, { recursive: true, force: true });
  };
  return { ...running, stop };
}

export interface TestPlayer {
  server: ServerCalls;
  store: PlayerStore;
  forge: typeof forge;
  payments: typeof payments;
  id: string;
  /** Joins a match's channel. */
  join(match: string): Promise<MatchRoom | null>;
  /** Trades the refresh token, as the page does when the access token runs out. */
  renew(): Promise<unknown>;
  accessToken(): Promise<string | null>;
  replay(path: string): Promise<Blob>;
  replayRows(match: string): Promise<unknown[]>;
}

/** Each player has the page's modules to themselves, and so their own session. */
export async function newPlayer({ address, key }: Running): Promise<TestPlayer> {
  vi.resetModules();
  vi.stubGlobal('__gameServer', { address, key, settings: chainSettings(address) });
  const { server } = await import('../../src/net/calls/server.ts');
  const { playerStore: store } = await import('../../src/net/player-store.ts');
  const { backendClient } = await import('../../src/net/backend/backend.ts');
  const { joinMatchChannel } = await import('../../src/net/match/realtime-room.ts');
  const { accessToken } = await import('../../src/net/calls/transport.ts');
  const { player } = await server.meGet();
  return {
    server,
    store,
    forge: await import('../../src/net/village/forge.ts'),
    payments: await import('../../src/net/village/payments.ts'),
    accessToken,
    id: player.id,
    join: (match) => joinMatchChannel(match, { name: player.display_name, worn: {} }),
    renew: () => backendClient().renew(),
    replay: (path) => backendClient().download('replays', path),
    replayRows: (match) => backendClient().rows('replays', 'player_id,path', 'match_id', [match]),
  };
}

export interface WalletPlayer extends TestPlayer {
  /** Says yes to everything, until it is given another `decide`. */
  wallet: StandInWallet;
  address: string;
}

/** Signed in with a stand-in wallet, which is the page's from then on. With an earlier one it is that player's next page. */
export async function newWalletPlayer(
  running: Running,
  wallet = makeStandInWallet(running.address),
): Promise<WalletPlayer> {
  const guest = await newPlayer(running);
  vi.stubGlobal('selkaWallet', wallet);
  const { enterWithWallet } = await import('../../src/account/entrance.ts');
  const address = wallet.address();
  const { who, tokenHash } = await enterWithWallet(address);
  await guest.store.signInAs(who, undefined, tokenHash);
  return { ...guest, id: guest.store.myId!, wallet, address };
}

/** The page's replay code, as the player who was made last has it. */
export async function replayViewer() {
  const { isPlayedOut, startPlayback, stepPlayback } = await import('../../src/replays/playback.ts');
  return {
    ...(await import('../../src/replays/kept.ts')),
    ...(await import('../../src/replays/open.ts')),
    /** The digits that each side shown ends on. */
    watch(opened: OpenedReplay): string[] {
      if (!opened.ok) throw new Error(`not shown: ${opened.why}`);
      const playback = startPlayback(opened.start.replay, opened.start.replayOther);
      while (!isPlayedOut(playback)) stepPlayback(playback);
      return [playback.state, ...(playback.other ? [playback.other.state] : [])].map(
        playback.engine.hashState,
      );
    },
  };
}

export const watchIds: readonly string[] = WATCH_ROSTER.map(({ id }) => `watch:${id}`);

/** The server takes the creatures from the roster that it has vouched for. */
export const sentHero: HeroRecord = { bodyClass: 'beast', parts: [], name: 'Brisket', totems: [], bring: [] };

export async function befriend(a: TestPlayer, b: TestPlayer): Promise<void> {
  await a.server.friendAdd(await b.server.friendCodeGet());
  await b.server.friendAccept(a.id);
}

/** Reads or changes what the server keeps of a player, behind the calls' backs. */
export const withRecord = <Result>(
  { world }: Pick<Running, 'world'>,
  { id }: Pick<TestPlayer, 'id'>,
  work: (player: Player) => Result,
): Result => transact(world, () => work(playerById(world, id)));

/** Moves the world's clock on, and has the server do what has become due. */
export function passTime({ world }: Pick<Running, 'world'>, ms: number): void {
  world.clock.advance(ms);
  doChores(world);
}

/** A folder that goes with the test. */
export function freshFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'tarnwick-test-'));
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }));
  return folder;
}

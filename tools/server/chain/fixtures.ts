// What tests of the chain share: a server, a look into the ledger, a stone, and a season that has been won.
import { afterAll, beforeAll } from 'vitest';
import { rollFromRecord, totemRarity, type TotemRarity } from '../../../src/td/content/totems.ts';
import { runServer, withRecord, type Running, type WalletPlayer } from '../fixtures.ts';
import { enterSeasonRun } from '../wealth/seasons.ts';
import { transact } from '../world.ts';
import type { Holder } from './ledger.ts';

/** Filled before the file's first test. */
export function useServer(): Running {
  const running = {} as Running;
  beforeAll(async () => void Object.assign(running, await runServer()));
  afterAll(() => running.stop());
  return running;
}

export const onChain = ({ world }: Running, { address }: WalletPlayer): Holder =>
  transact(world, () => world.ledger.holders.get(address)!);

/** Answers its id. */
export function giveStone(running: Running, player: WalletPlayer, rarity: TotemRarity): string {
  for (let seed = 1; ; seed++) {
    const stone = { id: `${rarity}-${player.id}`, seed: String(seed), rerolls: [], energy: 7 };
    if (totemRarity(rollFromRecord(stone)) !== rarity) continue;
    withRecord(running, player, ({ stones }) => stones.push(stone));
    return stone.id;
  }
}

export function holdThisSeason(running: Pick<Running, 'world'>, player: { id: string }, wave: number): void {
  const { world } = running;
  const run = { wave, kills: 0, ticks: 0, week: 1, replay: '', finished_at: '' };
  withRecord(running, player, (me) => enterSeasonRun({ world, now: world.clock.now() }, me, 'clearing', run));
}

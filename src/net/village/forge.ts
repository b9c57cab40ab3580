// The village's totem stones and its dust: what the forge does with them, and the energy that a fight takes.
import type { TotemSlot } from '../../td/content/totems.ts';
import { server } from '../calls/server.ts';
import { stonesMirror } from '../device/mirrors.ts';
import { keys, writeJson } from '../device/storage.ts';
import { change, keep, load, told, type Failure, type Outcome } from '../told.ts';
import type { MintTicket, StonesReply } from '../types.ts';

const offlineText = 'The forge needs a connection.';

/** The device's copy stands in for a village that has not been read yet. */
export async function loadStones(): Promise<Failure> {
  const mine = told();
  const why = await load('totems_get', server.totemsGet, keepStones);
  const copy = mine === told() && !mine.stones ? stonesMirror() : undefined;
  if (copy) keepStones(copy);
  return why;
}

function keepStones(stones: StonesReply): void {
  writeJson(keys.stonesMirror, stones);
  keep({ stones, dust: stones.dust });
}

const forge = (ask: () => Promise<StonesReply>): Promise<Outcome<{ minted?: string }>> =>
  change(offlineText, ask, (reply) => {
    keepStones(reply);
    return reply.minted === undefined ? {} : { minted: reply.minted };
  });

export const mintStone = () => forge(server.totemMint);
export const chargeStone = (id: string, count = 1) => forge(() => server.totemCharge(id, count));
export const bumpStone = (id: string, slot: TotemSlot) => forge(() => server.totemBump(id, slot));
export const rerollStone = (id: string, slot: TotemSlot) => forge(() => server.totemReroll(id, slot));
export const dismantleStone = (id: string) => forge(() => server.totemDismantle(id));
export const stoneExported = (id: string, token: string) => forge(() => server.stoneExportDone(id, token));
export const cancelExport = (id: string) => forge(() => server.stoneExportCancel(id));
export const importStone = (token: string) => forge(() => server.stoneImport(token));

/** The wallet's part follows: the ticket goes to the chain, then `stoneExported` or `cancelExport`. */
export const exportStone = (id: string): Promise<Outcome<{ ticket: MintTicket }>> =>
  change(
    offlineText,
    () => server.stoneExport(id),
    async (ticket) => {
      await loadStones();
      return { ticket };
    },
  );

/** Takes the energy that a run costs the stones brought along. */
export async function burnStones(ids: readonly string[]): Promise<void> {
  if (ids.length > 0) await load('totem_burn', () => server.totemBurn(ids), keepStones);
}

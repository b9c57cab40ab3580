// The village's totem stones and its dust: what the forge does with them, and the energy that a fight takes.
import type { StoneRecord, TotemSlot } from '../../td/content/totems.ts';
import { server } from '../calls/server.ts';
import { stonesMirror } from '../device/mirrors.ts';
import { keys, writeJson } from '../device/storage.ts';
import { place } from '../orders.ts';
import { perPlayer } from '../per-player.ts';
import { stoneEnergy } from '../team/stones.ts';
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

type Stones = readonly StoneRecord[];

/** Nobody takes up another device so soon: what the smith has answered to the last order still holds. */
const holdsMs = 10_000;
const answered = perPlayer(() => ({ at: -Infinity }));

const take = (reply: StonesReply): { minted?: string } => {
  answered().at = Date.now();
  keepStones(reply);
  return reply.minted === undefined ? {} : { minted: reply.minted };
};

/** Costs or pays dust. `isDone` tells by the stones before and now; `changed` is the stone that does not stay as it was. */
function forge(
  name: string,
  ask: () => Promise<StonesReply>,
  isDone: (before: Stones, now: Stones) => boolean,
  changed?: string,
): Promise<Outcome<{ minted?: string }>> {
  // Also after the clock has been set back.
  const mayHaveChanged = changed !== undefined && Math.abs(Date.now() - answered().at) > holdsMs;
  // What this order does is unknown until its own answer comes, which may be lost.
  answered().at = -Infinity;
  const order = (): Promise<StonesReply> =>
    place({
      name,
      shown: { stones: told().stones?.stones ?? [] },
      ask,
      read: server.totemsGet,
      outcome: ({ stones: before }, now) =>
        isDone(before, now.stones) ? { ...now, minted: newcomer(before, now.stones)?.id } : undefined,
      terms: mayHaveChanged ? ({ stones }) => workOn(withId(stones, changed)) : undefined,
      refused: loadStones,
    });
  return change(offlineText, order, take);
}

const withId = (stones: Stones, id: string): StoneRecord | undefined => stones.find((one) => one.id === id);

/** What the smith has done to it. */
const workOn = (stone: StoneRecord | undefined): unknown => stone && [stone.rerolls, stone.bumps];

const newcomer = (before: Stones, now: Stones): StoneRecord | undefined =>
  now.find(({ id }) => !withId(before, id));

/** Whether there is more of something about a stone than before. */
const grown =
  (id: string, amount: (stone: StoneRecord) => number) =>
  (before: Stones, now: Stones): boolean => {
    const [old, latest] = [withId(before, id), withId(now, id)];
    return old !== undefined && latest !== undefined && amount(latest) > amount(old);
  };

export const mintStone = () =>
  forge('mint', server.totemMint, (before, now) => newcomer(before, now) !== undefined);

export const dismantleStone = (id: string) =>
  forge(
    `dismantle ${id}`,
    () => server.totemDismantle(id),
    (_, now) => !withId(now, id),
    id,
  );

export const chargeStone = (id: string, count = 1) =>
  forge(`charge ${id}`, () => server.totemCharge(id, count), grown(id, stoneEnergy));

export const bumpStone = (id: string, slot: TotemSlot) =>
  forge(
    `bump ${id} ${slot}`,
    () => server.totemBump(id, slot),
    grown(id, ({ bumps }) => bumps?.[slot] ?? 0),
    id,
  );

export const rerollStone = (id: string, slot: TotemSlot) =>
  forge(
    `reroll ${id} ${slot}`,
    () => server.totemReroll(id, slot),
    grown(id, ({ rerolls }) => rerolls.filter((reroll) => reroll.slot === slot).length),
    id,
  );

// The way to the chain and home

const travel = (ask: () => Promise<StonesReply>) => change(offlineText, ask, take);

export const stoneExported = (id: string, token: string) => travel(() => server.stoneExportDone(id, token));
export const cancelExport = (id: string) => travel(() => server.stoneExportCancel(id));
export const importStone = (token: string) => travel(() => server.stoneImport(token));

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
  if (ids.length > 0) await travel(() => server.totemBurn(ids));
}

// Claiming what the server has approved: season prizes and withdrawals, paid out on the test network.
//
// Each claim costs the player the network's fee, so one that is on its way is never sent a second time: whoever claims
// it again waits for the first. The device notes it as soon as the wallet has sent it, and until it is known how it ended.
import { isListOf, isRecord, isText, keys, readJson, writeJson } from '../device/storage.ts';
import { currentWho } from '../identity/identity.ts';
import { server } from '../calls/server.ts';
import { claimSeasonPrize, claimWithdrawalOnChain } from './payments.ts';
import { payOnChain, untilSeen, type PaymentStep } from './payment.ts';

type Step = (at: PaymentStep) => void;

/** `sent`: the wallet has sent the claim, and nobody knows yet whether it arrived. */
export type Claimed = { ok: true } | { ok: false; why: string; sent?: boolean };

/** "withdrawal 7". */
type Prize = `${'season' | 'withdrawal'} ${number}`;

// The notes

interface Note {
  who: string;
  prize: string;
  hash: string;
  /** Seconds. The approval is worth nothing afterwards, so a transaction that has got lost blocks nothing for ever. */
  deadline: number;
}

const graceSeconds = 600;

const isNote = (note: unknown): boolean =>
  isRecord(note) && [note.who, note.prize, note.hash].every(isText) && Number.isFinite(note.deadline);

function notes(): Note[] {
  const kept = readJson(keys.claims);
  return isListOf(kept, isNote) ? (kept as Note[]) : [];
}

const isAbout = (who: string, prize: Prize) => (note: Note) => note.who === who && note.prize === prize;

function forget(who: string, prize: Prize): void {
  const about = isAbout(who, prize);
  writeJson(
    keys.claims,
    notes().filter((note) => !about(note)),
  );
}

function keep(note: Note & { prize: Prize }): void {
  forget(note.who, note.prize);
  writeJson(keys.claims, [...notes(), note]);
}

const sentClaim = (prize: Prize): Note | undefined =>
  notes()
    .filter(isAbout(currentWho(), prize))
    .find(({ deadline }) => Date.now() / 1000 < deadline + graceSeconds);

// Claiming

interface Claim<Signed> {
  prize: Prize;
  sign(): Promise<Signed>;
  send(signed: Signed, sent: (hash: string) => void): Promise<string>;
  status(hash: string): Promise<{ claimed: boolean }>;
}

const arrived = ({ claimed }: { claimed: boolean }): boolean => claimed;
const refused = 'You closed the wallet. Nothing was sent.';
const slow = 'Sent, but the chain is slow to say so. It will show as claimed shortly.';

/** On this page. `step` is whoever waits now. */
const underWay = new Map<string, { step: Step; at: PaymentStep; end: Promise<Claimed> }>();

export const isOnItsWay = (prize: Prize): boolean =>
  underWay.has(`${currentWho()} ${prize}`) || sentClaim(prize) !== undefined;

function claim<Signed extends { deadline: number }>(order: Claim<Signed>, step: Step): Promise<Claimed> {
  const name = `${currentWho()} ${order.prize}`;
  const first = underWay.get(name);
  if (first) {
    first.step = step;
    step(first.at);
    return first.end;
  }
  const mine = { step, at: 'sign' as PaymentStep, end: Promise.resolve<Claimed>({ ok: true }) };
  const tell = (at: PaymentStep): void => {
    mine.at = at;
    mine.step(at);
  };
  underWay.set(name, mine);
  mine.end = claimOnce(order, tell).finally(() => underWay.delete(name));
  return mine.end;
}

async function claimOnce<Signed extends { deadline: number }>(
  { prize, sign, send, status }: Claim<Signed>,
  step: Step,
): Promise<Claimed> {
  const who = currentWho();
  const sent = sentClaim(prize);
  if (sent) step('confirm');
  const end = await (sent
    ? untilSeen({ hash: sent.hash, status, arrived, slow })
    : payOnChain({
        step,
        first: 'sign',
        sign,
        send: (signed, told) =>
          send(signed, (hash) => {
            keep({ who, prize, hash, deadline: Number(signed.deadline) });
            told(hash);
          }),
        status: (_signed, hash) => status(hash),
        arrived,
        refused,
        slow,
      }));
  if (end.ok || !end.sent) forget(who, prize);
  return end.ok ? { ok: true } : end;
}

export const claimSeason = (season: number, step: Step): Promise<Claimed> =>
  claim(
    {
      prize: `season ${season}`,
      sign: () => server.seasonClaimSign(season),
      send: claimSeasonPrize,
      status: () => server.seasonClaimStatus(season),
    },
    step,
  );

export const claimWithdrawal = (request: number, step: Step): Promise<Claimed> =>
  claim(
    {
      prize: `withdrawal ${request}`,
      sign: () => server.withdrawalApproval(request),
      send: claimWithdrawalOnChain,
      status: (hash) => server.withdrawalStatus(request, hash),
    },
    step,
  );

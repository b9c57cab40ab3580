// A stone's way out to the test network and home again. Each way takes the wallet and then the server, and the page
// may close between the two: so it is noted on the device first, and the note stays until the server has heard.
import { translate } from '../../i18n/translate.ts';
import { walletErrorText } from '../calls/failures.ts';
import { STONE_CONTRACT, TEST_CHAIN_ID } from '../config.ts';
import { isRecord, isText, keys, readJson, writeJson } from '../device/storage.ts';
import { importStoneOnChain, mintStoneOnChain } from './payments.ts';
import { readChainStones, type StoneToken } from './reads.ts';
import { told } from '../told.ts';
import { cancelExport, exportStone, importStone, stoneExported } from '../village/forge.ts';
import { ensureChain, mayStillLand, type SignerKind } from './wallet.ts';

export interface Traveller {
  signer: SignerKind;
  wallet: string;
  /** Tells the player what is being waited for. */
  step(text: string, waitsFor: 'wallet' | 'server'): void;
}

/** `text` is for the player to read. */
export interface JourneyEnd {
  ok: boolean;
  text: string;
}

// The notes

const myId = (): string | undefined => told().me?.player.id;

type Journey = { player: string | undefined; wallet: string } & (
  | { way: 'out'; stone: string; parts: readonly number[]; token?: string }
  | { way: 'home'; token: string }
);

const isJourney = (note: unknown): note is Journey =>
  isRecord(note) &&
  isText(note.wallet) &&
  (note.way === 'out' ? isText(note.stone) && Array.isArray(note.parts) : isText(note.token));

function notes(): Journey[] {
  const stored = readJson(keys.stoneJourneys);
  return Array.isArray(stored) ? stored.filter(isJourney) : [];
}

const nameOf = (note: Journey): string => `${note.player} ${note.way === 'out' ? note.stone : note.token}`;
const othersThan = (note: Journey): Journey[] => notes().filter((other) => nameOf(other) !== nameOf(note));
const keep = (note: Journey): void => void writeJson(keys.stoneJourneys, [...othersThan(note), note]);

/** With the way home ends whatever was left to tell of the token's way out. */
function forget(note: Journey): void {
  const left = othersThan(note).filter(({ token }) => note.way === 'out' || token !== note.token);
  writeJson(keys.stoneJourneys, left);
}

// The two ways

const askToConfirm = ({ step }: Traveller): void =>
  step(translate('Confirm it in your wallet. You pay only the network fee.'), 'wallet');

function toTestNetwork({ signer, step }: Traveller): Promise<void> {
  return ensureChain(signer, TEST_CHAIN_ID, (from, to) => {
    const text = translate('Your wallet is on {from}. Approve the switch to {to} in your wallet.', {
      from,
      to,
    });
    step(text, 'wallet');
  });
}

export async function sendOut(traveller: Traveller, stone: string): Promise<JourneyEnd> {
  const { signer, wallet, step } = traveller;
  const player = myId();
  try {
    await toTestNetwork(traveller);
  } catch (error) {
    return { ok: false, text: walletErrorText(error) };
  }
  step(translate('Asking the village to let it go...'), 'server');
  const leave = await exportStone(stone);
  if (!leave.ok) return { ok: false, text: leave.why };

  const note: Journey = { way: 'out', player, wallet, stone, parts: leave.ticket.parts };
  keep(note);
  askToConfirm(traveller);
  let token: string;
  try {
    token = await mintStoneOnChain(signer, leave.ticket);
  } catch (error) {
    const why = walletErrorText(error);
    // Calling it off now would leave the stone at home and its token on the way.
    if (mayStillLand(error)) return { ok: false, text: why };
    if (!(await cancelExport(stone)).ok) {
      return {
        ok: false,
        text: translate('{why} The totem comes back when its signature expires.', { why }),
      };
    }
    forget(note);
    return { ok: false, text: translate('It stayed home: {why}', { why }) };
  }
  keep({ ...note, token });
  const heard = await stoneExported(stone, token);
  if (!heard.ok) return { ok: false, text: heard.why };
  forget(note);
  return { ok: true, text: translate('It is on the chain. Sell it, or bring it home again.') };
}

export async function bringHome(traveller: Traveller, token: string): Promise<JourneyEnd> {
  const { signer, wallet, step } = traveller;
  if (!told().online) return { ok: false, text: translate('The forge needs a connection.') };
  const note: Journey = { way: 'home', player: myId(), wallet, token };
  try {
    await toTestNetwork(traveller);
    // It outlasts a refusal too: another window of the wallet may still hold the same question.
    keep(note);
    askToConfirm(traveller);
    await importStoneOnChain(signer, wallet, STONE_CONTRACT, TEST_CHAIN_ID, token);
  } catch (error) {
    return { ok: false, text: walletErrorText(error) };
  }
  step(translate('Bringing it home...'), 'server');
  const heard = await importStone(token);
  if (!heard.ok) {
    const text = translate('{why} The totem is not lost: the forge will ask for it again.', {
      why: heard.why,
    });
    return { ok: false, text };
  }
  forget(note);
  return { ok: true, text: translate('Home, with whatever it had left in it.') };
}

// What was left half done

/** Tells the server what the chain has done since. Whatever does not work now is tried again the next time. */
export async function finishStoneJourneys(): Promise<void> {
  for (const note of notes()) {
    if (!told().online || note.player !== myId()) continue;
    const held = await readChainStones(note.wallet).catch(() => undefined);
    if (held && (await finish(note, held))) forget(note);
  }
}

async function finish(note: Journey, held: readonly StoneToken[]): Promise<boolean> {
  if (note.way === 'home') {
    const burnt = !held.some(({ token }) => token === note.token);
    return burnt && (await importStone(note.token)).ok;
  }
  const away = told().stones?.onchain ?? [];
  const isStranger = ({ token }: StoneToken): boolean => !away.some((stone) => stone.token === token);
  const token =
    note.token ?? held.find((one) => isStranger(one) && String(one.parts) === String(note.parts))?.token;
  if (token !== undefined && (await stoneExported(note.stone, token)).ok) return true;
  return !isLeaving(note.stone);
}

function isLeaving(id: string): boolean {
  const { stones } = told();
  return !stones || (stones.onchain ?? []).some((stone) => stone.id === id && stone.state === 'exporting');
}

/** Takes back a stone whose signature has expired, unless its token turns out to exist. Whether that is settled. */
export async function reclaim(stone: string): Promise<boolean> {
  await finishStoneJourneys();
  if (!isLeaving(stone)) return true;
  const minted = notes().some((note) => note.way === 'out' && note.stone === stone && note.token);
  return !minted && (await cancelExport(stone)).ok;
}

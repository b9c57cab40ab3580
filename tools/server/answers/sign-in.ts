// Signing in with a wallet, and what can be asked about a wallet by anybody.
import { randomBytes, randomUUID } from 'node:crypto';
import type { Answers } from '../../../src/net/calls/operations.ts';
import type { LoginReply } from '../../../src/net/types.ts';
import { freshPlayer, type Player } from '../data.ts';
import { readRecord, readText } from '../inputs.ts';
import { Refusal } from '../refusal.ts';
import { signerOf } from '../wallet-signature.ts';
import type { World } from '../world.ts';

const challengeMs = 600_000;

function readAddress(value: unknown): string {
  const address = readText(value).toLowerCase();
  if (!/^0x[0-9a-f]{40}$/.test(address)) throw new Refusal('that is no wallet address');
  return address;
}

/** The address, when its wallet has signed the text that belongs to the word. Each word works once. */
function provenAddress({ challenges }: World, fields: Readonly<Record<string, unknown>>): string {
  const address = readAddress(fields.address);
  const nonce = readText(fields.nonce);
  const asked = challenges.get(nonce);
  challenges.delete(nonce);
  const sound = asked && asked.until > Date.now() && asked.address === address;
  if (!sound) throw new Refusal('that sign-in took too long; try it again', 401);
  if (signerOf(asked.message, readText(fields.signature, 200)) !== address) {
    throw new Refusal('that signature is not of this wallet', 401);
  }
  return address;
}

const withWallet = ({ data }: World, address: string): Player | undefined =>
  Object.values(data.players).find(
    ({ wallet, formerWallets = [] }) => wallet === address || formerWallets.includes(address),
  );

/** A one-time token for the player, who is made when there is none yet. */
function signIn(world: World, known: Player | undefined, proven: Partial<Player>): LoginReply {
  const player = known ?? { ...freshPlayer(randomUUID(), new Date()), ...proven };
  world.data.players[player.id] = player;
  return { token_hash: world.oneTime.make(player.id), created: !known, address: player.wallet ?? null };
}

function signInByAccount(world: World, fields: Readonly<Record<string, unknown>>): LoginReply {
  const name = world.signIn.trade(fields);
  const subject = name.toLowerCase();
  const known = Object.values(world.data.players).find((player) => player.subject === subject);
  return { ...signIn(world, known, { subject }), profile: { sub: subject, name } };
}

function link(world: World, me: Player | undefined, address: string): LoginReply {
  if (!me) throw new Refusal('sign in first', 401);
  const owner = withWallet(world, address);
  if (owner && owner !== me) throw new Refusal('that wallet belongs to another village', 409);
  const { wallet, formerWallets = [] } = me;
  const former = [...formerWallets, ...(wallet ? [wallet] : [])].filter((known) => known !== address);
  Object.assign(me, { wallet: address, formerWallets: former, linked: true });
  return { wallet: address };
}

/** These need no session. */
export const signInAnswers = (world: World, me: Player | undefined) =>
  ({
    loginChallenge: (given) => {
      const { challenges } = world;
      for (const [nonce, { until }] of challenges) if (until < Date.now()) challenges.delete(nonce);
      const address = readAddress(given);
      const nonce = randomBytes(16).toString('hex');
      const message = `Ombrel Tarnwick wants to know that this wallet is yours.\n\n${address}\n${nonce}`;
      challenges.set(nonce, { address, message, until: Date.now() + challengeMs });
      return { message, nonce };
    },
    login: (request) => {
      const fields = readRecord(request);
      if (fields.via === 'link') return link(world, me, provenAddress(world, fields));
      if (fields.via === 'selka-account') return signInByAccount(world, fields);
      if (fields.via !== 'selka-wallet') throw new Refusal('nobody signs in that way');
      const wallet = provenAddress(world, fields);
      return signIn(world, withWallet(world, wallet), { wallet });
    },
    lentOmbrels: () => ({ delegated: [], configured: true }),
    lands: () => ({ lands: [], held: 0, truncated: false }),
  }) satisfies Partial<Answers>;

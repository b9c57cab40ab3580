// Signing in, and what can be asked about a wallet by anybody. None of these needs a session.
import * as v from 'valibot';
import type { LoginReply } from '../../../src/net/types.ts';
import { challengeWallet, checkProof, giveWallet, ownerOf } from '../accounts/wallets.ts';
import { openAnswer, type ServerAnswers } from '../calls/answer.ts';
import { id, text } from '../calls/schemas.ts';
import { addPlayer, type Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import type { Moment, World } from '../world.ts';

const address = v.pipe(v.string(), v.toLowerCase(), v.regex(/^0x[0-9a-f]{40}$/));
const byWallet = v.object({
  via: v.picklist(['selka-wallet', 'link']),
  address,
  nonce: id,
  signature: text(200),
});
const byAccount = v.object({
  via: v.literal('selka-account'),
  code: id,
  verifier: text(200),
  redirect: text(300),
  nonce: id,
});

function letIn(world: World, player: Player, created: boolean): LoginReply {
  return { token_hash: world.oneTimeTokens.add(player.id), created, address: player.wallet ?? null };
}

function signInByWallet(moment: Moment, wallet: string): LoginReply {
  const known = ownerOf(moment.world, wallet);
  const player = known ?? addPlayer(moment);
  if (!known) giveWallet(moment.world, player, wallet);
  return letIn(moment.world, player, !known);
}

function signInByAccount(moment: Moment, name: string): LoginReply {
  const subject = name.toLowerCase();
  const known = moment.world.players.first('subject = ?', subject);
  const player = known ?? Object.assign(addPlayer(moment), { subject });
  return { ...letIn(moment.world, player, !known), profile: { sub: subject, name } };
}

function link(world: World, me: Player | undefined, wallet: string): LoginReply {
  if (!me) throw new Refusal('sign in first', 401);
  if ((ownerOf(world, wallet) ?? me) !== me) throw new Refusal('that wallet belongs to another village', 409);
  giveWallet(world, me, wallet);
  me.linked = true;
  return { wallet };
}

export const signInAnswers = {
  loginChallenge: openAnswer([address], ({ world }, wallet) => challengeWallet(world, wallet)),
  login: openAnswer([v.variant('via', [byWallet, byAccount])], (call, proof) => {
    const { world, me } = call;
    if (proof.via === 'selka-account') return signInByAccount(call, world.signIn.trade(proof));
    checkProof(world, proof);
    return proof.via === 'link' ? link(world, me, proof.address) : signInByWallet(call, proof.address);
  }),
  lentOmbrels: openAnswer([address], () => ({ delegated: [], configured: true })),
  lands: openAnswer([address], () => ({ lands: [], held: 0, truncated: false })),
} satisfies Partial<ServerAnswers>;

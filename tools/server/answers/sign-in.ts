// Signing in, and what can be asked about a wallet by anybody. None of these needs a session.
import * as v from 'valibot';
import type { LoginReply } from '../../../src/net/types.ts';
import { challengeWallet, checkProof, giveWallet, ownerOf } from '../accounts/wallets.ts';
import { openAnswer, type ServerAnswers } from '../calls/answer.ts';
import { address, id, text } from '../calls/schemas.ts';
import { holderOf } from '../chain/newcomers.ts';
import { addPlayer, type Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import { openWithdrawals } from '../wealth/withdrawals.ts';
import type { Moment, World } from '../world.ts';

/**
 * The same proof serves for signing in and for tying a wallet to a village; `via` tells which of
 * the two is wanted.
 */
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

/**
 * The last step of both ways to sign in. The address is null for a player who has no wallet.
 */
function letIn(world: World, player: Player, created: boolean): LoginReply {
  return { token_hash: world.oneTimeTokens.add(player.id), created, address: player.wallet ?? null };
}

function signInByWallet(moment: Moment, wallet: string): LoginReply {
  // A wallet nobody owns gets a new player on the spot. `giveWallet` has to run before `letIn`,
  // which reads the address from the player.
  const known = ownerOf(moment.world, wallet);
  const player = known ?? addPlayer(moment);
  if (!known) giveWallet(moment.world, player, wallet);
  return letIn(moment.world, player, !known);
}

function signInByAccount(moment: Moment, name: string): LoginReply {
  // Villages are looked up and stored by the name in small letters, so "Fern" and "fern" lead to
  // the same one. The profile in the reply keeps the spelling that came in.
  const subject = name.toLowerCase();
  const known = moment.world.players.first('subject = ?', subject);
  const player = known ?? Object.assign(addPlayer(moment), { subject });
  return { ...letIn(moment.world, player, !known), profile: { sub: subject, name } };
}

function link(moment: Moment, me: Player | undefined, wallet: string): LoginReply {
  const { world } = moment;
  if (!me) throw new Refusal('sign in first', 401);
  // A wallet without an owner is treated as the player's own and passes, as does one they already
  // have. Only another village's is refused.
  if ((ownerOf(world, wallet) ?? me) !== me) throw new Refusal('that wallet belongs to another village', 409);
  // Open withdrawals block a change to another wallet, but giving the same wallet again still goes
  // through.
  if (wallet !== me.wallet && openWithdrawals(moment, me).length > 0) {
    throw new Refusal('the wallet can be changed once the open withdrawal is done', 409);
  }
  giveWallet(world, me, wallet);
  me.linked = true;
  return { wallet };
}

export const signInAnswers = {
  loginChallenge: openAnswer([address], ({ world }, wallet) => challengeWallet(world, wallet)),
  login: openAnswer([v.variant('via', [byWallet, byAccount])], (call, proof) => {
    const { world, me } = call;
    // This way carries no signature, so it leaves before the wallet proof is checked.
    if (proof.via === 'selka-account') return signInByAccount(call, world.signIn.trade(proof));
    // Everything below takes the address as proven, so this must stay first. Its result is not
    // used: a bad proof can stop the call only by throwing.
    checkProof(world, proof);
    holderOf(world.ledger, proof.address);
    // `me` may be missing, as no session is needed here. Signing in does without it, while `link`
    // refuses.
    return proof.via === 'link' ? link(call, me, proof.address) : signInByWallet(call, proof.address);
  }),
  lentOmbrels: openAnswer([address], ({ world }, wallet) => ({
    delegated: world.ledger.creatures.where('lent_to = ?', wallet).map((creature) => Number(creature.id)),
    configured: true,
  })),
  lands: openAnswer([address], ({ world }, wallet) => {
    // A wallet the ledger does not know gets an empty list and 0 held, not a refusal.
    const lands = world.ledger.holders.get(wallet)?.lands ?? [];
    return { lands, held: lands.length, truncated: false };
  }),
} satisfies Partial<ServerAnswers>;

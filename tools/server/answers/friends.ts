// Friends, and friendly duels between them.
import type { Friend } from '../../../src/net/types.ts';
import { answer, type ServerAnswers } from '../calls/answer.ts';
import { id, sentHero, text } from '../calls/schemas.ts';
import { duelLineUp, isDuelling } from '../duels/matches.ts';
import { scoreOf } from '../duels/scores.ts';
import { playerById, readPlayer, type Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import {
  acceptChallenge,
  challengeOut,
  challengesIn,
  challengeToMe,
  sendChallenge,
  withdrawChallenge,
} from '../social/challenges.ts';
import { askFriend, befriend, friendById, named, part } from '../social/friends.ts';
import { countUnread } from '../social/letters.ts';
import { unseenNews } from '../social/news.ts';
import type { Call } from '../world.ts';

/**
 * One line of the friends list. A friend is busy while on the road or in a duel, and that is
 * worked out apart from being online, so the two can differ. The rating shown is the one for the
 * clearing, not the coliseum.
 */
function friendRow({ world, now }: Call, friend: Readonly<Player>): Friend {
  return {
    ...named(friend),
    online: world.presence.isOnline(friend.id, now),
    busy: world.presence.isOnRoad(friend.id, now) || isDuelling(world, friend.id),
    rating: scoreOf(friend, 'clearing').rating,
    title: friend.title,
  };
}

export const friendAnswers = {
  friendsPoll: answer([], (call) => {
    const { world, me, now } = call;
    const player = (playerId: string): Readonly<Player> => readPlayer(world, playerId);
    // Starting a run sets a player out and finishing it brings them back. A poll brings them back
    // too, so a run that was left and never handed in does not keep them busy in their friends'
    // lists.
    world.presence.cameBack(me.id);
    return {
      flags: {},
      code: me.friendCode,
      friends: me.friends.map((friend) => friendRow(call, player(friend))),
      requests_in: me.askedBy.map(player).map(named),
      requests_out: me.asking.map(player).map(named),
      challenges_in: challengesIn(call).map((one) => ({ id: one.id, display_name: player(one.from).name })),
      challenge_out: challengeOut(call),
      mail: { unread: countUnread(world, me.id), news: unseenNews(me, now) },
    };
  }),
  friendCodeGet: answer([], ({ me }) => me.friendCode),
  friendAdd: answer([text(100)], ({ world, me }, code) => {
    // Codes are matched in capitals and without outer spaces, so " ab12 " finds AB12.
    const friend = world.players.first('friend_code = ?', code.trim().toUpperCase());
    if (!friend) throw new Refusal('no village has that code');
    // This compares objects, not ids, so it counts on the lookup handing out the very object that
    // the call holds as `me`.
    if (friend === me) throw new Refusal('that is your own code');
    if (me.friends.includes(friend.id)) throw new Refusal('you are friends already');
    // Two villages that ask each other need no further step: if B has asked A already, A typing
    // B's code makes them friends at once, and the reply says `accepted` instead of `requested`.
    if (me.askedBy.includes(friend.id)) {
      befriend(me, friend);
      return { status: 'accepted', display_name: friend.name };
    }
    // Asking twice adds nothing, yet the reply is the same as the first time, so a repeated call
    // does no harm.
    if (!me.asking.includes(friend.id)) askFriend(world, me, friend);
    return { status: 'requested', display_name: friend.name };
  }),
  friendAccept: answer([id], ({ world, me }, asker) => {
    // Without this check anybody could make a friend of any village just by knowing its id.
    if (!me.askedBy.includes(asker)) throw new Refusal('that village has not asked');
    befriend(me, playerById(world, asker));
  }),
  friendRemove: answer([id], ({ world, me }, other) => part(me, playerById(world, other))),

  challengeSend: answer([id, sentHero], (call, friend, hero) => {
    // Both the friend and the line-up are worked out before the challenge is sent, so a refusal
    // from either leaves nothing behind. Friendly duels are always on the clearing, here and when
    // accepting.
    const sent = sendChallenge(call, friendById(call, friend), duelLineUp(call.me, 'clearing', hero));
    return { id: sent.id, status: sent.status };
  }),
  challengeAccept: answer([id, sentHero], (call, challenge, hero) =>
    acceptChallenge(call, challengeToMe(call, challenge), duelLineUp(call.me, 'clearing', hero)),
  ),
  challengeCancel: answer([], withdrawChallenge),
  challengeDecline: answer([id], (call, challenge) => {
    // The status is written straight onto the challenge that was found; it is not removed here.
    challengeToMe(call, challenge).status = 'declined';
  }),
} satisfies Partial<ServerAnswers>;

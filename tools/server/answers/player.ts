// The player, and the creatures they bring.
import * as v from 'valibot';
import type { PlayerRecord } from '../../../src/net/types.ts';
import { nameLength } from '../../../src/tables/names.ts';
import { answer, type ServerAnswers } from '../calls/answer.ts';
import { ground, id, ids, label } from '../calls/schemas.ts';
import type { Player } from '../players/player.ts';
import { openSeatOf } from '../duels/matches.ts';
import { Refusal } from '../refusal.ts';
import { scoreOf } from '../duels/scores.ts';
import { vouch } from '../players/watch.ts';

/**
 * Picks the fields one by one, so nothing else that is stored on a player slips into a reply.
 */
const playerRecord = ({ id, name, createdAt }: Player): PlayerRecord => ({
  id,
  display_name: name,
  created_at: createdAt,
});

export const playerAnswers = {
  playerEnsure: answer([label(200)], ({ me }, name) => {
    // The length is counted in UTF-16 units, so a single emoji can count as two letters.
    if (name.length < nameLength.least) throw new Refusal('A name wants at least two letters.');
    if (name.length > nameLength.most) throw new Refusal('that name is too long');
    // The player exists already when this runs, so nothing is created: calling it again simply
    // renames them.
    me.name = name;
    return playerRecord(me);
  }),
  meGet: answer([], ({ world, me }) => {
    // Each ground has a score of its own. The clearing's goes out under the plain names `rating`,
    // `pvp_wins` and `pvp_losses`, the coliseum's under names that begin with `coliseum_`.
    const clearing = scoreOf(me, 'clearing');
    const coliseum = scoreOf(me, 'coliseum');
    // A player who has not played yet gets zeros for waves and runs, and null where no run or
    // match is open. If several runs are open, `open_run` is the last in the list.
    return {
      player: playerRecord(me),
      best_wave: me.best.road?.wave ?? 0,
      runs_played: me.played.road ?? 0,
      rating: clearing.rating,
      pvp_wins: clearing.wins,
      pvp_losses: clearing.losses,
      coliseum_best_wave: me.best.coliseum?.wave ?? 0,
      coliseum_runs: me.played.coliseum ?? 0,
      coliseum_rating: coliseum.rating,
      coliseum_wins: coliseum.wins,
      coliseum_losses: coliseum.losses,
      open_run: me.runs.at(-1)?.record ?? null,
      open_match: openSeatOf(world, me.id)?.match.record ?? null,
      tutorial_done: me.tutorialDone,
      has_watch: Object.keys(me.watch).length > 0,
      has_totems: me.stones.length > 0,
      epochs: true,
    };
  }),
  standingGet: answer([], ({ me }) => ({
    banned: false,
    maintenance: true,
    banned_why: null,
    banned_at: null,
    friend_code: me.friendCode,
    player_id: me.id,
    appeal: null,
  })),
  tutorialFinish: answer([], ({ me }) => {
    // The flag is only ever raised here, so a repeated call changes nothing.
    me.tutorialDone = true;
    return { tutorial_done: true };
  }),
  epochClose: answer([id], ({ world, me }, epoch) => world.closedEpochs.close(me.id, epoch)),
  roster: answer([ids, v.nullish(id), v.nullish(ground, 'clearing')], (call, team, hero, where) =>
    vouch(call, team, hero ?? undefined, where),
  ),
} satisfies Partial<ServerAnswers>;

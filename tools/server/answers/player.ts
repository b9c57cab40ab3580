// The player, and the creatures they bring.
import type { Answers } from '../../../src/net/calls/operations.ts';
import type { PlayerRecord } from '../../../src/net/types.ts';
import type { Player } from '../data.ts';
import { readChoice, readOptionalText, readText, readTexts } from '../inputs.ts';
import { openMatchOf } from '../matches.ts';
import { Refusal } from '../refusal.ts';
import { scoreOf } from '../scores.ts';
import { vouch } from '../watch.ts';
import type { Call } from '../world.ts';

const playerRecord = ({ id, name, createdAt }: Player): PlayerRecord => ({
  id,
  display_name: name,
  created_at: createdAt,
});

export const playerAnswers = ({ world, me }: Call) =>
  ({
    playerEnsure: (given) => {
      const name = readText(given, 200).trim().replace(/\s+/g, ' ');
      if (name.length < 2) throw new Refusal('A name wants at least two letters.');
      if (name.length > 24) throw new Refusal('that name is too long');
      me.name = name;
      return playerRecord(me);
    },
    meGet: () => {
      const clearing = scoreOf(me, 'clearing');
      const coliseum = scoreOf(me, 'coliseum');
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
        open_match: openMatchOf(world, me.id) ?? null,
        tutorial_done: me.tutorialDone,
        has_watch: Object.keys(me.watch).length > 0,
        has_totems: me.stones.length > 0,
      };
    },
    standingGet: () => ({
      banned: false,
      maintenance: true,
      banned_why: null,
      banned_at: null,
      friend_code: me.friendCode,
      player_id: me.id,
      appeal: null,
    }),
    tutorialFinish: () => {
      me.tutorialDone = true;
      return { tutorial_done: true };
    },
    roster: (ids, hero, ground = 'clearing') =>
      vouch(
        me,
        readTexts(ids),
        readOptionalText(hero),
        readChoice(ground, ['clearing', 'coliseum'] as const),
      ),
  }) satisfies Partial<Answers>;

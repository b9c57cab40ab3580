// Who is in a tournament, and with which team.
import type { RegisteredTeam, RuleBreak, TournamentEntry } from '../../../src/net/types.ts';
import type { TournamentRules } from '../../../src/tables/tournament-rules.ts';
import type { CreatureRecord } from '../../../src/td/content/creature.ts';
import type { SentHero } from '../calls/schemas.ts';
import { duelLineUp } from '../duels/matches.ts';
import { scoreOf } from '../duels/scores.ts';
import type { Player } from '../players/player.ts';
import { lineUp, vouch } from '../players/watch.ts';
import { Refusal } from '../refusal.ts';
import type { Call, Moment } from '../world.ts';
import { checkinOpensAt, entryOf, remember, type Tournament } from './tournament.ts';

/**
 * The calls that enter, leave or check in all pass through here, so the entries stand still once
 * the status is no longer open.
 */
export function checkOpen({ record }: Tournament): void {
  if (record.status !== 'open') throw new Refusal('the entries are closed', 409);
}

/** Enters the player, or replaces their team; answers how the team had to be cut. */
export function enter({ me }: Call, tournament: Tournament, sent: SentHero, onlyAsks: boolean): RuleBreak[] {
  const { record } = tournament;
  checkOpen(tournament);
  if (record.creator === me.id) throw new Refusal('its founder cannot play in it', 403);
  const entry = entryOf(tournament, me.id);
  // Somebody who is already in gets past this, so a team can still be changed when every place is
  // taken.
  if (!entry && record.entries.length >= record.max_players)
    throw new Refusal('that tournament is full', 409);

  const { ground } = record.rules;
  const { team, breaks } = cutToRules(duelLineUp(me, ground, sent), record.rules);
  // A preview meets the same refusals as a real entry, but turns back before the first write.
  if (onlyAsks) return breaks;
  const players = { display_name: me.name, rating: scoreOf(me, ground).rating };
  // The old entry object stays and checked_in is not touched, so a new team does not undo a
  // check-in.
  if (entry) Object.assign(entry, { team, players });
  else record.entries.push({ player: me.id, checked_in: false, team, players });
  remember(me, tournament.id);
  return breaks;
}

function cutToRules(
  whole: RegisteredTeam,
  rules: TournamentRules,
): { team: RegisteredTeam; breaks: RuleBreak[] } {
  const cap = rules.noEvolved ? 1 : rules.levelCap;
  // Works on a copy. With a cap of 20, level 35 becomes 20, and a missing level counts as 1.
  const capped = <Member extends CreatureRecord>(member: Member): Member => ({
    ...member,
    level: Math.min(cap, member.level ?? 1),
  });
  const { team: members = [], stones = [], items = [] } = whole;
  // The Coliseum has no hero: there the first creature takes a place in the Watch.
  const taken = rules.ground === 'coliseum' ? 1 : 0;
  // With a team size of 8 this keeps 8 members, but 7 in the Coliseum, where the leading creature
  // fills the eighth place.
  const kept = members.slice(0, rules.teamSize - taken);
  // Counted after the cut to size, so a creature that is left out anyway is not reported for its
  // level.
  const n = [whole, ...kept].filter(({ level = 1 }) => level > cap).length;

  const breaks: RuleBreak[] = [];
  if (n > 0) breaks.push({ kind: 'level', n, cap });
  if (members.length > kept.length)
    breaks.push({ kind: 'size', have: taken + members.length, max: rules.teamSize });
  if (!rules.totems && stones.length > 0) breaks.push({ kind: 'totems' });
  if (!rules.items && items.length > 0) breaks.push({ kind: 'items' });
  const team = {
    ...capped(whole),
    team: kept.map(capped),
    ...(rules.totems ? {} : { totems: [], stones: [] }),
    ...(rules.items ? {} : { items: [] }),
  };
  return { team, breaks };
}

function ownEntry(tournament: Tournament, me: Player): TournamentEntry {
  checkOpen(tournament);
  const entry = entryOf(tournament, me.id);
  if (!entry) throw new Refusal('you are not in that tournament', 403);
  return entry;
}

export function leave({ me }: Call, tournament: Tournament): void {
  const { entries } = tournament.record;
  // indexOf compares by identity, which works because entryOf hands out the very object that
  // stands in this list.
  entries.splice(entries.indexOf(ownEntry(tournament, me)), 1);
  me.tournaments = (me.tournaments ?? []).filter((id) => id !== tournament.id);
}

export function checkIn({ me, now }: Call, tournament: Tournament): void {
  const entry = ownEntry(tournament, me);
  // There is no upper limit here: the check-in ends when the status stops being open, which
  // ownEntry has already checked.
  if (now < checkinOpensAt(tournament)) throw new Refusal('the check-in is not open yet', 409);
  entry.checked_in = true;
}

/** The team without the stones and items that are gone by now; nothing when one of its creatures is. */
export function teamToday(
  moment: Moment,
  player: Player,
  team: RegisteredTeam,
  { ground }: TournamentRules,
): RegisteredTeam | undefined {
  // Asked of a copy, so that the team which the player last had vouched for stays.
  const asking: Player = { ...player, watch: {} };
  const ids = [team, ...(team.team ?? [])].map(({ id = '' }) => id);
  // One refused creature is enough to lose the whole team for this game; setUpMatch turns that
  // into a forfeit.
  if (vouch({ ...moment, me: asking }, ids, ids[0], ground).refused?.length) return undefined;
  // Unfolds the counts: two of one item become two entries of its name.
  const bring = (team.items ?? []).flatMap(({ item, n }) => Array.from({ length: n }, () => item));
  const { stones = [], items = [] } = lineUp(asking, ground, { totems: team.totems ?? [], bring });
  // Creatures and levels stay as they were cut at the entry; only stones, items and totems are
  // taken anew.
  return { ...team, stones, items, totems: stones.map(({ id }) => id) };
}

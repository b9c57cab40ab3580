// What the player can do to the Watch, however it is asked for: each with its sound and its remark.
import type { TeamCard } from '../../../net/team/team-cards.ts';
import { sfx } from '../../../ui/audio.ts';
import {
  COACH_FULL,
  COACH_HERO,
  COACH_NO_ROOM,
  COACH_NOBODY_FREE,
  COACH_REMOVED,
  COACH_ROLL_CALL,
} from '../../../ui/lessons/coach-lines.ts';
import type { Builder } from '../builder.ts';
import { addToTeam, autofill, isFull, isMember, makeHero, moveInTeam, removeFromTeam } from '../model.ts';
import { abilityOf } from './creature-facts.ts';

/**
 * The gate in front of every order. It answers with a remark or a sound when it refuses, so an
 * order calls it once and then simply returns. When the Watch is being restored during a launch,
 * the remark wins over the sound.
 */
function mayChange({ launching, lineup, coach }: Builder): boolean {
  if (lineup.restoring) coach.refuse(COACH_ROLL_CALL);
  else if (launching) sfx.nope();
  return !launching && !lineup.restoring;
}

export function enlist(builder: Builder, card: TeamCard, slot?: number): void {
  const { lineup, coach } = builder;
  if (!mayChange(builder)) return;
  // Asking for one that is already in changes nothing, not even its slot. This comes before the
  // test for a full Watch, so a member is never answered with "no room".
  if (isMember(lineup.watch, card.id)) return sfx.tick();
  if (isFull(lineup.watch)) return coach.refuse(COACH_NO_ROOM, { n: lineup.watch.cards.length });
  sfx.select();
  lineup.setWatch(addToTeam(lineup.watch, card, slot));
  // `lineup.watch` is read afresh after `setWatch`, not kept from before it.
  coach.reactToAdd(lineup.watch, card);
}

export function reorder(builder: Builder, from: number, to: number): void {
  // The slots are compared first, so putting a creature back where it was stays silent even while
  // changes are refused.
  if (from === to || !mayChange(builder)) return;
  sfx.tick();
  builder.lineup.setWatch(moveInTeam(builder.lineup.watch, from, to));
}

export function dismiss(builder: Builder, card: TeamCard): void {
  if (!mayChange(builder)) return;
  sfx.tick();
  builder.lineup.setWatch(removeFromTeam(builder.lineup.watch, card.id));
  builder.coach.talk(COACH_REMOVED);
}

export function promote(builder: Builder, card: TeamCard): void {
  if (!mayChange(builder)) return;
  sfx.select();
  builder.lineup.setWatch(makeHero(builder.lineup.watch, card.id));
  const { name, blurb } = abilityOf(card);
  // The blurb goes on after a comma, so its first letter is made small: "Heals all" becomes "heals
  // all". An empty blurb stays empty.
  const skill = `  (${card.name}: ${name}, ${blurb.charAt(0).toLowerCase()}${blurb.slice(1)})`;
  // Builds new lines with the skill added to each one, so the shared COACH_HERO isn't altered and
  // the next promotion starts from the plain text.
  builder.coach.talk(COACH_HERO.map(({ who, text }) => ({ who, text: text + skill })));
}

/** From those that the filters let through. */
export function fillUp(builder: Builder): void {
  const { lineup, pool, browsing, coach } = builder;
  if (!mayChange(builder)) return;
  if (isFull(lineup.watch)) return coach.refuse(COACH_FULL);
  // Entries whose card has not been read yet are dropped, so only creatures with known facts can
  // be picked.
  const candidates = pool.filtered(browsing.owners, browsing.cls).flatMap(({ card }) => card ?? []);
  const filled = autofill(lineup.watch, candidates);
  const size = filled.cards.length;
  // Nobody was added. That is refused only if the pool holds more entries than the Watch has
  // members: with 5 members and a pool of 8 it is, with a pool of 5 it passes as done.
  if (size === lineup.watch.cards.length && size < pool.entries.length)
    return coach.refuse(COACH_NOBODY_FREE);
  sfx.select();
  lineup.setWatch(filled);
  coach.talk(COACH_FULL);
}

// How the player stands in a branch and with a talent, in numbers and in words.
import { translate } from '../../i18n/translate.ts';
import type { Talents } from '../../net/types.ts';
import { partTier, shapeNames } from '../../td/content/creature.ts';
import { familyName } from '../../td/content/monsters.ts';
import type { TalentBranch, TalentNode } from '../../td/content/talent-nodes.ts';
import {
  branchCap,
  branchSpent,
  dailyClassXp,
  effectsText,
  pointsLeft,
  talentLevel,
  talentRefusal,
  talentResetCost,
  talentSubjectText,
} from '../../td/content/talents.ts';
import { slotNames } from '../shared/slot-names.ts';

/**
 * A record with nothing earned or placed. It lets the tree and its texts be worked out when no
 * real record is at hand.
 */
export const noTalents: Talents = { ranks: {}, xp: {} };

export const branchName = (branch: TalentBranch): string => translate(branch === 'mob' ? 'raid' : branch);

/**
 * A branch that has earned nothing may be absent from `xp` and counts as 0. The level and the
 * progress towards the next come from experience alone; the points left also depend on the ranks
 * placed.
 */
export function branchStanding({ ranks, xp }: Talents, branch: TalentBranch) {
  const earned = xp[branch] ?? 0;
  return {
    ...talentLevel(earned),
    points: pointsLeft(ranks, branch, earned),
    spent: branchSpent(ranks, branch),
  };
}

export function statusText(talents: Talents, branch: TalentBranch): string {
  // The record may leave out both: then nothing has been earned today, and the usual daily limit
  // holds.
  const { day_xp: day = 0, daily_cap: cap = dailyClassXp } = talents;
  const { into, need, ...standing } = branchStanding(talents, branch);
  return translate(
    '{points} to spend  ·  {spent} of {max} placed  ·  {into} / {need} to the next level  ·  {day} / {cap} today',
    {
      ...standing,
      max: branchCap(branch),
      into,
      need,
      day,
      cap,
    },
  );
}

export function forgetWarning(talents: Talents, branch: TalentBranch): string {
  const spent = branchSpent(talents.ranks, branch);
  // A free reset returns here, before a cost is worked out, so the text names no price.
  if (talents.free_resets?.includes(branch)) {
    return translate('Hands back all {spent} points, free this once: the tree was cut in 1.51.', { spent });
  }
  // The points afterwards are counted as if no rank were placed, from the experience that remains.
  // With 600 earned and a cost of 400, 200 remain, which is no level and so 0 points. The floor at
  // zero covers a cost above what was earned.
  const cost = talentResetCost(spent);
  // The experience that it costs may take levels, and their points, with it.
  const n = pointsLeft({}, branch, Math.max(0, (talents.xp[branch] ?? 0) - cost));
  return translate(
    'Clears the branch for {cost} {cls} experience. Points placed now: {spent}. Points to spend afterwards: {n}.',
    { spent, cost, n, cls: branchName(branch) },
  );
}

/** What the tip and the card say of a talent. */
export interface TalentFacts {
  held: number;
  subtitle: string;
  learned: string;
  /**
   * First what the talent does for everyone, then, if it has `specific` effects, what it does for
   * its own subject. So there are one or two entries.
   */
  effects: { whom: string; what: string }[];
  /** Only of a talent that is begun and not finished. */
  nextRank: string | undefined;
  /**
   * Undefined when a point can be placed now. The card offers its button only then.
   */
  refusal: string | undefined;
}

/**
 * Turns the record and one node into finished texts, so that the tip and the card need no rules of
 * their own. It changes nothing and can be called at every hover.
 */
export function talentFacts({ ranks, xp }: Talents, node: TalentNode): TalentFacts {
  const { cls, general, specific } = node;
  const held = ranks[node.id] ?? 0;
  const everyone =
    cls === 'mob' ? translate('Everything you send') : translate('Every {cls}', { cls: branchName(cls) });
  // The next rank is told in one sentence, general and specific effects together. It is worked out
  // at every rank but used only between the first and the last: at rank 0 the effects below
  // already describe the first rank, and at the last there is none to come.
  const what = effectsText([...general, ...specific], held + 1);
  return {
    held,
    subtitle: subtitle(node),
    learned: translate(node.ranks === 1 ? '{held} of 1 rank learned' : '{held} of {ranks} ranks learned', {
      held,
      ranks: node.ranks,
    }),
    effects: [
      { whom: everyone, what: effectsText(general, held) },
      ...(specific.length > 0
        ? [{ whom: capitalised(talentSubjectText(node)), what: effectsText(specific, held) }]
        : []),
    ],
    nextRank:
      held > 0 && held < node.ranks ? translate('One more rank makes it {what}.', { what }) : undefined,
    refusal: talentRefusal(ranks, xp[cls] ?? 0, node),
  };
}

/**
 * A `const` is not ready before its line has run. `talentFacts` above may use it because it reads
 * it only when called.
 */
const capitalised = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/**
 * Each case returns and there is no default, so a new kind of subject needs its own case here to
 * have any words.
 */
function subtitle({ cls: branch, subject }: TalentNode): string {
  const cls = branchName(branch);
  switch (subject.kind) {
    case 'body':
      return translate('{cls}  ·  {shape} body', { cls, shape: translate(shapeNames[subject.shape]) });
    case 'part':
      return translate('{cls}  ·  {slot}  ·  tier {n}', {
        cls,
        slot: slotNames[subject.slot],
        n: partTier(subject.value),
      });
    case 'monster':
      return translate('raid  ·  a monster you can send  ·  {family}', {
        family: familyName(subject.family),
      });
    case 'ability':
      // An ability without a family counts for every raid.
      return subject.family
        ? translate('raid  ·  {family}', { family: familyName(subject.family) })
        : translate('raid  ·  every raid');
    case 'capstone':
      return translate('{cls}  ·  what the whole branch was for', { cls });
  }
}

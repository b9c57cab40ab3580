/*
 * Pins the words and numbers that the talent texts give for one beast talent, held at no rank, at
 * its first and at its last.
 */
import { expect, it } from 'vitest';
import { talentNodes } from '../../td/content/talent-nodes.ts';
import { forgetWarning, noTalents, statusText, talentFacts } from './standing.ts';

const root = talentNodes.get('beast-body-normal')!;
/**
 * 600 experience are two levels with 10 over, so two points, of which one is placed. There is no
 * `daily_cap`, so the text has to fall back on 8,000.
 */
const talents = { ranks: { [root.id]: 1 }, xp: { beast: 600 }, day_xp: 50 };

it('says what is left to spend, and what forgetting costs', () => {
  expect(statusText(talents, 'beast')).toBe(
    '1 to spend  ·  1 of 40 placed  ·  10 / 430 to the next level  ·  50 / 8,000 today',
  );
  expect(forgetWarning(talents, 'beast')).toContain('for 200 beast experience');
  // 600 experience are two levels; without the 400 that it costs none is left.
  const both = { ranks: { [root.id]: 2 }, xp: { beast: 600 } };
  expect(forgetWarning(both, 'beast')).toContain('to spend afterwards: 0.');
  expect(forgetWarning({ ...talents, free_resets: ['beast'] }, 'beast')).toContain('free this once');
});

it('shows the first rank of a talent that is not learned, and the next of one that is begun', () => {
  const [unlearned, begun] = [talentFacts(noTalents, root), talentFacts(talents, root)];
  expect(unlearned).toMatchObject({ effects: begun.effects, nextRank: undefined });
  expect(unlearned.refusal).toContain('No beast points left');
  expect(begun.refusal).toBeUndefined();
  // The sentence about the next rank must carry that rank's own numbers, so the present effect may
  // not turn up in it.
  expect(begun.nextRank).not.toContain(begun.effects[0]!.what);
  // At `root.ranks` there is no further rank to describe, and the refusal gives the reason.
  const finished = talentFacts({ ...talents, ranks: { [root.id]: root.ranks } }, root);
  expect(finished).toMatchObject({ nextRank: undefined, refusal: 'Already at its last rank.' });
});

/*
 * Checks at which step the wizard stops for a form with given faults, and that only the steps
 * asked about count.
 */
import { expect, it } from 'vitest';
import { firstFault, freshForm, steps, type Form } from './form.ts';

const purse = 1500;

/**
 * Passes every step unless an argument spoils it; an empty `when` is kept, as `??` replaces only
 * null and undefined.
 */
function filledIn(draft: Partial<Form['draft']>, when?: string): Form {
  const form = freshForm();
  return { ...form, when: when ?? form.when, draft: { ...form.draft, name: 'The Turnip Cup', ...draft } };
}

it.each([
  [undefined, filledIn({ prize_dust: purse })],
  ['Name', filledIn({ name: ' ab ', pool: [] })],
  ['Format', filledIn({}, '2001-01-01T10:00')],
  ['Format', filledIn({}, '')],
  ['Format', filledIn({ max_players: 4 })],
  ['Afflictions', filledIn({ pool: freshForm().draft.pool.slice(1) })],
  ['Prize', filledIn({ prize_dust: 999 })],
  ['Prize', filledIn({ prize_dust: purse + 1 })],
  ['Prize', filledIn({ links: [{ label: '', url: 'javascript:alert(1)' }] })],
])('case %#: the wizard stops at %s', (step, form) => {
  expect(steps[firstFault(form, purse)?.step ?? -1]).toBe(step);
});

// Up to 3, Format and Rules are looked at; up to 4, Afflictions too.
it('looks only at the steps that are passed', () => {
  const form = filledIn({ name: '', pool: [] });
  expect([firstFault(form, purse, 1, 3), firstFault(form, purse, 1, 4)?.step]).toEqual([undefined, 3]);
});

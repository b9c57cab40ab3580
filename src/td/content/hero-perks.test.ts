/*
 * Checks what a hero gets from its parts: the horn's skill with its cost and cooldown, and the
 * perks of the other slots with their amounts and sentences. A part's class, slot and value find a
 * perk that was built beforehand, the hero's level decides whether it counts, and `perkText` turns
 * its amount into words.
 */
import { expect, test } from 'vitest';
import type { CreatureClass, CreaturePart, Slot } from './creature.ts';
import { activePerk, heroPerks, partPerk, perkText, summons } from './hero-perks.ts';
import { hornCooldown, hornSkillCost, hornSkillId } from './horn-skills.ts';

const part = (cls: CreatureClass, slot: Slot, value: number): CreaturePart => ({ cls, slot, value });

test('a horn decides the skill; without one it is the body that does', () => {
  const ids = [
    hornSkillId('bird', 10, 'beast'),
    hornSkillId(undefined, undefined, 'plant'),
    hornSkillId('bug', 7, 'bug'),
  ];
  expect(ids).toEqual(['bird-10', 'plant-6', 'bug-6']);
  expect(ids.map((id) => [hornSkillCost(id), hornCooldown(id)])).toEqual([
    [80, 100],
    [55, 0],
    [55, 120],
  ]);
  expect(hornSkillCost('constructor')).toBe(55);
});

test('the slots open one by one as the hero levels up', () => {
  // The tail comes first on purpose of the check: perks must follow the order in which slots open,
  // not this list. The horn is open from level 1 yet adds nothing, since horns carry no perk.
  const parts = [
    part('beast', 'tail', 8),
    part('beast', 'horn', 2),
    part('beast', 'mouth', 2),
    part('beast', 'back', 2),
    part('beast', 'ears', 2),
    part('beast', 'eyes', 2),
  ];
  const open = [4, 5, 24, 25].map((level) => heroPerks(parts, level).map(({ slot }) => slot));
  expect(open).toEqual([
    [],
    ['eyes'],
    ['eyes', 'ears', 'back', 'mouth'],
    ['eyes', 'ears', 'back', 'mouth', 'tail'],
  ]);
  expect(activePerk(parts, 24)).toBeUndefined();
  // Value 8 is tier 4, so the amount is 4 * 60 = 240 and the cooldown is the fourth one, 130. The
  // tail's base of 300 is not in `amount`.
  expect(activePerk(parts, 25)).toMatchObject({ kind: 'strike', amount: 240, cooldown: 130 });
});

test('a part that calls a friend', () => {
  const perk = partPerk(part('bird', 'eyes', 2));
  expect(perk).toMatchObject({ kind: 'summon', amount: 1500, summon: 'orlen', cooldown: 0 });
  expect(Math.floor((1500 * summons.orlen.soak) / 100)).toBe(570);
});

test.each([
  [part('beast', 'tail', 8), '540% of a bite at one monster in reach.'],
  [part('aquatic', 'tail', 2), 'Everything in reach is held still for 1.8 seconds.'],
  [part('aquatic', 'tail', 12), 'Everything in reach is held still for 3.3 seconds.'],
  [part('beast', 'tail', 2), 'Fills the crystal.'],
  [part('plant', 'eyes', 2), 'Every monster the hero kills mends 40% of the crystal.'],
  [part('beast', 'ears', 10), 'Every monster the hero kills mends 100% of the crystal.'],
  [part('bug', 'eyes', 2), 'Every bite leaves a wound worth 0.35 a tick.'],
  [part('bird', 'eyes', 2), 'Calls Orlen onto the road.'],
  [part('plant', 'ears', 10), 'Calls a Retired Trunk onto the road.'],
])('%o reads "%s"', (worn, text) => {
  expect(perkText(partPerk(worn)!)).toBe(text);
});

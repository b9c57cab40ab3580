/*
 * Checks the plain functions behind a tournament: reading rules from arbitrary input, drawing and
 * judging affliction pools, and placing players from a bracket. The tests share no state, and
 * pools that should fail are made by spoiling a drawn one or by leaving out a kind.
 */
import { expect, test } from 'vitest';
import { finalPlacements, type BracketSlot } from './tournament-bracket.ts';
import { AFFLICTION_KINDS, checkAfflictionPool, drawAfflictionPool } from './tournament-draft.ts';
import {
  DEFAULT_TOURNAMENT_RULES,
  minPlayerChoices,
  normalizeTournamentRules,
  ruleChips,
} from './tournament-rules.ts';

// The second value holds only what departs from the defaults. A final of 3 rises to the 5 of the
// other series, 2.5 players round to 3, and a team size may be text while a level cap may not.
test.each([
  [7, {}],
  [{ bestOf: 2, levelCap: '5', teamSize: 9, ground: 'grove', rush: 1 }, {}],
  [
    { bestOf: 5, finalBestOf: 3 },
    { bestOf: 5, finalBestOf: 5 },
  ],
  [
    { levelCap: 0, teamSize: '10', minPlayers: 2.5 },
    { levelCap: 1, teamSize: 10, minPlayers: 3 },
  ],
  [{ levelCap: 7.6, minPlayers: 100 }, { minPlayers: 64 }],
])('the rules %j differ from the usual ones by %j', (raw, differences) => {
  expect(normalizeTournamentRules(raw)).toEqual({ ...DEFAULT_TOURNAMENT_RULES, ...differences });
});

test('the form offers sensible numbers of players, and chips name only what is unusual', () => {
  expect([4, 16].map(minPlayerChoices)).toEqual([
    [2, 3, 4],
    [4, 8, 12, 16],
  ]);
  // Only one of the two level chips appears: `noEvolved` hides the cap of 3.
  expect(ruleChips({ noEvolved: true, levelCap: 3 })).toEqual([
    'Best of 1',
    'Final Bo3',
    'Clearing',
    'No evolved',
  ]);
});

test('a drawn pool is valid, and a spoilt one says how', () => {
  for (let seed = 0; seed < 200; seed++)
    expect(checkAfflictionPool(drawAfflictionPool(seed))).toBeUndefined();
  const nine = drawAfflictionPool(1).slice(1);
  // Ten known, distinct ids, so that the pool passes the earlier checks and fails on kinds alone.
  const noBoons = [...AFFLICTION_KINDS].flatMap(([id, kind]) => (kind === 'boon' ? [] : [id])).slice(-10);
  const pools = [nine, [...nine, 'rain'], [...nine, nine[0]!], noBoons];
  expect(pools.map(checkAfflictionPool)).toEqual(['size', 'unknown', 'twice', 'kinds']);
});

test('losers of one round share a place, and nobody is placed while the final is open', () => {
  const semis: BracketSlot[] = [
    { round: 0, slot: 0, a: 1, b: 4, winner: 4 },
    { round: 0, slot: 1, a: 2, b: 3, winner: 2 },
  ];
  const final = { round: 1, slot: 0, a: 4, b: 2 };
  expect(finalPlacements([...semis, { ...final, winner: null }])).toEqual([]);
  // Seeds 1 and 3 lost in the same round; two players stand above them, so both come third.
  expect(finalPlacements([...semis, { ...final, winner: 2 }])).toEqual([
    { place: 1, seeds: [2] },
    { place: 2, seeds: [4] },
    { place: 3, seeds: [1, 3] },
  ]);
});

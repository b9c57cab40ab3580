/*
 * Checks how a recording's app version, or the rules it names, becomes the list of rules to try.
 */
import { expect, test } from 'vitest';
import { appVersion } from '../net/config.ts';
import { rulesVersion } from '../td/engine.ts';
import { rulesCandidates, rulesForAppVersion } from './candidates.ts';

// 1.45.3 lies between 1.44.0 and 1.46.0, so it gets 12. 1.100.0 shows that parts compare as
// numbers, not text. Rows expecting `rulesVersion` fail if the table's last entry lags behind it.
test.each([
  ['1.29.0', 4],
  ['1.38.0', 7],
  ['1.38.1', 8],
  ['1.45.3', 12],
  ['1.50.9', 15],
  ['1.60.0-beta', 21],
  ['1.100.0', rulesVersion],
  ['2.0.0', rulesVersion],
  [appVersion, rulesVersion],
  ['1.28.9', undefined],
  ['1.60', undefined],
  ['v1.60.0', undefined],
  [undefined, undefined],
])('app version %s played under rules %s', (version, rules) => {
  expect(rulesForAppVersion(version)).toBe(rules);
});

test("the app version's rules are tried first, then all others once, newest first", () => {
  const all = rulesCandidates({});
  // Counting from 4 up to `rulesVersion` gives `rulesVersion - 3` entries.
  expect([all[0], all.at(-1), all.length]).toEqual([rulesVersion, 4, rulesVersion - 3]);
  expect(rulesCandidates({ version: '1.45.3' })).toEqual([12, ...all.filter((rules) => rules !== 12)]);
});

// The named rules win: the version alone would put 12 first.
test.each([
  [17, [17]],
  [3, []],
  [rulesVersion + 1, []],
])('a file that names rules %i is tried under %j', (rules, tried) => {
  expect(rulesCandidates({ rules, version: '1.45.3' })).toEqual(tried);
});

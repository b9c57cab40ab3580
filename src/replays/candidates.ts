// Which rules a recording may have been made under.
import type { ReplayFile } from '../td/replay/file.ts';
import { oldestRules, rulesVersion } from '../td/rules-version.ts';

/** The first app version that played under each rules version, oldest first. */
export const RULES_BY_APP_VERSION: readonly (readonly [app: string, rules: number])[] = [
  ['1.29.0', 4],
  ['1.35.0', 5],
  ['1.37.0', 6],
  ['1.38.0', 7],
  ['1.38.1', 8],
  ['1.39.0', 9],
  ['1.40.0', 10],
  ['1.43.0', 11],
  ['1.44.0', 12],
  ['1.46.0', 13],
  ['1.47.0', 14],
  ['1.50.0', 15],
  ['1.51.0', 16],
  ['1.52.0', 17],
  ['1.54.0', 18],
  ['1.55.0', 19],
  ['1.57.0', 20],
  ['1.60.0', 21],
  ['1.60.1', 22],
];

type AppVersion = readonly [major: number, minor: number, patch: number];

/** Anything may follow the three numbers, as in "1.60.2-beta". */
function parseAppVersion(text: string | undefined): AppVersion | undefined {
  const found = /^(\d+)\.(\d+)\.(\d+)/.exec(text ?? '');
  return found ? [Number(found[1]), Number(found[2]), Number(found[3])] : undefined;
}

function versionBefore(a: AppVersion, b: AppVersion): boolean {
  return (a[0] - b[0] || a[1] - b[1] || a[2] - b[2]) < 0;
}

/** Nothing for a version that cannot be read, or is older than all kept rules. */
export function rulesForAppVersion(text: string | undefined): number | undefined {
  const version = parseAppVersion(text);
  if (!version) return undefined;
  return RULES_BY_APP_VERSION.findLast(([since]) => !versionBefore(version, parseAppVersion(since)!))?.[1];
}

const newestFirst = Array.from({ length: rulesVersion - oldestRules + 1 }, (_, n) => rulesVersion - n);

/** The rules worth trying, the likeliest first. A file that names its rules is tried under those alone. */
export function rulesCandidates({ rules, version }: Pick<ReplayFile, 'rules' | 'version'>): number[] {
  if (rules !== undefined) return newestFirst.filter((known) => known === rules);
  return [...new Set([rulesForAppVersion(version) ?? rulesVersion, ...newestFirst])];
}

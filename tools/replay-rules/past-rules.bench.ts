/*
 * Times bundling every past version at once, then checking an hour-long replay under each of four
 * versions. The importer has to be set before the first check, so that older engines come from
 * engineOf() and not from a page's address. Each check gives two rows, its whole time and its
 * longest stretch between frames.
 */
import { checkAcrossRules } from '../../src/replays/check.ts';
import { useRulesImporter } from '../../src/replays/rules-loader.ts';
import { rulesVersion } from '../../src/td/engine.ts';
import type { Measured } from '../bench/bench.ts';
import { bundleRules, pastVersions } from './bundle.ts';
import { engineOf } from './engines.ts';
import { sampleHour } from './samples.ts';

/** What older rules cost the build, and a player who opens the longest replay there can be. */
export async function bench(): Promise<Measured[]> {
  const began = performance.now();
  await Promise.all(pastVersions.map((version) => bundleRules(version)));
  const rows: Measured[] = [
    { what: 'bundling all older rules', value: performance.now() - began, unit: 'ms' },
  ];

  useRulesImporter((_address, version) => engineOf(version));
  // Under many of the older ones the sample player's crystal falls before the hour is over.
  for (const rules of [rulesVersion, 18, 16, 9]) {
    // The file is awaited before timeCheck() starts its clock, so making it is not measured.
    const { took, longestSlice } = await timeCheck({ ...(await sampleHour(rules)), rules });
    rows.push(
      { what: `checking an hour under rules ${rules}`, value: took, unit: 'ms', budget: 1000 },
      { what: '  its longest slice', value: longestSlice, unit: 'ms', budget: 50 },
    );
  }
  return rows;
}

async function timeCheck(file: Parameters<typeof checkAcrossRules>[0]) {
  const began = performance.now();
  let paused = began;
  let longestSlice = 0;
  // Waits for nothing and just notes how long the check worked since the last pause.
  const nextFrame = async (): Promise<void> => {
    longestSlice = Math.max(longestSlice, performance.now() - paused);
    paused = performance.now();
  };
  const { ok } = await checkAcrossRules(file, { nextFrame });
  // 36,000 ticks are an hour at ten a second.
  if (!ok || file.ticks < 36_000)
    throw new Error(`rules ${file.rules}: that was no hour, or came out differently`);
  return { took: performance.now() - began, longestSlice };
}

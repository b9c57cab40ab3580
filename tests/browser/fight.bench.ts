// What a frame of a crowded fight costs.
import type { Browser } from 'playwright-core';
import { openCrowd, playFrames, type CrowdGround } from './crowd.ts';
import { onBuiltGame } from './measuring.ts';

export const bench = () => onBuiltGame(measure);

/**
 * Opens one crowded ground, measures it and closes it again. The first 60 frames are played but
 * not counted, so the cost of starting up stays out of the result.
 */
async function playCrowd(browser: Browser, address: string, ground: CrowdGround) {
  const { page, session } = await openCrowd(browser, address, ground);
  await playFrames(page, 60);

  // On a busy machine the clock on the wall tells little; the thread's own clock stands while others work.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  // The metric is a running total in seconds, so one reading says nothing alone and the difference
  // of two is used.
  const scriptSeconds = async (): Promise<number> => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ScriptDuration')!.value;
  };
  const before = await scriptSeconds();
  const { taken, draws, binds } = await playFrames(page, 400);
  // Half a second of script over 400 frames comes to 1000 * 0.5 / 400 = 1.25 ms a frame.
  const script = (1000 * ((await scriptSeconds()) - before)) / taken.length;
  // Closed before the next ground opens, so that no two crowds share the machine.
  await page.context().close();
  return { script, taken, draws, binds };
}

async function measure(browser: Browser, address: string) {
  const { script, taken, draws, binds } = await playCrowd(browser, address, 'Grove');
  const coliseum = await playCrowd(browser, address, 'Coliseum');
  const night = await playCrowd(browser, address, 'Hollow');
  const sorted = taken.toSorted((a, b) => a - b);
  // Picks from the sorted times without going past the end: of 400 times, 0.5 gives index 199 and
  // 0.95 gives index 379.
  const at = (share: number): number => sorted[Math.floor(share * (sorted.length - 1))]!;
  return [
    { what: 'script time of a frame, by the thread clock', value: script, unit: 'ms', budget: 6 },
    { what: 'the same by the clock on the wall, median', value: at(0.5), unit: 'ms' },
    { what: 'one of the quickest in ten', value: at(0.1), unit: 'ms' },
    { what: 'one of the slowest in twenty', value: at(0.95), unit: 'ms' },
    { what: 'batches drawn in a frame', value: draws / taken.length, unit: '' },
    { what: 'textures bound in a frame', value: binds / taken.length, unit: '' },
    { what: 'script time of a frame on the Coliseum', value: coliseum.script, unit: 'ms', budget: 6 },
    { what: 'script time of a frame by night', value: night.script, unit: 'ms', budget: 6 },
  ];
}

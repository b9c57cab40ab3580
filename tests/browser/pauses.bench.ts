// Five minutes of a crowded fight, played in quick motion: how long the game stands still while memory is tidied.
import { openBrowser } from '../../tools/look/browser.ts';
import { startPages } from '../../tools/run/serve.ts';
import { findChromium } from '../../tools/run/setup.mjs';
import { openCrowd, playFrames, type Crowd } from './crowd.ts';

declare const __crowd: Crowd;

const frames = 5 * 60 * 60;

/** Microseconds; `tdur` is the thread's own time. */
interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  dur?: number;
  tdur?: number;
}

export async function bench() {
  process.env.CHROMIUM_PATH ??= findChromium() ?? '';
  const pages = await startPages({ port: 5920, built: true });
  const browser = await openBrowser();
  const { page } = await openCrowd(browser, pages.address);
  await page.evaluate(() => {
    for (const monster of __crowd.board.monsters) monster.hp = 1;
    Object.assign(__crowd, { mortal: true, haste: 4 });
  });
  await playFrames(page, 600);

  const events: TraceEvent[] = [];
  const tracing = await browser.newBrowserCDPSession();
  tracing.on('Tracing.dataCollected', ({ value }) => {
    events.push(...(value as unknown as TraceEvent[]).filter(({ name }) => /^(Minor|Major)GC$/.test(name)));
  });
  const complete = new Promise((resolve) => tracing.once('Tracing.tracingComplete', resolve));
  await tracing.send('Tracing.start', {
    transferMode: 'ReportEvents',
    traceConfig: { includedCategories: ['devtools.timeline'], recordMode: 'recordContinuously' },
  });
  await playFrames(page, frames);
  await tracing.send('Tracing.end');
  await complete;
  await browser.close();
  await pages.close();

  // The browser's other pages tidy up, too; the game's thread is the one that does so most often.
  const threadOf = ({ pid, tid }: TraceEvent): string => `${pid} ${tid}`;
  const counts = new Map<string, number>();
  for (const event of events) counts.set(threadOf(event), (counts.get(threadOf(event)) ?? 0) + 1);
  const [game] = [...counts].toSorted(([, one], [, other]) => other - one)[0] ?? [];
  const pauses = (kind: string): number[] =>
    events
      .filter((event) => event.name === kind && threadOf(event) === game)
      .map(({ dur = 0, tdur = dur }) => tdur / 1000);
  const [small, full] = [pauses('MinorGC'), pauses('MajorGC')];
  return [
    { what: 'longest small pause', value: Math.max(0, ...small), unit: 'ms', budget: 5 },
    { what: 'longest full pause', value: Math.max(0, ...full), unit: 'ms', budget: 5 },
    { what: 'small pauses', value: small.length, unit: '' },
    { what: 'full pauses', value: full.length, unit: '' },
  ];
}

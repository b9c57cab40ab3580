// How long a crowded fight stands still while memory is tidied. It plays at the game's own pace, for ten minutes: the
// browser tidies by the clock, and in the first minutes after a page's start it does so whatever the page does.
import { openBrowser } from '../../tools/look/browser.ts';
import { startPages } from '../../tools/run/serve.ts';
import { findChromium } from '../../tools/run/setup.mjs';
import { openCrowd, playFrames, type Crowd } from './crowd.ts';

declare const __crowd: Crowd;

const fiveMinutes = 5 * 60 * 60;

/** Microseconds; `tdur` is the thread's own time. */
interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  dur?: number;
  tdur?: number;
}

export async function bench() {
  process.env.CHROMIUM_PATH ??= findChromium() ?? '';
  const pages = await startPages({ port: 5920, built: true });
  const browser = await openBrowser();
  const { page } = await openCrowd(browser, pages.address);
  await page.evaluate(() => {
    __crowd.mortal = true;
  });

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
  await playFrames(page, fiveMinutes);
  const settled = Date.now();
  await playFrames(page, fiveMinutes);
  const measured = 1000 * (Date.now() - settled);
  await tracing.send('Tracing.end');
  await complete;
  await browser.close();
  await pages.close();

  // The browser's other pages tidy up, too; the game's thread is the one that does so most often.
  const threadOf = ({ pid, tid }: TraceEvent): string => `${pid} ${tid}`;
  const counts = new Map<string, number>();
  for (const event of events) counts.set(threadOf(event), (counts.get(threadOf(event)) ?? 0) + 1);
  const [game] = [...counts].toSorted(([, one], [, other]) => other - one)[0] ?? [];
  const own = events.filter((event) => threadOf(event) === game);
  const end = Math.max(...own.map(({ ts }) => ts));
  const isLate = ({ ts }: TraceEvent): boolean => ts > end - measured;
  const longest = (some: TraceEvent[]): number =>
    Math.max(0, ...some.map(({ dur = 0, tdur = dur }) => tdur / 1000));
  const late = own.filter(isLate);
  return [
    { what: 'longest pause in five minutes', value: longest(late), unit: 'ms', budget: 5 },
    { what: 'pauses in that time', value: late.length, unit: '' },
    {
      what: 'longest in the five minutes before',
      value: longest(own.filter((one) => !isLate(one))),
      unit: 'ms',
    },
  ];
}

// How long a crowded fight goes on before memory is tidied in a way that can be seen. It plays at the game's own pace,
// for a quarter of an hour: some 100 and 200 seconds after a page has loaded, the browser tidies up by the clock,
// whatever the page does.
import type { Browser } from 'playwright-core';
import { openCrowd, playFrames, type Crowd } from './crowd.ts';
import { onBuiltGame } from './measuring.ts';

declare const __crowd: Crowd;

const frames = 15 * 60 * 60;
/** Milliseconds; longer than this a pause may cost a frame. */
const seen = 5;

/** Microseconds; `tdur` is the thread's own time. */
interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  dur?: number;
  tdur?: number;
}

export const bench = () => onBuiltGame(measure);

async function measure(browser: Browser, address: string) {
  const { page } = await openCrowd(browser, address);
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
  await playFrames(page, frames);
  await tracing.send('Tracing.end');
  await complete;

  // The browser's other pages tidy up, too; the game's thread is the one that does so most often.
  const threadOf = ({ pid, tid }: TraceEvent): string => `${pid} ${tid}`;
  const counts = new Map<string, number>();
  for (const event of events) counts.set(threadOf(event), (counts.get(threadOf(event)) ?? 0) + 1);
  const [game] = [...counts].toSorted(([, one], [, other]) => other - one)[0] ?? [];
  const own = events
    .filter((event) => threadOf(event) === game)
    .map(({ ts, dur = 0, tdur = dur }) => ({ at: ts / 1e6, ms: tdur / 1000 }))
    .toSorted((one, other) => one.at - other.at);
  const long = own.filter(({ ms }) => ms > seen);
  // The whole time is divided by the long pauses.
  const marks = [own[0]!.at, ...long.map(({ at }) => at), own.at(-1)!.at];
  const stretches = marks.slice(1).map((at, n) => at - marks[n]!);
  return [
    {
      what: `longest time without a pause over ${seen} ms`,
      value: Math.max(...stretches),
      unit: 's',
      budget: 300,
      moreIsBetter: true,
    },
    { what: `pauses over ${seen} ms in a quarter of an hour`, value: long.length, unit: '' },
    {
      what: 'those of them in the first five minutes',
      value: long.filter(({ at }) => at - own[0]!.at < 300).length,
      unit: '',
      budget: 0,
    },
    { what: 'the longest of them', value: Math.max(0, ...long.map(({ ms }) => ms)), unit: 'ms' },
  ];
}

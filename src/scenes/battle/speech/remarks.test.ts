/*
 * Runs Remarks on a simulated clock and checks which line can be read when. The helper listen
 * stands in for the scene: it voices answers at once, queues news and jokes, and asks for the next
 * remark every 100 ms. The horn test drives the queue by hand, because the kind of the remark
 * decides its outcome.
 */
import { expect, it } from 'vitest';
import { isSmallTalk, Remarks, type Remark } from './remarks.ts';

/** Who says what, and when it can be read: answers come at once, remarks in their turn. */
function listen(
  answers: Record<number, string>,
  remarks: Record<number, string[]>,
  smallTalk: Record<number, string> = {},
): [number, string][] {
  const queue = new Remarks();
  const heard: [number, string][] = [];
  const say = (time: number, text: string, news?: Remark) => {
    heard.push([time, text]);
    queue.spoken(text, time, news);
  };
  // Answers come first in a step: spoken moves the free time on, so next holds back news of the
  // same moment.
  for (let time = 0; time <= 12_000; time += 100) {
    const answer = answers[time];
    if (answer) say(time, answer);
    for (const text of remarks[time] ?? []) queue.add({ text, alone: true, kind: 'other' }, time);
    const joke = smallTalk[time];
    if (joke) queue.add({ text: joke, alone: true, kind: 'smallTalk' }, time);
    const remark = queue.next(time);
    if (remark) say(time, remark.text, isSmallTalk(remark) ? undefined : remark);
  }
  return heard;
}

it('leaves every line on show until it could be read, and forgets old news', () => {
  expect(listen({}, { 0: ['boss', 'wave'] })).toEqual([
    [0, 'boss'],
    [1900, 'wave'],
  ]);
  // Each answer restarts the wait: 1000 + 1900 = 2900.
  expect(listen({ 0: 'horn', 1000: 'no money' }, { 100: ['wave'] })).toEqual([
    [0, 'horn'],
    [1000, 'no money'],
    [2900, 'wave'],
  ]);
  // 100 characters at 55 ms each take 5500 ms, above the minimum of 1900.
  const long = 'word '.repeat(20);
  expect(listen({ 0: long }, { 100: ['wave'] })).toEqual([
    [0, long],
    [5500, 'wave'],
  ]);
  // The sixth line could start only at 5 × 1900 = 9500, past the 9000 ms that news may wait.
  expect(listen({}, { 0: [...'abcdef'] }).map(([, text]) => text)).toEqual([...'abcde']);
});

it('says news again that an answer has cut off', () => {
  // Half of 1900 is 950: a cut at 300 brings the line back, one at 1500 does not.
  expect(listen({ 300: 'no money' }, { 0: ['a bomber'] })).toEqual([
    [0, 'a bomber'],
    [300, 'no money'],
    [2200, 'a bomber'],
  ]);
  expect(listen({ 1500: 'no money' }, { 0: ['a bomber'] })).toHaveLength(2);
});

it.each([
  ['wave', 'wave 4'],
  ['newcomer', 'wave 3'],
] as const)('a %s that the horn has cut off is followed by "%s"', (kind, next) => {
  const queue = new Remarks();
  const third: Remark = { text: 'wave 3', alone: true, kind };
  queue.spoken(third.text, 0, third);
  queue.spoken('the horn', 400);
  // Adding a wave drops waiting news of kind 'wave', including the line that was cut off, but
  // keeps a 'newcomer'.
  queue.add({ text: 'wave 4', alone: true, kind: 'wave' }, 500);
  expect(queue.next(2300)?.text).toBe(next);
});

it('small talk waits until the bubble has gone, comes after the news, and is left out when there was no room for it', () => {
  // 16 characters stay for 2200 + 45 × 16 = 2920 ms, so the joke comes at the 3000 step.
  expect(listen({ 0: 'the hero is down' }, {}, { 300: 'joke 1', 600: 'joke 2' })).toEqual([
    [0, 'the hero is down'],
    [3000, 'joke 2'],
  ]);
  // The gear line stays until 4280; by then the joke has waited more than 3000 ms and is dropped.
  expect(listen({ 0: 'the hero is down' }, { 400: ['gear'] }, { 300: 'joke' })).toEqual([
    [0, 'the hero is down'],
    [1900, 'gear'],
  ]);
});

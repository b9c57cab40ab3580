import { expect, it } from 'vitest';
import { Remarks } from './remarks.ts';

/** Who says what, and when it can be read: answers come at once, remarks in their turn. */
function listen(answers: Record<number, string>, remarks: Record<number, string[]>): [number, string][] {
  const queue = new Remarks();
  const heard: [number, string][] = [];
  const say = (time: number, text: string) => {
    heard.push([time, text]);
    queue.spoken(text, time);
  };
  for (let time = 0; time <= 12_000; time += 100) {
    const answer = answers[time];
    if (answer) say(time, answer);
    for (const text of remarks[time] ?? []) queue.add({ text, alone: true, kind: 'other' }, time);
    const remark = queue.next(time);
    if (remark) say(time, remark.text);
  }
  return heard;
}

it('leaves every line on show until it could be read, and forgets old news', () => {
  expect(listen({}, { 0: ['boss', 'wave'] })).toEqual([
    [0, 'boss'],
    [1900, 'wave'],
  ]);
  expect(listen({ 0: 'horn', 1000: 'no money' }, { 100: ['wave'] })).toEqual([
    [0, 'horn'],
    [1000, 'no money'],
    [2900, 'wave'],
  ]);
  const long = 'word '.repeat(20);
  expect(listen({ 0: long }, { 100: ['wave'] })).toEqual([
    [0, long],
    [3000, 'wave'],
  ]);
  expect(listen({}, { 0: ['a', 'b', 'c', 'd', 'e'] }).map(([, text]) => text)).toEqual(['a', 'b', 'c', 'd']);
});

// The two doors of the mock server. Both take their time, as a real one does.
import { operationNamed, operations, unpackArguments, type Operation } from '../calls/operations.ts';
import { localMatches } from '../config.ts';
import type { Fields } from '../device/storage.ts';
import { pause } from '../waiting.ts';
import { mockAnswers, olderProcedures } from './answers.ts';
import { mockRunBoard } from './boards.ts';
import { localMatchAnswers } from './local-matches.ts';
import { mockState } from './state.ts';

/**
 * Settled once, when the module loads. The local match answers are spread last, so they replace
 * those of the same name.
 */
const answers = localMatches ? { ...mockAnswers, ...localMatchAnswers() } : mockAnswers;

const between = (least: number, spread: number): Promise<void> => pause(least + Math.random() * spread);

/**
 * Gives undefined both for a name that is no operation of this kind and for an operation without
 * an answer, so that each door can refuse it by name.
 */
function answerTo(via: Operation['via'], name: string): ((args: Fields) => unknown) | undefined {
  const key = operationNamed(via, name);
  const answer = key && (answers[key] as ((...values: unknown[]) => unknown) | undefined);
  return answer && ((args) => answer(...unpackArguments(operations[key], args)));
}

export async function mockRpc(name: string, args: Fields): Promise<unknown> {
  await between(120, 180);
  // The older procedures are asked only when no current one answers, and they get the fields as
  // they came, not unpacked into separate arguments.
  const answer = answerTo('procedure', name) ?? olderProcedures[name];
  if (!answer) throw new Error(`mock: no ${name}`);
  return answer(args);
}

export async function mockApi(name: string, body: Fields): Promise<unknown> {
  await between(400, 600);
  const answer = answerTo('post', name);
  if (!answer) throw new Error(`mock: no /api/${name}`);
  return answer(body);
}

// These are the live objects, so a change made through `__mock` changes what the mock answers.
Object.assign(globalThis, { __mock: { state: mockState, board: mockRunBoard } });

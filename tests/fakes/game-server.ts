// A game server that answers by the catalogue of calls: procedures through the fake backend, the HTTP API through a
// stand-in for `fetch`.
import { vi } from 'vitest';
import { BackendFailure } from '../../src/net/backend/backend-port.ts';
import { useBackend } from '../../src/net/backend/backend.ts';
import {
  operationNamed,
  operations,
  unpackArguments,
  type Answers,
  type Operation,
  type OperationName,
} from '../../src/net/calls/operations.ts';
import { fakeBackend, type FakeBackend } from './backend.ts';

export interface FakeGameServer {
  backend: FakeBackend;
  /** What each call answers; those without one are refused. Throw a `Refusal` for an HTTP status. */
  answers: Partial<Answers>;
  /** Names of the calls that came in. */
  calls: OperationName[];
}

export class Refusal extends Error {
  constructor(
    readonly status: number,
    message = '',
  ) {
    super(message);
  }
}

export function fakeGameServer(answers: Partial<Answers> = {}): FakeGameServer {
  const backend = fakeBackend();
  const game: FakeGameServer = { backend, answers, calls: [] };

  const answer = async (
    via: Operation['via'],
    name: string,
    args: Readonly<Record<string, unknown>>,
  ): Promise<unknown> => {
    const key = operationNamed(via, name);
    if (!key) throw new Refusal(404, `no ${name}`);
    game.calls.push(key);
    const answering = game.answers[key] as ((...values: unknown[]) => unknown) | undefined;
    if (!answering) throw new Refusal(400, `no answer to ${key}`);
    // As it would come out of the wire.
    const reply = await answering(...unpackArguments(operations[key], args));
    return reply === undefined ? null : structuredClone(reply);
  };

  backend.answer = (name, args) =>
    answer('procedure', name, args).catch((error: unknown) => {
      throw error instanceof Refusal ? new BackendFailure(error.message, 'P0001') : error;
    });
  useBackend(backend.client({}));

  vi.stubGlobal('fetch', async (address: string, { method = 'GET', body }: RequestInit = {}) => {
    if (backend.offline) throw new TypeError('Failed to fetch');
    const { pathname, searchParams } = new URL(address, 'http://game.test');
    const args = body ? JSON.parse(String(body)) : Object.fromEntries(searchParams);
    try {
      const reply = await answer(method === 'GET' ? 'get' : 'post', pathname.replace('/api/', ''), args);
      return Response.json(reply);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return Response.json(error.message ? { error: error.message } : {}, { status: error.status });
    }
  });
  return game;
}

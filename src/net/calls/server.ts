// The game server's calls as functions, each made from its row of the catalogue. None of them catches a failure.
import { epochId } from './epoch.ts';
import { nameTheNameless } from './nameless.ts';
import {
  operations,
  packArguments,
  type Operation,
  type OperationName,
  type ServerCalls,
} from './operations.ts';
import { recognised } from './recognised.ts';
import { callApi, callRpc } from './transport.ts';

function send(operation: Operation, values: readonly unknown[]): Promise<unknown> {
  const { via, name, isOrder } = operation;
  const epoch = isOrder ? epochId() : undefined;
  const args = { ...packArguments(operation, values), ...(epoch !== undefined && { epoch }) };
  if (via === 'procedure') return callRpc(name, args);
  if (via === 'post') return callApi(name, { method: 'POST', body: args });
  const query = new URLSearchParams(Object.entries(args).map(([key, value]) => [key, String(value)]));
  if (query.toString() === '') return callApi(name);
  return callApi(`${name}${name.includes('?') ? '&' : '?'}${query.toString()}`);
}

export const server = Object.fromEntries(
  (Object.entries(operations) as [OperationName, Operation][]).map(([name, operation]) => [
    name,
    async (...values: unknown[]) => nameTheNameless(recognised(name, await send(operation, values))),
  ]),
) as unknown as ServerCalls;

/** What a duel's report says of a forfeit: only the side that stayed can claim one. */
export const forfeitReport = (forfeit: boolean, winner: number | null, own: number): boolean =>
  forfeit && winner === own;

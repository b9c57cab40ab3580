// How the answer to a call is written: a schema for each argument, and a function that gets them checked.
import type * as v from 'valibot';
import type { OperationName, ServerCalls } from '../../../src/net/calls/operations.ts';
import { readAccess } from '../accounts/sessions.ts';
import { playerById, type Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import { transact, type Call, type Moment, type World } from '../world.ts';
import { parse } from './schemas.ts';

export type Answer<Result> = (
  world: World,
  token: string | undefined,
  values: readonly unknown[],
) => Result | Promise<Result>;

/** Each call of the catalogue is answered with what the page expects of it. */
export type ServerAnswers = { [Name in OperationName]: Answer<Awaited<ReturnType<ServerCalls[Name]>>> };

type Schemas = readonly v.GenericSchema[];

type Checked<Args extends Schemas> = { -readonly [I in keyof Args]: v.InferOutput<Args[I]> };

const checked = <Args extends Schemas>(schemas: Args, values: readonly unknown[]): Checked<Args> =>
  schemas.map((schema, i) => parse(schema, values[i])) as Checked<Args>;

/** Whose token it is. One that has run out says nothing against the call: 401 tells the page to keep what it sent. */
export function signedIn(world: World, token: string | undefined): string {
  try {
    if (token !== undefined) return readAccess(world, token).sub;
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
  }
  throw new Refusal('sign in first', 401);
}

function callOf(moment: Moment, token: string | undefined): Call {
  const { world, now } = moment;
  const me = playerById(world, signedIn(world, token));
  world.presence.saw(me.id, now);
  return { ...moment, me };
}

/** For a signed-in player, in one transaction: committed before the answer leaves, and undone by a `Refusal`. */
export function answer<const Args extends Schemas, Result>(
  schemas: Args,
  work: (call: Call, ...args: Checked<Args>) => Result,
): Answer<Result> {
  return (world, token, values) =>
    transact(world, (moment) => work(callOf(moment, token), ...checked(schemas, values)));
}

/** The same for anybody. */
export function openAnswer<const Args extends Schemas, Result>(
  schemas: Args,
  work: (call: Moment & { me: Player | undefined }, ...args: Checked<Args>) => Result,
): Answer<Result> {
  return (world, token, values) =>
    transact(world, (moment) =>
      work({ ...moment, me: playerIfAny(moment, token) }, ...checked(schemas, values)),
    );
}

/** Whoever signs in may still hold the token of a village that is gone. */
function playerIfAny(moment: Moment, token: string | undefined): Player | undefined {
  try {
    return callOf(moment, token).me;
  } catch (error) {
    if (error instanceof Refusal) return undefined;
    throw error;
  }
}

export interface SlowCall {
  world: World;
  /** One transaction. Other calls come between two of them, so each reads its records afresh. */
  step<Result>(work: (call: Call) => Result): Result;
}

/** For a call that has to wait, as for a fight to be played again. A player's calls of this kind take turns. */
export function slowAnswer<const Args extends Schemas, Result>(
  schemas: Args,
  work: (call: SlowCall, ...args: Checked<Args>) => Promise<Result>,
): Answer<Result> {
  return (world, token, values) => {
    const { id } = transact(world, (moment) => callOf(moment, token).me);
    const step: SlowCall['step'] = (part) =>
      transact(world, (moment) => part({ ...moment, me: playerById(world, id) }));
    const args = checked(schemas, values);
    return world.turns.take(id, () => work({ world, step }, ...args));
  };
}

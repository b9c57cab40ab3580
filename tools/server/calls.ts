// Finds the answer to a call by the one catalogue that the page's own functions are made from.
import {
  operationNamed,
  operations,
  unpackArguments,
  type Answers,
  type Operation,
} from '../../src/net/calls/operations.ts';
import type { Fields } from '../../src/td/untrusted.ts';
import { boardAnswers } from './answers/boards.ts';
import { duelAnswers } from './answers/duels.ts';
import { friendAnswers } from './answers/friends.ts';
import { playerAnswers } from './answers/player.ts';
import { progressAnswers } from './answers/progress.ts';
import { runAnswers } from './answers/runs.ts';
import { signInAnswers } from './answers/sign-in.ts';
import { tokenAnswers } from './answers/tokens.ts';
import { villageAnswers } from './answers/village.ts';
import type { Player } from './data.ts';
import { Refusal } from './refusal.ts';
import type { Call, World } from './world.ts';

/**
 * The calls that can be answered without a player. `answersFor` leaves them out of its type, since
 * it needs a `Call` with a player in it.
 */
type SignIn = keyof ReturnType<typeof signInAnswers>;

/** A call that nobody answers does not compile. */
const answersFor = (call: Call): Omit<Answers, SignIn> => ({
  ...playerAnswers(call),
  ...runAnswers(call),
  ...villageAnswers(call),
  ...progressAnswers(call),
  ...boardAnswers(call),
  ...duelAnswers(call),
  ...friendAnswers(call),
  ...tokenAnswers(call),
});

export async function answerCall(
  world: World,
  whoAsks: () => Player | undefined,
  via: Operation['via'],
  name: string,
  args: Fields,
): Promise<unknown> {
  const operation = operationNamed(via, name);
  if (!operation) throw new Refusal(`this server has no ${name}`, 404, 'not_found');
  // The sign-in answers are built here without a player, just to see whether the operation is
  // among them.
  const isOpen = operation in signInAnswers(world, undefined);
  // An open call goes on as nobody when the token cannot be read. For other calls that error
  // reaches the caller.
  const me = isOpen ? orNobody(whoAsks) : whoAsks();
  if (!isOpen && !me) throw new Refusal('sign in first', 401);
  // Without a player there are just the sign-in answers. That is enough, because other operations
  // were refused with 401 above.
  const answers = { ...signInAnswers(world, me), ...(me ? answersFor({ world, me }) : {}) } as Record<
    string,
    unknown
  >;
  const answer = answers[operation] as (...values: unknown[]) => unknown;
  // Set before the answer runs, so a call that is then refused still counts as a sign of life.
  if (me) me.seenAt = Date.now();
  // The catalogue's entry turns the named fields into arguments in the order the answer takes
  // them.
  return answer(...unpackArguments(operations[operation], args));
}

/** Whoever signs in may still hold the tokens of a village that is gone. */
function orNobody(whoAsks: () => Player | undefined): Player | undefined {
  try {
    return whoAsks();
  } catch {
    return undefined;
  }
}

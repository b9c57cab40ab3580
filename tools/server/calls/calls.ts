// Finds the answer to a call by the one catalogue that the page's own functions are made from.
import {
  operationNamed,
  operations,
  unpackArguments,
  type Operation,
  type OperationName,
} from '../../../src/net/calls/operations.ts';
import type { Fields } from '../../../src/td/untrusted.ts';
import { boardAnswers } from '../answers/boards.ts';
import { duelAnswers } from '../answers/duels.ts';
import { friendAnswers } from '../answers/friends.ts';
import { mailAnswers } from '../answers/mail.ts';
import { playerAnswers } from '../answers/player.ts';
import { progressAnswers } from '../answers/progress.ts';
import { runAnswers } from '../answers/runs.ts';
import { signInAnswers } from '../answers/sign-in.ts';
import { tokenAnswers } from '../answers/tokens.ts';
import { tournamentAnswers } from '../answers/tournaments.ts';
import { villageAnswers } from '../answers/village.ts';
import { Refusal } from '../refusal.ts';
import type { World } from '../world.ts';
import type { ServerAnswers } from './answer.ts';

/** A call that nobody answers does not compile. */
const answers: ServerAnswers = {
  ...signInAnswers,
  ...playerAnswers,
  ...runAnswers,
  ...villageAnswers,
  ...progressAnswers,
  ...boardAnswers,
  ...duelAnswers,
  ...friendAnswers,
  ...mailAnswers,
  ...tournamentAnswers,
  ...tokenAnswers,
};

/**
 * These are names from the catalogue, while a request carries the posted name. `isLarge` compares
 * by the latter, so it can be asked before the operation has been looked up.
 */
const largeCalls: readonly OperationName[] = [
  'runFinish',
  'matchFinish',
  'replaySave',
  'uploadTournamentLogo',
];

/** Whether what is posted under that name carries a fight or a picture. */
export const isLarge = (name: string): boolean =>
  largeCalls.some((operation) => operations[operation].name === name);

/**
 * Looks the operation up, turns away late orders and hands the rest to its answer. The token goes
 * along unread: each answer finds out for itself who asks, and checks its own values.
 */
export async function answerCall(
  world: World,
  token: string | undefined,
  via: Operation['via'],
  name: string,
  args: Fields,
): Promise<unknown> {
  const operation = operationNamed(via, name);
  // An unknown name ends here with 404, whether or not the token is any good.
  if (!operation) throw new Refusal(`this server has no ${name}`, 404, 'not_found');
  // An order that belongs to a closed epoch is refused before its answer starts, so there is
  // nothing to undo. Calls that are not orders pass whatever their epoch.
  if (operations[operation].isOrder && world.closedEpochs.has(args.epoch))
    throw new Refusal('that came too late, and nothing has changed', 409);
  // The named fields become a list in the catalogue's order, which has to match the order of the
  // schemas given to `answer`.
  return answers[operation](world, token, unpackArguments(operations[operation], args));
}

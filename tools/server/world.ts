// What every answer works with.
import type { OneTimeTokens } from './accounts.ts';
import type { Checker } from './checker.ts';
import type { Data, Player } from './data.ts';
import { Refusal } from './refusal.ts';
import type { ReplayFiles } from './replay-files.ts';
import type { SignInService } from './sign-in-service.ts';

/** Texts that wallets have been asked to sign, by their one-time words. */
export type Challenges = Map<string, { address: string; message: string; until: number }>;

export interface World {
  data: Data;
  oneTime: OneTimeTokens;
  challenges: Challenges;
  signIn: SignInService;
  checker: Checker;
  replays: ReplayFiles;
}

/** Who asks, and of whom. */
export interface Call {
  world: World;
  me: Player;
}

export function playerById({ data }: World, id: string): Player {
  const player = Object.hasOwn(data.players, id) ? data.players[id] : undefined;
  if (!player) throw new Refusal('no village has that name any more', 404);
  return player;
}

// The player's season pass: as the server last told it, or else as this device remembers it.
import { knownPass } from '../../net/village/goods.ts';
import { passStateOf, readyRewardsOf, type PassState } from '../../tables/season-pass.ts';

export const passState = (): PassState => passStateOf(knownPass());

export const readyRewards = (): ReturnType<typeof readyRewardsOf> => readyRewardsOf(passState());

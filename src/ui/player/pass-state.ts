// The player's season pass: as the server last told it, or else as this device remembers it.
import { playerStore } from '../../net/player-store.ts';
import { passStateOf, readyRewardsOf, type PassState } from '../../tables/season-pass.ts';

export const passState = (): PassState => passStateOf(playerStore.pass ?? playerStore.passMirror());

export const readyRewards = (): ReturnType<typeof readyRewardsOf> => readyRewardsOf(passState());

// Asking the server to pay a mission or a milestone, once, and what the screen has to say of it.
import { translate } from '../../i18n/translate.ts';
import { isNetworkError, messageOf, serverErrorText } from '../../net/calls/failures.ts';
import { told } from '../../net/told.ts';
import type { MissionPay, MissionProgress } from '../../net/types.ts';
import { loadStones } from '../../net/village/forge.ts';
import { loadItems } from '../../net/village/goods.ts';
import { loadTalents } from '../../net/village/deeds.ts';
import { claimMission, loadMissions } from '../../net/village/missions.ts';
import { missionReward } from '../../tables/missions.ts';
import { sfx } from '../../ui/audio.ts';
import type { Visit } from '../../ui/screen/visit.ts';
import { payText } from './pay.ts';

export interface Point {
  x: number;
  y: number;
}

/** What cards and chests know of claiming. */
export interface Claims {
  /** `at` is where it was pressed; `big` for a milestone. */
  claim(id: string, at: Point, big: boolean): void;
  /** Its marks pop in when it is first drawn as claimed. */
  justClaimed?: string | undefined;
}

export interface ClaimListener {
  say(text: string, bad: boolean): void;
  paid(at: Point, pay: MissionPay, big: boolean): void;
}

export function makeClaims(visit: Visit, listener: ClaimListener): Claims {
  const claiming = new Set<string>();

  const claim = async (id: string, at: Point, big: boolean): Promise<void> => {
    if (claiming.has(id)) return;
    claiming.add(id);
    sfx.select();
    const before = told().missions;
    const answer = claimMission(id);
    // Whether or not the player is still here: the square shows what waits, and what the village has.
    const readAgain = answer.then(readVillageAgain, () => {});
    try {
      const pay = await visit.whileHere(answer);
      listener.say(payText(pay), false);
      if (!pay.already) {
        claims.justClaimed = id;
        listener.paid(at, pay, big);
      }
      await readAgain;
    } catch (error) {
      // Another device may have had it, or its day is over.
      await visit.whileHere(loadMissions());
      sfx.nope();
      const over = before && isOver(id, before);
      listener.say(
        over
          ? translate(
              'Midnight UTC has come, and the Council has forgotten that one. These are the new ones.',
            )
          : refusalText(error),
        true,
      );
    }
    claiming.delete(id);
  };
  const claims: Claims = { claim: (...what) => void claim(...what) };
  return claims;
}

const readVillageAgain = (): Promise<unknown> =>
  Promise.all([loadMissions(), loadItems(), loadStones(), loadTalents()]);

/** Missions begin anew at midnight UTC, also while the screen is open. */
function isOver(id: string, before: MissionProgress): boolean {
  const { missions: now = before } = told();
  const period = missionReward(id, before)?.period;
  return period !== now.day && period !== now.week;
}

function refusalText(error: unknown): string {
  if (isNetworkError(error)) return serverErrorText(error);
  return translate('The server would not pay that: {why}', { why: translate(messageOf(error)) });
}

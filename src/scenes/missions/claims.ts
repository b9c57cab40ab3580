// Asking the server to pay a mission or a milestone, once, and what the screen has to say of it.
import { translate } from '../../i18n/translate.ts';
import { isNetworkError, messageOf, serverErrorText } from '../../net/calls/failures.ts';
import { server } from '../../net/calls/server.ts';
import type { MissionPay } from '../../net/types.ts';
import { loadStones } from '../../net/village/forge.ts';
import { loadItems } from '../../net/village/goods.ts';
import { loadTalents } from '../../net/village/deeds.ts';
import { loadMissions } from '../../net/village/missions.ts';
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
    const answer = server.missionClaim(id);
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
      sfx.nope();
      listener.say(refusalText(error), true);
    }
    claiming.delete(id);
  };
  const claims: Claims = { claim: (...what) => void claim(...what) };
  return claims;
}

const readVillageAgain = (): Promise<unknown> =>
  Promise.all([loadMissions(), loadItems(true), loadStones(), loadTalents()]);

function refusalText(error: unknown): string {
  if (isNetworkError(error)) return serverErrorText(error);
  return translate('The server would not pay that: {why}', { why: translate(messageOf(error)) });
}

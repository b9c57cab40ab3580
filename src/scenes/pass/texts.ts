// What the season pass has to say of a slot.
import { translate } from '../../i18n/translate.ts';
import type { Reward } from '../../tables/reward.ts';
import { premiumPriceZek, type TierState } from '../../tables/season-pass.ts';
import { skinById } from '../../ui/player/skins.ts';

/**
 * A ready slot has nothing to refuse, so the type shuts it out. With taken and locked answered
 * first, the last sentence is left for 'shut'.
 */
export function slotRefusal(state: Exclude<TierState, 'ready'>, tier: number): string {
  if (state === 'taken') return translate('Already yours.');
  if (state === 'locked') return translate('Level {n}. Hold longer.', { n: tier });
  return translate('The second line will open for {zek} ZEK. It is not for sale yet.', {
    zek: premiumPriceZek,
  });
}

/**
 * A skin speaks with its own blurb, or a general one if the id is not found. Whatever is neither
 * skin nor XP gets the last sentence, so a new kind of reward would too.
 */
export function rewardBlurb(reward: Reward): string {
  if (reward.kind === 'skin')
    return skinById(reward.id)?.blurb ?? translate('Something for the village to wear.');
  return reward.kind === 'xp'
    ? translate(
        'Experience for the standing tree, handed over by the Village Council. The season is its own cap: each tier pays once.',
      )
    : translate('Yours to say across the fence. Every village can see it, whether or not they have it.');
}

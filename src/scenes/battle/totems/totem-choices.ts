// What can be done with one of the player's standing totems right now, and what that costs.
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import { castName, castText } from '../../../td/content/totem-texts.ts';
import { castCost, headCast, totemLevelCost, type RolledCast } from '../../../td/content/totems.ts';
import { castLevel } from '../../../td/rules/orders/totems.ts';
import { refundFor } from '../../../td/rules/orders/watch.ts';
import type { StandingTotem } from '../../../td/state/records.ts';
import { TOTEM_ABILITY_ICONS } from '../../../ui/drawing/class-look.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { RingAction } from '../panels/ring-action.ts';

/**
 * A ring action without its `run`: plain data that can be compared with the rules without a scene.
 */
export interface TotemChoice extends Omit<RingAction, 'run'> {
  /** The command that it gives. */
  name: 'totemCast' | 'totemUp' | 'totemSell';
  /**
   * A choice that is not ready stays in the list, and its `why` holds the reason.
   */
  ready: boolean;
}

/** `alone`: no other village has a part in this fight. */
export function totemChoices(totem: StandingTotem, purse: number, alone: boolean): TotemChoice[] {
  const { def, level, spent } = totem;
  const cast = headCast(def);
  // The price of the step from the present level to the next; a purse that matches it exactly is
  // enough.
  const cost = totemLevelCost(def, level);
  // The cast leads when the head has one, and is left out entirely when it has none. Selling has
  // no condition, so it carries no reason either.
  return [
    ...(cast ? [castChoice(totem, cast, purse, alone)] : []),
    {
      name: 'totemUp',
      icon: 'up',
      color: COLORS.green,
      repeats: true,
      ready: purse >= cost,
      badge: localizeNumber(cost),
      why: translate('The {name} totem wants {cost} moonshards and you have {n}.', {
        name: def.name,
        cost,
        n: purse,
      }),
    },
    {
      name: 'totemSell',
      icon: 'shards',
      glyph: '$',
      color: COLORS.red,
      bottom: true,
      ready: true,
      badge: localizeNumber(refundFor(spent)),
    },
  ];
}

/**
 * The checks run from the most lasting obstacle to the most passing: no use in this fight, too low
 * a level, still resting, too few moonshards. The first that holds decides the badge and the
 * reason. A totem without castCd counts as rested.
 */
function castChoice(
  { def, level, castCd = 0 }: StandingTotem,
  { ability, value }: RolledCast,
  purse: number,
  alone: boolean,
): TotemChoice {
  const look = { name: 'totemCast', icon: TOTEM_ABILITY_ICONS[ability.id], color: COLORS.purple } as const;
  const name = castName(ability.id);
  // Comes before the level and the price, so that no badge suggests that waiting or saving would
  // help.
  if (alone && ability.id === 'riptide') {
    const why = translate('{name} gets past the armour that another village gives, and here there is none.', {
      name,
    });
    return { ...look, ready: false, why };
  }
  if (level < castLevel) {
    const what = castText(ability.id, value);
    const why = translate('{name} wakes at level {lv}: {what}', { name, lv: castLevel, what });
    return { ...look, ready: false, badge: translate('Lv {n}', { n: castLevel }), why };
  }
  if (castCd > 0) {
    // Ten steps of castCd make one second, and the rest is rounded up: 41 shows 5s and 1 still
    // shows 1s, so a resting cast does not read 0s.
    const n = Math.ceil(castCd / 10);
    const why = translate('{name} rests: ready again in {n}s', { name, n });
    return { ...look, ready: false, badge: translate('{n}s', { n }), why };
  }
  const cost = castCost(def, level);
  // Made even when the purse suffices; `ready` tells whether it applies.
  const why = translate('{name} wants {cost} moonshards and you have {n}.', { name, cost, n: purse });
  return { ...look, ready: purse >= cost, badge: localizeNumber(cost), why };
}

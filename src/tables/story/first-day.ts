// The walkthrough of the first day: what the player is asked to do, one thing at a time.
import { translate } from '../../i18n/translate.ts';
import type { WalkthroughStep } from './types.ts';

/**
 * Shared with the first stop's `gearGift` in `stops.ts`, which gives it at wave 2, the same wave
 * as the `rune` step that asks for it to be worn. Both must name the same gear, or the step would
 * ask for something the stop did not give.
 */
export const firstRune = 'rune-beast-epic';

/**
 * Three steps point here: placing Brisket, equipping him and levelling him. Moving his stump in
 * one place keeps the later two on the ground where he was put.
 */
const brisketsStump = { col: 0, row: 2 };

/**
 * Listed in the order of play, with `wave` never going back. Each `id` is used elsewhere: the
 * first stop's missions name some of them in `after`, and its beats are cued by `step:` and the
 * id. A renamed step has to be renamed there too, and a new one needs a beat of its own, since
 * `story.test.ts` compares the two lists.
 */
export const firstDaySteps: readonly WalkthroughStep[] = [
  {
    id: 'brisket',
    wave: 1,
    kind: 'place',
    who: 'brisket',
    at: brisketsStump,
    hint: translate('Tap the glowing stump by the crossing, then choose Brisket.'),
  },
  {
    id: 'fernanda',
    wave: 1,
    kind: 'place',
    who: 'fernanda',
    at: { col: 0, row: 3 },
    hint: translate('Tap the glowing stump by the farm house, then choose Fernanda.'),
  },
  {
    id: 'rune',
    wave: 2,
    kind: 'equip',
    gear: firstRune,
    at: brisketsStump,
    hint: translate('Tap Brisket, then the helmet. Choose his RUNE and press Wear.'),
  },
  {
    id: 'rumble',
    wave: 2,
    kind: 'place',
    who: 'rumble',
    at: { col: 1, row: 2 },
    hint: translate('Tap the glowing stump beside Brisket, then choose Rumble.'),
  },
  {
    id: 'squelch',
    wave: 3,
    kind: 'place',
    who: 'squelch',
    at: { col: 2, row: 3 },
    hint: translate('Tap the glowing stump by the forge house, then choose Squelch.'),
  },
  {
    id: 'level',
    wave: 4,
    kind: 'level',
    level: 2,
    at: brisketsStump,
    hint: translate('Tap Brisket, then the green arrow.'),
  },
  {
    id: 'crumb',
    wave: 4,
    kind: 'place',
    who: 'crumb',
    at: { col: 2, row: 2 },
    hint: translate('Tap the glowing stump by the crossing, then choose Crumb.'),
  },
  {
    id: 'wood',
    wave: 5,
    kind: 'set',
    house: 0,
    resource: 'wood',
    hint: translate("Tap the food badge beside Fernanda's stump, then choose Wood."),
  },
];

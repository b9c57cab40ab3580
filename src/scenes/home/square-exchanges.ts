// What the captain and the shaman say to one another on the square.
import { translate } from '../../i18n/translate.ts';

export interface SquareExchange {
  c: string;
  s: string;
}

const exchange = (c: string, s: string): SquareExchange => ({ c: translate(c), s: translate(s) });

/** The captain's line and what the shaman makes of it. */
export const SQUARE_EXCHANGES: readonly SquareExchange[] = [
  exchange('Quiet morning.', 'The forest is never quiet. Listen.'),
  exchange('Is that smoke?', 'It is always smoke. The question is whose.'),
  exchange('The crystal looks well.', 'It looks at you, too.'),
  exchange('Anything in the signs today?', 'Rain. Or wolves. The bones are old.'),
  exchange('I slept badly.', 'Good. That is when you hear them.'),
  exchange('Somebody moved my stump.', 'Stumps move. We do not talk about it.'),
  exchange('What is in the pot?', 'Do you want to eat it or to know?'),
  exchange('We could build a wall.', 'We had a wall. It left.'),
  exchange('Puddleford has a new flag.', 'It is our old one. Look at the gravy.'),
  exchange('How long can we hold?', 'Until we stop. It is in all the books.'),
];

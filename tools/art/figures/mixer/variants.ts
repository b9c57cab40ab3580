import { LEGS } from '../bodies/kit.ts';
import { BODY_NAMES } from './genes.ts';

/** "<sample>.<attachment>" of the pictures that exist in every coat colour. */
export const VARIANTS = [
  ...BODY_NAMES.map((name) => `${name}.body`),
  ...LEGS.map((leg) => `body-normal.${leg}`),
  'beast-04-lv2.eyes-happy',
  'aquatic-02.eyes-angry',
];

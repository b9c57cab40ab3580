// The part of the Spanish dictionary that the pages beside the game need; they load before it, and faster without the
// rest.
import { account } from './spanish/account.ts';
import { refusals } from './spanish/refusals.ts';
import { useDictionary } from './translate.ts';

useDictionary({ ...account, ...refusals });

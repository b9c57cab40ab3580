// The server calls whoever has chosen no name "Defender 7A385". To a Spanish reader that is a verb.
import { currentLanguage, translate } from '../../i18n/translate.ts';
import { isRecord } from '../../td/untrusted.ts';

const givenName = /^Defender ([0-9A-F]{5})$/;

/** The same answer, with such names in the player's language. */
export function nameTheNameless(answer: unknown): unknown {
  if (currentLanguage() === 'en') return answer;
  if (typeof answer === 'string')
    return answer.replace(givenName, (_, id: string) => translate('Defender {id}', { id }));
  if (Array.isArray(answer)) return answer.map(nameTheNameless);
  if (!isRecord(answer)) return answer;
  return Object.fromEntries(Object.entries(answer).map(([key, value]) => [key, nameTheNameless(value)]));
}

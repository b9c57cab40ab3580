// What becomes of a name that the player has typed, from the first check to the server's answer.
import { translate } from '../../i18n/translate.ts';
import { isNetworkError, messageOf, serverErrorText } from '../../net/calls/failures.ts';
import { within } from '../../net/waiting.ts';
import { nameLength } from '../../tables/names.ts';

export interface NameRules {
  /** Why a name will not do, if it will not. */
  refuse?(name: string): string | undefined;
  /** So many saves may fail before it is given up. */
  giveUpAfter?: number;
}

export interface NameKeeper {
  readonly displayName: string;
  rename(name: string): Promise<string>;
}

/** `again` asks for another try; `ignored` came while a name was on its way. */
export type NameOutcome =
  | { is: 'saved'; name: string; text: string }
  | { is: 'again'; text: string }
  | { is: 'given up' | 'ignored' };

export const nameWaitMs = 10_000;

export class NameEntry {
  saving = false;
  private failures = 0;

  constructor(
    private readonly keeper: NameKeeper,
    private readonly rules: NameRules,
    private readonly onSaving: () => void,
  ) {}

  async submit(name: string): Promise<NameOutcome> {
    if (this.saving) return { is: 'ignored' };
    const refusal =
      [...name].length < nameLength.least
        ? translate('A name wants at least two letters.')
        : this.rules.refuse?.(name);
    if (refusal !== undefined) return { is: 'again', text: refusal };
    if (name === this.keeper.displayName)
      return { is: 'saved', name, text: translate('That is already your name.') };

    this.saving = true;
    this.onSaving();
    try {
      const saved = await within(this.keeper.rename(name), nameWaitMs);
      return {
        is: 'saved',
        name: saved,
        text: translate('Done. You are {name} from here on.', { name: saved }),
      };
    } catch (error) {
      this.failures += 1;
      if (this.failures >= (this.rules.giveUpAfter ?? Infinity)) return { is: 'given up' };
      if (isNetworkError(error)) return { is: 'again', text: serverErrorText(error) };
      const why = translate(messageOf(error));
      return { is: 'again', text: translate('The server would not save it: {why}', { why }) };
    } finally {
      this.saving = false;
    }
  }
}

// The invite codes of private tournaments: typing one, showing one, copying one.
import { translate } from '../../i18n/translate.ts';
import { serverErrorText } from '../../net/calls/failures.ts';
import { findTournament } from '../../net/tournaments.ts';
import { sfx } from '../../ui/audio.ts';
import { keepToCode } from '../../ui/screen/code-input.ts';
import { el, formField, textInput } from '../../ui/screen/sheet-kit.ts';
import { openSheet } from '../../ui/screen/sheet.ts';
import { remembered, type TournamentFlow } from './flow.ts';
import { spacedCode } from './reading.ts';

/** For that tournament, or for any. */
export function askForCode(flow: TournamentFlow, wanted?: { id: string; name: string }): void {
  sfx.tick();
  const input = textInput({
    placeholder: 'ABC234',
    spellcheck: false,
    autocapitalize: 'characters',
  });
  // Limits the field to a code of 6 and gives back the function that reads it, which is called
  // only on confirming.
  const readCode = keepToCode(input, 6);
  input.classList.add('code');
  openSheet(flow.screen, {
    title: wanted
      ? translate('🔒 {name} is private', { name: wanted.name })
      : translate('Open a private tournament'),
    fields: [formField(translate('Invite code'), input)],
    confirm: translate('Open'),
    // Resolves to a text when the code isn't accepted and to nothing when the tournament has been
    // opened.
    onConfirm: () => {
      const code = readCode();
      const open = (id: string | undefined): string | void => {
        // A code that leads to another tournament than the wanted one gets the same answer as a
        // code that leads to none, so the other isn't opened.
        if (!id || (wanted && id !== wanted.id)) return translate("That is not this tournament's code.");
        // The code is remembered under the tournament's id before the flow moves on to its
        // details.
        remembered().codes.set(id, code);
        flow.go({ kind: 'detail', id });
      };
      // As the second argument of `then`, the error text covers only a failed search, not an error
      // thrown inside `open`.
      return flow.screen.whileHere(findTournament(code)).then(open, serverErrorText);
    },
  });
}

export function showCode(flow: TournamentFlow, code: string): void {
  const label = translate('Share this code: only players who have it can find and join it.');
  openSheet(flow.screen, {
    title: translate('Your private tournament'),
    fields: [formField(label, el('p', 'code', spacedCode(code)))],
    confirm: translate('Copy code'),
    // The sheet shows the code with spaces, but the plain code is what gets copied.
    onConfirm: () => copyCode(flow, code),
  });
}

export async function copyCode({ screen }: TournamentFlow, code: string): Promise<void> {
  sfx.select();
  try {
    // The browser can refuse this, and where it offers no clipboard the access itself throws. Both
    // end in the catch, which shows the bare code without claiming that it was copied.
    await navigator.clipboard.writeText(code);
    screen.say(translate('Copied: {code}', { code }));
  } catch {
    screen.say(code);
  }
}

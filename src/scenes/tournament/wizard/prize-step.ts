// The wizard's fifth step: the prize and how it is shared, and what the tournament shows of itself.
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import {
  MIN_PRIZE_DUST,
  PRIZE_SPLITS,
  prizeShares,
  tournamentLimits as most,
  type PrizeSplit,
} from '../../../tables/tournament-rules.ts';
import { sfx } from '../../../ui/audio.ts';
import {
  choiceRow,
  el,
  formField,
  setVerdict,
  sheetChip,
  textInput,
  type Content,
} from '../../../ui/screen/sheet-kit.ts';
import type { Filling } from './form.ts';

const usualPrizes = [1000, 2500, 5000, 10_000];
/**
 * Used twice: as the picker's filter, and to check the file that comes back, since a file dialog
 * can let the player go round its filter.
 */
const logoKinds = ['image/png', 'image/jpeg', 'image/webp'];

/**
 * The inputs write straight into the draft as they change, so there is no separate step of saving.
 */
export function prizeStep(filling: Filling): Content[] {
  const { draft } = filling;
  const sponsor = { value: draft.sponsor ?? '', maxLength: most.sponsor, placeholder: translate('Optional') };
  return [
    ...prizeFields(filling),
    formField(
      translate('Sponsor'),
      textInput(sponsor, (text) => (draft.sponsor = text.trim())),
    ),
    formField(translate('Logo'), logoRow(filling), translate('PNG, JPEG or WebP, 1 MB at most.')),
    formField(
      translate('Videos and links'),
      linkRows(filling),
      translate('YouTube, Twitch, X, Discord, TikTok, Instagram or your own https site.'),
    ),
  ];
}

/**
 * Typing, the quick sums and the choice of split all end in `set`, which keeps the draft, the
 * balance and the payouts in step.
 */
function prizeFields({ draft, purse }: Filling): Content[] {
  const [balance, payouts] = [el('span', ''), el('div', 'sheet-row payouts')];
  const places = [translate('1st'), translate('2nd'), translate('3rd'), translate('4th')];
  // The default is read at each call, so a new sum keeps the split chosen last. A sum beyond the
  // purse is stored all the same: with 1500 in it, a prize of 2500 shows -1000 left and a failed
  // verdict.
  const set = (prize: number, split = draft.split): void => {
    Object.assign(draft, { prize_dust: prize, split });
    const left = purse() - prize;
    const sums = { n: purse(), left };
    setVerdict(balance, translate('In your purse: {n} dust. After this: {left}.', sums), left >= 0);
    // A negative sum can be typed; its shares are worked out from 0.
    const shares = prizeShares(Math.max(0, prize), split);
    payouts.replaceChildren(
      ...shares.map((dust, n) => el('span', 'sheet-pill', `${places[n]} · ${localizeNumber(dust)}`)),
    );
  };
  // Fills the balance and the payouts before the player touches anything.
  set(draft.prize_dust);

  const label = translate('Prize pool (dust)');
  const input = textInput(
    {
      type: 'number',
      inputMode: 'numeric',
      min: String(MIN_PRIZE_DUST),
      step: '100',
      value: String(draft.prize_dust),
      ariaLabel: label,
    },
    (text) => set(Math.floor(Number(text)) || 0),
  );
  const quick = usualPrizes.map((prize) =>
    sheetChip(localizeNumber(prize), 'beige', () => {
      sfx.tick();
      // Setting the value from code fires no input event, so `set` has to be called as well.
      input.value = String(prize);
      set(prize);
    }),
  );
  // The order of these keys is the order of the choices.
  const names = { winner: translate('Winner takes all'), top3: translate('Top 3'), top4: translate('Top 4') };
  const splits = (Object.keys(names) as PrizeSplit[]).map((value) => ({
    value,
    label: `${names[value]} (${PRIZE_SPLITS[value].map((pct) => `${localizeNumber(pct)}%`).join(' · ')})`,
  }));
  const terms = translate(
    'At least {n}. It leaves your purse now and is paid out when the tournament ends — or comes back if it is cancelled.',
    { n: MIN_PRIZE_DUST },
  );
  return [
    formField(label, el('div', 'sheet-row', ...quick, input), balance, terms),
    formField(
      translate('Split'),
      choiceRow(splits, draft.split, (split) => set(draft.prize_dust, split)),
      payouts,
    ),
  ];
}

/**
 * A chosen file is checked for size and type, read as a data address, decoded and measured, and
 * then shown. `filling.logo` is set in `show` alone, so a refused file leaves the earlier logo in
 * place.
 */
function logoRow(filling: Filling): HTMLElement {
  const preview = el('div', 'logo hint', translate('logo'));
  const show = (src: string): void => {
    filling.logo = src;
    preview.replaceChildren(Object.assign(el('img', ''), { src, alt: translate('Logo') }));
  };
  // Brings back a logo chosen before this step was built again.
  if (filling.logo) show(filling.logo);

  // The file's type is only what the browser reports, so decoding is the real test. Both outcomes
  // become a boolean, and a broken picture ends in a complaint and not in an unhandled rejection.
  const take = async (src: string): Promise<void> => {
    const picture = Object.assign(new Image(), { src });
    const isPicture = await picture.decode().then(
      () => true,
      () => false,
    );
    if (!isPicture) return filling.complain(translate('That file is no picture.'));
    const n = most.logoSide;
    // The longer side counts, and one of exactly `n` pixels passes.
    if (Math.max(picture.width, picture.height) <= n) return show(src);
    filling.complain(translate('The logo may be {n} pixels wide and high at most.', { n }));
  };

  const picker = Object.assign(el('input', ''), { type: 'file', accept: logoKinds.join(), hidden: true });
  picker.addEventListener('change', () => {
    const file = picker.files?.[0];
    // Cleared so that choosing the same file again still fires a change. The file is taken out
    // first, because clearing empties the list.
    picker.value = '';
    if (!file) return;
    if (file.size > most.logo) return filling.complain(translate('The logo must be 1 MB or smaller.'));
    if (!logoKinds.includes(file.type))
      return filling.complain(translate('PNG, JPEG or WebP, 1 MB at most.'));
    const reader = new FileReader();
    reader.addEventListener('load', () => void take(reader.result as string));
    reader.readAsDataURL(file);
  });
  return el(
    'div',
    'sheet-row',
    preview,
    sheetChip(translate('Choose a logo'), 'beige', () => picker.click()),
    picker,
  );
}

/**
 * Offers as many rows as there may be links, filled from the draft; rows beyond its links start
 * empty.
 */
function linkRows({ draft }: Filling): HTMLElement {
  const gather = (): void => {
    const typed = rows.map(([label, url]) => ({ label: label.value.trim(), url: url.value.trim() }));
    // A label without an address is dropped and later rows close up: links typed in rows one and
    // three are stored as the first and second, and stand there when the step is built again.
    draft.links = typed.filter(({ url }) => url !== '');
  };
  const rows = Array.from({ length: most.links }, (_, n) => {
    const { label = '', url = '' } = draft.links[n] ?? {};
    const placeholder = translate(n === 0 ? 'Trailer' : 'Label');
    return [
      textInput({ value: label, maxLength: most.linkLabel, placeholder }, gather),
      textInput(
        { type: 'url', value: url, maxLength: most.address, placeholder: 'https://youtube.com/…' },
        gather,
      ),
    ] as const;
  });
  return el('div', 'links', ...rows.flat());
}

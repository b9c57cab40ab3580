// The wizard's first three steps: what the tournament is called, how and when it is held, and the rules of its games.
import { translate } from '../../../i18n/translate.ts';
import {
  bestOfChoices,
  BRACKET_SIZES,
  checkinMinuteChoices,
  clampMinPlayers,
  defaultMinPlayers,
  draftSecondChoices,
  MIN_PRIZE_DUST,
  minPlayerChoices,
  minPlayersFloor,
  seriesCheckinMinuteChoices,
  TEAM_SIZES,
  tournamentLimits as most,
} from '../../../tables/tournament-rules.ts';
import { topCreatureLevel } from '../../../td/content/top-levels.ts';
import { sfx } from '../../../ui/audio.ts';
import {
  choiceRow,
  el,
  formField,
  pillButton,
  setVerdict,
  sheetChip,
  textArea,
  textInput,
  type Content,
} from '../../../ui/screen/sheet-kit.ts';
import { formatClockTime, formatLeft, localDateTime, minute, serverNow } from '../times.ts';
import { startOf, type Filling, type Form } from './form.ts';

/** A row of choices for one number of a record. */
function numberRow<Key extends string>(
  record: Record<NoInfer<Key>, number>,
  key: Key,
  values: readonly number[],
  label: (n: number) => string = String,
  changed?: () => void,
): HTMLElement {
  // Labels are made once, when the row is built; a row whose choices depend on another number has
  // to be built anew.
  const choices = values.map((value) => ({ value, label: label(value) }));
  // The record is written before `changed` runs, so that the callback already reads the new
  // number.
  return choiceRow(choices, record[key], (value) => {
    record[key] = value;
    changed?.();
  });
}

/**
 * Every field writes straight into the draft, so leaving the step needs no saving. The two hints
 * are kept as elements because `named` and `hidden` rewrite them while the player types or
 * chooses.
 */
export function nameStep({ draft }: Filling): Content[] {
  const [count, reach] = [el('small', 'hint'), el('small', 'hint')];
  // Keeps the name as typed but counts it trimmed: "  ab " counts as 2 letters. A name that is too
  // short hands `setVerdict` undefined and not false, so typing the first letters is not yet
  // reported as a failure.
  const named = (name: string): void => {
    draft.name = name;
    const n = name.trim().length;
    setVerdict(count, translate('{n} / 60 letters, at least 3', { n }), n >= most.shortestName || undefined);
  };
  const hidden = (isPrivate: boolean): void => {
    draft.private = isPrivate;
    reach.textContent = translate(
      isPrivate
        ? 'Not listed. You get a code to share, and only players with it can open and join.'
        : 'Listed for everyone to find and join.',
    );
  };
  // Run once by hand, so that both hints have their words before anything is touched.
  named(draft.name);
  hidden(draft.private);

  // The wizard looks for an `[autofocus]` element when it shows a step. The field asks for the
  // focus only while the draft has no name, so a player coming back is not put into it again.
  const name = {
    value: draft.name,
    maxLength: most.name,
    placeholder: translate('The Moonshard Cup'),
    autofocus: draft.name === '',
  };
  const placeholder = translate('What it is, who it is for, anything players should know.');
  const about = textArea(
    { value: draft.about, rows: 4, maxLength: most.about, placeholder },
    (text) => (draft.about = text),
  );
  const kinds = [
    { value: false, label: translate('🌍 Public') },
    { value: true, label: translate('🔒 Private') },
  ];
  const prize = translate('Whoever holds a tournament puts up its prize: at least {n} dust.', {
    n: MIN_PRIZE_DUST,
  });
  return [
    el('small', 'hint', prize),
    formField(translate('Name'), textInput(name, named), count),
    formField(translate('About'), about, translate('Optional.')),
    formField(translate('Who can find it'), choiceRow(kinds, draft.private, hidden), reach),
  ];
}

/**
 * The line under the start time depends on two fields, the start and the minutes of check-in
 * before it, so both are given `tellStart`. The other two rows don't move it and go without.
 */
export function formatStep({ form, draft }: Filling): Content[] {
  const status = el('small', 'hint');
  const tellStart = (): void => setVerdict(status, ...startLine(form));
  tellStart();
  // Below 60 it stays in minutes, from there on it is hours: 45 gives "45 min", 120 gives "2 h",
  // and 90 would give "1.5 h".
  const minutes = (n: number): string =>
    n < 60 ? translate('{n} min', { n }) : translate('{h} h', { h: n / 60 });
  const seconds = (n: number): string => translate('{n}s', { n });
  return [
    ...sizeFields(draft),
    formField(translate('Starts'), startRow(form, tellStart), translate('Your local time.'), status),
    el(
      'div',
      'sheet-columns',
      formField(
        translate('Check-in opens'),
        numberRow(draft, 'checkin_minutes', checkinMinuteChoices, minutes, tellStart),
        translate('Before the start. Only those who check in are drawn into the bracket.'),
      ),
      formField(
        translate('Check-in per series'),
        numberRow(draft, 'match_checkin_minutes', seriesCheckinMinuteChoices, minutes),
        translate('From the moment both opponents are known. Whoever misses it loses the series.'),
      ),
      formField(
        translate('Each draft step'),
        numberRow(draft, 'draft_seconds', draftSecondChoices, seconds),
        translate('A late ban or pick is made at random.'),
      ),
    ),
  ];
}

/**
 * The two fields hang together: the size of the bracket decides which minimums may be chosen.
 * `rules` is the draft's own object and not a copy, so what is set here is what gets sent.
 */
function sizeFields(draft: Form['draft']): Content[] {
  const { rules } = draft;
  const [fewest, hint] = [el('div', ''), el('small', 'hint')];
  // Names both numbers, so it has to run after either has changed: `offer` calls it for a new
  // size, and the inner row for a new minimum.
  const explain = (): void => {
    hint.textContent = translate(
      'If fewer than {n} have checked in at the start, it is called off and your prize comes back. A bracket of {size} needs at least {floor}.',
      { n: rules.minPlayers, size: draft.max_players, floor: minPlayersFloor(draft.max_players) },
    );
  };
  // Rebuilds the row of minimums for the present size. The clamped number must be stored first,
  // because `numberRow` marks the choice it finds in the record. Only the content of `fewest` is
  // replaced, so the field around it stays in place.
  const offer = (wanted: number): void => {
    const size = draft.max_players;
    const label = (n: number): string => (n === size ? translate('{n} (full)', { n }) : String(n));
    rules.minPlayers = clampMinPlayers(wanted, size);
    fewest.replaceChildren(numberRow(rules, 'minPlayers', minPlayerChoices(size), label, explain));
    explain();
  };
  // On entry the player's own minimum is kept as far as the size allows it.
  offer(rules.minPlayers);
  // A new size drops the earlier minimum and starts from that size's default, unlike the entry
  // above, which keeps it.
  const sizes = numberRow(draft, 'max_players', BRACKET_SIZES, String, () =>
    offer(defaultMinPlayers(draft.max_players)),
  );
  return [
    formField(translate('Most players'), sizes, translate('The size of the bracket.')),
    formField(translate('Fewest to start'), fewest, hint),
  ];
}

/**
 * The field and the chips all end in `set`, which stores the text in the form and then has the
 * line below told anew. `form.when` stays text in the shape of a `datetime-local` field; `startOf`
 * turns it into a time.
 */
function startRow(form: Form, changed: () => void): HTMLElement {
  const set = (when: string): void => {
    form.when = when;
    changed();
  };
  const input = textInput(
    { type: 'datetime-local', value: form.when, min: localDateTime(1), ariaLabel: translate('Starts') },
    set,
  );
  const quick = (minutes: number, label: string): HTMLElement =>
    sheetChip(label, 'beige', () => {
      sfx.tick();
      // A value set from code fires no input event, so `set` has to be called by hand afterwards.
      // It is given what the field holds now, so the form and the field agree even if the browser
      // turned the text down.
      input.value = localDateTime(minutes, minutes >= 60);
      set(input.value);
    });
  return el(
    'div',
    'sheet-row',
    quick(5, translate('In 5 min')),
    quick(30, translate('In 30 min')),
    quick(60, translate('In 1 hour')),
    quick(180, translate('In 3 hours')),
    quick(1440, translate('Tomorrow')),
    input,
  );
}

/**
 * Returns the words and whether the start will do, in the order in which `setVerdict` takes them.
 * The time is compared with the server's clock and not with the device's.
 */
function startLine(form: Form): [text: string, good: boolean] {
  const [start, now] = [startOf(form), serverNow()];
  // Written as a negation so that NaN, from an empty or unreadable field, lands here too; `start
  // <= now` would let it through.
  if (!(start > now)) return [translate('Pick a time that has not passed yet.'), false];
  // Minutes become milliseconds here. With a start 10 minutes away and check-in 15 minutes before
  // it, `opens` lies 5 minutes in the past, and the line says that check-in is open at once.
  const opens = start - form.draft.checkin_minutes * minute;
  const words = translate(
    opens <= now
      ? 'Starts in {left}, at {at}. Check-in is open as soon as it is made.'
      : 'Starts in {left}, at {at}. Check-in opens at {open}.',
    { left: formatLeft(start - now), at: formatClockTime(start), open: formatClockTime(opens) },
  );
  return [words, true];
}

/**
 * The controls write into the draft's `rules` directly. Only the row for the final is built again
 * later, since its choices depend on the length of the other series.
 */
export function rulesStep({ draft: { rules } }: Filling): Content[] {
  const bestOf = (n: number): string => translate('Best of {n}', { n });
  const final = el('div', '');
  // Raises the final to at least the length of the other series, then offers only lengths that
  // keep it so. If `bestOf` goes from 1 to 5 while the final is 3, the final becomes 5; going back
  // to 1 offers the shorter ones again but leaves it at 5. The raising comes first, so that the
  // stored number is among the choices.
  const offerFinal = (): void => {
    rules.finalBestOf = Math.max(rules.finalBestOf, rules.bestOf);
    const longEnough = bestOfChoices.filter((n) => n >= rules.bestOf);
    final.replaceChildren(numberRow(rules, 'finalBestOf', longEnough, bestOf));
  };
  offerFinal();

  const grounds = [
    { value: 'clearing', label: translate('The Clearing') },
    { value: 'coliseum', label: translate('The Coliseum') },
  ] as const;
  // Counts from 1 up to and including the top level: a top of 3 gives 1, 2, 3.
  const levels = Array.from({ length: topCreatureLevel }, (_, n) => n + 1);
  // For rules that are stored the way they are shown: pill on, rule true.
  const toggle = (rule: 'rush' | 'bossCasts' | 'items' | 'totems' | 'horns', label: string, hint?: string) =>
    pillButton(label, rules[rule], (on) => (rules[rule] = on), hint);
  // The first pill is turned round, because the rule says what is forbidden: pill on means
  // `noEvolved` is false.
  const allowed = el(
    'div',
    'sheet-row',
    pillButton(translate('Evolved Ombrels'), !rules.noEvolved, (on) => (rules.noEvolved = !on)),
    toggle('rush', translate('Rush'), translate('faster waves')),
    toggle('bossCasts', translate('Boss casts')),
    toggle('items', translate('Items')),
    toggle('totems', translate('Totems')),
    toggle('horns', translate('Horns')),
  );
  return [
    el(
      'div',
      'sheet-columns',
      formField(
        translate('Series'),
        numberRow(rules, 'bestOf', bestOfChoices, bestOf, offerFinal),
        translate('Games per series before the final.'),
      ),
      formField(translate('Final'), final, translate('Never shorter than the rounds before it.')),
    ),
    formField(
      translate('Ground'),
      choiceRow(grounds, rules.ground, (ground) => (rules.ground = ground)),
    ),
    formField(translate('Highest Ombrel level'), numberRow(rules, 'levelCap', levels)),
    formField(
      translate('Team size'),
      numberRow(rules, 'teamSize', TEAM_SIZES),
      translate('Ombrels besides the hero.'),
    ),
    formField(
      translate('Allowed'),
      allowed,
      translate(
        'A team that breaks a rule is shown what changes when it registers: Ombrels stood up lower, the end of a long Watch left out, totems or a bag left at home.',
      ),
    ),
  ];
}

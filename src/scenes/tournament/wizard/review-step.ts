// The wizard's last step: all that has been chosen, each part with the way back to it.
import { translate } from '../../../i18n/translate.ts';
import { DEFAULT_TOURNAMENT_RULES, ruleChips } from '../../../tables/tournament-rules.ts';
import { omenById } from '../../../td/content/omens.ts';
import { el, labelled, sheetChip, type Content } from '../../../ui/screen/sheet-kit.ts';
import { prizeLine } from '../reading.ts';
import { formatDateTime, formatLeft, serverNow } from '../times.ts';
import { startOf, type Filling, type Step } from './form.ts';

/**
 * Wraps its words in one plain paragraph.
 */
const line = (...words: Content[]): HTMLElement => el('p', '', ...words);

/**
 * One pill for each label, in the order given; an empty list leaves an empty row.
 */
const pills = (labels: string[]): HTMLElement =>
  el('div', 'sheet-row', ...labels.map((label) => el('span', 'sheet-pill', label)));

/**
 * Builds one section for each earlier step from the draft as it stands, and writes nothing back. A
 * change made through Edit shows here because the wizard rebuilds the step's body each time it is
 * shown.
 */
export function reviewStep({ form, draft, edit }: Filling): Content[] {
  const { name, about, rules, pool, sponsor, links } = draft;
  const { checkin_minutes: n, match_checkin_minutes: m, draft_seconds: s } = draft;
  // May be NaN when the form holds no readable time. The Format section then prints a dash, so
  // neither the date nor the time left is worked out from it.
  const start = startOf(form);
  // The step's name serves twice: translated as the heading, and untranslated as the step that
  // Edit leads to.
  const summary = (step: Step, ...lines: Content[]): HTMLElement => {
    const head = el(
      'div',
      'sheet-row',
      el('h3', '', translate(step)),
      sheetChip(translate('Edit'), 'beige', () => edit(step)),
    );
    return el('section', 'summary', head, ...lines);
  };
  // `minPlayers` goes to `ruleChips` at its default, since the Format section already states the
  // chosen number. An affliction id that `omenById` doesn't know is shown as it is.
  return [
    summary(
      'Name',
      el('b', '', name.trim() || '—'),
      about !== '' && line(about),
      line(
        ...labelled(
          translate(draft.private ? '🔒 Private: found with its invite code' : 'Public: listed for everyone'),
        ),
      ),
    ),
    summary(
      'Format',
      line(
        translate('{max} players at most · starts with at least {min}', {
          max: draft.max_players,
          min: rules.minPlayers,
        }),
      ),
      line(
        Number.isNaN(start)
          ? '—'
          : translate('Starts {at} (in {left})', {
              at: formatDateTime(start),
              left: formatLeft(start - serverNow()),
            }),
      ),
      line(
        translate(
          'Check-in opens {n} min before · {m} min to check in to each series · {s}s per draft step',
          { n, m, s },
        ),
      ),
    ),
    summary('Rules', pills(ruleChips({ ...rules, minPlayers: DEFAULT_TOURNAMENT_RULES.minPlayers }))),
    summary('Afflictions', pills(pool.map((id) => omenById(id)?.name ?? id))),
    summary(
      'Prize',
      line(prizeLine(draft)),
      sponsor ? line(translate('Presented by {who}', { who: sponsor })) : false,
      links.length > 0 && line(translate(links.length === 1 ? '1 link' : '{n} links', { n: links.length })),
    ),
  ];
}

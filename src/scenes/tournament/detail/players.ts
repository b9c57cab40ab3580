// Who has entered, the strongest first, and whether enough of them have checked in.
import { translate } from '../../../i18n/translate.ts';
import { playerStore } from '../../../net/player-store.ts';
import type { TournamentEntry, TournamentRecord } from '../../../net/types.ts';
import { normalizeTournamentRules } from '../../../tables/tournament-rules.ts';
import { COLORS } from '../../../ui/theme.ts';
import { drawCard } from '../../../ui/widgets/cards.ts';
import { inks, TOURNEY_PANEL as panel } from '../layout.ts';
import type { Page } from '../page.ts';
import { leftBold } from '../pieces.ts';
import { nameOf, ratingLine } from '../reading.ts';

/**
 * The steps include the gaps: 378 across leaves 16 beside a card, and 62 down leaves 10 under it.
 */
const card = { w: 362, h: 52, across: 378, pitch: 62, perRow: 3 } as const;

/**
 * An entry without a rating counts as 0 and so sorts behind those with a positive one.
 */
const ratingOf = ({ players }: TournamentEntry): number => players?.rating ?? 0;

/** Answers how high it is. */
export function drawPlayers(page: Page, tournament: TournamentRecord): number {
  const { status, entries, rules } = tournament;
  // While the tournament is open, the cards start lower to make room for the sentence on the
  // turnout.
  const top = status === 'open' ? 42 : 8;
  if (status === 'open') {
    // Only those who have checked in count here, while the bar above counts all who have joined,
    // so the two numbers can differ.
    const [n, min] = [
      entries.filter((entry) => entry.checked_in).length,
      normalizeTournamentRules(rules).minPlayers,
    ];
    // The first test comes before the singular, so a minimum of 1 with one player reads as enough.
    // With a minimum of 4, one player gets the singular sentence and 0, 2 or 3 the plural one.
    const words = translate(
      n >= min
        ? '{n} checked in: enough to start (needs {min}).'
        : n === 1
          ? '1 of the {min} it needs has checked in. Fewer at the start, and it is called off.'
          : '{n} of the {min} it needs have checked in. Fewer at the start, and it is called off.',
      { n, min },
    );
    page.body.text(36, 18, words, 18, {
      ...leftBold,
      color: n >= min ? inks.green : inks.red,
      fit: panel.w - 72,
    });
  }
  if (entries.length === 0)
    page.body.text(panel.w / 2, 220, translate('Nobody has joined yet.'), 21, {
      bold: true,
      color: inks.soft,
    });

  // toSorted works on a copy, so the record that the other tabs read keeps its order. Equal
  // ratings stay in the order of entry in the list, and the number on a card is its place in this
  // sorting.
  for (const [n, entry] of entries.toSorted((a, b) => ratingOf(b) - ratingOf(a)).entries()) {
    // Fills row by row: the fifth card has n = 4 and stands in column 1 of row 1, at x = 414 and,
    // while open, y = 104.
    const pen = page.block(
      36 + (n % card.perRow) * card.across,
      top + Math.floor(n / card.perRow) * card.pitch,
    );
    drawCard(pen.g, { x: 0, y: 0, ...card }, entry.player === playerStore.myId ? { ring: COLORS.gold } : {});
    pen.text(28, 26, String(n + 1), 20, { bold: true, color: inks.gold });
    pen.text(56, 18, nameOf(tournament, entry.player), 18, { ...leftBold, fit: 250 });
    pen.text(56, 37, ratingLine(entry), 14, { from: 'left', color: inks.soft });
    pen
      .icon(entry.checked_in ? 'check' : 'hourglass', card.w - 30, 26, 32)
      ?.setAlpha(entry.checked_in ? 1 : 0.45);
  }
  // A row that is only partly filled counts in full: 7 entries make 3 rows, so 42 + 186 = 228
  // while open.
  return top + Math.ceil(entries.length / card.perRow) * card.pitch;
}

// When something went wrong: a dispute over a series, the founder's ruling on it, and a report of a whole tournament.
import { translate } from '../../i18n/translate.ts';
import { serverErrorText } from '../../net/calls/failures.ts';
import { server } from '../../net/calls/server.ts';
import { playerStore } from '../../net/player-store.ts';
import type {
  DisputeReason,
  TournamentDispute,
  TournamentRecord,
  TournamentSeries,
} from '../../net/types.ts';
import { seriesKey } from '../../tables/tournament-bracket.ts';
import { tournamentLimits, webAddress } from '../../tables/tournament-rules.ts';
import { sfx } from '../../ui/audio.ts';
import type { Pen } from '../../ui/drawing/pen.ts';
import { dropDown, formField, textArea, textInput } from '../../ui/screen/sheet-kit.ts';
import { openSheet } from '../../ui/screen/sheet.ts';
import { COLORS } from '../../ui/theme.ts';
import type { TournamentFlow } from './flow.ts';
import { inks, TOURNEY_PANEL as panel } from './layout.ts';
import { button, leftBold, openAddress } from './pieces.ts';
import { nameOf, playersOf, seriesAt } from './reading.ts';

/**
 * The type asks for a text for each reason, so a new one cannot be forgotten here. The order is
 * also that of the drop-down.
 */
const reasons: Readonly<Record<DisputeReason, string>> = {
  disconnect: translate('Disconnect or crash'),
  cheating: translate('Suspected cheating'),
  stalling: translate('Opponent is stalling'),
  rules: translate('Rules were broken'),
  other: translate('Something else'),
};

/**
 * Collects reason, note and link for a series and sends them when the sheet is confirmed. The
 * fields are read at that moment, not when the sheet opens.
 */
export function openDisputeSheet(
  flow: TournamentFlow,
  { id }: TournamentRecord,
  series: TournamentSeries,
): void {
  sfx.tick();
  // The keys of the record become the values of the list, which is why the chosen value can be
  // cast back to a DisputeReason when it is sent.
  const reason = dropDown(Object.entries(reasons).map(([value, label]) => ({ value, label })));
  const note = textArea({
    rows: 3,
    maxLength: tournamentLimits.note,
    placeholder: translate('What happened?'),
  });
  const link = textInput({
    type: 'url',
    maxLength: tournamentLimits.address,
    placeholder: translate('https://… a clip, if you have one (optional)'),
  });
  // The dispute points at the latest game by its index: after three games that is 2. Before the
  // first game there is none to point at, and undefined is sent.
  const game = series.games.length > 0 ? series.games.length - 1 : undefined;
  // Reads the tournament again after sending, so that the new dispute can show on the page.
  const sent = (): void => {
    sfx.select();
    flow.screen.say(translate('Sent. The organiser rules first; you can ask an admin after.'));
    void flow.refresh();
  };
  openSheet(flow.screen, {
    title: translate('Report a problem with this match'),
    fields: [
      formField(translate('What kind of problem'), reason),
      formField(translate('Details'), note),
      formField(translate('Video'), link),
    ],
    confirm: translate('Send to the organiser'),
    // A failure is turned into a value by serverErrorText instead of being thrown, so the sheet
    // gets a promise that resolves to the error's text.
    onConfirm: () =>
      server
        .openDispute(id, seriesKey(series), reason.value as DisputeReason, note.value, link.value, game)
        .then(sent, serverErrorText),
  });
}

export function openReportSheet({ screen }: TournamentFlow, { id }: TournamentRecord): void {
  sfx.tick();
  const placeholder = translate('What is wrong with its name, logo or links?');
  const reason = textArea({ rows: 3, maxLength: tournamentLimits.report, placeholder });
  const sent = (): void => screen.say(translate('Thank you. An admin will take a look.'));
  openSheet(screen, {
    title: translate('Report this tournament'),
    fields: [formField(translate('Reason'), reason)],
    confirm: translate('Report'),
    // Nothing is read again afterwards, unlike after a dispute: the report changes nothing that
    // this function shows.
    onConfirm: () => server.reportTournament(id, reason.value).then(sent, serverErrorText),
  });
}

/**
 * One button under a dispute. move is started by flow.act on a press, and done is what the player
 * is told when it succeeds.
 */
interface Step {
  label: string;
  color: number;
  move(): Promise<unknown>;
  done: string;
}

/** What the player can do about a dispute, from right to left. */
function stepsFor(
  tournament: TournamentRecord,
  { id, status, series: key, opened_by }: TournamentDispute,
): Step[] {
  // Once a dispute is escalated or resolved, its status is no longer open and nobody gets buttons
  // here.
  if (status !== 'open') return [];
  if (tournament.creator !== playerStore.myId) {
    const escalate = {
      label: translate('Ask an admin'),
      color: COLORS.purple,
      move: () => server.escalateDispute(id),
    };
    // Among the players, only the one who opened the dispute can take it further; the others just
    // read it.
    return opened_by === playerStore.myId ? [{ ...escalate, done: translate('Sent to the admins.') }] : [];
  }
  const series = seriesAt(tournament, key);
  // If the series is not found there is nobody to award it to, and upholding is the one step left.
  // The side is written out as 0 or 1 because a plain index is too wide a type for the call.
  const awards = (series ? playersOf(tournament, series) : []).map((player, side) => ({
    label: translate('Award {who}', { who: nameOf(tournament, player) }),
    color: COLORS.green,
    move: () => server.ruleDispute(id, 'awarded', side === 0 ? 0 : 1),
    done: translate('Ruled: the series is awarded.'),
  }));
  const uphold = {
    label: translate('Uphold'),
    color: COLORS.cream,
    move: () => server.ruleDispute(id, 'upheld'),
  };
  // The first step is drawn furthest right, so upholding stands at the edge and the awards to the
  // left of it.
  return [{ ...uphold, done: translate('Ruled: the result stands.') }, ...awards];
}

/** Answers its height: whoever rules on a note has to be able to read all of it. */
export function drawDispute(
  flow: TournamentFlow,
  pen: Pen,
  tournament: TournamentRecord,
  dispute: TournamentDispute,
): number {
  // Once resolved, a dispute shows its ruling and otherwise its status. A missing ruling counts as
  // upheld.
  const { opened_by, reason, status, ruling = 'upheld', note, link = '' } = dispute;
  const [w, isOver] = [panel.w - 68, status === 'resolved'];
  const steps = stepsFor(tournament, dispute);
  const clip = webAddress(link);
  const room = w - 80;
  const standing = translate(isOver ? ruling : status);
  pen.icon(isOver ? 'check' : 'warning', 30, 28, 34);
  // A reason that has no text in the list is shown as it came.
  pen.text(58, 18, `${nameOf(tournament, opened_by)}: ${reasons[reason] ?? reason} — ${standing}`, 17, {
    ...leftBold,
    fit: room,
  });
  const words = pen.text(58, 31, note || '—', 15, { from: 'left', color: inks.soft, wrap: room });
  // The height is measured after wrapping, since the buttons, the card and the section below all
  // follow from it. Breaking long words keeps a note without spaces inside the card.
  const under = 40 + words.setWordWrapWidth(room, true).setMaxLines(12).height;
  // The buttons have a row of their own, as two of them carry a player's name.
  const h = under + (steps.length > 0 || clip ? 52 : 0);
  // The background waits until here because its height depends on the wrapped note and on whether
  // there is a row of buttons.
  pen.g.fillStyle(isOver ? 0xe0f3d2 : 0xffedb0).fillRoundedRect(0, 0, w, h, 12);
  if (clip) {
    const look = { w: 166, h: 40, color: COLORS.blue };
    button(pen, 93, under + 19, `▶ ${clip.host}`, look, () => openAddress(clip));
  }
  // Steps of 312 leave 12 between buttons 300 wide, and the first ends 14 before the card's edge.
  // The dispute's id goes into the name because several disputes can carry the same label.
  for (const [n, { label, color, move, done }] of steps.entries())
    button(
      pen,
      w - 164 - 312 * n,
      under + 19,
      label,
      { w: 300, h: 40, color },
      () => void flow.act(move, done),
    ).setName(`${label} ${dispute.id}`);
  return h;
}

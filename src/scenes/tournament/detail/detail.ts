// One tournament: where it stands, the one thing that the player can do about it now, and its three tabs.
import { translate } from '../../../i18n/translate.ts';
import { server } from '../../../net/calls/server.ts';
import { playerStore } from '../../../net/player-store.ts';
import type { TournamentRecord, TournamentReply } from '../../../net/types.ts';
import { normalizeTournamentRules } from '../../../tables/tournament-rules.ts';
import { sfx } from '../../../ui/audio.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { el } from '../../../ui/screen/sheet-kit.ts';
import { openSheet } from '../../../ui/screen/sheet.ts';
import { COLORS } from '../../../ui/theme.ts';
import { drawDarkPanel } from '../../../ui/widgets/panels.ts';
import { makeTabs } from '../../../ui/widgets/tabs.ts';
import { openReportSheet } from '../disputes.ts';
import { remembered, type DetailTab, type TournamentFlow } from '../flow.ts';
import { TOURNEY_PANEL as panel } from '../layout.ts';
import { pulse } from '../motion.ts';
import { Page } from '../page.ts';
import { button, iconText, leftBold, statusPill, textLink } from '../pieces.ts';
import { entryOf, isCheckinOpen, mySeries, prizeLine } from '../reading.ts';
import { formatDateTime, startsIn } from '../times.ts';
import { drawBracket } from './bracket.ts';
import { drawOverview } from './overview.ts';
import { drawPlayers } from './players.ts';
import { register } from './register.ts';

/**
 * y is the middle line of the bar, so it reaches from 77 to 131 and its texts and icons are placed
 * on y itself.
 */
const bar = { y: 104, h: 54 } as const;

/**
 * Builds a new Page for each drawing: the bar and the tabs go on the fixed frame, the open tab's
 * content into the scrolling body.
 */
export function drawDetail(flow: TournamentFlow, { tournament, disputes }: TournamentReply): Page {
  const back = { label: translate('All|tournaments'), view: { kind: 'list' } } as const;
  const page = new Page(flow, {
    title: tournament.name.toUpperCase(),
    icon: 'trophy-3',
    back,
    inset: isSmallScreen() ? 62 : 42,
  });
  const { frame } = page;
  // The open tab is remembered outside the page, because the page itself does not outlive a
  // redraw.
  const { detailTab } = remembered();
  drawBar(page, tournament);
  const tabs = makeTabs<DetailTab>(frame.scene, {
    x: panel.x + 300,
    y: panel.y + 12,
    w: 176,
    h: 40,
    tabs: [
      { id: 'overview', label: translate('OVERVIEW'), icon: 'sealed-scroll' },
      { id: 'players', label: translate('PLAYERS'), icon: 'friends' },
      { id: 'bracket', label: translate('BRACKET'), icon: 'swords' },
    ],
    open: detailTab,
    // Nothing is swapped in place. The choice is stored first and then everything is drawn again,
    // which reads it back; the other way round the old tab would be drawn.
    onOpen: (tab) => {
      remembered().detailTab = tab;
      flow.drawAfresh();
    },
  });
  frame.add(tabs.view);
  textLink(frame, panel.x + panel.w - 30, panel.y + (isSmallScreen() ? 24 : 26), translate('⚑ Report'), () =>
    openReportSheet(flow, tournament),
  );

  // The three drawing functions share one call: each answers its height, which sets how far the
  // page scrolls, and only the overview takes the disputes.
  const draw = { overview: drawOverview, players: drawPlayers, bracket: drawBracket }[detailTab];
  page.scroll.setLength(draw(page, tournament, disputes) + 12);
  return page;
}

/**
 * Lays out status, prize, time, turnout and the main button from left to right at fixed positions,
 * so the longer texts are fitted to a width to stay clear of their neighbours.
 */
function drawBar(page: Page, tournament: TournamentRecord): void {
  const { frame } = page;
  const { status, starts_at, entries, max_players: max, rules } = tournament;
  const light = { ...leftBold, color: '#fff4dc' };
  drawDarkPanel(frame.g, panel.x, bar.y - bar.h / 2, panel.w, bar.h);
  statusPill(frame, 116, bar.y, status);
  frame.icon('dust-sack', 204, bar.y, 34);
  frame.text(226, bar.y, prizeLine(tournament), 18, { ...light, color: '#ffd166', fit: 290 });

  const isOpen = status === 'open';
  const start = Date.parse(starts_at);
  // Before the start the time counts down; in any other status the date is shown.
  if (isOpen) page.countdown(frame, 534, bar.y, start, 17, startsIn, light);
  else frame.text(534, bar.y, formatDateTime(start), 17, light);
  // This counts everybody who has joined, checked in or not. The minimum comes from the normalized
  // rules, as on the players' tab. While the tournament is open, 3 entries where 4 are needed turn
  // the text red.
  const [n, min] = [entries.length, normalizeTournamentRules(rules).minPlayers];
  const turnout = isOpen ? translate('👥 {n} / {max} · needs {min}', { n, max, min }) : `👥 ${n} / ${max}`;
  iconText(frame, 770, bar.y, turnout, 17, {
    ...light,
    fit: 200,
    ...(isOpen && n < min && { color: '#ff9a8a' }),
  });

  const step = mainStep(page.flow, tournament);
  if (!step) return;
  const made = button(
    frame,
    panel.x + panel.w - 116,
    bar.y - 2,
    step.label,
    { w: 208, h: 42, color: step.color },
    step.press,
  );
  if (step.urges) pulse(made);
}

/**
 * What the bar's button says and does. With urges set, the button pulses to draw the eye.
 */
interface MainStep {
  label: string;
  color: number;
  urges?: boolean;
  press(): void;
}

/**
 * Picks the one action to offer, and the order of the checks decides. A series of one's own comes
 * first, whatever the status; then anything that is not open offers nothing; then the creator gets
 * the cancel button, before joining or leaving is considered.
 */
function mainStep(flow: TournamentFlow, tournament: TournamentRecord): MainStep | undefined {
  const { id, status, creator } = tournament;
  const key = mySeries(tournament, playerStore.myId);
  const entry = entryOf(tournament, playerStore.myId);

  if (key) {
    return {
      label: translate('MY MATCH ▶'),
      color: COLORS.green,
      urges: true,
      press: () => flow.go({ kind: 'room', id, key }),
    };
  }
  if (status !== 'open') return undefined;
  if (creator === playerStore.myId) {
    return {
      label: translate('Cancel & refund'),
      color: COLORS.red,
      press: () => callOff(flow, id),
    };
  }
  if (!entry) {
    return {
      label: translate('JOIN'),
      color: COLORS.gold,
      urges: true,
      press: () => void register(flow, tournament),
    };
  }
  // The button only shows a state here, so pressing it does nothing.
  if (entry.checked_in) return { label: translate('✔ Checked in'), color: COLORS.cream, press: () => {} };
  // This is judged at the time of drawing, so the page has to be drawn again when check-in opens,
  // even if the tournament itself has not changed.
  if (isCheckinOpen(tournament, flow.now)) {
    const done = translate('Checked in. The bracket is drawn at the start.');
    // The call is handed over as a function, so that flow.act decides whether to start it: a
    // second press during the first does not send it twice.
    const press = (): void => void flow.act(() => server.checkInTournament(id), done);
    return { label: translate('✔ CHECK IN'), color: COLORS.green, urges: true, press };
  }
  // This is left for somebody who has joined but cannot check in yet.
  return { label: translate('Leave'), color: COLORS.cream, press: () => leave(flow, id) };
}

/** A second tap on JOIN lands here. */
function leave(flow: TournamentFlow, id: string): void {
  sfx.tick();
  openSheet(flow.screen, {
    title: translate('Leave the tournament?'),
    fields: [el('p', '', translate('Your place is then free for somebody else.'))],
    confirm: translate('Leave'),
    // The promise is returned to the sheet, not dropped, so the sheet can follow how the request
    // goes.
    onConfirm: () => flow.act(() => server.leaveTournament(id), translate('You have left it.')),
  });
}

/** Everybody who has joined would lose it by a slip. */
function callOff(flow: TournamentFlow, id: string): void {
  // Nothing is sent until the sheet is confirmed; the text for success is prepared here and handed
  // to flow.act with the call.
  sfx.tick();
  const done = translate('Cancelled. The prize is back in your purse.');
  openSheet(flow.screen, {
    title: translate('Call it off?'),
    fields: [
      el('p', '', translate('It ends for everybody who has joined. The prize goes back to your purse.')),
    ],
    confirm: translate('Cancel & refund'),
    onConfirm: () => flow.act(() => server.cancelTournament(id), done),
  });
}

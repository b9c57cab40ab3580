// The list of tournaments, under the steps that wait for the player.
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import type { TournamentAction, TournamentList, TournamentSummary } from '../../net/types.ts';
import { told } from '../../net/told.ts';
import { loadStones } from '../../net/village/forge.ts';
import { normalizeTournamentRules, ruleChips } from '../../tables/tournament-rules.ts';
import { sfx } from '../../ui/audio.ts';
import type { Pen } from '../../ui/drawing/pen.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { fitText } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { drawCard, drawGroove } from '../../ui/widgets/cards.ts';
import { makeTabs } from '../../ui/widgets/tabs.ts';
import { askForCode, showCode } from './codes.ts';
import { remembered, type ListTab, type TournamentFlow } from './flow.ts';
import { inks, TOURNEY_PANEL as panel } from './layout.ts';
import { bob, move, pulse, rock } from './motion.ts';
import { Page } from './page.ts';
import { button, chips, drawLogo, leftBold, penAt, pill, statusPill } from './pieces.ts';
import { formatDateTime, startsIn } from './times.ts';
import { openTournamentForm } from './wizard/wizard.ts';

/**
 * Lays out the tournament list as a new Page from the server's last answer, with banners for the
 * waiting steps on top and two columns of cards below. The open tab lives in remembered(), so it
 * outlasts this page, and picking another only redraws what is already held. Moves to a tournament
 * or a room go through flow.go, which replaces the view and then reads it from the server. A
 * private tournament is opened only once its code is known, unless it is the player's own;
 * otherwise the code is asked for first.
 */
const margin = 18;
/**
 * A banner is 1192 - 36 = 1156 wide, and the pitch of 70 leaves 12 between one and the next.
 */
const banner = { w: panel.w - 2 * margin, h: 58, pitch: 70 } as const;
/**
 * Two cards side by side reach 588 + 568 = 1156, exactly a banner's width, so both kinds share
 * their left and right edges. A change to one width has to be carried over to the other.
 */
const card = { w: 568, h: 162, across: 588, pitch: 176 } as const;

/**
 * A creator need not have joined, so both are asked.
 */
const isMine = ({ joined, creator }: TournamentSummary): boolean => joined || creator === playerStore.myId;

/**
 * The tabs overlap: an open tournament of the player's own stands under 'open' and 'mine'. A
 * cancelled one passes no test but isMine, so nobody else sees it in the list.
 */
const standsUnder: Readonly<Record<ListTab, (tournament: TournamentSummary) => boolean>> = {
  open: ({ status }) => status === 'open',
  live: ({ status }) => status === 'running',
  mine: isMine,
  done: ({ status }) => status === 'finished' || status === 'paid',
};

export function drawList(flow: TournamentFlow, { tournaments, actions }: TournamentList): Page {
  const page = new Page(flow, { title: translate('TOURNAMENTS'), icon: 'trophy-3' });
  const { listTab } = remembered();
  drawTabs(page);
  actions.forEach((action, n) => drawBanner(page, page.block(margin, 12 + n * banner.pitch), action));

  // Each banner pushes the cards down by one pitch: with two steps waiting they start at 12 + 140
  // = 152.
  const top = 12 + actions.length * banner.pitch;
  const shown = tournaments.filter(standsUnder[listTab]);
  for (const [n, tournament] of shown.entries()) {
    // Cards fill row by row: the third (n = 2) goes back to the left column, one pitch of 176
    // lower.
    const [x, y] = [margin + (n % 2) * card.across, top + Math.floor(n / 2) * card.pitch];
    // The block's origin is the middle of the card, because scaling works from the origin and the
    // card should grow evenly to all sides.
    drawSummary(page, page.block(x + card.w / 2, y + card.h / 2), tournament);
  }
  if (shown.length === 0) {
    // Never higher than 220: without banners top + 70 would be only 82, and the icon would crowd
    // the upper edge. Three banners make it 292.
    const empty = page.block(panel.w / 2, Math.max(top + 70, 220));
    bob(empty.icon('trophy-3', 0, 0, 110));
    const words = translate(
      listTab === 'open' ? 'No tournaments are open yet. Make the first one!' : 'Nothing here yet.',
    );
    empty.text(0, 90, words, 21, { bold: true, color: inks.soft });
  }
  // An odd last card still takes a whole row, so three cards count as two.
  page.scroll.setLength(top + Math.ceil(shown.length / 2) * card.pitch);
  return page;
}

/**
 * These go on the frame and not the body, so they stay put while the list scrolls.
 */
function drawTabs({ flow, frame }: Page): void {
  const y = isSmallScreen() ? 116 : 110;
  const tabs = makeTabs<ListTab>(frame.scene, {
    x: 434,
    y,
    w: 184,
    tabs: [
      { id: 'open', label: translate('UPCOMING'), icon: 'banner' },
      { id: 'live', label: translate('LIVE'), icon: 'swords' },
      { id: 'mine', label: translate('MINE'), icon: 'star-badge' },
      { id: 'done', label: translate('FINISHED|tournaments'), icon: 'laurel' },
    ],
    open: remembered().listTab,
    // The tab has to be stored before the redraw, which reads it at once to choose the cards.
    // drawAfresh also marks a first paint, so the cards come in one by one again.
    onOpen: (tab) => {
      remembered().listTab = tab;
      flow.drawAfresh();
    },
  });
  frame.add(tabs.view);
  const byCode = { w: 146, h: 46, color: COLORS.blue, icon: 'unlock' };
  button(frame, 911, y, translate('CODE'), byCode, () => askForCode(flow));
  const create = { w: 236, h: 46, color: COLORS.green, icon: 'trophy-2' };
  button(frame, 1114, y, translate('+ CREATE'), create, () => newTournament(flow));
}

function newTournament(flow: TournamentFlow): void {
  if (!playerStore.online) return flow.refuse(translate('Tournaments need a connection.'));
  sfx.select();
  void loadStones();
  openTournamentForm(flow.screen, {
    // Passed as a function, so that the form can ask for the dust known at that moment and not
    // only at its opening.
    purse: () => told().dust ?? 0,
    created: (id, code) => {
      void loadStones();
      // The answer may come after the player has left the screen. The stones are still read again,
      // but nothing is said and no view is opened.
      if (!flow.screen.open) return;
      flow.screen.say(translate('Your tournament is up. The prize is held until it ends.'));
      // Set before flow.go, which draws the new view straight away.
      remembered().detailTab = 'overview';
      flow.go({ kind: 'detail', id });
      if (code) showCode(flow, code);
    },
    refused: (why) => flow.screen.open && flow.refuse(why),
  });
}

// What waits

function stepLook({ phase, mine }: TournamentAction): { what: string; icon: string } {
  if (phase === 'enter') return { what: translate('Check in before it starts'), icon: 'bell' };
  if (phase === 'checkin') {
    // Only a plain false means that the opponent is awaited; a missing `mine` counts as the
    // player's turn, as it does in drawBanner.
    return mine === false
      ? { what: translate('Checked in: waiting for your opponent'), icon: 'hourglass' }
      : { what: translate('Check in for your match'), icon: 'bell' };
  }
  const icon = phase === 'draft' ? 'dice' : 'swords';
  if (mine === false) return { what: translate('Your opponent is drafting'), icon };
  return { what: translate(phase === 'draft' ? 'Your draft move' : 'Your game is ready'), icon };
}

function drawBanner(page: Page, pen: Pen, action: TournamentAction): void {
  const { id, key, name, phase, deadline } = action;
  const isDue = action.mine !== false;
  const { what, icon } = stepLook(action);
  drawCard(pen.g, { x: 0, y: 0, ...banner }, isDue ? { ring: COLORS.gold } : { dull: true });
  const picture = pen.icon(icon, 36, 29, 42);
  // A game being played has no countdown, so its single line sits at 29, the middle of the 58 high
  // banner.
  const timed = phase !== 'playing';
  // The words may run from 70 to 976, which stops short of the button's left edge at 1000.
  pen.text(70, timed ? 20 : 29, `${what} — ${name}`, 19, { ...leftBold, fit: banner.w - 250 });
  const left = (left: string): string => translate('{left} left', { left });
  if (timed) page.countdown(pen, 70, 42, deadline, 15, left, { ...leftBold, color: inks.red });

  const look = { w: 140, h: 40, color: isDue ? COLORS.green : COLORS.blue };
  // A step without a key has no series to show yet, so it leads to the tournament's own page and
  // not to a room.
  const go = button(
    pen,
    banner.w - 86,
    27,
    isDue ? translate('GO ▶') : translate('Open').toUpperCase(),
    look,
    () => page.flow.go(key === undefined ? { kind: 'detail', id } : { kind: 'room', id, key }),
  );
  // What waits for the opponent keeps still; movement is kept for steps the player has to take.
  if (!isDue) return;
  rock(picture, 8, 260);
  pulse(go);
}

// A tournament's card

/** `middle` is what grows under the pointer. */
function drawSummary(page: Page, middle: Pen, tournament: TournamentSummary): void {
  const { name, status, sponsor, starts_at, prize_dust, logo_path, rules } = tournament;
  // Moves the origin back from the middle to the upper left corner, so all places below count from
  // 0 within the card.
  const pen = penAt(middle, -card.w / 2, -card.h / 2);
  const x = 132;
  drawCard(pen.g, { x: 0, y: 0, ...card }, { dull: status === 'cancelled' });
  drawLogo(pen, logo_path, 66, 64, 92);
  fitText(pen.text(x, sponsor ? 22 : 30, name, 22, leftBold), card.w - 250, 16);
  if (sponsor)
    pen.text(x, 44, translate('by {who}', { who: sponsor }), 14, {
      from: 'left',
      color: inks.soft,
      fit: 300,
    });

  // Made at a provisional place, since a pill's width is known only once its words are measured.
  const pills = [
    statusPill(pen, 0, 26, status),
    ...(tournament.joined ? [pill(pen, 0, 0, translate('✔ JOINED'), COLORS.green)] : []),
    ...(tournament.private ? [pill(pen, 0, 0, translate('🔒 PRIVATE'), COLORS.slate)] : []),
  ];
  // Their right edges line up at 554, 14 inside the card, each pill 29 below the one before.
  pills.forEach((one, n) => one.setPosition(card.w - 14 - one.width / 2, 26 + 29 * n));

  pen.icon('dust-sack', x + 14, 69, 30);
  const prize = translate('{n} dust', { n: prize_dust });
  pen.text(x + 34, 69, prize, 18, { ...leftBold, color: inks.gold, fit: 260 });
  drawTurnout(pen, x, 108, tournament);
  const start = Date.parse(starts_at);
  const when = { from: 'right', bold: true, color: inks.soft } as const;
  if (status !== 'open') pen.text(card.w - 16, 112, formatDateTime(start), 15, when);
  else
    page.countdown(pen, card.w - (isSmallScreen() ? 222 : 196), 112, start, 15, startsIn, {
      ...when,
      from: 'left',
    });
  // With endless width the chips never wrap; five at most keep the row short.
  chips(pen, 14, 129, Infinity, ruleChips(rules).slice(0, 5));

  const grow = (scale: number): void => void move(middle.view, { scale, duration: 120 });
  pen
    .press({ x: 0, y: 0, ...card }, name, () => openSummary(page.flow, tournament))
    .on('pointerover', () => grow(1.015))
    .on('pointerout', () => grow(1));
}

function drawTurnout(
  pen: Pen,
  x: number,
  y: number,
  { status, players: n, max_players: max, rules }: TournamentSummary,
): void {
  // The least number of players is taken from the normalized rules, not from the raw ones in the
  // summary.
  const { minPlayers: min } = normalizeTournamentRules(rules);
  const [isOpen, w] = [status === 'open', 180];
  drawGroove(pen.g, { x, y, w, h: 14 }, n / max, n >= max ? COLORS.red : COLORS.green);
  // Marks the turnout needed to start: with min 8 and max 16 it is centred at x + 90 on the 180
  // wide bar. If min equals max it would only sit on the bar's end, so it is left out.
  if (isOpen && min < max) pen.g.fillStyle(COLORS.outline).fillRect(x + (w * min) / max - 1.5, y - 2, 3, 18);
  const words = translate(isOpen ? '{n} / {max} players · needs {min}' : '{n} / {max} players', {
    n,
    max,
    min,
  });
  pen.text(x, y - 13, words, 15, { ...leftBold, color: isOpen && n < min ? inks.red : inks.soft, fit: 235 });
}

function openSummary(flow: TournamentFlow, tournament: TournamentSummary): void {
  const { id } = tournament;
  // flow.go sends the remembered code along with its request, so a code given once is not asked
  // for again.
  if (tournament.private && !isMine(tournament) && !remembered().codes.has(id)) askForCode(flow, tournament);
  else flow.go({ kind: 'detail', id });
}

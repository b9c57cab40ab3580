// What a duel came to: both villages, the winner as the server sees it, and what has moved.
import { translate } from '../../../i18n/translate.ts';
import { ownLadderPlace } from '../../../net/ladder.ts';
import { flushReplays } from '../../../net/outbox/replay-outbox.ts';
import { playerStore } from '../../../net/player-store.ts';
import { silenceMs } from '../../../net/match/room.ts';
import type { MatchRecord } from '../../../net/types.ts';
import { pause } from '../../../net/waiting.ts';
import { loadItems } from '../../../net/village/goods.ts';
import { awardMatchXp } from '../../../net/village/deeds.ts';
import { loadMatchReplays } from '../../../replays/open.ts';
import { replayFailText, replayFetchText } from '../../../replays/texts.ts';
import { sfx } from '../../../ui/audio.ts';
import { FRAME } from '../../../ui/screen/fit.ts';
import { COLORS } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import { nobodyCame, type MatchResultsStart } from '../../battle/duel/duel-result.ts';
import { matchSide, winnerOf } from '../../battle/duel/duel-state.ts';
import { goTo } from '../../routes.ts';
import { tournamentPoller } from '../../tournament/tournament-poller.ts';
import type { ResultsPage } from '../results-page.ts';
import { addMatchCard, versusMedallion, type CardTone } from './match-card.ts';
import { addNoteStrip, addRatingStrip, addSeriesStrip } from './result-strip.ts';
import { settleMatch, type MatchDesk, type MatchSettlement } from './settle-match.ts';

/**
 * The closing messages go out at once and then every half second for 25 seconds, about fifty
 * rounds, unless the player leaves the page first.
 */
const feedEveryMs = 500;
const feedForMs = 25_000;
const verdictEveryMs = 5000;

/**
 * The title and the room come first because they are needed in every case. Practice and a duel
 * without a connection are then drawn at once from local data; otherwise page.ask runs settleMatch
 * and draws what the server answers.
 */
export function openMatchResult(page: ResultsPage, start: MatchResultsStart): void {
  const { match, online, winner, mine, forfeit, unheard } = start;
  // Neither side can name a winner after losing touch, so this title stays neutral. showResult
  // replaces it as soon as the server has decided.
  if (unheard) page.setTitle(translate('CONNECTION LOST'), 'draw');
  else setTitle(page, start, toneOf(winner, mine), forfeit);
  holdTheLine(page, start);
  if (!match || !online) return showResult(page, start);

  // Starts as a resolved promise and is swapped for the real upload by desk.sendReplay. The replay
  // buttons receive whichever promise is here when they are made, and settleMatch has called
  // sendReplay by then.
  let uploading: Promise<unknown> = Promise.resolve();
  const desk: MatchDesk = {
    reportMatch: (id, report) => playerStore.reportMatch(id, report),
    finishMatch: (log) => playerStore.finishMatch(log),
    getMatch: (id) => playerStore.getMatch(id),
    awardMatchXp,
    place: ownLadderPlace,
    // Returns without waiting, so a slow upload does not hold back the result. Only the button
    // that opens the replay awaits the promise.
    sendReplay: () => {
      uploading = flushReplays().then(() => loadItems());
    },
  };
  // While the question is out, leaving sends nothing from here: settleMatch goes on and reaches
  // sendReplay itself if the report is answered. At other times, such as on the failure card,
  // leaving flushes the replays.
  page.screen.onLeave(() => page.asking || void flushReplays());
  void page.ask({
    waiting: translate('Mossbeard is reading both reports to the Village Council.'),
    comfort: translate('The other village reports too, so the match will still be settled.'),
    call: async () => {
      // After a reload this is the first thing that the page asks for.
      await playerStore.boot();
      // An undefined settlement makes page.ask show its failure card, and asking again repeats
      // this whole call, the report included.
      return settleMatch(desk, match, start);
    },
    show: async (settlement) => {
      // Runs once, or twice when a late verdict follows. showResult empties the stage, so the
      // replay buttons have to be added after it each time.
      const show = (settled: MatchSettlement): void => {
        showResult(page, start, settled);
        addReplayButtons(page, start, match, uploading);
      };
      show(settlement);
      // The card that calls to this game goes when the server no longer waits for the player.
      if (match.tournament) void tournamentPoller.poll();
      // The first answer is already on the screen here, so an open match shows its provisional
      // result while the server is polled.
      if (settlement.settled.status === 'open') show(await lateVerdict(page, desk, match));
    },
  });
}

/** The server may have to wait for the other side for longer than the player does. */
async function lateVerdict(
  { screen }: ResultsPage,
  desk: MatchDesk,
  { id, ground }: MatchRecord,
): Promise<MatchSettlement> {
  // The loop ends when the record has left 'open'. A missing record counts as unsettled and costs
  // another five seconds.
  for (;;) {
    await screen.whileHere(pause(verdictEveryMs));
    const settled = await screen.whileHere(desk.getMatch(id));
    if (!settled || settled.status === 'open') continue;
    // The rating strip can fall back on playerStore.me for wins and losses, so the store is
    // refreshed before the result is drawn again.
    await screen.whileHere(playerStore.refresh());
    const place = settled.rated === false ? undefined : await screen.whileHere(desk.place(ground));
    return { settled, place };
  }
}

/**
 * With winner 1, side 1 gets 'win' and side 0 gets 'loss'; null is a draw for both.
 */
const toneOf = (winner: number | null, side: number): CardTone =>
  winner === null ? 'draw' : winner === side ? 'win' : 'loss';

/**
 * Tick 0 turns a draw into 'NO DUEL'. theyLeft touches only the winner's text, and showResult
 * leaves it out, so a title set after the verdict says plain 'VICTORY'.
 */
function setTitle(page: ResultsPage, { tick }: MatchResultsStart, tone: CardTone, theyLeft = false): void {
  const win = theyLeft ? translate('VICTORY (THEY LEFT)') : translate('VICTORY');
  const draw = tick === 0 ? translate('NO DUEL') : translate('DRAW');
  page.setTitle({ win, loss: translate('DEFEAT'), draw }[tone], tone);
}

/** The other side may not have heard yet that it is over. */
function holdTheLine({ screen }: ResultsPage, { room, tick }: MatchResultsStart): void {
  if (!room) return;
  const until = Date.now() + feedForMs;
  let open = true;
  // Reached from the timer and again when the screen closes; the open flag lets room.leave run
  // only once.
  const leave = (): void => {
    clearInterval(timer);
    if (open) void room.leave();
    open = false;
  };
  const feed = (): void => {
    // The tick no longer grows: each round repeats the one at which the duel ended. The deadline
    // is tested after sending, so the last round still goes out.
    room.sendTick(tick);
    room.sendOver(tick);
    if (Date.now() >= until) leave();
  };
  // The timer must exist before feed is first called, since feed can reach leave, which reads it.
  const timer = setInterval(feed, feedEveryMs);
  feed();
  screen.onLeave(leave);
}

/**
 * Draws the whole result anew on each call. Without a settlement it relies on what the duel itself
 * reported.
 */
function showResult(page: ResultsPage, start: MatchResultsStart, settlement?: MatchSettlement): void {
  const { match, online, mine, me, them } = start;
  const settled = settlement?.settled;
  const decided = settled?.status === 'finished' || settled?.status === 'forfeited';
  const neverBegan = settled?.status === 'abandoned' && start.tick === 0;
  // When the villages have lost touch, only the server can tell.
  const isUntold = !decided && (neverBegan || start.unheard === true);
  // A decided match takes the server's winner. If the duel said 1 and the server says 0, the
  // result is 0; a disputed match keeps 1, unless the villages had lost touch, which gives null.
  const winner = decided ? winnerOf(settled) : isUntold ? null : start.winner;
  const tone = toneOf(winner, mine);
  // The title changes when a verdict overturns the duel's own winner or ends the 'CONNECTION LOST'
  // state. An abandoned match that stopped at tick 0 becomes 'NO DUEL'; a disputed one keeps its
  // title.
  if (decided ? winner !== start.winner || start.unheard : neverBegan) setTitle(page, start, tone);
  if (settled && tone === 'win') sfx.win();
  if (settled && tone === 'loss') sfx.lose();

  page.clearStage();
  addMatchCard(page, { ...me, name: translate('YOU') }, -1, isUntold ? undefined : tone);
  addMatchCard(
    page,
    { ...them, name: them.name.toUpperCase() },
    1,
    isUntold ? undefined : toneOf(winner, 1 - mine),
  );
  page.stage.add(versusMedallion(page.scene));

  // The order matters: a tournament's strip is reached only once one of the two records says rated
  // is false. A missing flag counts as rated.
  if (!match) addNoteStrip(page, translate('Practice: nothing is written down.'));
  else if (!online || !settlement)
    addNoteStrip(page, translate('No connection: this match was not recorded.'));
  else if (match.rated !== false && settlement.settled.rated !== false)
    addRatingStrip(page, start, settlement);
  else if (match.tournament) void addSeriesStrip(page, settlement.settled, mine, match.tournament);
  else addNoteStrip(page, translate('A friendly: no rating moves, nothing is written down.'));

  const why = settled && whyLine(start, settled, winner, tone);
  if (why !== undefined) page.addLine(496, why, 14);
}

/** What the player could not know when the duel ended. */
function whyLine(
  start: MatchResultsStart,
  { status, rated }: MatchRecord,
  winner: number | null,
  tone: CardTone,
): string | undefined {
  // These three statuses explain themselves and return. 'finished' and 'forfeited' match no case
  // and go on to the lines below.
  switch (status) {
    case 'disputed':
      return translate('The two villages told different stories. The server moved no rating.');
    case 'abandoned':
      return start.tick === 0
        ? translate('The two villages never met. The server moved no rating.')
        : translate('The server could not tell how it ended, and moved no rating.');
    case 'open':
      return rated === false
        ? translate('The server has not settled this one yet.')
        : translate('The server has not settled this one yet. Any rating moves when it does.');
  }
  if (tone === 'win' && start.tick === 0 && !start.forfeit) return nobodyCame(start.them.name);
  const isForfeit = status === 'forfeited' && start.tick > 0;
  // Must come before the test for silence, which a forfeited loss at tick 90 would also pass,
  // giving the player the wrong reason.
  if (tone === 'loss' && start.pageClosed && start.forfeit)
    return translate('The page was closed during the duel, and that counts as walking out.');
  // Of two villages that have lost touch the first to fall silent has lost.
  if (tone === 'loss' && (isForfeit || start.unheard))
    return translate('Nothing was heard from your village for {n} seconds, and that counts as walking out.', {
      n: silenceMs / 1000,
    });
  // A verdict that agrees with what the player already saw needs no words.
  if (winner === start.winner) return undefined;
  return isForfeit
    ? translate('They had fallen silent before your crystal fell, and that counts as walking out.')
    : translate('The server read both reports; its word is the one that counts.');
}

function addReplayButtons(
  page: ResultsPage,
  { mine, them }: MatchResultsStart,
  match: MatchRecord,
  uploading: Promise<unknown>,
): void {
  const { scene, screen, stage } = page;
  const note = page.addLine(610, '', 14);
  // Kept before a failure can recolour the note, so that a second attempt starts in the normal
  // colour again.
  const quiet = note.style.color;
  let watching = false;
  const fail = (why: string): void => {
    // A late verdict may have cleared the stage meanwhile.
    if (note.active) note.setText(why).setColor('#ff9a8a');
  };
  const watch = async (): Promise<void> => {
    // Blocks a second press while a replay is being fetched. The flag is cleared after a failure,
    // so the button works again, but stays set once goTo has been called.
    if (watching) return;
    watching = true;
    sfx.select();
    note.setText(translate('Fetching the replay...')).setColor(quiet);
    const me = matchSide(match, mine).id;
    const nameOf = (id: string): string => (id === me ? playerStore.displayName : them.name);
    try {
      // The player's own replay may still be on its way to the server, so loading waits for the
      // upload. If that upload fails, the note says so.
      await screen.whileHere(uploading);
      const opened = await screen.whileHere(
        loadMatchReplays(match.id, me, nameOf, them.name, { isAlive: () => screen.open }),
      );
      if (opened.ok) return goTo(scene, opened.scene, opened.start);
      fail(replayFailText(opened.why));
    } catch (error) {
      fail(replayFetchText(error));
    }
    watching = false;
  };
  const theirReplays = (): void => {
    sfx.select();
    goTo(scene, 'Replays', { player: matchSide(match, 1 - mine).id, name: them.name });
  };
  // Centres lie 400 from the middle, so the inner edges are at 290. The scene's own two buttons on
  // the same row end at 260.
  const button = (side: number, label: string, color: number, press: () => void) =>
    makeButton(scene, FRAME.w / 2 + 400 * side, 660, 220, 52, label, press, { color });
  // They belong to the stage, so clearStage removes them before a late verdict is drawn.
  stage.add([
    button(-1, translate('Watch the match'), COLORS.purple, () => void watch()),
    button(1, translate('Their replays'), COLORS.blue, theirReplays),
  ]);
}

// The room before and after the draft: the check-in, the games, and the way on.
import { translate } from '../../../i18n/translate.ts';
import { server } from '../../../net/calls/server.ts';
import { playerStore } from '../../../net/player-store.ts';
import { bracketWinner } from '../../../tables/tournament-bracket.ts';
import { omenById } from '../../../td/content/omens.ts';
import { sfx } from '../../../ui/audio.ts';
import { boonChip } from '../../../ui/drawing/chips.ts';
import { COLORS } from '../../../ui/theme.ts';
import { goTo } from '../../routes.ts';
import { inks } from '../layout.ts';
import { bob, glimmer, pulse } from '../motion.ts';
import { throwConfetti } from '../../shared/confetti.ts';
import { button, iconText } from '../pieces.ts';
import { mySeries } from '../reading.ts';
import { minute } from '../times.ts';
import { tournamentPoller } from '../tournament-poller.ts';
import { drawRingClock, middle, type Room } from './common.ts';

/** Where the player's move stands, or the words in its place: below the afflictions of the draft, which comes between. */
const moveY = 468;
const quiet = { bold: true, color: inks.soft } as const;

export function drawCheckin(room: Room): void {
  const { page, tournament, key, series, mine } = room;
  const { body, flow } = page;
  // The deadline sets where the ring ends, the minutes only how much a full ring means: 5 minutes
  // are 300,000 milliseconds, and it turns red in the last 75 seconds.
  drawRingClock(room, middle, 226, tournament.match_checkin_minutes * minute);
  const how = translate(
    'Both players check in with the team they registered. Before every game the server checks you still own its Ombrels — a team that is not yours any more loses the game.',
  );
  body.text(middle, 294, how, 18, { color: inks.soft, wrap: 640 });
  // Compared with undefined because side 0 is a player too, and a plain truth test would take that
  // player for a watcher. Watchers get the clock and the explanation, but no button.
  if (mine === undefined) return;
  if (series.checkedIn[mine]) {
    const waiting = translate('✔ You are in. Waiting for your opponent…');
    glimmer(iconText(body, middle, moveY, waiting, 22, { bold: true, color: inks.green }));
    return;
  }
  // The registered team is not sent along: the call names only the tournament and the series.
  const checkIn = (): void =>
    void flow.act(
      () => server.checkInSeries(tournament.id, key),
      translate('Checked in with your registered team.'),
    );
  pulse(
    button(body, middle, moveY, translate('✔ CHECK IN'), { w: 280, h: 58, color: COLORS.green }, checkIn),
  );
}

export function drawPlaying(room: Room): void {
  const { page, series, mine } = room;
  const { body } = page;
  // The last game is the current one. There may be none yet; then no omens are drawn, and a player
  // reads that the road is being set up.
  const game = series.games.at(-1);
  const title = translate('Game {n} · every game of the series is fought under these four', {
    n: series.games.length,
  });
  body.text(middle, 204, title, 21, { bold: true });
  const omens = (game?.afflictions ?? []).flatMap((id) => omenById(id) ?? []);
  // Centred for any number: four omens stand at -315, -105, 105 and 315 from the middle. Each bobs
  // 120 milliseconds slower than the one before, so they don't move in step.
  for (const [n, omen] of omens.entries()) {
    const x = middle + 210 * (n - (omens.length - 1) / 2);
    bob(body.add(boonChip(body.scene, x, 288, omen, { w: 76, coin: true, arrowK: 0.6 })), 4, 900 + 120 * n);
    body.text(x, 346, omen.name, 17, { bold: true, fit: 200 });
    page.omenZone(body, { x: x - 95, y: 244, w: 190, h: 116 }, omen);
  }

  // The order of the cases matters: a watcher is never offered the button, and a player only once
  // the game has a match and that player has not fought it.
  if (mine === undefined) body.text(middle, moveY, translate('The players are on the road.'), 21, quiet);
  else if (!game?.match) glimmer(body.text(middle, moveY, translate('Setting up the road…'), 21, quiet));
  else if (game.fought?.includes(mine))
    glimmer(
      body.text(middle, moveY, translate('You have fought this one. Waiting for the result…'), 21, quiet),
    );
  else {
    // Whoever has not come by then loses the game.
    if (series.deadline > page.flow.now)
      drawRingClock(room, middle + 184, 72, room.tournament.match_checkin_minutes * minute);
    // The button stays when the deadline has passed; only the ring is left out then.
    const look = { w: 300, h: 64, color: COLORS.red };
    pulse(button(body, middle, moveY, translate('⚔ TO THE ROAD'), look, () => void toTheRoad(room)));
  }
}

/**
 * Starts the game and polls side by side, and leaves for the fight only when both have succeeded.
 * The match is taken from the first result, so the order inside `Promise.all` matters.
 */
async function toTheRoad({ page: { flow }, tournament, series, key }: Room): Promise<void> {
  // The poller has to hear of the game while this screen is open, or it would announce it in the middle of the fight.
  const started = await flow.attempt(() =>
    Promise.all([server.startSeriesGame(tournament.id, key), tournamentPoller.poll()]),
  );
  // Without a result there is no match to go to, so the player stays in this scene.
  if (!started) return flow.turn();
  sfx.wave();
  // Moves the deadline from the clock of `flow.now` to the device's own. If it is 90 seconds ahead
  // of `flow.now`, the next scene gets `Date.now()` plus 90 seconds, however far the two clocks
  // are apart.
  const waits_until = Date.now() + series.deadline - flow.now;
  goTo(flow.screen.scene, 'Versus', { match: { ...started[0].match, waits_until } });
}

export function drawResult({ page, tournament, series, mine, names }: Room): void {
  const { body, flow } = page;
  const [a, b] = series.wins;
  // Wins of 2 to 1 give side 0, and equal wins such as 0 to 0 give undefined. Since 0 is a winner,
  // the tests below compare with undefined.
  const winner = a === b ? undefined : a > b ? 0 : 1;
  bob(body.icon(winner === undefined ? 'hourglass' : 'trophy-2', middle, 240, 110));
  const verdict =
    winner === undefined
      ? translate('The series is over.')
      : translate('{who} wins the series!', { who: names[winner]! });
  body.text(middle, 324, verdict, 30, { bold: true, color: inks.gold, fit: 900 });
  if (mine === undefined) return;
  const hasWon = winner === mine;
  // Only on the first paint, or each redrawing of the result would throw confetti again.
  if (hasWon && flow.firstPaint) throwConfetti(body.view, middle, 240);

  const tell = (words: string) => body.text(middle, 368, words, 21, quiet);
  const { id, state } = tournament;
  // Unfinished series only, so a finished one can't lead back to itself. It is asked before the
  // champion and before the win, because a match that waits for the player matters more than
  // either.
  const key = mySeries(tournament, playerStore.myId);
  // Undefined means the bracket is still undecided, null that it ended without a champion. A
  // number is a seed counted from 1, so champion 3 is found at `seeds[2]`.
  const champion = bracketWinner(state!.bracket);
  if (key) {
    tell(translate('Your next match is open: check in now.'));
    const look = { w: 300, h: 58, color: COLORS.green };
    pulse(
      button(body, middle, moveY, translate('NEXT MATCH ▶'), look, () => flow.go({ kind: 'room', id, key })),
    );
  } else if (champion !== undefined) {
    const isChampion = champion !== null && state!.seeds[champion - 1] === playerStore.myId;
    tell(translate(isChampion ? 'You won the tournament!' : 'The tournament is over.'));
  } else if (hasWon) glimmer(tell(translate('Waiting for your next opponent to be decided…')));
  else tell(translate('You are out of the tournament. Thanks for playing!'));
}

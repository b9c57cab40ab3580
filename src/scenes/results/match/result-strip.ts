// The strip under a duel's cards: the rating, the tournament's series, or a word on why there is neither.
import type { GameObjects } from 'phaser';
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import { server } from '../../../net/calls/server.ts';
import { playerStore } from '../../../net/player-store.ts';
import type { MatchRecord } from '../../../net/types.ts';
import { hasBracket } from '../../../tables/tournament-bracket.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { FRAME } from '../../../ui/screen/fit.ts';
import { fitText, rimmedStyle, textStyle } from '../../../ui/text.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import { drawDarkPanel } from '../../../ui/widgets/panels.ts';
import type { DuelResult } from '../../battle/duel/duel-result.ts';
import { matchSide } from '../../battle/duel/duel-state.ts';
import type { ResultsPage } from '../results-page.ts';
import { countUp, rays } from '../stage.ts';
import { seriesStanding } from './series-standing.ts';
import type { MatchSettlement } from './settle-match.ts';

const ink = { plain: '#fff4dc', good: '#8ef0a8', bad: '#ff9a8a' } as const;

/**
 * The panel is drawn around its own middle, so every x and y given to write is an offset from the
 * centre of the strip, and the text is centred on that point.
 */
function addStrip({ scene, stage }: ResultsPage, w: number, h: number) {
  const g = scene.add.graphics();
  drawDarkPanel(g, -w / 2, -h / 2, w, h, { radius: 16 });
  const view = scene.add.container(FRAME.w / 2, 548, [g]);
  stage.add(view);
  const write = (
    x: number,
    y: number,
    text: string,
    size: number,
    color: string = ink.plain,
  ): GameObjects.Text => {
    const words = scene.add.text(x, y, text, { ...textStyle(size, color, '700'), align: 'center' });
    view.add(words.setOrigin(0.5));
    return words;
  };
  return { g, view, write };
}

/**
 * The words sit 14 to the right of the centre to leave room for the icon.
 */
export function addNoteStrip(page: ResultsPage, note: string): void {
  const { g, write } = addStrip(page, 560, 50);
  const words = fitText(write(14, 0, note, 17), 470, 11);
  // The icon follows the fitted text: words 300 wide begin at 14 - 150 = -136, which puts the icon
  // at -156.
  drawIcon(g, 'info', words.x - words.width / 2 - 20, 0, 10, COLORS.blue);
}

/**
 * Takes the player's side from the settled record, counts the rating up or down by its delta, and
 * adds the ladder place and the record of wins when they are known.
 */
export function addRatingStrip(
  page: ResultsPage,
  result: DuelResult,
  { settled, place }: MatchSettlement,
): void {
  const { scene } = page;
  const { view, write } = addStrip(page, 660, 84);
  const side = matchSide(settled, result.mine);
  // A missing rating or delta counts as 0, and the chip then reads '+0'.
  const [rating, delta] = [side.rating ?? 0, side.delta ?? 0];

  // A disputed match shares the colour of a delta of 0, even if the record carries a delta. The
  // minus of a loss comes from the number itself, while a gain needs its plus written.
  const color = settled.status === 'disputed' || delta === 0 ? 0x7a7f98 : delta > 0 ? 0x4f9f45 : 0xc4493e;
  const plate = scene.add.graphics().fillStyle(color).fillRoundedRect(-34, -16, 68, 32, 16);
  const change = scene.add
    .text(0, 0, delta < 0 ? String(delta) : `+${delta}`, rimmedStyle(19))
    .setOrigin(0.5);
  // Starts large and invisible; the counter's done callback brings it in, so the change appears
  // after the new rating has been reached.
  const chip = scene.add.container(-104, 8, [plate, change]).setScale(1.6).setAlpha(0);
  view.add(chip);
  write(-215, -22, translate('RATING'), 13, THEME.muted);
  // A rating of 1200 with a delta of 15 stands still for half a second, then runs to 1215 within
  // one second.
  countUp(write(-215, 9, '', 36, THEME.accentText), {
    from: rating,
    to: rating + delta,
    format: localizeNumber,
    delay: 500,
    duration: 1000,
    done: () => scene.tweens.add({ targets: chip, scale: 1, alpha: 1, duration: 260 }),
  });

  if (place) {
    // A smaller rank is better: from 12 to 9 is a gain of 3. Without an earlier rank the result is
    // negative, so no arrow appears.
    const gained = (result.rankBefore ?? 0) - place.rank;
    const rank = translate('Ladder #{n}', { n: place.rank });
    const words = gained > 0 ? `${rank}  ▲${localizeNumber(gained)}` : rank;
    fitText(write(50, 0, words, 20, gained > 0 ? ink.good : ink.plain), 200, 12);
  }
  // The player's own record counts the Clearing's duels only.
  const own = settled.ground === 'coliseum' ? undefined : playerStore.me;
  const [w, l] = [place?.wins ?? own?.pvp_wins, place?.losses ?? own?.pvp_losses];
  // One known figure is enough, and the other is written as 0. With neither, the corner stays
  // empty. Figures from the ladder go before the player's own.
  if (w !== undefined || l !== undefined) {
    fitText(write(238, 0, translate('{w} W  ·  {l} L', { w: w ?? 0, l: l ?? 0 }), 20), 150, 12);
  }
}

/**
 * Puts up the strip at once and fills it in when the tournament arrives. Where no standing can be
 * given, the status line sends the player back to the tourney instead.
 */
export async function addSeriesStrip(
  page: ResultsPage,
  match: MatchRecord,
  mine: number,
  id: string,
): Promise<void> {
  const { scene, screen } = page;
  const { view, write } = addStrip(page, 660, 84);
  write(-215, -16, translate('TOURNAMENT'), 13, THEME.muted);
  const status = write(205, 0, translate('Reading the result...'), 14).setWordWrapWidth(220);
  const lookThere = translate('Back to the tourney to see where it stands.');
  // A failed request becomes undefined and is handled like an empty reply.
  const reply = await screen.whileHere(server.getTournament(id).catch(() => undefined));
  if (!reply) return void status.setText(lookThere);
  const { name, rules = {}, state } = reply.tournament;
  fitText(write(-215, 10, name, 20, THEME.accentText), 200, 11);
  // The series may know more than the cards, which wait for the server's word on this game.
  if (match.status === 'open') return void status.setText(lookThere);
  // The player's id comes first, as seriesStanding needs it: with mine 1 the sides are read in the
  // order 1, 0.
  const [me, opponent] = [mine, 1 - mine].map((side) => matchSide(match, side).id);
  const standing = hasBracket(state) && seriesStanding(state, rules, me!, opponent!);
  if (!standing) return void status.setText(lookThere);
  const { score, text, mood } = standing;
  // Added before the score so that the score is drawn over the rays.
  if (mood === 'champion') view.add(rays(scene, 0, 0).setScale(0.45));
  const wins = write(0, 0, score, 38).setScale(0);
  scene.tweens.add({ targets: wins, scale: 1, duration: 320, ease: 'Back.easeOut' });
  status.setText(text).setColor(mood === 'open' ? ink.plain : mood === 'out' ? ink.bad : ink.good);
}

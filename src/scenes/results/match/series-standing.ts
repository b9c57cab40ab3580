// Where a tournament's series stands for the player after one of its games.
import { translate } from '../../../i18n/translate.ts';
import {
  bracketWinner,
  roundCount,
  roundName,
  seriesBestOf,
  seriesPlayers,
  type SeriesRules,
  type TournamentState,
} from '../../../tables/tournament-bracket.ts';

export interface SeriesStanding {
  /** The player's wins first. */
  score: string;
  text: string;
  /**
   * addSeriesStrip picks the colour of the text by this, and draws rays for 'champion'.
   */
  mood: 'open' | 'through' | 'champion' | 'out';
}

/** Nothing when the two have no series. */
export function seriesStanding(
  state: TournamentState,
  rules: SeriesRules,
  me: string,
  opponent: string,
): SeriesStanding | undefined {
  // Both ids must be in the series, in either order; the first match is taken.
  const series = Object.values(state.series).find((one) =>
    [me, opponent].every((id) => seriesPlayers(state, one).includes(id)),
  );
  if (!series) return undefined;
  // Wins are stored in the order of the series' players. For bob and cid with wins [1, 2], cid has
  // index 1 and reads 2 – 1, while bob reads 1 – 2.
  const side = seriesPlayers(state, series).indexOf(me);
  const [won = 0, lost = 0] = [series.wins[side], series.wins[1 - side]];
  const score = `${won}  –  ${lost}`;
  const rounds = roundCount(state.bracket);
  const round = roundName(series.round, rounds);

  if (series.phase !== 'done') {
    const n = seriesBestOf(rules, series.round, rounds);
    // Only games with a winner have been played. The test is against null because a winner of 0 is
    // a valid side.
    const g = series.games.filter(({ winner }) => winner != null).length + 1;
    const lines = [
      translate('{round} · best of {n}', { round, n }),
      translate('Game {g} is next: back to the tourney.', { g }),
    ];
    return { score, mood: 'open', text: lines.join('\n') };
  }
  // Only a finished series gets here, so not being ahead means being out. The lines below can rely
  // on the player having won.
  if (won <= lost) return { score, mood: 'out', text: translate('Knocked out in the {round}.', { round }) };
  // The bracket's winner is a seed number that counts from 1: 3 means seeds[2]. With no winner yet
  // the index is -1, which matches nobody.
  if (state.seeds[(bracketWinner(state.bracket) ?? 0) - 1] === me) {
    return { score, mood: 'champion', text: translate('You won the tournament!') };
  }
  return {
    score,
    mood: 'through',
    text: translate('{round} won! You are through to the next round.', { round }),
  };
}

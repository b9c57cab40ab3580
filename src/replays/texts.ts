// What the player reads about replays, wherever they are opened.
import { translate } from '../i18n/translate.ts';
import { isNetworkError, messageOf, serverErrorText } from '../net/calls/failures.ts';
import type { ReplayFailure } from './open.ts';

export function replayFailText(why: ReplayFailure): string {
  switch (why) {
    case 'none':
      return translate('No replay of this match was kept.');
    case 'rules':
      return translate(
        'This game was played under older rules. Played back now it would not be the game that happened, so it cannot be shown.',
      );
    case 'unreadable':
      return translate('That replay could not be read.');
    case 'broken':
      return translate('That replay could not be played.');
  }
}

/** For whatever opening a replay failed with. */
export function replayFetchText(error: unknown): string {
  const why = isNetworkError(error) ? serverErrorText(error) : translate(messageOf(error));
  return translate('The replay could not be fetched: {why}', { why });
}

/** How long ago a game was played, in hours for two days; nothing for a time that cannot be read. */
export function formatAge(at: string, now = Date.now()): string {
  const minutes = Math.max(0, now - Date.parse(at)) / 60_000;
  if (Number.isNaN(minutes)) return '';
  if (minutes < 60) return translate('{n} min ago', { n: Math.max(1, Math.round(minutes)) });
  if (minutes < 48 * 60) return translate('{n} h ago', { n: Math.round(minutes / 60) });
  return translate('{n} d ago', { n: Math.round(minutes / (24 * 60)) });
}

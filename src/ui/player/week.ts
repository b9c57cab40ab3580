// The week that hangs over the road: a run or a match is fought under the omens of the week in which it began.
import { weekEnds, weekIndex, weekOmens, type WeekOmens } from '../../td/content/omens.ts';

export const currentWeek = (): number => weekIndex(Date.now());

export const weekAfflictions = (): WeekOmens => weekOmens(currentWeek());

/** The week of a moment as the server writes it; this week when there is none to read. */
export function weekOf(time?: string | null): number {
  const at = Date.parse(time ?? '');
  return Number.isNaN(at) ? currentWeek() : weekIndex(at);
}

export const msToWeekEnd = (): number => Math.max(0, weekEnds(currentWeek()) - Date.now());

/** "3d 4h", "4h 12m" or "12m". The last minute is a whole one. */
export function weekTimeLeft(): string {
  const minutes = Math.max(1, Math.floor(msToWeekEnd() / 60_000));
  const hours = Math.floor(minutes / 60);
  const days = Math.floor(hours / 24);
  if (days > 0) return `${days}d ${hours % 24}h`;
  return hours > 0 ? `${hours}h ${minutes % 60}m` : `${minutes}m`;
}

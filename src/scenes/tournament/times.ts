// The server's time, and times and spans as the tournament screens write them.
import { currentLanguage, translate } from '../../i18n/translate.ts';

export const minute = 60_000;

/** How far the server's clock is ahead of the device's, which may be wrong. */
let ahead = 0;

export const hearServerTime = (now: number): void => void (ahead = now - Date.now());

/** Every deadline is on the server's clock. */
export const serverNow = (): number => Date.now() + ahead;

const two = (n: number): string => String(n).padStart(2, '0');

function spanOf(ms: number): { d: number; h: number; m: number } {
  const minutes = Math.max(0, Math.floor(ms / minute));
  return { d: Math.floor(minutes / 1440), h: Math.floor(minutes / 60) % 24, m: minutes % 60 };
}

/** "75:00" */
export function formatClock(ms: number): string {
  const seconds = Math.max(0, Math.floor(ms / 1000));
  return `${Math.floor(seconds / 60)}:${two(seconds % 60)}`;
}

/** "3h 5m", "4:07", "now" */
export function formatCountdown(ms: number): string {
  const { d, h, m } = spanOf(ms);
  if (d > 0) return translate('{d}d {h}h', { d, h });
  if (h > 0) return translate('{h}h {m}m', { h, m });
  return ms > 0 ? formatClock(ms) : translate('now');
}

/** "1 h 30 min" */
export function formatLeft(ms: number): string {
  const { d, h, m } = spanOf(ms);
  if (d === 1) return translate('{h} h', { h: 24 + h });
  if (d > 0) return translate(h > 0 ? '{d} days {h} h' : '{d} days', { d, h });
  if (h > 0) return translate(m > 0 ? '{h} h {m} min' : '{h} h', { h, m });
  return translate('{m} min', { m });
}

/** The device's, unless that would put English months into a Spanish page. */
const locale = (): string | undefined => (currentLanguage() === 'es' ? 'es' : undefined);

export const formatClockTime = (time: number): string =>
  new Date(time).toLocaleTimeString(locale(), { hour: '2-digit', minute: '2-digit' });

export const formatDateTime = (time: number): string =>
  new Date(time).toLocaleString(locale(), { dateStyle: 'medium', timeStyle: 'short' });

/** Local time, as a date-time input holds it: "2025-01-31T09:05". */
function dateTimeInputValue(time: number): string {
  const at = new Date(time);
  const day = [at.getFullYear(), at.getMonth() + 1, at.getDate()].map(two).join('-');
  return `${day}T${two(at.getHours())}:${two(at.getMinutes())}`;
}

/** So many minutes from now, rounded up to the minute or the quarter of an hour. */
export function localDateTime(minutes: number, toTheQuarter = false): string {
  const at = new Date(serverNow() + minutes * minute);
  if (toTheQuarter) at.setMinutes(Math.ceil(at.getMinutes() / 15) * 15);
  else if (at.getSeconds() > 0) at.setMinutes(at.getMinutes() + 1);
  return dateTimeInputValue(at.getTime());
}

export const startsIn = (left: string): string => translate('⏳ starts in {left}', { left });

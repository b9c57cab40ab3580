// The days and weeks that missions are counted by, both beginning at midnight UTC.

export const utcDate = (date: Date): string => date.toISOString().slice(0, 10);

/** The Monday of the date's week. */
export function utcWeekStart(date: Date): string {
  const sinceMonday = (date.getUTCDay() + 6) % 7;
  return utcDate(new Date(date.getTime() - sinceMonday * 86_400_000));
}

export const dayKey = (date: Date): string => `d:${utcDate(date)}`;

export const weekKey = (date: Date): string => `w:${utcWeekStart(date)}`;

// Reads values that may be anything: out of a peer's message, a stored log or a replay file.

export type Fields = Readonly<Record<string, unknown>>;

export function isRecord(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** A whole number within bounds; nothing for what is no number at all. */
export function clampInt(value: unknown, min: number, max: number): number | undefined {
  if (typeof value !== 'number' || !Number.isFinite(value)) return undefined;
  return Math.min(max, Math.max(min, Math.floor(value)));
}

/** The whole part of a number; nothing for whatever else stands in its place. */
export function wholeOf(value: unknown): number | undefined {
  return clampInt(value, -Infinity, Infinity);
}

export function finiteOr(value: unknown, fallback = 0): number {
  return typeof value === 'number' && Number.isFinite(value) ? value : fallback;
}

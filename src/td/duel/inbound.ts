// Whatever the other side sends is read here: bounded where it is out of range, dropped where it is not sound.
import { mobUpKinds, noMobUp, type MobUpLevels } from '../content/den.ts';
import type { CommandOf, OutboundCommand, OutboundKind } from '../state/commands.ts';
import type { OwedKind } from '../state/records.ts';
import { clampInt, isRecord, type Fields } from '../untrusted.ts';

/**
 * What a reader has to supply; parseInbound adds the four fields left out here itself.
 */
type FieldsOf<K extends OutboundKind> = Omit<CommandOf<K>, 'kind' | 'tick' | 'board' | 'seq'>;
type Reader<K extends OutboundKind> = (message: Fields) => FieldsOf<K> | undefined;

const mostSeq = 1_000_000;
const mostTick = 100_000_000;

/** The command for the own board, with tick 0 until it is queued; nothing when the message is not sound. */
export function parseInbound(message: unknown, board: number): OutboundCommand | undefined {
  if (!isRecord(message)) return undefined;
  const { kind, seq } = message;
  // The sequence number is never bent into range: it passes only if clamping leaves it unchanged,
  // so 1.5 and 1,000,001 are both refused.
  if (typeof kind !== 'string' || typeof seq !== 'number' || clampInt(seq, 0, mostSeq) !== seq)
    return undefined;
  const fields = readers.get(kind)?.(message);
  // Tick and board are set here and not taken from the message, and the readers return only fields
  // they have checked.
  return fields && ({ kind, tick: 0, board, seq, ...fields } as OutboundCommand);
}

/**
 * The mapped type demands a reader for each outbound kind, so a new kind does not compile until it
 * has one.
 */
const byKind: { [K in OutboundKind]: Reader<K> } = {
  sendIn({ monster, count, up, lane, elite }) {
    const howMany = clampInt(count, 1, 30);
    if (typeof monster !== 'string' || howMany === undefined || !isRecord(up)) return undefined;
    // The lane is optional. One that cannot be read is left out as a key and does not drop the
    // monsters.
    const road = clampInt(lane, 0, 9);
    return {
      monster,
      count: howMany,
      up: readUpgrades(up),
      ...(road === undefined ? {} : { lane: road }),
      ...(elite === true ? { elite } : {}),
    };
  },
  sleepIn: readStand,
  reapIn: readStand,
  hexIn({ slot, code }) {
    const plot = clampInt(slot, 0, 20);
    // A code that is too long is refused, not cut.
    if (plot === undefined || !Array.isArray(code) || code.length > 12) return undefined;
    // A digit that is no number becomes 0 and keeps its place, so the others do not shift: 1, '2',
    // 300 gives 1, 0, 99.
    return { slot: plot, code: code.map((digit) => clampInt(digit, 0, 99) ?? 0) };
  },
  hexResult({ result }) {
    return result === 'hit' || result === 'miss' || result === 'none' ? { result } : undefined;
  },
  refund({ what }) {
    return what === 'sleep' ? { what } : undefined;
  },
  shardsIn(message) {
    const why = owedKinds.find((kind) => kind === message.why);
    const what = clampInt(message.what, -1, 1_000_000);
    const n = clampInt(message.n, 1, 200);
    return why === undefined || what === undefined || n === undefined ? undefined : { why, what, n };
  },
  aura({ ferocity, shroud, armor, den, shapes }) {
    // All three percents are required, while missing upgrades or shapes count as 0.
    const [f, s, a] = [ferocity, shroud, armor].map((pct) => clampInt(pct, 0, 1000));
    if (f === undefined || s === undefined || a === undefined) return undefined;
    const { hp, bite } = isRecord(shapes) ? shapes : {};
    return {
      ferocity: f,
      shroud: s,
      armor: a,
      den: readUpgrades(isRecord(den) ? den : {}),
      shapes: { hp: clampInt(hp, 0, 200) ?? 0, bite: clampInt(bite, 0, 200) ?? 0 },
    };
  },
  hornIn({ wave, at }) {
    const next = clampInt(wave, 1, 1_000_000);
    const tick = clampInt(at, 0, mostTick);
    // An hour that is absent or null is fine; one that is given but unreadable drops the horn.
    if (next === undefined || (at != null && tick === undefined)) return undefined;
    return tick === undefined ? { wave: next } : { wave: next, at: tick };
  },
};

/**
 * A map finds only the kinds listed above, not names that objects inherit.
 */
const readers = new Map<string, (message: Fields) => object | undefined>(Object.entries(byKind));
const owedKinds: readonly OwedKind[] = ['hex', 'bite', 'sleep', 'soul'];

/** Whether a command of this kind comes from the other side of a networked duel. */
export function isInbound(kind: string): boolean {
  return readers.has(kind);
}

function readStand(message: Fields): { col: number; row: number } | undefined {
  const col = clampInt(message.col, 0, 20);
  const row = clampInt(message.row, 0, 20);
  return col === undefined || row === undefined ? undefined : { col, row };
}

function readUpgrades(levels: Fields): MobUpLevels {
  // Only known kinds are copied, so extra keys in the message vanish. Each level is at most 50,
  // and an unreadable one is 0.
  const read = noMobUp();
  for (const kind of mobUpKinds) read[kind] = clampInt(levels[kind], 0, 50) ?? 0;
  return read;
}

// What the cards of a fight say in numbers, taken from the rules.
import { oneDecimal, translate } from '../../../i18n/translate.ts';
import { attackSeconds, ticksPerSecond } from '../../../td/content/display.ts';
import type { StandStats } from '../../../td/content/stand-stats.ts';
import { dropReach } from '../../../td/rules/hero/hero.ts';
import { swingReach } from '../../../td/rules/hero/hero-swing.ts';
import { plants } from '../../../td/rules/hero/wards.ts';
import { summonReach } from '../../../td/rules/hits/reach.ts';
import { mostSlow } from '../../../td/rules/horde/monsters.ts';
import { crystalDamage, crystalMaxHp, crystalPause, healFor } from '../../../td/rules/village/crystal.ts';
import type { Board, Ward } from '../../../td/state/records.ts';
import type { IconName } from '../../../ui/drawing/icons.ts';

/**
 * The creature's card uses the colour for the icon alone and writes the text in the panel's own.
 */
export interface CardRow {
  icon: IconName;
  color: number;
  text: string;
}

const row = (icon: IconName, color: number, text: string): CardRow => ({ icon, color, text });

/** For amounts and for distances. */
const tenth = (hundredths: number): string => oneDecimal(hundredths / 100);
/**
 * Rounds up, so that whatever still has a single hundredth of health left shows 1 and not 0.
 */
const wholePoints = (hundredths: number): number => Math.ceil(hundredths / 100);

/** The first three always, the others when there is something to tell. */
export function towerRows(board: Board, stats: StandStats): CardRow[] {
  const damage = tenth(stats.damage);
  const { critPct, poison, heal, slow, stunPct, paralyzePct } = stats;
  // The order counts: the tests find the rate as the second row, and the optional rows below
  // follow in a fixed order.
  const rows = [
    row('damage', 0xf7a34b, critPct > 0 ? translate('{n}  crit {c}%', { n: damage, c: critPct }) : damage),
    row('rate', 0xf28bb1, `${oneDecimal(1 / attackSeconds(stats.cooldown))} / s`),
    row('range', 0x4fb8e8, translate('{n} tiles', { n: tenth(stats.range) })),
  ];
  if (poison > 0) rows.push(row('poison', 0x9ed45c, translate('poison {n} / tick', { n: tenth(poison) })));
  // What the crystal gains depends on the board too, so the tower's own figure goes through
  // healFor first.
  if (heal > 0)
    rows.push(row('heal', 0x6ccf5a, translate('heals crystal {n}', { n: tenth(healFor(board, heal)) })));
  // Capped at what a monster can bear: a stat of 131 is shown as the cap, since the rest would
  // have no effect.
  if (slow > 0) rows.push(row('slow', 0x8fd8f5, translate('slow {n}%', { n: Math.min(mostSlow, slow) })));
  if (stunPct > 0) rows.push(row('stun', 0xffd166, translate('stun {n}%', { n: stunPct })));
  if (paralyzePct > 0) rows.push(row('root', 0xb07a45, translate('root {n}%', { n: paralyzePct })));
  return rows;
}

export function crystalRateText(board: Board): string {
  const n = oneDecimal(1 / attackSeconds(crystalPause(board)));
  return board.rapidTicks > 0 ? translate('{n} / s   rapid!', { n }) : `${n} / s`;
}

/** What the next level adds. */
export function crystalGainText(board: Board): string {
  // A shallow copy with only the level raised lets the rules work out the next level without
  // touching the real board.
  const next = { ...board, crystalLevel: board.crystalLevel + 1 };
  // Each total is rounded before the subtraction, so the gain equals the difference between the
  // maximums the crystal's card prints. Totals of 104.6 and 109.4 show as 105 and 109, and the
  // gain reads 4, not 5.
  const [hp, nextHp] = [board, next].map((one) => Math.round(crystalMaxHp(one) / 100)) as [number, number];
  const damage = crystalDamage(next.crystalLevel) - crystalDamage(board.crystalLevel);
  return translate('+{hp} health, +{dmg} damage', { hp: nextHp - hp, dmg: tenth(damage) });
}

/** The rules keep both distances squared. */
export function heroReachText(): string {
  // The root comes before the division: 22500 squared units are 150 units, which is 1.5 tiles.
  const [n, m] = [swingReach, dropReach].map((squared) => tenth(Math.sqrt(squared)));
  return translate('bites {n} tiles  ·  picks up within {m}', { n: n!, m: m! });
}

export function plantRows(ward: Ward): CardRow[] {
  const { kind, hp = 0, maxHp, damage } = ward;
  const rows: CardRow[] = [];
  if (maxHp) {
    const text = translate('{hp} of {max} health', { hp: wholePoints(hp), max: wholePoints(maxHp) });
    rows.push(row('heal', 0x5ee0a2, text));
  }
  // Summons have no entry to look up in plants, so they are ruled out before the pace is read. At
  // ten ticks a second, an `every` of 15 reads as 1.5 seconds.
  if (damage && kind !== 'summon') {
    const pace = { n: tenth(damage), s: oneDecimal(plants[kind].every / ticksPerSecond) };
    rows.push(
      kind === 'leafbug'
        ? row('poison', 0x9ed45c, translate('poison {n} / tick, every {s}s', pace))
        : row('damage', 0xf7a34b, translate('hits {n} every {s}s', pace)),
    );
  }
  // Pushed without a condition, so even a plant with neither health nor damage gets a row.
  rows.push(row('range', 0x4fb8e8, translate('reaches {n} tiles', { n: tenth(summonReach(ward)) })));
  return rows;
}

/** Friends that the hero has called strike as soon as their cooldown is over. */
export function friendRows({ hp = 0, maxHp = 0, damage, cooldown = 1, range = 0, lane }: Ward): CardRow[] {
  const health = row('heal', 0x5ee0a2, `${wholePoints(hp)} / ${wholePoints(maxHp)}`);
  if (!damage) {
    const rows = [health, row('shield', 0x8fd8f5, translate('It has no attack at all.'))];
    // Lanes count from zero in the rules and from one on the card. Without a lane there is no
    // place to tell, and lane 0 must not be mistaken for that.
    if (lane === undefined) return rows;
    const place = translate('Lane {n}, in front of the crystal.', { n: lane + 1 });
    return [...rows, row('town', 0x9ed45c, place)];
  }
  // A cooldown of zero counts as one tick, which keeps the division finite; a cooldown of 5 at ten
  // ticks a second gives 2 swings a second.
  const rate = oneDecimal(ticksPerSecond / Math.max(1, cooldown));
  return [
    health,
    row('damage', 0xf7a34b, translate('{n} a swing', { n: tenth(damage) })),
    row('rate', 0xf28bb1, translate('{rate} / s  ·  reaches {n} tiles', { rate, n: tenth(range) })),
  ];
}

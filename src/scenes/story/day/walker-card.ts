// The card of a tapped walker.
import type Phaser from 'phaser';
import { oneDecimal, translate } from '../../../i18n/translate.ts';
import { ticksPerSecond } from '../../../td/content/display.ts';
import { villageRules } from '../../../td/content/village.ts';
import type { Walker } from '../../../td/state/records.ts';
import type { IconName } from '../../../ui/drawing/icons.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import type { CardKit } from '../../battle/panels/card-kit.ts';

/**
 * Health is kept in hundredths and rounded up: 250 of 1000 reads "3 / 10", and a walker with 1
 * left still shows 1. The left number is 0 only when nothing remains, and never negative.
 */
export const walkerHealth = ({ hp, maxHp }: Walker): string =>
  `${Math.max(0, Math.ceil(hp / 100))} / ${Math.ceil(maxHp / 100)}`;

/** Gives back the row of its health, to be kept up to date. */
export function fillWalkerCard(card: CardKit, walker: Walker, name: string): Phaser.GameObjects.Text {
  const { dmg, poison, slow, stunPct, rootPct } = walker;
  card.head(
    name,
    translate('A walker from the road house. It holds the junction until it falls.'),
    PANEL.gold,
    'ombrel',
  );
  // Damage and rate are always listed, the other effects only when above zero. Damage and poison
  // are divided by 100 for display, while the percentages are shown as they are.
  const rows: [shown: boolean, icon: IconName, color: number, text: string][] = [
    [true, 'damage', COLORS.orange, oneDecimal(dmg / 100)],
    [true, 'rate', COLORS.pink, `${oneDecimal(ticksPerSecond / villageRules.cooldown)} / s`],
    [poison > 0, 'poison', 0x9ed45c, translate('poison {n} / tick', { n: oneDecimal(poison / 100) })],
    [slow > 0, 'slow', COLORS.purple, translate('slow {n}%', { n: slow })],
    [stunPct > 0, 'stun', COLORS.blue, translate('stun {n}%', { n: stunPct })],
    [rootPct > 0, 'root', COLORS.green, translate('root {n}%', { n: rootPct })],
  ];
  // Filtering comes before numbering, so hidden rows leave no gaps: with only slow and root, they
  // take rows 3 and 4. Row 0 is kept for the health.
  rows
    .filter(([shown]) => shown)
    .forEach(([, icon, color, text], index) => card.row(index + 1, icon, color, text));
  card.foot(
    translate('{p}% of what {name} does, at the level it was working when this one came out.', {
      p: villageRules.copyPct,
      name,
    }),
  );
  // Walkers keeps this text in the walker's view and rewrites it each frame while it is active.
  return card.row(0, 'heal', 0x5ee0a2, walkerHealth(walker));
}

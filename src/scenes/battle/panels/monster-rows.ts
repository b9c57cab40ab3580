// What the cards about monsters share: their rows, and the words for what a den has bred.
import { oneDecimal, translate } from '../../../i18n/translate.ts';
import { mobUpNames, mobUpPct, type MobUpKind, type MobUpLevels } from '../../../td/content/den.ts';
import { attackSeconds } from '../../../td/content/display.ts';
import type { MonsterDef } from '../../../td/content/monsters.ts';
import type { IconName } from '../../../ui/drawing/icons.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { PRESSURE } from '../constants.ts';

export const monsterCardSize = isSmallScreen() ? { w: 460, h: 352 } : { w: 420, h: 336 };
export const resistKinds = ['poison', 'slow', 'stun', 'root'] as const;
export type ResistKind = (typeof resistKinds)[number];

export const denLooks: Readonly<Record<MobUpKind, { icon: IconName; color: number }>> = {
  hp: { icon: 'heal', color: 0x6ccf5a },
  speed: { icon: 'rate', color: 0xf28bb1 },
  bite: { icon: 'damage', color: 0xf7a34b },
  poison: { icon: 'poison', color: 0x7ed957 },
  slow: { icon: 'slow', color: 0x4fb8e8 },
  stun: { icon: 'stun', color: 0xffd166 },
  root: { icon: 'root', color: 0x9ed45c },
};

const unitOf = (stat: MobUpKind): string => (PRESSURE[stat].percent ? '%' : translate(' pts'));

export const denBonus = (stat: MobUpKind, level: number): string =>
  `+${mobUpPct(stat, level)}${unitOf(stat)}`;

/** Empty where nothing was bred. */
export const bredText = (stat: MobUpKind, level = 0): string =>
  level > 0 ? translate('  ·  bred +{n}{unit}', { n: mobUpPct(stat, level), unit: unitOf(stat) }) : '';

/** A monster's speed, bite and resistances as the rules count them. */
export type MonsterFigures = Record<Exclude<MobUpKind, 'hp'>, number>;

/** The rows after that of health. `own` is a resistance before den, totems and talents. */
export function monsterRowTexts(
  def: MonsterDef,
  figures: MonsterFigures,
  up: Partial<MobUpLevels>,
  own = (kind: ResistKind): number => def.resists[kind] ?? 0,
): [MobUpKind, string][] {
  const forge = (stat: MobUpKind): string => bredText(stat, up[stat]);
  const bite = {
    n: oneDecimal(figures.bite / 100),
    s: oneDecimal(attackSeconds(def.cooldown)),
    forge: forge('bite'),
  };
  return [
    [
      'speed',
      translate('walks {n} tiles / s{forge}', { n: oneDecimal(figures.speed / 1000), forge: forge('speed') }),
    ],
    ['bite', translate('bites {n} every {s}s{forge}', bite)],
    ...resistKinds.map((kind): [MobUpKind, string] => {
      const values = { stat: mobUpNames[kind], total: figures[kind], own: own(kind), forge: forge(kind) };
      // A full hundred is no sum: roots do not reach what flies.
      const isSum = values.total > 0 && values.total < 100;
      const plain = `${values.stat}  ${values.total}%`;
      return [kind, isSum ? translate('{stat}  {total}%  ·  {own} own{forge}', values) : plain];
    }),
  ];
}

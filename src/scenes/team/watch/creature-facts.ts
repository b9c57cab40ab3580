// What a creature's card says of it, in words and numbers.
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import type { TeamCard } from '../../../net/team/team-cards.ts';
import { classesOf, mainClass } from '../../../td/content/creature.ts';
import { attackSeconds } from '../../../td/content/display.ts';
import { hornSkillById, hornSkillId } from '../../../td/content/horn-skills.ts';
import { baseTowerStats, foldCadence, type StandStats } from '../../../td/content/stand-stats.ts';
import type { TalentRanks } from '../../../td/content/talents.ts';
import { mostSlow } from '../../../td/rules/horde/monsters.ts';
import { classClusterRules } from '../../../td/rules/watch/clusters.ts';
import { applyTalents } from '../../../td/rules/watch/stat-layers.ts';
import { className, classLabel } from '../../../ui/drawing/class-look.ts';
import type { IconName } from '../../../ui/drawing/icons.ts';

/**
 * Turns a creature's card into the words and numbers that are shown of it. Stats are computed
 * twice, plain and with the player's talents, and compared measure by measure, so that a row can
 * show the plain value and the gain beside it. The lines on attack, synergy and horn skill are
 * worked out separately from the same card.
 */
export interface StatRow {
  icon: IconName;
  color: number;
  /** `gain` is what the player's talents add. */
  segments: { text: string; gain?: string }[];
}

/**
 * Rows are cut from the end of the fixed order in factRows, so a creature with more than six loses
 * its stun or root first.
 */
const mostRows = 6;

/**
 * The level is set to 1 whatever the card holds, so cards are compared on equal terms.
 */
const standStats = (card: TeamCard): StandStats => baseTowerStats({ ...card, level: 1 });

export function statRows(card: TeamCard, talents: TalentRanks | undefined): StatRow[] {
  const { bodyClass, parts, bodyShape: shape } = card;
  const base = standStats(card);
  // Without talents `boosted` is the very same object as `base`, so no gain is shown.
  const boosted = talents
    ? foldCadence(applyTalents(base, { board: { talents }, classes: classesOf(bodyClass), parts, shape }))
    : base;
  return factRows(base, boosted).slice(0, mostRows);
}

/** What `boosted` has more is told as a gain. */
export function factRows(base: StandStats, boosted = base): StatRow[] {
  type Measure = (stats: StandStats) => number;
  const segment = (words: (n: string) => string, measure: Measure, decimals: number): StatRow['segments'] => {
    // A measure of zero gives no segment, and a row without segments is left out. This looks at
    // `base` alone: what only the talents bring does not open a row.
    if (measure(base) <= 0) return [];
    // The gain is rounded before it is tested, so one too small to see is not shown. Damage going
    // from 1250 to 1260 reads 12.5 with +0.1, but 1253 would round to 0.0 and show no gain.
    const gain = (measure(boosted) - measure(base)).toFixed(decimals);
    const text = words(localizeNumber(measure(base).toFixed(decimals)));
    return [Number(gain) > 0 ? { text, gain: `+${localizeNumber(gain)}` } : { text }];
  };
  // These four are stored in hundredths: a range of 250 is told as 2.5 tiles.
  const amount = (key: 'damage' | 'range' | 'poison' | 'heal', words: (n: string) => string) =>
    segment(words, (stats) => stats[key] / 100, 1);
  const chance = (key: 'critPct' | 'stunPct' | 'paralyzePct', words: (n: string) => string) =>
    segment(words, (stats) => stats[key], 0);
  // Capped on both sides of the comparison, so talents that push the slow past mostSlow add no
  // gain.
  const slowFelt: Measure = ({ slow }) => Math.min(mostSlow, slow);
  // Turned over so that faster is more. Going from 0.5 to 0.4 seconds reads as 2.0 shots with
  // +0.5, where the bare cooldown would have seemed a loss.
  const shotsPerSecond: Measure = ({ cooldown }) => 1 / attackSeconds(cooldown);

  const rows: [IconName, number, StatRow['segments']][] = [
    [
      'damage',
      0xf7a34b,
      [
        ...amount('damage', (n) => translate('damage {n}', { n })),
        ...chance('critPct', (n) => translate('  ·  crit {n}%', { n })),
      ],
    ],
    ['rate', 0xf28bb1, segment((n) => translate('{n} shots / s', { n }), shotsPerSecond, 1)],
    ['range', 0x4fb8e8, amount('range', (n) => translate('{n} tiles of reach', { n }))],
    ['poison', 0x7ed957, amount('poison', (n) => translate('poison {n} / tick', { n }))],
    ['heal', 0x6ccf5a, amount('heal', (n) => translate('heals the crystal {n}', { n }))],
    ['slow', 0x8fd8f5, segment((n) => translate('slows {n}%', { n }), slowFelt, 0)],
    ['stun', 0xffd166, chance('stunPct', (n) => translate('stuns {n}%', { n }))],
    ['root', 0xc9a26b, chance('paralyzePct', (n) => translate('roots {n}%', { n }))],
  ];
  return rows
    .filter(([, , segments]) => segments.length > 0)
    .map(([icon, color, segments]) => ({ icon, color, segments }));
}

export function attackLine(card: TeamCard): string {
  const cls = classLabel(card.bodyClass).toLowerCase();
  return standStats(card).attack === 'splash'
    ? translate('{cls}  ·  splash shot', { cls })
    : translate('{cls}  ·  single shot', { cls });
}

export function synergyLine({ bodyClass }: TeamCard): string {
  // A creature of one class leaves `last` undefined and gets the shorter sentence. Each class
  // brings its own minimum from classClusterRules.
  const [some = '', last] = classesOf(bodyClass).map((cls) =>
    translate('{n}+ {cls}', { n: classClusterRules[cls].min, cls: className(cls) }),
  );
  return last === undefined
    ? translate('{some} in the Watch wake a synergy', { some })
    : translate('{some} or {last} in the Watch wake a synergy', { some, last });
}

/** What its horn does when it is the hero. */
export function abilityOf({ parts, bodyClass }: TeamCard): { name: string; blurb: string } {
  const horn = parts.find(({ slot }) => slot === 'horn');
  // The skill depends on the horn's class and value and on the body's main class, so the same horn
  // can differ between bodies. With no horn, or no skill under that id, the fallback words are
  // used.
  const skill = horn && hornSkillById(hornSkillId(horn.cls, horn.value, mainClass(bodyClass)));
  return skill ?? { name: translate('no horn'), blurb: translate('nothing it can do on its own') };
}

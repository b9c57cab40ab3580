// Every creature part with what it does on the hero, straight from the tables.
import { translate } from '../../../i18n/translate.ts';
import {
  allParts,
  classes,
  slots,
  type CreatureClass,
  type CreaturePart,
  type Slot,
} from '../../../td/content/creature.ts';
import {
  heroSlotUnlocks,
  partPerk,
  perkBlurbs,
  perkText,
  perkTier,
  tailLevel,
  type PerkKind,
} from '../../../td/content/hero-perks.ts';
import { hornSkillId, hornSkills } from '../../../td/content/horn-skills.ts';
import { className } from '../../../ui/drawing/class-look.ts';
import type { IconName } from '../../../ui/drawing/icons.ts';
import { iconArt, partArt, type GuideChapter, type GuideEntry } from './records.ts';

/**
 * The words are translated once, when the module loads, so each page and every importer shares one
 * set. Object.fromEntries loses the key type, hence the cast; it holds because the keys come from
 * slots itself.
 */
export const SLOT_WORDS = Object.fromEntries(slots.map((slot) => [slot, translate(slot)])) as Readonly<
  Record<Slot, string>
>;

const GUIDE_CLASS_ICONS: Readonly<Record<CreatureClass, IconName>> = {
  beast: 'damage',
  bird: 'range',
  aquatic: 'stun',
  bug: 'poison',
  plant: 'heal',
  reptile: 'slow',
};

/**
 * Only the class header quotes these. The Record type makes a new class fail to compile until it
 * has a line here.
 */
const CLASS_HABITS: Readonly<Record<CreatureClass, string>> = {
  beast: translate('A beast part with no better idea bites harder.'),
  bird: translate('A bird part with no better idea swings faster.'),
  aquatic: translate('An aquatic part with no better idea numbs whatever it bites.'),
  bug: translate('A bug part with no better idea leaves something to rot.'),
  plant: translate('A plant part with no better idea mends the crystal.'),
  reptile: translate('A reptile part with no better idea chills whatever it bites.'),
};

/** The casts of tails have none. */
const PERK_ICONS: Readonly<Partial<Record<PerkKind, IconName>>> = {
  bite: 'damage',
  swift: 'rate',
  reach: 'range',
  keen: 'crit',
  bleed: 'poison',
  chill: 'slow',
  numb: 'stun',
  snare: 'root',
  thorns: 'splash',
  guard: 'shield',
  ward: 'shield',
  mend: 'heal',
  execute: 'crit',
  summon: 'town',
};

/**
 * Turns one part into its page, or undefined when partPerk finds nothing for it. Horns leave
 * early, since their text and energy cost come from the skill table and not from a perk.
 */
function partPage(part: CreaturePart): GuideEntry | undefined {
  const { cls, slot, value } = part;
  const art = partArt(part);
  const tier = perkTier(value);
  if (slot === 'horn') {
    const skill = hornSkills[hornSkillId(cls, value, cls)];
    const title = translate('{part}  ·  horn {tier}  ·  {cost} energy', {
      part: skill.part,
      tier,
      cost: skill.cost,
    });
    return { title, icon: GUIDE_CLASS_ICONS[cls], art, body: `${skill.name}. ${skill.blurb}` };
  }
  const perk = partPerk(part);
  if (!perk) return undefined;
  // PERK_ICONS is partial, so a kind without an entry, such as a tail's cast, gets the hero icon.
  return {
    title: translate('{name}  ·  {slot} {tier}', { name: perk.name, slot: SLOT_WORDS[slot], tier }),
    icon: PERK_ICONS[perk.kind] ?? 'hero',
    art,
    body: `${perkText(perk)} ${perkBlurbs[perk.kind]}`,
  };
}

function classPages(cls: CreatureClass): GuideEntry[] {
  // The empty array makes flatMap drop parts that have no page, while the rest keep the order of
  // allParts.
  const pages = allParts.filter((part) => part.cls === cls).flatMap((part) => partPage(part) ?? []);
  if (pages.length === 0) return [];
  // The count is of pages, not of parts: ten parts with one perkless among them would read 9.
  const header = {
    title: translate('{cls} PARTS', { cls: className(cls).toUpperCase() }),
    icon: GUIDE_CLASS_ICONS[cls],
    body: translate('{n} of them, across the six slots. {habit}', {
      n: pages.length,
      habit: CLASS_HABITS[cls],
    }),
  };
  return [header, ...pages];
}

/**
 * Runs while the module loads, so the icon and habit tables that classPages reads must stay above
 * it.
 */
const GUIDE_PART_PAGES = classes.flatMap(classPages);

/**
 * Levels are printed in the table's own order, unsorted, beside slots that the intro names in
 * fixed words.
 */
const passiveLevels = heroSlotUnlocks.filter(({ active }) => !active).map(({ level }) => level);

export const powers: GuideChapter = {
  id: 'powers',
  art: iconArt('ombrel'),
  title: translate('PARTS'),
  intro: translate(
    'This is every part there is, and what it does on the hero. The horn is a skill from the start and the tail another from level {tail}; eyes, ears, back and mouth work by themselves from levels {levels}. It took one man a whole winter, and he would like it read.',
    { tail: tailLevel, levels: passiveLevels.join(', ') },
  ),
  entries: GUIDE_PART_PAGES,
};
